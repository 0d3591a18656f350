/** What the gateway's messages become: kept places, changes between moving and standing, the offset of its clock. */

import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { getVehicleMotionStatusChanges } from '#driver/eld_engine/eld_engine_facade.ts';
import {
  driverVgDirectConnectionComputeMotionStatusChanges,
  driverVgDirectConnectionUpdateData,
  driverVgDirectConnectionUpdateVgSyncedClock,
} from '#driver/gateway_link/driver_vg_direct_connection_actions.ts';
import { MAX_MOTION_STATUS_CHANGES } from '#driver/gateway_link/driver_vg_direct_connection_constants.ts';
import type {
  DriverVgDirectConnectionState,
  GatewayClock,
} from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import type {
  VgDataGap,
  VgEvent,
  VgEventBatch,
  VgGpsEvent,
} from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { VgSource } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import {
  driverVgDirectConnectionMotionChangedCommand,
  driverVgDirectConnectionPlaceKeptCommand,
  driverVgDirectConnectionSetSyncedClockCommand,
  driverVgDirectConnectionUpdateDataCommand,
} from '#driver/gateway_link/vg_data_commands.ts';
import { convertVgEventToMotionSample, isVgGpsEvent } from '#driver/gateway_link/vg_messages.ts';
import type { VehicleMotionOptions, VehicleMotionStatusChangedEvent } from '#eld_recording/auto_duty_types.ts';
import { globalDeviceClockSet } from '#frame/clocks/heartbeat_actions.ts';

type State = DriverVgDirectConnectionState;

/** Nothing where the action brings no data. */
export function reduceVgData(state: State, action: Action): ReducerResult<State> | undefined {
  if (driverVgDirectConnectionUpdateData.guard(action)) return withBatch(state, action.payload);

  if (driverVgDirectConnectionComputeMotionStatusChanges.guard(action)) {
    const { events, vehicleMotionOptions, prevMotionStatusChange } = action.payload;
    const { maxMotionStatusChangesToKeep = MAX_MOTION_STATUS_CHANGES } = action.payload;
    const nowMs = gatewayNowMs(state, events);
    const changes = getNewMotionStatusChanges(events, vehicleMotionOptions, nowMs, prevMotionStatusChange);
    if (changes.length === 0) return state;
    const motionStatusChanges = [...state.motionStatusChanges, ...changes].slice(-maxMotionStatusChangesToKeep);
    return withSilentSideEffect(
      { ...state, motionStatusChanges },
      driverVgDirectConnectionMotionChangedCommand(changes),
    );
  }

  if (driverVgDirectConnectionUpdateVgSyncedClock.guard(action)) {
    const { lastPingSentAtMs, pongReceivedAtMs, vgNowMs } = action.payload;
    if (lastPingSentAtMs === undefined || lastPingSentAtMs > pongReceivedAtMs) return state;
    const vgTimeSyncedAtLocalMs = (lastPingSentAtMs + pongReceivedAtMs) / 2;
    const clock = { vgTimeSyncedAtLocalMs, vgTimeOffsetMs: vgNowMs - vgTimeSyncedAtLocalMs, vgTimeMs: vgNowMs };
    return withSilentSideEffect({ ...state, ...clock }, driverVgDirectConnectionSetSyncedClockCommand(clock));
  }
  if (globalDeviceClockSet.guard(action)) {
    const clock = movedBy(action.payload, state);
    return withSilentSideEffect({ ...state, ...clock }, driverVgDirectConnectionSetSyncedClockCommand(clock));
  }
  return undefined;
}

/** The last measurement in the new device time. Left alone it would count as fresh until the device's clock has caught up. */
function movedBy(jumpMs: number, { vgTimeSyncedAtLocalMs, vgTimeOffsetMs, vgTimeMs }: State): GatewayClock {
  return {
    vgTimeSyncedAtLocalMs: vgTimeSyncedAtLocalMs === undefined ? undefined : vgTimeSyncedAtLocalMs + jumpMs,
    vgTimeOffsetMs: vgTimeOffsetMs === undefined ? undefined : vgTimeOffsetMs - jumpMs,
    vgTimeMs,
  };
}

export function getNewMotionStatusChanges(
  events: readonly VgEvent[],
  options: VehicleMotionOptions,
  nowMs: number,
  previousChange: VehicleMotionStatusChangedEvent | undefined,
): readonly VehicleMotionStatusChangedEvent[] {
  const samples = gpsEventsAfter(previousChange?.ChangedAtMs ?? 0, events).map(convertVgEventToMotionSample);
  return getVehicleMotionStatusChanges(previousChange?.InMotion ?? false, samples, options, nowMs) ?? EMPTY_ARRAY;
}

function withBatch(state: State, { gatewayId, deviceId, events }: VgEventBatch): ReducerResult<State> {
  const isSameVehicle = deviceId === state.deviceId;
  const motionStatusChanges = isSameVehicle ? state.motionStatusChanges : EMPTY_ARRAY;
  const locationEvents = withPlacesOf(events, state.locationEvents);
  const gap = isSameVehicle ? findGap(deviceId, state.latestVgEvent, events) : undefined;
  const updated = withSilentSideEffect(
    { ...state, gatewayId, deviceId, latestVgEvent: events.at(-1), motionStatusChanges, locationEvents },
    driverVgDirectConnectionUpdateDataCommand(events, motionStatusChanges.at(-1), gap),
  );
  const isPlaceKept = locationEvents !== state.locationEvents;
  return isPlaceKept ? withSilentSideEffect(updated, driverVgDirectConnectionPlaceKeptCommand) : updated;
}

/** The list grows all day, so it is copied once a minute and not for every message. */
function withPlacesOf(events: readonly VgEvent[], kept: readonly VgGpsEvent[]): readonly VgGpsEvent[] {
  const keptUntilMs = kept.at(-1)?.Data.HappenedAtMs ?? 0;
  const lastMs = events.at(-1)?.Data.HappenedAtMs ?? 0;
  if (lastMs - keptUntilMs <= MILLISECONDS_IN_MINUTE) return kept;
  const added = gpsEventsAfter(keptUntilMs, events);
  return added.length === 0 ? kept : kept.concat(added);
}

/** Each message repeats the last event of the one before, unless one was lost between them. */
function findGap(deviceId: number, previous: VgEvent | undefined, events: readonly VgEvent[]): VgDataGap | undefined {
  const [first] = events;
  if (!previous || !first) return undefined;
  const gapFromMs = previous.Data.HappenedAtMs;
  const isRepeated = events.some((event) => event.Data.HappenedAtMs === gapFromMs && deepEquals(event, previous));
  return isRepeated ? undefined : { deviceId, gapFromMs, gapToMs: first.Data.HappenedAtMs };
}

/** No pongs come over the cable: there the last one is as old as the last Wi-Fi link. */
function gatewayNowMs({ vgTimeMs, desiredSource }: State, events: readonly VgEvent[]): number {
  const lastEventMs = events.at(-1)?.Data.HappenedAtMs ?? 0;
  if (vgTimeMs === undefined) return lastEventMs;
  return desiredSource === VgSource.USB ? Math.max(vgTimeMs, lastEventMs) : vgTimeMs;
}

function gpsEventsAfter(afterMs: number, events: readonly VgEvent[]): VgGpsEvent[] {
  return events.filter(isVgGpsEvent).filter(({ Data }) => Data.HappenedAtMs > afterMs);
}
