/*
 * Lets the driver type a number and hands it to the form that asked for it. The active input form
 * in the store supplies the starting text, the rules and the callbacks. Each change goes both to
 * local state, which drives the field, and back to the store. The text is parsed and checked on
 * each render, and the result enables the submit button and colours the note. Submitting calls
 * `onComplete` and then leaves the page; going back only leaves it.
 */
import { useState } from 'react';
import { readTypedNumber } from '#core/texts/typed_number.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { deviceLocale } from '#device/system/locale.ts';
import { InputPageFrame, inputPageStyles, validatorTextColors } from '#driver/input_pages/input_page_frame.tsx';
import { hasDecimalPlacesWithin } from '#driver/input_pages/number_form_rules.ts';
import { globalTypeInActiveInputForm } from '#frame/forms/active_input_form_actions.ts';
import {
  selectGlobalActiveInputFormName,
  selectGlobalActiveInputFormNumberMaxNumDecimalPlaces,
  selectGlobalActiveInputFormNumberPlaceholder,
  selectGlobalActiveInputFormNumberValidatorText,
  selectGlobalActiveInputFormOnBack,
  selectGlobalActiveInputFormOnComplete,
  selectGlobalActiveInputFormSubmitButtonText,
  selectGlobalActiveInputFormTypedText,
  selectGlobalActiveInputFormValidator,
  selectGlobalActiveInputFormValue,
} from '#frame/forms/active_input_form_selectors.ts';
import type { ActiveInputFormState, NumberFormDetails } from '#frame/forms/active_input_form_state.ts';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';

/**
 * The number details lie flat among the props instead of nested in `numberFormDetails`, because
 * the connection below selects them one by one.
 */
interface Props
  extends Omit<ActiveInputFormState, 'textFormDetails' | 'numberFormDetails'>,
    NumberFormDetails,
    ThemedProps,
    TranslateProps {
  readonly name: string;
  readonly keepText: (text: string) => void;
  readonly popNavigation: () => void;
}

/** Edits the number that the active input form describes, and hands it back as a text that `Number` reads. */
function GlobalInputNumberPage(props: Props) {
  const { onComplete, onBack, theme } = props;
  // Read only when the page is made; later changes of these props do not reach the field. Text
  // typed earlier goes before the form's value, and `??` lets a typed '' count, so a field that
  // was emptied does not fill up again. Without typed text, 128400 starts as '128400' and an
  // undefined value as ''.
  const [text, setText] = useState(props.typedText ?? String(props.value ?? ''));
  const change = (typed: string) => {
    setText(typed);
    props.keepText(typed);
  };
  const isValid = isAccepted(text, props);
  const note = noteOf(props);

  // Serves both ways out, so `onBack` also runs after a submit: first `onComplete`, then `onBack`,
  // then the navigation.
  const leave = () => {
    onBack?.();
    props.popNavigation();
  };
  const submit = () => {
    const value = readNumber(text);
    if (value === undefined) return;
    // Text that `Number` reads to the same value goes on as typed, so '1.50' keeps its last 0 and
    // a blank field is handed on blank. '1,250', read as 1250 where the comma groups digits, is
    // NaN to `Number`, and so becomes '1250'.
    onComplete?.(Number(text) === value ? text : String(value));
    leave();
  };

  return (
    <InputPageFrame
      onBack={leave}
      submitButton={{ isDisabled: !isValid, label: props.submitButtonText || 'Select', onPress: submit }}
      testID="GlobalInputNumberPage"
      title={props.name}
    >
      <GlobalTextInputComponent
        autoFocus
        containerStyle={inputPageStyles.input}
        keyboardType="numeric"
        onChangeText={change}
        placeholder={props.placeholder}
        spokenName={props.name}
        value={text}
      />
      {note && (
        <GlobalViewComponent style={inputPageStyles.metadata}>
          <GlobalTextComponent
            dangerouslyInjectUntranslatedText={note}
            fontColor={validatorTextColors[theme][isValid ? 'validatorText' : 'validatorTextError']}
          />
        </GlobalViewComponent>
      )}
    </InputPageFrame>
  );
}

/** Blanks count as 0. */
function readNumber(text: string): number | undefined {
  // Undefined means that the text is no number. The separator comes from the device's locale,
  // since the same sign may group digits in one locale and mark decimals in another.
  return text.trim() ? readTypedNumber(text, deviceLocale.current.groupSeparator()) : 0;
}

/**
 * A form's own validator replaces the check of decimal places instead of adding to it, so it has
 * to limit them itself if that matters. A blank field reaches it as 0: a form that requires an
 * entry must refuse 0.
 */
function isAccepted(text: string, { validator, maxNumDecimalPlaces }: Props): boolean {
  const value = readNumber(text);
  if (value === undefined) return false;
  return validator ? validator(value) : hasDecimalPlacesWithin(value, maxNumDecimalPlaces);
}

function noteOf({ validatorText, maxNumDecimalPlaces, translate }: Props): string | undefined {
  // The form's own text goes first. The note on decimals appears only where that is missing or
  // empty and a limit is set; a limit of 0 still counts as one.
  if (validatorText || maxNumDecimalPlaces === undefined) return validatorText;
  const isPlural = maxNumDecimalPlaces > 1;
  return translate(`driverDocuments-numberField-maxDecimal${isPlural ? 'Plural' : 'Singular'}`, {
    number: maxNumDecimalPlaces,
  });
}

/**
 * A detail of the number form reaches the page only if it has a selector here.
 */
export const GlobalInputNumberPageComponent = makeConnectedComponent({
  name: 'GlobalInputNumberPage',
  component: withTranslate(withTheme(GlobalInputNumberPage)),
  selectors: {
    name: selectGlobalActiveInputFormName,
    value: selectGlobalActiveInputFormValue,
    typedText: selectGlobalActiveInputFormTypedText,
    submitButtonText: selectGlobalActiveInputFormSubmitButtonText,
    onComplete: selectGlobalActiveInputFormOnComplete,
    onBack: selectGlobalActiveInputFormOnBack,
    validator: selectGlobalActiveInputFormValidator,
    placeholder: selectGlobalActiveInputFormNumberPlaceholder,
    validatorText: selectGlobalActiveInputFormNumberValidatorText,
    maxNumDecimalPlaces: selectGlobalActiveInputFormNumberMaxNumDecimalPlaces,
  },
  mapDispatchToProps: { keepText: globalTypeInActiveInputForm, popNavigation: globalPopNavigation },
  mocks: {
    name: ['Enter odometer'],
    value: [undefined, 128_400],
    placeholder: ['0'],
    maxNumDecimalPlaces: [1, undefined],
    popNavigation: [() => {}],
  },
});
