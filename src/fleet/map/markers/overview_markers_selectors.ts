import { around } from 'geokdbush';
import KDBush from 'kdbush';
import type { RootState } from '#app/root_state.ts';
import { createCachedSelector } from '#core/store/cached_selectors.ts';
import { createSelector, EMPTY_OBJECT } from '#core/store/selectors.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { areArrayContentsShallowEqual } from '#core/values/shallow_equality.ts';
import { selectFleetBottomSheetIsUp } from '#fleet/bottom_sheet/bottom_sheet_selectors.ts';
import { selectFleetMaxViewportDistanceKm } from '#fleet/map/camera/viewport_selectors.ts';
import { selectFleetMapPathIsVehicleShow } from '#fleet/map/map_route_selectors.ts';
import type { MarkerInfo } from '#fleet/map/markers/marker_types.ts';
import { selectFleetOverviewDevicesWithDelayedEngineStateAndLocation } from '#fleet/map/replay/overview_selectors.ts';

/** With more moving devices than this in view, their markers jump from sample to sample. */
const MOST_GLIDING_MARKERS = 15;
/** A device is named on the map if no other is within this share of the viewport's distance. */
const LABEL_RADIUS_SHARE = 1 / 12;

export const selectFleetOverviewDevicesWithLocations = createSelector(
  'selectFleetOverviewDevicesWithLocations',
  selectFleetOverviewDevicesWithDelayedEngineStateAndLocation,
  (devices) => {
    const located = devices.flatMap((device) =>
      device.currLocation ? { device, currLocation: device.currLocation } : [],
    );
    return located.length > 0 ? located : undefined;
  },
);

/** A trailer on a tractor is drawn as a part of the tractor's marker. */
const selectFleetFreeDevicesWithLocations = createSelector(
  'selectFleetFreeDevicesWithLocations',
  selectFleetOverviewDevicesWithLocations,
  (located) => located?.filter(({ device }) => !device.associatedTractors?.tractors?.length),
);

export const selectFleetResultDeviceIdsForMap = createSelector(
  'selectFleetResultDeviceIdsForMap',
  selectFleetFreeDevicesWithLocations,
  (free): readonly number[] | undefined => free?.map(({ device }) => device.id),
  { outputsAreEqual: (a, b) => (a && b ? areArrayContentsShallowEqual(a, b) : a === b) },
);

export const selectFleetDevicesSpatialIndex = createSelector(
  'selectFleetDevicesSpatialIndex',
  selectFleetFreeDevicesWithLocations,
  (free) => {
    if (!free) return undefined;
    const index = new KDBush(free.length);
    for (const { currLocation } of free) index.add(currLocation.longitude, currLocation.latitude);
    index.finish();
    return index;
  },
);

/** By the device's id. */
export const selectFleetResultDeviceLabelsForMap = createSelector(
  'selectFleetResultDeviceLabelsForMap',
  selectFleetMapPathIsVehicleShow,
  selectFleetOverviewDevicesWithLocations,
  selectFleetDevicesSpatialIndex,
  selectFleetMaxViewportDistanceKm,
  (isVehicleShow, located, index, viewportKm): Readonly<Record<string, string>> => {
    if (isVehicleShow || !located || !index) return EMPTY_OBJECT;
    const labels: Record<string, string> = {};
    for (const { device, currLocation } of located) {
      // One of two near devices is the device itself, or the tractor on which it hangs. The other one leaves no room
      // for a label.
      const near = around(index, currLocation.longitude, currLocation.latitude, 2, viewportKm * LABEL_RADIUS_SHARE);
      if (near.length === 2) continue;
      const driverName = device.currentDriver?.name;
      labels[device.id] = driverName ? `${device.name} (${driverName})` : device.name;
    }
    return labels;
  },
);

export const selectFleetMapDisableAnimations = createSelector(
  'selectFleetMapDisableAnimations',
  selectFleetOverviewDevicesWithLocations,
  selectFleetBottomSheetIsUp,
  selectFleetMapPathIsVehicleShow,
  (located = [], isSheetUp, isVehicleShow) =>
    isSheetUp || (!isVehicleShow && located.filter(({ device }) => device.isMoving).length > MOST_GLIDING_MARKERS),
);

/** Every marker looks its device up once a second: searches in the list would cost the square of their number. */
const selectFleetLocatedDevicesById = createSelector(
  'selectFleetLocatedDevicesById',
  selectFleetOverviewDevicesWithLocations,
  (located) => new Map(located?.map(({ device }) => [String(device.id), device])),
);

function selectMarkerId(_state: RootState, { id }: { readonly id?: string | undefined }) {
  return id;
}

export const selectFleetOverviewMarkerInfo = createCachedSelector(
  'selectFleetOverviewMarkerInfo',
  selectFleetLocatedDevicesById,
  selectMarkerId,
  (devices, id): MarkerInfo => (id && devices.get(id)) || EMPTY_OBJECT,
);

export const selectFleetOverviewMarkerInfoLabel = createCachedSelector(
  'selectFleetOverviewMarkerInfoLabel',
  selectFleetResultDeviceLabelsForMap,
  selectMarkerId,
  (labels, id) => (id ? ownEntry(labels, id) : EMPTY_OBJECT),
);
