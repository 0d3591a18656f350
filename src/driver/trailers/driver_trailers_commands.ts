import { driverExecuteNextAuthTask } from '#accounts/driver_auth_actions.ts';
import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import {
  selectDriverAllDriverIds,
  selectDriverCurrentDriverId,
  selectDriverLanguage,
} from '#accounts/driver_current_drivers_selectors.ts';
import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import type { MutationRequest } from '#connection/mutations/mutation_types.ts';
import { guardPendingAction } from '#connection/queues/pending_action_types.ts';
import { queueMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Action, Dispatch, GetState } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { driverSignoutFlowSignOutOfTrailers } from '#driver/auth/sign_out_actions.ts';
import { driverChangeHeldNames } from '#driver/carrier_assignments/driver_carrier_assignments_actions.ts';
import { driverHosUpdateChartTrailer } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverIdsAtWorkElsewhere } from '#driver/hos/vehicle_sessions/phone_vehicle_selectors.ts';
import { selectDriverTrailerSelectionSearchQuery } from '#driver/trailers/driver_trailer_selection_selectors.ts';
import { driverSyncTrailerSelections } from '#driver/trailers/driver_trailers_actions.ts';
import {
  selectDriverMadeNewTrailerSelections,
  selectDriverSignedInTrailerNames,
  selectDriverSignedInTrailers,
  selectDriverTrailersVisuallySelectedIds,
} from '#driver/trailers/driver_trailers_selectors.ts';
import type {
  CreateTrailerVariables,
  DriverTrailerResult,
  TrailerSyncVariables,
} from '#driver/trailers/driver_trailers_types.ts';
import { selectDriverUpdateHosChartTrailerVariablesForViewingDriver } from '#driver/trailers/trailer_log_selectors.ts';
import {
  selectDriverQueuedTrailerChanges,
  selectTrailerSyncVariablesFor,
} from '#driver/trailers/trailer_sync_selectors.ts';
import { makeMutexWarningPath } from '#driver/vehicles/mutex_types.ts';
import { translate } from '#localization/translate.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';

/** The pages that a sign-in to one trailer brings to their end. The assignment's review signs in too, and stays. */
const pagesAboutOneTrailer: readonly (string | undefined)[] = [
  KorvaneDriverPaths.trailerCreation,
  makeMutexWarningPath('trailer'),
];

export function makeTrailerSyncMutation(
  variables: TrailerSyncVariables,
): MutationRequest<'BrixDriverSyncTrailerSelections'> {
  return { mutation: 'BrixDriverSyncTrailerSelections', variables, resubscribeToQueries: ['BrixDriverTrailers'] };
}

/** Runs when the trailer counts as signed in already. */
export function driverSignIntoTrailerCommandCreator(action: Action): Command {
  return makeCommand('driverSignIntoTrailerCommandCreator', async (getState, dispatch) => {
    const state = getState();
    const signedIn = selectDriverSignedInTrailers(state);
    const variables = selectTrailerSyncVariablesFor(state, signedIn, []);
    if (!variables) return;
    dispatch(queueMutation(action, makeTrailerSyncMutation(variables), QueueId.driverTrailers));
    if (pagesAboutOneTrailer.includes(selectGlobalCurrentPath(state))) dispatch(globalPopNavigation());
    logTrailers(state, dispatch);
  });
}

export function driverMakeDriverSignoutOfTrailersCommand(
  action: Action,
  signedIn: readonly DriverTrailerResult[],
): Command {
  return makeCommand('driverMakeDriverSignoutOfTrailersCommand', async (getState, dispatch) => {
    const state = getState();
    const variables = selectTrailerSyncVariablesFor(state, [], signedIn);
    const goesOn = selectDriverIdsAtWorkElsewhere(state).includes(selectDriverCurrentDriverId(state) ?? 0);
    if (variables?.signOutSessionUuids && !goesOn) {
      dispatch(queueMutation(action, makeTrailerSyncMutation(variables), QueueId.driverTrailers));
    }
    dispatch(driverExecuteNextAuthTask(driverSignoutFlowSignOutOfTrailers.acType));
  });
}

export function driverConfirmCreateTrailerCommand(action: Action, variables: CreateTrailerVariables): Command {
  return makeCommand('driverConfirmCreateTrailerCommand', async (getState, dispatch) => {
    const state = getState();
    const searchQuery = selectDriverTrailerSelectionSearchQuery(state);
    const assetName = translate(selectDriverLanguage(state), 'reusable-nounLowerCase-trailers');
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        title: { id: 'trailerPicker-prompt-addSearchQuery', variables: { searchQuery, assetName } },
        buttons: [
          {
            label: { id: 'reusable-interjection-okSentenceCase' },
            color: 'primary',
            testID: 'driver-create-trailer-confirm',
            onPress: () => queueCreation(getState(), dispatch, action, variables),
          },
          { label: { id: 'reusable-verb-cancel' }, testID: 'driver-create-trailer-cancel' },
        ],
        dismissOnPressMask: false,
      }),
    );
  });
}

export function driverCreateTrailerCommand(action: Action, variables: CreateTrailerVariables): Command {
  return makeCommand('driverCreateTrailerCommand', async (getState, dispatch) =>
    queueCreation(getState(), dispatch, action, variables),
  );
}

/** Without a network the driver tries again and again, and must not end up with as many trailers. */
function queueCreation(state: RootState, dispatch: Dispatch, action: Action, variables: CreateTrailerVariables): void {
  const isWaiting = selectDriverQueuedTrailerChanges(state).some(
    (change) =>
      guardPendingAction('BrixDriverCreateTrailer', change) &&
      change.mutation.variables.orgId === variables.orgId &&
      change.mutation.variables.trailerName === variables.trailerName,
  );
  if (!isWaiting)
    dispatch(queueMutation(action, { mutation: 'BrixDriverCreateTrailer', variables }, QueueId.driverTrailers));
}

/** Sends what the driver has picked and dropped, if anything, and writes his trailers into today's log. */
export function commitPickedTrailers(getState: GetState, dispatch: Dispatch): void {
  const state = getState();
  const orgId = selectDriverOrgId(state);
  if (!orgId || !selectDriverMadeNewTrailerSelections(state)) return;
  dispatch(
    driverSyncTrailerSelections({ visuallySelectedTrailerIds: selectDriverTrailersVisuallySelectedIds(state), orgId }),
  );
  logTrailers(getState(), dispatch, selectDriverSignedInTrailerNames(state));
}

/** Today's log gains the driver's trailers. The next day's begins without those that he had before and has no longer. */
export function logTrailers(state: RootState, dispatch: Dispatch, before: readonly string[] = []): void {
  const after = selectDriverSignedInTrailerNames(state);
  dispatch(driverChangeHeldNames({ driverIds: selectDriverAllDriverIds(state), before, after }));
  const update = selectDriverUpdateHosChartTrailerVariablesForViewingDriver(state);
  if (update) dispatch(driverHosUpdateChartTrailer(update));
}
