import type { EditOfWhole } from '#connection/queues/edits_of_wholes_types.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import {
  driverHosUpdateChartShippingDocs,
  driverHosUpdateChartShippingDocs2OptimisticUpdate,
  driverHosUpdateChartTrailer,
  driverHosUpdateChartTrailer2OptimisticUpdate,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import { editDayList } from '#driver/hos/chart_changes/day_lists.ts';
import { findPlaceOfChart } from '#driver/hos/days/charts_in_place.ts';

/** The edit of a day's shipping ids or trailers, made in what the backend has now. All other chart changes are whole. */
export const editLatestDayList: EditOfWhole<'BrixDriverHosChartsActions'> = async (change, ask) => {
  const { variables } = change.mutation;
  const { triggeringSourceAction: edit } = change;
  const isOfShippingDocs =
    driverHosUpdateChartShippingDocs.guard(edit) || driverHosUpdateChartShippingDocs2OptimisticUpdate.guard(edit);
  const isOfTrailers =
    driverHosUpdateChartTrailer.guard(edit) || driverHosUpdateChartTrailer2OptimisticUpdate.guard(edit);
  if (!isOfShippingDocs && !isOfTrailers) return variables;
  const { driverId, dayStartMs, chartData } = edit.payload;
  const [synced] = JSON.parse(variables.actionsString);
  const aroundDay = { startMs: dayStartMs - MILLISECONDS_IN_DAY, endMs: dayStartMs + 2 * MILLISECONDS_IN_DAY };
  const { currentDrivers } = await ask(queries.BrixDriverHosEld, {
    visibleWindowStartMs: dayStartMs,
    visibleWindowEndMs: dayStartMs,
    sixMonthWindowStartMs: aroundDay.endMs,
    sixMonthWindowDurationMs: aroundDay.endMs - aroundDay.startMs,
    sixMonthWindowEndMs: aroundDay.endMs,
    recentMonthWindowStartMs: dayStartMs,
    recentMonthWindowEndMs: dayStartMs,
    version: '',
    build: 0,
    orgId: synced.payload.orgId,
    vehicleId: 0,
    drivingSegmentDurationMs: 0,
    excludePendingAssignments: true,
    autoDutyEventTypes: [],
    includeIntermediateLogs: false,
    logFilterConditions: [],
    includeAllDutyStatusSegments: false,
  });
  const charts = currentDrivers.find(({ id }) => id === driverId)?.driverHosCharts ?? [];
  const chart = charts[findPlaceOfChart(charts, chartData.chart)];
  if (!chart) return variables;
  const list = isOfShippingDocs ? 'shippingDocs' : 'trailerName';
  const payload = { ...synced.payload, [list]: editDayList(list, chart, edit.payload) };
  return { ...variables, actionsString: JSON.stringify([{ ...synced, payload }]) };
};
