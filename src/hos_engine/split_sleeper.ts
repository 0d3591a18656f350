import type { TimeRange } from '#core/time/time_ranges.ts';
import type { DutyPeriod } from '#hos_engine/duty_periods.ts';
import type { Claim } from '#hos_engine/exemptions.ts';
import { limitsWith } from '#hos_engine/exemptions.ts';
import type { Half, SplitRule } from '#hos_engine/split_rules.ts';
import type { Tally } from '#hos_engine/time_line.ts';
import { totalBetween, totalReachedAt, totalUntil } from '#hos_engine/time_line.ts';
import type { ShiftSetting } from '#hos_rules/shift_constants.ts';

/** The moments whose clocks run from the end of one rest, the base. */
export interface Shift extends TimeRange {
  readonly baseMs: number;
  readonly claims: readonly Claim[];
  /** From here on a half is its base or is left out of its window; Infinity: never. */
  readonly splitFromMs: number;
}

/**
 * A way to pair the rests of a period, as far as it has been followed. Its clocks are running totals: how much driving,
 * work and duty window there may have been since the beginning of the time line.
 */
interface Path {
  readonly leg: Leg;
  /** Driving after a limit: after two limits it counts twice. */
  readonly violationMs: number;
  readonly driveUpToMs: number;
  readonly workUpToMs: number;
  readonly windowUpToMs: number;
  /** Waits for its second half. */
  readonly first: Half | undefined;
}

/** One shift of a path. */
interface Leg {
  readonly baseMs: number;
  readonly startMs: number;
  readonly claims: readonly Claim[];
  /** Of the period's claims, how many this leg and those before it take. */
  readonly claimsTaken: number;
  readonly pair: readonly Half[];
  readonly former: Leg | undefined;
}

/** The running totals at an instant. */
interface Mark {
  readonly ms: number;
  readonly drivenMs: number;
  readonly workedMs: number;
  readonly windowMs: number;
}

interface Search {
  readonly shift: ShiftSetting;
  readonly rule: SplitRule;
  readonly claims: readonly Claim[];
  readonly driving: Tally;
  readonly work: Tally;
  /** What counts in the duty window, whichever rests are paired. */
  readonly window: Tally;
}

/**
 * The shifts of a period under the pairing that leaves the least driving in violation, and of equal ones the most time
 * (FMCSA guidance of 2020-11-19: a driver may pair rests in the way that serves him best), with the rests in pairs. One
 * that still waits for its second half is among them.
 */
export function pairRests(
  period: DutyPeriod,
  halves: readonly Half[],
  search: Search,
): { shifts: readonly Shift[]; paired: readonly Half[] } {
  const start = markAt(period.startMs, search);
  const end = markAt(period.endMs, search);
  const unpaired = advance(firstPath(start, search.claims.length, search), start, end, search);
  const isLegal = period.endingRest && unpaired.violationMs === 0;
  const best = halves.length === 0 || isLegal ? unpaired : bestPath(period, halves, search);
  const shifts: Shift[] = [];
  const paired = best.first ? [best.first] : [];
  let { endMs } = period;
  /** The first half of the pair that ends the leg, or that still waits. */
  let next = best.first;
  for (let leg: Leg | undefined = best.leg; leg; leg = leg.former) {
    const { baseMs, startMs, claims, former, pair } = leg;
    const splitFromMs = former ? startMs : (next?.rest.startMs ?? Number.POSITIVE_INFINITY);
    if (startMs <= endMs) shifts.push({ baseMs, startMs, endMs, claims, splitFromMs });
    paired.push(...pair);
    [next] = pair;
    endMs = Math.min(endMs, startMs);
  }
  return { shifts: shifts.reverse(), paired };
}

/**
 * Follows all pairings at once, from rest to rest, and drops those that can't win any more. How many are left doesn't
 * grow with the period, so months without a full rest cost no more for each day than a single one.
 */
function bestPath(period: DutyPeriod, halves: readonly Half[], search: Search): Path {
  const { claims } = search;
  let from = markAt(period.startMs, search);
  let paths: readonly Path[] = claimChoices(0, claims).map((claimsTaken) => firstPath(from, claimsTaken, search));
  for (const half of halves) {
    const start = markAt(half.rest.startMs, search);
    const end = markAt(half.rest.endMs, search);
    const claimsMade = claims.filter(({ atMs }) => atMs < end.ms).length;
    const rest = { half, end, claimsMade, isEnd: half.rest === period.endingRest };
    const followed = paths
      .filter(({ leg }) => leg.claimsTaken >= claimsMade)
      .flatMap((path) => continuations(advance(path, from, start, search), rest, search));
    paths = withoutHopeless(followed, end);
    from = end;
  }
  const end = markAt(period.endMs, search);
  return paths
    .filter(({ first, leg }) => (!first || (first.mayWait && !period.endingRest)) && leg.claimsTaken === claims.length)
    .map((path) => advance(path, from, end, search))
    .reduce((best, path) => (isBetter(path, best, end) ? path : best));
}

function isBetter(path: Path, best: Path, now: Mark): boolean {
  if (path.violationMs !== best.violationMs) return path.violationMs < best.violationMs;
  const [a, b] = [timeLeft(path, now), timeLeft(best, now)];
  return a.shortestMs === b.shortestMs ? a.totalMs > b.totalMs : a.shortestMs > b.shortestMs;
}

