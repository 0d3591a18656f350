/** What the carrier or the co-driver proposes, from the local cloud through the real app and back. */

import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import {
  selectDriverHosAfterLogsForCarrierEditChart,
  selectDriverHosCarrierEditChartForSelectedDate,
} from '#driver/hos/carrier_edits/carrier_edit_chart_selectors.ts';
import { driverHosCarrierEditNavigateToPendingChart } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import { selectDriverHosChartCivilDatesWithPendingCarrierEdits } from '#driver/hos/carrier_edits/pending_carrier_edits_selectors.ts';
import { driverAcceptRejectCarrierEditsIntent } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverHosChartDetailForToday } from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosDailyLogPageShouldShowPendingChangesView } from '#driver/hos/daily_log/daily_log_rows_selectors.ts';
import { driverHosSubmitTeamDriverSwap } from '#driver/hos/team_driving/team_driver_swap_actions.ts';
import {
  selectDriverHosTeamDriverDrivingSegmentsForSelectedChartDay,
  selectDriverHosTeamDriverSwaps,
} from '#driver/hos/team_driving/team_driver_swap_selectors.ts';
import {
  selectDriverHosEldIsInOldQueryWindow,
  selectDriverHosLogsStateByDriverId,
} from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_ID, ON_DUTY_ID, PERSONAL_CONVEYANCE_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { proposeCarrierEdit, proposeSwap } from '#local/cloud/hours/carrier_edits.ts';
import { changeHours, hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { statusAt } from '#local/cloud/hours/log_lookups.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import {
  navigateToDriverHosDailyLogEditPage,
  navigateToDriverHosHomePage,
} from '#navigation/navigate_to_driver_actions.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { describeDay, editLogOnPage, fillForms, openDay, QUIET_MS } from '#test/driver/driver_app_days.ts';

test("a swap changes both drivers' logs once the co-driver has approved it", async () => {
  const app = await startDriverApp();
  await app.signIn('dana');
  await app.addCoDriver('eli');
  const view = async (driverId: number) => {
    app.dispatch(driverChangeViewingDriverId(driverId));
    await app.pass(QUIET_MS);
    return openDay(app, 2);
  };
  const day = await view(demoDrivers.dana);
  const [segment] = app.select(selectDriverHosTeamDriverDrivingSegmentsForSelectedChartDay);
  const startMs = (segment?.startMs ?? 0) + MILLISECONDS_IN_HOUR / 2;
  const statuses = () =>
    [demoDrivers.dana, demoDrivers.eli].map((id) => {
      const described = describeDay(app.select(selectDriverHosLogsStateByDriverId)[id], day);
      expect(described).toEqual(describeDay(hoursOf(id), day));
      return hoursOf(id).hosLogs.findLast(({ logAtMs }) => logAtMs <= startMs)?.dutyStatus;
    });
  app.dispatch(navigateToDriverHosDailyLogEditPage());
  fillForms(app, {
    'driverHosTeamDriverSwap.startTimeMs': startMs,
    'driverHosTeamDriverSwap.endTimeMs': startMs + MILLISECONDS_IN_HOUR / 2,
    'driverHosTeamDriverSwap.codriverId': demoDrivers.eli,
  });

  app.goOffline();
  app.dispatch(driverHosSubmitTeamDriverSwap());
  await app.until(() => app.alert);
  expect(app.alert).toMatchObject({ title: { id: 'hos-alerts-teamDriverSwapFailed' } });
  app.press();
  app.goOnline();
  await app.pass(QUIET_MS);
  expect(hoursOf(demoDrivers.dana).pendingTeamDriverSwaps).toEqual([]);

  app.dispatch(driverHosSubmitTeamDriverSwap());
  await app.until(selectDriverHosDailyLogPageShouldShowPendingChangesView);
  expect([app.select(selectDriverCurrentPath), ...statuses()]).toEqual([
    KorvaneDriverPaths.hosDailyLog,
    DRIVING_ID,
    SLEEPER_ID,
  ]);

  await view(demoDrivers.eli);
  app.dispatch(
    driverHosCarrierEditNavigateToPendingChart(
      app.select(selectDriverHosChartCivilDatesWithPendingCarrierEdits).at(-1),
    ),
  );
  app.goOffline();
  app.dispatch(driverAcceptRejectCarrierEditsIntent());
  const onPhone = () => {
    const hours = app.select(selectDriverHosLogsStateByDriverId);
    return [demoDrivers.dana, demoDrivers.eli].map((id) => describeDay(hours[id], day).logs);
  };
  const acceptedOffline = onPhone();
  await app.restart();
  expect(onPhone()).toEqual(acceptedOffline);
  app.goOnline();
  await app.untilSent();
  await app.pass(QUIET_MS);
  expect(statuses()).toEqual([SLEEPER_ID, DRIVING_ID]);
  expect(onPhone()).toEqual(acceptedOffline);
  expect(app.select(selectDriverHosTeamDriverSwaps)).toEqual([]);

  // The driving that Dana has given away is no longer hers: she can correct a mistake there.
  await view(demoDrivers.dana);
  for (const status of [PERSONAL_CONVEYANCE_ID, SLEEPER_ID]) {
    await editLogOnPage(app, { startMs, endMs: startMs + MILLISECONDS_IN_HOUR / 2 }, status);
    await app.untilSent();
    await app.pass(QUIET_MS);
    expect(statuses()).toEqual([status, DRIVING_ID]);
  }
});

