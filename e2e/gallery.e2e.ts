/*
 * Tests the gallery of components in two ways. Some tests go through the app's own menu with taps,
 * keys and the wheel, and read what the samples show. The others open `built`, a page bundled once
 * before the tests, and call its global `galleryPage` inside the browser, which walks through the
 * items without the menu and sends back plain lists and numbers.
 */
import type { Page } from 'playwright-core';
import { beforeAll, expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { KorvaneManualEntryPaths } from '#navigation/industrial_paths_constants.ts';
import type { BuiltPage } from './built_page.ts';
import { buildPage, openBuiltPage } from './built_page.ts';
import type { GalleryPage } from './gallery_page.tsx';
import type { TestPhone } from './phone.ts';
import { phoneTest } from './phone.ts';

/** What the page defines. */
declare const galleryPage: GalleryPage;

let built: BuiltPage;
beforeAll(async () => {
  built = await buildPage('gallery_page.tsx');
});

async function openGalleryPage(page: Page): Promise<void> {
  await openBuiltPage(page, built, App.designSystem);
  await page.getByTestId('style-guide-title').waitFor();
}

async function openGalleryMenu({ page, open }: TestPhone): Promise<void> {
  await open(App.designSystem);
  // The gallery's own content has to show before the menu is tapped. "Toggle night mode" then
  // stands for the open, unfiltered menu, and the tests use it that way.
  await page.getByText('HorizontalAlignment').first().waitFor();
  await page.getByTestId('style-guide-menu').tap();
  await page.getByText('Toggle night mode').waitFor();
}

phoneTest('somebody looks for a component and changes its samples', async ({ phone }) => {
  const { page } = phone;
  await openGalleryMenu(phone);
  await page.getByTestId('style-guide-search').fill('SCRUBBER');
  // The entry goes away once the search has taken effect, so the click below meets the filtered
  // list. The capitals show that the search ignores case.
  await page.getByText('Toggle night mode').waitFor({ state: 'detached' });
  await page.getByTestId('GlobalVideoScrubber').click();

  const value = page.getByTestId('sample-value-progressPercent');
  expect(await value.textContent()).toBe('0.3');
  await page.getByTestId('sample-←-progressPercent').click();
  // One step back from 0.3 is the sample `undefined`, and one step forward is 0.3 again. The drag
  // below needs that value: it starts from 30% and returns there.
  await expect.poll(() => value.textContent()).toBe('undefined');
  await page.getByTestId('sample-→-progressPercent').click();
  await expect.poll(() => value.textContent()).toBe('0.3');

  // The knob goes with the finger, never beyond the end, and back when it is let go.
  const [bar, knob] = [page.getByTestId('global-video-scrubber-bar'), page.getByTestId('global-video-scrubber-knob')];
  // Reads the width as the component wrote it, a percentage, and not the pixels that the browser
  // makes of it.
  const position = () => bar.evaluate((element) => element.style.width);
  const box = await knob.boundingBox();
  if (!box) throw new Error('The scrubber has no knob');
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + 1, y);
  // Taking hold of the knob must not make it jump: after the press and one pixel of movement the
  // bar still reads 30%.
  expect(await position()).toBe('30%');
  await page.mouse.move(x + 1000, y);
  await expect.poll(position).toBe('100%');
  await page.mouse.up();
  await expect.poll(position).toBe('30%');
});

phoneTest('a sample that covers the screen elsewhere leaves the gallery in use', async ({ phone }) => {
  const { page } = phone;
  await openGalleryMenu(phone);
  await page.getByTestId('style-guide-search').fill('GlobalTooltip');
  await page.getByTestId('GlobalTooltip').first().click();
  await page.getByTestId('sample-→-visible').click();
  await page.getByTestId('global-tooltip-surroundings').waitFor();
  // Playwright clicks an element only where nothing else would take the click, so this step fails
  // if the tooltip's surroundings lie over the gallery's controls.
  await page.getByTestId('sample-→-textAlign').click();
  await expect.poll(() => page.getByTestId('sample-value-textAlign').textContent()).toBe("'center'");
  await page.getByTestId('style-guide-menu').tap();
  await page.getByTestId('style-guide-search').click();
  await page.keyboard.press('Escape');
  await page.getByTestId('style-guide-search').waitFor({ state: 'hidden' });
});

phoneTest('the list goes on as long as the mouse wheel turns', async ({ phone }) => {
  const { page } = phone;
  await openGalleryMenu(phone);
  // Wheel events go to whatever is under the mouse, so it has to rest on the list first.
  await page.getByText('Toggle night mode').hover();
  const itemFarDown = page.getByTestId('GlobalView');
  // The wheel turns without a pause: a list that waits for one stands still.
  const turnWheel = async () => {
    // Neither this call nor `isVisible` waits for the scrolling. The poll is the loop: each try
    // turns the wheel by 120 pixels and looks once.
    await page.mouse.wheel(0, 120);
    return itemFarDown.isVisible();
  };
  await expect.poll(turnWheel, { interval: 0 }).toBe(true);
});

// This run gets longer with the program.
for (const theme of ['day', 'night'] as const) {
  phoneTest(`every item draws something, and names each of its controls, by ${theme}`, async ({ phone: { page } }) => {
    await openGalleryPage(page);
    const { drawn, faults } = await page.evaluate((name) => galleryPage.showAll(name), theme);
    // The faults come first, so that a failure names the items. The count below keeps a nearly
    // empty gallery, which has no faults either, from passing.
    expect(faults).toEqual([]);
    expect(drawn).toBeGreaterThan(500);
  });
}

phoneTest('every page and every alert of every app is an item that must draw', async ({ phone: { page } }) => {
  await openGalleryPage(page);
  // The comparison works both ways: a page without an item that must draw adds a row here, and a
  // listed page that gains one has to leave the list.
  expect(await page.evaluate(() => galleryPage.findPagesWithoutItem())).toEqual([
    // These pages are blank on purpose.
    `manual entry: ${KorvaneManualEntryPaths.loading}`,
    `manual entry: ${KorvaneManualEntryPaths.completeSubmnission}`,
  ]);
});
