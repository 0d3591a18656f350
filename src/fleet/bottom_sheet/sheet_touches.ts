/*
 * Turns pointer changes on one part of the sheet into calls on its motion. A pan recognizer
 * decides when a touch becomes a drag, and the state kept between changes pairs each beginDrag
 * with one endDrag.
 */
import type { View } from 'react-native';
import { GestureState } from '#device/gestures/gesture_animation.ts';
import { makePanRecognizer } from '#device/gestures/gesture_recognizers.ts';
import { dropPressesWhile, watchWheel } from '#device/input/own_scrolling.ts';
import type { PointerChange } from '#device/input/pointers.ts';
import { watchPointers } from '#device/input/pointers.ts';
import type { SheetMotion, SheetPart } from '#fleet/bottom_sheet/sheet_motion.ts';

/** Lets finger, mouse and wheel on one part of the sheet drive its motion. The returned function ends it. */
export function watchSheetPart(view: View, part: SheetPart, motion: SheetMotion): () => void {
  const pan = makePanRecognizer();
  let isTouched = false;
  let isNoTap = false;
  // Undefined while no drag is under way.
  let lastY: number | undefined;

  function endDrag(velocity: number): void {
    if (lastY !== undefined) motion.endDrag(velocity);
    lastY = undefined;
  }

  function follow(change: PointerChange): void {
    // Asked only as a touch begins, which also clears the mark of the previous touch.
    if (!isTouched) isNoTap = part === 'body' && motion.catchContent();
    isTouched = change.points.length > 0;
    pan.follow(change);
    if (pan.state.current !== GestureState.active) {
      // A pan that stops in another state than its regular end throws nothing.
      endDrag(pan.state.current === GestureState.end ? pan.velocityY.current : 0);
      return;
    }
    if (lastY === undefined) motion.beginDrag(part);
    isNoTap = true;
    motion.dragBy(pan.translation.y.current - (lastY ?? 0), pan.velocityY.current);
    lastY = pan.translation.y.current;
  }

  const ends = [
    watchPointers(view, follow),
    watchWheel(view, (distance) => motion.turnWheel(part, distance)),
    dropPressesWhile(view, () => isNoTap),
    () => endDrag(0),
  ];
  return () => {
    for (const end of ends) end();
  };
}
