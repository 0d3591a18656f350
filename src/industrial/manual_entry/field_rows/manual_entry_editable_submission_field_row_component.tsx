import type { ComponentType } from 'react';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { fieldRowMocks } from '#industrial/manual_entry/field_rows/field_row_mocks.ts';
import type { ManualEntryFieldRowProps } from '#industrial/manual_entry/field_rows/field_row_types.ts';
import { ManualEntryEditableSubmissionFieldRowBooleanComponent } from '#industrial/manual_entry/field_rows/manual_entry_editable_submission_field_row_boolean_component.tsx';
import { ManualEntryEditableSubmissionFieldRowDateComponent } from '#industrial/manual_entry/field_rows/manual_entry_editable_submission_field_row_date_component.tsx';
import { ManualEntryEditableSubmissionFieldRowEnumComponent } from '#industrial/manual_entry/field_rows/manual_entry_editable_submission_field_row_enum_component.tsx';
import { ManualEntryEditableSubmissionFieldRowNumberComponent } from '#industrial/manual_entry/field_rows/manual_entry_editable_submission_field_row_number_component.tsx';
import { ManualEntryEditableSubmissionFieldRowTextComponent } from '#industrial/manual_entry/field_rows/manual_entry_editable_submission_field_row_text_component.tsx';
import { ManualEntryEditableSubmissionFieldRowTimeComponent } from '#industrial/manual_entry/field_rows/manual_entry_editable_submission_field_row_time_component.tsx';
import { ManualEntryFieldType } from '#industrial/manual_entry/manual_entry_types.ts';

const editors = new Map<string, ComponentType<ManualEntryFieldRowProps>>([
  [ManualEntryFieldType.text, ManualEntryEditableSubmissionFieldRowTextComponent],
  [ManualEntryFieldType.boolean, ManualEntryEditableSubmissionFieldRowBooleanComponent],
  [ManualEntryFieldType.enum, ManualEntryEditableSubmissionFieldRowEnumComponent],
  [ManualEntryFieldType.number, ManualEntryEditableSubmissionFieldRowNumberComponent],
  [ManualEntryFieldType.date, ManualEntryEditableSubmissionFieldRowDateComponent],
  [ManualEntryFieldType.time, ManualEntryEditableSubmissionFieldRowTimeComponent],
]);

/** The editor for a field's type; a type that this program doesn't know takes no room. */
function ManualEntryEditableSubmissionFieldRow(props: ManualEntryFieldRowProps) {
  const Editor = editors.get(props.fieldType);
  return Editor ? <Editor key={`${props.fieldName}-${props.dataInputId}`} {...props} /> : null;
}

export const ManualEntryEditableSubmissionFieldRowComponent = makeDumbComponent<ManualEntryFieldRowProps>({
  name: 'ManualEntryEditableSubmissionFieldRow',
  component: ManualEntryEditableSubmissionFieldRow,
  mocks: { ...fieldRowMocks, fieldName: ['Remarks'], fieldType: ['Text'], fieldValue: ['Noise from the bearing'] },
});
