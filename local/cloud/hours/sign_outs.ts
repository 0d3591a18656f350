import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { produceStateAfterSignOutOfVehicle } from '#driver/hos/vehicle_sessions/vehicle_session_producers.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { DRIVING_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { movesBetween } from '../../fleet/motion.ts';
import { worldNowMs } from '../../world_clock.ts';
import { makeTable } from '../records.ts';
import type { Session } from '../sessions.ts';
import { countTimesHeard } from '../sessions.ts';
import { changeHours, hoursOf } from './driver_hours.ts';
import { isOpenAt, statusAt } from './log_lookups.ts';
import { addDriverLog, applyProducer, byDriverAt, readDutyStatus } from './phone_producers.ts';
import { makeLaterPart, noteOtherUuid } from './session_parts.ts';

export interface SignOut {
  readonly driverId: number;
  /** The status that he stays in. */
  readonly backendDutyStatus: number;
  /** 0 for none. */
  readonly vehicleId: number;
  readonly atMs: number;
}

interface PhoneOfSession {
  /** The uuid of a session in a vehicle. */
  readonly id: string;
  /** On which it began. */
  readonly phone: string;
  /** Hours after it began, where that phone had no network. */
  readonly arrivedAtMs: number;
}

const phonesOfSessions = makeTable<PhoneOfSession>('phone of a vehicle session');

export function notePhoneOfSession(driverId: number, sessionUuid: string, session: Session): void {
  const { phone, isSignedOut } = session;
  // A phone that got no answer sends it again.
  if (!phone || phonesOfSessions.find(sessionUuid)) return;
  phonesOfSessions.put({ id: sessionUuid, phone, arrivedAtMs: worldNowMs() });
  // Without a network he may have put off a sign-out that had begun with his vehicle: he goes on with this phone.
  const known = findPhone(driverId, session);
  if (known && !isSignedOut) phonesOfDrivers.put({ ...known, isSignedOut: false });
}

interface PhoneOfDriver {
  readonly id: string;
  readonly driverId: number;
  readonly phone: string;
  readonly signedInAtMs: readonly number[];
  readonly isSignedOut: boolean;
  /** He signed out there while he was at work elsewhere, and hasn't put that off. */
  readonly changedNothingAtMs?: number;
  /** The last status that he chose there. */
  readonly choseAtMs?: number;
}

const phonesOfDrivers = makeTable<PhoneOfDriver>('phone of a driver');

function findPhone(driverId: number, { phone = '' }: Session): PhoneOfDriver | undefined {
  return phonesOfDrivers.find(`${driverId} ${phone}`);
}

export function noteSignIn(driverId: number, { phone = '' }: Session): void {
  const id = `${driverId} ${phone}`;
  const signedInAtMs = [...(phonesOfDrivers.find(id)?.signedInAtMs ?? []), worldNowMs()];
  phonesOfDrivers.put({ id, driverId, phone, signedInAtMs, isSignedOut: false });
}

/** It may come late, when he has signed in there again. */
export function noteSignOut(driverId: number, session: Session, atMs: number, changesNothing = false): void {
  const known = findPhone(driverId, session);
  if (!known) return;
  const isSignedOut = known.isSignedOut || known.signedInAtMs.every((ms) => ms <= atMs);
  phonesOfDrivers.put({ ...known, isSignedOut, ...(changesNothing && { changedNothingAtMs: atMs }) });
}

export function noteChosenStatus(driverId: number, session: Session, choseAtMs: number): void {
  const known = findPhone(driverId, session);
  if (known) phonesOfDrivers.put({ ...known, choseAtMs });
}

interface SignInToVehicle {
  readonly driverId: number;
  readonly vehicleId: number;
  readonly timeMs: number;
  readonly sessionUUID: string;
}

/**
 * Who puts off a sign-out is put back into the vehicle that his phone showed, from that same moment. Where the sign-out has changed
 * nothing, neither does this: he may have another vehicle.
 */
export function putsOffSignOutThatChangedNothing(signIn: SignInToVehicle, session: Session): boolean {
  const { driverId, vehicleId, timeMs, sessionUUID } = signIn;
  const known = findPhone(driverId, session);
  if (!known?.changedNothingAtMs || timeMs >= known.changedNothingAtMs + MILLISECONDS_IN_SECOND) return false;
  const { changedNothingAtMs: _, ...asBefore } = known;
  phonesOfDrivers.put({ ...asBefore, isSignedOut: false });
  const held = hoursOf(driverId).sessions.find((one) => one.vehicleId === vehicleId && isOpenAt(one, timeMs));
  if (held) noteOtherUuid(held, sessionUUID);
  return true;
}

/** The sign-out of a phone that gets no answers is over by then. If the app was ended before, he goes on there. */
const SIGNS_OUT_WITHIN_MS = MILLISECONDS_IN_MINUTE;

