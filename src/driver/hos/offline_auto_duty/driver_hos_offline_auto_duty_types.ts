import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

export const DriverHosOfflineAutoDutyTriggeringSource = {
  MotionStatusInputChanges: 'ELD/PROCESS_MOTION_STATUS_INPUT',
  BackendStateDownload: 'ELD/SET_ELD_SYNC_STORE_STATE',
  ManualDutyStatusChange: 'ELD/MANUAL_SET_DUTY_STATUS',
} as const;
export type DriverHosOfflineAutoDutyTriggeringSource =
  (typeof DriverHosOfflineAutoDutyTriggeringSource)[keyof typeof DriverHosOfflineAutoDutyTriggeringSource];

/** What one replay changed, for the event log. */
export interface EldStateMachineTransitionLog {
  readonly actionType: DriverHosOfflineAutoDutyTriggeringSource;
  /** The length of the whole text, before it was cut. */
  readonly stateDiffLength: number;
  readonly stateDiffString: string;
  readonly isStateDiffStringTruncated: boolean;
  readonly replayInputsDurationMs: number;
  readonly stateDiffDurationMs: number;
  readonly stateDiffStringifyDurationMs: number;
}

/** One automatic log that the phone made: the backend compares it with its own. */
export interface OfflineAutoDutyValidationLog {
  readonly orgId: number;
  readonly driverId: number;
  readonly vehicleId: number;
  readonly logMs: number;
  readonly logType: number | undefined;
  readonly dutyStatus: DutyStatusId | undefined;
  readonly actionType: DriverHosOfflineAutoDutyTriggeringSource;
  /** By the monotonic clock. */
  readonly clientCreatedAtMs: number;
  readonly validationDurationMs: number;
  readonly buildVersionString: string;
}
