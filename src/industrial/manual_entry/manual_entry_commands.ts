import type { RootState } from '#app/root_state.ts';
import type { Action } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import type { ManualEntryFieldValidation } from '#industrial/manual_entry/manual_entry_actions.ts';
import { manualEntryJudgeFieldOfSubmission } from '#industrial/manual_entry/manual_entry_actions.ts';
import type { ManualEntryEditableField } from '#industrial/manual_entry/manual_entry_types.ts';
import { selectManualEntryNewSubmissionSimplified } from '#industrial/manual_entry/new_submission_selectors.ts';
import { describeJudged, judgeField, judgeValue } from '#industrial/manual_entry/value_verdicts.ts';
import { KorvaneManualEntryPaths } from '#navigation/industrial_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';

/** Checks an entered value, within the turn in which it is asked for: the next press may submit the value. */
export function manualEntryValidateUserInputCommand({ payload }: Action<ManualEntryFieldValidation>): Command {
  return makeCommand('manualEntryValidateUserInputCommand', async (getState, dispatch) => {
    const field = fieldsOfForm(getState()).find(({ dataInputId }) => dataInputId === payload.dataInputId);
    // It may have been changed meanwhile.
    if (field?.fieldValue !== payload.fieldValue) return;
    const isSound = judgeValue(payload);
    if (isSound !== undefined) dispatch(makeVerdict({ ...field, ...payload }, isSound));
  });
}

/** A value may never have been left: the app ended while it was typed, or it is the former reading, untouched. */
export const manualEntryConfirmSubmissionCommand = makeCommand(
  'manualEntryConfirmSubmissionCommand',
  async (getState, dispatch) => {
    let isAnyWrong = false;
    for (const field of fieldsOfForm(getState())) {
      const isSound = judgeField(field);
      if (isSound === field.failedValidation) dispatch(makeVerdict(field, isSound));
      isAnyWrong ||= isSound === undefined ? field.failedValidation : !isSound;
    }
    if (!isAnyWrong) dispatch(globalNavigate(KorvaneManualEntryPaths.confirmSubmission));
  },
);

function fieldsOfForm(state: RootState): readonly ManualEntryEditableField[] {
  return selectManualEntryNewSubmissionSimplified(state).flatMap(({ fields }) => fields);
}

function makeVerdict(field: Parameters<typeof describeJudged>[0] & { readonly dataInputId: number }, isSound: boolean) {
  const judged = describeJudged(field);
  return manualEntryJudgeFieldOfSubmission({ dataInputId: field.dataInputId, failedValidation: !isSound, judged });
}
