/** How a driver stands now: the phone's own engine, over the records that his phone downloads. */
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import {
  makeCodriverRecordsForRivudi,
  makeEngineFlags,
  makeExemptionClaimEventsForRivudi,
  makeHosCertificationsForRivudi,
  makeHosLogsForRivudi,
  makeHosMetadataForRivudi,
  makeHosRulesetsForRivudi,
  makeOperatingZoneChangeEventsForRivudi,
} from '#driver/hos/calculations/hos_calculation_inputs.ts';
import { driveTimeMs } from '#driver/hos/dials/drive_time.ts';
import { driverHosCurrentlyInCanada } from '#driver/hos/geo/current_place.ts';
import { withPlacesOfMarks } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { logsDetailedHistory } from '#hos_engine/hos_engine.ts';
import type { DayRecord, EngineArguments } from '#hos_engine/hos_engine_types.ts';
import { AlertTypes } from '#hos_rules/alert_constants.ts';
import { CycleSettings, MaxCycleDaysAnyRuleset, MaxCycleRestartDays } from '#hos_rules/cycle_constants.ts';
import { NO_DATA_ID, OFF_DUTY_ID, PERSONAL_CONVEYANCE_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { BackendProtoEventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { driverHosCurrentGeoState } from '#hos_rules/state_codes.ts';
import { flagsOf } from '../demo/driver_app_setup.ts';
import { watchedNowMs } from '../map/position_notices.ts';
import { onRecordsReset } from '../records.ts';
import { hoursOf } from './driver_hours.ts';
import { hoursSettingsOf, ownerOf } from './hours_settings.ts';
import type { DriverHours } from './hours_types.ts';
import { logInForceAt, logsFrom } from './log_lookups.ts';
import { historicalRulesetsOf, rulesetsOf } from './rulesets.ts';
import { sessionsWithCodrivers } from './vehicle_sessions.ts';

/** The clocks move in steps, or a live query would never get the same answer twice. */
const STEP_MS = 5 * MILLISECONDS_IN_SECOND;
/** A cycle, and the restart before it. */
const LOOKED_BACK_MS = (MaxCycleDaysAnyRuleset + 2 * MaxCycleRestartDays) * MILLISECONDS_IN_DAY;

/**
 * The summary reports a driver as off duty in any of these, so personal conveyance counts as rest
 * there although the vehicle may move.
 */
const restingStatuses: readonly number[] = [OFF_DUTY_ID, SLEEPER_ID, PERSONAL_CONVEYANCE_ID];

type Standing = ReturnType<typeof judge>;

/**
 * The last result for each driver, reused only while both the hours and the judged time are the
 * same. Hours are compared by reference, so a change must yield a new object; altering the old one
 * in place would leave a stale standing.
 */
const lastJudged = new Map<
  number,
  { readonly hours: DriverHours; readonly atMs: number; readonly standing: Standing }
>();
// Standings judged from the former records must not outlive them.
onRecordsReset(() => lastJudged.clear());

/**
 * Judges the driver at the current time rounded down to a step. Reads within one step return the
 * very same object as long as his hours don't change.
 */
export function standingOf(driverId: number): Standing {
  const hours = hoursOf(driverId);
  // A change of status counts at once, also in the middle of a step. The phone's clock may be a little ahead.
  const stepMs = Math.floor(watchedNowMs() / STEP_MS) * STEP_MS;
  // At 104,000 ms the step is 100,000, and an entry up to 110,000 is looked for. One at 103,000
  // moves the judged time to 103,001, just after it; one at 90,000 leaves it at 100,000. Without
  // any entry the step stands.
  const atMs = Math.max(stepMs, (logInForceAt(hours.hosLogs, stepMs + 2 * STEP_MS)?.logAtMs ?? 0) + 1);
  const known = lastJudged.get(driverId);
  if (known?.hours === hours && known.atMs === atMs) return known.standing;
  const standing = judge(hours, atMs);
  lastJudged.set(driverId, { hours, atMs, standing });
  return standing;
}

/** Without changes that are only proposed. */
export function activeLogsOf(driverId: number): readonly HosLog[] {
  // An entry that carries no status counts as active.
  const { ACTIVE } = BackendProtoEventRecordOrigin;
  return withPlacesOfMarks(
    hoursOf(driverId).hosLogs.filter(({ eventRecordStatus = ACTIVE }) => eventRecordStatus === ACTIVE),
  );
}

/**
 * How much rest the driver has really moved into that day from the one before. Undefined where no rule asks for a daily
 * rest.
 */
export function deferredIntoDayOf(driverId: number, atMs: number): number | undefined {
  const { clocks } = askEngine(hoursOf(driverId), atMs);
  // The engine answers -1 where no daily rest applies. A remainder of 0 is a real answer, and
  // still returns the deferred time.
  return clocks.DailyOffDutyRemainingMs === -1 ? undefined : clocks.DailyOffDutyTimeDeferredPreviousDayMs;
}

/**
 * Both `judge` and `deferredIntoDayOf` get their figures here. Entries after `atMs` are left out,
 * so a question about an earlier moment isn't answered with what the driver did later.
 */
function askEngine(hours: DriverHours, atMs: number) {
  const logs = logsFrom(activeLogsOf(hours.id), atMs - LOOKED_BACK_MS).filter(({ logAtMs }) => logAtMs <= atMs);
  const { Summary: clocks, Detail: days, Err } = logsDetailedHistory(...makeEngineArguments(hours, logs, atMs));
  // An engine failure stops the caller with an error, so that missing clocks are never taken for a
  // driver with no time left.
  if (!clocks || !days) throw new Error(`The hours of driver ${hours.id} can't be judged: ${Err?.message}`);
  return { logs, clocks, days };
}

/**
 * Turns the engine's answer into the standing that callers see. The last day record is taken as
 * today, so the days must come oldest first.
 */
function judge(hours: DriverHours, atMs: number) {
  const { logs, clocks, days } = askEngine(hours, atMs);
  const today = days.at(-1);
  const hasIndependentClocks = Boolean(flagsOf(ownerOf(hours.id).orgId).hasIndependentDriveShiftClocks);
  // An empty list of days passes the check in `askEngine`, and is caught here.
  if (!today) throw new Error(`The hours of driver ${hours.id} have no day`);
  const currentDutyStatusCode: number = logs.at(-1)?.dutyStatus ?? NO_DATA_ID;
  // Finds the first entry of the unbroken run of the current status. For off duty, driving, on
  // duty, on duty, the last different one is at index 1, so the run begins at index 2. If all are
  // alike, -1 + 1 gives the first entry in the window; without entries the result is undefined.
  const beginning = logs[logs.findLastIndex(({ dutyStatus }) => dutyStatus !== currentDutyStatusCode) + 1];
  // Without any entry the time in status is -1 and the driver counts as off duty. The cycle limit
  // is looked up by the label of today's cycle, and is 0 if no setting bears that label.
  return {
    summary: {
      currentDutyStatusCode,
      timeInCurrentStatusMs: beginning ? atMs - beginning.logAtMs : -1,
      driverIsOffDuty: !beginning || restingStatuses.includes(currentDutyStatusCode),
      cycleRemainingMs: clocks.CycleRemainingMs,
      cycleTomorrowMs: clocks.CycleTomorrowMs,
      timeUntilBreakMs: clocks.TimeUntilBreakMs,
      shiftDriveRemainingMs: driveTimeMs(clocks, hasIndependentClocks),
      shiftRemainingMs: clocks.ShiftRemainingMs,
      drivingInViolationTodayMs: today.DrivingInViolationMs,
    },
    cycleLimitHours:
      Object.values(CycleSettings).find(({ Label }) => Label === today.CycleSetting.Label)?.MaxOnHours ?? 0,
    days: days.map(violationsOf),
  };
}

function violationsOf({ EndMs, Alerts, CycleSetting: { Label } }: DayRecord) {
  // A log that still has to be submitted is no breach of the hours, so its alert doesn't count as
  // a violation.
  const alerts = Alerts.filter(({ Type }) => Type !== AlertTypes.UNSUBMITTED_LOGS);
  return {
    endMs: EndMs,
    alerts: alerts.map(({ Description, TotalTimeMs }) => ({
      description: `${Description} (${Label})`,
      totalTimeMs: TotalTimeMs,
    })),
  };
}

/**
 * The result is spread into the engine's parameters, so the order of its elements matters as much
 * as their content.
 */
function makeEngineArguments(hours: DriverHours, logs: readonly HosLog[], atMs: number): EngineArguments {
  const { orgId, groupId } = ownerOf(hours.id);
  const { timezone, eldDayStartHour: dayStartHour, canadaHosEnabled } = hoursSettingsOf(hours.id);
  const features = flagsOf(orgId);
  const isInCanadaNow = driverHosCurrentlyInCanada(driverHosCurrentGeoState(logs));
  // All three must hold: the driver's setting, the organization's flag, and a present place in
  // Canada as read from the logs passed in.
  const restsEveryNDays = canadaHosEnabled && features.hasCanada24HourRuleEnabled && isInCanadaNow;
  // A plain `true` doesn't turn this on; the flag has to be an object whose `enabled` is set.
  const usesRuleRangesV1 = typeof features.useRuleRangesV1 === 'object' && features.useRuleRangesV1?.enabled;
  const featureFlags = makeEngineFlags(features, usesRuleRangesV1, canadaHosEnabled, restsEveryNDays);
  // With the flag, the engine also receives superseded Canadian rulesets, with their creation
  // times and deleted marks; otherwise just the live ones.
  const readRulesets = features.hasCanadaHOSHistoricRulesetsEnabled ? historicalRulesetsOf : rulesetsOf;
  // Supplies the field that the stored rulesets omit. Order counts here too: the first ruleset
  // goes to the certifications below, and it is a US one unless the driver's own list is empty.
  const rulesets = readRulesets(hours.id).map((ruleset) => ({ ...ruleset, restbreakModifiers: [] }));
  // A chart that began before the window but ends inside it is kept.
  const hosCharts = hours.hosCharts.filter(({ endMs }) => endMs > atMs - LOOKED_BACK_MS);
  return [
    makeHosLogsForRivudi({ driverHosLogs: logs }),
    makeHosRulesetsForRivudi({ driverRulesets: rulesets, groupId }),
    makeHosCertificationsForRivudi({ hosCharts, defaultTimezone: timezone, ruleset: rulesets[0] }),
    makeExemptionClaimEventsForRivudi(hours),
    makeOperatingZoneChangeEventsForRivudi({ operatingZoneChangeEvents: hours.operatingZoneChangedPromptEvents }),
    // Only Canada's rules ask who else was in the cab.
    makeCodriverRecordsForRivudi({
      codriverRecords: canadaHosEnabled
        ? sessionsWithCodrivers(hours.id).flatMap(({ codriverRecords = [] }) => codriverRecords)
        : [],
    }),
    makeHosMetadataForRivudi({
      eldSettings: { timezone, dayStartHour },
      numDays: 1,
      endMs: atMs,
      nowMs: atMs,
      featureFlags,
    }),
  ];
}
