import { createSelector, selectState } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';

/** Shorter absences don't count: the user only looked at something else. */
export const LEAST_ABSENCE_MS = 30 * MILLISECONDS_IN_MINUTE;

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
