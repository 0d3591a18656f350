/** Whatever happens while one of the lists is open, it ends as it would read if the app had just been started. */

import '#test/apps/as_fleet_app.ts';
import { expect, test } from 'vitest';
import { UserRoles } from '#accounts/user_role_constants.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { fleetAlertsInboxDidMount, fleetAlertsInboxLoadMoreItems } from '#fleet/alerts_inbox/alerts_inbox_actions.ts';
import { selectFleetAlertsInboxEvents } from '#fleet/alerts_inbox/alerts_inbox_selectors.ts';
import {
  fleetMessagesInboxLoadMoreItems,
  fleetMessagesInboxViewedNewMessages,
} from '#fleet/messages/fleet_messages_actions.ts';
import { selectFleetMessagesChannelList } from '#fleet/messages/inbox/messages_inbox_selectors.ts';
import {
  fleetSafetySetActiveCursorToNextPage,
  fleetSafetyViewIncomingEvents,
} from '#fleet/safety/inbox/safety_inbox_actions.ts';
import {
  selectFleetSafetyInvestigatedEvents,
  selectFleetSafetyNeedsReviewEvents,
} from '#fleet/safety/inbox/safety_inbox_selectors.ts';
import type { SafetyInboxBucket } from '#fleet/safety/inbox/safety_inbox_types.ts';
import { driversOf } from '#local/cloud/demo/drivers.ts';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { demoTags } from '#local/cloud/demo/tags.ts';
import { demoUsers, users } from '#local/cloud/demo/users.ts';
import { vehiclesOf } from '#local/cloud/demo/vehicles.ts';
import { changeCoachingState } from '#local/cloud/safety/event_feeds.ts';
import { alertLevers } from '#local/levers/alert_levers.ts';
import { dispatchLevers } from '#local/levers/dispatch_levers.ts';
import { fleetAppLevers } from '#local/levers/fleet_app_levers.ts';
import { safetyLevers } from '#local/levers/safety_levers.ts';
import { seededRandom } from '#local/seeded_random.ts';
import { worldNowMs } from '#local/world_clock.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';

/**
 * How many happenings are drawn in one run.
 */
const STEPS = 14;
/**
 * The rows that a list's first page is taken to hold. A fresh list with fewer has nothing more to
 * load, so it can be compared as a whole.
 */
const PAGE = 20;
/**
 * Time for the app to catch up before the open list is read.
 */
const SETTLED_MS = MILLISECONDS_IN_MINUTE;

/**
 * What is compared of a row. `atMs` also decides whether the row is old enough to count, and
 * `text` holds whatever else could have gone stale.
 */
interface Row {
  readonly atMs: number;
  readonly text: string;
}

/**
 * What the test needs from a list, so that one test body can drive all of them.
 */
interface List {
  open(app: FleetApp): void;
  /** The manager looks at the list's top, and at all that is new. */
  showNews(app: FleetApp): void;
  loadMore(app: FleetApp): void;
  read(app: FleetApp): readonly Row[];
}

/**
 * The bucket picks the tab and goes into both actions, but `selectEvents` has to be the selector
 * of the same bucket: nothing here checks that the two match.
 */
function makeSafetyTab(bucket: SafetyInboxBucket, selectEvents: typeof selectFleetSafetyNeedsReviewEvents): List {
  const safetyTabIdx = bucket === 'needsReview' ? 0 : 1;
  return {
    open: (app) => app.dispatch(globalNavigate(makePath(KorvaneFleetPaths.safety, { safetyTabIdx }))),
    showNews: (app) => app.dispatch(fleetSafetyViewIncomingEvents(bucket)),
    loadMore: (app) => app.dispatch(fleetSafetySetActiveCursorToNextPage(bucket)),
    read: (app) =>
      app.select(selectEvents).map((event) => ({
        atMs: event.harshEventMs,
        text: `${event.cursor} ${event.coachingState}`,
      })),
  };
}

const lists: Readonly<Record<string, List>> = {
  alerts: {
    // Besides the navigation, this inbox is told of its mounting and the time of it. The other
    // lists are opened by the navigation alone.
    open(app) {
      app.dispatch(globalNavigate(KorvaneFleetPaths.alertsInbox));
      app.dispatch(fleetAlertsInboxDidMount(now()));
    },
    // There is no action for this list, so new alerts have to turn up in it without one.
    showNews: () => {},
    loadMore: (app) => app.dispatch(fleetAlertsInboxLoadMoreItems()),
    // The selector's list can have empty places, which are dropped and not compared.
    read: (app) =>
      app
        .select(selectFleetAlertsInboxEvents)
        .flatMap((item) => (item ? { atMs: item.happenedAtMs, text: String(item.id) } : [])),
  },
  messages: {
    open: (app) => app.dispatch(globalNavigate(KorvaneFleetPaths.messagesInbox)),
    showNews: (app) => app.dispatch(fleetMessagesInboxViewedNewMessages()),
    loadMore: (app) => app.dispatch(fleetMessagesInboxLoadMoreItems()),
    // A channel without a message gets the time 0, so it is never filtered out as too new. The
    // unread mark is part of the text, so a stale mark fails the test as a stale message does.
    read: (app) =>
      app.select(selectFleetMessagesChannelList).map(({ driverId, latestMessage, orgHasUnread }) => ({
        atMs: latestMessage?.sentAtMs ?? 0,
        text: `${driverId} ${latestMessage?.messageBody} ${orgHasUnread}`,
      })),
  },
  'events that need a review': makeSafetyTab('needsReview', selectFleetSafetyNeedsReviewEvents),
  'events that were investigated': makeSafetyTab('investigated', selectFleetSafetyInvestigatedEvents),
};

