import { expect, test } from 'vitest';
import { validateVin, validateVinSkipCheckDigit } from '#core/texts/vin.ts';

test.each([
  ['"X" stands for a remainder of 10', '1M8GDM9AXKP042788', true],
  ['lower case is judged like upper case', '1m8gdm9axkp042788', true],
  ['another check digit is wrong', '1M8GDM9A1KP042788', false],
  ['letters of one value can replace each other', '1M8GDM9JXKP042788', true],
  ['a European VIN has no check digit', 'WOO00000100000000', true],
  ['an "O" has no value', '1M8GDM9AXKPO42788', false],
  ['a hyphen has no value', '1M8GDM9AXKP-42788', false],
  ['16 characters are too few anywhere', 'W000000010000000', false],
])('%s', (_, vin, isValid) => expect(validateVin(vin)).toBe(isValid));

test('without the check digit only the length counts', () => {
  expect([16, 17, 18].map((length) => validateVinSkipCheckDigit(' '.repeat(length)))).toEqual([false, true, false]);
});
