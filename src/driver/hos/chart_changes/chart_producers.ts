/** What the driver's changes do to the chart of a day. */

import { countLeading } from '#core/values/lists.ts';
import { shallowEqual } from '#core/values/shallow_equality.ts';
import type {
  ChartData,
  ChartExemptionUpdate,
  DeferralOffDutyUpdate,
} from '#driver/hos/chart_changes/chart_change_types.ts';
import { findPlaceOfChart } from '#driver/hos/days/charts_in_place.ts';
import type { DeferralOffDutyMetadata, HosChart, HosChartRemark } from '#driver/hos/days/hos_chart_types.ts';
import { withDriverState } from '#driver/hos/download/driver_state_producers.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import {
  ExemptionTypeAdverseWeather,
  ExemptionTypeBigDay,
  ExemptionTypeCanadaAdverseDriving,
  ExemptionTypeDeferOffDuty,
  ExemptionTypeUsShortHaul,
  ExemptionTypeUtility,
} from '#hos_rules/exemption_constants.ts';

/** `recipe` answers with the fields that change. */
export function produceStateWithChartRecipeInsertingChartIfNotFound(
  state: DriverHosEldState,
  chart: ChartData['chart'],
  driverId: number,
  recipe: (chart: HosChart) => Partial<HosChart>,
): DriverHosEldState {
  // One path serves both cases: a chart found in the list is replaced in place, and one that isn't
  // there is inserted with the recipe's fields already on it. The recipe gets the stored chart if
  // there is one, so it must build on its argument and not on the chart that the caller passed in.
  return withDriverState(state, driverId, ({ hosCharts }) => {
    const place = findPlaceOfChart(hosCharts, chart);
    const held = hosCharts[place];
    if (!held) {
      const { civilDate: _, ...inserted } = chart;
      // Counting the leading earlier charts gives the place that keeps the list ascending by
      // startMs, which presumes it already is. With starts 100, 200 and 400, a chart starting at
      // 300 counts two and goes in between 200 and 400.
      const before = countLeading(hosCharts, ({ startMs }) => startMs < chart.startMs);
      return { hosCharts: hosCharts.toSpliced(before, 0, { ...inserted, ...recipe(inserted) }) };
    }
    const changed = { ...held, ...recipe(held) };
    // An empty answer leaves the driver's list as it is. The comparison is shallow, so a recipe
    // that returns a new array or object counts as a change even when the contents are equal.
    return shallowEqual(changed, held) ? {} : { hosCharts: hosCharts.with(place, changed) };
  });
}

/**
 * A remark whose id is already there isn't added again, so applying the same change twice gives
 * one remark. Sorting a copy puts a remark timed 20 between those at 10 and 30; equal times keep
 * their order of entry.
 */
export function withChartRemark({ remarks }: HosChart, remark: HosChartRemark): Partial<HosChart> {
  const all = remarks.some(({ id }) => id === remark.id) ? remarks : [...remarks, remark];
  return { remarks: all.toSorted((a, b) => a.timeMs - b.timeMs) };
}

type ExemptionClaim = Pick<
  ChartExemptionUpdate,
  'driverId' | 'chartData' | 'exemptionType' | 'enabled' | 'shortHaulType' | 'deferralOffDutyMetadata'
>;

export function produceStateAfterDriverClaimsExemptionForChart(
  state: DriverHosEldState,
  claim: ExemptionClaim,
): DriverHosEldState {
  return produceStateWithChartRecipeInsertingChartIfNotFound(state, claim.chartData.chart, claim.driverId, (chart) =>
    exemptionFields(chart, claim),
  );
}

function exemptionFields(chart: HosChart, claim: ExemptionClaim): Partial<HosChart> {
  const { enabled } = claim;
  switch (claim.exemptionType) {
    case ExemptionTypeBigDay:
      return { bigDayEnabled: enabled };
    case ExemptionTypeAdverseWeather:
      return { adverseWeatherEnabled: enabled };
    case ExemptionTypeDeferOffDuty:
      // The metadata is built anew from the claim, so a claim without it resets what the chart
      // held to nulls and false.
      return { deferOffDutyEnabled: enabled, deferralOffDutyMetadata: readDeferral(claim.deferralOffDutyMetadata) };
    case ExemptionTypeCanadaAdverseDriving:
      return { canadaAdverseDrivingEnabled: enabled };
    case ExemptionTypeUtility:
      return { utilityExemptionEnabled: enabled };
    case ExemptionTypeUsShortHaul: {
      // Findings of ineligibility already on the chart survive the claim, and only the claimed
      // flag is replaced. The defaults serve a chart without metadata.
      const metadata = chart.usShortHaulMetadata ?? {
        isLocationEndIneligible: false,
        isLocationStartIneligible: false,
        isLocationRadiusIneligible: false,
        claimedRulesetType: claim.shortHaulType,
      };
      return { usShortHaulMetadata: { ...metadata, hasDriverClaimedUsShortHaul: enabled } };
    }
    default:
      return {};
  }
}

function readDeferral(update: DeferralOffDutyUpdate | undefined): DeferralOffDutyMetadata {
  return {
    dayOneConfirmationMs: update?.DayOneConfirmationMs ?? null,
    deferralDurationMs: update?.DeferralDurationMs ?? null,
    dayTwoConfirmationMs: update?.DayTwoConfirmationMs ?? null,
    dayTwoPromptShown: update?.DayTwoPromptShown ?? false,
  };
}
