/** What the page of an exemption asks for before it can be claimed. */
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { selectDriverHosFeatureCanadaEldEnabled } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import {
  selectDriverHosDeferOffDutyEnabledForSelectedChartDate,
  selectDriverHosMaxTimeAvailableToDeferMsForSelectedChart,
} from '#driver/hos/exemption_eligibility/claimed_exemptions_selectors.ts';
import {
  selectDriverHosSelectedExemptionApplyForTimeMs,
  selectDriverHosSelectedExemptionHasClaimed,
  selectDriverHosSelectedExemptionIsShiftBasedExemption,
  selectDriverHosSelectedExemptionState,
} from '#driver/hos/exemptions/exemptions_selectors.ts';
import { isOutsideDay, selectDriverHosSelectedDay } from '#driver/hos/log_chart/selected_day_selectors.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import { ExemptionTypeDeferOffDuty } from '#hos_rules/exemption_constants.ts';

/** A claim that holds for a shift needs a time within that shift. */
export const selectDriverHosExemptionAsksForTime = createSelector(
  'selectDriverHosExemptionAsksForTime',
  selectDriverHosSelectedExemptionIsShiftBasedExemption,
  selectDriverHosSelectedExemptionState,
  (isShiftBased, { hasClaimed, claimedForMs }) => isShiftBased && !hasClaimed && !claimedForMs,
);

/** Only under the Canadian rules is the time that can be deferred worked out. */
const selectIsNewCanadianDeferral = createSelector(
  'selectDriverHosExemptionIsNewCanadianDeferral',
  selectDriverHosSelectedExemptionState,
  selectDriverHosFeatureCanadaEldEnabled,
  ({ selectedExemption, hasClaimed }, hasCanadaEld) =>
    selectedExemption === ExemptionTypeDeferOffDuty && !hasClaimed && Boolean(hasCanadaEld),
);

/** What claiming would defer; nothing for any other claim. */
export const selectDriverHosExemptionTimeToDeferMs = createSelector(
  'selectDriverHosExemptionTimeToDeferMs',
  selectIsNewCanadianDeferral,
  selectDriverHosDeferOffDutyEnabledForSelectedChartDate,
  selectDriverHosMaxTimeAvailableToDeferMsForSelectedChart,
  (isDeferral, canDefer, availableMs) => (isDeferral && canDefer ? availableMs : undefined),
);

export const selectDriverHosExemptionClaimIsDisabled = createSelector(
  'selectDriverHosExemptionClaimIsDisabled',
  selectDriverHosSelectedExemptionIsShiftBasedExemption,
  selectDriverHosSelectedExemptionHasClaimed,
  selectDriverHosSelectedExemptionApplyForTimeMs,
  selectIsNewCanadianDeferral,
  selectDriverHosDeferOffDutyEnabledForSelectedChartDate,
  (isShiftBased, hasClaimed, applyForMs, isDeferral, canDefer) =>
    (isShiftBased && !hasClaimed && applyForMs === cleanFormValue) || (isDeferral && !canDefer),
);

/**
 * The forms that hold what the phone's back button left behind: a time of another day, or one that this page doesn't
 * show and that would still be taken for the time of the claim.
 */
export const selectDriverHosExemptionStaleForms = createSelector(
  'selectDriverHosExemptionStaleForms',
  selectDriverHosSelectedExemptionApplyForTimeMs,
  selectDriverHosSelectedDay,
  selectDriverHosExemptionAsksForTime,
  (applyForMs, day, asksForTime): readonly string[] => {
    if (day && isOutsideDay(applyForMs, day)) return exemptionForms;
    return applyForMs === cleanFormValue || asksForTime ? EMPTY_ARRAY : timeForm;
  },
);

const timeForm = ['driverHosExemptionsClaim'];
export const exemptionForms: readonly string[] = ['driverHosExemption', ...timeForm];
