/*
 * Tests the choice of cables at two levels: directly, with invented answers and candidates, and
 * through the running app, from a typed VIN to the page, the store and the device saved in the
 * local backend. The app tests for the lookup share a helper that returns while the request may
 * still be under way, so they wait for a page, a toast or the loading flag before they compare
 * anything. The last test switches off saving by the lookup and follows the VIN until the vehicle
 * details save it.
 */
import '#test/apps/as_fleet_app.ts';

import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { TR90_PRODUCT_ID } from '#fleet/installer/cables/cable_constants.ts';
import { pickBestCable, recommendCables } from '#fleet/installer/cables/cable_recommendations.ts';
import {
  fleetInstallerConfirmCable,
  fleetInstallerExperienceSetVin,
  fleetInstallerExperienceVinContinue,
  fleetInstallerUpdateVehicleDetails,
} from '#fleet/installer/installer_actions.ts';
import type { IndividualInstallState } from '#fleet/installer/installer_state.ts';
import { newIndividualInstallState } from '#fleet/installer/installer_state.ts';
import { selectFleetHasVinMutationDisabled } from '#frame/feature_flags/fleet_features_selectors.ts';
import { demoVins } from '#local/cloud/demo/cable_guide.ts';
import { fleetAppSetups } from '#local/cloud/demo/fleet_app_features.ts';
import { TR70_PRODUCT_ID } from '#local/cloud/demo/shipments.ts';
import { findDeviceBySerial } from '#local/cloud/installs/activations.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import {
  navigateToInstallerCableVinEntry,
  navigateToInstallerVehicleDetailsPage,
  navigateToInstallerVGVerificationPage,
} from '#navigation/navigate_to_fleet_actions.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import {
  activateNewGateway,
  installerToastsOf,
  installOf,
  perform,
  startInstaller,
} from '#test/fleet/fleet_installs.ts';

/**
 * Names no make, so the row that uses it alone also depends on the make of a fresh install: it
 * expects MPX-Q8, the cable of mercedesGroup.
 */
const passenger = { vehicleType: 'passenger', vehicleYearGroup: 'after2001' } as const;

// A row lists only what differs from a fresh install, so changed defaults break rows too. The
// first expects the FMS cable without naming a vehicle type or a port, and the fourth expects the
// power cable without naming a year.
test.each<[Partial<IndividualInstallState>, string, string]>([
  [{ hasTachograph: true }, 'MRL', 'NRL'],
  [{ hasFmsPort: 'no-Fms', hasTachograph: true }, 'MZK MLW EQV-MJE', 'NZK NZK EQV-MJE'],
  [{ hasFmsPort: 'no-Fms' }, '', ''],
  [{ vehicleType: 'passenger', vehicleMake: 'electric-group' }, 'MKD', 'NKD'],
  [passenger, 'MPX-Q8', 'NPX-Q5'],
  [{ ...passenger, vehicleMake: 'fiat-group' }, 'MPX-Q4', 'NPX-Q5'],
  [{ ...passenger, vehicleMake: 'VW-group' }, 'MPX-Q3', 'NPX-Q5'],
  [{ ...passenger, vehicleMake: 'other' }, 'MPX-Q9', 'NPX-Q5'],
  [{ ...passenger, vehicleMake: 'electric-group' }, '', ''],
])('the answers %o give "%s", and for the newer gateway "%s"', (answers, older, newer) => {
  // The capability is passed as true, since otherwise the answers would be ignored. The common
  // prefix is cut off to keep the table short; EQV-MJE has another prefix and stays whole.
  const skusFor = (isTr90: boolean) =>
    recommendCables({ ...newIndividualInstallState(), ...answers }, true, isTr90)
      .map(({ cableSku }) => cableSku.replace('WRH-TR-', ''))
      .join(' ');
  expect([skusFor(false), skusFor(true)]).toEqual([older, newer]);
});

test('of two equally probable cables the first wins', () => {
  // The index becomes the SKU, which shows which of the two cables with 0.4 was kept. The array
  // match also checks the length, so exactly one cable may come back.
  const cables = [0.2, 0.4, 0.4].map((probability, i) => ({
    cableId: i,
    cableSku: `S${i}`,
    probability,
    returnType: 0,
  }));
  expect(pickBestCable({ make: null, model: null, year: null, cables }, TR70_PRODUCT_ID)).toMatchObject([
    { cableSku: 'S1' },
  ]);
});

