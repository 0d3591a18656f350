import { guardPendingAction } from '#connection/queues/pending_action_types.ts';
import type { ExemptionClaimEvent } from '#driver/hos_state/driver_hos_eld_types.ts';

/** A new list, by the time at which the claims apply and then by exemption type. */
export function sortDriverHosExemptionClaimEvents<
  Claim extends Pick<ExemptionClaimEvent, 'appliesAtMs' | 'exemptionTypeId'>,
>(claims: readonly Claim[]): Claim[] {
  return claims.toSorted((a, b) => a.appliesAtMs - b.appliesAtMs || a.exemptionTypeId - b.exemptionTypeId);
}

/**
 * The claims after a queued change: one more, or without those that it withdraws. Any other change leaves them alone.
 */
export function withClaimChange(
  claims: readonly ExemptionClaimEvent[],
  change: unknown,
): readonly ExemptionClaimEvent[] {
  if (guardPendingAction('BrixDriverHosExemptionClaimEvent', change)) {
    const { mobileAppId: _, ...made } = change.mutation.variables;
    // A claim that has been withdrawn since is known too: a download that has it knows more of it than the queue.
    const isKnown = claims.some(
      (claim) =>
        isSameClaim(claim, made) && (!claim.clientDeletedAtMs || claim.clientCreatedAtMs === made.clientCreatedAtMs),
    );
    return isKnown ? claims : [...claims, { ...made, uuid: change.uuid }];
  }
  if (guardPendingAction('BrixDriverHosExemptionUnclaimEvent', change)) {
    const withdrawal = change.mutation.variables;
    return claims.filter(
      (claim) => !isSameClaim(claim, withdrawal) || claim.clientCreatedAtMs > withdrawal.clientDeletedAtMs,
    );
  }
  return claims;
}

type ClaimKey = Pick<ExemptionClaimEvent, 'driverId' | 'exemptionTypeId' | 'appliesAtMs'>;

function isSameClaim(a: ClaimKey, b: ClaimKey): boolean {
  return a.driverId === b.driverId && a.exemptionTypeId === b.exemptionTypeId && a.appliesAtMs === b.appliesAtMs;
}
