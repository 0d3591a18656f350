/*
 * Checks how gateway messages turn into kept places, gaps, motion changes and a clock offset. The
 * first three tests start a whole driver app and dispatch batches to it, so reducer and commands
 * run together and the recorded actions show what the commands did. The last two call the reducer
 * directly on a state made by hand and look only at the state it returns. Within an app test the
 * sends build on each other: what a batch yields depends on those before it, so their order can't
 * be changed.
 */
import '#test/apps/as_driver_app.ts';
import { expect, onTestFinished, test } from 'vitest';
import { getReducedState } from '#core/store/commands.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { autoDutyBackend } from '#driver/eld_engine/auto_duty_backend.ts';
import {
  driverVgDirectConnectionComputeMotionStatusChanges,
  driverVgDirectConnectionLogMissedData,
  driverVgDirectConnectionLogMotionStatusChange,
  driverVgDirectConnectionUpdateData,
  driverVgDirectConnectionUpdateVgSyncedClock,
} from '#driver/gateway_link/driver_vg_direct_connection_actions.ts';
import { driverVgDirectConnectionReducer } from '#driver/gateway_link/driver_vg_direct_connection_reducer.ts';
import {
  selectDriverVgDirectConnectionLatestVgEvent,
  selectDriverVgDirectConnectionLocationEvents,
  selectDriverVgDirectConnectionMotionStatusChanges,
} from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import { initialDriverVgDirectConnectionState } from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import { driverHosRunOfflineAutoDutyAfterMotionStatusInputChanges } from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_actions.ts';
import { makeAutoDutyOperations } from '#eld_recording/auto_duty.ts';
import { demoVehicles } from '#local/cloud/demo/vehicles.ts';
import { startDriverApp } from '#test/apps/driver_app.ts';
import { makeVgGpsEvent } from '#test/driver/cab.ts';

/**
 * The tests count on this being the vehicle of the driver who signs in: gaps and replays are
 * expected for it and not for device 1.
 */
const truck = demoVehicles.truck18;
const SECOND = MILLISECONDS_IN_SECOND;

/** Tom's app, and a way to hand it a message whose samples are given by their seconds from now. */
async function startInTruck() {
  const app = await startDriverApp();
  await app.signIn('tom');
  // Read after the sign-in and then fixed, so that all seconds in a test count from the same
  // instant.
  const startMs = app.phone.clock.nowMs();
  const secondOf = (atMs: number) => (atMs - startMs) / SECOND;
  return {
    app,
    startMs,
    // Without options the vehicle stands, and it is the driver's own. The gateway id is 7 even
    // where the device id differs, so a change of vehicle shows by the device id alone.
    send(seconds: readonly number[], { mph = 0, deviceId = truck as number } = {}) {
      const events = seconds.map((second) => makeVgGpsEvent(startMs + second * SECOND, mph));
      // The action is dispatched as if the message had already been read, so the checks on the
      // wire format play no part here.
      app.dispatch(driverVgDirectConnectionUpdateData({ gatewayId: 7, deviceId, events }));
    },
    keptSeconds: () =>
      app.select(selectDriverVgDirectConnectionLocationEvents).map(({ Data }) => secondOf(Data.HappenedAtMs)),
    // Reads the whole history of actions, so the result holds the gaps of all sends so far.
    gaps: () =>
      app.actions
        .filter(driverVgDirectConnectionLogMissedData.guard)
        .map(({ payload }) => [secondOf(payload.gapFromMs), secondOf(payload.gapToMs)]),
  };
}

test('places are kept once more than a minute has passed since the last kept one, however often messages come', async () => {
  const { app, startMs, send, keptSeconds } = await startInTruck();
  // Nothing has been kept yet, so both places stay. From here on the last kept one is at 0.
  send([-10, 0]);
  send([0, 30]);
  // 60 - 0 is exactly a minute and not more, so nothing is added. With 61 in the next message the
  // limit is passed, and 30, 60 and 61 are kept together.
  send([0, 30, 60]);
  expect(keptSeconds()).toEqual([-10, 0]);
  send([0, 30, 60, 61]);
  expect(keptSeconds()).toEqual([-10, 0, 30, 60, 61]);

  // An event of another type becomes the latest one but tells no place, so the five kept places
  // stay as they are.
  const other = { Type: 'fuel', Data: { HappenedAtMs: startMs + 200 * SECOND } };
  app.dispatch(driverVgDirectConnectionUpdateData({ gatewayId: 7, deviceId: truck, events: [other] }));
  expect([app.select(selectDriverVgDirectConnectionLatestVgEvent), keptSeconds().length]).toEqual([other, 5]);
});

