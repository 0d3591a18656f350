/** What somebody typed, as a number: blanks count as 0, and nothing infinite counts. */
export function readTypedNumber(text: string): number | undefined {
  const value = Number(text);
  return Number.isFinite(value) ? value : undefined;
}
