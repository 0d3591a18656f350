import { expect, test } from 'vitest';
import { serialReader, vinReader } from '#fleet/installer/scanned_codes.ts';

const readers = { serial: serialReader, VIN: vinReader };

test.each<[keyof typeof readers, string[], string | undefined]>([
  ['serial', ['S/N\ngtrn-249-aaa GTRN-249-BBB'], 'GTRN-249-AAA'],
  ['serial', ['GTRN-249AAAA GT-N-249-AAA GTRN-249-AA GTRN-249-AAAA', 'GTRN-249-BBB'], 'GTRN-249-BBB'],
  ['serial', ['Made in 2024'], undefined],
  ['VIN', ['1kvahhdr4rl552234 1KVAHHDR4RL55223-', 'VIN 1KVBVANE7RL663345\n'], '1KVBVANE7RL663345'],
  ['VIN', ['1KVAHHDR4RL5522345'], undefined],
])('the %s in %j is %s', (kind, blocks, code) => {
  expect(readers[kind].findInText({ textBlocks: blocks.map((value) => ({ value })) })).toBe(code);
});
