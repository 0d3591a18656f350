/*
 * Plays roadside inspections through the whole driver app, with a simulated cloud, trucks, phone
 * network and clock around it, and checks what an officer would read. A test signs a demo driver
 * in, lets the truck, the office or the driver do something, opens the report for a day and reads
 * the result through the app's selectors. Many cases then cut the network or restart the app and
 * expect the same report from what the phone has kept. Changes made directly in the cloud reach
 * the phone with a delay, so the tests wait for the app to settle before they go offline. This
 * import is there for its side effects and stands first, because modules are evaluated in the
 * order of their imports.
 */
import '#test/apps/as_driver_app.ts';
import { describe, expect, onTestFinished, test } from 'vitest';
import { selectDriverAuth } from '#accounts/driver_auth_selectors.ts';
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { selectGlobalBlockingAlertAlertsQueue } from '#alerts/blocking_alerts/blocking_alerts_selectors.ts';
import { selectGlobalToastMessages } from '#alerts/toasts/toast_messages_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import type { AnySelector } from '#core/store/selectors.ts';
import { withoutSecrets } from '#core/texts/secret_masking.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import {
  driverChangeViewingDriverId,
  driverReplaceDriverAuthViewingDriver,
} from '#driver/current_drivers/co_driver_actions.ts';
import { selectDriverVgDirectConnectionDeviceId } from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import { selectDriverHosSummaryDeferredTimeYesterdayMs } from '#driver/hos/calculations/driver_hos_summary_selectors.ts';
import { driverHosCarrierEditNavigateToPendingChart } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import {
  driverAcceptRejectCarrierEditsIntent,
  driverHosOnPressCertifyCharts,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverHosVehiclesForSelectedChartDate } from '#driver/hos/charts/selected_chart_carrier_selectors.ts';
import { selectDriverHosCodriversJoinString } from '#driver/hos/charts/selected_chart_codrivers_selectors.ts';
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
import { selectDriverHosCurrentlyInCanada } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { selectDriverHosEldMalfunctions } from '#driver/hos/malfunctions/malfunction_selectors.ts';
import { driverHosFetchCanadaHosReport } from '#driver/roadside_inspection/canada_report/canada_hos_report_actions.ts';
import {
  selectDriverHosCanadaHosReport,
  selectDriverHosCanadaHosReportHeaderDeferralDurationMsForDay,
  selectDriverHosCanadaHosReportHeaderDetailForDay,
  selectDriverHosCanadaHosReportHeaderEld,
  selectDriverHosCanadaHosReportHeaderMalfunctionCodesForDay,
  selectDriverHosCanadaHosReportHeaderVehiclesForDay,
} from '#driver/roadside_inspection/canada_report/canada_hos_report_selectors.ts';
import { initialDriverHosCanadaHosReportState } from '#driver/roadside_inspection/canada_report/canada_hos_report_state.ts';
import {
  selectDriverHosCanadaHosReportCertificationEventsForSelectedChartDate,
  selectDriverHosCanadaHosReportDutyStatusEventsForSelectedChartDate,
} from '#driver/roadside_inspection/canada_report/day_events_selectors.ts';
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
import { loadCanadaHosReportCommands } from '#driver/roadside_inspection/canada_report/late_canada_hos_report_commands.ts';
import {
  driverHosRoadsideInspectionLockScreenAttemptPin,
  driverHosRoadsideInspectionLockScreenSetPin,
  driverHosRoadsideInspectionNavigateAway,
  driverHosRoadsideInspectionReturnToReport,
} from '#driver/roadside_inspection/lock/lock_screen_actions.ts';
import { selectDriverHosDotInspectionIsLocked } from '#driver/roadside_inspection/lock/lock_screen_selectors.ts';
import { reportHeadSelectors } from '#driver/roadside_inspection/report_head_bindings.tsx';
import {
  selectDriverHosDotInspectionLogs,
  selectDriverHosDotInspectionLogsValues,
} from '#driver/roadside_inspection/us_report/logs_table_selectors.ts';
import {
  selectDriverHosDotInspectionDiagnosticsTableRowValues,
  selectDriverHosDotInspectionOdometerMeters,
} from '#driver/roadside_inspection/us_report/vehicle_tables_selectors.ts';
import { selectDriverHosDotInspectionDistanceMeters } from '#driver/roadside_inspection/vehicles_used_selectors.ts';
import { selectDriverCurrentPath, selectDriverRouteHistory } from '#driver/routes/driver_route_selectors.ts';
import { loadReverseGeolocator } from '#driver/vehicle_locations/reverse_geolocator.ts';
import { OFF_DUTY_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { EventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles, vehicles } from '#local/cloud/demo/vehicles.ts';
import { certifyDay, changeChart } from '#local/cloud/hours/charts.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { changeHoursSettings, makeBlankChart } from '#local/cloud/hours/hours_settings.ts';
import { claimSegment, unassignedSegmentsOf } from '#local/cloud/hours/unassigned_driving.ts';
import { levers } from '#local/levers/levers.ts';
import { truckLevers } from '#local/levers/truck_levers.ts';
import { worldNowMs } from '#local/world_clock.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import {
  globalClearNavigationHistory,
  globalNavigate,
  globalPopNavigation,
  globalPopNavigationTo,
} from '#navigation/navigation_actions.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { isLinkedToGateway, keepRecording, loseInternet, putAppInCab } from '#test/driver/cab.ts';
import { editLogOnPage, openDay } from '#test/driver/driver_app_days.ts';
import { claimVehicle, untilSettled } from '#test/driver/driver_equipment.ts';
import { instantOf } from '#test/hours/hos_scenarios.ts';
import { recordHours } from '#test/hours/hours_stories.ts';

const Paths = KorvaneDriverPaths;

/**
 * Today's date in the app depends on the driver's time zone and the hour his day starts, so the
 * report can't be opened until the app knows it. A daysAgo of 1 opens yesterday. This does not
 * wait for the backend's answer; a test that needs it waits for that itself.
 */
async function openReport(app: DriverApp, daysAgo = 0): Promise<void> {
  await app.until(selectDriverHosTodayChartCivilDate);
  const today = app.select(selectDriverHosTodayChartCivilDate);
  if (today) app.dispatch(driverNavToHosDotInspectionPageDate(today.addDays(-daysAgo)));
}

/**
 * Without nowMs the option is left out altogether, so that startDriverApp picks its own starting
 * time. The second after the sign-in gives the app time to load before a test acts.
 */
async function start(username: DemoDriver, nowMs?: number): Promise<DriverApp> {
  const app = await startDriverApp(nowMs ? { nowMs } : {});
  await app.signIn(username);
  await app.pass(1000);
  return app;
}

/** Drives the truck for a while, then stands until the drive counts as over. Returns the distance in metres. */
async function driveForAWhile(app: DriverApp, vehicleId: number): Promise<number> {
  // Read before the truck moves, as the result is the difference of two odometer readings.
  const { odometerMeters: before } = truckLevers.readTruck({ vehicleId });
  truckLevers.driveTruck({ vehicleId });
  // Eight rounds of five minutes. The truck is stopped at the end of the round that begins at
  // minute 20, so it drives for about 25 minutes and stands for the remaining 15, which is longer
  // than the five minutes after which a stop is recognised.
  for (let minute = 0; minute < 40; minute += 5) {
    app.phone.clock.sleep(5 * MILLISECONDS_IN_MINUTE);
    await app.pass(3000);
    if (minute === 20) truckLevers.stopTruck({ vehicleId });
  }
  return truckLevers.readTruck({ vehicleId }).odometerMeters - before;
}

