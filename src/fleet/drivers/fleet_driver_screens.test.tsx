/*
 * Renders a row of the drivers list and the hours page of one driver, and checks what each shows
 * for drivers in different situations. The row runs against a store whose dispatch is replaced, so
 * a click can be judged by the actions it sends. The page is drawn from plain props and judged by
 * which of its parts are present.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { AppProviders } from '#app/app_providers.tsx';
import { connectedComponentToDumbComponent } from '#design_system/component_factory.tsx';
import type { FleetDriverHosDetails, FleetListedDriver } from '#fleet/driver_hours/fleet_hos_types.ts';
import { FleetDriverHosDetailsComponent } from '#fleet/drivers/details/fleet_driver_hos_details_component.tsx';
import { mockDriverInViolation, mockDriverNearLimit } from '#fleet/drivers/fleet_hos_mocks.ts';
import { FleetDriverRowComponent } from '#fleet/drivers/list/fleet_driver_row_component.tsx';
import { createTestStore } from '#test/apps/every_app.ts';
import { showWithStore } from '#test/screens/show_with_store.tsx';

const exempt = { ...mockDriverNearLimit, eldExempt: true };
const inCanada = { ...mockDriverNearLimit, lastLocationInCanada: true };
const whereabouts = 'Unit 104 • I-80, Joliet, IL';

// Each case gives the driver, the row's lines from top to bottom, and the payloads expected after
// a click. A driver in a vehicle opens together with it, and one without opens alone. For an
// exempt driver the click leads to the vehicle instead of the hours, and with no vehicle it
// requests nothing.
test.each<[string, FleetListedDriver, string[], object[]]>([
  [
    'in a vehicle',
    mockDriverNearLimit,
    ['0:25 Drive Remaining', whereabouts],
    [{ driverId: 1104, vehicleId: 104, resetSnap: true }],
  ],
  [
    'in none',
    { ...mockDriverNearLimit, currentVehicle: null },
    ['0:25 Drive Remaining', 'Unassigned'],
    [{ driverId: 1104 }],
  ],
  [
    'in Canada',
    inCanada,
    ['Canada HOS unavailable in app', whereabouts],
    [{ driverId: 1104, vehicleId: 104, resetSnap: true }],
  ],
  [
    'who is exempt',
    { ...exempt, currentVehicle: { id: 7, name: 'Van', location: [] } },
    ['ELD Exempt', 'Van • Location Unknown'],
    [{ id: 7, source: 'drivers-list' }],
  ],
  ['who is exempt and in no vehicle', { ...exempt, currentVehicle: null }, ['ELD Exempt', 'Unassigned'], []],
])('the row of a driver %s', (_, driver, lines, requests) => {
  const store = createTestStore();
  // Records the actions without letting them reach the store, so the click changes no state and
  // opens no page.
  const dispatch = vi.spyOn(store, 'dispatch').mockImplementation(() => {});
  render(
    <AppProviders store={store}>
      <FleetDriverRowComponent driver={driver} />
    </AppProviders>,
  );
  expect(screen.getAllByTestId(/^global-row-subheader-/).map(({ textContent }) => textContent)).toEqual(lines);
  // All cases spread the same mock and keep its id, so one testID fits them. Of the recorded
  // actions, those of the fleet that carry a payload are compared.
  fireEvent.click(screen.getByTestId('fleet-hos-driver-row-1104'));
  expect(
    dispatch.mock.calls.flatMap(([action]) =>
      action.type.startsWith('FLEET_') && 'payload' in action ? [action.payload] : [],
    ),
  ).toEqual(requests);
});

/**
 * Stripped of its connection, the page takes the driver and the viewer's permission as props.
 */
const Details = connectedComponentToDumbComponent(FleetDriverHosDetailsComponent, new Map());
/**
 * Short names for the parts looked for. Their order matters: the found parts are listed in this
 * order, so the expected lists below must follow it.
 */
const parts = {
  clocks: 'fleet-hos-details-hos-countdowns',
  canada: 'fleet-driver-hos-details-in-canada-label',
  violations: 'fleet-hos-driver-details-violations-row',
  message: 'fleet-hos-driver-details-message-driver-button',
  spinner: 'fleet-hos-driver-details-spinner',
};

// Exemption outranks Canada: the exempt driver there gets no Canada label. Without a summary the
// spinner stands alone, even for a viewer who may write.
test.each<[string, FleetDriverHosDetails, boolean, string[]]>([
  ['in violation', mockDriverInViolation, true, ['clocks', 'violations', 'message']],
  ['in Canada, to a viewer', inCanada, false, ['canada']],
  ['who is exempt, also in Canada', { ...inCanada, eldExempt: true }, true, ['message']],
  ['without clocks', { ...mockDriverNearLimit, hosLogsSummary: null }, true, ['spinner']],
])('the hours of a driver %s', (_, details, mayWrite, shown) => {
  showWithStore(<Details details={details} hasMessaging viewerCanDriverMessageWrite={mayWrite} />);
  expect(Object.entries(parts).flatMap(([part, testID]) => (screen.queryByTestId(testID) ? [part] : []))).toEqual(
    shown,
  );
});
