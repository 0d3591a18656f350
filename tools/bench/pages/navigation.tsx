// Two pages that slide and a drawer that rises, or nothing at all, by the address's hash: "pages" or "blank".
import { View } from 'react-native';
import { createStore } from '#app/store.ts';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { noLogic } from '#frame/installed_logic.ts';
import { globalNavigate, popNavigationCallback } from '#navigation/navigation_actions.ts';
import { makeMatcher } from '#navigation/route_matching.ts';
import { makeTestModal, makeTestNavigator, makeTestScreen } from '#test/screens/test_screen.tsx';

const store = createStore(noLogic);

const match = makeMatcher(['/list', '/details/:modal?'], '/list');
const noop = () => {};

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

const Modal = makeTestModal(match, { menu: makePage('Menu', 2) });
const Navigator = makeTestNavigator(match, {
  '/list': makePage('List', 3),
  '/details/:modal?': makePage('Details', 3),
});

const isBlank = window.location.hash === '#blank';
makeTestScreen(store)(isBlank ? <View /> : <Navigator />);

const steps = [
  globalNavigate('/details'),
  globalNavigate('/details/menu'),
  popNavigationCallback,
  popNavigationCallback,
];

/** Goes one step on: to the second page, to its drawer, and back twice. */
function goOn(step: number): void {
  const next = steps[step];
  if (next) store.dispatch(typeof next === 'function' ? next() : next);
}

// As in the app, whose reducers have all run before anybody goes anywhere.
setInterval(() => store.dispatch(globalHeartbeat(Date.now())), 1000);

Object.assign(window, { goOn });
