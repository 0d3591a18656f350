/*
 * Builds the actions that store one value of the edit form. Each fixes the field's path under
 * driverHosGraphEdit and types its value, so components need not know the paths; the selectors
 * then bring the new value back to them.
 */
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

export const changeDriverHosGraphEditStartTimeMs = (value: number) =>
  globalChangeField({ field: 'driverHosGraphEdit.startTimeMs', value });
export const changeDriverHosGraphEditEndTimeMs = (value: number) =>
  globalChangeField({ field: 'driverHosGraphEdit.endTimeMs', value });
export const changeDriverHosGraphEditDutyStatusId = (value: DutyStatusId) =>
  globalChangeField({ field: 'driverHosGraphEdit.dutyStatusId', value });
export const changeDriverHosGraphEditRemark = (value: string) =>
  globalChangeField({ field: 'driverHosGraphEdit.remark', value });
export const changeDriverHosGraphEditManualLocation = (value: string) =>
  globalChangeField({ field: 'driverHosGraphEdit.manualLocation', value });
