/*
 * Defines the path patterns of the fleet app and its map, together with the modal names and tab
 * numbers that fill their parameters. Patterns wrapped in `form` are also entered in a shared set
 * while this module loads, and come back unchanged, so `isFormPage` can answer for them only after
 * that. The map's table borrows three patterns from the fleet table and therefore has to stand
 * below it. Parameters marked `(\\d+)` take digits alone, and a trailing `:modal?` may be left
 * out, which opens the page without a modal.
 */
import { form } from '#navigation/form_pages_constants.ts';

/** The values that travel inside the fleet app's paths. */
export const EventReviewModals = {
  DriverDetails: 'DriverDetails',
  EventStateOptions: 'EventStateOptions',
  ShareOptions: 'ShareOptions',
} as const;
/**
 * Type and constant share a name, so one import brings both. The type is the union of the three
 * strings; without `as const` above, it would widen to plain `string` and accept any text.
 */
export type EventReviewModals = (typeof EventReviewModals)[keyof typeof EventReviewModals];

/**
 * The name ends the path, after the start time:
 * `/fleet/safety/videoRetrievalView/1/2/1700000000000/VideoDetails`. Renaming a value changes the
 * paths that open the modal.
 */
export const VideoRetrievalViewModals = { VideoDetails: 'VideoDetails', ShareOptions: 'ShareOptions' } as const;
/**
 * `ShareOptions` is the same string here as in `EventReviewModals`, so the compiler accepts it for
 * either page. Only the pattern in front of it tells which page's modal is meant.
 */
export type VideoRetrievalViewModals = (typeof VideoRetrievalViewModals)[keyof typeof VideoRetrievalViewModals];

/**
 * These stand behind the tab number, which can't be left out:
 * `/fleet/safety/videoRetrievalRequest/0/VehicleSelection`.
 */
export const VideoRetrievalRequestModals = {
  VehicleSelection: 'VehicleSelection',
  CameraSelection: 'CameraSelection',
} as const;
/**
 * Derived from the object, so a modal added above belongs to the type at once.
 */
export type VideoRetrievalRequestModals =
  (typeof VideoRetrievalRequestModals)[keyof typeof VideoRetrievalRequestModals];

/** An enum, since `SafetyTab[0]` gives the tab's name. */
export enum SafetyTab {
  /**
   * Zero is a real tab and not a missing one, so a test for truth would take it for absent. The
   * inbox search opens on it, at `/fleet/safetySearch/tab/0`.
   */
  NeedsReview = 0,
  /**
   * The number itself is written into the path, so renumbering the tabs changes what an existing
   * path such as `/fleet/safety/tab/1` shows.
   */
  Investigated = 1,
  /**
   * A numeric enum also maps back from number to name, so `Object.values(SafetyTab)` gives six
   * entries, three names and three numbers. Code that lists the tabs has to filter them.
   */
  VideoRetrieval = 2,
}

/**
 * Belongs to `FleetMapPaths.fleetList`, whose path then reads `/fleet/fleet-list/list/Sort`.
 */
export const FleetMapOverviewModals = { Sort: 'Sort' } as const;
/**
 * With one modal, this is the single literal `'Sort'`; it becomes a union as soon as the object
 * gets a second entry.
 */
export type FleetMapOverviewModals = (typeof FleetMapOverviewModals)[keyof typeof FleetMapOverviewModals];

