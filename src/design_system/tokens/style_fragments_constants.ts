/*
 * Gathers the style values that buttons, inputs, icons, texts and menus have in common. Sizes and
 * spacings come from the token tables and are the same in both themes; colors come from the table
 * that `createThemedObject` hands in, so the fragments are built twice, once for day and once for
 * night. Readers pick the entry of the current theme. The layout helpers and the button shadow
 * stand outside that and do not change with the theme.
 */
import type { ViewStyle } from 'react-native';
import { colors } from '#design_system/themes/colors_constants.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { borderRadii, borderWidths, distances, heights, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import type { FontSize, FontWeight } from '#design_system/tokens/type_constants.ts';
import { fontSizes, fontWeights } from '#design_system/tokens/type_constants.ts';

export const flexOne = { flex: 1 } as const satisfies ViewStyle;
export const centerContents = { flex: 1, alignItems: 'center', justifyContent: 'center' } as const satisfies ViewStyle;
/**
 * Uses the day table's black directly, because the night table turns black and white around. With
 * no offset the shadow spreads evenly to all sides.
 */
export const buttonShadow = {
  shadowColor: colors.black,
  shadowOpacity: 0.4,
  shadowOffset: { width: 0, height: 0 },
  shadowRadius: 5,
} as const satisfies ViewStyle;

export type ButtonSizeStyle = 'small' | 'medium' | 'large' | 'vertical';
/**
 * A name added here also needs an entry in `buttonColors`, or the `Record` there no longer
 * compiles.
 */
export type ButtonColor =
  | 'default'
  | 'primary'
  | 'secondary'
  | 'danger'
  | 'HOS-offDuty'
  | 'HOS-onDuty'
  | 'HOS-driving'
  | 'TripPurposeAssignmentUnselected'
  | 'TripPurposeAssignmentSelected';

/**
 * Font size and weight are kept as names, not values, so whoever draws the label looks them up in
 * `fontSizes` and `fontWeights`. The padding is either one number for all sides or a vertical and
 * horizontal pair, so a reader has to handle both forms.
 */
interface ButtonSize {
  readonly fontSizeString: FontSize;
  readonly fontWeightString: FontWeight;
  readonly minHeight: number;
  readonly borderRadius: number;
  readonly padding?: number;
  readonly paddingVertical?: number;
  readonly paddingHorizontal?: number;
}

interface ButtonColorSet {
  readonly background: string;
  readonly borderColor: string;
  readonly label: string;
}

/**
 * 16 above and below, 24 at the sides.
 */
const rowPadding = { paddingVertical: distances.regular, paddingHorizontal: distances.xl };

const buttonSizes: Readonly<Record<ButtonSizeStyle, ButtonSize>> = {
  small: {
    fontSizeString: 'regular',
    fontWeightString: 'normal',
    minHeight: 48,
    borderRadius: borderRadii.medium,
    ...rowPadding,
  },
  medium: {
    fontSizeString: 'regular',
    fontWeightString: 'medium',
    minHeight: 56,
    borderRadius: borderRadii.medium,
    ...rowPadding,
  },
  large: {
    fontSizeString: 'xxl',
    fontWeightString: 'bold',
    minHeight: 80,
    borderRadius: borderRadii.large,
    padding: distances.xl,
  },
  vertical: {
    fontSizeString: 'xs',
    fontWeightString: 'normal',
    minHeight: 80,
    borderRadius: borderRadii.medium,
    padding: distances.xs,
  },
};

/** Values that several components share, for each theme. */
export const stylesheetFragments = createThemedObject((c, day) => {
  // The border takes the color of the fill, so it cannot be seen, yet filled and outlined buttons
  // share the one `borderWidth` below and keep equal outer sizes.
  const filled = (fill: string, label: string): ButtonColorSet => ({ background: fill, borderColor: fill, label });
  // `c` changes with the theme and `day` does not. A label on a fill that stays dark enough at
  // night takes `day.white`; with `c.white` it would turn black there, as it does on
  // 'HOS-driving'. On the outlined buttons `c.white` is the background, which therefore goes black
  // at night.
  const buttonColors: Readonly<Record<ButtonColor, ButtonColorSet>> = {
    default: { background: c.white, borderColor: c.neutral300, label: c.blue },
    primary: filled(c.blueButton, c.whiteOnBlue),
    secondary: filled(c.neutral150, c.blue),
    danger: filled(c.red, day.white),
    'HOS-offDuty': filled(c.offDuty, day.white),
    'HOS-onDuty': filled(c.onDuty, day.white),
    // Black at night, unlike the other two duty statuses.
    'HOS-driving': filled(c.driving, c.white),
    TripPurposeAssignmentUnselected: { background: c.white, borderColor: c.gray300, label: c.blue },
    TripPurposeAssignmentSelected: { background: c.blue100, borderColor: c.blue, label: c.blue },
  };
  // Names such as `colorLight` describe the day: at night `colorLight` is black, and
  // `colorDefault` and `colorDark` come from the night table's black. `as const` keeps 'center' a
  // literal type, which a text style requires of `textAlign`.
  return {
    background: c.background,
    color: c.black,
    icon: {
      sizeSmall: iconSizes.small,
      sizeDefault: iconSizes.medium,
      sizeLarge: iconSizes.large,
      sizeXl: iconSizes.xl,
      sizeXxl: iconSizes.xxl,
      colorLight: c.white,
      colorDefault: c.black,
      colorDark: c.black,
    },
    button: {
      paddingHorizontal: distances.large,
      borderWidth: borderWidths.small,
      textAlign: 'center',
      styles: buttonSizes,
      colors: buttonColors,
    },
    textInput: {
      fontColor: c.black,
      placeholderTextColor: c.gray500,
      backgroundColor: c.gray100,
      fontSize: fontSizes.regular,
      padding: distances.regular,
      height: heights.medium,
      borderRadius: borderRadii.medium,
    },
    textInputDisabled: { fontColor: c.gray500 },
    text: {
      fontWeightLight: fontWeights.light,
      fontWeightNormal: fontWeights.normal,
      fontWeightBold: fontWeights.bold,
      fontSizeXXS: fontSizes.xxs,
      fontSizeXS: fontSizes.xs,
      fontSizeSmall: fontSizes.small,
      fontSizeRegular: fontSizes.regular,
      fontSizeLarge: fontSizes.large,
      fontSizeXL: fontSizes.xl,
      fontSizeXXL: fontSizes.xxl,
      fontSizeXXXL: fontSizes.xxxl,
      fontSizeXXXXL: fontSizes.xxxxl,
      fontColorDefault: c.black,
    },
    menu: {
      backgroundColor: c.white,
      horizontalSpacing: distances.xl,
      headerVerticalSpacing: distances.xl,
      itemVerticalSpacing: distances.regular,
    },
  } as const;
});
