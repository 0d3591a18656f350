/** What a full dial stands for under the active ruleset; nothing while there is none. */
import { createSelector } from '#core/store/selectors.ts';
import { roundWithPrecision } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import {
  selectDriverHosSummaryDeferredTimeMs,
  selectDriverHosSummaryNetDeferredTimeHours,
  selectDriverHosSummaryNetDeferredTimeMs,
} from '#driver/hos/calculations/driver_hos_summary_selectors.ts';
import {
  selectDriverHosActiveRulesetCycleSettings,
  selectDriverHosActiveRulesetDailyOffDutySettings,
  selectDriverHosActiveRulesetShiftSettings,
} from '#driver/hos/rules/active_ruleset_selectors.ts';

export const selectDriverHosMaxDrivingTimeMs = createSelector(
  'selectDriverHosMaxDrivingTimeMs',
  selectDriverHosActiveRulesetShiftSettings,
  (shift) => hoursToMs(shift?.maxDrivingHours),
);

export const selectDriverHosMaxShiftDrivingMs = selectDriverHosMaxDrivingTimeMs;

export const selectDriverHosMaxShiftTimeMs = createSelector(
  'selectDriverHosMaxShiftTimeMs',
  selectDriverHosActiveRulesetShiftSettings,
  (shift) => hoursToMs(shift?.maxShiftHours),
);

export const selectDriverHosMaxShiftOnDutyMs = createSelector(
  'selectDriverHosMaxShiftOnDutyMs',
  selectDriverHosActiveRulesetShiftSettings,
  (shift) => hoursToMs(shift?.maxOnDutyHours),
);

export const selectDriverHosCycleMaxOnTimeMs = createSelector(
  'selectDriverHosCycleMaxOnTimeMs',
  selectDriverHosActiveRulesetCycleSettings,
  (cycle) => hoursToMs(cycle?.maxOnHours),
);

/** The part of the day's time off duty that lies outside the long rest. A deferral is taken from it. */
export const selectDriverHosRequiredNonResetOffDutyMs = createSelector(
  'selectDriverHosRequiredNonResetOffDutyMs',
  selectDriverHosActiveRulesetDailyOffDutySettings,
  selectDriverHosSummaryDeferredTimeMs,
  (offDuty, deferredMs) =>
    offDuty && Math.max(offDuty.requiredNonResetOffDutyHours * MILLISECONDS_IN_HOUR - deferredMs, 0),
);

/** Shorter stretches off duty don't count. */
export const selectDriverHosQualifyingThresholdMinutes = createSelector(
  'selectDriverHosQualifyingThresholdMinutes',
  selectDriverHosActiveRulesetDailyOffDutySettings,
  (offDuty) => offDuty?.qualifyingThresholdMinutes,
);

export const selectDriverRequiredTotalOffDutyHours = createSelector(
  'selectDriverRequiredTotalOffDutyHours',
  selectDriverHosActiveRulesetDailyOffDutySettings,
  selectDriverHosSummaryNetDeferredTimeHours,
  (offDuty, deferredHours) => offDuty && roundWithPrecision(offDuty.requiredTotalOffDutyHours + deferredHours, 1),
);

export const selectDriverRequiredTotalOffDutyMs = createSelector(
  'selectDriverRequiredTotalOffDutyMs',
  selectDriverHosActiveRulesetDailyOffDutySettings,
  selectDriverHosSummaryNetDeferredTimeMs,
  (offDuty, deferredMs) => offDuty && offDuty.requiredTotalOffDutyHours * MILLISECONDS_IN_HOUR + deferredMs,
);

export const selectDriverRequiredTotalShiftResetHours = createSelector(
  'selectDriverRequiredTotalShiftResetHours',
  selectDriverHosActiveRulesetShiftSettings,
  (shift) => shift?.minOffHours,
);

function hoursToMs(hours: number | null | undefined): number | undefined {
  return hours == null ? undefined : hours * MILLISECONDS_IN_HOUR;
}
