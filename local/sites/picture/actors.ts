/** What crosses a camera's picture. Each is drawn going right, with its top left corner at the origin. */

import type { Happening } from '../schedule.ts';
import type { Pen } from './scenes.ts';
import { fillBox, fillDisc, strokeLine } from './scenes.ts';

/** By the backend's numbers, from black (1) to yellow (11). */
const clothingColors = [
  ...['#808080', '#17181a', '#2457d6', '#7a4a25', '#8b8f96', '#2c9a46', '#f58220', '#f58fbd', '#8140b8', '#d92b2b'],
  ...['#fafafa', '#f7d917'],
];

/**
 * The person's swing table has one entry for each phase, and layers.ts counts frames modulo this
 * number. Change both together: a phase beyond the table falls back to a swing of 0.
 */
export const STRIDE_PHASES = 4;

interface Actor {
  /**
   * The size of the box that the actor is painted in. Its bottom edge is set on the ground line
   * and a mirrored actor is flipped within its width, so the painting has to fill the box down to
   * the wheels or feet.
   */
  readonly width: number;
  readonly height: number;
  readonly paint: (pen: Pen, happening: Happening, phase: number) => void;
}

export const actors: Readonly<Record<Happening['actor'] | 'trolley', Actor>> = {
  person: {
    width: 32,
    height: 72,
    paint(pen, { upperColor, lowerColor }, phase) {
      // Half the stride in points: in phase 0 the feet stand at 7 and 25, in phase 2 both at 16,
      // and phases 1 and 3 lie between, so the cycle closes without a jump.
      const swing = [9, 4, 0, 4][phase] ?? 0;
      const upper = clothingColors[upperColor] ?? '';
      for (const side of [-1, 1]) {
        strokeLine(pen, clothingColors[lowerColor] ?? '', 7, 16, 42, 16 + side * swing, 68);
        strokeLine(pen, upper, 5, 16, 20, 16 + side * (swing + 3), 40);
      }
      // The trunk comes after the limbs, to cover where they join.
      strokeLine(pen, upper, 14, 16, 22, 16, 38);
      // The hair lies 2 points behind the face, which makes the head look to the right.
      fillDisc(pen, '#3b2a20', 15, 7, 7);
      fillDisc(pen, '#dba583', 17, 9, 6);
    },
  },
  trolley: {
    width: 48,
    height: 40,
    paint(pen) {
      fillBox(pen, '#c79a5b', 6, 0, 22, 22);
      fillBox(pen, '#dcd6c8', 29, 8, 14, 14);
      fillBox(pen, '#2f6fb5', 0, 22, 48, 12);
      for (const x of [10, 38]) fillDisc(pen, '#111111', x, 35, 5);
    },
  },
  forklift: {
    width: 76,
    height: 54,
    paint(pen) {
      fillBox(pen, '#202226', 10, 0, 32, 28);
      fillBox(pen, '#9db4c4', 13, 3, 26, 25);
      fillBox(pen, '#f0b21c', 0, 26, 46, 20);
      fillBox(pen, '#202226', 46, 2, 4, 48);
      fillBox(pen, '#202226', 46, 47, 30, 3);
      fillBox(pen, '#c79a5b', 52, 24, 22, 23);
      for (const x of [10, 36]) fillDisc(pen, '#111111', x, 46, 8);
    },
  },
  truck: {
    width: 120,
    height: 64,
    paint(pen) {
      fillBox(pen, '#eef0f2', 0, 0, 86, 50);
      fillBox(pen, '#b8322c', 88, 16, 32, 36);
      fillBox(pen, '#bfe0f5', 102, 20, 16, 14);
      fillBox(pen, '#202226', 0, 50, 120, 5);
      for (const x of [18, 38, 102]) fillDisc(pen, '#111111', x, 55, 9);
    },
  },
};
