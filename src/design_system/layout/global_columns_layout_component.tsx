/*
 * Lays columns in a row and tells each one its place in it. The row itself adds no gap: neighbours
 * each bring half of the spacing as a margin, and first and last make the outer columns drop their
 * outer margins.
 */
import type { ReactElement } from 'react';
import { Children, cloneElement, isValidElement } from 'react';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalColumnLayoutComponent } from '#design_system/layout/global_column_layout_component.tsx';
import type { GlobalColumnLayoutProps, GlobalColumnsLayoutProps } from '#design_system/layout/layout_types.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';

/** Puts columns side by side, with even gaps between them and none at the edges. */
function GlobalColumnsLayout({ spacing = 'regular', children }: GlobalColumnsLayoutProps) {
  // Text and empty children are taken out first, so that the first and last place fall to real
  // columns.
  const columns = Children.toArray(children).filter(isColumn);
  // The cloned props replace a column's own spacing, first and last; its other props stay.
  return (
    <GlobalViewComponent style={styles.columns}>
      {columns.map((column, i) => cloneElement(column, { spacing, first: i === 0, last: i === columns.length - 1 }))}
    </GlobalViewComponent>
  );
}

/**
 * Any element passes, so a child of another type gets these props too.
 */
function isColumn(child: unknown): child is ReactElement<GlobalColumnLayoutProps> {
  return isValidElement(child);
}

const styles = StyleSheet.create({
  columns: { flexDirection: 'row', flexWrap: 'nowrap', alignItems: 'flex-start' },
  sample: { borderColor: colors.blue, borderWidth: borderWidths.small, padding: distances.xs },
});

/**
 * The name is also the key, so it must be unique within a sample.
 */
const column = (name: string, props?: GlobalColumnLayoutProps) => (
  <GlobalColumnLayoutComponent key={name} {...props}>
    <GlobalViewComponent style={styles.sample}>
      <GlobalTextComponent fontSize="regular">{name}</GlobalTextComponent>
    </GlobalViewComponent>
  </GlobalColumnLayoutComponent>
);

/**
 * In the second sample two columns start from a basis of 0 and the last one from its content's
 * width.
 */
export const GlobalColumnsLayoutComponent = makeDumbComponent<GlobalColumnsLayoutProps>({
  name: 'GlobalColumnsLayout',
  component: GlobalColumnsLayout,
  mocks: {
    children: [
      [column('first'), column('second')],
      [column('one', { equalWidth: true }), column('another one', { equalWidth: true }), column('last')],
    ],
    spacing: ['regular', 'none', 'xs', 'xxl'],
  },
});
