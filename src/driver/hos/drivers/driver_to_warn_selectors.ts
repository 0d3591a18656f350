import { asSeenBy, selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { createSelector } from '#core/store/selectors.ts';
import { initialDriverBorderCheckState } from '#driver/hos/border_check/driver_border_check_state.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import { selectDriverLinkedVehicleAssignment } from '#driver/hos/offline_auto_duty/driver_hos_offline_auto_duty_selectors.ts';
import { selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { initialDriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { selectDriverSteeringWheelDriverId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';

/** The driver whose limits the phone warns of: the one who is driving, if anybody is, whoever is shown. */
export const selectDriverIdToWarn = createSelector(
  'selectDriverIdToWarn',
  selectDriverLinkedVehicleAssignment,
  selectDriverSteeringWheelDriverId,
  selectDriverCurrentDriverId,
  selectDriverHosLogsStateByDriverId,
  (linked, atTheWheelId, shownId, stateByDriverId) =>
    [linked?.driverId, atTheWheelId].find(
      (id) => id && stateByDriverId[id]?.hosLogs.findLast(isLogInForce)?.dutyStatus === DRIVING_ID,
    ) ?? shownId,
);

/**
 * The state from which a driver's present hours are calculated. Only the driver who is shown looks at older logs, or at
 * the rules beyond a border.
 */
export function withPresentHoursOf(state: RootState, driverId: number): RootState {
  if (state.driverAuth.viewingDriverId === driverId) return state;
  const { queryWindowEndMs } = initialDriverHosEldState;
  return {
    ...asSeenBy(state, driverId),
    driverBorderCheck: initialDriverBorderCheckState,
    driverHosEld:
      state.driverHosEld.queryWindowEndMs === queryWindowEndMs
        ? state.driverHosEld
        : { ...state.driverHosEld, queryWindowEndMs },
  };
}
