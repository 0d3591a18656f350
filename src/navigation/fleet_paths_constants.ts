/** The values that travel inside the fleet app's paths. */
export const EventReviewModals = {
  DriverDetails: 'DriverDetails',
  EventStateOptions: 'EventStateOptions',
  ShareOptions: 'ShareOptions',
} as const;
export type EventReviewModals = (typeof EventReviewModals)[keyof typeof EventReviewModals];

export const VideoRetrievalViewModals = { VideoDetails: 'VideoDetails', ShareOptions: 'ShareOptions' } as const;
export type VideoRetrievalViewModals = (typeof VideoRetrievalViewModals)[keyof typeof VideoRetrievalViewModals];

export const VideoRetrievalRequestModals = {
  VehicleSelection: 'VehicleSelection',
  CameraSelection: 'CameraSelection',
} as const;
export type VideoRetrievalRequestModals =
  (typeof VideoRetrievalRequestModals)[keyof typeof VideoRetrievalRequestModals];

/** An enum, since `SafetyTab[0]` gives the tab's name. */
export enum SafetyTab {
  NeedsReview = 0,
  Investigated = 1,
  VideoRetrieval = 2,
}

export const FleetMapOverviewModals = { Sort: 'Sort' } as const;
export type FleetMapOverviewModals = (typeof FleetMapOverviewModals)[keyof typeof FleetMapOverviewModals];

/** The buttons of the fleet app's bottom navigation; no part of a path. */
export const FleetBottomNavButtonType = {
  Map: 'map',
  Messages: 'messages',
  Safety: 'safety',
  Alerts: 'alerts',
  More: 'more',
} as const;
export type FleetBottomNavButtonType = (typeof FleetBottomNavButtonType)[keyof typeof FleetBottomNavButtonType];

/**
 * The fleet app's pages. The first pattern that matches wins: a longer one stands before the one that it extends.
 *
 * `fleet` matches its own text alone, which is what opens the map; every other path that nothing matches reaches the
 * map as the default. `vehicleShowDriver` has no leading "/", so its paths belong to no app's root: the installed app
 * shows them.
 */
