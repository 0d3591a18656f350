import { expect, test } from 'vitest';
import type { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { getReducedState } from '#core/store/commands.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { eldResources, fallbackTitle } from '#driver/eld_kit/eld_kit_constants.ts';
import { selectDriverCurrentEldResourceType } from '#driver/eld_kit/eld_kit_selectors.ts';
import {
  selectDriverCurrentCertifyTypeForCertifyHosLog,
  selectDriverCurrentDriverDispatchJob,
  selectDriverCurrentDriverDispatchRoute,
  selectDriverCurrentDriverIdxForDispatchRoutesListCalendar,
  selectDriverCurrentDvirRouteParamsForShow,
  selectDriverCurrentHosTransferLogsRequestType,
  selectDriverDocumentTemplateSelectDispatchJobId,
  selectDriverHomePageModal,
} from '#driver/routes/driver_route_params_selectors.ts';
import { selectDriverCurrentPath, selectDriverPageHistory } from '#driver/routes/driver_route_selectors.ts';
import { initialDriverFeaturesState } from '#frame/feature_flags/driver_features_state.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { navigatorReducer } from '#navigation/navigator_reducer.ts';

function makeState(
  visited: readonly string[],
  status: DriverAuthStatus = 'signedIn',
  more: Partial<RootState> = {},
): RootState {
  const navigator = visited.reduce(
    (state, path) => getReducedState(navigatorReducer(state, globalNavigate(path))),
    defaultReduxState.navigator,
  );
  return { ...defaultReduxState, navigator, driverAuth: { ...defaultReduxState.driverAuth, status }, ...more };
}

const mountsHistory = {
  driverFeatures: { ...initialDriverFeaturesState, localOverrides: { navigationMountsPageHistory: true } },
};
const { home, hosHome, settings, signin, loading, settingsFeedback, eldKitPdfPage, teamDrivingAddPassenger } =
  KorvaneDriverPaths;
const sheet = '/driver/eldKit/pdf/transfer-instructions-us-english';

test.each<[string, string[], DriverAuthStatus, boolean, string[]]>([
  ['no history is the home page', [], 'signedIn', false, [home]],
  ['a history is its patterns', [hosHome, settings], 'signedIn', false, [hosHome, settings]],
  ['a path that is no page is the home page', ['/driver/dispatch/routes/show/abc'], 'signedIn', false, [home]],
  ['a driver who is signed out is asked to sign in', [hosHome], 'signedOut', false, [signin]],
  ['but may read the kit', [sheet], 'signedOut', false, [eldKitPdfPage]],
  ['unless an update installs', [sheet], 'signedOut', true, [loading]],
  ['a sign-out hides every page', [hosHome, settings], 'signingOut', false, [loading]],
  ['feedback during a sign-out has its own', [hosHome], 'signingOutGivingFeedback', false, [settingsFeedback]],
  [
    'a co-driver signs in on a page of his own',
    [teamDrivingAddPassenger],
    'signingInPassenger',
    false,
    [teamDrivingAddPassenger],
  ],
])('%s', (_, visited, status, isInstalling, pages) => {
  const state = makeState(visited, status, { ...mountsHistory, globalCodepush: { isInstalling } });
  expect(selectDriverPageHistory(state)).toEqual(pages);
  expect(selectDriverCurrentPath(state)).toBe(pages.at(-1));
  expect(selectDriverPageHistory(makeState(visited, status))).toBe(EMPTY_ARRAY);
});

test.each<[string, (state: RootState) => unknown, unknown]>([
  ['/driver/dispatch/routes/confirmArrival/12/34', selectDriverCurrentDriverDispatchRoute, 12],
  ['/driver/dispatch/routes/confirmArrival/12/34', selectDriverCurrentDriverDispatchJob, -1],
  ['/driver/dispatch/routes/12/jobs/show/34', selectDriverCurrentDriverDispatchJob, 34],
  ['/driver/dispatch/routes/listCalendar/tab/0', selectDriverCurrentDriverIdxForDispatchRoutesListCalendar, 0],
  ['/driver/settings', selectDriverCurrentDriverIdxForDispatchRoutesListCalendar, -1],
  ['/driver/documents/templateSelect/0', selectDriverDocumentTemplateSelectDispatchJobId, 0],
  ['/driver/documents/templateSelect', selectDriverDocumentTemplateSelectDispatchJobId, null],
  ['/driver/dvir/show/0/1700', selectDriverCurrentDvirRouteParamsForShow, { dvirId: 0, dvirCreatedAtMs: 1700 }],
  ['/driver/hos/certifyLog/bulk', selectDriverCurrentCertifyTypeForCertifyHosLog, 'bulk'],
  ['/driver/hos/certifyLog/other', selectDriverCurrentCertifyTypeForCertifyHosLog, 'single'],
  ['/driver/home', selectDriverCurrentCertifyTypeForCertifyHosLog, -1],
  ['/driver/home/ConnectivityInfoOffline', selectDriverHomePageModal, 'ConnectivityInfoOffline'],
  ['/driver/leaderboard/Info', selectDriverHomePageModal, null],
  ['/driver/hos/transferLogs/emailToDot', selectDriverCurrentHosTransferLogsRequestType, 'emailToDot'],
  ['/driver/hos/transferLogs/constructor', selectDriverCurrentHosTransferLogsRequestType, undefined],
  [sheet, selectDriverCurrentEldResourceType, eldResources['transfer-instructions-us-english']],
  ['/driver/eldKit/pdf/constructor', selectDriverCurrentEldResourceType, fallbackTitle],
])('the parameters of %s (%#)', (path, select, expected) => expect(select(makeState([path]))).toEqual(expected));
