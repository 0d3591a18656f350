/*
 * Checks the messages between office and driver from both ends: alert, badge, read mark, sending,
 * reading aloud and who sees which channel. Each test first prepares the world through world.pull,
 * then signs in on the phone and compares its screen with the desk's page or the stored read mark.
 * A message that arrives while the app runs is awaited with waitForDownload, which gets the world
 * as well as the text to look for.
 */
import { expect } from 'vitest';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { DemoDriver } from '#local/cloud/demo/drivers.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { haulage, smallFirm } from '#local/cloud/demo/organizations.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { worldTest } from '../world.ts';
import { alertOf, openDesk, signInAndGoHome, textOn, waitForDownload } from './dispatch_steps.ts';

const tom = { driverId: demoDrivers.tom };

worldTest(
  'a message raises its alert and the badge, is read and answered; offline the text stays',
  async ({ phone, otherPhone, world }) => {
    await world.pull('setOrganizationSettings', {
      organizationId: smallFirm,
      settings: { messagePushNotificationsEnabled: false },
    });
    const driver = await signInAndGoHome(phone, 'sam');
    const alert = alertOf(driver);
    const desk = await openDesk(otherPhone, 'messages', 'sam');
    await desk.getByLabel('Message to Sam Pine').fill('The mill opens late, see example.com/mill');
    await desk.getByRole('button', { name: 'Send' }).click();
    await waitForDownload(world, alert.getByText('New message from Ruth Pine'));
    await alert.getByText('Dismiss').tap();
    await driver.control('driver-home-messages').getByText('1', { exact: true }).waitFor();
    // Dismissing the alert does not read the message: the badge still counts 1 and the desk still
    // shows it as unread.
    await desk.getByText('Unread').waitFor();

    await driver.control('driver-home-messages').tap();
    await driver.control('global-newMessagesHeader').waitFor();
    await phone.page.getByRole('link', { name: 'example.com/mill' }).waitFor();
    const input = driver.control('driver-messages-input');
    await input.fill('Then I’ll do Redmond first.');
    // Opening the messages page is what reads the message, so the desk's mark must go although the
    // answer is only typed and not yet sent.
    await world.passTimeUntil(3 * MILLISECONDS_IN_SECOND, async () =>
      expect(await desk.getByText('Unread').count()).toBe(0),
    );

    await driver.goOffline();
    await driver.control('driver-messages-send').tap();
    await alert.getByText('Connectivity Error').waitFor();
    await alert.getByText('OK').tap();
    // A failed send must leave the text in the field, because the driver sends this same text
    // again below.
    expect(await input.inputValue()).toBe('Then I’ll do Redmond first.');
    await driver.goOnline();
    // A message from the office serves as the sign that the phone downloads again. Sending before
    // that could end in the same connectivity error.
    await world.pull('writeToDriver', { driverId: demoDrivers.sam, text: 'Are you there?' });
    await waitForDownload(world, textOn(driver, 'Are you there?'));
    await input.press('Enter');
    await expect.poll(() => input.inputValue()).toBe('');
    await waitForDownload(world, driver.control('global-messageBubble').getByText('Then I’ll do Redmond first.'));
    await desk.getByText('Then I’ll do Redmond first.').waitFor();
    await driver.control('nav-bar-left-button-content').tap();
    await driver.home.waitFor();
  },
);

