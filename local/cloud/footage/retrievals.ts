/** The office asks a dashcam or a recorder for the footage of a time; it uploads that a while later. */

import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { HistoricalVideoRequestState } from '#fleet/video_retrieval/video_retrieval_types.ts';
import { firstStartMs, worldNowMs } from '../../world_clock.ts';
import { fleetCases, unitId } from '../demo/fleet_devices.ts';
import { demoUsers } from '../demo/users.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { vehicles } from '../demo/vehicles.ts';
import { watchedNowMs } from '../map/position_notices.ts';
import type { Trip } from '../map/trips.ts';
import { tripsOf } from '../map/trips.ts';
import { makeTable, Refusal } from '../records.ts';
import { recorderOf } from './recorders.ts';

/**
 * The record as stored. Empty `cameraIds` stand for the dashcam. `state` holds what was last
 * written, so once the upload time has come the record may still say pending while `stateOf`
 * already answers completed.
 */
export interface Retrieval {
  readonly id: number;
  readonly vehicleId: number;
  readonly startMs: number;
  readonly endMs: number;
  readonly isHyperlapse: boolean;
  /** The recorder's; none for the dashcam. */
  readonly cameraIds: readonly number[];
  readonly requestedById: number;
  readonly requestedAtMs: number;
  /** Read it with `stateOf`. */
  readonly state: HistoricalVideoRequestState;
  /** Without it a pending one waits for the lever. */
  readonly uploadedAtMs?: number;
}

/**
 * What the asker chooses. The id, the vehicle, the times of asking and upload and the first state
 * are filled in by `requestRetrieval`.
 */
export type RetrievalWish = Pick<Retrieval, 'startMs' | 'endMs' | 'isHyperlapse' | 'cameraIds'>;

const UPLOAD_MS = 2 * MILLISECONDS_IN_MINUTE;
/**
 * A length of exactly the limit is still accepted: a video of 5 minutes passes, one that is a
 * millisecond longer is refused.
 */
const LONGEST_MINUTES = { video: 5, hyperlapse: 40 };

export const retrievals = makeTable<Retrieval>('video retrieval', makeDemoRetrievals);

export function stateOf({ state, uploadedAtMs }: Retrieval): HistoricalVideoRequestState {
  // A written end wins over the upload time, so a request that was cancelled before its upload
  // doesn't turn completed later.
  if (state !== 'videoRequestStatePending' || uploadedAtMs === undefined) return state;
  // Either clock may complete it, whichever reaches the upload time first. Nothing is written
  // back: the answer is worked out at each reading.
  return worldNowMs() >= uploadedAtMs || watchedNowMs() >= uploadedAtMs ? 'videoRequestStateCompleted' : state;
}

export function tripAt(vehicle: Vehicle, atMs: number): Trip | undefined {
  // Asks for the trips of a single millisecond and takes the first; an empty list gives undefined.
  return tripsOf(vehicle, atMs, atMs + 1, worldNowMs())[0];
}

/** Cameras record while their vehicle is on a trip. */
export function validityOf(vehicle: Vehicle, atMs: number): string {
  if (!vehicle.hasDashcam && !recorderOf(vehicle)) return 'InvalidVideoRetrievalNoCamera';
  return tripAt(vehicle, atMs) ? 'ValidVideoRetrievalFootageAvailable' : 'InvalidVideoRetrievalNoFootage';
}

/**
 * The standing request for the same footage. One that has failed or was cancelled doesn't count, so it may be made
 * again.
 */
export function findStandingRetrieval(vehicle: Vehicle, startMs: number, isHyperlapse: boolean): Retrieval | undefined {
  // The written state is enough here: pending and completed both count, so it makes no difference
  // whether the upload time has come.
  return retrievals
    .all()
    .filter(
      (other) => other.vehicleId === vehicle.id && other.startMs === startMs && other.isHyperlapse === isHyperlapse,
    )
    .find(({ state }) => state === 'videoRequestStatePending' || state === 'videoRequestStateCompleted');
}

