import { worldGeolocator } from '../../fleet/places.ts';
import { lastSampleMsBefore } from '../../fleet/samples.ts';
import type { VehicleReading } from '../../fleet/simulation.ts';
import { vehicleReadingAt } from '../../fleet/simulation.ts';
import { worldNowMs } from '../../world_clock.ts';
import type { Driver } from '../demo/drivers.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { vehicles } from '../demo/vehicles.ts';
import type { Resolvers } from '../graphql_schema.ts';

function readLastSample({ id }: Vehicle): VehicleReading {
  return vehicleReadingAt(id, lastSampleMsBefore(worldNowMs()));
}

export const resolvers = {
  Device: {
    location(vehicle: Vehicle) {
      const { latitude: lat, longitude: lng } = readLastSample(vehicle);
      const place = worldGeolocator().lookupEldLocationMetadata(lat, lng);
      const formatted = place
        ? [place.nearestCity.city, place.nearestCity.state].filter(Boolean).join(', ')
        : 'Location Unknown';
      return [
        {
          time: lastSampleMsBefore(worldNowMs()),
          formatted,
          eldLocationMetadata: place && { ...place, lat, lng },
          eldLocationMetadataWithoutCanadaList: place,
        },
      ];
    },
    lastKnownLocation: readLastSample,
    // The gateways here never lose their satellites.
    metersFromLastKnownLocation: () => 0,
  },
  Driver: {
    vehicles: ({ organizationId }: Driver) =>
      vehicles.all().filter((vehicle) => vehicle.organizationId === organizationId),
  },
} satisfies Resolvers;
