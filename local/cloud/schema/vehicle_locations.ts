/*
 * Answers queries for where a device is or was. The Device resolvers turn a vehicle into readings
 * of the simulation: the last one heard, or the trail of an asked range, for which the asker needs
 * the right to read devices. The VehicleLocation resolvers then take such a reading as their
 * parent and derive time, speed, address and place metadata from it, so nothing is looked up
 * before a query asks for the field.
 */
import type { VehicleReading } from '../../fleet/legs.ts';
import { worldGeolocator } from '../../fleet/places.ts';
import { vehicleReadingAt } from '../../fleet/simulation.ts';
import { worldNowMs } from '../../world_clock.ts';
import type { Driver } from '../demo/drivers.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { vehiclesOf } from '../demo/vehicles.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';
import { askedRange } from '../map/asked_ranges.ts';
import { formatPlace } from '../map/place_names.ts';
import { lastHeardMs, trailOf } from '../map/reports.ts';
import { findYardAddress } from '../map/yard_addresses.ts';
import { assertMayForDevice } from '../rights.ts';

function readLastSample(vehicle: Vehicle): VehicleReading | undefined {
  const heardMs = lastHeardMs(vehicle, worldNowMs());
  return heardMs === undefined ? undefined : vehicleReadingAt(vehicle.id, heardMs);
}

function findPlace({ latitude, longitude }: VehicleReading) {
  return worldGeolocator().lookupEldLocationMetadata(latitude, longitude);
}

export const resolvers = {
  Device: {
    location(vehicle: Vehicle, { duration, endMs }: { duration?: number | null; endMs?: number | null }, asker: Asker) {
      // Without a numeric duration the answer is a list with the last reading alone. Where nothing
      // has been heard, the inner empty list is flattened away and the answer is empty.
      if (typeof duration !== 'number') return [readLastSample(vehicle) ?? []].flat();
      assertMayForDevice('readDevices', vehicle, asker);
      const range = askedRange(duration, endMs);
      return trailOf(vehicle, range.startMs, range.endMs);
    },
    lastKnownLocation: readLastSample,
    // The gateways here never lose their satellites.
    metersFromLastKnownLocation: () => 0,
  },
  VehicleLocation: {
    time: ({ atMs }: VehicleReading) => atMs,
    ecuOrGpsSpeed: ({ speedMph }: VehicleReading) => speedMph,
    formatted: formatPlace,
    address: findYardAddress,
    eldLocationMetadata(reading: VehicleReading) {
      const place = findPlace(reading);
      // A place that wasn't found is passed on as it is; spreading it would leave an object with
      // coordinates and no place.
      return place && { ...place, lat: reading.latitude, lng: reading.longitude };
    },
    eldLocationMetadataWithoutCanadaList: findPlace,
  },
  Driver: {
    vehicles: ({ organizationId }: Driver) => vehiclesOf(organizationId),
  },
} satisfies Resolvers;
