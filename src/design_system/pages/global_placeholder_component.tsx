import { useState } from 'react';
import type { LayoutRectangle } from 'react-native';
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Line, Rect } from 'react-native-svg';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import type { GlobalPlaceholderProps } from '#design_system/pages/pages_types.ts';
import { borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import { deviceIdentity } from '#device/system/identity.ts';

function GlobalPlaceholder(props: GlobalPlaceholderProps) {
  // This branch uses neither the description nor the SVG library. The absolute position makes the
  // border fill the parent.
  if (deviceIdentity.current.operatingSystem === 'ios') return <View style={[styles.box, styles.bordered]} />;
  return <CrossedBox {...props} />;
}

/**
 * The first render has no layout and shows at most the description; `onLayout` then brings the
 * size and a second render adds the cross. The drawing is laid absolutely over the box, so it
 * can't change the size that was measured and set off another round.
 */
function CrossedBox({ description }: GlobalPlaceholderProps) {
  const [layout, setLayout] = useState<LayoutRectangle>();
  return (
    <View style={styles.box} onLayout={(event) => setLayout(event.nativeEvent.layout)}>
      {layout && <Cross {...layout} />}
      {description && <Text style={styles.description}>{description}</Text>}
    </View>
  );
}

/**
 * The stroke is 2 wide and runs along the middle of its line, so everything is drawn 1 inside the
 * edge to stay whole. A box of 100 by 50 gets a rectangle of 98 by 48 at (1, 1) and diagonals that
 * end at x = 99 and y = 49. Below a size of 2 the subtraction would turn negative, which SVG
 * doesn't allow for a rectangle, hence the `Math.max`.
 */
function Cross({ width, height }: LayoutRectangle) {
  const stroke = { stroke: 'black', strokeWidth: 2 };
  const [right, bottom] = [width - 1, height - 1];
  return (
    <Svg style={StyleSheet.absoluteFill} width="100%" height="100%" viewBox={`0 0 ${width} ${height}`}>
      <Rect x={1} y={1} width={Math.max(0, width - 2)} height={Math.max(0, height - 2)} fill="none" {...stroke} />
      <Line x1={1} y1={1} x2={right} y2={bottom} {...stroke} />
      <Line x1={1} y1={bottom} x2={right} y2={1} {...stroke} />
    </Svg>
  );
}

const styles = StyleSheet.create({
  box: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'white' },
  // The description stands on a patch of its own, or the cross would run through it.
  description: { backgroundColor: 'white', paddingHorizontal: distances.xs },
  bordered: { ...StyleSheet.absoluteFill, borderWidth: borderWidths.small, borderColor: 'black' },
});

export const GlobalPlaceholderComponent = makeDumbComponent({
  name: 'GlobalPlaceholder',
  component: GlobalPlaceholder,
  doc: 'A crossed box that stands for any content. It needs the native library for SVG drawings.',
  mocks: { description: ['placeholder', undefined] },
});
