/** How the sheet and its content move, frame by frame. It writes two live values, and renders nothing. */

import { makeSimpleClock, runGraph } from '#device/gestures/animated_graph.ts';
import type { FreeMotion, SpringConfig } from '#device/gestures/free_motions.ts';
import { makeDecay, makeSpring } from '#device/gestures/free_motions.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { SnapPoints } from '#fleet/bottom_sheet/bottom_sheet_constants.ts';
import type { SheetGeometry } from '#fleet/bottom_sheet/sheet_geometry.ts';
import { chooseRest } from '#fleet/bottom_sheet/sheet_geometry.ts';
import type { WritableLiveValue } from '#frame/animation/live_value.ts';

const sheetSpring: SpringConfig = { mass: 0.25, stiffness: 50, restSpeed: 0.4, restDistance: 0.4 };
const FLING_DECELERATION = 0.999;
const FLING_BOOST = 2;
const REPORT_DELAY_MS = 500;
/** Turns of the wheel that follow each other sooner are one gesture. */
const WHEEL_PAUSE_MS = 200;
/** A touch that stops the content while it flies faster than this presses nothing. */
const CAUGHT_FLING_SPEED = 60;

export type SheetPart = 'header' | 'body';

export interface SheetMotionOptions {
  readonly geometry: SheetGeometry;
  /** Holds where the sheet starts. */
  readonly translation: WritableLiveValue;
  readonly scrollOffset: WritableLiveValue;
  readonly headerVelocity?: WritableLiveValue | undefined;
  readonly hasInnerScrolling: boolean;
  readonly overdragResistance: number;
  /** The translation of the rest that the sheet is bound for, once that has stayed the same for a while. */
  readonly onSnapped: (translation: number) => void;
}

export class SheetMotion {
  private readonly options: SheetMotionOptions;
  private readonly clock = makeSimpleClock();
  private readonly graph = runGraph(() => this.advance(), this.clock);
  /** Where the sheet is. Unlike the translation that is shown, it follows the finger above the open position. */
  private position: number;
  private maxScroll = 0;
  private restIndex: number | undefined;
  private free: { readonly moves: 'sheet' | 'content'; readonly motion: FreeMotion } | undefined;
  private flingSpeed = 0;
  private drag: { readonly part: SheetPart; hasMovedSheet: boolean } | undefined;
  private wheel: { readonly atMs: number; readonly scrolls: boolean } | undefined;
  private reportTimer: number | undefined;
  private isStopped = false;

  constructor(options: SheetMotionOptions) {
    this.options = options;
    this.position = options.translation.get();
    this.springTo(chooseRest(options.geometry.rests, this.position, 0), 0);
  }

  /** Ends the motion for good: later calls move nothing. */
  stop(): void {
    this.isStopped = true;
    this.drag = undefined;
    this.graph.stop();
    deviceClock.current.clearTimeout(this.reportTimer);
  }

  /** By how much the content is higher than the body. */
  setMaxScroll(maxScroll: number): void {
    this.maxScroll = this.options.hasInnerScrolling ? Math.max(0, maxScroll) : 0;
    this.scrollBy(0);
  }

  /** Also takes the sheet out of the finger's hold. */
  snapTo(snapPoint: SnapPoints): void {
    const restIndex = this.options.geometry.restIndices[snapPoint];
    if (restIndex === undefined || this.isStopped) return;
    this.drag = undefined;
    // Reported even where the sheet is there already: the request lasts until the report.
    this.restIndex = undefined;
    this.springTo(restIndex, 0);
  }

  /** A finger has come down on the body. Tells whether that was to stop the content. */
  catchContent(): boolean {
    if (this.free?.moves !== 'content') return false;
    this.setFree(undefined);
    return this.flingSpeed > CAUGHT_FLING_SPEED;
  }

  beginDrag(part: SheetPart): void {
    this.drag = { part: this.options.hasInnerScrolling ? part : 'header', hasMovedSheet: this.position > 0 };
    this.setFree(undefined);
  }

  /** Distances and speeds count downwards. */
  dragBy(distance: number, velocity: number): void {
    const { drag } = this;
    if (!drag) return;
    if (drag.part === 'header') {
      this.options.headerVelocity?.set(velocity);
      this.moveTo(this.position + distance);
    } else {
      // The sheet and its content hand one drag over to each other at the open position.
      const along = Math.max(0, this.position) - this.options.scrollOffset.get() + distance;
      drag.hasMovedSheet ||= along > 0;
      this.moveTo(Math.max(0, along));
      this.scrollTo(-along);
    }
    this.setRest(this.chooseFor(velocity));
  }

