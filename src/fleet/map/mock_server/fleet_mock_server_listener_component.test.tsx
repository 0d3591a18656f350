/*
 * Runs the listener against a started app with a signed-in user and reads the overview's devices
 * as the map would. The import for side effects stands first because modules are evaluated in
 * order, and it has to run before the ones below. The test switches the toggle on and off again
 * through the store, with a minute of the app's time after each step.
 */
import '#test/apps/as_fleet_app.ts';
import { act, render } from '@testing-library/react';
import { expect, onTestFinished, test } from 'vitest';
import type { Dispatchable } from '#core/store/actions.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { FleetMockServerListenerComponent } from '#fleet/map/mock_server/fleet_mock_server_listener_component.tsx';
import { selectFleetOverviewDevicesWithDelayedEngineStateAndLocation } from '#fleet/map/replay/overview_selectors.ts';
import { StoreProvider } from '#frame/store_binding.tsx';
import { globalToggleOff, globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';

test('while it is switched on, the overview shows its trucks in place of the real ones', async () => {
  const app = await startFleetApp();
  await app.signIn('ines');
  const { unmount } = render(
    <StoreProvider store={app.store}>
      <FleetMockServerListenerComponent />
    </StoreProvider>,
  );
  // Unmounting clears the listener's interval, which would otherwise outlive the test.
  onTestFinished(unmount);
  async function readDevicesAfter(action: Dispatchable) {
    // `act` lets the effects run that follow from the toggle, so the listener has started or
    // stopped before time passes.
    await act(async () => app.dispatch(action));
    // A minute holds twelve of the listener's intervals.
    await act(() => app.pass(MILLISECONDS_IN_MINUTE));
    return selectFleetOverviewDevicesWithDelayedEngineStateAndLocation(app.store.getState());
  }

  // The first truck is parked and has no engine states; the other three circle with the engine on.
  // Only the listed fields are compared.
  expect(await readDevicesAfter(globalToggleOn('isUsingMockVehicleStates'))).toMatchObject([
    { name: 'Mock truck 1', isMoving: false, engineIsOn: false },
    ...[2, 3, 4].map((number) => ({ name: `Mock truck ${number}`, isMoving: true, engineIsOn: true })),
  ]);
  const real = await readDevicesAfter(globalToggleOff('isUsingMockVehicleStates'));
  expect(real.filter(({ name }) => name.startsWith('Mock'))).toEqual([]);
});
