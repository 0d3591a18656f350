/** What the office knows of a vehicle beside its name. */

import type { KorvaneOdometer } from '#core/distances/odometers.ts';
import { KorvaneOdometerType } from '#core/distances/odometers.ts';
import { vehicleReadingAt } from '../../fleet/simulation.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { demoVehicles, vehicles } from '../demo/vehicles.ts';
import { makeTable, Refusal } from '../records.ts';

export interface VehiclePapers {
  /** The vehicle's. */
  readonly id: number;
  readonly licensePlate: string;
  readonly vehicleInfo: { readonly make: string; readonly model: string; readonly year: number };
  readonly odometerType: KorvaneOdometerType;
  /** The reading that a driver last typed in, with what the vehicle had covered by then. */
  readonly manualOdometer?: { readonly meters: number; readonly atMs: number; readonly coveredMeters: number };
  readonly hotspotUsageBytes: number;
}

const models = [
  { make: 'Corvid', model: 'Longhaul 680', year: 2022 },
  { make: 'Tamarack', model: 'Summit XT', year: 2020 },
  { make: 'Brightline', model: 'Ridge 9', year: 2023 },
] as const;

/** Only what differs from a vehicle's usual papers. */
const amendments = makeTable<Partial<VehiclePapers> & { readonly id: number }>('amendment of vehicle papers', () => [
  { id: demoVehicles.truck18, odometerType: KorvaneOdometerType.OBD },
  // 50 MB are left of the month's 500.
  { id: demoVehicles.truck23, hotspotUsageBytes: 450 * 1024 * 1024 },
  { id: demoVehicles.van3, vehicleInfo: { make: 'Corvid', model: 'Courier', year: 2021 } },
]);

export function papersOf({ id, serial }: Vehicle): VehiclePapers {
  return {
    licensePlate: `KV ${serial.slice(-3)}`,
    vehicleInfo: models[id % models.length] ?? models[0],
    odometerType: KorvaneOdometerType.GPS,
    hotspotUsageBytes: 0,
    ...amendments.find(id),
    id,
  };
}

export function amendPapers(vehicleId: number, changes: Partial<VehiclePapers>): void {
  amendments.put({ ...amendments.find(vehicleId), ...changes, id: vehicles.get(vehicleId).id });
}

/**
 * Whether the device has an odometer. One that has no wheels, or has never reported, has it only once somebody has
 * typed a reading in.
 */
export function hasOdometer(vehicle: Vehicle): boolean {
  const isMeasured = (vehicle.kind === 'vehicle' || vehicle.kind === 'trailer') && !vehicle.hasNeverReported;
  return isMeasured || papersOf(vehicle).manualOdometer !== undefined;
}

/** A typed reading counts on by the distance that the vehicle has covered since. */
export function odometerOf(vehicle: Vehicle, atMs: number): KorvaneOdometer {
  const { odometerType: type, manualOdometer } = papersOf(vehicle);
  const correction = manualOdometer ? manualOdometer.meters - manualOdometer.coveredMeters : 0;
  return { odometerMeters: Math.round(vehicleReadingAt(vehicle.id, atMs).odometerMeters + correction), type };
}

export function correctOdometer(vehicle: Vehicle, meters: number, atMs: number): void {
  if (papersOf(vehicle).odometerType !== KorvaneOdometerType.GPS) {
    throw new Refusal('This odometer is read from the engine', 'invalid');
  }
  if (meters <= 0) throw new Refusal('An odometer reading is above 0', 'invalid');
  amendPapers(vehicle.id, {
    manualOdometer: { meters, atMs, coveredMeters: vehicleReadingAt(vehicle.id, atMs).odometerMeters },
  });
}
