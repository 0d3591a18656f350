/** With which phone a driver works, who may have several: an old one, a tablet in the cab, one in his pocket. */
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { DRIVING_ID, OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { lastMovingMsBefore } from '../../fleet/motion.ts';
import { worldNowMs } from '../../world_clock.ts';
import { makeTable } from '../records.ts';
import type { Session } from '../sessions.ts';
import { shareOfTimeHeard } from '../sessions.ts';
import { hoursOf } from './driver_hours.ts';
import { isOpenAt, isRest, statusAt } from './log_lookups.ts';
import { noteOtherUuid } from './session_parts.ts';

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
  if (known && !isSignedOut) phonesOfDrivers.put(withoutLastSignOut(known));
}

interface PhoneOfDriver {
  readonly id: string;
  readonly driverId: number;
  readonly phone: string;
  readonly signedInAtMs: readonly number[];
  readonly signedOutAtMs: readonly number[];
  /** He signed out there while he was at work elsewhere, and hasn't put that off. */
  readonly changedNothingAtMs?: number;
  /** When he chose a status there. */
  readonly choseAtMs: readonly number[];
}

const phonesOfDrivers = makeTable<PhoneOfDriver>('phone that a driver uses');
const neverSeen = { signedInAtMs: [], signedOutAtMs: [], choseAtMs: [] };

function findPhone(driverId: number, { phone = '' }: Session): PhoneOfDriver | undefined {
  return phonesOfDrivers.find(`${driverId} ${phone}`);
}

const lastBefore = (times: readonly number[], atMs: number) => Math.max(0, ...times.filter((ms) => ms <= atMs));

/** A sign-out may arrive when he has signed out of the others as well. */
function isSignedInAt({ signedInAtMs, signedOutAtMs }: PhoneOfDriver, atMs: number): boolean {
  return lastBefore(signedInAtMs, atMs) > lastBefore(signedOutAtMs, atMs);
}

function withoutLastSignOut(known: PhoneOfDriver): PhoneOfDriver {
  const signedInMs = known.signedInAtMs.at(-1) ?? 0;
  return { ...known, signedOutAtMs: known.signedOutAtMs.filter((ms) => ms < signedInMs) };
}

export function noteSignIn(driverId: number, { phone = '' }: Session): void {
  const id = `${driverId} ${phone}`;
  const { signedInAtMs, signedOutAtMs, choseAtMs } = phonesOfDrivers.find(id) ?? neverSeen;
  phonesOfDrivers.put({ id, driverId, phone, signedInAtMs: [...signedInAtMs, worldNowMs()], signedOutAtMs, choseAtMs });
}

/** It may come late, when he has signed in there again. */
export function noteSignOut(driverId: number, session: Session, atMs: number, changesNothing = false): void {
  const known = findPhone(driverId, session);
  if (!known) return;
  const signedOutAtMs = [...known.signedOutAtMs, atMs];
  phonesOfDrivers.put({ ...known, signedOutAtMs, ...(changesNothing && { changedNothingAtMs: atMs }) });
}

