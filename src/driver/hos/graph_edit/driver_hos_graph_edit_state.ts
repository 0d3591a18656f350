import type { HosEditConflictLog } from '#driver/hos/charts/chart_graphic_types.ts';
import type { Alert } from '#hos_engine/hos_engine_types.ts';

/** What belongs to an edit of the log beside the fields of its form. */
export interface DriverHosGraphEditState {
  /** The edit began at recorded driving, which can only be handed to a co-driver. */
  readonly isAutoDutyLog: boolean;
  /** Where the device recorded the edited log. */
  readonly gpsLocation?: string | undefined;
  /** The violations that the range would have after the edit, each name once. */
  readonly violations: readonly Alert[];
  readonly conflictLogs: readonly HosEditConflictLog[];
  /** Synced time of the last change that the two lists don't reflect yet. */
  readonly violationInvalidatedAt?: number | undefined;
}

export const initialDriverHosGraphEditState: DriverHosGraphEditState = Object.freeze({
  isAutoDutyLog: false,
  violations: [],
  conflictLogs: [],
});

export const mockDriverHosGraphEditState: DriverHosGraphEditState = {
  ...initialDriverHosGraphEditState,
  gpsLocation: '1.5 mi E Springfield, OR',
};
