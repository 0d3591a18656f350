/*
 * Derives what the screens about drivers' hours need from the `fleetHos` slice, permissions,
 * feature flags and the navigation history. The access selectors build on each other: the viewer's
 * right and the organization's capability make one answer, which is then joined with the flag of
 * each way in.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import type { FleetHosState } from '#fleet/driver_hours/fleet_hos_state.ts';
import { noDriverListFilters } from '#fleet/driver_hours/fleet_hos_state.ts';
import { selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import {
  selectFleetHasHosDetailsFromVehicleShow,
  selectFleetHasHosDriversList,
  selectFleetHasHosTooltipFF,
} from '#frame/feature_flags/fleet_features_selectors.ts';
import {
  selectFleetAllPermissions,
  selectFleetViewerCanDriverHosLogRead,
} from '#frame/feature_flags/fleet_permissions_selectors.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { hasPathInFleetHistory } from '#navigation/navigation_history.ts';
import { selectGlobalNavigatorHistory } from '#navigation/navigator_selectors.ts';

export const selectFleetHosState = createSelector('selectFleetHosState', selectState, (state) => state.fleetHos);

/** A search or a filter that came back after a restart would hide drivers. */
export const selectFleetPersistableHos = createSelector(
  'selectFleetPersistableHos',
  selectFleetHosState,
  (slice): FleetHosState => ({ ...slice, ...noDriverListFilters, driverSearchQuery: '' }),
  { outputsAreEqual: shallowEqual },
);

export const selectFleetHosFeedbackRating = createSelector(
  'selectFleetHosFeedbackRating',
  selectFleetHosState,
  (slice) => slice.feedbackRating,
);

/**
 * Missing capabilities and a missing `unitedStatesHos` both count as false.
 */
export const selectFleetOrgHasHosCapabilities = createSelector(
  'selectFleetOrgHasHosCapabilities',
  selectFleetAllPermissions,
  ({ capabilities }) => Boolean(capabilities?.unitedStatesHos),
);

/**
 * Shared by the selectors below, which hand it their two inputs as plain booleans.
 */
const both = (a: boolean, b: boolean) => a && b;

/**
 * Needs both sides: a viewer who may read logs gets false in an organization without the
 * capability, and the other way round.
 */
export const selectFleetHasHosCapabilities = createSelector(
  'selectFleetHasHosCapabilities',
  selectFleetViewerCanDriverHosLogRead,
  selectFleetOrgHasHosCapabilities,
  both,
);

export const selectFleetHasDriverListInMoreTab = createSelector(
  'selectFleetHasDriverListInMoreTab',
  selectFleetHasHosDriversList,
  selectFleetHasHosCapabilities,
  both,
);

/**
 * Differs from the selector above only in its flag, so the two ways in can be switched on
 * separately.
 */
export const selectFleetShouldShowHosPageFromVehicleShow = createSelector(
  'selectFleetShouldShowHosPageFromVehicleShow',
  selectFleetHasHosDetailsFromVehicleShow,
  selectFleetHasHosCapabilities,
  both,
);

/**
 * `hasList` is the bare feature flag here, not the selector that also asks for permissions. A
 * dismissal is kept in the slice and hides the tooltip on every path.
 */
export const selectFleetShouldShowHosTooltip = createSelector(
  'selectFleetShouldShowHosTooltip',
  selectFleetCurrentPath,
  selectFleetHosState,
  selectFleetHasHosTooltipFF,
  selectFleetHasHosDriversList,
  (path, { hosTooltipHasBeenDismissed }, hasTooltip, hasList) =>
    path !== KorvaneFleetPaths.moreNavigation && !hosTooltipHasBeenDismissed && hasTooltip && hasList,
);

/**
 * Looks through the history, not just at the current path.
 */
export const selectFleetDriversListIsInNavHistory = createSelector(
  'selectFleetDriversListIsInNavHistory',
  selectGlobalNavigatorHistory,
  (history) => hasPathInFleetHistory(history, KorvaneFleetPaths.driverList),
);

export const selectFleetVehicleShowIsInNavHistory = createSelector(
  'selectFleetVehicleShowIsInNavHistory',
  selectGlobalNavigatorHistory,
  (history) => hasPathInFleetHistory(history, KorvaneFleetPaths.vehicleShow),
);
