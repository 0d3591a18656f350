import { selectDriverAuthViewingDriverId, selectDriverIsImpersonationMode } from '#accounts/driver_auth_selectors.ts';
import type { CookieMetadata, Principal } from '#accounts/principals.ts';
import { selectGlobalConnectionUserId } from '#connection/session/connection_selectors.ts';
import { createSelector, EMPTY_OBJECT } from '#core/store/selectors.ts';

/** The author of a change that is made now. */
export const selectInternalCurrentPrincipal = createSelector(
  'selectInternalCurrentPrincipal',
  selectDriverAuthViewingDriverId,
  selectDriverIsImpersonationMode,
  selectGlobalConnectionUserId,
  (driverId, isVisit, userId): Principal => {
    if (driverId) return isVisit ? { driverId, isVisit } : { driverId };
    return userId ? { userId } : EMPTY_OBJECT;
  },
);

export const selectInternalCookieMetadata = createSelector(
  'selectInternalCookieMetadata',
  selectInternalCurrentPrincipal,
  (principal): CookieMetadata => ({ principal }),
);
