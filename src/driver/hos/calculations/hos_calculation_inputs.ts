/**
 * The driver's records as the hours engine takes them: flat, under the engine's names, and with its defaults where a
 * value is absent.
 */

import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { addCalendarDays } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { engineTimezone } from '#driver/hos/calculations/engine_timezone.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type {
  CodriverRecord,
  EldSettings,
  ExemptionClaimEvent,
  HosRuleset,
  OperatingZoneChangedPromptEvent,
} from '#driver/hos_state/driver_hos_eld_types.ts';
import { OPERATING_ZONE_CHANGE_ACCEPTED } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { DriverFeatureFlags } from '#frame/feature_flags/driver_features_constants.ts';
import type {
  EngineCertification,
  EngineCodriverRecord,
  EngineExemptionClaim,
  EngineFlags,
  EngineLog,
  EngineMetadata,
  EngineOperatingZoneChange,
  EngineRuleset,
  ShiftRecord,
} from '#hos_engine/hos_engine_types.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { UsShortHaulRulesetTypeEnum } from '#hos_rules/short_haul_constants.ts';

/** The app's time is that of its last heartbeat, rounded down to the second: so it may be nearly two seconds behind. */
const LONGEST_SECOND_MS = 2 * MILLISECONDS_IN_SECOND;

/**
 * All that one calculation reads. Its text, less the times in the metadata, serves as the key that
 * tells whether the records have changed, so a new member also becomes part of that key.
 */
export interface HosCalculationInputs {
  readonly logs: readonly EngineLog[];
  readonly rulesets: readonly EngineRuleset[];
  readonly certifications: readonly EngineCertification[];
  readonly exemptionClaimEvents: readonly EngineExemptionClaim[];
  readonly operatingZoneChanges: readonly EngineOperatingZoneChange[];
  /**
   * Holds the window, the instant of the calculation, the zone and the flags.
   */
  readonly metadata: EngineMetadata;
  /** Only while the driver looks at older logs. */
  readonly oldLogsQueryWindowEndMs?: number;
  /**
   * Handed on unchanged from the caller, and empty when he gives none.
   */
  readonly shiftsWithExemptionViolationMetadata: readonly ShiftRecord[];
  /**
   * The start of the chart whose detail is wanted, or else the end of the queried window.
   */
  readonly chartStartMs: number;
  readonly codriverRecords: readonly EngineCodriverRecord[];
}

/** Undefined while the driver's group or his settings are unknown. */
export function driverHosEldCalculations(
  groupId: number | null | undefined,
  rulesets: readonly HosRuleset[],
  defaultTimezone: string,
  numDays: number,
  nowMs: number,
  queryWindowEndMs: number,
  featureFlags: EngineFlags,
  exemptionClaimEvents: readonly ExemptionClaimEvent[],
  operatingZoneChangeEvents: readonly OperatingZoneChangedPromptEvent[] | undefined,
  codriverRecords: readonly CodriverRecord[] | undefined,
  hosCharts: readonly HosChart[] | undefined,
  hosLogs: readonly HosLog[] | undefined,
  eldSettings: EldSettings | undefined,
  activeRuleset: HosRuleset | undefined,
  shiftsWithExemptionViolationMetadata?: readonly ShiftRecord[],
  chartDetail?: { readonly startMs: number },
): HosCalculationInputs | undefined {
  // A group id of 0 counts as unknown, like null and undefined.
  if (!groupId || !eldSettings) return undefined;
  // The comparison is exact: a caller who wants the present window must pass the very same number
  // for both times.
  const isOldWindow = queryWindowEndMs !== nowMs;
  // Of the logs only the last is looked at, so they must come in order of time. With now at
  // 12:00:00.000 and a last log at 12:00:01.400, the instant becomes 12:00:01.400; with
  // 12:00:00.000 the engine would pass over that log. An old window keeps its own end, but its
  // TimeNow is this instant too.
  const instantMs = instantAfter(nowMs, [
    hosLogs?.at(-1)?.logAtMs,
    ...(operatingZoneChangeEvents ?? EMPTY_ARRAY).map(({ promptConfirmedAtMs }) => promptConfirmedAtMs),
    ...rulesets.map(({ createdAtMs }) => createdAtMs),
  ]);
  // The text of this record is compared with that of the last run, so its members keep their order.
  return {
    logs: makeHosLogsForRivudi({ driverHosLogs: hosLogs ?? EMPTY_ARRAY }),
    rulesets: makeHosRulesetsForRivudi({ driverRulesets: rulesets, groupId }),
    certifications: makeHosCertificationsForRivudi({
      hosCharts: hosCharts ?? EMPTY_ARRAY,
      defaultTimezone,
      ruleset: activeRuleset,
    }),
    exemptionClaimEvents: makeExemptionClaimEventsForRivudi({ exemptionClaimEvents }),
    operatingZoneChanges: makeOperatingZoneChangeEventsForRivudi({ operatingZoneChangeEvents }),
    metadata: makeHosMetadataForRivudi({
      eldSettings,
      numDays,
      endMs: isOldWindow ? queryWindowEndMs : instantMs,
      nowMs: instantMs,
      featureFlags,
    }),
    ...(isOldWindow && { oldLogsQueryWindowEndMs: queryWindowEndMs }),
    shiftsWithExemptionViolationMetadata: shiftsWithExemptionViolationMetadata ?? EMPTY_ARRAY,
    chartStartMs: chartDetail?.startMs ?? queryWindowEndMs,
    codriverRecords: makeCodriverRecordsForRivudi({ codriverRecords }),
  };
}

