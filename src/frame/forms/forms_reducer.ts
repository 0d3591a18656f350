import type { Action } from '#core/actions.ts';
import { globalResetStateOnSignout } from '#core/global_actions.ts';
import { driverHosEditBeginExisting } from '#driver/hos/graph_edit/driver_hos_graph_edit_actions.ts';
import { prefixKeys } from '#frame/forms/form_values_selectors.ts';
import { globalChangeField, globalChangeManyFields, globalClearForm } from '#frame/forms/forms_actions.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import type { FormsState } from '#frame/forms/forms_state.ts';
import { initialFormsState } from '#frame/forms/forms_state.ts';

export function formsReducer(state: FormsState, action: Action): FormsState {
  if (globalResetStateOnSignout.guard(action)) return initialFormsState;
  if (globalClearForm.guard(action)) return withCleanForm(state, action.payload);
  if (globalChangeField.guard(action)) return { ...state, [action.payload.field]: action.payload.value };
  if (globalChangeManyFields.guard(action)) {
    return { ...state, ...Object.fromEntries(action.payload.map(({ field, value }) => [field, value])) };
  }
  if (driverHosEditBeginExisting.guard(action)) {
    const { startTimeMs, endTimeMs, dutyStatusId, vehicleName, manualLocation, remarks } = action.payload;
    return {
      ...withCleanForm(state, 'driverHosGraphEdit'),
      'driverHosGraphEdit.vehicleName': vehicleName,
      'driverHosGraphEdit.startTimeMs': startTimeMs,
      'driverHosGraphEdit.endTimeMs': endTimeMs,
      'driverHosGraphEdit.dutyStatusId': dutyStatusId,
      'driverHosGraphEdit.manualLocation': manualLocation ?? cleanFormValue,
      'driverHosGraphEdit.remark': remarks?.[0] ?? cleanFormValue,
      'driverHosTeamDriverSwap.startTimeMs': startTimeMs,
      'driverHosTeamDriverSwap.endTimeMs': endTimeMs,
    };
  }
  return state;
}

function withCleanForm(state: FormsState, prefix: string): FormsState {
  return { ...state, ...Object.fromEntries(prefixKeys(prefix).map((key) => [key, cleanFormValue])) };
}
