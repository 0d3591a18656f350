import { expect, test } from 'vitest';
import { readTypedNumber } from '#core/texts/typed_number.ts';

const cases: readonly [string, string, string, number | undefined][] = [
  ['either sign begins the decimals', ',', '405,50', 405.5],
  ['either sign begins the decimals', '.', '405.50', 405.5],
  ['a beginning counts', ',', '12,', 12],
  ['without a whole part', ',', '-,5', -0.5],
  ['thousands as the phone writes them', ',', '1,234', 1234],
  ['thousands as the phone writes them', '.', '1.234', 1234],
  ['decimals as the phone writes them', ',', '1.234', 1.234],
  ['decimals as the phone writes them', '.', '1,234', 1.234],
  ['no number begins with a group of 0', ',', '0,125', 0.125],
  ['both signs: the last begins the decimals', ',', '1.234.567,8', 1_234_567.8],
  ['both signs: the last begins the decimals', '.', '1,234.5', 1234.5],
  ['one sign twice', '.', '1,234,567', 1_234_567],
  ['blanks and apostrophes', ',', " 1'234 567,5 ", 1_234_567.5],
  ['groups of other sizes', ',', '12,5,', undefined],
  ['groups of other sizes', ',', '1,23,456', undefined],
  ['two decimal signs', ',', '1,234.5.6', undefined],
  ['a letter', ',', '12a', undefined],
  ['an exponent', ',', '1e3', undefined],
  ['nothing', ',', '', undefined],
];
test.each(cases)('%s, on a phone with "%s" between thousands: "%s" is %s', (_, groupSeparator, text, value) =>
  expect(readTypedNumber(text, groupSeparator)).toBe(value),
);
