/*
 * Keeps the choices made on the score dashboard: the tab, the custom range, and scores or grades.
 * Each action replaces only its own fields, so a custom range outlives a change of tab, while
 * signing out restores the initial state.
 */
import type { Reducer } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { startOfDayMs, startOfNextDayMs } from '#core/time/date_time.ts';
import {
  driverScoreDashboardPageChangeDates,
  driverScoreDashboardPageChangeDateTab,
  driverScoreDashboardPageToggleEcoDrivingDisplayType,
} from '#driver/safety/score_dashboard_actions.ts';
import type { DriverScoreDashboardPageState } from '#driver/safety/score_dashboard_state.ts';
import { initialDriverScoreDashboardPageState } from '#driver/safety/score_dashboard_state.ts';

export const driverScoreDashboardPageReducer: Reducer<DriverScoreDashboardPageState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialDriverScoreDashboardPageState;
  if (driverScoreDashboardPageChangeDateTab.guard(action)) return { ...state, activeDateTab: action.payload };
  if (driverScoreDashboardPageChangeDates.guard(action)) {
    const [firstMs, lastMs] = action.payload;
    // The range is widened to whole days, up to the last millisecond before the midnight that
    // follows the last day. Setting it doesn't choose the `custom` tab; that takes its own action.
    return { ...state, startDateMs: startOfDayMs(firstMs), endDateMs: startOfNextDayMs(lastMs) - 1 };
  }
  if (driverScoreDashboardPageToggleEcoDrivingDisplayType.guard(action)) {
    return { ...state, ecoDrivingDisplayType: state.ecoDrivingDisplayType === 'grades' ? 'scores' : 'grades' };
  }
  return state;
};
