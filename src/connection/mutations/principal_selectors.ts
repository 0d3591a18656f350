import { selectDriverAuthViewingDriverId } from '#accounts/driver_auth_selectors.ts';
import type { CookieMetadata, Principal } from '#accounts/principals.ts';
import { createSelector, EMPTY_OBJECT } from '#core/store/selectors.ts';

/** For whom a change counts that is made now. */
export const selectInternalCurrentPrincipal = createSelector(
  'selectInternalCurrentPrincipal',
  selectDriverAuthViewingDriverId,
  (driverId): Principal => (driverId ? { driverId } : EMPTY_OBJECT),
);

export const selectInternalCookieMetadata = createSelector(
  'selectInternalCookieMetadata',
  selectInternalCurrentPrincipal,
  (principal): CookieMetadata => ({ principal }),
);
