import { StyleSheet } from 'react-native';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { GlobalTextInputProps } from '#design_system/text_inputs/text_inputs_types.ts';
import { colors } from '#design_system/themes/colors_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { LabelledField } from '#industrial/manual_entry/field_rows/labelled_field.tsx';

interface PickedValueFieldProps extends Pick<GlobalTextInputProps, 'IconRight' | 'iconRightOnPress'> {
  readonly name: string;
  readonly value: string;
  readonly onPress: () => void;
  readonly testID: string;
}

/** A value that nobody types: a press opens its picker. */
export function PickedValueField({ name, value, onPress, testID, ...icon }: PickedValueFieldProps) {
  return (
    <LabelledField name={name}>
      <GlobalTouchableComponent accessibilityLabel={name} onPress={onPress} testID={testID}>
        <GlobalTextInputComponent {...icon} disabled inputStyle={styles.text} value={value} />
      </GlobalTouchableComponent>
    </LabelledField>
  );
}

const styles = StyleSheet.create({ text: { color: colors.black } });
