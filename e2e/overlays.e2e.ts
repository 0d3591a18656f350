import { mkdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import type { Page } from 'playwright-core';
import { beforeAll, expect } from 'vitest';
import { buildPage } from './build_page.ts';
import type { Overlay } from './overlays_page.tsx';
import { phoneTest } from './phone.ts';

/** What the script of the page defines. */
declare const overlaysPage: typeof import('./overlays_page.tsx');

const pictures = 'test-results';
let built: Awaited<ReturnType<typeof buildPage>>;
beforeAll(async () => {
  built = await buildPage(fileURLToPath(new URL('overlays_page.tsx', import.meta.url)), 'overlaysPage');
  mkdirSync(pictures, { recursive: true });
});

async function openPage(page: Page, look: 'day' | 'night' = 'day'): Promise<void> {
  await page.goto('/');
  // The launcher's own look stays behind.
  await page.setContent('<!doctype html><html lang="en"><body style="margin: 0"></body></html>');
  await page.addStyleTag({ content: built.styles });
  await page.addScriptTag({ content: built.script });
  await page.evaluate(() => overlaysPage.mount());
  if (look === 'night') await open(page, 'night');
  await page.getByText('First page').waitFor();
}

async function open(page: Page, overlay: Overlay): Promise<void> {
  await page.evaluate((name) => overlaysPage.open(name), overlay);
}

const alerts: readonly [Overlay, text: string, close: string][] = [
  ['base', 'Document saved', 'globalBaseAlert_confirm_button'],
  ['bigButton', 'Vehicle stopped', 'globalBigButtonAlert_0_button'],
  ['banner', 'Logs transferred', 'global-blocking-alert-manager'],
  ['toast', 'Document saved', 'global-toast-tappable-dismiss-icon'],
  ['errorToast', 'Not sent', 'global-toast-tappable-dismiss-icon'],
  ['date', 'OK', 'global-modal-date-time-picker-cancel'],
  ['time', 'OK', 'global-modal-date-time-picker-cancel'],
  ['dateAndTime', 'OK', 'global-modal-date-time-picker-confirm'],
];

for (const look of ['day', 'night'] as const) {
  phoneTest(`alerts, toasts and pickers open and close by ${look}`, async ({ phone: { page } }) => {
    await openPage(page, look);
    for (const [overlay, text, close] of alerts) {
      await open(page, overlay);
      await page.getByText(text).first().waitFor();
      await page.waitForTimeout(300);
      await page.screenshot({ path: `${pictures}/overlay_${overlay}_${look}.png` });
      await page.getByTestId(close).click({ position: { x: 5, y: 5 } });
      await page.getByTestId(close).waitFor({ state: 'detached' });
    }
  });
}

phoneTest('stars lead to the words that fit them', async ({ phone: { page } }) => {
  await openPage(page);
  await open(page, 'rating');
  await page.getByTestId('globalRatingAlert_star_3').click();
  await page.getByText('Leave Feedback').click();
  await page.getByText('How would you rate').waitFor({ state: 'detached' });
});

phoneTest(
  'a page slides in over the one before it, a drawer rises, and the back key undoes both',
  async ({ phone }) => {
    const { page } = phone;
    await openPage(page);
    const first = page.getByText('First page');
    await open(page, 'secondPage');
    expect(await first.count()).toBe(1);
    await first.waitFor({ state: 'detached' });

    await open(page, 'menu');
    await page.getByText('The menu').waitFor();
    await page.waitForTimeout(300);
    await page.screenshot({ path: `${pictures}/overlay_drawer.png` });
    await page.keyboard.press('Escape');
    await page.getByText('The menu').waitFor({ state: 'detached' });
    await page.keyboard.press('Escape');
    await first.waitFor();
    await page.getByText('Second page').waitFor({ state: 'detached' });
  },
);

phoneTest('an outage shows as one line, and a press opens the whole of it', async ({ phone: { page } }) => {
  await openPage(page);
  await open(page, 'outage');
  await page.getByText('The live map is delayed.').click();
  await page.getByRole('alertdialog', { name: 'Outage' }).getByText('OK').click();
});
