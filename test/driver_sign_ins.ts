/*
 * Builds a store in which a driver can be signed in with the real requests but without the app's
 * auth flow. `makeDriverStore` comes first; `signIn` then fetches a CSRF token, posts the
 * password, stores the cookie, sets the driver and fetches his GraphQL token. The two driver
 * slices are set whole by one test action, which `signIn` and `forgetDriver` share.
 * `finishSignOut` ends a session with the app's own actions instead. This import stays first,
 * because constants in the later ones depend on the installed app.
 */
import './as_driver_app.ts';

import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { globalSetCookieAndCsrfForPrincipal } from '#connection/credentials/global_cookie_actions.ts';
import { baseHeaders, fleetGetGraphqlTokenCommand } from '#connection/session/connection_commands.ts';
import { selectGlobalCurrentHttpsUrl } from '#connection/session/connection_selectors.ts';
import { readCsrfToken } from '#connection/transports/csrf_tokens.ts';
import type { Action } from '#core/actions.ts';
import { makeSimpleActionCreator } from '#core/actions.ts';
import type { Reducer } from '#core/commands.ts';
import { globalResetStateOnSignout } from '#core/global_actions.ts';
import { chainReducers, combineSliceReducers } from '#core/root_reducer.ts';
import type { Store } from '#core/store.ts';
import { makeStore } from '#core/store.ts';
import { deviceHttp } from '#device/network/http.ts';
import {
  driverFinishSignoutFlow,
  driverGetCsrfTokenSuccess,
  driverGetGraphqlTokenSuccess,
} from '#driver/auth/driver_auth_actions.ts';
import { DriverAuthStatus } from '#driver/auth/driver_auth_types.ts';
import { installedLogic } from '#frame/installed_logic.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { reactivePersistenceReducer } from '#frame/persistence/persistence_reducer.ts';
import type { Driver } from '../local/cloud/demo/drivers.ts';
import { organizations } from '../local/cloud/demo/organizations.ts';
import { everyAppLogic, sliceReducers } from './every_app.ts';

/** Signs drivers in and out as the driver app does, without its screens and its list of tasks. */

type DriverSlices = Pick<RootState, 'driverAuth' | 'driverCurrentDrivers'>;
/**
 * The payload holds both slices, so the driver's status and the list of current drivers change in
 * one step, and no subscriber sees one without the other.
 */
const driverChanged = makeSimpleActionCreator<DriverSlices>('TEST_DRIVER_CHANGED');

/** The driver's own slices, as simple as can be: the subject is what is sent, and for whom. */
function keepDriver<K extends keyof DriverSlices>(key: K) {
  // A slice is replaced, not merged, so a payload must carry it complete.
  return (state: RootState[K], action: Action): RootState[K] => {
    if (driverChanged.guard(action)) return action.payload[key] as RootState[K];
    if (globalResetStateOnSignout.guard(action)) return defaultReduxState[key];
    // A load puts back what was persisted, or the default where nothing was, so a driver set
    // before the load doesn't survive it.
    if (globalLoaded.guard(action)) return (action.payload[key] as RootState[K] | undefined) ?? defaultReduxState[key];
    return state;
  };
}

const { driverFeatures } = defaultReduxState;
/**
 * Spreads at each level, so that one flag is switched on while the other flags and the shared
 * default state stay as they are.
 */
const initialState: RootState = {
  ...defaultReduxState,
  driverFeatures: { ...driverFeatures, featureFlags: { ...driverFeatures.featureFlags, hasAuthedActions: true } },
};
/**
 * The overrides stand after `sliceReducers` in the spread, or the app's own reducers would win.
 * Persistence comes second in the chain, after the slices have handled the action.
 */
const reducer: Reducer<RootState> = chainReducers([
  combineSliceReducers<RootState>({
    ...sliceReducers,
    driverAuth: keepDriver('driverAuth'),
    driverCurrentDrivers: keepDriver('driverCurrentDrivers'),
    // Ignores each action, the reset on sign-out included, so that reset can't take away the flag
    // set in `initialState`.
    driverFeatures: (state) => state,
  }),
  reactivePersistenceReducer,
]);

/** The app's own store, with sessions for each driver switched on. */
export function makeDriverStore(): Store {
  // The installed logic is global, not part of the store, so making a second store installs it
  // again for the first one too.
  installedLogic.replace(everyAppLogic);
  return makeStore(reducer, initialState);
}

/** Fails where a step fails, or when the caller has lost his patience; `forgetDriver` then undoes what was done. */
export async function signIn(store: Store, driver: Driver, signal: AbortSignal): Promise<void> {
  const baseUrl = selectGlobalCurrentHttpsUrl(store.getState());
  const csrfToken = await readCsrfToken(baseUrl);
  // `readCsrfToken` isn't given the signal, so an abort during it is noticed only here, before
  // anything is dispatched.
  signal.throwIfAborted();
  store.dispatch(driverGetCsrfTokenSuccess(csrfToken));
  const { id, name, username, password } = driver;
  const answer = await deviceHttp.current.fetch(`${baseUrl}/r/auth/signin_driver`, {
    method: 'POST',
    headers: { ...baseHeaders, 'X-Csrf-Token': csrfToken },
    body: JSON.stringify({ login_domain: organizations.get(driver.organizationId).loginDomain, username, password }),
    signal,
  });
  // A refused password ends here, with only the CSRF token in the store and no cookie or driver.
  if (!answer.ok) throw new Error(`status ${answer.status}`);
  const cookie = answer.headers.get('set-cookie') ?? '';
  store.dispatch(globalSetCookieAndCsrfForPrincipal({ cookie, principal: { driverId: id }, csrfToken }));
  const driverAuth = { ...defaultReduxState.driverAuth, driverId: id, viewingDriverId: id };
  store.dispatch(
    driverChanged({
      driverAuth: { ...driverAuth, status: DriverAuthStatus.signedIn },
      driverCurrentDrivers: { currentDrivers: [{ id, name, username }] },
    }),
  );
  // Comes after the cookie and the driver are stored, because the command works from the store's
  // state.
  const token = await fleetGetGraphqlTokenCommand(store.getState, store.dispatch);
  // An abort noticed here leaves the driver signed in without his token, which is the state that
  // `forgetDriver` is there to clear.
  signal.throwIfAborted();
  store.dispatch(driverGetGraphqlTokenSuccess(token));
}

export function forgetDriver(store: Store): void {
  // The whole default state serves as payload, since each `keepDriver` reducer reads only its own
  // key.
  store.dispatch(driverChanged(defaultReduxState));
}

export function finishSignOut(store: Store): void {
  // The driver's slices ignore this first action, so he is still known while it is handled. The
  // reset after it empties them.
  store.dispatch(driverFinishSignoutFlow());
  store.dispatch(globalResetStateOnSignout({ wasImpersonation: false }));
}