export function requestRetrieval(vehicle: Vehicle, wish: RetrievalWish, requestedById: number): Retrieval {
  const { startMs, endMs, isHyperlapse, cameraIds } = wish;
  const longestMs = LONGEST_MINUTES[isHyperlapse ? 'hyperlapse' : 'video'] * MILLISECONDS_IN_MINUTE;
  if (endMs <= startMs || endMs - startMs > longestMs) throw new Refusal('No footage of that length can be retrieved');
  const fitted = recorderOf(vehicle)?.cameras.map(({ cameraId }) => cameraId) ?? [];
  // Without a recorder `fitted` is empty, so a single camera id is enough to refuse the wish.
  const hasCameras = cameraIds.length > 0 ? cameraIds.every((id) => fitted.includes(id)) : vehicle.hasDashcam;
  if (!hasCameras) throw new Refusal(`${vehicle.name} has no such camera`, 'not found');
  // Only the start must lie on a trip. The end may even lie in the future, for which the upload
  // time below allows.
  if (!tripAt(vehicle, startMs)) throw new Refusal(`${vehicle.name} has no footage of that time`, 'not found');
  const requestedAtMs = worldNowMs();
  // Asking again gives back the standing request with its first requester. A new one is uploaded
  // two minutes after the asking or the end of the footage, whichever is later: asked at 10:00,
  // footage up to 09:30 comes at 10:02, footage up to 10:03 at 10:05.
  return (
    findStandingRetrieval(vehicle, startMs, isHyperlapse) ??
    retrievals.put({
      ...wish,
      id: retrievals.all().length + 1,
      vehicleId: vehicle.id,
      requestedById,
      requestedAtMs,
      state: 'videoRequestStatePending',
      uploadedAtMs: Math.max(requestedAtMs, endMs) + UPLOAD_MS,
    })
  );
}

/** A request that has ended stays as it is. */
export function endRetrieval(id: number, state: HistoricalVideoRequestState): Retrieval {
  const retrieval = retrievals.get(id);
  // `stateOf` decides, not the record: once the upload time has passed, a request can't be
  // cancelled any more, though its record still says pending.
  return stateOf(retrieval) === 'videoRequestStatePending' ? retrievals.change(id, { state }) : retrieval;
}

/** The sample link and the staff's list of reference customers both name it. */
const SHOWPIECE_START_MS = 1_709_654_400_000;

function makeDemoRetrievals(): readonly Retrieval[] {
  const completed = 'videoRequestStateCompleted';
  // No row gets an upload time, so the pending one stays pending until another state is written.
  const rows = [
    { vehicleId: fleetCases.idling, state: completed, hyperlapseMinutes: 20, startMs: SHOWPIECE_START_MS },
    { vehicleId: fleetCases.nearLimit, state: completed },
    { vehicleId: fleetCases.overLimit, state: completed, hyperlapseMinutes: 10 },
    { vehicleId: fleetCases.parked, state: completed, cameraIds: [3] },
    { vehicleId: unitId(108), state: 'videoRequestStatePending' },
    { vehicleId: unitId(109), state: 'videoRequestStateFailed' },
    { vehicleId: unitId(110), state: 'videoRequestStateTimedOut' },
    { vehicleId: unitId(112), state: 'videoRequestStateCancelled' },
  ] as const;
  return rows.map((row: DemoRow, at) => {
    // The default is worked out only for a row without a start, so the row with a fixed start
    // needs no trip.
    const { vehicleId, state, hyperlapseMinutes, cameraIds = [], startMs = duringLastTripOf(vehicleId) } = row;
    // A row without hyperlapse minutes is a video of one minute.
    const endMs = startMs + (hyperlapseMinutes ?? 1) * MILLISECONDS_IN_MINUTE;
    const isHyperlapse = hyperlapseMinutes !== undefined;
    const asked = { requestedById: demoUsers.ines, requestedAtMs: endMs };
    return { id: at + 1, vehicleId, startMs, endMs, isHyperlapse, cameraIds, state, ...asked };
  });
}

type DemoRow = Pick<Retrieval, 'vehicleId' | 'state'> &
  Partial<Pick<Retrieval, 'cameraIds' | 'startMs'>> & { readonly hyperlapseMinutes?: number };

/**
 * Takes the last listed trip of more than 20 minutes and goes 5 minutes into it, cut to the full
 * minute: a trip from 08:02:40 gives 08:07. A hyperlapse of 10 minutes from there ends at 08:17,
 * still within the trip.
 */
function duringLastTripOf(vehicleId: number): number {
  // Counted from the start of the world and not from the present, so that moving the clock doesn't
  // shift the demo footage.
  const nowMs = firstStartMs();
  const trip = tripsOf(vehicles.get(vehicleId), nowMs - 6 * MILLISECONDS_IN_DAY, nowMs, nowMs).findLast(
    ({ start, end }) => end.atMs - start.atMs > 20 * MILLISECONDS_IN_MINUTE,
  );
  if (!trip) throw new Error(`The vehicle ${vehicleId} was not driven in the week before the world began`);
  return floorMinutes(trip.start.atMs + 5 * MILLISECONDS_IN_MINUTE);
}
