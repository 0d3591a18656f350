/*
 * Changes a driver's preferences on the settings page and reads the help pages. The first story
 * sets the theme online and by keyboard, then the language and the rest screen switch offline, and
 * looks for the result on the page, in the cloud and on a second phone. The second story walks
 * from the settings into release notes, answers and web pages and back, and ends without a
 * network.
 */
import { expect } from 'vitest';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { savePicture } from '../phone.ts';
import { worldTest } from '../world.ts';
import { openDriverApp } from './driver_phone.ts';

worldTest(
  'a driver chooses his theme and language, and they follow him to another phone',
  async ({ phone, otherPhone, world }) => {
    const driver = await openDriverApp(phone);
    const { page } = driver;
    await driver.signIn('maria');
    await driver.goHome();
    await driver.control('driver-home-settings').tap();
    // The story goes on by the keyboard alone. The focus is back at the row when its page has closed.
    const tabTo = (role: 'button' | 'radio', name: string) =>
      expect
        .poll(async () => {
          // Each try of the poll presses Tab once and then asks whether the focused element has
          // this role and name. The focus thus walks forward until it arrives, however many
          // elements lie between.
          await page.keyboard.press('Tab');
          return page.getByRole(role, { name }).and(page.locator(':focus')).count();
        })
        .toBe(1);
    await tabTo('button', 'Theme');
    await page.keyboard.press('Enter');
    await tabTo('radio', 'Night');
    await page.keyboard.press('Space');
    await tabTo('button', 'Save');
    await page.keyboard.press('Enter');
    // One locator checks two things: the row shows the new value, and the focus has returned to it
    // from the closed page.
    await driver.control('driver-settings-theme').and(page.locator(':focus')).getByText('Night').waitFor();
    expect(
      await driver.pageNamed('DriverSettingsPage').evaluate((element) => getComputedStyle(element).backgroundColor),
    ).toBe('rgb(0, 0, 0)');

    // Both of the next changes are made without a network, so the phone has to hold them and send
    // them later.
    await driver.goOffline();
    await driver.control('driver-settings-autoOpenRestScreen').getByRole('switch').tap();
    await driver.control('driver-settings-language').tap();
    await driver.control('driver-language-de-de').tap();
    await driver.control('option-select-input-button-primary').tap();
    // While offline, the row already names the chosen language. Its translated label, "Sprache",
    // is awaited after the network is back.
    await driver.control('driver-settings-language').getByText('Deutsch').waitFor();
    await driver.goOnline();
    await driver.control('driver-settings-language').getByText('Sprache').waitFor();
    await savePicture(page, 'driver_settings_night_german');
    // The theme was saved online and the other two offline. All three must end up together in the
    // cloud's settings, so a late one may not overwrite the others.
    await expect
      .poll(() => world.pull('readDriverSettings', { driverId: demoDrivers.maria }), { timeout: 30_000 })
      .toMatchObject({ themePreference: 'night', languageOverride: 'de-de', enabledRestModeAutoPopup: false });

    const elsewhere = await openDriverApp(otherPhone);
    await elsewhere.signIn('maria');
    await elsewhere.goHome();
    // No language was chosen on this phone, so the German tile shows that the preference came with
    // the account.
    await elsewhere.control('driver-home-tile-vehicle').getByText('Fahrzeug').waitFor();
  },
);

worldTest(
  'help answers a driver’s questions, leads to the knowledge base, and says when that is out of reach',
  async ({ phone }) => {
    const driver = await openDriverApp(phone);
    const { page } = driver;
    // The back button has the same test ID on the pages used here. Waiting for the page by name
    // keeps the next tap from landing on the one that is just closing.
    const goBackTo = async (pageName: string) => {
      await driver.control('nav-bar-left-button-content').tap();
      await driver.pageNamed(pageName).waitFor();
    };
    // A frame locator is looked up anew at each use, so this one serves for every web page the
    // story opens.
    const webPage = page.frameLocator('[data-testid="driver-knowledgeBase-webView"]');
    await driver.signIn('sam');
    await driver.goHome();
    await driver.control('driver-home-settings').tap();
    await driver.control('driver-settings-version').tap();
    await page.getByText('2/10/2020 Release notes').waitFor();
    await goBackTo('DriverSettingsPage');

    await driver.control('driver-settings-help').tap();
    await driver.control('driver-help-question-2').tap();
    await page.getByText(/call us at 1-800-555-0199/).waitFor();
    // The answer's text has been awaited, so 0 means that this question has no link to more.
    expect(await driver.control('driver-help-learnMore').count()).toBe(0);
    await goBackTo('DriverHelpPage');
    await driver.control('driver-help-question-1').tap();
    await page.getByText('FMCSA FAQ').tap();
    await webPage.getByText('Questions about ELDs').waitFor();
    // Question 1 shows an answer first and the web page behind it, so the way back has two steps.
    // Question 0 opens the web page directly and needs one.
    await goBackTo('DriverQuestionAnswerPage');
    await goBackTo('DriverHelpPage');
    await driver.control('driver-help-question-0').tap();
    await webPage.getByText('Help for drivers').waitFor();
    await goBackTo('DriverHelpPage');

    await driver.goOffline();
    // The same question opened its web page a moment ago. Offline it must show the notice instead.
    await driver.control('driver-help-question-0').tap();
    await page.getByText(/only available while you are connected to the internet/).waitFor();
  },
);
