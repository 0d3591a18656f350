/*
 * A viewport clips a content layer, and drags, wheel turns and program calls move that layer by a
 * CSS transform. Pointer and wheel watchers feed one motion object, kept for the component's
 * lifetime, which calls back to place the content and to report to the caller. Those callbacks
 * read the newest props through a ref, so a render needn't rebuild the motion. The watchers are
 * attached only while the view is enabled; the handle for program scrolls stays.
 */
import type { ReactNode, Ref } from 'react';
import { useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { dropPressesWhile, watchWheel } from '#device/input/own_scrolling.ts';
import { watchPointers } from '#device/input/pointers.ts';
import type { ScrubHandlers } from '#device/input/scrub_motion.ts';
import { makeScrubMotion } from '#device/input/scrub_motion.ts';
import { clippedStyle } from '#device/screen/clipped_style.ts';
import { grabbableStyle } from '#device/screen/draggable_style.ts';
import { elementOf } from '#device/screen/view_element.ts';
import { transformView } from '#device/screen/view_transform.ts';

export interface ScrubViewHandle {
  /** Ignored while the user scrubs. */
  scrollTo(offset: number, isAnimated: boolean): void;
}

interface ScrubViewProps extends ScrubHandlers {
  readonly ref?: Ref<ScrubViewHandle> | undefined;
  /** Read once. */
  readonly isHorizontal?: boolean;
  readonly contentLength: number;
  /** For the user: the program still scrolls. */
  readonly isDisabled?: boolean;
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string;
  readonly children?: ReactNode;
}

const PROGRAM_SCROLL_MS = 250;

/**
 * A scroll view that tells the finger from the program. A browser's own reports neither a drag nor its momentum, so this
 * one moves its content itself.
 */
export function ScrubView(props: ScrubViewProps) {
  const { ref, isHorizontal = false, contentLength, isDisabled = false } = props;
  const viewport = useRef<View>(null);
  const content = useRef<View>(null);
  // Current before a parent's layout effect scrolls.
  const latest = useRef(props);
  useLayoutEffect(() => {
    latest.current = props;
  });

  const [motion] = useState(() =>
    makeScrubMotion({
      isHorizontal,
      // Measured anew at each call, so a resized viewport or new content length counts at once:
      // 1000 of content in a viewport of 300 gives 700. Shorter content gives a negative number.
      readMaxOffset() {
        const element = viewport.current && elementOf(viewport.current);
        return latest.current.contentLength - (element?.[isHorizontal ? 'clientWidth' : 'clientHeight'] ?? 0);
      },
      // An offset of 120 shifts the content by -120. The transition is set first, and emptied for
      // an unanimated move, so that the content doesn't ease after the finger.
      place(offset, isAnimated) {
        if (!content.current) return;
        elementOf(content.current).style.transition = isAnimated ? `transform ${PROGRAM_SCROLL_MS}ms ease-out` : '';
        transformView(content.current, isHorizontal ? { x: -offset } : { y: -offset });
      },
      onScrubStart: () => latest.current.onScrubStart?.(),
      onScroll: (scroll) => latest.current.onScroll(scroll),
      onScrubEnd: (offset) => latest.current.onScrubEnd(offset),
    }),
  );
  useImperativeHandle(ref, () => ({ scrollTo: motion.scrollTo }), [motion]);

  useEffect(() => {
    const view = viewport.current;
    if (!view || isDisabled) return undefined;
    // In a horizontal view the larger wheel movement wins: 30 right and 10 down passes 30, while a
    // plain wheel's 100 down still scrolls sideways by 100.
    const stops = [
      watchPointers(view, motion.followPointers),
      watchWheel(view, (down, right) =>
        motion.turnWheel(isHorizontal && Math.abs(right) > Math.abs(down) ? right : down),
      ),
      dropPressesWhile(view, motion.wasDrag),
      // Also a gesture that is cut off, as by a turn of the phone, has its end.
      motion.finish,
    ];
    // Runs on unmount and also when the view becomes disabled, so a drag under way ends then. The
    // order matters: the motion finishes after the watchers have been stopped.
    return () => {
      for (const stop of stops) stop();
    };
  }, [motion, isHorizontal, isDisabled]);

  const size = isHorizontal
    ? ({ width: contentLength, height: '100%' } as const)
    : ({ width: '100%', height: contentLength } as const);
  return (
    <View ref={viewport} style={[clippedStyle, !isDisabled && grabbableStyle, props.style]} testID={props.testID}>
      <View ref={content} style={[styles.content, size]}>
        {props.children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ content: { position: 'absolute', left: 0, top: 0 } });
