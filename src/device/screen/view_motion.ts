import type { View } from 'react-native';
import { makeService } from '#device/service.ts';
import { deviceClock } from '#device/time/clock.ts';
import { elementOf } from './view_element.ts';

/** Where a view stands, as an offset from its place, and how much of it shows. */
export interface Pose {
  /** Units of the layout, or a share of the view's own size. */
  readonly x?: number | `${number}%`;
  readonly y?: number | `${number}%`;
  readonly opacity?: number;
}

export interface Motion {
  readonly view: View;
  /** Where the view is at that moment, when absent: a motion that takes over from another one. */
  readonly from?: Pose | undefined;
  readonly to: Pose;
}

export interface MotionTiming {
  readonly durationMs: number;
  /** From the share of the time that has gone by to the share of the way: `Easing` of react-native has them. */
  readonly easing: (time: number) => number;
}

/**
 * Moves and fades views without the script thread, so that a page slides evenly while the next one is still being
 * built. The toolkit's own animations run on that thread and draw their component again for each picture.
 */
export interface ViewMotion {
  /** `onEnd` follows a motion that ran its whole time. The views stay where it brought them, until it is stopped. */
  move(motions: readonly Motion[], timing: MotionTiming, onEnd: () => void): RunningMotion;
}

export interface RunningMotion {
  /** Brings the views back to their place; one that another motion has taken over is left to that one. */
  stop(): void;
}

const EASING_STEPS = 32;

const cssOfEasings = new WeakMap<MotionTiming['easing'], string>();

function easingToCss(easing: MotionTiming['easing']): string {
  let css = cssOfEasings.get(easing);
  if (!css) {
    const steps = Array.from({ length: EASING_STEPS + 1 }, (_, i) => easing(i / EASING_STEPS).toFixed(4));
    css = `linear(${steps.join(', ')})`;
    cssOfEasings.set(easing, css);
  }
  return css;
}

function offsetToCss(offset: number | string): string {
  return typeof offset === 'number' ? `${offset}px` : offset;
}

function poseToCss({ x = 0, y = 0, opacity }: Pose): Keyframe {
  return {
    transform: `translate(${offsetToCss(x)}, ${offsetToCss(y)})`,
    ...(opacity === undefined ? {} : { opacity }),
  };
}

function makeBrowserViewMotion(): ViewMotion {
  const running = new WeakMap<Element, Animation>();

  function start({ view, from, to }: Motion, { durationMs, easing }: MotionTiming): Animation | undefined {
    const element = elementOf(view);
    // Pages without a screen (tests) have no animations: there, time alone goes by.
    if (typeof element.animate !== 'function') return undefined;
    const last = poseToCss(to);
    const first = from ? poseToCss(from) : currentCss(element, last);
    running.get(element)?.cancel();
    const timing = { duration: durationMs, easing: easingToCss(easing), fill: 'both' as const };
    const animation = element.animate([first, last], timing);
    running.set(element, animation);
    return animation;
  }

  return {
    move(motions, timing, onEnd) {
      const animations = motions.map((motion) => start(motion, timing));
      let timer: number | undefined;
      const leader = animations.find((animation) => animation !== undefined);
      if (leader) leader.onfinish = onEnd;
      else if (timing.durationMs === 0) onEnd();
      else timer = deviceClock.current.setTimeout(onEnd, timing.durationMs);
      return {
        stop() {
          deviceClock.current.clearTimeout(timer);
          for (const animation of animations) {
            if (!animation) continue;
            animation.onfinish = null;
            animation.cancel();
          }
        },
      };
    },
  };
}

function currentCss(element: HTMLElement, like: Keyframe): Keyframe {
  const style = getComputedStyle(element);
  return { transform: style.transform, ...('opacity' in like ? { opacity: style.opacity } : {}) };
}

export const viewMotion = makeService<ViewMotion>(makeBrowserViewMotion);
