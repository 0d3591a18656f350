import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { makeSubscription } from '#connection/live_queries/active_subscription_types.ts';
import { queries } from '#documents/operations.ts';
import { selectDriverCurrentVehicleId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { createSubscriptionSelector } from '#driver/live_queries/subscription_selectors.ts';
import { selectDriverAppOrDriverPinnedVehicleId } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_selectors.ts';
import { selectDriverTrailerSelectionSearchQuery } from '#driver/trailers/driver_trailer_selection_selectors.ts';
import { selectDriverTrailersVisuallySelectedIds } from '#driver/trailers/driver_trailers_selectors.ts';
import { selectDriverVehicleListSearchQuery } from '#driver/vehicles/vehicle_selection_selectors.ts';
import {
  selectDriverHasBackendTrailerSearch,
  selectDriverHasBackendVehicleSearch,
} from '#frame/feature_flags/driver_features_selectors.ts';

/** The vehicle that the driver is in stays in the list, whatever else the backend leaves out. */
export const selectDriverVehicleListSubscription = createSubscriptionSelector(
  'selectDriverVehicleListSubscription',
  selectDriverAppOrDriverPinnedVehicleId,
  selectDriverCurrentVehicleId,
  (pinnedId, currentId) =>
    makeSubscription(queries.BrixDriverVehicleList, {
      durationMs: 0,
      disableOverlappingFilter: true,
      ...(pinnedId ? { id: pinnedId } : {}),
      requiredVehicleIds: currentId ? [currentId] : [],
    }),
);

export const selectDriverSearchOrgVehiclesSubscription = createSubscriptionSelector(
  'selectDriverSearchOrgVehiclesSubscription',
  selectDriverHasBackendVehicleSearch,
  selectDriverOrgId,
  selectDriverVehicleListSearchQuery,
  (hasBackendSearch, orgId, query) =>
    hasBackendSearch && orgId && query
      ? makeSubscription(queries.BrixDriverSearchOrgVehicles, {
          query,
          orgId,
          disableOverlappingFilter: true,
          durationMs: 0,
        })
      : undefined,
);

/** The trailers that the driver has ticked are sent along, so that a search does not take them out of the answer. */
export const selectDriverTrailersSubscription = createSubscriptionSelector(
  'selectDriverTrailersSubscription',
  selectDriverHasBackendTrailerSearch,
  selectDriverTrailerSelectionSearchQuery,
  selectDriverTrailersVisuallySelectedIds,
  (hasBackendSearch, searchTerm, selectedIds) =>
    makeSubscription(queries.BrixDriverTrailers, {
      searchTerm: hasBackendSearch ? searchTerm : '',
      pendingSelectedTrailerIds: selectedIds,
      pendingToggleTrailerIds: [],
    }),
);

export const selectDriverCarrierAssignmentsSubscription = createSubscriptionSelector(
  'selectDriverCarrierAssignmentsSubscription',
  () => makeSubscription(queries.BrixDriverCarrierAssignments, { now: 0 }),
);
