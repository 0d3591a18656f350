/*
 * Covers what a driver sees and what is recorded as his when a team's session has ended and he
 * alone has signed in again. Each test starts from the same scene, in which an alert offers him
 * his partner's sign-in or to go on without her. The tests differ in how he answers it, in how
 * slow the network is and in whether it lasts.
 */
import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { driverPassengerAbandonSigninFlow } from '#driver/current_drivers/co_driver_actions.ts';
import { driverSetCurrentDutyStatus } from '#driver/hos/duty_status/duty_status_actions.ts';
import { selectDriverHosCurrentHosLog } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { pushRegistrations } from '#local/cloud/push_messages.ts';
import { endSession, lastSessionOf } from '#local/cloud/sessions.ts';
import { worldNowMs } from '#local/world_clock.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { claimVehicle } from '#test/driver/driver_equipment.ts';

/** Maria is at the wheel, Tom beside her. Their session has ended, and he alone has begun a new one. */
async function startWithTomBack(delayMs: number): Promise<DriverApp> {
  const app = await startDriverApp();
  await app.signIn('maria');
  await claimVehicle(app, demoVehicles.truck22);
  await app.addCoDriver('tom');
  await app.pass(15 * MILLISECONDS_IN_SECOND);
  // Both drivers are on the phone by now, so this ends the session of the two.
  endSession(lastSessionOf(app.line.id));
  // The delay comes after the set-up, so it slows only what follows the session's end.
  app.phone.http.answer = (request) => app.line.send(request, { delayMs });
  app.startCoDriverSignIn('tom');
  await app.until(() => app.alertButtons.has('driver-prompt-notNow'));
  return app;
}

test('a driver who goes on without the one at the wheel is asked for the truck, also on a slow network', async () => {
  const app = await startWithTomBack(3 * MILLISECONDS_IN_SECOND);
  // An answer takes 3 seconds here, so a request sent as the alert appeared is still open when the
  // button is pressed after 2. The 5 seconds after that let it arrive, and it must not undo the
  // question for the truck.
  await app.pass(2 * MILLISECONDS_IN_SECOND);
  app.press('driver-prompt-notNow');
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.vehicleConfirm);
});

test('a driver who turns back from his partner’s sign-in, since she sleeps, is asked again, and for the truck', async () => {
  const app = await startWithTomBack(20);
  app.press('auth-label-signIn');
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect(app.alert).toBeUndefined();
  // Abandoning must bring the alert back: it was gone a line earlier, and the press below needs
  // its button.
  app.dispatch(driverPassengerAbandonSigninFlow());
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  app.press('driver-prompt-notNow');
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.vehicleConfirm);
});

test('what the driver enters after the network has gone again is his own', async () => {
  const app = await startWithTomBack(20);
  // The alert is left unanswered, so Tom hasn't decided about his partner when he makes the entry
  // offline. It must still reach the backend in his log.
  app.goOffline();
  await app.pass(MILLISECONDS_IN_MINUTE);
  const logAtMs = worldNowMs();
  const current = app.select(selectDriverHosCurrentHosLog);
  app.dispatch(driverSetCurrentDutyStatus({ ...current, logAtMs, createdAtMs: logAtMs, dutyStatus: SLEEPER_ID }));
  await app.pass(MILLISECONDS_IN_MINUTE);
  app.goOnline();
  await app.pass(5 * MILLISECONDS_IN_MINUTE);
  expect(hoursOf(demoDrivers.tom).hosLogs.some((log) => log.logAtMs === logAtMs)).toBe(true);
});

test('from then on the driver’s messages come to the phone, and his partner’s to a token that is void', async () => {
  const app = await startWithTomBack(20);
  await app.pass(2 * MILLISECONDS_IN_SECOND);
  // The count is noted before the press, so the last check sees only the one unregistration that
  // follows from it.
  const { unregistrations } = app.phone.push;
  // Whoever registers from now on gets the token 'next'. Comparing the full list of ids below
  // shows that Tom is registered under it and Maria isn't.
  app.phone.push.configure = ({ onRegister }) => void onRegister({ token: 'next' });
  app.press('driver-prompt-notNow');
  await app.pass(15 * MILLISECONDS_IN_SECOND);
  const reached = pushRegistrations.all().filter(({ token }) => token === 'next');
  expect(reached.map(({ id }) => id)).toEqual([`driver/${haulage}/driver:${demoDrivers.tom}`]);
  expect(app.phone.push.unregistrations).toBe(unregistrations + 1);
});
