/** Brings a day under review, however far back it lies. */

import type { RootState } from '#app/root_state.ts';
import type { Action } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import type { CivilDate } from '#core/time/civil_date.ts';
import { driverHosCarrierEditUpdateStateToNextPendingChartState } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import { newHosChartTimeFromCivilDateAndTimezone } from '#driver/hos/days/hos_chart.ts';
import { driverSetHosLogSelectedDate } from '#driver/hos/days/log_date_nav_bar_actions.ts';
import {
  selectDriverHosDisplayedDurationMs,
  selectDriverHosDisplayedEndMsWithMinutePrecision,
} from '#driver/hos/days/query_window_selectors.ts';
import {
  driverHosResetHosEldQueryWindowEndMs,
  driverHosUpdateHosEldQueryWindowEndMs,
} from '#driver/hos/download/query_window_actions.ts';
import { selectDriverHosEldIsInOldQueryWindow } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import {
  selectDriverHosSettingsDayStartHour,
  selectDriverHosSettingsTimezone,
} from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { selectDriverCanHandleSixMonthsOfCarrierEdits } from '#frame/feature_flags/driver_features_selectors.ts';
import { navigateToDriverHosCarrierEditsPage } from '#navigation/navigate_to_driver_actions.ts';

/** The carrier can edit six months. */
const MAX_MONTHS_BACK = 6;

export function driverHosCarrierEditNavigateToPendingChartCommand(date: CivilDate | undefined): Command<void> {
  return makeCommand('driverHosCarrierEditNavigateToPendingChartCommand', async (_getState, dispatch) => {
    dispatch(driverHosCarrierEditUpdateStateToNextPendingChartState(date));
    dispatch(navigateToDriverHosCarrierEditsPage());
  });
}

export function driverHosCarrierEditUpdateStateToNextPendingChartStateCommand(
  date: CivilDate | undefined,
): Command<void> {
  return makeCommand('driverHosCarrierEditUpdateStateToNextPendingChartStateCommand', async (getState, dispatch) => {
    const state = getState();
    dispatch(driverSetHosLogSelectedDate(date));
    const move = date && selectDriverCanHandleSixMonthsOfCarrierEdits(state) && moveWindowTo(date, state);
    if (move) dispatch(move);
  });
}

/** Undefined where the day is loaded already. */
function moveWindowTo(date: CivilDate, state: RootState): Action | undefined {
  const monthMs = selectDriverHosDisplayedDurationMs(state);
  const shownEndMs = selectDriverHosDisplayedEndMsWithMinutePrecision(state);
  const nowMs = selectGlobalNowMsWithMinutesPrecision(state);
  const isBeforeMonth = (endMs: number) => date.utcDateStartMs < endMs - monthMs;

  let endMs = date.utcDateStartMs > shownEndMs ? nowMs : shownEndMs;
  for (let months = 0; months < MAX_MONTHS_BACK && isBeforeMonth(endMs); months += 1) endMs -= monthMs;
  // West of Greenwich a day begins hours after its date does in UTC, so the month may end before the day.
  const day = newHosChartTimeFromCivilDateAndTimezone(
    date,
    selectDriverHosSettingsTimezone(state),
    selectDriverHosSettingsDayStartHour(state),
  );
  if (endMs <= day.startMs) endMs = day.endMs - 1;

  if (endMs >= nowMs)
    return selectDriverHosEldIsInOldQueryWindow(state) ? driverHosResetHosEldQueryWindowEndMs() : undefined;
  return endMs === shownEndMs ? undefined : driverHosUpdateHosEldQueryWindowEndMs(endMs);
}
