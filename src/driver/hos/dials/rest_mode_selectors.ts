/** What a resting driver waits for. Minutes are rounded up: at "0:00" the rest is really over. */
import { createSelector } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import {
  selectDriverHosSummaryCurrentConsecutiveRestTakenMs,
  selectDriverHosSummaryCurrentCycleConsecutiveRestTakenMs,
  selectDriverHosSummaryCurrentShiftConsecutiveRestTakenMs,
} from '#driver/hos/calculations/driver_hos_summary_selectors.ts';
import type { RestModeCardInfo, RestModeDialInfo } from '#driver/hos/dials/dial_types.ts';
import {
  selectDriverHosActiveRulesetCycleSettings,
  selectDriverHosActiveRulesetShiftSettings,
} from '#driver/hos/rules/active_ruleset_selectors.ts';
import { selectDriverHosActiveRulesetBreakSettings } from '#driver/hos/rules/rest_break_selectors.ts';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import { RuleIsNotActive } from '#hos_rules/rule_setting_constants.ts';
import { durationRoundingModeUp, msToHoursMinutesString } from '#localization/hos_duration_texts.ts';
import type { TranslationKey } from '#localization/translations/english.ts';

const MAX_REST_DIAL_SIZE = 200;

export const selectDriverRestModeResetDriveDialInfo = createSelector(
  'selectDriverRestModeResetDriveDialInfo',
  selectDriverHosActiveRulesetBreakSettings,
  selectDriverHosSummaryCurrentConsecutiveRestTakenMs,
  selectGlobalAppLayout,
  (breakSettings, takenMs, { width, height }): RestModeDialInfo => {
    const requiredMs = (breakSettings?.minBreakMinutes ?? 0) * MILLISECONDS_IN_MINUTE;
    const leftMs = Math.max(requiredMs - (takenMs ?? 0), 0);
    return {
      color: leftMs > 0 ? 'primary' : 'success',
      labelId: leftMs > 0 ? 'restMode-guageLabel-untilDriveReset' : 'restMode-guageLabel-driveReset',
      progressLabel: formatTimeLeft(leftMs, takenMs),
      fillPercent: requiredMs > 0 ? (leftMs / requiredMs) * 100 : 0,
      size: Math.min(MAX_REST_DIAL_SIZE, 0.4 * Math.min(width, height)),
    };
  },
  { outputsAreEqual: shallowEqual },
);

export const selectDriverRestModeShiftResetCardInfo = createSelector(
  'selectDriverRestModeShiftResetCardInfo',
  selectDriverHosActiveRulesetShiftSettings,
  selectDriverHosSummaryCurrentShiftConsecutiveRestTakenMs,
  (shift, takenMs) =>
    makeResetCard(shift?.minOffHours, takenMs, 'restMode-label-untilShiftReset', 'restMode-label-shiftReset'),
  { outputsAreEqual: shallowEqual },
);

export const selectDriverRestModeCycleResetCardInfo = createSelector(
  'selectDriverRestModeCycleResetCardInfo',
  selectDriverHosActiveRulesetCycleSettings,
  selectDriverHosSummaryCurrentCycleConsecutiveRestTakenMs,
  // Undefined where no rest restarts the cycle.
  (cycle, takenMs): RestModeCardInfo | undefined =>
    cycle?.minOffHours
      ? makeResetCard(cycle.minOffHours, takenMs, 'restMode-label-untilCycleReset', 'restMode-label-cycleReset')
      : undefined,
  { outputsAreEqual: shallowEqual },
);

export const selectDriverRestModeResetShiftCycleCardsInfo = createSelector(
  'selectDriverRestModeResetShiftCycleCardsInfo',
  selectDriverRestModeShiftResetCardInfo,
  selectDriverRestModeCycleResetCardInfo,
  (shift, cycle): readonly RestModeCardInfo[] => (cycle ? [shift, cycle] : [shift]),
);

function makeResetCard(
  requiredHours: number | undefined,
  takenMs: number | undefined,
  waitingLabelId: TranslationKey,
  doneLabelId: TranslationKey,
): RestModeCardInfo {
  const leftMs = Math.max((requiredHours ?? 0) * MILLISECONDS_IN_HOUR - (takenMs ?? 0), 0);
  return {
    timeLeftLabel: formatTimeLeft(leftMs, takenMs),
    resetLabelId: leftMs > 0 ? waitingLabelId : doneLabelId,
  };
}

/** Until the hours are calculated nobody knows how long the driver has rested. */
function formatTimeLeft(leftMs: number, takenMs: number | undefined): string {
  return msToHoursMinutesString(takenMs === undefined ? RuleIsNotActive : leftMs, durationRoundingModeUp);
}
