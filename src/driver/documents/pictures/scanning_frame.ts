/** The outline of a letter sheet over the camera's picture. It only guides: the page is not cropped to it. */
import type { WindowSize } from '#device/screen/window_metrics.ts';

const cameraFramePaddingPercent = 0.05;
const eightAndAHalfByElevenWidthToHeightRatio = 0.7727;
const eightAndAHalfByElevenHeightToWidthRatio = 1.2941;
/** For the close icon and the shutter. */
const nonViewportVerticalSpace = 200;

export function measureScanningFrame(window: WindowSize) {
  const room = window.height - nonViewportVerticalSpace;
  const isNarrow = window.width / room < eightAndAHalfByElevenWidthToHeightRatio;
  const limit = (isNarrow ? window.width : room) * (1 - cameraFramePaddingPercent);
  const width = isNarrow ? limit : limit * eightAndAHalfByElevenWidthToHeightRatio;
  const height = isNarrow ? limit * eightAndAHalfByElevenHeightToWidthRatio : limit;
  return { width, height };
}
