/*
 * Runs the chart commands through a started app: a test sets up days, sends actions or presses an
 * answer, and then compares the stored charts, the queued mutations, the alerts and the path. Most
 * expectations check the store and the queue together, because a change has to show at once and
 * also be on its way to the server. The cases go from the trailer and the shipping ids to remarks
 * and then to certification. Days are written as month and day, and 06-10 is today unless a test
 * sets `now`.
 */
import { describe, expect, test } from 'vitest';
import { globalDequeuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { containsMs } from '#core/time/time_ranges.ts';
import {
  driverHosAddShippingDocsToTodaysChartForAllDrivers,
  driverHosOnPressCertifyCharts,
  driverHosUpdateChartShippingDocsOrTrailer,
  driverHosValidateChartThenNavigateToCertifyLogPage,
  driverOnPressAddRemarkSave,
  driverOnPressDeleteRemark,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import type { ChartFieldEdit } from '#driver/hos/chart_changes/chart_change_types.ts';
import { selectDriverHasCertifiedLogs } from '#driver/hos/charts/unsubmitted_charts_selectors.ts';
import { selectDriverHosAddRemarkPageRemark } from '#driver/hos/daily_log/remark_form_selectors.ts';
import { driverReplaceHosEldState } from '#driver/hos_state/driver_hos_eld_actions.ts';
import { selectDriverHosEld, selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import {
  navigateToBulkCertifyHosLog,
  navigateToDriverHosAddRemarkPage,
  navigateToDriverHosDailyLogPage,
  navigateToDriverHosHomePage,
  navigateToSingleCertifyHosLog,
} from '#navigation/navigate_to_driver_actions.ts';
import type { DaysOptions } from '#test/driver/driver_days.ts';
import { at, CODRIVER_ID, noon, sixMonths, startDays, underCanadaEld, ZONE } from '#test/driver/driver_days.ts';
import { DRIVER_ID } from '#test/driver/driver_hours_state.ts';

type App = ReturnType<typeof startDays>;

/**
 * A queued mutation holds its chart actions as one JSON string, and the lists of several mutations
 * are flattened into one in queue order. Use it only where each queued mutation has an
 * `actionsString`; for one without it, `String(undefined)` is no JSON and the parse throws.
 */
const chartActions = (app: App) => app.queued().flatMap(({ variables }) => JSON.parse(String(variables.actionsString)));
/**
 * Looks for the chart that contains 13:00 of the day, an hour that suits both kinds of day start:
 * a chart from midnight and one from noon each contain 13:00 of the date on which they begin.
 * Undefined means that the day has no stored chart.
 */
const storedChart = (app: App, day: string, driverId = DRIVER_ID) =>
  app
    .select(selectDriverHosLogsStateByDriverId)
    [driverId]?.hosCharts.find((chart) => containsMs(chart, at(`${day} 13:00`)));
/**
 * Names no day, so the edit goes to the day that the test's options have selected.
 */
const editField = (type: ChartFieldEdit['type'], newValue: string) =>
  driverHosUpdateChartShippingDocsOrTrailer({ type, newValue, driverId: DRIVER_ID, isAuto: false });

describe('the trailer and the shipping ids', () => {
  const team = { selected: '06-10', charts: { '06-10': { shippingDocs: 'A, B' } }, codriver: {} };

  // The columns are the options, the day to look up, its expected start and the hour at which days
  // start. In the last row the day runs from 03-08 12:00 to 03-09 12:00 across the change to
  // summer time, hence 23 hours; its start must still be noon by the clock.
  test.each<[string, DaysOptions, string, string, number]>([
    ['a day without a chart', {}, '06-09', '06-09 00:00', 0],
    ['an earlier day of a team', { codriver: {} }, '06-09', '06-09 00:00', 0],
    ['a day of 23 hours from noon', { ...noon, now: '03-12 10:00', selected: '03-08' }, '03-08', '03-08 12:00', 12],
  ])('of %s are set at once, and queued', async (_, options, day, start, dayStartHour) => {
    const app = startDays(options);
    // Two edits in a row on a day that may have no chart yet: the first inserts it, and the second
    // must find that chart and keep its trailer. They stay two entries in the queue, in the order
    // of sending.
    await app.send(editField('trailer', 'T7'), editField('shippingIds', 'A'));
    expect(storedChart(app, day)).toMatchObject({ trailerName: 'T7', shippingDocs: 'A', submitted: false });
    const common = {
      dayStartMs: at(start),
      driverId: DRIVER_ID,
      isAuto: false,
      orgId: 1,
      timezone: ZONE,
      dayStartHour,
    };
    expect(chartActions(app)).toEqual([
      { type: 'SYNCED_UPDATE_CHART_TRAILER_NAME', payload: { ...common, trailerName: 'T7' } },
      { type: 'SYNCED_UPDATE_CHART_SHIPPING_DOCS', payload: { ...common, shippingDocs: 'A' } },
    ]);
  });

  // The driver starts with 'A, B'. Setting 'B, C' for all adds to the ids, giving 'A, B, C'
  // without a second B, whereas setting it for one driver replaces them with 'B, C'. A trailer is
  // replaced under both answers. Undefined in the last column means that the codriver's day was
  // not touched.
  test.each([
    ['shippingIds', 'shipping ID', 'hosDailyLogPage-verb-yesSetForAll', 'shippingDocs', 'A, B, C', 'B, C'],
    ['shippingIds', 'shipping ID', 'hosDailyLogPage-verb-noSetForOnlyMe', 'shippingDocs', 'B, C', undefined],
    ['trailer', 'trailer', 'hosDailyLogPage-verb-yesSetForAll', 'trailerName', 'B, C', 'B, C'],
    ['trailer', 'trailer', 'hosDailyLogPage-verb-noSetForOnlyMe', 'trailerName', 'B, C', undefined],
  ] as const)("a team is asked about today's %s (%s): %s", async (type, name, answer, field, own, codrivers) => {
    const app = startDays(team);
    await app.send(editField(type, 'B, C'));
    // While the question is open nothing may be queued; the change begins with the answer.
    expect([app.alertTitle(), app.queued()]).toEqual([`Set this ${name} for eli, as well?`, []]);
    await app.press(answer);
    expect([storedChart(app, '06-10')?.[field], storedChart(app, '06-10', CODRIVER_ID)?.[field]]).toEqual([
      own,
      codrivers,
    ]);
  });

  test.each([
    ['waits', false],
    ['has just been sent', true],
  ])('an id is not lost to a download while it %s', async (_, isSent) => {
    const app = startDays({ ...team, codriver: { hosCharts: [] } });
    // Taken before C is added, so putting this state back later acts as a download that doesn't
    // know of C yet.
    const downloaded = app.select(selectDriverHosEld);
    const add = (id: string) => driverHosAddShippingDocsToTodaysChartForAllDrivers({ newShippingDocs: [id] });
    await app.send(add('C'));
    // Reports the queued changes as delivered, which empties the queue. C is then neither waiting
    // nor in the older download, and must still survive.
    for (const { uuid } of isSent ? app.queued() : []) {
      await app.send(globalDequeuePendingAction({ queueId: QueueId.driverHosEld, uuid, isSuccessful: true }));
    }
    await app.send(driverReplaceHosEldState(downloaded), add('D'));
    // Adding D queues one change for each of the two drivers, so the last two entries are the ones
    // to look at; in the waiting case those for C still stand before them. The driver had 'A, B'
    // and gets 'A, B, C, D', the codriver had no chart and gets 'C, D'.
    expect(
      chartActions(app)
        .slice(-2)
        .map(({ payload }) => payload.shippingDocs),
    ).toEqual(['A, B, C, D', 'C, D']);
  });

  // An unstored day such as 06-09 gets a chart inserted, but 01-01 has none to offer, so the edit
  // ends quietly: nothing is queued and no error is reported.
  test('of a date without a chart are left alone', async () => {
    const app = startDays({ selected: '01-01' });
    await app.send(editField('trailer', 'T7'));
    expect([app.queued(), app.errors()]).toEqual([[], []]);
  });
});

describe('a remark', () => {
  const forms = { 'driverAddRemark.remark': 'At the gate', 'driverAddRemark.timeMs': at('10:00') };
  // Holds the action creators and not the actions; they are called in this order when the test
  // sends them, so the form page is open before the save.
  const save = [navigateToDriverHosDailyLogPage, navigateToDriverHosAddRemarkPage, driverOnPressAddRemarkSave];

  // The last column is the number of remarks expected, 1 or 0. It sizes both the stored list and
  // the list of queued actions, so a remark that is refused must appear in neither.
  test.each<[string, DaysOptions, number]>([
    ['is saved', { forms }, 1],
    ['needs a day', { forms, selected: null }, 0],
    ['needs a time', { forms: { 'driverAddRemark.remark': 'At the gate' } }, 0],
  ])('%s, and its page closes with an empty form', async (_, options, count) => {
    const app = startDays(options);
    await app.send(...save.map((make) => make()));
    expect(storedChart(app, '06-09')?.remarks ?? []).toEqual(
      Array(count).fill({ id: expect.any(Number), timeMs: at('10:00'), notes: 'At the gate' }),
    );
    expect(chartActions(app).map(({ type }) => type)).toEqual(Array(count).fill('SYNCED_CREATE_REMARK'));
    // Holds for the refused rows too: the page closes and the form is emptied even if nothing was
    // saved.
    expect([app.path(), app.select(selectDriverHosAddRemarkPageRemark)]).toEqual([
      KorvaneDriverPaths.hosDailyLog,
      cleanFormValue,
    ]);
  });

  // `left` is the number of remarks that remain, and `1 - left` the number of queued changes:
  // cancelling keeps 1 and queues 0, confirming keeps 0 and queues 1. The remark has id 0, so a
  // check for a truthy id would fail here.
  test.each([
    ['reusable-verb-cancel', 1],
    ['reusable-prompt-deleteRemark', 0],
  ])('is deleted only after a question: %s', async (answer, left) => {
    const app = startDays({ charts: { '06-09': { remarks: [{ id: 0, timeMs: at('10:00'), notes: 'Gate' }] } } });
    await app.send(driverOnPressDeleteRemark({ driverId: DRIVER_ID, remarkId: 0 }));
    await app.press(answer);
    expect([storedChart(app, '06-09')?.remarks.length, app.queued().length]).toEqual([left, 1 - left]);
  });
});

describe('certifying', () => {
  // Everything up to 06-06 is submitted, which leaves 06-07, 06-08 and 06-09 to certify before
  // today, 06-10.
  const threeOpen = { charts: { '2024-12-01..06-06': { submitted: true } } };
  const certifyAll = () => [
    navigateToDriverHosHomePage(),
    navigateToBulkCertifyHosLog(),
    driverHosOnPressCertifyCharts(),
  ];

  // The alert appears only in the row where ids are required and the field is empty. Navigation is
  // then held back, so the path is still undefined.
  test.each([
    [false, '', undefined],
    [true, 'A', undefined],
    [true, '', 'Missing Shipping IDs'],
  ])('with ids required %s and "%s" entered', async (shippingDocsRequired, shippingDocs, alert) => {
    const app = startDays({ eldSettings: { shippingDocsRequired }, charts: { '06-09': { shippingDocs } } });
    await app.send(driverHosValidateChartThenNavigateToCertifyLogPage());
    expect([app.alertTitle(), app.path()]).toEqual([alert, alert ? undefined : '/driver/hos/certifyLog/single']);
  });

  // The order of the days is part of the expectation: the last month is sent oldest first, six
  // months newest first. In the last row it is 09:00 on 06-10, so the day that began on 06-09 at
  // 12:00 is still running and is left out.
  test.each<[string, DaysOptions, readonly string[]]>([
    ['the last month', {}, ['06-07 00:00', '06-08 00:00', '06-09 00:00']],
    ['six months', sixMonths, ['06-09 00:00', '06-08 00:00', '06-07 00:00']],
    [
      'days from noon, without the one that runs',
      { ...sixMonths, ...noon, now: '06-10 09:00' },
      ['06-08 12:00', '06-07 12:00'],
    ],
  ])('%s at once is one change, and closes the page', async (_, options, days) => {
    const app = startDays({ ...threeOpen, ...options });
    await app.send(...certifyAll());
    const charts = days.map((day) => ({ dayStartMs: at(day), timezone: ZONE }));
    expect(app.queued()).toMatchObject([
      { mutation: 'BrixDriverBatchCertifyHosCharts', variables: { orgId: 1, driverId: DRIVER_ID, charts } },
    ]);
    expect([app.select(selectDriverHasCertifiedLogs), app.path()]).toEqual([true, KorvaneDriverPaths.hosHome]);
  });

  // Three open days give three queued actions, and the list in each still has the length 3.
  test('without the bulk endpoint is one change for each day, and each names all', async () => {
    const app = startDays({ ...threeOpen, features: { useBulkCertifyDriverHosChartsEndpoint: false } });
    await app.send(...certifyAll());
    expect(chartActions(app).map(({ type, payload }) => [type, payload.dayStartMsList.length])).toEqual(
      Array(3).fill(['SYNCED_SUBMIT_CHARTS', 3]),
    );
  });

  // With no open day the command reports an error and queues nothing, and the driver stays on the
  // bulk page.
  test('nothing fails, and the page stays', async () => {
    const app = startDays({ charts: { '05-01..06-09': { submitted: true } } });
    await app.send(...certifyAll());
    expect([app.errors(), app.queued(), app.path()]).toEqual([
      ['unsubmitted charts not found'],
      [],
      '/driver/hos/certifyLog/bulk',
    ]);
  });

  // Certifying 06-09 alone must leave 06-08 without a chart. The path remains on the single page
  // because a wizard is active, and the alert about the vehicle doesn't undo the certification.
  test('one day in a wizard leaves the page to the wizard; in Canada a missing vehicle is named', async () => {
    const driverWizards = { driverWizards: { [DRIVER_ID]: { wizards: {}, currentWizardIsActive: true } } };
    const app = startDays({ ...underCanadaEld(), slices: { driverWizards } });
    await app.send(navigateToSingleCertifyHosLog(), driverHosOnPressCertifyCharts());
    expect([storedChart(app, '06-09')?.submitted, storedChart(app, '06-08')]).toEqual([true, undefined]);
    expect([app.path(), app.alertTitle()]).toEqual(['/driver/hos/certifyLog/single', 'No Vehicle Selected']);
  });
});
