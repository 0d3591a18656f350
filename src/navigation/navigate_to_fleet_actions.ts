import { KorvaneFleetPaths, SafetyTab } from '#navigation/fleet_paths_constants.ts';
import { globalNavigate, opens, opensWith } from '#navigation/navigation_actions.ts';
import type { NavigationDirection } from '#navigation/navigation_history.ts';
import { vehicleShowDriverPath, vehicleShowPath, vehicleShowTripHistoryPath } from '#navigation/path_matchers.ts';
import { makePath } from '#navigation/route_matching.ts';

/** How the fleet app's pages are opened, and from which side they enter. */
export const navigateToDriverList = opens(KorvaneFleetPaths.driverList);
export const navigateToDriverListFilters = opens(KorvaneFleetPaths.driverListFilters);
export const navigateToSafetyEventReviewPage = opensWith(KorvaneFleetPaths.safetyEventReview);
export const navigateToSafetyEventReviewLabelOptionsPage = opensWith(KorvaneFleetPaths.safetyEventReviewLabelOptions);
export const navigateToSafetyEventReviewCommentPage = opensWith(KorvaneFleetPaths.safetyEventReviewComments);
export const navigateToSafetyVideoRetrievalViewPage = opensWith(KorvaneFleetPaths.safetyVideoRetrievalView);
export const navigateToSafetyVideoRetrievalRequestPage = opensWith(KorvaneFleetPaths.safetyVideoRetrievalRequest);
export const navigateToSafetyInboxFilterPage = opens(KorvaneFleetPaths.safetyFilters);
export const navigateToMoreNavigationPage = opens(KorvaneFleetPaths.moreNavigation);
export const navigateToFleetHosFeedbackTextPage = opens(KorvaneFleetPaths.driverHosFeedbackText);
export const navigateToInstallerSelectInstall = opens(KorvaneFleetPaths.installerSelectInstall);
export const navigateToInstallerSelectTargetDevices = opens(KorvaneFleetPaths.installerSelectTargetDevices);
export const navigateToInstallerSelectVehicle = opens(KorvaneFleetPaths.installerSelectVehicle);
export const navigateToInstallerVehicleDetailsPage = opens(KorvaneFleetPaths.installerVehicleDetails);
export const navigateToInstallerActivateGatewayPage = opens(KorvaneFleetPaths.installerActivateGateway);
export const navigateToInstallerCableVinEntry = opens(KorvaneFleetPaths.installerCableVinEntry);
export const navigateToInstallerEuCableVerifyFlow = opens(KorvaneFleetPaths.installerEuCableVerifyFlowVehicleType);
export const navigateToInstallerEuCableQuestionsYear = opens(KorvaneFleetPaths.installerEuCableVerifyFlowYear);
export const navigateToInstallerEuCableQuestionsMake = opens(KorvaneFleetPaths.installerEuCableVerifyFlowVehicleMake);
export const navigateToInstallerEuCableQuestionsFmsPort = opens(KorvaneFleetPaths.installerEuCableVerifyFlowHasFmsPort);
export const navigateToInstallerCableVerify = opens(KorvaneFleetPaths.installerCableVerify);
export const navigateToInstallerVGVerificationPage = opens(KorvaneFleetPaths.installerVerification);
export const navigateToInstallerCMVerificationPage = opens(KorvaneFleetPaths.installerVerificationCM);
export const navigateToInstallerConnectCamera = opens(KorvaneFleetPaths.installerConnectCamera);
export const navigateToInstallerCameraCalibrationPage = opens(KorvaneFleetPaths.installerCameraCalibration);
export const navigateToInstallerCameraCalibrateHelpPage = opens(KorvaneFleetPaths.installerCameraCalibrationHelp);
export const navigateToInstallerFeedbackRatingPage = opens(KorvaneFleetPaths.installerFeedbackRating);
export const navigateToInstallerFeedbackTextPage = opens(KorvaneFleetPaths.installerFeedbackText);
export const navigateToInstallerHelpInstallTipsPage = opens(KorvaneFleetPaths.installerHelpPageInstallTips, 'up');

/** These two are actions already, not functions that make one: menus hold them and dispatch them as they are. */
export const navigateToFleetLanguageSwitcherPage = globalNavigate({
  destination: KorvaneFleetPaths.languageSwitcher,
  direction: 'up',
});
export const navigateToFleetFeedbackPage = globalNavigate({ destination: KorvaneFleetPaths.feedback, direction: 'up' });

type Id = number | string;

export function navigateToFleetDriverHosDetails(driverId: Id) {
  return globalNavigate(makePath(KorvaneFleetPaths.driverHosDetails, { driverId }));
}

export function navigateToFleetEditDeviceDetails(vehicleId: Id) {
  return globalNavigate(makePath(KorvaneFleetPaths.editDeviceDetails, { vehicleId }));
}

export function navigateToVehicleShowDriver(vehicleId: Id, driverId: Id) {
  return globalNavigate(vehicleShowDriverPath(vehicleId, driverId));
}

export function navigateToVehicleShowTripHistory(vehicleId: Id) {
  return globalNavigate(vehicleShowTripHistoryPath(vehicleId));
}

export function navigateToSafetyInboxSearchPage(tab: SafetyTab = SafetyTab.NeedsReview) {
  return globalNavigate(makePath(KorvaneFleetPaths.safetySearch, { safetySearchTabIdx: tab }));
}

/** The map opens by its pattern, unfilled. */
export function navigateToFleetMap(direction: NavigationDirection = 'out') {
  return globalNavigate({ destination: KorvaneFleetPaths.fleet, direction });
}

/** Shows a vehicle on the map, or the map alone. Analytics hears which control was pressed. */
export function navigateToShowVehicle(clicked: string) {
  return (vehicleId?: Id | null) =>
    globalNavigate({
      destination: vehicleId ? vehicleShowPath(vehicleId) : KorvaneFleetPaths.fleet,
      direction: 'in',
      mixpanelMetadata: { clicked },
    });
}

type TagSelectionPattern = {
  [K in keyof typeof KorvaneFleetPaths]: (typeof KorvaneFleetPaths)[K] extends `${string}/:tagId(\\d+)`
    ? (typeof KorvaneFleetPaths)[K]
    : never;
}[keyof typeof KorvaneFleetPaths];

function opensTagSelection(pattern: TagSelectionPattern) {
  return (tagId: Id = 0, direction: NavigationDirection = 'in') =>
    () =>
      globalNavigate({ destination: makePath<TagSelectionPattern>(pattern, { tagId }), direction });
}

export const navigateToFleetTagSelect = opensTagSelection(KorvaneFleetPaths.fleetTagSelect);
export const navigateToFleetDriverListTagSelect = opensTagSelection(KorvaneFleetPaths.driverListFilterTagSelect);
export const navigateToFleetSettingsMessagesTagSelect = opensTagSelection(
  KorvaneFleetPaths.messagesSettingsTagSelection,
);
export const navigateToFleetInstallerTagSelect = opensTagSelection(KorvaneFleetPaths.installerTagSelect);
export const navigateToFleetEditDeviceTagSelect = opensTagSelection(KorvaneFleetPaths.editDeviceDetailsTagSelect);
export const navigateToFleetInstallerActivateTagSelect = opensTagSelection(
  KorvaneFleetPaths.installerActivateTagSelect,
);

export function navigateToFleetMessageChannel(driverId: Id) {
  return globalNavigate(makePath(KorvaneFleetPaths.messageChannel, { driverId }));
}
