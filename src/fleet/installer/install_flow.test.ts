/*
 * Runs the install flow from the first page to the vehicle's, against a demo cloud in the same
 * process. Actions go in through perform, or through app.press for an alert's button, and results
 * are read from selectors, from app.page and from the cloud's own vehicles. The cloud can be
 * changed behind the app's back, as an office or a colleague would, and those changes reach the
 * app when the test lets time pass with app.pass. Most tests first activate a gateway, since an
 * activated install counts as started and is no longer dropped unasked. Restarts, lost networks
 * and foreign installs are then laid over that state.
 */
import '#test/apps/as_fleet_app.ts';

import { describe, expect, test } from 'vitest';
import { withoutSecrets } from '#core/texts/secret_masking.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { selectFleetInstallerDevice, selectFleetInstallerDeviceId } from '#fleet/installer/device_details_selectors.ts';
import {
  fleetInstallerAbandonDetailsPage,
  fleetInstallerApplyTags,
  fleetInstallerCompleteDeviceForm,
  fleetInstallerConfirmCable,
  fleetInstallerDeselectTagIds,
  fleetInstallerDismissUninstalledDevicesTooltip,
  fleetInstallerEnterInstallFlow,
  fleetInstallerExperienceSetDeviceName,
  fleetInstallerExperienceSetLicensePlate,
  fleetInstallerExperienceSetOdometerMeters,
  fleetInstallerExperienceSetSerial,
  fleetInstallerFormGoBack,
  fleetInstallerReplaceState,
  fleetInstallerSelectInstall,
  fleetInstallerSelectTagIds,
  fleetInstallerSetFeedbackRating,
  fleetInstallerSetImageData,
  fleetInstallerSetIsPhotoLoading,
  fleetInstallerStartInstallTimeout,
  fleetInstallerSubmitFeedback,
  fleetInstallerUpdateVehicleDetails,
} from '#fleet/installer/installer_actions.ts';
import { selectFleetInstallerShouldShowUninstalledDevicesTooltip } from '#fleet/installer/installer_entry_selectors.ts';
import {
  selectFleetInstallerExperience,
  selectFleetInstallerInProgressInstalls,
} from '#fleet/installer/installer_selectors.ts';
import { fleetMapOnPressCornerBackButton } from '#fleet/map/map_actions.ts';
import { selectFleetCurrentIdForVehicleShow } from '#fleet/navigation/fleet_route_selectors.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY } from '#frame/persistence/persisted_keys_constants.ts';
import { demoVins } from '#local/cloud/demo/cable_guide.ts';
import { shipGatewayBox } from '#local/cloud/demo/shipments.ts';
import { demoTags } from '#local/cloud/demo/tags.ts';
import type { Vehicle } from '#local/cloud/demo/vehicles.ts';
import { vehicles } from '#local/cloud/demo/vehicles.ts';
import { amendPapers, correctOdometer, papersOf } from '#local/cloud/equipment/vehicle_papers.ts';
import { findDeviceBySerial } from '#local/cloud/installs/activations.ts';
import { worldNowMs } from '#local/world_clock.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import {
  navigateToFleetInstallerTagSelect,
  navigateToInstallerVehicleDetailsPage,
} from '#navigation/navigate_to_fleet_actions.ts';
import { globalPopNavigationTo, popNavigationCallback } from '#navigation/navigation_actions.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import {
  activateNewGateway,
  beginInstall,
  installerToastsOf,
  installOf,
  perform,
  startInstaller,
  submitSerial,
} from '#test/fleet/fleet_installs.ts';
import { listenFor } from '#test/fleet/fleet_vehicles.ts';

const paths = KorvaneFleetPaths;
/**
 * Counts through the selector and not in the raw slice, so an install that the list hides isn't
 * counted.
 */
const countOf = (app: FleetApp) => app.select(selectFleetInstallerInProgressInstalls).length;

test('a viewer is told that she may not install', async () => {
  const app = await startInstaller('vera');
  // toMatchObject looks at the title alone, so the alert's subtitle and buttons may change without
  // breaking this test.
  expect([app.page, app.alert]).toMatchObject([paths.fleet, { title: { id: 'fleet-installer-cannotInstallDevices' } }]);
});

