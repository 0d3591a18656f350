/*
 * Checks the sample stores through their public state: what each one starts with, and that a
 * dispatched action leaves it untouched.
 */
import { expect, test } from 'vitest';
import { selectDriverCurrentDriver } from '#accounts/driver_current_drivers_selectors.ts';
import { createMockStore, createMockStoreOfDriver, createMockStoreOfUser } from '#app/mock_stores.ts';
import { globalReset } from '#core/store/global_actions.ts';
import { mockSubscriptionsState } from '#driver/hos/mocks/downloads/mock_subscriptions_state.ts';
import { getDriverId1 } from '#mocks/mock_identities_constants.ts';

test('the store of samples shows one driver’s whole hours, and stays as it is', () => {
  const store = createMockStore();
  const { driverHosEld, driverOrganization, subscriptions } = store.getState();
  // Should the driver have no entry, the optional reads below give undefined or 0, and the
  // comparison fails instead of throwing.
  const hours = driverHosEld.stateByDriverId[getDriverId1()];
  expect([
    driverHosEld.vehicleAssignments[getDriverId1()]?.length,
    Object.keys(hours?.unassignedDrivingSegments ?? {}).length,
    hours?.pendingCarrierEdits.length,
    driverHosEld.hasDownloadedState,
  ]).toEqual([1, 4, 1, false]);
  // toBe compares identity, so this holds only while the store hands on the sample objects
  // themselves, not copies.
  expect(driverOrganization).toBe(mockSubscriptionsState.DriverOrganization.value.organization);
  expect(subscriptions).toBe(mockSubscriptionsState);
  const before = store.getState();
  store.dispatch(globalReset({}));
  // Even a reset returns the very same state object, since the store's reducer gives back what it
  // receives.
  expect(store.getState()).toBe(before);
});

test('the stores of a driver and of a user know who has signed in, and nothing else', () => {
  expect(selectDriverCurrentDriver(createMockStoreOfDriver().getState())).toBeDefined();
  // toMatchObject looks at the listed fields alone, and the tokens may be any strings.
  expect(createMockStoreOfUser().getState()).toMatchObject({
    persistence: 'loaded',
    connection: { connectionId: 1, csrfToken: expect.any(String), graphqlToken: expect.any(String), cell: 'prod' },
  });
});
