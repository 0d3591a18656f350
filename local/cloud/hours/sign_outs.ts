import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { containsMs } from '#core/time/time_ranges.ts';
import { produceStateAfterSignOutOfVehicle } from '#driver/hos/vehicle_sessions/vehicle_session_producers.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { DRIVING_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import type { Session } from '../sessions.ts';
import { changeHours, hoursOf } from './driver_hours.ts';
import { isOpenAt, isRest, statusAt } from './log_lookups.ts';
import { addDriverLog, applyProducer, byDriverAt, readDutyStatus } from './phone_producers.ts';
import { findReturnElsewhere, hasArrivedBy } from './phones_of_drivers.ts';
import { makeLaterPart } from './session_parts.ts';

export interface SignOut {
  readonly driverId: number;
  /** The status that he stays in. */
  readonly backendDutyStatus: number;
  /** 0 for none. */
  readonly vehicleId: number;
  readonly atMs: number;
}

/** Who sees after signing in at home, or in his berth, that he is still on duty says at once that he isn't. */
const SETS_RIGHT_WITHIN_MS = 15 * MILLISECONDS_IN_MINUTE;

/**
 * What he has signed out of here may come only after he has gone to work with another phone, which still showed him in his vehicle,
 * and in a status from before. He left it for the time in between: so both go on anew from there, as that phone showed them. A
 * vehicle that it couldn't know of yet is over with the sign-out. `goesOn` tells whether he has used it since.
 */
export function separateWhatGoesOnElsewhere(
  driverId: number,
  session: Session,
  atMs: number,
  goesOn: (held: VehicleAssignment, sinceMs: number) => boolean = () => true,
): void {
  const { sessions, hosLogs } = hoursOf(driverId);
  const startMs = findReturnElsewhere(driverId, session, atMs);
  if (!startMs) return;
  const shown = sessions.find(
    (held) => isOpenAt(held, atMs) && isOpenAt(held, startMs) && hasArrivedBy(held.sessionUuid, startMs),
  );
  if (!shown || !goesOn(shown, startMs)) return;
  const parts = [{ ...shown, endMs: startMs }, makeLaterPart(shown, startMs)];
  changeHours(driverId, () => ({ sessions: sessions.flatMap((held) => (held === shown ? parts : held)) }));
  if (hosLogs.some(({ logAtMs }) => logAtMs === startMs)) return;
  const soon = { startMs, endMs: startMs + SETS_RIGHT_WITHIN_MS };
  if (hosLogs.some((log) => isRest(log) && containsMs(soon, log.logAtMs))) return;
  const shownLogs = hosLogs.filter(({ createdAtMs = 0 }) => createdAtMs <= startMs);
  const shownStatus = statusAt(shownLogs, startMs);
  // He may have parked just then: if the vehicle moves, that is recorded.
  addDriverLog(driverId, { logAtMs: startMs, dutyStatus: shownStatus === DRIVING_ID ? ON_DUTY_ID : shownStatus });
}

/** The driver leaves his vehicle, and his log says in which status he went. */
export function recordSignOut({ driverId, backendDutyStatus, vehicleId, atMs }: SignOut): void {
  const dutyStatus = readDutyStatus(backendDutyStatus);
  endSessionAt(driverId, atMs);
  const { hosLogs } = hoursOf(driverId);
  if (statusAt(hosLogs, atMs) === dutyStatus) return;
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