test("the hint at last week's order goes when it is dismissed", async () => {
  const app = await startInstaller('ines');
  expect(app.select(selectFleetInstallerShouldShowUninstalledDevicesTooltip)).toBe(true);
  // After two dismissals there are no more hints: the former ones are counted.
  const slice = app.select(selectFleetInstallerExperience);
  // One earlier dismissal is put in by hand. The one dispatched next is then the second, which
  // ends the hints.
  await perform(app, fleetInstallerReplaceState({ ...slice, tooltipOrderIds: [7] }));
  await perform(app, fleetInstallerDismissUninstalledDevicesTooltip());
  expect(app.select(selectFleetInstallerShouldShowUninstalledDevicesTooltip)).toBe(false);
  // The dismissed order goes behind the former ones. Its id comes from the demo data, so only its
  // being a number is pinned.
  expect(app.select(selectFleetInstallerExperience).tooltipOrderIds).toEqual([7, expect.any(Number)]);
});

test('leaving drops a blank install unasked, and asks about a started one', async () => {
  const app = await startInstaller();
  await beginInstall(app, 'vg');
  // A few typed letters of a serial don't make a started install: it is still blank, so going back
  // deletes it without an alert.
  await perform(app, fleetInstallerExperienceSetSerial('GTRN'), fleetInstallerFormGoBack());
  expect([countOf(app), app.alert, app.page]).toEqual([0, undefined, paths.installerSelectInstall]);
  // Leaving by the phone's own button drops a blank install, too. The first press leads from this list of installs to
  // the one that is Igor's home page.
  await perform(app, popNavigationCallback());
  await beginInstall(app, 'vg');
  // A step back inside the flow keeps the blank install. It goes with the second press, when the
  // list is the open page, because dropBlankInstallCommand looks at the path before it deletes.
  await perform(app, popNavigationCallback());
  expect([countOf(app), app.page]).toEqual([1, paths.installerSelectTargetDevices]);
  await perform(app, popNavigationCallback());
  expect([countOf(app), app.page]).toEqual([0, paths.installerSelectInstall]);

  // With a camera chosen beside the gateway, completing the gateway's form doesn't finish the
  // install: the camera's form comes next.
  await activateNewGateway(app, {}, ['dx5x', 'vg']);
  await perform(app, fleetInstallerCompleteDeviceForm());
  expect(app.page).toBe(paths.installerMainFormCM);
  await perform(app, fleetInstallerFormGoBack(), fleetInstallerFormGoBack());
  // Yes runs leave alone, so the install is still counted and can be selected again below. No
  // deletes it first and then leads to the same page.
  app.press('fleet-installer-save-install-yes');
  expect([countOf(app), app.page]).toEqual([1, paths.installerSelectInstall]);
  await perform(app, fleetInstallerSelectInstall(0), fleetInstallerFormGoBack());
  app.press('fleet-installer-save-install-no');
  expect([countOf(app), app.page]).toEqual([0, paths.installerSelectInstall]);
});

test('an installer with three started installs goes on with the one that he presses, and deletes no other', async () => {
  const app = await startInstaller();
  const serials: string[] = [];
  // Each round adds an install and returns to the list, so serials[i] belongs to the install at
  // index i.
  while (serials.length < 3) {
    serials.push(await activateNewGateway(app));
    await perform(app, globalPopNavigationTo(paths.installerSelectInstall));
  }
  // The middle one is taken on purpose: a mix-up with the first or the last install would show in
  // the serial here and in the two that are left at the end.
  await perform(app, fleetInstallerSelectInstall(1));
  expect([app.page, installOf(app).serial]).toEqual([paths.installerExpeditedForm, serials[1]]);
  await perform(app, fleetInstallerFormGoBack());
  app.press('fleet-installer-save-install-no');
  const left = app.select(selectFleetInstallerInProgressInstalls);
  expect(left.map(({ install }) => install.serial)).toEqual([serials[0], serials[2]]);
});

