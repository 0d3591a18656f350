/*
 * Draws a page with an overlay and a side drawer above it, and keeps the parent's `open`, the
 * rendered state and the place of the views in step. The views are moved through refs, without a
 * render for each step. The back button, a tap on the overlay, the end of a drag and a change of
 * `open` all lead to `slide`, which reports the new state first and starts the motion once that is
 * rendered. The end of the motion brings a second report, with the phase Idle, and a drag can
 * begin only in that phase.
 */
import { Component, createRef } from 'react';
import type { PanResponderGestureState } from 'react-native';
import { Easing, PanResponder, Pressable, StyleSheet, View } from 'react-native';
import { isTestEnv } from '#core/build/test_env.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalMenuComponent } from '#design_system/menus/global_menu_component.tsx';
import type { GlobalLayoutDrawerProps } from '#design_system/menus/menus_types.ts';
import { GlobalPlaceholderComponent } from '#design_system/pages/global_placeholder_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { backButton } from '#device/input/back_button.ts';
import { focusTrap } from '#device/input/focus_trap.ts';
import { screenKeyboard } from '#device/input/keyboard.ts';
import { clippedStyle } from '#device/screen/clipped_style.ts';
import { IsSampleContext } from '#device/screen/sample_context.ts';
import type { Pose, RunningMotion } from '#device/screen/view_motion.ts';
import { viewMotion } from '#device/screen/view_motion.ts';

const drawerWidth = 260;
const timing = { durationMs: isTestEnv() ? 0 : 250, easing: Easing.out(Easing.cubic) };
const atOnce = { durationMs: 0, easing: Easing.linear };
/** The page can still be seen under the overlay. */
const overlayOpacity = 0.6;
/** How far the drawer would glide on after the finger has left, for a speed of one unit in a millisecond. */
const tossMs = 50;

/**
 * Closed and Idle is the one combination in which the layer is hidden. During a drag `isOpen` is
 * false although the drawer still shows.
 */
interface DrawerState {
  /** Whether the drawer shows, or will show when it has come to rest. */
  readonly isOpen: boolean;
  readonly phase: 'Idle' | 'Dragging' | 'Settling';
}

/**
 * A page with a drawer that slides over it from the left. Whoever renders it decides whether the drawer is open: when the
 * user closes it and `open` stays true, it comes back.
 */
class GlobalLayoutDrawer extends Component<GlobalLayoutDrawerProps & ThemedProps, DrawerState> {
  static override contextType = IsSampleContext;
  override state: DrawerState = { isOpen: false, phase: 'Idle' };

  private readonly drawer = createRef<View>();
  private readonly overlay = createRef<View>();
  /** Where the drawer is or slides to. Undefined while a finger holds it. */
  private destination: 'open' | 'closed' | undefined = 'closed';
  private stopListening: (() => void) | undefined;
  private releaseFocus: (() => void) | undefined;
  private motion: RunningMotion | undefined;

  override componentDidMount() {
    // Returning false leaves the press to others. That also holds during a drag, when `isOpen` is
    // false.
    this.stopListening = backButton.current.onPress(() => {
      if (!this.state.isOpen || this.isSample) return false;
      this.slide('closed');
      return true;
    });
    if (this.props.open) this.slide('open');
  }

  override componentDidUpdate(_: GlobalLayoutDrawerProps, before: DrawerState) {
    // An earlier hold on the focus is let go before a new one is taken. The layer is already
    // rendered as visible at this point, so the drawer can receive the focus. The start of a drag
    // lets go too, as it sets `isOpen` to false.
    if (this.state.isOpen !== before.isOpen && !this.isSample) {
      this.releaseFocus?.();
      this.releaseFocus =
        this.state.isOpen && this.drawer.current ? focusTrap.current.hold(this.drawer.current) : undefined;
    }
    // Comparing with the state before the update lets a closing run to its end when `open` stays
    // true: at the report of Settling `isOpen` was still true before, at the report of Idle it was
    // false, and the drawer slides back. After a drag it was false from the start, so the check of
    // the phase has to hold the return back until Idle.
    const { open } = this.props;
    if (open !== before.isOpen && before.phase !== 'Dragging') this.slide(open ? 'open' : 'closed');
  }

  override componentWillUnmount() {
    this.motion?.stop();
    this.stopListening?.();
    this.releaseFocus?.();
  }

  private get isSample(): boolean {
    return this.context === true;
  }

  private slide(destination: 'open' | 'closed') {
    // Updates in the middle of a slide ask for the same destination again. Without this return
    // each of them would report once more and start the motion anew.
    if (destination === this.destination) return;
    this.destination = destination;
    const isOpen = destination === 'open';
    // The motion waits for the render, because the layer of a closed drawer has `display: 'none'`
    // until then.
    this.report({ isOpen, phase: 'Settling' }, () => {
      this.pose(isOpen ? drawerWidth : 0, timing, () => this.report({ isOpen, phase: 'Idle' }));
    });
  }

