/** The gateway's clock against the others that the phone knows. */

import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import {
  findGatewayErrorMs,
  LARGEST_CLOCK_DIFFERENCE_MS,
} from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import type {
  DriverVgDirectConnectionState,
  GatewayClock,
} from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import type { VgEvent } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { isFiniteNumber, isRecord } from '#frame/persistence/restored_values.ts';

type State = DriverVgDirectConnectionState;
type Clocks = GatewayClock & Pick<State, 'backendTimeOffsetMs'>;

/** The last measurements in the new device time. Left alone they would count as fresh until the device's clock has caught up. */
export function moveClocks(jumpMs: number, clocks: State): Clocks {
  const { vgTimeSyncedAtLocalMs, vgTimeOffsetMs, vgTimeMs, backendTimeOffsetMs } = clocks;
  return {
    vgTimeSyncedAtLocalMs: vgTimeSyncedAtLocalMs === undefined ? undefined : vgTimeSyncedAtLocalMs + jumpMs,
    vgTimeOffsetMs: vgTimeOffsetMs === undefined ? undefined : vgTimeOffsetMs - jumpMs,
    vgTimeMs,
    backendTimeOffsetMs: backendTimeOffsetMs === undefined ? undefined : backendTimeOffsetMs - jumpMs,
  };
}

export function restoreWrongClock(stored: unknown): Partial<State> {
  if (!isRecord(stored)) return {};
  const { vgTimeOffsetMs, backendTimeOffsetMs } = stored;
  return isFiniteNumber(vgTimeOffsetMs) && isFiniteNumber(backendTimeOffsetMs)
    ? { vgTimeOffsetMs, backendTimeOffsetMs, isBackendTimeOld: true }
    : {};
}

/**
 * At its first word since a restart. Where its clock seems to have gone further, somebody has set the device's while the app was
 * off: the gateway's is as wrong as before.
 */
export function withGatewayClock(state: State, heard: GatewayClock & { readonly vgTimeOffsetMs: number }): State {
  const { vgTimeOffsetMs: formerMs, backendTimeOffsetMs, isBackendTimeOld } = state;
  const updated = { ...state, ...heard, isBackendTimeOld: undefined };
  if (!isBackendTimeOld || formerMs === undefined || backendTimeOffsetMs === undefined) return updated;
  if (findGatewayErrorMs(updated) === 0) return updated;
  return { ...updated, backendTimeOffsetMs: backendTimeOffsetMs + heard.vgTimeOffsetMs - formerMs };
}

/** A gateway that hasn't been heard since a restart is as wrong as before. */
export function withBackendClock(state: State, backendTimeOffsetMs: number | undefined): State {
  const { vgTimeOffsetMs, backendTimeOffsetMs: formerMs, isBackendTimeOld } = state;
  const updated = { ...state, backendTimeOffsetMs, isBackendTimeOld: undefined };
  if (!isBackendTimeOld || [vgTimeOffsetMs, formerMs, backendTimeOffsetMs].includes(undefined)) return updated;
  return { ...updated, vgTimeOffsetMs: (vgTimeOffsetMs ?? 0) + (backendTimeOffsetMs ?? 0) - (formerMs ?? 0) };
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
