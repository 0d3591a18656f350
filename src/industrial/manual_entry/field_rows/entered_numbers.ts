/** Numbers as people type them: what stands before the first sign that doesn't belong to the number counts. */
export function readEnteredNumber(text: string, decimalSeparator: string): number | undefined {
  const number = Number.parseFloat(text.replace(decimalSeparator, '.'));
  return Number.isFinite(number) ? number : undefined;
}

/** Whether the next letter can make a number of the text. */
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
