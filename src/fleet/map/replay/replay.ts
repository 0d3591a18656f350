/**
 * The map shows a vehicle where it was half a minute ago. The samples that follow are then known already, and its
 * marker can glide through them while the next ones are on their way.
 */

import { greatCircleMeters } from '#core/distances/great_circle.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { MapPoint } from '#device/maps/map_surface.ts';
import { ENGINE_STATE_IDLE, ENGINE_STATE_OFF, ENGINE_STATE_ON } from '#fleet/map/replay/engine_state_constants.ts';
import type {
  AssociatedTractors,
  DeviceCable,
  DeviceHistory,
  LocationSample,
  ReplayedEngineState,
  ReplayedLocation,
  WithReplayedLocation,
} from '#fleet/map/replay/replay_types.ts';

export const VEHICLE_DELAY_BUFFER_MS = 30 * MILLISECONDS_IN_SECOND;

const LEAST_MOVING_METERS_PER_SECOND = 0.2;
/** Between samples that are further apart, nobody knows whether the vehicle moved all the time. */
const MOVING_GAP_SECONDS = 60;
/** A gateway that has been silent for longer is taken to have lost power with the engine. */
const ENGINE_STATE_LIFETIME_MS = 5 * MILLISECONDS_IN_MINUTE;

export function withDelayedLocation<Device extends DeviceHistory>(
  device: Device,
  nowMs: number,
): WithReplayedLocation<Device> {
  const replayed = getDelayedDeviceLocation<NonNullable<Device['location']>[number]>(device.location, nowMs);
  return { ...device, ...replayed };
}

export function withDelayedEngineState<Device extends DeviceHistory>(
  device: Device,
  nowMs: number,
): Device & ReplayedEngineState {
  return { ...device, ...replayEngine(device, nowMs) };
}

/** Undefined for a device that hangs on no tractor. */
export function isTractorEngineOn(
  tractors: AssociatedTractors<DeviceHistory> | null | undefined,
  nowMs: number,
): boolean | undefined {
  const tractor = getAttachedTractor(tractors);
  return tractor && replayEngine(tractor, nowMs).engineIsOn;
}

export function getAttachedTractor<Tractor>(
  associated: AssociatedTractors<Tractor> | null | undefined,
): Tractor | undefined {
  return associated?.tractors?.[0]?.device ?? undefined;
}

export function getDelayedDeviceLocation<Sample extends LocationSample>(
  samples: readonly Sample[] | null | undefined,
  nowMs: number,
): ReplayedLocation<Sample> | undefined {
  if (!samples) return undefined;
  const currLocationIndex = findItemIndexAtTime(samples, nowMs - VEHICLE_DELAY_BUFFER_MS);
  const currLocation = samples[currLocationIndex];
  if (!locationIsNotNull(currLocation)) return undefined;
  return { currLocationIndex, currLocation, isMoving: vehicleMoving(currLocation, samples[currLocationIndex + 1]) };
}

export function getDelayedDeviceEngineState(device: {
  readonly engineState: DeviceHistory['engineState'];
  readonly heartbeatMs: number;
  readonly deviceLocation: DeviceHistory['location'];
}): ReplayedEngineState {
  const { engineState, heartbeatMs, deviceLocation } = device;
  const lastHeardMs = deviceLocation?.at(-1)?.time;
  if (lastHeardMs === undefined || heartbeatMs - lastHeardMs > ENGINE_STATE_LIFETIME_MS) {
    return { currEngineState: { time: heartbeatMs, value: ENGINE_STATE_OFF }, engineIsOn: false };
  }
  const sample = engineState?.[findItemIndexAtTime(engineState, heartbeatMs - VEHICLE_DELAY_BUFFER_MS)];
  return {
    currEngineState: sample,
    engineIsOn: sample?.value === ENGINE_STATE_ON || sample?.value === ENGINE_STATE_IDLE,
  };
}

function replayEngine({ engineState, location }: DeviceHistory, heartbeatMs: number): ReplayedEngineState {
  return getDelayedDeviceEngineState({ engineState, heartbeatMs, deviceLocation: location });
}

export function getDeviceCableState(cable: DeviceCable | null | undefined): boolean {
  return cable?.powerStatusEvents?.at(-1)?.isOn ?? false;
}

/** The index of the sample that is nearest in time, or of the earlier one of two that are equally near. */
export function findItemIndexAtTime(samples: readonly { readonly time: number }[], timeMs: number): number {
  const timeAt = (index: number) => samples[index]?.time ?? Number.NaN;
  let low = 0;
  let high = samples.length - 1;
  while (low < high) {
    const middle = Math.floor((low + high) / 2);
    if (timeAt(middle) < timeMs) low = middle + 1;
    else high = middle;
  }
  return low > 0 && timeMs - timeAt(low - 1) <= timeAt(low) - timeMs ? low - 1 : low;
}

/** A gateway without a fix reports zeros. */
export function locationIsNotNull<Point extends MapPoint>(location: Point | null | undefined): location is Point {
  return Boolean(location?.latitude && location.longitude);
}

export function vehicleMoving(earlier: LocationSample | undefined, later: LocationSample | undefined): boolean {
  if (!earlier || !later) return false;
  const seconds = (later.time - earlier.time) / MILLISECONDS_IN_SECOND;
  if (seconds <= 0 || seconds >= MOVING_GAP_SECONDS) return false;
  const meters = greatCircleMeters(earlier.latitude, earlier.longitude, later.latitude, later.longitude);
  return meters / seconds >= LEAST_MOVING_METERS_PER_SECOND;
}
