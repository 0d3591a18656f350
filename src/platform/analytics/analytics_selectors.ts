/*
 * Names the person behind a tracked event: for the driver app the driver's id with a prefix, as in
 * `driver:1001`, otherwise the bare user id. Without a driver it gives `driver:null`, without a
 * user null.
 */
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { selectGlobalIsKorvaneDriver } from '#frame/phone/device_info_selectors.ts';
import { selectGlobalCurrentUserId } from '#organizations/current_user_selectors.ts';

export const selectGlobalMixpanelUserId = createSelector(
  'selectGlobalMixpanelUserId',
  selectGlobalIsKorvaneDriver,
  selectDriverCurrentDriverId,
  selectGlobalCurrentUserId,
  (isDriver, driverId, userId) => (isDriver ? `driver:${driverId ?? null}` : (userId ?? null)),
);
