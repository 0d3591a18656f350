/*
 * Collects what the store knows about the selected day and passes it to the builders of the
 * exemption rows. The deferral's row comes from a selector of its own, whose result is one input
 * of the selector for the whole list. Both compare their results by content, because the builders
 * make new objects on every run.
 */
import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { selectDriverHosClaimedBigDayExemptionTimesMsForSelectedChart } from '#driver/hos/charts/selected_chart_selectors.ts';
import { selectDriverHosTimezoneForSelectedChartDate } from '#driver/hos/days/chart_date_selectors.ts';
import {
  selectDriverHosDeferOffDutyExemptionEnabledForPrevDayOfSelectedChart,
  selectDriverHosDeferOffDutyExemptionEnabledForSelectedChart,
  selectDriverHosExemptionClaimEventForSelectedChart,
  selectDriverHosIsOffDutyDeferralBlockedBySplitSleeperForSelectedChart,
} from '#driver/hos/exemption_eligibility/claimed_exemptions_selectors.ts';
import type { HosExemptionRow } from '#driver/hos/exemption_eligibility/exemption_rows.ts';
import { makeDeferralExemptionRow, makeExemptionRows } from '#driver/hos/exemption_eligibility/exemption_rows.ts';
import {
  selectDriverExemptionsEligibleForClaimingForSelectedChart,
  selectDriverHosChartLevelExemptionTypesForSelectedChart,
  selectDriverHosShouldShowDeferOffDutyExemption,
  selectDriverHosShownExemptionTypesForSelectedChart,
} from '#driver/hos/exemption_eligibility/offered_exemptions_selectors.ts';
import { selectDriverHosLabelForUsShortHaulRulesetTypeAndSelectedCivilDateStartMs } from '#driver/hos/exemptions/exemptions_selectors.ts';

/**
 * Day two isn't a flag of the selected day: it is the deferral flag of the day before. A flag on 8
 * June thus makes 9 June the second day, with a disabled row. If both days are flagged, the
 * builder lets day one win. Where the deferral isn't shown the result is undefined, and the list
 * leaves the row out.
 */
export const selectDriverHosDailyLogDeferralOffDutyExemptionInfo = createSelector(
  'selectDriverHosDailyLogDeferralOffDutyExemptionInfo',
  selectDriverLanguage,
  selectDriverHosShouldShowDeferOffDutyExemption,
  selectDriverHosDeferOffDutyExemptionEnabledForSelectedChart,
  selectDriverHosDeferOffDutyExemptionEnabledForPrevDayOfSelectedChart,
  selectDriverHosIsOffDutyDeferralBlockedBySplitSleeperForSelectedChart,
  (language, isShown, isDayOne, isDayTwo, isBlocked) =>
    isShown ? makeDeferralExemptionRow(language, { isDayOne, isDayTwo, isBlocked }) : undefined,
  { outputsAreEqual: deepEquals },
);

/**
 * The arguments are matched to the selectors by position alone. Shown, eligible and flagged types
 * are all lists of numbers, so swapping two of them would still compile but would turn offers into
 * claims or hide rows. Keep both orders in step when adding an input.
 */
export const selectDriverHosDailyLogExemptionRowsInfo = createSelector(
  'selectDriverHosDailyLogExemptionRowsInfo',
  selectDriverLanguage,
  selectDriverHosTimezoneForSelectedChartDate,
  selectDriverHosLabelForUsShortHaulRulesetTypeAndSelectedCivilDateStartMs,
  selectDriverHosShownExemptionTypesForSelectedChart,
  selectDriverExemptionsEligibleForClaimingForSelectedChart,
  selectDriverHosChartLevelExemptionTypesForSelectedChart,
  selectDriverHosExemptionClaimEventForSelectedChart,
  selectDriverHosDailyLogDeferralOffDutyExemptionInfo,
  selectDriverHosClaimedBigDayExemptionTimesMsForSelectedChart,
  (
    language,
    timezone,
    shortHaulLabel,
    shownTypes,
    eligibleTypes,
    flaggedTypes,
    claims,
    deferralRow,
    bigDayClaimTimes,
  ): readonly HosExemptionRow[] =>
    makeExemptionRows({
      language,
      timezone,
      shortHaulLabel,
      shownTypes,
      eligibleTypes,
      flaggedTypes,
      claims,
      deferralRow,
      bigDayClaimTimes,
    }),
  { outputsAreEqual: deepEquals },
);
