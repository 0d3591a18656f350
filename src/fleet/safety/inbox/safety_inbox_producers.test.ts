/*
 * Checks how downloads and actions move events between the two tabs, by running short lists of
 * steps and comparing what they leave. A step is a function from state to state. Actions go
 * through the reducer, while downloads go straight to the producers, so nothing replays a waiting
 * change by itself and the cases write that replay as a second review step. The steps are folded
 * over the initial state in the order given, so a case starts with empty tabs and the order of its
 * steps matters.
 */
import { expect, test } from 'vitest';
import type { Action } from '#core/store/actions.ts';
import { wrapActionWithMetadata } from '#core/store/actions.ts';
import { getReducedState } from '#core/store/commands.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import { fleetApplyTags, fleetSelectTagIds } from '#fleet/map/search/overview_search_actions.ts';
import {
  fleetChangeSafetyInboxSearchQuery,
  fleetKeepUnappliedSafetyFilterKeys,
  fleetSafetySetActiveCursor,
  fleetSafetySetActiveCursorToNextPage,
  fleetSafetyViewIncomingEvents,
  fleetSetVideoRetrievalSelectedCameras,
  fleetUpdateSafetyFilterKeys,
} from '#fleet/safety/inbox/safety_inbox_actions.ts';
import { mockSafetyInboxEvent } from '#fleet/safety/inbox/safety_inbox_mocks.ts';
import {
  produceActiveViewEventsState,
  produceIncomingEventsState,
} from '#fleet/safety/inbox/safety_inbox_producers.ts';
import { safetyEventsReducer } from '#fleet/safety/inbox/safety_inbox_reducer.ts';
import type { SafetyEventsState } from '#fleet/safety/inbox/safety_inbox_state.ts';
import { initialSafetyEventsState } from '#fleet/safety/inbox/safety_inbox_state.ts';
import type { SafetyInboxBucket } from '#fleet/safety/inbox/safety_inbox_types.ts';
import { fleetSafetyUpdateEventStatus } from '#fleet/safety/review_state/active_event_actions.ts';
import { NEEDS_REVIEW } from '#fleet/safety/review_state/coaching_state_constants.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import type { QueryUpdate } from '#frame/live_results/subscriptions_actions.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';

/** "b50" is the event of device "b" at millisecond 50. */
function makeEdge(name: string, coachingState: string) {
  const { cursor: _, ...sample } = mockSafetyInboxEvent;
  // The letter's character code is the device and the digits are the time: "b50" gives deviceId 98
  // and harshEventMs 50, so "a5" and "b5" are two vehicles in one millisecond.
  const event = { ...sample, deviceId: name.charCodeAt(0), harshEventMs: Number(name.slice(1)), coachingState };
  return { cursor: name, node: { event } };
}

type Step = (state: SafetyEventsState) => SafetyEventsState;

/**
 * Builds the answer once and returns a step that feeds it to the given producer, so the same step
 * can stand in a list twice, as a download that repeats.
 */
function download(
  produce: typeof produceIncomingEventsState,
  bucket: SafetyInboxBucket,
  names: string,
  state: QueryUpdate['state'],
): Step {
  // Parts without a digit fall away: the closing "..." and also the one empty string that
  // splitting "" gives, so an empty text means an answer without events.
  const edges = names
    .split(' ')
    .filter((name) => /\d/.test(name))
    .map((name) => makeEdge(name, bucket === 'needsReview' ? NEEDS_REVIEW : 'REVIEWED'));
  // With "..." the count of 100 exceeds the edges, so the page does not pass for the whole tab and
  // says nothing about missing events as old as its last one or older. Otherwise the two are
  // equal, and a listed event that the page lacks counts as gone unless it was moved in.
  const totalCount = names.endsWith('...') ? 100 : edges.length;
  const result = { group: { safetyInboxConnection: { edges, totalCount } } };
  return (inbox) => produce(inbox, wrapActionWithMetadata({ type: 'download', payload: { result, state } }), bucket);
}

