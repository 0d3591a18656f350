import { createSelector, EMPTY_ARRAY } from '#core/selectors.ts';
import { selectDriverCurrentDriver } from '#driver/current_drivers/driver_current_drivers_selectors.ts';
import { selectDriverHosEld } from '#driver/hos/state/driver_hos_eld_selectors.ts';
import { UNASSIGNED_VEHICLE_ID } from '#driver/hos/state/driver_hos_eld_types.ts';

export const selectDriverHosVehicleAssignments = createSelector(
  'selectDriverHosVehicleAssignments',
  selectDriverHosEld,
  (hos) => hos.vehicleAssignments,
);

export const selectDriverCurrentVehicleAssignments = createSelector(
  'selectDriverCurrentVehicleAssignments',
  selectDriverHosVehicleAssignments,
  selectDriverCurrentDriver,
  (assignments, driver) => (driver && assignments[driver.id]) ?? EMPTY_ARRAY,
);

/** 0 while the viewing driver is signed into no vehicle. */
export const selectDriverCurrentVehicleId = createSelector(
  'selectDriverCurrentVehicleId',
  selectDriverCurrentVehicleAssignments,
  (assignments) => {
    const last = assignments.at(-1);
    return last && !last.endMs ? last.vehicleId : UNASSIGNED_VEHICLE_ID;
  },
);
