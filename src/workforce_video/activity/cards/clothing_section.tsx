/*
 * Draws the clothing part of the person card: a heading with a Clear button, then one row of color
 * swatches for the upper garment and one for the lower. It keeps no state of its own. The chosen
 * colors come in through the clothing prop, and presses go back out through the two callbacks, so
 * a swatch looks chosen only after the parent has passed down a new list. Both rows offer the same
 * colors in the same order.
 */
import type { ReactNode } from 'react';
import type { ViewStyle } from 'react-native';
import { ScrollView } from 'react-native';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { WHITE } from '#design_system/tokens/palette_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { useSidewaysWheel } from '#device/input/own_scrolling.ts';
import type { PersonDetectionParams } from '#workforce_video/activity/activity_types.ts';
import {
  CLOTHING_SEARCH_COLOR_CONFIGS,
  CLOTHING_SEARCH_COLORS,
} from '#workforce_video/activity/cards/clothing_colors_constants.ts';
import { workforceVideoFilterCardStyles } from '#workforce_video/activity/cards/filter_card_styles_constants.ts';
import { SvgWorkforceVideoPants, SvgWorkforceVideoShirt } from '#workforce_video/layout/sites_glyphs.tsx';

/**
 * The garment field is the key into the clothing prop, while name goes into test IDs and React
 * keys. The const assertion keeps the literal types, without which clothing[garment] would not
 * type-check.
 */
const garments = [
  { garment: 'clothingColorsUpper', name: 'upper', Icon: SvgWorkforceVideoShirt },
  { garment: 'clothingColorsLower', name: 'lower', Icon: SvgWorkforceVideoPants },
] as const;

interface Props extends ThemedProps {
  readonly clothing: PersonDetectionParams;
  /**
   * Called for a press on a chosen swatch as well as on an unchosen one, so the receiver has to
   * toggle the color and not just add it.
   */
  readonly onPressColor: (garment: keyof PersonDetectionParams, color: number) => void;
  readonly onClear: () => void;
}

/** The colors that a person must wear. */
export const ClothingSection = withTheme(function ClothingSection({ clothing, onPressColor, onClear, theme }: Props) {
  const styles = workforceVideoFilterCardStyles[theme];
  // One chosen color in either row is enough to darken the Clear label. The button stays pressable
  // when nothing is chosen.
  const isAnyChosen = garments.some(({ garment }) => clothing[garment].length > 0);

  // A plain function and not a component, because a component declared in here would be a new type
  // on each render and React would remount its swatches.
  function renderSwatch({ garment, name }: (typeof garments)[number], color: number) {
    // The numbers passed in are the keys of this same map, so the lookup finds an entry. The
    // optional chaining below is there because Map.get is typed as possibly undefined.
    const config = CLOTHING_SEARCH_COLOR_CONFIGS.get(color);
    // Sits between the base style and the chosen style in the style array, where later entries
    // win: the fill survives a choice, but the border color is replaced.
    const paint = { backgroundColor: config?.color, borderColor: config?.borderColor };
    return (
      <GlobalTouchableComponent
        key={color}
        accessibilityLabel={config?.name}
        aria-checked={clothing[garment].includes(color)}
        doNotDebounce
        onPress={() => onPressColor(garment, color)}
        role="checkbox"
        spokenName={config?.name}
        style={[styles.swatch, paint, clothing[garment].includes(color) && styles.chosenSwatch]}
        testID={`activity-clothing-${name}-${color}`}
      />
    );
  }

  return (
    <GlobalViewComponent style={styles.clothing}>
      <GlobalViewComponent style={styles.row}>
        <GlobalTextComponent fontWeight="bold">Clothing</GlobalTextComponent>
        <GlobalViewComponent style={styles.beta}>
          <GlobalTextComponent fontColor={WHITE} fontSize="xs" fontWeight="bold">
            BETA
          </GlobalTextComponent>
        </GlobalViewComponent>
        <GlobalViewComponent style={flexOne} />
        <GlobalTouchableComponent onPress={onClear} testID="activity-clothing-clear">
          <GlobalTextComponent fontColor={themedColors[theme][isAnyChosen ? 'black' : 'gray500']}>
            Clear
          </GlobalTextComponent>
        </GlobalTouchableComponent>
      </GlobalViewComponent>
      {garments.map((row) => (
        <GlobalViewComponent key={row.name} style={styles.row}>
          <row.Icon size="large" />
          <SwatchRow style={styles.swatches}>
            {CLOTHING_SEARCH_COLORS.map((color) => renderSwatch(row, color))}
          </SwatchRow>
        </GlobalViewComponent>
      ))}
    </GlobalViewComponent>
  );
});

/**
 * A component of its own so that each garment's row calls the wheel hook for itself and has its
 * own ref. The passed style goes on the scrolled content, where the gap and padding belong, while
 * the scroll view itself fills the width beside the icon.
 */
function SwatchRow({ style, children }: { readonly style: ViewStyle; readonly children: ReactNode }) {
  return (
    <ScrollView
      ref={useSidewaysWheel()}
      contentContainerStyle={style}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={flexOne}
    >
      {children}
    </ScrollView>
  );
}
