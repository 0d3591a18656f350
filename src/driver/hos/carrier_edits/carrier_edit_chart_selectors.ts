/** The day under review, as it is ("before") and as the carrier proposes it ("after"). */

import { createSelector, EMPTY_ARRAY, EMPTY_OBJECT } from '#core/store/selectors.ts';
import { timeRangesOverlap } from '#core/time/time_ranges.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { getDutyStatusDisplay, getDutyStatusDisplayOptions } from '#design_system/duty_status/duty_status_entries.ts';
import type { CarrierEditChartRow } from '#driver/hos/carrier_edits/carrier_edit_chart_types.ts';
import {
  selectDriverHosAfterLogStateMap,
  selectDriverHosPendingCarrierEdits,
} from '#driver/hos/carrier_edits/pending_carrier_edits_selectors.ts';
import type { ProposedHosLog } from '#driver/hos/carrier_edits/proposed_logs.ts';
import { pendingLogsFromPendingCarrierEdits } from '#driver/hos/carrier_edits/proposed_logs.ts';
import { selectDriverHosChartDetailsWithCarrierEdits } from '#driver/hos/charts/chart_marks_selectors.ts';
import {
  selectDriverHosLogSelectedDate,
  selectDriverNowMsWithSecondsPrecisionForSelectedDateOrUndefinedIfSelectedDateIsNotToday,
} from '#driver/hos/days/chart_date_selectors.ts';
import type { HosChartDetail } from '#driver/hos/days/hos_chart_types.ts';
import { selectDriverHosLogs } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import {
  convertCommonHosLogEntriesToHosLogs,
  convertHosLogsToCommonHosLogEntries,
  convertHosLogToCommonHosLogEntry,
  getReqExtraInfoFromBrixLogs,
} from '#driver/hos/logs/hos_log_entry.ts';
import { getDutyStatusModifierLabelId, hosLogTimeRangeInDay } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { getLogsForTimeRange } from '#driver/hos/logs/log_list.ts';
import {
  getTeamDriverTypeForLog,
  getTeamDrivingSegments,
  insertMaterializedTeamDrivingLogs,
} from '#driver/hos/team_driving/team_driving_segments.ts';
import { hosLogAddress } from '#driver/hos/texts/log_location_texts.ts';
import type { PendingCarrierEdit, VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverCurrentVehicleAssignments } from '#driver/hos_state/driver_vehicle_assignments_selectors.ts';
import { selectDriverHasSeparateDrivingLogsByTypeOnDriverApp } from '#frame/feature_flags/driver_features_selectors.ts';

/**
 * Undefined when no date is selected or the selected day has no edits. The selectors below then
 * give empty lists instead of failing.
 */
export const selectDriverHosCarrierEditChartForSelectedDate = createSelector(
  'selectDriverHosCarrierEditChartForSelectedDate',
  selectDriverHosChartDetailsWithCarrierEdits,
  selectDriverHosLogSelectedDate,
  (charts, date) => charts.find(({ civilDate }) => date?.equals(civilDate)),
);

/**
 * The selected chart is an element of this same list, so indexOf finds it by identity. After the
 * last chart the index runs past the end and the result is undefined.
 */
export const selectDriverHosNextCarrierEditChart = createSelector(
  'selectDriverHosNextCarrierEditChart',
  selectDriverHosChartDetailsWithCarrierEdits,
  selectDriverHosCarrierEditChartForSelectedDate,
  (charts, selected) => selected && charts[charts.indexOf(selected) + 1],
);

/** On its own, since the selector below runs every second while today is reviewed. */
const selectDriverHosLogEntries = createSelector('selectDriverHosLogEntries', selectDriverHosLogs, (logs) =>
  logs?.length
    ? { entries: convertHosLogsToCommonHosLogEntries(logs), owner: getReqExtraInfoFromBrixLogs(logs) }
    : undefined,
);

/**
 * The logs as they stand, cut to the day under review, with team driving added as rows of its own.
 * While today is reviewed it runs again each second, and the comparison by value keeps an
 * unchanged outcome from counting as a new one.
 */
export const selectDriverHosLogEntriesForCarrierEditChart = createSelector(
  'selectDriverHosLogEntriesForCarrierEditChart',
  selectDriverHosLogEntries,
  selectDriverHosCarrierEditChartForSelectedDate,
  selectDriverNowMsWithSecondsPrecisionForSelectedDateOrUndefinedIfSelectedDateIsNotToday,
  selectDriverCurrentVehicleAssignments,
  (logs, chart, nowMs, assignments): readonly HosLog[] => {
    // The entries are undefined for an empty list of logs as well as for a missing one, so both
    // end here.
    if (!logs || !chart) return EMPTY_ARRAY;
    const { startMs, endMs } = chart;
    // The last entry only closes the day.
    const entries = getLogsForTimeRange(logs.entries, startMs, endMs, nowMs ?? endMs).slice(0, -1);
    const rows = convertCommonHosLogEntriesToHosLogs(entries, logs.owner);
    // Comes last, since the team segments are laid over finished rows. They are worked out from
    // the vehicle assignments, not from the logs.
    return insertMaterializedTeamDrivingLogs(rows, getTeamDrivingSegments(endMs, assignments), startMs);
  },
  { outputsAreEqual: deepEquals },
);

/**
 * Uses the same overlap test as the command that sends the answers, so the edits shown for a day
 * are the ones answered with it. Changing one without the other would let the driver answer edits
 * he hasn't seen.
 */
