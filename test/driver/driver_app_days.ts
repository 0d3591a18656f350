/** Opens and compares a day of the log in the app of `driver_app.ts`. */
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangesOverlap } from '#core/time/time_ranges.ts';
import { statusShort } from '#design_system/duty_status/duty_status_entries.ts';
import { requireSelectedChart } from '#driver/hos/chart_changes/chart_sync_commands.ts';
import { selectDriverHosChartDetailForSelectedChartDate } from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosTodayChartCivilDate } from '#driver/hos/days/chart_date_selectors.ts';
import type { HosChartDetail } from '#driver/hos/days/hos_chart_types.ts';
import { driverNavToHosDailyLogPageDate } from '#driver/hos/days/log_date_nav_bar_actions.ts';
import {
  driverHosEditBeginNew,
  driverHosValidateThenSubmitLogEdit,
} from '#driver/hos/graph_edit/driver_hos_graph_edit_actions.ts';
import { selectDriverHosGraphEditViolationInvalidatedAt } from '#driver/hos/graph_edit/driver_hos_graph_edit_selectors.ts';
import { cutHosLogsWithinTimeRange } from '#driver/hos/logs/hos_log_rows.ts';
import { withoutRepetitions } from '#driver/hos/logs/log_list.ts';
import type { DriverHosDriverState } from '#driver/hos_state/driver_hos_eld_types.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import type { FormKey, FormValues } from '#frame/forms/forms_constants.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { msToHourMin } from '#localization/duration_texts.ts';
import type { DriverApp } from '../apps/driver_app.ts';

/** For a download to follow an upload, when the change is no longer laid over it. */
export const QUIET_MS = 20 * MILLISECONDS_IN_SECOND;

/** What a driver or an inspector would read of the day, in the same words for the phone and for the cloud. */
export function describeDay(
  hours: Pick<DriverHosDriverState, 'hosLogs' | 'hosCharts' | 'pendingCarrierEdits'> | undefined,
  day: TimeRange,
) {
  // Without hours the day reads as an empty one: no logs, no chart fields, and 0 for both counts.
  const { hosLogs = [], hosCharts = [], pendingCarrierEdits = [] } = hours ?? {};
  // Found by its exact start, so the range must begin where the chart does, whatever hour the
  // driver's day starts at.
  const chart = hosCharts.find(({ startMs }) => startMs === day.startMs);
  // Neighbouring logs of the same status count as one, so a log that changes nothing makes no
  // difference between the phone and the cloud.
  const changes = withoutRepetitions(
    cutHosLogsWithinTimeRange(day, hosLogs),
    false,
    (a, b) => a.dutyStatus === b.dutyStatus,
  );
  // Time since the start of the day, not the time on the clock: if the day starts at noon, a log
  // at 13:30 reads as an hour and a half.
  const logs = changes.map(
    ({ dutyStatus, logAtMs }) => `${statusShort(dutyStatus)} ${msToHourMin(logAtMs - day.startMs)}`,
  );
  // The uncertified days are counted over all charts given, not just this day's. A chart that
  // starts exactly 180 days before the day is already left out.
  return {
    logs: logs.join(', '),
    submitted: chart?.submitted,
    trailerName: chart?.trailerName,
    shippingDocs: chart?.shippingDocs,
    additionalHoursOption: chart?.additionalHoursOption,
    remarks: chart?.remarks.map(({ notes }) => notes),
    uncertifiedDays: hosCharts.filter(
      ({ submitted, startMs }) => !submitted && startMs > day.startMs - 180 * MILLISECONDS_IN_DAY,
    ).length,
    edits: pendingCarrierEdits.filter((edit) => timeRangesOverlap(edit, day)).length,
  };
}

/**
 * Counts back from the driver's own today, so 0 opens today and 2 the day before yesterday.
 */
export async function openDay(app: DriverApp, daysAgo: number): Promise<HosChartDetail> {
  await app.until(selectDriverHosTodayChartCivilDate);
  const today = app.select(selectDriverHosTodayChartCivilDate);
  if (today) app.dispatch(driverNavToHosDailyLogPageDate(today.addDays(-daysAgo)));
  await app.until(selectDriverHosChartDetailForSelectedChartDate);
  await app.pass(MILLISECONDS_IN_SECOND);
  // Closing one alert may bring up the next, hence a loop. It relies on each press taking the
  // shown alert away.
  while (app.alert) app.press();
  return app.select(requireSelectedChart);
}

/**
 * Sends one action per field in the order given, so a later field meets the effects of the earlier
 * ones.
 */
export function fillForms(app: DriverApp, fields: Partial<FormValues>): void {
  for (const [field, value] of Object.entries(fields))
    app.dispatch(globalChangeField({ field: field as FormKey, value }));
}

/** Through the edit page, whatever it warns of. */
export async function editLogOnPage(app: DriverApp, range: TimeRange, dutyStatusId: DutyStatusId): Promise<void> {
  // The edit has to begin before its fields are filled, or beginning it could replace them.
  app.dispatch(driverHosEditBeginNew());
  await app.pass(MILLISECONDS_IN_SECOND);
  fillForms(app, {
    'driverHosGraphEdit.startTimeMs': range.startMs,
    'driverHosGraphEdit.endTimeMs': range.endMs,
    'driverHosGraphEdit.dutyStatusId': dutyStatusId,
    'driverHosGraphEdit.remark': 'Forgot it',
  });
  // The new values make the last judgement of violations out of date; submitting waits until it is
  // no longer marked so.
  await app.until((state) => selectDriverHosGraphEditViolationInvalidatedAt(state) === undefined);
  app.dispatch(driverHosValidateThenSubmitLogEdit());
  // The button is there when the page has something to warn of; without a warning the edit has
  // already gone through.
  if (app.alertButtons.has('reusable-verb-proceed')) app.press('reusable-verb-proceed');
  await app.pass(MILLISECONDS_IN_SECOND);
}
