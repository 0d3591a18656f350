/*
 * Brings changes of motion and places into the shapes that the other code takes, and thins a batch
 * of inputs to those that can be true.
 */
import type {
  LocationEventInput,
  MotionStatusInput,
  VehicleInput,
  VehicleMotionStatusChangedEvent,
} from '#eld_recording/auto_duty_types.ts';
import type { Fix } from '#eld_recording/plausible_fixes.ts';
import { keepPlausible } from '#eld_recording/plausible_fixes.ts';

/**
 * A change names its town but no distance or heading, so these are 0 and empty.
 */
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

export function fixOfPlace({ timeMs, latitude, longitude }: LocationEventInput): Fix {
  return { atMs: timeMs, latitude, longitude };
}

/** The changes of motion, and the places that a truck can have reached since `before`. */
export function keepPlausibleInputs(
  inputs: readonly VehicleInput[],
  before: LocationEventInput | null,
): VehicleInput[] {
  const places = inputs.filter((input) => input.kind === 'location');
  // Motion comes first, in its given order, then the places by time: the whole is not in the order
  // of time. With no place before, the first valid one is accepted unchecked.
  return [
    ...inputs.filter(({ kind, timeMs }) => kind === 'motion' && Number.isFinite(timeMs)),
    ...keepPlausible(places, fixOfPlace, { last: before ? fixOfPlace(before) : undefined }),
  ];
}
