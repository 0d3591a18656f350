/**
 * Which exemptions the selected day shows, and which of them can still be claimed. One is offered where the carrier
 * allows it and the rules know it; one that is claimed is shown in any case, so that it can be withdrawn.
 */
import { createSelector } from '#core/store/selectors.ts';
import { areArrayContentsShallowEqual } from '#core/values/shallow_equality.ts';
import {
  selectDriverHosClaimedBigDayExemptionTimesMsForSelectedChart,
  selectDriverHosShiftsWithExemptionViolationMetadataForSelectedChart,
} from '#driver/hos/charts/selected_chart_selectors.ts';
import {
  selectDriverHosIsAdverseWeatherExemptionAvailable,
  selectDriverHosIsBigDayExemptionAvailable,
  selectDriverHosIsCanadaAdverseDrivingExemptionAvailable,
  selectDriverHosIsDeferOffDutyExemptionAvailable,
  selectDriverHosIsShortHaulExemptionAvailable,
  selectDriverHosIsUtilityExemptionAvailable,
} from '#driver/hos/exemption_eligibility/available_exemptions_selectors.ts';
import {
  selectDriverHosAdverseWeatherExemptionEnabledForSelectedChart,
  selectDriverHosBigDayExemptionEnabledForSelectedChart,
  selectDriverHosCanadaAdverseDrivingExemptionEnabledForNextDayOfSelectedChart,
  selectDriverHosCanadaAdverseDrivingExemptionEnabledForSelectedChart,
  selectDriverHosDeferOffDutyExemptionEnabledForNextDayOfSelectedChart,
  selectDriverHosDeferOffDutyExemptionEnabledForPrevDayOfSelectedChart,
  selectDriverHosDeferOffDutyExemptionEnabledForSelectedChart,
  selectDriverHosShortHaulClaimedForSelectedChart,
  selectDriverHosShortHaulExplictlyClaimedForSelectedChart,
  selectDriverHosUtilityExemptionEnabledForSelectedChart,
} from '#driver/hos/exemption_eligibility/claimed_exemptions_selectors.ts';
import {
  selectDriverHosSettingsCanadaHosEnabled,
  selectDriverHosSettingsEldAdverseWeatherExemptionEnabled,
  selectDriverHosSettingsEldBigDayExemptionEnabled,
  selectDriverHosSettingsEldCanadaAdverseDrivingExemptionEnabled,
  selectDriverHosSettingsEldDeferOffDutyExemptionEnabled,
  selectDriverHosSettingsEldUtilityExemptionEnabled,
} from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverCanOnlyClaimBigDayExemptionOncePerCycle } from '#frame/feature_flags/driver_features_selectors.ts';
import {
  ExemptionTypeAdverseWeather,
  ExemptionTypeBigDay,
  ExemptionTypeCanadaAdverseDriving,
  ExemptionTypeUsShortHaul,
  ExemptionTypeUtility,
} from '#hos_rules/exemption_constants.ts';

/**
 * A setting that is undefined counts as not allowed. For example, (undefined, true, false) gives
 * false, while (undefined, false, true) gives true, because a claim alone is enough.
 */
const isOfferedOrClaimed = (isAllowed: boolean | undefined, isAvailable: boolean, isClaimed: boolean) =>
  (Boolean(isAllowed) && isAvailable) || isClaimed;

/**
 * The helper is itself the function that combines the inputs, so the selectors must stay in its
 * order: setting, availability, claim.
 */
export const selectDriverHosShouldShowUtilityExemption = createSelector(
  'selectDriverHosShouldShowUtilityExemption',
  selectDriverHosSettingsEldUtilityExemptionEnabled,
  selectDriverHosIsUtilityExemptionAvailable,
  selectDriverHosUtilityExemptionEnabledForSelectedChart,
  isOfferedOrClaimed,
);

/**
 * Being shown doesn't yet mean that it can be claimed for a time. On a day without a shift the
 * type may pass here and still be dropped from the eligible ones under the once-per-cycle rule;
 * the list then falls back to the plain row of the chart.
 */
export const selectDriverHosShouldShowBigDayExemption = createSelector(
  'selectDriverHosShouldShowBigDayExemption',
  selectDriverHosSettingsEldBigDayExemptionEnabled,
  selectDriverHosIsBigDayExemptionAvailable,
  selectDriverHosBigDayExemptionEnabledForSelectedChart,
  isOfferedOrClaimed,
);

