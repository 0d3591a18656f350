import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

/** Why the picker shows a status dimmed. */
export const DisabledDutyStatusReasonId = {
  YmPcDisabledDueToNoEngineConnectivity: 0,
  PcDisabledDueToDistanceLimitExceeded: 1,
  EndYmPcDisabledDueToNoEngineConnectivity: 2,
} as const;
export type DisabledDutyStatusReasonId = (typeof DisabledDutyStatusReasonId)[keyof typeof DisabledDutyStatusReasonId];

/** By duty status. The first reason is 0: ask for `undefined`, not for truth. */
export type DisabledDutyStatuses = Readonly<Partial<Record<number, DisabledDutyStatusReasonId>>>;

interface LogChange {
  readonly driverId: number;
  readonly orgId: number;
  readonly groupId: number;
  /** When the driver made the change. */
  readonly createdAtMs: number;
  readonly hasEnableEditingPreviouslyUnassignedTime: boolean;
  readonly hasDisallowEditDrivingHosLogsToPcYm?: boolean | undefined;
  readonly annotation?: string | undefined;
  /** `LOG_ATTRIBUTES` that the new logs get as well. */
  readonly addedLogType?: number | undefined;
}

export interface DutyStatusRangeEdit extends LogChange {
  readonly startMs: number;
  readonly endMs: number;
  readonly dutyStatus: DutyStatusId;
  readonly manualLocation?: string | undefined;
}

/** The driver's answer to the question that follows a stop of the vehicle or a restart of its engine. */
export interface AutoDutyPromptAnswer extends LogChange {
  readonly vehicleId: number;
  readonly oldDutyStatus: DutyStatusId;
  readonly newDutyStatus: DutyStatusId;
  /** The time of the stop or of the restart. */
  readonly promptedAtMs: number;
}
