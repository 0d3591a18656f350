/**
 * A monkey in each of the seven apps, built and in Chromium: see `e2e/monkey/monkey_run.ts`. An app takes some minutes.
 *
 *     npx tsx tools/check_monkey.ts [seed [last seed]] [--app NAME]... [--steps 2000] [--side-by-side 3] [--tell]
 *     npx tsx tools/check_monkey.ts --replay FILE
 *
 * With BUILD_DIR it takes the program that lies there, as it is.
 */
import { parseArgs } from 'node:util';
import { chromium } from 'playwright-core';
import { buildPagesIfStale } from '#local/page_build.ts';
import { chromiumArguments } from '../e2e/chromium_arguments.ts';
import type { AppName } from '../e2e/monkey/monkey_apps.ts';
import { appNames } from '../e2e/monkey/monkey_apps.ts';
import type { Surroundings } from '../e2e/monkey/monkey_phone.ts';
import type { MonkeyOrder } from '../e2e/monkey/monkey_run.ts';
import { replayWalk, runMonkey } from '../e2e/monkey/monkey_run.ts';
import { launchProgram } from '../e2e/program.ts';
import { findChromium } from './install.mjs';
import { readSeeds } from './seeds.ts';

/**
 * Either replays one recorded walk or works through a queue of orders, one for each pair of seed
 * and app, and turns the number of failures into the exit code. `runAll` starts workers that share
 * the queue and the running sum; `runOne` reports a single walk. Each walk, replayed or new, gets
 * its own program and browser from `withSurroundings`.
 */
const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: {
    app: { type: 'string', multiple: true, default: [...appNames] },
    steps: { type: 'string', default: '2000' },
    'side-by-side': { type: 'string', default: '1' },
    tell: { type: 'boolean', default: false },
    replay: { type: 'string' },
  },
});

// Awaited before any walk starts, so that no worker launches a program while the pages are still
// being built.
if (!process.env.BUILD_DIR) await buildPagesIfStale();
const failures = await (values.replay ? replay(values.replay) : runAll());
console.log(`${failures} found`);
// Setting the code, and not calling `process.exit`, lets output that is still waiting be written.
process.exitCode = failures > 0 ? 1 : 0;

async function replay(file: string): Promise<number> {
  const findings = await withSurroundings((around) => replayWalk(around, file, console.log));
  for (const finding of findings) console.error(finding);
  return findings.length;
}

async function runAll(): Promise<number> {
  const steps = readCount('steps');
  // Two seeds and three apps give six orders, with all three apps of the first seed in front. A
  // wrong app name throws here, before any browser is launched.
  const orders = readSeeds(1, positionals).flatMap((seed) =>
    values.app.map((name): MonkeyOrder => ({ appName: readAppName(name), seed, steps })),
  );
  let count = 0;
  const workThrough = async () => {
    // Nothing is awaited between taking an order and testing it, so two workers can't get the same
    // one.
    for (let order = orders.shift(); order; order = orders.shift()) {
      const found = await runOne(order).catch((error: unknown) => {
        // The others go on.
        console.error(`${order?.appName}, seed ${order?.seed} broke off:`, error);
        return 1;
      });
      // Added only after the wait: `count += await …` would read the old sum first and lose what
      // other workers added meanwhile.
      count += found;
    }
  };
  // Workers beyond the number of orders find the queue empty and end at once.
  await Promise.all(Array.from({ length: readCount('side-by-side') }, workThrough));
  return count;
}

async function runOne(order: MonkeyOrder): Promise<number> {
  const startMs = Date.now();
  const tell = values.tell ? console.log : undefined;
  const { failures, routes } = await withSurroundings((around) => runMonkey(around, order, tell));
  const steps = [...routes.values()].reduce((sum, count) => sum + count, 0);
  const seconds = Math.round((Date.now() - startMs) / 1000);
  console.log(`${order.appName}, seed ${order.seed}: ${steps} steps on ${routes.size} routes in ${seconds} s`);
  for (const route of [...routes.keys()].sort()) console.log(`${String(routes.get(route)).padStart(8)} ${route}`);
  for (const failure of failures) console.error(failure);
  return failures.length;
}

async function withSurroundings<T>(use: (around: Surroundings) => Promise<T>): Promise<T> {
  const program = await launchProgram();
  const browser = await chromium.launch({ executablePath: findChromium() ?? '', args: chromiumArguments });
  try {
    // Without this `await` the `finally` block would close the browser while the walk still runs.
    return await use({ browser, programUrl: program.url });
  } finally {
    await browser.close();
    await program.end();
  }
}

function readAppName(given: string): AppName {
  const name = appNames.find((each) => each === given);
  if (!name) throw new Error(`The apps are: ${appNames.join(', ')}`);
  return name;
}

/**
 * `Number` reads the text, so "1e3" passes as 1000, while "", "0", "2.5" and "abc" are refused.
 */
function readCount(option: 'steps' | 'side-by-side'): number {
  const count = Number(values[option]);
  if (!Number.isInteger(count) || count < 1) throw new Error(`--${option} takes a whole number above 0`);
  return count;
}
