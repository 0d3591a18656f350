import { expect, test } from 'vitest';
import {
  globalHideDateTimePicker,
  globalShowDateTimePicker,
} from '#alerts/date_time_picker/date_time_picker_actions.ts';
import { globalModalDateTimePickerReducer } from '#alerts/date_time_picker/date_time_picker_reducer.ts';
import { initialGlobalModalDateTimePickerState } from '#alerts/date_time_picker/date_time_picker_state.ts';
import { getReducedEffects, getReducedState } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';

const closed = initialGlobalModalDateTimePickerState;

test('a picker keeps nothing of the one before it', () => {
  const first = globalModalDateTimePickerReducer(closed, globalShowDateTimePicker({ mode: 'time', maximumDate: 5 }));
  const second = globalModalDateTimePickerReducer(getReducedState(first), globalShowDateTimePicker({ selectedMs: 7 }));
  expect(second).toEqual({ isVisible: true, mode: 'date', selectedMs: 7 });
  expect(globalModalDateTimePickerReducer(getReducedState(second), globalHideDateTimePicker())).toEqual(closed);
  expect(globalModalDateTimePickerReducer(getReducedState(second), globalResetStateOnSignout({}))).toEqual(closed);
});

test('a picker of the hours of service opens with its own options', () => {
  const payload = { mode: 'time', selectedMs: 7 } as const;
  const action = { ...globalShowDateTimePicker(payload), type: 'DRIVER_SHOW_GRAPH_EDIT_DATE_TIME_PICKER' };
  expect(getReducedEffects(globalModalDateTimePickerReducer(closed, action))).toMatchObject([
    { actions: [{ type: 'GLOBAL_SHOW_DATE_TIME_PICKER', payload }] },
  ]);
});
