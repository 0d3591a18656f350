/** The Canadian report, as the technical standard for electronic logging devices lays it out. Distances are in metres. */
import type { EldLocationMetadata } from '#driver/hos/logs/hos_log_types.ts';

/** The backend leaves out what the vehicle didn't tell. */
type Figure = number | null | undefined;

export interface CanadaHosReportEvent {
  readonly timeMs: number;
  /** Its meaning depends on the list. */
  readonly eventCode: number;
  readonly vehicle?: { readonly id: number; readonly name?: string | null | undefined } | null | undefined;
  readonly recordStatus?: Figure;
  readonly recordOrigin?: Figure;
  /** Four hexadecimal digits, once the report is stored. */
  readonly sequenceNumber?: string | undefined;
}

export interface CanadaHosReportPlacedEvent extends CanadaHosReportEvent {
  readonly eldLocationMetadata?: EldLocationMetadata | null | undefined;
  readonly lat?: Figure;
  readonly lng?: Figure;
  /** Kilometres since the last valid coordinates. */
  readonly distanceSLVC?: Figure;
}

export interface CanadaHosReportLogEvent extends CanadaHosReportPlacedEvent {
  /** Since the engine was last started, like the next. */
  readonly accumulatedEngineHours?: Figure;
  readonly accumulatedOdometerMeters?: Figure;
  readonly totalOdometerMeters?: Figure;
  readonly manualLocation?: string | null | undefined;
  readonly originator?: { readonly username: string } | null | undefined;
  readonly comment?:
    | { readonly note: string; readonly timeMs: number; readonly noteEditTimeMs: number }
    | null
    | undefined;
}

export interface CanadaHosReportEngineEvent extends CanadaHosReportPlacedEvent {
  readonly totalEngineHours?: Figure;
  readonly totalOdometerMeters?: Figure;
  readonly totalGpsOdometerMeters?: Figure;
}

export interface CanadaHosReportMalfunctionEvent extends CanadaHosReportEvent {
  readonly malfunctionDiagnosticCode: string;
  readonly driverId?: Figure;
  readonly totalVehicleMeters?: Figure;
  readonly totalEngineHours?: Figure;
}

export interface CanadaHosReportAdditionalHours {
  readonly startMs: number;
  readonly endMs: number;
  readonly onDutyMs: number;
  readonly offDutyMs: number;
}

interface CanadaHosReportCertification {
  readonly timezone: string;
  /** Lies in the certified day. */
  readonly dateOfCertMs: number;
  /** The backend doesn't know of it yet. */
  readonly isWaiting?: boolean;
}

type Events<Fields = unknown> = readonly (CanadaHosReportEvent & Fields)[];

export interface CanadaHosReportEventLists {
  readonly loginLogoutEvents: Events<{ readonly odometerMeters?: Figure; readonly engineHours?: Figure }>;
  readonly certificationEvents: Events<CanadaHosReportCertification>;
  readonly engineActivityEvents: readonly CanadaHosReportEngineEvent[];
  readonly dutyStatusEvents: readonly CanadaHosReportLogEvent[];
  readonly intermediateLogEvents: readonly CanadaHosReportLogEvent[];
  readonly specialDrivingEvents: readonly CanadaHosReportLogEvent[];
  readonly malfunctionDiagnosticEvents: readonly CanadaHosReportMalfunctionEvent[];
  readonly cycleChangeEvents: Events;
  readonly deferralOffDutyEvents: Events<{ readonly deferralDurationMs?: Figure }>;
  readonly operatingZoneChangeEvents: readonly CanadaHosReportPlacedEvent[];
  readonly additionalHoursEvents: Events<CanadaHosReportAdditionalHours>;
  readonly unassignedDriverDutyStatusEvents: readonly CanadaHosReportLogEvent[];
  readonly unassignedDriverIntermediateLogEvents: readonly CanadaHosReportLogEvent[];
  readonly unassignedDriverEngineActivityEvents: readonly CanadaHosReportEngineEvent[];
  readonly unassignedDriverMalfunctionDiagnosticEvents: readonly CanadaHosReportMalfunctionEvent[];
}

export interface CanadaHosReportVehicle {
  readonly id: number;
  readonly name: string;
  readonly vehicleVin: string;
  readonly startOdometer: number;
  readonly endOdometer: number;
  readonly distanceToday: number;
}

export interface CanadaHosReportDayDetail {
  readonly dayStartMs: number;
  readonly vehiclesUsed: readonly CanadaHosReportVehicle[];
  readonly codrivers: readonly { readonly name: string; readonly username?: string | null | undefined }[];
  readonly malfunctionCodes: readonly string[];
  readonly diagnosticCodes: readonly string[];
  /** 0 for none, else the day of the deferral. */
  readonly deferralOffDutyEventCode: number;
  readonly deferralDurationMs: number;
}

export interface CanadaHosReportHeader {
  readonly eld: {
    readonly id: string;
    readonly authentication: string;
    readonly certification: string;
    readonly provider: string;
  };
  readonly currentEldLocationMetadata: (EldLocationMetadata & { readonly lat?: Figure; readonly lng?: Figure }) | null;
  readonly currentTotalDistance: number | null;
  readonly currentTotalEngineHours: number | null;
  readonly formattedDetailsByDay: readonly CanadaHosReportDayDetail[];
}

export interface DriverHosCanadaHosReport extends CanadaHosReportEventLists {
  /** Of the events next to the day start, on both of its sides. */
  readonly initialSequenceNumber: number;
  readonly lastVehicle: { readonly vehicleAssignments?: readonly { readonly id: number }[] | null } | null;
  readonly header: CanadaHosReportHeader;
  /** Ascending; what the accumulated figures of the logs count from. */
  readonly allEngineActivityForVehicles: readonly CanadaHosReportEngineEvent[];
  /** The backend didn't answer: what it said before is completed by what the phone knows. */
  readonly isOfPhone?: boolean | undefined;
  /** Around which the events were numbered. */
  readonly dayStartMs?: number | undefined;
}
