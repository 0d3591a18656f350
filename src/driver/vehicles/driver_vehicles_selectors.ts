import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { selectDriverCarrierAssignment } from '#driver/carrier_assignments/driver_carrier_assignments_selectors.ts';
import {
  selectDriverCurrentVehicleAssignments,
  selectDriverCurrentVehicleId,
  selectDriverSteeringWheelDriverId,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import type { DriverVehicle } from '#driver/vehicles/driver_vehicles_types.ts';
import {
  selectDriverLastSelectedVehicle,
  selectDriverPendingSelectedVehicle,
} from '#driver/vehicles/vehicle_selection_selectors.ts';

export const selectDriverVehiclesState = createSelector(
  'selectDriverVehiclesState',
  selectState,
  ({ driverVehicles }) => driverVehicles,
);

export const selectDriverPersistableVehicles = createSelector(
  'selectDriverPersistableVehicles',
  selectDriverVehiclesState,
  (state) => state,
);

export const selectDriverVehicleList = createSelector(
  'selectDriverVehicleList',
  selectDriverVehiclesState,
  ({ vehicles }) => vehicles,
);

/** Every vehicle that the phone knows: one that a search found stays known while it is pending, and after the sign-in. */
export const selectDriverVehicles = createSelector(
  'selectDriverVehicles',
  selectDriverVehicleList,
  selectDriverPendingSelectedVehicle,
  selectDriverLastSelectedVehicle,
  (downloaded, pending, lastSelected) => withVehicle(withVehicle(downloaded, pending), lastSelected),
);

function withVehicle(vehicles: readonly DriverVehicle[], vehicle: DriverVehicle | undefined): readonly DriverVehicle[] {
  return !vehicle || vehicles.some(({ id }) => id === vehicle.id) ? vehicles : [...vehicles, vehicle];
}

/**
 * The session of the driver who holds the pending vehicle: signing in ends it. He may have got into the vehicle since
 * it was picked. A co-driver of this phone's team gets in beside the one at the wheel.
 */
export const selectDriverPendingVehicleMutexAssignment = createSelector(
  'selectDriverPendingVehicleMutexAssignment',
  selectDriverPendingSelectedVehicle,
  selectDriverVehicleList,
  selectDriverCurrentDriverId,
  selectDriverSteeringWheelDriverId,
  (pending, downloaded, ...ownIds) =>
    [pending, downloaded.find(({ id }) => id === pending?.id)]
      .flatMap((vehicle) => vehicle?.vehicleAssignments ?? [])
      .findLast(({ isPassenger, endMs, driverId }) => !isPassenger && endMs === 0 && !ownIds.includes(driverId)),
);

export const selectDriverCurrentVehicle = createSelector(
  'selectDriverCurrentVehicle',
  selectDriverVehicles,
  selectDriverCurrentVehicleId,
  (vehicles, currentId) => vehicles.find(({ id }) => id === currentId),
  // Each download brings new objects for all vehicles, and much is computed from this one.
  { outputsAreEqual: deepEquals },
);

/**
 * The vehicle of the driver's session that somebody else has ended. The pending vehicle may be gone, or already be his
 * next pick.
 */
export const selectDriverLostVehicleName = createSelector(
  'selectDriverLostVehicleName',
  selectDriverCurrentVehicleAssignments,
  selectDriverVehicles,
  (assignments, vehicles) => {
    const last = assignments.at(-1);
    return last?.vehicle?.name || (vehicles.find(({ id }) => id === last?.vehicleId)?.name ?? '');
  },
);

export const selectDriverCurrentVehicleName = createSelector(
  'selectDriverCurrentVehicleName',
  selectDriverCurrentVehicle,
  (vehicle) => vehicle?.name ?? '',
);

export const selectDriverHasVehicle = createSelector(
  'selectDriverHasVehicle',
  selectDriverCurrentVehicleName,
  (name) => name !== '',
);

export const selectDriverCurrentVehicleUseGpsSpeedForAutoduty = createSelector(
  'selectDriverCurrentVehicleUseGpsSpeedForAutoduty',
  selectDriverCurrentVehicle,
  (vehicle) => vehicle?.deviceSettings.useGpsSpeedForAutoDuty ?? false,
);

export const selectDriverCurrentVehicleInAobrdMode = createSelector(
  'selectDriverCurrentVehicleInAobrdMode',
  selectDriverCurrentVehicle,
  (vehicle) => vehicle?.aobrdMode,
);

export const selectDriverCurrentVehicleIsVirtualDevice = createSelector(
  'selectDriverCurrentVehicleIsVirtualDevice',
  selectDriverCurrentVehicle,
  (vehicle) => vehicle?.isNoVehicleELDDevice ?? false,
);

export const selectDriverCurrentVehicleIsUnregulated = createSelector(
  'selectDriverCurrentVehicleIsUnregulated',
  selectDriverCurrentVehicle,
  (vehicle) => vehicle?.deviceSettings.unregulatedVehicle ?? false,
);

export const selectDriverVehicleForAssignmentsReview = createSelector(
  'selectDriverVehicleForAssignmentsReview',
  selectDriverVehicles,
  selectDriverCarrierAssignment,
  (vehicles, assignment) => vehicles.find(({ id }) => id === assignment?.vehicleId),
);
