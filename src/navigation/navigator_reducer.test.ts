/*
 * Checks the navigator's reducer by running one action against a given state and comparing the
 * whole result, both history and direction. The table covers opening, going back, replacing,
 * clearing and restoring a stored place. Two further tests cover the limit on the history's length
 * and the pattern that a navigation carries.
 */
import { expect, test } from 'vitest';
import type { Action } from '#core/store/actions.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { OrderedMap } from '#core/values/ordered_map.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import {
  globalClearNavigationHistory,
  globalNavigate,
  globalPopNavigation,
  globalPopNavigationTo,
  globalReplaceNavigation,
} from '#navigation/navigation_actions.ts';
import type { NavigationDirection, NavigationEntry } from '#navigation/navigation_history.ts';
import { navigatorReducer } from '#navigation/navigator_reducer.ts';
import type { NavigatorState } from '#navigation/navigator_state.ts';

const log = '/driver/hos/dailyLog';
const settings = '/driver/settings';
/**
 * This and the next path share one pattern but differ in their parameter, which the case of going
 * back by pattern relies on.
 */
const trip = '/driver/trips/1';
const otherTrip = '/driver/trips/2';

/**
 * Entries go oldest first, so the last one is on the screen. The first argument is the direction
 * of the latest step, which may differ from the top entry's own: after going back it is the
 * reverse of the entry that was removed.
 */
function visited(direction: NavigationDirection, ...history: readonly NavigationEntry[]): NavigatorState {
  return { history: new OrderedMap(history), direction };
}

/**
 * Equals the initial state, since clearing and signing out are expected to lead here. Its 'up'
 * also shows which cases leave the direction alone, as replacing a page at the root does.
 */
const start = visited('up');

// Each row holds a name, the state before, the action and the state expected after it.
test.each<[string, NavigatorState, Action, NavigatorState]>([
  ['a page slides in', start, globalNavigate(log), visited('in', [log, 'in'])],
  [
    'a request brings pages to go back through, all entering its way',
    start,
    globalNavigate({ destination: log, additionalHistory: [settings], direction: 'out' }),
    visited('out', [settings, 'out'], [log, 'out']),
  ],
  [
    'a visited page moves to the top',
    visited('in', [log, 'in'], [settings, 'in']),
    globalNavigate(log),
    visited('in', [settings, 'in'], [log, 'in']),
  ],
  [
    'going back undoes the step that led here',
    visited('in', [log, 'in'], [settings, 'up']),
    globalPopNavigation(),
    visited('down', [log, 'in']),
  ],
  ['at the root there is no way back', start, globalPopNavigation(), start],
  [
    'back to a page by its pattern, entering as the page that was left',
    visited('in', [log, 'in'], [trip, 'in'], [settings, 'up']),
    globalPopNavigationTo(otherTrip),
    visited('in', [log, 'in'], [otherTrip, 'up']),
  ],
  [
    'back to a page never visited leaves it alone',
    visited('in', [log, 'in'], [settings, 'in']),
    globalPopNavigationTo(trip),
    visited('in', [trip, 'in']),
  ],
  [
    'a page takes the place of another',
    visited('in', [log, 'in'], [settings, 'up']),
    globalReplaceNavigation(trip),
    visited('in', [log, 'in'], [trip, 'up']),
  ],
  ['or the place of none', start, globalReplaceNavigation(trip), visited('up', [trip, 'none'])],
  ['clearing', visited('in', [log, 'in']), globalClearNavigationHistory(), start],
  ['signing out', visited('in', [log, 'in']), globalResetStateOnSignout({}), start],
  ['nothing stored', visited('in', [log, 'in']), globalLoaded({}), visited('in', [log, 'in'])],
  [
    'a stored place',
    start,
    globalLoaded({ navigator: JSON.parse(JSON.stringify(visited('out', [log, 'in'], [settings, 'up']))) }),
    visited('out', [log, 'in'], [settings, 'up']),
  ],
  [
    'a stored empty history',
    visited('in', [log, 'in']),
    globalLoaded({ navigator: { history: [], direction: 'in' } }),
    visited('in'),
  ],
  [
    'a damaged place keeps what can be read',
    start,
    globalLoaded({ navigator: { history: [null, [log, 'sideways'], [settings, 'in']], direction: 7 } }),
    visited('up', [settings, 'in']),
  ],
  ['a stored place of the wrong type', start, globalLoaded({ navigator: 'home' }), start],
])('%s', (_, state, action, expected) => {
  expect(navigatorReducer(state, action)).toEqual(expected);
});

test('the newest 50 pages are kept, those that a request brings included', () => {
  let state = start;
  // Trips 0 to 48 fill 49 places. The next request adds two pages, making 51, so trip 0 falls out
  // and trips 1 to 48 remain below the two new pages.
  for (let i = 0; i < 49; i += 1) state = navigatorReducer(state, globalNavigate(`/driver/trips/${i}`));
  state = navigatorReducer(state, globalNavigate({ destination: log, additionalHistory: [settings] }));
  expect(state.history.keys()).toEqual([
    ...Array.from({ length: 48 }, (_, i) => `/driver/trips/${i + 1}`),
    settings,
    log,
  ]);
});

// The pattern is worked out when the action is made, without the reducer. A path that matches no
// page is named '/404' instead of failing.
test('a navigation names its page by the clean destination', () => {
  expect(globalNavigate(trip).payload.cleanDestination).toBe('/driver/trips/:timestamp(\\d+)');
  expect(globalNavigate('/nowhere').payload.cleanDestination).toBe('/404');
});
