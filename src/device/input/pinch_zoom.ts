import type { Point } from '#device/input/pointers.ts';

/** How a picture lies in its frame. Points count from the frame's middle. */
export interface Zoom extends Point {
  readonly scale: number;
}

interface Size {
  readonly width: number;
  readonly height: number;
}

/** The fingers on a picture, taken together. */
export interface Grip {
  readonly centre: Point;
  /** Between the first two; 1 for a single one. */
  readonly span: number;
}

export const noZoom: Zoom = { scale: 1, x: 0, y: 0 };

/** What was under the fingers stays under them, as far as the picture still fills its frame then. */
export function followGrip(zoom: Zoom, from: Grip, to: Grip, frame: Size, maxScale: number): Zoom {
  const scale = Math.max(1, Math.min((zoom.scale * to.span) / from.span, maxScale));
  const follow = (axis: keyof Point, length: number) => {
    const slack = ((scale - 1) * length) / 2;
    const wanted = to.centre[axis] - ((from.centre[axis] - zoom[axis]) * scale) / zoom.scale;
    return Math.max(-slack, Math.min(wanted, slack));
  };
  return { scale, x: follow('x', frame.width), y: follow('y', frame.height) };
}
