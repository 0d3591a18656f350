import { expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { phoneTest } from './phone.ts';
import { ines, signIn } from './web_users.ts';

/** One of the apps that sign in on the cloud's own pages; they all share these. */
const app = App.manualEntry;

phoneTest('without a network the sign-in page comes as soon as there is one', async ({ phone }) => {
  const form = phone.page.frameLocator('iframe');
  await phone.page.goto('/');
  await phone.setFaults(app, { noNetwork: true });
  await phone.open(app);
  await form.getByText('Check your internet connection').waitFor();
  await phone.setFaults(app, { noNetwork: false });
  await form.getByLabel('E-mail address').waitFor({ timeout: 5000 });
});

phoneTest('a sign-out that is left without a network counts all the same', async ({ phone }) => {
  const { page } = phone;
  const form = page.frameLocator('iframe:visible');
  await phone.open(app);
  await signIn(page, ines);
  await page.getByText('Diesel tank').waitFor();

  await phone.setFaults(app, { noNetwork: true });
  await page.getByTestId('nav-bar-left-button-content').click();
  await page.getByText('Sign out').click();
  await page.locator('iframe').waitFor({ state: 'attached' });
  await page.keyboard.press('Escape');
  await form.getByText('Check your internet connection').waitFor();

  await phone.setFaults(app, { noNetwork: false });
  await form.getByLabel('E-mail address').waitFor();
  // The session lives on in the cloud; nobody may get into it from this phone, at its next start either.
  await phone.close();
  await phone.open(app);
  await form.getByLabel('E-mail address').waitFor();
  expect(await page.getByText('Diesel tank').count()).toBe(0);
});
