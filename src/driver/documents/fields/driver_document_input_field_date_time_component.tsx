/*
 * Shows a document's date-and-time field as one pressable row and lets the driver change it
 * through the app-wide picker. The row keeps no state of its own: a press hands the picker the
 * current time together with the update action, and what the row shows changes only when a new
 * `field` comes in. Connecting adds the two actions and `withTheme` the theme, so a parent passes
 * just the field.
 */
import { StyleSheet } from 'react-native';
import { globalShowDateTimePicker } from '#alerts/date_time_picker/date_time_picker_actions.ts';
import type { DateTimePickerOptions } from '#alerts/date_time_picker/date_time_picker_types.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { now } from '#core/time/synced_clock.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances, heights } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { driverDocumentDateTimeFieldUpdate } from '#driver/documents/fields/document_field_actions.ts';
import { FieldFrame } from '#driver/documents/fields/field_parts.tsx';
import type { DateTimeField } from '#driver/documents/model/document_types.ts';
import { mockDocumentFields } from '#driver/documents/model/sample_documents.ts';

interface Props extends ThemedProps {
  readonly field: DateTimeField;
  readonly showPicker: (options: DateTimePickerOptions) => void;
  /**
   * Goes to the picker unwrapped as `onConfirm`, so its one argument has to stay the confirmed
   * time in milliseconds.
   */
  readonly handleDateTimeInput: (dateTimeMs: number) => void;
}

function DriverDocumentInputFieldDateTime({ field, showPicker, handleDateTimeInput, theme }: Props) {
  // Null and 0 both count as no time chosen, for the picker's starting point and for the row's
  // text alike.
  const { dateTimeMs } = field.value;
  // `now()` is read at the press, not at render, so a page left open for ten minutes still opens
  // the picker at the present time.
  const pick = () =>
    showPicker({ mode: 'datetime', is24Hour: false, selectedMs: dateTimeMs || now(), onConfirm: handleDateTimeInput });
  return (
    <FieldFrame details={field.details}>
      <GlobalTouchableComponent onPress={pick} style={styles[theme].row} testID="driver-document-date-time">
        {dateTimeMs ? (
          <GlobalTextComponent fontColor={themedColors[theme].blue} fontSize="regular">
            {formatDateTime(dateTimeMs, 'LLL')}
          </GlobalTextComponent>
        ) : (
          <GlobalTextComponent fontSize="small" id="reusable-label-select-date-and-time" />
        )}
      </GlobalTouchableComponent>
    </FieldFrame>
  );
}

const styles = createThemedObject((themed) =>
  StyleSheet.create({
    row: {
      backgroundColor: themed.gray100,
      borderRadius: borderRadii.medium,
      justifyContent: 'center',
      minHeight: heights.medium,
      paddingHorizontal: distances.regular,
    },
  }),
);

/**
 * The second mock sets the time to null, which brings up the prompt in place of a formatted date.
 */
export const DriverDocumentInputFieldDateTimeComponent = makeConnectedComponent({
  name: 'DriverDocumentInputFieldDateTime',
  component: withTheme(DriverDocumentInputFieldDateTime),
  selectors: {},
  mapDispatchToProps: { showPicker: globalShowDateTimePicker, handleDateTimeInput: driverDocumentDateTimeFieldUpdate },
  mocks: { field: [mockDocumentFields.dateTime, { ...mockDocumentFields.dateTime, value: { dateTimeMs: null } }] },
});
