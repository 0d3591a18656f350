/** A queued change of a segment that has been settled elsewhere would be refused for ever, and hold up all behind it. */

import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import { globalDequeuePendingAction, globalEnqueuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Dispatch, Dispatchable, GetState } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { timeRangesOverlap } from '#core/time/time_ranges.ts';
import { truthyGuard } from '#core/values/lists.ts';
import { deviceRandom } from '#device/system/random.ts';
import type { MutationName } from '#documents/operations.ts';
import { driverHosShowOperatingZoneChangedPrompt } from '#driver/hos/prompts/operating_zone_actions.ts';
import type { VehicleStretch } from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import { mutationDrivingSegmentsKey } from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import { driverHosOptimisticUpdateAfterClearingStale } from '#driver/hos_state/driver_hos_eld_actions.ts';
import { selectDriverHosEldUnassignedVehicleId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { DriverHosDriverState } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverCanHandleSixMonthsOfCarrierEdits } from '#frame/feature_flags/driver_features_selectors.ts';

const segmentMutations: readonly string[] = [
  'BrixDriverHosUnignoreDrivingSegments',
  'BrixDriverHosAssignUnassignedSegments',
  'BrixDriverHosIgnoreUnassignedSegments',
] satisfies MutationName[];

type ListedSegments = DriverHosDriverState['unassignedDrivingSegments'];

/** From a download to the slice is one synchronous run: no wait may come into it. */
export function driverClearStaleDrivingSegmentMutationsCommand(downloaded: DriverHosEldState): Command {
  return makeCommand('driverClearStaleDrivingSegmentMutationsCommand', async (getState, dispatch) => {
    // A download without the driver says nothing of his segments.
    const listed = downloaded.stateByDriverId[selectDriverCurrentDriverId(getState()) ?? 0]?.unassignedDrivingSegments;
    if (listed) dropSettledSegments(getState, dispatch, listed);
    // A change of the feature closes the live query, so this is what the download was asked for with.
    const hasSixMonths = selectDriverCanHandleSixMonthsOfCarrierEdits(getState());
    dispatch(
      driverHosOptimisticUpdateAfterClearingStale({
        ...downloaded,
        ...(!hasSixMonths && { lacksOlderCharts: true }),
        unassignedVehicleId: selectDriverHosEldUnassignedVehicleId(getState()),
      }),
    );
    dispatch(driverHosShowOperatingZoneChangedPrompt());
  });
}

/** Those that name a segment which is not listed, in the queue's order. */
export function staleDrivingSegmentMutations(
  queue: readonly AnyPendingAction[],
  listed: ListedSegments,
): readonly AnyPendingAction[] {
  return queue.filter((pending) => segmentsOf(pending).some((segment) => !isListed(segment, listed)));
}

function dropSettledSegments(getState: GetState, dispatch: Dispatch, listed: ListedSegments): void {
  const queueId = QueueId.driverHosEld;
  const readQueue = () => selectGlobalPendingActionsQueuesMap(getState())[queueId] ?? EMPTY_ARRAY;
  // The download lists one vehicle's segments, and the driver may have changed trucks since his claim.
  const reportedVehicleId = selectDriverHosEldUnassignedVehicleId(getState());
  // Of one in which somebody else has driven, the backend gives him the rest.
  const isLeft = (segment: VehicleStretch) =>
    Object.values(listed).some((other) => other.vehicleId === segment.vehicleId && timeRangesOverlap(other, segment));
  const isSettled = (segment: VehicleStretch) => segment.vehicleId === reportedVehicleId && !isLeft(segment);
  const comparable = readQueue().map((pending) => withSegments(pending, segmentsOf(pending).filter(isSettled)));

  for (const stale of staleDrivingSegmentMutations(comparable, listed)) {
    // Only the head can leave a queue.
    const [head] = readQueue();
    if (head?.uuid !== stale.uuid) return;
    dispatch(globalDequeuePendingAction({ queueId, uuid: head.uuid, isSuccessful: true }));
    const unsettled = segmentsOf(head).filter((segment) => !isSettled(segment));
    if (unsettled.length > 0) dispatch(queueAgain(withSegments(head, unsettled)));
  }
}

function queueAgain({ queueId, triggeringSourceAction, cookieMetadata, mutation }: AnyPendingAction): Dispatchable {
  // The backend would take the former uuid for a repeat.
  const uuid = deviceRandom.current.uuid();
  return globalEnqueuePendingAction({
    uuid,
    queueId,
    triggeringSourceAction,
    cookieMetadata,
    mutation: { ...mutation, uuid },
  });
}

function segmentsOf({ mutation }: AnyPendingAction): readonly VehicleStretch[] {
  const { segments } = mutation.variables;
  return segmentMutations.includes(mutation.mutation) && Array.isArray(segments)
    ? segments.filter(truthyGuard)
    : EMPTY_ARRAY;
}

function withSegments(pending: AnyPendingAction, segments: readonly VehicleStretch[]): AnyPendingAction {
  return { ...pending, mutation: { ...pending.mutation, variables: { ...pending.mutation.variables, segments } } };
}

function isListed(segment: VehicleStretch, listed: ListedSegments): boolean {
  return Object.hasOwn(listed, mutationDrivingSegmentsKey(segment));
}
