/*
 * Answers each action about unclaimed driving with a new hours state, a command to run, or both.
 * Selection is tried first and the review second. A claim or an ignore changes the state through
 * the producers and sends its command in the same step. Success of either comes back as one shared
 * action, whose payload goes on to the command for the finished sync.
 */
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withSideEffect, withSilentSideEffect } from '#core/store/commands.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { withDriverState } from '#driver/hos/download/driver_state_producers.ts';
import {
  driverBulkSyncUnassignedSegmentsSuccessCommand,
  driverCreateToggleUnassignedSegmentSelectionMutationCommand,
  driverCreateUnassignedDrivingTimeAlertCommand,
  driverCreateUnassignedDrivingTimeConfirmationAlertCommand,
  driverCreateUnassignedDrivingTimeIgnoreAlertCommand,
  driverDeselectAllUnassignedSegmentSelectionMutationCommand,
  driverSelectAllUnassignedSegmentSelectionMutationCommand,
  driverSyncBulkAssignUnassignedSegmentsMutationCommand,
  driverSyncBulkIgnoreUnassignedSegmentsMutationCommand,
} from '#driver/hos/unassigned_driving/segment_review_commands.ts';
import {
  driverCreateToggleUnassignedSegmentSelection,
  driverCreateUnassignedDrivingTimeAlert,
  driverDeselectAllUnassignedSegments,
  driverSelectAllUnassignedSegments,
  driverShowClaimUnassignedSegmentsConfirmationPrompt,
  driverShowIgnoreUnassignedSegmentsConfirmationPrompt,
  driverSyncBulkAssignUnassignedSegments,
  driverSyncBulkAssignUnassignedSegmentsSuccess,
  driverSyncBulkIgnoreUnassignedSegments,
  driverToggleUnassignedSegmentSelection,
} from '#driver/hos/unassigned_driving/unassigned_driving_actions.ts';
import {
  syncBulkAssignUnassignedSegments,
  syncBulkIgnoreUnassignedSegments,
} from '#driver/hos/unassigned_driving/unassigned_driving_producers.ts';
import {
  toggleUnassignedDrivingSegmentSelection,
  unassignedDrivingSegmentsKey,
} from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';

/** The part of the hours' reducer for driving that nobody has claimed. Undefined for any other action. */
export function reduceUnassignedDriving(
  state: DriverHosEldState,
  action: Action,
): ReducerResult<DriverHosEldState> | undefined {
  // `??` moves on only at undefined, so a selection action that changes nothing still ends in the
  // first function.
  return reduceSelection(state, action) ?? reduceReview(state, action);
}

function reduceReview(state: DriverHosEldState, action: Action): ReducerResult<DriverHosEldState> | undefined {
  // For the alert and both prompts the state passes through untouched, and the command does all
  // the work.
  if (driverCreateUnassignedDrivingTimeAlert.guard(action))
    return withSilentSideEffect(state, driverCreateUnassignedDrivingTimeAlertCommand);
  if (driverShowClaimUnassignedSegmentsConfirmationPrompt.guard(action))
    return withSilentSideEffect(state, driverCreateUnassignedDrivingTimeConfirmationAlertCommand);
  if (driverShowIgnoreUnassignedSegmentsConfirmationPrompt.guard(action))
    return withSilentSideEffect(state, driverCreateUnassignedDrivingTimeIgnoreAlertCommand);
  // The command is built from the action, which still has the segments as they were claimed. The
  // new state may list only their rests, under other keys.
  if (driverSyncBulkAssignUnassignedSegments.guard(action)) {
    return withSideEffect(
      syncBulkAssignUnassignedSegments(state, action.payload),
      driverSyncBulkAssignUnassignedSegmentsMutationCommand(action),
      { successActionCreator: () => driverSyncBulkAssignUnassignedSegmentsSuccess('reusable-verb-claimed') },
    );
  }
  // Differs from a claim in the title key it reports on success: 'reusable-label-annotated' in
  // place of 'reusable-verb-claimed'.
  if (driverSyncBulkIgnoreUnassignedSegments.guard(action)) {
    return withSideEffect(
      syncBulkIgnoreUnassignedSegments(state, action.payload),
      driverSyncBulkIgnoreUnassignedSegmentsMutationCommand(action),
      { successActionCreator: () => driverSyncBulkAssignUnassignedSegmentsSuccess('reusable-label-annotated') },
    );
  }
  // Both syncs arrive here. The state was already changed when the sync began, so only the command
  // is left to run.
  if (driverSyncBulkAssignUnassignedSegmentsSuccess.guard(action))
    return withSilentSideEffect(state, driverBulkSyncUnassignedSegmentsSuccessCommand(action.payload));
  return undefined;
}

/**
 * The first three actions only start a command. The last, which names a driver, is the one that
 * writes the flags.
 */
function reduceSelection(state: DriverHosEldState, action: Action): ReducerResult<DriverHosEldState> | undefined {
  if (driverSelectAllUnassignedSegments.guard(action))
    return withSilentSideEffect(state, driverSelectAllUnassignedSegmentSelectionMutationCommand);
  if (driverDeselectAllUnassignedSegments.guard(action))
    return withSilentSideEffect(state, driverDeselectAllUnassignedSegmentSelectionMutationCommand);
  if (driverCreateToggleUnassignedSegmentSelection.guard(action))
    return withSilentSideEffect(state, driverCreateToggleUnassignedSegmentSelectionMutationCommand(action));
  if (driverToggleUnassignedSegmentSelection.guard(action)) {
    const { driverId, segments } = action.payload;
    return withDriverState(state, driverId, ({ unassignedDrivingSegments: stored }) => {
      // The flag is flipped from the segment in the payload, not from the stored one. A segment
      // sent with `isSelected` false is stored as true, whatever is stored now, so sending the
      // same payload twice does not flip it back.
      const toggled = segments.flatMap((segment) => {
        const key = unassignedDrivingSegmentsKey(segment);
        // Undefined for a segment that is not stored under exactly this vehicle, start and end. It
        // is then skipped, so a toggle never adds a segment to the list.
        const known = ownEntry(stored, key);
        // An officer may read the vehicle's name before the next download.
        return known
          ? [[key, { ...toggleUnassignedDrivingSegmentSelection(segment), vehicleName: known.vehicleName }] as const]
          : [];
      });
      // Only the toggled keys are overwritten. If none of the segments was known, the empty patch
      // leaves the driver's segments as they are.
      return toggled.length === 0 ? {} : { unassignedDrivingSegments: { ...stored, ...Object.fromEntries(toggled) } };
    });
  }
  return undefined;
}