/** What a rest can be: an ordinary one, the second of a pair, the first of the next one, or both. */
function continuations(
  path: Path,
  rest: { half: Half; end: Mark; claimsMade: number; isEnd: boolean },
  search: Search,
): readonly Path[] {
  const { half, end, claimsMade, isEnd } = rest;
  const leftOutMs = half.leftOut ? totalBetween(search.window, half.leftOut.startMs, half.leftOut.endMs) : 0;
  const { windowCutMs, isPair } = search.rule;
  const { first, leg } = path;
  if (!first) {
    const windowUpToMs = path.windowUpToMs + leftOutMs - (leg.former ? 0 : windowCutMs);
    return isEnd ? [path] : [path, { ...path, first: half, windowUpToMs }];
  }
  if (!isPair(first, half) || leg.claimsTaken !== claimsMade) return [path];
  const base = markAt(first.baseMs, search);
  const paired = claimChoices(claimsMade, search.claims).map((claimsTaken) => {
    const next = firstPath(base, claimsTaken, search, leg);
    return {
      ...next,
      leg: { ...next.leg, startMs: end.ms, pair: [first, half] },
      violationMs: path.violationMs,
      windowUpToMs: next.windowUpToMs + leftOutMs - windowCutMs,
    };
  });
  return isEnd ? [path, ...paired] : [path, ...paired, ...paired.map((next) => ({ ...next, first: half }))];
}

/**
 * A path whose clocks run from a base. After a pair of rests they are counted anew from one: 49 CFR 395.1(g)(1)(iii).
 */
function firstPath(base: Mark, claimsTaken: number, { shift, claims: all }: Search, former?: Leg): Path {
  const claims = all.slice(former?.claimsTaken ?? 0, claimsTaken);
  const { driveMs, onDutyMs, windowMs } = limitsWith(shift, claims);
  return {
    leg: { baseMs: base.ms, startMs: base.ms, claims, claimsTaken, pair: [], former },
    violationMs: 0,
    driveUpToMs: base.drivenMs + driveMs,
    workUpToMs: base.workedMs + onDutyMs,
    windowUpToMs: base.windowMs + windowMs,
    first: undefined,
  };
}

/**
 * A claim is for all moments with its base, also those before it. So a leg says at its beginning which claims will be
 * made in it, and a path on which that doesn't come true is given up.
 */
function claimChoices(taken: number, claims: readonly Claim[]): readonly number[] {
  return Array.from({ length: claims.length - taken + 1 }, (_, more) => taken + more);
}

/** Adds the violations of the work between two rests. */
function advance(path: Path, from: Mark, to: Mark, { driving, work, window }: Search): Path {
  const drivenBeyond = (tally: Tally, upToMs: number, clock: 'drivenMs' | 'workedMs' | 'windowMs') => {
    if (upToMs >= to[clock]) return 0;
    return to.drivenMs - (upToMs <= from[clock] ? from.drivenMs : totalUntil(driving, totalReachedAt(tally, upToMs)));
  };
  const violationMs =
    drivenBeyond(driving, path.driveUpToMs, 'drivenMs') +
    drivenBeyond(work, path.workUpToMs, 'workedMs') +
    drivenBeyond(window, path.windowUpToMs, 'windowMs');
  return violationMs === 0 ? path : { ...path, violationMs: path.violationMs + violationMs };
}

function markAt(ms: number, { driving, work, window }: Search): Mark {
  return { ms, drivenMs: totalUntil(driving, ms), workedMs: totalUntil(work, ms), windowMs: totalUntil(window, ms) };
}

function timeLeft({ driveUpToMs, workUpToMs, windowUpToMs }: Path, { drivenMs, workedMs, windowMs }: Mark) {
  const clocksMs = [driveUpToMs - drivenMs, workUpToMs - workedMs, windowUpToMs - windowMs]
    .filter(Number.isFinite)
    .map((ms) => Math.max(0, ms));
  return { shortestMs: Math.min(...clocksMs), totalMs: clocksMs.reduce((sumMs, ms) => sumMs + ms) };
}

/** Without the paths for which another one is at least as good in everything that still matters. */
function withoutHopeless(paths: readonly Path[], now: Mark): readonly Path[] {
  const kept: Path[] = [];
  for (const path of paths) {
    if (kept.some((other) => isAsGood(other, path, now))) continue;
    const others = kept.filter((other) => !isAsGood(path, other, now));
    kept.splice(0, kept.length, ...others, path);
  }
  return kept;
}

function isAsGood(a: Path, b: Path, { drivenMs, workedMs, windowMs }: Mark): boolean {
  return (
    a.violationMs <= b.violationMs &&
    // Of clocks that are both used up, neither is worse.
    Math.max(a.driveUpToMs, drivenMs) >= b.driveUpToMs &&
    Math.max(a.workUpToMs, workedMs) >= b.workUpToMs &&
    Math.max(a.windowUpToMs, windowMs) >= b.windowUpToMs &&
    // The window of a first leg has its cut still before it.
    !a.leg.former === !b.leg.former &&
    a.leg.claimsTaken === b.leg.claimsTaken &&
    isFirstAsGood(a.first, b.first)
  );
}

function isFirstAsGood(a: Half | undefined, b: Half | undefined): boolean {
  if (!a || !b) return a === b;
  // The clocks would run from its end: the later, the better.
  return a.baseMs >= b.baseMs && a.restedMs >= b.restedMs && (a.isStrong || !b.isStrong);
}
