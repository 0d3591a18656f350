import { createSelector } from '#core/store/selectors.ts';
import { selectDriverHosFeatureCanadaEldEnabled } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import { selectDriverSteeringWheelCurrentOpenVehicleAssignment } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';

/** Canada's rules want a vehicle on every event, so a driver who records one without is told. */
export const selectDriverShowNoOpenVehicleAssignmentPrompt = createSelector(
  'selectDriverShowNoOpenVehicleAssignmentPrompt',
  selectDriverSteeringWheelCurrentOpenVehicleAssignment,
  selectDriverHosFeatureCanadaEldEnabled,
  (assignment, hasCanadaEld) => !assignment && hasCanadaEld,
);
