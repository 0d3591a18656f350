/*
 * Checks how the phone's reports reach the store and when a return to the app restarts it. The
 * first tests mount the listeners over a test store, report through the fake phone and read the
 * slices. The restart test goes without the listeners: it runs the restart command on a handmade
 * state and counts the fake phone's restarts.
 */
import { act, render } from '@testing-library/react';
import { afterEach, beforeEach, expect, test } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import type { Store } from '#core/store/store.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { AppState } from '#device/system/app_state.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { globalRestartAppSessionCommand } from '#frame/phone/restart_app_session_commands.ts';
import { StoreProvider } from '#frame/store_binding.tsx';
import { GlobalAppStateListenerComponent } from '#platform/app_listeners/global_app_state_listener_component.tsx';
import { GlobalKeyboardListenerComponent } from '#platform/app_listeners/global_keyboard_listener_component.tsx';
import { createTestStore } from '#test/apps/every_app.ts';

let phone: FakePhone;
let store: Store;

// The phone must be in place before `mount`, because the listeners subscribe to whichever phone is
// installed at that moment.
beforeEach(() => {
  phone = installFakePhone();
  store = createTestStore();
});
afterEach(() => phone.restore());

function mount() {
  return render(
    <StoreProvider store={store}>
      <GlobalAppStateListenerComponent />
      <GlobalKeyboardListenerComponent />
    </StoreProvider>,
  );
}

// Each row gives the reports, the expected count of returns to the front, and whether the app was
// ever in the background.
test.each<[string, readonly AppState[], number, boolean]>([
  ['staying in front is no return', ['active'], 0, false],
  ['a return from the background counts', ['background', 'active'], 1, true],
  ['a return from under a system sheet counts too', ['inactive', 'active'], 1, false],
  ['the way back may lead through both', ['background', 'inactive', 'active'], 1, true],
])('%s', (_, reports, foregroundIndex, hasLeft) => {
  mount();
  for (const report of reports) act(() => phone.appState.report(report));
  // The fake clock hasn't moved, so the time of leaving equals the present time; after `inactive`
  // alone it stays 0.
  expect(store.getState().appStateListener).toEqual({
    appState: 'active',
    foregroundIndex,
    lastBackgroundTime: hasLeft ? phone.clock.nowMs() : 0,
  });
});

test('the first moment in the background counts', async () => {
  const { unmount } = mount();
  const leftAtMs = phone.clock.nowMs();
  act(() => phone.appState.report('background'));
  await phone.clock.advance(1000);
  // A repeated report, one second later, must not move the time of leaving.
  act(() => phone.appState.report('background'));
  expect(store.getState().appStateListener.lastBackgroundTime).toBe(leftAtMs);
  unmount();
  // After unmounting, this report must find no listener, so the state stays at `background`.
  phone.appState.report('active');
  expect(store.getState().appStateListener.appState).toBe('background');
});

test('the keyboard comes with its height, and goes', () => {
  mount();
  act(() => phone.keyboard.report({ isVisible: true, height: 280 }));
  expect(store.getState().keyboardListener).toEqual({ isVisible: true, position: 280 });
  act(() => phone.keyboard.report({ isVisible: false, height: 0 }));
  expect(store.getState().keyboardListener).toEqual({ isVisible: false, position: 0 });
});

/**
 * Meets each condition for a restart, the session only just: 12 hours against a limit of 12. The
 * rows after the first each change one value.
 */
const longSession = {
  sessionMinutes: 12 * 60,
  absenceMinutes: 45,
  maxHours: 12,
  isOn: true,
  bundleId: 'com.korvane.driver',
};

// A session one minute short of 12 hours is too short, and so is an absence of 29 minutes; a limit
// of 0 hours means no restart, however long the session.
test.each<[string, Partial<typeof longSession>, number]>([
  ['a long session and a long absence', {}, 1],
  ['a shorter session', { sessionMinutes: 12 * 60 - 1 }, 0],
  ['a shorter absence', { absenceMinutes: 29 }, 0],
  ['no limit', { maxHours: 0 }, 0],
  ['the feature switched off', { isOn: false }, 0],
  ['another app', { bundleId: 'com.korvane.admin' }, 0],
  ['the test build of the driver app', { bundleId: 'com.korvane.w6' }, 0],
])('the app restarts after its return: %s', async (_, change, restarts) => {
  const { sessionMinutes, absenceMinutes, maxHours, isOn, bundleId } = { ...longSession, ...change };
  // The first phone is taken down before the second goes up, since `afterEach` restores only the
  // one that `phone` holds by then.
  phone.restore();
  phone = installFakePhone({ identity: { bundleId } });
  const nowMs = phone.clock.nowMs();
  const initial = store.getState();
  const state: RootState = {
    ...initial,
    deviceInfo: { ...initial.deviceInfo, sessionStartTime: nowMs - sessionMinutes * MILLISECONDS_IN_MINUTE },
    appStateListener: {
      ...initial.appStateListener,
      lastBackgroundTime: nowMs - absenceMinutes * MILLISECONDS_IN_MINUTE,
    },
    driverFeatures: {
      ...initial.driverFeatures,
      localOverrides: { restartMobileAppSessionJS: isOn, maxDriverAppSessionInHours: { float64: maxHours } },
    },
  };
  const restart = globalRestartAppSessionCommand(
    () => state,
    () => undefined,
  );
  // Time moves before the await: if the command waits on the fake clock, awaiting it first would
  // never end.
  await phone.clock.advance(100);
  await restart;
  expect(phone.restarts).toBe(restarts);
});
