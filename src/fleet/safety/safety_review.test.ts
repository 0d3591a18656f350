import '#test/apps/as_fleet_app.ts';
import { expect, test } from 'vitest';
import { UserRoles } from '#accounts/user_role_constants.ts';
import { globalPendingActionAttemptUploadForQueue } from '#connection/queues/pending_actions_actions.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { fleetSelectTagIds } from '#fleet/map/search/overview_search_actions.ts';
import {
  fleetSafetyEventReviewAddComment,
  fleetSafetyEventReviewChangeDraft,
} from '#fleet/safety/comments/activities_actions.ts';
import {
  selectFleetSafetyEventReviewActivities,
  selectFleetSafetyEventReviewActivityView,
  selectFleetSafetyEventReviewAddComment,
  selectFleetSafetyEventReviewHasWriteCommentPermission,
} from '#fleet/safety/comments/activities_selectors.ts';
import { COMMENT_ACTIVITY_TYPE } from '#fleet/safety/comments/activities_types.ts';
import { idOfInboxEvent } from '#fleet/safety/inbox/event_lists.ts';
import {
  selectFleetSafetyEventsState,
  selectFleetSafetyInboxNumberOfFilters,
  selectFleetSafetyNeedsReviewEventLoadingInitialPayload,
  selectFleetSafetyNeedsReviewEvents,
  selectFleetSafetyNeedsReviewEventTotalCount,
} from '#fleet/safety/inbox/safety_inbox_selectors.ts';
import type { SafetyInboxEvent } from '#fleet/safety/inbox/safety_inbox_types.ts';
import {
  fleetReplaceActiveSafetyEventState,
  fleetSafetyUpdateBehaviorLabel,
  fleetSafetyUpdateEventStatus,
} from '#fleet/safety/review_state/active_event_actions.ts';
import {
  selectFleetSafetyEventReviewActiveEvent,
  selectFleetSafetyEventReviewActiveEventBehaviorLabels,
  selectFleetSafetyEventReviewActiveEventStatus,
} from '#fleet/safety/review_state/active_event_selectors.ts';
import { NEEDS_REVIEW } from '#fleet/safety/review_state/coaching_state_constants.ts';
import { fleetCases, yardOf } from '#local/cloud/demo/fleet_devices.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import type { SafetyCase } from '#local/cloud/demo/safety_events.ts';
import { demoTags } from '#local/cloud/demo/tags.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import { demoUsers, users } from '#local/cloud/demo/users.ts';
import { vehicles } from '#local/cloud/demo/vehicles.ts';
import { addToFeed, feedOf } from '#local/cloud/safety/event_feeds.ts';
import { getSafetyEvent } from '#local/cloud/safety/safety_events.ts';
import { fleetAppLevers } from '#local/levers/fleet_app_levers.ts';
import { safetyLevers } from '#local/levers/safety_levers.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToSafetyEventReviewPage } from '#navigation/navigate_to_fleet_actions.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';
import type { SafetyEventId } from '#safety_events/safety_event_types.ts';
import { safetyEventKey } from '#safety_events/safety_event_types.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';
import { toastTitlesOf } from '#test/fleet/fleet_vehicles.ts';

const caseOf = (name: SafetyCase) => safetyLevers.findSafetyCase({ name });
const feedAtCloud = (id: SafetyEventId) => feedOf(id).map(({ content, prevContent }) => content || `-${prevContent}`);
const shownFeed = (app: FleetApp) => app.select(selectFleetSafetyEventReviewActivities).map(({ content }) => content);
const shownEvent = (app: FleetApp) => [
  app.select(selectFleetSafetyEventReviewActiveEventStatus),
  ...app.select(selectFleetSafetyEventReviewActiveEventBehaviorLabels).map(({ labelType }) => labelType),
];
const keysOf = (events: readonly SafetyInboxEvent[]) => events.map((event) => safetyEventKey(idOfInboxEvent(event)));

async function startAs(name: DemoUser): Promise<FleetApp> {
  const app = await startFleetApp();
  await app.signIn(name);
  return app;
}

async function openInbox(app: FleetApp): Promise<void> {
  app.dispatch(globalNavigate(makePath(KorvaneFleetPaths.safety, { safetyTabIdx: 0 })));
  await app.pass(15 * MILLISECONDS_IN_SECOND);
}

