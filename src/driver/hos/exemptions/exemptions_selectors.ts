/*
 * Derives from the pressed exemption row what the claim page shows and which day's chart the claim
 * belongs to. The slice supplies the exemption and its claim state, the form supplies a time that
 * the driver entered, and the charts supply the days around the selected one. The claimed time and
 * the question whether the exemption is shift-based both feed the choice of the chart. The
 * short-haul selectors run beside this and supply the label that fills the texts of that one
 * exemption.
 */
import { createSelector, selectState } from '#core/store/selectors.ts';
import { containsMs } from '#core/time/time_ranges.ts';
import { selectDriverHosExemptionClaimEventsForViewingDriver } from '#driver/hos/calculations/hos_calculation_inputs_selectors.ts';
import {
  selectDriverHosChartDetailForNextDayOfSelectedChartDate,
  selectDriverHosChartDetailForPrevDayOfSelectedChartDate,
  selectDriverHosChartDetailForSelectedChartDate,
} from '#driver/hos/charts/chart_details_selectors.ts';
import {
  selectDriverHosChartIsViewingChartForToday,
  selectDriverHosLogSelectedDateStartMs,
  selectDriverNowMsWithMinutesPrecisionForSelectedDateOrUndefinedIfSelectedDateIsNotToday,
} from '#driver/hos/days/chart_date_selectors.ts';
import type { HosChartDetail } from '#driver/hos/days/hos_chart_types.ts';
import type { SelectedExemptionInfo } from '#driver/hos/exemptions/exemption_text_constants.ts';
import { exemptionTextKeys } from '#driver/hos/exemptions/exemption_text_constants.ts';
import { selectDriverHosActiveRulesets } from '#driver/hos/rules/driver_hos_rulesets_selectors.ts';
import { selectDriverHasShiftBasedBigDayExemptionEnabled } from '#frame/feature_flags/driver_features_selectors.ts';
import { getValue } from '#frame/forms/form_values_selectors.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import { selectGlobalForms } from '#frame/forms/forms_selectors.ts';
import {
  ExemptionTypeAdverseWeather,
  ExemptionTypeBigDay,
  ExemptionTypeCanadaAdverseDriving,
  ExemptionTypeUsShortHaul,
  SHIFT_BASED_EXEMPTIONS,
} from '#hos_rules/exemption_constants.ts';
import {
  LabelRevisionsByUsShortHaulRulesetType,
  UsShortHaulRulesetTypeToLabel,
} from '#hos_rules/short_haul_constants.ts';

export const selectDriverHosExemptions = createSelector(
  'selectDriverHosExemptions',
  selectState,
  (state) => state.driverHosExemptions,
);

export const selectDriverHosSelectedExemptionState = createSelector(
  'selectDriverHosSelectedExemptionState',
  selectDriverHosExemptions,
  (selection) => selection,
);

/**
 * The flag is optional in the slice, so a slice without a selection reads as not claimed.
 */
export const selectDriverHosSelectedExemptionHasClaimed = createSelector(
  'selectDriverHosSelectedExemptionHasClaimed',
  selectDriverHosExemptions,
  ({ hasClaimed }) => Boolean(hasClaimed),
);

/**
 * Takes the first active ruleset that has a nonzero type. The result is 0 when the rulesets are
 * absent or none of them has one.
 */
export const selectDriverHosShortHaulRulesetType = createSelector(
  'selectDriverHosShortHaulRulesetType',
  selectDriverHosActiveRulesets,
  (rulesets) => rulesets?.find(({ usShortHaulRulesetType }) => usShortHaulRulesetType)?.usShortHaulRulesetType ?? 0,
);

/**
 * A type without an entry in the table, which may include the fallback 0, gives an empty label.
 */
export const selectDriverHosShortHaulRulesetTypeLabel = createSelector(
  'selectDriverHosShortHaulRulesetTypeLabel',
  selectDriverHosShortHaulRulesetType,
  (type) => UsShortHaulRulesetTypeToLabel[type] ?? '',
);

