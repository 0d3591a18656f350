/*
 * Makes the pictures of the bottom navigation's tabs, each in a blue and a grey version.
 * `makeGlyph` binds a colour and a path to a component once, when the module loads, so a pair
 * differs in its fill alone.
 */
import { Path } from 'react-native-svg';
import { makeSvgGlyph } from '#design_system/icons/svg_glyph.tsx';

const active = '#1A74DB';
const inactive = '#A1A3A6';

/**
 * Three separate panels, from x = 2 to 8, 9.2 to 14.8 and 16 to 22. The gaps of 1.2 between them
 * read as folds.
 */
const foldedMap = 'M2 5.5L8 3v15.5L2 21zM9.2 3l5.6 2.5V21l-5.6-2.5zM16 5.5L22 3v15.5L16 21z';
const shield = 'M12 2l8.5 3v6.5c0 5-3.5 9-8.5 10.5-5-1.5-8.5-5.5-8.5-10.5V5z';
const checkMark = 'M8.3 12l2.7 2.7 4.8-5.2';
const speechBubble = 'M5 3h14a3 3 0 0 1 3 3v9a3 3 0 0 1-3 3h-8l-5 4v-4H5a3 3 0 0 1-3-3V6a3 3 0 0 1 3-3z';
const bell =
  'M12 2a6.5 6.5 0 0 1 6.5 6.5V14l2 3v1.2h-17V17l2-3V8.5A6.5 6.5 0 0 1 12 2zM9.3 19.5h5.4a2.7 2.7 0 0 1-5.4 0z';

/**
 * The mark is drawn after the shape, so it lies on top, and as a line without a fill.
 */
function makeGlyph(fill: string, shape: string, whiteMark?: string) {
  return makeSvgGlyph('0 0 24 24', () => (
    <>
      <Path d={shape} fill={fill} />
      {whiteMark && (
        <Path d={whiteMark} stroke="#FFFFFF" strokeLinecap="round" strokeLinejoin="round" strokeWidth={2} />
      )}
    </>
  ));
}

export const SvgMapActive = makeGlyph(active, foldedMap);
export const SvgMapInactive = makeGlyph(inactive, foldedMap);
export const SvgSafetyActive = makeGlyph(active, shield, checkMark);
export const SvgSafetyInactive = makeGlyph(inactive, shield, checkMark);
export const SvgMessagesActive = makeGlyph(active, speechBubble);
export const SvgMessagesInactive = makeGlyph(inactive, speechBubble);
export const SvgAlertsActive = makeGlyph(active, bell);
export const SvgAlertsInactive = makeGlyph(inactive, bell);
