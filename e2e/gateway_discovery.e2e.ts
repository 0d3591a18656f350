import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { phoneTest } from './phone.ts';
import { worldTest } from './world.ts';

const gatewayPage = (page: Page) => page.frameLocator('iframe[title=Gateway]');
const titleOf = (page: Page) => gatewayPage(page).getByRole('heading', { level: 1 });

/**
 * Enters an address in the form. A gateway that is found sooner takes the whole screen: "back" leads out of it, and by
 * then the next may be found.
 */
async function enterAddress(page: Page, address: string) {
  const field = page.getByTestId('gateway-address');
  const openForm = page.getByText(/(Enter|Change) Gateway IP Address/);
  await expect
    .poll(async () => {
      if ((await page.locator('iframe[title=Gateway]').count()) > 0) await page.evaluate(() => history.back());
      else await openForm.click({ timeout: 2000 }).catch(() => undefined);
      return field.count();
    })
    .toBe(1);
  await field.fill(address);
  await page.getByText('Submit').click();
}

phoneTest('a gateway is found by itself, its pages are used, and back leads out of them', async ({ phone }) => {
  const { page } = phone;
  await phone.open(App.igDiscovery);
  await page.getByText('Listening for gateways').waitFor();
  await titleOf(page).waitFor();

  const machine = gatewayPage(page).getByRole('link').first();
  const readings = gatewayPage(page).locator('output').first();

  // After a tap, keys go to the gateway's page. The browser's own "back" does the same as the Escape key.
  for (const goBack of [() => page.evaluate(() => history.back()), () => page.keyboard.press('Escape')]) {
    const gateway = await titleOf(page).textContent();
    const machineName = await machine.locator('b').textContent();
    await machine.click();
    await expect.poll(() => titleOf(page).textContent()).toBe(machineName);
    // The machine's page runs its scripts: a reading comes in.
    await expect.poll(() => readings.textContent()).toMatch(/^\d/);

    await titleOf(page).click();
    await goBack();
    await expect.poll(() => titleOf(page).textContent()).toBe(gateway);
    await titleOf(page).click();
    await goBack();
    await page.getByText('Listening for gateways').waitFor();
    await titleOf(page).waitFor();
  }
});

phoneTest('a typed address is tried on both ports, and remembered', async ({ phone }) => {
  const { page } = phone;
  const tried: string[] = [];
  page.on('request', (request) => {
    const port = /192\.0\.2\.12%3A(\d+)/.exec(request.url())?.[1];
    if (port) tried.push(port);
  });
  await phone.open(App.igDiscovery);
  await enterAddress(page, '192.0.2.12');
  await expect.poll(() => titleOf(page).textContent()).toBe('Pump house');
  expect(tried.slice(-2)).toEqual(['3057', '3050']);

  await phone.close();
  await phone.open(App.igDiscovery);
  await page.getByText('Attempting to connect to 192.0.2.12').waitFor();
  await expect.poll(() => titleOf(page).textContent()).toBe('Pump house');
});

worldTest('a dead gateway never takes the screen away', async ({ phone, world }) => {
  const { page } = phone;
  // The dead gateway takes every request and answers none.
  await page.route(/192\.0\.2\.11/, () => undefined);
  await phone.open(App.igDiscovery);
  await enterAddress(page, '192.0.2.11');
  await page.getByText('Attempting to connect to 192.0.2.11').waitFor();

  await page.getByText('Change Gateway IP Address').click();
  const field = page.getByTestId('gateway-address');
  await field.fill('192.0.2.1');
  // The attempts that have begun go on meanwhile.
  for (let second = 0; second < 8; second += 1) await world.passTime(1000);
  expect(await field.inputValue()).toBe('192.0.2.1');

  await field.fill('192.0.2.12');
  await page.getByText('Submit').click();
  await expect.poll(() => titleOf(page).textContent()).toBe('Pump house');
});
