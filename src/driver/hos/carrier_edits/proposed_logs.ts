/** A day's logs as they would read with the carrier's edits. */

import { overlayCarrierEdits } from '#driver/hos/carrier_edits/edit_overlay.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { PendingCarrierEdit } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

export interface ProposedHosLog extends HosLog {
  /** The log is an edit's start. */
  readonly pending: boolean;
  /** What stays if the edit is rejected. */
  readonly prevDutyStatus?: DutyStatusId | undefined;
  readonly prevLogType?: number | undefined;
  readonly location?: string | undefined;
  readonly teamDriverSwapUuid?: string | undefined;
}

export function pendingLogsFromPendingCarrierEdits(
  logs: readonly HosLog[],
  edits: readonly PendingCarrierEdit[],
): ProposedHosLog[] {
  return overlayCarrierEdits(logs, edits, { timeOf: ({ logAtMs }) => logAtMs, startOf, endOf, endBeforeLogsOf });
}

function startOf(edit: PendingCarrierEdit): ProposedHosLog {
  return {
    logAtMs: edit.startMs,
    dutyStatus: edit.pendingStatusCode,
    prevDutyStatus: edit.currentStatusCode,
    annotation: edit.notes,
    location: '',
    manualLocation: '',
    logType: edit.pendingLogType,
    prevLogType: edit.currentLogType,
    pending: true,
    teamDriverSwapUuid: edit.teamDriverSwapUuid,
    ...inVehicle(edit.pendingVehicle),
  };
}

function endOf({ endMs }: PendingCarrierEdit): ProposedHosLog {
  return { logAtMs: endMs, pending: false };
}

function endBeforeLogsOf({ endMs, currentStatusCode, currentLogType }: PendingCarrierEdit): ProposedHosLog {
  return { logAtMs: endMs, dutyStatus: currentStatusCode, logType: currentLogType, annotation: '', pending: false };
}

function inVehicle(vehicle: PendingCarrierEdit['pendingVehicle']): Pick<HosLog, 'vehicle'> {
  return vehicle?.name ? { vehicle: { name: vehicle.name } } : {};
}
