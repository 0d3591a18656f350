import roadByDay from '#design_system/images/road_by_day.webp';
import type { ShownDevice } from '#fleet/vehicle_details/vehicle_show_types.ts';

export const mockFleetLocation = {
  address: null,
  formatted: '1200 Harbor Road, Joliet, IL',
  latitude: 41.525,
  longitude: -88.082,
  speed: 0,
  time: Date.UTC(2024, 5, 3, 12),
};

export const mockFleetDevice = {
  cameraProduct: { id: 0 },
  currentDriver: null,
  engineState: [],
  id: 201,
  isAsset: true,
  isUnpoweredAsset: false,
  isMoving: true,
  location: [mockFleetLocation],
  name: 'Trailer 201',
  trailers: [],
  engineIsOn: false,
  detailsLoaded: false,
};

export const mockFleetDeviceWithLongName = {
  ...mockFleetDevice,
  name: 'Refrigerated trailer of the Milwaukee depot, number 201',
};

export const mockFleetTruck: ShownDevice = {
  id: 17,
  name: 'Truck 17',
  isAsset: false,
  supportsTrips: true,
  viewerCanDeviceWrite: true,
  cameraProduct: { id: 43 },
  lastDashcamEvent: { forwardStillUrl: roadByDay, triggerTime: mockFleetLocation.time },
  currLocation: mockFleetLocation,
  currentDriver: {
    id: 1,
    name: 'Maria Alvarez',
    phone: '5550100',
    hosLogsSummary: { driverIsOffDuty: false, currentDutyStatusCode: 2 },
  },
  associatedTrailers: { trailers: [{ device: mockFleetDevice }] },
};
