/*
 * Checks the plain actions that the openers return: their type, the finished path and the side
 * from which the page enters. No store or navigator runs. The devtools opener is the exception in
 * form, since it returns a function that needs the state, and the installed bundle has to be set
 * for it.
 */
import { expect, test } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { App } from '#core/build/app_identity.ts';
import type { Action } from '#core/store/actions.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import * as driver from '#navigation/navigate_to_driver_actions.ts';
import * as fleet from '#navigation/navigate_to_fleet_actions.ts';
import { navigateToInternalDevtoolsPendingActionsPage } from '#navigation/navigate_to_internal_actions.ts';
import { navigateToManualEntryAssetSubmissionsList } from '#navigation/navigate_to_manual_entry_actions.ts';
import * as video from '#navigation/navigate_to_workforce_video_actions.ts';
import { initialNavigatorState } from '#navigation/navigator_state.ts';

/**
 * Written out and not imported from the fleet table, so a changed pattern makes the tests fail.
 */
const map = '/fleet/fleet-list/:*';

// The actions are built while the table is read, before a test runs. Rows differ in how often they
// call: a tag opener takes its settings first and is then called again, whereas the feedback entry
// is already an action. Vehicle 0 counts as no vehicle and leads to the map.
test.each<[string, Action, string, string]>([
  ['a page', driver.navigateToDriverHosHomePage(), '/driver/hos/home', 'in'],
  ['home', driver.navigateToHome(), '/driver/home/:modal?', 'in'],
  ['a form that rises', driver.navigateToInputFormText(), '/driver/infra/form/text', 'up'],
  ['the first tab', driver.navigateToVehiclePicker(), '/driver/vehicle/picker/tab/0/', 'in'],
  ['another tab', driver.navigateToVehiclePicker(1), '/driver/vehicle/picker/tab/1/', 'in'],
  ['a certification', driver.navigateToBulkCertifyHosLog(), '/driver/hos/certifyLog/bulk', 'in'],
  ['no modal', driver.navigateToDriverLeaderboardPage(), '/driver/leaderboard', 'in'],
  ['no tab name', driver.navigateToSafetyWebview(), '/driver/safetyWebview', 'in'],
  ['a job', driver.navigateToDriverDispatchJobDetailsPage(1, 2), '/driver/dispatch/routes/1/jobs/show/2', 'in'],
  [
    'an event',
    fleet.navigateToSafetyEventReviewPage({ deviceId: 1, eventMs: 2 }),
    '/fleet/safety/eventReview/1/2',
    'in',
  ],
  ['the inbox search', fleet.navigateToSafetyInboxSearchPage(), '/fleet/safetySearch/tab/0', 'in'],
  ['the map', fleet.navigateToFleetMap(), map, 'out'],
  ['a vehicle', fleet.navigateToShowVehicle('marker')(12), '/fleet/fleet-list/vehicle/12', 'in'],
  ['no vehicle', fleet.navigateToShowVehicle('marker')(0), map, 'in'],
  ['all tags', fleet.navigateToFleetTagSelect()(), '/fleet/fleetTagSelect/0', 'in'],
  ['one tag', fleet.navigateToFleetTagSelect(7, 'up')(), '/fleet/fleetTagSelect/7', 'up'],
  ['an asset', navigateToManualEntryAssetSubmissionsList({ assetUuid: 'a' }), '/manual_entry/a/submissions', 'in'],
  ['a menu entry', fleet.navigateToFleetFeedbackPage, '/fleet/feedback', 'up'],
])('opens %s', (_, action, destination, direction) => {
  // A partial match, so further payload fields such as the analytics data don't matter here.
  expect(action).toMatchObject({ type: 'GLOBAL_NAVIGATE', payload: { destination, direction } });
});

test('analytics hears which control showed a vehicle', () => {
  // Compares the whole metadata object, so an additional key with a value would fail.
  expect(fleet.navigateToShowVehicle('marker')(12).payload.mixpanelMetadata).toEqual({ clicked: 'marker' });
});

test('the seamless player takes the place of the page on top', () => {
  // Here the payload is the path itself, without an object around it and without a direction.
  expect(video.navigateToWorkforceVideoSeamlessStreamPage({ streamId: 3 })).toMatchObject({
    type: 'GLOBAL_REPLACE_NAVIGATION',
    payload: '/workforce_video/stream/3/seamless',
  });
});

test('the devtools open in the app on the screen', () => {
  // The expected path starts with `/driver`, so the driver bundle is put in place first. `replace`
  // hands back the function that undoes this.
  const restore = deviceIdentity.replace({ ...deviceIdentity.current, bundleId: App.driver });
  try {
    // Only the navigator's part exists; the cast hides that from the compiler, and reading any
    // other part would give undefined.
    const state = { navigator: initialNavigatorState } as Partial<RootState> as RootState;
    expect(navigateToInternalDevtoolsPendingActionsPage()(state)).toMatchObject({
      type: 'GLOBAL_NAVIGATE',
      payload: { destination: '/driver/devtools-pendingActions', direction: 'in' },
    });
  } finally {
    // Stands in `finally` so that a failed expectation doesn't leave the driver bundle in place
    // for later tests.
    restore();
  }
});
