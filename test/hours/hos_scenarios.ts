/**
 * Drivers' logs and the clocks that follow from them in a few readable lines, for tests:
 *
 *     zone   America/Chicago
 *     rules  default US70
 *     log    2025-03-04: 06:00 ON, 06:30 D
 *     now    2025-03-04 10:30: drive 7:00, shift 9:30, break 4:00, cycle 65:30, tomorrow 65:30
 *     violation 2: 2025-03-04 18:00 to 2025-03-04 19:00
 *
 * Times are local, a `log` line may name a range of dates, `also` names members of the summary or of the day's record.
 * Further lines: `claim 0 at 2025-03-04 08:00` (an exemption's type), `switch CS2 at 2025-03-23 07:30` (the ruleset that
 * succeeds the first), `team 2025-03-04 06:00 to 2025-03-05 12:00` (a co-driver).
 */
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { hosCalendar } from '#hos_engine/hos_calendar.ts';
import { logsDetailedHistory } from '#hos_engine/hos_engine.ts';
import type {
  EngineArguments,
  EngineCertification,
  EngineCodriverRecord,
  EngineExemptionClaim,
  EngineFlags,
  EngineLog,
  EngineMetadata,
  EngineRuleset,
  LogsDetailedHistoryResult,
} from '#hos_engine/hos_engine_types.ts';
import { AlertTypes } from '#hos_rules/alert_constants.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

/** By the names that they have in a log. */
export const statusesByName: Readonly<Record<string, number>> = {
  OFF: DutyStatusId.OffDuty,
  SB: DutyStatusId.SleeperBerth,
  D: DutyStatusId.Driving,
  ON: DutyStatusId.OnDuty,
  YM: DutyStatusId.YardMove,
  PC: DutyStatusId.PersonalConveyance,
  WT: DutyStatusId.WaitingTime,
};

/**
 * `rules` and `switch` lines find a ruleset here by its key. Each entry gives only what differs
 * from the defaults in sampleRuleset, so changing a default changes the entries that don't name
 * it.
 */
export const sampleRulesets = {
  US70: sampleRuleset({}),
  US60: sampleRuleset({ Cycle: 1 }),
  HAUL70: sampleRuleset({ Shift: 2, UsShortHaulRulesetType: 2 }),
  BUS70: sampleRuleset({ Shift: 200, Restbreak: 3 }),
  AKBUS70: sampleRuleset({ Shift: 202, Cycle: 201, Restbreak: 3 }),
  TX70: sampleRuleset({ Shift: 4300, Cycle: 4300 }),
  CA80: sampleRuleset({ Shift: 502, Cycle: 500, Restbreak: 4 }),
  FL70: sampleRuleset({ Shift: 900, Cycle: 901, Restbreak: 3 }),
  CS1: sampleRuleset({ Shift: 10000, Cycle: 10000, Restart: 4, Restbreak: 3, DailyOffDuty: 1 }),
  CS2: sampleRuleset({ Shift: 10000, Cycle: 10001, Restart: 4, Restbreak: 3, DailyOffDuty: 1 }),
  CN1: sampleRuleset({ Shift: 10001, Cycle: 10002, Restart: 4, Restbreak: 3, DailyOffDuty: 2 }),
} as const satisfies Record<string, EngineRuleset>;

const noFlags: EngineFlags = {
  SubOneMinuteSegmentFilterDisabled: false,
  DailyOffDutyRuleEnabled: false,
  UseRuleRangesV1: false,
  ShouldDeprecateRuleRangesLegacy: false,
  USShortHaulEnabled: false,
  USShortHaulAutoRerunEnabled: false,
  MobileIndependentDriveShiftClocks: false,
  CanadaHOSHistoricRulesetsEnabled: false,
  ShowDriverHosLogCycle: false,
  HasReturnToIntrastateAfterCycleResetEnabled: false,
  DriverCanOnlyClaimBigDayExemptionOncePerCycle: false,
  ShiftBasedBigDayExemption: false,
  CaliforniaMealbreakEnabled: false,
  CanadaCycle2RuleEnabled: false,
  Canada24HourBreakEnabled: false,
  SplitSleeperRulesEngineEnabled: false,
  AddNonCoreHoursToDailyNonResetHoursEnabled: false,
};

