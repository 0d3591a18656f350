import { createSelector, selectState } from '#core/store/selectors.ts';
import { DriverHosDailyLogPendingChangesView } from '#driver/hos/daily_log/driver_hos_daily_log_state.ts';

export const selectDriverHosDailyLogState = createSelector(
  'selectDriverHosDailyLogState',
  selectState,
  (state) => state.driverHosDailyLog,
);

export const selectDriverHosDailyLogPendingChangesView = createSelector(
  'selectDriverHosDailyLogPendingChangesView',
  selectDriverHosDailyLogState,
  ({ pendingChangesView }) => pendingChangesView ?? DriverHosDailyLogPendingChangesView.Before,
);

export const selectDriverHosDailyLogSelectedViolationKey = createSelector(
  'selectDriverHosDailyLogSelectedViolationKey',
  selectDriverHosDailyLogState,
  ({ selectedViolationKey }) => selectedViolationKey,
);
