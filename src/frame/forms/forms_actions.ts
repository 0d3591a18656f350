import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { FormKey, FormValue } from '#frame/forms/forms_constants.ts';

export interface FieldChange {
  readonly field: FormKey;
  /** The clean marker empties the field. */
  readonly value: FormValue;
}

export const globalChangeField = makeSimpleActionCreator<FieldChange>('GLOBAL_CHANGE_FIELD');
export const globalChangeManyFields = makeSimpleActionCreator<readonly FieldChange[]>('GLOBAL_CHANGE_MANY_FIELDS');
/** Takes a form's name, or the beginning of its keys up to a dot. */
export const globalClearForm = makeSimpleActionCreator<string>('GLOBAL_CLEAR_FORM');
