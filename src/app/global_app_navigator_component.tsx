import { GlobalComingAppComponent } from '#app/coming_app_component.tsx';
import { EMPTY_ARRAY } from '#core/selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { selectGlobalIsLoaded } from '#frame/persistence/persistence_selectors.ts';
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

/** From an app's root path to its root component. */
const apps: PageTable = {
  '/fleet': coming('the live map, vehicles, safety review and messages'),
  '/design_system': makeLazyPage('DesignSystem', async () => {
    const { DesignSystemComponent } = await import('#design_system/gallery/design_system_component.tsx');
    return DesignSystemComponent;
  }),
  '/driver': coming('hours of service, inspections, documents and routes'),
  '/industrial': makeLazyPage('IndustrialIgDiscovery', async () => {
    const { IndustrialIgDiscoveryComponent } = await import(
      '#industrial/gateway_discovery/industrial_ig_discovery_component.tsx'
    );
    return IndustrialIgDiscoveryComponent;
  }),
  '/manual_entry': makeLazyPage('ManualEntry', async () => {
    // Its first screen already shows calculated values.
    const app = import('#industrial/manual_entry/manual_entry_component.tsx');
    await loadFormulaLibrary();
    return (await app).ManualEntryComponent;
  }),
  '/vision': makeLazyPage('IndustrialVision', async () => {
    const { IndustrialVisionNavigatorComponent } = await import(
      '#industrial/vision/industrial_vision_navigator_component.tsx'
    );
    return IndustrialVisionNavigatorComponent;
  }),
  '/workforce_video': coming('sites, cameras and recorded video'),
};

const unknownApp = <GlobalComingAppComponent />;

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
    notFoundElement: () => unknownApp,
    shouldBreadcrumbToSentry: () => false,
  },
  mapDispatchToProps: {},
  mocks: {},
});
