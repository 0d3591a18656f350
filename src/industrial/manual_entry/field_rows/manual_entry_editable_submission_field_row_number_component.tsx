/*
 * Takes a number as text in the notation of the device's locale, and passes on what it reads at
 * each keystroke. `useTypedNumber` keeps the raw text while the operator types and calls
 * `onValidate` once he is done, on blur or when the field is unmounted. The verdict comes back as
 * `failedValidation`, which colours the input and makes `Problem` show the formula. A circular
 * formula is reported there as well, whatever the verdict.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { deviceLocale } from '#device/system/locale.ts';
import {
  describeFormula,
  isBeginningOfNumber,
  readEnteredNumber,
  writeEnteredNumber,
} from '#industrial/manual_entry/field_rows/entered_numbers.ts';
import { fieldRowMocks } from '#industrial/manual_entry/field_rows/field_row_mocks.ts';
import type { ManualEntryFieldRowProps } from '#industrial/manual_entry/field_rows/field_row_types.ts';
import { failedValidationTextColor, LabelledField } from '#industrial/manual_entry/field_rows/labelled_field.tsx';

function ManualEntryEditableSubmissionFieldRowNumber(props: ManualEntryFieldRowProps & ThemedProps) {
  // `previousRef` disables the input and greys the units next to it.
  const { fieldName, displayUnits, previousRef, dataInputId, failedValidation, theme } = props;
  const { black, gray800 } = themedColors[theme];
  const { shownText, type, focus, leave } = useTypedNumber(props);
  return (
    <LabelledField hasFailed={failedValidation} name={fieldName}>
      <GlobalViewComponent style={styles.line}>
        <GlobalViewComponent style={styles.input}>
          <GlobalTextInputComponent
            accessibilityLabel={fieldName}
            containerStyle={failedValidation && styles.failedInput}
            disabled={previousRef}
            inputStyle={failedValidation && styles.failedText}
            keyboardType="numbers-and-punctuation"
            onBlur={leave}
            onChangeText={type}
            onFocus={focus}
            testID={`manual-entry-field-${dataInputId}`}
            value={shownText}
          />
        </GlobalViewComponent>
        {displayUnits !== '' && (
          <GlobalViewComponent style={styles.units}>
            <GlobalTextComponent fontColor={previousRef ? gray800 : black} fontSize="regular" fontWeight="medium">
              {displayUnits}
            </GlobalTextComponent>
          </GlobalViewComponent>
        )}
      </GlobalViewComponent>
      <Problem {...props} />
    </LabelledField>
  );
}

/**
 * While a number is being typed its text stays as it is: "12." would turn into "12", and the 5 that follows would make it
 * 125. The number is checked when the operator leaves the field, whichever way he leaves it.
 */
function useTypedNumber({ fieldValue, variables, validationFormula, onChange, onValidate }: ManualEntryFieldRowProps) {
  // Undefined means that nothing is being typed, and the field shows the parent's value.
  const [draft, setDraft] = useState<string>();
  const read = (text: string) => readEnteredNumber(text, deviceLocale.current);
  // The draft counts only as long as it agrees with the parent's value. "12." reads as 12 and is
  // kept while `fieldValue` is 12; a lone beginning of a number is kept although it may have no
  // value yet. If the value becomes 15 from elsewhere, the draft "12." gives way to the written
  // 15.
  const isDraftHeld = draft !== undefined && (read(draft) === fieldValue || isBeginningOfNumber(draft));
  const shownText = isDraftHeld ? draft : writeEnteredNumber(fieldValue, deviceLocale.current);

  const check = () => {
    // The number is read from the text on display, not from `fieldValue`. Comparing with undefined
    // lets 0 be checked like any other number, while text without a number, or a field without
    // variables or a formula, is left unchecked.
    const number = read(shownText);
    if (number !== undefined && variables && validationFormula) onValidate(variables, validationFormula, number);
  };
  // The unmount cleanup below is created once and would otherwise keep the `check` of the first
  // render, with the text and formula of that time. This ref is renewed after each render, so the
  // cleanup checks the latest text.
  const latestCheck = useRef(check);
  useEffect(() => {
    latestCheck.current = check;
  });
  // Tells the cleanup whether a blur is still due. Without it, a field that was left in the
  // ordinary way would be validated a second time when the page closes.
  const isInUse = useRef(false);
  useEffect(
    () => () => {
      // The phone's back button takes the page away under the field, which then never loses its focus.
      if (isInUse.current) latestCheck.current();
    },
    [],
  );

  return {
    shownText,
    // The draft and the parent's value are set together, so that they agree at the next render.
    // Text that isn't a number yet passes on whatever `read` makes of it.
    type(text: string) {
      setDraft(text);
      onChange(read(text));
    },
    focus() {
      isInUse.current = true;
    },
    // Dropping the draft makes the field show the number as `writeEnteredNumber` writes it, so
    // "12." becomes the plain 12. `check` still sees the typed text, because `shownText` belongs
    // to the render in which this function was made.
    leave() {
      isInUse.current = false;
      setDraft(undefined);
      check();
    },
  };
}

/** What keeps the field from having a value, or from being submitted with it. */
function Problem(props: ManualEntryFieldRowProps) {
  const { validationFormula = '', variables = {}, failedValidation } = props;
  // This comes before the verdict: a formula that refers to itself is the problem to tell, even if
  // a validation has failed too.
  if (props.isCircular) {
    return <ProblemText explanation="Please contact your administrator" title="The formula refers to itself" />;
  }
  // An undefined verdict shows nothing, just like false.
  if (!failedValidation) return null;
  return (
    <ProblemText
      explanation="Your value ( x ) must satisfy the formula"
      title={`Error in ${describeFormula(validationFormula, variables)}`}
    />
  );
}

function ProblemText({ title, explanation }: { readonly title: string; readonly explanation: string }) {
  return (
    <GlobalViewComponent>
      <GlobalTextComponent fontColor={failedValidationTextColor} fontSize="regular" fontWeight="bold">
        {title}
      </GlobalTextComponent>
      <GlobalTextComponent fontColor={failedValidationTextColor} fontSize="regular" fontWeight="normal">
        {explanation}
      </GlobalTextComponent>
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  line: { alignItems: 'center', flexDirection: 'row', gap: distances.small },
  input: { flex: 1 },
  // The inputs above each other end at one line, whatever their units.
  units: { minWidth: distances.xxl },
  failedInput: { backgroundColor: '#E8383E' },
  failedText: { color: colors.white },
});

/**
 * The mocked 118 lies above the `high` of 110, so it suits the failed state.
 */
export const ManualEntryEditableSubmissionFieldRowNumberComponent = makeDumbComponent<ManualEntryFieldRowProps>({
  name: 'ManualEntryEditableSubmissionFieldRowNumber',
  component: withTheme(ManualEntryEditableSubmissionFieldRowNumber),
  mocks: {
    ...fieldRowMocks,
    fieldName: ['Pressure'],
    fieldType: ['Number'],
    fieldValue: [118, undefined],
    displayUnits: ['PSI'],
    validationFormula: ['x >= low && x <= high'],
    variables: [{ low: 90, high: 110 }],
    failedValidation: [false, true],
    isCircular: [false, true],
  },
});
