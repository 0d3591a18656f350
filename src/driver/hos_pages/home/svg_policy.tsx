/*
 * Builds one 24 by 24 glyph in two fills. The fill is fixed when the module loads, so a caller
 * chooses between the exported icons instead of passing a colour.
 */
import { Circle, Path } from 'react-native-svg';
import { makeSvgGlyph } from '#design_system/icons/svg_glyph.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';

/** A shield with a magnifying lens. */
function makePolicyGlyph(fill: string) {
  return makeSvgGlyph('0 0 24 24', () => (
    <>
      <Path
        d="M21 5l-9-4-9 4v6c0 5.55 3.84 10.74 9 12 2.3-.56 4.33-1.9 5.88-3.71l-3.12-3.12a5 5 0 1 1 1.41-1.41l2.9 2.9C20.29 15.69 21 13.38 21 11z"
        fill={fill}
      />
      <Circle cx={12} cy={12} fill={fill} r={3} />
    </>
  ));
}

export const SvgPolicy = makePolicyGlyph(colors.gray800);
export const SvgPolicyNight = makePolicyGlyph(colors.gray300);
