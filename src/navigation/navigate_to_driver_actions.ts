/** How the driver app's pages are opened, and from which side they enter. */
import type { DriverSafetyWebviewTabName, DriverTransferLogsRequestType } from '#navigation/driver_paths_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate, opens, opensWith } from '#navigation/navigation_actions.ts';
import { makePath } from '#navigation/route_matching.ts';

/** Home is opened by its pattern, as it is by the actions that go back there. It then shows no modal. */
export const navigateToHome = opens(KorvaneDriverPaths.home);
/**
 * Called without arguments, this gives the action for `/driver/hos/home`. No direction is named,
 * which means `in`.
 */
export const navigateToDriverHosHomePage = opens(KorvaneDriverPaths.hosHome);
export const navigateToDriverHosDutyStatusChangePage = opens(KorvaneDriverPaths.hosDutyStatusChange);
export const navigateToDriverHosDailyLogPage = opens(KorvaneDriverPaths.hosDailyLog);
/**
 * The pattern needs a tab number, so the path is made here, once, as the module loads. The caller
 * can't choose another tab.
 */
export const navigateToDriverHosDailyLogEditPage = opens(
  makePath(KorvaneDriverPaths.hosDailyLogEdit, { dailyLogEditTabIdx: 0 }),
);
export const navigateToDriverHosOldLogsPage = opens(KorvaneDriverPaths.hosOldLogs);
export const navigateToDriverHosAddRemarkPage = opens(KorvaneDriverPaths.hosAddRemark);
/**
 * Single and bulk certification are one page with one pattern; only `certifyType` tells them
 * apart.
 */
export const navigateToSingleCertifyHosLog = opens(
  makePath(KorvaneDriverPaths.hosCertifyLog, { certifyType: 'single' }),
);
/**
 * Leads to `/driver/hos/certifyLog/bulk`.
 */
export const navigateToBulkCertifyHosLog = opens(makePath(KorvaneDriverPaths.hosCertifyLog, { certifyType: 'bulk' }));
export const navigateToDriverHosDotInspectionPage = opens(KorvaneDriverPaths.hosDotInspection);
export const navigateToDriverHosDotInspectionCanadaPage = opens(KorvaneDriverPaths.hosDotInspectionCanada);
export const navigateToDriverHosMalfunctionsPage = opens(KorvaneDriverPaths.hosMalfunctions);
export const navigateToDriverHosSettingPage = opens(KorvaneDriverPaths.hosSettings);
export const navigateToDriverHosBorderCheckPage = opens(KorvaneDriverPaths.hosBorderCheck);
export const navigateToDriverHosCycleChangePage = opens(KorvaneDriverPaths.hosCycleChange);
export const navigateToDriverHosExemptionsClaimPage = opens(KorvaneDriverPaths.hosExemptionsClaimPage);
export const navigateToTeamDriverSwapOptions = opens(KorvaneDriverPaths.hosTeamDriverSwapOptions);
/**
 * Fixed to the first tab, since the pattern can't be filled without a number.
 */
export const navigateToBulkAssignDrivingSegments = opens(
  makePath(KorvaneDriverPaths.bulkAssignDrivingSegments, { drivingAssignmentsTabIdx: 0 }),
);
/**
 * Names `none` as its direction, so it doesn't get the `in` that the openers around it have by
 * default.
 */
export const navigateToDrivingRestModePopupPage = opens(KorvaneDriverPaths.drivingRestModePopup, 'none');
export const navigateToDriverEuHosStatusChangePage = opens(KorvaneDriverPaths.euHosStatusChange);
export const navigateToDriverTeamDrivingPage = opens(KorvaneDriverPaths.teamDriving);
export const navigateToDriverTeamDrivingAddPassengerPage = opens(KorvaneDriverPaths.teamDrivingAddPassenger);
export const navigateToVehicleConfirm = opens(KorvaneDriverPaths.vehicleConfirm);
/**
 * The same page also serves the types `vehicle` and `pinnedVehicle`; this opener reaches the
 * trailer's warning alone.
 */
