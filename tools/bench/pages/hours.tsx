// The driver's store, offline, with so many days of logs as the address's hash says: "184", or "184-page" with the hours page.

import '#test/apps/as_driver_app.ts';

import { flushSync } from 'react-dom';
import { defaultReduxState } from '#app/default_state.ts';
import { createStore } from '#app/store.ts';
import { registerInfraStoreReferenceForLogging } from '#core/build/remote_log_reference.ts';
import { registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux } from '#core/store/store_reference.ts';
import { CivilDate } from '#core/time/civil_date.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { deviceClock } from '#device/time/clock.ts';
import { queries } from '#documents/operations.ts';
import { mockDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { mockDriverCurrentDriversState } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { driverAppLogic } from '#driver/driver_app_logic.ts';
import { selectDriverHosEldCalculationsHosInputs } from '#driver/hos/calculations/current_calculation_inputs_selectors.ts';
import { LOCAL_CHANGE_DELAY_MS } from '#driver/hos/calculations/driver_hos_eld_calculations_constants.ts';
import { selectDriverHosEldCalculationResultsForCurrentDriver } from '#driver/hos/calculations/driver_hos_eld_calculations_selectors.ts';
import { selectDriverDialsInfo, selectDriverHosDrivingDialsMap } from '#driver/hos/dials/driver_hos_dials_selectors.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import {
  driverHosDutyStatusChangeComponentSetSelectedDutyStatus,
  driverHosDutyStatusChangeComponentSubmit,
} from '#driver/hos/duty_status_change/duty_status_change_actions.ts';
import { sampleChart, sampleDownload, sampleTime } from '#driver/hos/mocks/downloads/download_builders.ts';
import { sampleLog } from '#driver/hos/mocks/mock_hos_logs.ts';
import { nearJoliet } from '#driver/hos/mocks/mock_places.ts';
import { DriverHosHomePageComponent } from '#driver/hos_pages/home/driver_hos_home_page_component.tsx';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { initialDriverFeaturesState } from '#frame/feature_flags/driver_features_state.ts';
import { globalUpdate } from '#frame/live_results/subscriptions_actions.ts';
import { logsDetailedHistory } from '#hos_engine/hos_engine.ts';
import type { EngineArguments } from '#hos_engine/hos_engine_types.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { sampleDriverOrganization } from '#test/driver/sample_organization.ts';
import { makeTestScreen } from '#test/screens/test_screen.tsx';
import { millisecondsOf } from '../timing.ts';

/**
 * Times heartbeats and a change of duty status for a driver with many days of logs. At load it
 * builds the logs, dispatches them as one download and goes to the hours page, which is drawn only
 * if the hash has a second part. Both measures first force a calculation and wait for it, so that
 * the periodic one does not fall into the time they take. They share the store and the clock, so
 * each call goes on from where the last one stopped.
 */
const [daysText, hasPage] = window.location.hash.slice(1).split('-');
const days = Number(daysText);
const today = new CivilDate(2024, 6, 3);
const LOGS_A_DAY = 14;
/** As many as pass without the periodic calculation, which is measured apart. */
const HEARTBEATS = 45;

/**
 * Later than the last log of the day, which `hosLogs` puts at 7 + 13 × 0.7 = 16.1 hours.
 */
let nowMs = sampleTime(today, 20);
/**
 * Kept so that the replacement can hand other timers on to the former clock without calling
 * itself.
 */
const browser = deviceClock.current;
deviceClock.replace({
  ...browser,
  nowMs: () => nowMs,
  // A timer is recognised by its delay alone, so anything that waits exactly
  // `LOCAL_CHANGE_DELAY_MS` runs in the next promise turn instead. The 0 returned is no handle to
  // that run, which can't be called off.
  setTimeout(run, delayMs) {
    // The wait for a download after a change is not measured.
    if (delayMs !== LOCAL_CHANGE_DELAY_MS) return browser.setTimeout(run, delayMs);
    queueMicrotask(run);
    return 0;
  },
});

const store = createStore(driverAppLogic, {
  ...defaultReduxState,
  persistence: 'loaded',
  heartbeat: nowMs,
  driverAuth: mockDriverAuthState,
  driverCurrentDrivers: mockDriverCurrentDriversState,
  driverFeatures: {
    ...initialDriverFeaturesState,
    localOverrides: { hasDriverCanHandleSixMonthsOfCarrierEditsV2: true },
  },
  driverOrganization: sampleDriverOrganization,
});
registerInfraStoreReferenceForLogging(store);
registerInfraReduxStoreReferenceForDispatchingActionOutsideRedux(store);
driverAppLogic.prepare?.(store);

/**
 * Oldest first, with today last: for 3 days the offsets are -2, -1 and 0.
 */