test('an edit that a driver accepts takes nothing from what he has entered since it was proposed', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  const day = await openDay(app, 1);
  const hour = (hours: number) => day.startMs + hours * MILLISECONDS_IN_HOUR;
  proposeCarrierEdit(demoDrivers.maria, { startMs: hour(15), endMs: hour(17) }, ON_DUTY_ID, 'Truck wash');
  await app.pass(QUIET_MS);

  await editLogOnPage(app, { startMs: hour(16), endMs: hour(20) }, SLEEPER_ID);
  await app.pass(QUIET_MS);
  app.dispatch(driverHosCarrierEditNavigateToPendingChart(day.civilDate));
  app.dispatch(driverAcceptRejectCarrierEditsIntent());
  await app.pass(QUIET_MS);
  const described = describeDay(hoursOf(demoDrivers.maria), day);
  expect(described.logs).toMatch(/ ON 15:00, SB 17:00, OFF 20:00$/);
  expect(describeDay(app.select(selectDriverHosLogsStateByDriverId)[demoDrivers.maria], day)).toEqual(described);
});

test('an edit over the night is a change of two days: the driver accepts the one that he sees, and the other stays as it is', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  const [yesterday, before] = [await openDay(app, 1), await openDay(app, 2)];
  const night = {
    startMs: before.startMs + 22 * MILLISECONDS_IN_HOUR,
    endMs: yesterday.startMs + 3 * MILLISECONDS_IN_HOUR,
  };
  proposeCarrierEdit(demoDrivers.maria, night, SLEEPER_ID, 'In the berth');
  await app.pass(QUIET_MS);
  const days = () => [before, yesterday].map((day) => describeDay(hoursOf(demoDrivers.maria), day));
  for (const seen of [
    [
      { logs: expect.stringMatching(/ OFF \S+$/), edits: 1 },
      { logs: expect.stringMatching(/^SB 0:00, OFF 3:00/), edits: 0 },
    ],
    [
      { logs: expect.stringMatching(/ SB 22:00$/), edits: 0 },
      { logs: expect.stringMatching(/^SB 0:00, OFF 3:00/), edits: 0 },
    ],
  ]) {
    app.dispatch(
      driverHosCarrierEditNavigateToPendingChart(
        app.select(selectDriverHosChartCivilDatesWithPendingCarrierEdits).at(-1),
      ),
    );
    app.dispatch(driverAcceptRejectCarrierEditsIntent());
    await app.untilSent();
    await app.pass(QUIET_MS);
    expect(days()).toMatchObject(seen);
  }

  // Maria certifies today in the evening, and what she will do until then she enters herself.
  const untilMidnight = {
    startMs: yesterday.endMs - MILLISECONDS_IN_HOUR,
    endMs: yesterday.endMs + MILLISECONDS_IN_DAY,
  };
  proposeCarrierEdit(demoDrivers.maria, untilMidnight, SLEEPER_ID, 'In the berth');
  const { pendingCarrierEdits, queuedCarrierEdits } = hoursOf(demoDrivers.maria);
  expect(pendingCarrierEdits).toMatchObject([{ endMs: yesterday.endMs }]);
  expect([queuedCarrierEdits.at(0)?.startMs, queuedCarrierEdits.at(-1)?.endMs]).toEqual([
    yesterday.endMs,
    app.phone.clock.nowMs(),
  ]);
});

