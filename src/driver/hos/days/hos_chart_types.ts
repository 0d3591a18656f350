import type { CivilDate } from '#core/civil_date.ts';

/** What a chart's `additionalHoursOption` holds. */
export const AdditionalHoursOption = Object.freeze({
  /** Hours recorded as usual. */
  None: 0,
  /** Already reported in a record of duty status for another motor carrier. */
  RecordedForAnotherCarrier: 1,
  /** Not recorded, since no record was required at once. */
  NotRecorded: 2,
} as const);
export type AdditionalHoursOption = (typeof AdditionalHoursOption)[keyof typeof AdditionalHoursOption];

export interface HosChartRemark {
  readonly [field: string]: unknown;
}

export interface UsShortHaulMetadata {
  readonly isLocationStartIneligible?: boolean | null | undefined;
  readonly isLocationEndIneligible?: boolean | null | undefined;
  readonly isLocationRadiusIneligible?: boolean | null | undefined;
  readonly hasDriverClaimedUsShortHaul?: boolean | null | undefined;
}

/** One driver's record of one HOS day: what stands around the logs, and whether the driver certified them. */
export interface HosChart {
  readonly startMs: number;
  readonly endMs: number;
  readonly submitted: boolean;
  readonly submittedMs: number | null;
  readonly timezone: string;
  readonly shippingDocs: string;
  readonly trailerName: string;
  readonly carrierName: string;
  readonly carrierAddress: string;
  readonly carrierUsDotNumber: number;
  readonly homeTerminalName: string;
  readonly homeTerminalAddress: string;
  readonly remarks: readonly HosChartRemark[];
  readonly bigDayEnabled: boolean;
  readonly adverseWeatherEnabled: boolean;
  readonly deferOffDutyEnabled: boolean;
  readonly canadaAdverseDrivingEnabled: boolean;
  readonly utilityExemptionEnabled: boolean;
  readonly distanceOverrideMeters: number;
  readonly usShortHaulMetadata: UsShortHaulMetadata | null;
  readonly deferralOffDutyMetadata: { readonly deferralDurationMs?: number | null | undefined } | null;
  readonly additionalHoursOption: number;
}

export interface HosChartTime {
  readonly civilDate: CivilDate;
  readonly startMs: number;
  readonly endMs: number;
}