const first = (names: string, bucket: SafetyInboxBucket = 'needsReview') =>
  download(produceIncomingEventsState, bucket, names, 'subscribed');
/**
 * A cached answer leaves out events that the other tab holds, and a tab that it has filled is
 * filled anew by the next answer of this kind.
 */
const cachedFirst = (names: string) => download(produceIncomingEventsState, 'needsReview', names, 'cached');
const page = (names: string, bucket: SafetyInboxBucket = 'needsReview') =>
  download(produceActiveViewEventsState, bucket, names, 'subscribed');
const on =
  (action: Action): Step =>
  (state) =>
    getReducedState(safetyEventsReducer(state, action));
/**
 * By default the event goes from the first tab to the second. Any state but NEEDS_REVIEW belongs
 * to the second, so going from REVIEWED to COACHED changes the event where it stands.
 */
const review = (name: string, previousCoachingState = NEEDS_REVIEW, coachingState = 'REVIEWED') =>
  on(
    fleetSafetyUpdateEventStatus({
      previousCoachingState,
      coachingState,
      deviceId: name.charCodeAt(0),
      eventMs: Number(name.slice(1)),
    }),
  );
const view = on(fleetSafetyViewIncomingEvents('needsReview'));
const next = (bucket: SafetyInboxBucket = 'needsReview') => on(fleetSafetySetActiveCursorToNextPage(bucket));
const scrollTo = (cursor: string, bucket: SafetyInboxBucket = 'needsReview') =>
  on(fleetSafetySetActiveCursor({ cursor, bucket }));
const run = (...steps: readonly Step[]) => steps.reduce((state, step) => step(state), initialSafetyEventsState);

/** Needs review, then investigated; what is held back stands in brackets. */
function describeTabs({ needsReview, investigated }: SafetyEventsState): string {
  // Without the trim an empty second tab would leave a space at the end: a5 alone reads "a5 |",
  // and two empty tabs read "|".
  return [needsReview, investigated]
    .map((tab) =>
      [
        ...tab.incomingSafetyEvents.map(({ cursor }) => `(${cursor})`),
        ...tab.safetyEvents.map(({ cursor }) => cursor),
      ].join(' '),
    )
    .join(' | ')
    .trim();
}

/**
 * Leaves a5 above a4 in the second tab and nothing in the first. Being moved in, a5 does not count
 * as the tab's newest event, so downloads are compared with a4.
 */
const movedToTop = [first('a5'), first('a4', 'investigated'), review('a5')];

