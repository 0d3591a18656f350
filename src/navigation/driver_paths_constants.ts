/*
 * Holds the driver app's page addresses as patterns, together with the words that can stand in
 * some of their segments. In a pattern, a colon begins a named segment, `(\d+)` limits it to
 * digits, and a final `?` lets it be left out. The words for a modal, a tab, a kind of transfer or
 * a document go into such segments, but the patterns themselves do not check them against these
 * lists. Patterns wrapped in `form` pass through that function while the object is built. Each
 * constant object has a type of the same name, made from its values.
 */
import { form } from '#navigation/form_pages_constants.ts';

/** The values that travel inside the driver app's paths. */
export const DriverHomePageModals = {
  ConnectivityInfoUploading: 'ConnectivityInfoUploading',
  ConnectivityInfoEldConnection: 'ConnectivityInfoEldConnection',
  ConnectivityInfoOffline: 'ConnectivityInfoOffline',
  ConnectivityInfoOfflineNoVG: 'ConnectivityInfoOfflineNoVG',
} as const;
/**
 * A union of the object's values under the object's own name, so `DriverHomePageModals` can be
 * written both where a value and where a type is expected. A value added above joins the type by
 * itself. One of these can fill the optional `:modal` of `home`; without it the address is plain
 * '/driver/home'.
 */
export type DriverHomePageModals = (typeof DriverHomePageModals)[keyof typeof DriverHomePageModals];

/**
 * Fills `:modal` of `leaderboard`. `home` has a parameter of the same name with other values, so
 * what `modal` can hold depends on the page.
 */
export const DriverLeaderboardModals = { Info: 'Info' } as const;
export type DriverLeaderboardModals = (typeof DriverLeaderboardModals)[keyof typeof DriverLeaderboardModals];

/**
 * Fills the optional `:safetyWebviewTabName`, so code that reads the parameter has to expect its
 * absence as well as 'driver' and 'inbox'.
 */
export const DriverSafetyWebviewTabName = { driver: 'driver', inbox: 'inbox' } as const;
export type DriverSafetyWebviewTabName = (typeof DriverSafetyWebviewTabName)[keyof typeof DriverSafetyWebviewTabName];

/**
 * Fills `:requestType` of `hosTransferLogs`, as in '/driver/hos/transferLogs/emailToDot'. The
 * segment is required: an address without it does not match that pattern.
 */
export const DriverTransferLogsRequestType = {
  emailToDot: 'emailToDot',
  emailToTransportCanada: 'emailToTransportCanada',
  emailToCustomRecipient: 'emailToCustomRecipient',
  wirelessWebServices: 'wirelessWebServices',
} as const;
export type DriverTransferLogsRequestType =
  (typeof DriverTransferLogsRequestType)[keyof typeof DriverTransferLogsRequestType];

/**
 * Here keys and values differ: code uses the key, while the value stands in the address, as in
 * '/driver/eldKit/pdf/instruction-manual-french'. A key can be renamed without touching addresses,
 * a value cannot.
 */
export const DriverEldResourceType = {
  AppInstructionManualEnglish: 'instruction-manual-english',
  AppInstructionManualFrench: 'instruction-manual-french',
  TransferInstructionsUsEnglish: 'transfer-instructions-us-english',
  TransferInstructionsCanadaEnglish: 'transfer-instructions-can-english',
  TransferInstructionsCanadaFrench: 'transfer-instructions-can-french',
} as const;
export type DriverEldResourceType = (typeof DriverEldResourceType)[keyof typeof DriverEldResourceType];

