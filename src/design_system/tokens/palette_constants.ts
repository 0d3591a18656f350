/**
 * Hue ramps with one value for both themes: duty statuses, charts and the site cameras' screens take their colors from
 * here. Everything else uses the named interface colors of `themes/colors_constants.ts`.
 */
export const WHITE = '#FFFFFF';
/**
 * In each ramp a higher number is a darker color. Both upper and lower case digits occur in this
 * file; `hexToRGB` reads either, but a comparison of the strings themselves would tell them apart.
 */
export const NEUTRAL_100 = '#f6f7f9';
export const NEUTRAL_150 = '#F0F2F4';
export const NEUTRAL_200 = '#e7eaee';
export const NEUTRAL_250 = '#d6dbe1';
export const NEUTRAL_300 = '#c1c9d1';
export const NEUTRAL_350 = '#a7b2be';
export const NEUTRAL_400 = '#8390a0';
export const NEUTRAL_500 = '#657281';
export const NEUTRAL_600 = '#4c5661';
export const NEUTRAL_700 = '#343a41';
export const NEUTRAL_800 = '#25292d';
export const NEUTRAL_900 = '#17191c';
export const BLACK = '#000000';

export const RED_100 = '#fee6e9';
export const RED_200 = '#feaab2';
export const RED_300 = '#f26977';
export const RED_400 = '#eb283c';
export const RED_500 = '#cd1426';
export const RED_600 = '#b11121';
export const RED_700 = '#820c18';
export const RED_800 = '#540810';
/**
 * The name without a number is the ramp's main color, and its step differs from ramp to ramp: 600
 * for red, 400 for orange, green and teal, 500 for blue and purple. The yellow, chartreuse,
 * fuchsia, pink and neutral ramps have none.
 */
export const RED = RED_600;

export const ORANGE_100 = '#ffefe6';
export const ORANGE_200 = '#fec7a4';
export const ORANGE_300 = '#fb9556';
export const ORANGE_400 = '#ee6917';
export const ORANGE_500 = '#c2530f';
export const ORANGE_600 = '#933f0b';
export const ORANGE_700 = '#642b07';
export const ORANGE_800 = '#431c05';
export const ORANGE = ORANGE_400;

export const YELLOW_100 = '#fef9d8';
export const YELLOW_200 = '#fcf19c';
export const YELLOW_300 = '#f5dc16';
export const YELLOW_400 = '#c9a208';
export const YELLOW_500 = '#8d6c07';
export const YELLOW_600 = '#705205';
export const YELLOW_700 = '#5e3f03';
export const YELLOW_800 = '#442b03';

export const CHARTREUSE_100 = '#fcffcc';
export const CHARTREUSE_200 = '#f4fa7a';
export const CHARTREUSE_300 = '#eaf516';
export const CHARTREUSE_400 = '#a6ae09';
export const CHARTREUSE_500 = '#707302';
export const CHARTREUSE_600 = '#5d6001';
export const CHARTREUSE_700 = '#424503';
export const CHARTREUSE_800 = '#2f3102';

export const GREEN_100 = '#e6fee6';
export const GREEN_200 = '#89f58b';
export const GREEN_300 = '#0fd612';
export const GREEN_400 = '#0db010';
export const GREEN_500 = '#0a850c';
export const GREEN_600 = '#086d0a';
export const GREEN_700 = '#065107';
export const GREEN_800 = '#043905';
export const GREEN = GREEN_400;

export const TEAL_100 = '#dffbfc';
export const TEAL_200 = '#95f1f4';
export const TEAL_300 = '#18dce2';
export const TEAL_400 = '#0fb6c2';
export const TEAL_500 = '#0e7486';
export const TEAL_600 = '#0b5a6a';
export const TEAL_700 = '#083c4a';
export const TEAL_800 = '#052933';
export const TEAL = TEAL_400;

export const BLUE_100 = '#f2f7ff';
export const BLUE_200 = '#cce4ff';
export const BLUE_300 = '#9ac9fe';
export const BLUE_400 = '#59a2f7';
export const BLUE_500 = '#0d6ede';
export const BLUE_600 = '#0a59ad';
export const BLUE_700 = '#043d77';
export const BLUE_800 = '#00305b';
export const BLUE = BLUE_500;
/**
 * Stands outside the ramp and is darker than `BLUE_800`.
 */
export const BLUE_BRAND = '#00263e';

export const PURPLE_100 = '#f1ecfe';
export const PURPLE_200 = '#d9cdf9';
export const PURPLE_300 = '#9a7af0';
export const PURPLE_400 = '#744de0';
export const PURPLE_500 = '#5426d2';
export const PURPLE_600 = '#3f14b3';
export const PURPLE_700 = '#2b088c';
export const PURPLE_800 = '#1a015f';
export const PURPLE = PURPLE_500;

