import { createSelector, selectState } from '#core/store/selectors.ts';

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

/**
 * For pages that wait for the backend. Until the phone has told of its network, the slice's "not reachable" is a guess.
 */
export const selectGlobalIsOffline = createSelector(
  'selectGlobalIsOffline',
  selectGlobalNetInfo,
  ({ connectionType, isInternetReachable }) => isInternetReachable === false && connectionType !== 'unknown',
);
