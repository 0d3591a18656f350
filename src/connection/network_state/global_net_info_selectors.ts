import { createSelector, selectState } from '#core/selectors.ts';

export const selectGlobalNetInfo = createSelector(
  'selectGlobalNetInfo',
  selectState,
  ({ globalNetInfo }) => globalNetInfo,
);

export const selectGlobalNetInfoConnectionType = createSelector(
  'selectGlobalNetInfoConnectionType',
  selectGlobalNetInfo,
  ({ connectionType }) => connectionType,
);

export const selectGlobalNetInfoIsInternetReachable = createSelector(
  'selectGlobalNetInfoIsInternetReachable',
  selectGlobalNetInfo,
  ({ isInternetReachable }) => isInternetReachable,
);
