/*
 * Runs the alert manager against a real test store and checks what a user meets: closing,
 * countdowns, shielding from double taps and the handling of unknown alerts. Each test enqueues
 * through the store, presses something or moves the fake clock, and then reads the queue or the
 * rendered texts. The setup replaces the back button with a set of handlers, so a press on it can
 * be played without a device.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import {
  driverEnqueueDriverConfigurationBlockingAlert,
  globalEnqueueBannerBlockingAlert,
  globalEnqueueBaseBlockingAlert,
  globalEnqueueBigButtonBlockingAlert,
  globalEnqueueRatingBlockingAlert,
} from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { selectGlobalBlockingAlertAlertsQueue } from '#alerts/blocking_alerts/blocking_alerts_selectors.ts';
import { GlobalBlockingAlertManagerComponent } from '#alerts/blocking_alerts/global_blocking_alert_manager_component.tsx';
import { fleetRatingContent } from '#alerts/feedback/fleet_rating_content.ts';
import type { Store } from '#core/store/store.ts';
import type { CrashEvent } from '#device/diagnostics/crash_reports.ts';
import { crashReports } from '#device/diagnostics/crash_reports.ts';
import { backButton, pressBack } from '#device/input/back_button.ts';
import { StoreProvider } from '#frame/store_binding.tsx';
import { createTestStore } from '#test/apps/every_app.ts';

let store: Store;
let pressBackButton: () => void;
let restore: () => void;

beforeEach(() => {
  vi.useFakeTimers();
  // The manager adds its handler on mounting and takes it out through the returned function, so
  // the set holds just those of mounted alerts.
  const handlers = new Set<() => boolean>();
  pressBackButton = () => act(() => void pressBack(handlers));
  restore = backButton.replace({
    onPress(handle) {
      handlers.add(handle);
      return () => void handlers.delete(handle);
    },
  });
  store = createTestStore();
  render(
    <StoreProvider store={store}>
      <GlobalBlockingAlertManagerComponent />
    </StoreProvider>,
  );
});

// The replaced back button is shared by the whole module, so it has to be put back after each
// test.
afterEach(() => restore());

/**
 * Wrapped in act so that the render and its effects are done before the next line looks at the
 * screen.
 */
const enqueue = (action: Parameters<Store['dispatch']>[0]) => act(() => store.dispatch(action));
const queued = () => selectGlobalBlockingAlertAlertsQueue(store.getState()).length;
const pressMask = () => fireEvent.click(screen.getByTestId('global-blocking-alert-manager'));
const textOf = (testId: string) => screen.getByTestId(testId).textContent;

test.each([
  ['beside it', () => pressMask()],
  ['on the back button', () => pressBackButton()],
])('a press %s closes an alert only where that is allowed', (_, press) => {
  // Neither action says whether a press beside the alert may close it. The banner goes, while the
  // base alert stays and waits for its button.
  enqueue(globalEnqueueBannerBlockingAlert({ title: 'Saved' }));
  press();
  expect(queued()).toBe(0);

  enqueue(globalEnqueueBaseBlockingAlert({ title: 'Delete?', primaryButtonText: 'Delete' }));
  press();
  expect(queued()).toBe(1);
});

test('a screen reader can close an alert that has no button of its own', () => {
  enqueue(globalEnqueueBannerBlockingAlert({ title: 'Saved' }));
  // The search is limited to the dialog, which leaves out the mask behind it. The banner draws no
  // button, so the one found is the close button that the manager adds.
  fireEvent.click(within(screen.getByRole('alertdialog')).getByRole('button'));
  expect(queued()).toBe(0);
});

test('the second press of a double tap that closes an alert does not reach what lies beneath', () => {
  const isShielded = () => screen.queryByTestId('touch-shield') !== null;
  enqueue(globalEnqueueBannerBlockingAlert({ title: 'Saved' }));
  // An alert that has just come up is shielded too. That shield has to run out first, or the later
  // check would prove nothing.
  act(() => vi.advanceTimersByTime(300));
  expect(isShielded()).toBe(false);
  pressMask();
  expect([queued(), isShielded()]).toEqual([0, true]);
  act(() => vi.advanceTimersByTime(300));
  expect(isShielded()).toBe(false);
});

test('an alert is closed before its button does its work', () => {
  // Holds the queue's length at the moment the handler runs: 0 if the alert was already closed, 1
  // if the handler had come first.
  const openAtPress: number[] = [];
  enqueue(
    globalEnqueueBigButtonBlockingAlert({
      title: { id: 'reusable-verb-cancel' },
      buttons: [{ label: 'Keep driving', onPress: () => openAtPress.push(queued()) }],
    }),
  );
  expect(textOf('globalBigButtonAlert_title_label')).toBe('Cancel');
  fireEvent.click(screen.getByTestId('globalBigButtonAlert_0_button'));
  expect(openAtPress).toEqual([0]);
});

test('a countdown ticks, and closes the alert at its end', () => {
  const onExpiration = vi.fn();
  enqueue(
    globalEnqueueBigButtonBlockingAlert({
      title: 'Still driving?',
      buttons: [],
      countdownMs: 3000,
      progressIntervalMs: 1000,
      // The first tick leaves 3000 - 1000 = 2000 ms, shown as "2 s".
      onProgressInterval: (remainingMs) => ({ subtitle: `${remainingMs / 1000} s` }),
      onExpiration,
    }),
  );
  act(() => vi.advanceTimersByTime(1000));
  expect(textOf('globalBigButtonAlert_subtitle_label')).toBe('2 s');
  act(() => vi.advanceTimersByTime(1000));
  expect(textOf('globalBigButtonAlert_subtitle_label')).toBe('1 s');
  act(() => vi.advanceTimersByTime(1000));
  // The third second ends the countdown: the alert leaves the queue and the handler has run
  // exactly once.
  expect([queued(), onExpiration.mock.calls.length]).toEqual([0, 1]);
});

test('a rating goes on after an alert that came before it in the middle of a slide', () => {
  enqueue(globalEnqueueRatingBlockingAlert(fleetRatingContent));
  fireEvent.click(screen.getByTestId('globalRatingAlert_star_3'));
  act(() => vi.advanceTimersByTime(100));
  // High priority puts the banner in front of the rating, which is unmounted in mid-slide. After
  // the banner closes, the rating is mounted anew and must still be at the step with this button.
  enqueue(globalEnqueueBannerBlockingAlert({ title: 'Saved', highPriority: true }));
  pressMask();
  expect(textOf('globalRatingAlert_primary_button')).toBe('Leave Feedback');
});

test('an alert that nothing can draw is reported, and the next one has its turn', () => {
  const reports: CrashEvent[] = [];
  // Everything but captureEvent stays as it was, so the reports can be counted here.
  const restoreReports = crashReports.replace({
    ...crashReports.current,
    captureEvent: (event) => void reports.push(event),
  });
  const unknown = driverEnqueueDriverConfigurationBlockingAlert({ primaryButtonOnPress: () => {} });
  // Starts from a valid action and swaps the key for one that has no view. The rest of the alert
  // keeps its proper form, so the reducer accepts it.
  const content = { ...unknown.payload.content, key: 'fromLater' };
  enqueue({ ...unknown, payload: { ...unknown.payload, content } });
  enqueue(globalEnqueueBaseBlockingAlert({ title: 'Next', primaryButtonText: 'OK' }));
  // The unknown alert was dismissed while its own enqueue was being handled, so the base alert
  // arrives in an empty queue and is shown at once.
  expect(reports).toHaveLength(1);
  expect(textOf('globalBaseAlert_title_label')).toBe('Next');
  restoreReports();
});
