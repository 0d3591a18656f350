// Two pages that slide and a drawer that rises, or nothing at all, by the address's hash: "pages" or "blank".
import { createRoot } from 'react-dom/client';
import { View } from 'react-native';
import { AppProviders } from '#app/app_providers.tsx';
import { store } from '#app/store.ts';
import { EMPTY_ARRAY } from '#core/selectors.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { GlobalBaseNavigatorComponent } from '#navigation/global_base_navigator_component.tsx';
import { GlobalModalNavigatorComponent } from '#navigation/global_modal_navigator_component.tsx';
import { globalNavigate, popNavigationCallback } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentPath, selectGlobalNavigatorDirection } from '#navigation/navigator_selectors.ts';
import { makeMatcher } from '#navigation/route_matching.ts';
import { GlobalAppLayoutListenerComponent } from '#platform/app_listeners/global_app_layout_listener_component.tsx';

/**
 * The modal part is optional, so /details and /details/menu fall under the same pattern: the step
 * between them changes the drawer's parameter and not the page.
 */
const match = makeMatcher(['/list', '/details/:modal?'], '/list');
const noop = () => {};

/**
 * Each call makes a new component type, so pages are made once, as the module loads; made during a
 * render, they would be mounted anew each time. The name is also the heading, and "Details" alone
 * gets the drawer. Modal is declared further down, which works because Page reads it only when it
 * renders.
 */
function makePage(displayName: string, rows: number) {
  const Page = () => (
    <View style={{ flex: 1, backgroundColor: 'white' }}>
      <GlobalTextComponent fontSize="xl">{displayName}</GlobalTextComponent>
      {Array.from({ length: rows }, (_, i) => String(i)).map((name) => (
        <GlobalNavRowComponent key={name} header={`Truck ${name}`} onPress={noop} subheaders={['Off duty']} />
      ))}
      {displayName === 'Details' && <Modal />}
    </View>
  );
  Page.displayName = displayName;
  return Page;
}

const modals = { menu: makePage('Menu', 2) };
const Modal = makeConnectedComponent({
  name: 'BenchedModal',
  component: GlobalModalNavigatorComponent,
  selectors: {
    // Hands out the one object made above, so the result keeps its identity from one dispatch to
    // the next.
    paths: () => modals,
    // For /details/menu this is "menu", a key of modals; on a path without that part there is no
    // drawer to name.
    currentPage: (state) => match(selectGlobalCurrentPath(state)).routeParams.modal,
  },
  mapDispatchToProps: {},
  mocks: {},
});

/**
 * The keys repeat the patterns given to makeMatcher, and currentPage picks among them by the
 * matched path. A pattern changed in one place has to change in the other.
 */
const pages = { '/list': makePage('List', 3), '/details/:modal?': makePage('Details', 3) };
const Navigator = makeConnectedComponent({
  name: 'BenchedNavigator',
  component: GlobalBaseNavigatorComponent,
  selectors: {
    paths: () => pages,
    currentPage: (state) => match(selectGlobalCurrentPath(state)).path,
    // The shared empty array, because a literal here would be a new value at every call of the
    // selector.
    pageHistory: () => EMPTY_ARRAY,
    direction: selectGlobalNavigatorDirection,
    shouldAnimateTransitions: () => true,
    isDoneLoading: () => true,
    shouldBreadcrumbToSentry: () => false,
  },
  mapDispatchToProps: {},
  mocks: {},
});

/**
 * Read once, at load: a hash changed later has no effect without a reload. Without "#blank" the
 * navigator is shown.
 */
const isBlank = window.location.hash === '#blank';
createRoot(document.getElementById('page') as HTMLElement).render(
  <AppProviders store={store}>
    <GlobalAppLayoutListenerComponent>{isBlank ? <View /> : <Navigator />}</GlobalAppLayoutListenerComponent>
  </AppProviders>,
);

/**
 * The two navigations are finished actions, made at load. The two pops are functions, which make
 * their action only when the step is taken.
 */
const steps = [
  globalNavigate('/details'),
  globalNavigate('/details/menu'),
  popNavigationCallback,
  popNavigationCallback,
];

/** Goes one step on: to the second page, to its drawer, and back twice. */
function goOn(step: number): void {
  // Steps count from 0, so goOn(1) raises the drawer, and goOn(4) finds nothing and does nothing.
  // No position is kept here: the caller has to go through the steps in order, since each pop
  // undoes a navigation before it.
  const next = steps[step];
  if (next) store.dispatch(typeof next === 'function' ? next() : next);
}

// As in the app, whose reducers have all run before anybody goes anywhere.
setInterval(() => store.dispatch(globalHeartbeat(Date.now())), 1000);

// The names of a module can't be reached from outside, so a script that drives the browser calls
// this one through window.
Object.assign(window, { goOn });
