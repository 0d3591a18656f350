/*
 * Checks that the driver's home page follows the cloud while it is open: a notice appears, a tile
 * goes, another comes. Then the network is lost, and the banner's help is opened and closed. Flags
 * that the office sets meanwhile arrive once the phone is online again, and the test walks into
 * the settings and back to see that pages stay mounted.
 */
import { expect } from 'vitest';
import { haulage } from '#local/cloud/demo/organizations.ts';
import { worldTest } from '../world.ts';
import { openDriverApp } from './driver_phone.ts';

worldTest(
  'home follows what the office sets, explains a lost network, and keeps its pages mounted when told to',
  async ({ phone, world }) => {
    const driver = await openDriverApp(phone);
    const { page } = driver;
    await world.pull('publishUpdateNotice', { type: 'feature_flag', text: 'Trips have their own tile now.' });
    await driver.signIn('maria');
    // The notice shows on the home page, through which a sign-in passes: by then it may have come, or not.
    const notice = page.getByText('Trips have their own tile now.');
    if (!(await notice.isVisible())) await driver.goHome();
    await notice.waitFor();
    await driver.control('driver-updateNotification-Alert-okButton').getByText('OK').tap();
    await driver.goHome();

    // The tile's URL is no web address, so the tap has to end in a message and must not run it.
    // The tile's test id is made of its name and its index, "Fuel-0".
    const customTileConfig = [{ tileName: 'Fuel', url: 'javascript:alert(1)', color: 'teal' }];
    await world.pull('setOrganizationSettings', {
      organizationId: haulage,
      settings: { driverAppFeatureSettings: { routeEnabled: false, customTileConfig } },
    });
    await driver.control('driver-home-tile-routes').waitFor({ state: 'detached' });
    await driver.control('Fuel-0').tap();
    await page.getByText('Unable to open URL').waitFor();
    await page.getByText('OK', { exact: true }).tap();

    await driver.goOffline();
    await driver.control('driver-connectivityBanner-learnMore').tap();
    await page.getByText(/select Lakeside Cab/).waitFor();
    await driver.control('driver-connectivityModal-close').tap();
    await page.getByText(/select Lakeside Cab/).waitFor({ state: 'detached' });

    // Set while the phone is offline, so the app learns of both flags together when it returns.
    // The vanished video tile then tells that the other flag has come too, which must be so before
    // any page is opened.
    await world.pull('setFlags', {
      organizationId: haulage,
      flags: { navigationMountsPageHistory: true, hasVideoReview: false },
    });
    await driver.goOnline();
    await driver.control('driver-home-videoReview').waitFor({ state: 'detached' });
    await driver.control('driver-home-settings').tap();
    await driver.control('driver-settings-help').tap();
    await driver.pageNamed('DriverHelpPage').waitFor();
    // The help page is in front, yet the settings row still exists: the page beneath was kept and
    // not torn down.
    expect(await page.getByTestId('driver-settings-help').count()).toBe(1);
    await driver.control('nav-bar-left-button-content').tap();
    // Pages in the history keep their own back buttons, so the button is looked up within the page
    // that is meant.
    await driver.pageNamed('DriverSettingsPage').getByTestId('nav-bar-left-button-content').tap();
    await driver.home.waitFor();
  },
);
