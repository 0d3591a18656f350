/*
 * Turns a navigation direction into a kind of transition, and the name of a motion or fade into
 * its first and last pose. A transition gives its layers these names, then merges the two poses of
 * each layer into one movement.
 */
import { Screen } from '#design_system/tokens/screen_constants.ts';
import type { Pose } from '#device/screen/view_motion.ts';
import type { NavigationDirection } from '#navigation/navigation_history.ts';

/** How the change from one page to the next is drawn, for each way of entering it. */
export const transitionTypes = {
  in: 'slide-in',
  out: 'slide-out',
  up: 'slide-up',
  down: 'slide-down',
  none: 'none',
} as const satisfies Record<NavigationDirection, string>;
export type TransitionType = (typeof transitionTypes)[NavigationDirection];

export type Way = readonly [from: Pose, to: Pose];

const { width, height } = Screen;

/**
 * On a screen 400 wide, the arriving page travels 400 while the one beneath moves only 200, so the
 * lower page seems to lie further back.
 */
const motions = {
  'from-right': [{ x: width }, { x: 0 }],
  'push-left': [{ x: 0 }, { x: -width / 2 }],
  'pull-right': [{ x: -width / 2 }, { x: 0 }],
  'from-left': [{ x: -width }, { x: 0 }],
  'to-right': [{ x: 0 }, { x: width }],
  'to-left': [{ x: 0 }, { x: -width }],
  'from-top': [{ y: -height }, { y: 0 }],
  'from-bottom': [{ y: height }, { y: 0 }],
  'to-top': [{ y: 0 }, { y: -height }],
  'to-bottom': [{ y: 0 }, { y: height }],
} as const satisfies Record<string, Way>;
export type MotionName = keyof typeof motions | 'none';

const fades = {
  'fade-out': [{ opacity: 0 }, { opacity: 0.2 }],
  'fade-in': [{ opacity: 0.2 }, { opacity: 0 }],
} as const satisfies Record<string, Way>;
export type FadeName = keyof typeof fades | 'none';

/**
 * 'none' gives empty poses, which add nothing when spread together with those of a fade.
 */
export function describeMotion(motion: MotionName): Way {
  return motion === 'none' ? [{}, {}] : motions[motion];
}

export function describeFade(fade: FadeName): Way {
  return fade === 'none' ? [{}, {}] : fades[fade];
}
