/*
 * Drives the alerts inbox through a whole fleet app with a demo cloud, whose levers raise and
 * resolve alerts or change a user's role while the test's clock is moved on. The last group skips
 * the app and hands single updates to the inbox reducer, to pin down how the newest alerts merge
 * into a list that is already there.
 */
import '#test/apps/as_fleet_app.ts';
import { describe, expect, test } from 'vitest';
import { UserRoles } from '#accounts/user_role_constants.ts';
import { defaultReduxState } from '#app/default_state.ts';
import { getReducedState } from '#core/store/commands.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { truthyGuard } from '#core/values/lists.ts';
import { queries } from '#documents/operations.ts';
import {
  fleetAlertsApplyFilterIds,
  fleetAlertsInboxDidMount,
  fleetAlertsInboxLoadMoreItems,
} from '#fleet/alerts_inbox/alerts_inbox_actions.ts';
import { fleetAlertsInboxReducer } from '#fleet/alerts_inbox/alerts_inbox_reducer.ts';
import {
  selectFleetAlertsInboxEvents,
  selectFleetAlertsInboxIsLoading,
  selectFleetAlertsInboxNumNewElements,
} from '#fleet/alerts_inbox/alerts_inbox_selectors.ts';
import { globalUpdate } from '#frame/live_results/subscriptions_actions.ts';
import { yardOf } from '#local/cloud/demo/fleet_devices.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoTags } from '#local/cloud/demo/tags.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import { demoUsers } from '#local/cloud/demo/users.ts';
import { demoVehicles, vehicles } from '#local/cloud/demo/vehicles.ts';
import { alertLevers } from '#local/levers/alert_levers.ts';
import { fleetAppLevers } from '#local/levers/fleet_app_levers.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';

const SECOND = MILLISECONDS_IN_SECOND;

async function openInbox(user: DemoUser = 'ines'): Promise<FleetApp> {
  const app = await startFleetApp();
  await app.signIn(user);
  await show(app);
  return app;
}

/**
 * Also serves to come back to the inbox after a visit elsewhere. The mount is dispatched by hand
 * and carries the present time.
 */
async function show(app: FleetApp): Promise<void> {
  app.dispatch(globalNavigate(KorvaneFleetPaths.alertsInbox));
  app.dispatch(fleetAlertsInboxDidMount(now()));
  await untilLoaded(app);
}

/**
 * A second passes first, lest the wait end before the loading has begun.
 */
async function untilLoaded(app: FleetApp): Promise<void> {
  await app.pass(SECOND);
  await app.until((state) => !selectFleetAlertsInboxIsLoading(state));
}

/**
 * Drops the nulls that stand for edges without an event.
 */
const itemsOf = (app: FleetApp) => app.select(selectFleetAlertsInboxEvents).filter(truthyGuard);

test('the week comes in pages of twenty, newest first, about all four kinds of thing; the heartbeat leaves the items alone', async () => {
  const app = await openInbox();
  // Each length is checked before the next page is asked for. The second 70 shows that loading
  // past the end adds nothing.
  for (const length of [20, 40, 60, 70, 70]) {
    expect(itemsOf(app)).toHaveLength(length);
    app.dispatch(fleetAlertsInboxLoadMoreItems());
    await untilLoaded(app);
  }
  const times = itemsOf(app).map(({ happenedAtMs }) => happenedAtMs);
  expect(times).toEqual(times.toSorted((a, b) => b - a));
  // Just the first word of the label is kept, so the many names fold into one entry for each kind.
  // Devices, of type 1, are the viewable ones.
  expect(
    new Set(
      itemsOf(app).map(
        ({ objectType, viewable, entityLabel }) => `${objectType} ${viewable} ${entityLabel.split(' ', 1)}`,
      ),
    ),
  ).toEqual(new Set(['1 true Source:', '2 false Source:', '5 false Driver:', '8 false Route:']));
  expect(new Set(itemsOf(app).map(({ recipientLabel }) => recipientLabel))).toEqual(
    new Set([
      '',
      'Sent to Ines Carter',
      'Sent to Ines Carter & Paul Novak',
      'Sent to Ines Carter, Paul Novak & 1 more',
      'Sent to Ines Carter, Paul Novak & 2 more',
    ]),
  );

  const state = app.store.getState();
  // Another `newestEndMs` must not make a new array: `toBe` compares the identity, not the
  // content.
  const later = { ...state, fleetAlertsInbox: { ...state.fleetAlertsInbox, newestEndMs: 1 } };
  expect(selectFleetAlertsInboxEvents(state)).toBe(selectFleetAlertsInboxEvents(later));
});

test('a raised alert comes to the top, and reads resolved once the list restarts after five minutes', async () => {
  const app = await openInbox();
  const { id } = alertLevers.raiseAlert({ kind: 'idling', vehicleId: demoVehicles.truck17 });
  // The alert has to be listed before it is resolved, or it might arrive resolved and the first
  // round would fail.
  await app.until(selectFleetAlertsInboxNumNewElements);
  alertLevers.resolveAlert({ alertId: id });
  // After 4 minutes the old list still stands, with the alert unresolved. The next 2 make it 6,
  // past the five after which the list starts anew.
  for (const [minutes, isResolved] of [
    [4, false],
    [2, true],
  ] as const) {
    app.dispatch(globalNavigate(KorvaneFleetPaths.moreNavigation));
    await app.pass(minutes * MILLISECONDS_IN_MINUTE);
    await show(app);
    // An array given to `toMatchObject` has to match in length too, so the alert must be listed
    // exactly once.
    expect(itemsOf(app).filter((item) => item.id === id)).toMatchObject([
      { isResolved, entityLabel: 'Source: Truck 17' },
    ]);
  }
});

