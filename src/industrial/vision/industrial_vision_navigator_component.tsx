/*
 * Joins a table of pages to the shared navigator component. The store supplies the current path,
 * the direction and whether loading is done, while the table and the switches are fixed values
 * written as selectors. No actions are mapped here, so the page shown follows from what the path
 * selector returns.
 */
import { EMPTY_ARRAY_FUNC } from '#core/store/selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { PageTable } from '#design_system/navigators/global_base_navigator_component.tsx';
import { GlobalBaseNavigatorComponent } from '#design_system/navigators/global_base_navigator_component.tsx';
import { selectGlobalIsLoaded } from '#frame/persistence/persistence_selectors.ts';
import { IndustrialVisionComponent } from '#industrial/vision/industrial_vision_component.tsx';
import { IndustrialVisionSplashComponent } from '#industrial/vision/industrial_vision_splash_component.tsx';
import { selectIndustrialVisionCurrentPath } from '#industrial/vision/vision_route_selectors.ts';
import { KorvaneVisionPaths } from '#navigation/industrial_paths_constants.ts';
import { selectGlobalNavigatorDirection } from '#navigation/navigator_selectors.ts';
import { GlobalOrgSwitcherPageComponent } from '#platform/org_switcher/global_org_switcher_page_component.tsx';
import { FleetLoadingSplashComponent } from '#platform/waiting_pages/fleet_loading_splash_component.tsx';
import { GlobalSigninWebviewComponent } from '#platform/web_sign_in/global_signin_webview_component.tsx';
import { GlobalSignoutWebviewComponent } from '#platform/web_sign_in/global_signout_webview_component.tsx';

/**
 * A path needs its entry here to be shown, since this table is what links a path to its component
 * in this navigator.
 */
export const paths: PageTable = {
  [KorvaneVisionPaths.home]: IndustrialVisionComponent,
  [KorvaneVisionPaths.loading]: FleetLoadingSplashComponent,
  [KorvaneVisionPaths.splash]: IndustrialVisionSplashComponent,
  [KorvaneVisionPaths.orgSwitcher]: GlobalOrgSwitcherPageComponent,
  [KorvaneVisionPaths.signinWebview]: GlobalSigninWebviewComponent,
  [KorvaneVisionPaths.signoutWebview]: GlobalSignoutWebviewComponent,
};

export const IndustrialVisionNavigatorComponent = makeConnectedComponent({
  name: 'IndustrialVisionNavigator',
  component: GlobalBaseNavigatorComponent,
  selectors: {
    // Ignores the state and hands back the same table each time, so this prop keeps its identity
    // between updates.
    paths: () => paths,
    direction: selectGlobalNavigatorDirection,
    currentPage: selectIndustrialVisionCurrentPath,
    pageHistory: EMPTY_ARRAY_FUNC,
    isDoneLoading: selectGlobalIsLoaded,
    // Even a constant has to be wrapped in a function, because it stands among the selectors.
    shouldAnimateTransitions: () => true,
    shouldBreadcrumbToSentry: () => true,
  },
  mapDispatchToProps: {},
  mocks: {},
});
