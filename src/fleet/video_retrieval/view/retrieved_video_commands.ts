import { makeCommand } from '#core/store/commands.ts';
import { selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import { selectFleetCurrentVideoRetrievalViewModal } from '#fleet/navigation/fleet_safety_route_selectors.ts';
import { leaveForbiddenPage } from '#fleet/navigation/forbidden_pages_commands.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';

/** The backend has answered without the video: this manager may not see it, or no longer, or a link leads to an old one. */
export const fleetRefuseRetrievedVideoCommand = makeCommand(
  'fleetRefuseRetrievedVideoCommand',
  async (getState, dispatch) => {
    if (selectFleetCurrentPath(getState()) !== KorvaneFleetPaths.safetyVideoRetrievalView) return;
    // Its menu is an entry of the history too.
    if (selectFleetCurrentVideoRetrievalViewModal(getState())) dispatch(globalPopNavigation());
    leaveForbiddenPage(dispatch, 'fleet-retrieved-video-incorrect-permissions-toast');
  },
);
