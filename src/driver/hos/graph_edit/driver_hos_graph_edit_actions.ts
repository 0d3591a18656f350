/*
 * Declares the actions that carry an edit of the daily chart from opening a log to submitting it.
 * The two begin actions open the edit page, the two set actions store results in the slice, and
 * the fetch and validate actions start commands.
 */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { HosEditConflictLog } from '#driver/hos/charts/chart_graphic_types.ts';
import type { Alert } from '#hos_engine/hos_engine_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

/** The driver opens a log of the daily chart to change it. */
export const driverHosEditBeginExisting = makeSimpleActionCreator<{
  /**
   * The slice keeps only isAutoDutyLog and gpsLocation from this payload.
   */
  readonly startTimeMs: number;
  readonly endTimeMs: number;
  readonly dutyStatusId: DutyStatusId;
  readonly isAutoDutyLog: boolean;
  readonly isRemarkOnlyLog: boolean;
  /** The log's own first. */
  readonly remarks?: readonly string[] | null | undefined;
  readonly vehicleName?: string | undefined;
  readonly gpsLocation?: string | undefined;
  readonly manualLocation?: string | null | undefined;
}>('DRIVER_HOS_EDIT_BEGIN_EXISTING');

export const driverHosEditBeginNew = makePayloadlessActionCreator('DRIVER_HOS_EDIT_BEGIN_NEW');

/** The page's list of violations asks for its first content. */
export const driverHosEditFetchViolations = makePayloadlessActionCreator('DRIVER_HOS_EDIT_FETCH_VIOLATIONS');

/**
 * Replaces the whole list of violations, so an empty list clears it.
 */
export const driverHosEditSetViolations = makeSimpleActionCreator<{ readonly violations: readonly Alert[] }>(
  'DRIVER_HOS_EDIT_SET_VIOLATIONS',
);

/** A notice: it changes no slice. */
export const driverHosGraphEditViolationsEldCalculationComplete = makePayloadlessActionCreator(
  'DRIVER_HOS_GRAPH_EDIT_VIOLATIONS_ELD_CALCULATION_COMPLETE',
);

/**
 * The payload is the list itself, without a wrapping object, and it too replaces what was there.
 */
export const driverHosEditSetConflictLogs = makeSimpleActionCreator<readonly HosEditConflictLog[]>(
  'DRIVER_HOS_EDIT_SET_CONFLICT_LOGS',
);

/**
 * Carries no values, since the edited fields live in the form.
 */
export const driverHosValidateThenSubmitLogEdit = makePayloadlessActionCreator(
  'DRIVER_HOS_VALIDATE_THEN_SUBMIT_LOG_EDIT',
);
