/*
 * Tests four installer pages on a store with the fleet app's logic. The helper show puts one
 * install into the state, dispatches made-up query results and draws the page; the tests then
 * press controls and check texts, enabled buttons, the state or the actions that went by. The
 * results come from tellDetails and tellHealth, or are written out in the test. The fleet app
 * import must stay first, so that its effects are in place before the other modules load.
 */
import '#test/apps/as_fleet_app.ts';

import { act, fireEvent, render, screen } from '@testing-library/react';
import type { ReactNode } from 'react';
import { expect, test } from 'vitest';
import { AppProviders } from '#app/app_providers.tsx';
import { defaultReduxState } from '#app/default_state.ts';
import { createStore } from '#app/store.ts';
import type { Action, Dispatchable } from '#core/store/actions.ts';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { queries } from '#documents/operations.ts';
import { fleetAppLogic } from '#fleet/fleet_app_logic.ts';
import { fleetInstallerLogVerification } from '#fleet/installer/installer_actions.ts';
import { selectFleetInstallerConfirmedCable } from '#fleet/installer/installer_selectors.ts';
import type { IndividualInstallState } from '#fleet/installer/installer_state.ts';
import { initialFleetInstallerExperienceState, newIndividualInstallState } from '#fleet/installer/installer_state.ts';
import type { CableRecommendation, Verification } from '#fleet/installer/installer_types.ts';
import { FleetInstallerCableVerifyPageComponent } from '#fleet/installer/pages/cable/fleet_installer_cable_verify_page_component.tsx';
import { FleetInstallerCameraCalibrationPageComponent } from '#fleet/installer/pages/camera/fleet_installer_camera_calibration_page_component.tsx';
import { FleetInstallerSelectVehiclePageComponent } from '#fleet/installer/pages/vehicle/fleet_installer_select_vehicle_page_component.tsx';
import { FleetInstallerVGVerificationPageComponent } from '#fleet/installer/pages/verification/fleet_installer_verification_page_component.tsx';
import { globalRegisterFutureActionAwaiter } from '#frame/future_actions/future_actions_actions.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';

/**
 * Shared by the install and the results about its device, so that they belong together.
 */
const SERIAL = 'GTRN-249-AAA';

/**
 * Builds the action that delivers a device's details. The changes are spread last and so win: {
 * viewerCanDeviceHubWrite: false } takes away that one right and leaves viewerCanWrite true.
 */
function tellDetails(changes: object = {}) {
  const device = {
    id: 40,
    orgId: 1,
    serial: SERIAL,
    name: '',
    productId: 24,
    licensePlate: '',
    vehicleVin: '',
    tags: [],
    viewerCanWrite: true,
    viewerCanDeviceHubWrite: true,
    ...changes,
  };
  return globalUpdateWithSubscribedState({ query: queries.BrixFleetInstallerDeviceDetails, result: { device } });
}

/**
 * Just the health varies between calls; the odometer stays null and the heartbeat list empty, so a
 * different outcome comes from the health alone.
 */
function tellHealth(healthStatus: string) {
  const device = { serial: SERIAL, healthStatus, korvaneOdometer: null, heartbeat: [] };
  return globalUpdateWithSubscribedState({ query: queries.BrixFleetDeviceInstallStatus, result: { device } });
}

/** Shows the page on the fleet app's store, with a current install that has these changes. */
function show(page: ReactNode, changes: Partial<IndividualInstallState>, ...results: readonly Dispatchable[]) {
  // The changes come after the serial and could replace it too. Fields that a test doesn't name
  // keep the values of a new install.
  const inProgressInstalls = [{ ...newIndividualInstallState(), serial: SERIAL, ...changes }];
  const store = createStore(fleetAppLogic, {
    ...defaultReduxState,
    fleetInstallerExperience: { ...initialFleetInstallerExperienceState, inProgressInstalls },
  });
  // Dispatched before the drawing, so the first render already has these results. Results that
  // come later belong inside act, as in the gateway test.
  for (const result of results) store.dispatch(result);
  render(
    <AppProviders store={store}>
      <SafeAreaProvider>{page}</SafeAreaProvider>
    </AppProviders>,
  );
  // Needed by tests that read the state or dispatch more once the page is drawn.
  return store;
}

/**
 * Adds the common prefix: 'verification-done-button' finds
 * 'fleet-installer-verification-done-button'. A control that isn't there throws, and the test
 * fails at that point.
 */
const control = (name: string) => screen.getByTestId(`fleet-installer-${name}`);
/** A button that takes no press is drawn pale. */
const isEnabled = (button: HTMLElement) => !button.outerHTML.includes('opacity: 0.5');