/**
 * The instant of a calculation. The engine passes over records that are later than it, and `nowMs` lies a moment back:
 * so the instant is that of the latest record of this moment. Records that lie further ahead are from a phone whose
 * clock was wrong.
 */
function instantAfter(nowMs: number, recordedMs: readonly (number | null | undefined)[]): number {
  // Takes times up to and including 2,000 ms ahead: a record 1,400 ms ahead counts, one 5,000 ms
  // ahead doesn't. Absent times are dropped here, so callers may pass them as they are.
  const isOfThisSecond = (ms: number | null | undefined): ms is number =>
    ms != null && ms > nowMs && ms <= nowMs + LONGEST_SECOND_MS;
  // Starting from nowMs makes it the result when no record qualifies, and keeps the instant from
  // ever lying before it.
  return recordedMs.filter(isOfThisSecond).reduce((latestMs, ms) => Math.max(latestMs, ms), nowMs);
}

/** The inputs without what the mere passing of time changes. */
export function extractHosInputsCacheKey(inputs: HosCalculationInputs) {
  // The underscored names only take the three times out of the copy; zone, flags and settings
  // stay, so a change in one of them still changes the key.
  const { TimeNow: _now, StartMs: _startMs, EndMs: _endMs, ...metadata } = inputs.metadata;
  // Overriding a member after a spread leaves it in its old place, so the order of the text holds.
  // The inputs themselves aren't changed.
  return { ...inputs, metadata };
}

/** Throws what the engine says about a calculation that failed. */
export function assertNoRivudiError(
  computation: string,
  result: { readonly Err: { readonly message?: string } | null } | null | undefined,
): void {
  // Covers a missing result as well as one without an Err member. An Err of null is different: it
  // is how the engine reports success.
  if (result?.Err === undefined) throw new Error(`rivudi gave no answer while computing ${computation}`);
  if (result.Err?.message) throw new Error(`rivudi error while computing ${computation}: ${result.Err.message}`);
}

/**
 * Gives one engine log for each log, in the same order. LogType is 0 whatever the app's own
 * logType says, a log without a duty status counts as off duty, and absent numbers become 0.
 */
export function makeHosLogsForRivudi({ driverHosLogs }: { driverHosLogs: readonly HosLog[] }): readonly EngineLog[] {
  return driverHosLogs.map((log) => ({
    LogMs: log.logAtMs,
    State: log.dutyStatus ?? OFF_DUTY_ID,
    LogType: 0,
    VehicleId: log.vehicleId ?? 0,
    Location: describeLocation(log),
    GeoState: log.locState ?? '',
    Lat: log.locLat ?? 0,
    Lng: log.locLng ?? 0,
    Address: log.eldLocation ?? '',
    GpsDistanceMeters: log.gpsDistanceMeters ?? 0,
    OdometerMeters: log.odometerMeters ?? 0,
  }));
}

/** "Austin, TX" */
function describeLocation({ locCity = '', locState = '' }: HosLog): string {
  // With a state alone the result is just "TX", and with neither part it is "-".
  return (locCity ? `${locCity}, ${locState}` : locState) || '-';
}

/**
 * Writes the one group id into each ruleset. Deleted rulesets are kept and marked as such, unlike
 * withdrawn claims, which are filtered out before the engine sees them.
 */
export function makeHosRulesetsForRivudi({
  driverRulesets,
  groupId,
}: {
  driverRulesets: readonly HosRuleset[];
  groupId: number;
}): readonly EngineRuleset[] {
  return driverRulesets.map((ruleset) => ({
    GroupId: groupId,
    Name: ruleset.name,
    BoundingUsState: ruleset.boundingUsState,
    Cycle: ruleset.cycle,
    Shift: ruleset.shift,
    Restart: ruleset.restart,
    Restbreak: ruleset.restbreak,
    DailyOffDuty: ruleset.dailyOffDuty,
    DriverId: ruleset.driverId ?? 0,
    UsShortHaulRulesetType: ruleset.usShortHaulRulesetType ?? null,
    CreatedAtMs: ruleset.createdAtMs ?? 0,
    Deleted: ruleset.deleted ?? false,
  }));
}

