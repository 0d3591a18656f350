import '#test/apps/as_fleet_app.ts';
import { act, render } from '@testing-library/react';
import { expect, onTestFinished, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import { makeRootReducer } from '#app/store.ts';
import { makeStore } from '#core/store/store.ts';
import { androidPermissions } from '#device/system/android_permissions.ts';
import type { DevicePosition, PositionWatch } from '#device/system/geolocation.ts';
import { positionWatch } from '#device/system/geolocation.ts';
import { FleetCurrentLocationComponent } from '#fleet/map/camera/fleet_current_location_component.tsx';
import { mapReducer } from '#fleet/map/map_reducer.ts';
import { selectFleetUserLocation } from '#fleet/map/map_selectors.ts';
import { mockMapStates } from '#fleet/map/map_state.ts';
import { joinLogic, noLogic } from '#frame/installed_logic.ts';
import { StoreProvider } from '#frame/store_binding.tsx';
import { globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import { togglesReducer } from '#frame/toggles/toggles_reducer.ts';

test.each([
  ['granted at once', [true, true], [1, 1]],
  ['granted when the map has come', [false, true], [0, 1]],
  ['refused twice', [false, false], [0, 0]],
])('the position is watched once it is allowed: %s', async (_, answers, watchCounts) => {
  const watches = new Set<(position: DevicePosition) => void>();
  const start: PositionWatch['start'] = (onPosition) => {
    const watch = (position: DevicePosition) => onPosition(position);
    watches.add(watch);
    return () => watches.delete(watch);
  };
  const request = async () => answers.shift() ?? false;
  onTestFinished(positionWatch.replace({ start }));
  onTestFinished(androidPermissions.replace({ apiLevel: 34, check: async () => false, request }));
  const store = makeStore(
    makeRootReducer(joinLogic({ ...noLogic, slices: { map: mapReducer, toggles: togglesReducer } })),
    defaultReduxState,
  );

  const { unmount } = await act(async () =>
    render(
      <StoreProvider store={store}>
        <FleetCurrentLocationComponent />
      </StoreProvider>,
    ),
  );
  expect(watches.size).toBe(watchCounts[0]);
  await act(async () => store.dispatch(globalToggleOn('mapHasLoadedOnce')));
  expect([watches.size, answers]).toEqual([watchCounts[1], []]);

  const position = mockMapStates.currentLocation.currentUserLocation;
  for (const watch of watches) watch(position);
  expect(selectFleetUserLocation(store.getState())).toBe(watches.size > 0 ? position : undefined);
  unmount();
  expect(watches.size).toBe(0);
});
