/*
 * Reads the kept sessions out of the root state, all by way of selectGlobalCookie. The three
 * tables share their keys, so one principal id finds the cookie, token and place of the same
 * session.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectGlobalCookie = createSelector('selectGlobalCookie', selectState, ({ globalCookie }) => globalCookie);

export const selectGlobalCookieForPrincipalId = createSelector(
  'selectGlobalCookieForPrincipalId',
  selectGlobalCookie,
  ({ cookieForPrincipalId }) => cookieForPrincipalId,
);

export const selectGlobalCsrfForPrincipalId = createSelector(
  'selectGlobalCsrfForPrincipalId',
  selectGlobalCookie,
  ({ csrfForPrincipalId }) => csrfForPrincipalId,
);

export const selectGlobalPlaceForPrincipalId = createSelector(
  'selectGlobalPlaceForPrincipalId',
  selectGlobalCookie,
  ({ placeForPrincipalId }) => placeForPrincipalId,
);

/**
 * Leaves nothing out: the time of the last audit goes along with the sessions.
 */
export const selectGlobalPersistableCookie = createSelector(
  'selectGlobalPersistableCookie',
  selectGlobalCookie,
  (globalCookie) => globalCookie,
);
