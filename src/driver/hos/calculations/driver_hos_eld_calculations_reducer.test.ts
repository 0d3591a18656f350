/*
 * Runs the calculations reducer together with its commands in a store on a fake phone, whose clock
 * moves only when a test advances it. `boot` loads the store and thereby starts the first
 * calculation, `send` dispatches an action, and `pass` lets seconds go by with their heartbeats.
 * The tests then read the recorded actions and the stored result. The last group plays the part of
 * the hidden page and answers the engine calls by hand.
 */
import '#test/apps/as_driver_app.ts';
import { afterEach, beforeEach, describe, expect, test } from 'vitest';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import type { RootState } from '#app/root_state.ts';
import type { Action, Dispatchable } from '#core/store/actions.ts';
import { wrapActionWithMetadata } from '#core/store/actions.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { hosCalculationBackend } from '#driver/eld_engine/hos_calculation_backend.ts';
import { BorderCheckRegions } from '#driver/hos/border_check/border_check_constants.ts';
import { driverSetBorderCheckRegion } from '#driver/hos/border_check/driver_border_check_actions.ts';
import {
  driverPerformHosEldCalculationsFailure,
  driverPerformHosEldCalculationsForDriver,
  driverPerformHosEldCalculationsSuccess,
} from '#driver/hos/calculations/driver_hos_eld_calculations_actions.ts';
import { driverHosEldCalculationsReducer } from '#driver/hos/calculations/driver_hos_eld_calculations_reducer.ts';
import {
  selectDriverHosEldCalculationResultsForCurrentDriver,
  selectDriverHosEldCalculationsStateForCurrentDriver,
} from '#driver/hos/calculations/driver_hos_eld_calculations_selectors.ts';
import type { RivudiRequest } from '#driver/hos/calculations/webview_events.ts';
import { WebviewEvents, webviewEventEmitter } from '#driver/hos/calculations/webview_events.ts';
import { registerStoreForWebviewHosCalcs } from '#driver/hos/calculations/webview_hos_calcs_commands.ts';
import { driverHosSetIsLoadingEldData } from '#driver/hos/download/query_window_actions.ts';
import { driverSetCurrentDutyStatus } from '#driver/hos/duty_status/duty_status_actions.ts';
import {
  driverRescheduleHosNotifications,
  driverResetHosNotifications,
} from '#driver/hos/notifications/driver_hos_notifications_actions.ts';
import { driverHosShowOperatingZoneChangedPrompt } from '#driver/hos/prompts/operating_zone_actions.ts';
import { driverReplaceHosEldState } from '#driver/hos_state/driver_hos_eld_actions.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { initialDriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { heartbeatReducer } from '#frame/clocks/heartbeat_reducer.ts';
import { formsReducer } from '#frame/forms/forms_reducer.ts';
import {
  selectDriverWebviewHosCalcsHasThrownReason,
  selectDriverWebviewHosCalcsRpcSuccessCount,
} from '#frame/forms/forms_selectors.ts';
import { futureActionsReducer } from '#frame/future_actions/future_actions_reducer.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { globalToggleOn } from '#frame/toggles/toggles_actions.ts';
import { togglesReducer } from '#frame/toggles/toggles_reducer.ts';
import * as hosEngine from '#hos_engine/hos_engine.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import {
  navigateToDriverHosDailyLogEditPage,
  navigateToDriverHosHomePage,
} from '#navigation/navigate_to_driver_actions.ts';
import { globalNavigate, globalPopNavigation, globalReplaceNavigation } from '#navigation/navigation_actions.ts';
import { navigatorReducer } from '#navigation/navigator_reducer.ts';
import type { HoursOptions } from '#test/driver/driver_hours_state.ts';
import { makeHoursState, timeOfDayMs } from '#test/driver/driver_hours_state.ts';
import type { FrameStore } from '#test/screens/frame_store.ts';
import { startFrameStore } from '#test/screens/frame_store.ts';

let phone: FakePhone;
let store: FrameStore;
/**
 * Undoes what a test has installed. Tests may push more, and `afterEach` runs the list backwards,
 * so that a backend replaced twice is put back in the right order.
 */
let endings: (() => void)[];

beforeEach(() => {
  phone = installFakePhone({ nowMs: timeOfDayMs('12:00'), identity: { bundleId: 'com.korvane.driver' } });
  endings = [phone.restore, hosCalculationBackend.replace(hosEngine)];
});

