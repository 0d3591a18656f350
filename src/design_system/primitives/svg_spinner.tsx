import { Path } from 'react-native-svg';
import { makeSvgGlyph } from '#design_system/icons/svg_glyph.tsx';

/** The upper half of a ring, in the color of the `fill` prop. */
export const SvgSpinner = makeSvgGlyph('0 0 46 46', () => (
  <Path d="M46 23C46 10.3 35.7 0 23 0S0 10.3 0 23h46zM3.9 23C3.9 12.5 12.4 3.9 23 3.9c10.6 0 19.1 8.6 19.1 19.1" />
));