export function noteChosenStatus(driverId: number, session: Session, atMs: number): void {
  const known = findPhone(driverId, session);
  if (known) phonesOfDrivers.put({ ...known, choseAtMs: [...known.choseAtMs, atMs] });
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
  phonesOfDrivers.put(withoutLastSignOut(asBefore));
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
/** One in a pocket or a drawer is awake now and then; one in use may be without a network for hours. */
const HEARD_IN_USE = 1 / 3;
/** A shorter one, perhaps only to another dock, tells nothing: phones are heard every few minutes. */
const TELLING_DRIVE_MS = 10 * MILLISECONDS_IN_MINUTE;

/**
 * He goes on with another phone: what he signs out of here is over, and changes neither his vehicle nor his status. Nor does the
 * sign-out of support staff.
 *
 * No message says whether a phone is an old one, lies in his pocket or is the one that he works with. He works with the one in use:
 * since he last rested, or changed from one to another, it has been heard for a third of his last drive, or else of the time. Where
 * several are in use, or none, it is the one on which he took his vehicle or chose a status last; where none has been heard at all, a
 * sign-in counts as well.
 */
export function isAtWorkElsewhere(driverId: number, session: Session, atMs: number): boolean {
  if (session.isVisit) return true;
  const here = findPhone(driverId, session);
  const others = phonesOfDrivers
    .all()
    .filter((known) => known.driverId === driverId && known !== here && isSignedInAt(known, atMs));
  if (!here || others.length === 0) return others.length > 0;

  const { hosLogs, sessions } = hoursOf(driverId);
  const held = sessions.find((assignment) => isOpenAt(assignment, atMs));
  const takenOn = held && phonesOfSessions.find(held.sessionUuid)?.phone;
  const workOn = ({ phone, choseAtMs }: PhoneOfDriver) => [
    ...choseAtMs,
    ...(held && takenOn === phone ? [held.startMs] : []),
  ];
  const useOf = (known: PhoneOfDriver) => [...workOn(known), ...known.signedInAtMs];

  const phones = [here, ...others];
  const timesOfUse = phones.map((known) => useOf(known).filter((ms) => ms <= atMs));
  // While he rests all of them sleep.
  const startMs = Math.max(lastRestEndOf(hosLogs, atMs), lastChangeOf(timesOfUse) + PUT_AWAY_WITHIN_MS);
  const drives = findDrives(hosLogs, atMs, held);
  const drivenUntilMs = drives.at(-1)?.endMs ?? 0;
  // He looks through an old one before he signs out of it, but not at the wheel.
  const range = { startMs, endMs: Math.max(drivenUntilMs, atMs - PUT_AWAY_WITHIN_MS) };
  // During it he uses no other than the one that he works with. At a stop he may do his papers with the one in his pocket.
  const drive = drives
    .map((known) => ({ ...known, startMs: Math.max(known.startMs, startMs) }))
    .findLast((known) => known.endMs - known.startMs >= TELLING_DRIVE_MS);
  // Nobody signs out at the wheel, so this one is out of use.
  const isAtTheWheel = held && drivenUntilMs === atMs && statusAt(hosLogs, atMs) === DRIVING_ID;
  const heardOf = (known: PhoneOfDriver, when: TimeRange) => (isAtTheWheel ? 0 : shareOfTimeInUse(known, when));
  const inUseIn = (when: TimeRange) => phones.filter((known) => heardOf(known, when) >= HEARD_IN_USE);
  const inDrive = drive ? inUseIn(drive) : [];
  const inUse = inDrive.length > 0 ? inDrive : inUseIn(range);
  if (inUse.length > 0 && !inUse.includes(here)) return true;
  const timesOf = phones.some((known) => heardOf(known, range)) ? workOn : useOf;
  const lastOn = (known: PhoneOfDriver) => lastBefore(timesOf(known), atMs);
  return (inUse.length > 0 ? inUse : phones).some((known) => lastOn(known) > lastOn(here));
}

/**
 * A former co-driver may still be signed in there, and work with it in another vehicle: then it says nothing of this driver, unless
 * he took his own there, too.
 */
function shareOfTimeInUse({ driverId, phone }: PhoneOfDriver, when: TimeRange): number {
  const lastHeldBy = (id: number) =>
    hoursOf(id).sessions.findLast(({ startMs, endMs }) => startMs < when.endMs && (endMs || Infinity) > when.startMs);
  const isTakenHere = (held?: VehicleAssignment) => held && phonesOfSessions.find(held.sessionUuid)?.phone === phone;
  const own = lastHeldBy(driverId);
  if (isTakenHere(own)) return shareOfTimeHeard(phone, when);
  const isWithAnother = phonesOfDrivers
    .all()
    .filter((known) => known.phone === phone && known.driverId !== driverId && isSignedInAt(known, when.endMs))
    .map((known) => lastHeldBy(known.driverId))
    .some((held) => isTakenHere(held) && held?.vehicleId !== own?.vehicleId);
  return isWithAnother ? 0 : shareOfTimeHeard(phone, when);
}

function lastRestEndOf(hosLogs: readonly HosLog[], untilMs: number): number {
  return hosLogs.findLast(({ logAtMs }, index) => logAtMs <= untilMs && isRest(hosLogs[index - 1]))?.logAtMs ?? 0;
}

/** Up to the instant. He may have parked just before, which his log says only minutes later. */
function findDrives(hosLogs: readonly HosLog[], untilMs: number, held?: VehicleAssignment): readonly TimeRange[] {
  const isDriving = (log?: HosLog) => log?.dutyStatus === DRIVING_ID;
  const turns = hosLogs.filter(
    (log, index) => log.logAtMs <= untilMs && isDriving(log) !== isDriving(hosLogs[index - 1]),
  );
  const lastEndMs = held ? lastMovingMsBefore(held.vehicleId, untilMs) : untilMs;
  return turns.flatMap((log, index) =>
    isDriving(log) ? [{ startMs: log.logAtMs, endMs: turns[index + 1]?.logAtMs ?? lastEndMs }] : [],
  );
}

/** When he first used the phone that he has used last, after all others. */
function lastChangeOf(timesOfUse: readonly (readonly number[])[]): number {
  const [lastUsed = [], ...others] = timesOfUse.toSorted((a, b) => Math.max(...b) - Math.max(...a));
  const usedOtherMs = Math.max(...others.flat());
  return Math.min(...lastUsed.filter((ms) => ms >= usedOtherMs));
}

/** Whether the cloud had heard of a session in a vehicle. */
export function hasArrivedBy(sessionUuid: string, atMs: number): boolean {
  return (phonesOfSessions.find(sessionUuid)?.arrivedAtMs ?? 0) <= atMs;
}

/** When he first worked with another phone after that time. */
export function findReturnElsewhere(driverId: number, { phone: here }: Session, atMs: number): number | undefined {
  const logsSince = hoursOf(driverId).hosLogs.filter(({ logAtMs }) => logAtMs > atMs);
  const times = phonesOfDrivers
    .all()
    .filter((known) => known.driverId === driverId && known.phone !== here)
    .flatMap((known) => timesOfWorkWith(known, logsSince));
  return times.filter((ms) => ms > atMs).sort((a, b) => a - b)[0];
}

/** Signing in, choosing a status other than Off Duty, and driving. */
function timesOfWorkWith(known: PhoneOfDriver, logs: readonly HosLog[]): readonly number[] {
  const choices = known.choseAtMs.filter((ms) => statusAt(logs, ms) !== OFF_DUTY_ID);
  // Somebody else may have driven in his name: then he had no phone in use.
  const drives = logs.filter(({ logAtMs: startMs, dutyStatus }, index) => {
    const endMs = logs[index + 1]?.logAtMs ?? worldNowMs();
    const isInUse = isSignedInAt(known, startMs) && shareOfTimeInUse(known, { startMs, endMs }) >= HEARD_IN_USE;
    return dutyStatus === DRIVING_ID && isInUse;
  });
  return [...known.signedInAtMs, ...choices, ...drives.map(({ logAtMs }) => logAtMs)];
}
