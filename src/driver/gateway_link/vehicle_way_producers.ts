/** What the gateway's samples add to what is known of its vehicle's way. */

import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { MAX_OTHER_WAYS } from '#driver/gateway_link/driver_vg_direct_connection_constants.ts';
import type {
  DriverVgDirectConnectionState,
  VehicleWay,
  WayOfVehicle,
} from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import { unknownWay } from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import type { VgEvent, VgGpsEvent } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import type { StoredWay } from '#driver/gateway_link/vehicle_ways_selectors.ts';
import { listWays, wayOf } from '#driver/gateway_link/vehicle_ways_selectors.ts';
import { isVgGpsEvent, vgEventCoordinates } from '#driver/gateway_link/vg_messages.ts';
import { withWay } from '#eld_recording/odometer.ts';
import type { Fix } from '#eld_recording/plausible_fixes.ts';
import { keepPlausible } from '#eld_recording/plausible_fixes.ts';
import { fixOfSample, samplesOfLastKnown } from '#eld_recording/vehicle_motion.ts';
import { isFiniteNumber, isFlag, isRecord, isText, restoreList } from '#frame/persistence/restored_values.ts';

type State = DriverVgDirectConnectionState;

/** The way of the vehicle that speaks now takes the place of the former one's, which waits until that one speaks again. */
export function withVehicleLinked(state: State, deviceId: number): State {
  if (deviceId === state.deviceId) return state;
  const ways = listWays(state);
  const known = ways.find(({ vehicleId }) => vehicleId === deviceId);
  const otherWays = ways.filter((way) => way !== known).slice(-MAX_OTHER_WAYS);
  return { ...state, deviceId, ...(known ? wayOf(known) : unknownWay), otherWays };
}

/** What the disk gives back. One damaged row costs only itself. */
export function restoreWays(stored: unknown): readonly WayOfVehicle[] {
  return restoreList(stored, isStoredWay).map(({ vehicleId, lastChange, lastMoving, standingSince, odometer }) => ({
    ...unknownWay,
    vehicleId,
    motionStatusChanges: lastChange ? [lastChange] : [],
    lastKnownMotion: { lastMoving, standingSince },
    odometer,
  }));
}

function isStoredWay(value: unknown): value is StoredWay {
  if (!isRecord(value) || !isFiniteNumber(value.vehicleId)) return false;
  const { lastChange, lastMoving, standingSince, odometer } = value;
  const samples = [lastMoving, standingSince].filter((sample) => sample !== undefined);
  const isSound = (lastChange === undefined || isChange(lastChange)) && samples.every(isSample);
  return isSound && Array.isArray(odometer) && odometer.every(isReading);
}

function isChange(value: unknown): boolean {
  if (!isRecord(value) || !isFlag(value.InMotion) || !isRecord(value.Location)) return false;
  const { City, State, Lat, Lng } = value.Location;
  return isText(City) && isText(State) && [value.ChangedAtMs, Lat, Lng].every(isFiniteNumber);
}

function isReading(value: unknown): boolean {
  return Array.isArray(value) && value.length === 2 && value.every(isFiniteNumber);
}

function isSample(value: unknown): boolean {
  if (!isRecord(value) || !isFlag(value.hasEcu)) return false;
  // Without an engine's speed it is no number, which the disk keeps as null.
  const { happenedAtMs, gpsSpeedMph, latitude, longitude } = value;
  return [happenedAtMs, gpsSpeedMph, latitude, longitude].every(isFiniteNumber);
}

/** Those that the truck can have sent since its last kept place, in the order of time. */
export function keepPlausibleEvents(events: readonly VgEvent[], way: VehicleWay, untilMs: number): readonly VgEvent[] {
  const places = keepPlausible(events.filter(isVgGpsEvent), fixOfEvent, { last: findLastFix(way), untilMs });
  const others = events.filter((event) => !isVgGpsEvent(event) && timeOf(event) <= untilMs);
  return others.length === 0 ? places : [...places, ...others].sort((a, b) => timeOf(a) - timeOf(b));
}

/** After a restart there is no kept place, but a vehicle that was under way has its last sample. */
function findLastFix({ locationEvents, lastKnownMotion }: VehicleWay): Fix | undefined {
  const lastPlace = locationEvents.at(-1);
  const lastSample = samplesOfLastKnown(lastKnownMotion).at(-1);
  return lastPlace ? fixOfEvent(lastPlace) : lastSample && fixOfSample(lastSample);
}

/** The list grows all day, so it is copied once a minute and not for every message. */
export function withPlacesOf(events: readonly VgEvent[], state: State): State {
  const last = state.locationEvents.at(-1);
  const keptUntilMs = last ? timeOf(last) : 0;
  const lastMs = events.at(-1)?.Data.HappenedAtMs ?? 0;
  const added = lastMs - keptUntilMs > MILLISECONDS_IN_MINUTE ? gpsEventsAfter(keptUntilMs, events) : [];
  if (added.length === 0) return state;
  const lastFix = findLastFix(state);
  const odometer = withWay(state.odometer, [...(lastFix ? [lastFix] : []), ...added.map(fixOfEvent)]);
  return { ...state, locationEvents: state.locationEvents.concat(added), odometer };
}

export function gpsEventsAfter(afterMs: number, events: readonly VgEvent[]): VgGpsEvent[] {
  return events.filter(isVgGpsEvent).filter((event) => timeOf(event) > afterMs);
}

function fixOfEvent(event: VgGpsEvent): Fix {
  return { atMs: timeOf(event), ...vgEventCoordinates(event) };
}

function timeOf({ Data }: VgEvent): number {
  return Data.HappenedAtMs;
}