async function openEvent(app: FleetApp, id: SafetyEventId): Promise<void> {
  app.dispatch(navigateToSafetyEventReviewPage({ ...id }));
  await app.until(
    (state) => selectFleetSafetyEventReviewActiveEvent(state) && selectFleetSafetyEventReviewActivityView(state),
  );
  await app.pass(15 * MILLISECONDS_IN_SECOND);
}

function comment(app: FleetApp, value: string): void {
  app.dispatch(fleetSafetyEventReviewChangeDraft(value));
  app.dispatch(fleetSafetyEventReviewAddComment());
}

function markReviewed(app: FleetApp, id: SafetyEventId): void {
  app.dispatch(fleetSafetyUpdateEventStatus({ ...id, previousCoachingState: NEEDS_REVIEW, coachingState: 'REVIEWED' }));
}

/** From now on queries are answered, but changes stay in their queue. */
function holdUploads(app: FleetApp): void {
  app.swallows = globalPendingActionAttemptUploadForQueue.guard;
}

test('waiting changes stay with their own event, even beside one of the same millisecond', async () => {
  const app = await startAs('ines');
  const event = caseOf('plain');
  const twin = safetyLevers.raiseSafetyEvent({ vehicleId: fleetCases.idling, eventMs: event.eventMs, kind: 'turn' });
  await openEvent(app, event);
  holdUploads(app);
  markReviewed(app, event);
  app.dispatch(fleetSafetyUpdateBehaviorLabel({ labelType: 'Braking', newValue: false }));
  app.dispatch(fleetSafetyUpdateBehaviorLabel({ labelType: 'Smoking', newValue: true }));
  for (const text of ['one', 'two', 'one']) comment(app, text);

  app.dispatch(navigateToSafetyEventReviewPage({ ...twin }));
  expect([shownEvent(app), shownFeed(app), app.select(selectFleetSafetyEventReviewHasWriteCommentPermission)]).toEqual([
    [undefined],
    [],
    false,
  ]);
  // No event is loaded to which the label could belong.
  app.dispatch(fleetSafetyUpdateBehaviorLabel({ labelType: 'Eating', newValue: true }));
  await openEvent(app, twin);
  expect([shownEvent(app), shownFeed(app)]).toEqual([[NEEDS_REVIEW, 'HarshTurn'], []]);

  await openEvent(app, event);
  expect([shownEvent(app), shownFeed(app), feedAtCloud(event)]).toEqual([
    ['REVIEWED', 'Smoking'],
    ['one', 'two', 'one'],
    [],
  ]);

  await app.restart();
  await app.untilSent();
  expect(feedAtCloud(event).toSorted()).toEqual(['-Harsh Brake', 'REVIEWED', 'Smoking', 'one', 'one', 'two']);
  expect(feedAtCloud(twin)).toEqual([]);
});

test('an event whose vehicle is gone is still under review, and hides no other', async () => {
  const app = await startAs('ines');
  const [gone, next] = [caseOf('plain'), caseOf('commented')];
  await openEvent(app, gone);
  const event = app.select(selectFleetSafetyEventReviewActiveEvent);
  app.dispatch(fleetReplaceActiveSafetyEventState(event && { ...event, device: null }));
  expect(shownEvent(app)[0]).toBe(NEEDS_REVIEW);
  // The backend takes no label without the vehicle.
  app.dispatch(fleetSafetyUpdateBehaviorLabel({ labelType: 'Smoking', newValue: true }));
  expect(shownEvent(app)).not.toContain('Smoking');
  await openEvent(app, next);
  expect(app.select(selectFleetSafetyEventReviewActiveEvent)?.device?.id).toBe(next.deviceId);
});

test('a comment that was begun on one event waits there while another one is written on', async () => {
  const app = await startAs('ines');
  const [first, second] = [caseOf('plain'), caseOf('commented')];
  const draftOn = (id: SafetyEventId) => {
    app.dispatch(navigateToSafetyEventReviewPage({ deviceId: id.deviceId, eventMs: id.eventMs }));
    return app.select(selectFleetSafetyEventReviewAddComment);
  };
  draftOn(first);
  app.dispatch(fleetSafetyEventReviewChangeDraft('Call him to'));
  expect(draftOn(second)).toBe('');
  app.dispatch(fleetSafetyEventReviewChangeDraft('Well done'));
  expect([draftOn(first), draftOn(second)]).toEqual(['Call him to', 'Well done']);
});

