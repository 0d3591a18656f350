import type { CleanFormValue, FormKey, FormValues } from '#frame/forms/forms_constants.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import type { FormsState } from '#frame/forms/forms_state.ts';
import { formKeys } from '#frame/forms/forms_state.ts';

/** What the driver entered, or the fallback while the field is clean. */
export function getValue<K extends FormKey, F>(key: K, fallback: F, forms: FormsState): FormValues[K] | F {
  const value: FormValues[K] | CleanFormValue = forms[key];
  return isClean(value) ? fallback : value;
}

export function isDirty(key: FormKey, forms: FormsState): boolean {
  return !isClean(forms[key]);
}

/** The known fields of a form; a whole key names that field alone. */
export function prefixKeys(prefix: string): readonly FormKey[] {
  return formKeys.filter((key) => key === prefix || key.startsWith(`${prefix}.`));
}

export function prefixIsDirty(prefix: string, forms: FormsState): boolean {
  return prefixKeys(prefix).some((key) => isDirty(key, forms));
}

function isClean(value: unknown): value is CleanFormValue {
  return value === cleanFormValue;
}
