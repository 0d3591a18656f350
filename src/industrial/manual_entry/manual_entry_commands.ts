import type { Action } from '#core/actions.ts';
import type { Command } from '#core/commands.ts';
import { makeCommand } from '#core/commands.ts';
import { validateManualEntryFormula } from '#industrial/manual_entry/formulas.ts';
import type { ManualEntryFieldValidation } from '#industrial/manual_entry/manual_entry_actions.ts';
import { manualEntryUpdateFieldOfSubmission } from '#industrial/manual_entry/manual_entry_actions.ts';
import { selectManualEntryNewSubmissionSimplified } from '#industrial/manual_entry/new_submission_selectors.ts';

/**
 * Checks an entered value, within the turn in which it is asked for: the next press may submit the value. Only a formula
 * that says no makes it fail; one that has no answer lets it pass.
 */
export function manualEntryValidateUserInputCommand({ payload }: Action<ManualEntryFieldValidation>): Command {
  return makeCommand('manualEntryValidateUserInputCommand', async (getState, dispatch) => {
    const { dataInputId, fieldType, fieldValue, validationFormula, variables } = payload;
    if (fieldValue === undefined || fieldValue === '' || Object.values(variables).includes(undefined)) return;
    const field = selectManualEntryNewSubmissionSimplified(getState())
      .flatMap(({ fields }) => fields)
      .find((other) => other.dataInputId === dataInputId);
    // The verdict carries the value, and must not put back one that has been changed meanwhile.
    if (field?.fieldValue !== fieldValue) return;
    const verdict = validateManualEntryFormula(validationFormula, { ...variables, x: fieldValue });
    dispatch(
      manualEntryUpdateFieldOfSubmission({ dataInputId, fieldType, fieldValue, failedValidation: verdict === false }),
    );
  });
}
