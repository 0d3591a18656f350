import { Path } from 'react-native-svg';
import { makeSvgGlyph } from '#design_system/icons/svg_glyph.tsx';

/** Points down at what the tooltip speaks of. */
export const SvgTooltipCaret = makeSvgGlyph('0 0 15 8', () => <Path d="M7.5 8l7-8H.5l7 8z" fill="#1A74DB" />);
