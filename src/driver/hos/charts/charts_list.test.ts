import { describe, expect, test } from 'vitest';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import {
  selectDriverHosChartsListRowsProps,
  selectDriverHosNumDisplayedDaysOnHosHomePage,
} from '#driver/hos/charts/charts_list_selectors.ts';
import { selectDriverHosPersistedHosChartsForEldCalculations } from '#driver/hos/charts/persisted_charts_selectors.ts';
import {
  selectDriverHasCertifiedLogs,
  selectDriverHosUnsubmittedChartsCount,
  selectDriverHosUnsubmittedChartsInPastSixMonths,
  selectDriverHosUnsubmittedDisplayedCharts,
} from '#driver/hos/charts/unsubmitted_charts_selectors.ts';
import {
  selectDriverHosUnsubmittedCurrentChartDaysRowProps,
  selectDriverHosUnsubmittedOldChartDaysRowProps,
} from '#driver/hos/daily_log/certification_rows_selectors.ts';
import {
  selectDriverHosHasPendingEditsOlderThanCurrentlyDisplayedDaysOnHosHome,
  selectDriverHosHasUncertifiedChartsOlderThanCurrentlyDisplayedDaysOnHosHome,
} from '#driver/hos/old_logs/old_logs_selectors.ts';
import type { DaysOptions } from '#test/driver/driver_days.ts';
import {
  between,
  carrierEdit,
  dateOf,
  dayOf,
  makeDaysState,
  noon,
  sixMonths,
  underCanadaEld,
  ZONE,
} from '#test/driver/driver_days.ts';
import { makeHoursState } from '#test/driver/driver_hours_state.ts';

const certified = { submitted: true };
const allCertified = { '2024-12-01..06-09': certified };
const open = { submitted: false };
const listed = (options: DaysOptions) => selectDriverHosChartsListRowsProps(makeDaysState(options));

describe('the list of days', () => {
  test.each<[string, DaysOptions, number]>([
    ['all is certified', { charts: allCertified }, 8],
    ['all is certified in Canada', { ...underCanadaEld(), charts: allCertified }, 15],
    ['a day 20 days back is not', { charts: { ...allCertified, '05-21': open } }, 21],
    [
      'the carrier has edited a day 25 days back',
      { charts: allCertified, pendingCarrierEdits: [carrierEdit('05-16 10:00', '05-16 11:00')] },
      26,
    ],
    ['a day 29 days back is not certified', { charts: { ...allCertified, '05-12': open } }, 30],
    ['a day 30 days back is not', { charts: { ...allCertified, '05-11': open } }, 8],
    ['old logs are shown', { ...sixMonths, charts: allCertified, windowEnd: '04-20 15:00' }, 30],
  ])('when %s', (_, options, days) => expect(listed(options)).toHaveLength(days));

  test('marks each day, and counts no yard move as time worked', () => {
    const [today, yesterday, before] = listed({
      log: ['2025-06-08: 04:00 D, 16:00 OFF', '2025-06-09: 06:00 YM, 07:00 ON, 08:00 D, 10:00 OFF'],
      charts: { '06-08': certified },
      pendingCarrierEdits: [carrierEdit('06-08 23:00', '06-09 00:00')],
      queuedCarrierEdits: [between('06-09 23:00', '06-10 01:00')],
    });
    expect(today).toMatchObject({ isToday: true, hasQueuedEdits: true, cycleUsedDurationMs: 0 });
    expect(yesterday).toEqual({
      civilDate: dateOf('06-09'),
      isToday: false,
      submitted: false,
      hasViolations: false,
      hasPendingCarrierEdits: false,
      hasQueuedEdits: true,
      cycleUsedDurationMs: 3 * MILLISECONDS_IN_HOUR,
      distanceMeters: 0,
      dayStartHour: 0,
      useMetricUnits: false,
    });
    expect(before).toMatchObject({
      submitted: true,
      hasViolations: true,
      hasPendingCarrierEdits: true,
      hasQueuedEdits: false,
    });
  });

  test('is empty before the first calculation, with nothing to certify', () => {
    const state = makeHoursState();
    expect(selectDriverHosChartsListRowsProps(state)).toBe(EMPTY_ARRAY);
    expect([selectDriverHosNumDisplayedDaysOnHosHomePage(state), selectDriverHasCertifiedLogs(state)]).toEqual([
      0,
      true,
    ]);
  });

  test.each<[string, DaysOptions, boolean, boolean]>([
    ['nothing', { charts: allCertified }, false, false],
    ['a day without a chart', { charts: { '01-01..06-09': certified } }, true, false],
    [
      'an edit',
      { charts: allCertified, pendingCarrierEdits: [carrierEdit('03-01 10:00', '03-01 11:00')] },
      false,
      true,
    ],
    [
      'nothing, if the oldest day listed is open and days start at noon',
      { ...noon, now: '06-10 09:00', charts: { ...allCertified, '05-21': open } },
      false,
      false,
    ],
  ])('says what waits before it: %s', (_, options, hasUncertified, hasEdits) => {
    const state = makeDaysState(options);
    expect(selectDriverHosHasUncertifiedChartsOlderThanCurrentlyDisplayedDaysOnHosHome(state)).toBe(hasUncertified);
    expect(selectDriverHosHasPendingEditsOlderThanCurrentlyDisplayedDaysOnHosHome(state)).toBe(hasEdits);
  });
});

