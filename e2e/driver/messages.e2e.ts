import { expect } from 'vitest';
import { NETWORK_REQUEST_FAILED } from '#device/network/http.ts';
import type { DemoDriver } from '../../local/cloud/demo/drivers.ts';
import { demoDrivers } from '../../local/cloud/demo/drivers.ts';
import { haulage, smallFirm } from '../../local/cloud/demo/organizations.ts';
import { demoVehicles } from '../../local/cloud/demo/vehicles.ts';
import { savePicture } from '../phone.ts';
import { worldTest } from '../world.ts';
import { alertOf, openDesk, saveByDayAndNight, signInAndGoHome, textOn } from './dispatch_steps.ts';

const patiently = { timeout: 40_000 };

worldTest(
  'a message raises its alert and the badge, is read and answered; offline the text stays',
  async ({ phone, world }) => {
    await world.pull('setOrganizationSettings', {
      organizationId: smallFirm,
      settings: { messagePushNotificationsEnabled: false },
    });
    const driver = await signInAndGoHome(phone, 'sam');
    const alert = alertOf(driver);
    const desk = await openDesk(phone, 'messages', 'sam');
    await desk.getByLabel('Message to Sam Pine').fill('The mill opens late, see example.com/mill');
    await desk.getByRole('button', { name: 'Send' }).click();
    await alert.getByText('New message from Ruth Pine').waitFor();
    await saveByDayAndNight(driver, 'message_alert');
    await alert.getByText('Dismiss').tap();
    await driver.control('driver-home-messages').getByText('1', { exact: true }).waitFor();
    await desk.getByText('Unread').waitFor();

    await driver.control('driver-home-messages').tap();
    await driver.control('global-newMessagesHeader').waitFor();
    await phone.page.getByRole('link', { name: 'example.com/mill' }).waitFor();
    const input = driver.control('driver-messages-input');
    await input.fill('Then I’ll do Redmond first.');
    // What a keyboard leaves of the screen.
    await phone.page.setViewportSize({ width: 360, height: 470 });
    await saveByDayAndNight(driver, 'messages');
    await phone.page.setViewportSize({ width: 360, height: 760 });
    await desk.getByText('Unread').waitFor({ state: 'hidden' });

    phone.expectComplaints(NETWORK_REQUEST_FAILED);
    await driver.goOffline();
    await driver.control('driver-messages-send').tap();
    await alert.getByText('Connectivity Error').waitFor();
    await alert.getByText('OK').tap();
    expect(await input.inputValue()).toBe('Then I’ll do Redmond first.');
    await driver.goOnline();
    await world.pull('writeToDriver', { driverId: demoDrivers.sam, text: 'Are you there?' });
    await textOn(driver, 'Are you there?').waitFor(patiently);
    await input.press('Enter');
    await driver.control('global-messageBubble').getByText('Then I’ll do Redmond first.').waitFor();
    await expect.poll(() => input.inputValue()).toBe('');
    await desk.getByText('Then I’ll do Redmond first.').waitFor();
    await savePicture(desk, 'office_messages');
    await driver.control('nav-bar-left-button-content').tap();
    await driver.home.waitFor();
  },
);

worldTest(
  'while he drives the page is refused and "Play" speaks; his co-driver has her own channel',
  async ({ phone, world }) => {
    const tom = { driverId: demoDrivers.tom };
    await world.pull('beginAt', { atMs: Date.UTC(2024, 5, 3, 18) });
    await world.pull('setDriverSettings', {
      ...tom,
      settings: { enabledRestModeAutoPopup: false, enabledInMotionScreenAutoPopup: false },
    });
    await world.pull('setOrganizationSettings', {
      organizationId: haulage,
      settings: { messagePushNotificationsEnabled: false },
    });
    await phone.page.addInitScript(() => {
      // This browser has no voice.
      const spoken: string[] = [];
      speechSynthesis.speak = ({ lang, text }) => void spoken.push(`${lang}: ${text}`);
      Object.assign(window, { spoken });
    });
    const driver = await signInAndGoHome(phone, 'tom');
    const alert = alertOf(driver);

    await world.pull('writeToDriver', { ...tom, text: 'Only for Tom' });
    await driver.control('driver-home-tile-teamDriving').tap();
    await driver.control('driver-team-driving-add-passenger').tap();
    await driver.control('driver-team-driving-signin-page-username-input').fill('rosa');
    await driver.control('driver-team-driving-signin-page-password-input').fill('roadside');
    await driver.control('driver-team-driving-signin-page-signing-button').tap();
    const viewAccountOf = async (username: DemoDriver, name: string) => {
      await driver.control(`driver-team-view-account-${demoDrivers[username]}`).tap();
      await driver.control(`driver-team-member-${demoDrivers[username]}`).getByText('Viewing account').waitFor();
      await driver.control('nav-bar-left-button-content').tap();
      await driver.home.getByText(name).waitFor();
    };
    await viewAccountOf('rosa', 'Rosa Delgado');
    await driver.control('driver-home-messages').getByText('2', { exact: true }).tap();
    await textOn(driver, 'South Bend wants you at dock 4').waitFor();
    expect(await textOn(driver, 'Only for Tom').count()).toBe(0);
    await driver.control('nav-bar-left-button-content').tap();
    await driver.control('driver-home-tile-teamDriving').tap();
    await viewAccountOf('tom', 'Tom Becker');

    await world.pull('driveTruck', { vehicleId: demoVehicles.truck18 });
    await world.passTime(10_000);
    await expect
      .poll(
        () =>
          driver
            .control('driver-home-messages')
            .evaluate((icon) => getComputedStyle(icon.parentElement ?? icon).opacity),
        patiently,
      )
      .toBe('0.3');
    await driver.control('driver-home-messages').tap();
    await alert.getByText('Messages cannot be viewed while driving').waitFor();
    await alert.getByText('OK').tap();
    const { createdAtMs } = await world.pull('writeToDriver', { ...tom, text: 'Take exit 17' });
    await alert.getByText('Take exit 17').waitFor();
    await saveByDayAndNight(driver, 'message_play_alert');
    await alert.getByText('Play').tap();
    expect(await phone.page.evaluate('spoken')).toEqual([
      expect.stringMatching(/^en-us: New message from Ines Carter at Jun \d, .*\. Take exit 17$/),
    ]);
    await expect.poll(async () => (await world.pull('readMessages', tom)).driverReadAtMs, patiently).toBe(createdAtMs);
  },
);
