import { ScrollView, StyleSheet } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent, makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { joinElements } from '#design_system/primitives/join_elements.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { selectFleetInstallerDeviceId } from '#fleet/installer/device_details_selectors.ts';
import {
  selectFleetInstallerDashcamHeartbeatHasCorrectOrg,
  selectFleetInstallerDashcamIsConnectedOrRebooting,
  selectFleetInstallerDashcamIsReadyToRecord,
  selectFleetInstallerDeviceIsInstalled,
} from '#fleet/installer/install_status_selectors.ts';
import { fleetInstallerLogVerification } from '#fleet/installer/installer_actions.ts';
import {
  selectFleetInstallerStartCmVerifyFlowMs,
  selectFleetInstallerstartVerifyFlowMs,
} from '#fleet/installer/installer_selectors.ts';
import { DeviceType } from '#fleet/installer/installer_types.ts';
import { InstallerHeading } from '#fleet/installer/pages/frame/installer_heading.tsx';
import { fleetInstallerCommonStyles } from '#fleet/installer/pages/frame/installer_styles_constants.ts';
import type { CompletionReportProps } from '#fleet/installer/pages/verification/completion_reporter.tsx';
import { CompletionReporter } from '#fleet/installer/pages/verification/completion_reporter.tsx';
import type { DeviceFlags } from '#fleet/installer/pages/verification/verification_progress.ts';
import {
  describeCameraProgress,
  describeGatewayProgress,
} from '#fleet/installer/pages/verification/verification_progress.ts';
import { CameraPicture, GatewayPicture } from '#fleet/installer/pictures/device_pictures.tsx';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import type { AppLayout } from '#frame/phone/app_layout_listener_state.ts';
import { mockAppLayouts } from '#frame/phone/app_layout_listener_state.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { navigateToInstallerHelpInstallTipsPage } from '#navigation/navigate_to_fleet_actions.ts';
import { globalPopNavigationTo, popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends DeviceFlags, CompletionReportProps, ThemedProps, TranslateProps {
  readonly appLayout: AppLayout;
  readonly onGoBackToVg: () => void;
  readonly onGoBackToCm: () => void;
  readonly onHelp: () => void;
}

/** The installer waits here until the backend has heard from the device. */
function FleetInstallerVerificationPage(props: Props) {
  const { translate, translateProp, theme } = props;
  const isGateway = props.deviceType === DeviceType.vg;
  const { titleKey, subtitleKey, rows, isDone } = (isGateway ? describeGatewayProgress : describeCameraProgress)(props);
  const onGoBack = isGateway ? props.onGoBackToVg : props.onGoBackToCm;
  const width = 0.6 * props.appLayout.width;
  const size = { width, height: 0.67 * width };
  const checks = rows.map(({ name, succeeded }) => (
    <GlobalRowComponent
      header={translateProp(name)}
      headerFontWeight="normal"
      key={name.id}
      leftContent={succeeded ? <Tick theme={theme} /> : <GlobalSpinnerComponent size={iconSizes.medium} />}
    />
  ));
  return (
    <GlobalPageComponent orientationLock="portrait" testID="fleet-installer-verification-page">
      <CompletionReporter {...props} />
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={onGoBack}
        rightButton={isGateway ? translate('reusable-verb-help') : undefined}
        rightButtonOnPress={props.onHelp}
        title=""
      />
      <ScrollView>
        <InstallerHeading
          description={translate(subtitleKey)}
          descriptionTestID="fleet-installer-verification-header-text"
          header={translate(titleKey)}
          theme={theme}
        />
        <GlobalViewComponent style={styles.picture}>
          {isGateway ? <GatewayPicture {...size} light={isDone ? 'green' : 'orange'} /> : <CameraPicture {...size} />}
        </GlobalViewComponent>
        <GlobalViewComponent style={fleetInstallerCommonStyles[theme].rowContainer}>
          {joinElements(checks, <GlobalHorizontalDividerComponent inset />)}
        </GlobalViewComponent>
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'reusable-adj-done' },
          isDisabled: !isDone,
          onPress: onGoBack,
          testID: 'fleet-installer-verification-done-button',
        }}
      />
    </GlobalPageComponent>
  );
}

function Tick({ theme }: ThemedProps) {
  return (
    <GlobalViewComponent
      style={fleetInstallerCommonStyles[theme].checkIconBackground}
      testID="fleet-installer-verification-success-icon"
    >
      <GlobalIconComponent set="MaterialIcon" name="check" size={iconSizes.medium} color={colors.white} />
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({ picture: { alignItems: 'center', marginBottom: distances.large } });

export const FleetInstallerVerificationPageComponent = makeConnectedComponent({
  name: 'FleetInstallerVerificationPage',
  component: withTranslate(withTheme(FleetInstallerVerificationPage)),
  selectors: {
    appLayout: selectGlobalAppLayout,
    deviceIsInstalled: selectFleetInstallerDeviceIsInstalled,
    dashcamIsConnectedOrRebooting: selectFleetInstallerDashcamIsConnectedOrRebooting,
    dashcamIsReadyToRecord: selectFleetInstallerDashcamIsReadyToRecord,
    dashcamConfigIsComplete: selectFleetInstallerDashcamHeartbeatHasCorrectOrg,
    startVgVerifyFlowMs: selectFleetInstallerstartVerifyFlowMs,
    startCmVerifyFlowMs: selectFleetInstallerStartCmVerifyFlowMs,
    deviceId: selectFleetInstallerDeviceId,
  },
  mapDispatchToProps: {
    onGoBackToVg: popNavigationCallback,
    onGoBackToCm: () => globalPopNavigationTo(KorvaneFleetPaths.installerMainFormCM),
    onHelp: navigateToInstallerHelpInstallTipsPage,
    logVerification: fleetInstallerLogVerification,
  },
  mocks: {
    deviceType: Object.values(DeviceType),
    appLayout: mockAppLayouts,
    deviceIsInstalled: [false, true],
    dashcamIsConnectedOrRebooting: [true, false],
    dashcamIsReadyToRecord: [false, true],
    dashcamConfigIsComplete: [false, true],
    startVgVerifyFlowMs: [null],
    startCmVerifyFlowMs: [null],
    deviceId: [40],
  },
});

export const FleetInstallerVGVerificationPageComponent = makeDumbComponent<object>({
  name: 'FleetInstallerVGVerificationPage',
  component: () => <FleetInstallerVerificationPageComponent deviceType={DeviceType.vg} />,
  mocks: {},
});

export const FleetInstallerCMVerificationPageComponent = makeDumbComponent<object>({
  name: 'FleetInstallerCMVerificationPage',
  component: () => <FleetInstallerVerificationPageComponent deviceType={DeviceType.dx5x} />,
  mocks: {},
});