test('the list leaves out the installs of a colleague and of another organization', async () => {
  const app = await startInstaller();
  const serial = await activateNewGateway(app);
  const slice = app.select(selectFleetInstallerExperience);
  // Each copy differs from Igor's install in one owner field, so either field alone has to keep it
  // off the list.
  const others = [{ orgId: 99 }, { userId: 99 }].map((owner) => ({ ...installOf(app), ...owner, serial: 'Theirs' }));
  // The two foreign installs are put in front, which moves Igor's own from index 0 to index 2 of
  // the slice.
  await perform(
    app,
    fleetInstallerReplaceState({ ...slice, inProgressInstalls: [...others, ...slice.inProgressInstalls] }),
  );
  const listed = app.select(selectFleetInstallerInProgressInstalls);
  // idx is the place in the whole slice, not in the filtered list. An index of 0 would address a
  // colleague's install.
  expect(listed.map(({ idx, install }) => [idx, install.serial])).toEqual([[2, serial]]);
});

test('an update that clears the storage leaves a started install', async () => {
  const app = await startInstaller();
  await activateNewGateway(app);
  // The name is typed but not saved to the vehicle, so after the restart it can come from nowhere
  // but the kept install.
  await perform(app, fleetInstallerExperienceSetDeviceName('Mine'));
  await app.pass(5 * MILLISECONDS_IN_SECOND);
  await app.kill();
  // A stored version code that differs from the app's own makes the next start treat itself as the
  // first one after an update.
  app.phone.storage.disk.set(PERSISTENCE_VERSION_CODE_ASYNC_STORAGE_KEY, 'older');
  await app.start();
  // Igor signs in anew after the clearing. The list goes by user and organization, so his install
  // has to be found again under the same owner.
  await app.signIn('igor');
  expect(app.select(selectFleetInstallerInProgressInstalls).map(({ install }) => install.name)).toEqual(['Mine']);
});

test('a restart keeps a started install whole but for its stills, and drops a blank one', async () => {
  const app = await startInstaller();
  await activateNewGateway(app);
  // Sets values of many kinds, among them a start time, an odometer of 0 that must not be lost as
  // if it were missing, and a null image.
  await perform(
    app,
    fleetInstallerConfirmCable({ id: 'fleet-installer-expeditedFormUnableToConfirm' }),
    fleetInstallerStartInstallTimeout(),
    fleetInstallerExperienceSetLicensePlate('IL 1'),
    fleetInstallerExperienceSetOdometerMeters(0),
    fleetInstallerSetImageData({ frontFacingImageData: 'data:still', driverFacingImageData: null }),
    fleetInstallerSetIsPhotoLoading(true),
  );
  // Taken after all the changes and compared whole after the restart, so any field that is lost or
  // altered on the way shows.
  const started = installOf(app);
  // The still must be masked in both places where it can be found: in the install's state and in
  // the action that carried it.
  expect(
    JSON.stringify(
      withoutSecrets([started, app.actions.at(-1), app.actions.findLast(fleetInstallerSetImageData.guard)]),
    ),
  ).not.toContain('data:still');
  // This second install stays blank. The list below has one element, so the restart has dropped
  // it.
  await beginInstall(app, 'vg');
  await app.restart();
  // isPhotoLoading was true before the restart and comes back false: the run that was waiting for
  // the photo is gone, and nothing would end the loading.
  expect(app.select(selectFleetInstallerExperience).inProgressInstalls).toEqual([
    { ...started, frontFacingImageData: null, isPhotoLoading: false },
  ]);
});

