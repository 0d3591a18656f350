import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { ActiveInputFormState } from '#frame/forms/active_input_form_state.ts';

/** Describes the next input page; nothing of the one before it survives. */
export const globalUpdateActiveInputForm = makeSimpleActionCreator<Partial<ActiveInputFormState>>(
  'GLOBAL_UPDATE_ACTIVE_INPUT_FORM',
);

export const globalTypeInActiveInputForm = makeSimpleActionCreator<string>('GLOBAL_TYPE_IN_ACTIVE_INPUT_FORM');

export const globalToggleActiveInputTextFormCheckbox = makePayloadlessActionCreator(
  'GLOBAL_TOGGLE_ACTIVE_INPUT_TEXT_FORM_CHECKBOX',
);
