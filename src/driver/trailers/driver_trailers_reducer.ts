import { selectDriverIdsOnPhone } from '#accounts/driver_current_drivers_selectors.ts';
import { withOptimisticUpdate } from '#connection/queues/optimistic_update_commands.ts';
import { withQueueingMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { queries } from '#documents/operations.ts';
import { driverSignoutFlowSignOutOfTrailers } from '#driver/auth/sign_out_actions.ts';
import { isChangeOfViewingDriver } from '#driver/current_drivers/co_driver_actions.ts';
import {
  driverConfirmCreateTrailer,
  driverCreateTrailer,
  driverReplaceDriverTrailersState,
  driverResetUiTrailerSelections,
  driverSetTrailerIsPending,
  driverSignInToTrailer,
  driverSyncTrailerSelections,
  driverSyncTrailerSelectionsForRollback,
} from '#driver/trailers/driver_trailers_actions.ts';
import {
  driverConfirmCreateTrailerCommand,
  driverCreateTrailerCommand,
  driverMakeDriverSignoutOfTrailersCommand,
  driverSignIntoTrailerCommandCreator,
  makeTrailerSyncMutation,
} from '#driver/trailers/driver_trailers_commands.ts';
import type { DriverTrailersState } from '#driver/trailers/driver_trailers_state.ts';
import { initialDriverTrailersState } from '#driver/trailers/driver_trailers_state.ts';
import type { DriverTrailerResult } from '#driver/trailers/driver_trailers_types.ts';
import { readTrailerResults } from '#driver/trailers/trailer_records.ts';
import {
  changeTrailerFlags,
  genOptimisticSignInResults,
  genOptimisticSignInSingleTrailer,
  getSignedInTrailers,
  withoutPendingToggles,
  withPendingTogglesOf,
} from '#driver/trailers/trailer_results.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isFlag, isText, readBy, restoreFields } from '#frame/persistence/restored_values.ts';

export const driverTrailersReducer: Reducer<DriverTrailersState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialDriverTrailersState;
  if (globalLoaded.guard(action)) return readTrailersState(action.payload.driverTrailers);
  if (guardSubscribedUpdateAction(queries.BrixDriverTrailers, action)) {
    return withOptimisticUpdate(state, {
      queueId: QueueId.driverTrailers,
      query: queries.BrixDriverTrailers,
      downloadedState: readTrailersState(action.payload.result.currentDriver?.driverAppTrailers),
      reducer: driverTrailersReducer,
      replacerAction: driverReplaceDriverTrailersState,
      stateKey: 'driverTrailers',
      // The driver before has signed out of all that he had picked.
      isReplayed: ({ cookieMetadata: { principal } }, root) =>
        principal.driverId !== undefined && selectDriverIdsOnPhone(root).includes(principal.driverId),
    });
  }
  if (driverReplaceDriverTrailersState.guard(action)) {
    return { ...action.payload, results: withPendingTogglesOf(state.results, action.payload.results) };
  }
  if (driverSetTrailerIsPending.guard(action)) {
    const [trailerId, selected] = action.payload;
    const results = changeTrailerFlags(state.results, ({ trailer, resultMetadata }) =>
      trailer.id === trailerId ? { isPendingToggle: selected !== resultMetadata.isCurrentlySelected } : {},
    );
    return withResults(state, results);
  }
  if (driverResetUiTrailerSelections.guard(action) || isChangeOfViewingDriver(action))
    return withResults(state, withoutPendingToggles(state.results));
  if (driverSignoutFlowSignOutOfTrailers.guard(action)) {
    return withSilentSideEffect(
      withResults(
        state,
        changeTrailerFlags(state.results, () => ({ isCurrentlySelected: false })),
      ),
      driverMakeDriverSignoutOfTrailersCommand(action, getSignedInTrailers(state.results)),
    );
  }
  if (driverConfirmCreateTrailer.guard(action) && action.payload) {
    return withSilentSideEffect(state, driverConfirmCreateTrailerCommand(action, action.payload));
  }
  if (driverCreateTrailer.guard(action) && action.payload) {
    return withSilentSideEffect(state, driverCreateTrailerCommand(action, action.payload));
  }
  if (driverSignInToTrailer.guard(action)) {
    const results = genOptimisticSignInSingleTrailer(state.results, action.payload.trailer.id);
    return withSilentSideEffect(withResults(state, results), driverSignIntoTrailerCommandCreator(action));
  }
  if (driverSyncTrailerSelections.guard(action) || driverSyncTrailerSelectionsForRollback.guard(action)) {
    const { visuallySelectedTrailerIds, variables } = action.payload;
    const committed = withResults(state, genOptimisticSignInResults(state.results, visuallySelectedTrailerIds));
    return withQueueingMutation(committed, action, makeTrailerSyncMutation(variables), QueueId.driverTrailers);
  }
  return state;
};

/** The backend's answer has the shape of the stored slice. */
function readTrailersState(record: unknown): DriverTrailersState {
  return restoreFields(initialDriverTrailersState, record, {
    results: readBy(readTrailerResults),
    isTruncated: isFlag,
    searchTerm: isText,
  });
}

function withResults(state: DriverTrailersState, results: readonly DriverTrailerResult[]): DriverTrailersState {
  return results === state.results ? state : { ...state, results };
}