// No filters means no restriction, hence a full page of 20. An id without a filter yields an empty
// list of types, which lets nothing through.
test.each([
  [['speeding', 'harshEvent'], 15],
  [['gone'], 0],
  [[], 20],
])('the filters %j leave %i on the first page', async (ids, length) => {
  const app = await openInbox();
  app.dispatch(globalNavigate(KorvaneFleetPaths.alertsInboxFilters));
  app.dispatch(fleetAlertsApplyFilterIds(new Set(ids)));
  await app.pass(SECOND);
  await show(app);
  expect(itemsOf(app)).toHaveLength(length);
});

test('a manager of one state hears only of its trucks', async () => {
  const app = await openInbox('milo');
  alertLevers.raiseAlert({ kind: 'idling', vehicleId: demoVehicles.truck17 });
  await app.pass(20 * SECOND);
  // Viewable items are about devices, so their `objectId` can be looked up among the vehicles.
  const units = itemsOf(app)
    .filter(({ viewable }) => viewable)
    .map(({ objectId }) => yardOf(vehicles.get(objectId)));
  expect(new Set(units)).toEqual(new Set(['milwaukee']));
});

test('the alerts of trucks that were taken from a manager go while her inbox is open', async () => {
  const app = await openInbox();
  fleetAppLevers.setUserRole({
    userId: demoUsers.ines,
    organizationId: haulage,
    roleId: UserRoles.admin.id,
    tagIds: [demoTags.wisconsin],
  });
  await app.pass(20 * SECOND);
  const yards = itemsOf(app)
    .filter(({ viewable }) => viewable)
    .map(({ objectId }) => yardOf(vehicles.get(objectId)));
  expect(new Set(yards)).toEqual(new Set(['milwaukee']));
  // Another 20 seconds must change nothing, so the alerts that went don't come back with a later
  // update.
  const items = itemsOf(app);
  await app.pass(20 * SECOND);
  expect(itemsOf(app)).toEqual(items);
});

describe('the newest alerts', () => {
  const event = { summary: '', objectType: 1, objectId: 1, alertConditionType: 1 };
  // The time doubles as the cursor, so a list of edges can be written as a list of numbers.
  const edgeAt = (happenedAtMs: number) => ({ cursor: String(happenedAtMs), event: { ...event, happenedAtMs } });
  // From 40 down to 21, all later than the 5 and 4 that are listed when these come.
  const twenty = Array.from({ length: 20 }, (_, i) => 40 - i);

  // The columns are the awaited cursor, the listed times, the newest times, the expected list and
  // the count of new ones. A cursor of null awaits nothing, '' the first page. With 7 and 4
  // listed, 6 and 5 go between them, but 3 lies below the last one and is left to a later page,
  // unless `hasNextPage` is false.
  test.each<[string, string | null, number[], number[], number[], number, boolean?]>([
    ['go in front of the first one listed', null, [5, 4], [7, 6, 5, 4], [7, 6, 5, 4], 2],
    ['add nothing while that is the newest', null, [5, 4], [5, 4], [5, 4], 0],
    ['are ignored while the first page is awaited', '', [], [5], [], 0],
    ['count while a later page is awaited', '4', [5, 4], [6, 5], [6, 5, 4], 1],
    ['fill an empty list', null, [], [5], [5], 1],
    ['go by their time where the first one listed is missing', null, [5, 4], [7, 4, 3], [7, 5, 4], 1],
    ['take their place where a truck tells late', null, [7, 4], [7, 6, 5, 4, 3], [7, 6, 5, 4], 2],
    ['do so below the last one too where that ends the list', null, [7, 4], [7, 4, 3], [7, 4, 3], 1, false],
    ['restart the list when a whole page is later', null, [5, 4], twenty, [], 20],
  ])('%s', (_, loadingCursor, listed, newest, expected, count, hasNextPage = true) => {
    // The query's answer holds the event within `node`, while the state keeps it right beside the
    // cursor.
    const edges = newest.map(edgeAt).map(({ cursor, ...node }) => ({ cursor, node }));
    const result = { group: { alertEventsConnection: { edges, pageInfo: { hasNextPage: false } } } };
    const update = globalUpdate({ query: queries.BrixFleetAlertsInboxNewest, result, state: 'subscribed' })(
      defaultReduxState,
    );
    const after = getReducedState(
      fleetAlertsInboxReducer(
        { loadingCursor, numNewElements: 0, alertEvents: listed.map(edgeAt), hasNextPage },
        update,
      ),
    );
    // An empty list goes with the first page being awaited: either it was so before, or the
    // restart asks for it.
    expect(after).toMatchObject({
      alertEvents: expected.map(edgeAt),
      numNewElements: count,
      loadingCursor: expected.length > 0 ? loadingCursor : '',
    });
  });
});
