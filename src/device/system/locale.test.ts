/*
 * Compares the table of decimal separators with what `Intl` answers, then makes locales from tags
 * outside that table and reads their separator, country and currency.
 */
import { expect, test } from 'vitest';
import { decimalSeparators, makeLocale } from '#device/system/locale.ts';

test('the separators that are known without asking are those of the tables of formats', () => {
  const asked = Object.keys(decimalSeparators).map((tag) => [
    tag,
    new Intl.NumberFormat(tag).formatToParts(1.5).find(({ type }) => type === 'decimal')?.value,
  ]);
  expect(Object.fromEntries(asked)).toEqual(decimalSeparators);
});

// Neither tag is in the table, so `Intl` gives the separator; "fr" gets FR by maximizing.
test.each([
  ['a phone of another country', ['de-CH'], ['.', 'CH', 'CHF']],
  ['a language without a country', ['fr'], [',', 'FR', 'EUR']],
])('%s is asked for its formats', (_, tags, answers) => {
  const locale = makeLocale(tags);
  expect([locale.decimalSeparator(), locale.preferredLocales()[0]?.countryCode, ...locale.currencies()]).toEqual(
    answers,
  );
});
