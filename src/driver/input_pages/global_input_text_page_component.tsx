/*
 * Draws the page on which one text is typed, and hands the result back through the callbacks of
 * the active input form. The store supplies the form's value, limits, suggestions and callbacks as
 * props. The text itself lives in component state and is copied to the store at each change, so
 * that a page mounted again can resume from it. The submit button and a pressed suggestion share
 * one path: `onComplete`, then `onBack`, then the pop of the navigation. The back arrow takes the
 * same way out without `onComplete`.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { InputPageFrame, inputPageStyles, validatorTextColors } from '#driver/input_pages/input_page_frame.tsx';
import { isWithinLimits, matchingSuggestions } from '#driver/input_pages/text_form_rules.ts';
import { TextMetadata } from '#driver/input_pages/text_metadata.tsx';
import { TextSuggestions } from '#driver/input_pages/text_suggestions.tsx';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';
import {
  globalToggleActiveInputTextFormCheckbox,
  globalTypeInActiveInputForm,
} from '#frame/forms/active_input_form_actions.ts';
import {
  selectGlobalActiveInputFormName,
  selectGlobalActiveInputFormOnBack,
  selectGlobalActiveInputFormOnComplete,
  selectGlobalActiveInputFormSubmitButtonText,
  selectGlobalActiveInputFormTextAdditionalTextTranslatorKeys,
  selectGlobalActiveInputFormTextCharacterLimit,
  selectGlobalActiveInputFormTextCharacterLimitTranslatorKey,
  selectGlobalActiveInputFormTextCharacterMin,
  selectGlobalActiveInputFormTextCheckboxOnPress,
  selectGlobalActiveInputFormTextCheckboxText,
  selectGlobalActiveInputFormTextChecked,
  selectGlobalActiveInputFormTextIgnoreLeadingWhiteSpaceInCharCount,
  selectGlobalActiveInputFormTextMultiline,
  selectGlobalActiveInputFormTextPlaceholder,
  selectGlobalActiveInputFormTextSuggestions,
  selectGlobalActiveInputFormTypedText,
  selectGlobalActiveInputFormValidator,
  selectGlobalActiveInputFormValue,
} from '#frame/forms/active_input_form_selectors.ts';
import type { ActiveInputFormState, TextFormDetails } from '#frame/forms/active_input_form_state.ts';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';

/**
 * The details of a text form lie flat beside the other props, because each comes from a selector
 * of its own. That also lets `isWithinLimits` and `TextMetadata` take these props as they are.
 */
interface Props
  extends Omit<ActiveInputFormState, 'textFormDetails' | 'numberFormDetails'>,
    TextFormDetails,
    ThemedProps,
    TranslateProps {
  readonly name: string;
  readonly isWizardActive: boolean;
  /**
   * Copies the typed text to the store, from where it returns as `typedText` when the page is
   * mounted again.
   */
  readonly keepText: (text: string) => void;
  readonly popNavigation: () => void;
  /**
   * Flips the form's `checked` in the store; the page holds no checkbox state of its own.
   */
  readonly toggleCheckbox: () => void;
}

