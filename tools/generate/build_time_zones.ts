/**
 * Writes the rules of the time zones for the years that the apps deal in. The date library's own list, from 1800 on, is
 * nine times as long, and every app reads it before its first screen. With `--check` it only says whether ours is stale.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';

const FIRST_YEAR = 2000;
const LAST_YEAR = 2070;

interface ZoneList<Zone> {
  readonly version: string;
  readonly zones: readonly Zone[];
  readonly links: readonly string[];
}

interface ZoneTools {
  unpack(zone: string): unknown;
  filterLinkPack(list: ZoneList<unknown>, firstYear: number, lastYear: number): ZoneList<string>;
}

const target = new URL('../../src/core/time/time_zones.generated.ts', import.meta.url);
const require = createRequire(import.meta.url);
const { tz }: { tz: ZoneTools } = require('moment-timezone/moment-timezone-utils');
const all: ZoneList<string> = require('moment-timezone/data/packed/latest.json');

const unpacked = { ...all, countries: [], zones: all.zones.map(tz.unpack) };
const { version, zones, links: chained } = tz.filterLinkPack(unpacked, FIRST_YEAR, LAST_YEAR);
// Within these years Toronto has become a link to New York, and Montreal is one to Toronto. The library follows no
// chain, and would know neither of the two.
const pairs = chained.map((link) => link.split('|'));
const targetOf = new Map(pairs.map(([zone, alias]) => [alias, zone]));
const links = pairs.map(([zone, alias]) => `${targetOf.get(zone) ?? zone}|${alias}`);
const text = `// Written by tools/generate/build_time_zones.ts: the years ${FIRST_YEAR} to ${LAST_YEAR}.
export const timeZones = ${JSON.stringify({ version, zones, links }, null, 2)};
`;

if (!process.argv.includes('--check')) writeFileSync(target, text);
else if (readFileSync(target, 'utf8') !== text) {
  console.error('The time zones are stale: run "npx tsx tools/generate/build_time_zones.ts"');
  process.exit(1);
}
