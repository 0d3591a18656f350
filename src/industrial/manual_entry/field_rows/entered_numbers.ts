import { readTypedNumber } from '#core/texts/typed_number.ts';
import type { DeviceLocale } from '#device/system/locale.ts';
import type { ManualEntryFieldValue } from '#industrial/manual_entry/manual_entry_types.ts';

type NumberSigns = Pick<DeviceLocale, 'decimalSeparator' | 'groupSeparator'>;

/** One sign between a digit and exactly three digits. No number begins with a group of a lone 0. */
const betweenThousands = /(?<=\d)(?<!(?:^|\D)0)\D(?=\d{3}(?!\d))/g;

/**
 * Numbers as people type them: what stands before the first sign that doesn't belong to the number counts. A dot without a
 * comma begins the decimals: a density of 1.025 stays one, also where dots stand between thousands.
 */
export function readEnteredNumber(text: string, { groupSeparator }: NumberSigns): number | undefined {
  const groupSign = groupSeparator() === '.' && !text.includes(',') ? '' : groupSeparator();
  return readTypedNumber(text, groupSign) ?? readBeginning(text, groupSign);
}

function readBeginning(text: string, groupSign: string): number | undefined {
  // Where a narrow space groups the digits, people type the ordinary one.
  const plain = (sign: string) => sign.replace(/\s/, ' ');
  const ungrouped = text.replace(betweenThousands, (sign) => (plain(sign) === plain(groupSign) ? '' : sign));
  // People write as they are used to, whatever language the phone speaks: "12,5" is never 12.
  const number = Number.parseFloat(ungrouped.replace(',', '.'));
  return Number.isFinite(number) ? number : undefined;
}

/** A number as people write it in the phone's country. The form reads it as the same number again. */
export function writeEnteredNumber(value: ManualEntryFieldValue, signs: NumberSigns): string {
  return typeof value === 'number' ? String(value).replace('.', signs.decimalSeparator()) : (value ?? '');
}

/** Whether the text isn't a number yet, but may become one with the next letter. */
export function isBeginningOfNumber(text: string): boolean {
  return /^\s*[-+]?[.,]?$/.test(text);
}

/** The formula with the values of its variables, for the operator whose value breaks it. */
export function describeFormula(formula: string, variables: Readonly<Record<string, number | string | undefined>>) {
  return Object.entries(variables).reduce(
    (text, [name, value]) => (value ? text.replaceAll(name, () => String(value)) : text),
    formula,
  );
}
