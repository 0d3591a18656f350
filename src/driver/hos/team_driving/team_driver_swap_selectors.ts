/** The swap that the driver is proposing, and those that wait for an answer. */

import { createSelector, EMPTY_ARRAY, selectState } from '#core/store/selectors.ts';
import { timeRangesOverlap } from '#core/time/time_ranges.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { notEmpty } from '#core/values/lists.ts';
import { selectDriverHosChartTimeForSelectedChartDate } from '#driver/hos/charts/chart_details_selectors.ts';
import type { CappedHosChartAnnotation } from '#driver/hos/charts/chart_graphic_types.ts';
import { selectDriverHosCodriversRecordsForSelectedChartDate } from '#driver/hos/charts/selected_chart_codrivers_selectors.ts';
import {
  selectDriverHosCollapsedLogsWithMaterializedLogsForSelectedChartDate,
  selectDriverHosLogMaxEndMsForSelectedChartDate,
} from '#driver/hos/charts/selected_chart_logs_selectors.ts';
import { selectDriverHosGraphEditLogs } from '#driver/hos/graph_edit/edit_preview_selectors.ts';
import { makeRangeAnnotation, rangeOfForm } from '#driver/hos/graph_edit/edit_range.ts';
import type { TeamDriverDrivingSegment } from '#driver/hos/team_driving/team_driver_driving_segments.ts';
import {
  getTeamDriverDrivingSegments,
  isTimeRangeWithinTeamDriverDrivingSegment,
} from '#driver/hos/team_driving/team_driver_driving_segments.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { PendingCarrierEdit, PendingTeamDriverSwap } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverHasEnableTeamDriverSwaps } from '#frame/feature_flags/driver_features_selectors.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import { selectField } from '#frame/forms/forms_selectors.ts';

export const selectDriverHosTeamDriverSwapState = createSelector(
  'selectDriverHosTeamDriverSwapState',
  selectState,
  (state) => state.driverHosTeamDriverSwap,
);

export const selectDriverHosTeamDriverSwapIsPendingCreation = createSelector(
  'selectDriverHosTeamDriverSwapIsPendingCreation',
  selectDriverHosTeamDriverSwapState,
  ({ isPendingSwapCreation }) => isPendingSwapCreation,
);

export const selectDriverHosTeamDriverSwapStartTimeMs = selectField(
  'selectDriverHosTeamDriverSwapStartTimeMs',
  'driverHosTeamDriverSwap.startTimeMs',
  cleanFormValue,
);
export const selectDriverHosTeamDriverSwapEndTimeMs = selectField(
  'selectDriverHosTeamDriverSwapEndTimeMs',
  'driverHosTeamDriverSwap.endTimeMs',
  cleanFormValue,
);
export const selectDriverHosTeamDriverSwapSelectedCodriverId = selectField(
  'selectDriverHosTeamDriverSwapSelectedCodriverId',
  'driverHosTeamDriverSwap.codriverId',
  cleanFormValue,
);

/** Absent until both ends are set. */
export const selectDriverHosTeamDriverSwapRange = createSelector(
  'selectDriverHosTeamDriverSwapRange',
  selectDriverHosTeamDriverSwapStartTimeMs,
  selectDriverHosTeamDriverSwapEndTimeMs,
  rangeOfForm,
);

export const selectDriverHosTeamDriverDrivingSegmentsForSelectedChartDay = createSelector(
  'selectDriverHosTeamDriverDrivingSegmentsForSelectedChartDay',
  selectDriverHosCollapsedLogsWithMaterializedLogsForSelectedChartDate,
  selectDriverHosCodriversRecordsForSelectedChartDate,
  selectDriverHosLogMaxEndMsForSelectedChartDate,
  (logs, codrivers, endMs): readonly TeamDriverDrivingSegment[] =>
    (logs && notEmpty(getTeamDriverDrivingSegments(logs, codrivers, endMs))) ?? EMPTY_ARRAY,
);

export const selectDriverHosShowTeamDriverSwapTabForSelectedChartDay = createSelector(
  'selectDriverHosShowTeamDriverSwapTabForSelectedChartDay',
  selectDriverHosTeamDriverDrivingSegmentsForSelectedChartDay,
  selectDriverHasEnableTeamDriverSwaps,
  (segments, hasSwaps) => hasSwaps && segments.length > 0,
);

