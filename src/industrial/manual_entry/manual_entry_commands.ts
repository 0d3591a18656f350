import type { RootState } from '#app/root_state.ts';
import type { Action } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { validateManualEntryFormula } from '#industrial/manual_entry/formulas.ts';
import type {
  ManualEntryFieldUpdate,
  ManualEntryFieldValidation,
} from '#industrial/manual_entry/manual_entry_actions.ts';
import { manualEntryUpdateFieldOfSubmission } from '#industrial/manual_entry/manual_entry_actions.ts';
import type { ManualEntryEditableField } from '#industrial/manual_entry/manual_entry_types.ts';
import { ManualEntryFieldType } from '#industrial/manual_entry/manual_entry_types.ts';
import { selectManualEntryNewSubmissionSimplified } from '#industrial/manual_entry/new_submission_selectors.ts';
import { KorvaneManualEntryPaths } from '#navigation/industrial_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';

/** Checks an entered value, within the turn in which it is asked for: the next press may submit the value. */
export function manualEntryValidateUserInputCommand({ payload }: Action<ManualEntryFieldValidation>): Command {
  return makeCommand('manualEntryValidateUserInputCommand', async (getState, dispatch) => {
    const field = fieldsOfForm(getState()).find(({ dataInputId }) => dataInputId === payload.dataInputId);
    // The verdict carries the value, and must not put back one that has been changed meanwhile.
    if (field?.fieldValue !== payload.fieldValue) return;
    const verdict = judge(payload);
    if (verdict) dispatch(manualEntryUpdateFieldOfSubmission(verdict));
  });
}

/** A value may never have been left: the app ended while it was typed, or it is the former reading, untouched. */
export const manualEntryConfirmSubmissionCommand = makeCommand(
  'manualEntryConfirmSubmissionCommand',
  async (getState, dispatch) => {
    let isAnyWrong = false;
    for (const field of fieldsOfForm(getState())) {
      const { fieldType, previousRef, localCalculatedDataInput, validationFormula, variables } = field;
      // The others can't be corrected, and a calculated one shows no refusal: "Confirm" would do nothing, and not say why.
      const isEntered = !previousRef && !localCalculatedDataInput;
      const hasLimits = fieldType === ManualEntryFieldType.number && isEntered && validationFormula && variables;
      const verdict = hasLimits ? judge({ ...field, validationFormula, variables }) : undefined;
      if (verdict && verdict.failedValidation !== field.failedValidation) {
        dispatch(manualEntryUpdateFieldOfSubmission(verdict));
      }
      isAnyWrong ||= verdict?.failedValidation ?? field.failedValidation;
    }
    if (!isAnyWrong) dispatch(globalNavigate(KorvaneManualEntryPaths.confirmSubmission));
  },
);

function fieldsOfForm(state: RootState): readonly ManualEntryEditableField[] {
  return selectManualEntryNewSubmissionSimplified(state).flatMap(({ fields }) => fields);
}

/** Only a formula that says no makes a value fail; one that has no answer lets it pass. Nothing where a value is missing. */
function judge(validation: ManualEntryFieldValidation): Required<ManualEntryFieldUpdate> | undefined {
  const { dataInputId, fieldType, fieldValue, validationFormula, variables } = validation;
  if (fieldValue === undefined || fieldValue === '' || Object.values(variables).includes(undefined)) return undefined;
  const holds = validateManualEntryFormula(validationFormula, { ...variables, x: fieldValue });
  return { dataInputId, fieldType, fieldValue, failedValidation: holds === false };
}
