import '../../../test/apps/as_driver_app.ts';
import { describe, expect, test } from 'vitest';
import { selectDriverAuth } from '#accounts/driver_auth_selectors.ts';
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { selectGlobalBlockingAlertAlertsQueue } from '#alerts/blocking_alerts/blocking_alerts_selectors.ts';
import { selectGlobalToastMessages } from '#alerts/toasts/toast_messages_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import type { AnySelector } from '#core/store/selectors.ts';
import { withoutSecrets } from '#core/texts/secret_masking.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import {
  driverChangeViewingDriverId,
  driverReplaceDriverAuthViewingDriver,
} from '#driver/current_drivers/co_driver_actions.ts';
import {
  selectDriverHosLogSelectedDate,
  selectDriverHosTodayChartCivilDate,
} from '#driver/hos/days/chart_date_selectors.ts';
import { uncertified } from '#driver/hos/days/hos_chart.ts';
import {
  driverNavToHosDotInspectionPageDate,
  driverSelectTransferButton,
  driverSetHosLogSelectedDate,
} from '#driver/hos/days/log_date_nav_bar_actions.ts';
import { selectDriverHosEldMalfunctions } from '#driver/hos/malfunctions/malfunction_selectors.ts';
import { driverHosFetchCanadaHosReport } from '#driver/roadside_inspection/canada_report/canada_hos_report_actions.ts';
import {
  selectDriverHosCanadaHosReport,
  selectDriverHosCanadaHosReportHeaderDetailForDay,
  selectDriverHosCanadaHosReportHeaderEld,
} from '#driver/roadside_inspection/canada_report/canada_hos_report_selectors.ts';
import { initialDriverHosCanadaHosReportState } from '#driver/roadside_inspection/canada_report/canada_hos_report_state.ts';
import { selectDriverHosCanadaHosReportDutyStatusEventsForSelectedChartDate } from '#driver/roadside_inspection/canada_report/day_events_selectors.ts';
import { makeCertificationRow } from '#driver/roadside_inspection/canada_report/event_rows.ts';
import {
  selectDriverHosDotInspectionPageAdditionalHoursEvents,
  selectDriverHosDotInspectionPageAuthCertDiagnosticMalfunctionEvents,
  selectDriverHosDotInspectionPageAuthCertDiagnosticMalfunctionEventsForUnassignedDriver,
  selectDriverHosDotInspectionPageCommentsRemarksAnnotationsEventsEvents,
  selectDriverHosDotInspectionPageCycleZoneDeferralEventsEvents,
  selectDriverHosDotInspectionPageDutyStatusChangeEvents,
  selectDriverHosDotInspectionPageDutyStatusChangeEventsForUnassignedDriver,
  selectDriverHosDotInspectionPageEngineEvents,
  selectDriverHosDotInspectionPageEngineEventsForUnassignedDriver,
} from '#driver/roadside_inspection/canada_report/event_rows_selectors.ts';
import {
  driverHosRoadsideInspectionLockScreenAttemptPin,
  driverHosRoadsideInspectionLockScreenSetPin,
  driverHosRoadsideInspectionReturnToReport,
} from '#driver/roadside_inspection/lock/lock_screen_actions.ts';
import { selectDriverHosDotInspectionIsLocked } from '#driver/roadside_inspection/lock/lock_screen_selectors.ts';
import { selectDriverHosDotInspectionLogsValues } from '#driver/roadside_inspection/us_report/logs_table_selectors.ts';
import { selectDriverHosDotInspectionDiagnosticsTableRowValues } from '#driver/roadside_inspection/us_report/vehicle_tables_selectors.ts';
import { selectDriverCurrentPath, selectDriverRouteHistory } from '#driver/routes/driver_route_selectors.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import {
  globalClearNavigationHistory,
  globalNavigate,
  globalPopNavigation,
  globalPopNavigationTo,
} from '#navigation/navigation_actions.ts';
import type { DemoDriver } from '../../../local/cloud/demo/drivers.ts';
import { demoDrivers } from '../../../local/cloud/demo/drivers.ts';
import { certifyDay, changeChart } from '../../../local/cloud/hours/charts.ts';
import { hoursOf } from '../../../local/cloud/hours/driver_hours.ts';
import { levers } from '../../../local/levers/levers.ts';
import { worldNowMs } from '../../../local/world_clock.ts';
import type { DriverApp } from '../../../test/apps/driver_app.ts';
import { startDriverApp } from '../../../test/apps/driver_app.ts';

const Paths = KorvaneDriverPaths;

async function openReport(app: DriverApp, daysAgo = 0): Promise<void> {
  await app.until(selectDriverHosTodayChartCivilDate);
  const today = app.select(selectDriverHosTodayChartCivilDate);
  if (today) app.dispatch(driverNavToHosDotInspectionPageDate(today.addDays(-daysAgo)));
}

