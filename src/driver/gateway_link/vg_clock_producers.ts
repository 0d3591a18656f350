/** The gateway's clock against the others that the phone knows. */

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
type Clocks = GatewayClock & ComparedClocks;
type HeardClock = Readonly<Record<keyof GatewayClock, number>>;
type MeasuredClocks = Pick<State, 'vgTimeOffsetMs' | 'backendTimeOffsetMs' | 'gatewayErrorMs'>;

/** So far apart two measurements of right clocks can lie: the backend's answer may take half a minute, all of it on the way there. */
export const MEASURING_ERROR_MS = 17 * MILLISECONDS_IN_SECOND;
/** 49 CFR 395, appendix A, 4.6.1.3: what differs more is a malfunction. */
const LARGEST_CLOCK_DIFFERENCE_MS = 10 * MILLISECONDS_IN_MINUTE;
/** As long as it takes to set the device's clock, and to find the gateway again. */
const LONGEST_SETTING_MS = 2 * MILLISECONDS_IN_MINUTE;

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
    gatewayErrorMs: measureGatewayError({ vgTimeOffsetMs, backendTimeOffsetMs }),
    isBackendTimeOld: true,
  };
}

/** A pong may tell that somebody has set the device's clock, which moves all that was measured by it. */
export function withGatewayClock(state: State, heard: HeardClock): State {
  const { isBackendTimeOld, unseenJumpMs } = state;
  const jumpMs = isBackendTimeOld ? findJumpWhileOffMs(state, heard) : findUnseenJumpMs(state, heard);
  const measured = withErrorMeasured({
    ...state,
    ...moveClocks(jumpMs, state),
    ...heard,
    unseenJumpMs: isBackendTimeOld || jumpMs < 0 ? undefined : jumpMs || unseenJumpMs,
    isBackendTimeOld: undefined,
  });
  return measured.gatewayErrorMs === undefined ? measured : { ...measured, wrongVgTimeOffsetMs: heard.vgTimeOffsetMs };
}

/**
 * While the app was off. The first gateway heard since is the one that was wrong or a right one, whichever is nearer. Where it is
 * far from both, it is the last one heard, and as wrong as before.
 */
function findJumpWhileOffMs(state: State, heard: HeardClock): number {
  const { vgTimeOffsetMs: formerMs = 0, backendTimeOffsetMs = 0, wrongVgTimeOffsetMs = formerMs } = state;
  const differenceMs = (offsetMs: number) => Math.abs(heard.vgTimeOffsetMs - offsetMs);
  const [nearestMs = formerMs] = [backendTimeOffsetMs, wrongVgTimeOffsetMs]
    .filter((offsetMs) => differenceMs(offsetMs) <= LARGEST_CLOCK_DIFFERENCE_MS)
    .sort((a, b) => differenceMs(a) - differenceMs(b));
  return nearestMs - heard.vgTimeOffsetMs;
}

/**
 * Nobody tells a sleeping phone from one whose clock is set forward while the app is hidden, except the gateway: in a sleep its
 * time goes on as well. One that is known to be behind may follow upon a neighbour's. Negative where the last jump was none: a
 * gateway tells the time of before it, so that the one that told another was behind, the neighbour's or one that had been without
 * power.
 */
function findUnseenJumpMs(state: State, heard: HeardClock): number {
  const { vgTimeMs, vgTimeOffsetMs, backendTimeOffsetMs = 0, wrongVgTimeOffsetMs = Infinity, unseenJumpMs } = state;
  const isNear = (offsetMs: number) => Math.abs(heard.vgTimeOffsetMs - offsetMs) <= MEASURING_ERROR_MS;
  if (unseenJumpMs && isNear(backendTimeOffsetMs + unseenJumpMs)) return -unseenJumpMs;
  if (vgTimeMs === undefined || vgTimeOffsetMs === undefined) return 0;
  if (findGatewayErrorMs(state) !== 0 || isNear(wrongVgTimeOffsetMs)) return 0;
  const passedMs = heard.vgTimeMs - vgTimeMs;
  const jumpMs = vgTimeOffsetMs - heard.vgTimeOffsetMs;
  return passedMs >= 0 && passedMs <= LONGEST_SETTING_MS && jumpMs > MEASURING_ERROR_MS ? jumpMs : 0;
}

/**
 * Gateways that haven't been heard since a restart are as wrong as before. Otherwise the next pong tells whether the gateway is
 * wrong, or the device's clock was set while the app was hidden: until then none is remembered as a wrong one.
 */
export function withBackendClock(state: State, backendTimeOffsetMs: number | undefined): State {
  const { backendTimeOffsetMs: formerMs, isBackendTimeOld } = state;
  const isMoved = isBackendTimeOld && formerMs !== undefined && backendTimeOffsetMs !== undefined;
  const moved = isMoved ? { ...state, ...moveClocks(formerMs - backendTimeOffsetMs, state) } : state;
  return withErrorMeasured({ ...moved, backendTimeOffsetMs, isBackendTimeOld: undefined, unseenJumpMs: undefined });
}

function withErrorMeasured(state: State): State {
  return { ...state, gatewayErrorMs: measureGatewayError(state) || undefined };
}

/** The former answer holds as long as it can be right, or each measurement would date the same event anew. */
function measureGatewayError({ vgTimeOffsetMs, backendTimeOffsetMs, gatewayErrorMs = 0 }: MeasuredClocks): number {
  if (vgTimeOffsetMs === undefined || backendTimeOffsetMs === undefined) return 0;
  const aheadMs = vgTimeOffsetMs - backendTimeOffsetMs;
  if (Math.abs(aheadMs - gatewayErrorMs) <= MEASURING_ERROR_MS) return gatewayErrorMs;
  return Math.abs(aheadMs) <= MEASURING_ERROR_MS ? 0 : roundSeconds(aheadMs);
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
