/*
 * Draws a panel that slides over the page between its rests, moved by touch, by keyboard focus or
 * by the back button. Rendering places it where it lies when open; from there two live values,
 * `translation` and `scrollOffset`, shift the panel and its content by transforms. A `SheetMotion`
 * is handed both values to write. Requests go round through the props: `requestSnap` asks, the
 * wish comes back as `snapTarget`, the motion heads for it, and `onSnapped` reports the rest.
 */
import type { ReactNode, RefObject } from 'react';
import { useEffect, useLayoutEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GlobalIndeterminateProgressBarComponent } from '#design_system/notices/global_indeterminate_progress_bar_component.tsx';
import { useLatestCallback } from '#design_system/primitives/latest_callback.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { borderRadii } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { backButton } from '#device/input/back_button.ts';
import { scrollToFocus, showFocusAbove, watchFocusScrolling, watchKeyboardFocus } from '#device/input/own_scrolling.ts';
import { clippedStyle } from '#device/screen/clipped_style.ts';
import { transformView } from '#device/screen/view_transform.ts';
import type { SnapHeight } from '#fleet/bottom_sheet/bottom_sheet_constants.ts';
import {
  defaultSnapHeights,
  NO_SNAP_TARGET,
  SHEET_TRANSLATION_NAME,
  SnapPoints,
} from '#fleet/bottom_sheet/bottom_sheet_constants.ts';
import { SheetViewportContext } from '#fleet/bottom_sheet/bottom_sheet_contexts.tsx';
import type { BottomSheetState } from '#fleet/bottom_sheet/bottom_sheet_state.ts';
import type { SheetGeometry, SheetSurroundings } from '#fleet/bottom_sheet/sheet_geometry.ts';
import { makeSheetGeometry } from '#fleet/bottom_sheet/sheet_geometry.ts';
import { SheetHandle } from '#fleet/bottom_sheet/sheet_handle.tsx';
import { SheetMotion } from '#fleet/bottom_sheet/sheet_motion.ts';
import { watchSheetPart } from '#fleet/bottom_sheet/sheet_touches.ts';
import { HEIGHT_OF_BOTTOM_NAV } from '#fleet/navigation/bottom_nav_constants.ts';
import type { LiveValue, WritableLiveValue } from '#frame/animation/live_value.ts';
import { makeLiveValue } from '#frame/animation/live_value.ts';

export interface FleetBottomSheetProps {
  /** Stands under the handle. A drag on it moves the sheet. */
  readonly header?: ReactNode;
  readonly children?: ReactNode;
  /** Pass the same list at each render: another one starts the sheet's motion anew. */
  readonly snapPoints?: readonly SnapHeight[] | undefined;
  /** Counts only without inner scrolling. */
  readonly overdragResistanceFactor?: number | undefined;
  /** Without inner scrolling, a drag on the body moves the sheet as one on the header does. */
  readonly enabledInnerScrolling?: boolean | undefined;
  /** For content that fills the body and may scroll by itself. */
  readonly disableBodyPanGesture?: boolean | undefined;
  /** Receives how far the content is scrolled. */
  readonly contentPosition?: WritableLiveValue | undefined;
  /** Receives the speed at which the header is dragged. */
  readonly bottomSheetIsMoving?: WritableLiveValue | undefined;
}

export interface FleetBottomSheetLayoutProps extends FleetBottomSheetProps, SheetSurroundings, ThemedProps {
  /**
   * The last reported rest, 0 when open. It doesn't follow a drag; `translation` does.
   */
  readonly snapPoint: number;
  readonly snapTarget: BottomSheetState['snapTarget'];
  /**
   * Hides the handle, ignores drags and sends the sheet to its closed rest.
   */
  readonly isDisabled: boolean;
  readonly isLoading: boolean;
  /** Something lies over the sheet, and the back button is for that. */
  readonly isCovered: boolean;
  /**
   * Publishes the live value under a name. It takes a function, which readers call to get the
   * value.
   */
  readonly registerAnimation: (registration: { name: string; animation: () => LiveValue }) => void;
  readonly onSnapped: (translation: number) => void;
  /**
   * Only a wish. The sheet moves when it comes back as `snapTarget`.
   */
  readonly requestSnap: (snapPoint: SnapPoints) => void;
}

