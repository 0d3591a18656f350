import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectGlobalAppForegroundState = createSelector(
  'selectGlobalAppForegroundState',
  selectState,
  ({ appStateListener }) => appStateListener,
);

export const selectGlobalAppForegroundStateStatus = createSelector(
  'selectGlobalAppForegroundStateStatus',
  selectGlobalAppForegroundState,
  ({ appState }) => appState,
);

export const selectGlobalAppForegroundIndex = createSelector(
  'selectGlobalAppForegroundIndex',
  selectGlobalAppForegroundState,
  ({ foregroundIndex }) => foregroundIndex,
);

export const selectGlobalAppLastBackgroundTime = createSelector(
  'selectGlobalAppLastBackgroundTime',
  selectGlobalAppForegroundState,
  ({ lastBackgroundTime }) => lastBackgroundTime,
);
