/*
 * Chooses the data behind the marker of a single shown vehicle and derives from it the hours that
 * its trail covers. The device and its tractor arrive already replayed with a delay and are merged
 * into one marker info. The time bounds read `location` from that merged result, so they follow
 * whichever of the two supplied it.
 */
import { createSelector, EMPTY_OBJECT } from '#core/store/selectors.ts';
import { floorHours } from '#core/time/time_arithmetic.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import { selectFleetMapPathIsTripHistory, selectFleetMapPathIsVehicleShow } from '#fleet/map/map_route_selectors.ts';
import type { MarkerInfo } from '#fleet/map/markers/marker_types.ts';
import { selectFleetTripHistorySubscriptionEndMs } from '#fleet/map/replay/trip_range_selectors.ts';
import {
  selectFleetVehicleShowAttachedToTractorId,
  selectFleetVehicleShowAttachedToTractorWithDelayedEngineStateAndLocation,
  selectFleetVehicleShowDeviceWithDelayedEngineStateAndLocation,
} from '#fleet/map/replay/vehicle_show_selectors.ts';

/** A trailer on a tractor is shown as that tractor; along its own way, if it records one. */
export const selectFleetVehicleShowMarkerInfo = createSelector(
  'selectFleetVehicleShowMarkerInfo',
  selectFleetVehicleShowDeviceWithDelayedEngineStateAndLocation,
  selectFleetVehicleShowAttachedToTractorId,
  selectFleetVehicleShowAttachedToTractorWithDelayedEngineStateAndLocation,
  selectFleetMapPathIsVehicleShow,
  (device, tractorId, tractor, isVehicleShow): MarkerInfo => {
    // Without a position there is nothing to draw, even if the tractor has one.
    if (!device?.currLocation) return EMPTY_OBJECT;
    if (!device.isAsset || !tractor) return device;
    // The name and the engine stay those of the tractor. The position, its index, the samples and
    // the movement are taken from the trailer together, since an index into one device's samples
    // means nothing in the other's.
    if (isVehicleShow && device.supportsTrips) {
      const { currLocationIndex, currLocation, location, isMoving } = device;
      return { ...tractor, currLocationIndex, currLocation, location, isMoving };
    }
    // A tractor may be loaded while no id says that the trailer hangs on it; then the trailer
    // stands for itself.
    return tractorId === undefined ? device : tractor;
  },
  { outputsAreEqual: shallowEqual },
);

/**
 * A trip history whose end is null isn't historical: its range is still open.
 */
export const selectFleetVehicleShowIsViewingHistoricalLocation = createSelector(
  'selectFleetVehicleShowIsViewingHistoricalLocation',
  selectFleetMapPathIsTripHistory,
  selectFleetTripHistorySubscriptionEndMs,
  (isTripHistory, endMs) => isTripHistory && endMs !== null,
);

/** Which stretch of time the trail covers. It has no end while the trail runs up to now. */
export const selectFleetVehicleShowLocationTimeBoundsWithHoursPrecision = createSelector(
  'selectFleetVehicleShowLocationTimeBoundsWithHoursPrecision',
  selectFleetVehicleShowMarkerInfo,
  selectFleetVehicleShowIsViewingHistoricalLocation,
  ({ location }, isHistorical) => {
    const [first, last] = [location?.[0], location?.at(-1)];
    // Covers a marker without samples as well as an empty list. A single sample is both first and
    // last.
    if (!first || !last) return null;
    // Samples from 10:20 to 14:50 give 10:00 and 14:00 in a closed history. Later samples within
    // the same hour give equal bounds, which `shallowEqual` then treats as no change.
    return { startMs: floorHours(first.time), endMs: isHistorical ? floorHours(last.time) : null };
  },
  { outputsAreEqual: shallowEqual },
);
