import type { Action } from '#core/store/actions.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { isChangeOfViewingDriver } from '#driver/current_drivers/co_driver_actions.ts';
import { driverHosEditBeginExisting } from '#driver/hos/graph_edit/driver_hos_graph_edit_actions.ts';
import { prefixKeys } from '#frame/forms/form_values_selectors.ts';
import { globalChangeField, globalChangeManyFields, globalClearForm } from '#frame/forms/forms_actions.ts';
import type { FormKey } from '#frame/forms/forms_constants.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import type { FormsState } from '#frame/forms/forms_state.ts';
import { formKeys, initialFormsState } from '#frame/forms/forms_state.ts';

export function formsReducer(state: FormsState, action: Action): FormsState {
  if (globalResetStateOnSignout.guard(action)) return initialFormsState;
  // What one driver has left half filled would be saved in the name of the other.
  if (isChangeOfViewingDriver(action)) return withCleanFields(state, driverKeys);
  if (globalClearForm.guard(action)) return withCleanFields(state, prefixKeys(action.payload));
  if (globalChangeField.guard(action)) return { ...state, [action.payload.field]: action.payload.value };
  if (globalChangeManyFields.guard(action)) {
    return { ...state, ...Object.fromEntries(action.payload.map(({ field, value }) => [field, value])) };
  }
  if (driverHosEditBeginExisting.guard(action)) {
    const { startTimeMs, endTimeMs, dutyStatusId, vehicleName, manualLocation, remarks } = action.payload;
    return {
      ...withCleanFields(state, prefixKeys('driverHosGraphEdit')),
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

const driverKeys = formKeys.filter((key) => key.startsWith('driver'));

function withCleanFields(state: FormsState, keys: readonly FormKey[]): FormsState {
  return { ...state, ...Object.fromEntries(keys.map((key) => [key, cleanFormValue])) };
}
