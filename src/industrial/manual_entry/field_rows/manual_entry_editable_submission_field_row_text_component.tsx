/*
 * Takes free text over several lines and hands each change straight to the parent. The input is
 * controlled by `fieldValue`, so the parent has to store what `onChange` gives it, or the typing
 * won't stay.
 */
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import { fieldRowMocks } from '#industrial/manual_entry/field_rows/field_row_mocks.ts';
import type { ManualEntryFieldRowProps } from '#industrial/manual_entry/field_rows/field_row_types.ts';
import { LabelledField } from '#industrial/manual_entry/field_rows/labelled_field.tsx';

function ManualEntryEditableSubmissionFieldRowText(props: ManualEntryFieldRowProps) {
  // Nothing is filled in or validated here. A missing value is shown as an empty string, so that
  // the input stays controlled and its placeholder can appear, and a number would be shown as its
  // digits.
  const { fieldName, fieldValue, dataInputId, onChange } = props;
  return (
    <LabelledField name={fieldName}>
      <GlobalTextInputComponent
        accessibilityLabel={fieldName}
        multiline
        onChangeText={onChange}
        placeholder="Enter text here"
        testID={`manual-entry-field-${dataInputId}`}
        value={String(fieldValue ?? '')}
      />
    </LabelledField>
  );
}

export const ManualEntryEditableSubmissionFieldRowTextComponent = makeDumbComponent<ManualEntryFieldRowProps>({
  name: 'ManualEntryEditableSubmissionFieldRowText',
  component: ManualEntryEditableSubmissionFieldRowText,
  mocks: { ...fieldRowMocks, fieldName: ['Remarks'], fieldType: ['Text'], fieldValue: ['Noise from the bearing'] },
});
