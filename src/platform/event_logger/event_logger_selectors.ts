import { createSelector, selectState } from '#core/store/selectors.ts';
import { selectDriverAllDriverIds } from '#driver/current_drivers/driver_current_drivers_selectors.ts';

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

export const selectGlobalEventLoggerAppInfo = createSelector(
  'selectGlobalEventLoggerAppInfo',
  selectDriverAllDriverIds,
  (driverIds) => JSON.stringify({ driverIds }),
);
