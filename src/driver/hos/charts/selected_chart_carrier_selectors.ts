/** The head of the selected day's record: its vehicles, its carrier, its home terminal. */

import { selectDriverHosDriverGroupCarrierInfo } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { uniqueBy } from '#core/values/lists.ts';
import { selectDriverHosChartDetailForSelectedChartDate } from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosVehicleAssignmentsOverlappingSelectedChartDate } from '#driver/hos/charts/selected_chart_codrivers_selectors.ts';
import { getCarrierInfo } from '#driver/hos/drivers/carrier_info.ts';
import {
  selectDriverHosDriverCarrierInfo,
  selectDriverHosSettingsHomeTerminalAddress,
  selectDriverHosSettingsHomeTerminalName,
} from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverVehicles } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { selectDriverHasSwitchEldIdByOemType } from '#frame/feature_flags/driver_features_selectors.ts';

/** Under which this app is registered as a logging device. */
const DEFAULT_ELD_IDENTIFIER = 'QX4TKV';

export const selectDriverHosVehiclesForSelectedChartDate = createSelector(
  'selectDriverHosVehiclesForSelectedChartDate',
  selectDriverHosVehicleAssignmentsOverlappingSelectedChartDate,
  selectDriverVehicles,
  (assignments, vehicles) => {
    const used = assignments.flatMap(({ vehicle, vehicleId }) => (vehicle ? [{ vehicle, vehicleId }] : []));
    return uniqueBy(used, ({ vehicleId }) => vehicleId).map(({ vehicle, vehicleId }) => ({
      ...vehicle,
      licensePlate: vehicles.find(({ id }) => id === vehicleId)?.licensePlate ?? '',
    }));
  },
);

export const selectDriverHosLatestUsedVehicleForSelectedChartDate = createSelector(
  'selectDriverHosLatestUsedVehicleForSelectedChartDate',
  selectDriverHosVehicleAssignmentsOverlappingSelectedChartDate,
  selectDriverVehicles,
  (assignments, vehicles) => {
    const [latest] = assignments.toSorted((a, b) => b.startMs - a.startMs);
    return latest && vehicles.find(({ id }) => id === latest.vehicleId);
  },
);

export const selectDriverHosLatestUsedVehicleCarrierInfoForSelectedChartDate = createSelector(
  'selectDriverHosLatestUsedVehicleCarrierInfoForSelectedChartDate',
  selectDriverHosLatestUsedVehicleForSelectedChartDate,
  (vehicle) => ({
    name: vehicle?.carrierNameOverride || undefined,
    address: vehicle?.carrierAddressOverride || undefined,
    usDotNumber: vehicle?.carrierUsDotNumberOverride || undefined,
  }),
);

export const selectDriverHosEldIdentifierForSelectedChartDate = createSelector(
  'selectDriverHosEldIdentifierForSelectedChartDate',
  selectDriverHosLatestUsedVehicleForSelectedChartDate,
  selectDriverHasSwitchEldIdByOemType,
  (vehicle, usesVehicleIdentifier) =>
    (usesVehicleIdentifier && vehicle?.vehicleEldIdentifier) || DEFAULT_ELD_IDENTIFIER,
);

export const selectDriverHosChartCarrierInfoForSelectedChartDate = createSelector(
  'selectDriverHosChartCarrierInfoForSelectedChartDate',
  selectDriverHosChartDetailForSelectedChartDate,
  (detail) => ({ name: detail?.carrierName, address: detail?.carrierAddress, usDotNumber: detail?.carrierUsDotNumber }),
  { outputsAreEqual: deepEquals },
);

export const selectDriverHosHomeTerminalAddressForSelectedChartDate = createSelector(
  'selectDriverHosHomeTerminalAddressForSelectedChartDate',
  selectDriverHosSettingsHomeTerminalAddress,
  selectDriverHosChartDetailForSelectedChartDate,
  (ofSettings, detail) => detail?.homeTerminalAddress || detail?.carrierAddress || ofSettings,
);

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
