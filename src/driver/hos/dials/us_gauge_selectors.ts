/**
 * The four dials of the United States. Each is put together from a status, a fill and a text, which change about once a
 * minute: so the clock that runs behind them draws nothing in the seconds between.
 */
import { createSelector } from '#core/store/selectors.ts';
import {
  selectDriverHosSummaryCycleTimeRemainingMs,
  selectDriverHosSummaryDriveTimeRemainingMs,
  selectDriverHosSummaryMaxTimeUntilBreakMs,
  selectDriverHosSummaryShiftTimeRemainingMs,
  selectDriverHosSummaryTimeUntilBreakMs,
} from '#driver/hos/calculations/driver_hos_summary_selectors.ts';
import { selectDriverHosChartDetailForToday } from '#driver/hos/charts/chart_details_selectors.ts';
import type { HosGaugeStatus } from '#driver/hos/dials/dial_types.ts';
import { unitedStatesDriveTimeMs } from '#driver/hos/dials/drive_time.ts';
import {
  fillPercentOf,
  formatGaugeTime,
  isJudged,
  makeGaugeInfo,
  statusOfTimeLeft,
} from '#driver/hos/dials/gauge_info.ts';
import {
  selectDriverHosCycleMaxOnTimeMs,
  selectDriverHosMaxDrivingTimeMs,
  selectDriverHosMaxShiftTimeMs,
} from '#driver/hos/dials/gauge_limit_selectors.ts';
import { selectDriverHosRestbreakEnabled } from '#driver/hos/rules/rest_break_selectors.ts';
import { selectDriverHasIndependentDriveShiftClocks } from '#frame/feature_flags/driver_features_selectors.ts';

export const selectDriverHosBreakGaugeInfoNormalizedTimeUntilBreakMs = createSelector(
  'selectDriverHosBreakGaugeInfoNormalizedTimeUntilBreakMs',
  selectDriverHosSummaryTimeUntilBreakMs,
  (leftMs) => (leftMs === undefined ? undefined : Math.max(leftMs, 0)),
);

export const selectDriverHosBreakStatus = createSelector(
  'selectDriverHosBreakStatus',
  selectDriverHosRestbreakEnabled,
  selectDriverHosSummaryTimeUntilBreakMs,
  selectDriverHosChartDetailForToday,
  (isEnabled, leftMs, today): HosGaugeStatus => {
    const isShortHaulDay = leftMs !== undefined && isJudged(today) && Boolean(today.ActiveUsShortHaulRulesetType);
    return !isEnabled || isShortHaulDay ? 'inactive' : statusOfTimeLeft(leftMs, today);
  },
);

export const selectDriverHosBreakGaugeInfoFillPercent = createSelector(
  'selectDriverHosBreakGaugeInfoFillPercent',
  selectDriverHosBreakGaugeInfoNormalizedTimeUntilBreakMs,
  selectDriverHosSummaryMaxTimeUntilBreakMs,
  (leftMs, fullMs) => (leftMs === undefined ? undefined : (fillPercentOf(leftMs, fullMs) ?? 100)),
);

export const selectDriverHosBreakGaugeInfoProgressLabel = createSelector(
  'selectDriverHosBreakGaugeInfoProgressLabel',
  selectDriverHosBreakGaugeInfoNormalizedTimeUntilBreakMs,
  formatGaugeTime,
);

export const selectDriverHosBreakGaugeInfo = createSelector(
  'selectDriverHosBreakGaugeInfo',
  selectDriverHosBreakStatus,
  selectDriverHosBreakGaugeInfoFillPercent,
  selectDriverHosBreakGaugeInfoProgressLabel,
  (...parts) => makeGaugeInfo({ type: 'break', labelId: 'hos-gaugeLabel-untilBreak' }, ...parts),
);

