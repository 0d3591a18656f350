/** The head of the selected day's record: its vehicles, its carrier, its home terminal. */

import { selectDriverHosDriverGroupCarrierInfo } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { uniqueBy } from '#core/values/lists.ts';
import {
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHosChartTimeForSelectedChartDate,
} from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosVehicleAssignmentsOverlappingSelectedChartDate } from '#driver/hos/charts/selected_chart_codrivers_selectors.ts';
import { selectDriverHosLogsForSelectedChartDate } from '#driver/hos/charts/selected_chart_logs_selectors.ts';
import { listVehicleIdsOfDay } from '#driver/hos/charts/vehicles_of_day.ts';
import { getCarrierInfo } from '#driver/hos/drivers/carrier_info.ts';
import {
  selectDriverHosDriverCarrierInfo,
  selectDriverHosSettingsHomeTerminalAddress,
  selectDriverHosSettingsHomeTerminalName,
} from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverCurrentVehicleAssignments } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { selectDriverVehicles } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { selectDriverHasSwitchEldIdByOemType } from '#frame/feature_flags/driver_features_selectors.ts';

/** Under which this app is registered as a logging device. */
const DEFAULT_ELD_IDENTIFIER = 'QX4TKV';

/**
 * A vehicle here may lack its name or its VIN, but licensePlate is required: where no plate is
 * known it is an empty string, so readers of the plate need no check for undefined.
 */
export interface NamedVehicle {
  readonly id: number;
  readonly name?: string | null | undefined;
  readonly vehicleVin?: string | null | undefined;
  readonly licensePlate: string;
}

/** Every vehicle that the phone can name: also one that the driver may no longer choose, from his sessions. */
export const selectDriverHosNamedVehicles = createSelector(
  'selectDriverHosNamedVehicles',
  selectDriverCurrentVehicleAssignments,
  selectDriverVehicles,
  (sessions = EMPTY_ARRAY, vehicles): readonly NamedVehicle[] => {
    // A session without its vehicle object adds nothing. The id is written after the spread, so
    // the session's vehicleId is the one that counts, and it is the one by which sessions and logs
    // are matched later.
    const ofSessions = sessions.flatMap(({ vehicle, vehicleId }) => (vehicle ? [{ ...vehicle, id: vehicleId }] : []));
    const ofPhone = vehicles.map(({ id, name, vehicleVin }) => ({ id, name, vehicleVin }));
    // The same vehicle can occur in several sessions and in the phone's list as well, so the
    // joined list is cut down to one entry for each id. The plate is looked up in the phone's list
    // for both sources; a vehicle known only from a session gets an empty one.
    return uniqueBy([...ofSessions, ...ofPhone], ({ id }) => id).map((vehicle) => ({
      ...vehicle,
      licensePlate: vehicles.find(({ id }) => id === vehicle.id)?.licensePlate ?? '',
    }));
  },
  { outputsAreEqual: deepEquals },
);

/**
 * Sessions and logs that are not there yet count as empty lists. The ids come in the order of
 * listVehicleIdsOfDay, those of sessions before those found only in work logs, and the selector of
 * the latest vehicle relies on that order when it takes the last one.
 */
export const selectDriverHosVehiclesForSelectedChartDate = createSelector(
  'selectDriverHosVehiclesForSelectedChartDate',
  selectDriverHosChartTimeForSelectedChartDate,
  selectDriverCurrentVehicleAssignments,
  selectDriverHosLogsForSelectedChartDate,
  selectDriverHosNamedVehicles,
  (day, sessions = EMPTY_ARRAY, logs = EMPTY_ARRAY, vehicles): readonly NamedVehicle[] => {
    if (!day) return EMPTY_ARRAY;
    // An empty array from this callback drops the vehicle. Say the ids are 7, 8 and 9: 7 is among
    // the named vehicles and comes back whole, 8 has a name only in its log and comes back with
    // id, name and an empty plate, and 9 has no name anywhere and is left out.
    return listVehicleIdsOfDay(day, sessions, logs).flatMap((vehicleId) => {
      const named = vehicles.find(({ id }) => id === vehicleId);
      const name = logs.find((log) => log.vehicleId === vehicleId)?.vehicle?.name;
      return named ?? (name ? { id: vehicleId, name, licensePlate: '' } : []);
    });
  },
);