export const selectDriverHosPendingCarrierEditsForCarrierEditChart = createSelector(
  'selectDriverHosPendingCarrierEditsForCarrierEditChart',
  selectDriverHosPendingCarrierEdits,
  selectDriverHosCarrierEditChartForSelectedDate,
  (edits, chart): readonly PendingCarrierEdit[] =>
    chart ? edits.filter((edit) => timeRangesOverlap(edit, chart)) : EMPTY_ARRAY,
);

/**
 * Marks every log as not pending. This gives the plain logs the shape of proposed ones, so that
 * the edits can be laid over them and makeRows can serve both charts.
 */
export const selectDriverHosRawBeforeLogsForCarrierEditChart = createSelector(
  'selectDriverHosRawBeforeLogsForCarrierEditChart',
  selectDriverHosLogEntriesForCarrierEditChart,
  (logs): readonly ProposedHosLog[] => logs.map((log) => ({ ...log, pending: false })),
);

/**
 * The "before" logs with the day's edits laid over them. The driver's check marks play no part
 * yet; they are applied in makeRows, so ticking an edit doesn't rebuild this list.
 */
export const selectDriverHosRawAfterLogsForCarrierEditChart = createSelector(
  'selectDriverHosRawAfterLogsForCarrierEditChart',
  selectDriverHosRawBeforeLogsForCarrierEditChart,
  selectDriverHosPendingCarrierEditsForCarrierEditChart,
  selectDriverHosCarrierEditChartForSelectedDate,
  (logs, edits, chart): readonly ProposedHosLog[] => {
    if (!chart) return EMPTY_ARRAY;
    // Where an edit reaches the end of the day, what follows it belongs to the next one.
    return pendingLogsFromPendingCarrierEdits(logs, edits).filter(
      ({ pending, logAtMs }) => pending || logAtMs < chart.endMs,
    );
  },
);

/**
 * Gets no check marks: none of its logs is pending, so every row comes out unchecked with its own
 * status.
 */
export const selectDriverHosBeforeLogsForCarrierEditChart = createSelector(
  'selectDriverHosBeforeLogsForCarrierEditChart',
  selectDriverHosRawBeforeLogsForCarrierEditChart,
  selectDriverHosCarrierEditChartForSelectedDate,
  selectDriverHasSeparateDrivingLogsByTypeOnDriverApp,
  selectDriverCurrentVehicleAssignments,
  (logs, chart, separatesDriving, assignments) => makeRows(logs, EMPTY_OBJECT, chart, separatesDriving, assignments),
);

/**
 * makeRows takes the results directly, so the order of these selectors must match its parameters.
 */
export const selectDriverHosAfterLogsForCarrierEditChart = createSelector(
  'selectDriverHosAfterLogsForCarrierEditChart',
  selectDriverHosRawAfterLogsForCarrierEditChart,
  selectDriverHosAfterLogStateMap,
  selectDriverHosCarrierEditChartForSelectedDate,
  selectDriverHasSeparateDrivingLogsByTypeOnDriverApp,
  selectDriverCurrentVehicleAssignments,
  makeRows,
);

/**
 * Turns logs into the rows of either chart. Rejecting an edit changes only the status and the log
 * type of its row: the row itself stays, with the location, vehicle and remarks of the proposed
 * log.
 */
function makeRows(
  logs: readonly ProposedHosLog[],
  checkMarks: Readonly<Record<number, boolean>>,
  chart: HosChartDetail | undefined,
  separatesDriving: boolean,
  assignments: readonly VehicleAssignment[] | undefined,
): readonly CarrierEditChartRow[] {
  if (!chart) return EMPTY_ARRAY;
  // Worked out once for the day, then looked up for each row by its start.
  const teamSegments = getTeamDrivingSegments(chart.endMs, assignments);
  return logs.map((log, i) => {
    // A pending log without a mark counts as accepted, just as in the answer that is sent, so the
    // chart shows what confirming would do. A log that isn't pending defaults to unchecked.
    const checked = checkMarks[log.logAtMs] ?? log.pending;
    // A rejected change shows what stays.
    const isRejected = log.pending && !checked;
    // For an edit from driving to on duty, a ticked row shows on duty and an unticked one driving.
    // Where the log holds no previous status, the proposed one is shown even when rejected.
    const status = (isRejected ? log.prevDutyStatus : undefined) ?? log.dutyStatus;
    const logType = (isRejected ? log.prevLogType : undefined) ?? log.logType;
    // The way a status is displayed can depend on the place. A log without a state is treated as
    // lying outside the United States.
    const place = log.locState ? getDutyStatusDisplayOptions(log.locState) : { inUnitedStates: false };
    // A row's end is worked out from its place in the list and the end of the day, which is why
    // the whole list is passed along with the index.
    return {
      startMs: log.logAtMs,
      endMs: hosLogTimeRangeInDay(i, logs, chart.endMs).endTimeMs,
      dutyStatusEntry: getDutyStatusDisplay(status, place) ?? undefined,
      location: hosLogAddress(convertHosLogToCommonHosLogEntry(log), '-'),
      vehicleName: log.vehicle?.name ?? undefined,
      remarks: log.annotation ? [log.annotation] : EMPTY_ARRAY,
      checked,
      pending: log.pending,
      teamDriverSwapUuid: log.teamDriverSwapUuid,
      dutyStatusModifierLabelId: separatesDriving ? getDutyStatusModifierLabelId(status, logType) : undefined,
      teamDriverType: getTeamDriverTypeForLog(log.logAtMs, teamSegments),
    };
  });
}
