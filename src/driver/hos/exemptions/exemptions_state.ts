import { ExemptionTypeAdverseWeather } from '#hos_rules/exemption_constants.ts';

/** The row of exemptions that the driver pressed last. */
export interface DriverHosExemptionsState {
  readonly selectedExemption?: number | undefined;
  /** Where the row stands for a claim that holds for a shift: the time that it was made for. */
  readonly claimedForMs?: number | undefined;
  readonly hasClaimed?: boolean | undefined;
}

export const initialDriverHosExemptionsState: DriverHosExemptionsState = {};

export const mockDriverHosExemptionsState: DriverHosExemptionsState = {
  selectedExemption: ExemptionTypeAdverseWeather,
  hasClaimed: false,
};