// A row has its title, its steps and the tabs they leave. Take the tab that is filled up: it holds
// a9 and a8 when a8 and a7 arrive with more to come. The page speaks for times from 7 + 1 = 8 on,
// so a9, which it lacks, is gone, and a7, older than the newest row at 9, joins the list directly.
// An unknown event from 9 on would be held back instead, just as b5 is beside a5.
test.each<[string, Step[], string]>([
  [
    'newer events are held back, once',
    [first('a5 a4'), first('a7 a6 a5 ...'), first('a7 a6 a5 ...')],
    '(a7) (a6) a5 a4 |',
  ],
  ['viewed, they stand in front', [first('a5'), first('a7 a5'), view, first('a7 a5')], 'a7 a5 |'],
  ['an empty tab is filled directly', [first(''), first('a5')], 'a5 |'],
  ['another vehicle in the same millisecond is new', [first('a5'), first('b5 a5')], '(b5) a5 |'],
  ['the next page is appended', [first('a9 a8'), next(), page('a7 a6')], 'a9 a8 a7 a6 |'],
  ['a page may begin amid one millisecond', [first('a9 c8'), next(), page('b8 a8 a7')], 'a9 c8 b8 a8 a7 |'],
  ['and end amid one', [first('a9 a8 b7 a7'), page('a8 b7')], 'a9 a8 b7 a7 |'],
  ['a refreshed page drops what has left it', [first('a9 a8 a7 a6 a5'), page('a8 a6')], 'a9 a8 a6 a5 |'],
  [
    'a reviewed event takes its place by time',
    [first('a5 b5'), first('a6 a4', 'investigated'), review('b5')],
    'a5 | a6 b5 a4',
  ],
  ['and can go back', [first('a5 a3'), review('a5'), review('a5', 'REVIEWED', NEEDS_REVIEW)], 'a5 a3 |'],
  ['an event that no tab has changes nothing', [first('a5'), review('b5')], 'a5 |'],
  [
    'a stale first page and the replay leave it reviewed',
    [first('a5 a4'), review('a5'), first('a5 a4'), review('a5')],
    'a4 | a5',
  ],
  [
    'a stale page and the replay list it once',
    [first('a6 a5 a4'), review('a5'), page('a5 a4'), review('a5')],
    'a6 a4 | a5',
  ],
  ['a cached page does not bring it back', [first('a5 a4'), review('a5'), cachedFirst('a5 a4')], 'a4 | a5'],
  ['a cached list gives way to the fresh one', [cachedFirst('a5 a4'), first('a4 a3')], 'a4 a3 |'],
  [
    'what a colleague has reviewed is in one tab',
    [first('a5 a4'), first('a3', 'investigated'), first('a5 a3', 'investigated')],
    'a4 | (a5) a3',
  ],
  ['what a colleague has moved out is gone, also from the top', [first('a6 a5 a4'), first('a4')], 'a4 |'],
  ['also the last one', [first('a5'), first('')], '|'],
  ['what the manager may no longer see gives way to the rest', [first('a6 a5 a4'), first('b5 a3 ...')], 'b5 a3 |'],
  [
    'also further down, once the manager looks there',
    [first('a9 a8 a7 a6 a5'), scrollTo('a9'), page('a7 a5')],
    'a9 a7 a5 |',
  ],
  ['what a truck tells late takes its place', [first('a7 a5'), first('a7 b6 a5')], 'a7 b6 a5 |'],
  ['a tab that others have worked off is filled up', [first('a9 a8 ...'), first('a8 a7 ...')], 'a8 a7 |'],
  ['and from those held back', [first('a4'), first('a6 a5 a4'), first('a5 a4')], '(a5) a4 |'],
  [
    'an older one takes its place in the other tab',
    [first('a5 a4'), first('a9 a3', 'investigated'), first('a9 a5 a3', 'investigated')],
    'a4 | a9 a5 a3',
  ],
  [
    'also when it left the first tab before',
    [first('a5 a4'), first('a9 a3', 'investigated'), first('a4'), first('a9 a5 a3', 'investigated')],
    'a4 | a9 a5 a3',
  ],
  ['one that was moved in stays, though a download lacks it', [...movedToTop, first('a4', 'investigated')], '| a5 a4'],
  ['and does not go back with a stale one', [...movedToTop, first('a6'), first('a6 a5')], 'a6 | a5 a4'],
  [
    'the first page fills a tab that was moved into',
    [first('a5'), review('a5'), first('a6 a4', 'investigated')],
    '| a6 a5 a4',
  ],
  ['and lists that event once', [first('a5'), review('a5'), first('a6 a5', 'investigated')], '| a6 a5'],
  [
    'a page is merged around a move that it does not know of',
    [first('a5'), first('a9 a8', 'investigated'), review('a5'), next('investigated'), page('a7 a4', 'investigated')],
    '| a9 a8 a7 a5 a4',
  ],
])('%s', (_, steps, tabs) => expect(describeTabs(run(...steps))).toBe(tabs));

/**
 * The second tab now reads a9 a8 a2, where a2 was moved in and a8 is the oldest event that a
 * download brought. What lies between 8 and 2 is not known, so paging has to go on from a8.
 */
const movedFarBelow = [first('a2'), first('a9 a8', 'investigated'), review('a2')];