describe('the lock', () => {
  // The order matters: the page that is open before the lock is the one the right PIN leads back
  // to, so hosHome comes first. The PIN is set before the report opens, and from then on the app
  // counts as locked.
  async function lock(): Promise<DriverApp> {
    const app = await start('maria');
    app.dispatch(globalNavigate(Paths.hosHome));
    app.dispatch(globalNavigate(Paths.hosDotInspectionLockScreenSet));
    app.dispatch(driverHosRoadsideInspectionLockScreenSetPin('4711'));
    await openReport(app);
    return app;
  }
  // A high-priority alert, the kind most likely to break through, so that its waiting proves
  // something. The function makes a new action for each test.
  const message = () =>
    globalEnqueueBaseBlockingAlert({ title: 'From the office', primaryButtonText: 'OK', highPriority: true });

  test('whatever leads away ends at the PIN, and from there back at the report', async () => {
    const app = await lock();
    // One example of each kind of navigation: opening a page, going back, going back to a given
    // page, clearing the history, and a path that does not exist.
    const waysOut = [
      globalNavigate(Paths.drivingRestModePopup),
      globalPopNavigation(),
      globalPopNavigationTo(Paths.home),
      globalClearNavigationHistory(),
      globalNavigate('/driver/nowhere'),
    ];
    // Each round ends at the report again, so that the next way out starts from the same place and
    // one failure can't hide behind another.
    for (const wayOut of waysOut) {
      app.dispatch(wayOut);
      expect(app.select(selectDriverCurrentPath)).toBe(Paths.hosDotInspectionLockScreenOpen);
      // The history may hold just the report and the page that asks for the PIN. Anything else in
      // it, even the page where the PIN was set, would be a way around the lock by going back.
      expect(
        app.select(selectDriverRouteHistory).filter(({ path }) => !/dotInspection(LockScreenOpen)?$/.test(path)),
      ).toEqual([]);
      app.dispatch(driverHosRoadsideInspectionReturnToReport());
      expect(app.select(selectDriverCurrentPath)).toBe(Paths.hosDotInspection);
    }
  });

  test('an officer who comes back from the PIN reads on at his day, but at none that the report hasn’t', async () => {
    const app = await lock();
    const today = app.select(selectDriverHosLogSelectedDate);
    // Selects a day, leaves for the PIN page and comes back, then tells which day the report
    // shows.
    const shownAfter = (daysAgo: number) => {
      app.dispatch(driverSetHosLogSelectedDate(today?.addDays(-daysAgo)));
      app.dispatch(driverHosRoadsideInspectionNavigateAway());
      app.dispatch(driverHosRoadsideInspectionReturnToReport());
      return app.select(selectDriverHosLogSelectedDate);
    };
    // The limit from both sides: seven days back is still in this report and is kept, while eight
    // days back is not and falls back to today.
    expect([shownAfter(7), shownAfter(8)]).toEqual([today?.addDays(-7), today]);
  });

  test("the driver's alerts and push messages wait, block no transfer, and come after the right PIN", async () => {
    const app = await lock();
    expect(app.phone.push.isHeldBack).toBe(true);
    app.dispatch(message());
    // A wrong PIN must not release the waiting alert either.
    app.dispatch(driverHosRoadsideInspectionLockScreenAttemptPin('4712'));
    expect(app.alert).toBeUndefined();
    // The transfer dialog belongs to the inspection, so it has to appear at once although another
    // alert is already waiting. Pressing its button clears the way for the check after the right
    // PIN.
    app.dispatch(driverSelectTransferButton());
    expect(app.alert?.key).toBe('driverHosTransferLogs');
    app.press();
    app.dispatch(driverHosRoadsideInspectionLockScreenAttemptPin('4711'));
    // One right PIN does three things together: it leads back to the page from before the lock,
    // shows the alert that waited, and lets push messages through again.
    expect([app.select(selectDriverCurrentPath), app.alert, app.phone.push.isHeldBack]).toMatchObject([
      Paths.hosHome,
      { title: 'From the office' },
      false,
    ]);
  });

  test('a sign-out gets through, and drops the PIN and what waited', async () => {
    const app = await lock();
    app.dispatch(message());
    // Signing out is the one way past the lock without the PIN. The queue must be emptied as well,
    // or the next driver on this phone would get an alert meant for the last one.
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
    // The payload is the bare PIN without a key that could give it away, so the masking has to go
    // by the action's type.
    expect(actions.map(({ type, payload }) => withoutSecrets(payload, type))).toEqual(['[hidden]', '[hidden]']);
    // A key named pin is masked even inside another object. The words "shipping" and "pinned" both
    // contain the letters "pin", and show that the match is on the whole word and not on a part of
    // it.
    expect(withoutSecrets({ lock: { pin: '4711' }, shipping: 'a', pinned: 'b' })).toEqual({
      lock: { pin: '[hidden]' },
      shipping: 'a',
      pinned: 'b',
    });
  });
});