async function start(username: DemoDriver, nowMs?: number): Promise<DriverApp> {
  const app = await startDriverApp(nowMs ? { nowMs } : {});
  await app.signIn(username);
  await app.pass(1000);
  return app;
}

describe('the lock', () => {
  async function lock(): Promise<DriverApp> {
    const app = await start('maria');
    app.dispatch(globalNavigate(Paths.hosHome));
    app.dispatch(globalNavigate(Paths.hosDotInspectionLockScreenSet));
    app.dispatch(driverHosRoadsideInspectionLockScreenSetPin('4711'));
    await openReport(app);
    return app;
  }
  const message = () =>
    globalEnqueueBaseBlockingAlert({ title: 'From the office', primaryButtonText: 'OK', highPriority: true });

  test('whatever leads away ends at the PIN, and from there back at the report', async () => {
    const app = await lock();
    const waysOut = [
      globalNavigate(Paths.drivingRestModePopup),
      globalPopNavigation(),
      globalPopNavigationTo(Paths.home),
      globalClearNavigationHistory(),
      globalNavigate('/driver/nowhere'),
    ];
    for (const wayOut of waysOut) {
      app.dispatch(wayOut);
      expect(app.select(selectDriverCurrentPath)).toBe(Paths.hosDotInspectionLockScreenOpen);
      expect(
        app.select(selectDriverRouteHistory).filter(({ path }) => !/dotInspection(LockScreenOpen)?$/.test(path)),
      ).toEqual([]);
      app.dispatch(driverHosRoadsideInspectionReturnToReport());
      expect(app.select(selectDriverCurrentPath)).toBe(Paths.hosDotInspection);
    }
  });

  test.each([3, 8])('the report begins with today, also after a look at the day %i days ago', async (daysAgo) => {
    const app = await lock();
    const today = app.select(selectDriverHosLogSelectedDate);
    app.dispatch(driverSetHosLogSelectedDate(today?.addDays(-daysAgo)));
    app.dispatch(driverHosRoadsideInspectionReturnToReport());
    expect(app.select(selectDriverHosLogSelectedDate)).toEqual(today);
  });

  test("the driver's alerts and push messages wait, block no transfer, and come after the right PIN", async () => {
    const app = await lock();
    expect(app.phone.push.isHeldBack).toBe(true);
    app.dispatch(message());
    app.dispatch(driverHosRoadsideInspectionLockScreenAttemptPin('4712'));
    expect(app.alert).toBeUndefined();
    app.dispatch(driverSelectTransferButton());
    expect(app.alert?.key).toBe('driverHosTransferLogs');
    app.press();
    app.dispatch(driverHosRoadsideInspectionLockScreenAttemptPin('4711'));
    expect([app.select(selectDriverCurrentPath), app.alert, app.phone.push.isHeldBack]).toMatchObject([
      Paths.hosHome,
      { title: 'From the office' },
      false,
    ]);
  });

  test('a sign-out gets through, and drops the PIN and what waited', async () => {
    const app = await lock();
    app.dispatch(message());
    await app.signOut();
    expect([
      app.select(selectDriverHosDotInspectionIsLocked),
      app.select(selectGlobalBlockingAlertAlertsQueue),
      app.phone.push.isHeldBack,
    ]).toEqual([false, [], false]);
  });

  test('the PIN is a secret, and what only sounds like one is none', () => {
    const actions = [
      driverHosRoadsideInspectionLockScreenSetPin('4711'),
      driverHosRoadsideInspectionLockScreenAttemptPin('4711'),
    ];
    expect(actions.map(({ type, payload }) => withoutSecrets(payload, type))).toEqual(['[hidden]', '[hidden]']);
    expect(withoutSecrets({ lock: { pin: '4711' }, shipping: 'a', pinned: 'b' })).toEqual({
      lock: { pin: '[hidden]' },
      shipping: 'a',
      pinned: 'b',
    });
  });
});