test('an edit of months ago is loaded with its certification and answered, and the review comes home', async () => {
  const app = await startDriverApp();
  const startMs = app.phone.clock.nowMs() - 100 * MILLISECONDS_IN_DAY + 8 * MILLISECONDS_IN_HOUR;
  proposeCarrierEdit(demoDrivers.maria, { startMs, endMs: startMs + MILLISECONDS_IN_HOUR }, ON_DUTY_ID, 'Training');
  await app.signIn('maria');
  app.dispatch(navigateToDriverHosHomePage());
  app.dispatch(
    driverHosCarrierEditNavigateToPendingChart(
      app.select(selectDriverHosChartCivilDatesWithPendingCarrierEdits).at(-1),
    ),
  );
  await app.until(selectDriverHosCarrierEditChartForSelectedDate);
  await app.pass(QUIET_MS);
  expect(app.select(selectDriverHosCarrierEditChartForSelectedDate)).toMatchObject({ submitted: true, Alerts: [] });
  expect(app.select(selectDriverHosAfterLogsForCarrierEditChart).filter(({ pending }) => pending)).toMatchObject([
    { startMs, remarks: ['Training'] },
  ]);

  app.dispatch(driverAcceptRejectCarrierEditsIntent());
  await app.untilSent();
  await app.until(selectDriverHosChartDetailForToday);
  expect(hoursOf(demoDrivers.maria).hosLogs.find(({ logAtMs }) => logAtMs === startMs)?.dutyStatus).toBe(ON_DUTY_ID);
  expect(app.select(selectDriverHosEldIsInOldQueryWindow)).toBe(false);
});

test('an answer given without a network counts for the edit that the driver saw, not for another that has taken its place', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  const day = await openDay(app, 1);
  const hour = (hours: number) => day.startMs + hours * MILLISECONDS_IN_HOUR;
  const propose = (endMs: number, dutyStatus: DutyStatusId) =>
    proposeCarrierEdit(demoDrivers.maria, { startMs: hour(20), endMs }, dutyStatus, 'Truck wash');
  propose(hour(21), ON_DUTY_ID);
  await app.pass(QUIET_MS);
  app.goOffline();
  // The office thinks better of it.
  changeHours(demoDrivers.maria, () => ({ pendingCarrierEdits: [] }));
  propose(hour(23), SLEEPER_ID);
  app.dispatch(driverHosCarrierEditNavigateToPendingChart(day.civilDate));
  app.dispatch(driverAcceptRejectCarrierEditsIntent());
  app.goOnline();
  await app.untilSent();
  await app.pass(QUIET_MS);

  const before = describeDay(hoursOf(demoDrivers.maria), day);
  expect(before).toMatchObject({ edits: 1, logs: expect.stringMatching(/ OFF [^,]*$/) });
  expect(describeDay(app.select(selectDriverHosLogsStateByDriverId)[demoDrivers.maria], day)).toEqual(before);
  app.dispatch(driverHosCarrierEditNavigateToPendingChart(day.civilDate));
  app.dispatch(driverAcceptRejectCarrierEditsIntent());
  await app.untilSent();
  await app.pass(QUIET_MS);
  expect(describeDay(hoursOf(demoDrivers.maria), day)).toMatchObject({
    edits: 0,
    logs: expect.stringMatching(/ SB 20:00, OFF 23:00$/),
  });
});

