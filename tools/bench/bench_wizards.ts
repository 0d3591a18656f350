// What the time-out check adds to a heartbeat, while a driver stands on a step that has had its time to load.

import '#test/apps/as_driver_app.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { defaultReduxState } from '#app/default_state.ts';
import { createStore } from '#app/store.ts';
import { CivilDate } from '#core/time/civil_date.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { deviceClock } from '#device/time/clock.ts';
import { queries } from '#documents/operations.ts';
import { mockDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { mockDriverCurrentDriversState } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { driverAppLogic } from '#driver/driver_app_logic.ts';
import { sampleChart, sampleDownload, sampleTime } from '#driver/hos/mocks/downloads/download_builders.ts';
import { sampleLog } from '#driver/hos/mocks/mock_hos_logs.ts';
import { driverStartWizard, driverUpdateStoreWizards } from '#driver/wizards/driver_wizards_actions.ts';
import {
  selectDriverCurrentWizardIsActive,
  selectDriverCurrentWizardIsLoading,
} from '#driver/wizards/driver_wizards_selectors.ts';
import { makeWizardChain } from '#driver/wizards/mock_wizards.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { initialDriverFeaturesState } from '#frame/feature_flags/driver_features_state.ts';
import { globalUpdate } from '#frame/live_results/subscriptions_actions.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { sampleDriverOrganization } from '#test/driver/sample_organization.ts';
import { median, millisecondsOf } from './timing.ts';

export const name = 'wizards';

const HEARTBEATS = 500;
const RUNS = 25;

/**
 * All times hang on this fixed day, so the bench doesn't change with the date on which it runs.
 */
const today = new CivilDate(2024, 6, 3);

/** Signed in and offline, with half a year of logs to certify. */
function makeDriverStore() {
  const store = createStore(driverAppLogic, {
    ...defaultReduxState,
    persistence: 'loaded',
    heartbeat: deviceNow(),
    driverAuth: mockDriverAuthState,
    driverCurrentDrivers: mockDriverCurrentDriversState,
    driverFeatures: {
      ...initialDriverFeaturesState,
      localOverrides: { hasDriverCanHandleSixMonthsOfCarrierEditsV2: true },
    },
    driverOrganization: sampleDriverOrganization,
  });
  // The log and its chart both belong to the day before `today`, and the chart isn't submitted,
  // which leaves a day to certify.
  const hosLogs = [sampleLog(sampleTime(today.addDays(-1), 7), OFF_DUTY_ID, LOG_TYPE.EXPLICIT_DUTY_CHANGE)];
  const result = sampleDownload({ hosLogs, driverHosCharts: [sampleChart(today.addDays(-1), { submitted: false })] });
  // The logs come in as a download, through the reducers, instead of being written into the
  // initial state.
  store.dispatch(globalUpdate({ query: queries.BrixDriverHosEld, result, state: 'subscribed' }));
  return store;
}

export async function run() {
  // Must be a variable, since the replaced clock reads it anew at each call; moving it later moves
  // the time for both stores.
  let nowMs = sampleTime(today, 20);
  const clock = deviceClock.current;
  // Replaced before the stores are made, because `makeDriverStore` takes its first heartbeat from
  // the device's time. The spread keeps the clock's other members.
  deviceClock.replace({ ...clock, nowMs: () => nowMs });
  try {
    // Two stores with the same contents, of which only the first gets a wizard, so the ratio shows
    // what the wizard adds.
    const [inWizard, outside] = [makeDriverStore(), makeDriverStore()];
    const wizards = { driverSigninWizard: makeWizardChain([{ name: 'certifyLogs' }]) };
    // The chain is stored under the current driver before the start, which names only the wizard's
    // type and relies on its steps being there.
    inWizard.dispatch(
      driverUpdateStoreWizards({ driverId: selectDriverCurrentDriverId(inWizard.getState()), wizards }),
    );
    inWizard.dispatch(
      driverStartWizard({ wizardType: 'driverSigninWizard', exitDestination: KorvaneDriverPaths.home }),
    );
    // Moves the time five seconds past the start of the wizard, so that the heartbeats below find
    // the step's loading over. The check after the runs confirms it.
    nowMs += 5 * MILLISECONDS_IN_SECOND;

    const measure = (store: typeof outside) =>
      millisecondsOf(async () => {
        for (let i = 0; i < HEARTBEATS; i += 1) {
          // Consecutive heartbeats are a millisecond apart, so a run of 500 spans less than half a
          // second. Each run starts again at the same `nowMs`, so the time doesn't drift further
          // from the wizard's start however many runs there are.
          store.dispatch(globalHeartbeat(nowMs + i));
          // What a command does after its first turn counts too.
          await Promise.resolve();
        }
      });
    const ratios: number[] = [];
    // The left side is awaited before the right one starts, so the two stores never run at the
    // same time.
    for (let i = 0; i < RUNS; i += 1) ratios.push((await measure(inWizard)) / (await measure(outside)));

    const state = inWizard.getState();
    // Checked after the runs, because a wizard that ended or timed out on the way would make the
    // ratio meaningless. The comparison with `false` also turns down `undefined`, which a plain
    // negation would let through.
    if (!selectDriverCurrentWizardIsActive(state) || selectDriverCurrentWizardIsLoading(state) !== false)
      throw new Error('The wizard does not stand on a loaded step');
    const figure = 'a heartbeat on a step whose loading is over, against one outside a wizard';
    return [{ figure, value: median(ratios), limit: 2 }];
  } finally {
    // The clock is shared with whatever runs next in the process, so it is put back even when the
    // check above throws.
    deviceClock.replace(clock);
  }
}
