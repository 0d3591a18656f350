/** Stores for demonstrations; the apps never create them. What is dispatched to one changes nothing. */

import { defaultReduxState } from '#app/default_state.ts';
import { mockState } from '#app/mock_state.ts';
import type { RootState } from '#app/root_state.ts';
import { mockConnectionState } from '#connection/session/connection_state.ts';
import type { Store } from '#core/store/store.ts';
import { makeStore } from '#core/store/store.ts';
import { mockDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { mockDriverCurrentDriversState } from '#driver/current_drivers/driver_current_drivers_state.ts';

const startOn = (state: RootState): Store => makeStore((current) => current, state);

/** Each slice holds its sample. */
export const createMockStore = () => startOn(mockState);

/** Nothing but a driver who has signed in. */
export const createMockStoreOfDriver = () =>
  startOn({
    ...defaultReduxState,
    persistence: 'loaded',
    driverAuth: mockDriverAuthState,
    driverCurrentDrivers: mockDriverCurrentDriversState,
  });

/** Nothing but a user who has signed in to one of the other apps. */
export const createMockStoreOfUser = () =>
  startOn({
    ...defaultReduxState,
    persistence: 'loaded',
    connection: mockConnectionState,
  });
