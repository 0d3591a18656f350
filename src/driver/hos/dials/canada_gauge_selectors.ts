/** The dials of Canada, beside that of the shift. Those of the time off duty fill as the driver rests. */
import { createSelector } from '#core/store/selectors.ts';
import { roundWithPrecision } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import {
  selectDriverHosSummaryCurrentConsecutiveOffDutyTakenMs,
  selectDriverHosSummaryDailyDriveTimeRemainingMs,
  selectDriverHosSummaryDailyNonResetOffDutyTimeRemainingMs,
  selectDriverHosSummaryDailyOffDutyTimeRemainingMs,
  selectDriverHosSummaryDailyOnDutyTimeRemainingMs,
  selectDriverHosSummaryDriveTimeRemainingMs,
  selectDriverHosSummaryOnDutyTimeRemainingMs,
  selectDriverHosSummaryShiftConsecutiveRestMs,
  selectDriverHosSummaryShiftTimeRemainingMs,
} from '#driver/hos/calculations/driver_hos_summary_selectors.ts';
import { selectDriverHosChartDetailForToday } from '#driver/hos/charts/chart_details_selectors.ts';
import { canadianDriveTimeMs, canadianOnDutyTimeMs } from '#driver/hos/dials/drive_time.ts';
import {
  fillPercentOf,
  formatGaugeTime,
  makeGaugeInfo,
  statusOfOffDuty,
  statusOfTimeLeft,
} from '#driver/hos/dials/gauge_info.ts';
import {
  selectDriverHosMaxShiftDrivingMs,
  selectDriverHosMaxShiftOnDutyMs,
  selectDriverHosQualifyingThresholdMinutes,
  selectDriverHosRequiredNonResetOffDutyMs,
  selectDriverRequiredTotalOffDutyHours,
  selectDriverRequiredTotalOffDutyMs,
  selectDriverRequiredTotalShiftResetHours,
} from '#driver/hos/dials/gauge_limit_selectors.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { selectDriverHasIndependentDriveShiftClocks } from '#frame/feature_flags/driver_features_selectors.ts';

/**
 * The smaller of the shift's and the day's time on duty: 9 hours left in the shift and 7 in the
 * day give 7. Where the daily rule is not active, the shift's time stands alone. Status, fill and
 * label below all start from this value, so they can't disagree about which clock counts.
 */
export const selectDriverHosCanadaMinOnDutyTimeRemainingMs = createSelector(
  'selectDriverHosCanadaMinOnDutyTimeRemainingMs',
  selectDriverHosSummaryOnDutyTimeRemainingMs,
  selectDriverHosSummaryDailyOnDutyTimeRemainingMs,
  (OnDutyRemainingMs, DailyOnDutyRemainingMs) => canadianOnDutyTimeMs({ OnDutyRemainingMs, DailyOnDutyRemainingMs }),
);

/**
 * Today's chart goes in beside the time because the day itself can silence a dial: the tests
 * expect no warning color on a day with the utility exemption.
 */
export const selectDriverHosCanadaOnDutyStatus = createSelector(
  'selectDriverHosCanadaOnDutyStatus',
  selectDriverHosCanadaMinOnDutyTimeRemainingMs,
  selectDriverHosChartDetailForToday,
  statusOfTimeLeft,
);

/**
 * The fill is measured against the shift's limit even when the daily clock is the smaller one. In
 * the northern test 14 hours left show as 78%, which fits a limit of 18 hours.
 */
export const selectDriverHosCanadaOnDutyGaugeInfoFillPercent = createSelector(
  'selectDriverHosCanadaOnDutyGaugeInfoFillPercent',
  selectDriverHosCanadaMinOnDutyTimeRemainingMs,
  selectDriverHosMaxShiftOnDutyMs,
  fillPercentOf,
);

export const selectDriverHosCanadaOnDutyGaugeInfoProgressLabel = createSelector(
  'selectDriverHosCanadaOnDutyGaugeInfoProgressLabel',
  selectDriverHosCanadaMinOnDutyTimeRemainingMs,
  formatGaugeTime,
);

/**
 * The rest parameter hands on status, fill percent and label in the order of the inputs, which is
 * the order `makeGaugeInfo` takes them in after the caption.
 */
export const selectDriverHosCanadaOnDutyGaugeInfo = createSelector(
  'selectDriverHosCanadaOnDutyGaugeInfo',
  selectDriverHosCanadaOnDutyStatus,
  selectDriverHosCanadaOnDutyGaugeInfoFillPercent,
  selectDriverHosCanadaOnDutyGaugeInfoProgressLabel,
  (...parts) => makeGaugeInfo({ type: 'canadaOnDuty', labelId: 'hos-label-onDuty' }, ...parts),
);

/**
 * Driving ends with whichever clock ends first. With 10 hours of driving left, 8 in the day, 9 in
 * the shift and 6 and 7 on duty, the result is min(8, 9, 6) = 6; independent clocks give 8, since
 * they leave out shift and duty. If the daily driving rule is not active, the plain driving time
 * is returned before the others are looked at. The defaults of 0 replace undefined, not null.
 */
