/*
 * Feeds the shared base navigator from the store: the current path, the history, the direction and
 * the loading state come from selectors, and the table of pages is fixed. It dispatches nothing
 * itself.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { paths } from '#driver/routes/driver_pages.tsx';
import { selectDriverCurrentPath, selectDriverPageHistory } from '#driver/routes/driver_route_selectors.ts';
import { selectGlobalIsLoaded } from '#frame/persistence/persistence_selectors.ts';
import { GlobalBaseNavigatorComponent } from '#navigation/global_base_navigator_component.tsx';
import { selectGlobalNavigatorDirection } from '#navigation/navigator_selectors.ts';

export const DriverNavigatorComponent = makeConnectedComponent({
  name: 'DriverNavigator',
  component: GlobalBaseNavigatorComponent,
  selectors: {
    // The table is a module constant, so this selector ignores the state and its result doesn't
    // change.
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
