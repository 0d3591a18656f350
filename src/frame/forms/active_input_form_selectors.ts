import { createSelector, EMPTY_OBJECT, selectState } from '#core/store/selectors.ts';
import type { ActiveInputFormState, NumberFormDetails, TextFormDetails } from '#frame/forms/active_input_form_state.ts';

export const selectGlobalActiveInputForm = createSelector(
  'selectGlobalActiveInputForm',
  selectState,
  (state) => state.globalActiveInputForm,
);

export const selectGlobalActiveInputFormName = createSelector(
  'selectGlobalActiveInputFormName',
  selectGlobalActiveInputForm,
  (form) => form.name || '',
);

export const selectGlobalActiveInputFormTextDetails = createSelector(
  'selectGlobalActiveInputFormTextDetails',
  selectGlobalActiveInputForm,
  (form): TextFormDetails => form.textFormDetails ?? EMPTY_OBJECT,
);

export const selectGlobalActiveInputFormNumberDetails = createSelector(
  'selectGlobalActiveInputFormNumberDetails',
  selectGlobalActiveInputForm,
  (form): NumberFormDetails => form.numberFormDetails ?? EMPTY_OBJECT,
);

function selectFormField<K extends keyof ActiveInputFormState>(name: string, field: K) {
  return createSelector(name, selectGlobalActiveInputForm, (form) => form[field]);
}

function selectTextField<K extends keyof TextFormDetails>(name: string, field: K) {
  return createSelector(name, selectGlobalActiveInputFormTextDetails, (details) => details[field]);
}

function selectNumberField<K extends keyof NumberFormDetails>(name: string, field: K) {
  return createSelector(name, selectGlobalActiveInputFormNumberDetails, (details) => details[field]);
}

export const selectGlobalActiveInputFormValue = selectFormField('selectGlobalActiveInputFormValue', 'value');
export const selectGlobalActiveInputFormTypedText = selectFormField(
  'selectGlobalActiveInputFormTypedText',
  'typedText',
);
export const selectGlobalActiveInputFormSubmitButtonText = selectFormField(
  'selectGlobalActiveInputFormSubmitButtonText',
  'submitButtonText',
);
export const selectGlobalActiveInputFormOnComplete = selectFormField(
  'selectGlobalActiveInputFormOnComplete',
  'onComplete',
);
export const selectGlobalActiveInputFormOnBack = selectFormField('selectGlobalActiveInputFormOnBack', 'onBack');
export const selectGlobalActiveInputFormValidator = selectFormField(
  'selectGlobalActiveInputFormValidator',
  'validator',
);

export const selectGlobalActiveInputFormTextMultiline = selectTextField(
  'selectGlobalActiveInputFormTextMultiline',
  'multiline',
);
export const selectGlobalActiveInputFormTextPlaceholder = selectTextField(
  'selectGlobalActiveInputFormTextPlaceholder',
  'placeholder',
);
export const selectGlobalActiveInputFormTextSuggestions = selectTextField(
  'selectGlobalActiveInputFormTextSuggestions',
  'suggestions',
);
export const selectGlobalActiveInputFormTextCharacterLimit = selectTextField(
  'selectGlobalActiveInputFormTextCharacterLimit',
  'characterLimit',
);
export const selectGlobalActiveInputFormTextCharacterLimitTranslatorKey = selectTextField(
  'selectGlobalActiveInputFormTextCharacterLimitTranslatorKey',
  'characterLimitTranslatorKey',
);
export const selectGlobalActiveInputFormTextCharacterMin = selectTextField(
  'selectGlobalActiveInputFormTextCharacterMin',
  'characterMin',
);
export const selectGlobalActiveInputFormTextIgnoreLeadingWhiteSpaceInCharCount = selectTextField(
  'selectGlobalActiveInputFormTextIgnoreLeadingWhiteSpaceInCharCount',
  'ignoreLeadingWhiteSpaceInCharCount',
);
export const selectGlobalActiveInputFormTextCheckboxText = selectTextField(
  'selectGlobalActiveInputFormTextCheckboxText',
  'checkboxText',
);
export const selectGlobalActiveInputFormTextCheckboxOnPress = selectTextField(
  'selectGlobalActiveInputFormTextCheckboxOnPress',
  'checkboxOnPress',
);
export const selectGlobalActiveInputFormTextChecked = selectTextField(
  'selectGlobalActiveInputFormTextChecked',
  'checked',
);
export const selectGlobalActiveInputFormTextAdditionalTextTranslatorKeys = selectTextField(
  'selectGlobalActiveInputFormTextAdditionalTextTranslatorKeys',
  'additionalTextTranslatorKeys',
);

export const selectGlobalActiveInputFormNumberPlaceholder = selectNumberField(
  'selectGlobalActiveInputFormNumberPlaceholder',
  'placeholder',
);
export const selectGlobalActiveInputFormNumberValidatorText = selectNumberField(
  'selectGlobalActiveInputFormNumberValidatorText',
  'validatorText',
);
export const selectGlobalActiveInputFormNumberMaxNumDecimalPlaces = selectNumberField(
  'selectGlobalActiveInputFormNumberMaxNumDecimalPlaces',
  'maxNumDecimalPlaces',
);
