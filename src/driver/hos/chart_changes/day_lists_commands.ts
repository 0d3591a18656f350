import type { EditOfWhole } from '#connection/queues/edits_of_wholes_types.ts';
import type { Action } from '#core/store/actions.ts';
import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';
import {
  driverHosCertifyAndSubmitCharts,
  driverHosUpdateChartShippingDocs,
  driverHosUpdateChartShippingDocs2OptimisticUpdate,
  driverHosUpdateChartTrailer,
  driverHosUpdateChartTrailer2OptimisticUpdate,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import { editDayList, withoutNames } from '#driver/hos/chart_changes/day_lists.ts';
import { findDaysAsSeen } from '#driver/hos/chart_changes/late_certifications_commands.ts';
import { askForLatestDays, isLate } from '#driver/hos/chart_changes/latest_days_commands.ts';
import { dateOfChart, findPlaceOfChart } from '#driver/hos/days/charts_in_place.ts';

/**
 * Changes of a day that are made anew from what the backend has now: late edits of the shipping ids or trailers, and
 * those that the app carries over midnight. A certification is sent for the days that are still as the driver saw them.
 * All other changes of charts go as they were made.
 */
export const editLatestDayList: EditOfWhole<'BrixDriverHosChartsActions'> = async (change, ask, refusedBefore) => {
  const { variables } = change.mutation;
  const { triggeringSourceAction: action } = change;
  const [synced] = JSON.parse(variables.actionsString);
  const withPayload = (part: object) => ({
    ...variables,
    actionsString: JSON.stringify([{ ...synced, payload: { ...synced.payload, ...part } }]),
  });
  if (driverHosCertifyAndSubmitCharts.guard(action)) {
    return withPayload({
      dayStartMsList: await findDaysAsSeen(action, synced.payload.dayStartMsList, synced.payload, ask),
    });
  }
  const edit = readListEdit(action);
  if (!edit || !(edit.payload.isAuto || isLate(action))) return variables;
  const { list, payload } = edit;
  const { driverId, dayStartMs, isAuto, chartData } = payload;
  const aroundDay = { startMs: dayStartMs - MILLISECONDS_IN_DAY, endMs: dayStartMs + 2 * MILLISECONDS_IN_DAY };
  const charts =
    (await askForLatestDays(ask, { orgId: synced.payload.orgId, driverId }, aroundDay))?.driverHosCharts ?? [];
  const chart = charts[findPlaceOfChart(charts, chartData.chart)];
  if (isAuto) {
    // While this phone slept, the driver may have taken another trailer in the evening with his other phone.
    const date = dateOfChart(chartData.chart).addDays(-1);
    const dayBefore = charts.find((other) => dateOfChart(other).equals(date));
    const latest = (dayBefore ?? synced.payload)[list];
    return withPayload({ [list]: chart?.[list] || withoutNames(list, latest, chartData.droppedNames ?? []) });
  }
  if (!chart) return variables;
  // This edit's text also has the names from earlier edits that the backend refused. Compared with the text that the
  // driver saw before the first of them, these names count as added.
  const [first = edit] = refusedBefore
    .flatMap(({ triggeringSourceAction }) => readListEdit(triggeringSourceAction) ?? [])
    .filter((other) => other.list === list && other.payload.dayStartMs === dayStartMs);
  return withPayload({ [list]: editDayList(list, chart, { ...payload, chartData: first.payload.chartData }) });
};

function readListEdit(action: Action) {
  if (driverHosUpdateChartShippingDocs.guard(action) || driverHosUpdateChartShippingDocs2OptimisticUpdate.guard(action))
    return { list: 'shippingDocs', payload: action.payload } as const;
  if (driverHosUpdateChartTrailer.guard(action) || driverHosUpdateChartTrailer2OptimisticUpdate.guard(action))
    return { list: 'trailerName', payload: action.payload } as const;
  return undefined;
}
