import type { Action } from '#core/store/actions.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import {
  globalToggleActiveInputTextFormCheckbox,
  globalTypeInActiveInputForm,
  globalUpdateActiveInputForm,
} from '#frame/forms/active_input_form_actions.ts';
import type { ActiveInputFormState } from '#frame/forms/active_input_form_state.ts';
import {
  initialGlobalActiveInputFormState,
  initialNumberFormDetailState,
  initialTextFormDetailState,
} from '#frame/forms/active_input_form_state.ts';

export function globalActiveInputFormReducer(state: ActiveInputFormState, action: Action): ActiveInputFormState {
  if (globalResetStateOnSignout.guard(action)) return initialGlobalActiveInputFormState;
  if (globalUpdateActiveInputForm.guard(action)) {
    const { textFormDetails, numberFormDetails } = action.payload;
    return {
      ...initialGlobalActiveInputFormState,
      ...action.payload,
      textFormDetails: { ...(textFormDetails ?? initialTextFormDetailState) },
      numberFormDetails: { ...(numberFormDetails ?? initialNumberFormDetailState) },
    };
  }
  if (globalTypeInActiveInputForm.guard(action)) return { ...state, typedText: action.payload };
  if (globalToggleActiveInputTextFormCheckbox.guard(action) && state.textFormDetails) {
    return { ...state, textFormDetails: { ...state.textFormDetails, checked: !state.textFormDetails.checked } };
  }
  return state;
}
