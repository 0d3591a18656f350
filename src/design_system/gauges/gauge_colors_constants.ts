import type { TextStyle } from 'react-native';
import type { GaugeColor } from '#design_system/gauges/gauges_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';

type ByColor<T> = Readonly<Record<GaugeColor, T>>;

/** Of the arc, the bar and tinted texts: the same by day and by night. */
export const tintColors = createThemedObject(
  (_colors, day): ByColor<string> => ({
    primary: day.blue,
    warning: day.amber,
    danger: day.red,
    success: day.green,
    inactive: day.gray500,
  }),
);

export const tintStyles = createThemedObject(
  (_colors, _day, theme): ByColor<TextStyle> => ({
    primary: { color: tintColors[theme].primary },
    warning: { color: tintColors[theme].warning },
    danger: { color: tintColors[theme].danger },
    success: { color: tintColors[theme].success },
    inactive: { color: tintColors[theme].inactive },
  }),
);

/** Of the part of ring and bar that is not filled. */
export const themedBackgroundColors = createThemedObject(
  (colors): ByColor<string> => ({
    primary: colors.blue100,
    warning: colors.amber100,
    danger: colors.red100,
    success: colors.green100,
    inactive: colors.gray200,
  }),
);