/** A panel over the map that rests open, half open or closed. What moves is written to its views, and never rendered. */
export function FleetBottomSheetLayout(props: FleetBottomSheetLayoutProps) {
  // The default is a constant of the module. A list written out here would be new at each render,
  // and so would the geometry and the motion.
  const { appHeight, topInset, bottomInset, hasBottomNav, snapPoints = defaultSnapHeights, theme } = props;
  const { isDisabled, disableBodyPanGesture = false, enabledInnerScrolling = true, contentPosition } = props;
  // Depends on the single numbers and not on `props`, which is a new object at each render.
  const geometry = useMemo(
    () => makeSheetGeometry(snapPoints, { appHeight, topInset, bottomInset, hasBottomNav }),
    [snapPoints, appHeight, topInset, bottomInset, hasBottomNav],
  );
  // `snapPoint` counts only at the first render. Later values don't move the sheet, since they
  // report where it already is.
  const [translation] = useState(() => makeLiveValue(props.snapPoint));
  const [scrollOffset] = useState(() => makeLiveValue(0));
  const [headerHeight, setHeaderHeight] = useState(0);
  const [contentHeight, setContentHeight] = useState(0);
  // Until the header has been measured its height counts as 0, so the body is at first as high as
  // the whole open panel.
  const bodyHeight = geometry.openHeight - headerHeight;
  // The strip at the bottom that the navigation and the inset take up. A focused element has to
  // show above it.
  const coveredHeight = (hasBottomNav ? HEIGHT_OF_BOTTOM_NAV : 0) + bottomInset;
  // The same object until the body's height changes. Scrolling alters only the live value inside
  // it, so readers of the context aren't rendered again for that.
  const viewport = useMemo(() => ({ scrollOffset, height: bodyHeight }), [scrollOffset, bodyHeight]);

  const panel = useRef<View>(null);
  const header = useRef<View>(null);
  const body = useRef<View>(null);
  const content = useRef<View>(null);
  // A layout effect runs before the screen is painted. In a plain effect the sheet could flash up
  // at its open position first.
  useLayoutEffect(() => shiftWith(translation, panel.current, 1), [translation]);
  // Shifted against the offset: scrolled by 120, the content stands 120 higher.
  useLayoutEffect(() => shiftWith(scrollOffset, content.current, -1), [scrollOffset]);
  useEffect(() => contentPosition && scrollOffset.addListener(contentPosition.set), [scrollOffset, contentPosition]);

  const motion = useSheetMotion(props, geometry, translation, scrollOffset);
  // Content of 900 in a body of 600 can be scrolled by 300. `motion` is a dependency because a new
  // one has to be told the limit too.
  useEffect(() => motion?.setMaxScroll(contentHeight - bodyHeight), [motion, contentHeight, bodyHeight]);
  useEffect(() => {
    if (motion && header.current && !isDisabled) return watchSheetPart(header.current, 'header', motion);
  }, [motion, isDisabled]);
  // The body needs one condition more than the header: with its gesture disabled, a drag there is
  // left to the content, while the header still moves the sheet.
  useEffect(() => {
    if (motion && body.current && !isDisabled && !disableBodyPanGesture)
      return watchSheetPart(body.current, 'body', motion);
  }, [motion, isDisabled, disableBodyPanGesture]);
  // The content is moved by a transform, so scrolling to a focused element has to go through the
  // motion, which keeps `scrollOffset` in step with what is seen.
  useEffect(() => {
    if (motion && body.current) return watchFocusScrolling(body.current, (distance) => motion.scrollBy(distance));
  }, [motion]);
  useOpeningByKeyboard(props, body, translation);
  useClosing(props);

  const themed = styles[theme];
  return (
    <View pointerEvents="box-none" style={[StyleSheet.absoluteFill, clippedStyle]}>
      <View
        ref={panel}
        style={[themed.panel, { top: appHeight - geometry.openHeight, minHeight: geometry.openHeight }]}
        testID="fleet-bottom-sheet"
      >
        <View
          onLayout={({ nativeEvent }) => setHeaderHeight(nativeEvent.layout.height)}
          ref={header}
          style={themed.header}
        >
          {props.isLoading && (
            <View style={themed.progress}>
              <GlobalIndeterminateProgressBarComponent duration={1000} initialDelay={1500} loopDelay={250} />
            </View>
          )}
          <SheetHandle
            closedTranslation={geometry.rests.at(-1) ?? 0}
            isHidden={isDisabled}
            theme={theme}
            translation={translation}
          />
          {props.header}
        </View>
        <View
          ref={body}
          style={[{ height: bodyHeight }, showFocusAbove(coveredHeight), enabledInnerScrolling && themed.clipped]}
          testID="fleet-bottom-sheet-layout-body-view"
        >
          <View
            onLayout={({ nativeEvent }) => setContentHeight(nativeEvent.layout.height)}
            ref={content}
            style={disableBodyPanGesture ? flexOne : themed.content}
          >
            <SheetViewportContext value={viewport}>{props.children}</SheetViewportContext>
          </View>
        </View>
      </View>
    </View>
  );
}

/**
 * Applies the present value at once, then each change. The returned function ends the listening
 * and serves as the effect's cleanup.
 */
