import { selectDriverGroupId, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import {
  selectDriverBorderCheckEnabled,
  selectDriverBorderCheckRegionDetails,
} from '#driver/hos/border_check/driver_border_check_selectors.ts';
import { createBorderCheckLog, isLogInForce, withPlacesOfMarks } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { isAutoDutyDrivingLog } from '#driver/hos/logs/log_type.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';

/** A log that stands before all others: until a driver's first log he was off duty. */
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

/** The viewed driver's logs, with the marks that the device sets hourly. */
export const selectDriverHosLogsWithoutBorderCheck = createSelector(
  'selectDriverHosLogsWithoutBorderCheck',
  selectDriverHosLogsStateForViewingDriver,
  selectDriverHosFirstVirtualOffDutyHosLog,
  (driverState, firstLog): readonly HosLog[] | undefined => {
    if (!driverState) return undefined;
    const logs = withPlacesOfMarks(driverState.hosLogs);
    return firstLog ? [firstLog, ...logs] : logs;
  },
);

const selectLogsInForce = createSelector('selectDriverHosLogsInForce', selectDriverHosLogsWithoutBorderCheck, (logs) =>
  logs?.filter(isLogInForce),
);

/**
 * What the border check adds to the end of the list. Only this follows the clock, so that the list is not built anew
 * every minute while the check is off.
 */
export const selectDriverHosBorderCheckLog = createSelector(
  'selectDriverHosBorderCheckLog',
  selectLogsInForce,
  selectDriverHosLogsWithoutBorderCheck,
  selectDriverBorderCheckEnabled,
  selectDriverBorderCheckRegionDetails,
  selectGlobalNowMsWithMinutesPrecision,
  (logs, placedLogs, isBorderCheckEnabled, region, nowMs) => {
    const [last, { locState, locLat, locLng } = {}] = [logs?.at(-1), placedLogs?.at(-1)];
    if (!last || !isBorderCheckEnabled || !region) return null;
    // The distance stays with the last log itself.
    return createBorderCheckLog([{ ...last, locState, locLat, locLng, gpsDistanceMeters: 0 }], region, nowMs);
  },
);

const withBorderCheckLog = (logs: readonly HosLog[] | undefined, borderCheckLog: HosLog | null) =>
  logs && borderCheckLog ? [...logs, borderCheckLog] : logs;

/** The viewed driver's logs as the screens see them; undefined before the first download. */
export const selectDriverHosLogs = createSelector(
  'selectDriverHosLogs',
  selectLogsInForce,
  selectDriverHosBorderCheckLog,
  withBorderCheckLog,
);

/**
 * The logs as the rules see them, with every place that is known: a driver may be over a border before his next log.
 */
export const selectDriverHosLogsWithPlaces = createSelector(
  'selectDriverHosLogsWithPlaces',
  selectDriverHosLogsWithoutBorderCheck,
  selectDriverHosBorderCheckLog,
  withBorderCheckLog,
);

export const selectDriverHosCurrentHosLog = createSelector(
  'selectDriverHosCurrentHosLog',
  selectDriverHosLogs,
  (logs) => logs?.at(-1),
);

export const selectDriverLastLogIsAutoDutyLog = createSelector(
  'selectDriverLastLogIsAutoDutyLog',
  selectDriverHosCurrentHosLog,
  isAutoDutyDrivingLog,
);
