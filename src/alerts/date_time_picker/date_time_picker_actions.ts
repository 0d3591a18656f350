import type { DateTimePickerOptions } from '#alerts/date_time_picker/date_time_picker_types.ts';
import type { Action } from '#core/store/actions.ts';
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';

export const globalShowDateTimePicker = makeSimpleActionCreator<DateTimePickerOptions>('GLOBAL_SHOW_DATE_TIME_PICKER');
export const globalHideDateTimePicker = makePayloadlessActionCreator('GLOBAL_HIDE_DATE_TIME_PICKER');

/** Pickers whose options hours of service build from the store, in the shape of the action above. */
const hosPickerTypes: ReadonlySet<string> = new Set([
  'DRIVER_SHOW_GRAPH_EDIT_DATE_TIME_PICKER',
  'DRIVER_SHOW_TEAM_DRIVER_SWAP_DATE_TIME_PICKER',
  'DRIVER_HOS_EXEMPTION_CLAIM_EVENT_EDIT_DATE_TIME_PICKER',
]);

export function isHosDateTimePickerAction(action: { readonly type: string }): action is Action<DateTimePickerOptions> {
  return hosPickerTypes.has(action.type);
}
