import { Fragment } from 'react';
import { ScrollView } from 'react-native';
import { globalEnqueueOrgSwitcherBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalSectionHeaderComponent } from '#design_system/layout/global_section_header_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import { fleetInstallerSelectInstall } from '#fleet/installer/installer_actions.ts';
import { selectFleetInstallerInProgressInstalls } from '#fleet/installer/installer_selectors.ts';
import type { IndividualInstallState } from '#fleet/installer/installer_state.ts';
import { DeviceType } from '#fleet/installer/installer_types.ts';
import { selectFleetCurrentUserIsInstaller } from '#fleet/navigation/fleet_gate_selectors.ts';
import { selectFleetGroupOrOrgName } from '#fleet/navigation/fleet_menu_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly installs: readonly {
    readonly idx: number;
    readonly install: Pick<IndividualInstallState, 'name' | 'targetDevices'>;
  }[];
  readonly isInstaller: boolean;
  readonly orgName: string | undefined;
  readonly onGoBack: () => void;
  /** Without an index: a new one. */
  readonly onEnterInstall: (idx?: number) => void;
  readonly onOpenOrgSwitcherAlert: () => void;
}

const shortLabels: Readonly<Record<DeviceType, string>> = { vg: 'VG', dx5x: 'CM' };

/** The home page of a user who only installs, so he has his menu here and no way back. */
function FleetInstallerMultipleInstallsPage(props: Props) {
  const { installs, onEnterInstall, translate, theme } = props;
  const buttons = props.isInstaller
    ? { rightButton: '...', rightButtonOnPress: props.onOpenOrgSwitcherAlert }
    : { leftButton: '<', leftButtonOnPress: props.onGoBack };
  return (
    <GlobalPageComponent orientationLock="portrait" testID="FleetInstallerSelectInstall">
      <GlobalNavbarComponent
        {...buttons}
        subtitle={props.orgName}
        title={translate('fleet-installer-installDevices')}
      />
      <GlobalSectionHeaderComponent title={`${translate('reusable-label-in-progress')} (${installs.length})`} />
      {installs.length === 0 ? (
        <GlobalViewComponent style={centerContents}>
          <GlobalTextComponent
            fontColor={themedColors[theme].gray800}
            fontSize="regular"
            id="fleet-installer-noInstallInProgress"
            testID="fleet-installer-select-target-no-installs"
            textAlign="center"
          />
        </GlobalViewComponent>
      ) : (
        <ScrollView>
          {installs.map(({ idx, install }, position) => (
            <Fragment key={idx}>
              <GlobalNavRowComponent
                header={install.name || 'Unnamed'}
                onPress={() => onEnterInstall(idx)}
                subheaders={[
                  `${install.targetDevices.map((type) => shortLabels[type]).join(', ')} ${translate('reusable-verb-install')}`,
                ]}
                testID={`fleet-installer-in-progress-install-row-${position}`}
              />
              <GlobalHorizontalDividerComponent inset />
            </Fragment>
          ))}
        </ScrollView>
      )}
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'fleet-installer-install-new-device-label' },
          onPress: () => onEnterInstall(),
          testID: 'fleet-installer-create-new-install',
        }}
      />
    </GlobalPageComponent>
  );
}

export const FleetInstallerMultipleInstallsPageComponent = makeConnectedComponent({
  name: 'FleetInstallerMultipleInstallsPage',
  component: withTranslate(withTheme(FleetInstallerMultipleInstallsPage)),
  selectors: {
    installs: selectFleetInstallerInProgressInstalls,
    isInstaller: selectFleetCurrentUserIsInstaller,
    orgName: selectFleetGroupOrOrgName,
  },
  mapDispatchToProps: {
    onGoBack: popNavigationCallback,
    onEnterInstall: fleetInstallerSelectInstall,
    onOpenOrgSwitcherAlert: () => globalEnqueueOrgSwitcherBlockingAlert({}),
  },
  mocks: {
    installs: [
      [
        { idx: 0, install: { name: 'Truck 40', targetDevices: [DeviceType.vg, DeviceType.dx5x] } },
        { idx: 2, install: { name: '', targetDevices: [DeviceType.dx5x] } },
      ],
      [],
    ],
    isInstaller: [true, false],
    orgName: ['Lakeside Haulage'],
  },
});
