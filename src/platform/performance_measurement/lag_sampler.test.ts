/*
 * Tests LagSampler with the app's root reducer and a fake phone, whose clock is made to run late
 * by chosen amounts.
 */
import { expect, onTestFinished, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import type { Action } from '#core/store/actions.ts';
import { makeStore } from '#core/store/store.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { deviceClock } from '#device/time/clock.ts';
import {
  globalReportPerfMeasurement,
  globalSetLagginessLatencyMetricInteractableId,
  globalStartMeasurement,
} from '#frame/measurements/performance_measurement_actions.ts';
import { globalUpdateAppState } from '#frame/phone/app_state_listener_actions.ts';
import { selectGlobalInteractionLatencyHistory } from '#platform/interaction_latency/interaction_latency_selectors.ts';
import { LagSampler } from '#platform/performance_measurement/lag_sampler_commands.ts';
import { rootReducer } from '#test/apps/every_app.ts';

function startSampler() {
  const phone = installFakePhone();
  let lateMs = 0;
  // Only the time that is read shifts; the timers keep to the fake clock, so a sample finds itself
  // late by what was added.
  const restoreClock = deviceClock.replace({ ...phone.clock, nowMs: () => phone.clock.nowMs() + lateMs });
  const actions: Action[] = [];
  const store = makeStore((state, action) => {
    actions.push(action);
    return rootReducer(state, action);
  }, defaultReduxState);
  const stop = new LagSampler(store).start();
  onTestFinished(() => {
    stop();
    restoreClock();
    phone.restore();
  });
  return {
    store,
    /** Lets a second pass for each lag. The timer of that second runs so much late. */
    async lag(...lagsMs: readonly number[]) {
      for (const lagMs of lagsMs) {
        // Added before the second passes, and kept: the sample reads 1000 + lagMs since the last
        // one and notes lagMs.
        lateMs += lagMs;
        await phone.clock.advance(1000);
      }
    },
    press: (measurementId: string) => store.dispatch(globalStartMeasurement({ measurementId })),
    reports: () =>
      actions
        .filter(globalReportPerfMeasurement.guard)
        .map(({ payload }) => `${payload.measurementId} ${payload.delayMs}`),
  };
}

const quiet = (seconds: number) => Array.from({ length: seconds }, () => 0);

test('each press reports the worst lag since the one before, or ten seconds do; a pause in the background is no lag', async () => {
  const { store, lag, press, reports } = startSampler();
  await lag(7);
  press('first');
  // The -5 is dropped, so 40 is the worst. Pressing 'first' again leaves the active measurement as
  // it was and reports nothing.
  await lag(2, 40, -5);
  press('first');
  press('second');
  store.dispatch(globalUpdateAppState('active'));
  // The 60,000 is dropped after the return to the foreground. Ten seconds after the press the
  // timer reports 3 for 'second'; the 11 comes later, into a window without an id, hence 'default
  // 11'.
  await lag(60_000, 3, ...quiet(9), 11);
  press('third');
  expect(reports()).toEqual(['default 7', 'first 40', 'second 3', 'default 11']);
});

test('an interaction that is measured by its lag gets the worst of a full window, once', async () => {
  const { store, lag } = startSampler();
  const history = () => selectGlobalInteractionLatencyHistory(store.getState());
  store.dispatch(globalSetLagginessLatencyMetricInteractableId('driverConfirmVehicle'));
  // Nine samples do not fill the window of ten. The 0 that follows does, and gives 300; the 900
  // adds no second entry.
  await lag(300, ...quiet(8));
  expect(history()).toEqual([]);
  await lag(0, 900);
  expect(history()).toEqual([300]);
});