/** Without a network the status in which he signs out is an entry of its own, sent after the vehicle's sign-out. */
export function isOfSignOutThatChangesNothing(driverId: number, session: Session, atMs: number): boolean {
  const { changedNothingAtMs: sinceMs = Infinity, signedInAtMs = [] } = findPhone(driverId, session) ?? {};
  const isBackThere = signedInAtMs.some((ms) => ms > sinceMs && ms <= atMs);
  const isWithSignOut = sinceMs <= atMs && atMs < sinceMs + SIGNS_OUT_WITHIN_MS;
  return isWithSignOut && !isBackThere && isAtWorkElsewhere(driverId, session, atMs);
}

/** An old phone is still in use for a while after he has signed in on the new one, and again when he signs out of it. */
const PUT_AWAY_WITHIN_MS = 15 * MILLISECONDS_IN_MINUTE;

/**
 * He goes on with another phone: what he signs out of here is over, and changes neither his vehicle nor his status. Nor does the
 * sign-out of support staff.
 *
 * No message says whether a phone is an old one, lies in his pocket or is the one that he works with. He works with the one that has
 * been heard far more than the others since he last did something on any of them. Where several are in use, it is the one on which he
 * took his vehicle or chose a status last; where none has been heard since, a sign-in counts as well.
 */
export function isAtWorkElsewhere(driverId: number, session: Session, atMs: number): boolean {
  if (session.isVisit) return true;
  const here = findPhone(driverId, session);
  const others = phonesOfDrivers
    .all()
    .filter((known) => known.driverId === driverId && known !== here && !known.isSignedOut);
  if (!here || others.length === 0) return others.length > 0;

  const { hosLogs, sessions } = hoursOf(driverId);
  const held = sessions.find((assignment) => isOpenAt(assignment, atMs));
  const takenOn = held && phonesOfSessions.find(held.sessionUuid)?.phone;
  const lastBefore = (times: readonly number[]) => Math.max(0, ...times.filter((ms) => ms <= atMs));
  const lastWorkOn = ({ phone, choseAtMs = 0 }: PhoneOfDriver) =>
    lastBefore([choseAtMs, held && takenOn === phone ? held.startMs : 0]);
  const lastUseOf = (known: PhoneOfDriver) => Math.max(lastWorkOn(known), lastBefore(known.signedInAtMs));

  // Nobody signs out at the wheel, so this one is out of use. But he may have parked just now, which his log says only minutes later.
  const isAtTheWheel = held && statusAt(hosLogs, atMs) === DRIVING_ID && movesBetween(held.vehicleId, atMs, atMs);
  const startMs = Math.max(...[here, ...others].map(lastUseOf)) + PUT_AWAY_WITHIN_MS;
  const timesHeard = ({ phone }: PhoneOfDriver) =>
    isAtTheWheel ? 0 : countTimesHeard(phone, { startMs, endMs: atMs - PUT_AWAY_WITHIN_MS });
  const heardHere = timesHeard(here);
  const heardElsewhere = Math.max(...others.map(timesHeard));
  if (heardElsewhere > 2 * heardHere) return true;
  if (heardHere > 2 * heardElsewhere) return false;
  const lastOn = heardHere > 0 ? lastWorkOn : lastUseOf;
  return others.some((known) => lastOn(known) > lastOn(here));
}

/**
 * What he has signed out of here may come only after he has signed in on another phone, which still showed him in his vehicle,
 * and in a status from before. He left it for the time in between: so both go on anew from there, as that phone showed them. A
 * vehicle that it couldn't know of yet is over with the sign-out. `goesOn` tells whether he has used it since.
 */
export function separateWhatGoesOnElsewhere(
  driverId: number,
  { phone: here }: Session,
  atMs: number,
  goesOn: (held: VehicleAssignment, sinceMs: number) => boolean = () => true,
): void {
  const later = phonesOfDrivers
    .all()
    .filter((known) => known.driverId === driverId && known.phone !== here)
    .flatMap(({ signedInAtMs }) => signedInAtMs.filter((ms) => ms > atMs));
  if (later.length === 0) return;
  const startMs = Math.min(...later);
  const { sessions, hosLogs } = hoursOf(driverId);
  const shown = sessions.find(
    (held) =>
      isOpenAt(held, atMs) &&
      isOpenAt(held, startMs) &&
      (phonesOfSessions.find(held.sessionUuid)?.arrivedAtMs ?? 0) <= startMs,
  );
  if (!shown || !goesOn(shown, startMs)) return;
  const parts = [{ ...shown, endMs: startMs }, makeLaterPart(shown, startMs)];
  changeHours(driverId, () => ({ sessions: sessions.flatMap((held) => (held === shown ? parts : held)) }));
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