  private report(state: DrawerState, afterwards?: () => void) {
    this.setState(state, afterwards);
    // A closing passes here as Settling and again as Idle. The start of a drag is left out, since
    // the drawer may still be dropped open.
    if (!state.isOpen && state.phase !== 'Dragging') this.props.onDrawerClose();
  }

  /** Moves the drawer until this much of it shows. */
  private pose(shown: number, { durationMs, easing }: typeof timing, onEnd: () => void = () => {}) {
    if (!this.drawer.current || !this.overlay.current) return;
    // The drawer stands at left -260, so `x` equals the width that shows. The overlay darkens in
    // proportion: with 130 shown, 0.6 * 130 / 260 gives an opacity of 0.3.
    const motions: { view: View; to: Pose }[] = [
      { view: this.drawer.current, to: { x: shown } },
      { view: this.overlay.current, to: { opacity: (overlayOpacity * shown) / drawerWidth } },
    ];
    this.motion = viewMotion.current.move(motions, { durationMs, easing }, onEnd);
  }

  /**
   * Speed counts as well as distance. Let go at dx -100 without speed, 160 shows, which is more
   * than 130, and the drawer opens again; with vx -1 the sum is -150, 110 is left, and it closes.
   * This field has to stand above `responder`, which reads it while the instance is being built.
   */
  private readonly drop = (_: unknown, { dx, vx }: PanResponderGestureState) => {
    this.slide(shownWhenDragged(dx + vx * tossMs) > drawerWidth / 2 ? 'open' : 'closed');
  };

  /**
   * A hidden layer gets no touches, so a drag starts from an open drawer. A dx of -20 is taken
   * with a dy of 5 but not with 12, because 20 is not more than 24.
   */
  private readonly responder = PanResponder.create({
    // A finger that moves up or down scrolls what is in the drawer.
    onMoveShouldSetPanResponderCapture: (_, { dx, dy }) =>
      this.state.phase === 'Idle' && Math.abs(dx) > 8 && Math.abs(dx) > 2 * Math.abs(dy),
    onPanResponderGrant: () => {
      // If the old destination stayed, `slide` would skip a drop back to open, and the phase would
      // remain Dragging.
      this.destination = undefined;
      // The keyboard is dismissed only afterwards: a field that loses its focus in the middle of the take-over takes
      // the gesture away.
      this.report({ isOpen: false, phase: 'Dragging' }, () => screenKeyboard.current.dismiss());
    },
    onPanResponderMove: (_, { dx }) => this.pose(shownWhenDragged(dx), atOnce),
    onPanResponderRelease: this.drop,
    onPanResponderTerminate: this.drop,
  });

  /**
   * The drawer stays mounted while it is hidden, so the refs are set before the first slide, and
   * `renderDrawer` runs even for a closed drawer.
   */
  override render() {
    const { renderDrawer, children, theme } = this.props;
    const { isOpen, phase } = this.state;
    return (
      <GlobalViewComponent style={[flexOne, clippedStyle]}>
        {children}
        <View {...this.responder.panHandlers} style={isOpen || phase !== 'Idle' ? styles.layer : styles.hidden}>
          <GlobalViewComponent forwardRef={this.overlay} style={styles.overlay}>
            <Pressable
              aria-hidden
              onPress={() => this.slide('closed')}
              style={flexOne}
              tabIndex={-1}
              testID="drawer-overlay"
            />
          </GlobalViewComponent>
          <GlobalViewComponent
            forwardRef={this.drawer}
            style={[styles.drawer, { backgroundColor: themedColors[theme].white }]}
          >
            {renderDrawer()}
          </GlobalViewComponent>
        </View>
      </GlobalViewComponent>
    );
  }
}

/**
 * Counted from the open drawer and kept within its width: -80 leaves 180, -300 stops at 0, and 80
 * stays at 260.
 */
function shownWhenDragged(dx: number): number {
  return Math.min(drawerWidth, Math.max(0, drawerWidth + dx));
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  hidden: { display: 'none' },
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: colors.black, opacity: 0 },
  drawer: { position: 'absolute', top: 0, bottom: 0, left: -drawerWidth, width: drawerWidth },
});

const action = { type: 'SAMPLE', payload: {} };
const sections = [{ title: 'Sites', data: [{ title: 'Springfield', action }, { title: 'Shelbyville' }] }];

export const GlobalLayoutDrawerComponent = makeDumbComponent<GlobalLayoutDrawerProps>({
  name: 'GlobalLayoutDrawer',
  component: withTheme(GlobalLayoutDrawer),
  mocks: {
    open: [false, true],
    renderDrawer: [() => <GlobalMenuComponent ownDispatch={() => {}} sectionData={sections} />],
    onDrawerClose: [() => {}],
    children: [<GlobalPlaceholderComponent key="page" description="page" />],
  },
});