describe('the Canadian report', () => {
  // The header's device id stays an empty string while the report is built from the phone's own
  // logs, and is filled by the backend's answer. It therefore serves both as a condition to wait
  // for and as proof of where the report comes from.
  const hasAnswer = (state: RootState) => selectDriverHosCanadaHosReportHeaderEld(state).id;

  test('a fortnight fills all nine tables, and every day has its header', async () => {
    const app = await start('marc');
    await openReport(app);
    await app.until(hasAnswer);
    // A table is struck off as soon as it has rows on some day. No single day has to fill them
    // all; an empty set at the end means that each had something to show within the fortnight.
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
    // Fifteen days, today and the fourteen before it. The header is checked before the selection
    // moves on by a day at the end of the round.
    for (let day = 0; day <= 14; day += 1) {
      expect(app.select(selectDriverHosCanadaHosReportHeaderDetailForDay)).toBeDefined();
      for (const table of tables) if (!deepEquals(app.select(table), [])) tables.delete(table);
      // The event type can run over several lines, and the first one names the change. Collected
      // in a set, a change that appears on many days counts once.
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
    // The latest day that is already signed. It is reopened next, as a day has to be unsigned
    // before it can be certified again.
    const { startMs = 0 } = hoursOf(demoDrivers.marc).hosCharts.findLast(({ submitted }) => submitted) ?? {};
    changeChart(demoDrivers.marc, startMs, uncertified);
    // Two certifications one millisecond apart, at ten and nine milliseconds before now: distinct,
    // in a known order, and neither of them in the future.
    for (const laterMs of [0, 1]) certifyDay(demoDrivers.marc, startMs, worldNowMs() - 10 + laterMs);
    await openReport(app);
    await app.until(hasAnswer);
    const { certificationEvents } = app.select(selectDriverHosCanadaHosReport);
    // The first certification carries no number; the count in brackets begins with the second one,
    // at 1.
    expect(
      certificationEvents.filter(({ dateOfCertMs }) => dateOfCertMs === startMs).map(makeCertificationRow),
    ).toMatchObject([{ eventType: 'Certification' }, { eventType: 'Re-Certification of RODS (1)' }]);
  });

  test('an office edit that the driver accepts is certified anew, and its remark names the office', async () => {
    const app = await start('luc');
    const day = await openDay(app, 1);
    // Signed an hour ago, so that the old signature can be told by its time from the one that
    // accepting the edit brings.
    certifyDay(demoDrivers.luc, day.startMs, worldNowMs() - MILLISECONDS_IN_HOUR);
    // From 18:00 to 19:00 when the day starts at midnight; the hours are counted from the start of
    // the driver's day.
    const range = { startMs: day.startMs + 18 * MILLISECONDS_IN_HOUR, endMs: day.startMs + 19 * MILLISECONDS_IN_HOUR };
    levers.proposeCarrierEdit({ driverId: demoDrivers.luc, ...range, dutyStatus: ON_DUTY_ID, notes: 'Truck wash' });
    await untilSettled(app);
    app.dispatch(driverHosCarrierEditNavigateToPendingChart(day.civilDate));
    const acceptedAtMs = worldNowMs();
    // The usernames beside this remark, one for each row that has it. The list therefore shows
    // both who is named and whether the remark appears once, twice or not at all.
    const authors = () =>
      app
        .select(selectDriverHosDotInspectionPageCommentsRemarksAnnotationsEventsEvents)
        .flatMap(({ commentAnnotation, username }) => (commentAnnotation === 'Truck wash' ? [username] : []));
    // The edit is accepted offline, so the report must first be put together from what the phone
    // has itself.
    app.goOffline();
    app.dispatch(driverAcceptRejectCarrierEditsIntent());
    await openReport(app, 1);
    await app.until(() => authors().length);
    // The remark is already there, but with an empty name. The author's name comes with the
    // backend's answer, as the last line of this test expects.
    expect(authors()).toEqual(['']);
    const [signed] = app.select(selectDriverHosCanadaHosReportCertificationEventsForSelectedChartDate);
    expect(signed?.timeMs).toBeGreaterThanOrEqual(acceptedAtMs);
    app.goOnline();
    await untilSettled(app);
    await openReport(app, 1);
    await app.until(hasAnswer);
    const certifications = app.select(selectDriverHosCanadaHosReportCertificationEventsForSelectedChartDate);
    // Code 1 is the certification from before the edit and code 2 the one that came with accepting
    // it. Offline, the phone listed its newest signature first; here the new one comes last.
    expect(certifications.map(({ eventCode }) => eventCode)).toEqual([1, 2]);
    expect(certifications.at(-1)?.timeMs).toBeGreaterThanOrEqual(acceptedAtMs);
    // Exactly one row, with a name that isn't empty. The phone's own row must have given way to
    // the backend's instead of standing beside it.
    expect(authors()).toEqual([expect.stringMatching(/./)]);
  });

  test('days that a driver signs without a network are listed as signed then, also after a restart', async () => {
    const app = await start('luc');
    const { startMs } = await openDay(app, 1);
    // The day is reopened in the cloud, and the phone has to hear of it before the network goes.
    // Otherwise it would still take the day for signed.
    changeChart(demoDrivers.luc, startMs, uncertified);
    await untilSettled(app);
    app.goOffline();
    await openDay(app, 1);
    const signedAtMs = worldNowMs();
    app.dispatch(driverHosOnPressCertifyCharts());
    await app.pass(1000);
    // The day before is certified: with the edit the driver signs it once more.
    await openDay(app, 2);
    // Counted back from the start of yesterday, this is 22:00 to 23:00 on the day before it, if
    // the day starts at midnight.
    await editLogOnPage(
      app,
      { startMs: startMs - 2 * MILLISECONDS_IN_HOUR, endMs: startMs - MILLISECONDS_IN_HOUR },
      ON_DUTY_ID,
    );
    await app.restart();
    for (const daysAgo of [1, 2]) {
      await openReport(app, daysAgo);
      // Offline there is no answer to wait for, so the duty status rows are the sign that the
      // report has been built.
      await app.until((state) => selectDriverHosCanadaHosReport(state).dutyStatusEvents.length);
      const [signed] = app.select(selectDriverHosCanadaHosReportCertificationEventsForSelectedChartDate);
      // A missing signature counts as time 0 and makes the difference hugely negative, so this
      // line fails both for a signature that is absent and for one from before the driver signed.
      expect((signed?.timeMs ?? 0) - signedAtMs).toBeGreaterThanOrEqual(0);
    }
  });

  test('a driver who signs yesterday and hands over the phone at once, still driving by his log, shows how far he has driven', async () => {
    const app = await start('luc');
    const vehicleId = demoVehicles.unit303;
    // Keeps the devices recording while the clock moves, and hands its cleanup to the test runner,
    // so that recording also ends when the test fails.
    onTestFinished(keepRecording(app.phone.clock));
    await claimVehicle(app, vehicleId);
    const { startMs } = await openDay(app, 1);
    changeChart(demoDrivers.luc, startMs, uncertified);
    await untilSettled(app);
    truckLevers.driveTruck({ vehicleId });
    // Eight rounds of ten minutes make 80 minutes of driving, and the truck is not stopped
    // afterwards: the log still says that he drives when the report opens.
    for (let i = 0; i < 8; i += 1) {
      app.phone.clock.sleep(10 * MILLISECONDS_IN_MINUTE);
      await app.pass(3000);
    }
    while (app.alert) app.press();
    await untilSettled(app);
    await openDay(app, 1);
    // The driver has looked at the report before. The network is there, and takes two seconds for his signature.
    await loadCanadaHosReportCommands();
    // Requests that contain a mutation take two seconds, others the usual time. The report's query
    // can thus overtake the signature that was sent before it.
    app.phone.http.answer = (request) =>
      app.line.send(request, { delayMs: request.body.includes('mutation ') ? 2000 : app.line.delayMs });
    app.dispatch(driverHosOnPressCertifyCharts());
    // A tenth of a second is far less than the signature's two seconds, so the report is opened
    // while the signature is still on its way.
    await app.pass(100);
    await openReport(app, 0);
    await app.until((state) => selectDriverHosCanadaHosReport(state).dutyStatusEvents.length);
    await app.pass(10_000);
    const [used] = app.select(selectDriverHosCanadaHosReportHeaderVehiclesForDay);
    // How far the report's last reading lags behind the truck's own odometer. Up to two kilometres
    // are allowed, since the truck is still moving while the report is read.
    const missingMeters = truckLevers.readTruck({ vehicleId }).odometerMeters - (used?.endOdometer ?? 0);
    expect(missingMeters).toBeLessThan(2000);
  });

  test('the driver’s last change is in it once, whether it is still on its way, there, or the network gone again', async () => {
    const app = await start('luc');
    const { startMs } = await openDay(app, 1);
    changeChart(demoDrivers.luc, startMs, uncertified);
    await untilSettled(app);
    app.goOffline();
    await claimVehicle(app, demoVehicles.unit303);
    await openDay(app, 1);
    const signedAtMs = worldNowMs();
    app.dispatch(driverHosOnPressCertifyCharts());
    await app.pass(MILLISECONDS_IN_MINUTE);
    // Checks two changes at once: how often the new signature is listed for yesterday, and which
    // truck today's header names last. Signatures from before signedAtMs are left out, so the
    // right count is 1: 0 would mean that the change is lost, 2 that the phone's copy and the
    // backend's both show.
    const read = async () => {
      await openReport(app, 1);
      await app.until((state) => selectDriverHosCanadaHosReport(state).dutyStatusEvents.length);
      await app.pass(5000);
      const signed = app.select(selectDriverHosCanadaHosReportCertificationEventsForSelectedChartDate);
      app.dispatch(driverSetHosLogSelectedDate(app.select(selectDriverHosTodayChartCivilDate)));
      const vehicles = app.select(selectDriverHosCanadaHosReportHeaderVehiclesForDay);
      return [signed.filter(({ timeMs }) => timeMs >= signedAtMs).length, vehicles.at(-1)?.name];
    };
    // The four readings are taken offline, with the change under way, offline again after it has
    // arrived, and online once more.
    const seen = [await read()];
    // Set before the network comes back, because the queued changes leave as soon as it does. At
    // 30 seconds they are still unanswered when the reading, which waits about five seconds, is
    // done.
    app.phone.http.answer = (request) =>
      app.line.send(request, { delayMs: request.body.includes('mutation ') ? 30_000 : app.line.delayMs });
    app.goOnline();
    seen.push(await read());
    await untilSettled(app);
    app.goOffline();
    seen.push(await read());
    app.goOnline();
    seen.push(await read());
    // The same pair four times: the signature once and the new truck last, whichever side the rows
    // came from.
    expect(seen).toEqual(Array(4).fill([1, 'Unit 303']));
  });

  test('what the driver corrects within an edit of the office is his own, with and without a network', async () => {
    const app = await start('luc');
    const { startMs, civilDate } = await openDay(app, 1);
    certifyDay(demoDrivers.luc, startMs, worldNowMs());
    // Turns hours of the day into a range of instants, so that the office's edit and the driver's
    // correction are measured from the same start.
    const hours = (from: number, to: number) => ({
      startMs: startMs + from * MILLISECONDS_IN_HOUR,
      endMs: startMs + to * MILLISECONDS_IN_HOUR,
    });
    // The office sets 18 to 21 to on duty, and the driver later changes 19 to 20 to off duty. That
    // cuts the office's stretch in two, with the driver's hour between.
    levers.proposeCarrierEdit({ driverId: demoDrivers.luc, ...hours(18, 21), dutyStatus: ON_DUTY_ID, notes: 'Wash' });
    await untilSettled(app);
    app.dispatch(driverHosCarrierEditNavigateToPendingChart(civilDate));
    app.dispatch(driverAcceptRejectCarrierEditsIntent());
    await untilSettled(app);
    app.goOffline();
    await openDay(app, 1);
    await editLogOnPage(app, hours(19, 20), OFF_DUTY_ID);
    await openReport(app, 1);
    // The first three status rows from hour 18 on, with who made them, and the author of the
    // remark that comes with the driver's correction.
    const read = () => [
      app
        .select(selectDriverHosDotInspectionPageDutyStatusChangeEvents)
        .flatMap(({ values }) => values.filter(({ timeMs }) => timeMs >= hours(18, 21).startMs))
        .slice(0, 3)
        .map(({ eventType, recordOrigin }) => [eventType, recordOrigin]),
      app
        .select(selectDriverHosDotInspectionPageCommentsRemarksAnnotationsEventsEvents)
        .flatMap(({ commentAnnotation, username }) => (commentAnnotation === 'Forgot it' ? [username] : [])),
    ];
    const { Carrier, Driver } = EventRecordOrigin;
    // Hour 18 belongs to the office, hour 19 to the driver, and from hour 20 the office's entry
    // goes on. The correction must not make the driver the author of the whole edit.
    const expected = [
      [
        ['ON', Carrier],
        ['OFF', Driver],
        ['ON', Carrier],
      ],
      ['luc'],
    ];
    await app.until(() => read()[1]?.length);
    expect(read()).toEqual(expected);
    app.goOnline();
    await untilSettled(app);
    // Asks for the report anew, so that the second comparison is made on the backend's version and
    // not on the one the phone built offline.
    app.dispatch(driverHosFetchCanadaHosReport());
    await app.until(hasAnswer);
    expect(read()).toEqual(expected);
  });

  test('a remark that a driver has written without a network names him, and when he wrote it', async () => {
    const app = await start('luc');
    const { startMs } = await openDay(app, 1);
    app.goOffline();
    const range = { startMs: startMs + 18 * MILLISECONDS_IN_HOUR, endMs: startMs + 19 * MILLISECONDS_IN_HOUR };
    await editLogOnPage(app, range, ON_DUTY_ID);
    // Taken right after the edit, as the reference for the time shown beside the remark.
    const writtenAtMs = worldNowMs();
    await openReport(app, 1);
    await app.pass(5000);
    // Compares the time with a tolerance of one minute, as the edit itself takes a moment in the
    // app.
    const written = () =>
      app
        .select(selectDriverHosDotInspectionPageCommentsRemarksAnnotationsEventsEvents)
        .filter(({ commentAnnotation }) => commentAnnotation === 'Forgot it')
        .map(({ username, editTimeMs }) => [username, Math.abs(editTimeMs - writtenAtMs) < MILLISECONDS_IN_MINUTE]);
    expect(written()).toEqual([['luc', true]]);
    // An hour lies between writing and sending. Had the remark taken the time of its arrival, it
    // would be off by that hour and miss the one-minute tolerance.
    app.phone.clock.sleep(MILLISECONDS_IN_HOUR);
    app.goOnline();
    await untilSettled(app);
    app.dispatch(driverHosFetchCanadaHosReport());
    await app.until(hasAnswer);
    expect(written()).toEqual([['luc', true]]);
  });

  test('once the day is over, as much rest counts as deferred as the phone asks of the driver on the next', async () => {
    // Nine in the morning of the day after the deferral, so that the first day is over and its
    // rest is final.
    const app = await startDriverApp({ nowMs: instantOf('2024-06-05 09:00', 'America/Toronto') });
    // Rest on 4 June is 00:00 to 07:15 and 12:00 to 14:00, which makes 9.25 hours. Against the 10
    // hours that Canadian rules ask for in a day, 0.75 hours are missing.
    recordHours({
      driver: 'luc',
      log: ['2024-06-04: 00:00 OFF ON, 07:15 D, 12:00 OFF, 14:00 D, 24:00 OFF'],
      settings: { canadaHosEnabled: true, timezone: 'America/Toronto' },
      // The chart allows a deferral of two hours, more than was needed. The test can thus tell the
      // planned amount from the amount that really counts as deferred.
      records: () => ({
        hosCharts: [
          {
            ...makeBlankChart(demoDrivers.luc, instantOf('2024-06-04 12:00', 'America/Toronto')),
            deferOffDutyEnabled: true,
            deferralOffDutyMetadata: { deferralDurationMs: 2 * MILLISECONDS_IN_HOUR, dayTwoPromptShown: true },
          },
        ],
      }),
    });
    await app.signIn('luc');
    await openReport(app, 1);
    await app.until(hasAnswer);
    await app.pass(3000);
    // The first value is what the phone asks of the driver today, the second what the report shows
    // for yesterday. Both must be the missing 45 minutes and not the two hours that were set.
    expect([
      app.select(selectDriverHosSummaryDeferredTimeYesterdayMs),
      app.select(selectDriverHosCanadaHosReportHeaderDeferralDurationMsForDay),
    ]).toEqual([0.75 * MILLISECONDS_IN_HOUR, 0.75 * MILLISECONDS_IN_HOUR]);

    app.goOffline();
    await app.restart();
    for (const daysAgo of [1, 0]) {
      await openReport(app, daysAgo);
      await app.pass(5000);
      const { deferralOffDutyEventCode, deferralDurationMs } =
        app.select(selectDriverHosCanadaHosReportHeaderDetailForDay) ?? {};
      // The code tells which day of the deferral it is: yesterday gives 2 - 1 = 1 and today 2 - 0
      // = 2. Both days show the same 45 minutes.
      expect([deferralOffDutyEventCode, deferralDurationMs]).toEqual([2 - daysAgo, 0.75 * MILLISECONDS_IN_HOUR]);
    }
  });

  test('without a network after a restart it has the faults of the device, and names the truck', async () => {
    const app = await start('luc');
    const { unit303 } = demoVehicles;
    await claimVehicle(app, unit303);
    await untilSettled(app);
    levers.recordMalfunction({ driverId: demoDrivers.luc, code: 'P', isLogged: true });
    // The fault and the truck from three places: the truck named in the event row, the codes in
    // the header, and the header's vehicles with their VIN. Reading them by one function makes the
    // online and offline results directly comparable.
    const shown = () => [
      app
        .select(selectDriverHosDotInspectionPageAuthCertDiagnosticMalfunctionEvents)
        .flatMap(({ values }) => values.filter(({ additionalInfo }) => additionalInfo === 'P: Power'))
        .map(({ cmv }) => cmv),
      app.select(selectDriverHosCanadaHosReportHeaderMalfunctionCodesForDay),
      app.select(selectDriverHosCanadaHosReportHeaderVehiclesForDay).map(({ name, vehicleVin }) => [name, vehicleVin]),
    ];
    await openReport(app);
    await app.until(hasAnswer);
    await app.pass(1000);
    const online = shown();
    // The vehicle list may contain others that the driver used that day, so it is enough that this
    // one is among them. The event rows and the codes must match exactly.
    expect(online).toEqual([['Unit 303'], ['P'], expect.arrayContaining([['Unit 303', '1KVAHHDR4RL000303']])]);

    app.goOffline();
    await app.restart();
    await openReport(app);
    await app.pass(5000);
    expect(shown()).toEqual(online);
  });

  test('without a network after a restart a fortnight reads as before, but for what only the backend knows', async () => {
    const app = await start('marc');
    // Walks from today through the fourteen days before, and keeps one plain object a day that can
    // be compared as a whole.
    const readDays = async () => {
      await openReport(app);
      await app.pass(5000);
      const days: object[] = [];
      for (let day = 0; day <= 14; day += 1) {
        const rows = [
          ...app.select(selectDriverHosDotInspectionPageAuthCertDiagnosticMalfunctionEvents),
          ...app.select(selectDriverHosDotInspectionPageCycleZoneDeferralEventsEvents),
        ].flatMap(({ values }): readonly { readonly eventType: string }[] => values);
        // Sequence numbers are blanked, and rows that begin with "Malfunction" or "Cycle" are
        // dropped, because the phone can't supply them alone after a restart. Rows of the
        // additional hours may have no event type, hence the check that the key exists.
        const events = [...rows, ...app.select(selectDriverHosDotInspectionPageAdditionalHoursEvents)]
          .map((row) => ({ ...row, sequenceNumber: '' }))
          .filter((row) => !('eventType' in row && /^(Malfunction|Cycle)/.test(row.eventType)));
        const head = app.select(selectDriverHosCanadaHosReportHeaderDetailForDay);
        // The header's fault codes are emptied for the same reason as the malfunction rows; the
        // rest of the header has to agree.
        days.push({ ...head, malfunctionCodes: [], diagnosticCodes: [], events });
        app.dispatch(driverSetHosLogSelectedDate(app.select(selectDriverHosLogSelectedDate)?.addDays(-1)));
      }
      return days;
    };
    const online = await readDays();
    // Makes sure that the first reading was the backend's. Without this, the test could compare
    // the phone's own version with itself and pass.
    expect(app.select(hasAnswer)).toBeTruthy();
    app.goOffline();
    await app.restart();
    expect(await readDays()).toEqual(online);
  });

  test('of a team that drives over midnight each has his own distance, and the odometer of their truck', async () => {
    // An hour before midnight, so that two hours of driving split into about one hour on each day.
    const app = await start('luc', instantOf('2024-06-04 23:00', 'America/Toronto'));
    onTestFinished(keepRecording(app.phone.clock));
    const { unit303: vehicleId } = demoVehicles;
    await claimVehicle(app, vehicleId);
    await app.addCoDriver('claire');
    await untilSettled(app);
    truckLevers.driveTruck({ vehicleId });
    app.phone.clock.sleep(2 * MILLISECONDS_IN_HOUR);
    truckLevers.stopTruck({ vehicleId });
    app.phone.clock.sleep(MILLISECONDS_IN_HOUR);
    await untilSettled(app);

    // Reads one driver's day as start reading, end reading and distance. Open alerts are pressed
    // away before the switch to that driver. On the way it checks that the US report gives the
    // same two readings for the truck.
    const read = async (driverId: number, daysAgo: number) => {
      while (app.alert) app.press();
      app.dispatch(driverChangeViewingDriverId(driverId));
      await openReport(app, daysAgo);
      await app.pass(5000);
      const [used] = app.select(selectDriverHosCanadaHosReportHeaderVehiclesForDay);
      const { startOdometer = 0, endOdometer = 0, distanceToday = 0 } = used ?? {};
      expect(app.select(selectDriverHosDotInspectionOdometerMeters)).toEqual([
        { vehicleName: 'Unit 303', startOdometer, endOdometer },
      ]);
      return [startOdometer, endOdometer, distanceToday];
    };
    // In the order first driver yesterday, first driver today, co-driver yesterday, co-driver
    // today. The destructuring and the expected rows below rely on it.
    const readAll = async () => {
      const days: number[][] = [];
      for (const driverId of [demoDrivers.luc, demoDrivers.claire])
        for (const daysAgo of [1, 0]) days.push(await read(driverId, daysAgo));
      return days;
    };
    const online = await readAll();
    // The three readings that matter come from the driver's own two days: the evening start and
    // midnight from yesterday, and the end of the night from today.
    const [[evening = 0, midnight = 0] = [], [, night = 0] = []] = online;
    const [before, after] = [midnight - evening, night - midnight];
    // More than 50 kilometres on either side of midnight. This rules out a result in which the
    // whole drive is booked on one day and the other shows nothing.
    expect(Math.min(before, after)).toBeGreaterThan(50_000);
    // The co-driver has the same readings, as it is the same truck, but a distance of 0, since he
    // did not drive. Midnight ends one day and starts the next with one and the same value. A
    // precision of -3 allows a difference of up to 500 metres.
    expect(online).toEqual([
      [evening, midnight, expect.closeTo(before, -3)],
      [midnight, night, after],
      [evening, midnight, 0],
      [midnight, night, 0],
    ]);
    app.goOffline();
    await app.restart();
    expect(await readAll()).toEqual(online);
  });

  test.each([
    ['his own', 'Unit 302', demoVehicles.unit302],
    ['one whose odometer his phone has never read', 'Unit 301', demoVehicles.unit301],
  ])(
    'what a driver drives without a network after a change to %s is there, with its distance',
    async (_, name, vehicleId) => {
      const app = await start('luc');
      const { unit303 } = demoVehicles;
      // The app is linked to this truck's device, and the handle lets the test move the phone to
      // another truck later without the internet.
      const cab = putAppInCab(app, unit303);
      await claimVehicle(app, unit303);
      await untilSettled(app);
      await openReport(app);
      await app.until(hasAnswer);
      await loseInternet(app);
      cab.goTo(vehicleId);
      await claimVehicle(app, vehicleId);
      // The new truck's device has to be the one the phone listens to before the drive begins, as
      // without the internet this link is the source of the distance.
      await app.until((state) => selectDriverVgDirectConnectionDeviceId(state) === vehicleId);
      const meters = await driveForAWhile(app, vehicleId);
      // Restarted before the report is read, so that the distance has to come from what the phone
      // has stored and not from memory.
      await app.restart();
      await openReport(app);
      await app.pass(5000);
      const used = app.select(selectDriverHosCanadaHosReportHeaderVehiclesForDay);
      const driven = expect.closeTo(meters, -3);
      // The first truck stays in the list with a distance of 0, since it was claimed that day but
      // not driven. The second has the whole drive, give or take 500 metres.
      expect(used.map((vehicle) => [vehicle.name, vehicle.distanceToday])).toEqual([
        ['Unit 303', 0],
        [name, driven],
      ]);
      expect(app.select(selectDriverHosDotInspectionDistanceMeters)).toEqual(driven);
    },
  );

  test('while an officer reads it, it follows what the device records', async () => {
    const app = await start('luc');
    const { unit303: vehicleId } = demoVehicles;
    onTestFinished(keepRecording(app.phone.clock));
    await claimVehicle(app, vehicleId);
    await untilSettled(app);
    truckLevers.driveTruck({ vehicleId });
    app.phone.clock.sleep(20 * MILLISECONDS_IN_MINUTE);
    truckLevers.stopTruck({ vehicleId });
    await app.pass(MILLISECONDS_IN_MINUTE);
    await openReport(app);
    await app.until(hasAnswer);
    // The status that holds now: the last row of the first group of rows.
    const present = () => {
      const [events] = app.select(selectDriverHosDotInspectionPageDutyStatusChangeEvents);
      return events?.values.at(-1)?.eventType;
    };
    // One minute after the stop the log still says driving, which is right at this point.
    expect(present()).toBe('DR');
    // That the truck stands is known only five minutes later.
    await app.pass(6 * MILLISECONDS_IN_MINUTE);
    // The six minutes are one more than it takes to recognise the stop. The device id is still
    // there, so the new row was added to the backend's report and did not replace it.
    expect([present(), app.select(hasAnswer)]).toEqual(['ON', expect.stringMatching(/./)]);
  });

  test('a way through the other country without a stop is there, also without a network', async () => {
    // Both are loaded ahead, so that the drive and the readings don't have to wait for them.
    await Promise.all([loadReverseGeolocator(), loadCanadaHosReportCommands()]);
    const app = await start('luc');
    const { unit303: vehicleId } = demoVehicles;
    putAppInCab(app, vehicleId);
    await claimVehicle(app, vehicleId);
    await untilSettled(app);
    await loseInternet(app);
    const startMs = worldNowMs();
    // Only the device's hourly marks tell where the driver was.
    for (const leg of ['canada', 'unitedStates', 'canada', 'stop'] as const) {
      if (leg === 'stop') truckLevers.stopTruck({ vehicleId });
      else truckLevers.crossInto({ vehicleId, region: leg });
      // Ten rounds make a leg of 50 minutes, two rounds the stop. Hourly marks at 60 and 120
      // minutes thus fall into the second leg (50 to 100) and the third (100 to 150), one in each
      // country.
      for (let minute = 0; minute < (leg === 'stop' ? 10 : 50); minute += 5) {
        app.phone.clock.sleep(5 * MILLISECONDS_IN_MINUTE);
        await app.pass(3000);
      }
    }
    // Changes of zone since the start of the drive, first line of the text only. Older ones of the
    // same day are cut off by time.
    const readZones = async () => {
      await openReport(app);
      await app.pass(5000);
      return app
        .select(selectDriverHosDotInspectionPageCycleZoneDeferralEventsEvents)
        .flatMap(({ values }) => values)
        .flatMap(({ timeMs, eventType }) => (timeMs >= startMs ? [eventType.split('\n')[0]] : []));
    };
    // Zone 3 is the United States and zone 1 the southern part of Canada, so this is there and
    // back. The same list is expected from the backend afterwards, without a change lost or
    // doubled.
    expect(await readZones()).toEqual(['Operating Zone 3', 'Operating Zone 1']);
    app.goOnline();
    await untilSettled(app);
    expect(await readZones()).toEqual(['Operating Zone 3', 'Operating Zone 1']);
  });

  test('after three seconds the own logs show without a toast, and the late answer still counts', async () => {
    const app = await start('luc');
    // Eight seconds is well beyond the three that the report waits, yet the request still succeeds
    // in the end.
    app.line.delayMs = 8000;
    await openReport(app, 1);
    await app.pass(3500);
    expect(app.select(selectDriverHosCanadaHosReportDutyStatusEventsForSelectedChartDate)).not.toEqual([]);
    // Half a second after the limit the rows are the phone's own, as the empty id shows, and the
    // driver isn't bothered with a message about it.
    expect([app.select(hasAnswer), app.select(selectGlobalToastMessages)]).toEqual(['', []]);
    await app.until(hasAnswer);
  });

  test('the report stays when the backend names a viewed driver who is not on this phone', async () => {
    const app = await start('luc');
    await openReport(app);
    await app.until(hasAnswer);
    const report = app.select(selectDriverHosCanadaHosReport);
    // The co-driver named here was not signed in on this phone, so the change must not count as a
    // switch to another driver.
    app.dispatch(
      driverReplaceDriverAuthViewingDriver({ ...app.select(selectDriverAuth), viewingDriverId: demoDrivers.claire }),
    );
    // Compared by identity: the report must not even have been rebuilt or fetched again.
    expect(app.select(selectDriverHosCanadaHosReport)).toBe(report);
  });

  test("a co-driver sees neither the other's report nor his late answer", async () => {
    const app = await start('luc');
    await app.addCoDriver('claire');
    app.dispatch(driverChangeViewingDriverId(demoDrivers.luc));
    await app.untilSent();
    await openReport(app);
    await app.until(hasAnswer);
    // With a second of delay, the first driver's answer arrives after the switch to the other one.
    // Ten seconds later it has long come in, and must not have been stored.
    app.line.delayMs = 1000;
    app.dispatch(driverHosFetchCanadaHosReport());
    app.dispatch(driverChangeViewingDriverId(demoDrivers.claire));
    await app.pass(10_000);
    // The very object of the initial state, so neither the old report nor a part of the late
    // answer is left in it.
    expect(app.select(selectDriverHosCanadaHosReport)).toBe(initialDriverHosCanadaHosReportState);
  });
});

test('the report names the driver whose log it is, whoever has typed his name last', async () => {
  const app = await start('dana');
  await app.addCoDriver('eli');
  // The second driver signed in last. Looking at him first and at the other one after shows that
  // the name follows the viewed driver and not the latest sign-in.
  const usernames = [demoDrivers.eli, demoDrivers.dana].map((driverId) => {
    app.dispatch(driverChangeViewingDriverId(driverId));
    return app.select(reportHeadSelectors.username);
  });
  expect(usernames).toEqual(['eli', 'dana']);
});

test('a driver who drives for a carrier of his own has it in his report, also once the day has a record', async () => {
  const app = await start('maria');
  changeHoursSettings(demoDrivers.maria, { carrierNameOverride: 'Lopez Trucking', carrierUsDotNumberOverride: 77 });
  // Moves on to a day that has no record yet, so that the carrier must come from the driver's
  // settings.
  app.phone.clock.sleep(MILLISECONDS_IN_DAY);
  await untilSettled(app);
  await openReport(app);
  const ofHis = { carrierName: 'Lopez Trucking', carrierUsDotNumber: 77 };
  expect(app.select(reportHeadSelectors.carrier)).toMatchObject(ofHis);
  // Certifying gives the day its own record. The first argument is an instant within the day and
  // the second the time of the signature; now serves for both.
  certifyDay(demoDrivers.maria, worldNowMs(), worldNowMs());
  await untilSettled(app);
  expect(app.select(reportHeadSelectors.carrier)).toMatchObject(ofHis);
});

test('a day that a driver signs after his carrier and terminal have changed keeps those that it had', async () => {
  const app = await startDriverApp();
  onTestFinished(keepRecording(app.phone.clock));
  await app.signIn('maria');
  await claimVehicle(app, demoVehicles.truck17);
  app.phone.clock.sleep(MILLISECONDS_IN_DAY);
  await driveForAWhile(app, demoVehicles.truck17);
  // An instant within the day of the drive. It is kept because that day is signed later, when the
  // clock is already a day further on.
  const drivenMs = worldNowMs();
  app.phone.clock.sleep(MILLISECONDS_IN_DAY);
  // The order is the point here: the carrier and the terminal change after the drive and before
  // the signature, so a signature that copied the current settings would give the day the wrong
  // ones.
  const settings = { carrierNameOverride: 'New Firm', homeTerminalName: 'New Terminal' };
  levers.setHoursSettings({ driverId: demoDrivers.maria, settings });
  certifyDay(demoDrivers.maria, drivenMs, worldNowMs());
  await untilSettled(app);
  const carriers = [];
  for (const daysAgo of [1, 0]) {
    await openReport(app, daysAgo);
    carriers.push(app.select(reportHeadSelectors.carrier));
  }
  // Yesterday keeps what held when it was driven, though it was signed under the new settings.
  // Today has the new ones.
  expect(carriers).toMatchObject([
    { carrierName: 'Lakeside Haulage', homeTerminalName: 'Joliet Terminal' },
    { carrierName: 'New Firm', homeTerminalName: 'New Terminal' },
  ]);
});

test('a truck that the office has taken off its list since is named in both reports of the day on which it was driven', async () => {
  const app = await startDriverApp();
  onTestFinished(keepRecording(app.phone.clock));
  await app.signIn('luc');
  const { unit302, unit303 } = demoVehicles;
  await claimVehicle(app, unit302);
  await app.addCoDriver('claire');
  // Back to the first driver after the co-driver's sign-in, so that the drive and the reports
  // below are his.
  app.dispatch(driverChangeViewingDriverId(demoDrivers.luc));
  const meters = await driveForAWhile(app, unit302);
  app.phone.clock.sleep(MILLISECONDS_IN_DAY);
  while (app.alert) app.press();
  await claimVehicle(app, unit303);
  // Taken off the list only after the drive and after the change to another truck. From here on
  // the name and VIN have to come from the record of that day.
  vehicles.remove(unit302);
  await untilSettled(app);
  await openReport(app, 1);
  await app.until((state) => selectDriverHosCanadaHosReportHeaderEld(state).id);
  await app.pass(5000);
  const ofTruck = { id: unit302, name: 'Unit 302', vehicleVin: '1KVAHHDR2RL000302' };
  expect(app.select(selectDriverHosVehiclesForSelectedChartDate)).toContainEqual(expect.objectContaining(ofTruck));
  // The US report names the truck in the row of the drive itself, so the name is checked there as
  // well as in the list of vehicles.
  expect(app.select(selectDriverHosDotInspectionLogs).find(({ dutyStatus }) => dutyStatus === 'Driving')?.vehicle).toBe(
    'Unit 302',
  );
  expect(app.select(selectDriverHosCanadaHosReportHeaderVehiclesForDay)).toContainEqual(
    expect.objectContaining({ ...ofTruck, distanceToday: expect.closeTo(meters, -3) }),
  );
  expect(app.select(selectDriverHosCodriversJoinString)).toBe('Claire Tremblay (claire)');
});

test('driving that a driver claims a day later has its truck, its VIN and its readings in both reports', async () => {
  const app = await startDriverApp();
  const { unit303 } = demoVehicles;
  // The engine is cold at each start. Luc claims the second drive.
  for (const parkedForHours of [1, 18]) {
    truckLevers.driveTruck({ vehicleId: unit303 });
    app.phone.clock.sleep(MILLISECONDS_IN_HOUR);
    truckLevers.switchEngine({ vehicleId: unit303, isOn: false });
    app.phone.clock.sleep(parkedForHours * MILLISECONDS_IN_HOUR);
  }
  await app.signIn('luc');
  await claimVehicle(app, unit303);
  await untilSettled(app);
  // The last segment is the second drive. If there were none, nothing would be claimed and the
  // list of rows checked at the end would be empty, so the test would still fail.
  const segment = unassignedSegmentsOf(unit303).at(-1);
  if (segment) claimSegment(demoDrivers.luc, segment);
  await openReport(app, 1);
  await app.until((state) => selectDriverHosCanadaHosReportHeaderEld(state).id);
  await app.pass(5000);

  const ofTruck = { id: unit303, name: 'Unit 303', vehicleVin: '1KVAHHDR4RL000303' };
  expect(app.select(selectDriverHosVehiclesForSelectedChartDate)).toContainEqual(expect.objectContaining(ofTruck));
  const rows = app.select(selectDriverHosDotInspectionLogsValues).map(({ rowValues }) => rowValues);
  // The US table adds the device to the truck's name, while the Canadian report shows the name
  // alone.
  expect(rows.find(([, , status]) => status === 'Driving')?.[1]).toBe('Unit 303 (KV 303)');
  expect(app.select(selectDriverHosDotInspectionOdometerMeters).map(({ vehicleName }) => vehicleName)).toContain(
    'Unit 303',
  );
  // One hour at 55 miles, or about 88.5 kilometres, with 500 metres to spare. The first drive must
  // not count, as he has not claimed it.
  expect(app.select(selectDriverHosCanadaHosReportHeaderVehiclesForDay)).toContainEqual(
    expect.objectContaining({ ...ofTruck, distanceToday: expect.closeTo(55 * 1609.344, -3) }),
  );
  const [events] = app.select(selectDriverHosDotInspectionPageDutyStatusChangeEvents);
  const driven = events?.values.filter(({ timeMs }) => segment && timeMs >= segment.startMs) ?? [];
  // The readings count from the start of the claimed drive: zero when it begins, then one hour and
  // 88 whole kilometres when it ends. Had the first drive been counted in, both would be about
  // twice that.
  expect(driven.slice(0, 2)).toMatchObject([
    { eventType: 'DR', cmv: 'Unit 303', hoursAcc: '0.0', distanceAcc: 0 },
    { eventType: 'OFF', cmv: 'Unit 303', hoursAcc: '1.0', distanceAcc: 88 },
  ]);
});

test('without a network each drive of the day counts in the US report, also from before a dead battery', async () => {
  const app = await start('maria');
  const { truck17 } = demoVehicles;
  putAppInCab(app, truck17);
  await claimVehicle(app, truck17);
  await untilSettled(app);
  await loseInternet(app);
  // Read before the first drive, as the report should start the day's readings here and not at the
  // restart.
  const { odometerMeters: before } = truckLevers.readTruck({ vehicleId: truck17 });
  const first = await driveForAWhile(app, truck17);
  await app.restart();
  // The restarted app has to find the truck's device again by itself. If the second drive began
  // earlier, the phone would miss its beginning.
  await app.until(isLinkedToGateway);
  const meters = first + (await driveForAWhile(app, truck17));
  await openReport(app);
  // One row for both drives, from before the first to after the second, with a tolerance of 50
  // metres at the end.
  expect(app.select(selectDriverHosDotInspectionOdometerMeters)).toEqual([
    { vehicleName: 'Truck 17', startOdometer: before, endOdometer: expect.closeTo(before + meters, -2) },
  ]);
  // The distance is added up separately from the odometer readings, so it gets a lower bound of
  // its own: at least 98 percent of the way.
  expect(app.select(selectDriverHosDotInspectionDistanceMeters)).toBeGreaterThan(meters * 0.98);
});

// The last column lists the days over which the drive spreads. Starting at 23:30, 40 minutes of
// driving end at about 00:10, so yesterday and today have to be added up.
test.each([
  ['', undefined, [0]],
  [' over midnight', instantOf('2024-06-04 23:30', 'America/Chicago'), [1, 0]],
])('a driver who has lost the network on a drive%s has its whole way in the US report', async (_, nowMs, days) => {
  const app = await start('maria', nowMs);
  const { truck17: vehicleId } = demoVehicles;
  putAppInCab(app, vehicleId);
  await claimVehicle(app, vehicleId);
  await untilSettled(app);
  const { odometerMeters: before } = truckLevers.readTruck({ vehicleId });
  truckLevers.driveTruck({ vehicleId });
  // One step of five minutes. Whether the truck drives or stands in it depends on the lever pulled
  // before.
  const driveOrStand = async () => {
    app.phone.clock.sleep(5 * MILLISECONDS_IN_MINUTE);
    await app.pass(3000);
  };
  for (let minute = 0; minute < 20; minute += 5) await driveOrStand();
  // The network goes after 20 of the 40 minutes, so the first half is known to the backend and the
  // second to the phone alone. A join that drops or doubles a part would show in the sum.
  await loseInternet(app);
  for (let minute = 0; minute < 20; minute += 5) await driveOrStand();
  // That the truck stands is known only five minutes later.
  truckLevers.stopTruck({ vehicleId });
  const driven = truckLevers.readTruck({ vehicleId }).odometerMeters - before;
  // Adds the distances of the days concerned and compares them with the truck's odometer. One
  // decimal place on the ratio means that a deviation below 5 percent is accepted.
  const expectWholeWay = async () => {
    let meters = 0;
    for (const daysAgo of days) {
      await openReport(app, daysAgo);
      await app.pass(3000);
      meters += app.select(selectDriverHosDotInspectionDistanceMeters) ?? 0;
    }
    expect(meters / driven).toBeCloseTo(1, 1);
  };
  // Checked first right after the stop, while the phone still takes the truck for driving, and
  // again after half an hour, when the drive is closed.
  await expectWholeWay();

  const stoppedAtMs = worldNowMs();
  for (let minute = 0; minute < 30; minute += 5) await driveOrStand();
  await expectWholeWay();
  // Ten minutes off duty in the middle of the time the truck stood, which splits that time into
  // three rows: on duty, off duty, on duty.
  const range = {
    startMs: stoppedAtMs + 10 * MILLISECONDS_IN_MINUTE,
    endMs: stoppedAtMs + 20 * MILLISECONDS_IN_MINUTE,
  };
  await openDay(app, 0);
  await editLogOnPage(app, range, OFF_DUTY_ID);
  await openReport(app);
  await app.pass(3000);
  // Measured from the start of the drive. The truck did not move between the three rows, so each
  // must show the reading of the stop; the row the driver has put in himself may not lack it.
  const odometers = app.select(selectDriverHosDotInspectionLogs).map(({ totalOdometer = 0 }) => totalOdometer - before);
  expect(odometers.slice(-3)).toEqual(Array(3).fill(expect.closeTo(driven, -3)));
});

test('where the day begins at noon, the newest page also has the events since midnight', async () => {
  // Months count from 0 here, so this is 3 June at 14:00 UTC, which is still morning where this
  // driver is. His day that began at noon on the 2nd is therefore still running.
  const app = await start('noah', Date.UTC(2024, 5, 3, 14));
  levers.recordMalfunction({ driverId: demoDrivers.noah, code: 'P', isLogged: true });
  await openReport(app);
  await app.until((state) => selectDriverHosEldMalfunctions(state)?.length);
  // The newest page bears the date on which its day began, the 2nd, although the malfunction
  // happened on the 3rd.
  expect(app.select(selectDriverHosLogSelectedDate)?.day).toBe(2);
  expect(
    app.select(selectDriverHosDotInspectionDiagnosticsTableRowValues).map(({ rowValues }) => rowValues[2]),
  ).toEqual(['Malfunction: Power']);
});

test('without a network, also after a restart, each of the team has his own malfunctions', async () => {
  const app = await start('dana');
  levers.recordMalfunction({ driverId: demoDrivers.dana, code: 'P', isLogged: true });
  await openReport(app);
  // The rows that the officer sees and the state behind them, so that the table can't be right by
  // chance while the stored malfunctions belong to the other driver.
  const shown = () => [
    app.select(selectDriverHosDotInspectionDiagnosticsTableRowValues).map(({ rowValues }) => rowValues[2]),
    app.select(selectDriverHosEldMalfunctions)?.map(({ powerFault }) => powerFault),
  ];
  const ofDana = [['Malfunction: Power'], [true]];
  await app.until(() => deepEquals(shown(), ofDana));
  await app.addCoDriver('eli');
  app.dispatch(driverChangeViewingDriverId(demoDrivers.eli));
  await app.untilSent();
  // The second driver's list must be empty, and it must be an empty list: undefined would mean
  // that his malfunctions haven't been loaded yet.
  await app.until(() => deepEquals(shown(), [[], []]));
  await app.pass(1000);

  app.goOffline();
  await app.restart();
  await openReport(app);
  await app.pass(5000);
  // After the restart the second driver is still the one viewed. His empty list has to be kept as
  // such, and not be filled from what the phone stored for the other.
  expect(shown()).toEqual([[], []]);
  // No waiting after this switch and no network: the first driver's malfunctions have to be on the
  // phone already.
  app.dispatch(driverChangeViewingDriverId(demoDrivers.dana));
  expect(shown()).toEqual(ofDana);
});

test("a heartbeat changes only today's last row of the US report", async () => {
  const app = await start('tom');
  await openReport(app);
  await app.pass(2000);
  const before = app.select(selectDriverHosDotInspectionLogsValues);
  await app.pass(1000);
  // Rows are compared by identity, not by content. A row that was built anew with the same values
  // would count as changed, and would be drawn again at each heartbeat.
  const changed = app
    .select(selectDriverHosDotInspectionLogsValues)
    .flatMap((row, index) => (row === before[index] ? [] : [index]));
  // More than five rows are required first, since with a single row the claim about the last one
  // would say nothing.
  expect([before.length > 5, changed]).toEqual([true, [before.length - 1]]);
});

// One driver for each direction: each starts in his own country and crosses into the other one.
test.each([
  ['Canada', 'maria', demoVehicles.truck17, 'canada'],
  ['the United States', 'luc', demoVehicles.unit303, 'unitedStates'],
] as const)(
  'a driver who drives into %s without a network shows an officer there his report, also after a dead battery',
  async (_, driver, vehicleId, region) => {
    await loadReverseGeolocator();
    const app = await start(driver);
    putAppInCab(app, vehicleId);
    await claimVehicle(app, vehicleId);
    await untilSettled(app);
    await loseInternet(app);
    truckLevers.crossInto({ vehicleId, region });
    await driveForAWhile(app, vehicleId);
    const read = async () => {
      await openReport(app);
      await app.pass(5000);
      // The last two rows are the drive across the border and the time on duty after the stop.
      const rows = app.select(selectDriverHosDotInspectionLogs).slice(-2);
      return {
        isInCanada: app.select(selectDriverHosCurrentlyInCanada),
        rows: rows.map(({ dutyStatus, location, totalOdometer }) => [dutyStatus, location, totalOdometer]),
      };
    };
    const offline = await read();
    const { odometerMeters } = truckLevers.readTruck({ vehicleId });
    // The place must end in the abbreviation of Ontario or Michigan. The phone has to work it out
    // by itself, as the network was lost before the crossing.
    const province = expect.stringMatching(region === 'canada' ? /, ON$/ : /, MI$/);
    // The odometer of the drive need only be there. That of the stop is compared with the truck,
    // to within 500 metres.
    expect(offline).toEqual({
      isInCanada: region === 'canada',
      rows: [
        ['Driving', province, expect.any(Number)],
        ['On Duty', province, expect.closeTo(odometerMeters, -3)],
      ],
    });
    await app.restart();
    // The same country, places and readings as before, now purely from what the phone had stored
    // when it went off.
    expect(await read()).toEqual(offline);
  },
);