test('what a driver enters without a network, and then an edit that he accepts, reach the cloud as he saw them', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  const day = await openDay(app, 1);
  const hour = (hours: number) => day.startMs + hours * MILLISECONDS_IN_HOUR;
  proposeCarrierEdit(demoDrivers.maria, { startMs: hour(19), endMs: hour(21) }, ON_DUTY_ID, 'Truck wash');
  await app.pass(QUIET_MS);
  app.goOffline();
  await editLogOnPage(app, { startMs: hour(20), endMs: hour(23) }, SLEEPER_ID);
  app.dispatch(driverHosCarrierEditNavigateToPendingChart(day.civilDate));
  app.dispatch(driverAcceptRejectCarrierEditsIntent());
  const onPhone = () => describeDay(app.select(selectDriverHosLogsStateByDriverId)[demoDrivers.maria], day);
  const seen = onPhone();
  expect(seen).toMatchObject({ edits: 0, logs: expect.stringMatching(/ ON 19:00, SB 21:00, OFF 23:00$/) });
  app.goOnline();
  await app.untilSent();
  await app.restart();
  await app.pass(QUIET_MS);
  expect([onPhone(), describeDay(hoursOf(demoDrivers.maria), day)]).toEqual([seen, seen]);
});

test('a swap that is approved later takes nothing from an edit that was accepted since', async () => {
  const app = await startDriverApp();
  await app.signIn('dana');
  const day = await openDay(app, 2);
  const driving = hoursOf(demoDrivers.dana).hosLogs.find(
    ({ dutyStatus, logAtMs }) => dutyStatus === DRIVING_ID && logAtMs >= day.startMs,
  );
  const minutes = (count: number) => (driving?.logAtMs ?? 0) + count * MILLISECONDS_IN_MINUTE;
  proposeCarrierEdit(
    demoDrivers.dana,
    { startMs: minutes(30), endMs: minutes(90) },
    PERSONAL_CONVEYANCE_ID,
    'To the motel',
  );
  changeHours(demoDrivers.eli, ({ hosCharts }) => ({
    hosCharts: hosCharts.map((chart) => ({ ...chart, submitted: true })),
    pendingCarrierEdits: [],
  }));
  proposeSwap(demoDrivers.dana, demoDrivers.eli, { startMs: minutes(10), endMs: minutes(60) }, minutes(0));
  await app.pass(QUIET_MS);
  app.dispatch(driverHosCarrierEditNavigateToPendingChart(day.civilDate));
  app.dispatch(driverAcceptRejectCarrierEditsIntent());
  await app.untilSent();
  const statusAfter = (count: number) => statusAt(hoursOf(demoDrivers.dana).hosLogs, minutes(count));
  expect(statusAfter(60)).toBe(PERSONAL_CONVEYANCE_ID);

  await app.addCoDriver('eli');
  app.dispatch(driverChangeViewingDriverId(demoDrivers.eli));
  await app.pass(QUIET_MS);
  app.dispatch(driverHosCarrierEditNavigateToPendingChart(day.civilDate));
  app.dispatch(driverAcceptRejectCarrierEditsIntent());
  await app.untilSent();
  expect([10, 60, 90].map(statusAfter)).toEqual([SLEEPER_ID, PERSONAL_CONVEYANCE_ID, DRIVING_ID]);
});