/** The radius that the rule had on the selected day. */
export const selectDriverHosLabelForUsShortHaulRulesetTypeAndSelectedCivilDateStartMs = createSelector(
  'selectDriverHosLabelForUsShortHaulRulesetTypeAndSelectedCivilDateStartMs',
  selectDriverHosShortHaulRulesetType,
  selectDriverHosLogSelectedDateStartMs,
  (type, dayStartMs) => {
    // Without a selected day no revision can be chosen. Below, findLast takes the last listed
    // revision that is not later than the start of the day, so the list has to run from old to
    // new. With revisions at 0 and 100, a day that starts at 50 gets the first and one that starts
    // at 100 gets the second.
    if (dayStartMs == null) return '';
    return (
      LabelRevisionsByUsShortHaulRulesetType.get(type)?.findLast(
        ({ RuleRevisionTimeMs }) => RuleRevisionTimeMs <= dayStartMs,
      )?.Label ?? ''
    );
  },
);

/**
 * Undefined when no row is selected or the selected exemption has no texts, so a reader has to
 * handle a page without content.
 */
export const selectDriverHosSelectedExemptionInfo = createSelector(
  'selectDriverHosSelectedExemptionInfo',
  selectDriverHosExemptions,
  selectDriverHosLabelForUsShortHaulRulesetTypeAndSelectedCivilDateStartMs,
  ({ selectedExemption, claimedForMs, hasClaimed }, shortHaulLabel): SelectedExemptionInfo | undefined => {
    // Compared with undefined and not tested for truth, so an id of 0 would still be looked up.
    const texts = selectedExemption === undefined ? undefined : exemptionTextKeys.get(selectedExemption);
    if (!texts) return undefined;
    // Only the short-haul texts take a variable. The final fallback turns both false and an empty
    // label into undefined, so neither reaches the texts.
    const variable = (selectedExemption === ExemptionTypeUsShortHaul && shortHaulLabel) || undefined;
    return {
      ...texts,
      nameVariable: variable,
      defaultRemarkVariable: variable,
      claimedForMs,
      hasClaimed: Boolean(hasClaimed),
    };
  },
);

/**
 * Holds the clean value until the field is set, which is why the next selector checks for a number
 * before using it.
 */
export const selectDriverHosSelectedExemptionApplyForTimeMs = createSelector(
  'selectDriverHosSelectedExemptionApplyForTimeMs',
  selectGlobalForms,
  (forms) => getValue('driverHosExemptionsClaim.applyForTimeMs', cleanFormValue, forms),
);

/**
 * A number in the form wins, even 0. Next comes the time of the existing claim, where 0 counts as
 * absent, then the current minute if the selected day is today, then the start of the day's chart.
 * The final 0 stands only while no chart is there.
 */
export const selectDriverHosExemptionSelectedExemptionClaimedTimeMs = createSelector(
  'selectDriverHosExemptionSelectedExemptionClaimedTimeMs',
  selectDriverNowMsWithMinutesPrecisionForSelectedDateOrUndefinedIfSelectedDateIsNotToday,
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHosSelectedExemptionApplyForTimeMs,
  selectDriverHosExemptions,
  (nowMsIfToday, chart, applyForMs, { claimedForMs }): number =>
    typeof applyForMs === 'number' ? applyForMs : claimedForMs || (nowMsIfToday ?? chart?.startMs ?? 0),
);

export const selectDriverHosSelectedExemptionIsShiftBasedExemption = createSelector(
  'selectDriverHosSelectedExemptionIsShiftBasedExemption',
  selectDriverHasShiftBasedBigDayExemptionEnabled,
  selectDriverHosExemptions,
  (isBigDayShiftBased, { selectedExemption }) => {
    // For this exemption the feature flag decides, whatever the table of shift-based exemptions
    // holds.
    if (selectedExemption === ExemptionTypeBigDay) return Boolean(isBigDayShiftBased);
    // An own-property check keeps inherited object keys from counting as exemptions.
    return selectedExemption !== undefined && Object.hasOwn(SHIFT_BASED_EXEMPTIONS, selectedExemption);
  },
);

