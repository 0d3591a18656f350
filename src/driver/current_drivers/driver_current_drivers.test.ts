import { expect, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { getReducedState } from '#core/commands.ts';
import { mockDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import { driverCurrentDriversReducer } from '#driver/current_drivers/driver_current_drivers_reducer.ts';
import {
  selectDriverCurrentDriverHasPermanentVehicleAssignment,
  selectDriverCurrentDriverId,
  selectDriverCurrentDriverIsTeamDriving,
  selectDriverCurrentDriverPhone,
  selectDriverDriverLicenseNumber,
  selectDriverLanguage,
  selectDriverWifiHotspotThresholdBytes,
} from '#driver/current_drivers/driver_current_drivers_selectors.ts';
import type { DriverCurrentDriver } from '#driver/current_drivers/driver_current_drivers_state.ts';
import {
  initialDriverCurrentDriversState,
  mockDriverCurrentDriver,
} from '#driver/current_drivers/driver_current_drivers_state.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';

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
  expect(selectDriverCurrentDriverIsTeamDriving(state)).toBe(true);
});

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
  expect(getReducedState(restored).currentDrivers).toEqual([
    { id: 2, name: 'Eli', username: 'eli', tachographCardNumber: '' },
  ]);
});