/**
 * Makes one certification for each chart. The type of short haul comes from the active ruleset and
 * is the same for all charts, whatever days they cover; the eligibility and the claim come from
 * each chart.
 */
export function makeHosCertificationsForRivudi({
  hosCharts,
  defaultTimezone,
  ruleset,
}: {
  hosCharts: readonly HosChart[];
  defaultTimezone: string;
  /** The active one. */
  ruleset: HosRuleset | undefined;
}): readonly EngineCertification[] {
  // Not only an absent type but any falsy one becomes the type for none.
  const shortHaulType = ruleset?.usShortHaulRulesetType || UsShortHaulRulesetTypeEnum.US_SHORT_HAUL_RULESET_TYPE_NONE;
  return hosCharts.map((chart) => {
    // Without this metadata, the day counts as eligible and claimed. Once it exists, an absent
    // claim means that the driver hasn't claimed, while eligibility still holds until one of the
    // three reasons is set.
    const shortHaul = chart.usShortHaulMetadata;
    // The two members that end in "|| null" turn a time or duration of 0 into null, so the engine
    // gets no submission or deferral of zero. The zone falls back to the default in the same way.
    return {
      StartMs: chart.startMs ?? 0,
      EndMs: chart.endMs ?? 0,
      Submitted: chart.submitted ?? false,
      SubmittedAtMs: chart.submittedMs || null,
      Timezone: chart.timezone || defaultTimezone,
      ShippingDocs: chart.shippingDocs ?? '',
      TrailerName: chart.trailerName ?? '',
      DistanceOverrideMeters: chart.distanceOverrideMeters,
      BigDayEnabled: chart.bigDayEnabled ?? false,
      AdverseWeatherEnabled: chart.adverseWeatherEnabled ?? false,
      DeferOffDutyEnabled: chart.deferOffDutyEnabled ?? false,
      CanadaAdverseDrivingEnabled: chart.canadaAdverseDrivingEnabled ?? false,
      UtilityExemptionEnabled: chart.utilityExemptionEnabled ?? false,
      UsShortHaulLocationEligible: !(
        shortHaul?.isLocationStartIneligible ||
        shortHaul?.isLocationEndIneligible ||
        shortHaul?.isLocationRadiusIneligible
      ),
      UsShortHaulRulesetType: shortHaulType,
      HasDriverClaimedUsShortHaul: shortHaul ? Boolean(shortHaul.hasDriverClaimedUsShortHaul) : true,
      DeferOffDutyMs: chart.deferralOffDutyMetadata?.deferralDurationMs || null,
    };
  });
}

/** Without the claims that the driver has withdrawn: the engine couldn't tell them from the others. */
export function makeExemptionClaimEventsForRivudi({
  exemptionClaimEvents,
}: {
  exemptionClaimEvents: readonly ExemptionClaimEvent[];
}): readonly EngineExemptionClaim[] {
  // A claim stays as long as it has no time of deletion. The order of the claims is kept, since
  // nothing here sorts them.
  return exemptionClaimEvents
    .filter((claim) => !claim.clientDeletedAtMs)
    .map((claim) => ({
      AppliesAtMs: claim.appliesAtMs,
      ClientCreatedAtMs: claim.clientCreatedAtMs,
      DriverId: claim.driverId,
      ExemptionTypeId: claim.exemptionTypeId,
      OrgId: claim.orgId,
      Remark: claim.remark,
      Uuid: claim.uuid,
    }));
}

/**
 * The default covers undefined only, which is what the caller passes while there are no such
 * events.
 */
export function makeOperatingZoneChangeEventsForRivudi({
  operatingZoneChangeEvents = EMPTY_ARRAY,
}: {
  operatingZoneChangeEvents: readonly OperatingZoneChangedPromptEvent[] | undefined;
}): readonly EngineOperatingZoneChange[] {
  // A prompt that the driver hasn't confirmed has 0 as its time of confirmation, and a change
  // without a recorded action counts as accepted.
  return operatingZoneChangeEvents.map((change) => ({
    OrgId: change.orgId,
    DriverId: change.driverId,
    VehicleId: change.vehicleId,
    OperatingZoneChangedAtMs: change.operatingZoneChangedAtMs,
    PromptShownAtMs: change.promptShownAtMs,
    PromptConfirmedAtMs: change.promptConfirmedAtMs ?? 0,
    NewGeolocation: change.newGeolocation,
    OldGeolocation: change.oldGeolocation,
    LocLatitude: change.locLatitude,
    LocLongitude: change.locLongitude,
    DriverAction: change.driverAction ?? OPERATING_ZONE_CHANGE_ACCEPTED,
  }));
}

