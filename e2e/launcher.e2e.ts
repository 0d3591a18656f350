/*
 * Tests the pages around the apps: the launcher with its phone in a frame, the same frame at a
 * real phone's size, and the page that switches faults for one app. The fault tests look at a
 * checkbox after a reload, for another app and after arriving from another site, to see what the
 * program has kept.
 */
import { expect } from 'vitest';
import { phoneTest } from './phone.ts';

phoneTest('the launcher leads to each of the seven apps and back', async ({ phone: { page } }) => {
  // The window is larger than the phone, whose screen must still measure 390 by 844 within it.
  await page.setViewportSize({ width: 1280, height: 900 });
  // Without the permission the fleet app would ask for it, in a dialog that the back key doesn't close.
  await page.context().grantPermissions(['geolocation']);
  await page.goto('/');
  const apps = page.getByRole('navigation', { name: 'Apps' }).getByRole('link');
  expect(await apps.count()).toBe(7);
  await apps.filter({ hasText: 'Korvane Fleet' }).click();
  await page.frameLocator('#screen').getByLabel('webview_signinPage').waitFor();
  expect(await page.locator('#screen').evaluate((screen) => [screen.clientWidth, screen.clientHeight])).toEqual([
    390, 844,
  ]);
  // The app listens to the key from a moment after its first picture on.
  const pressBack = async () => {
    // Looks before it presses, so that the poll stops pressing once the launcher's links are back.
    // A press that comes too early does no harm: the next try presses again.
    if (await apps.count()) return 'launcher';
    await page.getByRole('button', { name: 'Back' }).click();
    return 'phone';
  };
  await expect.poll(pressBack).toBe('launcher');
});

phoneTest('on a real phone the app fills the screen', async ({ phone: { page } }) => {
  await page.goto('/phone/com.korvane.driver');
  await page.frameLocator('#screen').getByTestId('driver-signin-page-signin-button').waitFor();
  // Here the window keeps the size that the test phone has, and the frame must cover it from
  // corner to corner.
  expect(await page.locator('#screen').boundingBox()).toEqual({ x: 0, y: 0, width: 390, height: 844 });
});

phoneTest('faults switched on at their page stay on for that app alone', async ({ phone: { page } }) => {
  const noNetwork = page.getByRole('checkbox', { name: 'No network' });
  await page.goto('/local/faults?bundleId=com.korvane.admin');
  await noNetwork.check();
  // The reload must not overtake the switching, so the page's confirmation comes first.
  await page.getByText('Switched.').waitFor();
  await page.reload();
  await expect.poll(() => noNetwork.isChecked()).toBe(true);
  // Another app has its own faults: the same checkbox must now be empty.
  await page.getByLabel('App').selectOption('Sites');
  await expect.poll(() => noNetwork.isChecked()).toBe(false);
});

phoneTest('a link on another site leads to the phone as it was left', async ({ phone: { page } }) => {
  const noNetwork = page.getByRole('checkbox', { name: 'No network' });
  await page.goto('/local/faults?bundleId=com.korvane.admin');
  await noNetwork.check();
  await page.getByText('Switched.').waitFor();
  const address = page.url();
  // The same program under another name is another site to the browser.
  await page.goto(address.replace('localhost', '127.0.0.1'));
  // The page itself starts this navigation, so the browser treats it as a link followed from
  // another site. A `page.goto` would have no such origin.
  await page.evaluate((target) => location.assign(target), address);
  await page.waitForURL(address);
  await expect.poll(() => noNetwork.isChecked()).toBe(true);
});