export const selectDriverHosCanadaDriveTimeRemainingMs = createSelector(
  'selectDriverHosCanadaDriveTimeRemainingMs',
  selectDriverHosSummaryDriveTimeRemainingMs,
  selectDriverHosSummaryDailyDriveTimeRemainingMs,
  selectDriverHosSummaryShiftTimeRemainingMs,
  selectDriverHosSummaryOnDutyTimeRemainingMs,
  selectDriverHosSummaryDailyOnDutyTimeRemainingMs,
  selectDriverHasIndependentDriveShiftClocks,
  (
    DriveRemainingMs = 0,
    DailyDriveRemainingMs,
    ShiftRemainingMs = 0,
    OnDutyRemainingMs,
    DailyOnDutyRemainingMs,
    isIndependent,
  ) =>
    canadianDriveTimeMs(
      { DriveRemainingMs, DailyDriveRemainingMs, ShiftRemainingMs, OnDutyRemainingMs, DailyOnDutyRemainingMs },
      Boolean(isIndependent),
    ),
);

/**
 * Judges the combined time, so this dial can warn because the shift or the time on duty is ending
 * while driving hours remain.
 */
export const selectDriverHosCanadaDriveStatus = createSelector(
  'selectDriverHosCanadaDriveStatus',
  selectDriverHosCanadaDriveTimeRemainingMs,
  selectDriverHosChartDetailForToday,
  statusOfTimeLeft,
);

/**
 * The limit is that of driving, whichever clock supplied the time: 11 hours left show as 73% in
 * the northern test, which fits a limit of 15.
 */
export const selectDriverHosCanadaDriveGaugeInfoFillPercent = createSelector(
  'selectDriverHosCanadaDriveGaugeInfoFillPercent',
  selectDriverHosCanadaDriveTimeRemainingMs,
  selectDriverHosMaxShiftDrivingMs,
  fillPercentOf,
);

export const selectDriverHosCanadaDriveGaugeInfoProgressLabel = createSelector(
  'selectDriverHosCanadaDriveGaugeInfoProgressLabel',
  selectDriverHosCanadaDriveTimeRemainingMs,
  formatGaugeTime,
);

/**
 * The parts must stay in the order status, fill, label, as for the on-duty dial.
 */
export const selectDriverHosCanadaDriveGaugeInfo = createSelector(
  'selectDriverHosCanadaDriveGaugeInfo',
  selectDriverHosCanadaDriveStatus,
  selectDriverHosCanadaDriveGaugeInfoFillPercent,
  selectDriverHosCanadaDriveGaugeInfoProgressLabel,
  (...parts) => makeGaugeInfo({ type: 'canadaDrive', labelId: 'reusable-verb-driving' }, ...parts),
);

/**
 * Despite its name, the first input is used as the time off duty already taken, to be held against
 * the required time. The current minute is needed too, since the status depends on whether the
 * rest still owed fits into what is left of the day.
 */
export const selectDriverHosCanadaNonResetOffDutyStatus = createSelector(
  'selectDriverHosCanadaNonResetOffDutyStatus',
  selectDriverHosSummaryDailyNonResetOffDutyTimeRemainingMs,
  selectDriverHosRequiredNonResetOffDutyMs,
  selectDriverHosChartDetailForToday,
  selectGlobalNowMsWithMinutesPrecision,
  statusOfOffDuty,
);

/**
 * A requirement of 0 occurs when the rest is put off until tomorrow; the dial then stays empty and
 * no division by 0 is made. An undefined requirement is not caught here and goes on to
 * `fillPercentOf`.
 */
export const selectDriverHosCanadaNonResetOffDutyGaugeInfoFillPercent = createSelector(
  'selectDriverHosCanadaNonResetOffDutyGaugeInfoFillPercent',
  selectDriverHosSummaryDailyNonResetOffDutyTimeRemainingMs,
  selectDriverHosRequiredNonResetOffDutyMs,
  (takenMs, requiredMs) => (requiredMs === 0 ? 0 : fillPercentOf(takenMs, requiredMs)),
);

/**
 * Shows the time taken, so this label counts up while those of driving and duty count down.
 */
export const selectDriverHosCanadaNonResetOffDutyGaugeInfoProgressLabel = createSelector(
  'selectDriverHosCanadaNonResetOffDutyGaugeInfoProgressLabel',
  selectDriverHosSummaryDailyNonResetOffDutyTimeRemainingMs,
  formatGaugeTime,
);

/** How far the running rest is from being long enough to count. */
const selectQualifyingRestPercent = createSelector(
  'selectQualifyingRestPercent',
  selectDriverHosSummaryCurrentConsecutiveOffDutyTakenMs,
  selectDriverHosQualifyingThresholdMinutes,
  (takenMs, minutes) => (minutes && minutes > 0 ? (takenMs / (minutes * MILLISECONDS_IN_MINUTE)) * 100 : undefined),
);

