import { selectDriverAuthId, selectDriverAuthState } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { selectGlobalGraphqlToken } from '#connection/session/connection_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';

/** The backend has ended it, and he hasn't signed out: the phone keeps all that is his, and what he does waits. */
export const selectDriverHasLostSession = createSelector(
  'selectDriverHasLostSession',
  selectDriverAuthId,
  selectDriverAuthState,
  selectGlobalGraphqlToken,
  (driverId, status, token) => Boolean(driverId) && status === DriverAuthStatus.signedIn && !token,
);
