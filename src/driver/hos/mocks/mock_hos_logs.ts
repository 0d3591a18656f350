/** Runs of downloaded logs from a list of steps, and single sign-ins to a vehicle. */

import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { BorderCheckRegionNone } from '#driver/hos/border_check/border_check_constants.ts';
import { mockPersistedDriverHosLog } from '#driver/hos/mocks/mock_download_records.ts';
import { borderCheckRegionLocationMetadata, inSacramento, inSumas } from '#driver/hos/mocks/mock_places.ts';
import type { PersistedDriverHosLog } from '#driver/hos_state/hos_download_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';
import {
  getDriverId1,
  getGroupId1,
  getOrgId1,
  getVehicleId1,
  getVehicleId2,
  getVehicleName1,
  getVehicleName2,
} from '#mocks/mock_identities_constants.ts';
import { nov_10_2020_8am_Pst } from '#mocks/test_instants_constants.ts';

/** A status, and how many hours, minutes and seconds it lasts. */
export interface HosLogTemplateEntry {
  readonly statusCode: DutyStatusId;
  readonly H?: number;
  readonly M?: number;
  readonly S?: number;
  /** One of `BorderCheckRegions`. */
  readonly region?: string;
}

/** Each log starts where the step before it ended. */
export function HosLogTemplateParser(startMs: number, template: readonly HosLogTemplateEntry[]) {
  const places = new Map(Object.entries(borderCheckRegionLocationMetadata));
  const hosLogs: PersistedDriverHosLog[] = [];
  let logMs = startMs;
  for (const { statusCode, H = 0, M = 0, S = 0, region = BorderCheckRegionNone } of template) {
    hosLogs.push(mockPersistedDriverHosLog({ logMs, statusCode, ...places.get(region) }));
    logMs += H * MILLISECONDS_IN_HOUR + M * MILLISECONDS_IN_MINUTE + S * MILLISECONDS_IN_SECOND;
  }
  return { hosLogs, endMs: logMs };
}

/** A log of the first sample driver, in the first sample vehicle. */
export function sampleLog(
  logMs: number,
  statusCode: DutyStatusId,
  logType: number,
  fields?: Partial<PersistedDriverHosLog>,
): PersistedDriverHosLog {
  return mockPersistedDriverHosLog({
    orgId: getOrgId1(),
    groupId: getGroupId1(),
    driverId: getDriverId1(),
    vehicleId: getVehicleId1(),
    logMs,
    statusCode,
    logType,
    clientCreatedAtMs: null,
    createdAtMs: logMs,
    totalEngineHours: null,
    eldLocationMetadata: null,
    ...fields,
  });
}

export function sampleSignInLog(logMs: number, fields: Partial<PersistedDriverHosLog>): PersistedDriverHosLog {
  return sampleLog(logMs, OFF_DUTY_ID, LOG_TYPE.EXPLICIT_VEHICLE_SIGN_IN, {
    id: 7001,
    clientCreatedAtMs: logMs,
    createdAtMs: logMs + 400,
    vehicle: { name: getVehicleName1() },
    gpsDistanceMeters: 1011,
    ...fields,
  });
}

const signedInMs = nov_10_2020_8am_Pst;
const laterMs = signedInMs + 100 * MILLISECONDS_IN_SECOND;
const atTheBorder = () => ({ ...inSumas(), vehicleId: getVehicleId2(), vehicle: { name: getVehicleName2() } });

export const CaliforniaHosLog = sampleSignInLog(signedInMs, inSacramento());
export const CaliforniaHosLog2 = sampleSignInLog(laterMs, { ...inSacramento(), locLat: 38.5906 });
export const washingtonHosLog = sampleSignInLog(signedInMs, atTheBorder());
/** North of the border by now, though its texts still name the US town. */
export const washingtonHosLog2 = sampleSignInLog(laterMs, { ...atTheBorder(), locLat: 49.0063, locLng: -122.2751 });