export const navigateToTrailerMutexWarningConfirm = opens(
  makePath(KorvaneDriverPaths.mutexWarningVehicleConfirm, { mutexType: 'trailer' }),
);
export const navigateToMutexAlert = opens(KorvaneDriverPaths.mutexAlert);
export const navigateToPinnedVehiclePage = opens(KorvaneDriverPaths.pinVehicle);
export const navigateToOdometerEditPage = opens(KorvaneDriverPaths.vehicleOdometerEdit);
export const navigateToTrailerPickerPage = opens(KorvaneDriverPaths.trailerPicker);
export const navigateToTrailerCreationPage = opens(KorvaneDriverPaths.trailerCreation);
export const navigateToAssignmentsPage = opens(KorvaneDriverPaths.assignments);
export const navigateToAssignmentsNotificationPage = opens(KorvaneDriverPaths.assignmentsNotification);
export const navigateToAssignmentsReviewPage = opens(KorvaneDriverPaths.assignmentsReview);
export const navigateToFormVehicleDefects = opens(KorvaneDriverPaths.dvirFormVehicleDefects);
export const navigateToFormTrailerDefects = opens(KorvaneDriverPaths.dvirFormTrailerDefects);
export const navigateToDriverDocumentsListPage = opens(KorvaneDriverPaths.documents);
export const navigateToDriverDocumentSummaryPage = opens(KorvaneDriverPaths.documentSummary);
export const navigateToDriverDispatchUnassignedRoutesListPage = opens(KorvaneDriverPaths.dispatchRoutesListUnassigned);
export const navigateToDriverMessagesPage = opens(KorvaneDriverPaths.messages);
/**
 * `makePath` without parameters drops the optional modal, so the destination is
 * `/driver/leaderboard` and not the pattern. Home differs: it hands over its pattern as it stands.
 */
export const navigateToDriverLeaderboardPage = opens(makePath(KorvaneDriverPaths.leaderboard));
export const navigateToDriverVideoReviewPage = opens(KorvaneDriverPaths.coachableEventList);
/**
 * The path depends on the event, so `opensWith` gets the bare pattern and the parameters,
 * `deviceId` and `eventMs`, come with the call.
 */
export const navigateToDriverCoachableEventDetail = opensWith(KorvaneDriverPaths.coachableEventDetail);
export const navigateToSettings = opens(KorvaneDriverPaths.settings);
export const navigateToHelpPage = opens(KorvaneDriverPaths.settingsHelp);
export const navigateToDriverFeedbackPage = opens(KorvaneDriverPaths.settingsFeedback);
export const navigateToDriverReleaseNotesPage = opens(KorvaneDriverPaths.settingsReleaseNotes);
export const navigateToSelectLanguageOverridePage = opens(KorvaneDriverPaths.settingsSelectLanguageOverride);
export const navigateToThemePage = opens(KorvaneDriverPaths.settingsSelectTheme);
/**
 * The text and number forms rise from below, so both name `up`; without it they would enter as
 * ordinary pages do.
 */
export const navigateToInputFormText = opens(KorvaneDriverPaths.inputFormText, 'up');
export const navigateToInputFormNumber = opens(KorvaneDriverPaths.inputFormNumber, 'up');

/**
 * Ids end up as text inside a path, so callers may pass either kind without converting it.
 */
type Id = number | string;

/**
 * `||` turns a missing tab into 0, and NaN as well, so neither reaches the path. A given 0 stays
 * 0.
 */
export function navigateToDriverHosCarrierEditsPage(tabIdx?: number) {
  return globalNavigate(makePath(KorvaneDriverPaths.hosCarrierEdits, { hosCarrierEditsTabIdx: tabIdx || 0 }));
}

/**
 * Has no fallback: the request type is part of the path, so the caller must decide on it.
 */