// Each row holds the title, the answer given on the rating page, and for four installs in a row
// whether that page is expected.
test.each([
  [
    'an installer who skips the feedback is asked after his first and his third install',
    { ratingSkipped: true },
    [true, false, true, false],
  ],
  ['an installer who has rated is not asked again', { textSkipped: true }, [true, false, false, false]],
])('%s', async (_, answer, expected) => {
  const app = await startInstaller();
  const wasAsked = [];
  // The loop runs once per expected entry and uses none of the values. They are compared in one go
  // at the end, so a failure shows the whole pattern.
  for (const __ of expected) {
    const serial = await activateNewGateway(app);
    await perform(app, fleetInstallerCompleteDeviceForm());
    wasAsked.push(app.page === paths.installerFeedbackRating);
    // A rating of 4 is set in both cases. With ratingSkipped it doesn't count, and the third
    // install asks again; with textSkipped it counts, although no text was written.
    if (wasAsked.at(-1)) await perform(app, fleetInstallerSetFeedbackRating(4), fleetInstallerSubmitFeedback(answer));
    // Asked or not, the install ends alike: it is deleted, and the page of its own vehicle is
    // open.
    expect([countOf(app), app.select(selectFleetCurrentIdForVehicleShow)]).toEqual([0, findDeviceBySerial(serial)?.id]);
    // The finished forms still lie under the vehicle's page, so one press has to pass them and
    // reach the list.
    await perform(app, popNavigationCallback());
    expect(app.page).toBe(paths.installerSelectInstall);
  }
  expect(wasAsked).toEqual(expected);
});

test("the vehicle's corner button leads back to the list also after an install that was resumed", async () => {
  const app = await startInstaller();
  await activateNewGateway(app);
  // Returning to the list and selecting the install there builds a different stack of pages from
  // the one that a new install leaves.
  await perform(app, globalPopNavigationTo(paths.installerSelectInstall), fleetInstallerSelectInstall(0));
  // The first finished install asks for a rating, so the feedback has to be answered before the
  // vehicle's page opens.
  await perform(app, fleetInstallerCompleteDeviceForm(), fleetInstallerSubmitFeedback({ ratingSkipped: true }));
  await perform(app, fleetMapOnPressCornerBackButton());
  expect(app.page).toBe(paths.installerSelectInstall);
});

