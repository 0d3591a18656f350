import { selectGlobalCurrentHttpsUrl } from '#connection/session/connection_selectors.ts';
import { makeCommand } from '#core/store/commands.ts';
import { shareSheet } from '#device/system/share_sheet.ts';
import { liveShareErrorToastAction } from '#fleet/live_share/live_share_actions.ts';
import { selectFleetCurrentRouteIsLiveShare } from '#fleet/live_share/live_share_selectors.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { selectGlobalSelectedOrgId } from '#organizations/organizations_selectors.ts';

export const fleetShowShareLiveShareUrlCreateCommand = (token: string) =>
  makeCommand('fleetShowShareLiveShareUrlCreateCommand', async (getState, dispatch) => {
    const state = getState();
    const link = `${selectGlobalCurrentHttpsUrl(state)}/o/${selectGlobalSelectedOrgId(state)}/fleet/viewer/${encodeURIComponent(token)}`;
    try {
      await shareSheet.current.share({ message: link });
    } catch {
      return dispatch(liveShareErrorToastAction());
    }
    // The sheet may have stood open for long, and the app has gone on below it.
    const isStillShown =
      selectFleetCurrentRouteIsLiveShare(state) &&
      selectGlobalCurrentPath(getState()) === selectGlobalCurrentPath(state);
    if (isStillShown) dispatch(globalPopNavigation());
  });
