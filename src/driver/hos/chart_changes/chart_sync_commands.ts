/** Queues the changes of charts for the backend. */

import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { guardPendingAction } from '#connection/queues/pending_action_types.ts';
import type { Action } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import type { CivilDate } from '#core/time/civil_date.ts';
import { joinArrayIntoShippingIds, splitShippingIdsIntoArray } from '#driver/carrier_assignments/shipping_ids.ts';
import type {
  driverHosUpdateChartShippingDocs2,
  driverHosUpdateChartTrailer2,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import {
  driverHosUpdateChartShippingDocs2OptimisticUpdate,
  driverHosUpdateChartTrailer2OptimisticUpdate,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import type {
  ChartChange,
  ChartShippingDocsUpdate,
  ChartsCertification,
  SyncedChartAction,
} from '#driver/hos/chart_changes/chart_change_types.ts';
import {
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHosChartDetails,
} from '#driver/hos/charts/chart_details_selectors.ts';
import { newMaterializedDriverHosChartFragment } from '#driver/hos/days/hos_chart.ts';
import { DriverHosChartsSyncedActionType } from '#driver/hos/days/hos_chart_change_constants.ts';
import type { HosChart, HosChartDetail } from '#driver/hos/days/hos_chart_types.ts';
import { selectDriverHosUnconfirmedChanges } from '#driver/hos/download/unconfirmed_changes_selectors.ts';
import { enqueueHosMutation } from '#driver/hos_state/driver_hos_eld_actions.ts';
import { selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import {
  selectDriverHosDayStartHourForNewMaterializedChartFragmentByDriverId,
  selectDriverHosSettingsDayStartHour,
  selectDriverHosTimezoneForNewMaterializedChartFragmentByDriverId,
} from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';
import { selectDriverUseBulkCertifyDriverHosChartsEndpoint } from '#frame/feature_flags/driver_features_selectors.ts';
import { TIMEZONES } from '#hos_rules/hos_day_constants.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';

/**
 * The two shapes differ in chartData: a change holds one object with a chart, a certification an
 * array of them.
 */
type ChartPayload = ChartChange | ChartsCertification;

/**
 * A change of one day becomes one queue entry and ends there. A certification covers several days,
 * goes out in bulk or chart by chart depending on the feature flag, and then leaves the page
 * unless a wizard is active.
 */
export function driverCreateUpdateChartCommand(
  action: Action,
  type: DriverHosChartsSyncedActionType,
  payload: ChartPayload,
): Command<void> {
  return makeCommand('driverCreateUpdateChartCommand', async (getState, dispatch) => {
    const state = getState();
    const orgId = requireOrgId(state);
    // The timezone comes from the chart, while the start hour comes from the settings. Both are
    // spread after the payload, so they win over fields of the same name in it.
    const enqueueFor = ({ timezone }: HosChart, sent: ChartPayload) => {
      const dayStartHour = selectDriverHosSettingsDayStartHour(state);
      dispatch(enqueueChartAction(action, { type, payload: { ...sent, orgId, timezone, dayStartHour } }));
    };
    if (!isCertification(type, payload)) {
      // What the phone has noted beside the chart is for itself, and isn't sent.
      const { chart } = payload.chartData;
      return enqueueFor(findChangedChart(state, payload.dayStartMs), { ...payload, chartData: { chart } });
    }

    const charts = payload.chartData.map(({ chart }) => chart);
    // An empty certification fails here, before anything is queued or the page is closed.
    if (charts.length === 0) throw new Error('unsubmitted charts not found');
    if (selectDriverUseBulkCertifyDriverHosChartsEndpoint(state)) {
      // Every day keeps its own timezone, so one bulk mutation can cover days that were logged in
      // different zones.
      const days = charts.map(({ startMs, timezone }) => ({ dayStartMs: startMs, timezone }));
      const variables = { orgId, driverId: payload.driverId, charts: days };
      dispatch(enqueueHosMutation(action, { mutation: 'BrixDriverBatchCertifyHosCharts', variables }));
    } else {
      const certified = { ...payload, chartData: charts.map((chart) => ({ chart })) };
      // An entry holds a single timezone, so each chart gets its own: two charts give two entries
      // with the same certified payload and each chart's zone.
      for (const chart of charts) enqueueFor(chart, certified);
    }
    // A wizard turns its pages itself.
    if (!selectDriverCurrentWizardIsActive(getState())) dispatch(globalPopNavigation());
  });
}

/**
 * The action type alone decides, and the payload isn't inspected. A caller that pairs submitCharts
 * with a single change would pass the compiler and fail on chartData.
 */
function isCertification(
  type: DriverHosChartsSyncedActionType,
  _payload: ChartPayload,
): _payload is ChartsCertification {
  return type === DriverHosChartsSyncedActionType.submitCharts;
}

/**
 * The day is matched by its exact start. If no chart starts then, the selected chart supplies the
 * timezone, and if none is selected either, this throws.
 */
function findChangedChart(state: RootState, dayStartMs: number): HosChart {
  const ofDay = selectDriverHosChartDetails(state).find(({ startMs }) => startMs === dayStartMs);
  return ofDay ?? requireSelectedChart(state);
}

/**
 * The new text goes two ways: to the queue with the zone and start hour, and to the slice with the
 * text that was there before the edit.
 */
export function driverCreateUpdateChartShippingIdsCommand(
  action: ReturnType<typeof driverHosUpdateChartShippingDocs2>,
): Command<void> {
  return makeCommand('driverCreateUpdateChartShippingIdsCommand', async (getState, dispatch) => {
    const state = getState();
    const { driverId, civilDate, shippingDocs: entered, appendOnly, isAuto = false, droppedNames } = action.payload;
    const { chart, context } = describeDay(state, driverId, civilDate);
    const dayStartMs = chart.startMs;
    // An append must build on the newest text, queued edits included, or it would drop ids that
    // are still waiting to be sent. A plain edit replaces the whole text, so the slice's text is
    // enough as the one seen.
    const seenText = appendOnly
      ? latestShippingDocs(state, driverId, dayStartMs)
      : (findStoredChart(state, driverId, dayStartMs)?.shippingDocs ?? '');
    // Appending B2 and C3 to a day that has A1 and B2 gives A1, B2 and C3, with B2 once. Without
    // appendOnly the entered text stands as it is.
    const shippingDocs = appendOnly ? joinShippingIds(seenText, entered) : entered;
    const change = { dayStartMs, shippingDocs, driverId, isAuto };
    const type = DriverHosChartsSyncedActionType.updateChartShippingDocs;
    // The action that changes the slice is the one that is done again over each download.
    const chartData = { chart: { ...chart, shippingDocs: seenText }, droppedNames };
    const update = driverHosUpdateChartShippingDocs2OptimisticUpdate({ ...change, chartData });
    // The update is also the trigger of the queue entry, so editLatestDayList can later read the
    // seen text from it and tell the names the driver added from those he removed. The payload
    // itself leaves chartData out.
    dispatch(enqueueChartAction(update, { type, payload: { ...change, ...context } }));
    dispatch(update);
  });
}

/**
 * Works like the command for shipping ids but has no append mode: the entered trailer text
 * replaces the day's text, and the queue isn't searched for a newer one.
 */
export function driverCreateUpdateChartTrailerNameCommand(
  action: ReturnType<typeof driverHosUpdateChartTrailer2>,
): Command<void> {
  return makeCommand('driverCreateUpdateChartTrailerNameCommand', async (getState, dispatch) => {
    const { driverId, civilDate, trailerName, isAuto = false, droppedNames } = action.payload;
    const state = getState();
    const { chart, context } = describeDay(state, driverId, civilDate);
    const dayStartMs = chart.startMs;
    const type = DriverHosChartsSyncedActionType.updateChartTrailerName;
    const seenText = findStoredChart(state, driverId, dayStartMs)?.trailerName ?? '';
    const change = { dayStartMs, trailerName, driverId, isAuto };
    const chartData = { chart: { ...chart, trailerName: seenText }, droppedNames };
    const update = driverHosUpdateChartTrailer2OptimisticUpdate({ ...change, chartData });
    dispatch(enqueueChartAction(update, { type, payload: { ...change, ...context } }));
    dispatch(update);
  });
}

/** The date in the zone of that driver, who need not be the one whose logs are shown. */
function describeDay(state: RootState, driverId: number, civilDate: CivilDate) {
  const orgId = requireOrgId(state);
  // A driver without a known zone or start hour gets the first listed zone and a day that starts
  // at midnight.
  const timezone = selectDriverHosTimezoneForNewMaterializedChartFragmentByDriverId(state)[driverId] ?? TIMEZONES[0];
  const dayStartHour = selectDriverHosDayStartHourForNewMaterializedChartFragmentByDriverId(state)[driverId] ?? 0;
  // The chart is made from the date alone, so an edit also works for a day that has no stored
  // chart. Its startMs follows from date, zone and hour, and findStoredChart matches on exactly
  // that value.
  const chart = { ...newMaterializedDriverHosChartFragment(civilDate, timezone, dayStartHour), civilDate };
  return { chart, context: { orgId, timezone, dayStartHour } };
}

/**
 * The set drops repeated ids and keeps the place of the first, so earlier texts lead.
 */
function joinShippingIds(...texts: readonly string[]): string {
  return joinArrayIntoShippingIds([...new Set(texts.flatMap((text) => splitShippingIdsIntoArray(text)))]);
}

/** A download puts the backend's text back into the chart, so the newest one may be known to the queue alone. */
function latestShippingDocs(state: RootState, driverId: number, dayStartMs: number): string {
  const queued = selectDriverHosUnconfirmedChanges(state)
    .flatMap(readShippingDocsUpdates)
    .findLast((update) => update.driverId === driverId && update.dayStartMs === dayStartMs);
  // The stored chart is asked only when no edit is queued. If the queue holds A1 and later A1 with
  // B2 for the day, the later text counts.
  return (queued ?? findStoredChart(state, driverId, dayStartMs))?.shippingDocs ?? '';
}

function findStoredChart(state: RootState, driverId: number, dayStartMs: number): HosChart | undefined {
  return selectDriverHosLogsStateByDriverId(state)[driverId]?.hosCharts.find(({ startMs }) => startMs === dayStartMs);
}

/**
 * Other mutations answer with an empty list, which flatMap drops, so the whole queue can be passed
 * through.
 */
function readShippingDocsUpdates(pendingAction: unknown): Partial<ChartShippingDocsUpdate>[] {
  if (!guardPendingAction('BrixDriverHosChartsActions', pendingAction)) return [];
  const actions: readonly SyncedChartAction[] = JSON.parse(pendingAction.mutation.variables.actionsString);
  return actions
    .filter(({ type }) => type === DriverHosChartsSyncedActionType.updateChartShippingDocs)
    .map(({ payload }) => payload);
}

/**
 * The string is a JSON array with exactly one action. readShippingDocsUpdates parses it back, and
 * editLatestDayList rewrites it from its first element alone, so a second action in it would be
 * lost there.
 */
function enqueueChartAction(trigger: Action, synced: SyncedChartAction) {
  const variables = { actionsString: JSON.stringify([synced]), version: 0 };
  return enqueueHosMutation(trigger, { mutation: 'BrixDriverHosChartsActions', variables });
}

function requireOrgId(state: RootState): number {
  const orgId = selectDriverOrgId(state);
  // The loose comparison catches both null and undefined, so no entry is queued without an
  // organization.
  if (orgId == null) throw new Error('orgId not found');
  return orgId;
}

export function requireSelectedChart(state: RootState): HosChartDetail {
  const chart = selectDriverHosChartDetailForSelectedChartDate(state);
  if (!chart) throw new Error('chart not found');
  return chart;
}
