import type { FormKey } from '#frame/forms/forms_constants.ts';
import type { TranslationVariables } from '#localization/translate.ts';
import type { TranslationKey } from '#localization/translations/english.ts';

/**
 * A change of these makes an edit's violations stale. The remark, which changes with every key, means nothing to them.
 */
export const recalculatedEditFields: readonly FormKey[] = [
  'driverHosGraphEdit.startTimeMs',
  'driverHosGraphEdit.endTimeMs',
  'driverHosGraphEdit.dutyStatusId',
  'driverHosGraphEdit.manualLocation',
  'driverHosGraphEdit.vehicleName',
];

/** Why an edit of the log, or a swap with the co-driver, isn't made: the texts of the alert. */
export const editRefusals = {
  drivingWithoutVehicle: { title: 'hos-message-youNeedAVehicleForLogEditDrivingStatus' },
  drivenByCodriver: { title: 'hos-label-teamDrivingDutyStatusMutex' },
  noStatus: { title: 'hos-alerts-noDutyStatusSelected', subtitle: 'hos-prompt-dutyStatusForTimeRange' },
  noRange: { title: 'hos-alerts-timeRangeNotSelected', subtitle: 'hos-prompt-timeForDutyStatusLog' },
  noRemark: { title: 'hos-alerts-missingDescription', subtitle: 'hos-prompt-describeEdit' },
  shortRemark: { title: 'hos-alerts-descriptionTooShort', subtitle: 'hos-error-descriptionMinChars' },
  pendingSwap: { title: 'hos-alerts-teamDriverEditConflict', subtitle: 'hos-error-teamDriverEditConflict' },
  codriverNotReady: {
    title: 'hos-alerts-teamDriverSwapCodriverActionNeeded',
    subtitle: 'hos-error-teamDriverSwapCodriverActionNeeded',
  },
  swapNotSent: { title: 'hos-alerts-teamDriverSwapFailed', subtitle: 'reusable-message-checkConnectivity' },
} as const satisfies Record<string, EditRefusalTexts>;

export interface EditRefusalTexts {
  readonly title: TranslationKey;
  readonly variables?: TranslationVariables;
  readonly subtitle?: TranslationKey;
}
