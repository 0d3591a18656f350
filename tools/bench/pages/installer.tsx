// The fleet's store, offline, with so many saved installs, and the real page of vehicles to choose from.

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
import { fleetInstallerReplaceState } from '#fleet/installer/installer_actions.ts';
import { initialFleetInstallerExperienceState, newIndividualInstallState } from '#fleet/installer/installer_state.ts';
import { FleetInstallerSelectVehiclePageComponent } from '#fleet/installer/pages/vehicle/fleet_installer_select_vehicle_page_component.tsx';
import { selectFleetActiveSubscriptions } from '#fleet/live_queries/fleet_active_subscriptions_selectors.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { makeTestScreen } from '#test/screens/test_screen.tsx';
import { millisecondsOf } from '../timing.ts';

/**
 * Draws the page for choosing a vehicle once, over a store whose time moves only when this code
 * moves it, and offers two measurements on the window. One replaces the saved installs and gives
 * the total time of 600 heartbeats; the other fills the list of vehicles and gives the mean time
 * of 20 presses. Both share the store, the mounted page and nowMs, so they must not overlap, and
 * the later one goes on from the time the earlier one reached.
 */
const HEARTBEATS = 600;
const CHOICES = 20;
const STILL_LENGTH = 1_000_000;

let nowMs = Date.UTC(2024, 5, 3, 18);
// The function reads the variable at each call, so adding to nowMs is enough to move the device
// clock. The rest of the clock is kept as it was.
deviceClock.replace({ ...deviceClock.current, nowMs: () => nowMs });

const store = createStore(fleetAppLogic, { ...defaultReduxState, persistence: 'loaded', heartbeat: nowMs });
registerInfraStoreReferenceForLogging(store);
registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux(store);
makeTestScreen(store)(<FleetInstallerSelectVehiclePageComponent />);
// What the app's own frame asks after every dispatch.
store.subscribe(() => selectFleetActiveSubscriptions(store.getState()));

/**
 * Counts from one: upTo(3) is 1, 2, 3, and upTo(0) is empty.
 */
const upTo = (count: number) => Array.from({ length: count }, (_, index) => index + 1);

/** The current install waits for its gateway, which is when a heartbeat has most to do. */
async function measureHeartbeat(size: 'small' | 'large'): Promise<number> {
  // In the large case install 1 holds this string of a million characters in both of its image
  // fields. For the other 99 the condition is false, and spreading false adds nothing, so they
  // keep the fields of a new install. In the small case the only install gets null.
  const still = size === 'large' ? 'A'.repeat(STILL_LENGTH) : null;
  const inProgressInstalls = upTo(size === 'large' ? 100 : 1).map((number) => ({
    ...newIndividualInstallState(),
    id: String(number),
    serial: `GNEW-000-${number}`,
    hasActivated: true,
    startVerifyFlowMs: nowMs,
    ...(number === 1 && { frontFacingImageData: still, driverFacingImageData: still }),
  }));
  store.dispatch(fleetInstallerReplaceState({ ...initialFleetInstallerExperienceState, inProgressInstalls }));
  // Gives work set off by the new state time to finish before the measurement begins.
  await timeout(100);
  return millisecondsOf(() => {
    for (let beat = 0; beat < HEARTBEATS; beat += 1) {
      // The clock moves before the dispatch, so that the heartbeat and the device clock tell the
      // same time. The 600 beats cover ten minutes of the app's time.
      nowMs += MILLISECONDS_IN_SECOND;
      flushSync(() => store.dispatch(globalHeartbeat(nowMs)));
    }
  });
}

async function measureChoice(vehicleCount: number): Promise<number> {
  const edges = upTo(vehicleCount).map((id) => ({
    node: {
      id,
      name: `Unit ${id}`,
      serial: `GFLT000${id}`,
      vehicleMake: 'Corvid',
      vehicleYear: 2022,
      vehicleModel: 'Longhaul',
    },
  }));
  const result = { organization: { devicesConnection: { edges } } };
  store.dispatch(globalUpdateWithSubscribedState({ query: queries.BrixFleetInstallerVehicleSearch, result }));
  // Until the list has drawn all that it keeps ready.
  await timeout(1500);

  let totalMs = 0;
  // The remainder leads through rows 2 to 10 and then row 1, twice over. Each press thus falls on
  // another row than the last, also when a second run follows, and has a change to draw. The list
  // needs all ten rows, so vehicleCount must be at least 10.
  for (const choice of upTo(CHOICES)) {
    await timeout(50);
    // A second press on a row within a moment is dropped.
    nowMs += MILLISECONDS_IN_SECOND;
    const row = document.querySelector<HTMLElement>(
      `[data-testid="fleet-installer-select-vehicle-row-${1 + (choice % 10)}"]`,
    );
    // Kept so that a press which changed nothing can be told from one that was drawn.
    const before = row?.innerHTML;
    totalMs += await millisecondsOf(() => {
      flushSync(() => row?.click());
      // Makes the browser work out the styles and the layout now.
      document.body.getBoundingClientRect();
    });
    // A missing row ends here as well: the click is skipped, and undefined equals undefined.
    if (row?.innerHTML === before) throw new Error('The choice was not drawn');
  }
  return totalMs / CHOICES;
}

Object.assign(window, { measureHeartbeat, measureChoice });