/** The names, by id, of the co-drivers who were aboard for the whole range. */
export const selectDriverHosTeamDriverSwapPossibleDriversInSelectedRange = createSelector(
  'selectDriverHosTeamDriverSwapPossibleDriversInSelectedRange',
  selectDriverHosTeamDriverDrivingSegmentsForSelectedChartDay,
  selectDriverHosTeamDriverSwapRange,
  (segments, range): ReadonlyMap<number, string> =>
    new Map(
      segments
        .filter((segment) => range && isTimeRangeWithinTeamDriverDrivingSegment({ segment, ...range }))
        .map(({ codriverId, codriverName }) => [codriverId, codriverName]),
    ),
);

export const selectDriverHosTeamDriverSwapHasPossibleDriversInSelectedRange = createSelector(
  'selectDriverHosTeamDriverSwapHasPossibleDriversInSelectedRange',
  selectDriverHosTeamDriverSwapPossibleDriversInSelectedRange,
  (codrivers) => codrivers.size > 0,
);

export const selectDriverHosTeamDriverSwapSelectedCodriverName = createSelector(
  'selectDriverHosTeamDriverSwapSelectedCodriverName',
  selectDriverHosTeamDriverSwapSelectedCodriverId,
  selectDriverHosTeamDriverSwapPossibleDriversInSelectedRange,
  (codriverId, codrivers) => (codriverId === cleanFormValue ? undefined : codrivers.get(codriverId)),
);

export const selectDriverHosTeamDriverSwapGraphEditChartAnnotations = createSelector(
  'selectDriverHosTeamDriverSwapGraphEditChartAnnotations',
  selectDriverHosTeamDriverSwapStartTimeMs,
  selectDriverHosTeamDriverSwapEndTimeMs,
  selectDriverHosGraphEditLogs,
  (startMs, endMs, editLogs): readonly CappedHosChartAnnotation[] =>
    startMs === cleanFormValue ? EMPTY_ARRAY : [makeRangeAnnotation(startMs, endMs, editLogs)],
  { outputsAreEqual: deepEquals },
);

export const selectDriverHosTeamDriverSwapSaveButtonDisabled = createSelector(
  'selectDriverHosTeamDriverSwapSaveButtonDisabled',
  selectDriverHosTeamDriverSwapRange,
  selectDriverHosTeamDriverSwapSelectedCodriverId,
  selectDriverHosTeamDriverSwapHasPossibleDriversInSelectedRange,
  (range, codriverId, hasPossibleDrivers) => {
    const hasRange = range !== undefined && range.startMs !== 0 && range.startMs < range.endMs;
    const hasCodriver = codriverId !== cleanFormValue && codriverId !== 0;
    return !(hasRange && hasCodriver && hasPossibleDrivers);
  },
);

export const selectDriverHosTeamDriverSwaps = createSelector(
  'selectDriverHosTeamDriverSwaps',
  selectDriverHosLogsStateForViewingDriver,
  (driverState): readonly PendingTeamDriverSwap[] => driverState?.pendingTeamDriverSwaps ?? EMPTY_ARRAY,
);

/** What will change once the co-driver approves too. */
export const selectDriverHosTeamDriverSwapsAcceptedPendingCarrierEdits = createSelector(
  'selectDriverHosTeamDriverSwapsAcceptedPendingCarrierEdits',
  selectDriverHosTeamDriverSwaps,
  (swaps): readonly PendingCarrierEdit[] =>
    swaps
      .filter((swap) => swap.currentDriverAcceptedAtMs && !swap.teamDriverAcceptedAtMs)
      .flatMap(({ pendingCarrierEdits }) => pendingCarrierEdits),
);

export const selectDriverHosTeamDriverSwapsAcceptedPendingCarrierEditsForSelectedChartDate = createSelector(
  'selectDriverHosTeamDriverSwapsAcceptedPendingCarrierEditsForSelectedChartDate',
  selectDriverHosTeamDriverSwapsAcceptedPendingCarrierEdits,
  selectDriverHosChartTimeForSelectedChartDate,
  (edits, day): readonly PendingCarrierEdit[] =>
    (day && notEmpty(edits.filter((edit) => timeRangesOverlap(edit, day)))) ?? EMPTY_ARRAY,
);
