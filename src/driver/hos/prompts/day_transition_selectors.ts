import { createSelector } from '#core/store/selectors.ts';
import { selectDriverHosChartDetailForToday } from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosHasPersistedHosChartForToday } from '#driver/hos/charts/persisted_charts_selectors.ts';
import { selectDriverSteeringWheelCurrentOpenVehicleAssignment } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';

/** The day began while the driver was in his vehicle, and nobody has written its chart yet. */
export const selectDriverHosDayTransitionedWhileActive = createSelector(
  'selectDriverHosDayTransitionedWhileActive',
  selectDriverHosChartDetailForToday,
  selectDriverSteeringWheelCurrentOpenVehicleAssignment,
  selectDriverHosHasPersistedHosChartForToday,
  (today, assignment, hasStoredChart) => {
    if (!today || !assignment || hasStoredChart) return false;
    return assignment.startMs <= today.startMs && today.startMs <= (assignment.endMs || Infinity);
  },
);
