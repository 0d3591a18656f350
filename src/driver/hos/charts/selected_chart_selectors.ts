/** Single values of the day that the log pages show. */

import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { truthyGuard } from '#core/values/lists.ts';
import { selectDriverHosChartDetailForSelectedChartDate } from '#driver/hos/charts/chart_details_selectors.ts';
import { isUnderShortHaulRuleset } from '#driver/hos/days/hos_chart.ts';
import type { HosChartDetail, HosChartRemark } from '#driver/hos/days/hos_chart_types.ts';
import { AdditionalHoursOption } from '#driver/hos/days/hos_chart_types.ts';
import { selectDriverIsEldExempt } from '#driver/hos_state/driver_hos_profile_selectors.ts';
import { selectDriverOrgEditCertifiedHosLogsEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverCanOnlyClaimBigDayExemptionOncePerCycle } from '#frame/feature_flags/driver_features_selectors.ts';
import type { ShiftRecord, VehicleOdometer } from '#hos_engine/hos_engine_types.ts';

/**
 * Makes a selector that reads one value from the selected day's record. The record may be
 * undefined, so each reader must cope with that and choose what its absence means: undefined,
 * zero, an empty string or the shared empty array. A reader that built a new array or object for
 * the missing case would give up the stable reference.
 */
function selectFromChart<R>(name: string, read: (detail: HosChartDetail | undefined) => R) {
  return createSelector(name, selectDriverHosChartDetailForSelectedChartDate, read);
}

/**
 * Left undefined without a record, since a zero would be a real moment in 1970.
 */
export const selectDriverHosStartMsForSelectedChart = selectFromChart(
  'selectDriverHosStartMsForSelectedChart',
  (detail) => detail?.startMs,
);

/**
 * A day without a record counts as not submitted, so it can't count as an edit of certified logs
 * further down either.
 */
export const selectDriverHosIsSubmittedForSelectedChart = selectFromChart(
  'selectDriverHosIsSubmittedForSelectedChart',
  (detail) => detail?.submitted ?? false,
);

export const selectDriverHosShippingIdsForSelectedChartDate = selectFromChart(
  'selectDriverHosShippingIdsForSelectedChartDate',
  (detail) => detail?.shippingDocs ?? '',
);

/**
 * Stays undefined when the distance is unknown, so that readers can tell this from a day of zero
 * meters.
 */
export const selectDriverHosDistanceMetersForSelectedChartDate = selectFromChart(
  'selectDriverHosDistanceMetersForSelectedChartDate',
  (detail) => detail?.DistanceMeters,
);

/**
 * Unlike the distance, a missing driving time becomes zero, and a reader can't tell it from a day
 * without driving.
 */
export const selectDriverHosDrivingTimeMsForSelectedChartDate = selectFromChart(
  'selectDriverHosDrivingTimeMsForSelectedChartDate',
  (detail) => detail?.DrivingTimeMs ?? 0,
);

/**
 * Either the recap or its total may be missing, and both cases give zero. Whoever must tell a
 * missing recap from a total of zero can read the whole recap from its own selector below.
 */
export const selectDriverHosTotalDurationMsWorkedInThisCycleForSelectedChartDate = selectFromChart(
  'selectDriverHosTotalDurationMsWorkedInThisCycleForSelectedChartDate',
  (detail) => detail?.Recap?.TotalDurationWorkedInThisCycle ?? 0,
);

/**
 * The record, its cycle setting or the label may be missing; each case ends in an empty string, so
 * the label can be shown without a check.
 */
export const selectDriverHosCycleSettingLabelForSelectedChartDate = selectFromChart(
  'selectDriverHosCycleSettingLabelForSelectedChartDate',
  (detail) => detail?.CycleSetting?.Label ?? '',
);

/**
 * A missing choice reads as None, so readers have no separate case for undefined.
 */
export const selectDriverHosAdditionalHoursOptionForSelectedChartDate = selectFromChart(
  'selectDriverHosAdditionalHoursOptionForSelectedChartDate',
  (detail) => detail?.additionalHoursOption ?? AdditionalHoursOption.None,
);

/**
 * Testing the length also replaces an empty list from the record with the shared one. Days without
 * remarks then give the same reference, even after a download has brought a new empty array.
 */
export const selectDriverHosRemarksForSelectedChart = selectFromChart(
  'selectDriverHosRemarksForSelectedChart',
  (detail): readonly HosChartRemark[] => (detail?.remarks?.length ? detail.remarks : EMPTY_ARRAY),
);

/**
 * The claimed times of the 16-hour day are taken from these shifts. An empty list that the record
 * does hold is passed on as it is; only a missing one is replaced.
 */
export const selectDriverHosShiftsWithExemptionViolationMetadataForSelectedChart = selectFromChart(
  'selectDriverHosShiftsWithExemptionViolationMetadataForSelectedChart',
  (detail): readonly ShiftRecord[] => detail?.ShiftsWithExemptionViolationMetadata ?? EMPTY_ARRAY,
);

/**
 * Hands out the recap whole, and undefined if the day has none, so readers must check before they
 * use its fields.
 */
export const selectDriverHosChartDetailForSelectedChartRecap = selectFromChart(
  'selectDriverHosChartDetailForSelectedChartRecap',
  (detail) => detail?.Recap,
);

/**
 * Without a record, or without odometers in it, the list is empty, and readers can loop over it at
 * once.
 */
export const selectDriverHosChartDetailForSelectedChartVehiclesStartAndEndOdometer = selectFromChart(
  'selectDriverHosChartDetailForSelectedChartVehiclesStartAndEndOdometer',
  (detail): readonly VehicleOdometer[] => detail?.VehiclesStartAndEndOdometer ?? EMPTY_ARRAY,
);

/**
 * Needs both a submitted day and the permission of the organization. The permission may still be
 * undefined, and Boolean turns that into false so that the result is a plain yes or no.
 */
export const selectDriverHosIsEditingCertifiedLogs = createSelector(
  'selectDriverHosIsEditingCertifiedLogs',
  selectDriverHosIsSubmittedForSelectedChart,
  selectDriverOrgEditCertifiedHosLogsEnabled,
  (isSubmitted, mayEditCertified) => isSubmitted && Boolean(mayEditCertified),
);

/** For each shift of the day whose cycle has had its 16-hour day: when that was claimed. */
export const selectDriverHosClaimedBigDayExemptionTimesMsForSelectedChart = createSelector(
  'selectDriverHosClaimedBigDayExemptionTimesMsForSelectedChart',
  selectDriverHosShiftsWithExemptionViolationMetadataForSelectedChart,
  selectDriverCanOnlyClaimBigDayExemptionOncePerCycle,
  (shifts, isOncePerCycle): readonly number[] =>
    isOncePerCycle ? shifts.map((shift) => shift.BigDayClaimedInCycleTimeMs).filter(truthyGuard) : EMPTY_ARRAY,
);

/** 49 CFR 395.1(e): who stays within the short-haul limits needs no record of duty status for the day. */
export const selectDriverHosIsEldExemptForSelectedChartDate = createSelector(
  'selectDriverHosIsEldExemptForSelectedChartDate',
  selectDriverIsEldExempt,
  selectDriverHosChartDetailForSelectedChartDate,
  (isEldExempt, detail) => isEldExempt || (isUnderShortHaulRuleset(detail) && detail?.Alerts.length === 0),
);
