/*
 * Connects the shared base navigator to the fleet app's table of pages and to its current path.
 * That path is a pattern, so going from one vehicle to another on the same page leaves
 * `currentPage` as it is.
 */
import { EMPTY_ARRAY_FUNC } from '#core/store/selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalBaseNavigatorComponent } from '#design_system/navigators/global_base_navigator_component.tsx';
import { selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import { paths } from '#fleet/root/fleet_pages.tsx';
import { selectGlobalIsLoaded } from '#frame/persistence/persistence_selectors.ts';
import { selectGlobalNavigatorDirection } from '#navigation/navigator_selectors.ts';

export const FleetNavigatorComponent = makeConnectedComponent({
  name: 'FleetNavigator',
  component: GlobalBaseNavigatorComponent,
  selectors: {
    // A constant of the module, so the selector returns the same object each time.
    paths: () => paths,
    currentPage: selectFleetCurrentPath,
    pageHistory: EMPTY_ARRAY_FUNC,
    direction: selectGlobalNavigatorDirection,
    shouldAnimateTransitions: () => false,
    isDoneLoading: selectGlobalIsLoaded,
    shouldBreadcrumbToSentry: () => true,
  },
  mapDispatchToProps: {},
  mocks: {},
});
