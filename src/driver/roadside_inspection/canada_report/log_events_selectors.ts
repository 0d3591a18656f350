/** The three lists of the Canadian report that never come from the backend. */

import { selectDriverCurrentDriverUsername } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { selectDriverHosNamedVehicles } from '#driver/hos/charts/selected_chart_carrier_selectors.ts';
import { selectDriverHosFirstVirtualOffDutyHosLog } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { isUnacceptedChange } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import {
  selectDriverHosSettingsDayStartHour,
  selectDriverHosSettingsTimezone,
} from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverAllEngineActivityForVehicles } from '#driver/roadside_inspection/canada_report/canada_hos_report_selectors.ts';
import type { CanadaHosReportLogEvent } from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';
import {
  endOfSpecialDriving,
  makeLogEventMaker,
  prepareLogsForCanadaReport,
  specialDrivingOf,
} from '#driver/roadside_inspection/canada_report/log_events.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { SpecialDrivingEventCodes } from '#hos_rules/eld_event_constants.ts';
import { isMark, LogTypes } from '#hos_rules/log_type_constants.ts';

/** From all stored logs: the officer also sees changes that were only requested, or rejected. */
export const selectDriverHosLogsForCanadaRoadsideReport = createSelector(
  'selectDriverHosLogsForCanadaRoadsideReport',
  selectDriverHosLogsStateForViewingDriver,
  selectDriverHosFirstVirtualOffDutyHosLog,
  selectDriverHosSettingsTimezone,
  selectDriverHosSettingsDayStartHour,
  selectGlobalNowMsWithMinutesPrecision,
  (driverState, firstLog, timezone, dayStartHour, nowMs) =>
    driverState && timezone
      ? prepareLogsForCanadaReport(driverState.hosLogs, firstLog, timezone, dayStartHour, nowMs)
      : undefined,
);

/**
 * Follows the return type of the factory, so a change to what an event needs shows up in the lists
 * below.
 */
type EventMaker = ReturnType<typeof makeLogEventMaker>;

/**
 * The inputs come in the order of the parameters of `makeLogEventMaker`: engine activity,
 * vehicles, username. A new input must keep to that order. The result is itself a function:
 * power-ups are grouped and vehicles indexed when it is built, not again for each log.
 */
const selectEventMaker = createSelector(
  'selectDriverHosCanadaHosReportEventMaker',
  selectDriverAllEngineActivityForVehicles,
  selectDriverHosNamedVehicles,
  selectDriverCurrentDriverUsername,
  makeLogEventMaker,
);

/**
 * Gives the three lists the same logs and the same event maker, so that they differ only in which
 * logs they pick and which codes they give. It is called while the module loads, so both selectors
 * that it reads must stand above its first use.
 */
function selectEvents(
  name: string,
  list: (logs: readonly HosLog[], makeEvent: EventMaker) => readonly CanadaHosReportLogEvent[],
) {
  // Logs are undefined without a driver state or a timezone. The list is then the shared empty
  // array, and `list` is not called.
  return createSelector(name, selectDriverHosLogsForCanadaRoadsideReport, selectEventMaker, (logs, makeEvent) =>
    logs ? list(logs, makeEvent) : EMPTY_ARRAY,
  );
}

/**
 * Special driving is left out here, yet its duty status isn't lost: `prepareLogsForCanadaReport`
 * has put a log with the status it belongs to one millisecond ahead of it. The event code is the
 * status id plus one, so id 2 gives code 3, and a log without a status counts as off duty.
 */
export const selectDriverHosCanadaHosReportDutyStatusEvents = selectEvents(
  'selectDriverHosCanadaHosReportDutyStatusEvents',
  (logs, makeEvent) =>
    logs
      .filter((log) => !isMark(log.logType) && !specialDrivingOf(log))
      .map((log) => makeEvent(log, (log.dutyStatus ?? OFF_DUTY_ID) + 1)),
);

/**
 * Each start is followed by its end. The device's hourly marks end nothing; nor does a change that was never accepted,
 * which has no end of its own either.
 */
export const selectDriverHosCanadaHosReportSpecialDrivingEvents = selectEvents(
  'selectDriverHosCanadaHosReportSpecialDrivingEvents',
  (logs, makeEvent) =>
    logs
      .filter((log) => !isMark(log.logType))
      .flatMap((log, index, changes) => {
        const special = specialDrivingOf(log);
        // An empty array makes `flatMap` drop the log, so ordinary duty statuses leave no trace in
        // this list.
        if (!special) return [];
        const start = makeEvent(log, special.eventCode);
        if (isUnacceptedChange(log)) return [start];
        // The index counts within `changes`, where marks are already gone, so both must come from
        // the same filtered array. The next change may be of any duty status, even the same one.
        const next = changes.find((later, i) => i > index && !isUnacceptedChange(later));
        // The end lies one millisecond before the next change: a yard move followed by a log at
        // 5000 ends at 4999. If that log is special too, its inserted duty status at 4999 comes
        // first, and the end is at 4998. With no later change the driving still goes on, and the
        // start stands alone.
        return next
          ? [start, makeEvent(endOfSpecialDriving(log, next), SpecialDrivingEventCodes.ClearPCOrYM)]
          : [start];
      }),
);

/**
 * Picked by the exact log type, since the other two lists pass over marks. Each gets event code 1,
 * whatever duty status it carries.
 */
export const selectDriverHosCanadaHosReportIntermediateLogEvents = selectEvents(
  'selectDriverHosCanadaHosReportIntermediateLogEvents',
  (logs, makeEvent) =>
    logs.filter(({ logType }) => logType === LogTypes.IMPLICIT_INTERMEDIATE).map((log) => makeEvent(log, 1)),
);