describe('the days to certify', () => {
  test.each<[string, DaysOptions, number, string, string]>([
    ['six months', {}, 183, '06-09', '12-09'],
    ['a day more in UTC', { eldSettings: { timezone: 'UTC' } }, 184, '06-09', '12-08'],
    ['not the certified ones', { charts: { '2024-12-01..06-07': certified, '06-09': certified } }, 1, '06-08', '06-08'],
    ['not the day that runs until noon', { ...noon, now: '06-10 11:59' }, 182, '06-08', '12-09'],
    ['that day from noon on', { ...noon, now: '06-10 12:00' }, 183, '06-09', '12-09'],
  ])('are %s', (_, options, count, newest, oldest) => {
    const state = makeDaysState({ ...sixMonths, ...options });
    const days = selectDriverHosUnsubmittedChartsInPastSixMonths(state).map(({ civilDate }) => dayOf(civilDate));
    expect([selectDriverHosUnsubmittedChartsCount(state), days[0], days.at(-1)]).toEqual([count, newest, oldest]);
  });

  test('are without six months the 29 days before today, each with its violations', () => {
    const state = makeDaysState({ log: ['2025-06-09: 04:00 D, 16:00 OFF'] });
    expect(selectDriverHosUnsubmittedChartsCount(state)).toBe(29);
    // No break, too much driving, and the missing certification.
    expect(selectDriverHosUnsubmittedDisplayedCharts(state).at(-1)).toMatchObject({
      civilDate: dateOf('06-09'),
      numViolations: 3,
    });
    expect(selectDriverHosUnsubmittedCurrentChartDaysRowProps(state).slice(0, 2)).toEqual([
      { values: ['Mon, Jun 9', '12:00', '12:00'], color: 'red' },
      { values: ['Sun, Jun 8', '0:00', '0:00'], color: undefined },
    ]);
  });

  test.each<DaysOptions>([
    {},
    { ...noon, now: '06-10 09:00' },
    { charts: { '04-01': {}, '04-02': certified, '06-02': {}, '06-03': certified } },
  ])('stand on the certify page once each: %j', (options) => {
    const state = makeDaysState({ ...sixMonths, ...options });
    const rows = [
      ...selectDriverHosUnsubmittedCurrentChartDaysRowProps(state),
      ...selectDriverHosUnsubmittedOldChartDaysRowProps(state),
    ];
    expect(rows.map(({ values }) => values[0])).toEqual(
      selectDriverHosUnsubmittedChartsInPastSixMonths(state).map(({ civilDate }) => civilDate.format('LL')),
    );
  });

  test('are none before the first download', () => {
    const state = makeDaysState(sixMonths);
    expect(
      selectDriverHosUnsubmittedChartsCount({
        ...state,
        driverHosEld: { ...state.driverHosEld, hasDownloadedState: false },
      }),
    ).toBe(0);
  });
});

test.each<[string, DaysOptions, string, string]>([
  ['all charts without six months', {}, '12-01', '06-09'],
  ['those of the last 38 days', sixMonths, '05-03', '06-09'],
  ['those of the old logs', { ...sixMonths, windowEnd: '03-20 15:00' }, '02-10', '03-20'],
])('the engine gets %s', (_, options, first, last) => {
  const charts = selectDriverHosPersistedHosChartsForEldCalculations(
    makeDaysState({ charts: allCertified, ...options }),
  );
  expect([charts[0], charts.at(-1)].map((chart) => formatDateTime(chart?.startMs ?? 0, 'MM-DD', ZONE))).toEqual([
    first,
    last,
  ]);
});
