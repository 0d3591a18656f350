/*
 * Checks the safety events through the inbox search and the GraphQL operations: what is found, how
 * cursors page, and who may change an event with what trace. `search` calls the inbox function
 * directly, while `send` runs the app's own documents as a chosen user, so the rights of the
 * mutations take part. The tests share one world clock and the record tables, so the tables are
 * reset before each test.
 */
import { beforeAll, beforeEach, describe, expect, test } from 'vitest';
import type { Variables } from '#connection/wire_types.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import type { GraphqlOperation } from '#documents/operations.ts';
import { graphqlDocumentsByPath, mutations, queries } from '#documents/operations.ts';
import { COMMENT_ACTIVITY_TYPE } from '#fleet/safety/comments/activities_types.ts';
import { safetyInboxPageSize } from '#fleet/safety/inbox/safety_inbox_types.ts';
import { COACHING_STATES, NEEDS_REVIEW } from '#fleet/safety/review_state/coaching_state_constants.ts';
import { vehicleReadingAt } from '../../fleet/simulation.ts';
import { safetyLevers } from '../../levers/safety_levers.ts';
import { beginWorldAt, moveWorldClock, worldNowMs } from '../../world_clock.ts';
import { raiseAlert } from '../alerts/alert_events.ts';
import { demoDrivers } from '../demo/drivers.ts';
import { fleetCases, unitId } from '../demo/fleet_devices.ts';
import { haulage } from '../demo/organizations.ts';
import { safetyCase } from '../demo/safety_events.ts';
import { demoTags } from '../demo/tags.ts';
import type { DemoUser } from '../demo/users.ts';
import { demoUsers } from '../demo/users.ts';
import { vehicles } from '../demo/vehicles.ts';
import type { Asker } from '../graphql_schema.ts';
import { prepareOperations, runOperation } from '../operations.ts';
import { resetRecords } from '../records.ts';
import { nobody } from '../sessions.ts';
import type { InboxRequest } from './inbox_search.ts';
import { searchSafetyInbox } from './inbox_search.ts';
import { findSafetyEvent, putSafetyEvent } from './safety_events.ts';

const groupId = 40_011;

beforeAll(() => prepareOperations());
beforeEach(() => resetRecords());

/**
 * `nowMs` is the clock function itself and not a reading, so an asker made before the clock moves
 * still sees the right time.
 */
const askerOf = (name: DemoUser): Asker => ({
  session: { ...nobody, id: 'session', userId: demoUsers[name] },
  nowMs: worldNowMs,
});

/**
 * By default ines looks at a week of unreviewed events. The limit of 100 is meant to hold all
 * matches, so that lengths can be compared.
 */
function search(request: Partial<InboxRequest> = {}, name: DemoUser = 'ines') {
  const all = {
    duration: MILLISECONDS_IN_WEEK,
    sortBy: 'harshEventMs',
    sortOrder: 'desc',
    coachingStates: [NEEDS_REVIEW],
    first: 100,
  };
  return searchSafetyInbox(haulage, { ...all, ...request }, askerOf(name)).edges.map(({ node }) => node.event);
}

function send(name: DemoUser, { query }: GraphqlOperation, variables: Variables) {
  return runOperation({ query: graphqlDocumentsByPath.get(query) ?? '', variables }, askerOf(name));
}

// The four starts lie two days and seven hours apart, so both the weekday and the hour of the day
// vary.
test.each([0, 7, 14, 21].map((hour, day) => Date.UTC(2024, 5, 2 + 2 * day, hour)))(
  'a world that begins at %i has a week of events to page through',
  (atMs) => {
    beginWorldAt(atMs);
    const events = safetyLevers.listSafetyEvents({ organizationId: haulage });
    expect(search().length).toBeGreaterThan(safetyInboxPageSize + 5);
    // The set drops repeats, so the events must show one distinct state more than
    // `COACHING_STATES` lists.
    expect(new Set(events.map(({ coachingState }) => coachingState)).size).toBe(COACHING_STATES.length + 1);
    expect(events.map(({ driverId }) => driverId)).toEqual(
      expect.arrayContaining([demoDrivers.maria, demoDrivers.tom, undefined]),
    );
    // Only vehicles with a timetable are checked for speed: an event of theirs must not fall in a
    // moment when they stand still. Comparing with an empty list shows the offending events when
    // it fails.
    const onTimetable = events.filter(({ deviceId }) => vehicles.get(deviceId).timetable);
    expect(onTimetable.filter(({ deviceId, eventMs }) => vehicleReadingAt(deviceId, eventMs).speedMph === 0)).toEqual(
      [],
    );
  },
);

