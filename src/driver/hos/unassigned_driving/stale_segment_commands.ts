/** A queued change has nothing left to do where all of its segments have been settled elsewhere. */

import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import type { AnyPendingAction } from '#connection/queues/pending_action_types.ts';
import { isRefused } from '#connection/queues/pending_action_types.ts';
import { globalDequeuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Dispatch, GetState } from '#core/store/actions.ts';
import { mapValues } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { timeRangesOverlap } from '#core/time/time_ranges.ts';
import { truthyGuard } from '#core/values/lists.ts';
import type { MutationName } from '#documents/operations.ts';
import { withDriverState } from '#driver/hos/download/driver_state_producers.ts';
import { driverHosShowOperatingZoneChangedPrompt } from '#driver/hos/prompts/operating_zone_actions.ts';
import { selectDriverHosCurrentlySelectedDrivingSegments } from '#driver/hos/unassigned_driving/segment_review_selectors.ts';
import type { VehicleStretch } from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import {
  mutationDrivingSegmentsKey,
  unassignedDrivingSegmentsKey,
} from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import { driverHosOptimisticUpdateAfterClearingStale } from '#driver/hos_state/driver_hos_eld_actions.ts';
import { selectDriverHosEldUnassignedVehicleId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { DriverHosDriverState } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverCurrentDriverIdxForBulkAssignDrivingSegments } from '#driver/routes/driver_route_params_selectors.ts';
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
    const driverId = selectDriverCurrentDriverId(getState()) ?? 0;
    // A download without the driver says nothing of his segments.
    const listed = downloaded.stateByDriverId[driverId]?.unassignedDrivingSegments;
    if (listed) dropSettledSegments(getState, dispatch, listed);
    // A change of the feature closes the live query, so this is what the download was asked for with.
    const hasSixMonths = selectDriverCanHandleSixMonthsOfCarrierEdits(getState());
    dispatch(
      driverHosOptimisticUpdateAfterClearingStale({
        ...withSelectionOfReview(downloaded, driverId, getState()),
        ...(!hasSixMonths && { lacksOlderCharts: true }),
        unassignedVehicleId: selectDriverHosEldUnassignedVehicleId(getState()),
      }),
    );
    dispatch(driverHosShowOperatingZoneChangedPrompt());
  });
}

/** The driver may be in the midst of his review. What is selected on a page that he has left ends with the download. */
function withSelectionOfReview(downloaded: DriverHosEldState, driverId: number, state: RootState): DriverHosEldState {
  if (selectDriverCurrentDriverIdxForBulkAssignDrivingSegments(state) === -1) return downloaded;
  const selected = selectDriverHosCurrentlySelectedDrivingSegments(state).map(unassignedDrivingSegmentsKey);
  return withDriverState(downloaded, driverId, ({ unassignedDrivingSegments: listed }) => ({
    unassignedDrivingSegments: mapValues(
      (segment, key) => (selected.includes(key) ? { ...segment, isSelected: true } : segment),
      listed,
    ),
  }));
}

/** The queued changes that name a segment which is not listed, in the queue's order. */
export function staleDrivingSegmentMutations(
  queue: readonly AnyPendingAction[],
  listed: ListedSegments,
): readonly AnyPendingAction[] {
  return queue.filter((pending) => segmentsOf(pending).some((segment) => !isListed(segment, listed)));
}

/**
 * Drops the queued changes whose segments have been settled. Where something of one is left, the whole change goes up
 * in its place, and the backend gives the driver the rest: behind his later edits it would undo them. A change that the
 * backend refuses again and again is dropped as a whole: then the driver is offered the rest anew.
 */
function dropSettledSegments(getState: GetState, dispatch: Dispatch, listed: ListedSegments): void {
  const queueId = QueueId.driverHosEld;
  const readQueue = () => selectGlobalPendingActionsQueuesMap(getState())[queueId] ?? EMPTY_ARRAY;
  // The download lists one vehicle's segments, and the driver may have changed trucks since his claim.
  const reportedVehicleId = selectDriverHosEldUnassignedVehicleId(getState());
  const isLeft = (segment: VehicleStretch) =>
    Object.values(listed).some((other) => other.vehicleId === segment.vehicleId && timeRangesOverlap(other, segment));
  const comparable = readQueue().filter((pending) =>
    segmentsOf(pending).every(
      (segment) => segment.vehicleId === reportedVehicleId && (isRefused(pending) || !isLeft(segment)),
    ),
  );

  for (const pending of staleDrivingSegmentMutations(comparable, listed)) {
    const { uuid } = pending;
    // Only the head can leave a queue.
    if (readQueue()[0]?.uuid !== uuid) return;
    dispatch(globalDequeuePendingAction({ queueId, uuid, isSuccessful: !isRefused(pending) }));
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