worldTest(
  'at the wheel a driver can’t open his messages, and "Play" reads a new one aloud',
  async ({ phone, world }) => {
    // Months count from zero, so 5 is June: the clock starts on 3 June 2024 at 18:00 UTC, and the
    // spoken text below must name a day in June.
    await world.pull('beginAt', { atMs: Date.UTC(2024, 5, 3, 18) });
    await world.pull('setDriverSettings', {
      ...tom,
      settings: { enabledRestModeAutoPopup: false, enabledInMotionScreenAutoPopup: false },
    });
    await world.pull('setOrganizationSettings', {
      organizationId: haulage,
      settings: { messagePushNotificationsEnabled: false },
    });
    // An init script runs at each load of the page before the app's own code, so it has to be
    // added before the sign-in opens the app.
    await phone.page.addInitScript(() => {
      // The tests' browser has no voice, so what it would say is noted.
      const spoken: string[] = [];
      speechSynthesis.speak = ({ lang, text }) => void spoken.push(`${lang}: ${text}`);
      Object.assign(window, { spoken });
    });
    const driver = await signInAndGoHome(phone, 'tom');
    const alert = alertOf(driver);

    await world.pull('driveTruck', { vehicleId: demoVehicles.truck18 });
    // Opacity is not inherited in computed styles: an icon inside a dimmed parent still reports
    // its own value, so the parent is read.
    const readOpacity = () =>
      driver.control('driver-home-messages').evaluate((icon) => getComputedStyle(icon.parentElement ?? icon).opacity);
    await world.passTimeUntil(10 * MILLISECONDS_IN_SECOND, async () => expect(await readOpacity()).toBe('0.3'));
    // The dimmed button still takes a tap, but answers with an alert instead of opening the page.
    await driver.control('driver-home-messages').tap();
    await alert.getByText('Messages cannot be viewed while driving').waitFor();
    await alert.getByText('OK').tap();
    const { createdAtMs } = await world.pull('writeToDriver', { ...tom, text: 'Take exit 17' });
    await waitForDownload(world, alert.getByText('Take exit 17'));
    await alert.getByText('Play').tap();
    // The string is evaluated as an expression in the page, where the init script put the list on
    // window. Comparing the whole list also proves that nothing else was spoken.
    expect(await phone.page.evaluate('spoken')).toEqual([
      expect.stringMatching(/^en-us: New message from Ines Carter at Jun \d, .*\. Take exit 17$/),
    ]);
    // Playing counts as reading. The read mark takes the creation time of the message, not the
    // moment of the tap.
    await expect.poll(async () => (await world.pull('readMessages', tom)).driverReadAtMs).toBe(createdAtMs);
  },
);

worldTest('a co-driver sees only her own channel', async ({ phone, world }) => {
  await world.pull('beginAt', { atMs: Date.UTC(2024, 5, 3, 18) });
  await world.pull('setDriverSettings', { ...tom, settings: { enabledRestModeAutoPopup: false } });
  await world.pull('writeToDriver', { ...tom, text: 'Only for Tom' });
  const driver = await signInAndGoHome(phone, 'tom');
  await driver.control('driver-home-tile-teamDriving').tap();
  await driver.control('driver-team-driving-add-passenger').tap();
  await driver.control('driver-team-driving-signin-page-username-input').fill('rosa');
  await driver.control('driver-team-driving-signin-page-password-input').fill('roadside');
  await driver.control('driver-team-driving-signin-page-signing-button').tap();
  // Expects the team driving page to be open and ends on the first page. It waits for the mark on
  // the member and then for the name at home, so that later steps can't act on the former account.
  const viewAccountOf = async (username: DemoDriver, name: string) => {
    await driver.control(`driver-team-view-account-${demoDrivers[username]}`).tap();
    await driver.control(`driver-team-member-${demoDrivers[username]}`).getByText('Viewing account').waitFor();
    await driver.control('nav-bar-left-button-content').tap();
    await driver.home.getByText(name).waitFor();
  };
  await viewAccountOf('rosa', 'Rosa Delgado');
  await driver.control('driver-home-messages').getByText('2', { exact: true }).tap();
  await textOn(driver, 'South Bend wants you at dock 4').waitFor();
  // A count does not wait, so it means something only after a message of this channel has
  // appeared. Before that, an empty list would pass as well.
  expect(await textOn(driver, 'Only for Tom').count()).toBe(0);
  await driver.control('nav-bar-left-button-content').tap();
  await driver.control('driver-home-tile-teamDriving').tap();
  await viewAccountOf('tom', 'Tom Becker');
  await driver.control('driver-home-messages').tap();
  await textOn(driver, 'Only for Tom').waitFor();
  expect(await textOn(driver, 'South Bend wants you at dock 4').count()).toBe(0);
});
