/** The four symbols that drivers know from their tachograph. The caller's `fill` colours them. */

import { Path } from 'react-native-svg';
import { makeSvgGlyph } from '#design_system/icons/svg_glyph.tsx';

function makeGlyph(...outlines: readonly string[]) {
  return makeSvgGlyph('0 0 24 24', () =>
    outlines.map((outline) => <Path key={outline} d={outline} fillRule="evenodd" />),
  );
}

/** A steering wheel. */
export const SvgTachoDriving = makeGlyph(
  'M12 2a10 10 0 1 0 0 20 10 10 0 0 0 0-20zm0 2a8 8 0 1 1 0 16 8 8 0 0 1 0-16z',
  'M12 9.5a2.5 2.5 0 1 0 0 5 2.5 2.5 0 0 0 0-5z',
  'M12 10.8l7.8 4.5-1 1.8-6.8-3.9-6.8 3.9-1-1.8z',
);

/** A hammer across a spanner. */
export const SvgTachoWork = makeGlyph(
  'M7.5 1.5l3 3-2.2 2.2L21.8 20.2l-1.6 1.6L6.7 8.3 4.5 10.5l-3-3z',
  'M19.6 2.4l-2.7 2.7 2 2 2.7-2.7a4.5 4.5 0 0 1-5.5 5.9L7.3 19.1l-2.4-2.4 8.8-8.8a4.5 4.5 0 0 1 5.9-5.5z',
  'M4.6 16.4a3 3 0 1 0 0 6 3 3 0 0 0 0-6zm0 1.8a1.2 1.2 0 1 1 0 2.4 1.2 1.2 0 0 1 0-2.4z',
);

/** A square, struck through. */
export const SvgTachoAvailable = makeGlyph('M1 1h22v22H1zm2 2v16.6L19.6 3zm18 18V4.4L4.4 21z');

/** A bed. */
export const SvgTachoRest = makeGlyph('M2 3h2.5v8H22v10h-2.5v-7.5h-15V21H2z');
