import { GlobalComingAppComponent } from '#app/coming_app_component.tsx';
import { EMPTY_ARRAY } from '#core/selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { selectGlobalIsLoaded } from '#frame/persistence_selectors.ts';
import type { PageTable } from '#navigation/global_base_navigator_component.tsx';
import { GlobalBaseNavigatorComponent } from '#navigation/global_base_navigator_component.tsx';
import { selectGlobalCurrentAppPath, selectGlobalNavigatorDirection } from '#navigation/navigator_selectors.ts';
import { withGlobalErrorBoundary } from '#platform/crash_reporting/with_global_error_boundary.tsx';

function coming(screens: string) {
  const ComingApp = () => <GlobalComingAppComponent comingScreens={screens} />;
  ComingApp.displayName = 'ComingApp';
  return ComingApp;
}

/** From an app's root path to its root component. */
const apps: PageTable = {
  '/fleet': coming('the live map, vehicles, safety review and messages'),
  '/design_system': coming('every token and component with its samples'),
  '/driver': coming('hours of service, inspections, documents and routes'),
  '/industrial': coming('gateways found on the local network'),
  '/manual_entry': coming('readings entered by hand'),
  '/vision': coming('vision sensors over Bluetooth'),
  '/workforce_video': coming('sites, cameras and recorded video'),
};

/** Shows the app that the current route belongs to; nothing until the stored state has been read. */
export const GlobalAppNavigatorComponent = makeConnectedComponent({
  name: 'GlobalAppNavigator',
  component: withGlobalErrorBoundary(GlobalBaseNavigatorComponent),
  selectors: {
    paths: () => apps,
    currentPage: selectGlobalCurrentAppPath,
    pageHistory: () => EMPTY_ARRAY,
    direction: selectGlobalNavigatorDirection,
    shouldAnimateTransitions: () => false,
    isDoneLoading: selectGlobalIsLoaded,
    shouldBreadcrumbToSentry: () => false,
  },
  mapDispatchToProps: {},
  mocks: {},
});
