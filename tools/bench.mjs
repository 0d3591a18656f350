/**
 * Measures the figures that the program is held to: node tools/bench.mjs. Each `tools/bench_*.ts` exports `name` and
 * `run()`, whose rows are {figure, value, limit}: ratios within one run, so that they hold on any machine.
 */
import { readdirSync } from 'node:fs';
import { installPackages } from './install.mjs';

installPackages();
const { register } = await import('tsx/esm/api');
register();

const folder = new URL('./', import.meta.url);
const files = readdirSync(folder).filter((name) => /^bench_\w+\.ts$/.test(name));
const table = [];
// One after another: side by side they would measure each other.
for (const file of files.sort()) {
  const { name, run } = await import(new URL(file, folder).href);
  console.log(`${name} ...`);
  for (const { figure, value, limit } of await run()) {
    table.push({ bench: name, figure, value: value.toFixed(2), limit, holds: value <= limit ? 'yes' : 'NO' });
  }
}
console.table(table);
process.exitCode = table.every(({ holds }) => holds === 'yes') ? 0 : 1;
