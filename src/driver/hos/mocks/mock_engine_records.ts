/** Single records as the hours engine answers them. What is given replaces its default whole. */
import type { DayRecord, RuleRange, ShiftExemption, ShiftRecord } from '#hos_engine/hos_engine_types.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';

/**
 * `TimeInStatuses` holds one entry for each of the four statuses, all at zero, so a lookup by
 * status id finds an entry even on an empty day. To change one status or one duration of `Recap`,
 * pass the full list or object.
 */
export function mockHosDetail(fields?: Partial<DayRecord>): DayRecord {
  return {
    DriverId: 0,
    StartMs: 0,
    EndMs: 0,
    Logs: [],
    ShiftTimeMs: 0,
    DrivingTimeMs: 0,
    DrivingInViolationMs: 0,
    VehicleIds: [],
    TrailerIds: [],
    RulesetGeoState: '',
    Alerts: [],
    ShiftsWithExemptionViolationMetadata: [],
    TimeInStatuses: [OFF_DUTY_ID, SLEEPER_ID, DRIVING_ID, ON_DUTY_ID].map((Id) => ({ Id, TimeMs: 0 })),
    DistanceMeters: 0,
    CalculatedDistanceMeters: 0,
    ActiveUsShortHaulRulesetType: 0,
    VehiclesStartAndEndOdometer: [],
    Recap: {
      DurationWorkedToday: 0,
      DurationWorkedInThisShift: 0,
      TimeWorkedPerDayForPastNDays: [],
      TotalDurationAvailableInThisCycle: 0,
      TotalDurationWorkedInThisCycle: 0,
      TotalDurationWorkedLastFourteenDays: 0,
    },
    CycleSetting: { Label: 'USA 70 hour / 8 day' },
    IsOffDutyDeferralBlockedBySplitSleeper: false,
    MaxTimeAvailableToDefer: 0,
    ...fields,
  };
}

/**
 * The capitalised parameters match the record's keys, which allows the shorthand below. `fields`
 * is applied last and may replace the bounds too.
 */
export function mockShiftWithExemptionViolationMetadata(
  StartMs: number,
  EndMs: number,
  fields?: Partial<ShiftRecord>,
): ShiftRecord {
  return {
    StartMs,
    EndMs,
    Exemptions: [],
    Violations: [],
    ExtraChargeAvailableMs: 0,
    BigDayClaimedInCycleTimeMs: 0,
    ...fields,
  };
}

/**
 * Takes no further fields: the short-haul type is fixed at 0, and only the bounds and the state
 * vary.
 */
export function mockRuleRange(StartMs: number, EndMs: number, GeoState: string): RuleRange {
  return { EndMs, Key: { GeoState, UsShortHaulRulesetType: 0 }, StartMs };
}

/**
 * `exemptionType` fills both `ExemptionType` and `ExemptionTypeId`. Replacing just one of them
 * through `fields` leaves the other at the old value.
 */
export function mockRivudiDriverHosExemptionClaimEvent(
  ClaimedForMs: number,
  exemptionType: number,
  fields?: Partial<ShiftExemption>,
): ShiftExemption {
  return {
    DriverId: 1,
    OrgId: 1,
    ClaimedForMs,
    ExemptionType: exemptionType,
    ExemptionTypeId: exemptionType,
    ExtraTimeAvailableInMs: 100,
    ...fields,
  };
}
