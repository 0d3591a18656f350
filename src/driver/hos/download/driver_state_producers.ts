/**
 * Producers make the slice that follows a change of the driver. They are done again over every download until the
 * backend has the change, and the local cloud runs them too. So a producer reads nothing but its arguments, shares what
 * it doesn't change, and gives the same state over one that holds its change already.
 */

import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangesOverlap } from '#core/time/time_ranges.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import { proposeAnew } from '#driver/hos/carrier_edits/edit_proposals.ts';
import { uncertified } from '#driver/hos/days/hos_chart.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { changedRanges } from '#driver/hos/logs/log_changes.ts';
import { logInForceAt } from '#driver/hos/logs/logs_in_force.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { emptyHosStateForDriver } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { DriverHosDriverState } from '#driver/hos_state/driver_hos_eld_types.ts';

type DriverChange = (driverState: DriverHosDriverState) => Partial<DriverHosDriverState>;

export function hasDriverState(state: DriverHosEldState, driverId: number | undefined): driverId is number {
  return driverId !== undefined && Object.hasOwn(state.stateByDriverId, driverId);
}

/** Changes nothing for a driver whose hours the slice doesn't hold. */
export function withDriverState(state: DriverHosEldState, driverId: number, change: DriverChange): DriverHosEldState {
  const held = state.stateByDriverId[driverId];
  if (!held) return state;
  const changed = { ...held, ...change(held) };
  return shallowEqual(changed, held) ? state : withRecord(state, driverId, changed);
}

/** A driver whose hours have not come yet begins with empty ones: a change of status is never turned away. */
export function withDriverLogs(
  state: DriverHosEldState,
  driverId: number,
  change: (logs: readonly HosLog[]) => readonly HosLog[],
): DriverHosEldState {
  const held = state.stateByDriverId[driverId] ?? emptyHosStateForDriver(driverId);
  const hosLogs = change(held.hosLogs);
  const changed = changedRanges(held.hosLogs, hosLogs, Infinity);
  return withRecord(state, driverId, {
    ...held,
    hosLogs,
    pendingCarrierEdits: proposeAnew(held.pendingCarrierEdits, hosLogs, changed),
    hosCharts: withoutCertification(held.hosCharts, changed),
  });
}

/**
 * A certification is for the day as it was. The changes that call this withdraw it also where the log holds them
 * already: over a download they are done again together with a certification that came before them.
 */
export function withDaysToCertify(state: DriverHosEldState, driverId: number, changed: TimeRange): DriverHosEldState {
  return withDriverState(state, driverId, ({ hosCharts }) => ({
    hosCharts: withoutCertification(hosCharts, [changed]),
  }));
}

/**
 * A driver who answers the carrier certifies his certified days once more, together with what has changed in them. A
 * change that arrives late, from another phone, never makes a certification older.
 */
export function withCertificationRenewed(
  charts: readonly HosChart[],
  changed: readonly TimeRange[],
  atMs: number,
): readonly HosChart[] {
  const isRenewed = (chart: HosChart) => chart.submitted && changed.some((range) => timeRangesOverlap(range, chart));
  const renew = (chart: HosChart) => ({ ...chart, submittedMs: Math.max(chart.submittedMs ?? 0, atMs) });
  return charts.some(isRenewed) ? charts.map((chart) => (isRenewed(chart) ? renew(chart) : chart)) : charts;
}

function withoutCertification(charts: readonly HosChart[], changed: readonly TimeRange[]): readonly HosChart[] {
  const isVoided = (chart: HosChart) => chart.submitted && changed.some((range) => timeRangesOverlap(range, chart));
  return charts.some(isVoided) ? charts.map((chart) => (isVoided(chart) ? uncertified(chart) : chart)) : charts;
}

/** The new log stands behind those of the same instant. `makeLog` is given the log in force before it. */
export function withLogInserted(
  logs: readonly HosLog[],
  atMs: number,
  makeLog: (before: HosLog | undefined) => HosLog,
): readonly HosLog[] {
  const place = logs.findLastIndex(({ logAtMs }) => logAtMs <= atMs) + 1;
  return logs.toSpliced(place, 0, makeLog(logInForceAt(logs, atMs)));
}

function withRecord(state: DriverHosEldState, driverId: number, driverState: DriverHosDriverState): DriverHosEldState {
  return { ...state, stateByDriverId: { ...state.stateByDriverId, [driverId]: driverState } };
}
