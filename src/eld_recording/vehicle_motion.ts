/** Tells whether a vehicle moves or stands. This runs inside a reducer, so no sample makes it throw. */

import { METERS_PER_MILE } from '#core/distances/distance_constants.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import {
  LINK_LOST_MS,
  MOVING_FROM_MPH,
  STANDING_BELOW_MPH,
  STANDSTILL_MS,
  STOP_MS,
} from '#eld_recording/auto_duty_constants.ts';
import type {
  PlaceLookup,
  VehicleMotionOptions,
  VehicleMotionSample,
  VehicleMotionStatusChangedEvent,
} from '#eld_recording/auto_duty_types.ts';
import type { Fix } from '#eld_recording/plausible_fixes.ts';
import { isSameFix, keepPlausible, metersApart } from '#eld_recording/plausible_fixes.ts';

/**
 * The starts and stops in the order of time. A stop is dated at the first sample of its standstill, which the samples
 * must hold whole. `nowMs` is 0 where no clock tells what lies in the future.
 */
export function findMotionChanges(
  wasInMotion: boolean,
  samples: readonly VehicleMotionSample[],
  options: VehicleMotionOptions,
  lookUpPlace: PlaceLookup,
  nowMs = 0,
): VehicleMotionStatusChangedEvent[] {
  const stopAfterMs = options.matchBackendAutoDutyStopThreshold ? STOP_MS : STANDSTILL_MS;
  const changes: VehicleMotionStatusChangedEvent[] = [];
  let isInMotion = wasInMotion;
  const read = readStandstills(samples, options, nowMs);
  for (const { sample, standingSince, isSlow } of read) {
    if (!isInMotion && mphOf(sample, options) >= MOVING_FROM_MPH) {
      isInMotion = true;
      changes.push(makeChange(true, sample, lookUpPlace));
    } else if (isInMotion && standingSince && !isSlow && msBetween(standingSince, sample) >= stopAfterMs) {
      isInMotion = false;
      const first = read.findIndex((former) => former.standingSince === standingSince);
      changes.push(makeChange(false, findArrival(standingSince, read[first - 1]?.sample), lookUpPlace));
    }
  }
  return changes;
}

/** The samples with which later ones have to be read, however much later those come. */
export interface LastKnownMotion {
  readonly lastMoving?: VehicleMotionSample | undefined;
  readonly standingSince?: VehicleMotionSample | undefined;
}

export function samplesOfLastKnown({ lastMoving, standingSince }: LastKnownMotion): readonly VehicleMotionSample[] {
  return [lastMoving, standingSince].filter((sample) => sample !== undefined);
}

export function findLastKnownMotion(
  samples: readonly VehicleMotionSample[],
  options: VehicleMotionOptions,
): LastKnownMotion {
  const read = readStandstills(samples, options, 0);
  return {
    lastMoving: read.findLast(({ standingSince }) => !standingSince)?.sample,
    standingSince: read.at(-1)?.standingSince,
  };
}

export function fixOfSample({ happenedAtMs, latitude, longitude }: VehicleMotionSample): Fix {
  return { atMs: happenedAtMs, latitude, longitude };
}

interface ReadSample {
  readonly sample: VehicleMotionSample;
  readonly standingSince: VehicleMotionSample | undefined;
  /** The vehicle creeps, or the satellites err. */
  readonly isSlow: boolean;
}

function readStandstills(
  samples: readonly VehicleMotionSample[],
  options: VehicleMotionOptions,
  nowMs: number,
): readonly ReadSample[] {
  const sound = samples
    .filter((sample) => Number.isFinite(mphOf(sample, options)) && sample.happenedAtMs <= (nowMs || Infinity))
    .sort((a, b) => a.happenedAtMs - b.happenedAtMs);
  const located = new Set(keepPlausible(sound.filter(isLocated), fixOfSample));
  const read: ReadSample[] = [];
  for (const told of sound) {
    if (isLocated(told) && !located.has(told)) continue;
    const before = read.at(-1);
    const sample = isLocated(told) || !before ? told : atPlaceOf(before.sample, told);
    const mph = mphOf(sample, options);
    const isSlow = mph >= STANDING_BELOW_MPH && mph < MOVING_FROM_MPH;
    read.push({ sample, isSlow, standingSince: findStandstill(sample, mph, before) });
  }
  return read;
}