/**
 * When the carrier has turned the setting off but the chart still carries the flag, this stays
 * true, and the list shows the row as claimed.
 */
export const selectDriverHosShouldShowAdverseWeatherExemption = createSelector(
  'selectDriverHosShouldShowAdverseWeatherExemption',
  selectDriverHosSettingsEldAdverseWeatherExemptionEnabled,
  selectDriverHosIsAdverseWeatherExemptionAvailable,
  selectDriverHosAdverseWeatherExemptionEnabledForSelectedChart,
  isOfferedOrClaimed,
);

/** Not on either of the two days of a deferral. */
export const selectDriverHosShouldShowCanadaAdverseDrivingExemption = createSelector(
  'selectDriverHosShouldShowCanadaAdverseDrivingExemption',
  selectDriverHosSettingsEldCanadaAdverseDrivingExemptionEnabled,
  selectDriverHosIsCanadaAdverseDrivingExemptionAvailable,
  selectDriverHosCanadaAdverseDrivingExemptionEnabledForSelectedChart,
  selectDriverHosDeferOffDutyExemptionEnabledForSelectedChart,
  selectDriverHosDeferOffDutyExemptionEnabledForPrevDayOfSelectedChart,
  (isAllowed, isAvailable, isClaimed, isDayOne, isDayTwo) =>
    isOfferedOrClaimed(isAllowed, isAvailable && !isDayOne && !isDayTwo, isClaimed),
);

/** Both of its days must be free of adverse driving, and the second of another deferral. */
export const selectDriverHosShouldShowDeferOffDutyExemption = createSelector(
  'selectDriverHosShouldShowDeferOffDutyExemption',
  selectDriverHosSettingsCanadaHosEnabled,
  selectDriverHosSettingsEldDeferOffDutyExemptionEnabled,
  selectDriverHosIsDeferOffDutyExemptionAvailable,
  selectDriverHosDeferOffDutyExemptionEnabledForSelectedChart,
  selectDriverHosDeferOffDutyExemptionEnabledForNextDayOfSelectedChart,
  selectDriverHosCanadaAdverseDrivingExemptionEnabledForSelectedChart,
  selectDriverHosCanadaAdverseDrivingExemptionEnabledForNextDayOfSelectedChart,
  (hasCanadaHos, isAllowed, isAvailable, isClaimed, ...otherClaims) =>
    hasCanadaHos && isOfferedOrClaimed(isAllowed, isAvailable && !otherClaims.includes(true), isClaimed),
);

/**
 * No carrier setting takes part. The claim read here is the explicit one, unlike the broader one
 * in the list of flags below, which can hold without any action by the driver.
 */
export const selectDriverHosShouldShowShortHaulExemption = createSelector(
  'selectDriverHosShouldShowShortHaulExemption',
  selectDriverHosIsShortHaulExemptionAvailable,
  selectDriverHosShortHaulExplictlyClaimedForSelectedChart,
  (isAvailable, isClaimed) => isAvailable || isClaimed,
);

/** In the order of their rows. The deferral has a row of its own kind. */
export const selectDriverHosShownExemptionTypesForSelectedChart = createSelector(
  'selectDriverHosShownExemptionTypesForSelectedChart',
  selectDriverHosShouldShowUtilityExemption,
  selectDriverHosShouldShowBigDayExemption,
  selectDriverHosShouldShowAdverseWeatherExemption,
  selectDriverHosShouldShowCanadaAdverseDrivingExemption,
  selectDriverHosShouldShowShortHaulExemption,
  exemptionTypesWhere,
);

/**
 * The types that the day's chart has as claimed, whether or not a claim with a time stands behind
 * them; the rows sort that out. The five inputs are all booleans, so the compiler can't notice if
 * their order departs from the parameters of exemptionTypesWhere. The deferral is absent because
 * its row gets its flags separately.
 */
export const selectDriverHosChartLevelExemptionTypesForSelectedChart = createSelector(
  'selectDriverHosChartLevelExemptionTypesForSelectedChart',
  selectDriverHosUtilityExemptionEnabledForSelectedChart,
  selectDriverHosBigDayExemptionEnabledForSelectedChart,
  selectDriverHosAdverseWeatherExemptionEnabledForSelectedChart,
  selectDriverHosCanadaAdverseDrivingExemptionEnabledForSelectedChart,
  selectDriverHosShortHaulClaimedForSelectedChart,
  exemptionTypesWhere,
);

