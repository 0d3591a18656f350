/*
 * Binds the base navigator, inside an error boundary, to the store: path, direction and load state
 * are read from it, while the other props are constants written as selectors that ignore the
 * state.
 */
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalBaseNavigatorComponent } from '#design_system/navigators/global_base_navigator_component.tsx';
import { GlobalUnknownAppComponent } from '#design_system/pages/unknown_app_component.tsx';
import { selectGlobalIsLoaded } from '#frame/persistence/persistence_selectors.ts';
import { selectGlobalCurrentAppPath, selectGlobalNavigatorDirection } from '#navigation/navigator_selectors.ts';
import { withGlobalErrorBoundary } from '#platform/crash_reporting/with_global_error_boundary.tsx';

/**
 * Created once, so the selector below hands over the same element on each call.
 */
const unknownApp = <GlobalUnknownAppComponent />;

/** Shows the app that the current route belongs to; nothing until the stored state has been read. */
export const GlobalAppNavigatorComponent = makeConnectedComponent({
  name: 'GlobalAppNavigator',
  component: withGlobalErrorBoundary(GlobalBaseNavigatorComponent),
  selectors: {
    currentPage: selectGlobalCurrentAppPath,
    // A literal `[]` here would be a new array on each call, and look changed to a comparison by
    // reference.
    pageHistory: () => EMPTY_ARRAY,
    direction: selectGlobalNavigatorDirection,
    shouldAnimateTransitions: () => false,
    isDoneLoading: selectGlobalIsLoaded,
    notFoundElement: () => unknownApp,
    shouldBreadcrumbToSentry: () => false,
  },
  mapDispatchToProps: {},
  mocks: {},
});
