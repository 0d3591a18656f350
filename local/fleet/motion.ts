import type { VehicleMotionSample, VehicleMotionStatusChangedEvent } from '#eld_recording/auto_duty_types.ts';
import { findMotionChanges } from '#eld_recording/vehicle_motion.ts';
import type { VehicleReading } from './legs.ts';
import { lookUpPlaceInWorld } from './places.ts';
import { lastSampleMsBefore, STOP_WINDOW_MS, samplesBetween } from './samples.ts';
import { legsOf } from './simulation.ts';

/** Every start and stop of a vehicle that its samples show up to the instant, by the rule that the phones use. */
export function motionChangesOf(vehicleId: number, untilMs: number): readonly VehicleMotionStatusChangedEvent[] {
  // Within a leg the speed stays, so its first minutes tell all, and its last sample where it ends.
  const samples = legsOf(vehicleId).flatMap(({ startMs }, index, legs) => {
    const endMs = Math.min((legs[index + 1]?.startMs ?? Infinity) - 1, untilMs);
    const firstUntilMs = Math.min(startMs + STOP_WINDOW_MS, endMs);
    const lastMs = lastSampleMsBefore(endMs + 1);
    return [
      ...samplesBetween(vehicleId, startMs, firstUntilMs),
      ...(lastMs > firstUntilMs ? samplesBetween(vehicleId, lastMs, lastMs) : []),
    ];
  });
  const options = { ecuPreferred: false, matchBackendAutoDutyStopThreshold: true };
  return findMotionChanges(false, samples.map(asMotionSample), options, lookUpPlaceInWorld);
}

function asMotionSample({ atMs, speedMph, latitude, longitude }: VehicleReading): VehicleMotionSample {
  return { happenedAtMs: atMs, gpsSpeedMph: speedMph, ecuSpeedMph: speedMph, hasEcu: true, latitude, longitude };
}

export function movesBetween(vehicleId: number, fromMs: number, untilMs: number): boolean {
  return legsOf(vehicleId).some(
    ({ startMs, speedMph }, index, legs) =>
      speedMph > 0 && startMs <= untilMs && (legs[index + 1]?.startMs ?? Infinity) > fromMs,
  );
}