// Each row holds a name, the install's changes, the right to write, the expected header and the
// labels of the enabled buttons in page order. Two and three failures lie on either side of the
// point where skipping is offered. In the last row an image exists but the right is missing, and
// skipping is the one way on.
test.each<[string, Partial<IndividualInstallState>, boolean, string, string[]]>([
  ['a camera that does not record', { captureImageFailureCount: 2 }, true, 'Take vehicle on a short trip', []],
  ['a third failure', { captureImageFailureCount: 3 }, true, 'Take vehicle on a short trip', ['Skip calibration']],
  [
    'a restart after it was done',
    { isDoneCalibrating: true },
    true,
    'Calibration complete',
    ['Take photo', 'Done calibrating'],
  ],
  [
    'stills but no right',
    { frontFacingImageData: 'data:,' },
    false,
    'You do not have permission to calibrate cameras',
    ['Skip calibration'],
  ],
])('the calibration with %s', (_, install, viewerCanDeviceHubWrite, header, enabled) => {
  show(<FleetInstallerCameraCalibrationPageComponent />, install, tellDetails({ viewerCanDeviceHubWrite }));
  // Matches every calibration button and not just the expected ones, so an extra enabled button
  // fails the comparison below as well.
  const buttons = screen.getAllByTestId(/^fleet-installer-camera-calibration-.*-button$/);
  expect(control('calibration-status-header').textContent).toBe(header);
  expect(buttons.filter(isEnabled).map(({ textContent }) => textContent)).toEqual(enabled);
});

/**
 * The same for each recommendation, so the rows below differ in their cables alone.
 */
const vehicle = { make: 'Corvid', model: 'Courier', year: 2021 };

// Each row holds the recommendations, a text that must appear, and what is confirmed once done is
// pressed. A cable without a label confirms '', just as no cable does. The SKU 'constructor' is
// also a property that plain objects inherit, so a careless lookup in a table of labels would find
// a function there; the row expects the bare SKU to be shown.
test.each<[string, CableRecommendation[], string | RegExp, string]>([
  ['no cable', [], 'No cable match found', ''],
  [
    'a possible RP1226 port',
    [{ ...vehicle, cableId: 6, cableSku: '' }],
    /\(WRH-TR-MTQ-QS\)\.$/,
    '14-pin RP1226 or 9-pin Universal J1939',
  ],
  [
    'one cable',
    [{ ...vehicle, cableId: 4, cableSku: 'WRH-TR-MPX-Q6' }],
    'For your 2021 Courier Corvid, use the 16-pin OBDII cable',
    '16-pin OBDII',
  ],
  ['one without a label', [{ ...vehicle, cableId: 7, cableSku: 'constructor' }], 'SKU: constructor', ''],
])('the page for %s', (_, cableRecommendations, text, confirmed) => {
  const store = show(<FleetInstallerCableVerifyPageComponent />, { cableRecommendations });
  screen.getByText(text);
  // There is no cable to lack in the first row, so the button must be absent there and present in
  // the other three. queryByText gives null where getByText would throw.
  expect(Boolean(screen.queryByText("I don't have this cable"))).toBe(cableRecommendations.length > 0);
  fireEvent.click(control('single-input-done-button'));
  expect(selectFleetInstallerConfirmedCable(store.getState())).toBe(confirmed);
});

test('a gateway is reported when it comes online before the installer’s eyes, however briefly', async () => {
  // The gateway is already connected when the page is drawn, and the listener below is registered
  // afterwards, so a report made during the drawing would not be counted.
  const store = show(
    <FleetInstallerVGVerificationPageComponent />,
    { startVerifyFlowMs: 5 },
    tellDetails(),
    tellHealth('Connected'),
  );
  const reports: Verification[] = [];
  // Used to listen and not to wait: it notes each verification that goes by and returns false, so
  // that no action counts as the awaited one. With true, a second report could slip past unseen.
  const noteReport = (action: Action) => {
    if (fleetInstallerLogVerification.guard(action)) reports.push(action.payload);
    return false;
  };
  store.dispatch(globalRegisterFutureActionAwaiter({ guard: noteReport, callback: () => {} }));
  // The four states go out within one act, so React may draw just the last of them. The short
  // 'Connected' must be reported even if no render shows it.
  await act(async () => {
    for (const health of ['Vehicle Off', 'Not Installed', 'Connected', 'Not Installed'])
      store.dispatch(tellHealth(health));
  });
  // For arrays toMatchObject also compares the length, so this demands exactly one report. The 40
  // is the id from tellDetails, and the 5 is the startVerifyFlowMs given to show.
  expect(reports).toMatchObject([{ deviceId: 40, type: 'vg', vgStartTimestamp: 5, cmStartTimestamp: null }]);
  // The last health was 'Not Installed', so the button is disabled although a report has gone out.
  expect(isEnabled(control('verification-done-button'))).toBe(false);
});

test('typing in the search gives up the chosen vehicle', () => {
  // The name is the serial in lower case without its hyphens: 'GTRN-249-AAA' becomes 'gtrn249aaa'.
  // For such a device the serial is expected nowhere on the page.
  const edges = [
    { node: { id: 7, name: 'gtrn249aaa', serial: SERIAL, vehicleMake: null, vehicleYear: null, vehicleModel: null } },
  ];
  const result = { organization: { devicesConnection: { edges } } };
  show(
    <FleetInstallerSelectVehiclePageComponent />,
    {},
    globalUpdateWithSubscribedState({ query: queries.BrixFleetInstallerVehicleSearch, result }),
  );
  expect(screen.queryByText(SERIAL)).toBeNull();
  fireEvent.click(control('select-vehicle-row-7'));
  // Checked before the typing, so that the disabled button at the end is known to come from the
  // typing and not from a choice that never took hold.
  expect(isEnabled(control('select-vehicle-button'))).toBe(true);
  fireEvent.change(control('select-vehicle-search-bar'), { target: { value: 'g' } });
  expect(isEnabled(control('select-vehicle-button'))).toBe(false);
});
