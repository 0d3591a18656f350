/*
 * Measures three actions on the inspections page, each with much data against little. The part of
 * the address after the hash chooses what a page shows, and `compare` opens one page for each
 * size, waits until its rows are there, and then calls the same function in both by its name. The
 * three comparisons run one after the other, each with new pages.
 */
import { phone, withBenchedPage } from './benched_page.ts';
import { median } from './timing.ts';

// A long checklist answers as quickly as a short one, and a long list of reports opens nearly as quickly.

export const name = 'inspections';

const RUNS = 21;

/**
 * These are the names of functions that the page sets on its `window`; a new measure has to be
 * added there too.
 */
type Measure = 'answer' | 'type' | 'open';

export async function run() {
  return withBenchedPage('inspections', async (browser, url) => {
    async function open(hash: string, shownTestID: string) {
      const page = await (await browser.newContext(phone)).newPage();
      page.on('pageerror', console.error);
      await page.goto(`${url}#${hash}`);
      await page.getByTestId(shownTestID).first().waitFor();
      return page;
    }
    /** In turns, so that both meet the same load on the machine. */
    async function compare(measure: Measure, large: string, small: string, shownTestID: string) {
      const pages = [await open(large, shownTestID), await open(small, shownTestID)];
      const times: [number[], number[]] = [[], []];
      for (let i = 0; i < RUNS; i += 1) {
        for (const [which, page] of pages.entries()) {
          times[which]?.push(
            await page.evaluate((key) => (window as unknown as Record<Measure, () => number>)[key](), measure),
          );
        }
      }
      return median(times[0]) / median(times[1]);
    }
    // Large, small, and the element that shows the page is ready, in the order of `compare`'s last
    // three parameters. Only a tuple can be spread into them, hence `as const`.
    const checklists = ['checklist-200', 'checklist-37', 'driver-dvir-item-item-1'] as const;
    return [
      {
        figure: 'answering an item among 200, against one among 37',
        value: await compare('answer', ...checklists),
        limit: 2,
      },
      {
        figure: 'a letter of a comment among 200 items, against 37',
        value: await compare('type', ...checklists),
        limit: 2,
      },
      {
        figure: 'opening the list with 200 reports, against 20',
        value: await compare('open', 'list-200', 'list-20', 'driver-dvir-row'),
        limit: 3,
      },
    ];
  });
}
