/**
 * Hours count wherever they were worked, so each ruleset looks at the whole time line as if it had always governed, and
 * only what it finds inside its own stretches stands.
 */
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangesOverlap } from '#core/time/time_ranges.ts';
import type { GovernedStretch, ShortHaulRuleset } from '#hos_engine/governing_rulesets.ts';
import type { HosDay } from '#hos_engine/hos_days.ts';
import type { RuleCodes } from '#hos_engine/rules_in_force.ts';
import { rulesInForce } from '#hos_engine/rules_in_force.ts';
import type { TimeLine } from '#hos_engine/time_line.ts';
import type { Situation, Verdict } from '#hos_engine/verdict.ts';
import { judge } from '#hos_engine/verdict.ts';
import { REVISED_RULES_FROM_MS } from '#hos_rules/rule_revision_constants.ts';

export interface JudgedStretch extends TimeRange {
  readonly geoState: string;
  /** 0: not under the short-haul exception. */
  readonly shortHaulType: number;
  /** A short-haul ruleset stands ready, whether or not the day is under the exception. */
  readonly hasShortHaul: boolean;
  readonly codes: RuleCodes;
  /** Worked out when first asked for, once for all stretches with the same rules. */
  verdict(): Verdict;
}

export function judgedStretches(
  governed: readonly GovernedStretch[],
  shortHaulByDay: readonly (ShortHaulRuleset | undefined)[],
  { lineFor, situation }: { lineFor: (isWaitingRest: boolean) => TimeLine; situation: Omit<Situation, 'history'> },
): readonly JudgedStretch[] {
  const verdicts = new Map<string, Verdict>();
  const stretches: JudgedStretch[] = [];

  function add(range: TimeRange, { geoState, codes, history, shortHaul }: GovernedStretch, shortHaulType: number) {
    for (const { startMs, endMs } of splitAt(range, REVISED_RULES_FROM_MS)) {
      const { Shift, Cycle, Restart, Restbreak, DailyOffDuty } = codes;
      const isRevised = startMs >= REVISED_RULES_FROM_MS;
      const historyKey = history.map((ruleset) => [ruleset.Cycle, ruleset.Restart, ruleset.CreatedAtMs]).join();
      const key = [Shift, Cycle, Restart, Restbreak, DailyOffDuty, isRevised, shortHaulType > 0, historyKey].join();
      const verdict = () => {
        const known = verdicts.get(key);
        if (known) return known;
        const rules = rulesInForce(codes, startMs, situation.flags, shortHaulType > 0);
        const made = judge(rules, lineFor(rules.counting.isWaitingRest), { ...situation, history });
        verdicts.set(key, made);
        return made;
      };
      stretches.push({
        startMs,
        endMs,
        geoState,
        shortHaulType,
        hasShortHaul: shortHaul !== undefined,
        codes,
        verdict,
      });
    }
  }

  for (const stretch of governed) {
    let startMs = stretch.startMs;
    for (const { day, shortHaul } of shortHaulDaysIn(stretch, situation.days, shortHaulByDay)) {
      const fromMs = Math.max(day.startMs, startMs);
      const toMs = Math.min(day.endMs, stretch.endMs);
      add({ startMs, endMs: fromMs }, stretch, 0);
      add({ startMs: fromMs, endMs: toMs }, { ...stretch, codes: shortHaul.codes }, shortHaul.type);
      startMs = toMs;
    }
    add({ startMs, endMs: stretch.endMs }, stretch, 0);
  }
  return stretches;
}

/** Only the default ruleset gives way to the one for short haul. */
function shortHaulDaysIn(
  stretch: GovernedStretch,
  days: readonly HosDay[],
  shortHaulByDay: readonly (ShortHaulRuleset | undefined)[],
): readonly { day: HosDay; shortHaul: ShortHaulRuleset }[] {
  if (!stretch.shortHaul) return [];
  return days.flatMap((day, index) => {
    const shortHaul = shortHaulByDay[index];
    return shortHaul && timeRangesOverlap(day, stretch) ? { day, shortHaul } : [];
  });
}

/** Without empty parts. */
function splitAt({ startMs, endMs }: TimeRange, ms: number): readonly TimeRange[] {
  const borderMs = Math.min(Math.max(startMs, ms), endMs);
  return [
    { startMs, endMs: borderMs },
    { startMs: borderMs, endMs },
  ].filter((part) => part.startMs < part.endMs);
}
