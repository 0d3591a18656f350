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
