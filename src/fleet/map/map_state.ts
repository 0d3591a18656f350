import type { MapRegion } from '#device/maps/map_surface.ts';
import type { DevicePosition } from '#device/system/geolocation.ts';
import type { MapSubject } from '#fleet/map/map_types.ts';
import { MapBaseLayer, MapCenteringMode } from '#fleet/map/map_types.ts';
import type { FieldRules } from '#frame/persistence/restored_values.ts';
import { isOneOf, notRestored } from '#frame/persistence/restored_values.ts';
import { jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';

/** How the fleet map looks at the world. */
export interface MapState {
  /** The camera moves when a centering is chosen, not while the data changes. */
  readonly mapMode: MapCenteringMode;
  readonly mapBaseLayer: MapBaseLayer;
  readonly currentUserLocation?: DevicePosition | undefined;
  /** Where the camera last came to rest. */
  readonly currentRegion: MapRegion;
  /** A target towards which the map view has not set out yet. */
  readonly animateToRegion?: MapRegion | undefined;
  /** The camera stays on the vehicle that is shown. */
  readonly helicopterMode: boolean;
  /** What the map showed when it was last on the screen. */
  readonly lastSubject?: MapSubject | undefined;
  /** Where the overview stood when it was left for a vehicle; kept until the camera is back. */
  readonly savedOverviewRegion?: MapRegion | undefined;
}

export const initialMapState: MapState = Object.freeze({
  mapMode: MapCenteringMode.None,
  mapBaseLayer: MapBaseLayer.Street,
  currentRegion: { latitude: 30, longitude: -98.5795, latitudeDelta: 45, longitudeDelta: 45 },
  helicopterMode: false,
});

export const mockMapStates = {
  fleet: initialMapState,
  currentLocation: {
    ...initialMapState,
    mapMode: MapCenteringMode.GPS,
    currentUserLocation: {
      coords: {
        latitude: 41.88,
        longitude: -87.63,
        altitude: 181,
        altitudeAccuracy: 10,
        accuracy: 5,
        heading: null,
        speed: 0,
      },
      timestamp: jan_2_2019_12pm_Utc,
    },
  },
  dirty: {
    ...initialMapState,
    currentRegion: { latitude: 43.04, longitude: -87.91, latitudeDelta: 0.05, longitudeDelta: 0.05 },
  },
} as const satisfies Record<string, MapState>;

export const mapRules: FieldRules<MapState> = {
  mapMode: notRestored,
  mapBaseLayer: isOneOf(Object.values(MapBaseLayer)),
  currentUserLocation: notRestored,
  currentRegion: notRestored,
  animateToRegion: notRestored,
  helicopterMode: notRestored,
  lastSubject: notRestored,
  savedOverviewRegion: notRestored,
};
