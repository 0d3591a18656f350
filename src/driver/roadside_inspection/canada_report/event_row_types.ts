/** The rows of the Canadian report's tables. Distances are whole kilometres; what is absent is an empty cell. */
import type { CanadaHosReportAdditionalHours } from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';

export interface CanadaRow {
  readonly timeMs: number;
  readonly sequenceNumber: string | undefined;
}

/** `cmv` is the vehicle's name. */
export interface CanadaRecordRow extends CanadaRow {
  readonly cmv: string | undefined;
  readonly recordStatus: number | undefined;
  readonly recordOrigin: number | undefined;
}

export interface CanadaRowPlace {
  readonly geoLocation: string;
  readonly latitude: string;
  readonly longitude: string;
}

export interface CanadaDutyStatusChangeRow extends CanadaRecordRow, CanadaRowPlace {
  readonly eventType: string;
  readonly distance: string;
  readonly distanceLastValidCoordinate: number | undefined;
  readonly distanceAcc: number | undefined;
  readonly hoursAcc: string;
}

export interface CanadaAuthCertDiagnosticRow extends CanadaRecordRow {
  readonly eventType: string;
  readonly additionalInfo: string;
  readonly distance: string;
  readonly hours: string;
}

/** Only a change of zone has a place. */
export interface CanadaCycleZoneDeferralRow extends CanadaRecordRow, Partial<CanadaRowPlace> {
  readonly eventType: string;
  readonly distanceLastValidCoordinate?: string;
}

export interface CanadaEngineEventRow extends CanadaRow, CanadaRowPlace {
  readonly eventType: string;
  readonly distanceLastValidCoordinate: string;
  readonly cmv: string;
  readonly totalHours: string;
  readonly totalDistance: string;
}

export interface CanadaCommentRow extends CanadaRow {
  readonly username: string;
  readonly commentAnnotation: string;
  readonly editTimeMs: number;
}

export interface CanadaAdditionalHoursRow extends CanadaRecordRow, CanadaHosReportAdditionalHours {}

export interface EldEventDayGroup<Row> {
  /** The start of the driver's day on the rows' date. */
  readonly timestamp: number;
  /** Ascending. */
  readonly values: readonly Row[];
}
