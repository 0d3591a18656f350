/*
 * Names the actions that carry unclaimed driving through selection, a confirmation prompt, a claim
 * or an ignore, and the outcome. The hours' reducer matches them by their guards. The two bulk
 * syncs and the toggle that names a driver change the stored state there, while the prompts and
 * the other selection actions only start a command.
 */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { SegmentsClaimed, SegmentsIgnored } from '#driver/hos/unassigned_driving/unassigned_driving_types.ts';
import type { UnassignedDrivingSegment } from '#driver/hos_state/driver_hos_eld_types.ts';

export const driverCreateUnassignedDrivingTimeAlert = makePayloadlessActionCreator(
  'DRIVER_CREATE_UNASSIGNED_DRIVING_TIME_ALERT',
);

/** For the viewing driver. */
export const driverCreateToggleUnassignedSegmentSelection = makeSimpleActionCreator<
  readonly UnassignedDrivingSegment[]
>('DRIVER_CREATE_TOGGLE_UNASSIGNED_SEGMENT_SELECTION');
/**
 * Names its driver, so the reducer can flip the flags in that driver's own state. The action above
 * carries segments alone and changes no state by itself.
 */
export const driverToggleUnassignedSegmentSelection = makeSimpleActionCreator<{
  readonly segments: readonly UnassignedDrivingSegment[];
  readonly driverId: number;
}>('DRIVER_TOGGLE_UNASSIGNED_SEGMENT_SELECTION');
export const driverSelectAllUnassignedSegments = makePayloadlessActionCreator('DRIVER_SELECT_ALL_UNASSIGNED_SEGMENTS');
export const driverDeselectAllUnassignedSegments = makePayloadlessActionCreator(
  'DRIVER_DESELECT_ALL_UNASSIGNED_SEGMENTS',
);

export const driverShowClaimUnassignedSegmentsConfirmationPrompt = makePayloadlessActionCreator(
  'DRIVER_SHOW_CLAIM_UNASSIGNED_SEGMENTS_CONFIRMATION_PROMPT',
);
export const driverShowIgnoreUnassignedSegmentsConfirmationPrompt = makePayloadlessActionCreator(
  'DRIVER_SHOW_IGNORE_UNASSIGNED_SEGMENTS_CONFIRMATION_PROMPT',
);
export const driverSyncBulkAssignUnassignedSegments = makeSimpleActionCreator<SegmentsClaimed>(
  'DRIVER_SYNC_BULK_ASSIGN_UNASSIGNED_SEGMENTS',
);
/**
 * Has no success action of its own: the reducer answers it with the one for claims, and the title
 * key in the payload tells the two apart.
 */
export const driverSyncBulkIgnoreUnassignedSegments = makeSimpleActionCreator<SegmentsIgnored>(
  'DRIVER_SYNC_BULK_IGNORE_UNASSIGNED_SEGMENTS',
);
/** Carries the key of the toast's title. */
export const driverSyncBulkAssignUnassignedSegmentsSuccess = makeSimpleActionCreator<
  'reusable-verb-claimed' | 'reusable-label-annotated'
>('DRIVER_SYNC_BULK_ASSIGN_UNASSIGNED_SEGMENTS_SUCCESS');
export const driverSyncBulkAssignUnassignedSegmentsFail = makePayloadlessActionCreator(
  'DRIVER_SYNC_BULK_ASSIGN_UNASSIGNED_SEGMENTS_FAIL',
);

/** Without a vehicle it forgets the last one. */
export const driverUpdateUnassignedSegmentsAlertVehicleId = makeSimpleActionCreator<number | undefined>(
  'DRIVER_UPDATE_UNASSIGNED_SEGMENTS_ALERT_VEHICLE_ID',
);
