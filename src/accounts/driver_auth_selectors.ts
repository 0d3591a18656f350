/*
 * Reads the sign-in part of the root state for the rest of the app. One base selector takes the
 * `driverAuth` slice, and the others build on it: most hand out a single field unchanged, while
 * the single sign-on ones go a step further, through `ssoState`. Nothing here writes state.
 */
import type { RootState } from '#app/root_state.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectDriverAuth = createSelector('selectDriverAuth', selectState, ({ driverAuth }) => driverAuth);

/**
 * `K` ties the result to the field's own type, and a field that the slice lacks doesn't compile.
 * The name is a free string that nothing checks against the field: `selectDriverAuthState` reads
 * `status`, for example.
 */
function selectField<K extends keyof RootState['driverAuth']>(name: string, field: K) {
  return createSelector(name, selectDriverAuth, (auth) => auth[field]);
}

export const selectDriverAuthState = selectField('selectDriverAuthState', 'status');
export const selectDriverCurrentAuthTask = selectField('selectDriverCurrentAuthTask', 'currentTask');
export const selectDriverFleetId = selectField('selectDriverFleetId', 'fleetId');
export const selectDriverUsername = selectField('selectDriverUsername', 'username');
export const selectDriverPassword = selectField('selectDriverPassword', 'password');
export const selectDriverOrgId = selectField('selectDriverOrgId', 'orgId');
export const selectDriverGroupId = selectField('selectDriverGroupId', 'groupId');
export const selectDriverAuthId = selectField('selectDriverAuthId', 'driverId');
export const selectDriverAuthViewingDriverId = selectField('selectDriverAuthViewingDriverId', 'viewingDriverId');
export const selectDriverAuthSsoState = selectField('selectDriverAuthSsoState', 'ssoState');
export const selectDriverHasAttemptedCodepushFetch = selectField(
  'selectDriverHasAttemptedCodepushFetch',
  'hasAttemptedCodepushFetch',
);
export const selectDriverDutyStatusesAfterSignout = selectField(
  'selectDriverDutyStatusesAfterSignout',
  'dutyStatusesAfterSignout',
);
export const selectDriverHasReceivedWizardData = selectField(
  'selectDriverHasReceivedWizardData',
  'hasReceivedDriverWizardData',
);
export const selectDriverStateToResetToOnSignoutNetworkFailure = selectField(
  'selectDriverStateToResetToOnSignoutNetworkFailure',
  'stateToResetToOnSignoutNetworkFailure',
);
export const selectDriverHasLandedOnPageAfterSignIn = selectField(
  'selectDriverHasLandedOnPageAfterSignIn',
  'hasLandedOnPageAfterSignIn',
);

/**
 * An unset flag counts as false, so callers get a plain boolean.
 */
export const selectDriverIsImpersonationMode = createSelector(
  'selectDriverIsImpersonationMode',
  selectDriverAuth,
  ({ isImpersonationMode }) => Boolean(isImpersonationMode),
);

/**
 * Takes `ssoState` apart, so that object has to exist even before any single sign-on begins:
 * undefined would throw here.
 */
export const selectDriverIsInSsoFlow = createSelector(
  'selectDriverIsInSsoFlow',
  selectDriverAuthSsoState,
  ({ inSsoFlow }) => inSsoFlow,
);

export const selectDriverisSsoOrg = createSelector(
  'selectDriverisSsoOrg',
  selectDriverAuthSsoState,
  ({ isSsoOrg }) => isSsoOrg,
);

/**
 * A name counts only while `isSsoOrg` holds: with `isSsoOrg` false and the name 'acme' still in
 * the state, this gives ''. A missing name gives '' too, so callers needn't handle undefined.
 */
export const selectDriverOrgSsoConnectionName = createSelector(
  'selectDriverOrgSsoConnectionName',
  selectDriverAuthSsoState,
  ({ isSsoOrg, orgSsoConnectionName = '' }) => (isSsoOrg ? orgSsoConnectionName : ''),
);
