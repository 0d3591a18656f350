import type { Action, Dispatch } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { validateManualEntryFormula } from '#industrial/manual_entry/formulas.ts';
import type { ManualEntryFieldValidation } from '#industrial/manual_entry/manual_entry_actions.ts';
import { manualEntryUpdateFieldOfSubmission } from '#industrial/manual_entry/manual_entry_actions.ts';
import type { ManualEntryEditableField } from '#industrial/manual_entry/manual_entry_types.ts';
import { ManualEntryFieldType } from '#industrial/manual_entry/manual_entry_types.ts';
import {
  selectManualEntryHasInvalidUserValues,
  selectManualEntryNewSubmissionSimplified,
} from '#industrial/manual_entry/new_submission_selectors.ts';
import { KorvaneManualEntryPaths } from '#navigation/industrial_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';

/** Checks an entered value, within the turn in which it is asked for: the next press may submit the value. */
export function manualEntryValidateUserInputCommand({ payload }: Action<ManualEntryFieldValidation>): Command {
  return makeCommand('manualEntryValidateUserInputCommand', async (getState, dispatch) => {
    const fields = selectManualEntryNewSubmissionSimplified(getState()).flatMap((section) => section.fields);
    const field = fields.find(({ dataInputId }) => dataInputId === payload.dataInputId);
    // The value may have been changed meanwhile.
    if (field && field.fieldValue === payload.fieldValue) checkField({ ...field, ...payload }, dispatch);
  });
}

/**
 * Checks every value before the confirmation. The operator may never have left its field: the app ended while the value
 * was typed, or it is the former reading, untouched.
 */
export const manualEntryConfirmSubmissionCommand = makeCommand(
  'manualEntryConfirmSubmissionCommand',
  async (getState, dispatch) => {
    for (const { fields } of selectManualEntryNewSubmissionSimplified(getState())) {
      for (const field of fields) checkField(field, dispatch);
    }
    if (!selectManualEntryHasInvalidUserValues(getState())) {
      dispatch(globalNavigate(KorvaneManualEntryPaths.confirmSubmission));
    }
  },
);

/** Only a formula that says no makes a value fail. While a value is missing there is no new verdict. */
function checkField(field: ManualEntryEditableField, dispatch: Dispatch): void {
  const { dataInputId, fieldType, fieldValue, validationFormula, variables, failedValidation } = field;
  // Only a number that the operator may enter is checked. Nobody could correct any other value: "Confirm" would do
  // nothing, and not say why.
  const isOpen = fieldType === ManualEntryFieldType.number && !field.previousRef && !field.localCalculatedDataInput;
  if (!isOpen || !validationFormula || !variables || fieldValue === undefined || fieldValue === '') return;
  if (Object.values(variables).includes(undefined)) return;
  const isWrong = validateManualEntryFormula(validationFormula, { ...variables, x: fieldValue }) === false;
  // An unchanged verdict is not stored, or a value that the operator has only looked at would count as his own.
  if (isWrong === failedValidation) return;
  dispatch(manualEntryUpdateFieldOfSubmission({ dataInputId, fieldType, fieldValue, failedValidation: isWrong }));
}
