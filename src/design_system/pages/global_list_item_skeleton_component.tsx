/*
 * Draws gray shapes in the layout of a list row: a circle in a narrow left column, three bars in
 * the right one and a divider below. Measures that no theme changes are in `styles`, while the
 * colored shapes are made for each theme in `shapeStyles` and picked by the theme that `withTheme`
 * supplies. It takes no data, so each skeleton in the same theme looks alike.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalColumnLayoutComponent } from '#design_system/layout/global_column_layout_component.tsx';
import { GlobalColumnsLayoutComponent } from '#design_system/layout/global_columns_layout_component.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';

/** Stands in for a row whose data is on its way. */
function GlobalListItemSkeleton({ theme }: ThemedProps) {
  // Both style tables stand further down in the module. That works because they are read at render
  // time, when the module has finished loading.
  const shapes = shapeStyles[theme];
  return (
    <>
      <GlobalColumnsLayoutComponent>
        <GlobalColumnLayoutComponent fixedWidth>
          <GlobalViewComponent style={styles.iconBox}>
            <GlobalViewComponent style={shapes.circle} />
          </GlobalViewComponent>
        </GlobalColumnLayoutComponent>
        <GlobalColumnLayoutComponent>
          <GlobalViewComponent style={styles.lines}>
            <GlobalViewComponent style={shapes.header} />
            <GlobalViewComponent style={shapes.subheader} />
            <GlobalViewComponent style={shapes.lastLine} />
          </GlobalViewComponent>
        </GlobalColumnLayoutComponent>
      </GlobalColumnsLayoutComponent>
      <GlobalHorizontalDividerComponent />
    </>
  );
}

/**
 * Both boxes have the same margin and center their content vertically, so the circle stays level
 * with the middle of the bars.
 */
const styles = StyleSheet.create({
  // The column reads its width from here.
  iconBox: {
    width: distances.xxl,
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    margin: distances.regular,
  },
  lines: { flexGrow: 1, justifyContent: 'center', margin: distances.regular },
});

/**
 * The bars take 20 + 10 + 10 = 40 in height, plus the small and the xs margin between them. The
 * last bar has no margin below, which would push the block off center.
 */
const shapeStyles = createThemedObject((colors) => {
  // The shared part is spread first in each shape, so that the circle can replace the small radius
  // with its own.
  const shape = { backgroundColor: colors.gray200, borderRadius: borderRadii.small };
  // Half of the diameter as radius makes the square a circle: a square of 24 would need 12.
  // Deriving all three values from one number keeps it round when the icon size changes.
  const diameter = iconSizes.medium;
  return StyleSheet.create({
    circle: { ...shape, width: diameter, height: diameter, borderRadius: diameter / 2 },
    header: { ...shape, width: 156, height: 20, marginBottom: distances.small },
    subheader: { ...shape, width: 100, height: 10, marginBottom: distances.xs },
    lastLine: { ...shape, width: 86, height: 10 },
  });
});

/**
 * There are no mocks because the theme is the only prop, and the wrapper fills it in.
 */
export const GlobalListItemSkeletonComponent = makeDumbComponent({
  name: 'GlobalListItemSkeleton',
  component: withTheme(GlobalListItemSkeleton),
  mocks: {},
});
