/*
 * Draws a red bar with a mail icon and a prompt, pressable as a whole. It keeps no state and knows
 * nothing of the edits themselves: a press goes straight to the caller's `onPress`, and the theme
 * from `withTheme` picks the style sheet.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

interface DriverHosReviewCarrierEditsButtonProps {
  readonly onPress: () => void;
}

/** Says that edits of the carrier wait for the driver's answer. */
function DriverHosReviewCarrierEditsButton({ onPress, theme }: DriverHosReviewCarrierEditsButtonProps & ThemedProps) {
  // The prompt goes in as a translation key through `id`, so this component needs no `translate`
  // of its own.
  return (
    <GlobalTouchableComponent
      onPress={onPress}
      style={styles[theme].bar}
      testID="driver-hos-review-carrier-edits-button"
    >
      <GlobalIconComponent color={colors.white} name="mail-outline" set="MaterialIcon" size={25} />
      <GlobalTextComponent
        fontColor={colors.white}
        fontSize="regular"
        fontWeight="medium"
        id="hos-prompt-reviewCarrierEdits"
        numberOfLines={2}
      />
    </GlobalTouchableComponent>
  );
}

/**
 * The height is fixed and doesn't grow with the text, so a long translation has to fit in the two
 * lines that `numberOfLines` allows. The red follows the theme, while icon and text stay white in
 * both.
 */
const styles = createThemedObject(({ red }) =>
  StyleSheet.create({
    bar: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: distances.small,
      height: 55,
      paddingHorizontal: distances.regular,
      backgroundColor: red,
    },
  }),
);

export const DriverHosReviewCarrierEditsButtonComponent = makeDumbComponent<DriverHosReviewCarrierEditsButtonProps>({
  name: 'DriverHosReviewCarrierEditsButton',
  component: withTheme(DriverHosReviewCarrierEditsButton),
  mocks: { onPress: [() => {}] },
});