/** Edits the text that the active input form describes. */
function GlobalInputTextPage(props: Props) {
  const { onComplete, onBack, validator, checkboxOnPress, theme, translate } = props;
  // A form without a value gives the empty text, so the field gets a string from the start and an
  // untouched field equals `formText`, which keeps the reset icon hidden.
  const formText = props.value ? String(props.value) : '';
  // `??` lets an emptied field win over the form's value: with the value "ABC" and a kept text of
  // "", the page comes back empty. The initial value is read at the first render only, so later
  // changes of the props don't overwrite what is being typed.
  const [text, setText] = useState(props.typedText ?? formText);
  // Both writes are needed: the state redraws the field at once, and the copy in the store
  // outlives the component. The reset icon goes through here as well, so the kept text follows a
  // reset.
  const change = (typed: string) => {
    setText(typed);
    props.keepText(typed);
  };
  // A form without suggestions gives an empty list, and then the notes on the length are drawn.
  // The two never show together: while at least one suggestion matches, it takes their place.
  const suggestions = matchingSuggestions(text, props.suggestions ?? []);

  // The form hears of the departure before the page is popped. `onBack` may be missing; the pop
  // happens either way.
  const leave = () => {
    onBack?.();
    props.popNavigation();
  };
  // The text comes as an argument because a pressed suggestion was never written to `text`.
  // Nothing is checked here: the limits and the validator act only by disabling the button, so a
  // suggestion is accepted even if it is shorter than `characterMin`.
  const submit = (submitted: string) => {
    onComplete?.(submitted);
    leave();
  };

  // A validator of the form replaces the length limits rather than adding to them. An empty
  // `submitButtonText` falls back to the translated label, just as a missing one does.
  return (
    <InputPageFrame
      navbarColor={props.isWizardActive ? 'primary' : undefined}
      onBack={leave}
      submitButton={{
        accessibilityLabel: 'globalInputTextPage_confirm_button',
        isDisabled: !(validator ? validator(text) : isWithinLimits(text, props)),
        label: props.submitButtonText || translate('reusable-verb-select'),
        onPress: () => submit(text),
        testID: 'globalInputTextPage-confirm-button',
      }}
      testID="GlobalInputTextPage"
      title={props.name}
    >
      <GlobalViewComponent style={flexOne}>
        <GlobalTextInputComponent
          accessibilityLabel="globalInputTextPage_input_value"
          autoFocus
          containerStyle={inputPageStyles.input}
          IconRight={
            text === formText ? undefined : (
              <GlobalIconComponent set="MaterialIcon" name="cancel" color={themedColors[theme].gray800} />
            )
          }
          iconRightOnPress={() => change(formText)}
          multiline={props.multiline ?? false}
          onChangeText={change}
          placeholder={props.placeholder}
          spokenName={props.name}
          testID="globalInputTextPage-text-input"
          value={text}
        />
        {checkboxOnPress && (
          <GlobalSelectableRowComponent
            header={props.checkboxText}
            onPress={() => {
              // The new mark comes from the store's `checked`, not from the form's handler, which
              // is called without arguments. The row exists only if the form has such a handler; a
              // `checkboxText` alone draws nothing.
              props.toggleCheckbox();
              checkboxOnPress();
            }}
            selectState={props.checked ? 'selected' : 'unselected'}
            style="check"
            testID="globalInputTextPage-checkbox"
          />
        )}
        {suggestions.length > 0 ? (
          <TextSuggestions onSelect={submit} suggestions={suggestions} theme={theme} />
        ) : (
          <TextMetadata {...props} text={text} theme={theme} />
        )}
      </GlobalViewComponent>
      {props.additionalTextTranslatorKeys?.map((key) => (
        <GlobalViewComponent key={key} style={styles.additionalText}>
          <GlobalTextComponent fontColor={validatorTextColors[theme].validatorText} id={key} />
        </GlobalViewComponent>
      ))}
    </InputPageFrame>
  );
}

const styles = StyleSheet.create({ additionalText: { padding: distances.large } });

/**
 * The two wrappers supply `translate` and `theme`, which is why neither is selected here. A new
 * detail of the form needs its own entry under `selectors` to reach the page. In the mocks, each
 * list holds alternative values for one prop, with `undefined` for a detail that a form may leave
 * out.
 */
export const GlobalInputTextPageComponent = makeConnectedComponent({
  name: 'GlobalInputTextPage',
  component: withTranslate(withTheme(GlobalInputTextPage)),
  selectors: {
    name: selectGlobalActiveInputFormName,
    value: selectGlobalActiveInputFormValue,
    typedText: selectGlobalActiveInputFormTypedText,
    submitButtonText: selectGlobalActiveInputFormSubmitButtonText,
    onComplete: selectGlobalActiveInputFormOnComplete,
    onBack: selectGlobalActiveInputFormOnBack,
    validator: selectGlobalActiveInputFormValidator,
    multiline: selectGlobalActiveInputFormTextMultiline,
    placeholder: selectGlobalActiveInputFormTextPlaceholder,
    suggestions: selectGlobalActiveInputFormTextSuggestions,
    characterLimit: selectGlobalActiveInputFormTextCharacterLimit,
    characterLimitTranslatorKey: selectGlobalActiveInputFormTextCharacterLimitTranslatorKey,
    characterMin: selectGlobalActiveInputFormTextCharacterMin,
    ignoreLeadingWhiteSpaceInCharCount: selectGlobalActiveInputFormTextIgnoreLeadingWhiteSpaceInCharCount,
    checkboxText: selectGlobalActiveInputFormTextCheckboxText,
    checkboxOnPress: selectGlobalActiveInputFormTextCheckboxOnPress,
    checked: selectGlobalActiveInputFormTextChecked,
    additionalTextTranslatorKeys: selectGlobalActiveInputFormTextAdditionalTextTranslatorKeys,
    isWizardActive: selectDriverCurrentWizardIsActive,
  },
  mapDispatchToProps: {
    keepText: globalTypeInActiveInputForm,
    popNavigation: globalPopNavigation,
    toggleCheckbox: globalToggleActiveInputTextFormCheckbox,
  },
  mocks: {
    name: ['Enter location'],
    value: [undefined, 'Springfield, IL'],
    placeholder: ['City and state'],
    suggestions: [['Springfield, IL', 'Shelbyville, IL'], undefined],
    multiline: [false, true],
    characterLimit: [undefined, 60],
    popNavigation: [() => {}],
    toggleCheckbox: [() => {}],
  },
});
