/** Every app loads this file: actions that read the fleet's selectors stand in `vehicle_show_actions.ts`. */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { MapRegion } from '#device/maps/map_surface.ts';
import type { DevicePosition } from '#device/system/geolocation.ts';
import type { MapBaseLayer, MapCenteringMode, MapSubject, VehicleShowRequest } from '#fleet/map/map_types.ts';

/** Shows the whole fleet; at once, or as soon as its positions are known. */
export const fleetMapCenterFleet = makeSimpleActionCreator<{ readonly waitForLocation: boolean }>(
  'FLEET_MAP_CENTER_FLEET',
  { atOnce: { waitForLocation: false }, whenKnown: { waitForLocation: true } },
);

export const fleetMapDrag = makePayloadlessActionCreator('FLEET_MAP_DRAG');
export const fleetMapCenterButton = makePayloadlessActionCreator('FLEET_MAP_CENTER_BUTTON');
export const fleetMapSetMode = makeSimpleActionCreator<MapCenteringMode>('FLEET_MAP_SET_MODE');
export const fleetMapSetBaseLayer = makeSimpleActionCreator<MapBaseLayer>('FLEET_MAP_SET_BASE_LAYER');
export const fleetMapHelicopterModeToggle = makePayloadlessActionCreator('FLEET_MAP_HELICOPTER_MODE_TOGGLE');
export const fleetMapOnPressCornerBackButton = makePayloadlessActionCreator('FLEET_MAP_ON_PRESS_CORNER_BACK_BUTTON');

/** Gives the camera a target. Undefined once the camera has set out for it. */
export const fleetMapAnimateToRegionChange = makeSimpleActionCreator<MapRegion | undefined>(
  'FLEET_MAP_ANIMATE_TO_REGION_CHANGE',
);

/** The camera has come to rest. */
export const fleetMapRegionChange = makeSimpleActionCreator<MapRegion>('FLEET_MAP_REGION_CHANGE');

/** The map on the screen now shows the overview, or a vehicle. */
export const fleetMapSubjectChange = makeSimpleActionCreator<MapSubject>('FLEET_MAP_SUBJECT_CHANGE');

export const fleetUpdateUserLocation = makeSimpleActionCreator<DevicePosition>('FLEET_UPDATE_USER_LOCATION');

/** The one way by which every screen opens a vehicle's details. */
export const fleetNavigateToVehicleShow = makeSimpleActionCreator<VehicleShowRequest>(
  'FLEET_NAVIGATE_TO_VEHICLE_SHOW',
  { fromList: { id: 1, source: 'list' }, fromLink: { id: '1', source: 'deep-link', waitForLocation: true } },
);
