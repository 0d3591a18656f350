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
import { editDayList } from '#driver/hos/chart_changes/day_lists.ts';
import { findDaysAsSeen } from '#driver/hos/chart_changes/late_certifications_commands.ts';
import type { LatestDays } from '#driver/hos/chart_changes/latest_days_commands.ts';
import { askForLatestDays } from '#driver/hos/chart_changes/latest_days_commands.ts';
import { dateOfChart, findPlaceOfChart } from '#driver/hos/days/charts_in_place.ts';

/**
 * The edit of a day's shipping ids or trailers, made in what the backend has now, and a certification of the days that are
 * still as he saw them. All other chart changes are whole.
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
    const { dayStartMsList, timezone } = synced.payload;
    return withPayload({ dayStartMsList: await findDaysAsSeen(action, dayStartMsList, timezone, ask) });
  }
  const edit = readListEdit(action);
  if (!edit) return variables;
  const { list, payload } = edit;
  const { driverId, dayStartMs, isAuto } = payload;
  const aroundDay = { startMs: dayStartMs - MILLISECONDS_IN_DAY, endMs: dayStartMs + 2 * MILLISECONDS_IN_DAY };
  const charts = (await askForLatestDays(ask, driverId, aroundDay))?.driverHosCharts ?? [];
  if (isAuto) return withPayload({ [list]: findCarriedOver(edit, charts) ?? synced.payload[list] });
  const chart = charts[findPlaceOfChart(charts, payload.chartData.chart)];
  if (!chart) return variables;
  // The first refused one saw the text without what this one takes along.
  const [first = edit] = refusedBefore
    .flatMap(({ triggeringSourceAction }) => readListEdit(triggeringSourceAction) ?? [])
    .filter((other) => other.list === list && other.payload.dayStartMs === dayStartMs);
  return withPayload({ [list]: editDayList(list, chart, { ...payload, chartData: first.payload.chartData }) });
};

/**
 * What the app carries over midnight is for a day that was begun here: on another phone he may have removed it, and signed. And it
 * is what the day before says by now: in the evening he may have taken another trailer there, while this phone slept.
 */
function findCarriedOver({ list, payload }: ListEdit, charts: LatestDays['driverHosCharts']): string | undefined {
  const { chart: today } = payload.chartData;
  const date = dateOfChart(today).addDays(-1);
  const dayBefore = charts.find((other) => dateOfChart(other).equals(date));
  const chart = charts[findPlaceOfChart(charts, today)];
  const isBegunHere = list === 'trailerName' && chart?.shippingDocs === (dayBefore ?? today).shippingDocs;
  if (chart && (chart.submitted || chart[list] || !isBegunHere)) return chart[list];
  return dayBefore?.[list];
}

type ListEdit = NonNullable<ReturnType<typeof readListEdit>>;

function readListEdit(action: Action) {
  if (driverHosUpdateChartShippingDocs.guard(action) || driverHosUpdateChartShippingDocs2OptimisticUpdate.guard(action))
    return { list: 'shippingDocs', payload: action.payload } as const;
  if (driverHosUpdateChartTrailer.guard(action) || driverHosUpdateChartTrailer2OptimisticUpdate.guard(action))
    return { list: 'trailerName', payload: action.payload } as const;
  return undefined;
}
