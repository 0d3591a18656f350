/*
 * Checks which date counts as today for a driver, which span of logs is queried, and how a picked
 * date opens a page. Most tests build one state from a few options with makeDaysState and run
 * selectors on it directly. The last test sends actions through a running app, since navigation
 * and the stored date have to be seen together. Times are written as month, day and hour, and at()
 * turns them into the milliseconds that the selectors return.
 */
import { expect, test } from 'vitest';
import type { Action } from '#core/store/actions.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import type { CivilDate } from '#core/time/civil_date.ts';
import { startOfDayMs } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import {
  selectDriverHosLogSelectedDate,
  selectDriverHosTodayChartCivilDate,
  selectDriverHosTodayChartCivilDateByDriverId,
  selectDriverNowMsWithMinutesPrecisionForSelectedDateOrUndefinedIfSelectedDateIsNotToday,
} from '#driver/hos/days/chart_date_selectors.ts';
import {
  driverNavToHosDailyLogPageDate,
  driverNavToHosDotInspectionPageDate,
} from '#driver/hos/days/log_date_nav_bar_actions.ts';
import {
  selectDriverHosDisplayedStartMsWithMinutePrecision,
  selectDriverHosQueryWindowRoundedToStartOfDay,
  selectDriverHosQueryWindowWithMinutesPrecision,
} from '#driver/hos/days/query_window_selectors.ts';
import { selectDriverHosOldLogsTimePickerNavState } from '#driver/hos/old_logs/old_logs_selectors.ts';
import { initialDriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { driverHosFetchCanadaHosReport } from '#driver/roadside_inspection/canada_report/canada_hos_report_actions.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import type { DaysOptions } from '#test/driver/driver_days.ts';
import {
  at,
  CODRIVER_ID,
  dateOf,
  dayOf,
  makeDaysState,
  noon,
  sixMonths,
  startDays,
  underCanadaEld,
} from '#test/driver/driver_days.ts';
import { DRIVER_ID } from '#test/driver/driver_hours_state.ts';

/**
 * Plain subtraction of 24-hour days is enough for the windows below. The earliest one starts 39
 * days before 05-01, on 03-23, when the US clocks have already gone forward.
 */
const DAY = MILLISECONDS_IN_DAY;

// The 25th hour shows why a day can't be taken as 24 hours. The day that began at noon on 11-01
// runs over the end of daylight saving, so 11:30 on 11-02 is 24.5 hours after its start and still
// belongs to 11-01.
test.each<[string, DaysOptions, string]>([
  ['the last minute of a day', { now: '06-10 23:59' }, '06-10'],
  ['the morning of a day that began at noon', { ...noon, now: '06-10 11:59' }, '06-09'],
  ['noon', { ...noon, now: '06-10 12:00' }, '06-10'],
  ['the 25th hour', { ...noon, now: '11-02 11:30' }, '11-01'],
  ['the first minute in Newfoundland', { eldSettings: { timezone: 'America/St_Johns' }, now: '06-10 00:00' }, '06-10'],
])('today in %s', (_, options, today) => {
  expect(dayOf(selectDriverHosTodayChartCivilDate(makeDaysState(options)))).toBe(today);
});

// One instant gives two dates: 01:00 on 06-10 for the driver is still the evening of 06-09 in Los
// Angeles. Today therefore has to be worked out for each driver id.
test('each driver has the today of his own zone and hour', () => {
  const state = makeDaysState({ now: '06-10 01:00', codriver: { eldSettings: { timezone: 'America/Los_Angeles' } } });
  expect(selectDriverHosTodayChartCivilDateByDriverId(state)).toEqual({
    [DRIVER_ID]: dateOf('06-10'),
    [CODRIVER_ID]: dateOf('06-09'),
  });
});

test('only what shows today follows the clock, and nothing does before the zone is known', () => {
  const nowIfToday = selectDriverNowMsWithMinutesPrecisionForSelectedDateOrUndefinedIfSelectedDateIsNotToday;
  const today = makeDaysState({ selected: '06-10' });
  expect(nowIfToday(today)).toBe(at('06-10 15:00'));
  expect(nowIfToday(makeDaysState())).toBeUndefined();
  // Only driverHosEld goes back to its initial value here. The rest of the state is the one that
  // gave 15:00 above, so a selected date and a clock are not enough for a result.
  expect(nowIfToday({ ...today, driverHosEld: initialDriverHosEldState })).toBeUndefined();
});

// The second and third rows store the same windowEnd, which counts only together with the
// sixMonths options; without them the window falls back to the clock.
test.each<[string, DaysOptions, string, number]>([
  ['ends now', sixMonths, '06-10 15:00', 39],
  ['ends where the driver has paged to', { ...sixMonths, windowEnd: '05-01 08:00' }, '05-01 08:00', 39],
  ['ends now without six months, whatever is stored', { windowEnd: '05-01 08:00' }, '06-10 15:00', 39],
  ['is longer in Canada', underCanadaEld(), '06-10 15:00', 45],
])('the query window %s', (_, options, end, days) => {
  const state = makeDaysState(options);
  const endMs = at(end);
  expect(selectDriverHosQueryWindowWithMinutesPrecision(state)).toEqual({
    startMs: endMs - days * DAY,
    durationMs: days * DAY,
    endMs,
  });
  // The listed part is 30 days in each row, so the query reaches 9 days further back, or 15 in
  // Canada.
  expect(selectDriverHosDisplayedStartMsWithMinutePrecision(state)).toBe(endMs - 30 * DAY);
  const midnightMs = startOfDayMs(endMs);
  // Rounding starts from the end and keeps the length. For 06-10 15:00 and 39 days the window
  // moves from 05-02 15:00 to 05-02 00:00, and the hours of 06-10 itself fall outside it.
  expect(selectDriverHosQueryWindowRoundedToStartOfDay(state)).toEqual({
    startMs: midnightMs - days * DAY,
    durationMs: days * DAY,
    endMs: midnightMs,
  });
});

// The rows come in pairs that pin each limit to one day. 05-11 15:00 is exactly 30 days before the
// clock's 06-10 15:00, and there the right arrow is off; one day earlier it is on. The left arrow
// goes off between 01-12 and 01-11.
test.each([
  ['05-11', { rightArrowDisabled: true, leftArrowDisabled: false }],
  ['05-10', { rightArrowDisabled: false, leftArrowDisabled: false }],
  ['01-12', { rightArrowDisabled: false, leftArrowDisabled: false }],
  ['01-11', { rightArrowDisabled: false, leftArrowDisabled: true }],
])('the arrows of old logs that end on %s', (end, arrows) => {
  expect(selectDriverHosOldLogsTimePickerNavState(makeDaysState({ ...sixMonths, windowEnd: `${end} 15:00` }))).toEqual(
    arrows,
  );
});

// The last two rows use the same action creator, so the state and not the caller decides which of
// the two inspection pages opens.
test.each<[string, DaysOptions, (date: CivilDate) => Action, string, boolean]>([
  ['the daily log', {}, driverNavToHosDailyLogPageDate, KorvaneDriverPaths.hosDailyLog, false],
  ['the roadside report', {}, driverNavToHosDotInspectionPageDate, KorvaneDriverPaths.hosDotInspection, false],
  [
    "Canada's report",
    underCanadaEld(),
    driverNavToHosDotInspectionPageDate,
    KorvaneDriverPaths.hosDotInspectionCanada,
    true,
  ],
])('a date opens %s, and is forgotten at the sign-out', async (_, options, open, path, isFetched) => {
  const app = startDays(options);
  await app.send(open(dateOf('06-02')));
  expect([app.path(), dayOf(app.select(selectDriverHosLogSelectedDate))]).toEqual([path, '06-02']);
  // Checked in both directions: the Canadian page must ask for its report, and the other two pages
  // must not.
  expect(app.actions.some(driverHosFetchCanadaHosReport.guard)).toBe(isFetched);
  await app.send(globalResetStateOnSignout({}));
  expect(app.select(selectDriverHosLogSelectedDate)).toBeUndefined();
});
