/*
 * Keeps the history of visited pages and the direction of the latest step. The first guard that
 * accepts an action decides the next state, and an action that none accepts returns the same state
 * object. Pages are compared by pattern when going back to one or forgetting some, but by full
 * path when pushed.
 */
import type { Action } from '#core/store/actions.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { OrderedMap } from '#core/values/ordered_map.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { readBy, restoreFields } from '#frame/persistence/restored_values.ts';
import type { NavigationPayload } from '#navigation/navigation_actions.ts';
import {
  globalClearNavigationHistory,
  globalForgetPages,
  globalNavigate,
  globalPopNavigation,
  globalPopNavigationTo,
  globalReplaceNavigation,
  globalReplaceNavigationAbove,
} from '#navigation/navigation_actions.ts';
import type { NavigationEntry, NavigationHistory } from '#navigation/navigation_history.ts';
import { NavigationDirection, popPage, reversedNavigationDirection } from '#navigation/navigation_history.ts';
import type { NavigatorState } from '#navigation/navigator_state.ts';
import { initialNavigatorState } from '#navigation/navigator_state.ts';
import { allPathsMatcher } from '#navigation/path_matchers.ts';

/**
 * Opening pages drops the oldest beyond this number.
 */
const MAX_HISTORY_LENGTH = 50;

export function navigatorReducer(state: NavigatorState, action: Action): NavigatorState {
  if (globalLoaded.guard(action)) return restore(state, action.payload.navigator);
  if (globalResetStateOnSignout.guard(action)) return initialNavigatorState;
  if (globalClearNavigationHistory.guard(action)) return initialNavigatorState;
  if (globalNavigate.guard(action)) return navigate(state, action.payload);
  if (globalPopNavigation.guard(action)) return pop(state);
  if (globalPopNavigationTo.guard(action)) return { ...state, history: popTo(state.history, action.payload) };
  if (globalReplaceNavigation.guard(action)) {
    // The direction is read from the history before the pop, so the new page inherits it from the
    // page it replaces.
    return { ...state, history: popPage(state.history).push(action.payload, topDirection(state.history)) };
  }
  if (globalReplaceNavigationAbove.guard(action)) {
    const { base, destination } = action.payload;
    // If the base was never visited, the history becomes just the base and the destination.
    return { history: popTo(state.history, base).push(destination, 'in'), direction: 'in' };
  }
  if (globalForgetPages.guard(action)) {
    const kept = state.history.pairs.filter(([path]) => !action.payload.includes(allPathsMatcher(path).path));
    // When nothing was dropped the same state object is returned, so nothing that compares by
    // identity sees a change.
    return kept.length === state.history.size ? state : { ...state, history: new OrderedMap(kept) };
  }
  return state;
}

function navigate(state: NavigatorState, request: NavigationPayload): NavigatorState {
  const direction = request.direction ?? 'in';
  // The destination goes last, so it ends on top of the pages brought with it.
  const opened = [...(request.additionalHistory ?? []), request.destination];
  // Pushing a path already in the history moves it to the top instead of adding it twice.
  const history = opened.reduce((pages, path) => pages.push(path, direction), state.history);
  return { history: history.lastN(MAX_HISTORY_LENGTH), direction };
}

function pop(state: NavigatorState): NavigatorState {
  const top = state.history.pairs.at(-1);
  // The removed entry tells how it came in, so a page that entered 'up' leaves 'down'. With an
  // empty history the state stays as it is.
  return top ? { history: popPage(state.history), direction: reversedNavigationDirection[top[1]] } : state;
}

function popTo(history: NavigationHistory, path: string): NavigationHistory {
  const { path: pattern } = allPathsMatcher(path);
  const found = history.keys().findLastIndex((visited) => allPathsMatcher(visited).path === pattern);
  // Take a log, trip 1 and settings that entered 'up': going back to trip 2 finds index 1, keeps
  // the log and pushes trip 2 with 'up'. When nothing matches, -1 is raised to 0 and no page is
  // kept; a slice to -1 would keep all but the last.
  return new OrderedMap(history.pairs.slice(0, Math.max(found, 0))).push(path, topDirection(history));
}

function topDirection(history: NavigationHistory): NavigationDirection {
  return history.pairs.at(-1)?.[1] ?? 'none';
}

/** The stored copy is there only while the devtools keep the place across restarts. */
function restore(state: NavigatorState, stored: unknown): NavigatorState {
  // Each field is read on its own: an unreadable direction keeps the current one, while broken
  // entries are dropped from the history and the sound ones stay.
  return restoreFields(state, stored, {
    history: readBy((pages) => (Array.isArray(pages) ? new OrderedMap(pages.filter(isEntry)) : undefined)),
    direction: isDirection,
  });
}

function isEntry(value: unknown): value is NavigationEntry {
  return Array.isArray(value) && typeof value[0] === 'string' && isDirection(value[1]);
}

function isDirection(value: unknown): value is NavigationDirection {
  // Looks at own keys only, so an inherited name such as 'toString' is refused.
  return typeof value === 'string' && Object.hasOwn(NavigationDirection, value);
}
