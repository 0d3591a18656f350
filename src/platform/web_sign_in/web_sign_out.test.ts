import '#test/apps/as_fleet_app.ts';
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { fleetSafetyUpdateEventStatus } from '#fleet/safety/review_state/active_event_actions.ts';
import { NEEDS_REVIEW } from '#fleet/safety/review_state/coaching_state_constants.ts';
import { feedOf } from '#local/cloud/safety/event_feeds.ts';
import { safetyLevers } from '#local/levers/safety_levers.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToSafetyEventReviewPage } from '#navigation/navigate_to_fleet_actions.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';

/** A manager reviews a safety event without a network, which is back right after. */
async function decide(app: FleetApp) {
  await app.signIn('ines');
  const event = safetyLevers.findSafetyCase({ name: 'plain' });
  app.dispatch(navigateToSafetyEventReviewPage({ ...event }));
  await app.pass(5000);
  app.goOffline();
  app.dispatch(
    fleetSafetyUpdateEventStatus({ ...event, previousCoachingState: NEEDS_REVIEW, coachingState: 'REVIEWED' }),
  );
  // The next attempt would come only in half a minute.
  await app.pass(35 * MILLISECONDS_IN_SECOND);
  app.goOnline();
  return event;
}

test('what a manager has decided is sent before her session ends', async () => {
  const app = await startFleetApp();
  const event = await decide(app);
  app.pressSignOut();
  await app.until(() => app.page === KorvaneFleetPaths.signoutWebview, 5 * MILLISECONDS_IN_SECOND);
  expect(feedOf(event)).toMatchObject([{ content: 'REVIEWED' }]);
});

test('a manager is told that her decisions can’t be sent, and may stay', async () => {
  const app = await startFleetApp();
  const event = await decide(app);
  app.phone.http.answer = (request) =>
    request.body.includes('mutation BrixFleetUpdateCoachingState')
      ? Promise.resolve({ status: 500, body: 'down' })
      : app.line.send(request);
  const { page } = app;
  app.pressSignOut();
  await app.until(() => app.alertButtons.has('auth-prompt-signOutAnyway'), 10 * MILLISECONDS_IN_SECOND);
  app.press('reusable-verb-cancel');
  expect([app.page, feedOf(event)]).toEqual([page, []]);
});
