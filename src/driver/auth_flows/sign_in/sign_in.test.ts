/*
 * Runs the whole driver app against a demo cloud and a fake phone, and follows sign-ins from the
 * typed text to the landing page or the failure dialog. The tests dispatch what the form would
 * dispatch, let the fake clock run, and then look at the state, the requests, the dialogs and the
 * disk. Levers change the cloud's side, such as a driver's messages or his truck, while `answerAt`
 * replaces its answer for a single path. The order in each test matters: the cloud or the line is
 * prepared before the sign-in that is to meet it.
 */
import '#test/apps/as_driver_app.ts';
import { describe, expect, test } from 'vitest';
import {
  driverCancelSigninFlow,
  driverChangeFleetId,
  driverChangePassword,
  driverChangeUsername,
  driverCheckOrgType,
  driverStartNextAuthFlow,
  driverToggleImpersonationSignin,
} from '#accounts/driver_auth_actions.ts';
import {
  selectDriverAuth,
  selectDriverAuthSsoState,
  selectDriverAuthState,
  selectDriverOrgSsoConnectionName,
  selectDriverPassword,
} from '#accounts/driver_auth_selectors.ts';
import type { AuthFailure, DriverAuthCancelReason } from '#accounts/driver_auth_types.ts';
import { selectDriverDriverName, selectDriverHasGBLocale } from '#accounts/driver_current_drivers_selectors.ts';
import {
  selectGlobalCell,
  selectGlobalCurrentHttpsUrl,
  selectGlobalDomain,
} from '#connection/session/connection_selectors.ts';
import { wirePaths } from '#connection/wire_types.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import type { Alert } from '#device/screen/alert_dialog.ts';
import type { FakeAnswer, SeenRequest } from '#device/testing/fake_network.ts';
import { readSessionCookie } from '#driver/auth/cookie_jar_commands.ts';
import { initialDriverAuthState, initialDriverSsoState } from '#driver/auth/driver_auth_state.ts';
import { selectDriverCurrentPath } from '#driver/routes/driver_route_selectors.ts';
import { driverOverrideFeatures } from '#frame/feature_flags/driver_features_actions.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { haulage, singleSignOnFirm } from '#local/cloud/demo/organizations.ts';
import { driverLevers } from '#local/levers/driver_levers.ts';
import { equipmentLevers } from '#local/levers/equipment_levers.ts';
import { translate } from '#localization/translate.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

const say = (key: string) => translate('en', key);

/** For one path, the test answers in place of the cloud. Undefined is a request that fails. */
function answerAt(
  app: DriverApp,
  path: string,
  answer: (request: SeenRequest) => FakeAnswer | undefined | Promise<FakeAnswer | undefined>,
): void {
  // Only the path is compared, so a query does not matter, and every other request still goes to
  // the demo cloud. A second call replaces the first, so one path at a time is answered by the
  // test.
  app.phone.http.answer = (request) =>
    new URL(request.url).pathname === path ? answer(request) : app.line.send(request);
}

/**
 * A request that hangs, unlike undefined, which is one that fails at once. Only a time limit ends
 * it.
 */
const never = () => new Promise<undefined>(() => undefined);
const requestsTo = (app: DriverApp, path: string) =>
  app.phone.http.requests.filter(({ url }) => new URL(url).pathname === path);

/**
 * Gives the reason of the first cancelled sign-in in the app's life. A test that lets two fail has
 * to check the second in another way.
 */
async function untilCancelled(app: DriverApp): Promise<AuthFailure | undefined> {
  await app.until(() => app.actions.some(driverCancelSigninFlow.guard));
  // Leaves time for what follows the cancellation, such as the dialog and the clearing of cookies.
  await app.pass(100);
  return app.actions.find(driverCancelSigninFlow.guard)?.payload;
}

