/*
 * Puts the installer through refused serials, failing saves, a lost network, a reload and a change
 * of user, and then follows its help links. Faults are set on the phone, the screens object goes
 * on pressing, and the outcome is read from the form and, where something may have been stored,
 * from the cloud as well. A toast is short-lived, so each press that should raise one runs inside
 * expectToast, which starts watching before it acts.
 */
import { expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { installerHelpLinks } from '#fleet/installer/installer_help_constants.ts';
import { demoSerials } from '#local/cloud/demo/shipments.ts';
import type { DemoUser } from '#local/cloud/demo/users.ts';
import { worldTest } from '../world.ts';
import { openInstaller } from './installer_screens.ts';

worldTest('each refused serial shows its own toast and activates nothing', async ({ phone, world }) => {
  const installer = await openInstaller(phone, world, 'tina');
  await installer.begin('vg');
  await installer.tap('expedited-activate-gateway');
  // A refusal leaves the entry page open, so each round types its serial over the last one. The
  // press on the button first dismisses the toast of the round before.
  for (const [serial, toast] of [
    ['NO-SUCH-BOX', 'Invalid serial'],
    [demoSerials.soldToAnother, 'Gateway already activated'],
    ['gdem-000-017', 'No access to this device'],
  ] as const) {
    await installer.expectToast(toast, () => installer.submitSerial(serial));
  }
  await installer.goBack();
  await installer.rowReads('expedited-activate-gateway', 'Incomplete');
  // The row speaks for the app alone; the cloud must have no vehicle for this serial either.
  expect(await world.pull('readInstalledVehicle', { serial: demoSerials.soldToAnother })).toBeNull();
});

worldTest(
  'activating and saving fail visibly, keep what was typed over a lost network, and work on the next press',
  async ({ phone, world }) => {
    const serial = await world.pull('shipGateway', {});
    const installer = await openInstaller(phone, world, 'igor');
    // The faults below make the page complain of status 500, which has to be announced before the
    // first of them.
    phone.expectComplaints('500');
    // Expects a filled form. The first press fails with the toast, then the network goes and
    // returns, and the second press is made without typing again. It can succeed only if the form
    // kept its values, which the caller checks afterwards.
    const failsThenWorks = async (toast: string) => {
      await phone.setFaults(App.admin, { answers500: true });
      await installer.expectToast(toast, () => installer.done());
      await phone.setFaults(App.admin, { answers500: false });
      // Once the phone knows that it has no network, the offline page covers the form.
      await installer.fleet.goOffline();
      await installer.sees(/^You are offline/);
      await installer.fleet.goOnline();
      await installer.done();
    };
    await installer.begin('vg');
    await installer.tap('expedited-activate-gateway');
    await installer.control('serial-number-entry').fill(serial);
    await failsThenWorks('Could not identify device');
    await installer.rowReads('expedited-activate-gateway', serial);

    await installer.tap('expedited-add-vehicle-details-row');
    await installer.control('device-name-entry').fill('Bluebird');
    await failsThenWorks('Failed to update vehicle details');
    await installer.control('vehicle-details-subheader-complete').waitFor();
    expect(await world.pull('readInstalledVehicle', { serial })).toMatchObject({ name: 'Bluebird' });
  },
);

worldTest('a saved install survives a reload, and only its owner sees it', async ({ phone, world }) => {
  const serial = await world.pull('shipGateway', {});
  const installer = await openInstaller(phone, world, 'igor');
  const changeUser = async (user: DemoUser) => {
    await installer.fleet.control('nav-bar-right-button-content').tap();
    await installer.fleet.control('fleet-org-switcher-entry-Sign Out').tap();
    await installer.fleet.startSignIn(user);
  };
  await installer.begin('vg');
  await installer.activate(serial);
  await installer.goBack();
  await installer.tap('save-install-yes');
  // Read once before the reload and once after it, so that a failure tells saving from restoring.
  await installer.rowReads('in-progress-install-row-0', serial);
  await installer.fleet.reopen();
  await installer.rowReads('in-progress-install-row-0', serial);

  await changeUser('theo');
  // Waits for the notice of an empty list, since a missing row could also mean a page that is
  // still loading.
  await installer.control('select-target-no-installs').waitFor();
  await changeUser('igor');
  await installer.tap('in-progress-install-row-0');
  await installer.rowReads('expedited-activate-gateway', serial);
});

worldTest('the tips lead to an article, and every other help link has its page too', async ({ phone, world }) => {
  const installer = await openInstaller(phone, world, 'igor');
  await installer.begin('vg');
  await installer.page.getByText('Help', { exact: true }).tap();
  // The wait for the new page starts before the tap; the other way round, the page could open
  // unnoticed.
  const [article] = await Promise.all([
    installer.page.context().waitForEvent('page'),
    installer.page.getByText('Vehicle gateway troubleshooting').tap(),
  ]);
  await article.getByRole('heading', { name: 'Gateway troubleshooting' }).waitFor();
  for (const link of Object.values(installerHelpLinks)) {
    // Drops the link's host, so that goto resolves the rest against the base URL of the tests.
    const { pathname, hash } = new URL(link);
    await article.goto(pathname + hash);
    // A hash such as "#cable" is also the CSS selector for the element with that id. A link
    // without one gives an empty string, and the heading is awaited instead.
    await article.locator(hash || 'h1').waitFor();
  }
});
