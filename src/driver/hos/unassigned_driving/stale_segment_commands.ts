/** A queued change has nothing left to do where all of its segments have been settled elsewhere. */

import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import { globalDequeuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { timeRangesOverlap } from '#core/time/time_ranges.ts';
import { truthyGuard } from '#core/values/lists.ts';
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

/**
 * Where something is left, all goes up in its place, and the backend gives him the rest. Behind his later edits it would undo
 * them.
 */
function dropSettledSegments(getState: GetState, dispatch: Dispatch, listed: ListedSegments): void {
  const queueId = QueueId.driverHosEld;
  const readQueue = () => selectGlobalPendingActionsQueuesMap(getState())[queueId] ?? EMPTY_ARRAY;
  // The download lists one vehicle's segments, and the driver may have changed trucks since his claim.
  const reportedVehicleId = selectDriverHosEldUnassignedVehicleId(getState());
  const isLeft = (segment: VehicleStretch) =>
    segment.vehicleId !== reportedVehicleId ||
    Object.values(listed).some((other) => other.vehicleId === segment.vehicleId && timeRangesOverlap(other, segment));
  const comparable = readQueue().filter((pending) => !segmentsOf(pending).some(isLeft));

  for (const { uuid } of staleDrivingSegmentMutations(comparable, listed)) {
    // Only the head can leave a queue.
    if (readQueue()[0]?.uuid !== uuid) return;
    dispatch(globalDequeuePendingAction({ queueId, uuid, isSuccessful: true }));
  }
}

function segmentsOf({ mutation }: AnyPendingAction): readonly VehicleStretch[] {
  const { segments } = mutation.variables;
  return segmentMutations.includes(mutation.mutation) && Array.isArray(segments)
    ? segments.filter(truthyGuard)
    : EMPTY_ARRAY;
}

function isListed(segment: VehicleStretch, listed: ListedSegments): boolean {
  return Object.hasOwn(listed, mutationDrivingSegmentsKey(segment));
}
