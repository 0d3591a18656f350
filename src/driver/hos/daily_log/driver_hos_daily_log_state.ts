/** Whether the daily log shows the day as it is, or as it will be once the co-driver approves a swap. */
export const DriverHosDailyLogPendingChangesView = { Before: 0, After: 1 } as const;
export type DriverHosDailyLogPendingChangesView =
  (typeof DriverHosDailyLogPendingChangesView)[keyof typeof DriverHosDailyLogPendingChangesView];

export interface DriverHosDailyLogState {
  /** The violation that is highlighted on the chart. */
  readonly selectedViolationKey?: string | undefined;
  readonly pendingChangesView?: DriverHosDailyLogPendingChangesView | undefined;
}

export const initialDriverHosDailyLogState: DriverHosDailyLogState = Object.freeze({});

export const mockDriverHosDailyLogState: DriverHosDailyLogState = {
  pendingChangesView: DriverHosDailyLogPendingChangesView.Before,
};
