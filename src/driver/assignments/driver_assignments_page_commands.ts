import { makeCommand } from '#core/store/commands.ts';
import { commitPickedTrailers } from '#driver/trailers/driver_trailers_commands.ts';
import { selectDriverHasSignInTrailersToVerify } from '#driver/trailers/driver_trailers_selectors.ts';
import { driverExecuteNextWizardNode } from '#driver/wizards/driver_wizards_actions.ts';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { navigateToTrailerMutexWarningConfirm } from '#navigation/navigate_to_driver_actions.ts';
import { globalPopNavigationTo } from '#navigation/navigation_actions.ts';

export const driverFinishAssignmentsCommand = makeCommand(
  'driverFinishAssignmentsCommand',
  async (getState, dispatch) => {
    const state = getState();
    if (selectDriverHasSignInTrailersToVerify(state)) return dispatch(navigateToTrailerMutexWarningConfirm());
    commitPickedTrailers(getState, dispatch);
    dispatch(
      selectDriverCurrentWizardIsActive(state)
        ? driverExecuteNextWizardNode({})
        : globalPopNavigationTo(KorvaneDriverPaths.home),
    );
  },
);
