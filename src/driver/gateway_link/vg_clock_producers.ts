/** The gateway's clock against the backend's, as that was last heard. */

import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { findGatewayErrorMs, roundSeconds } from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import type {
  ComparedClocks,
  DriverVgDirectConnectionState,
  GatewayClock,
} from '#driver/gateway_link/driver_vg_direct_connection_state.ts';
import type { VgEvent } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import { isFiniteNumber, isRecord } from '#frame/persistence/restored_values.ts';

type State = DriverVgDirectConnectionState;

/**
 * How far apart two measurements can lie although both clocks are right: the backend's answer may take half a minute,
 * all of it on the way there.
 */
export const MEASURING_ERROR_MS = 17 * MILLISECONDS_IN_SECOND;
/** 49 CFR 395, appendix A, 4.6.1.3: what differs more is a malfunction. */
const LARGEST_CLOCK_DIFFERENCE_MS = 10 * MILLISECONDS_IN_MINUTE;

/** The last measurements in the new device time. Left alone they would count as fresh until the device's clock has caught up. */
export function moveClocks(jumpMs: number, clocks: State): GatewayClock & ComparedClocks {
  const { vgTimeSyncedAtLocalMs, vgTimeMs } = clocks;
  return {
    vgTimeSyncedAtLocalMs: shift(vgTimeSyncedAtLocalMs, jumpMs),
    vgTimeMs,
    vgTimeOffsetMs: shift(clocks.vgTimeOffsetMs, -jumpMs),
    backendTimeOffsetMs: shift(clocks.backendTimeOffsetMs, -jumpMs),
  };
}

function shift(ms: number | undefined, byMs: number): number | undefined {
  return ms === undefined ? undefined : ms + byMs;
}

export function restoreWrongClock(stored: unknown): Partial<State> {
  if (!isRecord(stored)) return {};
  const { vgTimeOffsetMs, backendTimeOffsetMs } = stored;
  if (!isFiniteNumber(vgTimeOffsetMs) || !isFiniteNumber(backendTimeOffsetMs)) return {};
  const gatewayErrorMs = measureGatewayError({ vgTimeOffsetMs, backendTimeOffsetMs });
  return { vgTimeOffsetMs, backendTimeOffsetMs, gatewayErrorMs };
}

export function withGatewayClock(state: State, heard: Readonly<Record<keyof GatewayClock, number>>): State {
  return withErrorMeasured({ ...state, ...heard });
}

export function withBackendClock(state: State, backendTimeOffsetMs: number | undefined): State {
  return withErrorMeasured({ ...state, backendTimeOffsetMs });
}

/** No pongs come over the cable. But where the events go on as fast as the time, the last one is of now. */
export function withClockOfEvents(state: State, told: readonly VgEvent[], deviceMs: number): State {
  const eventMs = told.at(-1)?.Data.HappenedAtMs;
  if (eventMs === undefined) return state;
  const { lastOverCable = { eventMs, deviceMs }, vgTimeOffsetMs = Infinity } = state;
  const heard = { ...state, lastOverCable: { eventMs, deviceMs } };
  const pace = (eventMs - lastOverCable.eventMs) / (deviceMs - lastOverCable.deviceMs);
  const offsetMs = eventMs - deviceMs;
  // A pong has told the offset better.
  const isKnown = Math.abs(offsetMs - vgTimeOffsetMs) <= MEASURING_ERROR_MS;
  return pace > 0.5 && pace < 2 && !isKnown ? withErrorMeasured({ ...heard, vgTimeOffsetMs: offsetMs }) : heard;
}

function withErrorMeasured(state: State): State {
  return { ...state, gatewayErrorMs: measureGatewayError(state, state.gatewayErrorMs) || undefined };
}

/** The former answer holds as long as it can be right, or each measurement would date the same event anew. */
function measureGatewayError({ vgTimeOffsetMs, backendTimeOffsetMs }: ComparedClocks, formerMs = 0): number {
  if (vgTimeOffsetMs === undefined || backendTimeOffsetMs === undefined) return 0;
  const aheadMs = vgTimeOffsetMs - backendTimeOffsetMs;
  if (Math.abs(aheadMs - formerMs) <= MEASURING_ERROR_MS) return formerMs;
  return Math.abs(aheadMs) <= MEASURING_ERROR_MS ? 0 : roundSeconds(aheadMs);
}

/** Gives the events the backend's time where the gateway's clock is wrong. */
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
