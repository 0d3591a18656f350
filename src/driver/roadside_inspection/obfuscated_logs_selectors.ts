/** The day's logs as the officer sees them: on an exempt day the law asks for less than the device has recorded. */
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { selectDriverHosChartDetailForSelectedChartDate } from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosCollapsedLogsForSelectedChartDate } from '#driver/hos/charts/selected_chart_logs_selectors.ts';
import { isUnderShortHaulRuleset } from '#driver/hos/days/hos_chart.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { selectDriverHosSettingsEldUtilityExemptionEnabled } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import {
  selectDriverHasUsShortHaulEnabled,
  selectDriverHasUtilityExemption,
} from '#frame/feature_flags/driver_features_selectors.ts';
import { OFF_DUTY_ID, ON_DUTY_ID, SHORT_HAUL_OBFUSCATION_STATUSES } from '#hos_rules/duty_status_constants.ts';

const SHORT_HAUL_REMARK = 'Short-Haul';

/**
 * The feature flag and the driver's own setting must both be on. This is still only half of the
 * condition: the day itself must also carry the exemption, which the logs selector below checks.
 */
export const selectDriverHosDotInspectionShouldObfuscateLogsForUtilityExemption = createSelector(
  'selectDriverHosDotInspectionShouldObfuscateLogsForUtilityExemption',
  selectDriverHasUtilityExemption,
  selectDriverHosSettingsEldUtilityExemptionEnabled,
  (hasFlag, isEnabled) => Boolean(hasFlag && isEnabled),
);

/**
 * Three outcomes, tried in this order: no logs or no chart detail gives an empty list, a
 * utility-exempt day gives one off-duty entry, and a short-haul day gives a time record. Other
 * days pass through unchanged.
 */
export const selectDriverHosObfuscatedHosLogsForSelectedChartDate = createSelector(
  'selectDriverHosObfuscatedHosLogsForSelectedChartDate',
  selectDriverHosCollapsedLogsForSelectedChartDate,
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHosDotInspectionShouldObfuscateLogsForUtilityExemption,
  selectDriverHasUsShortHaulEnabled,
  (logs, detail, hidesUtilityDays, hasShortHaul): readonly HosLog[] => {
    const first = logs?.[0];
    if (!logs || !first || !detail) return EMPTY_ARRAY;
    // Stands before the short-haul check, so a day that meets both conditions shows as off duty.
    // The single entry keeps the first log's other fields but starts with the day, so nothing of
    // when or how often the status changed remains.
    if (hidesUtilityDays && detail.utilityExemptionEnabled)
      return [{ ...first, dutyStatus: OFF_DUTY_ID, logAtMs: detail.startMs }];
    return hasShortHaul && isUnderShortHaulRuleset(detail) ? asTimeRecord(logs) : logs;
  },
);

/** 49 CFR 395.1(e): a short-haul driver shows only when he was on duty. */
function asTimeRecord(logs: readonly HosLog[]): readonly HosLog[] {
  const isWork = ({ dutyStatus }: HosLog) =>
    dutyStatus !== undefined && SHORT_HAUL_OBFUSCATION_STATUSES.includes(dutyStatus);
  // The very object from the list, so that the map below can recognise it by identity and give the
  // remark to one entry alone.
  const firstWork = logs.find(isWork);
  return logs.map((log) => {
    if (!isWork(log)) return log;
    const annotation = log === firstWork ? prependAutomaticShortHaulRemark(log.annotation) : log.annotation;
    return { ...log, dutyStatus: ON_DUTY_ID, annotation };
  });
}

export function prependAutomaticShortHaulRemark(annotation: string | null | undefined): string {
  if (!annotation) return SHORT_HAUL_REMARK;
  // The prefix test keeps the remark from being doubled: "Fuel" becomes "Short-Haul, Fuel", and
  // that text passes through unchanged a second time.
  return annotation.startsWith(SHORT_HAUL_REMARK) ? annotation : `${SHORT_HAUL_REMARK}, ${annotation}`;
}
