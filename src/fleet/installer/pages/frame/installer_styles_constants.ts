/*
 * Builds the style sheet that the installer's pages share, one version for each theme. The factory
 * gets a theme's colours and returns the sheet, and a page picks its version with
 * fleetInstallerCommonStyles[theme] before it reads a style by name. Margins set here are also
 * counted on by pages that work out picture sizes.
 */
import { StyleSheet } from 'react-native';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';

/**
 * Spread into both check icon backgrounds, which then differ just in side length. Without `as
 * const` the 'center' values would widen to string and no longer fit the style types.
 */
const checkDisc = { alignItems: 'center', borderRadius: borderRadii.round, justifyContent: 'center' } as const;

/**
 * Colours have to come from the themed argument, or they would stay the same when the theme
 * changes. Sizes come from the tokens and don't depend on the theme.
 */
export const fleetInstallerCommonStyles = createThemedObject((themed) =>
  StyleSheet.create({
    sectionHeaderContainer: { marginHorizontal: distances.xxl, marginVertical: distances.xl },
    sectionHeaderContainerXl: { margin: distances.xl },
    headerBorder: { paddingBottom: distances.xxs },
    imageBorder: { borderColor: themed.neutral200, borderRadius: borderRadii.small, borderWidth: borderWidths.small },
    pageWithDoneButtonContainer: { flex: 1, justifyContent: 'space-between' },
    bodyContainer: { marginHorizontal: distances.xxl },
    rowContainer: { marginHorizontal: distances.xs },
    bodyPadding: { paddingBottom: distances.xl },
    paddingBottomXxl: { paddingBottom: distances.xxl },
    paddingTopXl: { paddingTop: distances.xl },
    checkIconBackground: {
      ...checkDisc,
      backgroundColor: themed.green,
      height: distances.large,
      width: distances.large,
    },
    checkIconBackgroundLarge: {
      ...checkDisc,
      backgroundColor: themed.green,
      height: distances.xxl,
      width: distances.xxl,
    },
    bottomNavigationContainer: {
      borderTopColor: themed.neutral200,
      borderTopWidth: borderWidths.small,
      flexDirection: 'row-reverse',
      justifyContent: 'space-between',
      padding: distances.regular,
    },
    navigationButton: { alignItems: 'center', justifyContent: 'center' },
  }),
);
