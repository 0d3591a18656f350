/*
 * Derives what the trip history shows from the state of its subscription. The entry is first
 * matched against the vehicle on screen, and the rows and the awaited flag build on that match,
 * while the loading flag looks at the entry alone. The tooltip's selector depends on the path, the
 * stored dismissal and two feature flags instead.
 */
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { selectFleetTripHistory } from '#fleet/map/replay/trip_range_selectors.ts';
import { selectFleetCurrentIdForVehicleShow, selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import type { TripHistoryLogRow } from '#fleet/trip_history/trip_history_types.ts';
import { makeTripHistoryRows } from '#fleet/trip_history/trip_rows.ts';
import {
  selectFleetHasTripHistory,
  selectFleetHasTripHistoryTooltipFF,
} from '#frame/feature_flags/fleet_features_selectors.ts';
import {
  isAnswerAwaited,
  isAnswerFor,
  selectGlobalSubscriptionState,
} from '#frame/live_results/subscriptions_selectors.ts';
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
    // The entry may still hold the answer for the vehicle shown before. Comparing the ids turns
    // such an answer into undefined, so the old trips never appear under the new vehicle.
    const device = entry?.value?.device;
    return device && isAnswerFor(vehicleId, device.id) ? device : undefined;
  },
);

export const selectFleetVehicleTripHistoryIsLoading = createSelector(
  'selectFleetVehicleTripHistoryIsLoading',
  selectTripHistoryEntry,
  (entry) => entry?.state === 'loading',
);

/**
 * Another vehicle's answer counts as none here, so the list shows its spinner and not the empty
 * text after a switch.
 */
export const selectFleetVehicleTripHistoryIsAwaited = createSelector(
  'selectFleetVehicleTripHistoryIsAwaited',
  selectTripHistoryEntry,
  selectFleetVehicleTripHistorySubscriptionResults,
  (entry, device) => isAnswerAwaited(entry, device !== undefined),
);

/**
 * The language is an input because the rows contain finished texts, which have to be made again
 * when it changes.
 */
export const selectFleetVehicleTripHistoryLogRows = createSelector(
  'selectFleetVehicleTripHistoryLogRows',
  selectFleetVehicleTripHistorySubscriptionResults,
  selectGlobalCurrentLanguage,
  (device, language): readonly TripHistoryLogRow[] => {
    const trips = device?.vehicleActivityReport?.tripEntries;
    // No answer and an answer without trips both give the shared empty array, whose stable
    // identity keeps the list from grouping again.
    return trips?.length ? makeTripHistoryRows(trips, language) : EMPTY_ARRAY;
  },
);

/**
 * Shows on the vehicle's own page, not on the trip history itself. Both flags must be on, and one
 * that is still undefined counts as off.
 */
export const selectFleetShouldShowTripHistoryTooltip = createSelector(
  'selectFleetShouldShowTripHistoryTooltip',
  selectFleetCurrentPath,
  selectFleetTripHistory,
  selectFleetHasTripHistoryTooltipFF,
  selectFleetHasTripHistory,
  (path, { tripHistoryTooltipHasBeenDismissed }, hasTooltip, hasTripHistory) =>
    path === FleetMapPaths.vehicleShow && !tripHistoryTooltipHasBeenDismissed && Boolean(hasTooltip && hasTripHistory),
);
