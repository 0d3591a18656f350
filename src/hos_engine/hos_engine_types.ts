/**
 * What the hours engine is given and what it answers. The member names are those of the messages between the app and
 * the engine's page, so everything here survives JSON: no member is ever undefined.
 *
 * Instants and durations are whole milliseconds. A duration of -1 means that the rule does not apply to the driver.
 */

/** One change of duty status; it holds until the next one. */
export interface EngineLog {
  readonly LogMs: number;
  readonly State: number;
  readonly LogType: number;
  /** 0: none. */
  readonly VehicleId: number;
  readonly Location: string;
  readonly GeoState: string;
  readonly Lat: number;
  readonly Lng: number;
  readonly Address: string;
  /** Driven while this log held. */
  readonly GpsDistanceMeters: number;
  /** 0: no reading. */
  readonly OdometerMeters: number;
}

export interface EngineRuleset {
  readonly GroupId: number;
  readonly Name: string;
  /** '' for the default, else the state or Canadian region that it governs. */
  readonly BoundingUsState: string;
  readonly Cycle: number;
  readonly Shift: number;
  readonly Restart: number;
  readonly Restbreak: number;
  readonly DailyOffDuty: number;
  /** 0: the whole group's. */
  readonly DriverId: number;
  readonly UsShortHaulRulesetType: number | null;
  readonly CreatedAtMs: number;
  readonly Deleted: boolean;
}

/** The stored chart of one HOS day. */
export interface EngineCertification {
  readonly StartMs: number;
  readonly EndMs: number;
  readonly Submitted: boolean;
  readonly SubmittedAtMs: number | null;
  readonly Timezone: string;
  readonly ShippingDocs: string;
  readonly TrailerName: string;
  /** Above 0: entered by hand. */
  readonly DistanceOverrideMeters?: number;
  readonly BigDayEnabled: boolean;
  readonly AdverseWeatherEnabled: boolean;
  readonly DeferOffDutyEnabled: boolean;
  readonly CanadaAdverseDrivingEnabled: boolean;
  readonly UtilityExemptionEnabled: boolean;
  readonly UsShortHaulLocationEligible: boolean;
  readonly UsShortHaulRulesetType: number;
  readonly HasDriverClaimedUsShortHaul: boolean;
  readonly DeferOffDutyMs: number | null;
}

export interface EngineExemptionClaim {
  readonly AppliesAtMs: number;
  readonly ClientCreatedAtMs: number;
  readonly DriverId: number;
  readonly ExemptionTypeId: number;
  readonly OrgId: number;
  readonly Remark: string;
  readonly Uuid: string;
}

export interface EngineOperatingZoneChange {
  readonly OrgId: number;
  readonly DriverId: number;
  readonly VehicleId: number;
  readonly OperatingZoneChangedAtMs: number;
  readonly PromptShownAtMs: number;
  /** 0: not answered. */
  readonly PromptConfirmedAtMs: number;
  readonly NewGeolocation: string;
  readonly OldGeolocation: string;
  readonly LocLatitude: number;
  readonly LocLongitude: number;
  /** 1 not answered, 2 accepted, 3 rejected. */
  readonly DriverAction: number;
}

export interface EngineCodriverRecord {
  readonly CodriverId: number;
  readonly StartMs: number;
  readonly EndMs: number;
  readonly Username: string;
  readonly Name: string;
}

export interface EngineFlags {
  readonly SubOneMinuteSegmentFilterDisabled: boolean;
  readonly DailyOffDutyRuleEnabled: boolean;
  readonly UseRuleRangesV1: boolean;
  readonly ShouldDeprecateRuleRangesLegacy: boolean;
  readonly USShortHaulEnabled: boolean;
  readonly USShortHaulAutoRerunEnabled: boolean;
  readonly MobileIndependentDriveShiftClocks: boolean;
  readonly CanadaHOSHistoricRulesetsEnabled: boolean;
  readonly ShowDriverHosLogCycle: boolean;
  readonly HasReturnToIntrastateAfterCycleResetEnabled: boolean;
  readonly DriverCanOnlyClaimBigDayExemptionOncePerCycle: boolean;
  readonly ShiftBasedBigDayExemption: boolean;
  readonly CaliforniaMealbreakEnabled: boolean;
  readonly CanadaCycle2RuleEnabled: boolean;
  readonly Canada24HourBreakEnabled: boolean;
  readonly SplitSleeperRulesEngineEnabled: boolean;
  readonly AddNonCoreHoursToDailyNonResetHoursEnabled: boolean;
}

export interface EngineMetadata {
  readonly Timezone: string;
  readonly DayStartHour: number;
  /** The window of day records. */
  readonly StartMs: number;
  readonly EndMs: number;
  readonly TimeNow: number;
  readonly DriverAutoDutyEnabled: boolean;
  readonly UseBackendGeneratedHos: boolean;
  readonly FeatureFlags: EngineFlags;
}

/** The seven arguments of a calculation, in their order. */
export type EngineArguments = readonly [
  logs: readonly EngineLog[],
  rulesets: readonly EngineRuleset[],
  certifications: readonly EngineCertification[],
  exemptionClaims: readonly EngineExemptionClaim[],
  operatingZoneChanges: readonly EngineOperatingZoneChange[],
  codriverRecords: readonly EngineCodriverRecord[],
  metadata: EngineMetadata,
];

