import { expect, test } from 'vitest';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { driverHosEditBeginExisting } from '#driver/hos/graph_edit/driver_hos_graph_edit_actions.ts';
import {
  globalToggleActiveInputTextFormCheckbox,
  globalUpdateActiveInputForm,
} from '#frame/forms/active_input_form_actions.ts';
import { globalActiveInputFormReducer } from '#frame/forms/active_input_form_reducer.ts';
import { initialGlobalActiveInputFormState } from '#frame/forms/active_input_form_state.ts';
import { getValue, isDirty, prefixIsDirty } from '#frame/forms/form_values_selectors.ts';
import { globalChangeField, globalChangeManyFields, globalClearForm } from '#frame/forms/forms_actions.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import { formsReducer } from '#frame/forms/forms_reducer.ts';
import { initialFormsState, mockFormsState } from '#frame/forms/forms_state.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

test.each([
  ['feedback', ['feedback.text']],
  ['driverHosLogsTransferPage.email', ['driverHosLogsTransferPage.email.text']],
  ['driverHosLogs', []],
  ['driverTripPurposeReason.text', ['driverTripPurposeReason.text']],
])('clearing "%s" empties only what lies under it', (prefix, cleared) => {
  const forms = formsReducer(mockFormsState, globalClearForm(prefix));
  const clean = Object.entries(forms).filter(([, value]) => value === cleanFormValue);
  expect(clean.map(([key]) => key)).toEqual(cleared);
});

test('a field has its fallback until it is set; of two changes of one field the later counts', () => {
  expect(getValue('feedback.text', 'nothing', initialFormsState)).toBe('nothing');
  const forms = formsReducer(
    initialFormsState,
    globalChangeManyFields([
      { field: 'feedback.text', value: 'first' },
      { field: 'feedback.text', value: '' },
    ]),
  );
  expect(getValue('feedback.text', 'nothing', forms)).toBe('');
  expect([isDirty('feedback.text', forms), prefixIsDirty('driverFeedback', forms)]).toEqual([true, false]);
});

test('editing an existing log fills its form anew and leaves the others', () => {
  const log = { startTimeMs: 1, endTimeMs: 2, dutyStatusId: OFF_DUTY_ID, isAutoDutyLog: false };
  const before = formsReducer(mockFormsState, globalChangeField({ field: 'feedback.text', value: 'half a sentence' }));
  const forms = formsReducer(
    before,
    driverHosEditBeginExisting({ ...log, isRemarkOnlyLog: false, remarks: [], manualLocation: null }),
  );
  expect(forms).toEqual({
    ...before,
    'driverHosGraphEdit.dutyStatusId': 0,
    'driverHosGraphEdit.startTimeMs': 1,
    'driverHosGraphEdit.endTimeMs': 2,
    'driverHosGraphEdit.manualLocation': cleanFormValue,
    'driverHosGraphEdit.remark': cleanFormValue,
    'driverHosGraphEdit.vehicleName': undefined,
    'driverHosTeamDriverSwap.startTimeMs': 1,
    'driverHosTeamDriverSwap.endTimeMs': 2,
  });
});

test('an input page starts from nothing but its own description', () => {
  const described = { ...initialGlobalActiveInputFormState, name: 'Old', textFormDetails: { checked: true } };
  let form = globalActiveInputFormReducer(described, globalUpdateActiveInputForm({ value: '5' }));
  expect(form).toEqual({ ...initialGlobalActiveInputFormState, value: '5' });
  form = globalActiveInputFormReducer(form, globalToggleActiveInputTextFormCheckbox());
  expect(form.textFormDetails).toEqual({ multiline: false, checked: true });
  form = globalActiveInputFormReducer(form, globalToggleActiveInputTextFormCheckbox());
  expect(form.textFormDetails?.checked).toBe(false);
  expect(globalActiveInputFormReducer(form, globalResetStateOnSignout({}))).toBe(initialGlobalActiveInputFormState);
});
