import {
  globalHideDateTimePicker,
  globalShowDateTimePicker,
  isHosDateTimePickerAction,
} from '#alerts/date_time_picker/date_time_picker_actions.ts';
import type { GlobalModalDateTimePickerState } from '#alerts/date_time_picker/date_time_picker_state.ts';
import { initialGlobalModalDateTimePickerState } from '#alerts/date_time_picker/date_time_picker_state.ts';
import type { DateTimePickerOptions } from '#alerts/date_time_picker/date_time_picker_types.ts';
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withActions } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';

export function globalModalDateTimePickerReducer(
  state: GlobalModalDateTimePickerState,
  action: Action,
): ReducerResult<GlobalModalDateTimePickerState> {
  if (globalResetStateOnSignout.guard(action)) return initialGlobalModalDateTimePickerState;
  // The options are the whole state: nothing of an earlier picker survives.
  if (globalShowDateTimePicker.guard(action)) return open(action.payload);
  if (isHosDateTimePickerAction(action)) return withActions(state, globalShowDateTimePicker(action.payload));
  if (globalHideDateTimePicker.guard(action)) return initialGlobalModalDateTimePickerState;
  return state;
}

function open(options: DateTimePickerOptions): GlobalModalDateTimePickerState {
  return { ...options, mode: options.mode ?? 'date', isVisible: true };
}
