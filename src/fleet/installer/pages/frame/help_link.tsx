/*
 * Draws a piece of themed blue text that opens a given link when pressed.
 */
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import type { FontWeight } from '#design_system/tokens/type_constants.ts';
import { navigateToLink } from '#fleet/vehicle_details/outside_links.ts';

interface Props extends ThemedProps {
  readonly url: string;
  readonly text: string;
  readonly fontWeight?: FontWeight;
}

/**
 * The press handler is a closure so that navigateToLink receives the url and not the press event.
 * The weight is light unless the caller sets one.
 */
export function HelpLink({ url, text, fontWeight = 'light', theme }: Props) {
  return (
    <GlobalTextComponent
      fontColor={themedColors[theme].blue}
      fontSize="regular"
      fontWeight={fontWeight}
      onPress={() => navigateToLink(url)}
    >
      {text}
    </GlobalTextComponent>
  );
}
