import type { ExemptionClaimEvent } from '#driver/hos_state/driver_hos_eld_types.ts';

/** A new list, by the time at which the claims apply and then by exemption type. */
export function sortDriverHosExemptionClaimEvents<
  Claim extends Pick<ExemptionClaimEvent, 'appliesAtMs' | 'exemptionTypeId'>,
>(claims: readonly Claim[]): Claim[] {
  return claims.toSorted((a, b) => a.appliesAtMs - b.appliesAtMs || a.exemptionTypeId - b.exemptionTypeId);
}