export interface LogsDetailedHistoryResult {
  /** This and `Detail` are null only with an error. */
  readonly Summary: HosCurrentStateSummary | null;
  readonly Detail: HosDetailedHistory | null;
  readonly Err: { readonly message: string } | null;
}

/** The driver's clocks at the instant of the calculation. */
export interface HosCurrentStateSummary {
  readonly DriveRemainingMs: number;
  readonly ShiftRemainingMs: number;
  readonly CycleRemainingMs: number;
  readonly OnDutyRemainingMs: number;
  readonly CycleTomorrowMs: number;
  readonly TimeUntilBreakMs: number;
  readonly MaxTimeUntilBreakMs: number;
  readonly DailyDriveRemainingMs: number;
  readonly DailyOnDutyRemainingMs: number;
  /** Despite its name this is the time off duty taken today, as is the next one. */
  readonly DailyOffDutyRemainingMs: number;
  readonly DailyNonResetOffDutyRemainingMs: number;
  readonly DailyOffDutyTimeDeferredMs: number;
  readonly DailyOffDutyTimeDeferredPreviousDayMs: number;
  readonly DailyMaxTimeAvailableToDefer: number;
  readonly DailyRemainingUntilStartOfOffDutyRemainingMs: number;
  readonly DailyRemainingBeforeMinRestWithinLastTwoDaysMs: number;
  readonly DailyRemainingBeforeMaxDriveWithinLastTwoDaysMs: number;
  readonly DailyRemainingBeforeMinConsecutiveDayTwoRestMs: number;
  readonly TimeRemainingMsUntilCycleMandatoryConsecutiveRest: number;
  readonly TimeRemainingMsUntilCycle2MandatoryConsecutiveRest: number;
  readonly CurrentConsecutiveRestMs: number;
  readonly CycleConsecutiveRestMs: number;
  readonly ShiftConsecutiveRestMs: number;
  readonly CurrentConsecutiveOffDutyTakenMs: number;
  readonly RuleRanges: readonly RuleRange[];
}

/** Which ruleset governs when. The end is excluded. */
export interface RuleRange {
  readonly StartMs: number;
  readonly EndMs: number;
  /** A `GeoState` of '' is the default ruleset. */
  readonly Key: { readonly GeoState: string; readonly UsShortHaulRulesetType: number };
}

/** Oldest day first. */
export type HosDetailedHistory = readonly DayRecord[];

export interface DayRecord {
  /** The whole HOS day, also for today. */
  readonly StartMs: number;
  readonly EndMs: number;
  readonly Alerts: readonly Alert[];
  readonly TimeInStatuses: readonly { readonly Id: number; readonly TimeMs: number }[];
  readonly DrivingTimeMs: number;
  readonly DistanceMeters: number;
  readonly ActiveUsShortHaulRulesetType: number;
  readonly VehiclesStartAndEndOdometer: readonly VehicleOdometer[];
  readonly Recap: Recap;
  readonly CycleSetting: { readonly Label: string };
  readonly ShiftsWithExemptionViolationMetadata: readonly ShiftRecord[];
  readonly IsOffDutyDeferralBlockedBySplitSleeper: boolean;
  readonly MaxTimeAvailableToDefer: number;
  readonly DriverId: number;
  readonly Logs: readonly EngineLog[];
  readonly ShiftTimeMs: number;
  readonly DrivingInViolationMs: number;
  readonly VehicleIds: readonly number[];
  readonly TrailerIds: readonly number[];
  readonly RulesetGeoState: string;
  readonly CalculatedDistanceMeters: number;
}

export interface Alert {
  readonly Type: number;
  readonly Description: string;
  readonly TotalTimeMs: number;
  readonly AlertRanges: readonly { readonly StartMs: number; readonly EndMs: number }[];
}

/** Metres; 0 where there is no reading. */
export interface VehicleOdometer {
  readonly VehicleId: number;
  readonly StartOdometer: number;
  readonly EndOdometer: number;
}

export interface Recap {
  readonly DurationWorkedToday: number;
  /** In the day's last shift up to the day's end, also what was worked the day before. */
  readonly DurationWorkedInThisShift: number;
  /** The 14 days before, the latest first. */
  readonly TimeWorkedPerDayForPastNDays: readonly number[];
  readonly TotalDurationAvailableInThisCycle: number;
  readonly TotalDurationWorkedInThisCycle: number;
  readonly TotalDurationWorkedLastFourteenDays: number;
}

export interface ShiftRecord {
  readonly StartMs: number;
  readonly EndMs: number;
  readonly Exemptions: readonly ShiftExemption[];
  readonly Violations: readonly never[];
  readonly ExtraChargeAvailableMs: 0;
  /** When the 16-hour day of this shift's cycle was claimed; 0: it wasn't. */
  readonly BigDayClaimedInCycleTimeMs: number;
}

export interface ShiftExemption {
  readonly DriverId: number;
  readonly OrgId: number;
  readonly ClaimedForMs: number;
  /** The two type members are equal: readers use one or the other. */
  readonly ExemptionType: number;
  readonly ExemptionTypeId: number;
  readonly ExtraTimeAvailableInMs: number;
}
