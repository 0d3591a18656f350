import { useContext } from 'react';
import { StyleSheet } from 'react-native';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { GlobalTextInputProps } from '#design_system/text_inputs/text_inputs_types.ts';
import { Theme } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { ThemeContext } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths } from '#design_system/tokens/spacing_constants.ts';

/** A field for a name or a password: the phone neither corrects nor capitalises it, and its keyboard stays. */
export function CredentialField(props: GlobalTextInputProps) {
  const theme = useContext(ThemeContext);
  return (
    <GlobalTextInputComponent
      autoCapitalize="none"
      autoCorrect={false}
      blurOnSubmit={props.returnKeyType !== 'next'}
      containerStyle={credentialFieldStyles[theme].field}
      {...props}
    />
  );
}

/** What support staff type in place of the driver's password. Only they read it, in English. */
export const ONE_TIME_TOKEN_LABEL = 'One-Time Token (from cloud dashboard)';

export const credentialFieldStyles = createThemedObject((colors, _dayColors, theme) =>
  StyleSheet.create({
    field: { backgroundColor: theme === Theme.night ? colors.neutral200 : colors.white, borderRadius: 0 },
    /** Around the fields and the dividers between them. */
    block: {
      borderColor: colors.gray300,
      borderRadius: borderRadii.medium,
      borderWidth: borderWidths.small,
      overflow: 'hidden',
    },
    divider: { backgroundColor: colors.gray300, height: borderWidths.small },
  }),
);
