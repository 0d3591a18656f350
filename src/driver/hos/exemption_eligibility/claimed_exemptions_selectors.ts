/** What the driver has claimed on the selected day and on its neighbours: by a flag of the chart, or for a time. */
import type { RootState } from '#app/root_state.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { containsMs } from '#core/time/time_ranges.ts';
import { selectDriverHosExemptionClaimEventsForViewingDriver } from '#driver/hos/calculations/hos_calculation_inputs_selectors.ts';
import {
  selectDriverHosChartDetailForNextDayOfSelectedChartDate,
  selectDriverHosChartDetailForPrevDayOfSelectedChartDate,
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHosChartDetailForToday,
} from '#driver/hos/charts/chart_details_selectors.ts';
import { selectDriverHosIsSubmittedForSelectedChart } from '#driver/hos/charts/selected_chart_selectors.ts';
import {
  selectDriverHosDayStartHourForSelectedChartDate,
  selectDriverHosLogSelectedDate,
  selectDriverHosTimezoneForSelectedChartDate,
} from '#driver/hos/days/chart_date_selectors.ts';
import { newHosChartTimeFromCivilDateAndTimezone } from '#driver/hos/days/hos_chart.ts';
import type { HosChartDetail } from '#driver/hos/days/hos_chart_types.ts';
import type { ExemptionClaimEvent } from '#driver/hos_state/driver_hos_eld_types.ts';
import {
  selectDriverHasShiftBasedBigDayExemptionEnabled,
  selectDriverHasUtilityExemption,
} from '#frame/feature_flags/driver_features_selectors.ts';
import { ExemptionTypeBigDay } from '#hos_rules/exemption_constants.ts';

type ClaimFlag = 'bigDayEnabled' | 'adverseWeatherEnabled' | 'canadaAdverseDrivingEnabled' | 'deferOffDutyEnabled';
type SelectChart = (state: RootState) => HosChartDetail | undefined;

function selectFlag(name: string, selectChart: SelectChart, flag: ClaimFlag) {
  return createSelector(name, selectChart, (chart) => Boolean(chart?.[flag]));
}

function beginsInBigDay({ startMs, ShiftsWithExemptionViolationMetadata: shifts }: HosChartDetail): boolean {
  return shifts.some(
    ({ StartMs, Exemptions }) =>
      StartMs < startMs && Exemptions.some(({ ExemptionTypeId }) => ExemptionTypeId === ExemptionTypeBigDay),
  );
}

function selectUtilityFlag(name: string, selectChart: SelectChart) {
  return createSelector(name, selectDriverHasUtilityExemption, selectChart, (hasFeature, chart) =>
    Boolean(hasFeature && chart?.utilityExemptionEnabled),
  );
}

export const selectDriverHosUtilityExemptionEnabledForSelectedChart = selectUtilityFlag(
  'selectDriverHosUtilityExemptionEnabledForSelectedChart',
  selectDriverHosChartDetailForSelectedChartDate,
);
export const selectDriverHosUtilityExemptionEnabledForTodayChart = selectUtilityFlag(
  'selectDriverHosUtilityExemptionEnabledForTodayChart',
  selectDriverHosChartDetailForToday,
);
/**
 * In a firm without a record for each claim, the flag of the day before counts too: its shift may run into this day.
 */
