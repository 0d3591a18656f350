/*
 * Checks that making a path and matching it undo each other, and pins down the edge cases of both.
 * The round trip feeds example parameters to makePath and hands the result to a matcher, which
 * must name the same pattern again. The tables after it fix the fallback pages, the borders
 * between similar paths and the exact text of made paths.
 */
import { describe, expect, test } from 'vitest';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import {
  allMockedNavigationRoutes,
  mockFleetMapPaths,
  mockKorvaneDesignSystemPaths,
  mockKorvaneDriverPaths,
  mockKorvaneFleetPaths,
  mockKorvaneManualEntryPaths,
  mockKorvaneWorkforceVideoPaths,
} from '#navigation/example_routes.ts';
import { FleetMapPaths, KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import {
  allPathsMatcher,
  appPathMatcher,
  designSystemPathMatcher,
  fleetMapPathMatcher,
  isKorvaneDriverPath,
  korvaneDriverPathMatcher,
  korvaneFleetInstallerPathMatcher,
  korvaneFleetPathMatcher,
  korvaneManualEntryPathMatcher,
  korvaneWorkforceVideoPathMatcher,
  lightboxPath,
  vehicleShowDriverPath,
} from '#navigation/path_matchers.ts';
import type { Matcher, PathParams } from '#navigation/route_matching.ts';
import { makePath } from '#navigation/route_matching.ts';

/**
 * Gives the parameters as a matcher reports them: percent-encoded text, with lists joined by "/".
 * For example, { uri: ['a/b', 'c'] } becomes { uri: 'a%2Fb/c' }. An optional parameter has to be
 * left out of an example, since a value of undefined would turn into the text 'undefined' here,
 * while the matcher omits it.
 */
function asTexts(params: PathParams<string>): Record<string, string> {
  return Object.fromEntries(
    Object.entries(params).map(([name, value]) => [
      name,
      [value]
        .flat()
        .map((v) => encodeURIComponent(`${v}`))
        .join('/'),
    ]),
  );
}

// The row 'all' also guards the order of the joined list: if an earlier pattern of another app
// took the path, the reported pattern would differ from the one that made it.
test.each([
  ['driver', korvaneDriverPathMatcher, mockKorvaneDriverPaths],
  ['fleet', korvaneFleetPathMatcher, mockKorvaneFleetPaths],
  ['fleet map', fleetMapPathMatcher, mockFleetMapPaths],
  ['workforce video', korvaneWorkforceVideoPathMatcher, mockKorvaneWorkforceVideoPaths],
  ['manual entry', korvaneManualEntryPathMatcher, mockKorvaneManualEntryPaths],
  ['gallery', designSystemPathMatcher, mockKorvaneDesignSystemPaths],
  ['all', allPathsMatcher, allMockedNavigationRoutes],
] as const)('%s: a path made from a pattern is that page again, with the same parameters', (_, match, examples) => {
  for (const [pattern, paramSets] of Object.entries(examples)) {
    // A pattern without parameters still needs one empty set in the examples, because an empty
    // list would run no check for it.
    for (const params of paramSets) {
      expect(match(makePath(pattern, params))).toEqual({ path: pattern, routeParams: asTexts(params) });
    }
  }
});

describe('matching', () => {
  const { home, settings } = KorvaneDriverPaths;
  const { fleet, installerSelectInstall, lightbox } = KorvaneFleetPaths;
  // The columns are title, matcher, path, expected pattern and expected parameters.
  // '/driver/settingsNew' shares its beginning with the settings page, but a match has to stop at
  // a "/" or at the end of the path, so it falls back to home.
  test.each<[string, Matcher, string | undefined, string, Record<string, string>]>([
    ['no path is the default page', korvaneDriverPathMatcher, undefined, home, {}],
    ['an unknown path is the default page', korvaneFleetPathMatcher, '/driver/hos/home', fleet, {}],
    [
      'the installer has a default of its own',
      korvaneFleetInstallerPathMatcher,
      '/nowhere',
      installerSelectInstall,
      {},
    ],
    ['a pattern takes pages below its own', korvaneDriverPathMatcher, '/driver/settings/new/page', settings, {}],
    ['but no page that only begins alike', korvaneDriverPathMatcher, '/driver/settingsNew', home, {}],
    ['the home pattern itself is home', korvaneDriverPathMatcher, home, home, { modal: ':modal?' }],
    ['the map opens by its pattern', korvaneFleetPathMatcher, fleet, fleet, {}],
    ['pictures stay encoded', korvaneFleetPathMatcher, '/fleet/lightbox/a%2Fb/c', lightbox, { uri: 'a%2Fb/c' }],
    ['the app of a page', appPathMatcher, '/driver/hos/home', '/driver', {}],
    ['a path without the leading "/" has no app', appPathMatcher, vehicleShowDriverPath(1, 2), '/internal', {}],
    ['a path of no app', allPathsMatcher, '/internal/devtools/0', '/404', {}],
  ])('%s', (_, match, path, pattern, routeParams) => {
    expect(match(path)).toEqual({ path: pattern, routeParams });
  });
});

// The index 0 has to count as a value and not as a missing one. In the lightbox row each address
// is encoded by itself, so its own slashes become %2F and only the "/" between the two entries
// separates segments.
test.each([
  [makePath(KorvaneDriverPaths.home), '/driver/home'],
  [makePath(KorvaneDriverPaths.vehiclePicker, { vehiclePickerTabIdx: 0 }), '/driver/vehicle/picker/tab/0/'],
  [makePath(FleetMapPaths.vehicleShow, { vehicleId: 12 }), '/fleet/fleet-list/vehicle/12'],
  [vehicleShowDriverPath(123, 1111), 'fleet/fleet-list/vehicle/123/driver/1111'],
  [lightboxPath(['https://a/b?c', 'd']), '/fleet/lightbox/https%3A%2F%2Fa%2Fb%3Fc/d'],
])('makes %s', (path, expected) => {
  expect(path).toBe(expected);
});

// '/driver/hos/home' has no parameters, so pattern and path are the same text. The home pattern
// still carries its optional modal, which '/driver/home' has lost.
test('a driver pattern is not the path made from it', () => {
  expect([isKorvaneDriverPath('/driver/hos/home'), isKorvaneDriverPath('/driver/home')]).toEqual([true, false]);
});
