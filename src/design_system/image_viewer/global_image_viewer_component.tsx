/*
 * Shows one picture and lets pinches, drags and double taps change its transform without a render.
 * Once the picture's size is known, an effect builds recognizers, a clock and a zoom graph; each
 * pointer change feeds the recognizers and then evaluates the graph, and the scale and offsets go
 * straight to the inner view. Paging and zooming are kept apart through two flags that are shared
 * with the caller or held here.
 */
import { useEffect, useRef } from 'react';
import type { View } from 'react-native';
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { GlobalImageViewerProps, SharedFlag, Size } from '#design_system/image_viewer/image_viewer_types.ts';
import { makeZoomGraph } from '#design_system/image_viewer/zoom_graph.ts';
import { GlobalImageComponent } from '#design_system/images/global_image_component.tsx';
import roadAtDusk from '#design_system/images/road_at_dusk.webp';
import roadByDay from '#design_system/images/road_by_day.webp';
import roadByNight from '#design_system/images/road_by_night.webp';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { AnimatedValue } from '#device/gestures/animated_graph.ts';
import { animatedValue, makeSimpleClock, runGraph } from '#device/gestures/animated_graph.ts';
import {
  makeDoubleTapRecognizer,
  makePanRecognizer,
  makePinchRecognizer,
} from '#device/gestures/gesture_recognizers.ts';
import { watchPointers } from '#device/input/pointers.ts';
import { devicePictures } from '#device/media/pictures.ts';
import { transformView } from '#device/screen/view_transform.ts';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';

/** A picture that fills the page, to be zoomed and moved. Its gestures draw nothing anew. */
export function GlobalImageViewer(props: GlobalImageViewerProps) {
  const { uri, backgroundColor = colors.black, appLayout } = props;
  const { width, height } = appLayout;
  const page = useRef<View>(null);
  const picture = useRef<View>(null);
  const canCarousel = useFlag(props.canCarousel);
  const canZoom = useFlag(props.canZoom);

  useEffect(() => {
    if (!uri || !width || !height) return undefined;
    let stop: (() => void) | undefined;
    // Reading the size takes time: an answer that comes for an earlier picture, or after
    // unmounting, must not start a graph.
    let isMounted = true;

    const start = (size: Size) => {
      // A drawing may come without a size: it shows, and can't be zoomed.
      if (!isMounted || !page.current || !picture.current || !size.width || !size.height) return;
      const recognizers = {
        pinch: makePinchRecognizer(),
        pan: makePanRecognizer(),
        doubleTap: makeDoubleTapRecognizer(),
      };
      const clock = makeSimpleClock();
      const layout = { width, height };
      const zoom = makeZoomGraph({ ...recognizers, layout, picture: size, clock, canCarousel, canZoom });
      // Held for the cleanup, when React may already have emptied the ref.
      const { current: view } = picture;
      const graph = runGraph(() => {
        zoom.evaluate();
        transformView(view, { scale: zoom.scale.current, x: zoom.offsetX.current, y: zoom.offsetY.current });
      }, clock);
      const stopWatching = watchPointers(page.current, (change) => {
        // All three recognizers take in the change before the graph runs, so it never sees them at
        // different moments.
        for (const recognizer of Object.values(recognizers)) recognizer.follow(change);
        graph.evaluate();
      });
      stop = () => {
        // Pointers and frames stop first, as a later run of the graph would undo the reset below.
        stopWatching();
        graph.stop();
        // The next picture, or the same one on a turned phone, starts at scale 1.
        transformView(view, {});
        // A picture left while zoomed has set this to 0, and the next graph, which starts at scale
        // 1, would not free the carousel by itself.
        canCarousel.current = 1;
      };
    };

    devicePictures.current.readSize(uri).then(start, () => {
      // Without its size the picture still shows, and can't be zoomed.
    });
    return () => {
      isMounted = false;
      stop?.();
    };
  }, [uri, width, height, canCarousel, canZoom]);

  // Comes after the hooks, which React needs in the same order at each render.
  if (!width || !height) return null;
  // The outer view stays put and takes the pointers; only the inner one is transformed.
  return (
    <GlobalViewComponent forwardRef={page} style={{ backgroundColor, height, width }} testID="global-image-viewer">
      <GlobalViewComponent forwardRef={picture} style={[styles.picture, { backgroundColor, height, width }]}>
        <GlobalImageComponent height={height} uri={uri} width={width} />
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

/**
 * A shared flag is passed through. A number is written at each render into one value that stays
 * the same object, so the effect doesn't restart.
 */
function useFlag(flag: SharedFlag = 1): AnimatedValue {
  const own = useRef<AnimatedValue>(undefined);
  if (typeof flag !== 'number') return flag;
  own.current ??= animatedValue(flag);
  own.current.current = flag;
  return own.current;
}

const styles = StyleSheet.create({ picture: { alignItems: 'center', justifyContent: 'center' } });

/**
 * The layout comes from a selector, so new measures render the viewer again and restart its
 * effect.
 */
export const GlobalImageViewerComponent = makeConnectedComponent({
  name: 'GlobalImageViewer',
  component: GlobalImageViewer,
  selectors: { appLayout: selectGlobalAppLayout },
  mapDispatchToProps: {},
  mocks: {
    uri: [roadByDay, roadAtDusk, roadByNight],
    canZoom: [1, 0],
    canCarousel: [1],
    backgroundColor: [undefined, colors.red],
    appLayout: [{ width: 320, height: 240 }],
  },
});
