import { makeCommand } from '#core/store/commands.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { korvaneFleetPathMatcher } from '#navigation/path_matchers.ts';

/**
 * Each level of the tag tree is a page of the same pattern, so going back to that pattern would stop at the nearest.
 */
export const fleetLeaveTagPickerCommand = makeCommand('fleetLeaveTagPickerCommand', async (getState, dispatch) => {
  const isInPicker = () =>
    korvaneFleetPathMatcher(selectGlobalCurrentPath(getState())).path === KorvaneFleetPaths.fleetTagSelect;
  // A second press finds the picker gone.
  if (!isInPicker()) return;
  while (isInPicker()) dispatch(globalPopNavigation());
  dispatch(globalPopNavigation());
});
