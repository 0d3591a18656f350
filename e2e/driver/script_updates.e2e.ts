/*
 * Publishes new builds of the app's script and follows how phones take them up, reading the build
 * number on the settings page as proof of which program runs. In the first story an update appears
 * after the sign-in and is installed by hand, while a second phone gets it during its sign-in. The
 * second story damages the stored packages first and then uses an update that stops starting. An
 * installation shows as a page load, so the wait for that load is started together with the action
 * that causes it.
 */
import { expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { BUILD_NUMBER } from '#core/build/build_info.ts';
import { smallFirm } from '#local/cloud/demo/organizations.ts';
import { makeRebuiltProgram } from '#local/cloud/script_updates.ts';
import { CODEPUSH_FETCH_UPDATE_INTERVAL_MS } from '#platform/script_updates/script_update_constants.ts';
import { savePicture } from '../phone.ts';
import { clearStorage, readDisk } from '../phone_disk.ts';
import { worldTest } from '../world.ts';
import { openDriverApp } from './driver_phone.ts';

/**
 * The parentheses are matched literally, so build 41 is found in "(41)" but not in "(412)".
 */
const versionOf = (buildNumber: number) => new RegExp(`\\(${buildNumber}\\)`);

worldTest(
  'an update that appears during a driver’s day waits for him; one that is there at the sign-in installs by itself',
  async ({ phone, otherPhone, world }) => {
    const driver = await openDriverApp(phone);
    const { page } = driver;
    await driver.signIn('sam');
    await driver.goHome();
    // Published only after the sign-in, since an update that is there earlier would install by
    // itself, as on the second phone below.
    const buildNumber = await world.pull('publishUpdate', { organizationId: smallFirm });
    // One full fetch interval has to pass before the app looks for updates again. Then the
    // settings tile carries a 1, matched exactly so that a longer text holding that digit doesn't
    // count.
    await world.passTime(CODEPUSH_FETCH_UPDATE_INTERVAL_MS);
    await driver.control('driver-home-settings').getByText('1', { exact: true }).tap();
    await driver.control('driver-settings-downloadUpdate').tap();
    await driver.control('globalBaseAlert_confirm_button').tap();
    await driver.control('driver-settings-installUpdate').tap();
    await page.getByText('Install update?').waitFor();
    await savePicture(page, 'driver_update_install');
    // The wait for the load starts before the tap. Awaited one after the other, the load could be
    // over before anyone listened, and the story would hang.
    await Promise.all([page.waitForEvent('load'), driver.control('globalBaseAlert_confirm_button').tap()]);

    await driver.goHome();
    // An update that had not reported its start would be rolled back now.
    await driver.reopen();
    await driver.goHome();
    await driver.control('driver-home-settings').tap();
    await driver.control('driver-settings-version').getByText(versionOf(buildNumber)).waitFor();
    // The version row is on the page by now, so a count of 0 means that no download is offered,
    // not that the page is still loading.
    expect(await driver.control('driver-settings-downloadUpdate').count()).toBe(0);
    // The program that has started this one must not be the one that finds the empty disk.
    await clearStorage(page);
    // After the clearing, the running app has to write its state again, the signed-in driver
    // included. Other keys on the disk are ignored by toMatchObject.
    await expect
      .poll(() => readDisk(page, App.driver))
      .toMatchObject({ persistence_version_code: 'brix-1', STATE_driverAuth: expect.any(String) });

    const elsewhere = await openDriverApp(otherPhone);
    await elsewhere.signInPage.waitFor();
    // The sign-in itself brings the reload here, with no tap in the settings.
    await Promise.all([elsewhere.page.waitForEvent('load'), elsewhere.startSignIn('sam')]);
    await elsewhere.goHome();
    await elsewhere.control('driver-home-settings').tap();
    await elsewhere.control('driver-settings-version').getByText(versionOf(buildNumber)).waitFor();
  },
);

worldTest('a damaged disk keeps the app from no update, and no update from starting', async ({ phone, world }) => {
  const buildNumber = BUILD_NUMBER + 1;
  // The update may load twice: to be installed, and once more.
  const script = `
    const starts = Number(localStorage.getItem('starts')) + 1;
    localStorage.setItem('starts', String(starts));
    if (starts > 2) throw new Error('The update can no longer start');
    ${makeRebuiltProgram(buildNumber)}`;
  // The counter stands in front of the rebuilt program and lives in localStorage, so it survives
  // reloads. A missing entry gives Number(null) + 1 = 1, the next start 2, and the third makes 3,
  // which throws before the program runs.
  await world.pull('publishUpdate', { organizationId: smallFirm, script });
  const driver = await openDriverApp(phone);
  await driver.signInPage.waitFor();
  // This function runs inside the page and can't see the story's variables, so the database name
  // is passed as an argument. The sign-in page was awaited first because the object store must
  // already exist: opening a new database here would create one without it.
  await driver.page.evaluate(async (name) => {
    const opening = indexedDB.open(name);
    await new Promise((resolve) => opening.addEventListener('success', resolve));
    const transaction = opening.result.transaction('script_packages', 'readwrite');
    transaction.objectStore('script_packages').put('damaged', 'packages');
    // Waits for complete, not just for the put, so that the damaged record is stored before the
    // sign-in looks for an update.
    await new Promise((resolve) => transaction.addEventListener('complete', resolve));
    opening.result.close();
  }, App.driver);
  await Promise.all([driver.page.waitForEvent('load'), driver.startSignIn('sam')]);
  // Follows the counter: the installing load is start 1 and the first reopen start 2, both with
  // the new build. The second reopen is start 3, which throws, and the app must come back with the
  // build it was shipped with.
  for (const version of [buildNumber, buildNumber, BUILD_NUMBER]) {
    await driver.goHome();
    await driver.control('driver-home-settings').tap();
    await driver.control('driver-settings-version').getByText(versionOf(version)).waitFor();
    await driver.reopen();
  }
});
