/** What a row of the list that the inspector reads is made from. */
export const HosDotInspectionLogType = { Log: 'LOG', Remark: 'REMARK' } as const;
export type HosDotInspectionLogType = (typeof HosDotInspectionLogType)[keyof typeof HosDotInspectionLogType];

interface InspectionRow {
  readonly type: HosDotInspectionLogType;
}

export function isHosDotInspectionLog<Row extends InspectionRow>(row: Row): row is Extract<Row, { type: 'LOG' }> {
  return row.type === HosDotInspectionLogType.Log;
}

export function isHosDotInspectionRemark<Row extends InspectionRow>(row: Row): row is Extract<Row, { type: 'REMARK' }> {
  return row.type === HosDotInspectionLogType.Remark;
}

export interface InspectionLogRow {
  readonly type: typeof HosDotInspectionLogType.Log;
  readonly timeMs: number;
  readonly vehicle: string;
  readonly vehicleLicensePlate: string;
  readonly dutyStatus: string;
  readonly location: string;
  readonly remark: string;
  /** In metres. */
  readonly totalOdometer: number | undefined;
  readonly totalEngineHours: number | undefined;
  readonly duration: string;
}

export interface InspectionRemarkRow {
  readonly type: typeof HosDotInspectionLogType.Remark;
  readonly id: number;
  readonly notes: string;
  readonly timeMs: number;
}

export interface InspectionOdometerRow {
  readonly vehicleName: string;
  readonly startOdometer: number;
  readonly endOdometer: number;
}

/** A table's title or the head of a column: a translation key, and its English text for whoever reads the code. */
export interface InspectionTableLabel {
  readonly id: string;
  readonly description: string;
}

export interface InspectionTableRow {
  /** One for each column, or none. */
  readonly rowValues: readonly string[];
  readonly footer?: InspectionTableFooter | undefined;
}

/** A remark under a row's cells. */
export interface InspectionTableFooter {
  readonly remark: string;
  /** What stands in the first column, which the remark then leaves free. Without it the remark takes the whole width. */
  readonly lead?: string | undefined;
}
