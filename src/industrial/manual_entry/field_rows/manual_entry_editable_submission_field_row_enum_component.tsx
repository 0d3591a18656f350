/*
 * Lets the operator choose one of a field's fixed options, and chooses the first for him when the
 * field appears without a value. Both that first choice and later ones go out through `onChange`
 * and come back as `fieldValue`, so the picker shows what the parent holds.
 */
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { stylesheetFragments } from '#design_system/tokens/style_fragments_constants.ts';
import { ChoicePicker } from '#device/input/choice_picker.tsx';
import { fieldRowMocks } from '#industrial/manual_entry/field_rows/field_row_mocks.ts';
import type { ManualEntryFieldRowProps } from '#industrial/manual_entry/field_rows/field_row_types.ts';
import { LabelledField } from '#industrial/manual_entry/field_rows/labelled_field.tsx';

function ManualEntryEditableSubmissionFieldRowEnum(props: ManualEntryFieldRowProps & ThemedProps) {
  // The shared empty array stands in for missing options, so the picker doesn't get a new list at
  // each render.
  const { fieldName, fieldValue, fieldOptions = EMPTY_ARRAY, dataInputId, onChange, theme } = props;
  // biome-ignore lint/correctness/useExhaustiveDependencies: only the first look at the field chooses for the operator
  useEffect(() => {
    // With the options "Good", "Needs attention" and "Out of order", an untouched field gets
    // "Good". An empty list has no first option, so `onChange` gets undefined.
    if (!fieldValue) onChange(fieldOptions[0]);
  }, []);
  const { backgroundColor, borderRadius, fontColor } = stylesheetFragments[theme].textInput;
  // An undefined value is handed to the picker as it is: `String` would turn it into the text
  // "undefined", which is none of the options.
  return (
    <LabelledField name={fieldName}>
      <GlobalViewComponent style={[styles.box, { backgroundColor, borderRadius }]}>
        <ChoicePicker
          accessibilityLabel={fieldName}
          color={fontColor}
          onChange={onChange}
          options={fieldOptions}
          selected={fieldValue === undefined ? undefined : String(fieldValue)}
          testID={`manual-entry-field-${dataInputId}`}
        />
      </GlobalViewComponent>
    </LabelledField>
  );
}

const styles = StyleSheet.create({ box: { paddingHorizontal: distances.regular } });

export const ManualEntryEditableSubmissionFieldRowEnumComponent = makeDumbComponent<ManualEntryFieldRowProps>({
  name: 'ManualEntryEditableSubmissionFieldRowEnum',
  component: withTheme(ManualEntryEditableSubmissionFieldRowEnum),
  mocks: {
    ...fieldRowMocks,
    fieldName: ['Condition'],
    fieldType: ['Enum'],
    fieldOptions: [['Good', 'Needs attention', 'Out of order']],
    fieldValue: ['Needs attention', undefined],
  },
});