describe('the Canadian report', () => {
  const hasAnswer = (state: RootState) => selectDriverHosCanadaHosReportHeaderEld(state).id;

  test('a fortnight fills all nine tables, and every day has its header', async () => {
    const app = await start('marc');
    await openReport(app);
    await app.until(hasAnswer);
    const tables = new Set<AnySelector>([
      selectDriverHosDotInspectionPageDutyStatusChangeEvents,
      selectDriverHosDotInspectionPageAuthCertDiagnosticMalfunctionEvents,
      selectDriverHosDotInspectionPageCycleZoneDeferralEventsEvents,
      selectDriverHosDotInspectionPageCommentsRemarksAnnotationsEventsEvents,
      selectDriverHosDotInspectionPageAdditionalHoursEvents,
      selectDriverHosDotInspectionPageEngineEvents,
      selectDriverHosDotInspectionPageDutyStatusChangeEventsForUnassignedDriver,
      selectDriverHosDotInspectionPageAuthCertDiagnosticMalfunctionEventsForUnassignedDriver,
      selectDriverHosDotInspectionPageEngineEventsForUnassignedDriver,
    ]);
    const changes = new Set<string | undefined>();
    for (let day = 0; day <= 14; day += 1) {
      expect(app.select(selectDriverHosCanadaHosReportHeaderDetailForDay)).toBeDefined();
      for (const table of tables) if (!deepEquals(app.select(table), [])) tables.delete(table);
      for (const { values } of app.select(selectDriverHosDotInspectionPageCycleZoneDeferralEventsEvents))
        for (const row of values) changes.add(row.eventType.split('\n')[0]);
      app.dispatch(driverSetHosLogSelectedDate(app.select(selectDriverHosLogSelectedDate)?.addDays(-1)));
    }
    expect(tables.size).toBe(0);
    expect([...changes].sort()).toEqual([
      'Cycle 1 (7 days)',
      'Cycle 2 (14 days)',
      'Off-Duty Time Deferral Day 1 (1:00)',
      'Off-Duty Time Deferral Day 2 (1:00)',
      'Operating Zone 1',
      'Operating Zone 3',
    ]);
  });

  test('a day that is certified again after an edit lists both certifications', async () => {
    const app = await start('marc');
    const { startMs = 0 } = hoursOf(demoDrivers.marc).hosCharts.findLast(({ submitted }) => submitted) ?? {};
    changeChart(demoDrivers.marc, startMs, uncertified);
    for (const laterMs of [0, 1]) certifyDay(demoDrivers.marc, startMs, worldNowMs() - 10 + laterMs);
    await openReport(app);
    await app.until(hasAnswer);
    const { certificationEvents } = app.select(selectDriverHosCanadaHosReport);
    expect(
      certificationEvents.filter(({ dateOfCertMs }) => dateOfCertMs === startMs).map(makeCertificationRow),
    ).toMatchObject([{ eventType: 'Certification' }, { eventType: 'Re-Certification of RODS (1)' }]);
  });

  test('after three seconds the own logs show without a toast, and the late answer still counts', async () => {
    const app = await start('luc');
    app.line.delayMs = 8000;
    await openReport(app, 1);
    await app.pass(3500);
    expect(app.select(selectDriverHosCanadaHosReportDutyStatusEventsForSelectedChartDate)).not.toEqual([]);
    expect([app.select(hasAnswer), app.select(selectGlobalToastMessages)]).toEqual(['', []]);
    await app.until(hasAnswer);
  });

  test('the report stays when the backend names a viewed driver who is not on this phone', async () => {
    const app = await start('luc');
    await openReport(app);
    await app.until(hasAnswer);
    const report = app.select(selectDriverHosCanadaHosReport);
    app.dispatch(
      driverReplaceDriverAuthViewingDriver({ ...app.select(selectDriverAuth), viewingDriverId: demoDrivers.claire }),
    );
    expect(app.select(selectDriverHosCanadaHosReport)).toBe(report);
  });

  test("a co-driver sees neither the other's report nor his late answer", async () => {
    const app = await start('luc');
    await app.addCoDriver('claire');
    app.dispatch(driverChangeViewingDriverId(demoDrivers.luc));
    await app.untilSent();
    await openReport(app);
    await app.until(hasAnswer);
    app.line.delayMs = 1000;
    app.dispatch(driverHosFetchCanadaHosReport());
    app.dispatch(driverChangeViewingDriverId(demoDrivers.claire));
    await app.pass(10_000);
    expect(app.select(selectDriverHosCanadaHosReport)).toBe(initialDriverHosCanadaHosReportState);
  });
});

test('where the day begins at noon, the newest page also has the events since midnight', async () => {
  const app = await start('noah', Date.UTC(2024, 5, 3, 14));
  levers.recordMalfunction({ driverId: demoDrivers.noah, code: 'P', isLogged: true });
  await openReport(app);
  await app.until((state) => selectDriverHosEldMalfunctions(state)?.length);
  expect(app.select(selectDriverHosLogSelectedDate)?.day).toBe(2);
  expect(
    app.select(selectDriverHosDotInspectionDiagnosticsTableRowValues).map(({ rowValues }) => rowValues[2]),
  ).toEqual(['Malfunction: Power']);
});

test("a heartbeat changes only today's last row of the US report", async () => {
  const app = await start('tom');
  await openReport(app);
  await app.pass(2000);
  const before = app.select(selectDriverHosDotInspectionLogsValues);
  await app.pass(1000);
  const changed = app
    .select(selectDriverHosDotInspectionLogsValues)
    .flatMap((row, index) => (row === before[index] ? [] : [index]));
  expect([before.length > 5, changed]).toEqual([true, [before.length - 1]]);
});
