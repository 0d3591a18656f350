/*
 * Checks the page-level components by rendering them and reading the resulting text, colors or
 * orders to the phone. Tests that depend on the system or the clock install a fake phone first,
 * and the shared `afterEach` takes it away again. The waiting page is tested against a store whose
 * network state is set for each row.
 */
import { act, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, expect, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import { App } from '#core/build/app_identity.ts';
import { pretendTestEnv } from '#core/build/test_env.ts';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalLazyComponent } from '#design_system/pages/global_lazy_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import type { OperatingSystem } from '#device/system/identity.ts';
import { orientationLock } from '#device/system/orientation_lock.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { GlobalWaitingComponent } from '#platform/waiting_pages/global_waiting_component.tsx';
import { showWithStore } from '#test/screens/show_with_store.tsx';

/**
 * Shared with `afterEach`, so that the phone is restored even when an expectation throws. It is
 * undefined until a test installs one.
 */
let phone: FakePhone | undefined;
afterEach(() => {
  phone?.restore();
  pretendTestEnv(undefined);
});

// The expected lists hold the orders of two pages in turn. In the first row, the page with a lock
// gives 'portrait' and the next one, which asks for nothing, gives 'free'. The other rows stop at
// the check for app and system, so even the lock is not ordered.
test.each<[string, string, OperatingSystem, string[]]>([
  ['turns the phone', App.admin, 'ios', ['portrait', 'free']],
  ['turns nothing on Android', App.admin, 'android', []],
  ['turns nothing in the driver app', App.driver, 'ios', []],
  ['turns nothing in an app that nobody knows', 'com.korvane.w6', 'ios', []],
])('a page %s', (_, bundleId, operatingSystem, expected) => {
  phone = installFakePhone({ identity: { bundleId, operatingSystem } });
  const orders: string[] = [];
  const restoreLock = orientationLock.replace({
    lockTo: (orientation) => void orders.push(orientation),
    unlockAll: () => void orders.push('free'),
  });
  // The two keys differ, so React removes the first page and mounts a second, as a change of
  // screens would.
  render(
    <SafeAreaProvider>
      <GlobalPageComponent key="upright" orientationLock="portrait" />
    </SafeAreaProvider>,
  ).rerender(
    <SafeAreaProvider>
      <GlobalPageComponent key="next" />
    </SafeAreaProvider>,
  );
  restoreLock();
  expect(orders).toEqual(expected);
});

test('a lazy part shows its placeholder first', async () => {
  phone = installFakePhone();
  // In a test environment the lazy component starts out ready and would show the chart at once.
  // This makes it begin with the placeholder, as in the app.
  pretendTestEnv(false);
  const { container } = render(
    <GlobalLazyComponent placeholder={<Text>wait</Text>}>
      <Text>chart</Text>
    </GlobalLazyComponent>,
  );
  expect(container.textContent).toBe('wait');
  // The component waits 1 ms on the device clock, so advancing the fake clock by 1 fires its
  // timer. `act` lets the transition finish before the text is read.
  await act(() => phone?.clock.advance(1));
  expect(container.textContent).toBe('chart');
});

test("an empty state keeps the icon's own color", () => {
  render(<GlobalEmptyStateComponent icon={{ set: 'MaterialIcon', name: 'error', color: 'red' }} testID="label" />);
  const label = screen.getByTestId('label');
  // The test id is on the text, so the search for the icon starts from the box around both. No
  // label is given, which is why the text is the translated 'No results'.
  const icon = label.parentElement?.querySelector<HTMLElement>('[aria-hidden=true]');
  expect([label.textContent, icon?.style.color]).toEqual(['No results', 'rgba(255, 0, 0, 1.00)']);
});

// Only the last row shows the message: the connection type is known and reachability is false.
// Null means that it isn't known yet, and an unknown type outweighs even a false.
test.each([
  ['loads until the phone has told of its network', 'unknown', false, 'loading'],
  ['loads while the internet is not ruled out', 'wifi', null, 'loading'],
  ['says so on a network without internet', 'wifi', false, 'Please check your internet connection and try again.'],
] as const)('what waits for the backend %s', (_, connectionType, isInternetReachable, expected) => {
  const globalNetInfo = { ...defaultReduxState.globalNetInfo, connectionType, isInternetReachable };
  const waiting = (
    <GlobalWaitingComponent>
      <Text>loading</Text>
    </GlobalWaitingComponent>
  );
  const { container } = showWithStore(waiting, { ...defaultReduxState, globalNetInfo });
  expect(container.textContent).toContain(expected);
});
