/** The app's own icons, each in one color. */

import type { ComponentType, ReactNode } from 'react';
import { Path, Rect } from 'react-native-svg';
import type { SvgGlyphProps } from '#design_system/icons/icons_types.ts';
import { makeSvgGlyph } from '#design_system/icons/svg_glyph.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';

/**
 * Turns shapes drawn on a 24 by 24 grid into a themed icon. The shapes are built once, when the
 * module loads, and carry no fill of their own, so the color is set on the glyph as a whole.
 */
function makeFilledGlyph(shapes: ReactNode): ComponentType<SvgGlyphProps> {
  const Glyph = makeSvgGlyph('0 0 24 24', () => shapes);
  return withTheme(function FilledGlyph({ theme, ...props }: SvgGlyphProps & ThemedProps) {
    // The theme's black is a default: the props come after it, so the bottom bar's gray500
    // replaces it. A fill passed explicitly as undefined would replace it too.
    return <Glyph fill={themedColors[theme].black} {...props} />;
  });
}

/**
 * With the evenodd rule a loop inside another cuts a hole, whichever way it is drawn. The triangle
 * in the Activity icon and the windows in the Sites icon are such holes.
 */
const outlined = (path: string) => makeFilledGlyph(<Path d={path} fillRule="evenodd" />);

/**
 * Four tiles in two columns and two rows: x runs from 2 to 11 and from 13 to 22, y from 5 to 11
 * and from 13 to 19, which leaves a gap of 2 both ways.
 */
export const SvgWorkforceVideoViews = makeFilledGlyph(
  [2, 13].flatMap((x) => [5, 13].map((y) => <Rect key={`${x} ${y}`} height={6} rx={1} width={9} x={x} y={y} />)),
);

export const SvgWorkforceVideoCameras = outlined(
  'M4 6h11a2 2 0 0 1 2 2v2.5L22 7v10l-5-3.5V16a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V8a2 2 0 0 1 2-2z',
);

export const SvgWorkforceVideoLibrary = outlined(
  'M4 5h6l2 2h8a2 2 0 0 1 2 2v8a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2z',
);

export const SvgWorkforceVideoActivity = outlined(
  'M7 3h10v1.5H7zM5 5.75h14v1.5H5zM4 8.5h16a1 1 0 0 1 1 1V19a1 1 0 0 1-1 1H4a1 1 0 0 1-1-1V9.5a1 1 0 0 1 1-1zM10 11v6.5l5.5-3.25z',
);

export const SvgWorkforceVideoSites = outlined(
  'M3 4h10v16H3zM5 6v2h6V6zM5 10v2h6v-2zM5 14v2h6v-2zM14 10h7v10h-7zM16 12v2h3v-2zM16 16v2h3v-2z',
);

export const SvgWorkforceVideoMulticam = outlined(
  'M7.5 5H16a2 2 0 0 1 2 2v2l-1.5 1V7.5a1 1 0 0 0-1-1H5.6A2 2 0 0 1 7.5 5zM4 8h9a2 2 0 0 1 2 2v2.2L22 8.5v10l-7-3.7V17a2 2 0 0 1-2 2H4a2 2 0 0 1-2-2v-7a2 2 0 0 1 2-2z',
);

/**
 * Three bars at y 7, 11 and 15, the middle one 3 further right. The key is y, since the x of 5
 * occurs twice.
 */
export const SvgWorkforceVideoMotionEvent = makeFilledGlyph(
  [5, 8, 5]
    .map((x, row) => ({ x, y: 7 + 4 * row }))
    .map((bar) => <Rect key={bar.y} {...bar} height={2} rx={1} width={11} />),
);

export const SvgWorkforceVideoPeopleEvent = outlined(
  'M12 4a1.8 1.8 0 1 1 0 3.6A1.8 1.8 0 0 1 12 4zM5.5 8.4h13v1.7h-4.2V20h-1.7v-5h-1.2v5H9.7v-9.9H5.5z',
);

export const SvgWorkforceVideoShirt = outlined(
  'M8.5 3a3.7 3 0 0 0 7 0L22 6.5l-2.3 5-2.2-.9V21h-11V10.6l-2.2.9L2 6.5zM7.9 5L3.9 7.2l1.2 2.4L8 8.4v11.1h8V8.4l2.9 1.2 1.2-2.4-4-2.2a5 4.2 0 0 1-8.2 0z',
);

export const SvgWorkforceVideoPants = outlined(
  'M6.5 2h11L19 22h-5.7L12 12.5 10.7 22H5zM7.9 3.5l-1.3 17h2.8L11.2 8h1.6l1.8 12.5h2.8l-1.3-17z',
);

/**
 * Two rows of square holes, at y 5 and y 17, from x 5 to x 19 with a gap of 1 between neighbors.
 * Each piece starts with an absolute move, so the pieces can be joined into one path without a
 * separator.
 */
const perforation = [5, 8, 11, 14, 17].map((x) => `M${x} 5h2v2h-2zM${x} 17h2v2h-2z`).join('');

/** The scrubber's selection window. */
export const SvgVideoSelection = makeFilledGlyph(
  <>
    <Path d="M4 5v14H2a2 2 0 0 1-2-2V7a2 2 0 0 1 2-2zM20 5h2a2 2 0 0 1 2 2v10a2 2 0 0 1-2 2h-2z" />
    <Path d={perforation} />
    <Path d="M5 11h4a1 1 0 0 1 0 2H5zM19 11v2h-2a1 1 0 0 1 0-2z" />
    <Rect height={2} rx={1} width={3} x={12} y={11} />
  </>,
);