afterEach(() => {
  for (const end of endings.reverse()) end();
});

/** Stands for the slice of the hours: its downloads, and a change that renews the driver's record. */
function hoursReducer(state: DriverHosEldState, action: Action): DriverHosEldState {
  if (driverReplaceHosEldState.guard(action)) return action.payload;
  return action.type === driverSetCurrentDutyStatus.acType ? renewed(state) : state;
}

/**
 * The clone has equal contents but a new identity. That difference matters: a new identity is
 * enough to start a run, while equal contents can still end it as a cache hit.
 */
function renewed(state: DriverHosEldState): DriverHosEldState {
  return { ...state, stateByDriverId: structuredClone(state.stateByDriverId) };
}

/**
 * `options` shape the hours state, while `state` replaces whole slices of it, since it is spread
 * last.
 */
async function boot(options: HoursOptions = {}, state: Partial<RootState> = {}): Promise<void> {
  const reducers = {
    driverHosEld: hoursReducer,
    driverHosEldCalculations: driverHosEldCalculationsReducer,
    forms: formsReducer,
    futureActions: futureActionsReducer,
    heartbeat: heartbeatReducer,
    navigator: navigatorReducer,
    toggles: togglesReducer,
  };
  store = startFrameStore(reducers, { ...makeHoursState({ log: 'D 08:00', ...options }), ...state });
  // Has to come before `globalLoaded`, which already starts a calculation.
  registerStoreForWebviewHosCalcs(store);
  await send(globalLoaded({}));
}

/**
 * Advancing by 0 lets the work that is already due finish without moving the time.
 */
async function send(action: Dispatchable): Promise<void> {
  store.dispatch(action);
  await phone.clock.advance(0);
}

/**
 * Goes second by second, because staleness is judged on heartbeats. One jump of 60 seconds with a
 * single heartbeat would hide when a run really starts.
 */
async function pass(seconds: number): Promise<void> {
  for (let i = 0; i < seconds; i += 1) {
    await phone.clock.advance(1000);
    await send(globalHeartbeat(phone.clock.nowMs()));
  }
}

/**
 * The payload can stay empty, since `hoursReducer` looks only at the type of this action.
 */
const changeStatus = () => send(wrapActionWithMetadata({ type: driverSetCurrentDutyStatus.acType, payload: {} }));
const download = () => send(driverReplaceHosEldState(renewed(store.getState().driverHosEld)));
const result = () => selectDriverHosEldCalculationResultsForCurrentDriver(store.getState());
const failures = () =>
  store.actions.filter(driverPerformHosEldCalculationsFailure.guard).map(({ payload }) => payload.message);
const count = ({ acType }: { acType: string }) => store.actions.filter(({ type }) => type === acType).length;

/** Each run with its trigger and the seconds since the start. */
const runs = () =>
  store.actions
    .filter(driverPerformHosEldCalculationsForDriver.guard)
    .map(
      ({ payload, meta }) =>
        `${payload.recalculationTriggerSource} ${(meta.happenedAtDeviceMs - timeOfDayMs('12:00')) / 1000}`,
    );

test('the start calculates once from the stored logs; the pages that show hours renew the result after 50 seconds', async () => {
  await boot();
  expect(result()?.currentStateSummary.DriveRemainingMs).toBe(7 * MILLISECONDS_IN_HOUR);
  await send(navigateToDriverHosDailyLogEditPage());
  await pass(60);
  await send(globalNavigate(KorvaneDriverPaths.dvirList));
  await pass(60);
  // A result must be older than 50 seconds, so the heartbeat at 50 passes and the one at 51
  // calculates. The second minute is spent on a page without hours and adds nothing.
  expect(runs()).toEqual(['onBoot 0', 'invalidationRate 51']);

  await send(globalPopNavigation());
  await pass(1);
  await send(globalNavigate(KorvaneDriverPaths.dvirList));
  await send(globalReplaceNavigation(KorvaneDriverPaths.hosHome));
  await pass(51);
  // A step of a wizard, which shows what is left of the shift.
  await send(globalReplaceNavigation(KorvaneDriverPaths.hosGoOnDuty));
  await pass(51);
  // Going back at second 120 finds the result of second 51 too old, so the next heartbeat renews
  // it at 121. The two pages reached by replacement then follow at intervals of 51 seconds: 172
  // and 223.
  expect(runs().slice(2)).toEqual(['invalidationRate 121', 'invalidationRate 172', 'invalidationRate 223']);
  // Each of the five runs plans the reminders anew, but only the one at the start ends the loading
  // of the logs.
  expect([count(driverRescheduleHosNotifications), count(driverHosSetIsLoadingEldData)]).toEqual([5, 1]);
});

