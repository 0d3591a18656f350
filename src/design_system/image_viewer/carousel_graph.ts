import type { AnimatedValue, SimpleClock } from '#device/gestures/animated_graph.ts';
import { animatedValue } from '#device/gestures/animated_graph.ts';
import {
  approachRate,
  frameSeconds,
  gestureBasedAnimation,
  VELOCITY_THRESHOLD,
} from '#device/gestures/gesture_animation.ts';
import type { PanRecognizer } from '#device/gestures/gesture_recognizers.ts';

/** Keep paging and zooming apart: each side reads one and writes the other. */
export interface SharedFlags {
  /** 0 while a picture is zoomed. */
  readonly canCarousel: AnimatedValue;
  /** 0 while the carousel moves. */
  readonly canZoom: AnimatedValue;
}

interface CarouselOptions extends SharedFlags {
  readonly pageWidth: number;
  readonly pageCount: number;
  readonly drag: PanRecognizer;
  readonly clock: SimpleClock;
}

/** How far the last moment's speed carries on, as a part of the time that the drag took. */
const flingFactor = 2;

/** Pages that follow the finger and come to rest on one of them. */
export function makeCarouselGraph(options: CarouselOptions) {
  const { pageWidth, pageCount, drag, clock, canCarousel, canZoom } = options;
  const smallestOffset = -(pageCount - 1) * pageWidth;
  const withinPages = (offset: number) => Math.min(0, Math.max(smallestOffset, offset));
  /** 0 for the first page, negative further on. */
  const pageOffset = animatedValue(0);
  let offsetAtStart = 0;
  let target = 0;

  const evaluate = gestureBasedAnimation(
    drag.state,
    {
      activateCondition: () => canCarousel.current === 1,
      activateEdgeNode() {
        offsetAtStart = pageOffset.current;
        canZoom.current = 0;
      },
      activeNode() {
        pageOffset.current = withinPages(offsetAtStart + drag.translation.x.current);
      },
      endEdgeNode() {
        const velocity = drag.velocityX.current;
        const way = Math.min(pageWidth / 2, Math.abs(flingFactor * clock.dt() * velocity));
        const landing = pageOffset.current + (velocity < 0 ? -way : way);
        target = withinPages(pageWidth * Math.round(landing / pageWidth));
      },
      clockNode() {
        pageOffset.current += approachRate * (target - pageOffset.current) * frameSeconds(clock);
      },
      clockEndCondition: () => Math.abs(pageOffset.current - target) < VELOCITY_THRESHOLD,
      clockEdgeNode() {
        pageOffset.current = target;
        canZoom.current = 1;
      },
    },
    clock,
  );
  return { pageOffset, evaluate };
}