export const selectDriverHosBigDayExemptionEnabledForSelectedChart = createSelector(
  'selectDriverHosBigDayExemptionEnabledForSelectedChart',
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHasShiftBasedBigDayExemptionEnabled,
  (chart, hasRecords) => Boolean(chart?.bigDayEnabled) || (!hasRecords && chart !== undefined && beginsInBigDay(chart)),
);
export const selectDriverHosAdverseWeatherExemptionEnabledForSelectedChart = selectFlag(
  'selectDriverHosAdverseWeatherExemptionEnabledForSelectedChart',
  selectDriverHosChartDetailForSelectedChartDate,
  'adverseWeatherEnabled',
);
export const selectDriverHosCanadaAdverseDrivingExemptionEnabledForSelectedChart = selectFlag(
  'selectDriverHosCanadaAdverseDrivingExemptionEnabledForSelectedChart',
  selectDriverHosChartDetailForSelectedChartDate,
  'canadaAdverseDrivingEnabled',
);
export const selectDriverHosCanadaAdverseDrivingExemptionEnabledForNextDayOfSelectedChart = selectFlag(
  'selectDriverHosCanadaAdverseDrivingExemptionEnabledForNextDayOfSelectedChart',
  selectDriverHosChartDetailForNextDayOfSelectedChartDate,
  'canadaAdverseDrivingEnabled',
);
export const selectDriverHosDeferOffDutyExemptionEnabledForSelectedChart = selectFlag(
  'selectDriverHosDeferOffDutyExemptionEnabledForSelectedChart',
  selectDriverHosChartDetailForSelectedChartDate,
  'deferOffDutyEnabled',
);
export const selectDriverHosDeferOffDutyExemptionEnabledForPrevDayOfSelectedChart = selectFlag(
  'selectDriverHosDeferOffDutyExemptionEnabledForPrevDayOfSelectedChart',
  selectDriverHosChartDetailForPrevDayOfSelectedChartDate,
  'deferOffDutyEnabled',
);
export const selectDriverHosDeferOffDutyExemptionEnabledForNextDayOfSelectedChart = selectFlag(
  'selectDriverHosDeferOffDutyExemptionEnabledForNextDayOfSelectedChart',
  selectDriverHosChartDetailForNextDayOfSelectedChartDate,
  'deferOffDutyEnabled',
);

export const selectDriverHosMaxTimeAvailableToDeferMsForSelectedChart = createSelector(
  'selectDriverHosMaxTimeAvailableToDeferMsForSelectedChart',
  selectDriverHosChartDetailForSelectedChartDate,
  (chart) => chart?.MaxTimeAvailableToDefer ?? 0,
);

/** Whether there is time off that could be deferred. */
export const selectDriverHosDeferOffDutyEnabledForSelectedChartDate = createSelector(
  'selectDriverHosDeferOffDutyEnabledForSelectedChartDate',
  selectDriverHosMaxTimeAvailableToDeferMsForSelectedChart,
  (deferrableMs) => deferrableMs > 0,
);

export const selectDriverHosIsOffDutyDeferralBlockedBySplitSleeperForSelectedChart = createSelector(
  'selectDriverHosIsOffDutyDeferralBlockedBySplitSleeperForSelectedChart',
  selectDriverHosChartDetailForSelectedChartDate,
  (chart) => chart?.IsOffDutyDeferralBlockedBySplitSleeper ?? false,
);

export const selectDriverHosShortHaulExplictlyClaimedForSelectedChart = createSelector(
  'selectDriverHosShortHaulExplictlyClaimedForSelectedChart',
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHosIsSubmittedForSelectedChart,
  (chart, isSubmitted) => isSubmitted && chart?.usShortHaulMetadata?.hasDriverClaimedUsShortHaul === true,
);

/** Until the driver certifies the day, short haul counts as claimed unless he has withdrawn it. */
export const selectDriverHosShortHaulImplicitlyClaimedForSelectedChart = createSelector(
  'selectDriverHosShortHaulImplicitlyClaimedForSelectedChart',
  selectDriverHosChartDetailForSelectedChartDate,
  selectDriverHosIsSubmittedForSelectedChart,
  (chart, isSubmitted) => {
    if (!chart || isSubmitted) return false;
    return !chart.usShortHaulMetadata || chart.usShortHaulMetadata.hasDriverClaimedUsShortHaul === true;
  },
);

export const selectDriverHosShortHaulClaimedForSelectedChart = createSelector(
  'selectDriverHosShortHaulClaimedForSelectedChart',
  selectDriverHosShortHaulExplictlyClaimedForSelectedChart,
  selectDriverHosShortHaulImplicitlyClaimedForSelectedChart,
  (explicitly, implicitly) => explicitly || implicitly,
);

/** The claims for the day, without those that the driver has withdrawn. */
export const selectDriverHosExemptionClaimEventForSelectedChart = createSelector(
  'selectDriverHosExemptionClaimEventForSelectedChart',
  selectDriverHosExemptionClaimEventsForViewingDriver,
  selectDriverHosLogSelectedDate,
  selectDriverHosTimezoneForSelectedChartDate,
  selectDriverHosDayStartHourForSelectedChartDate,
  (claims, date, timezone, dayStartHour): readonly ExemptionClaimEvent[] => {
    if (!date) return EMPTY_ARRAY;
    const day = newHosChartTimeFromCivilDateAndTimezone(date, timezone, dayStartHour);
    return claims.filter(({ appliesAtMs, clientDeletedAtMs }) => !clientDeletedAtMs && containsMs(day, appliesAtMs));
  },
);
