/** Vehicle identification numbers (ISO 3779, and 49 CFR 565.15 for the check digit). */

const VIN_LENGTH = 17;
const CHECK_DIGIT_INDEX = 8;
/** First characters of the regions whose makers need not give a check digit. */
const regionsWithoutCheckDigit = '6JKMNSTUVWXYZ';
const weights = [8, 7, 6, 5, 4, 3, 2, 10, 0, 9, 8, 7, 6, 5, 4, 3, 2];
/** The characters that count 0, 1, 2 and so on. I, O and Q are in no VIN. */
const charactersByValue = ['0', '1AJ', '2BKS', '3CLT', '4DMU', '5ENV', '6FW', '7GPX', '8HY', '9RZ'];

export function validateVin(vin: string): boolean {
  if (!validateVinSkipCheckDigit(vin)) return false;
  const text = vin.toUpperCase();
  if (regionsWithoutCheckDigit.includes(text.charAt(0))) return true;
  // "ß" has become two letters.
  if (text.length !== VIN_LENGTH) return false;
  let sum = 0;
  for (const [index, weight] of weights.entries()) {
    const value = charactersByValue.findIndex((characters) => characters.includes(text.charAt(index)));
    if (value === -1) return false;
    sum += value * weight;
  }
  return text.charAt(CHECK_DIGIT_INDEX) === '0123456789X'.charAt(sum % 11);
}

export function validateVinSkipCheckDigit(vin: string): boolean {
  return vin.length === VIN_LENGTH;
}
