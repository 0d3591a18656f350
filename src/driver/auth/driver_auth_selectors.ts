import { createSelector, selectState } from '#core/selectors.ts';

export const selectDriverAuth = createSelector('selectDriverAuth', selectState, ({ driverAuth }) => driverAuth);

export const selectDriverAuthViewingDriverId = createSelector(
  'selectDriverAuthViewingDriverId',
  selectDriverAuth,
  ({ viewingDriverId }) => viewingDriverId,
);

export const selectDriverOrgId = createSelector('selectDriverOrgId', selectDriverAuth, ({ orgId }) => orgId);

export const selectDriverGroupId = createSelector('selectDriverGroupId', selectDriverAuth, ({ groupId }) => groupId);

export const selectDriverAuthState = createSelector('selectDriverAuthState', selectDriverAuth, ({ status }) => status);