async function enterVin(vin: string, productId = TR90_PRODUCT_ID): Promise<FleetApp> {
  const app = await startInstaller();
  await activateNewGateway(app, { productId });
  // The page has to be opened first, because the lookup keeps its answer only while the installer
  // is on the VIN entry page.
  await perform(app, navigateToInstallerCableVinEntry(), fleetInstallerExperienceSetVin(vin));
  // Dispatched without waiting for the result, so that a test can still act before the answer
  // arrives, as the one that leaves the page does.
  app.dispatch(fleetInstallerExperienceVinContinue({ isScanResult: false }));
  return app;
}

// The same VIN gives id 1 on the older gateway and -1 on the newer. The two special return types
// give 6 and 8, and a vehicle without cables still reaches the verify page.
test.each([
  [demoVins.plainCable, TR70_PRODUCT_ID, [{ cableId: 1, cableSku: 'WRH-TR-MTQ-Q5', year: 2022 }]],
  [demoVins.plainCable, TR90_PRODUCT_ID, [{ cableId: -1, cableSku: 'WRH-TR-NTQ' }]],
  [demoVins.rp1226, TR90_PRODUCT_ID, [{ cableId: 6 }]],
  [demoVins.ninePinJ1708, TR70_PRODUCT_ID, [{ cableId: 8 }]],
  [demoVins.noCable, TR90_PRODUCT_ID, []],
])('the VIN %s is saved, and gives for product %i %j', async (vin, productId, cableRecommendations) => {
  const app = await enterVin(vin, productId);
  // Waiting for the page is enough: the list is stored before the navigation, and no await lies
  // between the navigation and the end of loading.
  await app.until(() => app.page === KorvaneFleetPaths.installerCableVerify);
  expect(installOf(app)).toMatchObject({ cableRecommendations, cableRecsAreLoading: false });
  expect(findDeviceBySerial(installOf(app).serial)?.vin).toBe(vin);
});

// The first VIN passes the check and fails in the lookup. The second lacks its first character and
// is refused before a request is sent.
test.each([
  [demoVins.noVehicle, 'toastCouldNotFetchCable'],
  [demoVins.plainCable.slice(1), 'toastInvalidVin'],
])('the VIN %s stays on its page with %s', async (vin, toast) => {
  const app = await enterVin(vin);
  await app.until(() => installerToastsOf(app).includes(toast));
  expect(installOf(app)).toMatchObject({ vin, cableRecsAreLoading: false });
  expect(app.page).toBe(KorvaneFleetPaths.installerCableVinEntry);
});

test('an answer that comes after the installer has left the page is dropped', async () => {
  const app = await enterVin(demoVins.van);
  app.dispatch(popNavigationCallback());
  // A dropped answer gives no toast and opens no page, so the end of loading is the sign that the
  // command has finished.
  await app.until(() => !installOf(app).cableRecsAreLoading);
  expect([app.page, installOf(app).cableRecommendations]).toEqual([KorvaneFleetPaths.installerExpeditedForm, []]);
});

// In both cases the lookup itself saves nothing. The whole VIN must reach the device through the
// details, while the one cut short must leave the device's VIN empty.
test.each([
  ['waits for them, whatever the installer looks at in between', demoVins.plainCable, demoVins.plainCable],
  ['is given up with its page when it is not whole', demoVins.plainCable.slice(1), ''],
])('a VIN that only the details may save %s', async (_, entered, saved) => {
  const app = await startInstaller();
  await activateNewGateway(app);
  const { orgId, serial } = installOf(app);
  const { features } = fleetAppSetups.get(orgId ?? 0);
  // The other features are copied along, so that only this flag changes.
  fleetAppSetups.change(orgId ?? 0, { features: { ...features, hasInstallerVinMutationDisabled: true } });
  // The VIN must not be continued before the app has seen the flag, or the lookup would save it
  // after all.
  await app.until(selectFleetHasVinMutationDisabled);
  await perform(app, navigateToInstallerCableVinEntry(), fleetInstallerExperienceSetVin(entered));
  await perform(app, fleetInstallerExperienceVinContinue({ isScanResult: false }));
  await perform(app, fleetInstallerConfirmCable({ id: 'fleet-installer-expeditedFormUnableToConfirm' }));
  await perform(app, navigateToInstallerVGVerificationPage(), popNavigationCallback());
  // A minute without a connection, after a visit to another page, shows that the entered VIN
  // outlasts both until the details are saved.
  app.goOffline();
  await app.pass(MILLISECONDS_IN_MINUTE);
  app.goOnline();
  await app.until(() => app.page === KorvaneFleetPaths.installerExpeditedForm);
  await perform(app, navigateToInstallerVehicleDetailsPage(), fleetInstallerUpdateVehicleDetails());
  expect(findDeviceBySerial(serial)?.vin).toBe(saved);
});
