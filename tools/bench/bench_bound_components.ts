// Our binding of components to the store against the stock one of react-redux, in Chromium.
import { withBenchedPage } from './benched_page.ts';
import { median } from './timing.ts';

export const name = 'bound components';

const RUNS = 20;

export async function run() {
  return withBenchedPage('bound_components', async (browser, url) => {
    const page = await browser.newPage();
    await page.goto(url);
    await page.waitForFunction(() => document.querySelectorAll('button').length === 1000);
    const phone = await page.context().newCDPSession(page);
    const rows = [];
    for (const slowdown of [1, 4]) {
      await phone.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
      const times = { own: [] as number[], stock: [] as number[] };
      for (let i = 0; i < RUNS; i += 1) {
        for (const which of ['own', 'stock'] as const) {
          times[which].push(await page.evaluate((id) => (window as unknown as Bench).measure(id), which));
        }
      }
      const slow = slowdown === 1 ? '' : `, on a processor slowed ${slowdown} times`;
      rows.push({
        figure: `100 dispatches with 500 bound components, against react-redux${slow}`,
        value: median(times.own) / median(times.stock),
        limit: 1.1,
      });
      if (process.env.DEBUG) console.log(slowdown, median(times.own), median(times.stock));
    }
    return rows;
  });
}

interface Bench {
  measure(which: 'own' | 'stock'): Promise<number>;
}
