import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { DriverHosDailyLogPendingChangesView } from '#driver/hos/daily_log/driver_hos_daily_log_state.ts';

/** Highlights a violation on the chart; without a key, none. */
export const driverSetHosDailyLogSelectedKey = makeSimpleActionCreator<string | undefined>(
  'DRIVER_SET_HOS_DAILY_LOG_SELECTED_KEY',
);

export const driverSetHosDailyLogPendingChangesView = makeSimpleActionCreator<DriverHosDailyLogPendingChangesView>(
  'DRIVER_SET_HOS_DAILY_LOG_PENDING_CHANGES_VIEW',
);