export function makeCodriverRecordsForRivudi({
  codriverRecords = EMPTY_ARRAY,
}: {
  codriverRecords: readonly CodriverRecord[] | undefined;
}): readonly EngineCodriverRecord[] {
  // A record that has no end yet gets an EndMs of 0.
  return codriverRecords.map((record) => ({
    CodriverId: record.codriverId,
    StartMs: record.startMs,
    EndMs: record.endMs ?? 0,
    Username: record.username,
    Name: record.name,
  }));
}

/**
 * Sets the window and the instant of the calculation. The two are passed separately because the
 * window of older logs ends before the instant; for the present window the caller passes the same
 * value twice.
 */
export function makeHosMetadataForRivudi({
  eldSettings,
  numDays,
  endMs,
  nowMs,
  featureFlags,
}: {
  eldSettings: EldSettings;
  numDays: number;
  endMs: number;
  nowMs: number;
  featureFlags: EngineFlags;
}): EngineMetadata {
  const { timezone = '', autoDutyEnabled = false, useBackendGeneratedHos = false, dayStartHour = 0 } = eldSettings;
  // Counts calendar days in the driver's own zone and not spans of 24 hours, so the window starts
  // at the same time of the clock even across a change of clocks: one day back may be 23 or 25
  // hours.
  const startMs = addCalendarDays(endMs, -numDays, timezone);
  // The zone may come out under another name than the driver's, and engineTimezone needs both ends
  // of the window to choose it, so the start is worked out first.
  return {
    Timezone: engineTimezone(timezone, dayStartHour, { startMs, endMs }),
    DriverAutoDutyEnabled: autoDutyEnabled,
    StartMs: startMs,
    EndMs: endMs,
    TimeNow: nowMs,
    UseBackendGeneratedHos: useBackendGeneratedHos,
    DayStartHour: dayStartHour,
    FeatureFlags: featureFlags,
  };
}

/**
 * Gives the app's features the names that the engine knows. The result goes into the metadata,
 * which is part of the cache key, so switching a flag changes the key even when the records stay
 * the same.
 */
export function makeEngineFlags(
  features: DriverFeatureFlags,
  usesRuleRangesV1: boolean | null | undefined,
  isCanadaHosEnabled: boolean,
  isRestEveryNDaysEnabled: boolean,
): EngineFlags {
  // Three flags don't come from the features: the daily off duty rule follows the Canadian
  // setting, the 24 hour break follows isRestEveryNDaysEnabled, and the rule ranges are off when
  // their setting is null or undefined.
  return {
    SubOneMinuteSegmentFilterDisabled: features.hasSubOneMinuteSegmentFilterDisabled,
    DailyOffDutyRuleEnabled: isCanadaHosEnabled,
    UseRuleRangesV1: Boolean(usesRuleRangesV1),
    ShouldDeprecateRuleRangesLegacy: features.shouldDeprecateRuleRangesLegacy,
    USShortHaulEnabled: features.hasUsShortHaulEnabled,
    USShortHaulAutoRerunEnabled: features.hasUsShortHaulAutoRerunEnabled,
    MobileIndependentDriveShiftClocks: features.hasIndependentDriveShiftClocks,
    CanadaHOSHistoricRulesetsEnabled: features.hasCanadaHOSHistoricRulesetsEnabled,
    ShowDriverHosLogCycle: features.hasShowDriverHosLogCycle,
    HasReturnToIntrastateAfterCycleResetEnabled: features.hasReturnToIntrastateAfterCycleResetEnabled,
    DriverCanOnlyClaimBigDayExemptionOncePerCycle: features.hasDriverCanOnlyClaimBigDayExemptionOncePerCycleEnabled,
    ShiftBasedBigDayExemption: features.hasShiftBasedBigDayExemptionEnabled,
    CaliforniaMealbreakEnabled: features.hasCaliforniaMealbreakRestbreakEnabled,
    CanadaCycle2RuleEnabled: features.hasCanadaCycle2Rule,
    Canada24HourBreakEnabled: isRestEveryNDaysEnabled,
    SplitSleeperRulesEngineEnabled: features.hasSplitSleeperRulesEngineEnabled,
    AddNonCoreHoursToDailyNonResetHoursEnabled: features.hasAddNonCoreHoursToDailyNonResetHoursEnabled,
  };
}
