/*
 * Tries the import checker on invented sources: checkSource gets a path and a text, checkOrder a
 * list of paths, and neither looks for the files on disk. The first table holds imports that must
 * be refused, the second what must pass; the last tests cover line numbers, doors and the list of
 * folders. The order and the doors come from the real import_order.ts, so an edit there can change
 * the results here.
 */
import { expect, test } from 'vitest';
import { checkOrder, checkSource } from './check_imports.ts';
import { doors, features, folders } from './import_order.ts';

const sentences = (file: string, source: string) => checkSource(file, source).map(({ sentence }) => sentence);

// Each row breaks a rule and must give exactly one finding; as refuse stops at its first reason,
// an import that breaks two rules still counts once. In the first row the target becomes
// src/driver/trips/trips_types.ts, which belongs to the app "driver", while a file in src/core/
// belongs to none.
test.each([
  ['core knows no slice', 'src/core/store/store.ts', '#driver/trips/trips_types.ts'],
  ['types know no state', 'src/driver/trips/trips_types.ts', './trips_state.ts'],
  ['rules without a kind word stand with the types', 'src/driver/trips/trip_length.ts', './trips_selectors.ts'],
  ['states know no selector', 'src/driver/trips/trips_state.ts', './trips_selectors.ts'],
  ['selectors know no action, of any feature', 'src/driver/trips/trips_selectors.ts', '#fleet/map/map_actions.ts'],
  ['actions know no command', 'src/driver/trips/trips_actions.ts', './trips_commands.ts'],
  ['commands know no reducer', 'src/driver/trips/trips_commands.ts', './trips_reducer.ts'],
  ['reducers know no component', 'src/driver/trips/trips_reducer.ts', './trips_page.tsx'],
  ['components know nothing of app/', 'src/driver/trips/trips_page.tsx', '#app/store.ts'],
  ['components know nothing of their app’s record', 'src/driver/trips/trips_page.tsx', '#driver/driver_app_logic.ts'],
  ['a shared folder knows no app', 'src/alerts/toasts/toast_selectors.ts', '#driver/trips/trips_types.ts'],
  ['no app knows another', 'src/driver/trips/trips_reducer.ts', '#fleet/map/map_reducer.ts'],
  ['nobody loads the root state', 'src/driver/trips/trips_selectors.ts', '#app/root_state.ts'],
  ['the hours calculation knows no slice', 'src/hos_engine/cycle.ts', '#driver/trips/trips_types.ts'],
  ['a folder knows none above it', 'src/design_system/badge_selectors.ts', '#alerts/toasts/toast_selectors.ts'],
  ['a feature knows none above it', 'src/fleet/map/map_selectors.ts', '#fleet/live_queries/fleet_queries_selectors.ts'],
  ['a feature doesn’t know what joins them all', 'src/driver/home/home_page.tsx', '#driver/driver_component.tsx'],
  ['the program knows nothing of local/', 'src/device/service.ts', '../../local/faults.ts'],
])('%s', (_, file, target) => {
  // The three forms take separate ways through readImports: static imports, static exports and
  // dynamic imports, whose target is cut out of the source text between its quotes.
  expect(sentences(file, `import { x } from '${target}';`)).toHaveLength(1);
  expect(sentences(file, `export * from '${target}';`)).toHaveLength(1);
  expect(sentences(file, `const x = import('${target}');`)).toHaveLength(1);
});

// The near neighbours of what is refused. A type import may point to a higher folder, files in
// src/app/ need no door, and src/device/ may read the clock. new Date(0) passes because only a
// call without arguments reads the time.
test.each([
  ['src/driver/trips/trips_reducer.ts', `import { x } from '#driver/auth/driver_cookies_reducer.ts';`],
  ['src/driver/trips/trips_selectors.ts', `import type { RootState } from '#app/root_state.ts';`],
  ['src/app/root_state.ts', `import type { TripsState } from '#driver/trips/trips_state.ts';`],
  ['src/design_system/badge_selectors.ts', `import type { Toast } from '#alerts/toasts/toast_types.ts';`],
  ['src/fleet/live_queries/fleet_queries_selectors.ts', `import { x } from '#fleet/map/map_selectors.ts';`],
  ['src/driver/driver_component.tsx', `import { x } from '#driver/home/home_page.tsx';`],
  ['src/app/default_state.ts', `import { tripsReducer } from '#driver/trips/trips_reducer.ts';`],
  ['src/hos_engine/cycle.ts', `import { cycles } from '#hos_rules/cycle_constants.ts';`],
  ['src/device/http.ts', `const atMs = Date.now();`],
  ['src/driver/trips/trips_page.tsx', `import React from 'react'; const day = new Date(0);`],
])('%s may say: %s', (file, source) => {
  expect(sentences(file, source)).toEqual([]);
});

test('reads of the platform are found by their line', () => {
  const source =
    'const a = 1;\nconst b = Date.now();\nconst c = new Date();\nconst d = Platform.OS;\nglobalThis.fetch();';
  expect(checkSource('src/core/clock.ts', source).map(({ line }) => line)).toEqual([2, 3, 4, 5]);
});

test('a door lets in, and is kept only as long as somebody goes through it', () => {
  // Taken from the list instead of written out, so the test doesn't depend on one particular door.
  // The importing file lies in src/frame/, outside the driver app, and so needs it.
  const door = Object.keys(doors).find((path) => path.startsWith('src/driver/')) ?? '';
  const opened = new Set<string>();
  // Turns the path back into its # form, the reverse of what resolveImport does.
  const source = `import { x } from '${door.replace('src/', '#')}';`;
  expect(checkSource('src/frame/forms/forms_page.tsx', source, opened)).toEqual([]);
  expect([...opened]).toEqual([door]);

  // One invented file for each listed folder and feature, so that what is present matches the list
  // exactly. A file directly under an app's folder counts for that folder but for no feature.
  const names = [
    ...folders.map((folder) => `src/${folder}/a.ts`),
    ...Object.entries(features).flatMap(([app, order]) => order.map((feature) => `src/${app}/${feature}/a.ts`)),
  ];
  const allDoors = Object.keys(doors);
  expect(checkOrder(names, new Set(allDoors))).toEqual([]);
  // Swaps the first folder's file for one in an unlisted folder and leaves one door unopened, so
  // each kind of complaint arises once. This needs a first folder without features of its own,
  // whose files would keep it present.
  const unsound = checkOrder(['src/attic/a.ts', ...names.slice(1)], new Set(allDoors.slice(1)));
  // The order is fixed by checkOrder: unlisted folders, then empty ones, then doors.
  expect(unsound.map(({ sentence }) => sentence)).toEqual([
    'src/attic/ has no place in the order',
    `src/${folders[0]}/ is listed but holds no source`,
    `nobody needs the door ${allDoors[0]} any more`,
  ]);
});
