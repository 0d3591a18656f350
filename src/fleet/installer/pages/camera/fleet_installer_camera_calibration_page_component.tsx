/*
 * Lets an installer look at the camera's stills and then finish, retake or skip calibration. The
 * selectors at the end feed the page, which holds no state of its own, so the result of a capture
 * appears once the selected values change. Whether a still exists steers both halves of the
 * screen: the body swaps the status for pictures, and makeButtons decides which buttons to offer
 * and when they work. Missing write access to the device hub overrides this, leaving the status in
 * the body and skipping as the one choice in the drawer.
 */
import { ScrollView, StyleSheet } from 'react-native';
import type { GlobalButtonDrawerProps } from '#design_system/buttons/buttons_types.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { selectFleetInstallerCanDeviceHubWrite } from '#fleet/installer/device_details_selectors.ts';
import { selectFleetInstallerDashcamIsRecording } from '#fleet/installer/install_status_selectors.ts';
import { fleetInstallerCaptureStillImage, fleetInstallerDoneCalibrating } from '#fleet/installer/installer_actions.ts';
import {
  selectFleetInstallerCaptureImageFailureCount,
  selectFleetInstallerDriverFacingImageData,
  selectFleetInstallerFrontFacingImageData,
  selectFleetInstallerIsDoneCalibrating,
  selectFleetInstallerIsPhotoLoading,
} from '#fleet/installer/installer_selectors.ts';
import type { CalibrationFacts } from '#fleet/installer/pages/camera/calibration_status.tsx';
import { CalibrationStatus } from '#fleet/installer/pages/camera/calibration_status.tsx';
import { CalibrationStill } from '#fleet/installer/pages/camera/calibration_still.tsx';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import type { AppLayout } from '#frame/phone/app_layout_listener_state.ts';
import { mockAppLayouts } from '#frame/phone/app_layout_listener_state.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToInstallerCameraCalibrateHelpPage } from '#navigation/navigate_to_fleet_actions.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

/**
 * The facts not declared here, such as canDeviceHubWrite and isDoneCalibrating, come from
 * CalibrationFacts, because CalibrationStatus is given these same props.
 */
interface Props extends CalibrationFacts, ThemedProps, TranslateProps {
  readonly appLayout: AppLayout;
  /**
   * Passed to the still as its uri; null means there is no picture from this side.
   */
  readonly frontFacingImageData: string | null;
  readonly driverFacingImageData: string | null;
  readonly isLoading: boolean;
  readonly captureImageFailureCount: number;
  readonly onTakePhoto: () => void;
  /**
   * The skip button passes true and the done button false.
   */
  readonly onDoneCalibrating: (skipped: boolean) => void;
  readonly onHelp: () => void;
  readonly onGoBack: () => void;
}

/** After one more failed photo, the installer may go on without one. */
const TOLERATED_FAILURES = 2;

/** The installer judges by two stills whether the camera is aimed well; the app doesn't. */
function FleetInstallerCameraCalibrationPage(props: Props) {
  const { frontFacingImageData: front, driverFacingImageData: driver, translate } = props;
  const { width } = props.appLayout;
  // One picture from either side is enough to leave the status view and to enable the done button.
  const hasStills = Boolean(front || driver);
  // The pictures need both a still and a writable hub; without write access the status is shown
  // even if stills exist. A side without a picture is left out, and the driver-facing one stands
  // above the other.
  return (
    <GlobalPageComponent orientationLock="portrait" testID="FleetInstallerCameraCalibrationPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.onGoBack}
        rightButton={translate('reusable-verb-help')}
        rightButtonOnPress={props.onHelp}
        title={translate('fleet-installer-expeditedFormCalibrateCamera')}
      />
      <ScrollView contentContainerStyle={styles.body}>
        {hasStills && props.canDeviceHubWrite ? (
          <>
            {driver && (
              <CalibrationStill
                testID="fleet-installer-camera-calibration-driver-facing-image"
                uri={driver}
                width={width}
              />
            )}
            {front && (
              <CalibrationStill
                testID="fleet-installer-camera-calibration-front-facing-image"
                uri={front}
                width={width}
              />
            )}
          </>
        ) : (
          <CalibrationStatus {...props} />
        )}
      </ScrollView>
      <GlobalButtonDrawerComponent {...makeButtons(props, hasStills)} />
    </GlobalPageComponent>
  );
}

