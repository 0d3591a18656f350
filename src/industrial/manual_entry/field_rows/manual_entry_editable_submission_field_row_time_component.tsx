/*
 * Shows a time of day that is picked in a 24-hour picker. The form holds it as milliseconds by the
 * clock's hands, while the picker works with instants, so `instantOfToday` converts on the way in
 * and `msOnWallClock` on the way back. The two have to stay each other's inverse for whole
 * minutes, or a time would shift whenever it is confirmed again.
 */
import { globalShowDateTimePicker } from '#alerts/date_time_picker/date_time_picker_actions.ts';
import type { DateTimePickerOptions } from '#alerts/date_time_picker/date_time_picker_types.ts';
import { wallClockAt } from '#core/time/date_time.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { wallClockInstantMs } from '#core/time/wall_clock_instants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { fieldRowMocks } from '#industrial/manual_entry/field_rows/field_row_mocks.ts';
import type { ManualEntryFieldRowProps } from '#industrial/manual_entry/field_rows/field_row_types.ts';
import { PickedValueField } from '#industrial/manual_entry/field_rows/picked_value_field.tsx';
import { formatTimeOfDay } from '#industrial/manual_entry/manual_entry_fields.ts';

interface Props extends ManualEntryFieldRowProps {
  readonly onGlobalShowDateTimePicker: (options: DateTimePickerOptions) => void;
}

function ManualEntryEditableSubmissionFieldRowTime(props: Props) {
  const { fieldName, fieldValue, dataInputId, onChange, onGlobalShowDateTimePicker } = props;
  // A missing value counts as 0, for which the field stays empty and the picker gets no
  // preselected time.
  const msAfterMidnight = Number(fieldValue ?? 0);
  return (
    <PickedValueField
      name={fieldName}
      onPress={() =>
        onGlobalShowDateTimePicker({
          mode: 'time',
          is24Hour: true,
          headerTextIos: fieldName,
          selectedMs: msAfterMidnight ? instantOfToday(msAfterMidnight) : undefined,
          onConfirm: (pickedMs) => onChange(msOnWallClock(pickedMs)),
        })
      }
      testID={`manual-entry-field-${dataInputId}`}
      value={msAfterMidnight ? formatTimeOfDay(msAfterMidnight) : ''}
    />
  );
}

// Times go by the hands of the clock: on a day on which it is changed, noon isn't twelve hours after midnight.

function instantOfToday(msAfterMidnight: number): number {
  const nowMs = deviceNow();
  // 06:30 is held as 23,400,000: divided by 3,600,000 and rounded down it gives hour 6, and the
  // remaining 1,800,000 give minute 30.
  const hour = Math.floor(msAfterMidnight / MILLISECONDS_IN_HOUR);
  const minute = Math.floor((msAfterMidnight % MILLISECONDS_IN_HOUR) / MILLISECONDS_IN_MINUTE);
  // Today's date comes from the current wall clock, and only hour and minute are replaced. Adding
  // the milliseconds to midnight would give 07:30 instead of 06:30 on a day whose clock went
  // forward an hour in the night.
  return wallClockInstantMs({ ...wallClockAt(nowMs), hour, minute }, undefined, nowMs);
}

/**
 * Keeps hour and minute only, so seconds and the date of the picked instant are dropped.
 */
function msOnWallClock(ms: number): number {
  const { hour, minute } = wallClockAt(ms);
  return hour * MILLISECONDS_IN_HOUR + minute * MILLISECONDS_IN_MINUTE;
}

export const ManualEntryEditableSubmissionFieldRowTimeComponent = makeConnectedComponent({
  name: 'ManualEntryEditableSubmissionFieldRowTime',
  component: ManualEntryEditableSubmissionFieldRowTime,
  selectors: {},
  mapDispatchToProps: { onGlobalShowDateTimePicker: globalShowDateTimePicker },
  mocks: {
    ...fieldRowMocks,
    fieldName: ['Round started at'],
    fieldType: ['Time'],
    fieldValue: [6.5 * MILLISECONDS_IN_HOUR, undefined],
  },
});
