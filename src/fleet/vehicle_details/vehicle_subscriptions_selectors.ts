/** The live queries of the vehicle that is shown. */

import type { RootState } from '#app/root_state.ts';
import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import { selectSubscriptionsOf } from '#connection/live_queries/subscription_table_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import {
  selectFleetMapPathIsTripHistory,
  selectFleetMapPathIsVehicleShow,
  selectFleetPathIsVehicleShowOrChildOf,
} from '#fleet/map/map_route_selectors.ts';
import {
  selectFleetTripHistorySubscriptionDurationMs,
  selectFleetTripHistorySubscriptionEndMs,
} from '#fleet/map/replay/trip_range_selectors.ts';
import { selectFleetVehicleShowAttachedToTractorId } from '#fleet/map/replay/vehicle_show_selectors.ts';
import { selectFleetCurrentIdForVehicleShow } from '#fleet/navigation/fleet_route_selectors.ts';
import { selectFleetHasTripHistory } from '#frame/feature_flags/fleet_features_selectors.ts';
import {
  selectFleetViewerCanDriverHosLogRead,
  selectFleetViewerCanDriverRead,
} from '#frame/feature_flags/fleet_permissions_selectors.ts';
import { selectGlobalCurrentGroupId } from '#organizations/current_org_selectors.ts';

const selectIncludesHos = createSelector(
  'selectIncludesHos',
  selectFleetViewerCanDriverRead,
  selectFleetViewerCanDriverHosLogRead,
  (mayReadDrivers, mayReadLogs) => Boolean(mayReadDrivers && mayReadLogs),
);

// The chosen days count on the trip history alone. Elsewhere the last 24 hours are asked for.
const selectShownEndMs = (state: RootState) =>
  selectFleetMapPathIsTripHistory(state) ? selectFleetTripHistorySubscriptionEndMs(state) : null;
const selectShownDurationMs = (state: RootState) =>
  selectFleetMapPathIsTripHistory(state) ? selectFleetTripHistorySubscriptionDurationMs(state) : MILLISECONDS_IN_DAY;

/** Undefined on the edit page, which lies over the map. */
const selectIdOfVehicleInSheet = (state: RootState) =>
  selectFleetMapPathIsVehicleShow(state) ? selectFleetCurrentIdForVehicleShow(state) : undefined;

export const selectFleetVehicleShowSubscription = createSelector(
  'selectFleetVehicleShowSubscription',
  selectGlobalCurrentGroupId,
  selectFleetPathIsVehicleShowOrChildOf,
  selectFleetCurrentIdForVehicleShow,
  selectShownEndMs,
  selectShownDurationMs,
  selectIncludesHos,
  (groupId, isShown, deviceId, endMs, duration, includeHos) =>
    groupId === null || !isShown || deviceId === undefined
      ? undefined
      : makeSubscription(queries.BrixFleetVehicleShow, { groupId, endMs, duration, deviceId, includeHos }),
);

export const selectFleetVehicleShowAttachedToTractorSubscription = createSelector(
  'selectFleetVehicleShowAttachedToTractorSubscription',
  selectGlobalCurrentGroupId,
  selectFleetMapPathIsVehicleShow,
  selectFleetVehicleShowAttachedToTractorId,
  selectIncludesHos,
  (groupId, isShown, deviceId, includeHos) =>
    groupId === null || !isShown || deviceId === undefined
      ? undefined
      : makeSubscription(queries.BrixFleetVehicleShowAttachedToTractor, {
          groupId,
          duration: MILLISECONDS_IN_DAY,
          deviceId,
          includeHos,
        }),
);

export const selectFleetVehicleShowDiagnosticsSubscription = createSelector(
  'selectFleetVehicleShowDiagnosticsSubscription',
  selectIdOfVehicleInSheet,
  (deviceId) =>
    deviceId === undefined
      ? undefined
      : makeSubscription(queries.BrixFleetVehicleShowDiagnostics, { deviceId, durationMs: MILLISECONDS_IN_DAY }),
);

export const selectFleetVehicleShowFaultCodesSubscription = createSelector(
  'selectFleetVehicleShowFaultCodesSubscription',
  selectIdOfVehicleInSheet,
  (deviceId) =>
    deviceId === undefined ? undefined : makeSubscription(queries.BrixFleetVehicleShowFaultCodes, { deviceId }),
);

export const selectFleetVehicleTripHistorySubscription = createSelector(
  'selectFleetVehicleTripHistorySubscription',
  selectFleetHasTripHistory,
  selectIdOfVehicleInSheet,
  selectShownEndMs,
  selectShownDurationMs,
  (hasTripHistory, deviceId, endMs, durationMs) =>
    !hasTripHistory || deviceId === undefined
      ? undefined
      : makeSubscription(queries.BrixFleetVehicleTripHistory, { endMs, durationMs, deviceId }),
);

export const selectFleetVehicleActiveSubscriptions = selectSubscriptionsOf('selectFleetVehicleActiveSubscriptions', {
  FleetVehicleShowSubscription: selectFleetVehicleShowSubscription,
  FleetVehicleShowAttachedToTractorSubscription: selectFleetVehicleShowAttachedToTractorSubscription,
  FleetVehicleShowDiagnosticsSubscription: selectFleetVehicleShowDiagnosticsSubscription,
  FleetVehicleShowFaultCodesSubscription: selectFleetVehicleShowFaultCodesSubscription,
  FleetVehicleTripHistorySubscription: selectFleetVehicleTripHistorySubscription,
});
