/*
 * Draws a multiline field that takes all the room its parent gives and leaves the text to its
 * caller. The caller's props go to TextField almost unchanged, while the theme adds the colors and
 * the look of the keyboard.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { GlobalTextAreaProps } from '#design_system/text_inputs/text_inputs_types.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { Theme } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { fontSizes, fontWeights } from '#design_system/tokens/type_constants.ts';
import { TextField } from '#device/input/text_field.tsx';

/** A text of several lines that fills its parent. */
function GlobalTextArea({ theme, onChange, textInputRef, ...fieldProps }: GlobalTextAreaProps & ThemedProps) {
  // The caller's props are spread first, so multiline, the colors and the style set after them
  // win. The handler and the ref are taken out beforehand because TextField knows them under other
  // names, onChangeText and ref.
  return (
    <GlobalViewComponent style={flexOne}>
      <TextField
        {...fieldProps}
        ref={textInputRef}
        keyboardAppearance={theme === Theme.night ? 'dark' : 'light'}
        multiline
        onChangeText={onChange}
        placeholderTextColor={themedColors[theme].gray800}
        style={styles[theme].text}
      />
    </GlobalViewComponent>
  );
}

/**
 * The flex lets the text fill the outer view. On Android a multiline field centers its text
 * vertically unless textAlignVertical says otherwise, so a short text would start halfway down.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    text: {
      ...fontWeights.normal,
      color: colors.black,
      flex: 1,
      fontSize: fontSizes.regular,
      padding: distances.large,
      textAlignVertical: 'top',
    },
  }),
);

export const GlobalTextAreaComponent = makeDumbComponent<GlobalTextAreaProps>({
  name: 'GlobalTextArea',
  component: withTheme(GlobalTextArea),
  mocks: {
    value: [undefined, 'A text', 'Two lines\nof text'],
    onChange: [() => {}],
    placeholder: ['What happened?', undefined],
    autoFocus: [false],
    scrollEnabled: [undefined, true, false],
    testID: ['global-text-area'],
  },
});
