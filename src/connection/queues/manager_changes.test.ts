import '../../../test/apps/as_fleet_app.ts';
import { expect, test } from 'vitest';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { MobileAppAppId } from '#core/build/app_identity.ts';
import { withoutSecrets } from '#core/texts/secret_masking.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { fleetSafetyUpdateEventStatus } from '#fleet/safety/review_state/active_event_actions.ts';
import { NEEDS_REVIEW } from '#fleet/safety/review_state/coaching_state_constants.ts';
import { navigateToSafetyEventReviewPage } from '#navigation/navigate_to_fleet_actions.ts';
import { selectGlobalCurrentUserName } from '#organizations/current_user_selectors.ts';
import { fleetConfigurePushNotificationsForCurrentOrg } from '#platform/push_notifications/push_notifications_actions.ts';
import { haulage } from '../../../local/cloud/demo/organizations.ts';
import { demoUsers } from '../../../local/cloud/demo/users.ts';
import { sendPush } from '../../../local/cloud/push_messages.ts';
import { feedOf } from '../../../local/cloud/safety/event_feeds.ts';
import { endSession, lastSessionOf } from '../../../local/cloud/sessions.ts';
import { safetyLevers } from '../../../local/levers/safety_levers.ts';
import type { FleetApp } from '../../../test/apps/fleet_app.ts';
import { startFleetApp } from '../../../test/apps/fleet_app.ts';

const waiting = (app: FleetApp) => app.select(selectGlobalPendingActionsQueuesMap)[QueueId.safetyEvents] ?? [];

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

test.each([
  ['at once', async () => undefined],
  ['after a restart', (app: FleetApp) => app.restart()],
])('when her session has ended and another signs in %s, nothing of hers is shown, nor arrives', async (_, goOn) => {
  const app = await startFleetApp();
  await app.signIn('ines');
  app.dispatch(fleetConfigurePushNotificationsForCurrentOrg());
  app.dispatch(navigateToSafetyEventReviewPage({ ...safetyLevers.findSafetyCase({ name: 'plain' }) }));
  await app.pass(15_000);
  const ofInes = { appId: MobileAppAppId.admin, orgId: haulage, userId: demoUsers.ines };
  expect(sendPush(ofInes, { title: 'Ines', body: 'Only for her' })).toBe(true);
  expect(JSON.stringify(app.store.getState())).toContain('Maria Lopez');

  endSession(lastSessionOf(app.line.id));
  await goOn(app);
  await app.signIn('finn');
  await app.pass(15_000);
  expect(sendPush(ofInes, { title: 'Ines', body: 'Only for her' })).toBe(false);
  const { globalEventLogger, ...shown } = app.store.getState();
  expect(JSON.stringify(withoutSecrets(shown))).not.toMatch(/Ines Carter|Maria Lopez/);
  expect(app.select(selectGlobalCurrentUserName)).toBe('Finn Adler');
});
