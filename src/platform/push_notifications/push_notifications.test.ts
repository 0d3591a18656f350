/*
 * Checks who gets push messages on a phone as drivers and users sign in, leave, restart or lose
 * their storage. Most driver tests run the whole app against a local cloud, and read the outcome
 * from the cloud's registrations or from whether a push gets through. The video app is tested on a
 * bare store with two slices, and the payload's shape by direct calls. Where the moment of a token
 * matters, the test holds the phone's callbacks and calls onRegister itself.
 */
import { expect, onTestFinished, test } from 'vitest';
import { driverToggleImpersonationSignin } from '#accounts/driver_auth_actions.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { defaultReduxState } from '#app/default_state.ts';
import { makeRootReducer } from '#app/store.ts';
import { globalMutate, guardMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import { guardEnqueuePendingAction } from '#connection/queues/pending_actions_actions.ts';
import { globalSignIn } from '#connection/session/connection_actions.ts';
import { App } from '#core/build/app_identity.ts';
import type { Action, Dispatchable } from '#core/store/actions.ts';
import { makeStore } from '#core/store/store.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { mutations } from '#documents/operations.ts';
import { joinLogic, noLogic } from '#frame/installed_logic.ts';
import { PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY as VERSION_KEY } from '#frame/persistence/persisted_keys_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { pushRegistrations } from '#local/cloud/push_messages.ts';
import { driverAppLevers } from '#local/levers/driver_app_levers.ts';
import { driverLevers } from '#local/levers/driver_levers.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';
import { organizationsReducer } from '#platform/org_switcher/organizations_reducer.ts';
import { makePushNotificationPayload } from '#platform/push_notifications/push_notification_payload.ts';
import {
  driverConfigurePushNotifications,
  workforceVideoOnPushNotification,
} from '#platform/push_notifications/push_notifications_actions.ts';
import { pushNotificationsReducer } from '#platform/push_notifications/push_notifications_reducer.ts';
import {
  selectGlobalHasPushRegistrations,
  selectGlobalPushNotificationsAllPrincipalsForOrg,
  selectGlobalPushNotificationsRegisteredPrincipalsForOrg,
} from '#platform/push_notifications/push_notifications_selectors.ts';
import type { DriverApp } from '#test/apps/driver_app.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { startDriverAppBeside } from '#test/apps/driver_app_beside.ts';

/** The phone gives a token only when the test says so. */
async function startWithSlowTokens() {
  const app = await startDriverApp();
  // From here on configure only records its options, so the callbacks pile up in the order in
  // which they were asked for: index 0 is that of the first sign-in.
  app.phone.push.configure = (options) => void app.phone.push.configurations.push(options);
  return app;
}

/**
 * Sends a push through the cloud and tells whether it got through, so it tests the registration at
 * the cloud and not what the phone believes.
 */
const reachesMaria = () =>
  driverAppLevers.pushToDriver({ driverId: demoDrivers.maria, title: 'Dispatch', body: 'Call us' });

test('a sign-out unregisters a driver who was registered two starts ago', async () => {
  const app = await startWithSlowTokens();
  // A start on empty storage unregisters too, as the next test shows, so the count begins anew
  // here.
  app.phone.push.unregistrations = 0;
  await app.signIn('maria');
  const [options] = app.phone.push.configurations;
  await expect(options?.onRegister({})).rejects.toThrow('no token found on');
  await options?.onRegister({ token: 'first' });
  // The first call has already marked the driver as registered in the store, so this one returns
  // before it queues anything, and one pending action is left.
  await options?.onRegister({ token: 'first' });
  await app.untilSent();
  expect(app.actions.filter((action) => guardEnqueuePendingAction('BrixGlobalRegisterPushToken', action))).toHaveLength(
    1,
  );
  expect(reachesMaria()).toBe(true);

  await app.restart();
  await app.restart();
  // Nobody counts as registered any more after these starts, so the sign-out below has to work
  // from the record that outlives them.
  expect(app.select(selectGlobalPushNotificationsRegisteredPrincipalsForOrg)).toEqual({});
  await app.signOut();
  await app.untilSent();
  expect([reachesMaria(), app.phone.push.unregistrations, app.select(selectGlobalHasPushRegistrations)]).toEqual([
    false,
    1,
    false,
  ]);
});

// The system's token survives the loss of the app's storage, so the start itself has to drop it,
// before anybody signs in.
test('a phone whose storage was emptied drops the token to which a driver’s messages come, before the next driver has it', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  app.phone.push.unregistrations = 0;
  await app.restart();
  // The counterpart: a restart with its storage intact must keep the token, or the driver would
  // lose his messages.
  expect(app.phone.push.unregistrations).toBe(0);
  await app.kill();
  app.phone.storage.disk.clear();
  await app.start();
  expect(app.phone.push.unregistrations).toBe(1);
});