test('a new day is judged at once, whatever the page: hours come back with it', async () => {
  phone.clock.setNowMs(timeOfDayMs('23:59:50'));
  // Ten seconds before midnight. The result is therefore far too young for the 50-second rule when
  // the day changes.
  await boot();
  await send(globalNavigate(KorvaneDriverPaths.dvirList));
  await pass(60);
  // Twelve hours after noon is midnight. The 50 seconds that follow bring no second run, since
  // this page shows no hours.
  expect(runs().slice(1)).toEqual([`invalidationRate ${12 * 3600}`]);
});

test('a change on the phone waits three seconds for a download, and one run covers both', async () => {
  await boot();
  await changeStatus();
  await pass(10);
  await changeStatus();
  await pass(2);
  await download();
  await pass(10);
  // The first change finds no download and runs after its three seconds. The second is made at 10
  // and would be due at 13, but the download at 12 runs at once and takes its place.
  expect(runs()).toEqual(['onBoot 0', 'hosStateChange 3', 'hosStateChange 12']);
  // One for each run with the trigger `hosStateChange`, none for the start. This action counts as
  // a local change itself, yet leads to no further run because the record is still the same.
  expect(count(driverHosShowOperatingZoneChangedPrompt)).toBe(2);
});

test('the same record starts no run, unless the border check has changed; equal inputs end theirs', async () => {
  await boot();
  await download();
  // The clock has not moved since the start, so the cloned record gives the same inputs. The run
  // is started and then ends as a failure, which leaves the stored result in place.
  expect(failures()).toEqual(['cache hit']);
  await pass(1);
  await download();
  await pass(5);
  // Sends the very same object, unlike `download`, and so starts nothing.
  await send(driverReplaceHosEldState(store.getState().driverHosEld));
  await send(driverSetBorderCheckRegion(BorderCheckRegions.CS));
  await pass(3);
  // The last run belongs to the border check: set at second 6, calculated three seconds later.
  expect(runs()).toEqual(['onBoot 0', 'hosStateChange 0', 'hosStateChange 1', 'hosStateChange 9']);
});

test.each([
  [
    'no logs were downloaded',
    () => boot({}, { driverHosEld: initialDriverHosEldState }),
    'not enough information to perform hos calculations for viewing driver eld state.',
  ],
  [
    'the engine reports an error',
    () => {
      const failed = { Summary: null, Detail: null, Err: { message: 'no zone' } };
      // Replaces just this one function of the engine. It has to happen before `boot`, whose run
      // is the one meant to fail.
      endings.push(hosCalculationBackend.replace({ ...hosEngine, logsDetailedHistory: () => failed }));
      return boot();
    },
    'rivudi error while computing detailed history: no zone',
  ],
])('when %s, the run fails and the spinner ends', async (_, start, message) => {
  await start();
  expect(failures()).toEqual([message]);
  // No result was ever stored, so the idle flag is all that remains.
  expect(selectDriverHosEldCalculationsStateForCurrentDriver(store.getState())).toEqual({ isCalculating: false });
  // The loading of the logs must end after a failure too, or the driver would keep waiting.
  expect(store.actions.filter(driverHosSetIsLoadingEldData.guard).map(({ payload }) => payload)).toEqual([false]);
});

test('a result that comes late moves no clock back, and after the sign-out it takes the reminders away', async () => {
  // Only the status differs from the usual sign-in data, so the driver and his logs are still
  // found.
  await boot({}, { driverAuth: { ...makeHoursState().driverAuth, status: DriverAuthStatus.signingOut } });
  const stored = result();
  const [success] = store.actions.filter(driverPerformHosEldCalculationsSuccess.guard);
  if (!success) throw new Error('no run has succeeded');
  // Repeats the success of the start with a time one minute earlier, as if a slower run had ended
  // after a newer one.
  await send(driverPerformHosEldCalculationsSuccess({ ...success.payload, resultForTimeMs: timeOfDayMs('11:59') }));
  expect(result()).toBe(stored);
  // Both successes reset the reminders, even the one whose result was not kept, and neither plans
  // new ones.
  expect([count(driverResetHosNotifications), count(driverRescheduleHosNotifications)]).toEqual([2, 0]);
  await send(globalResetStateOnSignout({}));
  expect(result()).toBeUndefined();
});