  endDrag(velocity: number): void {
    const { drag } = this;
    if (!drag) return;
    this.drag = undefined;
    if (drag.part === 'header' || drag.hasMovedSheet) {
      this.springTo(this.chooseFor(velocity, drag.part), velocity);
      return;
    }
    const motion = makeDecay(this.options.scrollOffset.get(), -FLING_BOOST * velocity, FLING_DECELERATION);
    this.flingSpeed = Math.abs(velocity);
    this.setFree({ moves: 'content', motion });
  }

  /** One gesture scrolls the content or moves the sheet by one rest, never both: a touch pad sends turns for seconds. */
  turnWheel(part: SheetPart, distance: number): void {
    if (this.drag || distance === 0) return;
    const atMs = deviceClock.current.monotonicMs();
    const running = this.wheel && atMs - this.wheel.atMs < WHEEL_PAUSE_MS ? this.wheel : undefined;
    const canScroll = part === 'body' && this.restIndex === 0 && (distance > 0 || this.options.scrollOffset.get() > 0);
    const scrolls = running?.scrolls ?? canScroll;
    this.wheel = { atMs, scrolls };
    if (scrolls) {
      this.catchContent();
      this.scrollBy(distance);
    } else if (!running) {
      const next = (this.restIndex ?? 0) - Math.sign(distance);
      if (next >= 0 && next < this.options.geometry.rests.length) this.springTo(next, 0);
    }
  }

  scrollBy(distance: number): void {
    this.scrollTo(this.options.scrollOffset.get() + distance);
  }

  /** A finger that scrolls the content doesn't throw the sheet. */
  private chooseFor(velocity: number, part = this.drag?.part): number {
    const isScrolling = part === 'body' && this.position <= 0;
    return isScrolling ? 0 : chooseRest(this.options.geometry.rests, this.position, velocity);
  }

  private springTo(restIndex: number, velocity: number): void {
    this.setRest(restIndex);
    const motion = makeSpring(this.position, velocity, this.options.geometry.rests[restIndex] ?? 0, sheetSpring);
    this.setFree({ moves: 'sheet', motion });
  }

  private setRest(restIndex: number): void {
    if (restIndex === this.restIndex) return;
    this.restIndex = restIndex;
    const { geometry, onSnapped } = this.options;
    deviceClock.current.clearTimeout(this.reportTimer);
    this.reportTimer = deviceClock.current.setTimeout(() => onSnapped(geometry.rests[restIndex] ?? 0), REPORT_DELAY_MS);
  }

  private setFree(free: SheetMotion['free']): void {
    // The first evaluation uses up the time since the last frame.
    this.free = undefined;
    this.graph.evaluate();
    this.free = free;
    this.graph.evaluate();
  }

  private advance(): void {
    const seconds = this.clock.dt();
    if (this.free) {
      const { moves, motion } = this.free;
      const { position, isOver } = motion(seconds);
      if (moves === 'sheet') this.moveTo(position);
      else this.flingTo(position, seconds);
      const hasHitEnd = moves === 'content' && position !== this.options.scrollOffset.get();
      if (isOver || hasHitEnd) this.free = undefined;
    }
    this.clock.clock.isRunning = this.free !== undefined;
  }

  private flingTo(offset: number, seconds: number): void {
    if (seconds > 0) this.flingSpeed = Math.abs(offset - this.options.scrollOffset.get()) / seconds;
    this.scrollTo(offset);
  }

  private moveTo(position: number): void {
    const { translation, hasInnerScrolling, overdragResistance } = this.options;
    this.position = position;
    const highest = hasInnerScrolling || position > 0 ? 0 : 0 - overdragResistance * Math.sqrt(1 - position);
    translation.set(Math.max(position, highest));
    this.scrollBy(0);
  }

  /** The content stands at its top for as long as the sheet isn't open. */
  private scrollTo(offset: number): void {
    this.options.scrollOffset.set(this.position > 0 ? 0 : Math.max(0, Math.min(offset, this.maxScroll)));
  }
}
