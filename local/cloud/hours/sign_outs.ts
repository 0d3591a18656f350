/*
 * Ends a driver's vehicle session and logs the status in which he leaves. `recordSignOut` ends a
 * session only if he is in the named vehicle at that time, then adds an entry unless his log
 * already shows that status. `endSessionAt` does the ending through a state producer and does
 * nothing when no session is open.
 */
import { produceStateAfterSignOutOfVehicle } from '#driver/hos/vehicle_sessions/vehicle_session_producers.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { hoursOf } from './driver_hours.ts';
import { isOpenAt, statusAt } from './log_lookups.ts';
import { addDriverLog, applyProducer, byDriverAt, readDutyStatus } from './phone_producers.ts';

export interface SignOut {
  readonly driverId: number;
  /** The status in which the driver stays. */
  readonly backendDutyStatus: number;
  /** 0 for none. */
  readonly vehicleId: number;
  readonly atMs: number;
}

/** The driver leaves the vehicle that the sign-out names, and his log says in which status he went. */
export function recordSignOut({ driverId, backendDutyStatus, vehicleId, atMs }: SignOut): void {
  const dutyStatus = readDutyStatus(backendDutyStatus);
  const isInVehicle = hoursOf(driverId).sessions.some((held) => held.vehicleId === vehicleId && isOpenAt(held, atMs));
  if (isInVehicle) endSessionAt(driverId, atMs);
  // The hours are read afresh here, because ending the session may have changed them since the
  // check above.
  if (statusAt(hoursOf(driverId).hosLogs, atMs) === dutyStatus) return;
  addDriverLog(driverId, {
    logAtMs: atMs,
    dutyStatus,
    vehicleId: vehicleId || undefined,
    logType: LOG_TYPE.EXPLICIT_SIGNOUT,
  });
}

export function endSessionAt(driverId: number, timeMs: number): void {
  const session = hoursOf(driverId).sessions.find((held) => isOpenAt(held, timeMs));
  if (!session) return;
  applyProducer(driverId, byDriverAt(timeMs), (state) =>
    produceStateAfterSignOutOfVehicle(state, { ...session, timeMs }),
  );
}
