/** Each app brings only its own parts, so nothing but this holds them to being whole together. */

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
import { persistedKeys, persistedSlices } from '#frame/persistence/persisted_keys_constants.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';

const records = await Promise.all(Object.values(App).map(loadAppRecord));

test('every slice has its reducer, and every persisted key its stored form', () => {
  const { reducers, storedForms } = joinLogic(sharedLogic, ...records);
  expect(Object.keys(defaultReduxState).filter((slice) => !(slice in reducers))).toEqual([]);
  expect(persistedKeys.filter((key) => !storedForms[key])).toEqual([]);
});

test('an app stores exactly the persisted slices that it runs', () => {
  for (const record of records) {
    const { reducers, storedForms } = joinLogic(sharedLogic, record);
    expect(persistedKeys.filter((key) => key in storedForms)).toEqual(
      persistedKeys.filter((key) => persistedSlices[key] in reducers),
    );
  }
});

/** The kinds that the manager doesn't draw itself. One without a view would be dismissed unseen. */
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

test.each(Object.entries(appsByAlertKind))('the alert "%s" has its view in %s', async (kind, app) => {
  expect((await loadAppRecord(app)).alertViews).toHaveProperty(kind);
});

test.each([
  [App.admin, fleetSignOut, '/fleet/auth/signout/webview'],
  [App.workforceVideo, workforceVideoSignOut, '/workforce_video/auth/signout/webview'],
  [App.manualEntry, manualEntrySignOut, '/manual_entry/auth/signout/webview'],
  [App.vision, industrialVisionSignOut, '/vision/auth/signout/webview'],
])('%s signs out on a page of its own', async (app, signOut, page) => {
  const store = createStore(await loadAppRecord(app));
  store.dispatch(signOut());
  await vi.waitFor(() => expect(selectGlobalCurrentPath(store.getState())).toBe(page));
});