const dates = Array.from({ length: days }, (_, i) => today.addDays(i + 1 - days));
const statuses = [ON_DUTY_ID, DRIVING_ID, OFF_DUTY_ID, DRIVING_ID];
const hosLogs = dates.flatMap((date, day) =>
  Array.from({ length: LOGS_A_DAY }, (_, i) => {
    // The last log of a day is off duty whatever the cycle says. At index 13 the cycle would give
    // driving, which would then go on through the night until the next morning's log.
    const status = i === LOGS_A_DAY - 1 ? OFF_DUTY_ID : (statuses[i % statuses.length] ?? ON_DUTY_ID);
    // Ids go on from day to day without a gap: the second day starts at 15. The odometer rises by
    // 600 km a day and a metre a log, so it never falls from one log to the next.
    const fields = { ...nearJoliet(), id: day * LOGS_A_DAY + i + 1, odometerMeters: 400_000_000 + day * 600_000 + i };
    // The logs are 0.7 hours, or 42 minutes, apart, from 7 o'clock on.
    return sampleLog(sampleTime(date, 7 + i * 0.7), status, LOG_TYPE.EXPLICIT_DUTY_CHANGE, fields);
  }),
);
/**
 * Each day but today has a submitted chart, as `slice(0, -1)` leaves off the last date.
 */
const result = sampleDownload({
  hosLogs,
  driverHosCharts: dates.slice(0, -1).map((date) => sampleChart(date, { submitted: true })),
});
store.dispatch(globalUpdate({ query: queries.BrixDriverHosEld, result, state: 'subscribed' }));
store.dispatch(globalNavigate(KorvaneDriverPaths.hosHome));
if (hasPage) makeTestScreen(store)(<DriverHosHomePageComponent />);

const lastResult = () => selectDriverHosEldCalculationResultsForCurrentDriver(store.getState());

function beat(afterMs: number): void {
  nowMs += afterMs;
  flushSync(() => store.dispatch(globalHeartbeat(nowMs)));
}

/** In promise turns alone, so that no timer's slack is measured. */
async function untilCalculated(begin: () => void): Promise<void> {
  // Results are compared by reference: a calculation counts as done once the selector gives
  // another object. `begin` must therefore set one off, or the loop throws after some 1,000 turns.
  const former = lastResult();
  begin();
  for (let turn = 0; lastResult() === former; turn += 1) {
    if (turn > 1000) throw new Error('The hours were not calculated');
    await Promise.resolve();
  }
}

/** They begin at half past a minute, so that each run has the change of a minute in it. */
async function measureHeartbeats(): Promise<number> {
  // Moves on by more than 90 and at most 150 seconds, and lands on second 30. From second 0 that
  // is 150 seconds, from second 45 it is 105. The calculation this brings is awaited here, and of
  // the beats that follow the 30th reaches the new minute.
  await untilCalculated(() => beat(2.5 * MILLISECONDS_IN_MINUTE - (nowMs % MILLISECONDS_IN_MINUTE)));
  await timeout(50);
  return millisecondsOf(async () => {
    for (let i = 0; i < HEARTBEATS; i += 1) {
      beat(MILLISECONDS_IN_SECOND);
      // What it leaves for promise turns belongs to the heartbeat.
      await Promise.resolve();
    }
  });
}

async function measureStatusChange(): Promise<{ changeMs: number; engineMs: number }> {
  // Gets the periodic calculation over with, so that the next new result comes from the status
  // change.
  await untilCalculated(() => beat(MILLISECONDS_IN_MINUTE));
  beat(MILLISECONDS_IN_SECOND);
  // Picks a status the driver doesn't have yet, so that each call makes a real change. Repeated
  // calls go back and forth between on duty and sleeper.
  const isOnDuty = selectDriverHosCurrentDutyStatusId(store.getState()) === ON_DUTY_ID;
  store.dispatch(driverHosDutyStatusChangeComponentSetSelectedDutyStatus(isOnDuty ? SLEEPER_ID : ON_DUTY_ID));
  await timeout(50);
  const changeMs = await millisecondsOf(async () => {
    await untilCalculated(() => store.dispatch(driverHosDutyStatusChangeComponentSubmit()));
    // Read within the measured time, so that what the dials work out from the new result is
    // counted too.
    return [selectDriverHosDrivingDialsMap(store.getState()), selectDriverDialsInfo(store.getState())];
  });

  // Read after the change, so the engine is timed on the inputs that include it.
  const inputs = selectDriverHosEldCalculationsHosInputs(store.getState());
  if (!inputs) throw new Error('The engine has no inputs');
  const { logs, rulesets, certifications, exemptionClaimEvents, operatingZoneChanges, codriverRecords, metadata } =
    inputs;
  // The engine takes these by position, so their order has to stay as `EngineArguments` has it.
  const args: EngineArguments = [
    logs,
    rulesets,
    certifications,
    exemptionClaimEvents,
    operatingZoneChanges,
    codriverRecords,
    metadata,
  ];
  // Copies a value by way of text, as when it is handed over as JSON. The comma in `<T,>` keeps
  // the parser from reading a tag in a file with JSX.
  const throughJson = <T,>(value: T): T => JSON.parse(JSON.stringify(value));
  await timeout(50);
  // `engineMs` covers the engine and both conversions, of its arguments and of its result, but no
  // store and no drawing. Set beside `changeMs`, it shows how much of a change is spent elsewhere.
  return { changeMs, engineMs: await millisecondsOf(() => throughJson(logsDetailedHistory(...throughJson(args)))) };
}

Object.assign(window, { measureHeartbeats, measureStatusChange });
