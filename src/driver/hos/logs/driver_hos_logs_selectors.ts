import { selectDriverGroupId, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import {
  selectDriverBorderCheckEnabled,
  selectDriverBorderCheckRegionDetails,
} from '#driver/hos/border_check/driver_border_check_selectors.ts';
import { createBorderCheckLog, isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { isAutoDutyDrivingLog } from '#driver/hos/logs/log_type.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';

/** Stands before all others: until a driver's first log he was off duty. */
export const selectDriverHosFirstVirtualOffDutyHosLog = createSelector(
  'selectDriverHosFirstVirtualOffDutyHosLog',
  selectDriverCurrentDriverId,
  selectDriverOrgId,
  selectDriverGroupId,
  (driverId, orgId, groupId): HosLog | undefined =>
    driverId && orgId && groupId
      ? { driverId, groupId, orgId, dutyStatus: OFF_DUTY_ID, logAtMs: 0, logType: LOG_TYPE.VIRTUAL_DUTY_CHANGE }
      : undefined,
);

const selectLogsInForce = createSelector(
  'selectDriverHosLogsInForce',
  selectDriverHosLogsStateForViewingDriver,
  selectDriverHosFirstVirtualOffDutyHosLog,
  (driverState, firstLog): readonly HosLog[] | undefined => {
    if (!driverState) return undefined;
    const logs = driverState.hosLogs.filter(isLogInForce);
    return firstLog ? [firstLog, ...logs] : logs;
  },
);

/**
 * What the border check adds to the end of the list. Only this follows the clock, so that the list is not built anew
 * every minute while the check is off.
 */
export const selectDriverHosBorderCheckLog = createSelector(
  'selectDriverHosBorderCheckLog',
  selectLogsInForce,
  selectDriverBorderCheckEnabled,
  selectDriverBorderCheckRegionDetails,
  selectGlobalNowMsWithMinutesPrecision,
  (logs, isBorderCheckEnabled, region, nowMs) =>
    logs && isBorderCheckEnabled && region ? createBorderCheckLog(logs, region, nowMs) : null,
);

/** The viewed driver's logs as the screens and the rules see them; undefined before the first download. */
export const selectDriverHosLogs = createSelector(
  'selectDriverHosLogs',
  selectLogsInForce,
  selectDriverHosBorderCheckLog,
  (logs, borderCheckLog): readonly HosLog[] | undefined => (logs && borderCheckLog ? [...logs, borderCheckLog] : logs),
);

export const selectDriverHosCurrentHosLog = createSelector(
  'selectDriverHosCurrentHosLog',
  selectDriverHosLogs,
  (logs) => logs?.at(-1),
);

export const selectDriverLastLogIsAutoDutyLog = createSelector(
  'selectDriverLastLogIsAutoDutyLog',
  selectDriverHosCurrentHosLog,
  (log) => isAutoDutyDrivingLog(log && { state: log.dutyStatus, logType: log.logType }),
);
