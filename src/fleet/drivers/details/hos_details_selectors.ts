/*
 * Answers whose hours are open and hands out the downloaded driver that belongs to that page. The
 * route gives the id, the subscription gives the driver, and the last selector lets the driver
 * through only if the two ids agree.
 */
import { createSelector } from '#core/store/selectors.ts';
import type { FleetDriverHosDetails } from '#fleet/driver_hours/fleet_hos_types.ts';
import { withLastLocation } from '#fleet/drivers/last_location.ts';
import { selectFleetCurrentRoute } from '#fleet/navigation/fleet_gate_selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';

/**
 * Two routes show a driver's hours, and on others the result is undefined. A parameter that is no
 * number becomes NaN, which equals no id, so no driver would match it.
 */
export const selectFleetHosDetailsPageDriverId = createSelector(
  'selectFleetHosDetailsPageDriverId',
  selectFleetCurrentRoute,
  ({ path, routeParams }) =>
    path === KorvaneFleetPaths.driverHosDetails || path === KorvaneFleetPaths.vehicleShowDriver
      ? Number(routeParams.driverId)
      : undefined,
);

const selectDownloadedDriver = createSelector(
  'selectDownloadedDriver',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixFleetDriverHosDetails?.value.driver,
);

/** Never those of the driver who was looked at before, which the store holds until the new ones come. */
export const selectFleetHosDetailsSubscriptionResults = createSelector(
  'selectFleetHosDetailsSubscriptionResults',
  selectDownloadedDriver,
  selectFleetHosDetailsPageDriverId,
  (driver, driverId): FleetDriverHosDetails | undefined =>
    driver && driver.id === driverId ? withLastLocation(driver) : undefined,
);
