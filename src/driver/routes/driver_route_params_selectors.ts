/** What the parameters in the current page's path mean. Each selector also says what it reads on any other page. */

import { createSelector, EMPTY_OBJECT } from '#core/store/selectors.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { selectDriverCurrentRoute } from '#driver/routes/driver_route_selectors.ts';
import { DriverTransferLogsRequestType, KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import type { Route } from '#navigation/route_matching.ts';

/**
 * Names of paths, so a misspelled page in the calls below fails to compile.
 */
type Page = keyof typeof KorvaneDriverPaths;

/** What some pages take for "this page is not on the screen", since 0 is their first tab. */
const NOT_ON_PAGE = -1;

/**
 * The base of the selectors tied to certain pages. It reads the parameters only if the current
 * route is one of the pages, and otherwise gives elsewhere, so a parameter of the same name on
 * another page isn't mistaken for this one.
 */
function selectParam<Value, Elsewhere>(
  name: string,
  pages: readonly Page[],
  read: (params: Route['routeParams']) => Value,
  elsewhere: Elsewhere,
) {
  // The route's path has to equal the constant itself; a path with its values filled in wouldn't
  // match.
  return createSelector(name, selectDriverCurrentRoute, ({ path, routeParams }): Value | Elsewhere =>
    pages.some((page) => KorvaneDriverPaths[page] === path) ? read(routeParams) : elsewhere,
  );
}

/**
 * On the page, a missing or unreadable number becomes 0, because NaN is falsy: '2' gives 2, 'abc'
 * gives 0. Unless elsewhere is passed, other pages read 0 too.
 */
function selectNumber(name: string, pages: readonly Page[], param: string, elsewhere = 0) {
  return selectParam(name, pages, (params) => Number(params[param]) || 0, elsewhere);
}

/**
 * An empty text gives null, just like a missing one or another page.
 */
function selectText(name: string, page: Page, param: string) {
  return selectParam(name, [page], (params) => params[param] || null, null);
}

/** Any other text counts as the first of the choices. */
function selectChoice<const Choice extends string>(
  name: string,
  page: Page,
  param: string,
  choices: readonly [Choice, ...Choice[]],
) {
  // Returns the entry from the list rather than the raw text, so the type holds without a cast.
  // With 'single' and 'bulk', 'bulk' gives 'bulk' and 'x' gives 'single'.
  const read = (params: Route['routeParams']) => choices.find((choice) => choice === params[param]) ?? choices[0];
  // Away from the page the result is the number -1, which is truthy, so callers have to compare it
  // and not just test it.
  return selectParam<Choice, typeof NOT_ON_PAGE>(name, [page], read, NOT_ON_PAGE);
}

// Tabs

export const selectDriverCurrentDriverIdxForVehiclePicker = selectNumber(
  'selectDriverCurrentDriverIdxForVehiclePicker',
  ['vehiclePicker'],
  'vehiclePickerTabIdx',
);
export const selectDriverCurrentDriverIdxForCarrierEdits = selectNumber(
  'selectDriverCurrentDriverIdxForCarrierEdits',
  ['hosCarrierEdits'],
  'hosCarrierEditsTabIdx',
);
/**
 * Here -1 keeps "another page" apart from the first tab, which the two selectors above don't do.
 */
export const selectDriverCurrentDriverIdxForGraphEditPage = selectNumber(
  'selectDriverCurrentDriverIdxForGraphEditPage',
  ['hosDailyLogEdit'],
  'dailyLogEditTabIdx',
  NOT_ON_PAGE,
);
export const selectDriverCurrentDriverIdxForBulkAssignDrivingSegments = selectNumber(
  'selectDriverCurrentDriverIdxForBulkAssignDrivingSegments',
  ['bulkAssignDrivingSegments'],
  'drivingAssignmentsTabIdx',
  NOT_ON_PAGE,
);
export const selectDriverCurrentDriverIdxForDispatchRoutesList = selectNumber(
  'selectDriverCurrentDriverIdxForDispatchRoutesList',
  ['dispatchRoutesList'],
  'dispatchRoutesListTabIdx',
);
export const selectDriverCurrentDriverIdxForDispatchRoutesListCalendar = selectNumber(
  'selectDriverCurrentDriverIdxForDispatchRoutesListCalendar',
  ['dispatchRoutesListCalendar'],
  'dispatchRoutesListCalendarTabIdx',
  NOT_ON_PAGE,
);
export const selectDriverCurrentIdxForTrips = selectNumber(
  'selectDriverCurrentIdxForTrips',
  ['tripsPicker'],
  'tripsPickerTabIdx',
);
export const selectDriverCurrentIdxForScoreDashboardPage = selectNumber(
  'selectDriverCurrentIdxForScoreDashboardPage',
  ['scoreDashboard'],
  'scoreDashboardTabIdx',
);
export const selectDriverSafetyWebviewCurrentTabName = selectText(
  'selectDriverSafetyWebviewCurrentTabName',
  'safetyWebview',
  'safetyWebviewTabName',
);

// Modals, and the kinds of a page

export const selectDriverHomePageModal = selectText('selectDriverHomePageModal', 'home', 'modal');
/**
 * Shares its parameter name with the home page; the check of the page keeps one page's modal from
 * opening on the other.
 */
export const selectDriverLeaderboardModal = selectText('selectDriverLeaderboardModal', 'leaderboard', 'modal');
export const selectDriverCurrentMutexTypeForMutexConfirm = selectChoice(
  'selectDriverCurrentMutexTypeForMutexConfirm',
  'mutexWarningVehicleConfirm',
  'mutexType',
  ['vehicle', 'trailer', 'pinnedVehicle'],
);
export const selectDriverCurrentCertifyTypeForCertifyHosLog = selectChoice(
  'selectDriverCurrentCertifyTypeForCertifyHosLog',
  'hosCertifyLog',
  'certifyType',
  ['single', 'bulk'],
);
/**
 * Away from the page this gives undefined, not the -1 of the choices above.
 */
export const selectDriverCurrentHosTransferLogsRequestType = selectParam(
  'selectDriverCurrentHosTransferLogsRequestType',
  ['hosTransferLogs'],
  ({ requestType }) => ownEntry<DriverTransferLogsRequestType>(DriverTransferLogsRequestType, requestType),
  undefined,
);

// Documents and routes

export const selectDriverDocumentsCurrentMultiStepIndex = selectNumber(
  'selectDriverDocumentsCurrentMultiStepIndex',
  ['documentMultiStepInput'],
  'multiStepIndex',
);
export const selectDriverDocumentsCurrentFieldSubIndex = selectNumber(
  'selectDriverDocumentsCurrentFieldSubIndex',
  ['documentMultiStepInput'],
  'fieldSubIndex',
);
/**
 * The text is tested before it is converted, so '0' gives 0 while a missing or empty id gives
 * null.
 */
export const selectDriverDocumentTemplateSelectDispatchJobId = selectParam(
  'selectDriverDocumentTemplateSelectDispatchJobId',
  ['documentTemplateSelect'],
  ({ dispatchJobId }) => (dispatchJobId ? Number(dispatchJobId) : null),
  null,
);
/**
 * On these four pages an unreadable id gives 0; on others the result is -1.
 */
export const selectDriverCurrentDriverDispatchRoute = selectNumber(
  'selectDriverCurrentDriverDispatchRoute',
  ['dispatchRoute', 'dispatchJob', 'dispatchRouteManualEvent', 'dispatchConfirmOutOfSequenceArrival'],
  'dispatchRouteId',
  NOT_ON_PAGE,
);
export const selectDriverCurrentDriverDispatchJob = selectNumber(
  'selectDriverCurrentDriverDispatchJob',
  ['dispatchJob', 'dispatchRouteManualEvent'],
  'dispatchJobId',
  NOT_ON_PAGE,
);
/**
 * Reads the same parameter as the selector above, on a page that one leaves out. With
 * dispatchJobId '7' on the confirmation page, this gives 7 and the other -1.
 */
export const selectDriverCurrentOutOfSequenceJob = selectNumber(
  'selectDriverCurrentOutOfSequenceJob',
  ['dispatchConfirmOutOfSequenceArrival'],
  'dispatchJobId',
  NOT_ON_PAGE,
);

// Parameters that mean the same on every page

export const selectDriverCurrentDvirRouteParamsForShow = createSelector(
  'selectDriverCurrentDvirRouteParamsForShow',
  selectDriverCurrentRoute,
  ({ routeParams: { dvirId, dvirCreatedAtMs } }): { readonly dvirId?: number; readonly dvirCreatedAtMs?: number } =>
    dvirId && dvirCreatedAtMs ? { dvirId: Number(dvirId), dvirCreatedAtMs: Number(dvirCreatedAtMs) } : EMPTY_OBJECT,
);

/**
 * No page is checked, so any route with this parameter counts. A missing id, or 0, gives
 * undefined.
 */
export const selectDriverCurrentQuestionAnswerIdForQuestionAnswerShow = createSelector(
  'selectDriverCurrentQuestionAnswerIdForQuestionAnswerShow',
  selectDriverCurrentRoute,
  ({ routeParams }) => Number(routeParams.questionAnswerId) || undefined,
);

/**
 * The same parameter as above, but a missing id gives 0, so the two can't be swapped.
 */
export const selectDriverCurrentQuestionAnswerIdForKnowledgeBase = createSelector(
  'selectDriverCurrentQuestionAnswerIdForKnowledgeBase',
  selectDriverCurrentRoute,
  ({ routeParams }) => Number(routeParams.questionAnswerId) || 0,
);

/**
 * A missing or unreadable timestamp gives 0, so 0 has to be taken as "no trip".
 */
export const selectDriverCurrentTripDetailsTrip = createSelector(
  'selectDriverCurrentTripDetailsTrip',
  selectDriverCurrentRoute,
  ({ routeParams }) => Number(routeParams.timestamp) || 0,
);
