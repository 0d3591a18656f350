/*
 * Keeps the driver's assignment, the shipping ids by driver and the names lately dropped.
 * Downloads, whether from the live query or the single check, pass through one merge that holds on
 * to the times recorded here, so a late answer from the backend doesn't undo the driver's.
 * Viewing, accepting and rejecting record a time and queue a mutation, under the same queue id
 * that the live query's optimistic update is given. Loading and saving the shipping ids and
 * checking for an assignment run as side effects and leave the state alone.
 */
import { withOptimisticUpdate } from '#connection/queues/optimistic_update_commands.ts';
import { withQueueingMutation } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import type { ResultOf } from '#documents/operations.ts';
import { queries } from '#documents/operations.ts';
import {
  driverAcceptedCarrierAssignment,
  driverChangeHeldNames,
  driverCheckForNewAssignments,
  driverLoadAndSetCurrentShippingIds,
  driverRejectedCarrierAssignment,
  driverReplaceDriverCarrierAssignmentsState,
  driverSaveCurrentShippingDocs,
  driverSetCurrentShippingDocs,
  driverUpdateCarrierAssignmentFromOneshot,
  driverViewedCarrierAssignment,
} from '#driver/carrier_assignments/driver_carrier_assignments_actions.ts';
import {
  driverCheckForNewAssignmentCommand,
  driverCreateSaveCurrentShippingIdsCommand,
  driverLoadAndSetCurrentShippingIdsCommand,
} from '#driver/carrier_assignments/driver_carrier_assignments_commands.ts';
import type {
  DriverCarrierAssignment,
  DriverCarrierAssignmentsState,
  DroppedName,
} from '#driver/carrier_assignments/driver_carrier_assignments_state.ts';
import {
  initialDriverCarrierAssignmentsState,
  isDroppedName,
  readCarrierAssignment,
} from '#driver/carrier_assignments/driver_carrier_assignments_state.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isListOf, notRestored, readBy, restoreFields } from '#frame/persistence/restored_values.ts';

/** What the driver does with an assignment: the time that records it, and the mutation that tells the office. */
const events = [
  { creator: driverViewedCarrierAssignment, time: 'firstSeenAt', mutation: 'BrixDriverViewedCarrierAssignment' },
  { creator: driverAcceptedCarrierAssignment, time: 'acceptedAt', mutation: 'BrixDriverAcceptedCarrierAssignment' },
  { creator: driverRejectedCarrierAssignment, time: 'rejectedAt', mutation: 'BrixDriverRejectedCarrierAssignment' },
] as const;

export const driverCarrierAssignmentsReducer: Reducer<DriverCarrierAssignmentsState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialDriverCarrierAssignmentsState;
  // Without a network the co-driver would go on seeing it, and answer for the driver to whom it was given.
  if (driverChangeViewingDriverId.guard(action)) return state.assignment ? { ...state, assignment: undefined } : state;
  if (driverCheckForNewAssignments.guard(action))
    return withSilentSideEffect(state, driverCheckForNewAssignmentCommand);
  if (driverLoadAndSetCurrentShippingIds.guard(action))
    return withSilentSideEffect(state, driverLoadAndSetCurrentShippingIdsCommand);
  if (driverSetCurrentShippingDocs.guard(action)) {
    const { driverId, shippingIds } = action.payload;
    // Without a driver id, or with 0, there is no key to file the list under. Otherwise this
    // driver's list is replaced, not added to, and those of other drivers stay.
    return driverId
      ? { ...state, currentShippingIds: { ...state.currentShippingIds, [driverId]: shippingIds } }
      : state;
  }
  if (driverChangeHeldNames.guard(action)) return withHeldNames(state, action);
  if (driverSaveCurrentShippingDocs.guard(action))
    return withSilentSideEffect(state, driverCreateSaveCurrentShippingIdsCommand(action));
  // Replaces everything, shipping ids and dropped names included, so the payload must be a whole
  // state.
  if (driverReplaceDriverCarrierAssignmentsState.guard(action)) return action.payload;
  if (globalLoaded.guard(action)) {
    // An assignment that is already here wins over the one from the disk, and nothing is restored.
    if (state.assignment) return state;
    // The shipping ids come back from their own device record instead, which has an age limit.
    return restoreFields(state, action.payload.driverCarrierAssignments, {
      assignment: readBy(readCarrierAssignment),
      currentShippingIds: notRestored,
      droppedNames: isListOf(isDroppedName),
    });
  }
  if (guardSubscribedUpdateAction(queries.BrixDriverCarrierAssignments, action)) {
    // The download is merged before it is handed over, so the downloaded state already has the
    // current shipping ids and dropped names in it.
    return withOptimisticUpdate(state, {
      queueId: QueueId.driverCarrierAssignments,
      query: queries.BrixDriverCarrierAssignments,
      downloadedState: withDownloaded(state, mapDownloadToState(action.payload.result).assignment),
      reducer: driverCarrierAssignmentsReducer,
      replacerAction: driverReplaceDriverCarrierAssignmentsState,
      stateKey: 'driverCarrierAssignments',
    });
  }
  if (driverUpdateCarrierAssignmentFromOneshot.guard(action)) return withDownloaded(state, action.payload.assignment);
  for (const { creator, time, mutation } of events) {
    if (!creator.guard(action)) continue;
    const { uuid, now } = action.payload;
    // An event for an assignment that has since been replaced or removed records nothing and
    // queues nothing.
    if (state.assignment?.uuid !== uuid) return state;
    // Only the event's own time changes: accepting at 5000 sets acceptedAt to 5000 and leaves
    // firstSeenAt as it was.
    const recorded = { ...state, assignment: { ...state.assignment, [time]: now } };
    return withQueueingMutation(recorded, action, { mutation, variables: { uuid } }, QueueId.driverCarrierAssignments);
  }
  return state;
};

