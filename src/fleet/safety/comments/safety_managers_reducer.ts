import { withOptimisticUpdate } from '#connection/queues/optimistic_update_commands.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Reducer } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { queries } from '#documents/operations.ts';
import { fleetSafetyEventReviewSafetyManagersState } from '#fleet/safety/comments/activities_actions.ts';
import { initialFleetSafetyEventReviewSafetyManagersState } from '#fleet/safety/comments/activities_state.ts';
import type { ActivityDownload, EventSafetyManager } from '#fleet/safety/comments/activities_types.ts';
import { guardUpdateAction } from '#frame/live_results/subscriptions_actions.ts';

export const fleetSafetyEventReviewSafetyManagersReducer: Reducer<readonly EventSafetyManager[]> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialFleetSafetyEventReviewSafetyManagersState;
  if (fleetSafetyEventReviewSafetyManagersState.guard(action)) return action.payload;
  if (guardUpdateAction(queries.BrixFleetSafetyEventReviewActivity, action)) {
    return withOptimisticUpdate(state, {
      queueId: QueueId.safetyEventActivity,
      query: queries.BrixFleetSafetyEventReviewActivity,
      downloadedState: mapDownloadToState(action.payload.result),
      reducer: fleetSafetyEventReviewSafetyManagersReducer,
      replacerAction: fleetSafetyEventReviewSafetyManagersState,
      stateKey: 'fleetSafetyEventReviewSafetyManagers',
    });
  }
  return state;
};

function mapDownloadToState({ group }: ActivityDownload): readonly EventSafetyManager[] {
  return group?.organization?.safetyManagersForSafetyEvent ?? EMPTY_ARRAY;
}