// The last two values of a row are the cursor and whether a page is awaited. Once a7 has come, the
// oldest downloaded event is a7 and the next request waits on it. After an empty answer it stays
// a8, so asking again would repeat the cursor and nothing is awaited.
test.each<[string, Step[], string | undefined, boolean]>([
  ['an empty tab has no next page', [first('', 'investigated'), next('investigated')], undefined, false],
  ['the next page begins after its own oldest event', [...movedFarBelow, next('investigated')], 'a8', true],
  ['scrolling waits for it', [...movedFarBelow, next('investigated'), scrollTo('a9', 'investigated')], 'a8', true],
  ['scrolling to a moved event leaves no gap', [...movedFarBelow, scrollTo('a2', 'investigated')], undefined, false],
  ['an empty answer ends the loading', [...movedFarBelow, next('investigated'), page('', 'investigated')], 'a8', false],
  ['so does one without news', [...movedFarBelow, next('investigated'), page('a8', 'investigated')], 'a8', false],
  [
    'the same page is not waited for again',
    [...movedFarBelow, next('investigated'), page('', 'investigated'), next('investigated')],
    'a8',
    false,
  ],
  [
    'each page leads to the next',
    [...movedFarBelow, next('investigated'), page('a7', 'investigated'), next('investigated')],
    'a7',
    true,
  ],
])('%s', (_, steps, activeCursor, isLoading) => {
  const { investigated } = run(...steps);
  expect([investigated.activeCursor, investigated.loadingNextPage]).toEqual([activeCursor, isLoading]);
});

test('a change within a tab happens in place', () => {
  const { safetyEvents } = run(first('a5 b5', 'investigated'), review('b5', 'REVIEWED', 'COACHED')).investigated;
  expect(safetyEvents.map(({ coachingState }) => coachingState)).toEqual(['REVIEWED', 'COACHED']);
});

test('the first page, too, tells of changes to events that the tab has', () => {
  const [older, all] = [first('b5 a4', 'investigated'), first('a6 b5 a4', 'investigated')];
  const coach = (name: string) => review(name, 'REVIEWED', 'COACHED');
  // After the three are set to COACHED, the repeated download still says REVIEWED and wins: for
  // a6, which is held back, for b5 in the first row and for a4 below it. As coach takes the name
  // alone, the index that map passes does not become review's second argument.
  const { incomingSafetyEvents, safetyEvents } = run(older, all, ...['a6', 'b5', 'a4'].map(coach), all).investigated;
  const states = [...incomingSafetyEvents, ...safetyEvents].map((event) => `${event.cursor} ${event.coachingState}`);
  expect(states).toEqual(['a6 REVIEWED', 'b5 REVIEWED', 'a4 REVIEWED']);
});

test('downloads without news leave the state as it is', () => {
  const state = run(first('a9 a8 a7'));
  // toBe compares the object itself, so an equal copy would fail. The newest events come first,
  // then the active view, and both producers have to hand back the state they got.
  expect(page('a8 a7')(first('a9 a8 a7')(state))).toBe(state);
});

test('what is older than a week leaves the inbox by itself', () => {
  const recentMs = now();
  const old = recentMs - MILLISECONDS_IN_WEEK - MILLISECONDS_IN_DAY;
  const inbox = run(first(`a${recentMs} a${old}`), first(`b${old}`, 'investigated'), on(globalHeartbeat(recentMs)));
  expect(describeTabs(inbox)).toBe(`a${recentMs} |`);
  // A second heartbeat finds nothing to drop and has to return the same object.
  expect(on(globalHeartbeat(recentMs))(inbox)).toBe(inbox);
});

