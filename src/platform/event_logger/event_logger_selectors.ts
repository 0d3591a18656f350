/*
 * Gives the log's slice, its waiting records and the app info that is sent along with them.
 */
import { selectDriverAllDriverIds } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectGlobalEventLoggerState = createSelector(
  'selectGlobalEventLoggerState',
  selectState,
  (state) => state.globalEventLogger,
);

export const selectGlobalEventLogs = createSelector(
  'selectGlobalEventLogs',
  selectGlobalEventLoggerState,
  ({ logs }) => logs,
);

/**
 * With no drivers the text is {"driverIds":[]}, the same as appInfoOfNobody.
 */
export const selectGlobalEventLoggerAppInfo = createSelector(
  'selectGlobalEventLoggerAppInfo',
  selectDriverAllDriverIds,
  (driverIds) => JSON.stringify({ driverIds }),
);
