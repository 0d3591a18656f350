/*
 * Remembers the vehicle recorded by the last alert update.
 */
import type { Reducer } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { driverUpdateUnassignedSegmentsAlertVehicleId } from '#driver/hos/unassigned_driving/unassigned_driving_actions.ts';
import type { DriverUnassignedSegmentsListenerState } from '#driver/hos/unassigned_driving/unassigned_segments_listener_state.ts';
import { initialDriverUnassignedSegmentsListenerState } from '#driver/hos/unassigned_driving/unassigned_segments_listener_state.ts';

export const driverUnassignedSegmentsListenerReducer: Reducer<DriverUnassignedSegmentsListenerState> = (
  state,
  action,
) => {
  // Without this, the next driver to sign in would start with the vehicle id of the one before.
  if (globalResetStateOnSignout.guard(action)) return initialDriverUnassignedSegmentsListenerState;
  // The same id again returns the same state object. An undefined payload differs from a recorded
  // id and so clears it.
  if (driverUpdateUnassignedSegmentsAlertVehicleId.guard(action) && action.payload !== state.alertVehicleId) {
    return { ...state, alertVehicleId: action.payload };
  }
  return state;
};