test('search, filters and tags empty the tabs and keep each other', () => {
  // These steps come before the download because they empty the tabs themselves; a5 is then there
  // to be dropped by the choice of a tag, which resets the selected cameras too.
  const narrowed = [on(fleetUpdateSafetyFilterKeys({ Crash: null })), on(fleetChangeSafetyInboxSearchQuery('tom'))];
  const state = run(
    ...narrowed,
    first('a5'),
    on(fleetSetVideoRetrievalSelectedCameras({ 1: null })),
    on(fleetSelectTagIds(['1'])),
  );
  expect(state).toEqual({ ...initialSafetyEventsState, searchQuery: 'tom', filterKeys: { Crash: null } });
});

test('another organization begins with an empty inbox, also where it is searched and filtered', () => {
  // Unlike a change of tags, the change of organization also drops the search text and the
  // filters.
  const narrowed = [on(fleetUpdateSafetyFilterKeys({ Crash: null })), on(fleetChangeSafetyInboxSearchQuery('tom'))];
  expect(run(...narrowed, first('a5'), on(globalChangeSelectedOrgId({ org: 2, group: 21 })))).toEqual(
    initialSafetyEventsState,
  );
});

test('what was ticked before the tags were picked is applied with them', () => {
  const ticked = on(fleetKeepUnappliedSafetyFilterKeys({ Crash: null }));
  const picked = run(ticked, on(fleetSelectTagIds(['1'])));
  expect([picked.filterKeys, picked.unappliedFilterKeys]).toEqual([{}, { Crash: null }]);
  const applied = on(fleetApplyTags())(picked);
  expect([applied.filterKeys, applied.unappliedFilterKeys]).toEqual([{ Crash: null }, undefined]);
  // The first call cleared the unapplied keys, so the second finds nothing to apply.
  expect(on(fleetApplyTags())(applied)).toBe(applied);
});

test.each([
  ['the newest events', produceIncomingEventsState],
  ['the active view', produceActiveViewEventsState],
])('a row gets its still from %s once the clip is there, and again only when its address has expired', (_, produce) => {
  const nowMs = now();
  const rowWith = (forwardStillUrl: string) => {
    const edge = makeEdge('b50', NEEDS_REVIEW);
    const clip = { ...edge.node.event.dashcamEvent, startTime: 40, endTime: 60, forwardStillUrl, driverStillUrl: '' };
    const edges = [{ ...edge, node: { event: { ...edge.node.event, dashcamEvent: clip } } }];
    const result = { group: { safetyInboxConnection: { edges, totalCount: 1 } } };
    return wrapActionWithMetadata({ type: 'download', payload: { result, state: 'subscribed' as const } });
  };
  // Cuts dashes, colons and the fraction from the ISO time, so 13:00:00.000Z ends as 130000Z.
  // Signed a day ago, an address good for 3600 seconds ran out 23 hours ago, while one good for
  // 90000 seconds, or 25 hours, has an hour left.
  const signedDay = new Date(nowMs - MILLISECONDS_IN_DAY).toISOString().replaceAll(/[-:]|\.\d+/g, '');
  const [past, later] = [nowMs - 1000, nowMs + 60_000];
  const empty = produceIncomingEventsState(initialSafetyEventsState, rowWith(''), 'needsReview');
  // The pairs tell the expiry in milliseconds, in seconds, and as a signing time with a lifetime.
  // In each the former address has run out and the latest has not.
  for (const [former, latest] of [
    [`still.jpg?expires=${past}`, `still.jpg?expires=${later}`],
    [`still.jpg?Expires=${Math.floor(past / 1000)}`, `still.jpg?Expires=${Math.floor(later / 1000)}`],
    [`still.jpg?date=${signedDay}&expires=3600`, `still.jpg?date=${signedDay}&expires=90000`],
  ] as const) {
    const inbox = produce(produce(empty, rowWith(former), 'needsReview'), rowWith(latest), 'needsReview');
    expect(inbox.needsReview.safetyEvents).toMatchObject([{ dashcamEvent: { forwardStillUrl: latest } }]);
    // The shown address still holds, so one that differs in its signature must not replace it.
    expect(produce(inbox, rowWith(`${latest}&signature=anew`), 'needsReview')).toBe(inbox);
  }
});
