/**
 * Which ruleset governs when. The app makes the same choice from the same list for its dials, so the classes and their
 * order are its own.
 */
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import type { HosCalendar } from '#hos_engine/hos_calendar.ts';
import type {
  EngineFlags,
  EngineLog,
  EngineOperatingZoneChange,
  EngineRuleset,
  RuleRange,
} from '#hos_engine/hos_engine_types.ts';
import type { RuleCodes } from '#hos_engine/rules_in_force.ts';
import { cycleInForce, fallbackCodes, rulesInForce } from '#hos_engine/rules_in_force.ts';
import type { TimeLine } from '#hos_engine/time_line.ts';
import { CanadaNorth, CanadaSouth, CanadianProvinces } from '#hos_rules/jurisdiction_constants.ts';

/** Where the last range ends: the largest whole number that is exact. */
export const END_OF_TIME_MS = Number.MAX_SAFE_INTEGER;

export interface GovernedStretch extends TimeRange {
  /** '' is the default ruleset. */
  readonly geoState: string;
  readonly codes: RuleCodes;
  /** The ruleset with those that it succeeded and that succeed it, oldest first; empty where no history is kept. */
  readonly history: readonly EngineRuleset[];
  /** What takes the default's place on short-haul days. */
  readonly shortHaul: ShortHaulRuleset | undefined;
}

export interface ShortHaulRuleset {
  readonly type: number;
  readonly codes: RuleCodes;
}

interface Choice extends TimeRange {
  readonly byDefault: RuleCodes;
  readonly shortHaul: ShortHaulRuleset | undefined;
  readonly byState: ReadonlyMap<string, EngineRuleset>;
}

interface Stay extends TimeRange {
  /** A US state, 'CS', 'CN' or another code; '' while no log has told. */
  readonly jurisdiction: string;
}

const DRIVER_ACTION_PENDING = 1;
const DRIVER_ACTION_ACCEPTED = 2;
const NORTHERN_PARALLEL = 60;
/** Cycles of the drivers' own default rulesets are the federal ones, which are below this. */
const FIRST_STATE_CYCLE = 100;

export function governedStretches({
  logs,
  rulesets,
  zoneChanges,
  calendar,
  line,
  flags,
}: {
  /** In order of time. */
  logs: readonly EngineLog[];
  rulesets: readonly EngineRuleset[];
  zoneChanges: readonly EngineOperatingZoneChange[];
  calendar: HosCalendar;
  line: TimeLine;
  flags: EngineFlags;
}): readonly GovernedStretch[] {
  const histories = flags.CanadaHOSHistoricRulesetsEnabled ? historiesOf(rulesets) : undefined;
  const choices = choicesOverTime(rulesets, histories);
  const stretches: GovernedStretch[] = [];
  const add = (startMs: number, endMs: number, choice: Choice, own?: EngineRuleset) => {
    if (startMs >= endMs) return;
    const geoState = own?.BoundingUsState ?? '';
    const shortHaul = own ? undefined : choice.shortHaul;
    const codes = own ?? choice.byDefault;
    const history = histories?.find((succession) => succession.some((ruleset) => ruleset === codes)) ?? [];
    stretches.push({ startMs, endMs, geoState, codes, history, shortHaul });
  };
  for (const stay of staysByJurisdiction(logs, zoneChanges)) {
    for (const choice of choices) {
      const startMs = Math.max(stay.startMs, choice.startMs);
      const endMs = Math.min(stay.endMs, choice.endMs);
      if (startMs >= endMs) continue;
      const own = choice.byState.get(stay.jurisdiction);
      const ownFromMs = own ? stateRulesReturnAt(stay, choice, { calendar, line, flags }) : endMs;
      add(startMs, Math.min(endMs, ownFromMs), choice);
      add(Math.max(startMs, ownFromMs), endMs, choice, own);
    }
  }
  return stretches;
}

export function ruleRanges(
  stretches: readonly (TimeRange & { readonly geoState: string; readonly shortHaulType: number })[],
): readonly RuleRange[] {
  const ranges: RuleRange[] = [];
  for (const { startMs, endMs, geoState, shortHaulType } of stretches) {
    const last = ranges.at(-1);
    if (last?.Key.GeoState === geoState && last.Key.UsShortHaulRulesetType === shortHaulType) {
      ranges[ranges.length - 1] = { ...last, EndMs: endMs };
    } else {
      const Key = { GeoState: geoState, UsShortHaulRulesetType: shortHaulType };
      ranges.push({ StartMs: startMs, EndMs: endMs, Key });
    }
  }
  return ranges;
}