/**
 * The empty shipping ids only complete the type, as nothing is read for them from the result. The
 * reducer takes just the assignment from here; the whole object used as state would wipe the
 * drivers' lists.
 */
export function mapDownloadToState(result: ResultOf<'BrixDriverCarrierAssignments'>): DriverCarrierAssignmentsState {
  return { assignment: readCarrierAssignment(result.currentDriver?.carrierAssignment), currentShippingIds: {} };
}

/** What a driver has again is dropped no longer. */
function withHeldNames(
  state: DriverCarrierAssignmentsState,
  { payload: { driverIds, before, after }, meta: { happenedAtMs: atMs } }: ReturnType<typeof driverChangeHeldNames>,
): DriverCarrierAssignmentsState {
  // An entry goes once it is a full week old, or when one of these drivers has that very name
  // again. The same name dropped by another driver stays.
  const isKept = (entry: DroppedName) =>
    atMs - entry.atMs < MILLISECONDS_IN_WEEK && !(driverIds.includes(entry.driverId) && after.includes(entry.name));
  const known = state.droppedNames ?? [];
  const kept = known.filter(isKept);
  // With before [A, B] and after [B, C], only A is dropped. Older entries for B and C are already
  // gone from the kept ones, for these drivers.
  const dropped = before.filter((name) => !after.includes(name));
  // Both must hold: with nothing newly dropped, an entry that has expired or been taken up again
  // still needs a new state.
  if (dropped.length === 0 && kept.length === known.length) return state;
  // One entry for each pair of driver and name: two drivers who drop A give two entries with the
  // same time.
  const added = driverIds.flatMap((driverId) => dropped.map((name) => ({ driverId, name, atMs })));
  return { ...state, droppedNames: [...kept, ...added] };
}

/** The backend may not have heard yet that the driver has answered, and the assignment would show as new again. */
function withDownloaded(
  state: DriverCarrierAssignmentsState,
  downloaded: DriverCarrierAssignment | undefined,
): DriverCarrierAssignmentsState {
  const held = state.assignment;
  // With another uuid, or nothing on one of the sides, the download is taken as it is: undefined
  // removes the held assignment, and a new one begins with its own times.
  if (!downloaded || held?.uuid !== downloaded.uuid) return { ...state, assignment: downloaded };
  // A time of 0 means "not yet", so a downloaded 0 gives way to the held time: 0 against a held
  // 7000 stays 7000. A downloaded time other than 0 wins, even over a different held one.
  const assignment = {
    ...downloaded,
    firstSeenAt: downloaded.firstSeenAt || held.firstSeenAt,
    acceptedAt: downloaded.acceptedAt || held.acceptedAt,
    rejectedAt: downloaded.rejectedAt || held.rejectedAt,
  };
  return { ...state, assignment };
}
