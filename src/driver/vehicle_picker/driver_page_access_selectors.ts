import { createSelector } from '#core/store/selectors.ts';
import { selectDriverOrgHasTrailerSelectionEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverAppOrDriverPinnedVehicleId } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_selectors.ts';

/** With a pinned vehicle the page has only trailers left to offer. */
export const selectDriverHasAccessToVehiclePickerPage = createSelector(
  'selectDriverHasAccessToVehiclePickerPage',
  selectDriverAppOrDriverPinnedVehicleId,
  selectDriverOrgHasTrailerSelectionEnabled,
  (pinnedVehicleId, hasTrailerSelection) => !pinnedVehicleId || hasTrailerSelection,
);
