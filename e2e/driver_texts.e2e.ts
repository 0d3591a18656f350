import { beforeAll, expect } from 'vitest';
import { App } from '#core/build/app_identity.ts';
import { languageOverrides } from '#localization/language_constants.ts';
import type { BuiltPage } from './built_page.ts';
import { buildPage, openBuiltPage } from './built_page.ts';
import type { DriverTextsPage } from './driver_texts_page.tsx';
import { phoneTest, savePicture } from './phone.ts';

/** What the page defines. */
declare const driverTextsPage: DriverTextsPage;

let built: BuiltPage;
beforeAll(async () => {
  built = await buildPage('driver_texts_page.tsx');
});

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
  // A word's box is as high as its line, and may stand out a little where the letters don't.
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
  await page.setViewportSize({ width: 360, height: 740 });
  await openBuiltPage(page, built, App.driver);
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
      await savePicture(page, `texts_${section}_${language}`, { fullPage: true, scale: 'css' });
    }
  }
  expect(cut).toEqual({});
});