export const FUCHSIA_100 = '#fcecfd';
export const FUCHSIA_200 = '#f2b4f9';
export const FUCHSIA_300 = '#e87bf4';
export const FUCHSIA_400 = '#db2fee';
export const FUCHSIA_500 = '#b010c1';
export const FUCHSIA_600 = '#9a0eaa';
export const FUCHSIA_700 = '#6f0a7b';
export const FUCHSIA_800 = '#45064b';

export const PINK_100 = '#ffebf8';
export const PINK_200 = '#feb9e5';
export const PINK_300 = '#f47bc8';
export const PINK_400 = '#ec32a8';
export const PINK_500 = '#d91290';
export const PINK_600 = '#aa0e71';
export const PINK_700 = '#7b0a51';
export const PINK_800 = '#4b0632';

export const ALTERNATE_EMERALD = '#2ac78a';
export const ALTERNATE_LILAC = '#b961ff';
export const ALTERNATE_PINK = '#ff68c8';
export const DATA_VIZ_SMOKY_BLUE = '#27699c';
/**
 * The five criticality colors equal `NEUTRAL_350`, `BLUE_400`, `PURPLE_300`, `ORANGE_300` and
 * `RED_400`, but are written out, so a change to a ramp does not reach them.
 */
export const CRITICALITY_NON_CRITICAL = '#a7b2be';
export const CRITICALITY_LOW = '#59a2f7';
export const CRITICALITY_MEDIUM = '#9a7af0';
export const CRITICALITY_HIGH = '#fb9556';
export const CRITICALITY_CRITICAL = '#eb283c';
export const DARK_UI_RED_300 = '#e86474';
export const DARK_UI_RED_500 = '#c25364';
/**
 * The same value as `ALTERNATE_EMERALD`, kept as a separate constant: changing one leaves the
 * other as it is.
 */
export const INDUSTRIAL_GREEN = '#2ac78a';
export const INDUSTRIAL_GREEN_300 = '#68e0b1';
export const LIGHT_PURPLE = '#B7A6FE';
export const MEDIUM_PURPLE = '#8574CB';
export const DARK_PURPLE = '#4F4188';
export const LIGHT_BLUE = '#ABCDFF';
export const DARK_BLUE = '#3988FF';
export const LIGHT_GREEN = '#B1E0CF';
export const DARK_GREEN = '#1CC387';

/**
 * `as const` makes this a tuple of exactly four colors, so the type checker knows its length; code
 * that indexes past the fourth gets undefined.
 */
export const GRAPHS_COLORS = [TEAL, PURPLE, DATA_VIZ_SMOKY_BLUE, ORANGE] as const;

/**
 * The purples, blues and greens keep their constants' names as keys. The two reds are renamed:
 * `LIGHT_RED` and `DARK_RED` here are the `DARK_UI_RED` constants.
 */
export const OEE_COLORS = {
  LIGHT_PURPLE,
  MEDIUM_PURPLE,
  DARK_PURPLE,
  LIGHT_BLUE,
  DARK_BLUE,
  LIGHT_GREEN,
  DARK_GREEN,
  LIGHT_RED: DARK_UI_RED_300,
  DARK_RED: DARK_UI_RED_500,
} as const;

/**
 * The keys are names of this map's own and often differ from the constants of the same name.
 * `LIGHT_PURPLE` is the lilac '#b961ff', not '#B7A6FE'; `BLUE` is `BLUE_400`, while the constant
 * `BLUE` sits under `DARK_BLUE`; `RED` is `RED_500`, not `RED_600`. Look a marker color up here
 * rather than importing the constant.
 */
export const TAG_MAP_MARKER_COLORS = {
  ORANGE,
  LIGHT_PURPLE: ALTERNATE_LILAC,
  DARK_PURPLE: PURPLE,
  BLUE: BLUE_400,
  DARK_BLUE: BLUE,
  LIGHT_BLUE: TEAL_300,
  LIGHT_YELLOW: YELLOW_300,
  DARK_YELLOW: YELLOW_400,
  LIGHT_RED: ALTERNATE_PINK,
  RED: RED_500,
  DARK_RED: PINK_700,
} as const;

/** "#0d6ede" with alpha 0.5 gives "rgba(13, 110, 222, 0.5)"; without an alpha "rgb(13, 110, 222)". */
export function hexToRGB(hex: string, alpha?: number): string {
  // Starts at 1 to skip the "#", then reads two digits for each of red, green and blue: "0d",
  // "6e", "de" become 13, 110, 222. The input needs all six digits, since the short form "#fff"
  // would give 255, 15, NaN. Digits after the sixth are ignored.
  const bytes = [1, 3, 5].map((start) => Number.parseInt(hex.slice(start, start + 2), 16)).join(', ');
  // Compared with undefined rather than tested for truth, because an alpha of 0 is a real value
  // and has to give a fully transparent `rgba`.
  return alpha === undefined ? `rgb(${bytes})` : `rgba(${bytes}, ${alpha})`;
}
