/** Which drivers pull a trailer, or pulled it. One crew holds a trailer at a time: the drivers on one phone. */

import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { firstStartMs } from '../../world_clock.ts';
import { demoDrivers } from '../demo/drivers.ts';
import { haulage } from '../demo/organizations.ts';
import { makeTable } from '../records.ts';
import { trailersOf } from './trailers.ts';

export interface TrailerSession {
  /** Its uuid, which the phone has drawn. */
  readonly id: string;
  readonly trailerId: number;
  readonly driverId: number;
  readonly isPassenger: boolean;
  readonly startMs: number;
  /** 0 while it is open. */
  readonly endMs: number;
}

export const trailerSessions = makeTable<TrailerSession>('trailer session', () => {
  const trailer = trailersOf(haulage).find(({ name }) => name === 'T108');
  if (!trailer) return [];
  const startMs = firstStartMs() - 8 * MILLISECONDS_IN_HOUR;
  const id = 'c2a7e9d4-51b3-4f60-9a28-7d1e6b0f4c85';
  return [{ id, trailerId: trailer.id, driverId: demoDrivers.tom, isPassenger: false, startMs, endMs: 0 }];
});

/** The driver at the wheel comes first. */
export function openSessionsOfTrailer(trailerId: number): readonly TrailerSession[] {
  return trailerSessions
    .all()
    .filter((session) => session.trailerId === trailerId && session.endMs === 0)
    .sort((a, b) => Number(a.isPassenger) - Number(b.isPassenger));
}

/** Takes the trailer from whoever else holds it, unless he took it later: a phone may send hours after the fact. */
export function openTrailerSession(session: Omit<TrailerSession, 'endMs'>, crewIds: readonly number[]): void {
  if (trailerSessions.find(session.id)) return;
  let nextStartMs = Infinity;
  for (const other of trailerSessions.all()) {
    const isCodriver = other.driverId !== session.driverId && crewIds.includes(other.driverId);
    if (other.trailerId !== session.trailerId || isCodriver) continue;
    if (other.startMs > session.startMs) nextStartMs = Math.min(nextStartMs, other.startMs);
    else if (!other.endMs || other.endMs > session.startMs)
      trailerSessions.change(other.id, { endMs: session.startMs });
  }
  trailerSessions.put({ ...session, endMs: nextStartMs === Infinity ? 0 : nextStartMs });
}

/**
 * The whole crew leaves the trailer that the session was on. Each commit renews the sessions, so a phone may name one
 * that has ended. This never ends the session of a stranger, nor one that began later, on another phone.
 */
export function leaveTrailerOfSession(sessionUuid: string, crewIds: readonly number[], atMs: number): void {
  const named = trailerSessions.find(sessionUuid);
  for (const { id, driverId, startMs } of named ? openSessionsOfTrailer(named.trailerId) : []) {
    if (crewIds.includes(driverId) && startMs <= atMs) trailerSessions.change(id, { endMs: atMs });
  }
}