describe("the vehicle's details", () => {
  // Gives a started install with its details page open, and the vehicle's id, with which a test
  // can look into the cloud.
  async function openDetails() {
    const app = await startInstaller();
    const serial = await activateNewGateway(app);
    await perform(app, navigateToInstallerVehicleDetailsPage());
    const id = findDeviceBySerial(serial)?.id ?? 0;
    // Changes the vehicle in the cloud and then waits 20 seconds, so the change has reached the
    // app when the promise resolves.
    const changeInOffice = async (changes: Partial<Vehicle>) => {
      vehicles.change(id, changes);
      await app.pass(20 * MILLISECONDS_IN_SECOND);
    };
    return { app, id, changeInOffice };
  }

  test("follow the office's changes, but for a field that the installer has changed and not yet saved", async () => {
    const { app, id, changeInOffice } = await openDetails();
    // Three tags are added and two taken off again, in separate steps. What remains as the
    // installer's own change is Iowa.
    await perform(
      app,
      fleetInstallerExperienceSetDeviceName('Mine'),
      fleetInstallerSelectTagIds([demoTags.iowa, demoTags.illinois, demoTags.toronto].map(String)),
      fleetInstallerDeselectTagIds([String(demoTags.illinois)]),
      fleetInstallerDeselectTagIds([String(demoTags.toronto)]),
    );
    // The office touches two fields that the installer is changing, name and tags, and one that he
    // isn't, the VIN. Only the VIN may come through.
    await changeInOffice({ name: 'Theirs', vin: demoVins.van, tagIds: [demoTags.toronto] });
    expect(installOf(app)).toMatchObject({ name: 'Mine', vin: demoVins.van, tagIds: [demoTags.iowa] });

    // 1609.344 metres are exactly one mile. The vehicle's papers get whole metres, hence the 1609
    // below.
    await perform(app, fleetInstallerExperienceSetOdometerMeters(1609.344), fleetInstallerUpdateVehicleDetails());
    expect([app.page, installOf(app).hasEnteredMetadata]).toEqual([paths.installerExpeditedForm, true]);
    // The save adds Iowa to the vehicle's present tags. Toronto, which the office has given
    // meanwhile, stays, although the installer had picked and dropped it himself.
    expect(vehicles.get(id)).toMatchObject({ name: 'Mine', tagIds: [demoTags.toronto, demoTags.iowa] });
    expect(papersOf(vehicles.get(id)).manualOdometer?.meters).toBe(1609);
    // Saving has released the fields, so the name follows the office again.
    await changeInOffice({ name: 'Later' });
    expect(installOf(app).name).toBe('Later');
  });

  test.each([
    ['by the arrow', fleetInstallerAbandonDetailsPage],
    ["with the phone's button", popNavigationCallback],
  ])('are given up when the installer goes back %s', async (_, goBack) => {
    const { app, changeInOffice } = await openDetails();
    // Nothing is edited yet, so this is the vehicle's own name, which going back has to restore.
    const { name } = installOf(app);
    await perform(app, fleetInstallerExperienceSetDeviceName('Mine'), goBack());
    expect(installOf(app).name).toBe(name);
    // The old name alone wouldn't prove enough: were the field still marked as unsaved, the
    // office's next change would not arrive.
    await changeInOffice({ name: 'Theirs' });
    expect([app.page, installOf(app).name]).toEqual([paths.installerExpeditedForm, 'Theirs']);
  });

  test('that were typed before a restart wait on their own page, and never pass for the vehicle’s', async () => {
    const { app, id } = await openDetails();
    await perform(app, fleetInstallerExperienceSetDeviceName('Mine'));
    await app.restart();
    await perform(app, fleetInstallerEnterInstallFlow(), fleetInstallerSelectInstall(0));
    // Gives the vehicle's own details time to arrive. They must not replace the typed name.
    await app.pass(5 * MILLISECONDS_IN_SECOND);
    expect([app.page, installOf(app).name]).toEqual([paths.installerVehicleDetails, 'Mine']);
    // The form was opened beneath the details page on resuming, so the save leads to it.
    await perform(app, fleetInstallerUpdateVehicleDetails());
    expect([app.page, vehicles.get(id).name]).toEqual([paths.installerExpeditedForm, 'Mine']);
  });

  test('an odometer alone waits there too, and is sent once', async () => {
    const { app, id } = await openDetails();
    // The odometer isn't entered in unsavedFields, so it has to bring the details page back by its
    // value alone.
    await perform(app, fleetInstallerExperienceSetOdometerMeters(5000));
    await app.restart();
    await perform(app, fleetInstallerEnterInstallFlow(), fleetInstallerSelectInstall(0));
    await app.pass(5 * MILLISECONDS_IN_SECOND);
    expect([app.page, installOf(app).odometerMeters]).toEqual([paths.installerVehicleDetails, 5000]);
    await perform(app, fleetInstallerUpdateVehicleDetails());
    // The office corrects the reading after the installer's 5000 is saved. If the next save sent
    // 5000 again, it would undo the 9000.
    correctOdometer(vehicles.get(id), 9000, worldNowMs());
    await perform(app, navigateToInstallerVehicleDetailsPage(), fleetInstallerExperienceSetDeviceName('Mine'));
    await perform(app, fleetInstallerUpdateVehicleDetails());
    expect([vehicles.get(id).name, papersOf(vehicles.get(id)).manualOdometer?.meters]).toEqual(['Mine', 9000]);
  });

  test('are sent with the plate and the VIN that a colleague has entered meanwhile', async () => {
    const { app, id, changeInOffice } = await openDetails();
    await perform(app, fleetInstallerExperienceSetDeviceName('Mine'));
    // This change has no wait of its own. The 20 seconds in changeInOffice below bring the plate
    // and the VIN to the app together.
    amendPapers(id, { licensePlate: 'IL 1' });
    await changeInOffice({ vin: demoVins.van });
    const sent = listenFor(app, 'BrixFleetUpdateDevice');
    await perform(app, fleetInstallerUpdateVehicleDetails());
    // The request repeats the plate and the VIN beside the changed name, so both must be the
    // colleague's present values or his work would be overwritten. Tags and odometer are unchanged
    // and aren't in it.
    expect(sent).toEqual([{ deviceId: id, config: { name: 'Mine', licensePlate: 'IL 1', vin: demoVins.van } }]);
    expect([vehicles.get(id), papersOf(vehicles.get(id)).licensePlate]).toMatchObject([
      { name: 'Mine', vin: demoVins.van },
      'IL 1',
    ]);
  });

  test('join a tag that a colleague gives meanwhile, and take none back from him', async () => {
    const { app, id } = await openDetails();
    vehicles.change(id, { tagIds: [demoTags.chicago, demoTags.longHaul] });
    await app.pass(20 * MILLISECONDS_IN_SECOND);
    // With this first edit the list of Chicago and long haul is kept as the state before the
    // change.
    await perform(app, fleetInstallerSelectTagIds([String(demoTags.trainees)]));
    // The colleague takes Chicago away and gives Milwaukee while the installer's edit is still
    // open.
    vehicles.change(id, { tagIds: [demoTags.longHaul, demoTags.milwaukee] });
    await app.pass(20 * MILLISECONDS_IN_SECOND);
    await perform(app, fleetInstallerUpdateVehicleDetails());
    // Only the difference is applied: trainees are added to the colleague's list. Sending the
    // installer's whole list would bring Chicago back and take Milwaukee away.
    expect(vehicles.get(id).tagIds).toEqual([demoTags.longHaul, demoTags.milwaukee, demoTags.trainees]);
  });

  test('fail visibly without a network, are kept, and are saved by the next press', async () => {
    const { app, id } = await openDetails();
    app.goOffline();
    await perform(app, fleetInstallerExperienceSetDeviceName('Mine'), fleetInstallerUpdateVehicleDetails());
    await app.until(() => installerToastsOf(app).includes('toastFailedToUpdateVehicleDetails'));
    app.goOnline();
    // The network is back for 20 seconds and still nothing is saved: a failed save waits for the
    // installer's press.
    await app.pass(20 * MILLISECONDS_IN_SECOND);
    expect([app.page, installOf(app).name]).toEqual([paths.installerVehicleDetails, 'Mine']);
    expect(vehicles.get(id).name).not.toBe('Mine');
    await perform(app, fleetInstallerUpdateVehicleDetails());
    expect(vehicles.get(id).name).toBe('Mine');
  });

  test('take nothing from the result for another serial, and send nothing unchanged', async () => {
    const { app } = await openDetails();
    const device = app.select(selectFleetInstallerDevice);
    const query = queries.BrixFleetInstallerDeviceDetails;
    // Builds a result of the details query from the present device with a few fields exchanged, as
    // if the backend had sent it.
    const tell = (changes: object) =>
      globalUpdateWithSubscribedState({ query, result: { device: device ? { ...device, ...changes } : null } });
    // The serial isn't the one of the open install. Its name is ignored, and no device id is
    // selected while this result is held.
    await perform(app, tell({ serial: 'GDEM-000-017', name: 'Truck 17' }));
    expect([installOf(app).name, app.select(selectFleetInstallerDeviceId)]).toEqual([device?.name, undefined]);
    // The serial matches again, and the plate and the VIN are null. Nothing was edited, so the
    // press leads on to the form, and the toast of the activation remains the only one.
    await perform(app, tell({ licensePlate: null, vehicleVin: null }), fleetInstallerUpdateVehicleDetails());
    expect([app.page, installerToastsOf(app)]).toEqual([paths.installerExpeditedForm, ['deviceIdentified']]);
  });

  test('count as missing again once another box is put in', async () => {
    const { app } = await openDetails();
    await perform(app, fleetInstallerExperienceSetDeviceName('Truck B'), fleetInstallerUpdateVehicleDetails());
    expect(installOf(app).hasEnteredMetadata).toBe(true);
    // The same serial once more is no other box, so the details still count as entered.
    submitSerial(app, installOf(app).serial);
    await app.until(() => app.page === paths.installerExpeditedForm);
    expect(installOf(app).hasEnteredMetadata).toBe(true);
    submitSerial(app, shipGatewayBox({}).serial);
    await app.until(() => app.page === paths.installerExpeditedForm);
    expect(installOf(app).hasEnteredMetadata).toBe(false);
  });

  test('are shown again after Apply, from any depth of the tags', async () => {
    const { app } = await openDetails();
    // Three pages of tags are opened over the details. Apply has to pass them all, not just the
    // topmost.
    const levels = [0, demoTags.greatLakes, demoTags.illinois].map((id) => navigateToFleetInstallerTagSelect(id)());
    await perform(app, ...levels, fleetInstallerApplyTags());
    expect(app.page).toBe(paths.installerVehicleDetails);
  });
});
