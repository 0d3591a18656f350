/*
 * Checks the measuring at three levels: a small store of three slices fed with hand-stamped
 * actions, the bucket function by itself, and a whole driver app that signs in, restarts and
 * passes time. In the table of cases the device times decide when a measurement starts, ends or
 * runs out, and the result is read from the history slice. The last test reads what reached the
 * backend's side through the levers.
 */
import '#test/apps/as_driver_app.ts';
import { expect, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { sharedLogic } from '#app/shared_logic.ts';
import type { Action, UnstampedAction } from '#core/store/actions.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import type { SliceReducers } from '#core/store/root_reducer.ts';
import { combineSliceReducers } from '#core/store/root_reducer.ts';
import type { Store } from '#core/store/store.ts';
import { makeStore } from '#core/store/store.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import { joinLogic } from '#frame/installed_logic.ts';
import { levers } from '#local/levers/levers.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import {
  globalInteractionLatencyReportingRecordInteractionLatency,
  globalInteractionLatencyStateMachineInteractable,
  globalReportInternalLatencyMetric,
  globalReportInternalLatencyMetrics,
} from '#platform/interaction_latency/interaction_latency_actions.ts';
import { selectGlobalInteractionLatencyHistory } from '#platform/interaction_latency/interaction_latency_selectors.ts';
import { globalInteractionLatencyReportingEmptyHistogram } from '#platform/interaction_latency/latency_bucket_constants.ts';
import { globalInteractionLatencyReportingAssignLatencyMsToBucket } from '#platform/interaction_latency/latency_reporting_reducer.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';

/**
 * The wall clock stands at 0 in each stamped action, so the expected latencies can come out only
 * if the measuring uses device time.
 */
const at = (deviceMs: number, action: UnstampedAction): Action => ({
  ...action,
  meta: { happenedAtMs: 0, happenedAtDeviceMs: deviceMs },
});
/**
 * An empty payload is enough here, since the sign-out's triggers match on the action type alone.
 */
const bare = (type: string) => ({ type, payload: {} });
const open = globalNavigate(KorvaneDriverPaths.hosHome);
const usable = globalInteractionLatencyStateMachineInteractable(KorvaneDriverPaths.hosHome);
const record = (interactionKey: string, latencyMs: number) =>
  globalInteractionLatencyReportingRecordInteractionLatency({ interactionKey, latencyMs });

/**
 * Takes the reducers from the joined logic, so that the installed ones are tested, and runs the
 * actions through them in order from the default state. The cast is needed because three slices
 * are less than the whole `RootState`.
 */
function storeAfter(actions: readonly Action[]): Store {
  const { globalInteractionLatencyStateMachine, globalInteractionLatencyHistory, globalInteractionLatencyMetrics } =
    joinLogic(sharedLogic).reducers;
  const reducers = {
    globalInteractionLatencyStateMachine,
    globalInteractionLatencyHistory,
    globalInteractionLatencyMetrics,
  };
  const store = makeStore(combineSliceReducers(reducers as SliceReducers<RootState>), defaultReduxState);
  for (const action of actions) store.dispatch(action);
  return store;
}

// In the first case the second opening at 50 does not restart the measurement, so the result is
// 120 - 0 = 120 and not 70, and the second `usable` finds nothing left to end. The sign-out's
// 40,000 ms count because its time-out is a minute; under the 20 seconds of the other interactions
// they would be dropped.
test.each<[string, readonly Action[], readonly number[]]>([
  ['the first start stands', [at(0, open), at(50, open), at(120, usable), at(130, usable)], [120]],
  ['a finish at the time-out counts', [at(0, open), at(20_000, usable)], [20_000]],
  [
    'a finish after the time-out does not count, and the page is measured again',
    [at(0, open), at(20_001, usable), at(30_000, open), at(30_070, usable)],
    [70],
  ],
  [
    'a field of an action can start a measurement',
    [
      at(0, globalChangeField({ field: 'driverHosGraphEdit.dutyStatusId', value: 1 })),
      at(9, globalInteractionLatencyStateMachineInteractable('driverSelectDutyStatusButtonOnLogEditPage')),
    ],
    [9],
  ],
  [
    'the measurement of a sign-out outlives its reset',
    [
      at(0, bare('DRIVER_START_SIGNOUT_FLOW')),
      globalResetStateOnSignout({}),
      at(40_000, bare('DRIVER_FINISH_SIGNOUT_FLOW')),
    ],
    [40_000],
  ],
  ['the last five are remembered', [1, 2, 3, 4, 5, 6].map((ms) => record('a', ms)), [2, 3, 4, 5, 6]],
])('%s', (_, actions, history) =>
  expect(selectGlobalInteractionLatencyHistory(storeAfter(actions).getState())).toEqual(history),
);

test('a bound belongs to its bucket', () => {
  // Pairs such as 50 and 51 stand on either side of a bound. The largest safe integer still lies
  // below 2 ** 63, so it is found by the search and not by the fallback.
  const latencies = [0, 1, 2, 50, 51, 30_000, 30_001, Number.MAX_SAFE_INTEGER];
  expect(latencies.map(globalInteractionLatencyReportingAssignLatencyMsToBucket)).toEqual([
    '1ms',
    '1ms',
    '50ms',
    '50ms',
    '100ms',
    '30s',
    'infinity',
    'infinity',
  ]);
});

test('histograms outlive a restart and go up after a quiet minute; only interactions are reported as metrics', async () => {
  const app = await startDriverApp();
  await app.signIn('maria');
  // 100 falls on a bound and stays in '100ms', while 200 goes on to '500ms'; the average is (100 +
  // 200) / 2 = 150.
  for (const ms of [100, 200]) app.dispatch(record('driverSelectVehicle', ms));
  app.dispatch(globalReportInternalLatencyMetrics());
  // The app's own sign-in was recorded first, so it leads the list; its figures are left open.
  expect(app.actions.filter(globalReportInternalLatencyMetric.guard).map(({ payload }) => payload)).toEqual([
    expect.objectContaining({ interactionKey: 'driverSignIn' }),
    { interactionKey: 'driverSelectVehicle', min: 100, max: 200, count: 2, avg: 150 },
  ]);
  await app.restart();
  await app.pass(50_000);
  // Less than a minute of quiet has passed, so nothing may have gone up yet.
  expect(levers.readLatencyHistograms()).toEqual([]);
  await app.pass(130_000);
  // The sign-in has a histogram too, hence the filter. The counts were recorded before the
  // restart, so they must have come back from storage.
  expect(levers.readLatencyHistograms().filter(({ key }) => key === 'driverSelectVehicle')).toEqual([
    {
      appId: 'driver',
      key: 'driverSelectVehicle',
      histogram: { ...globalInteractionLatencyReportingEmptyHistogram, '100ms': 1, '500ms': 1 },
    },
  ]);
});