test('a driver signs in as he typed it, reads the messages for him, and his password is stored nowhere', async () => {
  const app = await startDriverApp();
  const signInMessages = [
    { title: 'Welcome back', body: 'Truck 17 is fuelled.', level: 0 },
    { title: 'Incorrect Time', body: 'Set your clock.', level: 1 },
    { title: 'Licence', body: 'It runs out in May.', level: 1 },
  ] as const;
  // The messages have to be in place before the sign-in, as they come with it.
  driverLevers.changeDriverAccount({ driverId: demoDrivers.maria, signInMessages });
  // The spaces around the name and the capitals are intended: the spaces are to be cut off, the
  // capitals kept as typed, and the account found all the same.
  app.dispatch(driverChangeFleetId(' Demo '));
  app.dispatch(driverChangeUsername(' MARIA '));
  app.dispatch(driverChangePassword('roadside'));
  app.dispatch(driverStartNextAuthFlow());
  await app.pass(5000);

  expect(app.select(selectDriverAuth)).toMatchObject({
    status: 'signedIn',
    username: 'MARIA',
    orgId: haulage,
    hasLandedOnPageAfterSignIn: true,
  });
  expect(app.select(selectDriverDriverName)).toBe('Maria Lopez');
  expect(app.select(selectGlobalCell)).toBe('prod');
  // What went over the wire is checked as well as the state, because the cloud gets the trimmed
  // texts: " Demo " is sent as "Demo".
  expect(JSON.parse(requestsTo(app, wirePaths.driverSignIn)[0]?.body ?? '')).toMatchObject({
    login_domain: 'Demo',
    username: 'MARIA',
    app_id: 'driver',
  });
  // Three messages were sent and two are shown. The array has to match in length too, so this also
  // proves that "Incorrect Time" is held back. Level 0 gets the info icon and level 1 the warning.
  expect(app.store.getState().globalBlockingAlertManager.alertsQueue.map(({ content }) => content)).toMatchObject([
    { title: 'Welcome back', iconProps: { name: 'info' } },
    { title: 'Licence', iconProps: { name: 'warning' } },
  ]);
  expect(JSON.stringify([...app.phone.storage.disk])).toContain('MARIA');
  expect(JSON.stringify([...app.phone.storage.disk])).not.toContain('"roadside"');
});

// The landing page depends on the truck first and on the feature flag second: Tom has a truck and
// goes home, while Sam has none and gets either his assignments or the vehicle picker.
test.each<[string, DemoDriver, boolean, string]>([
  ['a driver in a truck lands at home', 'tom', true, KorvaneDriverPaths.home],
  ['a driver without a truck lands on his assignments', 'sam', true, KorvaneDriverPaths.assignments],
  [
    'without an assignments page, a driver without a truck lands in the vehicle picker',
    'sam',
    false,
    KorvaneDriverPaths.vehiclePicker,
  ],
])('%s', async (_, driver, hasAssignmentsPage, path) => {
  const app = await startDriverApp();
  // Set before the sign-in, since the landing page is chosen in its course.
  app.dispatch(driverOverrideFeatures({ hasAssignmentsPage }));
  await app.signIn(driver);
  expect(app.select(selectDriverCurrentPath)).toBe(path);
});

