import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

/** Where a log was made, relative to the nearest city: the form that 49 CFR 395 asks for. */
export interface EldLocationMetadata {
  readonly metersFromNearestCity: number;
  /** "E", "NNW" */
  readonly headingFromNearestCity: string;
  readonly nearestCity: { readonly city: string; readonly state: string };
}

/** The driver whose logs a list holds, with his organization and his group. Rows carry these ids, entries don't. */
export interface HosLogContext {
  readonly orgId?: number | undefined;
  readonly groupId?: number | undefined;
  readonly driverId?: number | undefined;
}

/**
 * One change of duty status as the store keeps it; it holds until the driver's next one. Lists are in ascending
 * `logAtMs`. The backend's zeroes and empty texts are absent here.
 */
export interface HosLog extends HosLogContext {
  readonly logAtMs: number;
  readonly dutyStatus?: DutyStatusId | undefined;
  /** A set of `LOG_ATTRIBUTES`. */
  readonly logType?: number | undefined;
  /** The remark. */
  readonly annotation?: string | undefined;
  /** As the driver typed it. */
  readonly manualLocation?: string | undefined;
  readonly vehicleId?: number | undefined;
  readonly vehicle?: { readonly name?: string | null | undefined } | null | undefined;
  /** The server's id. A log made on the phone has none yet. */
  readonly id?: number | undefined;
  readonly locCity?: string | undefined;
  readonly locState?: string | undefined;
  readonly locLat?: number | null | undefined;
  readonly locLng?: number | null | undefined;
  readonly eldLocation?: string | undefined;
  readonly eldLocationMetadata?: EldLocationMetadata | undefined;
  readonly gpsDistanceMeters?: number | undefined;
  readonly gpsDistanceIsComplete?: boolean | undefined;
  readonly odometerMeters?: number | undefined;
  readonly gpsOdometerMeters?: number | undefined;
  readonly totalEngineHours?: number | undefined;
  readonly engineSeconds?: number | undefined;
  readonly createdAtMs?: number | undefined;
  readonly clientCreatedAtMs?: number | undefined;
  /** As the backend sends it; the phone doesn't interpret it. */
  readonly eventRecordOrigin?: number | undefined;
  /** One of `BackendProtoEventRecordOrigin`. */
  readonly eventRecordStatus?: number | undefined;
  readonly metersSinceLastValidCoordinate?: number | undefined;
  readonly originator?: unknown;
  readonly notesUpdatedAtMs?: number | undefined;
}

/** A log that names its driver, as the backend asks of a new one. */
export interface OwnedHosLog extends HosLog {
  readonly orgId: number;
  readonly groupId: number;
  readonly driverId: number;
}

export interface HosLogEntryLocation {
  readonly address: { readonly name: string | null };
  readonly coords: { readonly lat: number | null; readonly lng: number | null };
  readonly geolocation: { readonly city: string | null; readonly state: string | null };
  readonly eldLocation?: string | undefined;
  readonly eldLocationMetadata?: EldLocationMetadata | undefined;
}

/**
 * A log in the form on which the algebra of log lists works. It is a value: an operation that changes a log makes a new
 * one. An absent `id`, odometer or number of engine hours means something else than 0.
 */
export interface CommonHosLogEntry {
  readonly log_ms: number;
  readonly state: DutyStatusId;
  readonly location: HosLogEntryLocation;
  readonly logType: number;
  readonly vehicleId: number | null;
  readonly gpsDistanceMeters: number;
  readonly gpsDistanceIsComplete: boolean;
  readonly notes: string;
  readonly odometerMeters?: number | undefined;
  readonly vehicleName?: string | undefined;
  readonly totalEngineHours?: number | undefined;
  readonly locOverride?: string | undefined;
  readonly id?: number | undefined;
  readonly eventRecordOrigin?: number | undefined;
  readonly eventRecordStatus?: number | undefined;
}
