/*
 * Plays a visit to the live tachograph page, an absence of over five hours and a second visit,
 * once offline and once online. The driver app runs on a phone clock that the test moves, and the
 * levers change what the vehicle's tachograph records. Readings are taken through the selectors
 * before leaving and after coming back, and then compared. The order matters: the activity changes
 * only after the page is left, so the kept answer and the present one differ.
 */
import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import {
  selectDriverLiveTachographStatus,
  selectDriverLiveTachographTimeUntilBreak,
} from '#driver/eu_hos/live_tachograph/live_tachograph_selectors.ts';
import { selectDriverTachographLastHeardMs } from '#driver/eu_hos/tachograph_silence_selectors.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { levers } from '#local/levers/levers.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

const MINUTE = MILLISECONDS_IN_MINUTE;
const setActivity = (activity: 'DRIVING' | 'BREAK/REST') =>
  levers.setTachographActivity({ vehicleId: demoVehicles.van4, activity });

/**
 * With no status or no card assigned, activity and forMinutes are undefined or false instead of a
 * value, which is why the last check falls back to 0.
 */
function read(app: DriverApp) {
  const status = app.select(selectDriverLiveTachographStatus);
  return {
    activity: status?.assigned && status.currentState,
    forMinutes: status?.assigned && Math.round((status.durationInCurrentState ?? 0) / MINUTE),
    untilBreakMs: app.select(selectDriverLiveTachographTimeUntilBreak) ?? 0,
    lastHeardMs: app.select(selectDriverTachographLastHeardMs),
  };
}

/** The live query runs only while its page is open, and its last answer stays. */
test.each([
  ['without a network it tells of that visit, and says so', false],
  ['with one it tells of now', true],
])('the live tachograph is left while it records driving, and opened again hours later: %s', async (_, isOnline) => {
  const app = await startDriverApp();
  await app.signIn('uwe');
  setActivity('DRIVING');
  app.dispatch(globalNavigate(KorvaneDriverPaths.euHours));
  await app.pass(30 * MINUTE);
  // Taken just before leaving, as the time near which the tachograph was last heard if the phone
  // comes back offline.
  const leftAtMs = app.phone.clock.nowMs();
  const before = read(app);
  expect(before).toMatchObject({ activity: 'DRIVING', lastHeardMs: undefined });
  app.dispatch(globalNavigate(KorvaneDriverPaths.home));
  await app.pass(5000);
  setActivity('BREAK/REST');
  app.phone.clock.sleep(5 * MILLISECONDS_IN_HOUR);
  await app.pass(2 * MINUTE);
  // The network goes two minutes after the phone wakes, while the home page is still open, so the
  // hours page has had no chance to fetch the rest.
  if (!isOnline) app.goOffline();
  await app.pass(10 * MINUTE);

  app.dispatch(globalNavigate(KorvaneDriverPaths.euHours));
  await app.pass(5000);
  const after = read(app);
  // The rest began before the sleep: 5 hours, 2 minutes, 10 minutes and the last 5 seconds round
  // to 312 minutes.
  if (isOnline) return expect(after).toMatchObject({ activity: 'BREAK/REST', forMinutes: 312, lastHeardMs: undefined });
  expect(after).toMatchObject({ activity: 'DRIVING' });
  expect(Math.abs((after.lastHeardMs ?? 0) - leftAtMs)).toBeLessThan(2 * MINUTE);
  // Offline, the duration must stay as it was on leaving and not grow by the hours away.
  expect(Math.abs((after.forMinutes || 0) - (before.forMinutes || 0))).toBeLessThan(2);
});
