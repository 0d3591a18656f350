/** Moving or standing. It runs inside a reducer, so no sample makes it throw. */

import { MOVING_FROM_MPH, STANDING_BELOW_MPH, STANDSTILL_MS, STOP_MS } from '#eld_recording/auto_duty_constants.ts';
import type {
  PlaceLookup,
  VehicleMotionOptions,
  VehicleMotionSample,
  VehicleMotionStatusChangedEvent,
} from '#eld_recording/auto_duty_types.ts';

/** In the order of time. A stop is dated at the first sample of its standstill, which the samples must hold whole. */
export function findMotionChanges(
  wasInMotion: boolean,
  samples: readonly VehicleMotionSample[],
  { ecuPreferred, matchBackendAutoDutyStopThreshold }: VehicleMotionOptions,
  lookUpPlace: PlaceLookup,
): VehicleMotionStatusChangedEvent[] {
  const stopAfterMs = matchBackendAutoDutyStopThreshold ? STOP_MS : STANDSTILL_MS;
  const mphOf = (sample: VehicleMotionSample) =>
    ecuPreferred && sample.hasEcu ? sample.ecuSpeedMph : sample.gpsSpeedMph;
  const sound = samples
    .filter((sample) => Number.isFinite(sample.happenedAtMs) && Number.isFinite(mphOf(sample)))
    .sort((a, b) => a.happenedAtMs - b.happenedAtMs);

  const changes: VehicleMotionStatusChangedEvent[] = [];
  let isInMotion = wasInMotion;
  let standingSince: VehicleMotionSample | undefined;
  for (const sample of sound) {
    standingSince = mphOf(sample) < STANDING_BELOW_MPH ? (standingSince ?? sample) : undefined;
    if (!isInMotion && mphOf(sample) >= MOVING_FROM_MPH) {
      isInMotion = true;
      changes.push(makeChange(true, sample, lookUpPlace));
    } else if (isInMotion && standingSince && sample.happenedAtMs - standingSince.happenedAtMs >= stopAfterMs) {
      isInMotion = false;
      changes.push(makeChange(false, standingSince, lookUpPlace));
    }
  }
  return changes;
}

function makeChange(
  InMotion: boolean,
  { happenedAtMs, latitude, longitude }: VehicleMotionSample,
  lookUpPlace: PlaceLookup,
): VehicleMotionStatusChangedEvent {
  const { City = '', State = '' } = lookUpPlace(latitude, longitude)?.NearestCity ?? {};
  return { InMotion, ChangedAtMs: happenedAtMs, Location: { City, State, Lat: latitude, Lng: longitude } };
}
