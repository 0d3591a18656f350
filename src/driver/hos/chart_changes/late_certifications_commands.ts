import type { AskForAuthor, EditOfWhole } from '#connection/queues/edits_of_wholes_types.ts';
import type { Action } from '#core/store/actions.ts';
import { addCalendarDays } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { containsMs } from '#core/time/time_ranges.ts';
import {
  driverHosCertifyAndSubmitCharts,
  driverHosKeepChartCertified,
} from '#driver/hos/chart_changes/chart_change_actions.ts';
import type { ChartData, SignedLog } from '#driver/hos/chart_changes/chart_change_types.ts';
import type { LatestDays } from '#driver/hos/chart_changes/latest_days_commands.ts';
import { askForLatestDays, isLate } from '#driver/hos/chart_changes/latest_days_commands.ts';
import { findPlaceOfChart } from '#driver/hos/days/charts_in_place.ts';
import { toDutyStatusId } from '#hos_rules/duty_status_constants.ts';

/** The backend answers with the entries of the asked time alone, and a day begins in the status of the days before. */
const EARLIER_MS = 7 * MILLISECONDS_IN_DAY;

/**
 * A driver signs what he sees: 49 CFR 395.30(b). So a certification that comes late leaves out the days whose log has
 * changed since, such as on another phone of his. The driver is asked for these days again.
 */
export const certifyDaysAsSeen: EditOfWhole<'BrixDriverBatchCertifyHosCharts'> = async (change, ask) => {
  const { variables } = change.mutation;
  const { charts, orgId } = variables;
  const starts = charts.map(({ dayStartMs }) => dayStartMs);
  const asSeen = await findDaysAsSeen(
    change.triggeringSourceAction,
    starts,
    { timezone: charts[0]?.timezone ?? '', orgId },
    ask,
  );
  return { ...variables, charts: charts.filter(({ dayStartMs }) => asSeen.includes(dayStartMs)) };
};

/** The starts of those days whose log is still as the driver certified it. */
export async function findDaysAsSeen(
  certification: Action,
  dayStarts: readonly number[],
  { timezone, orgId }: { readonly timezone: string; readonly orgId: number },
  ask: AskForAuthor,
): Promise<readonly number[]> {
  const isCertification =
    driverHosCertifyAndSubmitCharts.guard(certification) || driverHosKeepChartCertified.guard(certification);
  if (!isCertification || dayStarts.length === 0) return dayStarts;
  const { driverId, chartData } = certification.payload;
  const signedDays = [chartData].flat();
  // A phone with a network shows the driver all that the backend has known for longer.
  if (!isLate(certification) && !signedDays.some(({ isSignedBlind }) => isSignedBlind)) return dayStarts;
  const endOf = (startMs: number) => addCalendarDays(startMs, 1, timezone);
  const range = { startMs: Math.min(...dayStarts) - EARLIER_MS, endMs: endOf(Math.max(...dayStarts)) };
  const latest = await askForLatestDays(ask, { orgId, driverId }, range);
  if (!latest) return dayStarts;
  const held = latest.hosLogs.map(asSignedLog);
  const heldFromMs = held[0]?.logAtMs ?? Number.POSITIVE_INFINITY;
  const { happenedAtMs } = certification.meta;
  return dayStarts.filter((startMs) => {
    const seen = signedDays.find(({ chart }) => chart.startMs === startMs);
    const signed = seen?.signedLogs ?? [];
    const day = { startMs, endMs: endOf(startMs) };
    // Of its oldest day, a phone may hold the last hours alone.
    const seenFromMs = signed[0]?.logAtMs ?? Number.POSITIVE_INFINITY;
    const mayBeNew = (log: BackendLog) => log.logAtMs >= seenFromMs || (log.clientCreatedAtMs ?? 0) > happenedAtMs;
    const hasNewLog = held.some((log) => containsMs(day, log.logAtMs) && mayBeNew(log) && !isAmong(signed, log));
    const lacksLog = signed.some((log) => log.logAtMs >= heldFromMs && !isAmong(held, log));
    return !hasNewLog && !lacksLog && !(seen && hasNewRemark(seen, latest));
  });
}

type BackendLog = ReturnType<typeof asSignedLog>;

function asSignedLog({ logMs, statusCode, notes, clientCreatedAtMs }: LatestDays['hosLogs'][number]) {
  return { logAtMs: logMs, dutyStatus: toDutyStatusId(statusCode), annotation: notes, clientCreatedAtMs };
}

/** Whether the logs say the same of that time as the given one does. */
function isAmong(logs: readonly SignedLog[], { logAtMs, dutyStatus, annotation }: SignedLog): boolean {
  const saysTheSame = (other: SignedLog | undefined) =>
    other !== undefined && other.dutyStatus === dutyStatus && (!annotation || annotation === other.annotation);
  // What the device has recorded may stand some seconds apart on the phone and in the backend.
  const isNear = (other: SignedLog) => Math.abs(other.logAtMs - logAtMs) < MILLISECONDS_IN_MINUTE;
  return (
    saysTheSame(logs.findLast((other) => other.logAtMs <= logAtMs)) ||
    logs.some((other) => isNear(other) && saysTheSame(other))
  );
}

function hasNewRemark({ chart: seen }: ChartData, { driverHosCharts: charts }: LatestDays): boolean {
  const { remarks = [] } = charts[findPlaceOfChart(charts, seen)] ?? {};
  return remarks.some(
    ({ id, timeMs, notes }) =>
      !seen.remarks.some((known) => known.id === id || (known.timeMs === timeMs && known.notes === notes)),
  );
}
