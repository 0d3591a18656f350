import { selectDriverAuthId, selectDriverAuthState } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { selectGlobalGraphqlToken } from '#connection/session/connection_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';

/**
 * The backend has ended the driver's session, and he hasn't signed out. The phone keeps all that is his, and his
 * changes wait.
 */
export const selectDriverHasLostSession = createSelector(
  'selectDriverHasLostSession',
  selectDriverAuthId,
  selectDriverAuthState,
  selectGlobalGraphqlToken,
  (driverId, status, token) => Boolean(driverId) && status === DriverAuthStatus.signedIn && !token,
);
