/** Whether a prompt of the sign-out, or one about the phone's clock, has a reason to come. */

import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

export function shouldShowPendingCarrierEditsPrompt(
  isEldExempt: boolean,
  pendingCarrierEdits: readonly unknown[],
  hasHosOrgFeatureEnabled: boolean,
): boolean {
  return hasHosOrgFeatureEnabled && !isEldExempt && pendingCarrierEdits.length > 0;
}

export function shouldShowReviewAndCertifyPrompt(
  isEldExempt: boolean,
  unsubmittedChartsCount: number,
  hasHosEnabled: boolean,
  hasHosOrgFeatureEnabled: boolean,
): boolean {
  return hasHosOrgFeatureEnabled && hasHosEnabled && !isEldExempt && unsubmittedChartsCount > 0;
}

/** A driver who has answered one of the two prompts above has said already that he means to sign out. */
export function shouldShowConfirmSignoutPrompt(
  isOffDutySignOutFlow: boolean,
  isEldExempt: boolean,
  unsubmittedChartsCount: number,
  pendingCarrierEdits: readonly unknown[],
  currentDutyStatusId: number | null | undefined,
  hasHosEnabled: boolean,
  hasHosOrgFeatureEnabled: boolean,
): boolean {
  return (
    !isOffDutySignOutFlow &&
    !shouldShowPendingCarrierEditsPrompt(isEldExempt, pendingCarrierEdits, hasHosOrgFeatureEnabled) &&
    !shouldShowReviewAndCertifyPrompt(isEldExempt, unsubmittedChartsCount, hasHosEnabled, hasHosOrgFeatureEnabled) &&
    currentDutyStatusId !== OFF_DUTY_ID
  );
}

/** An ELD's time must stay within ten minutes of UTC (49 CFR 395, appendix A, 4.3.1.5). */
export function shouldTriggerTimingMalfunction(clockDriftMs: number): boolean {
  return Math.abs(clockDriftMs) > 10 * MILLISECONDS_IN_MINUTE;
}

export function shouldShowClockDriftPrompt(clockDriftMs: number): boolean {
  return Math.abs(clockDriftMs) > 3 * MILLISECONDS_IN_MINUTE;
}
