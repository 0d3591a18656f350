/** Makes entries from rows of the store and of the download, and rows from entries. */
import type {
  CommonHosLogEntry,
  EldLocationMetadata,
  HosLog,
  HosLogContext,
  HosLogEntryLocation,
} from '#driver/hos/logs/hos_log_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';

type EntryFields = Pick<CommonHosLogEntry, 'log_ms'> & {
  readonly [Field in keyof Omit<CommonHosLogEntry, 'log_ms' | 'location'>]?:
    | CommonHosLogEntry[Field]
    | null
    | undefined;
} & { readonly location?: Partial<HosLogEntryLocation> | undefined };

const noLocation: HosLogEntryLocation = {
  address: { name: null },
  coords: { lat: null, lng: null },
  geolocation: { city: null, state: null },
};

/** Fills in what a log doesn't say. */
export function makeCommonHosLogEntry(fields: EntryFields): CommonHosLogEntry {
  return {
    log_ms: fields.log_ms,
    state: fields.state ?? OFF_DUTY_ID,
    location: { ...noLocation, ...fields.location },
    logType: fields.logType || LOG_TYPE.EXPLICIT_DUTY_CHANGE,
    vehicleId: fields.vehicleId ?? null,
    gpsDistanceMeters: fields.gpsDistanceMeters ?? 0,
    gpsDistanceIsComplete: fields.gpsDistanceIsComplete ?? true,
    notes: fields.notes || '',
    odometerMeters: fields.odometerMeters ?? undefined,
    vehicleName: fields.vehicleName ?? undefined,
    totalEngineHours: fields.totalEngineHours ?? undefined,
    locOverride: fields.locOverride ?? undefined,
    id: fields.id ?? undefined,
    eventRecordOrigin: fields.eventRecordOrigin ?? undefined,
    eventRecordStatus: fields.eventRecordStatus ?? undefined,
  };
}

export function convertHosLogToCommonHosLogEntry(log: HosLog): CommonHosLogEntry {
  return makeCommonHosLogEntry({
    log_ms: log.logAtMs,
    state: log.dutyStatus,
    location: {
      ...placeOf(log),
      eldLocation: log.eldLocation,
      eldLocationMetadata: log.eldLocationMetadata,
    },
    logType: log.logType,
    vehicleId: log.vehicleId,
    gpsDistanceMeters: log.gpsDistanceMeters,
    gpsDistanceIsComplete: log.gpsDistanceIsComplete,
    notes: log.annotation,
    odometerMeters: log.odometerMeters,
    vehicleName: log.vehicle?.name || undefined,
    totalEngineHours: log.totalEngineHours,
    locOverride: log.manualLocation,
    id: log.id,
    eventRecordOrigin: log.eventRecordOrigin,
    eventRecordStatus: log.eventRecordStatus,
  });
}

export function convertHosLogsToCommonHosLogEntries(logs: readonly HosLog[]): CommonHosLogEntry[] {
  return logs.map(convertHosLogToCommonHosLogEntry);
}

/** Fields that only rows have, such as `createdAtMs` and `engineSeconds`, don't come back. */
export function convertCommonHosLogEntryToHosLog(entry: CommonHosLogEntry, context: HosLogContext): HosLog {
  const { geolocation, coords, eldLocation, eldLocationMetadata } = entry.location;
  return {
    orgId: context.orgId,
    groupId: context.groupId,
    driverId: context.driverId,
    logAtMs: entry.log_ms,
    dutyStatus: entry.state,
    logType: entry.logType || LOG_TYPE.EXPLICIT_DUTY_CHANGE,
    annotation: entry.notes || undefined,
    manualLocation: entry.locOverride,
    vehicleId: entry.vehicleId ?? undefined,
    vehicle: entry.vehicleName ? { name: entry.vehicleName } : undefined,
    id: entry.id,
    locCity: geolocation.city ?? undefined,
    locState: geolocation.state ?? undefined,
    locLat: coords.lat ?? undefined,
    locLng: coords.lng ?? undefined,
    eldLocation,
    eldLocationMetadata,
    gpsDistanceMeters: entry.gpsDistanceMeters,
    gpsDistanceIsComplete: entry.gpsDistanceIsComplete,
    odometerMeters: entry.odometerMeters,
    totalEngineHours: entry.totalEngineHours,
    eventRecordOrigin: entry.eventRecordOrigin,
    eventRecordStatus: entry.eventRecordStatus,
  };
}

export function convertCommonHosLogEntriesToHosLogs(
  entries: readonly CommonHosLogEntry[],
  context: HosLogContext,
): HosLog[] {
  return entries.map((entry) => convertCommonHosLogEntryToHosLog(entry, context));
}

/** The list must hold a log: an empty one belongs to nobody. */
export function getReqExtraInfoFromBrixLogs(logs: readonly HosLog[]): HosLogContext {
  const [first] = logs;
  if (!first) throw new Error('getReqExtraInfoFromBrixLogs requires at least one log');
  return { orgId: first.orgId, groupId: first.groupId, driverId: first.driverId };
}

/** A log as the backend's download has it. */
export interface DownloadedHosLog {
  readonly logMs: number;
  readonly statusCode?: DutyStatusId | null | undefined;
  readonly notes?: string | null | undefined;
  readonly locCity?: string | null | undefined;
  readonly locState?: string | null | undefined;
  readonly locLat?: number | null | undefined;
  readonly locLng?: number | null | undefined;
  readonly eldLocation?: string | null | undefined;
  readonly eldLocationMetadata?: EldLocationMetadata | null | undefined;
  readonly logType?: number | null | undefined;
  readonly vehicleId?: number | null | undefined;
  readonly vehicle?: { readonly name?: string | null | undefined } | null | undefined;
  readonly gpsDistanceMeters?: number | null | undefined;
  readonly gpsDistanceIsComplete?: boolean | null | undefined;
  readonly odometerMeters?: number | null | undefined;
  readonly totalEngineHours?: number | null | undefined;
  readonly manualLocation?: string | null | undefined;
  readonly id?: number | null | undefined;
}

export function makeHosLogEntry(log: DownloadedHosLog): CommonHosLogEntry {
  return makeCommonHosLogEntry({
    log_ms: log.logMs,
    state: log.statusCode,
    location: {
      ...placeOf(log),
      ...(log.eldLocation && { eldLocation: log.eldLocation }),
      eldLocationMetadata: log.eldLocationMetadata ?? undefined,
    },
    logType: log.logType,
    vehicleId: log.vehicleId,
    gpsDistanceMeters: log.gpsDistanceMeters,
    gpsDistanceIsComplete: log.gpsDistanceIsComplete,
    notes: log.notes,
    odometerMeters: log.odometerMeters,
    vehicleName: log.vehicle?.name,
    totalEngineHours: log.totalEngineHours,
    locOverride: log.manualLocation,
    id: log.id,
  });
}

function placeOf(log: Pick<DownloadedHosLog, 'locCity' | 'locState' | 'locLat' | 'locLng'>) {
  return {
    geolocation: { city: log.locCity ?? null, state: log.locState ?? null },
    coords: { lat: log.locLat ?? null, lng: log.locLng ?? null },
  };
}
