import { mkdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import type { Page } from 'playwright-core';
import { beforeAll, expect } from 'vitest';
import { App } from '#core/app_identity.ts';
import { buildPage } from './build_page.ts';
import type { TestPhone } from './phone.ts';
import { phoneTest } from './phone.ts';

const pictures = 'test-results';
let built: Awaited<ReturnType<typeof buildPage>>;
beforeAll(async () => {
  built = await buildPage(fileURLToPath(new URL('web_sign_in_page.tsx', import.meta.url)));
  mkdirSync(pictures, { recursive: true });
});

/** The app's own page with another script: only a page that the program itself serves may open sockets to it. */
async function openPage({ page, open }: TestPhone): Promise<void> {
  const style = `document.head.append(Object.assign(document.createElement('style'), {
    textContent: ${JSON.stringify(built.styles)},
  }));`;
  await page.route('**/assets/app-*.js', (route) =>
    route.fulfill({ contentType: 'text/javascript', body: style + built.script }),
  );
  await open(App.manualEntry);
}

async function signIn(page: Page, password: string): Promise<void> {
  const form = page.frameLocator('iframe');
  await form.getByLabel('E-mail address').fill('ines@demo.example');
  await form.getByLabel('Password').fill(password);
  await form.getByRole('button', { name: 'Sign in' }).click();
}

phoneTest('a user signs in, works in another organization, and signs out', async ({ phone }) => {
  const { page } = phone;
  await openPage(phone);
  await signIn(page, 'wrong');
  await page.frameLocator('iframe').getByRole('alert').waitFor();
  await page.screenshot({ path: `${pictures}/sign_in_refused.png` });
  await signIn(page, 'dispatch');
  await page.getByText('Organization 4001').waitFor();

  await page.getByText('Organizations').click();
  await page.getByText('Northfield Foods').click();
  await page.screenshot({ path: `${pictures}/org_switcher.png` });
  expect(await page.getByText('Rhine Couriers').count(), 'an organization without this app').toBe(0);
  await page.getByText('Apply').click();
  await page.getByText('Organization 4002').waitFor();

  const restart = page.waitForEvent('load');
  await page.getByText('Sign out').click();
  await restart;
  await page.frameLocator('iframe').getByLabel('E-mail address').waitFor();
});

phoneTest('without a network the sign-in page comes as soon as there is one', async ({ phone }) => {
  const { page } = phone;
  await page.goto('/');
  await phone.setFaults(App.manualEntry, { noNetwork: true });
  await openPage(phone);
  await page.frameLocator('iframe').getByText('Check your internet connection').waitFor();
  await page.screenshot({ path: `${pictures}/sign_in_offline.png` });
  await phone.setFaults(App.manualEntry, { noNetwork: false });
  await page.frameLocator('iframe').getByLabel('E-mail address').waitFor({ timeout: 5000 });
});

phoneTest('a sign-out that is left without a network counts all the same', async ({ phone }) => {
  const { page } = phone;
  await openPage(phone);
  await signIn(page, 'dispatch');
  await page.getByText('Organization 4001').waitFor();
  await phone.setFaults(App.manualEntry, { noNetwork: true });
  await page.getByText('Sign out').click();
  await page.locator('iframe').waitFor({ state: 'attached' });
  await page.keyboard.press('Escape');
  await page.frameLocator('iframe').getByText('Check your internet connection').waitFor();
  await phone.setFaults(App.manualEntry, { noNetwork: false });
  await page.frameLocator('iframe').getByLabel('E-mail address').waitFor();
  // The session lives on in the cloud; nobody may get into it from this phone.
  await page.waitForTimeout(1500);
  expect(await page.getByText('Organization').count()).toBe(0);
});
