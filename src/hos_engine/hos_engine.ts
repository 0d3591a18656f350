/**
 * Works out how long a driver may still drive, and where he drove too long, from his log and the rulesets that govern
 * him. It has no clock and no state: the same arguments give the same answer, in the app and in the engine's own page.
 */
import type { TimeRange } from '#core/time/time_ranges.ts';
import { containsMs, timeRangesOverlap } from '#core/time/time_ranges.ts';
import { makeDayRecord, makeRecorded } from '#hos_engine/day_records.ts';
import { governedStretches, ruleRanges } from '#hos_engine/governing_rulesets.ts';
import { hosCalendar } from '#hos_engine/hos_calendar.ts';
import { DAYS_LOOKED_BACK, hosDays } from '#hos_engine/hos_days.ts';
import type {
  EngineArguments,
  EngineCertification,
  EngineCodriverRecord,
  EngineExemptionClaim,
  EngineLog,
  EngineMetadata,
  EngineOperatingZoneChange,
  EngineRuleset,
  LogsDetailedHistoryResult,
  ShiftRecord,
} from '#hos_engine/hos_engine_types.ts';
import { judgedStretches } from '#hos_engine/judged_stretches.ts';
import { shiftInForce } from '#hos_engine/rules_in_force.ts';
import { shortHaulByDay } from '#hos_engine/short_haul.ts';
import { summaryOf } from '#hos_engine/summary.ts';
import type { TimeLine } from '#hos_engine/time_line.ts';
import { logsInOrder, makeTimeLine, recordedSegments } from '#hos_engine/time_line.ts';
import { ExemptionTypeDeferOffDuty, ExemptionTypeUsShortHaul } from '#hos_rules/exemption_constants.ts';
import type { ShiftSetting } from '#hos_rules/shift_constants.ts';

/** Both back-ends of the app run this: its own page, and the copy in its process. */
export function logsDetailedHistory(...args: EngineArguments): LogsDetailedHistoryResult {
  try {
    const { StartMs, EndMs } = args[6];
    const { days, todayIndex, stretches, ordered, segments, nowMs } = prepare(args, { startMs: StartMs, endMs: EndMs });
    const recorded = makeRecorded(ordered, segments, nowMs);
    const now = stretches.findLast((stretch) => stretch.startMs <= recorded.endMs);
    if (!now) throw new Error('No ruleset governs the instant of the calculation.');
    const judgedDays = days.slice(DAYS_LOOKED_BACK, -1);
    return {
      Summary: summaryOf(now.verdict(), todayIndex, ruleRanges(stretches)),
      Detail: judgedDays.map((_, index) => makeDayRecord(index + DAYS_LOOKED_BACK, { days, stretches, recorded })),
      Err: null,
    };
  } catch (error) {
    return { Summary: null, Detail: null, Err: { message: error instanceof Error ? error.message : String(error) } };
  }
}

/** The exemptions that a driver can claim on the HOS day that holds an instant. Empty when they can't be told. */
export function getAvailableExemptionTypes(
  logs: readonly EngineLog[],
  rulesets: readonly EngineRuleset[],
  certifications: readonly EngineCertification[],
  exemptionClaims: readonly EngineExemptionClaim[],
  operatingZoneChanges: readonly EngineOperatingZoneChange[],
  metadata: EngineMetadata,
  _shifts: readonly ShiftRecord[],
  codriverRecords: readonly EngineCodriverRecord[],
  chartStartMs: number,
): readonly number[] {
  try {
    const flags = metadata.FeatureFlags;
    const { days, stretches } = prepare(
      [logs, rulesets, certifications, exemptionClaims, operatingZoneChanges, codriverRecords, metadata],
      { startMs: chartStartMs, endMs: chartStartMs },
    );
    const day = days[DAYS_LOOKED_BACK];
    if (!day) return [];
    const governing = stretches.filter((stretch) => timeRangesOverlap(stretch, day));
    const types = new Set(governing.flatMap(({ codes }) => exemptionTypesOf(shiftInForce(codes.Shift, day.startMs))));
    if (!flags.DailyOffDutyRuleEnabled) types.delete(ExemptionTypeDeferOffDuty);
    // Short haul is also offered on a day that is no short-haul day, or a driver who gave it up couldn't claim it
    // again.
    if (flags.USShortHaulEnabled && governing.some(({ hasShortHaul }) => hasShortHaul))
      types.add(ExemptionTypeUsShortHaul);
    return [...types].sort((a, b) => a - b);
  } catch {
    // The app asks while it draws, and shows no exemption without an answer.
    return [];
  }
}

/** The settings of a shift type that hold at an instant. */
export function shiftSettingForShiftTypeAndTimeMs(shiftType: number, timeMs: number): ShiftSetting {
  return shiftInForce(shiftType, timeMs);
}

/** What both calculations need: the driver's record, the days, and who governs when. */
function prepare(args: EngineArguments, window: TimeRange) {
  const [logs, rulesets, certifications, exemptionClaims, zoneChanges, codrivers, metadata] = args;
  if (!args.slice(0, -1).every(Array.isArray)) throw new Error('The hours engine was given something else than lists.');
  const flags = metadata.FeatureFlags;
  const nowMs = Math.min(metadata.TimeNow, metadata.EndMs);
  const calendar = hosCalendar(metadata.Timezone, metadata.DayStartHour);
  const ordered = logsInOrder(logs, nowMs);
  const segments = recordedSegments(ordered, nowMs);

  const lines = new Map<boolean, TimeLine>();
  function lineFor(isWaitingRest: boolean): TimeLine {
    const known = lines.get(isWaitingRest);
    if (known) return known;
    const made = makeTimeLine(segments, {
      isWaitingRest,
      ignoresShortRests: !flags.SubOneMinuteSegmentFilterDisabled,
    });
    lines.set(isWaitingRest, made);
    return made;
  }
  const federalLine = lineFor(true);

  const days = hosDays(calendar, window, certifications);
  const todayIndex = days.findIndex((day) => containsMs(day, nowMs));
  const governed = governedStretches({ logs: ordered, rulesets, zoneChanges, calendar, line: federalLine, flags });
  const shortHaul = shortHaulByDay(days, governed, { line: federalLine, flags });
  const situation = { days, calendar, exemptionClaims, codrivers, flags };
  const stretches = judgedStretches(governed, shortHaul, { lineFor, situation });
  return { days, todayIndex, stretches, ordered, segments, nowMs };
}

function exemptionTypesOf(shift: ShiftSetting): readonly number[] {
  return Object.keys(shift.Exemptions ?? {}).map(Number);
}
