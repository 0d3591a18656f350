/** What the gateway's messages become: kept places, changes between moving and standing, the offset of its clock. */

import { driverUpdateSyncedBackendClock } from '#connection/backend_time/backend_time_actions.ts';
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { queries } from '#documents/operations.ts';
import { getVehicleMotionStatusChanges } from '#driver/eld_engine/eld_engine_facade.ts';
import {
  driverVgDirectConnectionComputeMotionStatusChanges,
  driverVgDirectConnectionUpdateData,
  driverVgDirectConnectionUpdateVgSyncedClock,
} from '#driver/gateway_link/driver_vg_direct_connection_actions.ts';
import {
  MAX_MOTION_STATUS_CHANGES,
  pongWaitTimeoutMs,
} from '#driver/gateway_link/driver_vg_direct_connection_constants.ts';
import { findGatewayErrorMs, findTrueOffsetMs } from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import type { DriverVgDirectConnectionState } from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import { unknownWay } from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import type { VgDataGap, VgEvent, VgEventBatch } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { VgSource } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import {
  findLatestEvent,
  gpsEventsAfter,
  hearEvents,
  tellsMotion,
  withVehicleLinked,
} from '#driver/gateway_link/vehicle_way_producers.ts';
import { wayOf } from '#driver/gateway_link/vehicle_ways_selectors.ts';
import {
  dateEvents,
  findLatestEventMs,
  moveClocks,
  withBackendClock,
  withClockOfEvents,
  withGatewayClock,
} from '#driver/gateway_link/vg_clock_producers.ts';
import {
  driverVgDirectConnectionMotionChangedCommand,
  driverVgDirectConnectionPlaceKeptCommand,
  driverVgDirectConnectionSetSyncedClockCommand,
  driverVgDirectConnectionUpdateDataCommand,
} from '#driver/gateway_link/vg_data_commands.ts';
import { convertVgEventToMotionSample, makeStandingEvent } from '#driver/gateway_link/vg_messages.ts';
import { LINK_LOST_MS, STOP_MS } from '#eld_recording/auto_duty_constants.ts';
import type {
  VehicleMotionOptions,
  VehicleMotionSample,
  VehicleMotionStatusChangedEvent,
} from '#eld_recording/auto_duty_types.ts';
import { findLastKnownMotion, samplesOfLastKnown } from '#eld_recording/vehicle_motion.ts';
import { globalDeviceClockSet } from '#frame/clocks/heartbeat_actions.ts';
import { globalResubscribeToQuery } from '#frame/live_results/subscriptions_actions.ts';

type State = DriverVgDirectConnectionState;

