import type { ReactNode } from 'react';
import { Children, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { watchScrollEnd } from '#device/input/scroll_end.ts';
import { elementOf } from '#device/screen/view_element.ts';

interface SwipePagerProps {
  /** The page that shows. Only the caller changes it: a swipe that it doesn't follow goes back. */
  readonly index: number;
  /** A swipe has brought another page. */
  readonly onSwipe: (index: number) => void;
  /** Where between the pages the frame stands: 1.5 is half of the second and half of the third. */
  readonly onMove?: (position: number) => void;
  /** One child a page. */
  readonly children?: ReactNode;
}

const swipeEvents = ['touchmove', 'wheel', 'keydown'] as const;

/**
 * Pages side by side, which the finger swipes through one by one. The browser scrolls them by itself, so they follow the
 * finger however busy the scripts are, and lists in them scroll up and down as ever.
 */
export function SwipePager({ index, onSwipe, onMove, children }: SwipePagerProps) {
  const frame = useRef<View>(null);
  const [swipes, setSwipes] = useState(0);

  const reportMove = useEffectEvent((element: HTMLElement) => onMove?.(positionOf(element) ?? index));
  const reportRest = useEffectEvent((element: HTMLElement, isSwiped: boolean) => {
    const page = Math.round(positionOf(element) ?? index);
    if (page === index) return;
    // Without a swipe this is the end of a glide that a later choice has overtaken, or the browser has scrolled to
    // something.
    if (isSwiped) onSwipe(page);
    setSwipes((count) => count + 1);
  });
  useEffect(() => {
    if (!frame.current) return undefined;
    const element = elementOf(frame.current);
    const move = () => reportMove(element);
    let isSwiped = false;
    const swipe = () => {
      isSwiped = true;
    };
    const rest = () => {
      reportRest(element, isSwiped);
      isSwiped = false;
    };
    move();
    for (const type of swipeEvents) element.addEventListener(type, swipe, { passive: true, capture: true });
    element.addEventListener('scroll', move, { passive: true });
    const stopWatchingEnd = watchScrollEnd(element, rest);
    return () => {
      for (const type of swipeEvents) element.removeEventListener(type, swipe, { capture: true });
      element.removeEventListener('scroll', move);
      stopWatchingEnd();
    };
  }, []);

  // It begins at its page. A glide there would be added to the jump that the first layout makes, and end pages too far.
  const showAtOnce = useEffectEvent(() => show(frame.current, index, 'instant'));
  useEffect(() => showAtOnce(), []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: after a swipe that the caller didn't follow, `index` is the same
  useEffect(() => show(frame.current, index, 'smooth'), [index, swipes]);

  return (
    <View ref={frame} onLayout={() => show(frame.current, index, 'instant')} style={styles.frame}>
      {Children.map(children, (page) => (
        <View style={styles.page}>{page}</View>
      ))}
    </View>
  );
}

/** Undefined while the frame has no width, as in a page that is hidden. */
function positionOf(element: HTMLElement): number | undefined {
  return element.clientWidth > 0 ? element.scrollLeft / element.clientWidth : undefined;
}

function show(frame: View | null, index: number, behavior: ScrollBehavior): void {
  if (!frame) return;
  const element = elementOf(frame);
  // Neither the Tab key nor a screen reader gets into a page beside the frame.
  for (const [i, page] of [...element.children].entries()) (page as HTMLElement).inert = i !== index;
  if (Math.round(positionOf(element) ?? index) === index && behavior === 'smooth') return;
  element.scrollTo({ left: index * element.clientWidth, behavior });
}

const snapping: Record<'frame' | 'page', object> = {
  frame: {
    overflowX: 'auto',
    overflowY: 'hidden',
    overscrollBehaviorX: 'contain',
    scrollbarWidth: 'none',
    scrollSnapType: 'x mandatory',
  },
  page: { scrollSnapAlign: 'start', scrollSnapStop: 'always' },
};

const styles = StyleSheet.create<{ frame: ViewStyle; page: ViewStyle }>({
  frame: { flex: 1, flexDirection: 'row', ...snapping.frame },
  page: { width: '100%', ...snapping.page },
});
