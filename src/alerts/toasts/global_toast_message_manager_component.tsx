/*
 * Takes the head of the toast queue from the store and runs it through fade in, display, fade out
 * and removal. The removal changes the store, which brings up the next toast and starts the effect
 * again, so the queue moves on without a loop here. A sticky toast stops after the fade in and
 * waits for somebody else to remove it.
 */
import { useEffect, useRef } from 'react';
import { Easing, StyleSheet, View } from 'react-native';
import { GlobalBaseToastMessageComponent } from '#alerts/toasts/global_base_toast_message_component.tsx';
import { globalRemoveToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import { selectGlobalCurrentToastMessage } from '#alerts/toasts/toast_messages_selectors.ts';
import type { ToastMessage } from '#alerts/toasts/toast_messages_state.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { useSafeAreaInsets } from '#device/screen/safe_area.tsx';
import { viewMotion } from '#device/screen/view_motion.ts';
import { deviceClock } from '#device/time/clock.ts';

const FADE = { durationMs: 200, easing: Easing.inOut(Easing.ease) };
const DISPLAY_MS = 2000;
/**
 * Counted from the end of the fade out, so a toast that isn't sticky holds its place for 2600 ms
 * in all.
 */
const REMOVAL_DELAY_MS = 200;

interface Props {
  readonly toastMessage: ToastMessage | null;
  readonly removeToastMessage: (id: string) => void;
}

/** Shows the queued toasts one after another, over everything else. */
function GlobalToastMessageManager({ toastMessage, removeToastMessage }: Props) {
  const row = useRef<View>(null);
  const { top } = useSafeAreaInsets();
  // The effect depends on the id and not on the toast object: a selector may build an equal toast
  // anew, and that must not restart the fade.
  const id = toastMessage?.id;
  const isSticky = Boolean(toastMessage?.sticky);

  useEffect(() => {
    const view = row.current;
    // With no toast nothing is drawn, so there is neither a view nor an id.
    if (!view || id === undefined) return;
    let timer: number | undefined;
    let isShown = true;
    // Each step belongs to this toast: once another one is shown, none of them goes on.
    const fadeTo = (opacity: number, next: () => void) =>
      viewMotion.current.move([{ view, to: { opacity } }], FADE, () => isShown && next());
    const after = (delayMs: number, next: () => void) => {
      timer = deviceClock.current.setTimeout(next, delayMs);
    };

    fadeTo(1, () => {
      if (isSticky) return;
      after(DISPLAY_MS, () => fadeTo(0, () => after(REMOVAL_DELAY_MS, () => removeToastMessage(id))));
    });
    // Both halves are needed: the flag stops a fade that ends later from going on to its next
    // step, and clearing the timer stops a delay that is already running.
    return () => {
      isShown = false;
      deviceClock.current.clearTimeout(timer);
    };
  }, [id, isSticky, removeToastMessage]);

  // Stands after the hooks, which React needs to run in the same order on each render.
  if (!toastMessage) return null;
  return (
    <View
      ref={row}
      pointerEvents="box-none"
      role="alert"
      style={[styles.row, toastMessage.bottom ? styles.atBottom : { top: top + distances.large }]}
    >
      <GlobalBaseToastMessageComponent {...toastMessage} />
    </View>
  );
}

export const GlobalToastMessageManagerComponent = makeConnectedComponent({
  name: 'GlobalToastMessageManager',
  component: GlobalToastMessageManager,
  selectors: { toastMessage: selectGlobalCurrentToastMessage },
  mapDispatchToProps: { removeToastMessage: globalRemoveToastMessage },
  mocks: { toastMessage: [{ id: 'sample', icon: 'check', title: 'Submitted', sticky: true }, null] },
});

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    width: '100%',
    zIndex: 1000,
    flexDirection: 'row',
    justifyContent: 'center',
    paddingHorizontal: distances.regular,
    // Where the first toast fades in from.
    opacity: 0,
  },
  atBottom: { bottom: distances.regular },
});
