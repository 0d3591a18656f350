/*
 * Fills a rounded box of the given size with diagonal stripes in one colour. A small SVG tile is
 * repeated over a rectangle as large as the box, and the box cuts off what lies outside its
 * corners.
 */
import { StyleSheet } from 'react-native';
import Svg, { Defs, Path, Pattern, Rect } from 'react-native-svg';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { NEUTRAL_500 } from '#design_system/tokens/palette_constants.ts';
import { borderRadii } from '#design_system/tokens/spacing_constants.ts';

interface Props {
  readonly width: number;
  readonly height: number;
  readonly stripesFill: string;
}

/**
 * The tile is measured in user space, so stripes keep their width and slope whatever the size of
 * the box. A width of 200 holds 28 whole tiles of 7 and a cut one.
 */
function WorkforceVideoDiagonalStripes({ width, height, stripesFill }: Props) {
  return (
    <GlobalViewComponent style={[styles.box, { width, height }]}>
      <Svg aria-hidden height={height} preserveAspectRatio="none" width={width}>
        <Defs>
          <Pattern height={7} id="diagonalPattern" patternUnits="userSpaceOnUse" width={7}>
            {/* The two short strokes fill the corners that the neighbors' long ones cut. */}
            <Path d="M-1 1L1 -1M0 7L7 0M6 8L8 6" stroke={stripesFill} strokeWidth={2.5} />
          </Pattern>
        </Defs>
        <Rect fill="url(#diagonalPattern)" height={height} width={width} />
      </Svg>
    </GlobalViewComponent>
  );
}

/**
 * Without the hidden overflow the square corners of the drawing would cover the rounded ones.
 */
const styles = StyleSheet.create({ box: { borderRadius: borderRadii.medium, overflow: 'hidden' } });

export const WorkforceVideoDiagonalStripesComponent = makeDumbComponent<Props>({
  name: 'WorkforceVideoDiagonalStripes',
  component: WorkforceVideoDiagonalStripes,
  mocks: { width: [200], height: [52], stripesFill: [NEUTRAL_500] },
});
