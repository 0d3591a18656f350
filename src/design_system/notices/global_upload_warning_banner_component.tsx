/*
 * Draws a centred banner, an info icon above a short text, in the colors of the current theme. The
 * theme is its only prop, and whoever renders the banner decides when it shows.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';

/** Photos are sent only while the app is open. */
function GlobalUploadWarningBanner({ theme }: ThemedProps) {
  // Icon and text take a color as a prop instead of a style, so the gray is read from the palette
  // itself, while the views use `styles[theme]`.
  const { gray500 } = themedColors[theme];
  // The text element has an `id` and no children, so its wording isn't set in this component.
  return (
    <GlobalViewComponent style={styles[theme].banner}>
      <GlobalIconComponent set="MaterialIcon" name="info" color={gray500} size={iconSizes.medium} />
      <GlobalViewComponent style={styles[theme].text}>
        <GlobalTextComponent fontColor={gray500} fontSize="small" id="uploads-in-progress" textAlign="center" />
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

const styles = createThemedObject((colors) =>
  StyleSheet.create({
    banner: { alignItems: 'center', backgroundColor: colors.gray100, padding: distances.small },
    text: { marginTop: distances.xs },
  }),
);

export const GlobalUploadWarningBannerComponent = makeDumbComponent({
  name: 'GlobalUploadWarningBanner',
  component: withTheme(GlobalUploadWarningBanner),
  mocks: {},
});