export const selectDriverHosLatestUsedVehicleForSelectedChartDate = createSelector(
  'selectDriverHosLatestUsedVehicleForSelectedChartDate',
  selectDriverHosVehicleAssignmentsOverlappingSelectedChartDate,
  selectDriverHosVehiclesForSelectedChartDate,
  selectDriverVehicles,
  (sessions, ofDay, vehicles) => {
    // The latest session is the one that started last, whatever its end. toSorted makes a copy;
    // sorting in place would reorder the array that the sessions selector has handed to its other
    // readers.
    const [latest] = sessions.toSorted((a, b) => b.startMs - a.startMs);
    // Without a session on the day, as when all its driving was claimed afterwards, the last
    // vehicle of the day's list is taken, which then comes from the work logs.
    const latestId = latest?.vehicleId ?? ofDay.at(-1)?.id;
    // Only the phone's own list is searched, so a vehicle known from an old session alone gives
    // undefined. The carrier and identifier selectors below both allow for that.
    return vehicles.find(({ id }) => id === latestId);
  },
);

/**
 * An override that is an empty string becomes undefined here, so a field left blank reads as no
 * override at all.
 */
export const selectDriverHosLatestUsedVehicleCarrierInfoForSelectedChartDate = createSelector(
  'selectDriverHosLatestUsedVehicleCarrierInfoForSelectedChartDate',
  selectDriverHosLatestUsedVehicleForSelectedChartDate,
  (vehicle) => ({
    name: vehicle?.carrierNameOverride || undefined,
    address: vehicle?.carrierAddressOverride || undefined,
    usDotNumber: vehicle?.carrierUsDotNumberOverride || undefined,
  }),
);

/**
 * The vehicle's own identifier is used only if the feature is on, a vehicle was found and its
 * identifier is filled in. If one of these fails, the default stands.
 */
export const selectDriverHosEldIdentifierForSelectedChartDate = createSelector(
  'selectDriverHosEldIdentifierForSelectedChartDate',
  selectDriverHosLatestUsedVehicleForSelectedChartDate,
  selectDriverHasSwitchEldIdByOemType,
  (vehicle, usesVehicleIdentifier) =>
    (usesVehicleIdentifier && vehicle?.vehicleEldIdentifier) || DEFAULT_ELD_IDENTIFIER,
);

/**
 * The carrier as the day's record holds it; without a record all three fields are undefined. The
 * object is built anew on each run, hence the comparison by value.
 */
export const selectDriverHosChartCarrierInfoForSelectedChartDate = createSelector(
  'selectDriverHosChartCarrierInfoForSelectedChartDate',
  selectDriverHosChartDetailForSelectedChartDate,
  (detail) => ({ name: detail?.carrierName, address: detail?.carrierAddress, usDotNumber: detail?.carrierUsDotNumber }),
  { outputsAreEqual: deepEquals },
);

/**
 * What the day's record says goes before the settings, even when it names only a carrier: a day
 * without a terminal address but with a carrier address shows the latter. Empty strings are passed
 * over like missing values.
 */
export const selectDriverHosHomeTerminalAddressForSelectedChartDate = createSelector(
  'selectDriverHosHomeTerminalAddressForSelectedChartDate',
  selectDriverHosSettingsHomeTerminalAddress,
  selectDriverHosChartDetailForSelectedChartDate,
  (ofSettings, detail) => detail?.homeTerminalAddress || detail?.carrierAddress || ofSettings,
);

/**
 * The same order as for the address, but decided separately: a day with a terminal name and no
 * terminal address takes its name from the terminal and its address from the carrier.
 */
export const selectDriverHosHomeTerminalNameForSelectedChartDate = createSelector(
  'selectDriverHosHomeTerminalNameForSelectedChartDate',
  selectDriverHosSettingsHomeTerminalName,
  selectDriverHosChartDetailForSelectedChartDate,
  (ofSettings, detail) => detail?.homeTerminalName || detail?.carrierName || ofSettings,
);

export const selectDriverHosCarrierInfoForSelectedChartDate = createSelector(
  'selectDriverHosCarrierInfoForSelectedChartDate',
  selectDriverHosChartCarrierInfoForSelectedChartDate,
  selectDriverHosDriverCarrierInfo,
  selectDriverHosLatestUsedVehicleCarrierInfoForSelectedChartDate,
  selectDriverHosDriverGroupCarrierInfo,
  selectDriverHosHomeTerminalNameForSelectedChartDate,
  selectDriverHosHomeTerminalAddressForSelectedChartDate,
  (chart, driver, vehicle, group, homeTerminalName, homeTerminalAddress) => {
    // The terminal selectors have already tried the day's record and the settings. The carrier
    // chosen here, which may also come from the driver, the vehicle or the group, fills in for the
    // terminal only when both gave nothing.
    const { name, address, usDotNumber } = getCarrierInfo(chart, driver, vehicle, group);
    return {
      carrierAddress: address,
      carrierName: name,
      carrierUsDotNumber: usDotNumber,
      homeTerminalAddress: homeTerminalAddress || address,
      homeTerminalName: homeTerminalName || name,
    };
  },
);
