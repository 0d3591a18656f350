import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextAreaComponent } from '#design_system/text_inputs/global_text_area_component.tsx';
import { screenKeyboard } from '#device/input/keyboard.ts';
import { driverCancelPendingVehicle } from '#driver/vehicles/vehicle_pages_actions.ts';
import { driverLocationBasedVehicleSelectionSubmitFeedback } from '#driver/vehicles/vehicle_selection_actions.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import { selectDriverLocationBasedVehicleSelectionFeedbackText } from '#frame/forms/forms_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  readonly text: string;
  readonly onChangeText: (text: string) => void;
  readonly onBack: () => void;
  readonly onSubmit: (text: string) => void;
}

/** Where only near vehicles may be picked, the driver explains here why he takes one that doesn't seem to be. */
function DriverLocationBasedVehicleSelectionFeedbackPage({ text, onChangeText, onBack, onSubmit, translate }: Props) {
  const submit = () => {
    screenKeyboard.current.dismiss();
    onSubmit(text);
  };
  return (
    <GlobalPageComponent testID="DriverLocationBasedVehicleSelectionFeedbackPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={onBack}
        rightButton={translate('reusable-adj-done')}
        rightButtonDisabled={text.trim() === ''}
        rightButtonOnPress={submit}
        title={translate('reusable-feedback-leaveComment')}
      />
      <GlobalKeyboardAvoidingViewComponent>
        <GlobalTextAreaComponent
          autoFocus
          onChange={onChangeText}
          placeholder={translate('location-based-vehicle-selection-feedback-placeholder')}
          testID="driver-vehicle-selection-feedback"
          value={text}
        />
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

export const DriverLocationBasedVehicleSelectionFeedbackPageComponent = makeConnectedComponent({
  name: 'DriverLocationBasedVehicleSelectionFeedbackPage',
  component: withTranslate(DriverLocationBasedVehicleSelectionFeedbackPage),
  selectors: { text: selectDriverLocationBasedVehicleSelectionFeedbackText },
  mapDispatchToProps: {
    onChangeText: (value: string) =>
      globalChangeField({ field: 'driverLocationBasedVehicleSelectionFeedback.text', value }),
    onBack: driverCancelPendingVehicle,
    onSubmit: driverLocationBasedVehicleSelectionSubmitFeedback,
  },
  mocks: { text: ['', 'The gateway is in the shop for repair.'] },
});