/** The chart's flag of each exemption that is claimed for a shift. */
const chartFlags: Readonly<Record<number, 'bigDayEnabled' | 'adverseWeatherEnabled' | 'canadaAdverseDrivingEnabled'>> =
  {
    [ExemptionTypeBigDay]: 'bigDayEnabled',
    [ExemptionTypeAdverseWeather]: 'adverseWeatherEnabled',
    [ExemptionTypeCanadaAdverseDriving]: 'canadaAdverseDrivingEnabled',
  };

/**
 * The day whose chart has, or gets, the flag of the selected exemption. A firm without records of 16-hour days keeps
 * them on the charts alone, and there a flag is for the shift that begins on its day: so a claim after midnight goes to
 * the chart of the day before. The flag of a claim that the driver withdraws may also stand on a neighboring day
 * because his days begin elsewhere by now. A neighbor that has a claim of its own keeps its flag.
 */
export const selectDriverHosChartDetailForSelectedExemption = createSelector(
  'selectDriverHosChartDetailForSelectedExemption',
  selectDriverHosExemptions,
  selectDriverHosSelectedExemptionIsShiftBasedExemption,
  selectDriverHosExemptionSelectedExemptionClaimedTimeMs,
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHosChartDetailForPrevDayOfSelectedChartDate,
  selectDriverHosChartDetailForNextDayOfSelectedChartDate,
  selectDriverHosExemptionClaimEventsForViewingDriver,
  (
    { selectedExemption = NaN, hasClaimed },
    hasRecord,
    claimedMs,
    day,
    dayBefore,
    dayAfter,
    claims,
  ): HosChartDetail | undefined => {
    // A missing selection defaults to NaN, which matches no key, so the flag is undefined and the
    // selected day is returned.
    const flag = chartFlags[selectedExemption];
    if (!day || !flag) return day;
    if (hasClaimed) {
      // The flag on the selected day takes precedence, so the neighbors are searched only when it
      // is missing there.
      if (day[flag]) return day;
      const claimsOfType = claims.filter(({ exemptionTypeId }) => exemptionTypeId === selectedExemption);
      const hasOwnClaim = (chart: HosChartDetail) =>
        claimsOfType.some(({ appliesAtMs }) => containsMs(chart, appliesAtMs));
      // The day before is tried first. If neither neighbor has a flag without a claim of its own,
      // the selected day remains the answer.
      return [dayBefore, dayAfter].find((chart) => chart?.[flag] && !hasOwnClaim(chart)) ?? day;
    }
    // From here on a claim is being made. Only a big day without records can move to another
    // chart.
    if (selectedExemption !== ExemptionTypeBigDay || hasRecord) return day;
    // The claim moves back only if every listed shift began before this day and ends after the
    // claimed time. With a day that starts at 100, a shift from 80 to 120 and a claim at 110 pass,
    // but a further shift from 130 keeps the claim here. The length check is needed because
    // every() is true for an empty list.
    const shifts = day.ShiftsWithExemptionViolationMetadata;
    const isOfDayBefore =
      shifts.every(({ StartMs, EndMs }) => StartMs < day.startMs && claimedMs < EndMs) && shifts.length > 0;
    // The selected day stands in when the chart of the day before is absent.
    return isOfDayBefore ? (dayBefore ?? day) : day;
  },
);

export const selectDriverHosSummaryShouldUseManuallyCalculatedDeferralTimeForSelectedChartDate = createSelector(
  'selectDriverHosSummaryShouldUseManuallyCalculatedDeferralTimeForSelectedChartDate',
  selectDriverHosChartIsViewingChartForToday,
  (isToday) => Boolean(isToday),
);
