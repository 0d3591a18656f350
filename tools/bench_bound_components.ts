// Our binding of components to the store against the stock one of react-redux, in Chromium.
import { chromium } from 'playwright-core';
import { build, loadConfigFromFile, preview } from 'vite';
import { findChromium } from './install.mjs';

export const name = 'bound components';

const RUNS = 20;
const project = process.cwd();

function median(values: number[]): number {
  // Sorts the caller's own array in place. For 20 runs it takes index 10, the upper of the two
  // middle values, without averaging them.
  return values.sort((a, b) => a - b)[values.length >> 1] ?? Number.NaN;
}

export async function run() {
  const root = `${project}/tools/bench_pages`;
  const outDir = `${project}/node_modules/.bench-pages`;
  // Loaded by hand, because the build below has configFile off and is given another root.
  const loaded = await loadConfigFromFile({ command: 'build', mode: 'production' }, undefined, project);
  // The project's config is spread first, so the keys after it win. Its build section is replaced
  // whole, not merged.
  await build({
    ...loaded?.config,
    root,
    configFile: false,
    logLevel: 'warn',
    build: { outDir, emptyOutDir: true, rolldownOptions: { input: `${root}/bound_components.html` } },
  });
  // Port 0 lets the system pick a free port, so the address has to be read from resolvedUrls
  // afterwards.
  const server = await preview({ root, configFile: false, build: { outDir }, preview: { port: 0, host: '127.0.0.1' } });
  const browser = await chromium.launch({ executablePath: findChromium() ?? '' });
  try {
    const page = await browser.newPage();
    await page.goto(`${server.resolvedUrls?.local[0]}bound_components.html`);
    // Holds the first measurement back until the page has drawn all its buttons.
    await page.waitForFunction(() => document.querySelectorAll('button').length === 1000);
    const phone = await page.context().newCDPSession(page);
    const rows = [];
    for (const slowdown of [1, 4]) {
      // A rate of 1 means no slowing. The rate stays in force for the page until the next round
      // sets another.
      await phone.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
      const times = { own: [] as number[], stock: [] as number[] };
      for (let i = 0; i < RUNS; i += 1) {
        // The two take turns within each run, so a machine that grows slower or warmer meanwhile
        // burdens both alike.
        for (const which of ['own', 'stock'] as const) {
          times[which].push(await page.evaluate((id) => (window as unknown as Bench).measure(id), which));
        }
      }
      const slow = slowdown === 1 ? '' : `, on a processor slowed ${slowdown} times`;
      // A ratio depends less on the machine than milliseconds do: medians of 22 ms against 20 ms
      // give 1.1, exactly the limit.
      rows.push({
        figure: `100 dispatches with 500 bound components, against react-redux${slow}`,
        value: median(times.own) / median(times.stock),
        limit: 1.1,
      });
      if (process.env.DEBUG) console.log(slowdown, median(times.own), median(times.stock));
    }
    return rows;
  } finally {
    await browser.close();
    await server.close();
  }
}

interface Bench {
  measure(which: 'own' | 'stock'): Promise<number>;
}
