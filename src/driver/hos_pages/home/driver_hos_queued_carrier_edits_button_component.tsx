/*
 * Draws a full-width bar with a centred prompt about queued edits of the carrier, pressable as a
 * whole. It reads nothing from the store: the page that shows it decides when it appears and what
 * a press does.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

/**
 * Kept apart from the theme so that callers of the wrapped component are asked for the callback
 * alone.
 */
interface QueuedEditsButtonProps {
  readonly onPress: () => void;
}

export function DriverHosQueuedCarrierEditsButton({ onPress, theme }: QueuedEditsButtonProps & ThemedProps) {
  return (
    <GlobalTouchableComponent onPress={onPress} style={styles[theme].bar} testID="DriverHosQueuedCarrierEditsButton">
      <GlobalTextComponent
        fontColor={colors.white}
        fontSize="regular"
        fontWeight="medium"
        id="hos-prompt-queuedCarrierEdits"
        textAlign="center"
      />
    </GlobalTouchableComponent>
  );
}

/**
 * A minimum height, not a fixed one, lets the bar grow when a translation wraps onto a second
 * line. Only the background follows the theme, as the text is white in both.
 */
const styles = createThemedObject(({ gray500 }) =>
  StyleSheet.create({
    bar: { justifyContent: 'center', minHeight: 55, paddingHorizontal: distances.regular, backgroundColor: gray500 },
  }),
);

/**
 * The theme wrapper goes inside the factory, which is typed with the public props alone.
 */
export const DriverHosQueuedCarrierEditsButtonComponent = makeDumbComponent<QueuedEditsButtonProps>({
  name: 'DriverHosQueuedCarrierEditsButton',
  component: withTheme(DriverHosQueuedCarrierEditsButton),
  mocks: { onPress: [() => {}] },
});
