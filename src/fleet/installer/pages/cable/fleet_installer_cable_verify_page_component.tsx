/*
 * Shows the recommended cable and lets the installer confirm it, reject it or go back. The
 * recommendations, device model, tachograph flag and screen size come from the store and go
 * through `makeCableLayout`, which returns both the page's contents and the string for the
 * checklist. Submitting passes that string to the confirm action, so the page itself holds no
 * state and decides nothing about cables.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { CableId } from '#fleet/installer/cables/cable_constants.ts';
import {
  selectFleetInstallerCableRecommendations,
  selectFleetInstallerDeviceIsTr90,
  selectFleetInstallerTachographCapabilities,
} from '#fleet/installer/device_details_selectors.ts';
import { fleetInstallerConfirmCable, fleetInstallerSelectWrongCable } from '#fleet/installer/installer_actions.ts';
import type { CableLayoutInputs } from '#fleet/installer/pages/cable/cable_layouts.tsx';
import { makeCableLayout } from '#fleet/installer/pages/cable/cable_layouts.tsx';
import { FleetInstallerInputPage } from '#fleet/installer/pages/frame/fleet_installer_input_page.tsx';
import { fleetInstallerCommonStyles } from '#fleet/installer/pages/frame/installer_styles_constants.ts';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import { mockAppLayouts } from '#frame/phone/app_layout_listener_state.ts';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends CableLayoutInputs {
  /**
   * Receives the string chosen by the layout, which may be a label, a raw SKU or the fixed RP1226
   * text, so its format depends on the branch taken.
   */
  readonly onConfirmCable: (cable: string) => void;
  readonly onWrongCable: () => void;
  readonly onGoBack: () => void;
}

function FleetInstallerCableVerifyPage(props: Props) {
  // `cable` and `content` are taken out because the input page gets them in another form; the rest
  // is spread onto it unchanged. The button for a wrong cable gets its handler only when there is
  // a recommendation to reject.
  const { content, cable, ...texts } = makeCableLayout(props);
  const { bodyContainer, bodyPadding } = fleetInstallerCommonStyles[props.theme];
  return (
    <FleetInstallerInputPage
      {...texts}
      inputNode={<GlobalViewComponent style={[bodyContainer, bodyPadding]}>{content}</GlobalViewComponent>}
      onGoBack={props.onGoBack}
      onSubmit={() => props.onConfirmCable(cable)}
      secondaryButtonLabel={props.translate('fleet-installer-wrong-cable-label')}
      secondaryButtonOnPress={props.cableRecommendations.length > 0 ? props.onWrongCable : undefined}
    />
  );
}

/**
 * Supplies the vehicle fields that a recommendation must have, so each mock below adds just its
 * cable.
 */
const mockVehicle = { make: 'Corvid', model: 'Longhaul 680', year: 2022 };

/**
 * The four mocked recommendation lists reach every layout: the first gives the single-cable or the
 * tachograph page depending on the flag, the second RP1226, the third the three-cable text, and
 * the empty one the no-match page.
 */
export const FleetInstallerCableVerifyPageComponent = makeConnectedComponent({
  name: 'FleetInstallerCableVerifyPage',
  component: withTranslate(withTheme(FleetInstallerCableVerifyPage)),
  selectors: {
    cableRecommendations: selectFleetInstallerCableRecommendations,
    appLayout: selectGlobalAppLayout,
    tachographCapabilities: selectFleetInstallerTachographCapabilities,
    isTr90: selectFleetInstallerDeviceIsTr90,
  },
  mapDispatchToProps: {
    onConfirmCable: fleetInstallerConfirmCable,
    onWrongCable: fleetInstallerSelectWrongCable,
    onGoBack: popNavigationCallback,
  },
  mocks: {
    cableRecommendations: [
      [{ ...mockVehicle, cableId: 1, cableSku: 'WRH-TR-MTQ-Q5' }],
      [{ ...mockVehicle, cableId: CableId.rp1226, cableSku: 'WRH-TR-MSU' }],
      ['WRH-TR-MZK', 'WRH-TR-MLW', 'EQV-MJE'].map((cableSku) => ({ ...mockVehicle, cableId: CableId.bySku, cableSku })),
      [],
    ],
    appLayout: mockAppLayouts,
    tachographCapabilities: [false, true],
    isTr90: [false, true],
  },
});
