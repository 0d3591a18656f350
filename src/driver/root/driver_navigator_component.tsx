/*
 * Binds the shared base navigator to the driver app's table of pages and to the store. Selectors
 * supply the current path, the history, the direction and the loading state, and nothing is
 * dispatched from here.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalBaseNavigatorComponent } from '#design_system/navigators/global_base_navigator_component.tsx';
import { paths } from '#driver/root/driver_pages.tsx';
import { selectDriverCurrentPath, selectDriverPageHistory } from '#driver/routes/driver_route_selectors.ts';
import { selectGlobalIsLoaded } from '#frame/persistence/persistence_selectors.ts';
import { selectGlobalNavigatorDirection } from '#navigation/navigator_selectors.ts';

export const DriverNavigatorComponent = makeConnectedComponent({
  name: 'DriverNavigator',
  component: GlobalBaseNavigatorComponent,
  selectors: {
    // Returns the same table on each call, so this prop keeps its identity when the state changes.
    paths: () => paths,
    currentPage: selectDriverCurrentPath,
    pageHistory: selectDriverPageHistory,
    direction: selectGlobalNavigatorDirection,
    isDoneLoading: selectGlobalIsLoaded,
    shouldAnimateTransitions: () => false,
    shouldBreadcrumbToSentry: () => true,
  },
  mapDispatchToProps: {},
  mocks: {},
});
