import { useEffect, useRef, useState } from 'react';
import type { View } from 'react-native';
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { SharedFlags } from '#design_system/image_viewer/carousel_graph.ts';
import { makeCarouselGraph } from '#design_system/image_viewer/carousel_graph.ts';
import { GlobalImageViewer } from '#design_system/image_viewer/global_image_viewer_component.tsx';
import type { GlobalLightboxPageProps } from '#design_system/image_viewer/image_viewer_types.ts';
import roadAtDusk from '#design_system/images/road_at_dusk.webp';
import roadByDay from '#design_system/images/road_by_day.webp';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { borderRadii, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { centerContents, flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { animatedValue, makeSimpleClock, runGraph } from '#device/gestures/animated_graph.ts';
import { makePanRecognizer } from '#device/gestures/gesture_recognizers.ts';
import { watchPointers } from '#device/input/pointers.ts';
import { transformView } from '#device/screen/view_transform.ts';
import { selectFleetCurrentImageURI } from '#fleet/navigation/fleet_route_selectors.ts';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

/** Pictures side by side on the whole screen, each of which can be zoomed. */
function GlobalLightboxPage(props: GlobalLightboxPageProps) {
  const { uriList = [], appLayout, backgroundColor = 'black', onClose } = props;
  return (
    <GlobalPageComponent testID="LightboxPage">
      {appLayout.width > 0 && appLayout.height > 0 && (
        <GlobalViewComponent style={[flexOne, styles.frame, { backgroundColor, maxWidth: appLayout.width }]}>
          {uriList.length > 0 ? (
            <Carousel {...props} backgroundColor={backgroundColor} uriList={uriList} />
          ) : (
            <NoImage />
          )}
          <GlobalTouchableComponent onPress={onClose} style={styles.close} testID="global-lightbox-close">
            <GlobalIconComponent set="MaterialIcon" name="close" size={iconSizes.large} color={colors.white} />
          </GlobalTouchableComponent>
          {uriList.length > 1 && <ArrowMarks />}
        </GlobalViewComponent>
      )}
    </GlobalPageComponent>
  );
}

interface CarouselProps extends Pick<GlobalLightboxPageProps, 'appLayout' | 'backgroundColor'> {
  readonly uriList: readonly string[];
}

function Carousel({ uriList, appLayout, backgroundColor }: CarouselProps) {
  const { width, height } = appLayout;
  const row = useRef<View>(null);
  const [flags] = useState<SharedFlags>(() => ({ canCarousel: animatedValue(1), canZoom: animatedValue(1) }));

  // With other pictures, or on a turned phone, the row starts again at the first page.
  useEffect(() => {
    const { current: view } = row;
    if (!view) return undefined;
    flags.canCarousel.current = 1;
    flags.canZoom.current = 1;
    const drag = makePanRecognizer(1);
    const clock = makeSimpleClock();
    const carousel = makeCarouselGraph({ ...flags, pageWidth: width, pageCount: uriList.length, drag, clock });
    const graph = runGraph(() => {
      carousel.evaluate();
      transformView(view, { x: carousel.pageOffset.current });
    }, clock);
    graph.evaluate();
    const stopWatching = watchPointers(view, (change) => {
      drag.follow(change);
      graph.evaluate();
    });
    return () => {
      stopWatching();
      graph.stop();
    };
  }, [flags, uriList, width]);

  return (
    <GlobalViewComponent
      forwardRef={row}
      style={[styles.row, { height, width: uriList.length * width }]}
      testID="global-lightbox-carousel"
    >
      {uriList.map((uri, index) => (
        <GlobalImageViewer
          // biome-ignore lint/suspicious/noArrayIndexKey: the same picture may be there twice
          key={`${index} ${uri}`}
          {...flags}
          appLayout={appLayout}
          backgroundColor={backgroundColor}
          uri={uri}
        />
      ))}
    </GlobalViewComponent>
  );
}

function NoImage() {
  return (
    <GlobalViewComponent style={centerContents}>
      <GlobalTextComponent fontColor={colors.gray500} fontSize="large" id="lightbox-prompt-noImageSpecified" />
    </GlobalViewComponent>
  );
}

function ArrowMarks() {
  const look = { set: 'MaterialIcon', name: 'arrow-drop-up', size: iconSizes.large, color: colors.white } as const;
  return (
    <GlobalViewComponent pointerEvents="none" style={styles.arrows}>
      <GlobalIconComponent {...look} style={styles.left} />
      <GlobalIconComponent {...look} style={styles.right} />
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  row: { flexDirection: 'row' },
  close: {
    alignItems: 'center',
    backgroundColor: colors.neutral700,
    borderRadius: borderRadii.round,
    justifyContent: 'center',
    left: distances.regular,
    padding: distances.xs,
    position: 'absolute',
    top: distances.regular,
  },
  arrows: { flexDirection: 'row', justifyContent: 'center', position: 'absolute', top: '75%', width: '100%' },
  left: { marginRight: distances.xxl, transform: [{ rotate: '-90deg' }] },
  right: { transform: [{ rotate: '90deg' }] },
});

export const GlobalLightboxPageComponent = makeConnectedComponent({
  name: 'GlobalLightboxPage',
  component: GlobalLightboxPage,
  selectors: { uriList: selectFleetCurrentImageURI, appLayout: selectGlobalAppLayout },
  mapDispatchToProps: { onClose: popNavigationCallback },
  mocks: {
    uriList: [[roadByDay, roadAtDusk], [roadByDay], undefined],
    appLayout: [{ width: 320, height: 240 }],
    backgroundColor: [undefined, colors.blue],
    onClose: [() => {}],
  },
});
