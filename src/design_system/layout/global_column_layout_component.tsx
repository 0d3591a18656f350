/*
 * Draws one column of a row and works out its margins and width from its props. The width is
 * either the sum of what the children state or left to flex.
 */
import type { ReactNode } from 'react';
import { Children, isValidElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import type { GlobalColumnLayoutProps } from '#design_system/layout/layout_types.ts';
import { GlobalPlaceholderComponent } from '#design_system/pages/global_placeholder_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';

function GlobalColumnLayout(props: GlobalColumnLayoutProps) {
  return <GlobalViewComponent style={styleOf(props)}>{props.children}</GlobalViewComponent>;
}

/** Half of the gap lies on each side of a column, and none at the outer edges. */
function styleOf(props: GlobalColumnLayoutProps): ViewStyle {
  const halfGap = distances[props.spacing ?? 'regular'] / 2;
  // A column used outside a row is told neither first nor last, and so gets half a gap on both
  // sides.
  const margins = { marginLeft: props.first ? 0 : halfGap, marginRight: props.last ? 0 : halfGap };
  const width = props.fixedWidth ? summedWidths(props.children) : undefined;
  // Wins over equalWidth. When no child states a width, the flexible layout below applies in spite
  // of fixedWidth.
  if (width !== undefined) return { ...margins, width, flexGrow: 0, flexShrink: 0 };
  // A basis of 0 shares out the whole row evenly; 'auto' starts from the content's width and
  // shares only what is left.
  return { ...margins, flexGrow: 1, flexShrink: 1, flexBasis: props.equalWidth ? 0 : 'auto' };
}

/** Undefined when no child says how wide it is. */
function summedWidths(children: ReactNode): number | undefined {
  const widths = Children.toArray(children).flatMap((child) => {
    if (!isValidElement<{ readonly style?: StyleProp<ViewStyle> }>(child)) return [];
    const { style } = child.props;
    // Reads a plain style object only: an array of styles, or a width such as '50%', adds nothing.
    const width = style && typeof style === 'object' && 'width' in style ? style.width : undefined;
    return typeof width === 'number' ? [width] : [];
  });
  return widths.length === 0 ? undefined : widths.reduce((sum, width) => sum + width, 0);
}

/**
 * With fixedWidth the sample with the blue box is 110 wide; the placeholder states no width.
 */
export const GlobalColumnLayoutComponent = makeDumbComponent<GlobalColumnLayoutProps>({
  name: 'GlobalColumnLayout',
  component: GlobalColumnLayout,
  mocks: {
    children: [
      <GlobalPlaceholderComponent key="column" description="column" />,
      <GlobalViewComponent key="wide" style={{ width: 110, height: 50, backgroundColor: 'lightblue' }} />,
    ],
    equalWidth: [false, true],
    fixedWidth: [false, true],
  },
});
