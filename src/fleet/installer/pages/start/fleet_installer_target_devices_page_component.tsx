import { ScrollView } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import {
  fleetInstallerExitFlow,
  fleetInstallerNavigateToInitialTargetMainForm,
  fleetInstallerToggleTargetDevice,
} from '#fleet/installer/installer_actions.ts';
import { selectFleetInstallerTargetDevices } from '#fleet/installer/installer_selectors.ts';
import { DeviceType } from '#fleet/installer/installer_types.ts';
import { fleetInstallerCommonStyles } from '#fleet/installer/pages/frame/installer_styles_constants.ts';
import { CameraPicture, GatewayPicture } from '#fleet/installer/pictures/device_pictures.tsx';
import { selectFleetHasInstallerZulkSupport } from '#frame/feature_flags/fleet_features_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends ThemedProps, TranslateProps {
  readonly targetDevices: ReadonlySet<DeviceType>;
  /** Whether the newer gateway is offered too. */
  readonly hasZulkSupport: boolean;
  readonly onGoBack: () => void;
  readonly onConfirmSelection: () => void;
  readonly onToggleTargetDevice: (type: DeviceType) => void;
}

const pictureSize = { width: 100, height: 40 };

function FleetInstallerTargetDevicesPage(props: Props) {
  const { targetDevices, translate } = props;
  const rowOf = (type: DeviceType) =>
    ({
      style: 'check',
      selectState: targetDevices.has(type) ? 'selected' : 'unselected',
      onPress: () => props.onToggleTargetDevice(type),
      testID: `fleet-installer-target-device-row-${type}`,
    }) as const;
  return (
    <GlobalPageComponent orientationLock="portrait" testID="FleetInstallerTargetDevicesPage">
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={props.onGoBack} title="" />
      <ScrollView>
        <GlobalViewComponent style={fleetInstallerCommonStyles[props.theme].sectionHeaderContainerXl}>
          <GlobalTextComponent fontSize="xxl" fontWeight="bold" id="fleet-installer-selectDevicesHeader" />
        </GlobalViewComponent>
        <GlobalSelectableRowComponent
          {...rowOf(DeviceType.vg)}
          header={props.hasZulkSupport ? 'TR70 & 90' : 'TR70'}
          rightContent={<GatewayPicture {...pictureSize} />}
          subheaders={[translate('reusable-term-vehicleGateway')]}
        />
        <GlobalHorizontalDividerComponent inset />
        <GlobalSelectableRowComponent
          {...rowOf(DeviceType.dx5x)}
          header="DX56 & 57"
          rightContent={<CameraPicture {...pictureSize} />}
          subheaders={[translate('fleet-installer-cmDescriptionHeader')]}
        />
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'reusable-verb-select' },
          isDisabled: targetDevices.size === 0,
          onPress: props.onConfirmSelection,
          testID: 'fleet-installer-select-target-devices',
        }}
      />
    </GlobalPageComponent>
  );
}

export const FleetInstallerTargetDevicesPageComponent = makeConnectedComponent({
  name: 'FleetInstallerTargetDevicesPage',
  component: withTranslate(withTheme(FleetInstallerTargetDevicesPage)),
  selectors: { targetDevices: selectFleetInstallerTargetDevices, hasZulkSupport: selectFleetHasInstallerZulkSupport },
  mapDispatchToProps: {
    onGoBack: fleetInstallerExitFlow,
    onConfirmSelection: fleetInstallerNavigateToInitialTargetMainForm,
    onToggleTargetDevice: fleetInstallerToggleTargetDevice,
  },
  mocks: { targetDevices: [new Set([DeviceType.vg]), new Set<DeviceType>()], hasZulkSupport: [true, false] },
});
