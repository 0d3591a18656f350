import { expect } from 'vitest';
import { App, bundleIdsToAppName } from '#core/build/app_identity.ts';
import { phoneTest } from './phone.ts';

for (const bundleId of Object.values(App)) {
  phoneTest(`${bundleId} opens`, async ({ phone }) => {
    await phone.open(bundleId);
    const { page } = phone;
    // The app shows a page of its own, or the cloud's page on which users sign in.
    await page.locator('body').getByText(/\w/).or(page.locator('iframe')).filter({ visible: true }).first().waitFor();
    expect(await page.title()).toBe(bundleIdsToAppName[bundleId]);
  });
}

phoneTest("texts are in the phone's own font", async ({ phone }) => {
  await phone.open(App.driver);
  const title = phone.page.getByText('Driver Sign In');
  expect(await title.evaluate((element) => getComputedStyle(element).fontFamily)).toContain('Roboto');
});
