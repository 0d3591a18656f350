/*
 * Carries installs from the choice of devices to the finished vehicle: a gateway alone, a gateway
 * with a camera, a camera alone, and the European cable questions. The screens object does the
 * tapping, while the world plays the hardware by shipping and connecting gateways and advancing
 * dashcams. A device's step therefore has to come before the wait that depends on it. Waits on
 * live queries pass time through the world, and the results are read from the form, from a second
 * phone or from the cloud's record.
 */
import { expect } from 'vitest';
import { demoVins } from '#local/cloud/demo/cable_guide.ts';
import { unitId } from '#local/cloud/demo/fleet_devices.ts';
import { couriers } from '#local/cloud/demo/organizations.ts';
import { demoSerials } from '#local/cloud/demo/shipments.ts';
import { demoTags } from '#local/cloud/demo/tags.ts';
import { vehicles } from '#local/cloud/demo/vehicles.ts';
import { holdLabel, holdQrCode } from '../fake_camera.ts';
import { worldTest } from '../world.ts';
import { openFleetApp } from './fleet_phone.ts';
import { openInstaller } from './installer_screens.ts';
import { MapScreen } from './map_screen.ts';

worldTest(
  'an installer scans a gateway, finds its cable by the printed VIN and sees it come online',
  async ({ phone, world }) => {
    // The verification is first seen open and unfinished, and connectGateway below completes it.
    // That needs a gateway that doesn't connect by itself.
    const serial = await world.pull('shipGateway', { neverConnects: true });
    const installer = await openInstaller(phone, world, 'igor');
    const { page } = installer;
    const origins = new Set<string>();
    await installer.begin('vg');
    // Listens from before the first scan, so that whatever reading the code and the label loads is
    // counted. The check below allows the page's own origin alone.
    page.context().on('request', (request) => origins.add(new URL(request.url()).origin));

    await installer.tap('expedited-activate-gateway');
    await holdQrCode(page, serial);
    await installer.sees('Serial detected');
    await installer.done();
    await installer.rowReads('expedited-activate-gateway', serial);

    await installer.tap('expedited-confirm-cable-row');
    // The label carries a maker's name beside the VIN, and the entry must end up with the bare
    // VIN.
    await holdLabel(page, 'CORVID MOTOR WORKS', `VIN ${demoVins.plainCable}`);
    await expect.poll(() => installer.control('vin-entry').inputValue()).toBe(demoVins.plainCable);
    await installer.sees('VIN detected');
    await installer.done();
    await installer.sees('SKU: WRH-TR-NTQ');
    await installer.done();
    await installer.rowReads('expedited-confirm-cable-row', '9-pin Universal J1939 and J1708');
    expect([...origins]).toEqual([new URL(page.url()).origin]);

    await installer.tap('expedited-verify-install-row', 'verify-installation-modal-yes-button');
    await installer.sees('Verify install');
    await world.pull('connectGateway', { serial });
    await installer.untilReported('Install Verified!');
    expect(await installer.control('verification-success-icon').count()).toBe(4);
    await installer.tap('verification-done-button');
    await installer.rowReads('expedited-verify-install-row', 'Complete');
  },
);

