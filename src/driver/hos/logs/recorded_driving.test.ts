/** 49 CFR 395.30(c)(2): what the device recorded as driving stays that, however many edits it takes. */

import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { driverHosCarrierEditNavigateToPendingChart } from '#driver/hos/carrier_edits/driver_hos_carrier_edits_actions.ts';
import { driverAcceptRejectCarrierEditsIntent } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { cutHosLogsWithinTimeRange } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { withClaimedDriving } from '#driver/hos/unassigned_driving/claimed_driving.ts';
import { selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  DRIVING_ID,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  SLEEPER_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { proposeSwap } from '#local/cloud/hours/carrier_edits.ts';
import { changeHours, hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { ownerOf } from '#local/cloud/hours/hours_settings.ts';
import { changeLogs } from '#local/cloud/hours/logs.ts';
import { byDriverAt } from '#local/cloud/hours/phone_producers.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { hoursLevers } from '#local/levers/hours_levers.ts';
import { worldNowMs } from '#local/world_clock.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { editLogOnPage, openDay, QUIET_MS } from '#test/driver/driver_app_days.ts';

const HOUR = MILLISECONDS_IN_HOUR;
const { tom, dana, eli, maria } = demoDrivers;

/** The longest drive of the day. */
function drivingOf(driverId: number, day: TimeRange): TimeRange {
  const stretches = hoursOf(driverId).hosLogs.flatMap(({ dutyStatus, logAtMs: startMs }, i, logs) => {
    const endMs = logs[i + 1]?.logAtMs ?? 0;
    return dutyStatus === DRIVING_ID && day.startMs <= startMs && endMs <= day.endMs ? [{ startMs, endMs }] : [];
  });
  const [longest] = stretches.sort((a, b) => b.endMs - b.startMs - (a.endMs - a.startMs));
  if (!longest) throw new Error('Nobody drove that day');
  return longest;
}

/** Every status of the stretch, in the cloud and on the phone. */
function statusesIn(app: DriverApp, driverId: number, { startMs, endMs }: TimeRange) {
  const read = (logs: readonly HosLog[]) => [
    ...new Set(cutHosLogsWithinTimeRange({ startMs, endMs }, logs).map(({ dutyStatus }) => dutyStatus)),
  ];
  return {
    cloud: read(hoursOf(driverId).hosLogs),
    phone: read(app.select(selectDriverHosLogsStateByDriverId)[driverId]?.hosLogs ?? []),
  };
}

const both = (...statuses: readonly DutyStatusId[]) => ({ cloud: statuses, phone: statuses });

test('the driver makes it personal conveyance, a yard move and driving again, and nothing else', async () => {
  const app = await startDriverApp();
  await app.signIn('tom');
  const day = await openDay(app, 2);
  const driving = drivingOf(tom, day);
  for (const isOnline of [true, false]) {
    if (!isOnline) app.goOffline();
    for (const [status, holds] of [
      [OFF_DUTY_ID, DRIVING_ID],
      [PERSONAL_CONVEYANCE_ID, PERSONAL_CONVEYANCE_ID],
      [OFF_DUTY_ID, PERSONAL_CONVEYANCE_ID],
      [YARD_MOVE_ID, YARD_MOVE_ID],
      [ON_DUTY_ID, YARD_MOVE_ID],
      [DRIVING_ID, DRIVING_ID],
      [SLEEPER_ID, DRIVING_ID],
    ] as const) {
      await editLogOnPage(app, driving, status);
      expect(statusesIn(app, tom, driving).phone).toEqual([holds]);
      if (!isOnline) continue;
      await app.untilSent();
      await app.pass(QUIET_MS);
      expect(statusesIn(app, tom, driving)).toEqual(both(holds));
    }
  }
  app.goOnline();
  await app.untilSent();
  await app.pass(QUIET_MS);
  expect(statusesIn(app, tom, driving)).toEqual(both(DRIVING_ID));
});

test('where the carrier forbids it, it stays driving', async () => {
  const app = await startDriverApp();
  driverAppLevers.setFlags({ organizationId: haulage, flags: { hasDisallowEditDrivingHosLogsToPcYm: true } });
  await app.signIn('tom');
  const day = await openDay(app, 2);
  const driving = drivingOf(tom, day);
  await editLogOnPage(app, driving, PERSONAL_CONVEYANCE_ID);
  expect(statusesIn(app, tom, driving)).toEqual(both(DRIVING_ID));
  await app.untilSent();
  await app.pass(QUIET_MS);
  expect(statusesIn(app, tom, driving)).toEqual(both(DRIVING_ID));
});

test('the office can propose no more than the driver may do himself', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  const day = await openDay(app, 1);
  const driving = drivingOf(maria, day);
  const propose = async (dutyStatus: DutyStatusId, range: TimeRange = driving) => {
    hoursLevers.proposeCarrierEdit({ driverId: maria, ...range, dutyStatus, notes: 'Wrong status' });
    await app.pass(QUIET_MS);
    app.dispatch(driverHosCarrierEditNavigateToPendingChart(day.civilDate));
    app.dispatch(driverAcceptRejectCarrierEditsIntent());
    await app.untilSent();
    await app.pass(QUIET_MS);
    return statusesIn(app, maria, driving);
  };
  // Around it the office may change what it likes.
  const around = { startMs: driving.startMs - HOUR / 2, endMs: driving.endMs + HOUR / 2 };
  expect(await propose(SLEEPER_ID, around)).toEqual(both(DRIVING_ID));
  expect(await propose(PERSONAL_CONVEYANCE_ID)).toEqual(both(PERSONAL_CONVEYANCE_ID));
  expect(await propose(OFF_DUTY_ID)).toEqual(both(PERSONAL_CONVEYANCE_ID));
  await editLogOnPage(app, driving, OFF_DUTY_ID);
  await app.untilSent();
  await app.pass(QUIET_MS);
  expect(statusesIn(app, maria, driving)).toEqual(both(PERSONAL_CONVEYANCE_ID));
});

test('neither a claim nor a swap opens recorded driving to an edit', async () => {
  const app = await startDriverApp();
  driverAppLevers.setFlags({ organizationId: haulage, flags: { hasEnableEditingPreviouslyUnassignedTime: false } });
  await app.signIn('dana');
  const day = await openDay(app, 2);
  const driving = drivingOf(dana, day);
  const middleMs = (driving.startMs + driving.endMs) / 2;
  const firstHalf = { startMs: driving.startMs, endMs: middleMs };
  const secondHalf = { startMs: middleMs, endMs: driving.endMs };
  // Dana's own driving goes on after the claimed driving.
  const claim = { vehicleId: demoVehicles.truck23, startMs: driving.startMs, endMs: middleMs };
  changeLogs(dana, withClaimedDriving(hoursOf(dana).hosLogs, claim, ownerOf(dana)), byDriverAt(worldNowMs()));
  // Eli takes over what Dana has made personal conveyance.
  await app.pass(QUIET_MS);
  await editLogOnPage(app, secondHalf, OFF_DUTY_ID);
  await editLogOnPage(app, firstHalf, OFF_DUTY_ID);
  await editLogOnPage(app, secondHalf, PERSONAL_CONVEYANCE_ID);
  await app.untilSent();
  await app.pass(QUIET_MS);
  expect(statusesIn(app, dana, firstHalf)).toEqual(both(DRIVING_ID));
  expect(statusesIn(app, dana, secondHalf)).toEqual(both(PERSONAL_CONVEYANCE_ID));

  changeHours(eli, ({ hosCharts }) => ({
    hosCharts: hosCharts.map((chart) => ({ ...chart, submitted: true })),
    pendingCarrierEdits: [],
  }));
  expect(proposeSwap(dana, eli, secondHalf, worldNowMs())).toBe(true);
  await app.addCoDriver('eli');
  app.dispatch(driverChangeViewingDriverId(eli));
  await app.pass(QUIET_MS);
  app.dispatch(driverHosCarrierEditNavigateToPendingChart(day.civilDate));
  app.dispatch(driverAcceptRejectCarrierEditsIntent());
  await app.untilSent();
  await app.pass(QUIET_MS);
  expect(statusesIn(app, eli, secondHalf)).toEqual(both(PERSONAL_CONVEYANCE_ID));
  await editLogOnPage(app, secondHalf, OFF_DUTY_ID);
  await app.untilSent();
  await app.pass(QUIET_MS);
  expect(statusesIn(app, eli, secondHalf)).toEqual(both(PERSONAL_CONVEYANCE_ID));
});
