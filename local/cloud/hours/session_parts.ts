/**
 * A phone without a network takes a vehicle, or leaves it, hours before the cloud hears of it. Whoever has gone on with that
 * vehicle meanwhile, as his own phone showed it, keeps what he has driven: his session goes on after the interruption.
 */

import { randomUUID } from 'node:crypto';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { byStart } from '#core/time/time_ranges.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { worldNowMs } from '../../world_clock.ts';
import { makeTable } from '../records.ts';
import { changeHours, hoursOf } from './driver_hours.ts';
import { isOpenAt } from './log_lookups.ts';
import { sessionsOfVehicle } from './vehicle_sessions.ts';

interface LaterPart {
  /** Its own uuid. */
  readonly id: string;
  /** By which his phone knows all parts until its next download. */
  readonly firstUuid: string;
  readonly isGivenBack: boolean;
}

const laterParts = makeTable<LaterPart>('later part of a vehicle session');

const firstOf = (sessionUuid: string) => laterParts.find(sessionUuid)?.firstUuid ?? sessionUuid;

export function makeLaterPart(session: VehicleAssignment, startMs: number, isGivenBack = false): VehicleAssignment {
  const sessionUuid = randomUUID();
  laterParts.put({ id: sessionUuid, firstUuid: firstOf(session.sessionUuid), isGivenBack });
  return { ...session, startMs, sessionUuid };
}

/** A phone has begun it anew, and knows it by its own uuid. */
export function noteOtherUuid(session: VehicleAssignment, sessionUuid: string): void {
  laterParts.put({ id: sessionUuid, firstUuid: firstOf(session.sessionUuid), isGivenBack: false });
}

export function uuidOfPartAt(driverId: number, sessionUuid: string, atMs: number): string {
  const part = hoursOf(driverId).sessions.find(
    (held) => isOpenAt(held, atMs) && firstOf(held.sessionUuid) === firstOf(sessionUuid),
  );
  return part?.sessionUuid ?? sessionUuid;
}

interface Borrowing {
  /** The uuid of the borrower's session. */
  readonly id: string;
  /** Those of who had the vehicle, as they were before. */
  readonly interrupted: readonly VehicleAssignment[];
  readonly arrivedAtMs: number;
}

const borrowings = makeTable<Borrowing>('lent vehicle');
/** What waits on a phone arrives together. */
const ARRIVES_WITHIN_MS = MILLISECONDS_IN_MINUTE;

function listAboard(vehicleId: number, atMs: number): readonly VehicleAssignment[] {
  return sessionsOfVehicle(vehicleId).filter((held) => isOpenAt(held, atMs));
}

/**
 * `change` puts one of the crew at the wheel, with the session of that uuid. Whoever else was in the vehicle may get it back; if the
 * first of the crew had borrowed it before, they go on with that.
 */
export function noteWhoLends(
  { vehicleId, timeMs, sessionUuid }: { vehicleId: number; timeMs: number; sessionUuid: string },
  crewIds: readonly number[],
  change: () => void,
): void {
  const aboard = listAboard(vehicleId, timeMs);
  const former = aboard.find(({ driverId }) => driverId === crewIds[0]);
  if (former) passOnBorrowing(former.sessionUuid, sessionUuid);
  change();
  const others = aboard.filter(({ driverId }) => !crewIds.includes(driverId));
  noteBorrowing(sessionUuid, others, timeMs);
}

/** `others` were in the vehicle when the borrower's session began, at that time. */
function noteBorrowing(sessionUuid: string, others: readonly VehicleAssignment[], atMs: number): void {
  const isAboard = ({ vehicleId, sessionUuid: uuid }: VehicleAssignment) =>
    listAboard(vehicleId, atMs).some((held) => held.sessionUuid === uuid);
  const interrupted = others.filter((held) => !isAboard(held));
  if (interrupted.length === 0) return;
  borrowings.put({ id: sessionUuid, interrupted, arrivedAtMs: worldNowMs() });
  giveBackBorrowed();
}