describe('a sign-in that fails', () => {
  const restart = 'Please restart the application and try again.';
  const unexpected = { title: say('reusable-error-unexpectedError'), message: restart };
  const connectivity = { title: say('reusable-noun-connectivityError') };
  const { csrf, driverSignIn, websocketToken } = wirePaths;
  // A well-formed answer that accepts somebody, but not the driver who asked. It has to count as
  // wrong credentials.
  const strangers = JSON.stringify({ drivers: [{ id: 1, username: 'other' }], org_id: 1, group_id: 1, cell: 'prod' });

  // A row names the path that goes wrong, what it answers, the reason given for the cancellation
  // and the dialog that the driver reads. The rows follow the order of the sign-in: CSRF token,
  // credentials, socket token, home page data. An answer of undefined is a lost request, and
  // "never" one that runs into the time limit.
  test.each<[string, string, FakeAnswer | undefined | 'never', DriverAuthCancelReason, Alert]>([
    ['no CSRF token', csrf, { body: '{}' }, 'noCsrfToken', unexpected],
    [
      'no CSRF token, and 403',
      csrf,
      { status: 403, body: '{}' },
      'forbidden',
      { title: 'Signin Failed', message: restart },
    ],
    ['no JSON', csrf, { body: '<html>' }, 'unknownCsrf', unexpected],
    [
      '403 with a reason',
      driverSignIn,
      { status: 403, body: ' Not here. \n' },
      'forbidden',
      { title: 'Signin Failed', message: 'Not here.' },
    ],
    ['500', driverSignIn, { status: 500 }, 'unknown', connectivity],
    [
      'an answer without the driver',
      driverSignIn,
      { body: strangers },
      'unauthorized',
      { title: 'Incorrect Credentials' },
    ],
    ['a lost request', driverSignIn, undefined, 'unknownSignInCommand', unexpected],
    [
      'no answer in 15 s',
      driverSignIn,
      'never',
      'timeout',
      { title: 'Signin Failed', message: say('reusable-message-tryLater') },
    ],
    ['no token for the socket', websocketToken, { body: '{}' }, 'unknownGql', unexpected],
    ['no home page data in 40 s', wirePaths.graphql, 'never', 'timeout', { title: 'Signin Failed' }],
  ])('%s', async (_, path, answer, reason, dialog) => {
    const app = await startDriverApp();
    await app.restart();
    // Installed after the restart and before the sign-in, so that only the sign-in meets the bad
    // answer.
    answerAt(app, path, answer === 'never' ? never : () => answer);
    app.startSignIn('maria');

    expect(await untilCancelled(app)).toMatchObject({ reason });
    expect(app.phone.alerts).toMatchObject([dialog]);
    // The socket token and the home page data are asked for only after the cloud has accepted the
    // password. A failure there leaves a half signed-in driver, who has to be cleared away.
    const wasAccepted = path === websocketToken || path === wirePaths.graphql;
    // The password stays in the field only if it may still be right and was not used: after a 500
    // it is still "roadside", so the driver can simply press again. It is emptied when the cloud
    // refused it and when the failure came after it was accepted.
    const password = wasAccepted || reason === 'unauthorized' ? '' : 'roadside';
    // Compared in full, so that no task, start time or driver id may be left from the failed
    // attempt.
    expect(app.select(selectDriverAuth)).toEqual({
      ...initialDriverAuthState,
      fleetId: 'demo',
      username: 'maria',
      password,
    });
    // Before the acceptance there is nothing to reset; after it the reset happens exactly once.
    expect(app.actions.filter(globalResetStateOnSignout.guard)).toHaveLength(wasAccepted ? 1 : 0);
    // Holds for every row: no failure may leave a session cookie behind.
    expect(await readSessionCookie(app.select(selectGlobalCurrentHttpsUrl))).toBeUndefined();
  });

  test('a wrong password is emptied; without a network every reason is told as that', async () => {
    const app = await startDriverApp();
    app.startSignIn('maria', 'wrong');
    await untilCancelled(app);
    expect(app.select(selectDriverPassword)).toBe('');
    // From here the password is right and the network is gone, so the second dialog speaks of the
    // connection and not of the credentials.
    app.goOffline();
    app.startSignIn('maria');
    await app.pass(1000);
    expect(app.phone.alerts).toMatchObject([{ title: 'Incorrect Credentials' }, connectivity]);
  });

  // Both attempts stand at the same task when the old answer arrives, so the name of the task
  // alone could not tell the two apart.
  test('the answer to a sign-in that was cancelled does nothing to the next one', async () => {
    const app = await startDriverApp();
    // The timer starts here and not with the request. The refusal comes at 2500 ms, about 1500 ms
    // after Tom's attempt was cancelled and Maria's began.
    const lateAnswer = new Promise<FakeAnswer>((resolve) =>
      app.phone.clock.setTimeout(() => resolve({ status: 401 }), 2500),
    );
    answerAt(app, driverSignIn, () => lateAnswer);
    app.startSignIn('tom');
    await app.pass(1000);
    app.dispatch(driverCancelSigninFlow({ reason: 'cancel' }));
    answerAt(app, driverSignIn, never);
    app.startSignIn('maria');
    // Long enough for the late 401 to arrive, and short of the 15 s after which Maria's own
    // request would time out.
    await app.pass(3000);
    // Still waiting for its own answer: had the 401 been taken for hers, the sign-in would have
    // been cancelled.
    expect(app.select(selectDriverAuth)).toMatchObject({ status: 'signingIn', currentTask: 'DRIVER_AUTH' });
  });
});

