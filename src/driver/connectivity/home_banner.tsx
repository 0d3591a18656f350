/*
 * Lays out the strip at the top of the home page, and the empty space that stands in when there is
 * no strip. Both read the top inset themselves, so whoever shows one of them must not add the
 * inset again.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { useSafeAreaInsets } from '#device/screen/safe_area.tsx';

interface Props extends ThemedProps {
  readonly testID: string;
  readonly icon: ReactNode;
  readonly children: ReactNode;
  /**
   * Drawn below the centred line of icon and texts. False or undefined draws nothing, so callers
   * can pass a condition directly.
   */
  readonly secondLine?: ReactNode;
}

/** The grey strip at the top of the home page; its colour reaches up under the status bar. */
function Banner({ testID, icon, children, secondLine, theme }: Props) {
  // The inset is added as padding inside the coloured view: with an inset of 44 the content starts
  // at 44 plus `distances.xs`, while the grey begins at 0.
  const { top } = useSafeAreaInsets();
  return (
    <GlobalViewComponent style={[themedStyles[theme].strip, { paddingTop: top + distances.xs }]} testID={testID}>
      <GlobalViewComponent style={styles.line}>
        {icon}
        <GlobalViewComponent style={styles.texts}>{children}</GlobalViewComponent>
      </GlobalViewComponent>
      {secondLine}
    </GlobalViewComponent>
  );
}

export const HomeBanner = withTheme(Banner);

/** Without a banner the page still has to start below the status bar. */
export function HomeBannerSpacer() {
  return <GlobalViewComponent style={{ height: useSafeAreaInsets().top }} />;
}

/**
 * `flexShrink` makes a long text wrap beside the icon instead of pushing the row past the edges.
 */
const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: distances.xs },
  texts: { flexShrink: 1 },
});

const themedStyles = createThemedObject(({ gray200 }) =>
  StyleSheet.create({
    strip: { backgroundColor: gray200, paddingBottom: distances.xs, paddingHorizontal: distances.regular, gap: 2 },
  }),
);
