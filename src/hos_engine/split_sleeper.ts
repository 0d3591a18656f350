/**
 * The split sleeper provision (49 CFR 395.1(g)(1)(ii); 395.1(g)(3) for passengers): two shorter rests, one of them in
 * the sleeper berth, stand for the rest that ends a shift. Once the second is taken, the clocks run from the end of the
 * first, and neither counts in the duty window.
 */
import { MILLISECONDS_IN_HOUR } from '#core/time_constants.ts';
import type { TimeRange } from '#core/time_ranges.ts';
import type { DutyPeriod } from '#hos_engine/duty_periods.ts';
import type { Claim } from '#hos_engine/exemptions.ts';
import { limitsWith } from '#hos_engine/exemptions.ts';
import type { Rest, Segment, Tally } from '#hos_engine/time_line.ts';
import { runsOf, totalReachedAt, totalUntil } from '#hos_engine/time_line.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import type { ShiftSetting, SplitSleeperSetting } from '#hos_rules/shift_constants.ts';

/** The moments whose clocks run from the end of one rest, the base. */
export interface Shift extends TimeRange {
  readonly baseMs: number;
  readonly claims: readonly Claim[];
}

/** A rest that can be one of two. */
export interface Half {
  readonly rest: Rest;
  /** Its longest stretch in the statuses that count. */
  readonly restedMs: number;
  readonly isLongInBerth: boolean;
}

/**
 * A way to pair the rests of a period, as far as it has been followed. Its clocks are running totals: how much driving
 * and duty window there may have been since the beginning of the time line.
 */
interface Path {
  readonly leg: Leg;
  /** Driving after a limit: after both limits it counts twice. */
  readonly violationMs: number;
  readonly driveUpToMs: number;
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
  readonly windowMs: number;
}

interface Search {
  readonly shift: ShiftSetting;
  readonly split: SplitSleeperSetting;
  readonly claims: readonly Claim[];
  readonly driving: Tally;
  /** What counts in the duty window, whichever rests are paired. */
  readonly window: Tally;
}

export function halfOf(rest: Rest, split: SplitSleeperSetting): Half | undefined {
  const longest = (passes: (segment: Segment) => boolean) =>
    Math.max(0, ...runsOf(rest.segments, passes).map((run) => run.endMs - run.startMs));
  const restedMs = longest(({ status }) => split.QualifyingStates.includes(status));
  if (restedMs < split.MinQualifyingRestBreakHours * MILLISECONDS_IN_HOUR) return undefined;
  const berthMs = longest(({ status }) => status === DutyStatusId.SleeperBerth);
  return { rest, restedMs, isLongInBerth: berthMs >= split.MinConsecutiveSleeperBerthHours * MILLISECONDS_IN_HOUR };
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
  for (let leg: Leg | undefined = best.leg; leg; leg = leg.former) {
    if (leg.startMs <= endMs) shifts.push({ baseMs: leg.baseMs, startMs: leg.startMs, endMs, claims: leg.claims });
    paired.push(...leg.pair);
    endMs = Math.min(endMs, leg.startMs);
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
    const rest = { half, start, end, claimsMade, isEnd: half.rest === period.endingRest };
    const followed = paths
      .filter(({ leg }) => leg.claimsTaken >= claimsMade)
      .flatMap((path) => continuations(advance(path, from, start, search), rest, search));
    paths = withoutHopeless(followed, end);
    from = end;
  }
  const end = markAt(period.endMs, search);
  return paths
    .filter(({ first, leg }) => (!first || mayStillPair(first, period)) && leg.claimsTaken === claims.length)
    .map((path) => advance(path, from, end, search))
    .reduce((best, path) => (isBetter(path, best, end) ? path : best));
}

/** After a long rest in the berth the driver can only go on legally by taking the other half, so it counts before that. */
function mayStillPair(first: Half, period: DutyPeriod): boolean {
  return first.isLongInBerth && !period.endingRest;
}

function isBetter(path: Path, best: Path, now: Mark): boolean {
  if (path.violationMs !== best.violationMs) return path.violationMs < best.violationMs;
  const [a, b] = [timeLeft(path, now), timeLeft(best, now)];
  const shorter = Math.min(a.driveMs, a.windowMs) - Math.min(b.driveMs, b.windowMs);
  return shorter === 0 ? a.driveMs + a.windowMs > b.driveMs + b.windowMs : shorter > 0;
}

