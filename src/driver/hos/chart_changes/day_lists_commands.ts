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
import type { SyncedChartAction } from '#driver/hos/chart_changes/chart_change_types.ts';
import { editDayList } from '#driver/hos/chart_changes/day_lists.ts';
import { findDaysAsSeen } from '#driver/hos/chart_changes/late_certifications_commands.ts';
import type { LatestDays } from '#driver/hos/chart_changes/latest_days_commands.ts';
import { askForLatestDays } from '#driver/hos/chart_changes/latest_days_commands.ts';
import { dateOfChart, findPlaceOfChart } from '#driver/hos/days/charts_in_place.ts';
import { DriverHosChartsSyncedActionType } from '#driver/hos/days/hos_chart_change_constants.ts';

/**
 * The edit of a day's shipping ids or trailers, made in what the backend has now, and a certification of the days that are
 * still as he saw them. All other chart changes are whole.
 */
export const editLatestDayList: EditOfWhole<'BrixDriverHosChartsActions'> = async (change, ask, refusedBefore) => {
  const { variables } = change.mutation;
  const { triggeringSourceAction: action } = change;
  const [synced] = JSON.parse(variables.actionsString);
  const withActions = (...actions: readonly object[]) => ({ ...variables, actionsString: JSON.stringify(actions) });
  const withPayload = (part: object) => withActions(withPart(synced, part));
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
  if (isAuto) return withActions(...carryOver(edit, charts, synced));
  const chart = charts[findPlaceOfChart(charts, payload.chartData.chart)];
  if (!chart) return variables;
  // The first refused one saw the text without what this one takes along.
  const [first = edit] = refusedBefore
    .flatMap(({ triggeringSourceAction }) => readListEdit(triggeringSourceAction) ?? [])
    .filter((other) => other.list === list && other.payload.dayStartMs === dayStartMs);
  return withPayload({ [list]: editDayList(list, chart, { ...payload, chartData: first.payload.chartData }) });
};

/**
 * What the app carries over midnight is for a day that nobody has begun: on another phone he may have removed it, and signed. And it
 * is what the day before says by now: in the evening he may have taken another trailer there, while this phone slept. Once a day
 * holds the shipping ids, nothing tells on which phone it was begun. So the trailers go with them.
 */
function carryOver(
  { list, payload }: ListEdit,
  charts: LatestDays['driverHosCharts'],
  synced: SyncedChartAction,
): readonly SyncedChartAction[] {
  const { chart: today } = payload.chartData;
  const chart = charts[findPlaceOfChart(charts, today)];
  if (chart) return [withPart(synced, { [list]: chart[list] })];
  const date = dateOfChart(today).addDays(-1);
  const dayBefore = charts.find((other) => dateOfChart(other).equals(date));
  const carried = dayBefore ? withPart(synced, { [list]: dayBefore[list] }) : synced;
  const { trailerName } = dayBefore ?? payload;
  if (list === 'trailerName' || trailerName === undefined) return [carried];
  return [
    carried,
    { ...withPart(synced, { trailerName }), type: DriverHosChartsSyncedActionType.updateChartTrailerName },
  ];
}

function withPart(action: SyncedChartAction, part: object): SyncedChartAction {
  return { ...action, payload: { ...action.payload, ...part } };
}

type ListEdit = NonNullable<ReturnType<typeof readListEdit>>;

function readListEdit(action: Action) {
  if (driverHosUpdateChartShippingDocs.guard(action) || driverHosUpdateChartShippingDocs2OptimisticUpdate.guard(action))
    return { list: 'shippingDocs', payload: action.payload } as const;
  if (driverHosUpdateChartTrailer.guard(action) || driverHosUpdateChartTrailer2OptimisticUpdate.guard(action))
    return { list: 'trailerName', payload: action.payload } as const;
  return undefined;
}
