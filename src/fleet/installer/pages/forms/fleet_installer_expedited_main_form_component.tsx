/*
 * Renders the checklist for installing a gateway or a camera and decides when the installer may
 * finish it. The device type picks the heading, the step builder and the completion rule;
 * everything else comes from selectors and actions bound in one connected component. The builders
 * in install_steps.ts turn those props into plain step records, which this form translates and
 * draws as rows. Pressing a row runs its step's callback, and the row changes when the selected
 * state does. Two small page components at the end fix the device type.
 */
import { ScrollView } from 'react-native';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent, makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { joinElements } from '#design_system/primitives/join_elements.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import {
  selectFleetInstallerDeviceId,
  selectFleetInstallerTachographCapabilities,
} from '#fleet/installer/device_details_selectors.ts';
import {
  selectFleetInstallerDashcamIsConnected,
  selectFleetInstallerDashcamIsReadyToRecord,
  selectFleetInstallerDeviceIsInstalled,
} from '#fleet/installer/install_status_selectors.ts';
import {
  fleetInstallerCompleteDeviceForm,
  fleetInstallerFormGoBack,
  fleetInstallerStartVerificationVg,
} from '#fleet/installer/installer_actions.ts';
import {
  selectFleetInstallerConfirmedCable,
  selectFleetInstallerDeviceName,
  selectFleetInstallerHasActivated,
  selectFleetInstallerHasEnteredMetadata,
  selectFleetInstallerIsDoneCalibrating,
  selectFleetInstallerSerial,
  selectFleetInstallerSkippedCalibration,
  selectFleetInstallerTargetDevices,
} from '#fleet/installer/installer_selectors.ts';
import { DeviceType } from '#fleet/installer/installer_types.ts';
import type { CameraStepInputs, GatewayStepInputs } from '#fleet/installer/pages/forms/install_steps.ts';
import { makeCameraSteps, makeGatewaySteps } from '#fleet/installer/pages/forms/install_steps.ts';
import { InstallerHeading } from '#fleet/installer/pages/frame/installer_heading.tsx';
import { fleetInstallerCommonStyles } from '#fleet/installer/pages/frame/installer_styles_constants.ts';
import { isSameSerial } from '#fleet/installer/serials.ts';
import {
  selectFleetHasInstallerExperienceCableVerification,
  selectFleetHasInstallerTachographSupport,
} from '#frame/feature_flags/fleet_features_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import {
  navigateToInstallerActivateGatewayPage,
  navigateToInstallerCableVinEntry,
  navigateToInstallerCameraCalibrationPage,
  navigateToInstallerConnectCamera,
  navigateToInstallerEuCableVerifyFlow,
  navigateToInstallerHelpInstallTipsPage,
  navigateToInstallerSelectVehicle,
  navigateToInstallerVehicleDetailsPage,
} from '#navigation/navigate_to_fleet_actions.ts';

/**
 * Holds the inputs of both builders at once, so the whole props object can be passed to either; a
 * builder reads only the part it declares.
 */
interface Props extends GatewayStepInputs, CameraStepInputs, ThemedProps, TranslateProps {
  /**
   * Has no selector: the page component that renders the form must supply it.
   */
  readonly deviceType: DeviceType;
  /**
   * Reachable on the gateway form only, since the camera form gives the navbar no right button
   * label.
   */
  readonly onHelp: () => void;
  readonly onCompleteForm: () => void;
  readonly onGoBack: () => void;
}

/**
 * Typed as a full record, so adding a device type without a heading fails to compile.
 */
const headerKeys: Readonly<Record<DeviceType, string>> = {
  vg: 'fleet-installer-expeditedFormInstallVehicleGateway',
  dx5x: 'fleet-installer-expeditedFormInstallFrontOrDual-facingCamera',
};

/** The checklist of one device. */
function FleetInstallerExpeditedMainForm(props: Props) {
  // translate is used for plain keys, and translateProp for statuses, which may be a ready string
  // such as a serial or an object with an id.
  const { deviceType, name, translate, translateProp, theme } = props;
  // The form knows two cases: whatever is not a gateway gets the camera steps and the camera's
  // completion rule.
  const isGateway = deviceType === DeviceType.vg;
  // A gateway needs only to be installed. A camera must also have its calibration finished or
  // skipped, so deviceIsInstalled true with both calibration flags false keeps the button
  // disabled, and setting either flag enables it. The cable and vehicle details rows do not hold
  // up completion.
  const canComplete = props.deviceIsInstalled && (isGateway || props.isDoneCalibrating || props.skippedCalibration);
  // The test id doubles as the React key, so it has to be unique among the steps of one list. A
  // done step gets its status wrapped in green text with its own test id; any other status goes to
  // the row as plain translated text, and its doneTestID is unused.
  const rows = (isGateway ? makeGatewaySteps(props) : makeCameraSteps(props)).map((step) => (
    <GlobalNavRowComponent
      disabled={step.isDisabled}
      header={translate(step.headerKey)}
      key={step.testID}
      onPress={step.onPress}
      subheaders={[
        step.isDone ? (
          <GlobalTextComponent
            fontColor={themedColors[theme].green}
            fontSize="regular"
            key="done"
            testID={step.doneTestID}
          >
            {translateProp(step.status)}
          </GlobalTextComponent>
        ) : (
          translateProp(step.status)
        ),
      ]}
      testID={step.testID}
    />
  ));
  // The title stays blank when the name is merely the serial, and otherwise shows the name. The
  // dividers are placed by joinElements, so the rows carry none themselves and an omitted optional
  // step needs no special care here.
  return (
    <GlobalPageComponent orientationLock="portrait" testID="FleetInstallerMainForm">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.onGoBack}
        rightButton={isGateway ? translate('reusable-verb-help') : undefined}
        rightButtonOnPress={props.onHelp}
        // A new gateway is called by its serial, however that was typed.
        title={isSameSerial(name, props.serial) ? '' : name}
      />
      <ScrollView>
        <InstallerHeading header={translate(headerKeys[deviceType])} theme={theme} />
        <GlobalViewComponent style={fleetInstallerCommonStyles[theme].rowContainer}>
          {joinElements(rows, <GlobalHorizontalDividerComponent inset />)}
        </GlobalViewComponent>
      </ScrollView>
      <GlobalButtonDrawerComponent
        primary={{
          label: { id: 'reusable-adj-done' },
          isDisabled: !canComplete,
          onPress: props.onCompleteForm,
          testID: 'fleet-installer-complete-installation',
        }}
      />
    </GlobalPageComponent>
  );
}

