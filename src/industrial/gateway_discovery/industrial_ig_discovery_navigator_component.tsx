/*
 * Fills the props of the shared base navigator from selectors and constants, which makes it the
 * navigator of this app. The current path and the direction follow the store, while the page
 * table, the empty history and the two flags stay fixed.
 */
import { EMPTY_ARRAY_FUNC } from '#core/store/selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { PageTable } from '#design_system/navigators/global_base_navigator_component.tsx';
import { GlobalBaseNavigatorComponent } from '#design_system/navigators/global_base_navigator_component.tsx';
import { selectGlobalIsLoaded } from '#frame/persistence/persistence_selectors.ts';
import { IndustrialIgDiscoveryGatewayDiscoveryPageComponent } from '#industrial/gateway_discovery/industrial_ig_discovery_gateway_discovery_page_component.tsx';
import { selectIndustrialIgDiscoveryCurrentPath } from '#industrial/gateway_discovery/industrial_ig_discovery_selectors.ts';
import { KorvaneIndustrialPaths } from '#navigation/industrial_paths_constants.ts';
import { selectGlobalNavigatorDirection } from '#navigation/navigator_selectors.ts';

/**
 * The keys are paths, so currentPage has to yield one of them for a page to be found here.
 */
export const paths: PageTable = {
  [KorvaneIndustrialPaths.discovery]: IndustrialIgDiscoveryGatewayDiscoveryPageComponent,
};

export const IndustrialIgDiscoveryNavigatorComponent = makeConnectedComponent({
  name: 'IndustrialIgDiscoveryNavigator',
  component: GlobalBaseNavigatorComponent,
  selectors: {
    // Wrapped because the entries are selector functions; it returns the same table each time, so
    // the prop keeps its identity.
    paths: () => paths,
    direction: selectGlobalNavigatorDirection,
    shouldAnimateTransitions: () => true,
    currentPage: selectIndustrialIgDiscoveryCurrentPath,
    pageHistory: EMPTY_ARRAY_FUNC,
    isDoneLoading: selectGlobalIsLoaded,
    shouldBreadcrumbToSentry: () => true,
  },
  mapDispatchToProps: {},
  mocks: {},
});