/** The driver app's pages. The first pattern that matches wins: a longer one stands before the one that it extends. */
export const KorvaneDriverPaths = {
  documentMultiStepInput: form('/driver/documents/multiStepInput/:multiStepIndex(\\d+)/:fieldSubIndex(\\d+)?'),
  documentSummary: form('/driver/documents/summary'),
  documentTemplateSelect: '/driver/documents/templateSelect/:dispatchJobId(\\d+)?',
  documents: '/driver/documents',
  eldKitPdfPage: '/driver/eldKit/pdf/:resourceType',
  eldKitPage: '/driver/eldKit',
  home: '/driver/home/:modal?',
  leaderboard: '/driver/leaderboard/:modal?',
  loading: '/driver/loading',
  messages: form('/driver/messages'),
  signin: '/driver/signin',
  signinWebview: '/driver/signinWebview',
  safetyWebview: '/driver/safetyWebview/:safetyWebviewTabName?',
  scoreDashboard: '/driver/scoreDashboard/:scoreDashboardTabIdx(\\d+)?',
  vehiclePicker: '/driver/vehicle/picker/tab/:vehiclePickerTabIdx(\\d+)/',
  mutexWarningVehicleConfirm: '/driver/vehicle/confirm/mutex/:mutexType/',
  vehicleConfirm: '/driver/vehicle/confirm/',
  mutexAlert: '/driver/vehicle/mutex/alert/',
  pinVehicle: '/driver/vehicle/pin',
  vehicleOdometerEdit: form('/driver/vehicle/odometer'),
  locationBasedVehicleSelectionFeedback: form('/driver/vehicle/locationBasedVehicleSelection/feedback/'),
  assignmentsNotification: '/driver/assignmentsNotification',
  assignmentsReview: '/driver/assignmentsReview',
  assignments: '/driver/assignments',
  trailerCreation: form('/driver/trailerCreation'),
  trailerPicker: '/driver/trailerPicker',
  bulkAssignDrivingSegments: '/driver/hos/settings/bulkAssignDrivingSegmentstab/:drivingAssignmentsTabIdx(\\d+)',
  drivingRestModePopup: '/driver/driving_rest_mode_popup',
  dispatchRoutesList: '/driver/dispatch/routes/list/tab/:dispatchRoutesListTabIdx(\\d+)',
  dispatchRoutesListCalendar: '/driver/dispatch/routes/listCalendar/tab/:dispatchRoutesListCalendarTabIdx(\\d+)',
  dispatchRoutesListUnassigned: '/driver/dispatch/routes/list/unassigned',
  dispatchRouteManualEvent: form(
    '/driver/dispatch/routes/:dispatchRouteId(\\d+)/jobs/show/:dispatchJobId(\\d+)/manualEvent',
  ),
  dispatchJob: '/driver/dispatch/routes/:dispatchRouteId(\\d+)/jobs/show/:dispatchJobId(\\d+)',
  dispatchRoute: '/driver/dispatch/routes/show/:dispatchRouteId(\\d+)',
  dispatchConfirmOutOfSequenceArrival: form(
    '/driver/dispatch/routes/confirmArrival/:dispatchRouteId(\\d+)/:dispatchJobId(\\d+)',
  ),
  dvirShow: '/driver/dvir/show/:dvirId(\\d+)/:dvirCreatedAtMs(\\d+)',
  dvirList: '/driver/dvir/list',
  dvirSelectTarget: '/driver/dvir/selectTarget',
  driverDvirForm: form('/driver/dvir/form'),
  dvirFormVehicleDefects: form('/driver/dvir/defects/vehicle'),
  dvirFormTrailerDefects: form('/driver/dvir/defects/trailer'),
  dvirSign: form('/driver/dvir/sign'),
  euHosStatusChange: form('/driver/euHos/status/change'),
  hosHome: '/driver/hos/home',
  hosDutyStatusChange: form('/driver/hos/dutyStatus/change'),
  hosGoOnDuty: form('/driver/hos/goOnDuty'),
  hosSettings: '/driver/hos/settings',
  hosDailyLog: '/driver/hos/dailyLog',
  hosAdditionalHoursOptions: '/driver/hos/dailyLogAdditionalHoursOptions',
  hosOldLogs: '/driver/hos/oldLogs',
  hosCertifyLog: '/driver/hos/certifyLog/:certifyType',
  hosDailyLogEdit: form('/driver/hos/dailyLogEdit/:dailyLogEditTabIdx(\\d+)'),
  hosAddRemark: form('/driver/hos/addRemark'),
  hosDotInspection: '/driver/hos/dotInspection',
  hosDotInspectionCanada: '/driver/hos/dotInspectionCanada',
  hosDotInspectionLockScreenSet: '/driver/hos/dotInspectionLockScreenSet',
  hosDotInspectionLockScreenOpen: '/driver/hos/dotInspectionLockScreenOpen',
  hosDotInspectionLockScreenForgotPin: '/driver/hos/dotInspectionLockScreenForgotPin',
  hosMalfunctions: '/driver/hos/malfunctions',
  hosTransferLogs: form('/driver/hos/transferLogs/:requestType'),
  hosTransferLogsErrors: '/driver/hos/transferLogsErrors',
  hosCarrierEdits: '/driver/hos/carrierEdits/:hosCarrierEditsTabIdx(\\d+)',
  hosBorderCheck: '/driver/hos/borderCheck',
  hosExemptionsClaimPage: form('/driver/hos/exemptions/claim'),
  hosCycleChange: '/driver/hos/cycleChange',
  hosTeamDriverSwapOptions: form('/driver/hos/teamDriverSwap/options'),
  euHours: '/driver/euHours',
  teamDriving: '/driver/teamDriving',
  teamDrivingAddPassenger: form('/driver/team/addPassenger'),
  tripDetails: form('/driver/trips/:timestamp(\\d+)'),
  tripsPicker: '/driver/tripsPicker/tab/:tripsPickerTabIdx(\\d+)',
  tripsExport: form('/driver/tripsExport'),
  wizardFeedback: form('/driver/wizards/feedback'),
  inputFormNumber: form('/driver/infra/form/number'),
  inputFormText: form('/driver/infra/form/text'),
  coachableEventDetail: '/driver/coachableEvent/:deviceId(\\d+)/:eventMs(\\d+)',
  coachableEventList: '/driver/coachableEvent/list',
  settingsKnowledgeBase: '/driver/settings/help/:questionAnswerId(\\d+)/kb',
  settingsHelpQuestionAnswer: '/driver/settings/help/:questionAnswerId(\\d+)',
  settingsHelp: '/driver/settings/help',
  settingsReleaseNotes: '/driver/settings/releaseNotes',
  settingsSelectLanguageOverride: '/driver/settings/selectLanguageOverride',
  settingsSelectTheme: '/driver/settings/selectTheme',
  settingsFeedback: form('/driver/settings/feedback'),
  settings: '/driver/settings',
  devtools: '/driver/devtools/:tab(\\d+)',
  devtoolsPendingActions: '/driver/devtools-pendingActions',
  devtoolsMediaUpload: '/driver/devtools-mediaUpload',
  devtoolsInteractionLatencyMetrics: '/driver/devtools-interactionLatencyMetrics',
  devtoolsRambundle: '/driver/devtools-rambundle',
} as const;
/**
 * Made of the patterns, not the page names: '/driver/settings' belongs to it, 'settings' does not.
 * The five devtools patterns above have to equal those of `SharedPaths` with '/internal' replaced
 * by '/driver'; if one side changes alone, the shared address no longer matches. As for the order,
 * '/driver/settings/help/12/kb' has to meet `settingsKnowledgeBase` before
 * `settingsHelpQuestionAnswer`, and that has to come before `settingsHelp` and `settings`.
 */
export type KorvaneDriverPaths = (typeof KorvaneDriverPaths)[keyof typeof KorvaneDriverPaths];