/** Undefined for an action that brings no data. */
export function reduceVgData(state: State, action: Action): ReducerResult<State> | undefined {
  if (driverVgDirectConnectionUpdateData.guard(action)) {
    const { payload: batch, meta } = action;
    const deviceMs = meta.happenedAtDeviceMs;
    // Over the cable no pong tells the gateway's time, so it is taken from the events themselves.
    // This has to come first, because the next line dates the events by the clock found here.
    const heard = state.desiredSource === VgSource.USB ? withClockOfEvents(state, batch.events, deviceMs) : state;
    return withBatch(heard, { ...batch, events: dateEvents(batch.events, heard) }, deviceMs);
  }

  if (driverVgDirectConnectionComputeMotionStatusChanges.guard(action)) {
    const { events, vehicleMotionOptions, prevMotionStatusChange } = action.payload;
    const { maxMotionStatusChangesToKeep = MAX_MOTION_STATUS_CHANGES } = action.payload;
    // A stop may stretch over several batches. What earlier samples told is put before the new
    // ones, so that the rule sees the standing from its beginning.
    const known = samplesOfLastKnown(state.lastKnownMotion);
    const changes = getNewMotionStatusChanges(
      events,
      vehicleMotionOptions,
      gatewayNowMs(state, events),
      prevMotionStatusChange,
      known,
    );
    const samples = [...known, ...gpsEventsAfter(0, events).map(convertVgEventToMotionSample)];
    // The former change came from the log and not from this slice. It becomes the first entry, so
    // that the next batch finds it as the last known change.
    const isFirst = state.motionStatusChanges.length === 0 && prevMotionStatusChange;
    const formerChanges = isFirst ? [prevMotionStatusChange] : state.motionStatusChanges;
    // The last known motion is renewed even if no change was found. New changes go to the end, and
    // the oldest fall out at the front once the limit is passed.
    const updated = {
      ...state,
      lastKnownMotion: findLastKnownMotion(samples, vehicleMotionOptions),
      motionStatusChanges:
        changes.length === 0 ? formerChanges : [...formerChanges, ...changes].slice(-maxMotionStatusChangesToKeep),
    };
    return changes.length === 0
      ? updated
      : withSilentSideEffect(updated, driverVgDirectConnectionMotionChangedCommand(changes));
  }

  if (driverVgDirectConnectionUpdateVgSyncedClock.guard(action)) {
    const { lastPingSentAtMs, pongReceivedAtMs, vgNowMs } = action.payload;
    // A pong without a known ping, or one dated before its ping, can't be measured and leaves the
    // clock as it was.
    if (lastPingSentAtMs === undefined || lastPingSentAtMs > pongReceivedAtMs) return state;
    // The phone has slept since, or somebody has set its clock.
    if (pongReceivedAtMs - lastPingSentAtMs > 2 * pongWaitTimeoutMs) return state;
    // The gateway is taken to have answered halfway through the round trip: ping at 1000 and pong
    // at 3000 give 2000. If it says 5000, the offset is 3000.
    const vgTimeSyncedAtLocalMs = (lastPingSentAtMs + pongReceivedAtMs) / 2;
    const clock = { vgTimeSyncedAtLocalMs, vgTimeOffsetMs: vgNowMs - vgTimeSyncedAtLocalMs, vgTimeMs: vgNowMs };
    const updated = withGatewayClock(state, clock);
    // A pong also shows that the gateway is there while it tells nothing of motion, so it counts
    // towards the silence. Its time is corrected by the gateway's error first.
    const answered = withSilence(updated, vgNowMs - findGatewayErrorMs(updated));
    // `answered` may already carry a command of its own and is then no plain state, so the clock
    // is told from `updated`.
    return withSilentSideEffect(answered, tellSyncedClock(updated));
  }
  if (driverUpdateSyncedBackendClock.guard(action)) {
    const updated = withBackendClock(state, action.payload.backendTimeOffsetMs);
    // Only a changed error makes the stored dates wrong. With the same one, what was heard stays,
    // and no download is started.
    if (findGatewayErrorMs(state) === findGatewayErrorMs(updated)) return updated;
    // What the gateway has told is dated wrongly, and the backend, which is in reach, knows better.
    const forgotten = { ...updated, ...unknownWay, latestVgEvent: undefined };
    // The log on the phone holds what was recorded by the gateway's wrong clock, and no change brings another download.
    return withActions(forgotten, globalResubscribeToQuery({ query: queries.BrixDriverHosEld }));
  }
  // Setting the phone's clock shifts what was measured against it. The copy of the clock outside
  // the store has to be told as well, or it would go on with the old values.
  if (globalDeviceClockSet.guard(action)) {
    const moved = { ...state, ...moveClocks(action.payload, state) };
    return withSilentSideEffect(moved, tellSyncedClock(moved));
  }
  return undefined;
}

/**
 * The offset passed on is not the stored one but what `findTrueOffsetMs` makes of the whole state.
 */
function tellSyncedClock(state: State) {
  const { vgTimeSyncedAtLocalMs, vgTimeMs } = state;
  const vgTimeOffsetMs = findTrueOffsetMs(state);
  return driverVgDirectConnectionSetSyncedClockCommand({ vgTimeSyncedAtLocalMs, vgTimeOffsetMs, vgTimeMs });
}

/** `known` is what earlier samples have told. */
export function getNewMotionStatusChanges(
  events: readonly VgEvent[],
  options: VehicleMotionOptions,
  nowMs: number,
  previousChange: VehicleMotionStatusChangedEvent | undefined,
  known: readonly VehicleMotionSample[] = [],
): readonly VehicleMotionStatusChangedEvent[] {
  // With no former change the limit is 0, so in practice the whole batch is looked at.
  const previousMs = previousChange?.ChangedAtMs ?? 0;
  // Samples up to the former change have had their effect. Letting them in again would find the
  // same change twice, as gateways may repeat samples.
  const samples = [
    ...known.filter(({ happenedAtMs }) => happenedAtMs > previousMs),
    ...gpsEventsAfter(previousMs, events).map(convertVgEventToMotionSample),
  ];
  // A vehicle of which nothing is known counts as standing: a first moving sample is a change, a
  // first standing one is not.
  return getVehicleMotionStatusChanges(previousChange?.InMotion ?? false, samples, options, nowMs) ?? EMPTY_ARRAY;
}