test('a comment that has arrived is not added again, and one that repeats an earlier one is', async () => {
  const app = await startAs('ines');
  const event = caseOf('plain');
  await openEvent(app, event);
  comment(app, 'ok');
  await app.untilSent();
  await app.pass(15 * MILLISECONDS_IN_SECOND);
  holdUploads(app);
  comment(app, `@${demoUsers.vera} look`);
  comment(app, 'ok');
  // The first comment has arrived, and its answer is lost. Then a colleague says the same as the second.
  addToFeed(getSafetyEvent(event), users.get(demoUsers.ines), COMMENT_ACTIVITY_TYPE, `@${demoUsers.vera} look`);
  addToFeed(getSafetyEvent(event), users.get(demoUsers.milo), COMMENT_ACTIVITY_TYPE, 'ok');
  await app.until(() => shownFeed(app).includes('@Vera Lind look'));
  expect(shownFeed(app)).toEqual(['ok', '@Vera Lind look', 'ok', 'ok']);
});

test.each([
  ['has arrived long ago', () => {}],
  ['still waits', holdUploads],
])('the newest event stays reviewed when the change %s, and a comment stops no download', async (_, prepare) => {
  const app = await startAs('ines');
  const event = safetyLevers.raiseSafetyEvent({ vehicleId: fleetCases.driving });
  await openInbox(app);
  await openEvent(app, event);
  prepare(app);
  markReviewed(app, event);
  comment(app, 'seen');
  await app.pass(15 * MILLISECONDS_IN_SECOND);
  const newer = safetyLevers.raiseSafetyEvent({ vehicleId: fleetCases.idling });
  await openInbox(app);
  const { needsReview, investigated } = app.select(selectFleetSafetyEventsState);
  expect(keysOf(needsReview.incomingSafetyEvents)).toEqual([safetyEventKey(newer)]);
  expect(keysOf(needsReview.safetyEvents)).not.toContain(safetyEventKey(event));
  const inOther = keysOf([...investigated.incomingSafetyEvents, ...investigated.safetyEvents]);
  expect(inOther.filter((key) => key === safetyEventKey(event))).toHaveLength(1);
});

test('a manager who may not see an event is taken back from it, and told so once', async () => {
  const app = await startAs('milo');
  await openInbox(app);
  app.dispatch(navigateToSafetyEventReviewPage({ ...caseOf('plain') }));
  await app.pass(15 * MILLISECONDS_IN_SECOND);
  expect([app.page, toastTitlesOf(app)]).toEqual([
    KorvaneFleetPaths.safety,
    ['fleet-vehicle-show-incorrect-permissions-header'],
  ]);
});

test("the map's tags narrow the inbox", async () => {
  const app = await startAs('ines');
  await openInbox(app);
  const totalBefore = app.select(selectFleetSafetyNeedsReviewEventTotalCount);
  app.dispatch(fleetSelectTagIds([String(demoTags.wisconsin)]));
  await app.until((state) => !selectFleetSafetyNeedsReviewEventLoadingInitialPayload(state));
  const total = app.select(selectFleetSafetyNeedsReviewEventTotalCount);
  expect(total).toBeLessThan(totalBefore);
  expect([
    app.select(selectFleetSafetyNeedsReviewEvents).length,
    app.select(selectFleetSafetyInboxNumberOfFilters),
  ]).toEqual([total, 1]);
});

test('the events of trucks that were taken from a manager go while her inbox is open, and those of others come', async () => {
  const app = await startAs('milo');
  await openInbox(app);
  const yardsOf = () =>
    new Set(app.select(selectFleetSafetyNeedsReviewEvents).map(({ deviceId }) => yardOf(vehicles.get(deviceId))));
  expect(yardsOf()).toEqual(new Set(['milwaukee']));
  fleetAppLevers.setUserRole({
    userId: demoUsers.milo,
    organizationId: haulage,
    roleId: UserRoles.admin.id,
    tagIds: [demoTags.chicago],
  });
  await app.pass(20 * MILLISECONDS_IN_SECOND);
  expect(yardsOf()).toEqual(new Set(['chicago']));
});
