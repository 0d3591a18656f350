/*
 * Runs the whole driver app against a local backend and takes the session away in several ways:
 * lost cookies, answers of 401, or an end on the backend's side alone. Each test signs in first,
 * breaks the session, lets the app's time run with `pass` or `until`, and then looks at the alert,
 * the page, the phone's state or the backend's records. The order counts, since pages, times and
 * alerts from before the break are what the later checks compare with or would stumble over.
 */
import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { driverSetSsoEnabledAndOrgUrl } from '#accounts/driver_auth_actions.ts';
import { selectDriverAllDriverIds, selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { globalMutationFailure } from '#connection/mutations/mutation_actions.ts';
import { wirePaths } from '#connection/wire_types.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { cookieJars } from '#device/network/cookies.ts';
import { NETWORK_REQUEST_FAILED } from '#device/network/http.ts';
import { storageErrorTexts } from '#device/storage/key_value_storage.ts';
import { queries } from '#documents/operations.ts';
import { selectDriverHasLostSession } from '#driver/auth/ended_session_selectors.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { driverSetCurrentDutyStatus } from '#driver/hos/duty_status/duty_status_actions.ts';
import { selectDriverHosCurrentHosLog } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { driverClaimDespiteMutex, driverConfirmPendingVehicle } from '#driver/vehicles/vehicle_pages_actions.ts';
import { globalResubscribeToQuery } from '#frame/live_results/subscriptions_actions.ts';
import { OFF_DUTY_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { statusAt } from '#local/cloud/hours/log_lookups.ts';
import { openSessionOf } from '#local/cloud/hours/vehicle_sessions.ts';
import { endSession, lastSessionOf } from '#local/cloud/sessions.ts';
import { worldNowMs } from '#local/world_clock.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { claimVehicle } from '#test/driver/driver_equipment.ts';

/**
 * Replaces the phone's whole HTTP answer. A request whose URL contains one of the paths gets 401,
 * and the others still go down the line to the backend. It stays in force until a test assigns
 * `answer` again, and a second call replaces the first one's paths instead of adding to them.
 */
function answer401(app: DriverApp, ...paths: readonly string[]): void {
  app.phone.http.answer = (request) =>
    paths.some((path) => request.url.includes(path))
      ? Promise.resolve({ status: 401, body: 'signed out' })
      : app.line.send(request);
}

// Each row is a title and the way in which the session gets lost; the test calls that function as
// `end`, once the driver has settled in.
test.each([
  ['the phone has lost his cookies', () => cookieJars.current.clear('http')],
  [
    'it has lost them, and asks for the inspections first',
    async (app: DriverApp) => {
      // The cookies go first, so that the request for the inspections is already made without
      // them.
      await cookieJars.current.clear('http');
      app.dispatch(globalResubscribeToQuery({ query: queries.DriverDvirList }));
    },
  ],
  ['the backend answers 401', async (app: DriverApp) => answer401(app, wirePaths.graphql, wirePaths.websocketToken)],
  [
    'GraphQL alone answers 401, while strangers get a token',
    async (app: DriverApp) => {
      // The websocket token's path is left out below, so a request for a token still reaches the
      // backend, now without cookies, while GraphQL is refused. Getting a token therefore must not
      // be taken as proof that the driver has a session.
      await cookieJars.current.clear('http');
      answer401(app, wirePaths.graphql);
    },
  ],
])('a driver without a session is asked to sign in, and keeps his truck and its inspections: %s', async (_, end) => {
  const app = await startDriverApp();
  await app.signIn('tom');
  // Alerts that the sign-in has brought are pressed away, so that the button awaited below belongs
  // to the prompt for the lost session.
  while (app.alert) app.press();
  await app.pass(15_000);
  // Page and inspections are noted before the session goes. After the prompt has been put off and
  // a minute has passed, both must equal these.
  const page = app.select(selectDriverCurrentPath);
  const inspections = app.store.getState().driverDvirs?.device;
  await end(app);
  await app.until(() => app.alertButtons.has('auth-label-signIn'), 10 * MILLISECONDS_IN_MINUTE);
  app.press('driver-prompt-notNow');
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect([app.select(selectDriverCurrentPath), app.store.getState().driverDvirs?.device]).toEqual([page, inspections]);

  // The rows with 401 have replaced the answer, and without this line the new sign-in would be
  // refused as well.
  app.phone.http.answer = (request) => app.line.send(request);
  // Tom comes back through the sign-in of a co-driver, while the phone still counts him as signed
  // in. That is how he ends on the page he was on.
  app.startCoDriverSignIn('tom');
  await app.untilSent();
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect([app.alert, app.select(selectDriverCurrentPath)]).toEqual([undefined, page]);
});

test('a driver of single sign-on whose cookies are gone is led to the identity provider', async () => {
  const app = await startDriverApp();
  await app.signIn('tom');
  // This is set before the prompt is answered, because `driverSignInAgainCommand` asks only then
  // whether the organization has single sign-on, and opens the webview instead of the page for
  // adding a passenger.
  app.dispatch(driverSetSsoEnabledAndOrgUrl({ hasSsoEnabled: true, orgSsoConnectionName: 'samlp-driver-orgid-1' }));
  await cookieJars.current.clear('http');
  await app.until(() => app.alertButtons.has('auth-label-signIn'), 10 * MILLISECONDS_IN_MINUTE);
  app.press('auth-label-signIn');
  await app.pass(1000);
  expect([app.select(selectDriverCurrentPath), app.phone.alerts]).toEqual([KorvaneDriverPaths.signinWebview, []]);
});

test('a backend that refuses everybody for a minute costs the driver no sign-in', async () => {
  const app = await startDriverApp();
  await app.signIn('tom');
  while (app.alert) app.press();
  await app.pass(15_000);
  // The refusal lasts 45 seconds, and both the token and GraphQL are affected. Five minutes of
  // normal answers follow, in which the app has to recover by itself: a signed-in driver who still
  // had no token would count as having lost his session.
  answer401(app, wirePaths.graphql, wirePaths.websocketToken);
  app.dispatch(globalResubscribeToQuery({ query: queries.DriverDvirList }));
  await app.pass(45_000);
  app.phone.http.answer = (request) => app.line.send(request);
  await app.pass(5 * MILLISECONDS_IN_MINUTE);
  expect([app.alert, app.select(selectDriverHasLostSession)]).toEqual([undefined, false]);
});

test('after a team’s session has ended, all that the first driver back sends is accepted, also for both', async () => {
  const app = await startDriverApp();
  await app.signIn('tom');
  await app.addCoDriver('maria');
  await app.pass(15_000);
  // Only the backend knows of this end. The phone has to find out from its own requests, hence the
  // wait on the next line.
  endSession(lastSessionOf(app.line.id));
  await app.until(selectDriverHasLostSession, 10 * MILLISECONDS_IN_MINUTE);
  app.startCoDriverSignIn('tom');
  await app.pass(2 * MILLISECONDS_IN_MINUTE);
  // Looks through the actions of the whole run for mutations that the backend refused. Comparing
  // their names with an empty list makes a failing test print which ones they were.
  const refused = app.actions.filter(globalMutationFailure.guard).filter(({ payload }) => payload.reason === 'refused');
  expect(refused.map(({ payload }) => payload.name)).toEqual([]);
});

test.each(['online', 'offline'] as const)(
  'what a team has entered until it signed out without a session goes out for each driver when he is back: %s',
  async (network) => {
    const app = await startDriverApp();
    const { maria, tom } = demoDrivers;
    await app.signIn('maria');
    await claimVehicle(app, demoVehicles.truck22);
    await app.addCoDriver('tom');
    await app.pass(15_000);
    endSession(lastSessionOf(app.line.id));
    // Without a network the phone doesn't hear of the session's end, and still believes that both drivers have one.
    if (network === 'offline') app.goOffline();
    else await app.until(selectDriverHasLostSession, 10 * MILLISECONDS_IN_MINUTE);
    // Filled in the order of the loop, so index 0 is Tom's entry and index 1 Maria's. `statuses`
    // relies on the same order.
    const enteredAtMs: number[] = [];
    for (const driverId of [tom, maria]) {
      app.dispatch(driverChangeViewingDriverId(driverId));
      const logAtMs = worldNowMs();
      const current = app.select(selectDriverHosCurrentHosLog);
      app.dispatch(driverSetCurrentDutyStatus({ ...current, logAtMs, createdAtMs: logAtMs, dutyStatus: ON_DUTY_ID }));
      enteredAtMs.push(logAtMs);
      // The minute sets the two entries apart in time, so each driver's status is looked up at a
      // moment of his own.
      await app.pass(MILLISECONDS_IN_MINUTE);
    }
    await app.signOut();
    await app.pass(MILLISECONDS_IN_MINUTE);
    // Taken a minute after the sign-out, so a lookup at this time shows what the sign-out has done
    // to the status.
    const signedOutMs = worldNowMs();
    app.goOnline();
    // Gives a pair for each driver, Tom first: the status at his own entry and the status after
    // the sign-out. When Tom is back, his pair is on duty twice and Maria's off duty twice, as
    // nothing of hers has gone out. When Maria is back, both pairs read on duty, then off duty.
    const statuses = () =>
      [tom, maria].map((driverId, i) =>
        [enteredAtMs[i] ?? 0, signedOutMs].map((atMs) => statusAt(hoursOf(driverId).hosLogs, atMs)),
      );
    const seen: unknown[] = [];
    for (const back of ['tom', 'maria'] as const) {
      await app.signIn(back);
      await app.pass(2 * MILLISECONDS_IN_MINUTE);
      seen.push(statuses());
      await app.signOut();
    }
    // Maria was viewed last, so the sign-out of both is hers, and arrives when she is back.
    expect(seen).toEqual([
      [
        [ON_DUTY_ID, ON_DUTY_ID],
        [OFF_DUTY_ID, OFF_DUTY_ID],
      ],
      [
        [ON_DUTY_ID, OFF_DUTY_ID],
        [ON_DUTY_ID, OFF_DUTY_ID],
      ],
    ]);
  },
);

test.each([
  ['alone', async () => undefined],
  ['of a team', (app: DriverApp) => app.addCoDriver('maria')],
])(
  'what a driver enters goes up after a restart, too, where a full disk still holds the session that had ended: %s',
  async (_, join) => {
    const app = await startDriverApp();
    await app.signIn('tom');
    await join(app);
    await app.pass(15_000);
    const fault = new Error(storageErrorTexts.diskFull);
    // From here on each `multiSet` fails, while other storage operations go on working. What the
    // phone stored before stays there and is what the restart finds.
    app.phone.storage.findFault = (operation) => (operation === 'multiSet' ? fault : undefined);
    endSession(lastSessionOf(app.line.id));
    await app.until(selectDriverHasLostSession, 10 * MILLISECONDS_IN_MINUTE);
    app.startCoDriverSignIn('tom');
    // The restart has to wait until the new session has begun; otherwise the phone would merely
    // come up with a session that is still lost.
    await app.until((state) => !selectDriverHasLostSession(state));
    await app.restart();
    const logAtMs = worldNowMs();
    const current = app.select(selectDriverHosCurrentHosLog);
    app.dispatch(driverSetCurrentDutyStatus({ ...current, logAtMs, createdAtMs: logAtMs, dutyStatus: ON_DUTY_ID }));
    await app.untilSent();
    expect(hoursOf(demoDrivers.tom).hosLogs.some((log) => log.logAtMs === logAtMs)).toBe(true);
  },
);

test('a driver who joins one whose session has just ended is shown in her place, and has his seat, in whatever order the answers come', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  await claimVehicle(app, demoVehicles.truck22);
  await app.pass(15_000);
  endSession(lastSessionOf(app.line.id));
  const isList = (body: string) => body.includes(queries.BrixDriverCurrentDrivers.name);
  // The list of drivers takes 2000 ms and everything else 20 ms, so the answers about Tom's
  // sign-in and seat overtake the list that names him.
  app.phone.http.answer = (request) => app.line.send(request, { delayMs: isList(request.body) ? 2000 : 20 });
  app.startCoDriverSignIn('tom');
  await app.until((state) => selectDriverAllDriverIds(state).includes(demoDrivers.tom));
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect(app.select(selectDriverCurrentDriverId)).toBe(demoDrivers.tom);
  expect(openSessionOf(demoDrivers.tom)).toMatchObject({ vehicleId: demoVehicles.truck22, isPassenger: true });
  // Maria doesn't come back. Tom is asked for the truck, since what he drives would be recorded as hers.
  app.press('driver-prompt-notNow');
  await app.pass(10);
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.vehicleConfirm);
  app.dispatch(driverConfirmPendingVehicle());
  app.dispatch(driverClaimDespiteMutex('vehicle'));
  // Tom goes from passenger to driver in the same truck: `isPassenger` turns false while
  // `vehicleId` stays truck22.
  await app.until(() => !openSessionOf(demoDrivers.tom)?.isPassenger);
  expect(openSessionOf(demoDrivers.tom)).toMatchObject({ vehicleId: demoVehicles.truck22, isPassenger: false });
});

test('a driver without a session hears of it also where he has a network for moments only', async () => {
  const app = await startDriverApp();
  await app.signIn('tom');
  while (app.alert) app.press();
  await app.pass(15_000);
  // Each round has 20 seconds of refusals and five minutes without a network. The test above shows
  // that 45 seconds of refusals bring no prompt, so one round isn't enough, and the rounds have to
  // add up across the gaps: four of them make 80 seconds.
  for (let time = 0; time < 4; time += 1) {
    answer401(app, wirePaths.graphql, wirePaths.websocketToken);
    app.dispatch(globalResubscribeToQuery({ query: queries.BrixDriverCurrentDrivers }));
    await app.pass(20_000);
    app.phone.http.answer = () => Promise.reject(new TypeError(NETWORK_REQUEST_FAILED));
    await app.pass(5 * MILLISECONDS_IN_MINUTE);
  }
  expect([...app.alertButtons.keys()]).toContain('auth-label-signIn');
});
