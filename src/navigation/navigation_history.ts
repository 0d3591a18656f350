import { OrderedMap } from '#core/values/ordered_map.ts';
import { korvaneFleetPathMatcher } from '#navigation/path_matchers.ts';

/** How a page enters: deeper, back out, rising over the page like a sheet, its reverse, or without animation. */
export const NavigationDirection = { in: 'in', out: 'out', up: 'up', down: 'down', none: 'none' } as const;
export type NavigationDirection = (typeof NavigationDirection)[keyof typeof NavigationDirection];

/** The step that undoes each one. */
export const reversedNavigationDirection = {
  in: 'out',
  out: 'in',
  up: 'down',
  down: 'up',
  none: 'none',
} as const satisfies Record<NavigationDirection, NavigationDirection>;

export type NavigationEntry = readonly [path: string, direction: NavigationDirection];

/** The visited pages, oldest first; the last is the one on the screen. A path stands in it at most once. */
export type NavigationHistory = OrderedMap<string, NavigationDirection>;

export const initialNavigationHistoryState: NavigationHistory = new OrderedMap();

export function popPage(history: NavigationHistory): NavigationHistory {
  return new OrderedMap(history.pairs.slice(0, -1));
}

/** Whether a page of this pattern was visited in the fleet app. */
export function hasPathInFleetHistory(history: NavigationHistory, pattern: string): boolean {
  return history.keys().some((visited) => korvaneFleetPathMatcher(visited).path === pattern);
}
