/*
 * Signs drivers out when something stands in the way: uncertified logs in the first story, a
 * missing network in the second. The first takes the three answers of the alert in turn, starting
 * each time from the home page. The second signs out offline, lets another driver use the phone,
 * and watches the cloud through isInTruck until the first driver's session ends.
 */
import { expect } from 'vitest';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import type { TestWorld } from '../world.ts';
import { worldTest } from '../world.ts';
import { openDriverApp } from './driver_phone.ts';

const { tom } = demoDrivers;

/**
 * Looks at the driver's last session in the cloud: no endMs means that he is still in the truck.
 * An empty list also gives true, as there is no end to find.
 */
async function isInTruck(world: TestWorld): Promise<boolean> {
  const { sessions } = await world.pull('readHours', { driverId: tom });
  return !sessions.at(-1)?.endMs;
}

worldTest(
  'a driver with uncertified logs cancels, goes to review them, and signs out anyway',
  async ({ phone, world }) => {
    // The days pass before the app is opened, so that logs have piled up uncertified by the time
    // of the sign-out.
    await world.passTime(3 * MILLISECONDS_IN_DAY);
    const driver = await openDriverApp(phone);
    await driver.signIn('maria');
    await driver.goHome();

    await driver.control('driver-home-signOut').tap();
    await phone.page.getByText(/\d uncertified/).waitFor();
    await driver.control('hos-alerts-uncertified-logs-cancel').tap();

    await driver.control('driver-home-signOut').tap();
    await driver.control('hos-alerts-uncertified-logs-primary').tap();
    // The second answer leads to the certification page. It is left by its cancel button, so the
    // logs stay uncertified and the alert comes a third time.
    await driver.control('driver-hos-certify-log-cancel-button').tap();

    await driver.control('driver-home-signOut').tap();
    await driver.control('hos-alerts-uncertified-logs-signout-anyway').tap();
    await driver.signInPage.waitFor();
    // The fleet ID outlasts the sign-out, so the next driver needn't type it.
    expect(await driver.control('driver-signin-page-fleet-id-input').inputValue()).toBe('demo');
  },
);

worldTest(
  'a driver puts off a sign-out without a network, then does it; his changes arrive later, under his name',
  async ({ phone, world }) => {
    await world.pull('setDriverSettings', { driverId: demoDrivers.tom, settings: { enabledRestModeAutoPopup: false } });
    const driver = await openDriverApp(phone);
    await driver.signIn('tom');
    await driver.goOffline();

    await driver.control('driver-home-signOut').tap();
    await driver.answerSignOut(driver.control('auth-network-error-cancel'));
    await driver.control('auth-network-error-cancel').tap();
    // After the cancel the driver still has his truck, so nothing of the sign-out has begun.
    await phone.page.getByText('Truck 18').filter({ visible: true }).first().waitFor();

    await driver.signOut();
    await driver.reopen();
    await driver.signInPage.waitFor();
    // The phone is signed out, yet the cloud hasn't heard of it. This shows that the change below
    // really arrives later.
    expect(await isInTruck(world)).toBe(true);

    await driver.goOnline();
    await driver.signIn('maria');
    await driver.goHome();
    await driver.home.getByText('Maria Lopez').waitFor();
    // This is a single look, not a poll, so it comes after Maria's name is up. Nothing of the
    // former driver may be on the page, hidden parts included.
    expect(await phone.page.locator('body').textContent()).not.toMatch(/Tom Becker|Truck 18/);
    // Tom's session must end while Maria is signed in, so the waiting change has to be sent for
    // Tom and not for whoever holds the phone.
    await expect.poll(() => isInTruck(world), { timeout: 30_000 }).toBe(false);
  },
);