function shiftWith(value: LiveValue, view: View | null, direction: 1 | -1): (() => void) | undefined {
  if (!view) return undefined;
  const shift = (distance: number) => transformView(view, { y: direction * distance });
  shift(value.get());
  return value.addListener(shift);
}

/** A new geometry gets a new motion, which goes on from where the sheet is. */
function useSheetMotion(
  props: FleetBottomSheetLayoutProps,
  geometry: SheetGeometry,
  translation: WritableLiveValue,
  scrollOffset: WritableLiveValue,
): SheetMotion | undefined {
  const { enabledInnerScrolling: hasInnerScrolling = true, overdragResistanceFactor: overdragResistance = 0 } = props;
  const { bottomSheetIsMoving: headerVelocity, onSnapped, registerAnimation, snapTarget } = props;
  const [motion, setMotion] = useState<SheetMotion>();
  useEffect(
    () => registerAnimation({ name: SHEET_TRANSLATION_NAME, animation: () => translation }),
    [registerAnimation, translation],
  );
  // Every dependency that changes replaces the motion, so `onSnapped` must stay the same function
  // between renders.
  useEffect(() => {
    const made = new SheetMotion({
      geometry,
      translation,
      scrollOffset,
      headerVelocity,
      hasInnerScrolling,
      overdragResistance,
      onSnapped,
    });
    // Kept as state, not as a ref: the render that follows lets the effects that watch touches and
    // set limits attach to the new motion.
    setMotion(made);
    // React runs this before the next motion is made, so two never write to the same values.
    return () => made.stop();
  }, [geometry, translation, scrollOffset, headerVelocity, hasInnerScrolling, overdragResistance, onSnapped]);
  // A motion made while a target is pending is sent there as well. Between two requests for the
  // same rest, the target must return to `NO_SNAP_TARGET`, or this doesn't run again.
  useEffect(() => {
    if (snapTarget !== NO_SNAP_TARGET) motion?.snapTo(snapTarget);
  }, [motion, snapTarget]);
  return motion;
}

/**
 * Opens the sheet for somebody who moves through it by the keyboard: he would get below the edge of the screen, where
 * he sees nothing.
 */
function useOpeningByKeyboard(
  { isDisabled, snapPoint, requestSnap }: FleetBottomSheetLayoutProps,
  body: RefObject<View | null>,
  translation: LiveValue,
): void {
  useEffect(() => {
    if (isDisabled || !body.current) return undefined;
    return watchKeyboardFocus(body.current, () => {
      // Asks the live value, since `snapPoint` would still say 0 while an open sheet is being
      // dragged down.
      if (translation.get() > 0) requestSnap(SnapPoints.Open);
    });
  }, [isDisabled, body, translation, requestSnap]);
  // Waits for the sheet to rest open. Only then is the whole body on the screen and the focused
  // element can be brought into view.
  useEffect(() => {
    if (snapPoint === 0 && body.current) scrollToFocus(body.current);
  }, [snapPoint, body]);
}

/** A disabled sheet closes by itself, an open one by the back button. */
function useClosing({ isDisabled, isCovered, snapPoint, snapTarget, requestSnap }: FleetBottomSheetLayoutProps): void {
  // Also runs at the first render, so a sheet that starts out disabled closes too.
  useEffect(() => {
    if (isDisabled) requestSnap(SnapPoints.Closed);
  }, [isDisabled, requestSnap]);

  // A sheet that is closing still counts as open until it reports its rest. The next press is for the page.
  const takesBackPress = snapPoint === 0 && snapTarget !== SnapPoints.Closed && !isCovered;
  // The result says whether the sheet used the press. At rest open, the first press closes it and
  // gives true; a second one, with Closed already the target, gives false.
  const close = useLatestCallback(() => {
    if (takesBackPress) requestSnap(SnapPoints.Closed);
    return takesBackPress;
  });
  useEffect(() => backButton.current.onPress(close), [close]);
}

/**
 * Panel, header and progress strip share the upper edge and need the same curve. The strip also
 * clips its bar to it.
 */
const corners = { borderTopLeftRadius: borderRadii.large, borderTopRightRadius: borderRadii.large };

/**
 * The header comes before the body in the tree, so without its `zIndex` content scrolled up out of
 * an unclipped body would cover it. The content's minimum height keeps short content as high as
 * the body, which leaves nothing to scroll.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    panel: {
      ...corners,
      backgroundColor: colors.white,
      boxShadow: '0 -2px 10px rgba(0, 0, 0, 0.2)',
      left: 0,
      position: 'absolute',
      right: 0,
      userSelect: 'none',
    },
    header: { ...corners, zIndex: 1 },
    progress: { ...corners, left: 0, overflow: 'hidden', position: 'absolute', right: 0, top: 0 },
    clipped: { overflow: 'hidden' },
    content: { minHeight: '100%' },
  }),
);
