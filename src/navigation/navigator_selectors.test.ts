/*
 * Checks what the selectors derive from the history: the current and previous page, whether the
 * app is at its root, and which app's path applies. The last depends on the installed app's id
 * too, so those cases swap the device identity for a while.
 */
import { expect, test } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { App } from '#core/build/app_identity.ts';
import { OrderedMap } from '#core/values/ordered_map.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import type { NavigationEntry } from '#navigation/navigation_history.ts';
import {
  selectGlobalCurrentAppPath,
  selectGlobalCurrentPath,
  selectGlobalIsAtTopOfNavigatorStack,
  selectGlobalPreviousPage,
} from '#navigation/navigator_selectors.ts';

/**
 * Only the navigator's slice is filled, and the cast hides the rest.
 */
function stateAt(...paths: readonly string[]): RootState {
  const history = new OrderedMap(paths.map((path): NavigationEntry => [path, 'in']));
  return { navigator: { history, direction: 'in' } } as Partial<RootState> as RootState;
}

// With fewer than two pages, the previous page falls back to '/fleet'.
test.each([
  [[], undefined, '/fleet', true],
  [['/driver/settings'], '/driver/settings', '/fleet', false],
  [['/driver/settings', '/driver/documents'], '/driver/documents', '/driver/settings', false],
])('after %j', (paths, current, previous, isAtTop) => {
  const state = stateAt(...paths);
  expect(selectGlobalCurrentPath(state)).toBe(current);
  expect(selectGlobalPreviousPage(state)).toBe(previous);
  expect(selectGlobalIsAtTopOfNavigatorStack(state)).toBe(isAtTop);
});

test.each([
  ['its own page', App.admin, ['/fleet/search'], '/fleet'],
  ['the root of the app', App.admin, [], '/fleet'],
  ["another app's page", App.admin, ['/driver/settings'], '/fleet'],
  ['a page without the leading "/"', App.admin, ['fleet/fleet-list/vehicle/1/driver/2'], '/fleet'],
  ["the older driver id's page", App.Driver, ['/driver/settings'], '/driver'],
  ['an unknown app', 'com.korvane.w6', ['/driver/settings'], '/internal'],
])('%s belongs to the right app', (_, bundleId, paths, appPath) => {
  // The returned function puts the old identity back, and runs even when the expectation fails, so
  // no case passes its id on to the next.
  const restore = deviceIdentity.replace({ ...deviceIdentity.current, bundleId });
  try {
    expect(selectGlobalCurrentAppPath(stateAt(...paths))).toBe(appPath);
  } finally {
    restore();
  }
});