// Four lists with two seeds each make eight tests.
test.each(Object.keys(lists).flatMap((name) => [1, 2].map((seed) => [name, seed] as const)))(
  'the open list of %s reads like a fresh one, seed %i',
  async (name, seed) => {
    const list = lists[name] as List;
    const app = await startFleetApp();
    await app.signIn('ines');
    list.open(app);
    await app.pass(10 * MILLISECONDS_IN_SECOND);

    // The seed fixes which happenings are drawn, in which order and with which values, so the
    // choices of a failed run can be drawn again.
    const random = seededRandom(seed);
    const pickVehicle = () => random.pick(vehiclesOf(haulage)).id;
    const pickDriver = () => random.pick(driversOf(haulage)).id;
    // Sets the manager's role anew, with the given tags. Without arguments `tagIds` is left out
    // altogether, since spreading `false` adds nothing; that differs from passing an empty list.
    const limitTo = (...tagIds: readonly number[]) =>
      fleetAppLevers.setUserRole({
        userId: demoUsers.ines,
        organizationId: haulage,
        roleId: UserRoles.admin.id,
        ...(tagIds.length > 0 && { tagIds }),
      });
    // Each entry is a function, so its vehicle, driver and time are drawn when the step runs and
    // not when the array is built. An entry can come up several times in a run, or not at all.
    const happenings: readonly (() => unknown)[] = [
      () => alertLevers.raiseAlert({ kind: 'idling', vehicleId: pickVehicle() }),
      () => dispatchLevers.writeToOffice({ driverId: pickDriver(), text: `Question ${random.integer(1, 9999)}` }),
      () => dispatchLevers.writeToDriver({ driverId: pickDriver(), text: `Answer ${random.integer(1, 9999)}` }),
      () => safetyLevers.raiseSafetyEvent({ vehicleId: pickVehicle() }),
      // A truck that had no network tells of its alert late.
      () =>
        alertLevers.raiseAlert({
          kind: 'idling',
          vehicleId: pickVehicle(),
          happenedAtMs: worldNowMs() - random.integer(1, 3 * MILLISECONDS_IN_DAY),
        }),
      () =>
        safetyLevers.raiseSafetyEvent({
          vehicleId: pickVehicle(),
          eventMs: worldNowMs() - random.integer(1, 3 * MILLISECONDS_IN_DAY),
        }),
      ...Array.from({ length: 3 }, () => () => {
        // Picks among the first 40 events of the feed. The entry stands three times among the
        // fifteen, which makes a change of state likelier than any other single happening.
        const event = random.pick(safetyLevers.listSafetyEvents({ organizationId: haulage }).slice(0, 2 * PAGE));
        // Done in the name of another user than the one signed in, so the open list has to learn
        // of it from the backend.
        changeCoachingState(event, random.pick(['REVIEWED', 'NEEDS_REVIEW', 'DISMISSED']), users.get(demoUsers.paul));
      }),
      () => limitTo(random.pick([demoTags.greatLakes, demoTags.plains, demoTags.wisconsin])),
      () => limitTo(),
      () => list.loadMore(app),
      () => list.showNews(app),
      () => app.goOffline(),
      () => app.goOnline(),
    ];
    // The pauses differ so that happenings sometimes fall close together and sometimes apart. The
    // 14 steps take between 14 seconds and 7 minutes of the app's time.
    for (let step = 0; step < STEPS; step++) {
      random.pick(happenings)();
      await app.pass(random.pick([1, 15, 30]) * MILLISECONDS_IN_SECOND);
    }
    // The steps may have ended offline. The order matters from here on: first the network, then
    // time to catch up, then the look at the news, and time again for what that look sets off.
    app.goOnline();
    await app.pass(SETTLED_MS);
    list.showNews(app);
    await app.pass(SETTLED_MS);
    // The rows and the time are taken together, with no wait between them, so that `shownAtMs` is
    // the exact limit for what the open list could have known.
    const [shown, shownAtMs] = [list.read(app), worldNowMs()];

    // The list that serves as the measure comes from the restarted app, which has lived through
    // none of the steps.
    await app.restart();
    await app.untilPage();
    list.open(app);
    await app.pass(20 * MILLISECONDS_IN_SECOND);
    // Suppose 20 rows come back and 2 of them are newer than `shownAtMs`: 18 remain, and the first
    // 18 of the open list must equal them, even if it had loaded 45. With only 7 rows there is no
    // further page, so the open list must have no row beyond the fresh ones.
    const rows = list.read(app);
    // The demo goes on by itself, so there may be newer rows by now.
    const fresh = rows.filter(({ atMs }) => atMs <= shownAtMs);
    // Further down the open list may have more pages.
    expect(rows.length < PAGE ? shown : shown.slice(0, fresh.length)).toEqual(fresh);
  },
  60_000,
);
