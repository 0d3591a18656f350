/** Keeps the violations and the conflicts of an edit up with its form. */

import { selectDriverGroupId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { makeCommand } from '#core/store/commands.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangesOverlap } from '#core/time/time_ranges.ts';
import { uniqueBy } from '#core/values/lists.ts';
import { wrappedLogsDetailedHistory } from '#driver/hos/calculations/calculation_run_commands.ts';
import {
  assertNoRivudiError,
  makeCodriverRecordsForRivudi,
  makeExemptionClaimEventsForRivudi,
  makeHosCertificationsForRivudi,
  makeHosLogsForRivudi,
  makeHosMetadataForRivudi,
  makeHosRulesetsForRivudi,
  makeOperatingZoneChangeEventsForRivudi,
} from '#driver/hos/calculations/hos_calculation_inputs.ts';
import {
  selectDriverHosExemptionClaimEventsForViewingDriver,
  selectDriverHosFeatureFlags,
} from '#driver/hos/calculations/hos_calculation_inputs_selectors.ts';
import { selectDriverHosViolationPropsForSelectedChartDate } from '#driver/hos/charts/chart_annotations_selectors.ts';
import { selectDriverHosCodriversRecordsForSelectedChartDate } from '#driver/hos/charts/selected_chart_codrivers_selectors.ts';
import { selectDriverHosLogMaxEndMsForSelectedChartDate } from '#driver/hos/charts/selected_chart_logs_selectors.ts';
import { isHoursViolation } from '#driver/hos/days/hos_chart.ts';
import {
  driverHosEditSetConflictLogs,
  driverHosEditSetViolations,
  driverHosGraphEditViolationsEldCalculationComplete,
} from '#driver/hos/graph_edit/driver_hos_graph_edit_actions.ts';
import {
  selectDriverHosGraphEditDutyStatusId,
  selectDriverHosGraphEditEndTimeMs,
  selectDriverHosGraphEditRange,
  selectDriverHosGraphEditStartTimeMs,
} from '#driver/hos/graph_edit/driver_hos_graph_edit_selectors.ts';
import {
  selectDriverHosGraphEditCurrentConflictLogs,
  selectDriverHosGraphEditMergedLogs,
} from '#driver/hos/graph_edit/edit_preview_selectors.ts';
import { recalculatedEditFields } from '#driver/hos/graph_edit/graph_edit_constants.ts';
import { selectDriverHosLogsWithPlaces } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { isLogInForce, withPlacesOfMarks } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import {
  selectDriverHosActiveRuleset,
  selectDriverHosMaxCycleDays,
} from '#driver/hos/rules/active_ruleset_selectors.ts';
import {
  selectDriverHosLogsStateForViewingDriver,
  selectDriverHosOperatingZoneChangedPromptEventsForViewingDriver,
} from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import { selectGlobalForms } from '#frame/forms/forms_selectors.ts';
import type { Alert, EngineArguments, HosDetailedHistory } from '#hos_engine/hos_engine_types.ts';

export const driverRecalculateEditViolationsAndConflictLogsCommand = makeCommand(
  'driverRecalculateEditViolationsAndConflictLogsCommand',
  async (getState, dispatch) => {
    const begun = getState();
    try {
      await driverRecalculateEditViolationsCommand(getState, dispatch);
    } finally {
      // The warning about recorded driving doesn't depend on the engine.
      if (isSameEdit(begun, getState())) await driverRecalculateEditConflictLogsCommand(getState, dispatch);
    }
  },
);

export const driverRecalculateEditViolationsCommand = makeCommand(
  'driverRecalculateEditViolationsCommand',
  async (getState, dispatch) => {
    const state = getState();
    const range = selectDriverHosGraphEditRange(state);
    const engineArguments = range && makeEngineArguments(state, range);
    if (!range || !engineArguments) return;
    const result = await wrappedLogsDetailedHistory(state, ...engineArguments);
    assertNoRivudiError('detailed history', result);
    if (!isSameEdit(state, getState())) return;
    dispatch(driverHosEditSetViolations({ violations: violationsWithin(range, result?.Detail ?? EMPTY_ARRAY) }));
    dispatch(driverHosGraphEditViolationsEldCalculationComplete());
  },
);

export const driverRecalculateEditConflictLogsCommand = makeCommand(
  'driverRecalculateEditConflictLogsCommand',
  async (getState, dispatch) => {
    const conflictLogs = selectDriverHosGraphEditCurrentConflictLogs(getState());
    if (conflictLogs) dispatch(driverHosEditSetConflictLogs(conflictLogs));
  },
);

/** A new edit starts without violations, the edit of an existing log with all of the day's. */
export const driverHosEditFetchViolationsCommand = makeCommand(
  'driverHosEditFetchViolationsCommand',
  async (getState, dispatch) => {
    const state = getState();
    const isNew =
      selectDriverHosGraphEditStartTimeMs(state) === cleanFormValue &&
      selectDriverHosGraphEditEndTimeMs(state) === cleanFormValue;
    const ofDay = isNew ? undefined : selectDriverHosViolationPropsForSelectedChartDate(state);
    dispatch(driverHosEditSetViolations({ violations: ofDay ?? EMPTY_ARRAY }));
  },
);

/** The engine may take half a minute. Its answer about a form that has changed since would replace a newer one. */
function isSameEdit(before: RootState, after: RootState): boolean {
  return recalculatedEditFields.every((field) => selectGlobalForms(before)[field] === selectGlobalForms(after)[field]);
}

/** The edited day, judged at its end. Undefined while the edit is incomplete. */
function makeEngineArguments(state: RootState, range: TimeRange): EngineArguments | undefined {
  const editedLogs = selectDriverHosGraphEditMergedLogs(state);
  const driverId = selectDriverCurrentDriverId(state);
  const groupId = selectDriverGroupId(state);
  const hasStatus = selectDriverHosGraphEditDutyStatusId(state) !== cleanFormValue;
  if (!editedLogs || driverId == null || groupId == null || !hasStatus) return undefined;
  const driverState = selectDriverHosLogsStateForViewingDriver(state);
  if (!driverState) throw new Error(`No hours of service are loaded for driver ${driverId}`);

  const { rulesets, hosCharts, eldSettings } = driverState;
  const endMs = selectDriverHosLogMaxEndMsForSelectedChartDate(state) ?? range.endMs;
  const numDays = selectDriverHosMaxCycleDays(state);
  return [
    makeHosLogsForRivudi({ driverHosLogs: withMarksOf(selectDriverHosLogsWithPlaces(state), editedLogs) }),
    makeHosRulesetsForRivudi({ driverRulesets: rulesets, groupId }),
    makeHosCertificationsForRivudi({
      hosCharts: hosCharts.filter(({ startMs }) => startMs >= endMs - numDays * MILLISECONDS_IN_DAY),
      defaultTimezone: eldSettings.timezone ?? '',
      ruleset: selectDriverHosActiveRuleset(state),
    }),
    makeExemptionClaimEventsForRivudi({
      exemptionClaimEvents: selectDriverHosExemptionClaimEventsForViewingDriver(state),
    }),
    makeOperatingZoneChangeEventsForRivudi({
      operatingZoneChangeEvents: selectDriverHosOperatingZoneChangedPromptEventsForViewingDriver(state),
    }),
    makeCodriverRecordsForRivudi({ codriverRecords: selectDriverHosCodriversRecordsForSelectedChartDate(state) }),
    makeHosMetadataForRivudi({
      eldSettings,
      numDays,
      nowMs: endMs,
      endMs,
      featureFlags: selectDriverHosFeatureFlags(state),
    }),
  ];
}

/** The day's hourly marks still tell where the driver was, whatever he says that he did there. */
function withMarksOf(logs: readonly HosLog[] = EMPTY_ARRAY, editedLogs: readonly HosLog[]): readonly HosLog[] {
  const startMs = editedLogs[0]?.logAtMs ?? 0;
  const placedMs = logs.findLast((log) => isLogInForce(log) && log.logAtMs <= startMs)?.logAtMs ?? 0;
  const marks = logs
    .filter((log) => !isLogInForce(log) && log.logAtMs >= placedMs)
    .map((mark) => ({ ...mark, logAtMs: Math.max(mark.logAtMs, startMs) }));
  return withPlacesOfMarks([...editedLogs, ...marks].sort((a, b) => a.logAtMs - b.logAtMs));
}

/** The first violation of each name. The missing certification is left out: the edit doesn't cause it. */
function violationsWithin(range: TimeRange, days: HosDetailedHistory): readonly Alert[] {
  const overlaps = ({ StartMs, EndMs }: Alert['AlertRanges'][number]) =>
    timeRangesOverlap(range, { startMs: StartMs, endMs: EndMs });
  const alerts = days
    .filter(overlaps)
    .flatMap(({ Alerts }) => Alerts.filter(({ AlertRanges }) => AlertRanges.some(overlaps)));
  return uniqueBy(alerts.filter(isHoursViolation), ({ Description }) => Description);
}
