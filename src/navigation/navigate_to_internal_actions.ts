/*
 * Makes creators that open the developer pages inside the app now on the screen. The paths are
 * fixed when the module loads, but their app part is settled only at dispatch, because it depends
 * on the state.
 */
import { makeStateWrappedActionCreator } from '#core/store/actions.ts';
import { SharedPaths } from '#navigation/app_paths_constants.ts';
import type { NavigationPayload } from '#navigation/navigation_actions.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentAppPath } from '#navigation/navigator_selectors.ts';
import { makePath } from '#navigation/route_matching.ts';

/** The devtools lie under the path of whichever app is on the screen when the action is dispatched. */
function opensInCurrentApp(path: string) {
  return makeStateWrappedActionCreator<void, NavigationPayload>({
    type: 'NAVIGATE',
    // Only the first '/internal' is swapped: with '/fleet' on the screen, '/internal/x' becomes
    // '/fleet/x'. A path without that part goes through unchanged.
    actionCreator:
      (_: unknown = undefined) =>
      (state) =>
        globalNavigate(path.replace('/internal', selectGlobalCurrentAppPath(state))),
  });
}

/**
 * The tab is filled in here, so the page opens on tab 0.
 */
export const navigateToInternalDevtoolsPage = opensInCurrentApp(makePath(SharedPaths.devtools, { tab: 0 }));
export const navigateToInternalDevtoolsPendingActionsPage = opensInCurrentApp(SharedPaths.devtoolsPendingActions);
export const navigateToInternalDevtoolsDriverMediaUploadsPage = opensInCurrentApp(SharedPaths.devtoolsMediaUpload);
export const navigateToIntenalInteractionLatencyMetricsPage = opensInCurrentApp(
  SharedPaths.devtoolsInteractionLatencyMetrics,
);
export const navigateToInternalRambundleInfoPage = opensInCurrentApp(SharedPaths.devtoolsRambundleInfo);
