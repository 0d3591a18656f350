/**
 * A phone signs out of the vehicle that was taken with it, though a download also shows the vehicle that its driver has
 * taken since with another phone. So the next driver can sign him out of the tablet in his former truck, and he drives
 * on in his new one.
 */

import { selectDriverIsImpersonationMode } from '#accounts/driver_auth_selectors.ts';
import { selectDriverAllDriverIds, selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { notEmpty } from '#core/values/lists.ts';
import { UNASSIGNED_VEHICLE_ID } from '#driver/hos_state/driver_hos_eld_types.ts';
import {
  selectDriverHosVehicleAssignments,
  selectDriverLastVehicleId,
} from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { getDriverCurrentVehicleIdFromAssignments } from '#driver/hos_state/vehicle_assignments.ts';
import { selectDriverTakenVehicleIds } from '#driver/vehicles/vehicle_selection_selectors.ts';

/** Support staff sign nobody out of his vehicle. */
export const selectDriverVehicleIdOfPhone = createSelector(
  'selectDriverVehicleIdOfPhone',
  selectDriverTakenVehicleIds,
  selectDriverCurrentDriverId,
  selectDriverLastVehicleId,
  selectDriverIsImpersonationMode,
  (taken, driverId = 0, lastId, isVisit) => (isVisit ? UNASSIGNED_VEHICLE_ID : (taken[driverId] ?? lastId)),
);

/** The drivers whose vehicle and whose status outlast a sign-out on this phone. */
export const selectDriverIdsAtWorkElsewhere = createSelector(
  'selectDriverIdsAtWorkElsewhere',
  selectDriverAllDriverIds,
  selectDriverTakenVehicleIds,
  selectDriverHosVehicleAssignments,
  selectDriverIsImpersonationMode,
  (driverIds, taken, assignments, isVisit): readonly number[] => {
    if (isVisit) return driverIds;
    const isInAnother = (driverId: number) => {
      const heldId = getDriverCurrentVehicleIdFromAssignments(assignments[driverId]);
      return heldId !== UNASSIGNED_VEHICLE_ID && heldId !== (taken[driverId] ?? heldId);
    };
    return notEmpty(driverIds.filter(isInAnother)) ?? EMPTY_ARRAY;
  },
);
