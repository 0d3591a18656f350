/*
 * Shows a date that the operator picks rather than types, and fills in the current date when the
 * field first appears without a value and hasn't been entered. What leaves through `onChange` is
 * formatted text, both from that first fill and from the picker, and clearing sends an empty
 * string. The text comes back as `fieldValue`, since the component keeps no state of its own.
 */
import { useEffect } from 'react';
import { globalShowDateTimePicker } from '#alerts/date_time_picker/date_time_picker_actions.ts';
import type { DateTimePickerOptions } from '#alerts/date_time_picker/date_time_picker_types.ts';
import { formatDateTime, readDateTime } from '#core/time/date_time.ts';
import { now } from '#core/time/synced_clock.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { fieldRowMocks } from '#industrial/manual_entry/field_rows/field_row_mocks.ts';
import type { ManualEntryFieldRowProps } from '#industrial/manual_entry/field_rows/field_row_types.ts';
import { PickedValueField } from '#industrial/manual_entry/field_rows/picked_value_field.tsx';

/**
 * The callback is bound by `mapDispatchToProps` below, so a parent passes the field row props
 * only.
 */
interface Props extends ManualEntryFieldRowProps {
  readonly onGlobalShowDateTimePicker: (options: DateTimePickerOptions) => void;
}

/**
 * One pattern writes the text and reads it back, so "January 2, 2019" opens the picker on that
 * day. If it changes, texts already stored in the old form may no longer be read, and the picker
 * then falls back to the current time.
 */
const DATE_PATTERN = 'MMMM D, YYYY';

function ManualEntryEditableSubmissionFieldRowDate(props: Props) {
  const { fieldName, fieldValue, isEntered, dataInputId, onChange, onGlobalShowDateTimePicker } = props;
  // biome-ignore lint/correctness/useExhaustiveDependencies: only the first look at the field fills in the date
  useEffect(() => {
    // A date that was cleared stays so when the operator comes back from the confirmation.
    if (!fieldValue && !isEntered) onChange(formatDateTime(now(), DATE_PATTERN));
  }, []);
  const text = String(fieldValue ?? '');
  return (
    <PickedValueField
      name={fieldName}
      onClear={fieldValue === '' ? undefined : () => onChange('')}
      onPress={() =>
        onGlobalShowDateTimePicker({
          mode: 'date',
          headerTextIos: fieldName,
          // The text may have been written in another language.
          selectedMs: (text && readDateTime(text, DATE_PATTERN)) || now(),
          onConfirm: (pickedMs) => onChange(formatDateTime(pickedMs, DATE_PATTERN)),
        })
      }
      testID={`manual-entry-field-${dataInputId}`}
      value={text}
    />
  );
}

export const ManualEntryEditableSubmissionFieldRowDateComponent = makeConnectedComponent({
  name: 'ManualEntryEditableSubmissionFieldRowDate',
  component: ManualEntryEditableSubmissionFieldRowDate,
  selectors: {},
  mapDispatchToProps: { onGlobalShowDateTimePicker: globalShowDateTimePicker },
  mocks: {
    ...fieldRowMocks,
    fieldName: ['Last service'],
    fieldType: ['Date'],
    fieldValue: ['January 2, 2019', undefined],
  },
});
