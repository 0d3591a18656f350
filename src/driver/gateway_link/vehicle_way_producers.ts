/** What the gateway's samples add to what is known of its vehicle's way. */

import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { uniqueBy } from '#core/values/lists.ts';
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

/**
 * The vehicle's way with what a message adds to it, and the events that tell of its motion, in the order of time. The gateway may
 * send each sample once, alone or with many: those since the last kept place are read again with the next ones. The list of places
 * grows all day, so it is copied once a minute and not for every message.
 */
export function hearEvents(
  way: VehicleWay,
  told: readonly VgEvent[],
  untilMs: number,
): { readonly way: VehicleWay; readonly events: readonly VgEvent[] } {
  const lastFix = findLastFix(way);
  const isNews = (event: VgEvent) => timeOf(event) <= untilMs && timeOf(event) > (lastFix?.atMs ?? -Infinity);
  const located = told.filter(isVgGpsEvent).filter(isLocated);
  const recentEvents = uniqueBy([...way.recentEvents, ...located], timeOf).filter(isNews);
  const places = keepPlausible(recentEvents, fixOfEvent, { last: lastFix });
  const others = told.filter((event) => !(isVgGpsEvent(event) && isLocated(event)) && timeOf(event) <= untilMs);
  const events = others.length === 0 ? places : [...places, ...others].sort((a, b) => timeOf(a) - timeOf(b));

  const lastPlace = places.at(-1);
  const keptUntilMs = way.locationEvents.at(-1)?.Data.HappenedAtMs ?? 0;
  if (!lastPlace || timeOf(lastPlace) - keptUntilMs <= MILLISECONDS_IN_MINUTE) {
    return { way: { ...way, recentEvents }, events };
  }
  const odometer = withWay(way.odometer, [...(lastFix ? [lastFix] : []), ...places.map(fixOfEvent)]);
  const locationEvents = way.locationEvents.concat(places);
  return { way: { ...way, recentEvents, locationEvents, odometer }, events };
}

/**
 * Whether the gateway says more of its vehicle's motion than was known. Without satellites and with the engine off it
 * can't.
 */
export function tellsMotion(told: readonly VgEvent[], { latestVgEvent }: State): boolean {
  const knownUntilMs = latestVgEvent ? timeOf(latestVgEvent) : -Infinity;
  return gpsEventsAfter(knownUntilMs, told).some((event) => isLocated(event) || event.Data.HasEcu);
}

/** The last event. Without satellites its vehicle is where it was last seen. */
export function findLatestEvent(events: readonly VgEvent[], { locationEvents }: VehicleWay): VgEvent | undefined {
  const latest = events.at(-1);
  if (!latest || !isVgGpsEvent(latest) || isLocated(latest)) return latest;
  const place = events.filter(isVgGpsEvent).findLast(isLocated) ?? locationEvents.at(-1);
  if (!place) return latest;
  const { GpsLatitude, GpsLongitude } = place.Data;
  return { ...latest, Data: { ...latest.Data, GpsLatitude, GpsLongitude } };
}

/** After a restart there is no kept place, but a vehicle that was under way has its last sample. */
function findLastFix({ locationEvents, lastKnownMotion }: VehicleWay): Fix | undefined {
  const lastPlace = locationEvents.at(-1);
  const lastSample = samplesOfLastKnown(lastKnownMotion).at(-1);
  return lastPlace ? fixOfEvent(lastPlace) : lastSample && fixOfSample(lastSample);
}

export function gpsEventsAfter(afterMs: number, events: readonly VgEvent[]): VgGpsEvent[] {
  return events.filter(isVgGpsEvent).filter((event) => timeOf(event) > afterMs);
}

function isLocated({ Data }: VgGpsEvent): boolean {
  return Data.GpsLatitude !== 0 || Data.GpsLongitude !== 0;
}

function fixOfEvent(event: VgGpsEvent): Fix {
  return { atMs: timeOf(event), ...vgEventCoordinates(event) };
}

function timeOf({ Data }: VgEvent): number {
  return Data.HappenedAtMs;
}
