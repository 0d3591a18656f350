/*
 * Checks what the app makes of the drivers on the phone: which one is viewed, how his fields are
 * read, and how the list survives a restart or a download. The first tests build a whole state
 * with `stateWith` and call selectors on it. The later ones send actions through the real reducer,
 * the last two in a small store, where the commands attached to the state take effect too.
 */
import '#test/apps/as_driver_app.ts';
import { expect, onTestFinished, test } from 'vitest';
import {
  selectDriverCurrentDriverHasPermanentVehicleAssignment,
  selectDriverCurrentDriverId,
  selectDriverCurrentDriverIsTeamDriving,
  selectDriverCurrentDriverPhone,
  selectDriverDriverLicenseNumber,
  selectDriverDriverLicenseState,
  selectDriverLanguage,
  selectDriverWifiHotspotThresholdBytes,
} from '#accounts/driver_current_drivers_selectors.ts';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { getReducedState } from '#core/store/commands.ts';
import { formatDateTime, updateMomentLocale } from '#core/time/date_time.ts';
import { queries } from '#documents/operations.ts';
import { mockDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import { driverCurrentDriversReducer } from '#driver/current_drivers/driver_current_drivers_reducer.ts';
import type { DriverCurrentDriver } from '#driver/current_drivers/driver_current_drivers_state.ts';
import {
  initialDriverCurrentDriversState,
  mockDriverCurrentDriver,
} from '#driver/current_drivers/driver_current_drivers_state.ts';
import {
  testDriverCanada1CurrentDriverSubscriptionResult,
  testDriverUnitedStates1CurrentDriverEldExemptSubscriptionResult,
  testDriverUnitedStates1CurrentDriverSubscriptionResult,
} from '#driver/hos/mocks/downloads/mock_current_drivers.ts';
import { selectDriverIsEldExempt } from '#driver/hos_state/driver_hos_profile_selectors.ts';
import { globalUpdateWithSubscribedState } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { getDriverId1 } from '#mocks/mock_identities_constants.ts';
import { startFrameStore } from '#test/screens/frame_store.ts';

/**
 * Two drivers, with the changes applied to the second, who is also the viewed one by default. A
 * selector that simply took the first driver would miss the changes and fail. An id such as 3
 * gives a viewed driver who isn't in the list.
 */
function stateWith(changes: Partial<DriverCurrentDriver>, viewingDriverId = 2): RootState {
  const currentDrivers = [
    { ...mockDriverCurrentDriver, id: 1 },
    { ...mockDriverCurrentDriver, id: 2, ...changes },
  ];
  return {
    ...defaultReduxState,
    driverAuth: { ...mockDriverAuthState, viewingDriverId },
    driverCurrentDrivers: { currentDrivers },
  };
}

// Each row holds a name, the changes to driver 2, the selector and its result. The phone numbers
// show the limits of the grouping: 10 digits become 3-3-4, 12 digits keep their first two in
// front, and a text with a plus sign is returned as it is. In the other rows a 0 or an empty text
// counts as no value; the default hotspot limit is 500 × 1024 × 1024 bytes.
test.each<[string, Partial<DriverCurrentDriver>, (state: RootState) => unknown, unknown]>([
  ['ten digits are grouped', { phone: '5550100123' }, selectDriverCurrentDriverPhone, '555-010-0123'],
  ['a country code goes in front', { phone: '445550100123' }, selectDriverCurrentDriverPhone, '44-555-010-0123'],
  ['any other phone number stays', { phone: '+15550100123' }, selectDriverCurrentDriverPhone, '+15550100123'],
  [
    'vehicle 0 is no pinned vehicle',
    { pinnedVehicleId: 0 },
    selectDriverCurrentDriverHasPermanentVehicleAssignment,
    false,
  ],
  ['an empty licence number is none', { licenseNumber: '' }, selectDriverDriverLicenseNumber, undefined],
  [
    'a hotspot limit of 0 is the default',
    { group: { id: 1, name: '', wifiHotspotThresholdBytes: 0 } },
    selectDriverWifiHotspotThresholdBytes,
    524_288_000,
  ],
])('of the viewed driver, %s', (_, changes, select, expected) => expect(select(stateWith(changes))).toBe(expected));

test('a viewed driver who is not on the phone is nobody', () => {
  const state = stateWith({}, 3);
  expect([selectDriverCurrentDriverId(state), selectDriverLanguage(state)]).toEqual([undefined, 'en-us']);
  // Team driving doesn't depend on the viewed driver: two drivers in the list are enough.
  expect(selectDriverCurrentDriverIsTeamDriving(state)).toBe(true);
});

// The first record has an id that is no number and the second is no record, so both are dropped.
// Driver 2 stays, but loses what is damaged: his group 7 is left out, and the null card number
// becomes an empty text.
test('one damaged record costs only itself', () => {
  const stored = {
    currentDrivers: [
      { id: 'one' },
      null,
      { id: 2, name: 'Eli', username: 'eli', group: 7, tachographCardNumber: null },
    ],
  };
  const restored = driverCurrentDriversReducer(
    initialDriverCurrentDriversState,
    globalLoaded({ driverCurrentDrivers: stored }),
  );
  // `getReducedState` takes the bare state out of the result, which also carries the commands and
  // the action that follow a load.
  expect(getReducedState(restored).currentDrivers).toEqual([
    { id: 2, name: 'Eli', username: 'eli', tachographCardNumber: '' },
  ]);
});

test('dates are in the language of the viewed driver, also without a network', () => {
  // Moment's locale is global to the process, so without this the French month names would leak
  // into other tests.
  onTestFinished(() => updateMomentLocale('en-us'));
  // Months count from 0 in `Date.UTC`, so this is 5 February. Noon UTC, formatted in UTC, keeps
  // the day independent of the machine's time zone.
  const month = () => formatDateTime(Date.UTC(2024, 1, 5, 12), 'MMMM', 'UTC');
  const { dispatch } = startFrameStore(
    {
      // The reducer under test never stores the viewed id itself, so this slice has to follow the
      // action for the language to change.
      driverAuth: (auth, action) =>
        driverChangeViewingDriverId.guard(action) ? { ...auth, viewingDriverId: action.payload } : auth,
      driverCurrentDrivers: driverCurrentDriversReducer,
    },
    { driverAuth: { ...mockDriverAuthState, viewingDriverId: 2 } },
  );
  const speaking = (id: number, language: string) => ({ id, name: '', username: '', locale: { id: 'ca', language } });
  // Driver 2 is viewed from the start, so loading the stored list alone must set the language to
  // `fr-ca`. No download takes part.
  dispatch(globalLoaded({ driverCurrentDrivers: { currentDrivers: [speaking(1, 'en-gb'), speaking(2, 'fr-ca')] } }));
  expect(month()).toBe('février');
  // The list stays the same here; only the viewed id moves to driver 1 with `en-gb`.
  dispatch(driverChangeViewingDriverId(1));
  expect(month()).toBe('February');
});

test('a download takes the place of the driver with his rights and his licence', () => {
  const { dispatch, getState } = startFrameStore(
    { driverCurrentDrivers: driverCurrentDriversReducer },
    { driverAuth: { ...mockDriverAuthState, viewingDriverId: getDriverId1() } },
  );
  // Sends a result the way a live subscription does, then reads the three values from the new
  // state.
  const afterDownload = (result: ReturnType<typeof testDriverUnitedStates1CurrentDriverSubscriptionResult>) => {
    dispatch(globalUpdateWithSubscribedState({ query: queries.BrixDriverCurrentDrivers, result }));
    const state = getState();
    return [selectDriverIsEldExempt(state), selectDriverDriverLicenseState(state), selectDriverLanguage(state)];
  };
  expect(afterDownload(testDriverUnitedStates1CurrentDriverSubscriptionResult())).toEqual([false, 'CA', 'en-us']);
  expect(afterDownload(testDriverUnitedStates1CurrentDriverEldExemptSubscriptionResult())).toEqual([
    true,
    'CA',
    'en-us',
  ]);
  // The same store takes all three results in turn. The exemption of the second must be gone again
  // here, and licence state and language must follow the new record.
  expect(afterDownload(testDriverCanada1CurrentDriverSubscriptionResult())).toEqual([false, 'AB', 'en-ca']);
});
