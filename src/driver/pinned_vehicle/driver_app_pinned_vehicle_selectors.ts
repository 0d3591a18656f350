/*
 * Merges the device's pin with the driver's own into one vehicle id, and derives from that id
 * whether there is a pin, so the two answers can't disagree.
 */
import { selectDriverCurrentDriverPinnedVehicleId } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';

export const selectDriverAppPinnedVehicleState = createSelector(
  'selectDriverAppPinnedVehicleState',
  selectState,
  ({ driverAppPinnedVehicle }) => driverAppPinnedVehicle,
);

/** The driver's permanent assignment wins over the device's pin; 0 without either. */
export const selectDriverAppOrDriverPinnedVehicleId = createSelector(
  'selectDriverAppOrDriverPinnedVehicleId',
  selectDriverCurrentDriverPinnedVehicleId,
  selectDriverAppPinnedVehicleState,
  (driverPinnedVehicleId, { appPinnedVehicleId }): number => driverPinnedVehicleId || appPinnedVehicleId,
);

/**
 * An undefined id would count as a pin here, so the selector above has to end in a number.
 */
export const selectDriverAppOrDriverHasPinnedVehicle = createSelector(
  'selectDriverAppOrDriverHasPinnedVehicle',
  selectDriverAppOrDriverPinnedVehicleId,
  (id) => id !== 0,
);
