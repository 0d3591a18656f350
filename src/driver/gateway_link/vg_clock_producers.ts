/** The gateway's clock against the others that the phone knows. */

import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import {
  findGatewayErrorMs,
  LARGEST_CLOCK_DIFFERENCE_MS,
} from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import type {
  ComparedClocks,
  DriverVgDirectConnectionState,
  GatewayClock,
} from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import type { VgEvent } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { isFiniteNumber, isRecord } from '#frame/persistence/restored_values.ts';

type State = DriverVgDirectConnectionState;
type Clocks = GatewayClock & ComparedClocks;

/** The last measurements in the new device time. Left alone they would count as fresh until the device's clock has caught up. */
export function moveClocks(jumpMs: number, clocks: State): Clocks {
  const { vgTimeSyncedAtLocalMs, vgTimeMs } = clocks;
  return {
    vgTimeSyncedAtLocalMs: shift(vgTimeSyncedAtLocalMs, jumpMs),
    vgTimeMs,
    vgTimeOffsetMs: shift(clocks.vgTimeOffsetMs, -jumpMs),
    backendTimeOffsetMs: shift(clocks.backendTimeOffsetMs, -jumpMs),
    wrongVgTimeOffsetMs: shift(clocks.wrongVgTimeOffsetMs, -jumpMs),
  };
}

function shift(ms: number | undefined, byMs: number): number | undefined {
  return ms === undefined ? undefined : ms + byMs;
}

export function restoreWrongClock(stored: unknown): Partial<State> {
  if (!isRecord(stored)) return {};
  const { vgTimeOffsetMs, backendTimeOffsetMs, wrongVgTimeOffsetMs } = stored;
  if (!isFiniteNumber(vgTimeOffsetMs) || !isFiniteNumber(backendTimeOffsetMs)) return {};
  return {
    vgTimeOffsetMs,
    backendTimeOffsetMs,
    wrongVgTimeOffsetMs: isFiniteNumber(wrongVgTimeOffsetMs) ? wrongVgTimeOffsetMs : vgTimeOffsetMs,
    isBackendTimeOld: true,
  };
}

/**
 * At the first word of a gateway since a restart. Where it tells neither the backend's time nor that of the one which was wrong,
 * it is the last one heard, and somebody has set the device's clock while the app was off: it is as wrong as before.
 */
export function withGatewayClock(state: State, heard: GatewayClock & { readonly vgTimeOffsetMs: number }): State {
  const { vgTimeOffsetMs: formerMs, backendTimeOffsetMs, wrongVgTimeOffsetMs, isBackendTimeOld } = state;
  const updated = withWrongClockNoted({ ...state, ...heard, isBackendTimeOld: undefined });
  if (!isBackendTimeOld || formerMs === undefined || backendTimeOffsetMs === undefined) return updated;
  if (findGatewayErrorMs(updated) === 0) return updated;
  const isWrongOne =
    wrongVgTimeOffsetMs !== undefined &&
    Math.abs(heard.vgTimeOffsetMs - wrongVgTimeOffsetMs) <= LARGEST_CLOCK_DIFFERENCE_MS;
  const jumpMs = (isWrongOne ? wrongVgTimeOffsetMs : formerMs) - heard.vgTimeOffsetMs;
  return { ...updated, ...moveClocks(jumpMs, state), ...heard };
}

/** Gateways that haven't been heard since a restart are as wrong as before. */
export function withBackendClock(state: State, backendTimeOffsetMs: number | undefined): State {
  const { backendTimeOffsetMs: formerMs, isBackendTimeOld } = state;
  const isMoved = isBackendTimeOld && formerMs !== undefined && backendTimeOffsetMs !== undefined;
  const moved = isMoved ? { ...state, ...moveClocks(formerMs - backendTimeOffsetMs, state) } : state;
  return withWrongClockNoted({ ...moved, backendTimeOffsetMs, isBackendTimeOld: undefined });
}

function withWrongClockNoted(state: State): State {
  return findGatewayErrorMs(state) === 0 ? state : { ...state, wrongVgTimeOffsetMs: state.vgTimeOffsetMs };
}

/** In the backend's time, where the gateway's clock is wrong. */
export function dateEvents(events: readonly VgEvent[], state: State): readonly VgEvent[] {
  const aheadMs = findGatewayErrorMs(state);
  if (aheadMs === 0) return events;
  return events.map(({ Type, Data }) => ({ Type, Data: { ...Data, HappenedAtMs: Data.HappenedAtMs - aheadMs } }));
}

/** An event from later lies in the future. Infinity where no clock is known. */
export function findLatestEventMs(state: State, deviceMs: number): number {
  const { vgTimeOffsetMs, backendTimeOffsetMs } = state;
  if (vgTimeOffsetMs !== undefined) {
    return deviceMs + vgTimeOffsetMs - findGatewayErrorMs(state) + MILLISECONDS_IN_MINUTE;
  }
  return backendTimeOffsetMs === undefined ? Infinity : deviceMs + backendTimeOffsetMs + LARGEST_CLOCK_DIFFERENCE_MS;
}