// Each harm is done while the app is killed, so the next start is the first to meet it. Either way
// the app no longer knows from its storage that maria was here.
test.each([
  ['an update that clears the storage', (app: DriverApp) => app.phone.storage.disk.set(VERSION_KEY, 'older')],
  [
    'a start from a disk that can’t be read',
    (app: DriverApp) => {
      app.phone.storage.findFault = () => new Error('broken');
    },
  ],
])('a driver’s messages don’t come to the next driver after %s', async (_, harm) => {
  const app = await startDriverApp();
  await app.signIn('maria');
  await app.pass(5000);
  await app.kill();
  harm(app);
  await app.start();
  // The disk works again before tom signs in, so only the start has to cope with the fault.
  app.phone.storage.findFault = () => undefined;
  await app.signIn('tom');
  await app.untilSent();
  // Comparing the whole list proves both halves: tom is registered, and nothing of maria is left
  // beside him.
  expect(pushRegistrations.all().map(({ id }) => id)).toEqual([`driver/${haulage}/driver:${demoDrivers.tom}`]);
});

// What counts as registered must not outlive the start, or the second token would be taken for a
// repeat and never sent.
test('a restart does not keep a driver from registering a new token', async () => {
  const app = await startWithSlowTokens();
  await app.signIn('maria');
  await app.phone.push.configurations[0]?.onRegister({ token: 'first' });
  await app.restart();
  app.dispatch(driverConfigurePushNotifications({ isRollback: true }));
  await app.phone.push.configurations[1]?.onRegister({ token: 'second' });
  await app.untilSent();
  // The new token takes the place of the old one at the cloud, and the phone's lasting record
  // names maria once although she was registered twice.
  expect(pushRegistrations.all().map(({ token }) => token)).toEqual(['second']);
  expect(app.select(selectGlobalPushNotificationsAllPrincipalsForOrg)).toEqual({
    [haulage]: [{ driverId: demoDrivers.maria }],
  });
});

// Covers both ends of the visit: the sign-in must not move maria's registration to the staff's
// phone, and the sign-out must not remove it.
test('a visit of support staff takes none of a driver’s messages from his phone', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  await app.untilSent();
  const registered = pushRegistrations.all();
  const staff = await startDriverAppBeside(app);
  staff.dispatch(driverToggleImpersonationSignin());
  staff.startSignIn('maria', driverLevers.issueImpersonationToken({ driverId: demoDrivers.maria }));
  await staff.untilStatus(DriverAuthStatus.signedIn);
  await staff.pass(5000);
  // The configure command returns early in impersonation mode, so no token is even asked for.
  expect(pushRegistrations.all()).toEqual(registered);
  await staff.signOut();
  await staff.pass(5000);
  expect(pushRegistrations.all()).toEqual(registered);
});

test('a token that arrives after its driver has gone registers nobody', async () => {
  const app = await startWithSlowTokens();
  await app.signIn('maria');
  await app.signOut();
  await app.signIn('noah');
  // This callback still carries maria's ids from her sign-in. On arrival it finds that she has
  // left the phone and returns; noah's own callback is never called, so the list stays empty.
  await app.phone.push.configurations[0]?.onRegister({ token: 'late' });
  await app.untilSent();
  expect([pushRegistrations.all(), app.select(selectGlobalHasPushRegistrations)]).toEqual([[], false]);
});

