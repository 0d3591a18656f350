/*
 * Holds the styles shared by the filter cards, their frame and the clothing section, built once
 * per theme and read by theme name. Colors that should follow the theme come from the callback's
 * argument. The mask's black and the white ring of a chosen swatch come straight from the palette
 * and are the same in every theme.
 */
import { StyleSheet } from 'react-native';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { BLACK, hexToRGB, WHITE } from '#design_system/tokens/palette_constants.ts';
import {
  borderRadii,
  borderWidths,
  distances,
  hairlineWidth,
  iconSizes,
} from '#design_system/tokens/spacing_constants.ts';

/**
 * Leaves a margin of half of distances.xxs on each side of a large icon. The time card uses it for
 * the disc behind its clock, whose icon is smaller still.
 */
export const CARD_ICON_DIAMETER = iconSizes.large + distances.xxs;

export const workforceVideoFilterCardStyles = createThemedObject(({ white, black, blue, neutral200, neutral300 }) => {
  // Sets a border color but no width, so it draws nothing alone. Whoever spreads it adds the side
  // it needs: the header its bottom, the footer its top, a time box all four.
  const rule = { borderColor: neutral300, padding: distances.regular };
  // Without the const assertion, 'center' and 'row' would widen to string once spread into the
  // styles below, and would no longer fit the style types.
  const row = { alignItems: 'center', flexDirection: 'row', gap: distances.small } as const;
  return StyleSheet.create({
    mask: { backgroundColor: hexToRGB(BLACK, 0.6), flex: 1 },
    card: {
      backgroundColor: white,
      borderTopLeftRadius: borderRadii.xl,
      borderTopRightRadius: borderRadii.xl,
      maxHeight: '100%',
      position: 'absolute',
      width: '100%',
    },
    row,
    header: { ...row, ...rule, borderBottomWidth: hairlineWidth },
    clear: {
      backgroundColor: neutral200,
      borderRadius: borderRadii.large,
      paddingHorizontal: distances.small,
      paddingVertical: distances.xs,
    },
    content: { gap: distances.regular, padding: distances.regular },
    footer: { ...rule, borderTopWidth: hairlineWidth },
    showEvents: {
      alignItems: 'center',
      backgroundColor: black,
      borderRadius: borderRadii.large,
      padding: distances.small,
    },
    toggle: { alignItems: 'flex-start', gap: distances.xs },
    clothing: {
      borderColor: neutral300,
      borderTopWidth: hairlineWidth,
      gap: distances.small,
      paddingTop: distances.regular,
    },
    beta: {
      backgroundColor: blue,
      borderRadius: borderRadii.medium,
      paddingHorizontal: distances.xs,
      paddingVertical: 2,
    },
    swatches: { gap: distances.xs, padding: distances.xxs },
    swatch: {
      borderRadius: borderRadii.round,
      borderWidth: borderWidths.large,
      height: distances.xxl,
      width: distances.xxl,
    },
    // The ring is as white as the card, so a line around it tells a chosen swatch from a small one.
    chosenSwatch: { borderColor: WHITE, borderWidth: distances.xxs, boxShadow: `0 0 0 2px ${black}` },
    cameraList: { height: 200 },
    times: { ...row, justifyContent: 'space-evenly' },
    time: { ...rule, borderRadius: borderRadii.large, borderWidth: hairlineWidth },
  });
});