function withBatch(
  state: State,
  { gatewayId, deviceId, events: told }: VgEventBatch,
  deviceMs: number,
): ReducerResult<State> {
  // For the vehicle already linked the same object comes back. The comparisons `linked === state`
  // below rest on that identity.
  const linked = withVehicleLinked(state, deviceId);
  const { way, events } = hearEvents(wayOf(linked), told, findLatestEventMs(state, deviceMs));
  // Looks at all that was told and not only at what is new, since a repeated sample proves that
  // nothing is missing. After a change of vehicle there is nothing to compare with.
  const gap = linked === state ? findGap(deviceId, state.latestVgEvent, told) : undefined;
  // An empty message clears the latest event. One with nothing new does not.
  const isKept = told.length > 0 && events.length === 0 && linked === state;
  const latestVgEvent = isKept ? state.latestVgEvent : findLatestEvent(told.length > 0 ? events : [], way);
  const heard = { ...linked, ...way, gatewayId, latestVgEvent };
  // A batch that tells of motion ends the silence, any other prolongs it up to its last event. The
  // former change comes from `linked`, so that one of another vehicle is never used.
  const updated = withSilentSideEffect(
    tellsMotion(told, state) ? { ...heard, silence: undefined } : withSilence(heard, told.at(-1)?.Data.HappenedAtMs),
    driverVgDirectConnectionUpdateDataCommand(events, linked.motionStatusChanges.at(-1), gap),
  );
  // Compared by identity: the command runs only if the list of places was replaced.
  return way.locationEvents === linked.locationEvents
    ? updated
    : withSilentSideEffect(updated, driverVgDirectConnectionPlaceKeptCommand);
}

/**
 * The gateway answers, and tells nothing of its vehicle, as some do once the engine is off: a vehicle that stood then
 * still stands. Samples may come in batches of minutes, so it takes as long as a stop takes.
 */
function withSilence(state: State, atMs: number | undefined): ReducerResult<State> {
  const { silence, lastKnownMotion, motionStatusChanges } = state;
  if (atMs === undefined) return state;
  // Measured in both directions, as a corrected clock may put the new time before the old end.
  // After too long a pause the silence begins anew at `atMs`.
  const goesOn = silence && Math.abs(atMs - silence.endMs) <= LINK_LOST_MS;
  const startMs = goesOn ? silence.startMs : atMs;
  const { standingSince } = lastKnownMotion;
  // Until the silence is as long as a stop, or if the vehicle was not known to stand, only its end
  // moves on.
  if (atMs - startMs < STOP_MS || !standingSince) return { ...state, silence: { startMs, endMs: atMs } };
  // Placed where the vehicle was last known to stand, with speed 0 and the present time, so the
  // motion rule can complete the stop as if the gateway had told it.
  const stillStanding = makeStandingEvent(standingSince, atMs);
  // The silence is cleared, so the next such event needs another full stretch. The event goes
  // straight to the motion rule and becomes neither a kept place nor the latest event.
  return withSilentSideEffect(
    { ...state, silence: undefined },
    driverVgDirectConnectionUpdateDataCommand([stillStanding], motionStatusChanges.at(-1), undefined),
  );
}

/** A gateway may send each sample once, every few seconds, so only a longer time is missing. */
function findGap(deviceId: number, previous: VgEvent | undefined, events: readonly VgEvent[]): VgDataGap | undefined {
  const [first] = events;
  if (!previous || !first) return undefined;
  // Runs from the latest event of the former message to the first of this one: 25 and 90 seconds
  // give 65. A repeated or older first sample gives zero or less, which is no gap.
  const gap = { deviceId, gapFromMs: previous.Data.HappenedAtMs, gapToMs: first.Data.HappenedAtMs };
  return gap.gapToMs - gap.gapFromMs > LINK_LOST_MS ? gap : undefined;
}

/** The last pong may be old: none come over the cable, nor to a phone that sleeps. The events are not from the future. */
function gatewayNowMs({ vgTimeMs = 0 }: State, events: readonly VgEvent[]): number {
  // The later of the two counts, and a missing one counts as 0. Only the last event is read, so
  // the batch has to be in order of time.
  return Math.max(vgTimeMs, events.at(-1)?.Data.HappenedAtMs ?? 0);
}
