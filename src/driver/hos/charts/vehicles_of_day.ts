import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangesOverlap } from '#core/time/time_ranges.ts';
import { notEmpty, truthyGuard } from '#core/values/lists.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { DRIVING_STATES, OFF_DUTY_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

type Session = Pick<VehicleAssignment, 'vehicleId' | 'startMs' | 'endMs'>;

export function isSessionOfDay(
  day: TimeRange,
): (session: { readonly startMs: number; readonly endMs?: number | null | undefined }) => boolean {
  return ({ startMs, endMs }) => timeRangesOverlap(day, { startMs, endMs: endMs || Number.MAX_SAFE_INTEGER });
}

function isWork({ dutyStatus = OFF_DUTY_ID }: HosLog): boolean {
  return dutyStatus === ON_DUTY_ID || DRIVING_STATES.includes(dutyStatus);
}

/**
 * The vehicles in which the driver was signed in, and those in which he has worked by his log: driving that he has
 * claimed since, or taken over, was in no session of his. `logs` are those of the day alone. The reports of the phone
 * and of the cloud name the same vehicles.
 */
export function listVehicleIdsOfDay(
  day: TimeRange,
  sessions: readonly Session[],
  logs: readonly HosLog[],
): readonly number[] {
  const ids = [...sessions.filter(isSessionOfDay(day)), ...logs.filter(isWork)].map(({ vehicleId }) => vehicleId);
  return [...new Set(ids.filter(truthyGuard))];
}

/**
 * How far the driver has driven one of these vehicles on the day, in meters, with its odometer at his first and at his
 * last moment with it. A co-driver's driving doesn't count.
 */
export function measureUseOfVehicle(
  vehicleId: number,
  { day, sessions, logs }: { day: TimeRange; sessions: readonly Session[]; logs: readonly HosLog[] },
  odometerAt: (atMs: number) => number,
) {
  const isOfVehicle = (time: { readonly vehicleId?: number | undefined }) => time.vehicleId === vehicleId;
  const work = logs
    .map((log, index) => ({ ...log, startMs: log.logAtMs, endMs: logs[index + 1]?.logAtMs ?? day.endMs }))
    .filter((log) => isOfVehicle(log) && isWork(log));
  const drives = work.filter(({ dutyStatus }) => dutyStatus !== ON_DUTY_ID);
  const held = [...sessions.filter(isSessionOfDay(day)).filter(isOfVehicle), ...drives];
  // Time on duty counts only where there is nothing else: a driver may stay on duty after he has handed the vehicle
  // over, and another drives it on.
  const times: readonly Omit<Session, 'vehicleId'>[] = notEmpty(held) ?? work;
  const firstMs = Math.min(...times.map(({ startMs }) => startMs));
  const lastMs = Math.max(...times.map(({ endMs }) => endMs || Infinity));
  return {
    startOdometer: odometerAt(Math.max(day.startMs, firstMs)),
    endOdometer: odometerAt(Math.min(day.endMs, lastMs)),
    distanceToday: drives.reduce((meters, { startMs, endMs }) => meters + odometerAt(endMs) - odometerAt(startMs), 0),
  };
}