/**
 * After an interstate trip the federal rules go on for the 7 or 8 days of the cycle (guidance to 49 CFR 390.3), or, for
 * carriers that read it so, until the cycle has restarted.
 */
function stateRulesReturnAt(
  stay: Stay,
  { byDefault }: Choice,
  { calendar, line, flags }: { calendar: HosCalendar; line: TimeLine; flags: EngineFlags },
): number {
  const isFirst = stay.startMs === 0;
  if (isFirst || stay.jurisdiction === CanadaSouth || stay.jurisdiction === CanadaNorth) return stay.startMs;
  const cycleDays = cycleInForce(byDefault.Cycle).MaxDays;
  const isTooShort = stay.endMs - stay.startMs < (cycleDays - 1) * MILLISECONDS_IN_DAY - 2 * MILLISECONDS_IN_HOUR;
  // A look-up for each of hundreds of border crossings would cost more than the rest of the calculation.
  const afterDaysMs = isTooShort ? END_OF_TIME_MS : calendar.startOf(calendar.dayAt(stay.startMs) + cycleDays);
  if (!flags.HasReturnToIntrastateAfterCycleResetEnabled) return afterDaysMs;
  const { restartMs } = rulesInForce(byDefault, stay.startMs, flags);
  const restart = line.rests.find(
    (rest) => rest.endMs - rest.startMs >= restartMs && rest.startMs + restartMs > stay.startMs,
  );
  return restart ? Math.min(afterDaysMs, restart.startMs + restartMs) : afterDaysMs;
}

function staysByJurisdiction(
  logs: readonly EngineLog[],
  zoneChanges: readonly EngineOperatingZoneChange[],
): readonly Stay[] {
  const visits = visitsIn(logs);
  const arrivals: Arrival[] = [];
  for (const [index, { firstMs, jurisdiction }] of visits.entries()) {
    const visit = { startMs: index === 0 ? 0 : firstMs, jurisdiction };
    const arrival = jurisdiction === CanadaNorth ? northernArrival(visit, index, visits, zoneChanges) : visit;
    if (arrival.startMs > 0 && index === 0) arrivals.push({ startMs: 0, jurisdiction: CanadaSouth });
    if (arrival.jurisdiction !== arrivals.at(-1)?.jurisdiction) arrivals.push(arrival);
  }
  if (arrivals.length === 0) arrivals.push({ startMs: 0, jurisdiction: '' });
  return arrivals.map((arrival, index) => ({ ...arrival, endMs: arrivals[index + 1]?.startMs ?? END_OF_TIME_MS }));
}

type Arrival = Pick<Stay, 'startMs' | 'jurisdiction'>;

/** Logs in a row that tell of one jurisdiction. */
interface Visit {
  readonly jurisdiction: string;
  readonly firstMs: number;
  readonly lastMs: number;
}

function visitsIn(logs: readonly EngineLog[]): readonly Visit[] {
  const visits: Visit[] = [];
  for (const log of logs) {
    const jurisdiction = jurisdictionOf(log);
    if (jurisdiction === '') continue;
    const last = visits.at(-1);
    if (last?.jurisdiction === jurisdiction) visits[visits.length - 1] = { ...last, lastMs: log.LogMs };
    else visits.push({ jurisdiction, firstMs: log.LogMs, lastMs: log.LogMs });
  }
  return visits;
}

/**
 * The southern rules are the stricter ones: a driver who comes from there and is asked keeps them until he accepts the
 * northern ones. His answer is for the whole visit: the log that he was asked about need not be its first one any more,
 * once a device's marks have arrived late.
 */