test("the cloud gives nobody another driver's messages", async () => {
  const app = await startWithSlowTokens();
  await app.signIn('noah');
  // Dispatched by hand, since the app's own command would never pair noah's session with maria's
  // id.
  const variables = {
    appId: 'driver',
    pushToken: 'his',
    deviceType: 'android',
    orgId: haulage,
    isDev: false,
    driverId: demoDrivers.maria,
  };
  app.dispatch(globalMutate('BrixGlobalRegisterPushToken', variables, 'uuid'));
  // The mutation reports success all the same, so only a push to maria can show that nothing was
  // registered.
  await app.until(() =>
    app.actions.some((action) => guardMutationSuccess(mutations.BrixGlobalRegisterPushToken, action)),
  );
  expect(reachesMaria()).toBe(false);
});

test('the video app registers its user for each organization once, and hears of a tap', async () => {
  const phone = installFakePhone({ identity: { bundleId: App.workforceVideo } });
  onTestFinished(phone.restore);
  const currentUser = {
    id: 9,
    name: 'Ada',
    email: 'ada@example.com',
    languageOverride: null,
    userOrganizations: [],
    organizations: [],
    regions: [],
  };
  const actions: Action[] = [];
  const reduce = makeRootReducer(
    joinLogic({
      ...noLogic,
      slices: { pushNotifications: pushNotificationsReducer, organizations: organizationsReducer },
    }),
  );
  // Puts user 9 into the store as if the subscription had delivered him, since the command reads
  // the user's id from there.
  const subscriptions = {
    ...defaultReduxState.subscriptions,
    CurrentUser: { value: { currentUser }, state: 'subscribed', resubscribeKey: 0 },
  } as const;
  const store = makeStore(
    (state, action) => {
      // Records each action before it is reduced, so the test can look for mutations and taps
      // afterwards.
      actions.push(action);
      return reduce(state, action);
    },
    { ...defaultReduxState, subscriptions },
  );
  // The command runs asynchronously after the dispatch; advancing the clock by 0 lets it reach
  // configure, and the newest callback then gets the token.
  const giveToken = async (cause: Dispatchable) => {
    store.dispatch(cause);
    await phone.clock.advance(0);
    await phone.push.configurations.at(-1)?.onRegister({ token: 'token' });
  };
  // No organization is selected yet, so the callback rejects instead of registering the user for
  // none.
  await expect(giveToken(globalSignIn())).rejects.toThrow('for workforceVideo user 9 failed due to missing Org Id');
  // The third switch goes back to organization 1, where user 9 is registered already, so three
  // tokens make two mutations.
  for (const org of [1, 2, 1]) await giveToken(globalChangeSelectedOrgId({ org, group: 1 }));
  expect(actions.filter(globalMutate.guard).map(({ payload }) => payload.variables)).toMatchObject([
    { orgId: 1, userId: 9 },
    { orgId: 2, userId: 9 },
  ]);
  phone.push.configurations.at(-1)?.onNotification?.({ userInteraction: true, data: { link: 'to a stream' } });
  expect(actions.findLast(workforceVideoOnPushNotification.guard)?.payload.data.link).toBe('to a stream');
});

// On iOS a plain alert text becomes the body, and the tap is assumed. On Android the 7 is no text,
// so the message has no body, yet it stays in data, where the inner title wins over the outer one.
// A null delivery gives empty parts, not an error.
test.each([
  [
    'ios',
    { data: { aps: { alert: 'Hello' } } },
    { message: { body: 'Hello' }, data: { aps: { alert: 'Hello' } }, foreground: false, userInteraction: true },
  ],
  [
    'android',
    { title: 'Outer', message: 7, foreground: true, data: { title: 'Inner' } },
    {
      message: { title: 'Outer' },
      data: { title: 'Inner', message: 7, foreground: true },
      foreground: true,
      userInteraction: false,
    },
  ],
  ['android', null, { message: {}, data: {}, foreground: false, userInteraction: false }],
] as const)('what %s delivers as %j has one shape', (operatingSystem, delivered, expected) => {
  onTestFinished(installFakePhone({ identity: { operatingSystem } }).restore);
  expect(makePushNotificationPayload(delivered)).toEqual(expected);
});
