import { createSelector } from '#core/store/selectors.ts';
import { selectDriverCurrentDriverId } from '#driver/current_drivers/driver_current_drivers_selectors.ts';
import { selectGlobalIsKorvaneDriver } from '#platform/device_info/device_info_selectors.ts';
import { selectGlobalCurrentUserId } from '#platform/organizations/current_user_selectors.ts';

export const selectGlobalMixpanelUserId = createSelector(
  'selectGlobalMixpanelUserId',
  selectGlobalIsKorvaneDriver,
  selectDriverCurrentDriverId,
  selectGlobalCurrentUserId,
  (isDriver, driverId, userId) => (isDriver ? `driver:${driverId ?? null}` : (userId ?? null)),
);