test('an organization of the other region moves the app there, and nothing is tried before the next press', async () => {
  const app = await startDriverApp();
  app.startSignIn('oliver');
  await untilCancelled(app);
  // Gives the app time to try again by itself, which it must not do; the single request below
  // shows that it has not.
  await app.pass(3000);
  // The region has changed to "eu", and no dialog is shown although the sign-in was cancelled.
  expect([app.select(selectGlobalDomain), app.phone.alerts, requestsTo(app, wirePaths.driverSignIn).length]).toEqual([
    'eu',
    [],
    1,
  ]);
  // The typed texts are still there, so a second press is all it takes.
  app.dispatch(driverStartNextAuthFlow());
  await app.untilStatus('signedIn');
  expect(app.select(selectDriverHasGBLocale)).toBe(true);
});

test('support staff sign in with a token that works once, and leave no queued change behind', async () => {
  const app = await startDriverApp();
  const token = driverLevers.issueImpersonationToken({ driverId: demoDrivers.maria });
  // The mode has to be switched before the sign-in. The token then goes where the password would
  // go.
  app.dispatch(driverToggleImpersonationSignin());
  app.startSignIn('maria', token);
  await app.untilStatus('signedIn');
  // The socket token is asked for with a mark of its own in this mode.
  expect(requestsTo(app, wirePaths.websocketToken)[0]?.url).toMatch(/\?impw=true$/);
  await app.signOut();
  // The reset is told that this was support staff, so that other parts of the state can treat the
  // sign-out differently.
  expect(app.actions.find(globalResetStateOnSignout.guard)?.payload).toEqual({ wasImpersonation: true });

  app.dispatch(driverToggleImpersonationSignin());
  // The same token as before, now used up: the cloud refuses it as it would a wrong password.
  app.startSignIn('maria', token);
  expect(await untilCancelled(app)).toMatchObject({ reason: 'unauthorized' });
});

test('only the answer for the fleet id that stands in the field says whether it has single sign-on', async () => {
  const app = await startDriverApp();
  // The form dispatches the change and the lookup apart, with a pause between them. Here both come
  // at once, which leaves the order of the answers to the line.
  const check = (fleetId: string) => {
    app.dispatch(driverChangeFleetId(fleetId));
    app.dispatch(driverCheckOrgType(fleetId));
  };
  check('summit');
  await app.pass(100);
  expect(app.select(selectDriverOrgSsoConnectionName)).toBe(`samlp-driver-orgid-${singleSignOnFirm}`);

  // The first question takes 500 ms and the second, asked 10 ms later, only 20 ms. The answer for
  // "summit" thus arrives last, when another fleet id stands in the field, and has to be dropped.
  app.line.delayMs = 500;
  check('summit');
  await app.pass(10);
  app.line.delayMs = 20;
  // The "&" also tests the encoding. Sent as it is, it would end the value in the query, and the
  // cloud would answer for "summit", which has single sign-on.
  check('summit&x=1');
  await app.pass(1000);
  expect(app.select(selectDriverAuthSsoState)).toEqual(initialDriverSsoState);
});

test('without a network a restarted app is signed in on what it has stored', async () => {
  const app = await startDriverApp();
  await app.signIn('tom');
  // Offline before the restart, so that nothing but the disk can supply the driver's name and the
  // home page.
  app.goOffline();
  await app.restart();
  expect(app.select(selectDriverAuthState)).toBe('signedIn');
  expect(app.select(selectDriverDriverName)).toBe('Tom Becker');
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.home);
});

test('a driver who has lost his truck while the app was closed is told so before he chooses another', async () => {
  const app = await startDriverApp();
  await app.signIn('tom');
  await app.pass(5000);
  // Killed and started in two steps, not restarted, because the truck has to be taken away while
  // the app is closed.
  await app.kill();
  equipmentLevers.removeFromVehicle({ driverId: demoDrivers.tom });
  await app.start();
  await app.pass(1000);
  // The notice comes first. Going straight to the vehicle picker would leave him without a word on
  // why his truck is gone.
  expect(app.select(selectDriverCurrentPath)).toBe(KorvaneDriverPaths.mutexAlert);
});
