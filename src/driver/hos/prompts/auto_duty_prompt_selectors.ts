/** What the automatic duty status has done so lately that the driver is still asked about it. */

import { createSelector } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { selectDriverHosLogs } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { hasAttribute, isExplicit, isImplicit } from '#driver/hos/logs/log_type.ts';
import { PROMPT_LOOK_BACK_MS } from '#driver/hos/prompts/auto_duty_constants.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { AutoDutyEvent } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverCurrentVehicleAssignments } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import {
  selectGlobalNowMsWithMinutesPrecision,
  selectGlobalNowMsWithSecondsPrecision,
} from '#frame/clocks/heartbeat_selectors.ts';
import { DRIVING_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { AutoDutyEventTypes } from '#hos_rules/eld_event_constants.ts';
import { LOG_ATTRIBUTES } from '#hos_rules/log_type_constants.ts';

/**
 * The change to on duty that the device made when the vehicle stopped. Undefined where another driver has taken the
 * vehicle.
 */
export const selectDriverHosDrivingStoppedHosLog = createSelector(
  'selectDriverHosDrivingStoppedHosLog',
  selectDriverHosLogs,
  selectDriverCurrentVehicleAssignments,
  selectGlobalNowMsWithSecondsPrecision,
  (logs, sessions, nowMs) => {
    const last = logs?.at(-1);
    if (sessions.at(-1)?.endMs) return undefined;
    if (logs?.at(-2)?.dutyStatus !== DRIVING_ID || last?.dutyStatus !== ON_DUTY_ID) return undefined;
    const isStop = isImplicit(last.logType ?? 0) && !isEngineRestart(last);
    return isStop && last.logAtMs > nowMs - PROMPT_LOOK_BACK_MS ? last : undefined;
  },
);

/** A status that the driver chose afterwards has answered it. */
export const selectDriverHosEngineRestartHosLog = createSelector(
  'selectDriverHosEngineRestartHosLog',
  selectDriverHosLogs,
  selectGlobalNowMsWithSecondsPrecision,
  (logs, nowMs) => {
    const endsSearch = ({ logAtMs, logType = 0 }: HosLog) =>
      logAtMs <= nowMs - PROMPT_LOOK_BACK_MS || isExplicit(logType);
    const found = logs?.findLast((log) => endsSearch(log) || isEngineRestart(log));
    return found && !endsSearch(found) ? found : undefined;
  },
);

export const selectDriverAutoDutyEvents = createSelector(
  'selectDriverAutoDutyEvents',
  selectDriverHosLogsStateForViewingDriver,
  (driverState) => driverState?.autoDutyEvents,
);

/** The latest such event of the last day, unless the distance has been reset since. */
export const selectDriverHosPcDistanceLimitExceededEvent = createSelector(
  'selectDriverHosPcDistanceLimitExceededEvent',
  selectDriverAutoDutyEvents,
  selectGlobalNowMsWithMinutesPrecision,
  (events, nowMs) => {
    const { PERSONAL_CONVEYANCE_DISTANCE_LIMIT_EXCEEDED: exceeded, PERSONAL_CONVEYANCE_DISTANCE_LIMIT_RESET: reset } =
      AutoDutyEventTypes;
    const latest = events?.findLast(({ eventType }) => eventType === exceeded || eventType === reset);
    return latest?.eventType === exceeded && latest.timeMs >= nowMs - MILLISECONDS_IN_DAY ? latest : undefined;
  },
);

export const selectDriverHosYmSpeedLimitExceededEvent = selectRecentEvent('selectDriverHosYmSpeedLimitExceededEvent', [
  AutoDutyEventTypes.YARD_MOVE_SPEED_LIMIT_EXCEEDED,
]);

export const selectDriverMostRecentStillDrivingEvent = selectRecentEvent('selectDriverMostRecentStillDrivingEvent', [
  AutoDutyEventTypes.STILL_DRIVING_PROMPT,
]);

export const selectDriverMostRecentEngineRestartEvent = selectRecentEvent('selectDriverMostRecentEngineRestartEvent', [
  AutoDutyEventTypes.ENGINE_RESTART_PROMPT_PERSONAL_CONVEYANCE,
  AutoDutyEventTypes.ENGINE_RESTART_PROMPT_YARD_MOVE,
]);

export const selectDriverMostRecentExplicitLog = createSelector(
  'selectDriverMostRecentExplicitLog',
  selectDriverHosLogs,
  selectGlobalNowMsWithMinutesPrecision,
  (logs, nowMs) => {
    const latest = logs?.findLast(({ logType = 0 }) => isExplicit(logType));
    return latest && latest.logAtMs > nowMs - PROMPT_LOOK_BACK_MS ? latest : undefined;
  },
);

export const selectDriverHosEngineRestartEvent = createSelector(
  'selectDriverHosEngineRestartEvent',
  selectDriverMostRecentEngineRestartEvent,
  selectDriverMostRecentExplicitLog,
  unlessAnswered,
);

export const selectDriverHosStillDrivingPromptEvent = createSelector(
  'selectDriverHosStillDrivingPromptEvent',
  selectDriverMostRecentStillDrivingEvent,
  selectDriverMostRecentExplicitLog,
  unlessAnswered,
);

/** A status that the driver chose afterwards has answered it. */
function unlessAnswered(event: AutoDutyEvent | undefined, log: HosLog | undefined): AutoDutyEvent | undefined {
  return event && log && log.logAtMs > event.timeMs ? undefined : event;
}

function selectRecentEvent(name: string, types: readonly number[]) {
  return createSelector(name, selectDriverAutoDutyEvents, selectGlobalNowMsWithMinutesPrecision, (events, nowMs) => {
    const latest = events?.findLast(({ eventType }) => types.includes(eventType));
    return latest && latest.timeMs >= nowMs - PROMPT_LOOK_BACK_MS ? latest : undefined;
  });
}

function isEngineRestart({ logType = 0 }: HosLog): boolean {
  return hasAttribute(logType, LOG_ATTRIBUTES.ENGINE_RESTART);
}
