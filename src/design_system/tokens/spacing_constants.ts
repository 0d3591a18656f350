import { screenPixel } from '#device/screen/screen_pixel.ts';

export const baseDistance = 4;
export const distances = { none: 0, xxs: 4, xs: 8, small: 12, regular: 16, large: 20, xl: 24, xxl: 32 } as const;

export const baseHeight = 3 * baseDistance;
export const heights = {
  small: 3 * baseHeight,
  medium: 4 * baseHeight,
  large: 5 * baseHeight,
  xl: 6.5 * baseHeight,
  xxl: 8.5 * baseHeight,
} as const;

export const iconSizes = { small: 16, medium: 20, large: 32, xl: 48, xxl: 64 } as const;

export const borderRadii = { small: 3, medium: 6, large: 12, xl: 24, round: 1000 } as const;
/** The thinnest line that the screen shows, as a border. */
export const hairlineWidth = screenPixel;
export const borderWidths = { hairline: hairlineWidth, small: 1, large: 2 } as const;

export const baseHitSlop = 4;
/** How far a touch area reaches beyond the drawn edges. */
export const hitSlops = { none: 0, small: 12, regular: 16, large: 20 } as const;

export type Distance = keyof typeof distances;
export type IconSize = keyof typeof iconSizes;
