/*
 * Runs the toast manager against a real test store and moves fake time by hand, to check how long
 * toasts stay and how one gives way to the next.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { GlobalToastMessageManagerComponent } from '#alerts/toasts/global_toast_message_manager_component.tsx';
import { globalCreateToastMessage, globalRemoveToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { Store } from '#core/store/store.ts';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { StoreProvider } from '#frame/store_binding.tsx';
import { createTestStore } from '#test/apps/every_app.ts';

let store: Store;

// The fake timers are installed before the first render, so no timer of the component starts on
// real time. A new store for each test means an empty queue.
beforeEach(() => {
  vi.useFakeTimers();
  store = createTestStore();
  render(
    <StoreProvider store={store}>
      <SafeAreaProvider>
        <GlobalToastMessageManagerComponent />
      </SafeAreaProvider>
    </StoreProvider>,
  );
});

/**
 * Wrapped in act so that effects and new renders are done before the next check.
 */
const dispatch = (action: Parameters<Store['dispatch']>[0]) => act(() => store.dispatch(action));
const wait = (ms: number) => act(() => vi.advanceTimersByTime(ms));
const shown = () => screen.queryByTestId('global-toast-title-text')?.textContent;

test('toasts follow one another, each for 2.6 seconds', () => {
  for (const title of ['first', 'second']) dispatch(globalCreateToastMessage({ icon: 'check', title }));
  // One toast takes 200 + 2000 + 200 + 200 = 2600 ms, so the first is still there at 2599.
  wait(2599);
  expect(shown()).toBe('first');
  wait(1);
  expect(shown()).toBe('second');
  wait(2600);
  expect(shown()).toBeUndefined();
});

test('a sticky toast stays until it is removed, and its time is not that of the next one', () => {
  dispatch(
    globalCreateToastMessage({ id: 'sending', icon: 'send', title: 'Sending', sticky: true, isDismissable: true }),
  );
  dispatch(globalCreateToastMessage({ icon: 'check', title: 'Sent' }));
  wait(60_000);
  expect(shown()).toBe('Sending');
  fireEvent.click(screen.getByTestId('global-toast-tappable-dismiss-icon'));
  // "Sent" waited for a minute behind the sticky toast, yet its own 2600 ms begin only now.
  wait(2500);
  expect(shown()).toBe('Sent');
});

test('a toast that is taken away early does not take the next one with it', () => {
  dispatch(globalCreateToastMessage({ id: 'early', icon: 'check', title: 'first' }));
  dispatch(globalCreateToastMessage({ icon: 'check', title: 'second' }));
  // At 2100 ms the first toast is between its fades, with a timer pending that must be cancelled.
  wait(2100);
  dispatch(globalRemoveToastMessage('early'));
  wait(2500);
  expect(shown()).toBe('second');
});
