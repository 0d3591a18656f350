/*
 * Draws the common look of fields whose value comes from a picker: a disabled text input inside a
 * touchable. The touchable takes the press and calls `onPress`, and the input only displays
 * `value`. The parent opens the picker and supplies the new value.
 */
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { LabelledField } from '#industrial/manual_entry/field_rows/labelled_field.tsx';

/**
 * The icon and its press handler both hang on `onClear`, so a field without it shows no cancel
 * icon.
 */
interface PickedValueFieldProps {
  readonly name: string;
  readonly value: string;
  readonly onPress: () => void;
  /** Undefined for a value that can't be taken away. */
  readonly onClear?: (() => void) | undefined;
  readonly testID: string;
}

/** A value that nobody types: a press opens its picker. */
export const PickedValueField = withTheme((props: PickedValueFieldProps & ThemedProps) => {
  const { name, value, onPress, onClear, testID, theme } = props;
  // The value is set in black explicitly, since the input is disabled only to prevent typing, not
  // because the field is out of use.
  const { black, gray800 } = themedColors[theme];
  return (
    <LabelledField name={name}>
      <GlobalTouchableComponent
        accessibilityLabel={name}
        onPress={onPress}
        spokenName={`${name} ${value}`}
        testID={testID}
      >
        <GlobalTextInputComponent
          disabled
          IconRight={onClear && <GlobalIconComponent color={gray800} name="cancel" set="MaterialIcon" />}
          iconRightOnPress={onClear}
          inputStyle={{ color: black }}
          value={value}
        />
      </GlobalTouchableComponent>
    </LabelledField>
  );
});
