import { StyleSheet } from 'react-native';
import { deviceNow } from '#core/time/synced_clock.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalTextInputComponent } from '#design_system/text_inputs/global_text_input_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { InputPageFrame } from '#driver/input_pages/input_page_frame.tsx';
import { mockDriverOdometerEditPageState } from '#driver/odometer/driver_odometer_edit_page_state.ts';
import { driverChangeOdometerValue, driverSubmitOdometerValue } from '#driver/odometer/odometer_actions.ts';
import { formatSubmissionDate, isStaleSubmission } from '#driver/odometer/odometer_readings.ts';
import {
  selectDriverAssignmentsManualOdometerUpdatedAt,
  selectDriverVehicleOdometerIsSubmitting,
  selectDriverVehicleOdometerParsedOdometerMeters,
  selectDriverVehicleOdometerText,
} from '#driver/odometer/odometer_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly text: string;
  /** Absent while the text is no reading. */
  readonly odometerMeters: number | undefined;
  readonly isSubmitting: boolean;
  readonly submittedAt: string | undefined;
  readonly onChangeText: (text: string) => void;
  readonly onSubmit: (odometerMeters: number) => void;
  readonly onBack: () => void;
}

function DriverOdometerEditPage(props: Props) {
  const { odometerMeters, isSubmitting, submittedAt, theme, translate } = props;
  const colors = readableColors[theme];
  return (
    <InputPageFrame
      onBack={props.onBack}
      submitButton={{
        label: { id: 'reusable-verb-save' },
        isDisabled: odometerMeters === undefined,
        isLoading: isSubmitting,
        onPress: odometerMeters === undefined ? undefined : () => props.onSubmit(odometerMeters),
        testID: 'driver-odometer-save',
      }}
      testID="DriverOdometerEditPage"
      title={translate('odometerEdit-title')}
    >
      <GlobalViewComponent style={styles.content}>
        <GlobalTextComponent fontSize="xl" fontWeight="bold" id="reusable-noun-odometer" />
        <GlobalTextComponent fontSize="regular" id="odometerEdit-description" />
        <GlobalTextInputComponent
          editable={!isSubmitting}
          keyboardType="numeric"
          onChangeText={props.onChangeText}
          spokenName={translate('reusable-noun-odometer')}
          testID="driver-odometer-input"
          value={props.text}
        />
        {submittedAt && (
          <GlobalTextComponent
            fontColor={isStaleSubmission(submittedAt, deviceNow()) ? colors.red : colors.gray800}
            fontSize="small"
            id="odometerEdit-lastSubmitted"
            variables={{ submittedDate: formatSubmissionDate(submittedAt) }}
          />
        )}
      </GlobalViewComponent>
    </InputPageFrame>
  );
}

const styles = StyleSheet.create({ content: { gap: distances.regular, padding: distances.xl } });

export const DriverOdometerEditPageComponent = makeConnectedComponent({
  name: 'DriverOdometerEditPage',
  component: withTranslate(withTheme(DriverOdometerEditPage)),
  selectors: {
    text: selectDriverVehicleOdometerText,
    odometerMeters: selectDriverVehicleOdometerParsedOdometerMeters,
    isSubmitting: selectDriverVehicleOdometerIsSubmitting,
    submittedAt: selectDriverAssignmentsManualOdometerUpdatedAt,
  },
  mapDispatchToProps: {
    onChangeText: driverChangeOdometerValue,
    onSubmit: driverSubmitOdometerValue,
    onBack: popNavigationCallback,
  },
  mocks: {
    text: [mockDriverOdometerEditPageState.odometerValue, ''],
    odometerMeters: [48_213_000, undefined],
    isSubmitting: [false, true],
    submittedAt: [undefined, '2020-05-04T12:00:00Z'],
  },
});