function northernArrival(
  visit: Arrival,
  index: number,
  visits: readonly Visit[],
  zoneChanges: readonly EngineOperatingZoneChange[],
): Arrival {
  const before = visits[index - 1];
  if (before && before.jurisdiction !== CanadaSouth) return visit;
  const untilMs = visits[index + 1]?.firstMs ?? END_OF_TIME_MS;
  const changes = zoneChanges.filter((change) => change.OperatingZoneChangedAtMs < untilMs);
  // 0 is no latitude.
  const isWayBack = ({ LocLatitude: latitude }: EngineOperatingZoneChange) =>
    latitude !== 0 && latitude <= NORTHERN_PARALLEL;
  const fromMs =
    before?.lastMs ?? Math.max(-1, ...changes.filter(isWayBack).map((change) => change.OperatingZoneChangedAtMs));
  const asked = changes.filter((change) => !isWayBack(change) && change.OperatingZoneChangedAtMs > fromMs);
  if (asked.length === 0) return visit;
  const [answer] = asked
    .filter((change) => change.DriverAction !== DRIVER_ACTION_PENDING)
    .sort((a, b) => b.PromptConfirmedAtMs - a.PromptConfirmedAtMs);
  const confirmedMs = answer?.PromptConfirmedAtMs ?? 0;
  const startMs = confirmedMs > (visits[index]?.firstMs ?? 0) ? confirmedMs : visit.startMs;
  // A visit to the north that ended before the driver accepted the change never counted.
  const isAccepted = answer?.DriverAction === DRIVER_ACTION_ACCEPTED && startMs < untilMs;
  return isAccepted ? { ...visit, startMs } : { ...visit, jurisdiction: CanadaSouth };
}

function jurisdictionOf({ GeoState, Lat }: EngineLog): string {
  const code = GeoState.trim();
  if (!CanadianProvinces.includes(code)) return code;
  return Lat > NORTHERN_PARALLEL ? CanadaNorth : CanadaSouth;
}

type Histories = readonly (readonly EngineRuleset[])[];

function historiesOf(rulesets: readonly EngineRuleset[]): Histories {
  const successions = new Map<string, EngineRuleset[]>();
  for (const ruleset of rulesets) {
    const key = `${ruleset.BoundingUsState} ${ruleset.DriverId} ${ruleset.UsShortHaulRulesetType ?? 0}`;
    successions.set(key, [...(successions.get(key) ?? []), ruleset]);
  }
  return [...successions.values()].map((succession) => succession.sort((a, b) => a.CreatedAtMs - b.CreatedAtMs));
}

function choicesOverTime(rulesets: readonly EngineRuleset[], histories: Histories | undefined): readonly Choice[] {
  if (!histories) {
    return [
      choose(
        rulesets.filter((ruleset) => !ruleset.Deleted),
        { startMs: 0, endMs: END_OF_TIME_MS },
      ),
    ];
  }
  const changesMs = rulesets.map((ruleset) => ruleset.CreatedAtMs).filter((ms) => ms > 0);
  const startsMs = [...new Set([0, ...changesMs])].sort((a, b) => a - b);
  return startsMs.map((startMs, index) => {
    const governing = new Set(histories.map((succession) => governingAt(succession, startMs)));
    return choose(
      // In the order of the list, in which the last of a class counts.
      rulesets.filter((ruleset) => governing.has(ruleset)),
      { startMs, endMs: startsMs[index + 1] ?? END_OF_TIME_MS },
    );
  });
}

/**
 * The ruleset that was created last by then. The first one also governs before its creation, a deleted one only until
 * its successor's.
 */
export function governingAt(succession: readonly EngineRuleset[], ms: number): EngineRuleset | undefined {
  return succession.findLast((ruleset, index) => {
    const isCreated = index === 0 || ruleset.CreatedAtMs <= ms;
    const successor = succession[index + 1];
    return isCreated && (!ruleset.Deleted || (successor !== undefined && ms < successor.CreatedAtMs));
  });
}

function choose(rulesets: readonly EngineRuleset[], range: TimeRange): Choice {
  let ofShortHaul: EngineRuleset | undefined;
  let ofDriver: EngineRuleset | undefined;
  let ofGroup: EngineRuleset | undefined;
  const byState = new Map<string, EngineRuleset>();
  for (const ruleset of rulesets) {
    if (ruleset.UsShortHaulRulesetType) ofShortHaul = ruleset;
    else if (ruleset.DriverId && ruleset.Cycle < FIRST_STATE_CYCLE) ofDriver = ruleset;
    else if (ruleset.BoundingUsState === '' && !ruleset.DriverId) ofGroup = ruleset;
    if (ruleset.BoundingUsState !== '') byState.set(ruleset.BoundingUsState, ruleset);
  }
  // Without another default the app shows the cycle of the short-haul ruleset.
  const { Cycle, Restart } = ofShortHaul ?? fallbackCodes;
  const byDefault = ofDriver ?? ofGroup ?? { ...fallbackCodes, Cycle, Restart };
  const shortHaul = ofShortHaul && {
    type: ofShortHaul.UsShortHaulRulesetType ?? 0,
    codes: { ...ofShortHaul, Cycle: byDefault.Cycle, Restart: byDefault.Restart },
  };
  return { ...range, byDefault, shortHaul, byState };
}
