import type { TranslationKey } from '#localization/translations/english.ts';

/** The one value that the full-page text or number input edits. It holds functions and is never persisted. */
export interface ActiveInputFormState {
  /** The page's title. */
  readonly name: string | undefined;
  readonly value: string | number | undefined;
  /** What stands in the field, once it was touched: a message or an alert may lead away from the page, and back. */
  readonly typedText: string | undefined;
  readonly submitButtonText: string | undefined;
  /** Takes the entered text, also from the number page. */
  readonly onComplete: ((value: string) => void) | undefined;
  readonly onBack: (() => void) | undefined;
  /** Replaces the page's own rule. The number page asks it about the number. */
  readonly validator: ((value: string | number) => boolean) | undefined;
  readonly textFormDetails: TextFormDetails | undefined;
  readonly numberFormDetails: NumberFormDetails | undefined;
}

export interface TextFormDetails {
  readonly multiline?: boolean | undefined;
  readonly placeholder?: string | undefined;
  readonly suggestions?: readonly string[] | undefined;
  readonly characterLimit?: number | undefined;
  readonly characterLimitTranslatorKey?: TranslationKey | undefined;
  readonly characterMin?: number | undefined;
  readonly ignoreLeadingWhiteSpaceInCharCount?: boolean | undefined;
  readonly checkboxText?: string | undefined;
  /** Present when the page shows the checkbox. */
  readonly checkboxOnPress?: (() => void) | undefined;
  readonly checked?: boolean | undefined;
  readonly additionalTextTranslatorKeys?: readonly TranslationKey[] | undefined;
}

export interface NumberFormDetails {
  readonly placeholder?: string | undefined;
  readonly validatorText?: string | undefined;
  readonly maxNumDecimalPlaces?: number | undefined;
}

export const initialTextFormDetailState: TextFormDetails = { multiline: false };
export const initialNumberFormDetailState: NumberFormDetails = {};

export const initialGlobalActiveInputFormState: ActiveInputFormState = {
  name: undefined,
  value: undefined,
  typedText: undefined,
  submitButtonText: undefined,
  onComplete: () => {},
  onBack: () => {},
  validator: undefined,
  textFormDetails: initialTextFormDetailState,
  numberFormDetails: initialNumberFormDetailState,
};

export const mockGlobalActiveInputFormState: ActiveInputFormState = {
  ...initialGlobalActiveInputFormState,
  name: 'Test Form',
  submitButtonText: 'Submit your form',
};