/** The buttons of the fleet app's bottom navigation; no part of a path. */
export const FleetBottomNavButtonType = {
  Map: 'map',
  Messages: 'messages',
  Safety: 'safety',
  Alerts: 'alerts',
  More: 'more',
} as const;
/**
 * Made from the values and not the keys, so it admits `'map'` but not `'Map'`.
 */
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
  messagesSettingsTagSelection: form('/fleet/settings/messagesTagSelection/:tagId(\\d+)'),
  settings: '/fleet/settings',
  noOrgsLanding: '/fleet/noOrgsLanding',
  signinWebview: form('/fleet/auth/signin/webview'),
  signoutWebview: form('/fleet/auth/signout/webview'),
  orgSwitcher: '/fleet/orgSwitcher',
  fleetSearch: form('/fleet/search'),
  fleetMapOptions: '/fleet/fleetMapOptions',
  fleet: '/fleet/fleet-list/:*',
  vehicleShowDriver: 'fleet/fleet-list/vehicle/:vehicleId(\\d+)/driver/:driverId(\\d+)',
  vehicleShowTripHistory: '/fleet/fleet-list/vehicle/:vehicleId(\\d+)/tripHistory',
  vehicleShow: '/fleet/fleet-list/vehicle/:vehicleId(\\d+)',
  editDeviceDetails: form('/fleet/fleet-list/editDeviceDetails/:vehicleId(\\d+)'),
  editDeviceDetailsTagSelect: form('/fleet/fleet-list/editDeviceDetails/tagSelect/:tagId(\\d+)'),
  fleetTagSelect: form('/fleet/fleetTagSelect/:tagId(\\d+)'),
  fleetVehicleLiveShare: form('/fleet/fleetVehicleLiveShare/:vehicleId(\\d+)'),
  driverListFilterTagSelect: form('/fleet/driverList/filters/:tagId(\\d+)'),
  driverListFilters: '/fleet/driverList/filters',
  driverList: '/fleet/driverList',
  driverHosDetails: '/fleet/driverHosDetails/:driverId(\\d+)',
  driverHosFeedbackRating: form('/fleet/hos/feedbackRating'),
  driverHosFeedbackText: form('/fleet/hos/feedbackText'),
  languageSwitcher: '/fleet/languageSwitcher',
  feedback: form('/fleet/feedback'),
  installerWelcomeScreen: '/fleet/installer/welcome',
  installerExpeditedForm: form('/fleet/installer/expedited/vg'),
  installerMainFormCM: form('/fleet/installer/expedited/cm'),
  installerSelectTargetDevices: form('/fleet/installer/targetDevices'),
  installerHelpPageInstallTips: '/fleet/installer/installTips',
  installerActivateTagSelect: form('/fleet/installer/activateGateway/tagSelect/:tagId(\\d+)'),
  installerActivateGateway: form('/fleet/installer/activateGateway'),
  installerCableVinEntry: form('/fleet/installer/cables/vinEntry'),
  installerEuCableVerifyFlowVehicleType: form('/fleet/installer/cables/euQuestionsVehicleType'),
  installerEuCableVerifyFlowYear: form('/fleet/installer/cables/euQuestionsYear'),
  installerEuCableVerifyFlowVehicleMake: form('/fleet/installer/cables/euQuestionsVehicleMake'),
  installerEuCableVerifyFlowHasFmsPort: form('/fleet/installer/cables/euQuestionsHasFmsPort'),
  installerCableVerify: form('/fleet/installer/cables/verify'),
  installerVerification: form('/fleet/installer/verification/vg'),
  installerVerificationCM: form('/fleet/installer/verification/cm'),
  installerSelectInstall: '/fleet/installer/selectInstall',
  installerCameraCalibration: form('/fleet/installer/cameraCalibration'),
  installerCameraCalibrationHelp: '/fleet/installer/cameraCalibrationHelp',
  installerSelectVehicle: form('/fleet/installer/selectVehicle'),
  installerConnectCamera: form('/fleet/installer/connectCamera'),
  installerVehicleDetails: form('/fleet/installer/vehicleDetails'),
  installerFeedbackRating: form('/fleet/installer/feedbackRating'),
  installerFeedbackText: form('/fleet/installer/feedbackText'),
  installerTagSelect: form('/fleet/installer/tagSelect/:tagId(\\d+)'),
  moreNavigation: '/fleet/navigationMore',
  lightbox: '/fleet/lightbox/:uri*',
  safety: '/fleet/safety/tab/:safetyTabIdx(\\d+)',
  safetySearch: form('/fleet/safetySearch/tab/:safetySearchTabIdx(\\d+)'),
  safetyFilters: form('/fleet/safety/filters'),
  safetyEventReview: form('/fleet/safety/eventReview/:deviceId(\\d+)/:eventMs(\\d+)/:modal?'),
  safetyEventReviewLabelOptions: form('/fleet/safety/eventReviewLabelOptions/:deviceId(\\d+)/:eventMs(\\d+)'),
  safetyEventReviewComments: form('/fleet/safety/eventReviewComments/:deviceId(\\d+)/:eventMs(\\d+)'),
  safetyVideoRetrievalView: '/fleet/safety/videoRetrievalView/:deviceId(\\d+)/:eventId(\\d+)/:startMs(\\d+)/:modal?',
  safetyVideoRetrievalRequest: form(
    '/fleet/safety/videoRetrievalRequest/:safetyVideoRetrievalRequestTabIdx(\\d+)/:modal?',
  ),
  messagesRecipientSelect: form('/fleet/messages/recipientSelect'),
  messagesCompose: form('/fleet/messages/messagesCompose'),
  messagesInboxSearch: form('/fleet/messages/search'),
  messagesInbox: '/fleet/messages',
  messageChannel: form('/fleet/messageChannel/:driverId(\\d+)'),
  alertsInboxFilters: form('/fleet/alertsInbox/filters'),
  alertsInbox: '/fleet/alertsInbox',
  referenceCustomers: '/fleet/reference-customers',
  devtools: '/fleet/devtools/:tab(\\d+)',
} as const;
/**
 * The union of the literal patterns. It stays exact because `form` returns the type it was given;
 * if it returned `string`, the whole union would collapse to `string`, and parameters could no
 * longer be read from a pattern's type.
 */
export type KorvaneFleetPaths = (typeof KorvaneFleetPaths)[keyof typeof KorvaneFleetPaths];

/** The pages inside the fleet map. */
export const FleetMapPaths = {
  fleetList: '/fleet/fleet-list/list/:modal?',
  vehicleShowDriver: KorvaneFleetPaths.vehicleShowDriver,
  vehicleShowTripHistory: KorvaneFleetPaths.vehicleShowTripHistory,
  vehicleShow: KorvaneFleetPaths.vehicleShow,
} as const;
/**
 * Three of its four members also belong to `KorvaneFleetPaths`. The pattern of `fleetList` does
 * not, so a value of this type can't be passed where a fleet pattern is asked for without
 * narrowing it first.
 */
export type FleetMapPaths = (typeof FleetMapPaths)[keyof typeof FleetMapPaths];
