/*
 * Runs the whole driver app against the local backend to check in whose session, and at which
 * region's host, a change or a log entry arrives once somebody else has signed in. The first two
 * tests replace the phone's http answer with a function that notes the hosts of the requests in
 * question and hands them on to the app's line. The third asks findSessionOfAuthor directly, after
 * taking sessions out of the store.
 */
import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { driverStartNextAuthFlow } from '#accounts/driver_auth_actions.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { globalClearCookieForPrincipalIds } from '#accounts/global_cookie_actions.ts';
import { findSessionOfAuthor } from '#connection/credentials/author_session_selectors.ts';
import { selectGlobalDomain } from '#connection/session/connection_selectors.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { NETWORK_REQUEST_FAILED } from '#device/network/http.ts';
import { driverSetCurrentDutyStatus } from '#driver/hos/duty_status/duty_status_actions.ts';
import { selectDriverHosCurrentHosLog } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { levers } from '#local/levers/levers.ts';
import { worldNowMs } from '#local/world_clock.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

/** The first answer names the driver's region, where his second press signs him in. */
async function signInToOtherRegion(app: DriverApp): Promise<void> {
  app.startSignIn('oliver');
  await app.until((state) => selectGlobalDomain(state) === 'eu');
  app.dispatch(driverStartNextAuthFlow());
  await app.untilStatus(DriverAuthStatus.signedIn);
  await app.pass(5000);
}

test('a driver’s hours go to the region of his own firm, though the next one’s firm is in another', async () => {
  const app = await startDriverApp();
  await app.signIn('tom');
  await app.pass(5000);
  app.goOffline();
  // Kept as the mark of this change: the same time is sought among his logs at the end.
  const atMs = worldNowMs();
  const current = app.select(selectDriverHosCurrentHosLog);
  // Made while offline, so it is still queued when he signs out, and has to be sent under the next
  // driver.
  app.dispatch(driverSetCurrentDutyStatus({ ...current, logAtMs: atMs, createdAtMs: atMs, dutyStatus: SLEEPER_ID }));
  await app.pass(MILLISECONDS_IN_MINUTE);
  await app.signOut();

  let isStuck = true;
  const hosts = new Set<string>();
  // Fails only this mutation, with the error of a missing network. All other requests pass, so the
  // next driver can sign in while the change stays queued.
  app.phone.http.answer = (request) => {
    if (!/mutation BrixDriverHosSetCurrentDutyStatus/.test(request.body)) return app.line.send(request);
    if (isStuck) throw new Error(NETWORK_REQUEST_FAILED);
    hosts.add(new URL(request.url).host);
    return app.line.send(request);
  };
  app.goOnline();
  await signInToOtherRegion(app);
  // The change is let through only after the restart, so the session that it is sent in must have
  // outlived both the other driver's sign-in and the new start.
  await app.restart();
  isStuck = false;
  await app.untilSent(12 * MILLISECONDS_IN_MINUTE);
  expect(hoursOf(demoDrivers.tom).hosLogs.map(({ logAtMs }) => logAtMs)).toContain(atMs);
  // A set counts repeated attempts at one host once, while a single attempt at the other region
  // would add a second entry and fail here.
  expect([...hosts]).toEqual(['prod-cloudserverproxy.cloud.korvane.example']);
});

test('the phone’s log of a driver goes to his own region, also after he has signed out', async () => {
  const app = await startDriverApp();
  await signInToOtherRegion(app);
  app.goOffline();
  const current = app.select(selectDriverHosCurrentHosLog);
  app.dispatch(driverSetCurrentDutyStatus({ ...current, logAtMs: worldNowMs(), dutyStatus: SLEEPER_ID }));
  await app.signOut();
  const hosts = new Set<string>();
  app.phone.http.answer = (request) => {
    // Any request whose body mentions his id counts, whatever it is for.
    if (request.body.includes(String(demoDrivers.oliver))) hosts.add(new URL(request.url).host);
    return app.line.send(request);
  };
  app.goOnline();
  await app.signIn('tom');
  await app.pass(5 * MILLISECONDS_IN_MINUTE);
  expect([...hosts]).toEqual(['prod-cloudserverproxy.cloud.eu.korvane.example']);
  // Exactly one: the entry must neither get lost with the sign-out nor arrive twice.
  expect(levers.readLogEvents({ eventType: driverSetCurrentDutyStatus.acType })).toHaveLength(1);
});

test('each driver of a team has his own session, and the phone’s counts only where the disk has lost both', async () => {
  const app = await startDriverApp();
  await app.signIn('dana');
  await app.addCoDriver('eli');
  const { dana, eli } = demoDrivers;
  // Each call clears one more session from the same store, so the order of the calls matters.
  const sessionOfEliWithout = (driverId: number) => {
    app.dispatch(globalClearCookieForPrincipalIds([`driver:${driverId}`]));
    return findSessionOfAuthor(app.store.getState(), { driverId: eli });
  };
  // After the first call only Dana has a session of her own, so the phone's may be hers alone and
  // Eli gets undefined. After the second neither has one, and the phone's own session counts,
  // which is the empty object.
  expect([sessionOfEliWithout(eli), sessionOfEliWithout(dana)]).toEqual([undefined, {}]);
});