/** What a rest can be: an ordinary one, the second of a pair, the first of the next one, or both. */
function continuations(
  path: Path,
  rest: { half: Half; start: Mark; end: Mark; claimsMade: number; isEnd: boolean },
  search: Search,
): readonly Path[] {
  const { half, start, end, claimsMade, isEnd } = rest;
  const leftOutMs = search.split.ExcludeQualifyingRestBreaksFromCharge ? end.windowMs - start.windowMs : 0;
  const { first, leg } = path;
  if (!first) {
    return isEnd ? [path] : [path, { ...path, first: half, windowUpToMs: path.windowUpToMs + leftOutMs }];
  }
  if (!isPair(first, half, search) || leg.claimsTaken !== claimsMade) return [path];
  const base = markAt(first.rest.endMs, search);
  const paired = claimChoices(claimsMade, search.claims).map((claimsTaken) => {
    const next = firstPath(base, claimsTaken, search, leg);
    return {
      ...next,
      leg: { ...next.leg, startMs: end.ms, pair: [first, half] },
      violationMs: path.violationMs,
      windowUpToMs: next.windowUpToMs + leftOutMs,
    };
  });
  return isEnd ? [path, ...paired] : [path, ...paired, ...paired.map((next) => ({ ...next, first: half }))];
}

function isPair(first: Half, second: Half, { shift, split }: Search): boolean {
  const togetherHours = split.MinTotalRestHoursOverride || shift.MinOffHours;
  return (
    (first.isLongInBerth || second.isLongInBerth) &&
    first.restedMs + second.restedMs >= togetherHours * MILLISECONDS_IN_HOUR
  );
}

/** A path whose clocks run from a base. */
function firstPath(base: Mark, claimsTaken: number, { shift, claims: all }: Search, former?: Leg): Path {
  const claims = all.slice(former?.claimsTaken ?? 0, claimsTaken);
  const { driveMs, windowMs } = limitsWith(shift, claims);
  return {
    leg: { baseMs: base.ms, startMs: base.ms, claims, claimsTaken, pair: [], former },
    violationMs: 0,
    driveUpToMs: base.drivenMs + driveMs,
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
function advance(path: Path, from: Mark, to: Mark, { driving, window }: Search): Path {
  const { driveUpToMs, windowUpToMs } = path;
  let violationMs = Math.max(0, to.drivenMs - Math.max(from.drivenMs, driveUpToMs));
  if (windowUpToMs <= from.windowMs) {
    violationMs += to.drivenMs - from.drivenMs;
  } else if (windowUpToMs < to.windowMs) {
    violationMs += to.drivenMs - totalUntil(driving, totalReachedAt(window, windowUpToMs));
  }
  return violationMs === 0 ? path : { ...path, violationMs: path.violationMs + violationMs };
}

function markAt(ms: number, { driving, window }: Search): Mark {
  return { ms, drivenMs: totalUntil(driving, ms), windowMs: totalUntil(window, ms) };
}

function timeLeft({ driveUpToMs, windowUpToMs }: Path, { drivenMs, windowMs }: Mark) {
  return { driveMs: Math.max(0, driveUpToMs - drivenMs), windowMs: Math.max(0, windowUpToMs - windowMs) };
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

function isAsGood(a: Path, b: Path, { drivenMs, windowMs }: Mark): boolean {
  return (
    a.violationMs <= b.violationMs &&
    // Of clocks that are both used up, neither is worse.
    Math.max(a.driveUpToMs, drivenMs) >= b.driveUpToMs &&
    Math.max(a.windowUpToMs, windowMs) >= b.windowUpToMs &&
    a.leg.claimsTaken === b.leg.claimsTaken &&
    isFirstAsGood(a.first, b.first)
  );
}

function isFirstAsGood(a: Half | undefined, b: Half | undefined): boolean {
  if (!a || !b) return a === b;
  // The clocks would run from its end: the later, the better.
  return a.rest.endMs >= b.rest.endMs && a.restedMs >= b.restedMs && (a.isLongInBerth || !b.isLongInBerth);
}
