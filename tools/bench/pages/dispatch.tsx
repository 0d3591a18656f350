// The driver's store, offline, with so many messages and so many routes of 100 stops as the address's hash says: "2000-10".

import '#test/apps/as_driver_app.ts';

import { flushSync } from 'react-dom';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { createStore } from '#app/store.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import { deviceClock } from '#device/time/clock.ts';
import { queries } from '#documents/operations.ts';
import { mockDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { mockDriverCurrentDriversState } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { DispatchRouteJobState } from '#driver/dispatch/dispatch_constants.ts';
import { makeMockRoute } from '#driver/dispatch/mock_dispatch_routes.ts';
import { mockDriverMessagesState } from '#driver/dispatch/mock_dispatch_state.ts';
import { DAY_RANGE_FOR_ROUTES_LIST } from '#driver/dispatch/route_calendar.ts';
import { DriverDispatchRoutesListCalendarPageComponent } from '#driver/dispatch/route_lists/driver_dispatch_routes_list_calendar_page_component.tsx';
import { driverAppLogic } from '#driver/driver_app_logic.ts';
import { driverMessagesUpdateNewMessageValue } from '#driver/messages/driver_messages_actions.ts';
import { DriverMessagesPageComponent } from '#driver/messages/driver_messages_page_component.tsx';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { globalUpdate } from '#frame/live_results/subscriptions_actions.ts';
import {
  navigateToDriverDispatchRoutesListCalendarPage,
  navigateToDriverMessagesPage,
} from '#navigation/navigate_to_driver_actions.ts';
import { sampleDriverOrganization } from '#test/driver/sample_organization.ts';
import { makeTestScreen } from '#test/screens/test_screen.tsx';
import { millisecondsOf } from '../timing.ts';

/**
 * Times the messages page and the routes list over a signed-in store, and counts which of their
 * elements are drawn again. The hash is split once, at load: "2000-10" gives 2000 messages and 10
 * routes, and a part left out counts as 0. The messages are in the store from the start, while the
 * routes come in through `download`, as a subscription's result would. Each measure draws its own
 * page, waits until it shows, and only then starts to watch for redrawing.
 */
const [messageCount = 0, routeCount = 0] = window.location.hash.slice(1).split('-').map(Number);
const KEYSTROKES = 200;
/** As many as pass without the periodic calculation of the hours. */
const HEARTBEATS = 45;

/**
 * Months count from 0, so 5 is June. The time stands still unless `beat` moves it. `measureRoutes`
 * spends one beat untimed, and from second 31 the 29th timed beat reaches the next minute.
 */
let nowMs = Date.UTC(2024, 5, 3, 14, 0, 30);
// Comes before the store is made, so that whatever asks this clock from then on gets the time set
// here. The clock's other functions stay as they were.
deviceClock.replace({ ...deviceClock.current, nowMs: () => nowMs });

const signedIn: RootState = {
  ...defaultReduxState,
  persistence: 'loaded',
  heartbeat: nowMs,
  driverAuth: mockDriverAuthState,
  driverCurrentDrivers: mockDriverCurrentDriversState,
  driverOrganization: sampleDriverOrganization,
};
/**
 * The id is read from the state itself, so that the messages belong to the driver who is signed in
 * there. That is why they join the state in a second step.
 */
const driverMessages = mockDriverMessagesState(selectDriverCurrentDriverId(signedIn) ?? 0, messageCount);
const store = createStore(driverAppLogic, { ...signedIn, driverMessages });
const draw = makeTestScreen(store);

/**
 * Builds new objects with equal contents at each call. The second call in `measureRoutes` thus
 * shows what is redrawn when a download brings nothing new.
 */
function download(): void {
  const { EnRoute, Scheduled } = DispatchRouteJobState;
  // The numbers run 10, 20, 30 and so on, and the wait in `measureRoutes` looks for the item of
  // the first. Only the first stop of the first route is under way, as `i + stop` is 0 there
  // alone.
  const driversDispatchRoutes = Array.from({ length: routeCount }, (_, i) =>
    makeMockRoute(
      10 * (i + 1),
      Array.from({ length: 100 }, (_, stop) => (i + stop === 0 ? EnRoute : Scheduled)),
    ),
  );
  const result = { organization: { driversDispatchRoutes } };
  flushSync(() =>
    store.dispatch(globalUpdate({ query: queries.BrixDriverDispatchRoutes, result, state: 'subscribed' })),
  );
}

async function untilShown(selector: string): Promise<void> {
  // Looks before it waits, so an element already there costs no delay. After about 2,000 waits of
  // a millisecond it throws, and the measurement fails instead of hanging.
  for (let waited = 0; !document.querySelector(selector); waited += 1) {
    if (waited > 2000) throw new Error(`Nothing shows as ${selector}`);
    await timeout(1);
  }
}

/** A component is drawn again by new props of its own, which its elements then carry. */
function watchDrawing(selector: string): () => number {
  // React DOM keeps an element's current props on the element, under a key with a random ending,
  // so the key is found by its beginning.
  const propsOf = (element: Element) => Object.entries(element).find(([key]) => key.startsWith('__reactProps'))?.[1];
  const before = [...document.querySelectorAll(selector)].map((element) => [element, propsOf(element)] as const);
  if (before.some(([, props]) => !props)) throw new Error('The toolkit keeps its props elsewhere');
  // An element counts if it has left the document or carries another props object than before.
  // Elements added since are not counted.
  return () => before.filter(([element, props]) => !element.isConnected || propsOf(element) !== props).length;
}

async function measureMessages() {
  const bubble = '[data-testid="global-messageBubble"]';
  const openingMs = await millisecondsOf(async () => {
    store.dispatch(navigateToDriverMessagesPage());
    draw(<DriverMessagesPageComponent />);
    await untilShown(bubble);
  });
  // Drawing that goes on after the first bubble shows should end up neither in the typing time nor
  // in the count of redrawn bubbles.
  await timeout(1500);
  const countRedrawn = watchDrawing(bubble);
  const typingMs = await millisecondsOf(() => {
    // The length runs from 1 to 39 and then falls to 0, so the text stays short and still differs
    // at each keystroke. `flushSync` makes React draw each one before the next.
    for (let i = 1; i <= KEYSTROKES; i += 1)
      flushSync(() => store.dispatch(driverMessagesUpdateNewMessageValue('a'.repeat(i % 40))));
  });
  return { openingMs, typingMs, redrawn: countRedrawn() };
}

/** Under the calendar, and over the change of a minute. */
async function measureRoutes() {
  download();
  store.dispatch(navigateToDriverDispatchRoutesListCalendarPage(DAY_RANGE_FOR_ROUTES_LIST));
  draw(<DriverDispatchRoutesListCalendarPageComponent />);
  // Without routes there is no item to wait for, so a tab of the calendar has to do.
  await untilShown(routeCount > 0 ? '[data-testid="driver-routes-item-10"]' : '[role="tab"]');
  const beat = async () => {
    nowMs += MILLISECONDS_IN_SECOND;
    flushSync(() => store.dispatch(globalHeartbeat(nowMs)));
    // One promise turn, so that work the heartbeat queued there falls within the measured time.
    await Promise.resolve();
  };
  // The first beat after opening is left out of the measurement.
  await beat();
  await timeout(500);
  const heartbeatsMs = await millisecondsOf(async () => {
    for (let i = 0; i < HEARTBEATS; i += 1) await beat();
  });
  // Watching starts after the heartbeats, so `redrawn` tells what the second download alone
  // caused.
  const countRedrawn = watchDrawing('[data-testid^="driver-routes-item"], [role="tab"]');
  download();
  await timeout(50);
  return { heartbeatsMs, redrawn: countRedrawn() };
}

Object.assign(window, { measureMessages, measureRoutes });
