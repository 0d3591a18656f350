/*
 * Draws a full-screen form: one text area below a bar with a button to dismiss and a button to
 * send. The text lives with the caller, going out through `onChange` and coming back as `value`,
 * and the two buttons likewise only report to it. Title and send label are fixed translations,
 * whereas the placeholder is the caller's `instructions`, shown as they are.
 */
import { StyleSheet } from 'react-native';
import type { GlobalModalInputProps } from '#design_system/choice_inputs/choice_inputs_types.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalTextAreaComponent } from '#design_system/text_inputs/global_text_area_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { SafeAreaView } from '#device/screen/safe_area.tsx';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

/** One text on a screen of its own, to be sent. */
function GlobalModalInput(props: GlobalModalInputProps & ThemedProps & TranslateProps) {
  // The bar stands outside the keyboard-avoiding view, so only the text area takes part in making
  // room for the keyboard. Whether the text may be sent is decided by the caller through
  // `submitIsDisabled`; an empty `value` is not looked at here.
  return (
    <SafeAreaView style={styles[props.theme].page}>
      <GlobalNavbarComponent
        leftButton="x"
        leftButtonOnPress={props.onDismiss}
        rightButton={props.translate('reusable-verb-send')}
        rightButtonDisabled={props.submitIsDisabled}
        rightButtonOnPress={props.onSubmit}
        title={props.translate('settings-label-sendFeedback')}
      />
      <GlobalKeyboardAvoidingViewComponent>
        <GlobalTextAreaComponent
          autoFocus
          onChange={props.onChange}
          placeholder={props.instructions}
          testID="global-modal-input-text"
          value={props.value}
        />
      </GlobalKeyboardAvoidingViewComponent>
    </SafeAreaView>
  );
}

const styles = createThemedObject((colors) =>
  StyleSheet.create({ page: { flex: 1, backgroundColor: colors.background } }),
);

/**
 * One short text and one long enough to wrap, used both as the value and as the placeholder.
 */
const texts = [
  'The map loads slowly.',
  'The map loads slowly when I open it for the first time in the morning. After that it is quick, until the next day. I have seen it on two phones, at home and in the yard.',
];

/**
 * The two wrappers supply `translate` and `theme`, which is why the samples name neither.
 */
export const GlobalModalInputComponent = makeDumbComponent<GlobalModalInputProps>({
  name: 'GlobalModalInput',
  component: withTranslate(withTheme(GlobalModalInput)),
  mocks: {
    value: texts,
    onChange: [() => {}],
    instructions: texts,
    onSubmit: [() => {}],
    submitIsDisabled: [false, true],
    onDismiss: [() => {}],
  },
});
