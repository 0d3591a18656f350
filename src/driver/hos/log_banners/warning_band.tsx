/*
 * Wraps the design system's warning banner in a themed amber strip, so that the banners over the
 * logs look alike and differ in their texts and test ID.
 */
import { StyleSheet } from 'react-native';
import { GlobalBannerComponent } from '#design_system/notices/global_banner_component.tsx';
import type { GlobalBannerProps } from '#design_system/notices/notices_types.ts';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';

interface Props extends Pick<GlobalBannerProps, 'title' | 'text'>, ThemedProps {
  readonly testID: string;
}

/** A warning from edge to edge, under a page's bar. */
export const WarningBand = withTheme(function WarningBand({ title, text, testID, theme }: Props) {
  // Padding lies inside a view's background: the banner is inset at both sides while the amber
  // still reaches the edges. Moving the padding outside would leave bare strips there.
  return (
    <GlobalViewComponent style={styles[theme].band} testID={testID}>
      <GlobalBannerComponent bannerStyle="warning" text={text} title={title} />
    </GlobalViewComponent>
  );
});

const styles = createThemedObject(({ amber }) =>
  StyleSheet.create({ band: { backgroundColor: amber, paddingHorizontal: distances.small } }),
);
