import '#test/apps/as_fleet_app.ts';
import { expect, test } from 'vitest';
import { globalRemoveToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { selectGlobalToastMessages } from '#alerts/toasts/toast_messages_selectors.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { globalSignedOut } from '#connection/session/connection_actions.ts';
import { MobileAppAppId } from '#core/build/app_identity.ts';
import { withoutSecrets } from '#core/texts/secret_masking.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { fleetSelectTagIds } from '#fleet/map/search/overview_search_actions.ts';
import { selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import { fleetSafetyUpdateEventStatus } from '#fleet/safety/review_state/active_event_actions.ts';
import { NEEDS_REVIEW } from '#fleet/safety/review_state/coaching_state_constants.ts';
import { PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY } from '#frame/persistence/persisted_keys_constants.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoTags } from '#local/cloud/demo/tags.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import { demoUsers, users } from '#local/cloud/demo/users.ts';
import { sendPush } from '#local/cloud/push_messages.ts';
import { feedOf } from '#local/cloud/safety/event_feeds.ts';
import { endSession, lastSessionOf } from '#local/cloud/sessions.ts';
import { safetyLevers } from '#local/levers/safety_levers.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToSafetyEventReviewPage } from '#navigation/navigate_to_fleet_actions.ts';
import { selectGlobalCurrentUserName } from '#organizations/current_user_selectors.ts';
import { fleetConfigurePushNotificationsForCurrentOrg } from '#platform/push_notifications/push_notifications_actions.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';

const waiting = (app: FleetApp) => app.select(selectGlobalPendingActionsQueuesMap)[QueueId.safetyEvents] ?? [];

const ofInes = { appId: MobileAppAppId.admin, orgId: haulage, userId: demoUsers.ines };
const reachesInes = () => sendPush(ofInes, { title: 'Ines', body: 'Only for her' });

test.each([
  ['she signs out', (app: FleetApp) => app.signOut()],
  [
    'her session ends',
    async (app: FleetApp) => {
      endSession(lastSessionOf(app.line.id));
      await app.pass(2 * MILLISECONDS_IN_MINUTE);
    },
  ],
])('a manager’s decision waits for her when %s, and nobody else signs it', async (_, leave) => {
  const app = await startFleetApp();
  await app.signIn('ines');
  const event = safetyLevers.findSafetyCase({ name: 'plain' });
  app.dispatch(navigateToSafetyEventReviewPage({ ...event }));
  await app.pass(5000);
  app.goOffline();
  app.dispatch(
    fleetSafetyUpdateEventStatus({ ...event, previousCoachingState: NEEDS_REVIEW, coachingState: 'REVIEWED' }),
  );
  await app.pass(3000);
  app.goOnline();
  app.swallows = ({ type }) => type === 'GLOBAL_PENDING_ACTION_ATTEMPT_UPLOAD_FOR_QUEUE';
  await leave(app);
  await app.restart();
  await app.signIn('stella');
  await app.pass(2 * MILLISECONDS_IN_MINUTE);
  expect([waiting(app).length, feedOf(event)]).toEqual([1, []]);

  await app.signOut();
  await app.restart();
  await app.signIn('ines');
  await app.untilSent();
  expect(feedOf(event)).toMatchObject([{ content: 'REVIEWED', userId: demoUsers.ines }]);
});

test('a manager’s account ends: the next user, whom the phone doesn’t know yet, doesn’t sign her decision', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  const event = safetyLevers.findSafetyCase({ name: 'plain' });
  app.dispatch(navigateToSafetyEventReviewPage({ ...event }));
  await app.pass(5000);
  app.goOffline();
  app.dispatch(
    fleetSafetyUpdateEventStatus({ ...event, previousCoachingState: NEEDS_REVIEW, coachingState: 'REVIEWED' }),
  );
  await app.pass(3000);
  users.change(demoUsers.ines, { memberships: [] });
  app.goOnline();
  await app.until((state) => selectFleetCurrentPath(state) === KorvaneFleetPaths.signinWebview);
  app.phone.http.answer = (request) =>
    app.line.send(request, { delayMs: request.body.includes('query CurrentUser') ? 25_000 : 20 });
  await app.signIn('stella');
  await app.pass(MILLISECONDS_IN_MINUTE);
  expect([waiting(app).length, feedOf(event)]).toEqual([1, []]);
});

/** Starts the app on a disk as a former version has left it, which didn't keep who was signed in. */
async function update(app: FleetApp): Promise<void> {
  await app.pass(5000);
  await app.kill();
  const { disk } = app.phone.storage;
  const { userId, ...connection } = JSON.parse(disk.get('STATE_connection') ?? '');
  disk.set('STATE_connection', JSON.stringify(connection));
  const queues = JSON.stringify(JSON.parse(disk.get('STATE_pendingActions') ?? ''), (key, value) => {
    if (key === 'order') return undefined;
    return key === 'principal' ? {} : value;
  });
  disk.set('STATE_pendingActions', queues);
  await app.start();
}

test.each([
  ['goes up under her name, where her session goes on', {}, [true, 0]],
  ['goes up when she is back, where the phone has registered her', { next: 'ines', isRegistered: true }, [true, 0]],
  [
    'isn’t signed by the next user, where the phone has registered her',
    { next: 'stella', isRegistered: true },
    [false, 0],
  ],
  ['is told as not accepted, where nothing names her any more', { next: 'ines' }, [false, 1]],
] as const)('what a manager had decided before the update %s', async (_, course, [arrives, notices]) => {
  const { next, isRegistered }: { readonly next?: DemoUser; readonly isRegistered?: true } = course;
  const app = await startFleetApp();
  await app.signIn('ines');
  if (isRegistered) app.dispatch(fleetConfigurePushNotificationsForCurrentOrg());
  const event = safetyLevers.findSafetyCase({ name: 'plain' });
  app.dispatch(navigateToSafetyEventReviewPage({ ...event }));
  await app.pass(5000);
  app.goOffline();
  app.dispatch(
    fleetSafetyUpdateEventStatus({ ...event, previousCoachingState: NEEDS_REVIEW, coachingState: 'REVIEWED' }),
  );
  if (next) endSession(lastSessionOf(app.line.id));
  await update(app);
  await app.pass(5000);
  app.goOnline();
  if (next) await app.signIn(next);
  await app.pass(2 * MILLISECONDS_IN_MINUTE);
  await app.restart();
  await app.pass(MILLISECONDS_IN_MINUTE);
  const decision = { content: 'REVIEWED', userId: demoUsers.ines };
  expect([waiting(app).length, feedOf(event)]).toMatchObject(arrives ? [0, [decision]] : [1, []]);
  const told = () => app.select(selectGlobalToastMessages).filter(({ sticky }) => sticky);
  expect(told()).toHaveLength(notices);
  for (const { id } of told()) app.dispatch(globalRemoveToastMessage(id));
  await app.pass(0);
  expect([waiting(app).length, told()]).toEqual([arrives || notices > 0 ? 0 : 1, []]);
});

/** Clears the storage, as a bad row does, or an update that can't read what the former version has stored. */
async function clearStorage(app: FleetApp): Promise<void> {
  await app.pass(5000);
  await app.kill();
  app.phone.storage.disk.set(PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY, 'brix-0');
  await app.start();
}

test.each([
  ['at once', async () => undefined],
  ['after a restart', (app: FleetApp) => app.restart()],
  ['after an update', update],
  ['after the storage was cleared', clearStorage],
])('a manager who signs in %s where another’s session has ended sees and gets nothing of hers', async (_, goOn) => {
  const app = await startFleetApp();
  await app.signIn('ines');
  app.dispatch(fleetConfigurePushNotificationsForCurrentOrg());
  app.dispatch(fleetSelectTagIds([String(demoTags.wisconsin)]));
  app.dispatch(navigateToSafetyEventReviewPage({ ...safetyLevers.findSafetyCase({ name: 'plain' }) }));
  await app.pass(15_000);
  expect(reachesInes()).toBe(true);
  expect(JSON.stringify(app.store.getState())).toContain('Maria Lopez');

  endSession(lastSessionOf(app.line.id));
  await goOn(app);
  await app.signIn('finn');
  await app.pass(15_000);
  expect(reachesInes()).toBe(false);
  const { globalEventLogger, ...shown } = app.store.getState();
  expect(JSON.stringify(withoutSecrets(shown))).not.toMatch(/Ines Carter|Maria Lopez/);
  expect([...shown.fleetOverviewSearch.selectedTagIds]).toEqual([]);
  expect(app.select(selectGlobalCurrentUserName)).toBe('Finn Adler');
});

test('a manager who has left without a network and comes back gets her notifications again', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  app.dispatch(fleetConfigurePushNotificationsForCurrentOrg());
  await app.pass(5000);
  app.goOffline();
  // The sign-out page, closed before it has loaded.
  await app.line.cookieJars.clear('http');
  app.dispatch(globalSignedOut());
  await app.restart();
  await app.pass(2 * MILLISECONDS_IN_MINUTE);
  app.goOnline();
  await app.signIn('ines');
  app.dispatch(fleetConfigurePushNotificationsForCurrentOrg());
  await app.pass(2 * MILLISECONDS_IN_MINUTE);
  expect(reachesInes()).toBe(true);
});

test('what each start tells the backend isn’t kept for a download that no manager’s app asks for', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  await app.pass(15_000);
  await app.restart();
  await app.pass(15_000);
  expect(app.phone.storage.disk.get('STATE_arrivedChanges')).toBe('{}');
});
