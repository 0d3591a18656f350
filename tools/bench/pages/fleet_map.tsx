// The fleet's store, offline, with the real map view over so many single vehicles, all of them driving.

import '#test/apps/as_fleet_app.ts';

import { flushSync } from 'react-dom';
import { defaultReduxState } from '#app/default_state.ts';
import { createStore } from '#app/store.ts';
import { registerInfraStoreReferenceForLogging } from '#core/build/remote_log_reference.ts';
import { registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux } from '#core/store/store_reference.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { deviceClock } from '#device/time/clock.ts';
import { queries } from '#documents/operations.ts';
import { fleetAppLogic } from '#fleet/fleet_app_logic.ts';
import { initialMapState } from '#fleet/map/map_state.ts';
import { mockParkedDevice } from '#fleet/map/mock_server/mock_devices.ts';
import { ENGINE_STATE_ON } from '#fleet/map/replay/engine_state_constants.ts';
import type { OverviewDevice } from '#fleet/map/replay/overview_types.ts';
import { VEHICLE_DELAY_BUFFER_MS } from '#fleet/map/replay/replay.ts';
import { FleetOverviewMapViewComponent } from '#fleet/map_page/fleet_overview_map_view_component.tsx';
import { globalRegisterAnimation } from '#frame/animation/animation_actions.ts';
import { makeLiveValue } from '#frame/animation/live_value.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { initialTogglesState } from '#frame/toggles/toggles_state.ts';
import { makeTestScreen } from '#test/screens/test_screen.tsx';
import { millisecondsOf } from '../timing.ts';

/**
 * Times how long the map takes to move its vehicles on by one second. The view is drawn once at
 * load, with its region already set and the map marked as loaded. `measureReplaySecond`, put on
 * `window`, then sends in the vehicles as a subscription result, waits for their markers and
 * passes the seconds one at a time. The clock is set by hand, and `passSecond` alone moves it, so
 * the replay advances by exact steps however slow the drawing is.
 */
const SECONDS = 10;
const SAMPLE_MS = 5 * MILLISECONDS_IN_SECOND;
/**
 * The centre and the full spans: latitudes 36 to 46 and longitudes -91 to -85. `makeVehicle`
 * places the vehicles within the same bounds.
 */
const region = { latitude: 41, longitude: -88, latitudeDelta: 10, longitudeDelta: 6 };

let nowMs = Date.UTC(2024, 5, 3, 18);
deviceClock.replace({ ...deviceClock.current, nowMs: () => nowMs });

const store = createStore(fleetAppLogic, {
  ...defaultReduxState,
  persistence: 'loaded',
  heartbeat: nowMs,
  map: { ...initialMapState, currentRegion: region },
  toggles: { ...initialTogglesState, mapHasLoadedOnce: true },
});
registerInfraStoreReferenceForLogging(store);
registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux(store);
const translation = makeLiveValue(window.innerHeight);
store.dispatch(globalRegisterAnimation({ name: 'bottomsheetTranslation', animation: () => translation }));
makeTestScreen(store)(<FleetOverviewMapViewComponent />);

/** Spread evenly over the region, by multiples of two irrational numbers. */
function makeVehicle(id: number): OverviewDevice {
  // The fraction less a half lies between -0.5 and 0.5, so the vehicle starts inside the region.
  // For id 1 it is 0.414 - 0.5 = -0.086, which times 10 degrees gives latitude 40.14. The same id
  // gives the same place at each run.
  const latitude = region.latitude + (((id * Math.SQRT2) % 1) - 0.5) * region.latitudeDelta;
  const longitude = region.longitude + (((id * Math.E) % 1) - 0.5) * region.longitudeDelta;
  // Seven samples five seconds apart reach 30 seconds on from their start, one delay buffer before
  // now. A measurement moves the clock by 11 seconds, so the samples don't run out. The longitude
  // grows with the square of the index, so the direction changes from each sample to the next.
  const location = Array.from({ length: 7 }, (_, index) => ({
    time: nowMs - VEHICLE_DELAY_BUFFER_MS + index * SAMPLE_MS,
    latitude: latitude + index / 1000,
    longitude: longitude + (index * index) / 5000,
    formatted: '',
    ecuOrGpsSpeed: 55,
  }));
  // The fields after the spread replace those of the parked device, so their order matters.
  return {
    ...mockParkedDevice,
    id,
    name: `Rig ${id}`,
    location,
    engineState: [{ time: nowMs, value: ENGINE_STATE_ON }],
  };
}

function passSecond(): void {
  // The clock goes first, so that whatever reads it during the dispatch finds the same time as the
  // action carries.
  nowMs += MILLISECONDS_IN_SECOND;
  flushSync(() => store.dispatch(globalHeartbeat(nowMs)));
  // Makes the browser work out the styles and the layout now.
  document.body.getBoundingClientRect();
}

/** The mean of ten seconds, in two of which every marker moves on to its next sample. */
async function measureReplaySecond(count: number): Promise<number> {
  const onScreen = Array.from({ length: count }, (_, index) => makeVehicle(index + 1));
  const result = { group: { id: 1, organization: null, clusteredDevices: { onScreen, allDevicesViewport: null } } };
  store.dispatch(globalUpdateWithSubscribedState({ query: queries.BrixFleetListPageDetailedClusters, result }));
  // One second passes unmeasured, so that the first drawing of the markers is not part of the
  // mean.
  passSecond();
  // Goes on only when exactly `count` markers show as moving. After an earlier call with more
  // vehicles, this also waits until the surplus markers are gone.
  while (document.querySelectorAll('[data-testid="device-icon-Moving"]').length !== count) await timeout(100);

  let totalMs = 0;
  for (let second = 0; second < SECONDS; second += 1) {
    // A pause between the seconds lets queued work run outside the measured time.
    await timeout(50);
    totalMs += await millisecondsOf(passSecond);
  }
  return totalMs / SECONDS;
}

Object.assign(window, { measureReplaySecond });