/**
 * Takes hasStills from the page instead of working it out again, so the buttons and the body agree
 * on whether there is a picture.
 */
function makeButtons(props: Props, hasStills: boolean): GlobalButtonDrawerProps {
  const skip = {
    label: { id: 'fleet-installer-cameraCalibrationSkipCalibration' },
    // Reports the step as skipped, which the checklist can tell apart from a finished calibration.
    onPress: () => props.onDoneCalibrating(true),
    testID: 'fleet-installer-camera-calibration-skip-button',
  };
  // Without write access neither taking a photo nor finishing is offered, and skipping moves up to
  // the primary place.
  if (!props.canDeviceHubWrite) return { primary: skip };

  // An earlier finished calibration counts as much as a still, so someone who returns to this page
  // can confirm it without a new photo.
  const canFinish = hasStills || props.isDoneCalibrating;
  const done = {
    label: { id: 'fleet-installer-cameraCalibrationDoneCalibrating' },
    isDisabled: !canFinish,
    onPress: () => props.onDoneCalibrating(false),
    testID: 'fleet-installer-camera-calibration-done-button',
  };
  // A first photo needs a recording dashcam, but once canFinish holds a retake is allowed without
  // one. With no stills, failure counts of 0 to 2 keep the done button, and a count of 3 puts skip
  // in its place. As soon as a still exists the count no longer matters and done comes back.
  return {
    primary: {
      label: { id: 'fleet-installer-cameraCalibrationTakePhoto' },
      isDisabled: !canFinish && !props.dashcamIsRecording,
      isLoading: props.isLoading,
      onPress: props.onTakePhoto,
      testID: 'fleet-installer-camera-calibration-take-photo-button',
    },
    secondary: !hasStills && props.captureImageFailureCount > TOLERATED_FAILURES ? skip : done,
  };
}

/**
 * flexGrow lets short content fill the scroll view so that justifyContent can centre it, while
 * taller content still scrolls.
 */
const styles = StyleSheet.create({ body: { flexGrow: 1, gap: distances.xxs, justifyContent: 'center' } });

/**
 * Each selector key must equal the prop it fills; translate and theme come from the two wrappers
 * instead.
 */
export const FleetInstallerCameraCalibrationPageComponent = makeConnectedComponent({
  name: 'FleetInstallerCameraCalibrationPage',
  component: withTranslate(withTheme(FleetInstallerCameraCalibrationPage)),
  selectors: {
    appLayout: selectGlobalAppLayout,
    frontFacingImageData: selectFleetInstallerFrontFacingImageData,
    driverFacingImageData: selectFleetInstallerDriverFacingImageData,
    dashcamIsRecording: selectFleetInstallerDashcamIsRecording,
    isDoneCalibrating: selectFleetInstallerIsDoneCalibrating,
    isLoading: selectFleetInstallerIsPhotoLoading,
    canDeviceHubWrite: selectFleetInstallerCanDeviceHubWrite,
    captureImageFailureCount: selectFleetInstallerCaptureImageFailureCount,
  },
  mapDispatchToProps: {
    onTakePhoto: fleetInstallerCaptureStillImage,
    // Wraps the bare flag from the buttons in the payload object that the action takes.
    onDoneCalibrating: (skipped: boolean) => fleetInstallerDoneCalibrating({ skipped }),
    onHelp: navigateToInstallerCameraCalibrateHelpPage,
    onGoBack: popNavigationCallback,
  },
  mocks: {
    appLayout: mockAppLayouts,
    frontFacingImageData: [null],
    driverFacingImageData: [null],
    dashcamIsRecording: [true, false],
    isDoneCalibrating: [false, true],
    isLoading: [false, true],
    canDeviceHubWrite: [true, false],
    captureImageFailureCount: [0, 3],
  },
});