function findStandstill(
  sample: VehicleMotionSample,
  mph: number,
  before: ReadSample | undefined,
): VehicleMotionSample | undefined {
  if (mph < STANDING_BELOW_MPH) return findStart(sample, before);
  // Satellite speeds are noisy: it takes a second slow sample, or another place, to tell that a standing vehicle
  // creeps.
  const since = before?.isSlow ? undefined : before?.standingSince;
  return since && mph < MOVING_FROM_MPH && isSameFix(fixOfSample(since), fixOfSample(sample)) ? since : undefined;
}

/** In a hall there are no satellites. The place is the last known one, and only the engine tells a speed. */
function isLocated({ latitude, longitude, isPlaceOld = false }: VehicleMotionSample): boolean {
  return !isPlaceOld && (latitude !== 0 || longitude !== 0);
}

function atPlaceOf({ latitude, longitude }: VehicleMotionSample, sample: VehicleMotionSample): VehicleMotionSample {
  return { ...sample, latitude, longitude, isPlaceOld: true };
}

/**
 * The sample at which a standstill began. Unseen, the vehicle may have been anywhere. But where it stands at the place
 * at which it was last seen, it hasn't left that.
 */
function findStart(standing: VehicleMotionSample, before: ReadSample | undefined): VehicleMotionSample {
  if (!before || !isSameFix(fixOfSample(before.standingSince ?? before.sample), fixOfSample(standing))) {
    return standing;
  }
  const wasUnseen = isLocated(standing) && wasLostBetween(before.sample, standing);
  return before.standingSince ?? (wasUnseen ? before.sample : standing);
}

/**
 * When a vehicle arrived that is seen to have parked behind a lost link: it has stood for whatever time the way there
 * can't have taken. Until it has parked it may be at a traffic light, and have driven all the time.
 */
function findArrival(standing: VehicleMotionSample, before: VehicleMotionSample | undefined): VehicleMotionSample {
  if (!before || !isLocated(standing) || !wasLostBetween(before, standing)) return standing;
  const latestMs = before.happenedAtMs + longestWayMs(before, standing);
  return latestMs < standing.happenedAtMs ? { ...standing, happenedAtMs: latestMs } : standing;
}

function wasLostBetween(before: VehicleMotionSample, next: VehicleMotionSample): boolean {
  return msBetween(before, next) > LINK_LOST_MS;
}

function msBetween(before: VehicleMotionSample, next: VehicleMotionSample): number {
  return next.happenedAtMs - before.happenedAtMs;
}

function longestWayMs(from: VehicleMotionSample, to: VehicleMotionSample): number {
  const miles = metersApart(fixOfSample(from), fixOfSample(to)) / METERS_PER_MILE;
  return Math.round((miles / MOVING_FROM_MPH) * MILLISECONDS_IN_HOUR);
}

function mphOf(sample: VehicleMotionSample, { ecuPreferred }: VehicleMotionOptions): number {
  if (sample.hasEcu && (ecuPreferred || !isLocated(sample))) return sample.ecuSpeedMph;
  return isLocated(sample) ? sample.gpsSpeedMph : Number.NaN;
}

function makeChange(
  InMotion: boolean,
  { happenedAtMs, latitude, longitude }: VehicleMotionSample,
  lookUpPlace: PlaceLookup,
): VehicleMotionStatusChangedEvent {
  const { City = '', State = '' } = lookUpPlace(latitude, longitude)?.NearestCity ?? {};
  return { InMotion, ChangedAtMs: happenedAtMs, Location: { City, State, Lat: latitude, Lng: longitude } };
}
