/*
 * Runs the fleet app from a vehicle's screen and reads its sections through the selectors that the
 * widgets use. One test moves from vehicle to vehicle and checks that no data is carried over; the
 * other feeds single readings into the store and checks what the selectors make of them. The app
 * setup is imported first, for its effects alone.
 */
import '#test/apps/as_fleet_app.ts';
import { expect, test } from 'vitest';
import type { RootState } from '#app/root_state.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { selectFleetVehicleTripHistoryLogRows } from '#fleet/trip_history/trip_history_selectors.ts';
import {
  selectFleetVehicleDEFLevelDiagnostics,
  selectFleetVehicleEngineStateDiagnostics,
  selectFleetVehicleFuelDiagnostics,
  selectFleetVehicleSeatbeltDiagnostics,
  selectFleetVehicleShowDiagnosticsDevice,
  selectFleetVehicleShowFaultCodesDevice,
  selectFleetVehicleWidgetsDiagnostics,
} from '#fleet/vehicle_details/sections/diagnostics_selectors.ts';
import type { DiagnosticsDevice } from '#fleet/vehicle_details/sections/diagnostics_types.ts';
import { globalUpdate } from '#frame/live_results/subscriptions_actions.ts';
import { fleetCases } from '#local/cloud/demo/fleet_devices.ts';
import { navigateToShowVehicle } from '#navigation/navigate_to_fleet_actions.ts';
import { startAtVehicle } from '#test/fleet/fleet_vehicles.ts';

/**
 * Reduces the state to four yes-or-no answers, so the test doesn't depend on the demo vehicles'
 * actual values.
 */
const readSections = (state: RootState) => ({
  hasCodes: selectFleetVehicleShowFaultCodesDevice(state) !== null,
  hasFuel: selectFleetVehicleFuelDiagnostics(state) !== null,
  hasSensors: selectFleetVehicleWidgetsDiagnostics(state) !== null,
  hasTrips: selectFleetVehicleTripHistoryLogRows(state).length > 0,
});

test('nothing of the former vehicle stands under the next one’s name', async () => {
  const app = await startAtVehicle(fleetCases.driving);
  expect(app.select(readSections)).toEqual({ hasCodes: true, hasFuel: true, hasSensors: false, hasTrips: true });

  // The order matters: the trailer has sensors but no fuel and the parked vehicle the reverse, so
  // data left from the one before would show at each step.
  for (const [id, sections] of [
    [fleetCases.attachedTrailer, { hasFuel: false, hasSensors: true }],
    [fleetCases.parked, { hasFuel: true, hasSensors: false }],
  ] as const) {
    app.dispatch(navigateToShowVehicle('list')(id));
    // Checked right after the dispatch, with no wait, because this is the moment when the former
    // vehicle's data could still be visible.
    expect(app.select(readSections)).toEqual({ hasCodes: false, hasFuel: false, hasSensors: false, hasTrips: false });
    await app.pass(2 * MILLISECONDS_IN_SECOND);
    // `toMatchObject` compares just the named sections; codes and trips are left open here.
    expect(app.select(readSections)).toMatchObject(sections);
  }
});

// The first two cases belong together: exactly 0 counts as no reading, while 0.3 is a reading that
// rounds to 0. Exhaust fluid comes in thousandths of a percent, so 55,500 is 55.5 and rounds to
// 56. In the last case the valid first state isn't used as a fallback for the invalid last one.
test.each<[string, Partial<DiagnosticsDevice>, (state: RootState) => unknown, unknown]>([
  ['a fuel level of 0 is none', { engineGauges: { fuelLevelPercent: 0 } }, selectFleetVehicleFuelDiagnostics, null],
  ['one of 0.3 is 0', { engineGauges: { fuelLevelPercent: 0.3 } }, selectFleetVehicleFuelDiagnostics, 0],
  [
    'exhaust fluid is rounded',
    { defLevelMillipercent: [{ valid: true, intValue: 55_500 }] },
    selectFleetVehicleDEFLevelDiagnostics,
    56,
  ],
  [
    'a seatbelt that isn’t valid',
    { driverSeatbelt: [{ valid: false, value: true }] },
    selectFleetVehicleSeatbeltDiagnostics,
    null,
  ],
  [
    'only the last engine state counts',
    {
      engineState: [
        { valid: true, value: 1 },
        { valid: false, value: 2 },
      ],
    },
    selectFleetVehicleEngineStateDiagnostics,
    null,
  ],
])('%s', async (_, readings, select, expected) => {
  const app = await startAtVehicle(fleetCases.driving);
  // The spread is shallow: a case replaces a whole field, such as `engineGauges`, and leaves the
  // demo vehicle's other fields in place.
  const device = { ...app.select(selectFleetVehicleShowDiagnosticsDevice), ...readings };
  app.dispatch(
    globalUpdate({ query: queries.BrixFleetVehicleShowDiagnostics, result: { device }, state: 'subscribed' }),
  );
  expect(app.select(select)).toBe(expected);
});
