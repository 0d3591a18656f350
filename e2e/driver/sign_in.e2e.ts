/*
 * Signs drivers in by password, through a fleet's identity provider and as a co-driver, and checks
 * who is shown afterwards. The helpers fill in the provider's form and open the team page; they
 * don't wait for an outcome, which each story does for itself. Two stories reopen the app to see
 * what the phone has kept: the session without a network, and the driver who was in view. The last
 * one ends in the cloud's hours, where both drivers must be out of the truck.
 */
import { expect } from 'vitest';
import { phoneHostPaths } from '#device/network/phone_host_protocol.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { worldTest } from '../world.ts';
import type { DriverPhone } from './driver_phone.ts';
import { openDriverApp } from './driver_phone.ts';

const { eli, tom } = demoDrivers;

/**
 * The provider's form sits in a frame, with the same test ID for the first driver and for a
 * co-driver, so both use this. It returns right after the tap, which lets a caller try a wrong
 * password and look for the alert.
 */
async function signInAtIdentityProvider({ page }: DriverPhone, username: string, password = 'roadside'): Promise<void> {
  const provider = page.frameLocator('[data-testid="driver-signin-webview"]');
  await provider.getByLabel('User name').fill(username);
  await provider.getByLabel('Password').fill(password);
  await provider.getByRole('button', { name: 'Sign in' }).tap();
}

async function openTeamPage(driver: DriverPhone): Promise<void> {
  await driver.control('driver-home-tile-teamDriving').tap();
  await driver.control('driver-team-driving-add-passenger').tap();
}

worldTest('a wrong password, the right one, and the app opened again without a network', async ({ phone }) => {
  const driver = await openDriverApp(phone);
  // This attempt is meant to end in a dialog, so the story uses startSignIn and looks at the
  // result itself.
  await driver.startSignIn('tom', 'wrong');
  const dialog = phone.page.getByRole('alertdialog');
  expect(await dialog.textContent()).toContain('Incorrect Credentials');
  await dialog.getByRole('button').tap();
  expect(await driver.control('driver-signin-page-username-input').inputValue()).toBe('tom');
  const password = driver.control('driver-signin-page-password-input');
  // After a failure the user name stays and the password is emptied, so the driver retypes just
  // the latter.
  expect(await password.inputValue()).toBe('');

  await password.fill('roadside');
  await password.press('Enter');
  await driver.home.getByText('Tom Becker').waitFor();

  await driver.goOffline();
  // The app starts again with no network, so the name, the truck and the duty status must come
  // from what the phone has stored.
  await driver.reopen();
  await driver.home.getByText('Tom Becker').waitFor();
  // The text can stand in several places, some of them hidden. The filter and first() narrow it to
  // one visible match, as waitFor fails on more than one.
  await phone.page.getByText('Truck 18').filter({ visible: true }).first().waitFor();
  expect(await driver.control('driver-hos-duty-status-row-value').textContent()).toMatch(/on duty/i);
});

worldTest('two drivers sign in through the identity provider of their fleet', async ({ phone }) => {
  const driver = await openDriverApp(phone);
  await driver.control('driver-signin-page-fleet-id-input').fill('summit');
  await driver.control('driver-signin-page-sso-button').tap();
  await signInAtIdentityProvider(driver, 'ava', 'wrong');
  // Waits for the provider's refusal before the second try, so that the form isn't filled in while
  // the first answer is still on its way.
  await phone.page.frameLocator('[data-testid="driver-signin-webview"]').getByRole('alert').waitFor();
  await signInAtIdentityProvider(driver, 'ava');
  await driver.chooseVehicle(demoVehicles.summit1);
  await driver.goHome();
  await driver.home.getByText('Ava Brooks').waitFor();

  await openTeamPage(driver);
  await signInAtIdentityProvider(driver, 'ben');
  // Both must be listed: the co-driver joins the first driver and doesn't replace him.
  await driver.control(`driver-team-member-${demoDrivers.ben}`).waitFor();
  await driver.control(`driver-team-member-${demoDrivers.ava}`).waitFor();
});

worldTest('a co-driver joins, the viewed driver changes, and both sign out', async ({ phone, world }) => {
  // Without this setting the rest screen would open as the view changes to a driver who is off duty.
  for (const driverId of [tom, eli]) {
    await world.pull('setDriverSettings', { driverId, settings: { enabledRestModeAutoPopup: false } });
  }
  const driver = await openDriverApp(phone);
  await driver.signIn('tom');
  await openTeamPage(driver);
  await driver.control('driver-team-driving-signin-page-username-input').fill('eli');
  await driver.control('driver-team-driving-signin-page-password-input').fill('roadside');
  await driver.control('driver-team-driving-signin-page-signing-button').tap();
  // The listener is set up before the tap, or a quick answer would be missed. It picks the answer
  // to a cookie request whose body asks for a write; a request without a body gives undefined and
  // is passed over.
  const hasOwnSession = phone.page.waitForResponse(
    (answer) =>
      answer.url().endsWith(phoneHostPaths.cookies) && Boolean(answer.request().postData()?.includes('"do":"write"')),
  );
  await driver.control(`driver-team-view-account-${eli}`).tap();
  // The button to view Tom appears once Eli is the one in view, so it marks the end of the switch
  // on the screen.
  await driver.control(`driver-team-view-account-${tom}`).waitFor();
  // The story waits until the cloud has answered the change. An app that is closed in the instant of the tap forgets
  // it.
  await hasOwnSession;

  await driver.reopen();
  // After the restart Eli is still the driver in view, though Tom signed in first.
  await driver.home.getByText('Eli Whitfield').waitFor();
  await driver.signOut();
  for (const driverId of [tom, eli]) {
    const { sessions } = await world.pull('readHours', { driverId });
    // One sign-out must end the last session of each driver in the same truck. A session that is
    // still open has no number in endMs and fails here.
    expect(sessions.at(-1)).toMatchObject({ vehicleId: demoVehicles.truck18, endMs: expect.any(Number) });
  }
});
