/** What each day is marked with: edits of the carrier, violations, hours worked. */

import { mapValues } from '#core/store/actions.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangesOverlap } from '#core/time/time_ranges.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { notEmpty } from '#core/values/lists.ts';
import {
  selectDriverHosPendingCarrierEdits,
  selectDriverHosQueuedCarrierEdits,
} from '#driver/hos/carrier_edits/pending_carrier_edits_selectors.ts';
import {
  selectDriverHosChartDetails,
  selectDriverHosChartDetailsByChartDate,
  selectDriverHosChartTimes,
} from '#driver/hos/charts/chart_details_selectors.ts';
import { isHoursViolation } from '#driver/hos/days/hos_chart.ts';
import type { ByChartDate, HosChartDetail, HosChartTime } from '#driver/hos/days/hos_chart_types.ts';
import type { Alert } from '#hos_engine/hos_engine_types.ts';
import { DRIVING_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

function datesTouchedBy(days: readonly HosChartTime[], edits: readonly TimeRange[]): ReadonlySet<string> {
  const touched = days.filter((day) => edits.some((edit) => timeRangesOverlap(day, edit)));
  return new Set(touched.map(({ civilDate }) => civilDate.hashCode()));
}

export const selectDriverHosChartDatesWithPendingCarrierEdits = createSelector(
  'selectDriverHosChartDatesWithPendingCarrierEdits',
  selectDriverHosChartTimes,
  selectDriverHosPendingCarrierEdits,
  datesTouchedBy,
);

export const selectDriverHosChartDatesWithQueuedCarrierEdits = createSelector(
  'selectDriverHosChartDatesWithQueuedCarrierEdits',
  selectDriverHosChartTimes,
  selectDriverHosQueuedCarrierEdits,
  datesTouchedBy,
);

export const selectDriverHosChartDetailsWithCarrierEdits = createSelector(
  'selectDriverHosChartDetailsWithCarrierEdits',
  selectDriverHosChartDetails,
  selectDriverHosChartDatesWithPendingCarrierEdits,
  (details, dates): readonly HosChartDetail[] =>
    notEmpty(details.filter(({ civilDate }) => dates.has(civilDate.hashCode()))) ?? EMPTY_ARRAY,
  { outputsAreEqual: deepEquals },
);

/** Only the days that have any. */
export const selectDriverHosViolationsByChartDate = createSelector(
  'selectDriverHosViolationsByChartDate',
  selectDriverHosChartDetailsByChartDate,
  (details): ByChartDate<readonly Alert[]> =>
    Object.fromEntries(
      Object.entries(details).flatMap(([date, { Alerts }]) => (Alerts.length > 0 ? [[date, Alerts]] : [])),
    ),
);

export const selectDriverHosChartDatesWithViolationsExcludingMissingCertifications = createSelector(
  'selectDriverHosChartDatesWithViolationsExcludingMissingCertifications',
  selectDriverHosViolationsByChartDate,
  (violations): ReadonlySet<string> =>
    new Set(Object.entries(violations).flatMap(([date, alerts]) => (alerts.some(isHoursViolation) ? [date] : []))),
);

/** Driving and on duty alone: a yard move is not counted here. */
export const selectDriverHosCycleUsedDurationMsByDate = createSelector(
  'selectDriverHosCycleUsedDurationMsByDate',
  selectDriverHosChartDetailsByChartDate,
  (details): ByChartDate<number> =>
    mapValues(
      ({ TimeInStatuses }) =>
        TimeInStatuses.filter(({ Id }) => Id === DRIVING_ID || Id === ON_DUTY_ID).reduce(
          (sum, { TimeMs }) => sum + TimeMs,
          0,
        ),
      details,
    ),
);