/**
 * Must remain a function declaration: the selectors above take it as an argument while the module
 * loads, and a const defined down here would throw at that point.
 */
function exemptionTypesWhere(
  utility: boolean,
  bigDay: boolean,
  adverseWeather: boolean,
  canadaAdverseDriving: boolean,
  shortHaul: boolean,
): readonly number[] {
  // The order is kept by the later filter and so decides the order of the offered rows. With only
  // bigDay and shortHaul true, the result is the 16-hour day followed by short haul.
  return [
    ...(utility ? [ExemptionTypeUtility] : []),
    ...(bigDay ? [ExemptionTypeBigDay] : []),
    ...(adverseWeather ? [ExemptionTypeAdverseWeather] : []),
    ...(canadaAdverseDriving ? [ExemptionTypeCanadaAdverseDriving] : []),
    ...(shortHaul ? [ExemptionTypeUsShortHaul] : []),
  ];
}

/** The exemptions that every shift of the day has already. */
export const selectDriverExemptionTypesIneligibleForClaimingForSelectedChart = createSelector(
  'selectDriverExemptionTypesIneligibleForClaimingForSelectedChart',
  selectDriverHosShiftsWithExemptionViolationMetadataForSelectedChart,
  selectDriverHosShortHaulClaimedForSelectedChart,
  selectDriverCanOnlyClaimBigDayExemptionOncePerCycle,
  selectDriverHosClaimedBigDayExemptionTimesMsForSelectedChart,
  (shifts, isShortHaulClaimed, isOncePerCycle, bigDayClaimTimes): ReadonlySet<number> => {
    // One list of types for each shift: two shifts with adverse driving on the first give [[1],
    // []].
    const typesByShift = shifts.map(({ Exemptions }) => Exemptions.map(({ ExemptionTypeId }) => ExemptionTypeId));
    // Keeps the types found in every list. [[1], []] gives an empty set, so adverse driving can
    // still be claimed for the second shift, while [[1]] gives {1}. Without shifts there is
    // nothing to filter, and the set is empty.
    const usedUp = new Set(typesByShift.flat().filter((type) => typesByShift.every((types) => types.includes(type))));
    // Under the once-per-cycle rule the claim times overrule what the shifts carry. A day without
    // shifts is skipped, as 0 >= 0 would otherwise mark the exemption as used up there.
    if (isOncePerCycle && shifts.length > 0) {
      // One shift and one claim time mean used up, even if the claim was made on an earlier day of
      // the cycle. Two shifts and one time leave it open. Repeated times count as often as they
      // occur, unlike in makeBigDayRows, which drops duplicates.
      if (bigDayClaimTimes.length >= shifts.length) usedUp.add(ExemptionTypeBigDay);
      else usedUp.delete(ExemptionTypeBigDay);
    }
    // Added whatever the shifts say. If it were left out, a claimed short haul could get two rows,
    // one as an offer and one as claimed.
    if (isShortHaulClaimed) usedUp.add(ExemptionTypeUsShortHaul);
    return usedUp;
  },
);

/**
 * A subset of the shown types in the same order. Each becomes an offer in the list, and
 * makeChartRows then adds no unclaimed row for it.
 */
export const selectDriverExemptionsEligibleForClaimingForSelectedChart = createSelector(
  'selectDriverExemptionsEligibleForClaimingForSelectedChart',
  selectDriverHosShownExemptionTypesForSelectedChart,
  selectDriverExemptionTypesIneligibleForClaimingForSelectedChart,
  selectDriverCanOnlyClaimBigDayExemptionOncePerCycle,
  selectDriverHosShiftsWithExemptionViolationMetadataForSelectedChart,
  selectDriverHosClaimedBigDayExemptionTimesMsForSelectedChart,
  (shown, ineligible, isOncePerCycle, shifts, bigDayClaimTimes): readonly number[] => {
    // Without a shift this is 0 < 0, hence false, which keeps the 16-hour day from being offered
    // where no shift could take it. Outside the once-per-cycle rule the count doesn't matter.
    const hasShiftForBigDay = !isOncePerCycle || bigDayClaimTimes.length < shifts.length;
    return shown.filter((type) => !ineligible.has(type) && (type !== ExemptionTypeBigDay || hasShiftForBigDay));
  },
  { outputsAreEqual: areArrayContentsShallowEqual },
);