test('a cursor tells events of one millisecond apart, and outlives its event', () => {
  const eventMs = worldNowMs();
  // With one time for all three, only the device id is left to order them.
  for (const unit of [101, 102, 103]) safetyLevers.raiseSafetyEvent({ vehicleId: unitId(unit), eventMs });
  const [first, ...others] = search();
  // The new state takes the event out of the default search, so the cursor below names an event
  // that is no longer among the matches.
  if (first) putSafetyEvent({ ...first, coachingState: 'REVIEWED' });
  // The page must open with the other two events of that millisecond. A cursor that held only the
  // time would skip or repeat some of them.
  expect(search({ after: first?.id ?? '', first: 3 })).toEqual(others.slice(0, 3));
});

test('text, labels, managers and tags narrow the inbox', () => {
  const { ines } = demoUsers;
  const idsOf = (request: Partial<InboxRequest>) => search(request).map(({ id }) => id);
  expect(idsOf({ filterText: 'unit CRASH' })).toEqual([safetyCase('crash').id]);
  // The ids are sorted as text, so the expected order is not that of time.
  expect(idsOf({ filterKeys: ['Crash', 'MobileUsage'] }).sort()).toEqual([
    safetyCase('driverOnly').id,
    safetyCase('crash').id,
  ]);
  // A label and a manager must both match, so this is empty although the manager's key alone finds
  // events below.
  expect(idsOf({ filterKeys: ['Crash', String(ines)] })).toEqual([]);
  expect(new Set(search({ filterKeys: [String(ines)] }).map(({ managerId }) => managerId))).toEqual(new Set([ines]));
  const inWisconsin = search({ tagIds: [demoTags.wisconsin] });
  expect(inWisconsin.length).toBeLessThan(search().length);
  // Milo asks for no tag and still gets what ines gets with the Wisconsin tag, in the same order:
  // his rights narrow the list as the filter does.
  expect(search({}, 'milo')).toEqual(inWisconsin);
  expect(search({}, 'igor')).toEqual([]);
});

test('new events arrive by themselves, and a harsh-event alert has its event', () => {
  const before = search().length;
  // Arrivals come every 30 minutes, so two hours span four of them. The window is widened to two
  // weeks so that events which leave the past week meanwhile still count.
  moveWorldClock(2 * MILLISECONDS_IN_HOUR);
  expect(search({ duration: 2 * MILLISECONDS_IN_WEEK }).length).toBeGreaterThan(before);
  // The alert stores no safety event. The lookup works out a `braking` event from the alert's
  // vehicle and time, hence `haBraking`.
  const { vehicleId, happenedAtMs } = raiseAlert('harshEvent', fleetCases.driving);
  expect(findSafetyEvent({ deviceId: vehicleId, eventMs: happenedAtMs })?.accelType).toBe('haBraking');
});

// Each row lacks the event's id, which the test adds. The last names vera twice and lena once, and
// still may leave only one notice: repeats and users who can't see the event are dropped.
describe.each([
  [mutations.BrixFleetUpdateCoachingState, { previousCoachingState: NEEDS_REVIEW, coachingState: 'COACHED' }],
  [mutations.BrixFleetUpdateBehaviorLabel, { orgId: haulage, labelType: 'Smoking', newValue: true }],
  [mutations.BrixFleetSafetyEventReviewAddComment, { groupId, activityTypeEnum: COMMENT_ACTIVITY_TYPE, content: 'Hm' }],
  [
    mutations.BrixFleetSafetyEventReviewTagSafetyManagers,
    { orgId: haulage, userIds: [demoUsers.vera, demoUsers.vera, demoUsers.lena], customMessage: 'Hm' },
  ],
])('$name', (mutation, variables) => {
  test('is refused to a viewer, a stranger and the manager of another depot, and leaves one trace', async () => {
    const id = safetyLevers.findSafetyCase({ name: 'plain' });
    // All three send just what ines sends afterwards, so only the asker can be the reason for the
    // refusal.
    for (const name of ['vera', 'lena', 'milo'] as const) {
      await expect(send(name, mutation, { ...variables, ...id })).rejects.toThrow('writeSafety');
    }
    await send('ines', mutation, { ...variables, ...id });
    const { feed, mentions } = safetyLevers.readSafetyEvent(id);
    // A mutation writes to the feed or to the mentions, so the sum fits every row. It would exceed
    // one if a refused call had written something.
    expect(feed.length + mentions.length).toBe(1);
  });
});

test('an event is not shown under the id of another organization', async () => {
  const variables = { orgId: haulage, ...safetyLevers.findSafetyCase({ name: 'blurred' }) };
  // Reading under the wrong organization answers null instead of throwing, unlike the mutations
  // above.
  expect(await send('ines', queries.BrixFleetSafetyEventReview, variables)).toBe('{"safetyEvent":null}');
});
