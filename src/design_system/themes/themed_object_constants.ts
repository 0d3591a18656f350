import type { Colors } from '#design_system/themes/colors_constants.ts';
import { colors, nightColors } from '#design_system/themes/colors_constants.ts';
import { Theme } from '#design_system/themes/theme_types.ts';

/** One value for each theme, built once while its file loads and read with the current theme as index. */
export type ThemedObject<T> = Readonly<Record<Theme, T>>;

/**
 * `build` is called once for each theme with that theme's colors. Its second argument is always the day table, for
 * colors that stay the same at night, such as white text on a red button.
 */
export function createThemedObject<T>(
  build: (themeColors: Colors, dayColors: Colors, theme: Theme) => T,
): ThemedObject<T> {
  return { day: build(colors, colors, Theme.day), night: build(nightColors, colors, Theme.night) };
}

export const themedColors: ThemedObject<Colors> = { day: colors, night: nightColors };

/** For letters and small signs: the night's own red is too dark to be read on black. */
export const readableColors: ThemedObject<Colors> = {
  day: colors,
  night: { ...nightColors, red: nightColors.red400 },
};
