import type { ComponentType } from 'react';
import { lazy, Suspense } from 'react';
import { GlobalComingAppComponent } from '#app/coming_app_component.tsx';
import { EMPTY_ARRAY } from '#core/selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { selectGlobalIsLoaded } from '#frame/persistence_selectors.ts';
import { loadFormulaLibrary } from '#industrial/manual_entry/formulas.ts';
import type { PageTable } from '#navigation/global_base_navigator_component.tsx';
import { GlobalBaseNavigatorComponent } from '#navigation/global_base_navigator_component.tsx';
import { makeLazyPage } from '#navigation/lazy_page.tsx';
import { selectGlobalCurrentAppPath, selectGlobalNavigatorDirection } from '#navigation/navigator_selectors.ts';
import { withGlobalErrorBoundary } from '#platform/crash_reporting/with_global_error_boundary.tsx';

function coming(screens: string) {
  const ComingApp = () => <GlobalComingAppComponent comingScreens={screens} />;
  ComingApp.displayName = 'ComingApp';
  return ComingApp;
}

/** The app with all that it needs, before its first screen: when the next one opens there may be no network. */
function loadedFirst(load: () => Promise<ComponentType<Record<never, never>>>) {
  const App = lazy(async () => ({ default: await load() }));
  const LoadedApp = () => (
    <Suspense>
      <App />
    </Suspense>
  );
  LoadedApp.displayName = 'LoadedApp';
  return LoadedApp;
}

/** From an app's root path to its root component. */
const apps: PageTable = {
  '/fleet': coming('the live map, vehicles, safety review and messages'),
  '/design_system': coming('every token and component with its samples'),
  '/driver': coming('hours of service, inspections, documents and routes'),
  '/industrial': makeLazyPage('IndustrialIgDiscovery', async () => {
    const { IndustrialIgDiscoveryComponent } = await import(
      '#industrial/gateway_discovery/industrial_ig_discovery_component.tsx'
    );
    return IndustrialIgDiscoveryComponent;
  }),
  '/manual_entry': loadedFirst(async () => {
    const app = import('#industrial/manual_entry/manual_entry_component.tsx');
    await loadFormulaLibrary();
    return (await app).ManualEntryComponent;
  }),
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
