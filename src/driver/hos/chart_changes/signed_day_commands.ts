import type { RootState } from '#app/root_state.ts';
import { selectGlobalIsOffline } from '#connection/network_state/global_net_info_selectors.ts';
import { containsMs } from '#core/time/time_ranges.ts';
import { driverHosUpdateChartHosExemption } from '#driver/hos/chart_changes/chart_change_actions.ts';
import type { ChartData } from '#driver/hos/chart_changes/chart_change_types.ts';
import { selectDriverHosUnconfirmedChanges } from '#driver/hos/download/unconfirmed_changes_selectors.ts';
import { cutHosLogsWithinTimeRange, isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import { selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

/**
 * The day as the driver signs it, with what he has seen: its log, and the remarks that the backend will make of his
 * claims. Without a network he doesn't see what the backend has recorded, or what he has edited on another phone. And
 * what his phone has written itself, the backend may write only later.
 */
export function describeSignedDay(state: RootState, driverId: number, chart: ChartData['chart']): ChartData {
  const { hosLogs = [] } = selectDriverHosLogsStateByDriverId(state)[driverId] ?? {};
  const logs = cutHosLogsWithinTimeRange(chart, hosLogs.filter(isLogInForce));
  const remarksOfClaims = selectDriverHosUnconfirmedChanges(state).flatMap(({ triggeringSourceAction: claim }) => {
    if (!driverHosUpdateChartHosExemption.guard(claim)) return [];
    const { remarkId: id, timeMs, notes } = claim.payload;
    return notes && claim.payload.driverId === driverId && containsMs(chart, timeMs) ? [{ id, timeMs, notes }] : [];
  });
  const hasLatest = selectGlobalSubscriptionState(state).BrixDriverHosEld?.state === 'subscribed';
  return {
    chart: remarksOfClaims.length > 0 ? { ...chart, remarks: [...chart.remarks, ...remarksOfClaims] } : chart,
    signedLogs: logs.map(({ logAtMs, dutyStatus, annotation }) => ({ logAtMs, dutyStatus, annotation })),
    isSignedBlind: !hasLatest || selectGlobalIsOffline(state),
  };
}
