/** Between the store's logs and those of the engine's replay. */
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { EldStateMachineHosLog } from '#eld_recording/auto_duty_types.ts';
import type { ReverseGeolocation } from '#eld_recording/places/reverse_geolocation.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

export function convertHosLogToEldStateMachineHosLog(log: HosLog): EldStateMachineHosLog {
  return {
    OrgID: log.orgId ?? 0,
    VehicleID: log.vehicleId ?? 0,
    DriverID: log.driverId ?? 0,
    LogMs: log.logAtMs,
    StatusCode: log.dutyStatus ?? OFF_DUTY_ID,
    LogType: log.logType ?? 0,
    Notes: log.annotation ?? '',
    ManualLocation: log.manualLocation ?? '',
    Latitude: log.locLat ?? 0,
    Longitude: log.locLng ?? 0,
    City: log.locCity ?? '',
    State: log.locState ?? '',
    OdometerMeters: log.odometerMeters ?? 0,
    TotalEngineHours: log.totalEngineHours ?? 0,
  };
}

export function convertEldStateMachineHosLogToHosLog(
  log: EldStateMachineHosLog,
  groupId: number,
  geolocator: Pick<ReverseGeolocation, 'lookupEldLocationMetadata'>,
): HosLog {
  return {
    orgId: log.OrgID,
    groupId,
    vehicleId: log.VehicleID || undefined,
    driverId: log.DriverID,
    logAtMs: log.LogMs,
    dutyStatus: log.StatusCode,
    logType: log.LogType,
    annotation: log.Notes || undefined,
    manualLocation: log.ManualLocation || undefined,
    locLat: log.Latitude || undefined,
    locLng: log.Longitude || undefined,
    locCity: log.City || undefined,
    locState: log.State || undefined,
    odometerMeters: log.OdometerMeters || undefined,
    totalEngineHours: log.TotalEngineHours || undefined,
    eldLocationMetadata: geolocator.lookupEldLocationMetadata(log.Latitude, log.Longitude),
  };
}
