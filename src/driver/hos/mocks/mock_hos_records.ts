/** Single records as the store holds them. What is given replaces its default whole. */

import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import type { HosLog, HosLogContext } from '#driver/hos/logs/hos_log_types.ts';
import type {
  ExemptionClaimEvent,
  PendingCarrierEdit,
  PendingTeamDriverSwap,
  VehicleAssignment,
} from '#driver/hos_state/driver_hos_eld_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { getDriverId1, getDriverId2, getGroupId1, getOrgId1, getVehicleId1 } from '#mocks/mock_identities_constants.ts';
import { jan_1_2019_12am_Utc } from '#mocks/test_instants_constants.ts';

export interface SimpleHosLogSpec extends HosLogContext {
  readonly id?: number | undefined;
  readonly logMs: number;
  readonly dutyStatusId?: DutyStatusId | undefined;
  readonly logType?: number | undefined;
  readonly vehicleId?: number | undefined;
}

export function simpleHosLog({
  orgId,
  groupId,
  driverId,
  logMs,
  dutyStatusId,
  logType,
  vehicleId,
  id,
}: SimpleHosLogSpec): HosLog {
  return {
    orgId,
    groupId,
    driverId,
    logAtMs: logMs,
    dutyStatus: dutyStatusId,
    logType,
    vehicleId,
    id,
    gpsDistanceMeters: 0,
    gpsDistanceIsComplete: true,
  };
}

type LogArguments = [logMs: number, dutyStatusId: DutyStatusId, logType?: number, vehicleId?: number];

/** A log that the backend has not stored yet: it has no id. */
export const simpleOfflineHosLogForDriver1 = (...log: LogArguments) => logOfDriver(getDriverId1(), undefined, log);
export const simpleHosLogForDriver1 = (id: number, ...log: LogArguments) => logOfDriver(getDriverId1(), id, log);
export const simpleHosLogForDriver2 = (id: number, ...log: LogArguments) => logOfDriver(getDriverId2(), id, log);

function logOfDriver(
  driverId: number,
  id: number | undefined,
  [logMs, dutyStatusId, logType, vehicleId]: LogArguments,
) {
  return simpleHosLog({
    id,
    driverId,
    orgId: getOrgId1(),
    groupId: getGroupId1(),
    logMs,
    dutyStatusId,
    logType,
    vehicleId,
  });
}

export const logMs1 = 1000;
export const logMs2 = 2000;
export const logMs3 = 3000;
export const logType1 = 11;
export const logType2 = 22;

type CarrierInfo = Pick<
  HosChart,
  'carrierAddress' | 'carrierName' | 'carrierUsDotNumber' | 'homeTerminalAddress' | 'homeTerminalName'
>;

export function mockHosCarrierInfo(fields?: Partial<CarrierInfo>): CarrierInfo {
  return {
    carrierAddress: 'carrier address',
    carrierName: 'carrier name',
    carrierUsDotNumber: 12_345,
    homeTerminalAddress: 'home terminal address',
    homeTerminalName: 'home terminal name',
    ...fields,
  };
}

export function mockHosPendingCarrierEdit(fields?: Partial<PendingCarrierEdit>): PendingCarrierEdit {
  return {
    currentStatusCode: OFF_DUTY_ID,
    startMs: jan_1_2019_12am_Utc,
    endMs: jan_1_2019_12am_Utc + MILLISECONDS_IN_HOUR,
    pendingStatusCode: ON_DUTY_ID,
    notes: 'carrier edit',
    currentVehicle: null,
    pendingVehicle: null,
    pendingLogType: 0,
    currentLogType: 0,
    ...fields,
  };
}

export function mockHosPendingTeamDriverSwap(fields?: Partial<PendingTeamDriverSwap>): PendingTeamDriverSwap {
  return {
    uuid: 'fake uuid',
    startMs: jan_1_2019_12am_Utc,
    endMs: jan_1_2019_12am_Utc + MILLISECONDS_IN_HOUR,
    currentDriverAcceptedAtMs: 0,
    teamDriverAcceptedAtMs: 0,
    pendingCarrierEdits: [],
    ...fields,
  };
}

export function mockVehicleAssignment(
  startMs: number,
  endMs?: number,
  fields?: Partial<VehicleAssignment>,
): VehicleAssignment {
  return {
    orgId: getOrgId1(),
    driverId: getDriverId1(),
    vehicleId: getVehicleId1(),
    isPassenger: false,
    sessionUuid: '',
    startMs,
    endMs,
    codriverRecords: [],
    ...fields,
  };
}

export function mockDriverHosExemptionClaimEvent(
  appliesAtMs: number,
  exemptionTypeId: number,
  fields?: Partial<ExemptionClaimEvent>,
): ExemptionClaimEvent {
  return { driverId: 1, orgId: 1, clientCreatedAtMs: 0, remark: '', uuid: '', appliesAtMs, exemptionTypeId, ...fields };
}

export function mockExemptionTypesIneligibleForClaiming(types: readonly number[]): ReadonlySet<number> {
  return new Set(types);
}

export function mockSettings<Settings extends object>(base: Settings, overrides?: Partial<Settings>): Settings {
  return { ...base, ...overrides };
}
