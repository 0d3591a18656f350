/*
 * Times the same action, one no reducer is meant to know, on two stores built from the driver
 * app's joined reducers: one with the telemetry slices, one with them filtered out.
 * `makeDispatching` builds each store once, outside the timing, and returns only the loop to be
 * timed. The two loops run back to back, and the median of their ratios is the result.
 */
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { sharedLogic } from '#app/shared_logic.ts';
import { makeRootReducer } from '#app/store.ts';
import { MobileAppAppId } from '#core/build/app_identity.ts';
import type { Action } from '#core/store/actions.ts';
import { makeStore } from '#core/store/store.ts';
import { driverAppLogic } from '#driver/driver_app_logic.ts';
import type { JoinedLogic } from '#frame/installed_logic.ts';
import { joinLogic } from '#frame/installed_logic.ts';
import { makeEventDispatchingReducer } from '#platform/analytics/event_dispatching_reducer.ts';
import { median, millisecondsOf } from './timing.ts';

// What logging, analytics and the measuring of latency add to a dispatch that none of them lists.

export const name = 'telemetry';

const DISPATCHES = 5_000;
const RUNS = 60;

/**
 * `satisfies` makes the compiler reject a name that is no slice of the state, while the wider
 * declared type lets `includes` take any string below.
 */
const telemetrySlices: readonly string[] = [
  'eventDispatching',
  'globalEventLogger',
  'globalInteractionLatencyHistory',
  'globalInteractionLatencyMetrics',
  'globalInteractionLatencyReporting',
  'globalInteractionLatencyStateMachine',
  'globalRemotePerf',
] satisfies (keyof RootState)[];

function makeDispatching(reducers: JoinedLogic['reducers']): () => void {
  const store = makeStore(makeRootReducer({ ...joinLogic(), reducers }), defaultReduxState);
  const action: Action = { type: 'BENCH_NOTHING', payload: {}, meta: { happenedAtMs: 0, happenedAtDeviceMs: 0 } };
  return () => {
    for (let i = 0; i < DISPATCHES; i += 1) store.dispatch(action);
  };
}

export async function run() {
  const { reducers } = joinLogic(sharedLogic, driverAppLogic);
  // The later key wins, so this reducer, made for the driver app's id, replaces one of the same
  // name in `reducers`.
  const withThem = makeDispatching({
    ...reducers,
    eventDispatching: makeEventDispatchingReducer(MobileAppAppId.driver),
  });
  // Filtered by key from the same `reducers`, so the stores differ in nothing but the listed
  // slices.
  const without = makeDispatching(
    Object.fromEntries(Object.entries(reducers).filter(([key]) => !telemetrySlices.includes(key))),
  );
  const ratios: number[] = [];
  // Each ratio comes from two neighbouring runs, so a slow spell that covers both cancels out. At
  // a limit as tight as 1.1, where 20 ms allows 22 ms, such drift would otherwise hide the result.
  for (let i = 0; i < RUNS; i += 1) ratios.push((await millisecondsOf(withThem)) / (await millisecondsOf(without)));
  return [
    {
      figure: 'an unlisted dispatch with logging, analytics and latency measuring, against one without',
      value: median(ratios),
      limit: 1.1,
    },
  ];
}
