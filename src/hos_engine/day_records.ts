/** What the app shows of each day: violations, hours by status, distance, recap, shifts. */

import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { joinTimeRanges, timeRangesOverlap, truncateTimeRange } from '#core/time/time_ranges.ts';
import { countLeading } from '#core/values/lists.ts';
import type { Claim } from '#hos_engine/exemptions.ts';
import type { HosDay } from '#hos_engine/hos_days.ts';
import { DAYS_LOOKED_BACK } from '#hos_engine/hos_days.ts';
import type {
  Alert,
  DayRecord,
  EngineLog,
  Recap,
  ShiftExemption,
  ShiftRecord,
  VehicleOdometer,
} from '#hos_engine/hos_engine_types.ts';
import type { JudgedStretch } from '#hos_engine/judged_stretches.ts';
import type { Segment, Tally } from '#hos_engine/time_line.ts';
import { isWork, makeTally, partsBetween, totalBetween } from '#hos_engine/time_line.ts';
import type { Verdict } from '#hos_engine/verdict.ts';
import type { Violation } from '#hos_engine/violation.ts';
import { AlertDescriptions, AlertTypes } from '#hos_rules/alert_constants.ts';
import { DRIVING_ID, DRIVING_STATES, OFF_DUTY_ID, ON_DUTY_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { ExemptionTypeBigDay, ExemptionTypeUtility } from '#hos_rules/exemption_constants.ts';

/** Shown for every day, whether or not they occur. */
const mainStatuses: readonly number[] = [OFF_DUTY_ID, SLEEPER_ID, DRIVING_ID, ON_DUTY_ID];

/** The segments and running totals as recorded: a day's totals count also what the rules pass over. */
export interface Recorded {
  readonly logs: readonly EngineLog[];
  readonly segments: readonly Segment<number>[];
  readonly driving: Tally;
  readonly work: Tally;
  /**
   * Where the record stops. Nothing later is counted, and a day that ends after it isn't over yet.
   */
  readonly endMs: number;
}

/**
 * Both tallies are built once from all segments, so each day only has to ask for the totals
 * between two instants.
 */
export function makeRecorded(
  logs: readonly EngineLog[],
  segments: readonly Segment<number>[],
  endMs: number,
): Recorded {
  return {
    logs,
    segments,
    driving: makeTally(segments, ({ status }) => status === DRIVING_ID),
    work: makeTally(segments, ({ status }) => isWork(status)),
    endMs,
  };
}

/**
 * Draws on two sources. Times, distances and odometers come from the record; violations come from
 * every ruleset that governs a part of the day. Shifts, cycle and recap follow the ruleset that
 * governs last.
 */
export function makeDayRecord(
  dayIndex: number,
  {
    days,
    stretches,
    recorded,
  }: {
    days: readonly HosDay[];
    stretches: readonly JudgedStretch[];
    recorded: Recorded;
  },
): DayRecord {
  const day = days[dayIndex];
  if (!day) throw new Error('The calculation has no such day.');
  const { startMs, chart } = day;
  // A day that begins after the end of the record becomes an empty range at its start rather than
  // a negative one.
  const endMs = Math.max(startMs, Math.min(day.endMs, recorded.endMs));
  const isToday = day.endMs > recorded.endMs;
  // A stretch that begins exactly when a past day ends belongs to the next day. Today it counts if
  // it begins at this very moment: at the first instant of a day, start and end are equal, and a
  // strict comparison could leave the day without a ruleset.
  const governing = stretches.filter(
    (stretch) => stretch.endMs > startMs && (isToday ? stretch.startMs <= endMs : stretch.startMs < endMs),
  );
  const atEnd = governing.at(-1);
  if (!atEnd) throw new Error('No ruleset governs the day.');
  const verdict = atEnd.verdict();
  const violations = governing.flatMap((stretch) => violationsIn(stretch, day));
  const logs = logsBetween(recorded.logs, day);
  const distanceMeters = metersDriven(recorded, day);
  // Zero stands for no distance entered. An entered one replaces only the distance shown; the
  // calculated one is returned beside it.
  const enteredMeters = chart?.DistanceOverrideMeters ?? 0;
  const odometers = vehicleOdometers(logs);
  // With several rulesets in a day the highest type wins, and zero is the least.
  const shortHaulType = Math.max(0, ...governing.map((stretch) => stretch.shortHaulType));
  // Made before the record, as the recap needs the last of them.
  const shifts = shiftRecords(verdict, day, days);
  return {
    StartMs: startMs,
    EndMs: day.endMs,
    Alerts: alertsOf(violations, day, recorded.endMs),
    TimeInStatuses: timeInStatuses(recorded.segments, { startMs, endMs }),
    DrivingTimeMs: totalBetween(recorded.driving, startMs, endMs),
    DistanceMeters: enteredMeters > 0 ? enteredMeters : distanceMeters,
    ActiveUsShortHaulRulesetType: shortHaulType,
    VehiclesStartAndEndOdometer: odometers,
    Recap: recapOf(dayIndex, { days, work: recorded.work, endMs, lastShift: shifts.at(-1) }, verdict),
    CycleSetting: { Label: verdict.rules.cycle.Label },
    ShiftsWithExemptionViolationMetadata: shifts,
    IsOffDutyDeferralBlockedBySplitSleeper: verdict.days[dayIndex]?.isDeferralBlocked ?? false,
    MaxTimeAvailableToDefer: Math.max(0, verdict.days[dayIndex]?.clocks.canDeferMs ?? 0),
    DriverId: 0,
    Logs: [],
    ShiftTimeMs: totalBetween(recorded.work, startMs, endMs),
    DrivingInViolationMs: joinRanges(violations).reduce(
      (sumMs, range) => sumMs + totalBetween(recorded.driving, range.startMs, range.endMs),
      0,
    ),
    VehicleIds: odometers.map((vehicle) => vehicle.VehicleId),
    TrailerIds: [],
    RulesetGeoState: atEnd.geoState,
    CalculatedDistanceMeters: distanceMeters,
  };
}

/** The ruleset's violations within the day, as far as the ruleset governs it. */
function violationsIn(stretch: JudgedStretch, day: HosDay): readonly Violation[] {
  const { rules, violations } = stretch.verdict();
  // 49 CFR 395.1(n): the hours of service rules don't apply while restoring utilities.
  if (day.chart?.UtilityExemptionEnabled && rules.shift.Exemptions?.[ExemptionTypeUtility]) return [];
  // Keeps one ruleset from reporting time that another governs, so a change in the middle of a day
  // doesn't judge the same hours by both. A violation wholly outside this range is dropped.
  const governed = { startMs: Math.max(stretch.startMs, day.startMs), endMs: Math.min(stretch.endMs, day.endMs) };
  return violations.flatMap(
    (violation) => truncateTimeRange(violation, governed, (part) => ({ type: violation.type, ...part })) ?? [],
  );
}

function alertsOf(violations: readonly Violation[], day: HosDay, nowMs: number): readonly Alert[] {
  // Only a day that is over can lack its signature; a day without a chart counts as unsigned.
  const isUnsigned = day.endMs <= nowMs && !day.chart?.Submitted;
  // This alert covers the whole day. It is added here and not to the caller's list, where it would
  // turn all of the day's driving into driving in violation.
  const all = isUnsigned ? [...violations, { ...day, type: AlertTypes.UNSUBMITTED_LOGS }] : violations;
  const types = [...new Set(all.map(({ type }) => type))].sort((a, b) => a - b);
  return types.map((type) => {
    // Joined for each type, so that overlapping ranges count once in the total: 13:00 to 15:00 and
    // 14:00 to 16:00 make 3 hours, not 4.
    const ranges = joinRanges(all.filter((violation) => violation.type === type));
    return {
      Type: type,
      Description: AlertDescriptions[type] ?? '',
      TotalTimeMs: ranges.reduce((sumMs, { startMs, endMs }) => sumMs + endMs - startMs, 0),
      AlertRanges: ranges.map(({ startMs, endMs }) => ({ StartMs: startMs, EndMs: endMs })),
    };
  });
}

function joinRanges(ranges: readonly TimeRange[]): readonly TimeRange[] {
  // Sorts a copy, since the caller's list is read-only and still in use. Ranges of several
  // rulesets and types don't arrive in order of time.
  return joinTimeRanges([...ranges].sort((a, b) => a.startMs - b.startMs));
}

function timeInStatuses(
  segments: readonly Segment<number>[],
  { startMs, endMs }: TimeRange,
): DayRecord['TimeInStatuses'] {
  // A map keeps the order of insertion: the main statuses come first, and others follow as they
  // occur.
  const times = new Map<number, number>(mainStatuses.map((status) => [status, 0]));
  // Relies on segments in order of time. It starts with the first one that ends after the start of
  // the day, which may have begun the day before.
  for (let index = countLeading(segments, (segment) => segment.endMs <= startMs); index < segments.length; index++) {
    const segment = segments[index];
    if (!segment || segment.startMs >= endMs) break;
    // Cuts the segment to the day: one from 22:00 to 06:00 gives 6 hours to the day that starts at
    // midnight.
    const timeMs = Math.min(segment.endMs, endMs) - Math.max(segment.startMs, startMs);
    // Without this check, an empty segment would add its status with no time.
    if (timeMs > 0) times.set(segment.status, (times.get(segment.status) ?? 0) + timeMs);
  }
  return [...times].map(([Id, TimeMs]) => ({ Id, TimeMs }));
}

function logsBetween(logs: readonly EngineLog[], { startMs, endMs }: TimeRange): readonly EngineLog[] {
  // A log at the very start of the day belongs to it, and one at the very end to the next day.
  // Both counts need logs in order of time.
  return logs.slice(
    countLeading(logs, (log) => log.LogMs < startMs),
    countLeading(logs, (log) => log.LogMs < endMs),
  );
}

/**
 * 49 CFR 395.8(d)(2) asks for the miles driven today. A log measures its way up to the next one: where a day ends in
 * between, each day has its part.
 */
function metersDriven({ logs, endMs }: Recorded, day: TimeRange): number {
  // Begins with the last log before the day, because its way may reach into it.
  let index = Math.max(0, countLeading(logs, (log) => log.LogMs < day.startMs) - 1);
  // A later part of a cut drive has no distance of its own, so this goes back to the log that
  // holds the distance of the whole.
  while (isPartOfDrive(logs[index]) && isDrivingLog(logs[index - 1])) index -= 1;
  let meters = 0;
  while (index < logs.length) {
    const log = logs[index];
    if (!log || log.LogMs >= day.endMs) break;
    const firstIndex = index;
    // The end is at least one log further on, so the loop moves forward each time, and the parts
    // of a way aren't measured again on their own.
    index = findEndOfWay(logs, index);
    // The last way has no log after it and runs to the end of the record.
    const wayEndMs = logs[index]?.LogMs ?? endMs;
    const metersUntil = (ms: number) => metersOfWayUntil(ms, log, logs.slice(firstIndex + 1, index), wayEndMs);
    // The difference of two totals measured from the start of the way. As both days round the same
    // total at midnight, their parts add up to the whole: 100 km driven evenly from 22:00 to 02:00
    // give 50 to each. A way that ended before the day gives zero.
    meters += metersUntil(day.endMs) - metersUntil(day.startMs);
  }
  return meters;
}

/** By the odometer where the device has read it on the way, as it does hourly, and by time between two readings. */
function metersOfWayUntil(ms: number, log: EngineLog, onTheWay: readonly EngineLog[], endMs: number): number {
  const { GpsDistanceMeters, OdometerMeters, VehicleId } = log;
  let [beforeMs, before] = [log.LogMs, 0];
  if (ms <= beforeMs) return 0;
  if (ms >= endMs) return Math.round(GpsDistanceMeters);
  // Without a usable reading, the whole way is one span from zero to its full distance. Each
  // reading then narrows the span around the instant asked for.
  let [afterMs, after] = [endMs, GpsDistanceMeters];
  for (const mark of onTheWay) {
    // Skips a reading that can't be compared: no reading at the start, another vehicle, or a value
    // below what was already reached, which also covers a reading of zero. So the distance never
    // runs backwards.
    if (!OdometerMeters || mark.VehicleId !== VehicleId || mark.OdometerMeters < OdometerMeters + before) continue;
    // The odometer may show more than the distance of the way; the cap keeps each part within the
    // whole.
    const meters = Math.min(GpsDistanceMeters, mark.OdometerMeters - OdometerMeters);
    if (mark.LogMs > ms) {
      [afterMs, after] = [mark.LogMs, meters];
      break;
    }
    [beforeMs, before] = [mark.LogMs, meters];
  }
  // With 40 km after 60 minutes and 100 km after 120, minute 90 gives 40 + 60 * 30 / 60 = 70 km.
  // The divisor is above zero, as the span begins no later than the instant and ends after it.
  return Math.round(before + ((after - before) * (ms - beforeMs)) / (afterMs - beforeMs));
}

/**
 * An edit that cuts a drive leaves the whole way with its first part, also where it makes a yard move of some minutes.
 * Driving that was edited to off duty ended with its own log: the rest after it may go on for days.
 */
function findEndOfWay(logs: readonly EngineLog[], index: number): number {
  let endIndex = index + 1;
  // The end moves only when the first log's state returns. In drive, yard move, drive, yard move,
  // all later ones without distance, the way ends after the second drive; the last yard move stays
  // outside.
  for (let i = endIndex; isPartOfDrive(logs[i]); i += 1) if (logs[i]?.State === logs[index]?.State) endIndex = i + 1;
  return endIndex;
}

function isPartOfDrive(log: EngineLog | undefined): boolean {
  // False for a missing log, which stops the loops at both ends of the list.
  return log?.GpsDistanceMeters === 0 && isDrivingLog(log);
}

function isDrivingLog(log: EngineLog | undefined): boolean {
  return log !== undefined && DRIVING_STATES.includes(log.State);
}

function vehicleOdometers(logs: readonly EngineLog[]): readonly VehicleOdometer[] {
  const vehicles = new Map<number, VehicleOdometer>();
  for (const { VehicleId, OdometerMeters } of logs) {
    if (VehicleId === 0) continue;
    // A reading of zero counts as missing: 0, 500, 0, 620 give a start of 500 and an end of 620. A
    // vehicle keeps the place of its first log in the list.
    const { StartOdometer = 0, EndOdometer = 0 } = vehicles.get(VehicleId) ?? {};
    vehicles.set(VehicleId, {
      VehicleId,
      StartOdometer: StartOdometer || OdometerMeters,
      EndOdometer: OdometerMeters || EndOdometer,
    });
  }
  return [...vehicles.values()];
}

function recapOf(
  dayIndex: number,
  {
    days,
    work,
    endMs,
    lastShift,
  }: { days: readonly HosDay[]; work: Tally; endMs: number; lastShift: ShiftRecord | undefined },
  { cycle, shifts }: Verdict,
): Recap {
  // Counts recorded work, and for today only up to the end of the record. A missing day counts as
  // zero.
  const workedOn = (day: HosDay | undefined) => (day ? totalBetween(work, day.startMs, Math.min(day.endMs, endMs)) : 0);
  // Latest day first. The index has to be at least DAYS_LOOKED_BACK, since slice would take a
  // negative start from the end of the list. The last total below leaves out the oldest of these
  // days, so that with today it spans DAYS_LOOKED_BACK days.
  const before = days
    .slice(dayIndex - DAYS_LOOKED_BACK, dayIndex)
    .reverse()
    .map(workedOn);
  const today = workedOn(days[dayIndex]);
  // Uses the work that the rules count, so it can differ from a sum of the recorded days.
  const inCycle = cycle.workedAt(dayIndex, endMs);
  // A shift's record starts with its first work, which may come later than the shift itself, so
  // the match is the latest shift that began by then. Without a shift in the day nothing matches.
  const { baseMs = 0 } = shifts.findLast(({ startMs }) => lastShift && startMs <= lastShift.StartMs) ?? {};
  return {
    DurationWorkedToday: today,
    DurationWorkedInThisShift: lastShift ? totalBetween(work, baseMs, Math.min(lastShift.EndMs, endMs)) : 0,
    TimeWorkedPerDayForPastNDays: before,
    TotalDurationAvailableInThisCycle: Math.max(0, cycle.limitMs - inCycle),
    TotalDurationWorkedInThisCycle: inCycle,
    TotalDurationWorkedLastFourteenDays: before.slice(0, -1).reduce((sumMs, workedMs) => sumMs + workedMs, today),
  };
}

/** The shifts that overlap the day, each from its first to its last work, with the exemptions claimed for them. */
function shiftRecords(verdict: Verdict, day: HosDay, days: readonly HosDay[]): readonly ShiftRecord[] {
  const { line, shifts, claims, rules } = verdict;
  const records: ShiftRecord[] = [];
  shifts.forEach((shift, index) => {
    if (!timeRangesOverlap(shift, day)) return;
    const work = partsBetween(line.work, shift.startMs, shift.endMs);
    // Undefined for a shift without work, which is then left out.
    const startMs = work[0]?.startMs;
    const isRunning = index === shifts.length - 1;
    // The last shift may still go on, so it is shown up to the end of the day in which the time
    // line ends.
    const endMs = isRunning ? days.find((other) => other.endMs > line.endMs)?.endMs : work.at(-1)?.endMs;
    // The shift can touch the day while its work doesn't, so the narrower range is checked again.
    if (startMs === undefined || endMs === undefined || startMs >= day.endMs || endMs <= day.startMs) return;
    // A claim made in the rest after a shift still belongs to that shift, until the next one
    // starts.
    const nextMs = shifts[index + 1]?.startMs ?? Number.POSITIVE_INFINITY;
    const own = claims.filter(({ atMs }) => atMs >= shift.startMs && atMs < nextMs);
    // A claim that the shift didn't accept is still listed, but with no extra time.
    const exemptions = own.map((claim) => shiftExemption(claim, verdict, shift.claims.includes(claim)));
    if (day.chart?.UtilityExemptionEnabled && rules.shift.Exemptions?.[ExemptionTypeUtility]) {
      // The chart's mark isn't a claim, so one is made up for the list, at the start of the day
      // and without a driver or organisation.
      const ofDay = { typeId: ExemptionTypeUtility, atMs: day.startMs, driverId: 0, orgId: 0 };
      exemptions.push(shiftExemption(ofDay, verdict, false));
    }
    records.push({
      StartMs: startMs,
      EndMs: endMs,
      Exemptions: exemptions,
      Violations: [],
      ExtraChargeAvailableMs: 0,
      BigDayClaimedInCycleTimeMs: bigDayClaimedAt(own, startMs, verdict),
    });
  });
  return records;
}

function shiftExemption(claim: Claim, { rules }: Verdict, isCounting: boolean): ShiftExemption {
  const setting = rules.shift.Exemptions?.[claim.typeId];
  // The larger of the two changes, as both lengthen the same shift: 2 hours each give 2, not 4.
  const hours = setting && isCounting ? Math.max(setting.MaxDriveHoursChange, setting.MaxShiftHoursChange) : 0;
  return {
    DriverId: claim.driverId,
    OrgId: claim.orgId,
    ClaimedForMs: claim.atMs,
    ExemptionType: claim.typeId,
    ExemptionTypeId: claim.typeId,
    ExtraTimeAvailableInMs: hours * MILLISECONDS_IN_HOUR,
  };
}

/** The shift's own 16-hour day, else the latest other one of the same cycle. */
function bigDayClaimedAt(own: readonly Claim[], startMs: number, { claims, isSameBigDayCycle }: Verdict): number {
  const isBigDay = ({ typeId }: Claim) => typeId === ExemptionTypeBigDay;
  const claim =
    own.find(isBigDay) ?? claims.findLast((other) => isBigDay(other) && isSameBigDayCycle(other.atMs, startMs));
  // Zero stands for no such claim.
  return claim?.atMs ?? 0;
}
