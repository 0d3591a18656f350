/*
 * Asks the driver for a verdict with two adjacent buttons, safe on the left and unsafe on the
 * right, under a header marked as required. The verdict comes in from the store through the
 * selector, and a press sends the button's own verdict back as an action. No copy is kept here, so
 * the selection moves only when the store's value does.
 */
import { GlobalAdjacentRadioButtonsComponent } from '#design_system/choice_inputs/global_adjacent_radio_buttons_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { driverSetDvirFormVehicleSafety } from '#driver/dvirs/form/dvir_form_actions.ts';
import { selectDriverDvirFormVehicleSafety } from '#driver/dvirs/form/dvir_form_selectors.ts';
import { VehicleSafety } from '#driver/dvirs/model/dvir_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  readonly vehicleSafety: VehicleSafety | undefined;
  readonly onSetVehicleSafety: (vehicleSafety: VehicleSafety) => void;
}

function DriverDvirFormSafetyStatus({ vehicleSafety, onSetVehicleSafety, translate }: Props) {
  // With `vehicleSafety` undefined neither comparison holds, so no button is selected and the
  // driver has to choose. With 'unsafe' only the right one is, and it alone carries
  // `redOnSelected`.
  const makeOption = (verdict: VehicleSafety, textTranslatorId: string) => ({
    textTranslatorId,
    selected: vehicleSafety === verdict,
    redOnSelected: verdict === VehicleSafety.unsafe,
    // A press on the selected button sends the same verdict again; it does not clear it.
    onPress: () => onSetVehicleSafety(verdict),
    testID: `driver-dvir-${verdict}`,
  });
  return (
    <>
      <GlobalSectionHeaderComponent required title={translate('dvir-label-chooseSafetyStatus')} />
      <GlobalAdjacentRadioButtonsComponent
        leftOptions={makeOption(VehicleSafety.safe, 'dvir-label-safeToDrive')}
        rightOptions={makeOption(VehicleSafety.unsafe, 'reusable-adjectiveSentenceCase-unsafe')}
      />
    </>
  );
}

export const DriverDvirFormSafetyStatusComponent = makeConnectedComponent({
  name: 'DriverDvirFormSafetyStatus',
  component: withTranslate(DriverDvirFormSafetyStatus),
  selectors: { vehicleSafety: selectDriverDvirFormVehicleSafety },
  mapDispatchToProps: { onSetVehicleSafety: driverSetDvirFormVehicleSafety },
  mocks: { vehicleSafety: [undefined, VehicleSafety.safe, VehicleSafety.unsafe] },
});
