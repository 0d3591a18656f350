import { PixelRatio } from 'react-native';

/**
 * The side of one of the screen's pixels; the toolkit's hairline is a pixel of the page, two or three times as thick. It is
 * for borders: a box that is so high may fall between two pixels and be missing.
 */
export const screenPixel = 1 / PixelRatio.get();