export const selectDriverHosDriveTimeRemainingMs = createSelector(
  'selectDriverHosDriveTimeRemainingMs',
  selectDriverHosSummaryDriveTimeRemainingMs,
  selectDriverHosSummaryShiftTimeRemainingMs,
  selectDriverHasIndependentDriveShiftClocks,
  (driveMs, shiftMs, isIndependent) => {
    if (driveMs === undefined) return 0;
    return shiftMs === undefined ? undefined : unitedStatesDriveTimeMs(driveMs, shiftMs, Boolean(isIndependent));
  },
);

export const selectDriverHosDriveStatus = createSelector(
  'selectDriverHosDriveStatus',
  selectDriverHosDriveTimeRemainingMs,
  selectDriverHosChartDetailForToday,
  statusOfTimeLeft,
);

export const selectDriverHosDriveGaugeInfoFillPercent = createSelector(
  'selectDriverHosDriveGaugeInfoFillPercent',
  selectDriverHosDriveTimeRemainingMs,
  selectDriverHosMaxDrivingTimeMs,
  fillPercentOf,
);

export const selectDriverHosDriveGaugeInfoProgressLabel = createSelector(
  'selectDriverHosDriveGaugeInfoProgressLabel',
  selectDriverHosDriveTimeRemainingMs,
  formatGaugeTime,
);

export const selectDriverHosDriveGaugeInfo = createSelector(
  'selectDriverHosDriveGaugeInfo',
  selectDriverHosDriveStatus,
  selectDriverHosDriveGaugeInfoFillPercent,
  selectDriverHosDriveGaugeInfoProgressLabel,
  (...parts) => makeGaugeInfo({ type: 'drive', labelId: 'reusable-noun-drive' }, ...parts),
);

export const selectDriverHosShiftStatus = createSelector(
  'selectDriverHosShiftStatus',
  selectDriverHosSummaryShiftTimeRemainingMs,
  selectDriverHosChartDetailForToday,
  statusOfTimeLeft,
);

export const selectDriverHosShiftGaugeInfoFillPercent = createSelector(
  'selectDriverHosShiftGaugeInfoFillPercent',
  selectDriverHosSummaryShiftTimeRemainingMs,
  selectDriverHosMaxShiftTimeMs,
  fillPercentOf,
);

export const selectDriverHosShiftGaugeInfoProgressLabel = createSelector(
  'selectDriverHosShiftGaugeInfoProgressLabel',
  selectDriverHosSummaryShiftTimeRemainingMs,
  formatGaugeTime,
);

export const selectDriverHosShiftGaugeInfo = createSelector(
  'selectDriverHosShiftGaugeInfo',
  selectDriverHosShiftStatus,
  selectDriverHosShiftGaugeInfoFillPercent,
  selectDriverHosShiftGaugeInfoProgressLabel,
  (...parts) => makeGaugeInfo({ type: 'shift', labelId: 'reusable-noun-shift' }, ...parts),
);

export const selectDriverHosCycleStatus = createSelector(
  'selectDriverHosCycleStatus',
  selectDriverHosSummaryCycleTimeRemainingMs,
  selectDriverHosChartDetailForToday,
  statusOfTimeLeft,
);

export const selectDriverHosCycleGaugeInfoFillPercent = createSelector(
  'selectDriverHosCycleGaugeInfoFillPercent',
  selectDriverHosSummaryCycleTimeRemainingMs,
  selectDriverHosCycleMaxOnTimeMs,
  fillPercentOf,
);

export const selectDriverHosCycleGaugeInfoProgressLabel = createSelector(
  'selectDriverHosCycleGaugeInfoProgressLabel',
  selectDriverHosSummaryCycleTimeRemainingMs,
  formatGaugeTime,
);

export const selectDriverHosCycleGaugeInfo = createSelector(
  'selectDriverHosCycleGaugeInfo',
  selectDriverHosCycleStatus,
  selectDriverHosCycleGaugeInfoFillPercent,
  selectDriverHosCycleGaugeInfoProgressLabel,
  (...parts) => makeGaugeInfo({ type: 'cycle', labelId: 'hos-label-cycle' }, ...parts),
);
