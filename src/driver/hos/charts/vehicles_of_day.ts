import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangesOverlap } from '#core/time/time_ranges.ts';
import { truthyGuard } from '#core/values/lists.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { DRIVING_STATES, OFF_DUTY_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

type Session = Pick<VehicleAssignment, 'vehicleId' | 'startMs' | 'endMs'>;

export function isSessionOfDay(
  day: TimeRange,
): (session: { readonly startMs: number; readonly endMs?: number | null | undefined }) => boolean {
  return ({ startMs, endMs }) => timeRangesOverlap(day, { startMs, endMs: endMs || Number.MAX_SAFE_INTEGER });
}

/**
 * Where the driver was signed in, and what else he has worked in by his log: driving that he has claimed since, or taken over,
 * was in no session of his. `logs` are those of the day alone. The reports of the phone and of the cloud name the same.
 */
export function listVehicleIdsOfDay(
  day: TimeRange,
  sessions: readonly Session[],
  logs: readonly HosLog[],
): readonly number[] {
  const worked = logs.filter(
    ({ dutyStatus = OFF_DUTY_ID }) => dutyStatus === ON_DUTY_ID || DRIVING_STATES.includes(dutyStatus),
  );
  const ids = [...sessions.filter(isSessionOfDay(day)), ...worked].map(({ vehicleId }) => vehicleId);
  return [...new Set(ids.filter(truthyGuard))];
}
