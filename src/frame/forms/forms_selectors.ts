import { createSelector, selectState } from '#core/store/selectors.ts';
import { getValue } from '#frame/forms/form_values_selectors.ts';
import type { FormKey } from '#frame/forms/forms_constants.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';

export const selectGlobalForms = createSelector('selectGlobalForms', selectState, (state) => state.forms);

export function selectField<K extends FormKey, const F>(name: string, key: K, fallback: F) {
  return createSelector(name, selectGlobalForms, (forms) => getValue(key, fallback, forms));
}

export const selectFleetFeedbackFormText = selectField('selectFleetFeedbackFormText', 'feedback.text', '');
export const selectDriverHosExemptionAdditionalRemarkText = selectField(
  'selectDriverHosExemptionAdditionalRemarkText',
  'driverHosExemption.additionalRemark',
  '',
);
export const selectDriverHosTransferLogsEmailFormText = selectField(
  'selectDriverHosTransferLogsEmailFormText',
  'driverHosLogsTransferPage.email.text',
  '',
);
export const selectDriverHosTransferLogsEmailSenderFormText = selectField(
  'selectDriverHosTransferLogsEmailSenderFormText',
  'driverHosLogsTransferPage.emailSender.text',
  '',
);
export const selectDriverHosTransferLogsCommentsFormText = selectField(
  'selectDriverHosTransferLogsCommentsFormText',
  'driverHosLogsTransferPage.comments.text',
  '',
);
export const selectDriverFeedbackFormText = selectField('selectDriverFeedbackFormText', 'driverFeedback.text', '');
export const selectDriverWizardFeedbackFormText = selectField(
  'selectDriverWizardFeedbackFormText',
  'driverWizardFeedback.text',
  '',
);
export const selectDriverLocationBasedVehicleSelectionFeedbackText = selectField(
  'selectDriverLocationBasedVehicleSelectionFeedbackText',
  'driverLocationBasedVehicleSelectionFeedback.text',
  '',
);
export const selectDriverDvirInspectionSearchQuery = selectField(
  'selectDriverDvirInspectionSearchQuery',
  'dvirInspection.searchQuery',
  cleanFormValue,
);
export const selectDriverWebviewHosCalcsHasThrownReason = selectField(
  'selectDriverWebviewHosCalcsHasThrownReason',
  'webviewHosCalcs.hasThrownReason',
  cleanFormValue,
);
export const selectDriverWebviewHosCalcsRpcSuccessCount = selectField(
  'selectDriverWebviewHosCalcsRpcSuccessCount',
  'webviewHosCalcs.rpcSuccessCount',
  0,
);