/** The borrowers go on with another session: it comes back when the one who is at the wheel now has left it. */
function passOnBorrowing(formerUuid: string, sessionUuid: string): void {
  const borrowing = borrowings.find(formerUuid);
  if (!borrowing) return;
  borrowings.remove(formerUuid);
  borrowings.put({ ...borrowing, id: sessionUuid });
}

/** Where the borrower had left the vehicle before the others could hear of it. */
export function giveBackBorrowed(): void {
  for (const { id, interrupted, arrivedAtMs } of borrowings.all()) {
    const vehicleId = interrupted[0]?.vehicleId ?? 0;
    const ofVehicle = sessionsOfVehicle(vehicleId);
    const startMs = ofVehicle.find(({ sessionUuid }) => sessionUuid === id)?.endMs;
    // Where the next one has taken it then, he may have left it long before, and say so with his next change.
    const isTaken = ofVehicle.some((held) => !held.isPassenger && held.startMs === startMs);
    if (!startMs || isTaken) continue;
    borrowings.remove(id);
    if (startMs < arrivedAtMs) for (const session of interrupted) giveBack(session, startMs, arrivedAtMs);
  }
}

function giveBack(interrupted: VehicleAssignment, startMs: number, arrivedAtMs: number): void {
  const { vehicleId, driverId, isPassenger } = interrupted;
  const { sessions } = hoursOf(driverId);
  // He has had another seat since, and may have left that one.
  if (sessions.findLast((held) => held.startMs < startMs)?.sessionUuid !== interrupted.sessionUuid) return;
  const atTheWheel = sessionsOfVehicle(vehicleId).filter((held) => !held.isPassenger);
  const others = [...sessions, ...(isPassenger ? [] : atTheWheel)];
  if (others.some((held) => isOpenAt(held, startMs))) return;
  const endMs = Math.min(
    interrupted.endMs || Infinity,
    worldNowMs() - arrivedAtMs > ARRIVES_WITHIN_MS ? arrivedAtMs : Infinity,
    ...others.map((held) => held.startMs).filter((ms) => ms > startMs),
  );
  if (endMs <= startMs) return;
  const part = { ...makeLaterPart(interrupted, startMs, true), endMs: endMs === Infinity ? undefined : endMs };
  changeHours(driverId, () => ({ sessions: [...sessions, part].sort(byStart) }));
}

/**
 * He works in the vehicle that another had borrowed and has left since: his phone had no network, and shows him in it all the time.
 * It is his again from then on, or as soon as the other has left it.
 */
export function takeBackBorrowed(driverId: number, vehicleId: number, atMs: number): void {
  const lost = hoursOf(driverId).sessions.findLast(({ startMs }) => startMs <= atMs);
  if (!lost?.endMs || lost.vehicleId !== vehicleId) return;
  const borrowed = sessionsOfVehicle(vehicleId).find(
    (held) => held.driverId !== driverId && !held.isPassenger && held.startMs === lost.endMs,
  );
  if (borrowed?.endMs) giveBack({ ...lost, endMs: undefined }, Math.max(atMs, borrowed.endMs), worldNowMs());
}

/** His phone had no network either, and tells now that he had left it before. The recording follows what has no length. */
export function takeBackGiven(driverId: number, leftAtMs: number): void {
  const isGiven = ({ startMs, sessionUuid }: VehicleAssignment) =>
    startMs > leftAtMs && laterParts.find(sessionUuid)?.isGivenBack;
  const { sessions } = hoursOf(driverId);
  if (!sessions.some(isGiven)) return;
  const left = sessions.map((held) => (isGiven(held) ? { ...held, startMs: leftAtMs, endMs: leftAtMs } : held));
  changeHours(driverId, () => ({ sessions: left.sort(byStart) }));
}
