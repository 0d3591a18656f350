import type { Action } from '#core/store/actions.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import {
  driverSetHosDailyLogPendingChangesView,
  driverSetHosDailyLogSelectedKey,
} from '#driver/hos/daily_log/driver_hos_daily_log_actions.ts';
import type { DriverHosDailyLogState } from '#driver/hos/daily_log/driver_hos_daily_log_state.ts';
import { initialDriverHosDailyLogState } from '#driver/hos/daily_log/driver_hos_daily_log_state.ts';

export function driverHosDailyLogReducer(state: DriverHosDailyLogState, action: Action): DriverHosDailyLogState {
  if (globalResetStateOnSignout.guard(action)) return initialDriverHosDailyLogState;
  if (driverSetHosDailyLogPendingChangesView.guard(action)) return { ...state, pendingChangesView: action.payload };
  if (driverSetHosDailyLogSelectedKey.guard(action)) return { ...state, selectedViolationKey: action.payload };
  return state;
}
