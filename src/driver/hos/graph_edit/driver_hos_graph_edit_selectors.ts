/** The edit of the log that the driver is making. Its fields hold the clean value until he sets them. */

import { createSelector, selectState } from '#core/store/selectors.ts';
import { rangeOfForm } from '#driver/hos/graph_edit/edit_range.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import { selectField } from '#frame/forms/forms_selectors.ts';
import { WAITING_TIME_ID } from '#hos_rules/duty_status_constants.ts';

/**
 * The clean value means that no start has been set, so a reader must not take the result for a
 * number unchecked.
 */
export const selectDriverHosGraphEditStartTimeMs = selectField(
  'selectDriverHosGraphEditStartTimeMs',
  'driverHosGraphEdit.startTimeMs',
  cleanFormValue,
);
/**
 * Paired with the start in the range below, which needs both.
 */
export const selectDriverHosGraphEditEndTimeMs = selectField(
  'selectDriverHosGraphEditEndTimeMs',
  'driverHosGraphEdit.endTimeMs',
  cleanFormValue,
);
/**
 * Also decides whether a remark is needed: only WAITING_TIME_ID lifts that requirement.
 */
export const selectDriverHosGraphEditDutyStatusId = selectField(
  'selectDriverHosGraphEditDutyStatusId',
  'driverHosGraphEdit.dutyStatusId',
  cleanFormValue,
);
export const selectDriverHosGraphEditRemark = selectField(
  'selectDriverHosGraphEditRemark',
  'driverHosGraphEdit.remark',
  cleanFormValue,
);
/**
 * The place as entered in the form, separate from the recorded position, which the slice holds.
 */
export const selectDriverHosGraphEditManualLocation = selectField(
  'selectDriverHosGraphEditManualLocation',
  'driverHosGraphEdit.manualLocation',
  cleanFormValue,
);
/** Absent where the edit began at a log without a vehicle. */
export const selectDriverHosGraphEditVehicleName = selectField(
  'selectDriverHosGraphEditVehicleName',
  'driverHosGraphEdit.vehicleName',
  cleanFormValue,
);

/** 49 CFR 395.30(c)(2) asks for a note with each edit. */
export const selectDriverHosGraphEditRemarkRequired = createSelector(
  'selectDriverHosGraphEditRemarkRequired',
  selectDriverHosGraphEditDutyStatusId,
  (dutyStatus) => dutyStatus !== WAITING_TIME_ID,
);

/** Absent until both ends are set. */
export const selectDriverHosGraphEditRange = createSelector(
  'selectDriverHosGraphEditRange',
  selectDriverHosGraphEditStartTimeMs,
  selectDriverHosGraphEditEndTimeMs,
  rangeOfForm,
);

/**
 * The part of the edit that is not a form field. The selectors below each pick one value from it,
 * so a change to one field of the slice leaves the results of the others equal.
 */
export const selectDriverHosGraphEditState = createSelector(
  'selectDriverHosGraphEditState',
  selectState,
  (state) => state.driverHosGraphEdit,
);

/**
 * Taken from the log when an existing one is opened, and false for a new one.
 */
export const selectDriverHosGraphEditIsAutoDutyLog = createSelector(
  'selectDriverHosGraphEditIsAutoDutyLog',
  selectDriverHosGraphEditState,
  ({ isAutoDutyLog }) => isAutoDutyLog,
);

/**
 * Undefined for a new log, and also for an existing log that was opened without a recorded
 * position.
 */
export const selectDriverHosGraphEditLogGpsLocation = createSelector(
  'selectDriverHosGraphEditLogGpsLocation',
  selectDriverHosGraphEditState,
  ({ gpsLocation }) => gpsLocation,
);

/**
 * The list last set. It survives the opening of another log, so until the next result arrives it
 * can still describe the edit before.
 */
export const selectDriverHosGraphEditViolations = createSelector(
  'selectDriverHosGraphEditViolations',
  selectDriverHosGraphEditState,
  ({ violations }) => violations,
);

/**
 * The time of the latest change that still waits for a recalculation. Undefined means that none is
 * waiting, not that the calculation has finished, since the mark is cleared when the command
 * starts.
 */
export const selectDriverHosGraphEditViolationInvalidatedAt = createSelector(
  'selectDriverHosGraphEditViolationInvalidatedAt',
  selectDriverHosGraphEditState,
  ({ violationInvalidatedAt }) => violationInvalidatedAt,
);

/**
 * Empty from the opening of an edit until a result is set, so an empty list does not prove that
 * the edit has been checked for conflicts.
 */
export const selectDriverHosGraphEditConflictLogs = createSelector(
  'selectDriverHosGraphEditConflictLogs',
  selectDriverHosGraphEditState,
  ({ conflictLogs }) => conflictLogs,
);
