/** What the monkey types. */
import type { SeededRandom } from '#local/seeded_random.ts';

/** By the name of a field, the texts that get the monkey further. */
const fittingTexts: readonly (readonly [RegExp, readonly string[]])[] = [
  [/serial/i, ['GTRA-247-AAA', 'GTRN-249-AAA', 'GTRN-DEA-DXX', 'GDEM-000-017']],
  [/\bvin\b/i, ['1KVAHHDR4RL552234', '1KVCRPXK5RL774456', '1KVEELEC9RL996678']],
  [/\bpin\b/i, ['1234']],
  [/e-?mail/i, ['office@demo.example']],
  [/username/i, ['eli', 'admin']],
  [/password/i, ['roadside', 'lens-cap']],
  [/gateway-address/i, ['192.0.2.12', '192.0.2.99']],
  [/search/i, ['Unit 10', 'Truck', 'a', 'Maria']],
  [/odometer|number/i, ['120500', '42', '7.5']],
];

const plainTexts = ['Checked the load', 'Joliet, IL', '1234', '12', '3.5', 'a'];

/** None of these looks like a text that `odd_texts.ts` finds. */
const nastyTexts = [
  ...['', '   ', '0', '-1', '1e309', '0x', '0,5', '.', '99999999999999999999999', '٣٤'],
  ...['__proto__', 'constructor', '%', '%E0%A4%A', '../..', '\\', '([*+?', '{0}', '$&', '"\';--'],
  ...['<img src=x onerror=alert(1)>', 'javascript:alert(1)', '[a](b) **c', 'two\nlines', '🚚👨‍👩‍👧', '\u202Eمرحبا'],
  'W'.repeat(3000),
];

export function chooseText(fieldName: string, random: SeededRandom): string {
  if (random.integer(1, 3) === 1) return random.pick(nastyTexts);
  return random.pick(fittingTexts.find(([name]) => name.test(fieldName))?.[1] ?? plainTexts);
}
