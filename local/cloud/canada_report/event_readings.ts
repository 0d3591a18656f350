/** What the events of the Canadian report say of their vehicle. */
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { EngineActivityEventCodes, EventRecordOrigin, EventRecordStatus } from '#hos_rules/eld_event_constants.ts';
import { legsOf } from '../../fleet/simulation.ts';
import { firstStartMs } from '../../world_clock.ts';
import { vehicles } from '../demo/vehicles.ts';
import { hoursOf } from '../hours/driver_hours.ts';
import type { MalfunctionEvent } from '../hours/hours_types.ts';
import { logInForceAt } from '../hours/log_lookups.ts';
import { eventCodeOf } from '../hours/malfunctions.ts';
import { logReadingsOf } from '../hours/vehicle_readings.ts';

export function hasOwnVehicleData(atMs: number): boolean {
  // Rounded down so that the whole minute of the start counts as the world's own: with a start at
  // 10:15:42, readings exist from 10:15:00.
  return atMs >= floorMinutes(firstStartMs());
}

/** From before the world began there are only the logs that the driver made in it. */
export function readingsAt(driverId: number, vehicleId: number | undefined, atMs: number): Partial<HosLog> {
  // Without a vehicle all readings are absent, and the events built from them carry undefined
  // values instead of failing.
  if (!vehicleId) return {};
  if (hasOwnVehicleData(atMs)) return logReadingsOf(vehicleId, atMs);
  const logs = hoursOf(driverId).hosLogs.filter((log) => log.vehicleId === vehicleId);
  // When no log of the vehicle is in force at that time, its first log stands in; a driver with no
  // log in the vehicle gets empty readings.
  return logInForceAt(logs, atMs) ?? logs[0] ?? {};
}

/**
 * The base of all events here. The origin is left to the caller: the driver for logins,
 * certifications and cycle changes, the ELD for placed events and faults.
 */
export function makeCanadaEvent(
  timeMs: number,
  eventCode: number,
  vehicleId: number | undefined,
  recordOrigin: number,
) {
  return {
    timeMs,
    eventCode,
    vehicle: vehicles.findEver(vehicleId ?? 0),
    recordStatus: EventRecordStatus.Active,
    recordOrigin,
  };
}

export function makePlacedCanadaEvent(
  timeMs: number,
  eventCode: number,
  vehicleId: number | undefined,
  readings: Partial<HosLog>,
) {
  // Maps the field names of a log to those of the report. A missing reading stays undefined and is
  // not turned into 0.
  const {
    eldLocationMetadata,
    locLat: lat,
    locLng: lng,
    totalEngineHours,
    odometerMeters: totalOdometerMeters,
  } = readings;
  return {
    ...makeCanadaEvent(timeMs, eventCode, vehicleId, EventRecordOrigin.ELD),
    eldLocationMetadata,
    lat,
    lng,
    distanceSLVC: 0,
    totalEngineHours,
    totalOdometerMeters,
  };
}

export function makeEngineEvent(timeMs: number, isOn: boolean, vehicleId: number, readings: Partial<HosLog>) {
  const { EnginePowerUp, EnginePowerDown } = EngineActivityEventCodes;
  return makePlacedCanadaEvent(timeMs, isOn ? EnginePowerUp : EnginePowerDown, vehicleId, readings);
}

/**
 * Takes distance and engine hours from the readings but no location, and calls the distance
 * totalVehicleMeters, where placed events say totalOdometerMeters.
 */
export function makeFaultEvent(fault: MalfunctionEvent, driverId: number, readings: Partial<HosLog>) {
  return {
    ...makeCanadaEvent(fault.timeMs, eventCodeOf(fault), fault.vehicleId, EventRecordOrigin.ELD),
    malfunctionDiagnosticCode: fault.code,
    driverId,
    totalVehicleMeters: readings.odometerMeters,
    totalEngineHours: readings.totalEngineHours,
  };
}

/**
 * Each turn of the key. For a vehicle that drives off at once it is a millisecond earlier, so that the drive counts
 * from there.
 */
export function ignitionEventsOf(vehicleId: number) {
  // Keeps the legs whose engine state differs from the leg before. Legs of off, on, on, off give a
  // power-up at the second and a power-down at the fourth. The first leg is compared with an
  // engine that is off, so it yields an event if it starts running. The readings are those of the
  // leg's own start, even where the event is put earlier.
  return legsOf(vehicleId)
    .filter((leg, index, legs) => leg.isEngineOn !== Boolean(legs[index - 1]?.isEngineOn))
    .map(({ startMs, isEngineOn, speedMph }) =>
      makeEngineEvent(speedMph > 0 ? startMs - 1 : startMs, isEngineOn, vehicleId, logReadingsOf(vehicleId, startMs)),
    );
}

/**
 * Returns a sorted copy and leaves the given list as it was. Events of the same millisecond keep
 * the order in which they were passed in.
 */
export function inOrderOfTime<Event extends { readonly timeMs: number }>(events: readonly Event[]): readonly Event[] {
  return events.toSorted((a, b) => a.timeMs - b.timeMs);
}