test('a clock that is set back freezes no result: the hours are calculated for its time, once', async () => {
  await boot();
  await send(navigateToDriverHosHomePage());
  phone.clock.setNowMs(timeOfDayMs('11:00'));
  await pass(10);
  // The first heartbeat, at 11:00:01, finds a result from 12:00, which is still to come, and
  // calculates again. The nine heartbeats after it find a fresh result and leave it alone.
  expect(result()?.resultForTimeMs).toBe(timeOfDayMs('11:00:01'));

  await changeStatus();
  await pass(20);
  expect(result()?.resultForTimeMs).toBe(timeOfDayMs('11:00:12'));
  // The start, the clock that was set back, and the change of status.
  expect(count(driverPerformHosEldCalculationsForDriver)).toBe(3);
});

describe('in the hidden page', () => {
  let calls: RivudiRequest[];

  // Records the requests instead of a page. The toggle goes on only after `boot`, so the run at
  // the start does not ask the page and `calls` begins empty.
  beforeEach(async () => {
    calls = [];
    endings.push(webviewEventEmitter.on(WebviewEvents.rpcCall, (call) => calls.push(call)));
    await boot({ features: { useWebviewHosCalculations: true } });
    await send(globalToggleOn('webviewHosCalcsHasBooted'));
    await send(navigateToDriverHosHomePage());
  });

  // Answers the latest request by running the real engine on its arguments and returning the same
  // `uuid`. `change` overrides parts of the answer, to make it differ from what the engine gave.
  async function answer(change: object = {}): Promise<void> {
    const { uuid = '', args = [] } = calls.at(-1) ?? {};
    const answered = Reflect.apply(hosEngine.logsDetailedHistory, undefined, args);
    webviewEventEmitter.emit(WebviewEvents.rpcReturn, { uuid, result: { ...answered, ...change } });
    await phone.clock.advance(0);
  }

  test('a download that comes during a periodic run gets a run of its own', async () => {
    await pass(51);
    await download();
    // The periodic run is still waiting for its answer, so the download has not yet led to a
    // second call.
    expect(calls).toHaveLength(1);
    await pass(1);
    await answer();
    // Since `answer` always takes the latest request, this one reaches the second run only if that
    // run has asked by now.
    await answer();
    expect(runs()).toEqual(['onBoot 0', 'invalidationRate 51', 'hosStateChange 52']);
    // The identity shows that the stored result was made from the downloaded record and not from
    // the one before it.
    expect(result()?.resultForDriverHosState).toBe(selectDriverHosLogsStateForViewingDriver(store.getState()));
    expect(selectDriverWebviewHosCalcsRpcSuccessCount(store.getState())).toBe(2);
  });

  test('a page that does not answer is not asked again, and the clocks go on', async () => {
    // The run starts at 51, the next 31 seconds outlast the wait for the page, and the last 25
    // leave time for another periodic run.
    await pass(51 + 31 + 25);
    expect(calls).toHaveLength(1);
    // This is second 102, 51 after the run that got no answer. That later result was reached
    // without a second call, and the timeout was noted without failing any run.
    expect(result()?.resultForTimeMs).toBe(timeOfDayMs('12:01:42'));
    expect(selectDriverWebviewHosCalcsHasThrownReason(store.getState())).toContain('Timed out waiting to execute');
    expect(failures()).toEqual([]);
  });

  test('a developer who compares the engines learns when they differ', async () => {
    await send(globalToggleOn('debugWebviewHosCalcs'));
    await pass(51);
    // An empty history cannot match the one the engine gives for this log, so the comparison fails
    // the run.
    await answer({ Detail: [] });
    await pass(1);
    await answer();
    expect(failures()).toEqual(["wrappedLogsDetailedHistory: rivudi doesn't match webview result!"]);
    // The failed run stored nothing, so the result was still that of second 0 and the next
    // heartbeat started another.
    expect(result()?.resultForTimeMs).toBe(timeOfDayMs('12:00:52'));
  });
});