export function navigateToTransferLogs(requestType: DriverTransferLogsRequestType) {
  return globalNavigate(makePath(KorvaneDriverPaths.hosTransferLogs, { requestType }));
}

/**
 * Without an argument the path is `/driver/vehicle/picker/tab/0/`, and with 1 it is
 * `/driver/vehicle/picker/tab/1/`.
 */
export function navigateToVehiclePicker(tabIdx?: number) {
  return globalNavigate(makePath(KorvaneDriverPaths.vehiclePicker, { vehiclePickerTabIdx: tabIdx || 0 }));
}

export function navigateToDriverDispatchRoutesListPage(tabIdx?: number) {
  return globalNavigate(makePath(KorvaneDriverPaths.dispatchRoutesList, { dispatchRoutesListTabIdx: tabIdx || 0 }));
}

/**
 * The calendar has its own pattern and its own parameter name, so the tab number of the plain
 * routes list isn't carried over; a caller who wants the same tab passes it again.
 */
export function navigateToDriverDispatchRoutesListCalendarPage(tabIdx?: number) {
  return globalNavigate(
    makePath(KorvaneDriverPaths.dispatchRoutesListCalendar, { dispatchRoutesListCalendarTabIdx: tabIdx || 0 }),
  );
}

/**
 * The id is used as given. Unlike the tab numbers, it has no default, and a 0 would be written
 * into the path.
 */
export function navigateToDriverDispatchRouteDetailsPage(dispatchRouteId: Id) {
  return globalNavigate(makePath(KorvaneDriverPaths.dispatchRoute, { dispatchRouteId }));
}

/**
 * The route comes first: `(1, 2)` gives `/driver/dispatch/routes/1/jobs/show/2`. Both ids have the
 * same type, so the compiler doesn't notice when they are swapped.
 */
export function navigateToDriverDispatchJobDetailsPage(dispatchRouteId: Id, dispatchJobId: Id) {
  return globalNavigate(makePath(KorvaneDriverPaths.dispatchJob, { dispatchRouteId, dispatchJobId }));
}

/**
 * Takes its ids in the same order as the job page, route before job, so one pair of arguments fits
 * both.
 */
export function navigateToDriverDispatchRouteManualEventPage(dispatchRouteId: Id, dispatchJobId: Id) {
  return globalNavigate(makePath(KorvaneDriverPaths.dispatchRouteManualEvent, { dispatchRouteId, dispatchJobId }));
}

/**
 * A default parameter replaces only undefined. NaN would pass through here, while the openers with
 * `||` turn it into 0.
 */
export function navigateToDriverScoreDashboardPage(tabIdx = 0) {
  return globalNavigate(makePath(KorvaneDriverPaths.scoreDashboard, { scoreDashboardTabIdx: tabIdx }));
}

/**
 * The name may stay undefined: `makePath` then leaves the parameter out, and the path is
 * `/driver/safetyWebview`. No default tab is chosen here.
 */
export function navigateToSafetyWebview(safetyWebviewTabName?: DriverSafetyWebviewTabName) {
  return globalNavigate(makePath(KorvaneDriverPaths.safetyWebview, { safetyWebviewTabName }));
}

/**
 * Opens an answer within the help pages, so it can't do without an id; `navigateToMoreHelp` can.
 */
export function navigateToSelectQuestionAnswer(questionAnswerId: Id) {
  return globalNavigate(makePath(KorvaneDriverPaths.settingsHelpQuestionAnswer, { questionAnswerId }));
}

/**
 * The id may be missing, but this pattern's parameter is still filled: undefined and an empty
 * string both become 0. The page therefore gets 0 when no question was chosen, and has to tell
 * that from a real id.
 */
export function navigateToMoreHelp(questionAnswerId?: Id) {
  return globalNavigate(
    makePath(KorvaneDriverPaths.settingsKnowledgeBase, { questionAnswerId: questionAnswerId || 0 }),
  );
}