/** What a test gives beside the log; the rest is filled in. */
export interface SampleDriver {
  readonly zone?: string;
  readonly rulesets?: readonly EngineRuleset[];
  readonly flags?: Partial<EngineFlags>;
  /**
   * The types of this and the next three members are taken by position from the engine's argument
   * tuple, in the order in which sampleArguments returns them.
   */
  readonly certifications?: EngineArguments[2];
  readonly exemptionClaims?: EngineArguments[3];
  readonly operatingZoneChanges?: EngineArguments[4];
  readonly codrivers?: EngineArguments[5];
  /**
   * Spread last over the metadata, so FeatureFlags given here replaces the merged flags as a whole
   * instead of adding to them.
   */
  readonly metadata?: Partial<EngineMetadata>;
}

/**
 * The engine's window ends at nowMs and reaches back 38 times 24 hours. Lists that the test leaves
 * out are empty, and the ruleset is then US70.
 */
export function sampleArguments(logs: readonly EngineLog[], nowMs: number, driver: SampleDriver = {}): EngineArguments {
  const metadata: EngineMetadata = {
    Timezone: driver.zone ?? 'America/Chicago',
    DayStartHour: 0,
    StartMs: nowMs - 38 * MILLISECONDS_IN_DAY,
    EndMs: nowMs,
    TimeNow: nowMs,
    DriverAutoDutyEnabled: false,
    UseBackendGeneratedHos: false,
    FeatureFlags: { ...noFlags, ...driver.flags },
    ...driver.metadata,
  };
  const { certifications = [], exemptionClaims = [], operatingZoneChanges = [], codrivers = [] } = driver;
  const { rulesets = [sampleRulesets.US70] } = driver;
  return [logs, rulesets, certifications, exemptionClaims, operatingZoneChanges, codrivers, metadata];
}

export function sampleLog(LogMs: number, State: number, further: Partial<EngineLog> = {}): EngineLog {
  return {
    LogMs,
    State,
    LogType: 0,
    VehicleId: 0,
    Location: '-',
    GeoState: '',
    Lat: 0,
    Lng: 0,
    Address: '',
    GpsDistanceMeters: 0,
    OdometerMeters: 0,
    ...further,
  };
}

/** The chart of a day of 24 hours. */
export function sampleChart(StartMs: number, differences: Partial<EngineCertification>): EngineCertification {
  // The end is a fixed 24 hours after the start; a local day of 23 or 25 hours needs its own EndMs
  // in `differences`.
  return {
    StartMs,
    EndMs: StartMs + MILLISECONDS_IN_DAY,
    Submitted: false,
    SubmittedAtMs: null,
    Timezone: '',
    ShippingDocs: '',
    TrailerName: '',
    BigDayEnabled: false,
    AdverseWeatherEnabled: false,
    DeferOffDutyEnabled: false,
    CanadaAdverseDrivingEnabled: false,
    UtilityExemptionEnabled: false,
    UsShortHaulLocationEligible: true,
    UsShortHaulRulesetType: 0,
    HasDriverClaimedUsShortHaul: true,
    DeferOffDutyMs: null,
    ...differences,
  };
}

export function sampleClaim(ExemptionTypeId: number, atMs: number): EngineExemptionClaim {
  return { ExemptionTypeId, AppliesAtMs: atMs, ClientCreatedAtMs: atMs, DriverId: 1, OrgId: 1, Remark: '', Uuid: '' };
}

export function sampleCodriver(StartMs: number, EndMs: number): EngineCodriverRecord {
  return { CodriverId: 2, StartMs, EndMs, Username: 'eli', Name: 'Eli' };
}

export function sampleRuleset(differences: Partial<EngineRuleset>): EngineRuleset {
  return {
    GroupId: 1,
    Name: '',
    BoundingUsState: '',
    Cycle: 2,
    Shift: 1,
    Restart: 1,
    Restbreak: 1,
    DailyOffDuty: 0,
    DriverId: 0,
    UsShortHaulRulesetType: 0,
    CreatedAtMs: 0,
    Deleted: false,
    ...differences,
  };
}

/** '2025-03-04 10:30' in a zone. */
export function instantOf(text: string, zone = 'America/Chicago'): number {
  const [date = '', time = '00:00'] = text.trim().split(' ');
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  // The hour goes in as the hour at which the calendar's days start, so startOf yields that local
  // hour itself and only the minutes are added. Hours added to midnight would be off after a clock
  // change. A bare date parses as midnight UTC, so the division gives a whole day number:
  // 2025-03-04 is day 20151.
  return hosCalendar(zone, hours).startOf(Date.parse(date) / MILLISECONDS_IN_DAY) + minutes * MILLISECONDS_IN_MINUTE;
}