/**
 * Serves both device types, so the selectors and callbacks of both checklists are bound whichever
 * one is shown. The prop names must match the input interfaces in install_steps.ts, because the
 * builders receive these props directly. The mocks for confirmedCable cover the cases the cable
 * row distinguishes: a plain name, null, an empty string and a translatable message.
 */
export const FleetInstallerExpeditedMainFormComponent = makeConnectedComponent({
  name: 'FleetInstallerExpeditedMainForm',
  component: withTranslate(withTheme(FleetInstallerExpeditedMainForm)),
  selectors: {
    serial: selectFleetInstallerSerial,
    hasActivated: selectFleetInstallerHasActivated,
    name: selectFleetInstallerDeviceName,
    deviceIsInstalled: selectFleetInstallerDeviceIsInstalled,
    deviceId: selectFleetInstallerDeviceId,
    hasCableVerification: selectFleetHasInstallerExperienceCableVerification,
    confirmedCable: selectFleetInstallerConfirmedCable,
    targetDevices: selectFleetInstallerTargetDevices,
    dashcamIsReadyToRecord: selectFleetInstallerDashcamIsReadyToRecord,
    dashcamIsConnected: selectFleetInstallerDashcamIsConnected,
    isDoneCalibrating: selectFleetInstallerIsDoneCalibrating,
    skippedCalibration: selectFleetInstallerSkippedCalibration,
    hasEnteredMetadata: selectFleetInstallerHasEnteredMetadata,
    hasTachographCapabilities: selectFleetInstallerTachographCapabilities,
    hasTachographFF: selectFleetHasInstallerTachographSupport,
  },
  mapDispatchToProps: {
    goToActivateGatewayPage: navigateToInstallerActivateGatewayPage,
    onStartCableVerification: navigateToInstallerCableVinEntry,
    onStartEuCableVerification: navigateToInstallerEuCableVerifyFlow,
    onPressVerifyInstallation: fleetInstallerStartVerificationVg,
    goToVehicleDetailsPage: navigateToInstallerVehicleDetailsPage,
    goToSelectVehicle: navigateToInstallerSelectVehicle,
    onPressConnectCamera: navigateToInstallerConnectCamera,
    goToCameraCalibrationPage: navigateToInstallerCameraCalibrationPage,
    onHelp: navigateToInstallerHelpInstallTipsPage,
    onCompleteForm: fleetInstallerCompleteDeviceForm,
    onGoBack: fleetInstallerFormGoBack,
  },
  mocks: {
    deviceType: Object.values(DeviceType),
    serial: ['GTRN-249-AAA'],
    hasActivated: [true, false],
    name: ['Truck 40', ''],
    deviceIsInstalled: [true, false],
    deviceId: [40, undefined],
    hasCableVerification: [true, false],
    confirmedCable: ['16-pin OBDII', null, '', { id: 'fleet-installer-expeditedFormUnableToConfirm' }],
    targetDevices: [new Set([DeviceType.dx5x]), new Set(Object.values(DeviceType))],
    dashcamIsReadyToRecord: [true, false],
    dashcamIsConnected: [true, false],
    isDoneCalibrating: [false, true],
    skippedCalibration: [false, true],
    hasEnteredMetadata: [false, true],
    hasTachographCapabilities: [false],
    hasTachographFF: [true],
  },
});

/**
 * Takes no props of its own, so it can be mounted as a page without knowing about device types.
 */
export const FleetInstallerVGFormPageComponent = makeDumbComponent<object>({
  name: 'FleetInstallerVGFormPage',
  // Selects the gateway steps, the help button and completion on installation alone.
  component: () => <FleetInstallerExpeditedMainFormComponent deviceType={DeviceType.vg} />,
  mocks: {},
});

/**
 * The camera counterpart, built on the same connected form and the same state.
 */
export const FleetInstallerCMFormPageComponent = makeDumbComponent<object>({
  name: 'FleetInstallerCMFormPage',
  // Selects the camera steps, under which calibration must be finished or skipped before
  // completion.
  component: () => <FleetInstallerExpeditedMainFormComponent deviceType={DeviceType.dx5x} />,
  mocks: {},
});
