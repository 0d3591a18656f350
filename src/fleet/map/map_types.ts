import type { MapCamera, MapPoint } from '#device/maps/map_surface.ts';

/** The centering that the user last chose. */
export enum MapCenteringMode {
  None = 0,
  Fleet = 1,
  /** On the phone's own position. */
  GPS = 2,
}

export const MapBaseLayer = { Street: 'standard', Satellite: 'hybrid' } as const;
export type MapBaseLayer = (typeof MapBaseLayer)[keyof typeof MapBaseLayer];

/** What the map page is about: the list of all that is in view, or one vehicle. */
export type MapSubject = 'overview' | 'vehicle';

/** A point as the backend's clusters name it. */
export interface LatLng {
  readonly lat: number;
  readonly lng: number;
}

export interface Viewport {
  readonly northEast: LatLng;
  readonly southWest: LatLng;
}

/** From where a vehicle was opened, for analytics. */
export type VehicleShowSource =
  | 'list'
  | 'map-marker'
  | 'search'
  | 'vehicle-show'
  | 'drivers-list'
  | 'hos-details'
  | 'alerts-inbox'
  | 'deep-link'
  | 'installer-experience';

export interface VehicleShowRequest {
  readonly id: number | string;
  readonly source: VehicleShowSource;
  /** Where the opener knows the vehicle to be. */
  readonly locationHint?: MapPoint | null | undefined;
  /** The vehicle's data may not have come yet: the camera goes there when it does. */
  readonly waitForLocation?: boolean | undefined;
}

/** A stretch of a gliding marker's way, which the camera may go along. */
export interface FollowedLeg extends MapPoint {
  readonly mapRefAccessFunction: () => MapCamera | undefined;
  /** In milliseconds. */
  readonly duration: number;
}

export interface FollowRequest extends FollowedLeg {
  readonly helicopterMode: boolean;
  readonly isVehicleShow: boolean;
  readonly isMapMoving: boolean;
}