/** '2025-03-17..2025-03-23: 06:00 ON, 07:00 D': the same entries on each date. */
export function parseLog(text: string, zone?: string): readonly EngineLog[] {
  // The separator includes the space, so the colon in 06:00 doesn't split the line.
  const [dates = '', entries = ''] = splitOnce(text, ': ');
  const [first = '', last = first] = dates.split('..');
  const logs: EngineLog[] = [];
  // Both dates are midnight UTC, where a step of 24 hours lands on the next date whatever the zone
  // does. The last date is included.
  for (let day = Date.parse(first); day <= Date.parse(last); day += MILLISECONDS_IN_DAY) {
    const date = new Date(day).toISOString().slice(0, 10);
    for (const entry of entries.split(',')) {
      const [time = '', status = ''] = entry.trim().split(' ');
      const state = statusesByName[status];
      // A mistyped status stops the test here; a dropped entry would silently lengthen the status
      // before it.
      if (state === undefined) throw new Error(`unknown status in "${entry}"`);
      logs.push(sampleLog(instantOf(`${date} ${time}`, zone), state));
    }
  }
  return logs;
}

/** The `now`, `also` and `violation` lines that a scenario states, and those that the engine's answer gives. */
export function runScenario(text: string): { stated: string; answered: string } {
  const lines = text
    .trim()
    .split('\n')
    .map((line) => splitOnce(line.trim(), ' '));
  const all = (keyword: string) => lines.filter(([key]) => key === keyword).map(([, rest = '']) => rest.trim());
  const zone = all('zone')[0] ?? '';
  const dated = (keyword: string) =>
    all(keyword)
      .map((line) => splitOnce(line, ' at '))
      .map(([name = '', at = '']) => ({ name, atMs: instantOf(at, zone) }));
  // The rulesets of the `rules` line come first, then those of `switch` lines as copies that carry
  // the time of the switch, so the shared samples stay unchanged.
  const rulesets = [
    ...(all('rules')[0] ?? '').replace('default ', '').split(', ').map(rulesetNamed),
    ...dated('switch').map(({ name, atMs }) => ({ ...rulesetNamed(name), CreatedAtMs: atMs })),
  ];
  const exemptionClaims = dated('claim').map(({ name, atMs }) => sampleClaim(Number(name), atMs));
  const codrivers = all('team').map((line) => {
    const [startMs = 0, endMs = 0] = line.split(' to ').map((at) => instantOf(at, zone));
    return sampleCodriver(startMs, endMs);
  });
  // A `flags` line lists names separated by commas, each of which is turned on; none can be turned
  // off this way.
  const flags = Object.fromEntries((all('flags')[0] ?? '').split(', ').map((flag) => [flag, true]));
  // Every `now` gets the whole log, including entries later than itself.
  const logs = all('log').flatMap((log) => parseLog(log, zone));
  const stated: string[] = [];
  const answered: string[] = [];
  let result: LogsDetailedHistoryResult | undefined;
  // Violations come last in the answer to a `now`: they are written when the next `now` begins or
  // the text ends. A scenario has to state them after its `also` lines, or the two texts differ in
  // order. Clearing the result keeps them from being written twice.
  const close = () => {
    if (result) answered.push(...violationLines(result, zone));
    result = undefined;
  };
  for (const [keyword = '', rest = ''] of lines) {
    if (!['now', 'also', 'violation'].includes(keyword)) continue;
    stated.push(`${keyword} ${rest.trim()}`);
    if (keyword === 'now') {
      close();
      // "2025-03-04 10:30" has 16 characters; the clocks stated after it are cut off and computed
      // anew.
      const at = rest.trim().slice(0, 16);
      result = logsDetailedHistory(
        ...sampleArguments(logs, instantOf(at, zone), { zone, rulesets, flags, exemptionClaims, codrivers }),
      );
      answered.push(`now ${at}: ${clocksOf(result)}`);
    } else if (keyword === 'also' && result) {
      // The stated line is passed for its names only; the values come from the engine.
      answered.push(`also ${membersOf(result, rest)}`);
    }
  }
  close();
  return { stated: stated.join('\n'), answered: answered.join('\n') };
}

