/*
 * Lets the driver mark the inspection as pre-trip or post-trip with two buttons side by side. The
 * choice lives in the store: makeOption compares it with each option to set the selected state,
 * and a press dispatches the next value.
 */
import { GlobalAdjacentRadioButtonsComponent } from '#design_system/choice_inputs/global_adjacent_radio_buttons_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { driverSetDvirInspectionType } from '#driver/dvirs/form/dvir_form_actions.ts';
import { selectDriverDvirFormInspectionType } from '#driver/dvirs/form/dvir_form_selectors.ts';
import { selectDriverDvirOrgHasDvirPrePostEnforced } from '#driver/dvirs/form/dvir_settings_selectors.ts';
import { DvirInspectionType } from '#driver/dvirs/model/dvir_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends TranslateProps {
  /**
   * Untyped is a value of its own and not undefined; with it, neither button is selected.
   */
  readonly inspectionType: DvirInspectionType;
  /**
   * Only marks the header as required. The driver can still clear the choice here.
   */
  readonly inspectionTypeRequired: boolean;
  readonly onChooseInspectionType: (inspectionType: DvirInspectionType) => void;
}

function DriverDvirFormInspectionType({
  inspectionType,
  inspectionTypeRequired,
  onChooseInspectionType,
  translate,
}: Props) {
  // The name serves as enum member, translation id and test id at once: 'preTrip' yields
  // dvir-label-preTrip and driver-dvir-preTrip. Renaming a member therefore means changing its
  // translation key too.
  const makeOption = (name: 'preTrip' | 'postTrip') => {
    const selected = inspectionType === DvirInspectionType[name];
    return {
      textTranslatorId: `dvir-label-${name}`,
      selected,
      // Unlike a usual radio button, a second press clears the choice. With preTrip selected,
      // pressing preTrip sends untyped, while pressing postTrip sends postTrip.
      onPress: () => onChooseInspectionType(selected ? DvirInspectionType.untyped : DvirInspectionType[name]),
      testID: `driver-dvir-${name}`,
    };
  };
  return (
    <>
      <GlobalSectionHeaderComponent
        required={inspectionTypeRequired}
        title={translate('dvir-label-chooseInspectionType')}
      />
      <GlobalAdjacentRadioButtonsComponent leftOptions={makeOption('preTrip')} rightOptions={makeOption('postTrip')} />
    </>
  );
}

export const DriverDvirFormInspectionTypeComponent = makeConnectedComponent({
  name: 'DriverDvirFormInspectionType',
  component: withTranslate(DriverDvirFormInspectionType),
  selectors: {
    inspectionType: selectDriverDvirFormInspectionType,
    inspectionTypeRequired: selectDriverDvirOrgHasDvirPrePostEnforced,
  },
  mapDispatchToProps: { onChooseInspectionType: driverSetDvirInspectionType },
  mocks: {
    inspectionType: [DvirInspectionType.preTrip, DvirInspectionType.untyped],
    inspectionTypeRequired: [false, true],
  },
});
