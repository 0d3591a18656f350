/** For a view that moves its content itself: what a browser would else do there beside it. */

import type { RefObject } from 'react';
import { useEffect, useRef } from 'react';
import type { ScrollView, View, ViewStyle } from 'react-native';
import { elementOf } from '#device/screen/view_element.ts';

const LINE_HEIGHT = 16;

/** Hears the mouse wheel and the touch pad, in points towards the content's lower and its right end. */
export function watchWheel(view: View, onTurn: (down: number, right: number) => void): () => void {
  const element = elementOf(view);
  const hear = (event: WheelEvent) => {
    // With this key the wheel zooms the page.
    if (event.ctrlKey) return;
    event.preventDefault();
    const unit = event.deltaMode === WheelEvent.DOM_DELTA_PIXEL ? 1 : LINE_HEIGHT;
    onTurn(event.deltaY * unit, event.deltaX * unit);
  };
  element.addEventListener('wheel', hear, { passive: false });
  return () => element.removeEventListener('wheel', hear);
}

/** A browser scrolls even a clipped view, to show what has got the focus. That is undone, and told. */
export function watchFocusScrolling(view: View, onScroll: (distance: number) => void): () => void {
  const element = elementOf(view);
  const takeOver = () => {
    const distance = element.scrollTop;
    element.scrollTop = 0;
    if (distance !== 0) onScroll(distance);
  };
  element.addEventListener('scroll', takeOver);
  return () => element.removeEventListener('scroll', takeOver);
}

/** Tells when the keyboard has led to a control within the view, wherever on the screen that is. */
export function watchKeyboardFocus(view: View, onArrive: () => void): () => void {
  const element = elementOf(view);
  const hear = () => {
    if (element.querySelector(':focus-visible')) onArrive();
  };
  element.addEventListener('focusin', hear);
  return () => element.removeEventListener('focusin', hear);
}

/** The style of a view whose lower edge lies under something else: the browser scrolls what has got the focus above that. */
export function showFocusAbove(coveredHeight: number): ViewStyle {
  const style: object = { scrollPaddingBottom: coveredHeight };
  return style;
}

/** For a view that came into sight after the keyboard had led to a control in it. */
export function scrollToFocus(view: View): void {
  elementOf(view).querySelector(':focus-visible')?.scrollIntoView({ block: 'nearest' });
}

/** A control that moves along with the pointer is still under it at the end of a drag, and would count as pressed. */
export function dropPressesWhile(view: View, wasDrag: () => boolean): () => void {
  const element = elementOf(view);
  const drop = (event: MouseEvent) => {
    // A press by the keyboard has no count.
    if (event.detail > 0 && wasDrag()) event.stopPropagation();
  };
  element.addEventListener('click', drop, { capture: true });
  return () => element.removeEventListener('click', drop, { capture: true });
}

/** The `ref` for a row that scrolls and has no scroll bar: a mouse has no other way to its end than the wheel. */
export function useSidewaysWheel(): RefObject<ScrollView | null> {
  const row = useRef<ScrollView>(null);
  useEffect(() => {
    const view: View | undefined = row.current?.getScrollableNode();
    return view && watchWheel(view, (down, right) => elementOf(view).scrollBy(down + right, 0));
  }, []);
  return row;
}