worldTest(
  'gateway and camera go into a new vehicle, which an administrator then finds',
  async ({ phone, otherPhone, world }) => {
    const serial = await world.pull('shipGateway', {});
    // Not awaited here, so that the second phone signs in while the installer works on the first.
    const office = openFleetApp(otherPhone).then(async (fleet) => {
      await fleet.signIn('ines');
      return fleet;
    });
    const installer = await openInstaller(phone, world, 'igor');
    await installer.begin('vg', 'dx5x');
    await installer.activate(serial);
    // Gateway and dashcam both report before the form is looked at again, so the verify row must
    // turn to "Complete" without being opened.
    await world.pull('connectGateway', { serial });
    await world.pull('advanceDashcam', { serial, to: 'ready' });

    await installer.tap('expedited-add-vehicle-details-row');
    await installer.control('device-name-entry').fill('Bluebird');
    await installer.control('vehicle-details-license-entry').fill('IL 4711');
    await installer.tap('vehicle-details-tagId-nav-row');
    // The first two labels are opened through their arrows, and only the last, the depot, is
    // ticked.
    await installer.tickTag('Great Lakes', 'Illinois', 'Chicago depot');
    await installer.fleet.control('fleet-tag-select-page-done-button').tap();
    await installer.sees('1 tag selected');
    await installer.done();
    await installer.control('vehicle-details-subheader-complete').waitFor();

    // From here on the story passes time, which would cut a sign-in short.
    const fleet = await office;
    await installer.rowReads('expedited-verify-install-row', 'Complete');
    // The first press leads to the camera's calibration, and the press after it to the rating.
    await installer.tap('complete-installation');
    await installer.calibrate();
    await installer.tap('complete-installation', 'feedback-rating-5');
    await installer.done();
    await installer.control('feedback-textarea').fill('Quick');
    await installer.done();
    await installer.fleet.control('fleet-vehicle-show-header-device-name').getByText('Bluebird').waitFor();

    // The search is by licence and the expected result is the name, so both typed fields must have
    // reached the cloud.
    await new MapScreen(fleet).search('IL 4711');
    await fleet.pageNamed('FleetSearchPage').getByText('Bluebird', { exact: true }).waitFor();
    // An array in toMatchObject must match in length too, so the vehicle has this one tag and no
    // other.
    expect(await world.pull('readInstalledVehicle', { serial })).toMatchObject({
      tagIds: [demoTags.chicago],
      hasDashcam: true,
    });
  },
);

worldTest('a camera alone goes into an existing vehicle', async ({ phone, world }) => {
  // The vehicle already has a serial, so nothing is shipped; the same serial addresses its dashcam
  // below.
  const { id, serial } = vehicles.get(unitId(107));
  const installer = await openInstaller(phone, world, 'igor');
  await installer.begin('dx5x');
  await installer.tap('cm-select-vehicle-row');
  await installer.control('select-vehicle-search-bar').fill('unit 107');
  await installer.tap(`select-vehicle-row-${id}`, 'select-vehicle-button');
  await installer.rowReads('cm-select-vehicle-row', 'Unit 107');
  await installer.tapOnceEnabled('cm-connect-camera-row');
  await installer.done();
  // The verification page must be open before the dashcam turns ready, so that the test sees the
  // report arrive there.
  await installer.control('verification-header-text').waitFor();
  await world.pull('advanceDashcam', { serial, to: 'ready' });
  await installer.untilReported('Connection confirmed!');

  await installer.tap('verification-done-button');
  await installer.calibrate();
  await installer.tap('complete-installation');
  await installer.page.getByText('Skip', { exact: true }).tap();
  await installer.fleet.control('fleet-vehicle-show-header-device-name').getByText('Unit 107').waitFor();
});

worldTest(
  'the European questions end on three cables, and for an electric car on the alert',
  async ({ phone, world }) => {
    const installer = await openInstaller(phone, world, 'ines');
    await installer.fleet.switchTo(couriers);
    // The app now speaks the couriers' language.
    await installer.fleet.openFromMore('Geräte einbauen');
    await installer.begin('vg');
    await installer.tap('yes-tachograph');
    await installer.activate(demoSerials.tr70);

    const next = 'eu-questions-next-button';
    // The first page is left with the next button alone; the second gets an answer before it.
    await installer.tap('expedited-confirm-cable-row', next, 'eu-cables-no-Fms', next);
    // The words before the SKU depend on the language, so the pattern holds only the colon and the
    // SKU at the very end.
    for (const sku of ['WRH-TR-MZK', 'WRH-TR-MLW', 'EQV-MJE']) await installer.sees(new RegExp(`: ${sku}$`));
    await installer.done();
    await installer.rowReads('expedited-confirm-cable-row', 'WRH-TR-MZK');

    // Opens the row that is already answered. The new answers end on an alert, and the row must
    // give up WRH-TR-MZK for the refusal.
    await installer.tap('expedited-confirm-cable-row', 'eu-cables-passenger', next, 'eu-cables-after2001', next);
    await installer.tap('eu-cables-electric-group', next, 'contact-account-executive-okay');
    await installer.rowReads('expedited-confirm-cable-row', 'Bestätigung nicht möglich');
  },
);
