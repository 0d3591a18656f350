/**
 * Producers make the slice that follows a change of the driver. They are done again over every download until the backend
 * has the change, and the local cloud runs them too. So a producer reads nothing but its arguments, shares what it
 * doesn't change, and gives the same state over one that holds its change already.
 */

import { shallowEqual } from '#core/values/shallow_equality.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { emptyHosStateForDriver } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { DriverHosDriverState } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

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
  return withRecord(state, driverId, { ...held, hosLogs: change(held.hosLogs) });
}

/** Behind the logs of the same instant. `makeLog` is given the status that is in force there. */
export function withLogInserted(
  logs: readonly HosLog[],
  atMs: number,
  makeLog: (inForce: DutyStatusId) => HosLog,
): readonly HosLog[] {
  const place = logs.findLastIndex(({ logAtMs }) => logAtMs <= atMs) + 1;
  return logs.toSpliced(place, 0, makeLog(logs[place - 1]?.dutyStatus ?? OFF_DUTY_ID));
}

function withRecord(state: DriverHosEldState, driverId: number, driverState: DriverHosDriverState): DriverHosEldState {
  return { ...state, stateByDriverId: { ...state.stateByDriverId, [driverId]: driverState } };
}
