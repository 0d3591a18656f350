import { StyleSheet } from 'react-native';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { borderRadii, distances, heights } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

interface SigninButtonProps extends ThemedProps {
  readonly label: string;
  /** The form holds enough to try. */
  readonly isFilled: boolean;
  readonly isLocked: boolean;
  readonly onPress: () => void;
  readonly testID: string;
}

export function SigninButton({ label, isFilled, isLocked, onPress, testID, theme }: SigninButtonProps) {
  return (
    <GlobalTouchableComponent
      disabled={!isFilled || isLocked}
      onPress={onPress}
      style={[styles[theme].bar, !isFilled && styles[theme].grey]}
      testID={testID}
    >
      <GlobalTextComponent
        fontColor={isFilled ? colors.white : themedColors[theme].gray800}
        fontWeight="medium"
        textAlign="center"
      >
        {label}
      </GlobalTextComponent>
    </GlobalTouchableComponent>
  );
}

const styles = createThemedObject(({ blue, gray200 }) =>
  StyleSheet.create({
    bar: {
      backgroundColor: blue,
      borderRadius: borderRadii.medium,
      justifyContent: 'center',
      minHeight: heights.medium,
      paddingHorizontal: distances.regular,
    },
    grey: { backgroundColor: gray200 },
  }),
);
