/*
 * Connects the shared base navigator to this app: the current path from the store picks the page
 * out of the paths table, and the loaded flag tells the navigator when the start is over.
 */
import { EMPTY_ARRAY_FUNC } from '#core/store/selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalBaseNavigatorComponent } from '#design_system/navigators/global_base_navigator_component.tsx';
import { selectGlobalIsLoaded } from '#frame/persistence/persistence_selectors.ts';
import { selectGlobalNavigatorDirection } from '#navigation/navigator_selectors.ts';
import { paths } from '#workforce_video/root/workforce_video_pages.tsx';
import { selectWorkforceVideoCurrentPath } from '#workforce_video/routes/route_selectors.ts';

/** Only the current page is mounted: one that is left ends its players. */
export const WorkforceVideoNavigatorComponent = makeConnectedComponent({
  name: 'WorkforceVideoNavigator',
  component: GlobalBaseNavigatorComponent,
  selectors: {
    // Hands out the one table built at module load, so this prop keeps its identity and causes no
    // rendering.
    paths: () => paths,
    currentPage: selectWorkforceVideoCurrentPath,
    pageHistory: EMPTY_ARRAY_FUNC,
    direction: selectGlobalNavigatorDirection,
    shouldAnimateTransitions: () => false,
    isDoneLoading: selectGlobalIsLoaded,
    shouldBreadcrumbToSentry: () => true,
  },
  mapDispatchToProps: {},
  mocks: {},
});
