/** Each app names only its own parts. Only these tests notice a part that is missing, or two that collide. */

import { expect, test, vi } from 'vitest';
import type { BlockingAlertKey } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { loadAppRecord } from '#app/app_records.ts';
import { defaultReduxState } from '#app/default_state.ts';
import { sharedLogic } from '#app/shared_logic.ts';
import { createStore } from '#app/store.ts';
import {
  fleetSignOut,
  industrialVisionSignOut,
  manualEntrySignOut,
  workforceVideoSignOut,
} from '#connection/session/connection_actions.ts';
import { App } from '#core/build/app_identity.ts';
import { joinLogic } from '#frame/installed_logic.ts';
import { storedKeysOfUnsentChanges } from '#frame/persistence/persisted_keys_constants.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';

/**
 * Loaded before the tests are declared, since several of them use the list. App has two ids for
 * the driver app, so its record is in here twice; joining it with itself must do no harm.
 */
const records = await Promise.all(Object.values(App).map(loadAppRecord));

test('every slice has its reducer', () => {
  const { reducers } = joinLogic(sharedLogic, ...records);
  // Checks one direction only: a reducer without a default state isn't reported here.
  expect(Object.keys(defaultReduxState).filter((slice) => !(slice in reducers))).toEqual([]);
});

test('a slice that several apps run is stored in each of them, under the same keys', () => {
  // The keys of all apps joined are the measure. Cut down to the slices that one app runs, they
  // must equal what that app stores by itself. An app that runs a slice but forgets to store it,
  // or stores it under another key, fails here.
  const { storedKeys } = joinLogic(sharedLogic, ...records);
  for (const record of records) {
    const own = joinLogic(sharedLogic, record);
    expect(own.storedKeys).toEqual(
      Object.fromEntries(Object.entries(storedKeys).filter(([slice]) => slice in own.reducers)),
    );
  }
});

test('no two slices are stored under one key', () => {
  const keys = Object.values(joinLogic(sharedLogic, ...records).storedKeys).flat();
  // Leaves the second and later uses of a key, so a, b, a gives a, and the failure names the key
  // that collides.
  expect(keys.filter((key, index) => keys.indexOf(key) !== index)).toEqual([]);
});

test('the driver app stores the unsent changes under the keys that are saved first', async () => {
  // The driver app may store more than these; only a missing key fails.
  expect(Object.keys(joinLogic(sharedLogic, await loadAppRecord(App.driver)).storedForms)).toEqual(
    expect.arrayContaining([...storedKeysOfUnsentChanges]),
  );
});

/**
 * The kinds of alerts that the alert manager doesn't draw itself. One without a view in its app would be dismissed
 * unseen.
 */
const appsByAlertKind: Record<Exclude<BlockingAlertKey, 'banner' | 'base' | 'bigButton' | 'rating'>, App> = {
  cycleChange: App.driver,
  dispatchRouteManualStart: App.driver,
  driverConfiguration: App.driver,
  driverHosTransferLogs: App.driver,
  operatingZoneChange: App.driver,
  orgswitcher: App.admin,
  stopArrival: App.driver,
  updateNotification: App.driver,
  videoDownload: App.admin,
  workforceVideoDownload: App.workforceVideo,
};

// The type of the table demands an entry for each kind that isn't excluded, so a new kind doesn't
// compile until it is given an app.
test.each(Object.entries(appsByAlertKind))('the alert "%s" has its view in %s', async (kind, app) => {
  expect((await loadAppRecord(app)).alertViews).toHaveProperty(kind);
});

test.each([
  [App.admin, fleetSignOut, '/fleet/auth/signout/webview'],
  [App.workforceVideo, workforceVideoSignOut, '/workforce_video/auth/signout/webview'],
  [App.manualEntry, manualEntrySignOut, '/manual_entry/auth/signout/webview'],
  [App.vision, industrialVisionSignOut, '/vision/auth/signout/webview'],
])('%s signs out on a page of its own', async (app, signOut, page) => {
  // The store gets the logic of this one app, so the sign-out has to work without the parts of the
  // others.
  const store = createStore(await loadAppRecord(app));
  store.dispatch(signOut());
  // The page changes some time after the dispatch, so the path is polled instead of read once.
  await vi.waitFor(() => expect(selectGlobalCurrentPath(store.getState())).toBe(page));
});
