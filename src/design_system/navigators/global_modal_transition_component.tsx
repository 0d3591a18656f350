/*
 * Draws a modal page in a drawer with a dimming mask behind it, and keeps that page mounted until
 * the drawer has slid away. The wanted page passes through a deferred value, then into the `page`
 * state, which is what gets drawn. A change in the page's type starts the rise or the sink, and
 * the end of the sink clears `page`. A press on the mask only asks the navigation to go back; the
 * drawer closes once its children are gone.
 */
import type { ReactNode } from 'react';
import { isValidElement, useContext, useDeferredValue, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Easing, StyleSheet, View } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { isTestEnv } from '#core/build/test_env.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { ArrivalShield, TouchShield } from '#design_system/navigators/touch_shield.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { focusTrap } from '#device/input/focus_trap.ts';
import { IsSampleContext } from '#device/screen/sample_context.ts';
import type { RunningMotion } from '#device/screen/view_motion.ts';
import { viewMotion } from '#device/screen/view_motion.ts';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import type { AppLayout } from '#frame/phone/app_layout_listener_state.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps {
  /** The modal page, or nothing. */
  readonly children?: ReactNode;
  /**
   * Its height is how far below its place the drawer starts and ends.
   */
  readonly layout: AppLayout;
  readonly popNav: () => void;
}

const DURATION_MS = 200;
const easing = Easing.inOut(Easing.ease);

/** The same page drawn again is no new modal. */
const kindOf = (page: ReactNode) => (isValidElement(page) ? page.type : undefined);

/** Shows a page as a drawer that rises from the bottom over the dimmed page below it. */
function GlobalModalTransition({ children: wanted, layout, popNav, theme }: Props) {
  // A new page is built in short tasks of its own, not within that of the tap. Closing waits for nothing.
  const built = useDeferredValue(wanted);
  // When a modal opens, `built` is still undefined in the first pass while `wanted` is an element,
  // so this is true and the old content stays. When it closes, `wanted` is empty and this is false
  // at once. New props for a page of the same type don't wait either.
  const isBuilding = Boolean(wanted) && kindOf(built) !== kindOf(wanted);
  const children = isBuilding ? built : wanted;

  // The page is kept while the drawer slides away, after it was taken from the drawer's props.
  const [page, setPage] = useState(children);
  // Setting state while drawing makes React draw again before anything is shown. The comparison
  // stops that from looping, and empty children leave the old page in place for the sink.
  if (children && children !== page) setPage(children);

  const dialog = useRef<View>(null);
  const mask = useRef<View>(null);
  const drawer = useRef<View>(null);
  const running = useRef<RunningMotion | undefined>(undefined);
  // Kept in a ref so that the motion reads the newest height, while a change of layout alone
  // doesn't start it again.
  const offset = useRef(layout.height);
  offset.current = layout.height;
  const kind = kindOf(children);

  // Runs before the screen is painted, so the drawer doesn't flash at its final place before it
  // rises. With no page drawn the refs are null and there is nothing to move.
  useLayoutEffect(() => {
    if (!mask.current || !drawer.current) return;
    const timing = { durationMs: isTestEnv() ? 0 : DURATION_MS, easing };
    const below = { y: offset.current };
    if (kind) {
      // A modal can open while the last one still sinks, and two motions would then pull at the
      // same views.
      running.current?.stop();
      const rise = [
        { view: mask.current, from: { opacity: 0 }, to: { opacity: 1 } },
        { view: drawer.current, from: below, to: { y: 0 } },
      ];
      running.current = viewMotion.current.move(rise, timing, () => {});
    } else {
      // Names no starting pose, since the drawer may be only partly up when it is closed.
      const sink = [
        { view: mask.current, to: { opacity: 0 } },
        { view: drawer.current, to: below },
      ];
      // Only now is the page unmounted; taken away earlier, the drawer would slide down empty.
      running.current = viewMotion.current.move(sink, timing, () => setPage(undefined));
    }
  }, [kind]);

  const isSample = useContext(IsSampleContext);
  const isUp = kind !== undefined && !isSample;
  // What `hold` returns is the effect's cleanup, run as soon as the modal is no longer wanted,
  // before the sink ends. One modal replacing another leaves `isUp` true, so the hold stays.
  useEffect(() => (isUp && dialog.current ? focusTrap.current.hold(dialog.current) : undefined), [isUp]);

  const insets = useContext(SafeAreaInsetsContext);
  // While the first page is being built there is no drawer yet, but the page below must already
  // take no more touches.
  if (!page) return isBuilding && <TouchShield />;
  return (
    <>
      <View ref={dialog} role="dialog" aria-modal style={styles.dialog}>
        <GlobalKeyboardAvoidingViewComponent behavior="position" style={styles.anchor}>
          <View ref={drawer} style={[styles.drawer, drawerStyles[theme], { paddingBottom: insets?.bottom ?? 0 }]}>
            {page}
          </View>
        </GlobalKeyboardAvoidingViewComponent>
        {/* A press on the mask is the only way out where there is no back button, so the mask belongs to what a
            screen reader keeps to. */}
        <View ref={mask} style={styles.mask}>
          <GlobalTouchableComponent
            withoutFeedback
            onPress={popNav}
            spokenId="reusable-verb-close"
            style={styles.fill}
            testID="global-modal-mask"
          />
        </View>
      </View>
      {children && !isBuilding ? <ArrivalShield /> : <TouchShield />}
    </>
  );
}

export const GlobalModalTransitionComponent = makeConnectedComponent({
  name: 'GlobalModalTransition',
  component: withTheme(GlobalModalTransition),
  selectors: { layout: selectGlobalAppLayout },
  mapDispatchToProps: { popNav: popNavigationCallback },
  mocks: {
    children: [<GlobalRowComponent key="page" header="A modal page" />, undefined],
    layout: [{ x: 0, y: 0, width: 390, height: 300 }],
    popNav: [() => {}],
  },
});

/**
 * The anchor's `zIndex` lifts the drawer over the mask, which comes later in the tree. The
 * dialog's 200 stays under the touch shields' 1000, so they cover the drawer too.
 */
const styles = StyleSheet.create({
  dialog: { ...StyleSheet.absoluteFill, zIndex: 200, elevation: 2 },
  mask: { ...StyleSheet.absoluteFill, backgroundColor: colors.backgroundDarkSemiTransparent },
  fill: { flex: 1 },
  anchor: { position: 'absolute', bottom: 0, left: 0, width: '100%', zIndex: 1 },
  drawer: { flex: 1, borderTopLeftRadius: borderRadii.medium, borderTopRightRadius: borderRadii.medium },
});

const drawerStyles = createThemedObject((themeColors, _, theme) => ({
  backgroundColor: themeColors.white,
  borderColor: themeColors.gray300,
  borderWidth: theme === 'night' ? borderWidths.small : 0,
}));
