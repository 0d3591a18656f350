import { mkdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import type { Page } from 'playwright-core';
import { beforeAll, expect } from 'vitest';
import { languageOverrides } from '#localization/language_constants.ts';
import { buildPage } from './build_page.ts';
import type { DriverTextsPage } from './driver_texts_page.tsx';
import { phoneTest } from './phone.ts';

/** What the page defines. */
declare const driverTextsPage: DriverTextsPage;

const pictures = 'test-results';
let built: Awaited<ReturnType<typeof buildPage>>;
beforeAll(async () => {
  built = await buildPage(fileURLToPath(new URL('driver_texts_page.tsx', import.meta.url)));
  mkdirSync(pictures, { recursive: true });
});

const html = `<!doctype html>
<title>Driver texts</title>
<link rel="icon" href="data:,">
<link rel="stylesheet" href="/driver_texts.css">
<meta name="viewport" content="width=device-width">
<script>window.__phone = { bundleId: 'com.korvane.driver', operatingSystem: 'android' }</script>
<body style="margin: 0"><script type="module" src="/driver_texts.js"></script>`;

async function openPage(page: Page): Promise<void> {
  // The browser doesn't know that the page, which the test itself answers, comes from this machine.
  await page.context().grantPermissions(['local-network-access']);
  await page.setViewportSize({ width: 360, height: 740 });
  await page.route('**/driver_texts', (route) => route.fulfill({ contentType: 'text/html', body: html }));
  await page.route('**/driver_texts.css', (route) => route.fulfill({ contentType: 'text/css', body: built.styles }));
  await page.route('**/driver_texts.js', (route) =>
    route.fulfill({ contentType: 'text/javascript', body: built.script }),
  );
  await page.goto('/driver_texts');
}

/**
 * Texts of which a part can't be read: a word that leaves the screen or a box that hides what stands outside it, and a
 * word that is broken in two since it is wider than its place.
 */
function findCutTexts(): string[] {
  const screen = new DOMRect(0, 0, innerWidth, document.documentElement.scrollHeight);
  const hidingBoxes = new Map<Element | null, readonly DOMRect[]>([[document.body, [screen]]]);
  const hidingBoxesOf = (element: Element): readonly DOMRect[] => {
    const known = hidingBoxes.get(element);
    if (known) return known;
    const outer = hidingBoxesOf(element.parentElement ?? document.body);
    const hides = getComputedStyle(element).overflow !== 'visible';
    const boxes = hides ? [...outer, element.getBoundingClientRect()] : outer;
    hidingBoxes.set(element, boxes);
    return boxes;
  };
  // A word's place is as high as its line and may stand out a little where the letters don't.
  const isInside = (word: DOMRect) => (box: DOMRect) =>
    word.left >= box.left - 0.1 &&
    word.right <= box.right + 0.1 &&
    word.top >= box.top - 4 &&
    word.bottom <= box.bottom + 4;

  const cut = new Set<string>();
  const range = document.createRange();
  const texts = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  while (texts.nextNode()) {
    const { parentElement, textContent } = texts.currentNode;
    if (!parentElement || !textContent || parentElement.closest('script, style')) continue;
    // A line may end after a hyphen, also an unseen one, or a slash.
    for (const { 0: word, index } of textContent.matchAll(/[^\s/\u00AD-]+/g)) {
      range.setStart(texts.currentNode, index);
      range.setEnd(texts.currentNode, index + word.length);
      const isBroken = new Set([...range.getClientRects()].map(({ top }) => Math.round(top))).size > 1;
      const isWhole = hidingBoxesOf(parentElement).every(isInside(range.getBoundingClientRect()));
      if (isBroken || !isWhole) cut.add(textContent);
    }
  }
  return [...cut];
}

phoneTest('a driver can read every text in every language', async ({ phone: { page } }) => {
  await openPage(page);
  const sections = await page.evaluate(() => driverTextsPage.sections);
  const cut: Record<string, string[]> = {};
  for (const language of Object.values(languageOverrides)) {
    for (const section of sections) {
      await page.evaluate(([name, key]) => driverTextsPage.show(name, key), [section, language] as const);
      await page.getByTestId(`${section} ${language}`).waitFor();
      await page.evaluate(() => document.fonts.ready);
      const found = await page.evaluate(findCutTexts);
      if (found.length === 0) continue;
      cut[`${section} ${language}`] = found;
      await page.screenshot({ path: `${pictures}/texts_${section}_${language}.png`, fullPage: true, scale: 'css' });
    }
  }
  expect(cut).toEqual({});
});