export const KorvaneFleetPaths = {
  offline: '/fleet/offline',
  loading: '/fleet/loading',
  messagesSettingsTagSelection: '/fleet/settings/messagesTagSelection/:tagId(\\d+)',
  settings: '/fleet/settings',
  noOrgsLanding: '/fleet/noOrgsLanding',
  signinWebview: '/fleet/auth/signin/webview',
  signoutWebview: '/fleet/auth/signout/webview',
  orgSwitcher: '/fleet/orgSwitcher',
  fleetSearch: '/fleet/search',
  fleetMapOptions: '/fleet/fleetMapOptions',
  fleet: '/fleet/fleet-list/:*',
  vehicleShowDriver: 'fleet/fleet-list/vehicle/:vehicleId(\\d+)/driver/:driverId(\\d+)',
  vehicleShowTripHistory: '/fleet/fleet-list/vehicle/:vehicleId(\\d+)/tripHistory',
  vehicleShow: '/fleet/fleet-list/vehicle/:vehicleId(\\d+)',
  editDeviceDetails: '/fleet/fleet-list/editDeviceDetails/:vehicleId(\\d+)',
  editDeviceDetailsTagSelect: '/fleet/fleet-list/editDeviceDetails/tagSelect/:tagId(\\d+)',
  fleetTagSelect: '/fleet/fleetTagSelect/:tagId(\\d+)',
  fleetVehicleLiveShare: '/fleet/fleetVehicleLiveShare/:vehicleId(\\d+)',
  driverListFilterTagSelect: '/fleet/driverList/filters/:tagId(\\d+)',
  driverListFilters: '/fleet/driverList/filters',
  driverList: '/fleet/driverList',
  driverHosDetails: '/fleet/driverHosDetails/:driverId(\\d+)',
  driverHosFeedbackRating: '/fleet/hos/feedbackRating',
  driverHosFeedbackText: '/fleet/hos/feedbackText',
  languageSwitcher: '/fleet/languageSwitcher',
  feedback: '/fleet/feedback',
  installerWelcomeScreen: '/fleet/installer/welcome',
  installerExpeditedForm: '/fleet/installer/expedited/vg',
  installerMainFormCM: '/fleet/installer/expedited/cm',
  installerSelectTargetDevices: '/fleet/installer/targetDevices',
  installerHelpPageInstallTips: '/fleet/installer/installTips',
  installerActivateTagSelect: '/fleet/installer/activateGateway/tagSelect/:tagId(\\d+)',
  installerActivateGateway: '/fleet/installer/activateGateway',
  installerCableVinEntry: '/fleet/installer/cables/vinEntry',
  installerEuCableVerifyFlowVehicleType: '/fleet/installer/cables/euQuestionsVehicleType',
  installerEuCableVerifyFlowYear: '/fleet/installer/cables/euQuestionsYear',
  installerEuCableVerifyFlowVehicleMake: '/fleet/installer/cables/euQuestionsVehicleMake',
  installerEuCableVerifyFlowHasFmsPort: '/fleet/installer/cables/euQuestionsHasFmsPort',
  installerCableVerify: '/fleet/installer/cables/verify',
  installerVerification: '/fleet/installer/verification/vg',
  installerVerificationCM: '/fleet/installer/verification/cm',
  installerSelectInstall: '/fleet/installer/selectInstall',
  installerCameraCalibration: '/fleet/installer/cameraCalibration',
  installerCameraCalibrationHelp: '/fleet/installer/cameraCalibrationHelp',
  installerSelectVehicle: '/fleet/installer/selectVehicle',
  installerConnectCamera: '/fleet/installer/connectCamera',
  installerVehicleDetails: '/fleet/installer/vehicleDetails',
  installerFeedbackRating: '/fleet/installer/feedbackRating',
  installerFeedbackText: '/fleet/installer/feedbackText',
  installerTagSelect: '/fleet/installer/tagSelect/:tagId(\\d+)',
  moreNavigation: '/fleet/navigationMore',
  lightbox: '/fleet/lightbox/:uri*',
  safety: '/fleet/safety/tab/:safetyTabIdx(\\d+)',
  safetySearch: '/fleet/safetySearch/tab/:safetySearchTabIdx(\\d+)',
  safetyFilters: '/fleet/safety/filters',
  safetyEventReview: '/fleet/safety/eventReview/:deviceId(\\d+)/:eventMs(\\d+)/:modal?',
  safetyEventReviewLabelOptions: '/fleet/safety/eventReviewLabelOptions/:deviceId(\\d+)/:eventMs(\\d+)',
  safetyEventReviewComments: '/fleet/safety/eventReviewComments/:deviceId(\\d+)/:eventMs(\\d+)',
  safetyVideoRetrievalView: '/fleet/safety/videoRetrievalView/:deviceId(\\d+)/:eventId(\\d+)/:startMs(\\d+)/:modal?',
  safetyVideoRetrievalRequest: '/fleet/safety/videoRetrievalRequest/:safetyVideoRetrievalRequestTabIdx(\\d+)/:modal?',
  messagesRecipientSelect: '/fleet/messages/recipientSelect',
  messagesCompose: '/fleet/messages/messagesCompose',
  messagesInboxSearch: '/fleet/messages/search',
  messagesInbox: '/fleet/messages',
  messageChannel: '/fleet/messageChannel/:driverId(\\d+)',
  alertsInboxFilters: '/fleet/alertsInbox/filters',
  alertsInbox: '/fleet/alertsInbox',
  referenceCustomers: '/fleet/reference-customers',
  devtools: '/fleet/devtools/:tab(\\d+)',
} as const;
export type KorvaneFleetPaths = (typeof KorvaneFleetPaths)[keyof typeof KorvaneFleetPaths];

/** The pages inside the fleet map. */
export const FleetMapPaths = {
  fleetList: '/fleet/fleet-list/list/:modal?',
  vehicleShowDriver: KorvaneFleetPaths.vehicleShowDriver,
  vehicleShowTripHistory: KorvaneFleetPaths.vehicleShowTripHistory,
  vehicleShow: KorvaneFleetPaths.vehicleShow,
} as const;
export type FleetMapPaths = (typeof FleetMapPaths)[keyof typeof FleetMapPaths];
