/*
 * Picks the fault codes and the diagnostics of the vehicle on screen out of the live subscription
 * results. Each result passes through ifShown, which drops a device that doesn't match the vehicle
 * of the current route. The single readings are built by selectReading on top of the diagnostics
 * device, so they all turn null together when it is dropped.
 */
import { createSelector } from '#core/store/selectors.ts';
import { selectFleetCurrentIdForVehicleShow } from '#fleet/navigation/fleet_route_selectors.ts';
import type { DiagnosticsDevice } from '#fleet/vehicle_details/sections/diagnostics_types.ts';
import { engineStateKeys } from '#fleet/vehicle_details/sections/engine_state_keys_constants.ts';
import { lampsDescription } from '#fleet/vehicle_details/sections/lamp_descriptions.ts';
import { isAnswerFor, selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

export const selectFleetVehicleShowFaultCodes = createSelector(
  'selectFleetVehicleShowFaultCodes',
  selectGlobalSubscriptionState,
  ({ BrixFleetVehicleShowFaultCodes }) => BrixFleetVehicleShowFaultCodes?.value,
);

export const selectFleetVehicleShowFaultCodesDevice = createSelector(
  'selectFleetVehicleShowFaultCodesDevice',
  selectFleetVehicleShowFaultCodes,
  selectFleetCurrentIdForVehicleShow,
  (result, vehicleId) => ifShown(result?.device, vehicleId),
);

export const selectFleetVehicleShowDiagnostics = createSelector(
  'selectFleetVehicleShowDiagnostics',
  selectGlobalSubscriptionState,
  ({ BrixFleetVehicleShowDiagnostics }) => BrixFleetVehicleShowDiagnostics?.value,
);

export const selectFleetVehicleShowDiagnosticsDevice = createSelector(
  'selectFleetVehicleShowDiagnosticsDevice',
  selectFleetVehicleShowDiagnostics,
  selectFleetCurrentIdForVehicleShow,
  (result, vehicleId) => ifShown(result?.device, vehicleId),
);

/**
 * The store's result and the route come from separate selectors, so the two can name different
 * vehicles. This check keeps one vehicle's readings off another's page.
 */
function ifShown<Device extends { readonly id: number }>(
  device: Device | null | undefined,
  vehicleId: number | undefined,
): Device | null {
  return device && isAnswerFor(vehicleId, device.id) ? device : null;
}

/** Null without the device, and where it has no such reading. */
function selectReading<Reading>(name: string, read: (device: DiagnosticsDevice) => Reading | null | undefined) {
  // Only null and undefined become null, so a reading of 0 or false gets through. A reader may
  // therefore return undefined for a missing field.
  return createSelector(name, selectFleetVehicleShowDiagnosticsDevice, (device) => (device && read(device)) ?? null);
}

/** A vehicle without a fuel gauge reports 0. */
export const selectFleetVehicleFuelDiagnostics = selectReading(
  'selectFleetVehicleFuelDiagnostics',
  ({ engineGauges }) => (engineGauges?.fuelLevelPercent ? Math.round(engineGauges.fuelLevelPercent) : null),
);

/**
 * The value comes in thousandths of a percent: 45600 gives 46. An entry not marked valid counts as
 * no reading.
 */
export const selectFleetVehicleDEFLevelDiagnostics = selectReading(
  'selectFleetVehicleDEFLevelDiagnostics',
  ({ defLevelMillipercent }) => {
    const level = defLevelMillipercent?.[0];
    return level?.valid ? Math.round(level.intValue / 1000) : null;
  },
);

/**
 * Without the engine light's data the reader stops early, and lampsDescription isn't called.
 */
export const selectFleetVehicleEngineLightDiagnostics = selectReading(
  'selectFleetVehicleEngineLightDiagnostics',
  ({ vehicleCodes }) => vehicleCodes?.checkEngineLight && lampsDescription(vehicleCodes.checkEngineLight),
);

/**
 * A record without meters reads as 0, whereas no record at all gives null.
 */
export const selectFleetVehicleOdometerDiagnostics = selectReading(
  'selectFleetVehicleOdometerDiagnostics',
  ({ korvaneOdometer }) => korvaneOdometer && (korvaneOdometer.odometerMeters ?? 0),
);

/**
 * Has three outcomes, as an invalid entry must not pass for an unbuckled belt. The result is a
 * text key, not the text itself.
 */
export const selectFleetVehicleSeatbeltDiagnostics = selectReading(
  'selectFleetVehicleSeatbeltDiagnostics',
  ({ driverSeatbelt }) => {
    const belt = driverSeatbelt?.[0];
    if (!belt?.valid) return null;
    return belt.value ? 'reusable-adjective-buckled' : 'reusable-adjective-unbuckled';
  },
);

export const selectFleetVehicleShowConnectedDiagnostics = selectReading(
  'selectFleetVehicleShowConnectedDiagnostics',
  ({ showConnected }) => showConnected,
);

export const selectFleetVehicleEngineStateDiagnostics = selectReading(
  'selectFleetVehicleEngineStateDiagnostics',
  ({ engineState }) => {
    // Takes the last entry, where the belt and the DEF level take the first. A state that
    // engineStateKeys doesn't hold gives undefined, which selectReading turns into null.
    const last = engineState?.at(-1);
    return last?.valid ? engineStateKeys.get(last.value) : null;
  },
);

/**
 * Reads the last location in the list. A speed of 0 stays 0, so a standing vehicle differs from
 * one without a speed.
 */
export const selectFleetVehicleSpeed = selectReading(
  'selectFleetVehicleSpeed',
  ({ location }) => location?.at(-1)?.ecuOrGpsSpeed,
);

/**
 * An empty list becomes null, so callers have one value to test for.
 */
export const selectFleetVehicleWidgetsDiagnostics = selectReading(
  'selectFleetVehicleWidgetsDiagnostics',
  ({ widgets }) => (widgets?.length ? widgets : null),
);
