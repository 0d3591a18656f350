import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import { selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectDriverSteeringWheelDriverId } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';

/** Whose limits the phone warns of: while somebody drives it is he, whoever is shown. */
export const selectDriverIdToWarn = createSelector(
  'selectDriverIdToWarn',
  selectDriverSteeringWheelDriverId,
  selectDriverCurrentDriverId,
  selectDriverHosLogsStateByDriverId,
  (atTheWheelId, shownId, stateByDriverId) => {
    const logs = atTheWheelId === undefined ? undefined : stateByDriverId[atTheWheelId]?.hosLogs;
    return logs?.findLast(isLogInForce)?.dutyStatus === DRIVING_ID ? atTheWheelId : shownId;
  },
);
