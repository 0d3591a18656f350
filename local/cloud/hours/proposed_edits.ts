import type { TimeRange } from '#core/time/time_ranges.ts';
import { containsMs } from '#core/time/time_ranges.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { PendingCarrierEdit } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_ATTRIBUTES, LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { vehicles } from '../demo/vehicles.ts';
import { logInForceAt, statusAt } from './log_lookups.ts';

const EDITED = LOG_TYPE.EXPLICIT_RANGE_START | LOG_ATTRIBUTES.CARRIER_EDIT;

/** One edit for each stretch of the range in which another status is in force. */
export function makeCarrierEdits(
  logs: readonly HosLog[],
  range: TimeRange,
  pendingStatusCode: DutyStatusId,
  notes: string,
): readonly PendingCarrierEdit[] {
  return cutAtLogs(range, logs)
    .map((stretch) => makeEdit(logs, stretch, pendingStatusCode, notes))
    .filter(({ currentStatusCode }) => currentStatusCode !== pendingStatusCode);
}

export function makeEdit(
  logs: readonly HosLog[],
  range: TimeRange,
  pendingStatusCode: DutyStatusId,
  notes: string,
): PendingCarrierEdit {
  const current = logInForceAt(logs, range.startMs);
  const vehicle = vehicles.find(current?.vehicleId ?? 0);
  const named = vehicle && { id: vehicle.id, name: vehicle.name };
  return {
    ...range,
    currentStatusCode: statusAt(logs, range.startMs),
    pendingStatusCode,
    currentVehicle: named,
    pendingVehicle: named,
    notes,
    currentLogType: current?.logType ?? 0,
    // Driving that changes hands is still recorded driving, which nobody may shorten.
    pendingLogType: pendingStatusCode === DRIVING_ID ? EDITED | LOG_ATTRIBUTES.WAS_AUTO_DRIVING : EDITED,
  };
}

export function cutAtLogs(range: TimeRange, logs: readonly HosLog[]): readonly TimeRange[] {
  const inside = logs.map(({ logAtMs }) => logAtMs).filter((ms) => containsMs(range, ms));
  const starts = [...new Set([range.startMs, ...inside])].sort((a, b) => a - b);
  return starts.map((startMs, i) => ({ startMs, endMs: starts[i + 1] ?? range.endMs }));
}
