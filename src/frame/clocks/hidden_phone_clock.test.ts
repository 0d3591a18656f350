/** Out of reach of the cloud: what the phone's own clock tells after the app was hidden. */

import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { deviceNow, now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import {
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { worldNowMs } from '#local/world_clock.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { DEFAULT_NOW_MS } from '#test/apps/screenless_app.ts';

/**
 * The hour is written short here because the table of clock errors below counts in it.
 */
const HOUR = MILLISECONDS_IN_HOUR;

// Before it goes offline, the app has two minutes in reach of the cloud in which to learn the
// clock's error. In the pocket the device clock then gains 50 seconds twice, on top of the 5
// seconds that pass each time, and this gain has to count as real time and not as a new error.
test.each([
  ['right', 0],
  ['a minute and a half behind', -90 * MILLISECONDS_IN_SECOND],
])('the time goes on while a phone whose clock is %s sleeps in a pocket', async (_, aheadMs) => {
  const app = await startDriverApp();
  app.clockAheadMs = aheadMs;
  await app.signIn('maria');
  await app.pass(2 * MILLISECONDS_IN_MINUTE);
  app.goOffline();
  app.phone.appState.report('background');
  for (const seconds of [50, 50]) {
    // The time goes on, and the monotonic clock stands still.
    app.clockAheadMs += seconds * MILLISECONDS_IN_SECOND;
    await app.pass(5 * MILLISECONDS_IN_SECOND);
  }
  app.phone.appState.report('active');
  app.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(ON_DUTY_ID));
  app.dispatch(driverHosDutyStatusChangeComponentSubmit({}));
  // Only the error from before the sleep is taken off, so the 100 seconds added in the pocket stay
  // in the expected time. In the second row the clock's offset ends at -90 + 100 = 10 seconds, yet
  // the expected time is the device's time plus 90 seconds.
  const enteredAtMs = deviceNow() - aheadMs;
  await app.pass(MILLISECONDS_IN_SECOND);
  const entry = app.select(selectDriverHosLogsStateByDriverId)[demoDrivers.maria]?.hosLogs?.at(-1);
  expect(entry?.dutyStatus).toBe(ON_DUTY_ID);
  expect(Math.abs((entry?.logAtMs ?? 0) - enteredAtMs)).toBeLessThanOrEqual(2 * MILLISECONDS_IN_SECOND);
});

// The three numbers are the clock's error at sign-in, at the start after the kill, and between the
// two corrections. Setting the date adds 24 hours: 26 hours behind becomes 2 hours behind, and 22
// hours behind becomes 2 hours ahead. The second correction brings each to 0.
test.each<[string, number, number, number]>([
  ['26 hours behind', -26 * HOUR, -26 * HOUR, -2 * HOUR],
  ['22 hours behind', -22 * HOUR, -22 * HOUR, 2 * HOUR],
  ['years behind after an empty battery', 0, Date.UTC(2020, 0) - DEFAULT_NOW_MS, 6 * HOUR],
])('a clock that is %s is set right: first its date, then its time', async (_, before, from, between) => {
  const app = await startDriverApp();
  app.clockAheadMs = before;
  await app.pass(2 * MILLISECONDS_IN_SECOND);
  await app.signIn('maria');
  await app.pass(2 * MILLISECONDS_IN_MINUTE);
  app.goOffline();
  await app.restart();
  await app.kill();
  app.clockAheadMs = from;
  await app.start();
  await app.pass(10 * MILLISECONDS_IN_SECOND);
  app.phone.appState.report('background');
  for (const aheadMs of [between, 0]) {
    app.clockAheadMs = aheadMs;
    await app.pass(10 * MILLISECONDS_IN_SECOND);
  }
  app.phone.appState.report('active');
  expect(Math.abs(now() - worldNowMs())).toBeLessThanOrEqual(2 * MILLISECONDS_IN_SECOND);
});
