/** The three bands of a list page: a tenth for the header, a tenth for the footer, the content between. */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalPlaceholderComponent } from '#design_system/pages/global_placeholder_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, heights } from '#design_system/tokens/spacing_constants.ts';

/**
 * The theme is missing here because withTheme supplies it; users of a band pass just its content.
 */
interface Props {
  readonly children?: ReactNode;
}

/**
 * Builds one band component from a name and a style key. The key is typed by the styles of the day
 * theme, so a band without a style doesn't compile.
 */
function makeBand(name: string, band: keyof (typeof styles)['day']) {
  function Band({ children, theme }: Props & ThemedProps) {
    // The style is looked up at render time, so a change of theme reaches the band. A band without
    // children still takes its share of the height.
    return <GlobalViewComponent style={styles[theme][band]}>{children}</GlobalViewComponent>;
  }
  return makeDumbComponent<Props>({
    name,
    component: withTheme(Band),
    mocks: { children: [<GlobalPlaceholderComponent key={band} description={band} />] },
  });
}

/**
 * The shares are 1, 8 and 1: a page 800 high gives 80, 640 and 80. Where a tenth falls below a
 * minHeight, that band keeps the minimum and the content gives up the difference. The footer's
 * shadow is shifted upward, onto the content above it.
 */
const styles = createThemedObject(({ white }) =>
  StyleSheet.create({
    layout: { flex: 1 },
    header: {
      alignItems: 'center',
      flex: 1,
      flexDirection: 'row',
      justifyContent: 'space-between',
      minHeight: heights.medium,
      paddingHorizontal: distances.regular,
    },
    content: { flex: 8, justifyContent: 'center' },
    footer: {
      backgroundColor: white,
      boxShadow: '0 -2px 8px rgba(0, 0, 0, 0.1)',
      flex: 1,
      justifyContent: 'center',
      // A browser can't keep the page upright, and a tenth of a turned phone is lower than a tab.
      minHeight: heights.large,
    },
  }),
);

export const WorkforceVideoLayoutComponent = makeBand('WorkforceVideoLayout', 'layout');
export const WorkforceVideoHeaderComponent = makeBand('WorkforceVideoHeader', 'header');
export const WorkforceVideoContentComponent = makeBand('WorkforceVideoContent', 'content');
export const WorkforceVideoFooterComponent = makeBand('WorkforceVideoFooter', 'footer');
