/** What a reader does in a long list. */

import type { Locator } from 'playwright-core';
import { expect } from 'vitest';

export async function scrollUntil(list: Locator, row: Locator): Promise<void> {
  await expect
    .poll(async () => {
      // Scrolls one more screenful before each count, for lists that render rows only near the
      // view. The locator must match exactly one row.
      await list.evaluate((scroller) => scroller.scrollBy(0, scroller.clientHeight));
      return row.count();
    })
    .toBe(1);
  await row.scrollIntoViewIfNeeded();
}

export async function expectToStandStill(row: Locator, meanwhile: () => Promise<void>): Promise<void> {
  // A row without a box gives NaN, which is never below 2, so a vanished row fails instead of
  // passing as still.
  const topOf = async () => (await row.boundingBox())?.y ?? Number.NaN;
  const before = await topOf();
  await meanwhile();
  await expect.poll(async () => Math.abs((await topOf()) - before)).toBeLessThan(2);
}
