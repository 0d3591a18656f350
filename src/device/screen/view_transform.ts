import type { View } from 'react-native';
import { elementOf } from './view_element.ts';

export interface ViewTransform {
  readonly scale?: number;
  /** Applied after the scale: an offset of 10 at scale 2 moves the view by 20 on the screen. */
  readonly x?: number;
  readonly y?: number;
  /** Clockwise, about its own centre. */
  readonly turnRadians?: number;
}

/** Places a view at once and without a render, for what follows a finger. */
export function transformView(view: View, { scale = 1, x = 0, y = 0, turnRadians }: ViewTransform): void {
  const turn = turnRadians ? ` rotate(${turnRadians}rad)` : '';
  elementOf(view).style.transform = `scale(${scale}) translate(${x}px, ${y}px)${turn}`;
}
