/*
 * Shows the location of the log being edited, in one of two forms. With a recorded location it is
 * a disabled row that explains itself in an alert when pressed; without one it is a text input
 * whose result goes to the store and comes back as manualLocation. The recorded location takes
 * precedence, even if a manual one is also present.
 */
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import {
  selectDriverHosGraphEditLogGpsLocation,
  selectDriverHosGraphEditManualLocation,
} from '#driver/hos/graph_edit/driver_hos_graph_edit_selectors.ts';
import { changeDriverHosGraphEditManualLocation } from '#driver/hos_pages/graph_edit/graph_edit_form_actions.ts';
import { GlobalInputRowComponent } from '#driver/input_pages/global_input_row_component.tsx';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  readonly gpsLocation: string | undefined;
  /**
   * May be cleanFormValue, which the input gets as an empty string.
   */
  readonly manualLocation: string;
  readonly onChangeLocation: (location: string) => void;
  /**
   * The parameter type is read off the action creator, so the alert built below has to follow its
   * signature.
   */
  readonly showAlert: (alert: Parameters<typeof globalEnqueueBaseBlockingAlert>[0]) => void;
}

/**
 * Shared by both forms of the row, so a test finds the row whichever one is rendered.
 */
const testID = 'driver-hos-graph-edit-location-row';

/** The driver may name a place only where the device has recorded none. */
function DriverHosGraphEditLocationRow({ gpsLocation, manualLocation, onChangeLocation, showAlert, translate }: Props) {
  const label = translate('reusable-noun-location');
  // Tests for truth, so an empty string leads to the input just as undefined does. '1.2 mi NW
  // Reno, NV' gives the disabled row with that text under its label.
  if (gpsLocation) {
    const explain = () =>
      showAlert({
        title: translate('hos-message-unableToEditLocation-4'),
        primaryButtonText: translate('reusable-interjection-okAllCaps'),
        dismissOnPressMask: true,
      });
    return (
      <GlobalRowComponent
        disabled
        header={label}
        onDisabledPress={explain}
        subheaders={[gpsLocation]}
        testID={testID}
      />
    );
  }
  // The input asks for 5 to 255 characters: 'Reno' has 4 and falls short, 'Reno, NV' has 8 and
  // fits.
  return (
    <GlobalInputRowComponent
      inputType="text"
      label={label}
      onComplete={onChangeLocation}
      submitButtonText={translate('reusable-verb-save')}
      testID={testID}
      textFormDetails={{
        placeholder: translate('reusable-placeholder-startTyping'),
        characterLimit: 255,
        characterMin: 5,
      }}
      value={manualLocation === cleanFormValue ? '' : manualLocation}
    />
  );
}

export const DriverHosGraphEditLocationRowComponent = makeConnectedComponent({
  name: 'DriverHosGraphEditLocationRow',
  component: withTranslate(DriverHosGraphEditLocationRow),
  selectors: {
    gpsLocation: selectDriverHosGraphEditLogGpsLocation,
    manualLocation: selectDriverHosGraphEditManualLocation,
  },
  mapDispatchToProps: {
    onChangeLocation: changeDriverHosGraphEditManualLocation,
    showAlert: globalEnqueueBaseBlockingAlert,
  },
  mocks: { gpsLocation: [undefined, '1.2 mi NW Reno, NV'], manualLocation: ['Reno, NV', cleanFormValue] },
});
