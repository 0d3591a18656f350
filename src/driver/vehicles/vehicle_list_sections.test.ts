/*
 * Checks the vehicle list from raw records to finished sections, and the hotspot warning for a
 * picked vehicle. The section cases call makeVehicleListSections directly with plain inputs and
 * compare a one-line text of the result. The nearby cases go through a whole RootState instead,
 * because the choice between downloaded and searched positions is made in the selectors. The
 * records test feeds damaged data to readVehicles, and the hotspot cases call only the last
 * function of their selector.
 */
import { describe, expect, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { selectDriverPendingVehicleHotspotWarning } from '#driver/vehicle_picker/vehicle_picker_selectors.ts';
import type { DriverVehicle } from '#driver/vehicles/driver_vehicles_types.ts';
import type { VehicleListInputs } from '#driver/vehicles/vehicle_list_sections.ts';
import { makeVehicleListSections } from '#driver/vehicles/vehicle_list_sections.ts';
import { selectDriverNearbyVehicles } from '#driver/vehicles/vehicle_list_selectors.ts';
import { blankVehicle, readVehicles } from '#driver/vehicles/vehicle_records.ts';
import { initialVehicleSelectionState } from '#driver/vehicles/vehicle_selection_state.ts';

/**
 * The gateway gets the vehicle's id because the list drops vehicles without one; a case that needs
 * another gateway passes it in more, which is spread last.
 */
const vehicle = (id: number, name: string, more: Partial<DriverVehicle> = {}): DriverVehicle => ({
  ...blankVehicle,
  id,
  name,
  gateway: { id },
  ...more,
});

/**
 * Deliberately out of alphabetical order: sorted by name it reads Apple, Kiwi, Lime, Mango, Plum.
 */
const fleet = [vehicle(1, 'Mango'), vehicle(2, 'Lime'), vehicle(3, 'Kiwi'), vehicle(4, 'Apple'), vehicle(5, 'Plum')];
/**
 * Not the same as undefined hints: the list is still split into suggested and other vehicles, with
 * nothing suggested.
 */
const noHints = { nearbyIds: [], linkedDeviceId: undefined, lastVehicleId: undefined };
/**
 * Mango has the same id as in the fleet, which lets a case show that a result already listed is
 * left out.
 */
const found = [vehicle(1, 'Mango'), vehicle(8, 'Mandarin'), vehicle(9, 'Manna')];

// Each row gives a name, the inputs that differ from the defaults in the test body, and the
// expected sections as text. A section reads as its title, a colon and its vehicles' names, and "
// | " parts two sections, so "driverVehicle:" alone is a section that is present but empty.
test.each<[string, Partial<VehicleListInputs>, string]>([
  ['a list that has not come is loading', { vehicles: [] }, 'loadingDriverVehicles:'],
  ['but not one that a search has emptied', { searchQuery: 'zz' }, 'driverVehicle:'],
  [
    'nor where the backend searches',
    { vehicles: [], search: { query: '', vehicles: [] } },
    'driverVehicle: | trySearchingHeader:',
  ],
  [
    'the current vehicle, then devices without a vehicle, then by character code',
    {
      currentVehicleId: 5,
      vehicles: [
        vehicle(1, 'b'),
        vehicle(2, 'A'),
        vehicle(3, 'a'),
        vehicle(4, 'z', { isNoVehicleELDDevice: true }),
        vehicle(5, 'y'),
      ],
    },
    'driverVehicle: y z A a b',
  ],
  [
    'without a gateway only a vehicle with its maker’s telematics is offered',
    {
      currentVehicleId: 1,
      vehicles: [
        vehicle(1, 'own', { gateway: null }),
        vehicle(2, 'zero', { gateway: { id: 0 } }),
        vehicle(3, 'oem', { gateway: null, isOemVehicle: true }),
      ],
    },
    'driverVehicle: oem',
  ],
  [
    'and only where those are shown',
    { showsOemVehicles: false, vehicles: [vehicle(1, 'a'), vehicle(3, 'oem', { gateway: null, isOemVehicle: true })] },
    'driverVehicle: a',
  ],
  [
    'a search ignores case, and may hide the current vehicle',
    { searchQuery: 'mAN', currentVehicleId: 2, hints: noHints },
    'driverVehicle: | disabledDriverVehicle: Mango',
  ],
  [
    'suggested are the linked, the nearby and the last vehicle, in this order',
    { currentVehicleId: 2, hints: { linkedDeviceId: 5, nearbyIds: [1, 2], lastVehicleId: 4 } },
    'driverVehicle: Lime | suggestedVehiclesHeader: Plum Mango Apple | otherVehiclesHeader: Kiwi',
  ],
  [
    'the answer to an older text is not shown',
    { searchQuery: 'man', search: { query: 'ma', vehicles: found } },
    'driverVehicle: Mango | searchingHeader:',
  ],
  [
    'results don’t repeat what is listed',
    { searchQuery: 'man', search: { query: 'man', vehicles: found } },
    'driverVehicle: Mango | searchResultsHeader: Mandarin Manna',
  ],
  [
    'results are suggested too',
    { searchQuery: 'man', search: { query: 'man', vehicles: found }, hints: { ...noHints, nearbyIds: [9] } },
    'driverVehicle: | disabledDriverVehicle: Mango | searchResultsHeader: | driverVehicle: | driverVehicle: Manna | disabledDriverVehicle: Mandarin',
  ],
])('%s', (_, inputs, expected) => {
  // By default there is no current vehicle (0), no search text, no backend search and no
  // suggestions. The row's inputs come last to replace these.
  const sections = makeVehicleListSections({
    vehicles: fleet,
    currentVehicleId: 0,
    showsOemVehicles: true,
    searchQuery: '',
    search: undefined,
    hints: undefined,
    ...inputs,
  });
  expect(sections.map(({ title, data }) => [`${title}:`, ...data.map(({ name }) => name)].join(' ')).join(' | ')).toBe(
    expected,
  );
});

// Null and the record without an id vanish. Vehicle 7 stays: its null name and its vehicleInfo of
// 3 fall back to blank values, the session's null endMs becomes 0, and the 'x' among the sessions
// is dropped.
test('a damaged record costs only what is damaged', () => {
  const stored = [
    null,
    { name: 'no id' },
    { id: 7, name: null, vehicleInfo: 3, vehicleAssignments: [{ driverId: 1, endMs: null }, 'x'] },
  ];
  const session = { driverId: 1, startMs: 0, endMs: 0, isPassenger: false, sessionUuid: '' };
  expect(readVehicles(stored)).toEqual([{ ...blankVehicle, id: 7, vehicleAssignments: [session] }]);
});

describe('nearby', () => {
  // Only the latitude varies, so the distance to the phone at 0, 0 grows evenly with the degrees.
  const at = (id: number, latitude: number) => ({ id, lastKnownLocation: { latitude, longitude: 0 } });
  const phone = {
    coords: { ...at(0, 0).lastKnownLocation, altitude: 0, accuracy: 5, altitudeAccuracy: 0, heading: 0, speed: 0 },
    timestamp: 0,
  };
  // A thousandth of a degree is 111 m.
  const located = [at(1, 0.0008), at(2, 0.001), { id: 3 }];

  // At 111 m per thousandth of a degree, vehicle 1 is about 89 m away and vehicle 2 about 111 m,
  // so a limit of 100 m keeps only the first. Vehicle 3 has no position and can't be near.
  test.each([
    ['is within 100 m by default', '', phone, [1]],
    ['is nothing without the phone’s position', '', undefined, []],
    ['are the results of a search while its text is typed', 'man', phone, [9]],
  ])('%s', (_, searchQuery, currentUserLocation, expected) => {
    // The store holds this result in all three cases. The first case, with an empty text, thus
    // also shows that a kept result doesn't replace the downloaded positions.
    const searchVehicles = { query: 'man', vehicles: [{ ...vehicle(9, 'Manna'), ...at(9, 0) }] };
    const state: RootState = {
      ...defaultReduxState,
      vehicleSelection: { ...initialVehicleSelectionState, searchQuery },
      driverVehiclesLocations: { vehicles: located, currentUserLocation },
      subscriptions: {
        ...defaultReduxState.subscriptions,
        BrixDriverSearchOrgVehicles: {
          value: { organization: { searchVehicles } },
          state: 'subscribed',
          resubscribeKey: 0,
        },
      },
    };
    expect(selectDriverNearbyVehicles(state)).toEqual(expected);
  });
});

const MEBIBYTE = 1024 * 1024;

// With a limit of 500 MiB, the warning starts at exactly 400 MiB, with 100 left, and not one byte
// earlier. When a single byte is left, the remaining data reads 0 but the text is still the
// "almost" one.
test.each([
  [400 * MEBIBYTE - 1, undefined],
  [400 * MEBIBYTE, { id: 'vehiclePicker-warning-almostOutOfHotspotData', variables: { remainingData: 100 } }],
  [500 * MEBIBYTE - 1, { id: 'vehiclePicker-warning-almostOutOfHotspotData', variables: { remainingData: 0 } }],
  [600 * MEBIBYTE, { id: 'vehiclePicker-warning-outOfHotspotData' }],
])('a hotspot that has used %i bytes', (currentMonthWifiApUsageBytes, expected) => {
  const pending = vehicle(1, 'Mango', { currentMonthWifiApUsageBytes });
  // resultFunc takes the values that the input selectors would deliver, so no state has to be
  // built.
  expect(selectDriverPendingVehicleHotspotWarning.resultFunc(true, 500 * MEBIBYTE, pending)).toEqual(expected);
});
