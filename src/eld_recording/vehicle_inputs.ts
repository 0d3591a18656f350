import type { MotionStatusInput, VehicleMotionStatusChangedEvent } from '#eld_recording/auto_duty_types.ts';

export function motionChangeAsInput(change: VehicleMotionStatusChangedEvent): Omit<MotionStatusInput, 'kind'> {
  const { City, State, Lat, Lng } = change.Location;
  return {
    timeMs: change.ChangedAtMs,
    moving: change.InMotion,
    latitude: Lat,
    longitude: Lng,
    eldLocationMetadata: { NearestCity: { City, State }, MetersFromNearestCity: 0, HeadingFromNearestCity: '' },
  };
}