/**
 * The first two inputs go into the caption and the remaining three are passed on as status, fill
 * and label; a new input for the caption must be placed before those three. The short bar tracks
 * the running rest alone: 15 minutes of a 30-minute threshold fill it to 50. Without a threshold
 * it is undefined.
 */
export const selectDriverHosCanadaNonResetOffDutyGaugeInfo = createSelector(
  'selectDriverHosCanadaNonResetOffDutyGaugeInfo',
  selectDriverHosRequiredNonResetOffDutyMs,
  selectQualifyingRestPercent,
  selectDriverHosCanadaNonResetOffDutyStatus,
  selectDriverHosCanadaNonResetOffDutyGaugeInfoFillPercent,
  selectDriverHosCanadaNonResetOffDutyGaugeInfoProgressLabel,
  (requiredMs, progressBarFill, ...parts) => {
    // The caption names the required hours, not those taken, and falls back to 0 while the
    // requirement is unknown.
    const labelNumHours = roundWithPrecision((requiredMs ?? 0) / MILLISECONDS_IN_HOUR, 1);
    return makeGaugeInfo(
      { type: 'canadaNonResetOffDuty', labelId: 'hos-label-offDuty', labelNumHours, progressBarFill },
      ...parts,
    );
  },
);

/**
 * The same judgement as for the other off-duty dial, but over the whole day's rest. With 6 of 10
 * hours taken at 19:00, the 4 owed fit into the 5 left.
 */
export const selectDriverHosCanadaDailyOffDutyStatus = createSelector(
  'selectDriverHosCanadaDailyOffDutyStatus',
  selectDriverHosSummaryDailyOffDutyTimeRemainingMs,
  selectDriverRequiredTotalOffDutyMs,
  selectDriverHosChartDetailForToday,
  selectGlobalNowMsWithMinutesPrecision,
  statusOfOffDuty,
);

/**
 * The requirement comes in hours here and is converted to match the time taken. Putting off 2.5
 * hours lowers it from 10 to 7.5, so 6 hours taken fill 80%.
 */
export const selectDriverHosCanadaDailyOffDutyGaugeInfoFillPercent = createSelector(
  'selectDriverHosCanadaDailyOffDutyGaugeInfoFillPercent',
  selectDriverHosSummaryDailyOffDutyTimeRemainingMs,
  selectDriverRequiredTotalOffDutyHours,
  (takenMs, hours = 0) => fillPercentOf(takenMs, hours * MILLISECONDS_IN_HOUR),
);

export const selectDriverHosCanadaDailyOffDutyGaugeInfoProgressLabel = createSelector(
  'selectDriverHosCanadaDailyOffDutyGaugeInfoProgressLabel',
  selectDriverHosSummaryDailyOffDutyTimeRemainingMs,
  formatGaugeTime,
);

/**
 * The required hours serve as the caption and are split off first, so that status, fill and label
 * reach `makeGaugeInfo` in its order.
 */
export const selectDriverHosCanadaDailyOffDutyGaugeInfo = createSelector(
  'selectDriverHosCanadaDailyOffDutyGaugeInfo',
  selectDriverRequiredTotalOffDutyHours,
  selectDriverHosCanadaDailyOffDutyStatus,
  selectDriverHosCanadaDailyOffDutyGaugeInfoFillPercent,
  selectDriverHosCanadaDailyOffDutyGaugeInfoProgressLabel,
  (labelNumHours, ...parts) =>
    makeGaugeInfo({ type: 'canadaDailyOffDuty', labelId: 'hos-label-offDuty', labelNumHours }, ...parts),
);

/** The north knows no daily time off duty: this dial counts down the rest that starts a new shift. */
export const selectDriverHosCanadaNorthShiftResetGaugeInfo = createSelector(
  'selectDriverHosCanadaNorthShiftResetGaugeInfo',
  selectDriverRequiredTotalShiftResetHours,
  selectDriverHosSummaryShiftConsecutiveRestMs,
  (labelNumHours, restMs = 0) => {
    // Without required hours there is no dial at all. This also catches 0, which would otherwise
    // be the divisor below.
    if (!labelNumHours) return undefined;
    const requiredMs = labelNumHours * MILLISECONDS_IN_HOUR;
    // A rest longer than required stops at 0 instead of turning negative.
    const leftMs = Math.max(requiredMs - restMs, 0);
    const caption = { type: 'canadaNorthShiftReset', labelId: 'hos-label-offDuty', labelNumHours } as const;
    // This dial empties as the driver rests: 2 of 8 hours leave 6:00 and 75%. Its status is fixed,
    // so it neither warns nor reports a violation.
    return makeGaugeInfo(caption, 'neutral', (leftMs / requiredMs) * 100, formatGaugeTime(leftMs));
  },
);