/** '7:00', or -1 as it is. */
export function formatHours(ms: number): string {
  // Negative values stay in raw milliseconds, so a marker such as -1 remains visible.
  if (ms < 0) return String(ms);
  // Seconds are dropped, not rounded: 6:59:59 gives 6:59. Hours don't wrap at 24: 235,800,000 ms
  // are 3930 minutes and give 65:30.
  const minutes = Math.floor(ms / MILLISECONDS_IN_MINUTE);
  return `${Math.floor(minutes / 60)}:${String(minutes % 60).padStart(2, '0')}`;
}

function rulesetNamed(name: string): EngineRuleset {
  const found = Object.entries(sampleRulesets).find(([key]) => key === name);
  if (!found) throw new Error(`unknown ruleset "${name}"`);
  return found[1];
}

function clocksOf({ Summary, Err }: LogsDetailedHistoryResult): string {
  // An error message takes the place of the clocks, so a scenario can state a failure in its `now`
  // line.
  if (!Summary) return Err?.message ?? 'no answer';
  // Names and order here are the format of the `now` lines; a change breaks the scenarios that
  // state them.
  const clocks = {
    drive: Summary.DriveRemainingMs,
    shift: Summary.ShiftRemainingMs,
    break: Summary.TimeUntilBreakMs,
    cycle: Summary.CycleRemainingMs,
    tomorrow: Summary.CycleTomorrowMs,
  };
  return Object.entries(clocks)
    .map(([name, ms]) => `${name} ${formatHours(ms)}`)
    .join(', ');
}

function membersOf({ Summary, Detail }: LogsDetailedHistoryResult, stated: string): string {
  // The last entry of Detail and the summary in one object; where both have a name, the summary's
  // value wins.
  const members = { ...Detail?.at(-1), ...Summary };
  // "ShiftRemainingMs 9:30" gives the name ShiftRemainingMs; the stated value is ignored.
  const names = stated.split(',').map((member) => member.trim().split(' ')[0] ?? '');
  return names
    .map((name) => {
      // A name that neither holds prints undefined, or NaN:NaN if it ends in Ms, so a misspelling
      // shows as a difference.
      const value = Object.entries(members).find(([key]) => key === name)?.[1];
      return `${name} ${name.endsWith('Ms') ? formatHours(Number(value)) : String(value)}`;
    })
    .join(', ');
}

function violationLines({ Detail }: LogsDetailedHistoryResult, zone: string): readonly string[] {
  // Alerts about unsubmitted logs are left out, so scenarios don't have to state them.
  const alerts = (Detail ?? []).flatMap((day) => day.Alerts).filter(({ Type }) => Type !== AlertTypes.UNSUBMITTED_LOGS);
  // One line for each type, in numeric order; the default sort compares as text and would put 10
  // before 2.
  const types = [...new Set(alerts.map(({ Type }) => Type))].sort((a, b) => a - b);
  return types.map((type) => {
    const ranges = alerts.filter(({ Type }) => Type === type).flatMap(({ AlertRanges }) => AlertRanges);
    const written = ranges.map(({ StartMs, EndMs }) => `${localTime(StartMs, zone)} to ${localTime(EndMs, zone)}`);
    return `violation ${type}: ${written.join(', ')}`;
  });
}

function localTime(ms: number, zone: string): string {
  const calendar = hosCalendar(zone, 0);
  const day = calendar.dayAt(ms);
  const timeMs = ms - calendar.startOf(day);
  // formatHours writes 7:05, with no leading zero; its last two characters are the minutes, and
  // the hour is padded here to give 07:05.
  const time = `${String(Math.floor(timeMs / MILLISECONDS_IN_HOUR)).padStart(2, '0')}:${formatHours(timeMs).slice(-2)}`;
  // The day number is turned back into a date in UTC, as instantOf made it, so the zone can't
  // shift it.
  return `${new Date(day * MILLISECONDS_IN_DAY).toISOString().slice(0, 10)} ${time}`;
}

function splitOnce(text: string, separator: string): readonly string[] {
  const index = text.indexOf(separator);
  // Without the separator the array has one element, which is why callers give defaults to the
  // second.
  return index < 0 ? [text] : [text.slice(0, index), text.slice(index + separator.length)];
}
