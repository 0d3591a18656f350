import type { CivilDate } from '#core/time/civil_date.ts';
import type { DayRecord } from '#hos_engine/hos_engine_types.ts';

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
  readonly id: number;
  readonly timeMs: number;
  readonly notes: string;
}

export interface UsShortHaulMetadata {
  readonly isLocationStartIneligible?: boolean | null | undefined;
  readonly isLocationEndIneligible?: boolean | null | undefined;
  readonly isLocationRadiusIneligible?: boolean | null | undefined;
  readonly hasDriverClaimedUsShortHaul?: boolean | null | undefined;
  readonly claimedRulesetType?: number | null | undefined;
}

export interface DeferralOffDutyMetadata {
  readonly dayOneConfirmationMs?: number | null | undefined;
  readonly deferralDurationMs?: number | null | undefined;
  readonly dayTwoConfirmationMs?: number | null | undefined;
  readonly dayTwoPromptShown?: boolean | null | undefined;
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
  readonly deferralOffDutyMetadata: DeferralOffDutyMetadata | null;
  readonly additionalHoursOption: number;
}

export interface HosChartTime {
  readonly civilDate: CivilDate;
  readonly startMs: number;
  readonly endMs: number;
}

export interface DatedHosChart extends HosChart {
  readonly civilDate: CivilDate;
}

/** A day as the pages show it: what the driver entered and certified, with what the engine makes of the logs. */
export interface HosChartDetail extends DatedHosChart, Omit<DayRecord, 'StartMs' | 'EndMs'> {}

/** By `CivilDate.hashCode()`. */
export type ByChartDate<T> = Readonly<Record<string, T>>;
