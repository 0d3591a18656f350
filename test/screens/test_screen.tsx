/** What a page in a real browser shows in place of an app, for the tests in `e2e/` and the benches. */
import type { ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { AppProviders } from '#app/app_providers.tsx';
import { EMPTY_ARRAY_FUNC } from '#core/store/selectors.ts';
import type { Store } from '#core/store/store.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { PageTable } from '#design_system/navigators/global_base_navigator_component.tsx';
import { GlobalBaseNavigatorComponent } from '#design_system/navigators/global_base_navigator_component.tsx';
import { GlobalModalNavigatorComponent } from '#design_system/navigators/global_modal_navigator_component.tsx';
import { SafeAreaProvider } from '#device/screen/safe_area.tsx';
import { selectGlobalCurrentPath, selectGlobalNavigatorDirection } from '#navigation/navigator_selectors.ts';
import type { Matcher } from '#navigation/route_matching.ts';
import { GlobalAppLayoutListenerComponent } from '#platform/app_listeners/global_app_layout_listener_component.tsx';

/**
 * Makes a screen that fills the window. The returned function draws there, each time in place of what it drew before.
 */
export function makeTestScreen(store: Store): (content: ReactNode) => void {
  const screen = document.createElement('div');
  screen.style.cssText = 'position: fixed; inset: 0; display: flex';
  document.body.append(screen);
  const root = createRoot(screen);
  return (content) =>
    root.render(
      <AppProviders store={store}>
        <SafeAreaProvider>
          <GlobalAppLayoutListenerComponent>{content}</GlobalAppLayoutListenerComponent>
        </SafeAreaProvider>
      </AppProviders>,
    );
}

/** A navigator that slides between pages, whose patterns are those of `match`. */
export function makeTestNavigator(match: Matcher, pages: PageTable) {
  return makeConnectedComponent({
    name: 'TestNavigator',
    component: GlobalBaseNavigatorComponent,
    selectors: {
      paths: () => pages,
      currentPage: (state) => match(selectGlobalCurrentPath(state)).path,
      pageHistory: EMPTY_ARRAY_FUNC,
      direction: selectGlobalNavigatorDirection,
      shouldAnimateTransitions: () => true,
      isDoneLoading: () => true,
      shouldBreadcrumbToSentry: () => false,
    },
    mapDispatchToProps: {},
    mocks: {},
  });
}

/** A part of a page whose pattern ends in "/:modal?". It raises the drawer of that name. */
export function makeTestModal(match: Matcher, modals: PageTable) {
  return makeConnectedComponent({
    name: 'TestModal',
    component: GlobalModalNavigatorComponent,
    selectors: {
      paths: () => modals,
      currentPage: (state) => match(selectGlobalCurrentPath(state)).routeParams.modal,
    },
    mapDispatchToProps: {},
    mocks: {},
  });
}