test('data is missing, and logged for the driver’s own vehicle, only where more than a minute lies between two messages', async () => {
  const { send, gaps } = await startInTruck();
  send([0, 5]);
  send([5, 10]);
  send([15]);
  send([20, 25]);
  // The last sample before was at 25, and 90 - 25 = 65 seconds, the only gap that is logged.
  send([90, 95]);
  // An empty message clears the latest event, so the sample at 200 has nothing to be compared
  // with, and the 105 seconds since 95 are no gap.
  send([]);
  send([200]);
  // The first message of another vehicle is not compared with the former one's data. The 100
  // seconds up to the next are not logged, because device 1 is not the driver's vehicle.
  send([300], { deviceId: 1 });
  send([400], { deviceId: 1 });
  expect(gaps()).toEqual([[25, 90]]);
});

test('each change is found once and logged in degrees; another vehicle’s gateway begins anew and starts no replay', async () => {
  const { app, startMs, send } = await startInTruck();
  const changes = () => app.select(selectDriverVgDirectConnectionMotionStatusChanges).map(({ InMotion }) => InMotion);
  const replays = () => app.actions.filter(driverHosRunOfflineAutoDutyAfterMotionStatusInputChanges.guard).length;
  send([0], { mph: 5.01 });
  // The sample at 0 comes a second time and must not yield a second change.
  send([0, 5], { mph: 5.01 });
  // Two standing samples 300 seconds apart make the stop. With the start of motion that gives two
  // changes in two batches, hence two replays.
  send([10, 310]);
  expect([changes(), replays()]).toEqual([[true, false], 2]);
  expect(app.actions.find(driverVgDirectConnectionLogMotionStatusChange.guard)?.payload).toEqual({
    inMotion: true,
    changedAtMs: startMs,
    latitude: 41.496,
    longitude: -88.082,
  });

  // Second 5 lies before the last sample of the truck. It still counts, since nothing of the
  // truck's history is carried over to device 1.
  send([5], { mph: 50, deviceId: 1 });
  expect([changes(), replays()]).toEqual([[true], 2]);
});

test('the oldest changes make room', () => {
  const old = { InMotion: false, ChangedAtMs: 1, Location: { City: '', State: '', Lat: 0, Lng: 0 } };
  // No app is started in this test, so the operations that the motion rule calls are put in place
  // here, and what `replace` returns is run at the end.
  onTestFinished(autoDutyBackend.replace(makeAutoDutyOperations(() => undefined)));
  // The list is already at its limit. The action below names no limit, so the reducer's default
  // applies.
  const full = { ...initialDriverVgDirectConnectionState, motionStatusChanges: Array(1000).fill(old) };
  const action = driverVgDirectConnectionComputeMotionStatusChanges({
    events: [makeVgGpsEvent(2, 50)],
    prevMotionStatusChange: old,
    vehicleMotionOptions: { ecuPreferred: false, matchBackendAutoDutyStopThreshold: true },
  });
  const { motionStatusChanges } = getReducedState(driverVgDirectConnectionReducer(full, action));
  // 1000 former changes and the new one at 2 make 1001. The length is 1000 again and the new one
  // is last, so one was dropped from the front.
  expect([motionStatusChanges.length, motionStatusChanges.at(-1)?.ChangedAtMs]).toEqual([1000, 2]);
});

// The middle between ping and pong is (1000 + 3000) / 2 = 2000, and 5000 - 2000 gives the offset
// 3000. Without a ping, or with one later than the pong, the clock stays unset: `toEqual` takes
// undefined fields for absent ones.
test.each([
  [1000, { vgTimeSyncedAtLocalMs: 2000, vgTimeOffsetMs: 3000, vgTimeMs: 5000 }],
  [undefined, {}],
  [3001, {}],
])('a pong at 3000 to a ping at %s', (lastPingSentAtMs, clock) => {
  const action = driverVgDirectConnectionUpdateVgSyncedClock({
    lastPingSentAtMs,
    pongReceivedAtMs: 3000,
    vgNowMs: 5000,
  });
  const { vgTimeSyncedAtLocalMs, vgTimeOffsetMs, vgTimeMs } = getReducedState(
    driverVgDirectConnectionReducer(initialDriverVgDirectConnectionState, action),
  );
  expect({ vgTimeSyncedAtLocalMs, vgTimeOffsetMs, vgTimeMs }).toEqual(clock);
});
