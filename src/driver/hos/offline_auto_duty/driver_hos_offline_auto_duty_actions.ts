import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type {
  EldStateMachineTransitionLog,
  OfflineAutoDutyValidationLog,
} from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_types.ts';
import { DriverHosOfflineAutoDutyTriggeringSource } from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_types.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { initialDriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';
import { LogTypes } from '#hos_rules/log_type_constants.ts';

/** Every downloaded state of the hours reaches the store through this. */
export const driverHosRunOfflineAutoDutyAfterStateDownload = makeRunActionCreator(
  'DRIVER_HOS_RUN_OFFLINE_AUTO_DUTY_AFTER_STATE_DOWNLOAD',
);

export const driverHosRunOfflineAutoDutyAfterMotionStatusInputChanges = makeRunActionCreator(
  'DRIVER_HOS_RUN_OFFLINE_AUTO_DUTY_AFTER_MOTION_STATUS_INPUT_CHANGES',
);

export const driverHosRunOfflineAutoDutyAfterManualDutyStatusChange = makeRunActionCreator(
  'DRIVER_HOS_RUN_OFFLINE_AUTO_DUTY_AFTER_MANUAL_DUTY_STATUS_CHANGE',
);

export const driverHosOfflineAutoDutyLogEldStateChange = makeSimpleActionCreator<EldStateMachineTransitionLog>(
  'DRIVER_HOS_OFFLINE_AUTO_DUTY_LOG_ELD_STATE_CHANGE',
  {
    replay: {
      actionType: DriverHosOfflineAutoDutyTriggeringSource.MotionStatusInputChanges,
      stateDiffLength: 512,
      stateDiffString: '',
      isStateDiffStringTruncated: false,
      replayInputsDurationMs: 64,
      stateDiffDurationMs: 4,
      stateDiffStringifyDurationMs: 2,
    },
  },
);

export const driverHosOfflineAutoDutyLogValidationMetrics = makeSimpleActionCreator<OfflineAutoDutyValidationLog>(
  'DRIVER_HOS_OFFLINE_AUTO_DUTY_LOG_VALIDATION_METRICS',
  {
    driving: {
      orgId: 0,
      driverId: 0,
      vehicleId: 0,
      logMs: 1_500_000_000,
      logType: LogTypes.EXPLICIT_DUTY_CHANGE,
      dutyStatus: DRIVING_ID,
      actionType: DriverHosOfflineAutoDutyTriggeringSource.MotionStatusInputChanges,
      clientCreatedAtMs: 0,
      validationDurationMs: 0,
      buildVersionString: '',
    },
  },
);

export const driverHosOfflineAutoDutySetLatestOfflineAutoDutyLogMs = makeSimpleActionCreator<{
  readonly latestOfflineAutoDutyLogMs: number;
}>('DRIVER_HOS_OFFLINE_AUTO_DUTY_SET_LATEST_OFFLINE_AUTO_DUTY_LOG_MS');

function makeRunActionCreator(type: string) {
  return makeSimpleActionCreator<DriverHosEldState>(type, { [type]: initialDriverHosEldState });
}
