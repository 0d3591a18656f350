import type { DevicePosition } from '#device/system/geolocation.ts';

export interface VehicleLastKnownLocation {
  readonly id: number;
  readonly lastKnownLocation?: { readonly latitude: number; readonly longitude: number } | null | undefined;
}

/** What the vehicle picker suggests nearby vehicles from. */
export interface DriverVehiclesLocationsState {
  readonly vehicles: readonly VehicleLastKnownLocation[];
  readonly currentUserLocation?: DevicePosition | undefined;
}

export const initialDriverVehiclesLocationsState: DriverVehiclesLocationsState = {
  vehicles: [],
  currentUserLocation: undefined,
};

export const mockDriverVehiclesLocationsState: DriverVehiclesLocationsState = {
  vehicles: [],
  currentUserLocation: {
    coords: {
      latitude: 37.7727918,
      longitude: -122.4603456,
      altitude: null,
      accuracy: 20,
      altitudeAccuracy: null,
      heading: null,
      speed: null,
    },
    timestamp: 1_500_000_000_000,
  },
};
