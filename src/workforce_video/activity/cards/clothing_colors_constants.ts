/*
 * Pairs each clothing color that can be searched for with the paint and label of its swatch. The
 * fills and outlines come mostly from the design palette, and the map further down ties each pair
 * to the number that the detection constants give that color. The list of numbers at the end is
 * derived from the map, so the clothing section draws its swatches from the list and looks each
 * one up in the map. A new color therefore needs its two constants and one map entry, and the list
 * follows by itself.
 */
import {
  BLUE_200,
  BLUE_600,
  FUCHSIA_100,
  FUCHSIA_200,
  NEUTRAL_200,
  NEUTRAL_250,
  NEUTRAL_400,
  NEUTRAL_900,
  ORANGE_200,
  ORANGE_400,
  PURPLE_200,
  PURPLE_300,
  RED_200,
  RED_500,
  WHITE,
  YELLOW_100,
  YELLOW_300,
} from '#design_system/tokens/palette_constants.ts';
import { PersonDetectionClothingDetectionColorStringToEnum } from '#workforce_video/streams/detection_constants.ts';

export const CLOTHING_SEARCH_BLACK = NEUTRAL_900;
export const CLOTHING_SEARCH_BLACK_OUTLINE = NEUTRAL_250;
export const CLOTHING_SEARCH_GRAY = NEUTRAL_400;
export const CLOTHING_SEARCH_GRAY_OUTLINE = NEUTRAL_200;
export const CLOTHING_SEARCH_WHITE = WHITE;
/**
 * White has the same outline as gray, so only the fill tells those two swatches apart.
 */
export const CLOTHING_SEARCH_WHITE_OUTLINE = NEUTRAL_200;
/**
 * Green and its outline are written out as hex values, as are the two browns below, so a change to
 * the palette does not reach them.
 */
export const CLOTHING_SEARCH_GREEN = '#1dba53';
export const CLOTHING_SEARCH_GREEN_OUTLINE = '#a1e6cb';
export const CLOTHING_SEARCH_BLUE = BLUE_600;
export const CLOTHING_SEARCH_BLUE_OUTLINE = BLUE_200;
export const CLOTHING_SEARCH_PURPLE = PURPLE_300;
export const CLOTHING_SEARCH_PURPLE_OUTLINE = PURPLE_200;
export const CLOTHING_SEARCH_PINK = FUCHSIA_200;
export const CLOTHING_SEARCH_PINK_OUTLINE = FUCHSIA_100;
export const CLOTHING_SEARCH_RED = RED_500;
export const CLOTHING_SEARCH_RED_OUTLINE = RED_200;
export const CLOTHING_SEARCH_ORANGE = ORANGE_400;
export const CLOTHING_SEARCH_ORANGE_OUTLINE = ORANGE_200;
export const CLOTHING_SEARCH_BROWN = '#926a2f';
export const CLOTHING_SEARCH_BROWN_OUTLINE = '#e7d1b2';
export const CLOTHING_SEARCH_YELLOW = YELLOW_300;
export const CLOTHING_SEARCH_YELLOW_OUTLINE = YELLOW_100;

interface ClothingColorConfig {
  readonly color: string;
  /**
   * Seen only while the swatch is not chosen, because the chosen style puts its own border color
   * over this one.
   */
  readonly borderColor: string;
  readonly name: string;
}

/**
 * These numbers are the map's keys and must differ from one another, since a repeated key would
 * replace the earlier entry and leave one swatch fewer.
 */
const numbers = PersonDetectionClothingDetectionColorStringToEnum;

/** In the order of the swatches. */
export const CLOTHING_SEARCH_COLOR_CONFIGS: ReadonlyMap<number, ClothingColorConfig> = new Map([
  [numbers.BLACK, { color: CLOTHING_SEARCH_BLACK, borderColor: CLOTHING_SEARCH_BLACK_OUTLINE, name: 'Black' }],
  [numbers.GRAY, { color: CLOTHING_SEARCH_GRAY, borderColor: CLOTHING_SEARCH_GRAY_OUTLINE, name: 'Gray' }],
  [numbers.WHITE, { color: CLOTHING_SEARCH_WHITE, borderColor: CLOTHING_SEARCH_WHITE_OUTLINE, name: 'White' }],
  [numbers.GREEN, { color: CLOTHING_SEARCH_GREEN, borderColor: CLOTHING_SEARCH_GREEN_OUTLINE, name: 'Green' }],
  [numbers.BLUE, { color: CLOTHING_SEARCH_BLUE, borderColor: CLOTHING_SEARCH_BLUE_OUTLINE, name: 'Blue' }],
  [numbers.PURPLE, { color: CLOTHING_SEARCH_PURPLE, borderColor: CLOTHING_SEARCH_PURPLE_OUTLINE, name: 'Purple' }],
  [numbers.PINK, { color: CLOTHING_SEARCH_PINK, borderColor: CLOTHING_SEARCH_PINK_OUTLINE, name: 'Pink' }],
  [numbers.RED, { color: CLOTHING_SEARCH_RED, borderColor: CLOTHING_SEARCH_RED_OUTLINE, name: 'Red' }],
  [numbers.ORANGE, { color: CLOTHING_SEARCH_ORANGE, borderColor: CLOTHING_SEARCH_ORANGE_OUTLINE, name: 'Orange' }],
  [numbers.BROWN, { color: CLOTHING_SEARCH_BROWN, borderColor: CLOTHING_SEARCH_BROWN_OUTLINE, name: 'Brown' }],
  [numbers.YELLOW, { color: CLOTHING_SEARCH_YELLOW, borderColor: CLOTHING_SEARCH_YELLOW_OUTLINE, name: 'Yellow' }],
]);

/**
 * A Map yields its keys in the order of insertion, so the swatches run from black to yellow as
 * written above. Moving an entry in the map moves its swatch in both rows.
 */
export const CLOTHING_SEARCH_COLORS: readonly number[] = [...CLOTHING_SEARCH_COLOR_CONFIGS.keys()];
