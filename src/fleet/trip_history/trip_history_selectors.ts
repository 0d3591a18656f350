import {
  isAnswerAwaited,
  isAnswerFor,
  selectGlobalSubscriptionState,
} from '#connection/live_queries/subscriptions_selectors.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import {
  selectFleetHasTripHistory,
  selectFleetHasTripHistoryTooltipFF,
} from '#fleet/features/fleet_features_selectors.ts';
import { selectFleetCurrentIdForVehicleShow, selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import type { TripHistoryLogRow } from '#fleet/trip_history/trip_history_types.ts';
import { selectFleetTripHistory } from '#fleet/trip_history/trip_range_selectors.ts';
import { makeTripHistoryRows } from '#fleet/trip_history/trip_rows.ts';
import { selectGlobalCurrentLanguage } from '#localization/current_locale_selectors.ts';
import { FleetMapPaths } from '#navigation/fleet_paths_constants.ts';

const selectTripHistoryEntry = createSelector(
  'selectTripHistoryEntry',
  selectGlobalSubscriptionState,
  ({ BrixFleetVehicleTripHistory }) => BrixFleetVehicleTripHistory,
);

export const selectFleetVehicleTripHistorySubscriptionResults = createSelector(
  'selectFleetVehicleTripHistorySubscriptionResults',
  selectTripHistoryEntry,
  selectFleetCurrentIdForVehicleShow,
  (entry, vehicleId) => {
    const device = entry?.value?.device;
    return device && isAnswerFor(vehicleId, device.id) ? device : undefined;
  },
);

export const selectFleetVehicleTripHistoryIsLoading = createSelector(
  'selectFleetVehicleTripHistoryIsLoading',
  selectTripHistoryEntry,
  (entry) => entry?.state === 'loading',
);

export const selectFleetVehicleTripHistoryIsAwaited = createSelector(
  'selectFleetVehicleTripHistoryIsAwaited',
  selectTripHistoryEntry,
  selectFleetVehicleTripHistorySubscriptionResults,
  (entry, device) => isAnswerAwaited(entry, device !== undefined),
);

export const selectFleetVehicleTripHistoryLogRows = createSelector(
  'selectFleetVehicleTripHistoryLogRows',
  selectFleetVehicleTripHistorySubscriptionResults,
  selectGlobalCurrentLanguage,
  (device, language): readonly TripHistoryLogRow[] => {
    const trips = device?.vehicleActivityReport?.tripEntries;
    return trips?.length ? makeTripHistoryRows(trips, language) : EMPTY_ARRAY;
  },
);

export const selectFleetShouldShowTripHistoryTooltip = createSelector(
  'selectFleetShouldShowTripHistoryTooltip',
  selectFleetCurrentPath,
  selectFleetTripHistory,
  selectFleetHasTripHistoryTooltipFF,
  selectFleetHasTripHistory,
  (path, { tripHistoryTooltipHasBeenDismissed }, hasTooltip, hasTripHistory) =>
    path === FleetMapPaths.vehicleShow && !tripHistoryTooltipHasBeenDismissed && Boolean(hasTooltip && hasTripHistory),
);
