import '../apps/as_driver_app.ts';
import {
  driverChangeFleetId,
  driverChangePassword,
  driverChangeUsername,
  driverStartNextAuthFlow,
  driverToggleImpersonationSignin,
} from '#accounts/driver_auth_actions.ts';
import {
  selectDriverAuthViewingDriverId,
  selectDriverCurrentAuthTask,
  selectDriverIsImpersonationMode,
} from '#accounts/driver_auth_selectors.ts';
import { defaultReduxState } from '#app/default_state.ts';
import { createStore } from '#app/store.ts';
import type { Store } from '#core/store/store.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { FakeClock } from '#device/testing/fake_clock.ts';
import { homePageQueries } from '#driver/auth/driver_auth_tasks_constants.ts';
import { driverPassengerStartSigninFlow } from '#driver/current_drivers/co_driver_actions.ts';
import { driverAppLogic } from '#driver/driver_app_logic.ts';
import type { Driver } from '#local/cloud/demo/drivers.ts';
import { organizations } from '#local/cloud/demo/organizations.ts';
import { driverLevers } from '#local/levers/driver_levers.ts';
import { findSignOutButton, pressAlertButton, shownAlertOf } from '../apps/alert_buttons.ts';
import { keepLiveQueries } from '../screens/live_queries.ts';

/** The driver app for a long run whose subject is what is sent, and for whom: it signs in and out by its own tasks. */

const { driverFeatures } = defaultReduxState;

/** The flags stay as they are given, and only what a sign-in waits for is downloaded. */
export function makeDriverStore(hasAuthedActions: boolean): Store {
  const store = createStore(
    {
      ...driverAppLogic,
      slices: { ...driverAppLogic.slices, driverFeatures: (state) => state },
    },
    { ...defaultReduxState, driverFeatures: { ...driverFeatures, localOverrides: { hasAuthedActions } } },
  );
  keepLiveQueries(store, ({ query }) => homePageQueries.some((needed) => needed === query));
  return store;
}

/** Ends when the driver is signed in, or when the app has given up. */
export async function signIn(
  store: Store,
  world: FakeClock,
  { organizationId, username, password }: Driver,
): Promise<void> {
  store.dispatch(driverChangeFleetId(organizations.get(organizationId).loginDomain));
  store.dispatch(driverChangeUsername(username));
  store.dispatch(driverChangePassword(password));
  store.dispatch(driverStartNextAuthFlow());
  await finishFlow(store, world);
}

/** The backend has ended the session of the driver who is signed in. */
export async function signInAgain(store: Store, world: FakeClock, { username, password }: Driver): Promise<void> {
  store.dispatch(driverChangeUsername(username));
  store.dispatch(driverChangePassword(password));
  store.dispatch(driverPassengerStartSigninFlow());
  await finishFlow(store, world);
}

/** Support staff sign in in the driver's place, with a token that the office has issued. */
export async function visit(store: Store, world: FakeClock, driver: Driver): Promise<void> {
  store.dispatch(driverToggleImpersonationSignin());
  await signIn(store, world, { ...driver, password: driverLevers.issueImpersonationToken({ driverId: driver.id }) });
  if (!selectDriverAuthViewingDriverId(store.getState()) && selectDriverIsImpersonationMode(store.getState())) {
    store.dispatch(driverToggleImpersonationSignin());
  }
}

/** Also without a network: the driver then signs out anyway. */
export async function signOut(store: Store, world: FakeClock): Promise<void> {
  store.dispatch(driverStartNextAuthFlow());
  await finishFlow(store, world);
}

/** Waits for the end of the flow that runs, and says yes to what it asks. */
export async function finishFlow(store: Store, world: FakeClock): Promise<void> {
  const isOver = () => !selectDriverCurrentAuthTask(store.getState());
  while (!isOver()) {
    await world.advance(5 * MILLISECONDS_IN_MINUTE, () => isOver() || shownAlertOf(store) !== undefined);
    if (shownAlertOf(store)) pressAlertButton(store, findSignOutButton(store));
    else if (!isOver()) throw new Error(`${selectDriverCurrentAuthTask(store.getState())} never ends`);
  }
}
