/**
 * The split sleeper provision (49 CFR 395.1(g)(1)(ii); 395.1(g)(3) for passengers): two shorter rests, one of them in
 * the sleeper berth, stand for the rest that ends a shift. Once the second is taken, the clocks run from the end of the
 * first, and neither counts in the duty window.
 */

import { MILLISECONDS_IN_HOUR } from '#core/time_constants.ts';
import { DutyStatusId } from '#driver/hos/rules/duty_status_constants.ts';
import type { ShiftSetting, SplitSleeperSetting } from '#driver/hos/rules/shift_constants.ts';
import type { DutyPeriod } from '#hos_engine/duty_periods.ts';
import type { Claim, ShiftLimits } from '#hos_engine/exemptions.ts';
import { limitsWith } from '#hos_engine/exemptions.ts';
import type { Range, Rest, Segment, Tally } from '#hos_engine/time_line.ts';
import { reachedAt, runsOf, totalBetween } from '#hos_engine/time_line.ts';

/** The moments whose clocks run from the end of one rest, the base. */
export interface Shift extends Range {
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

/** A way to pair the rests of a period, as far as it has been followed. */
interface Path {
  readonly leg: Leg;
  /** Driving after a limit: after both limits it counts twice. */
  readonly violationMs: number;
  /** What the duty window leaves out since the base, beside long rests in the berth. */
  readonly leftOutMs: number;
  /** Waits for its second half. */
  readonly first: Half | undefined;
}

/** One shift of a path. */
interface Leg {
  readonly baseMs: number;
  readonly startMs: number;
  readonly limits: ShiftLimits;
  readonly claims: readonly Claim[];
  /** Of the period's claims, how many this leg and those before it take. */
  readonly claimsTaken: number;
  readonly pair: readonly Half[];
  readonly former: Leg | undefined;
}

interface Search {
  readonly shift: ShiftSetting;
  readonly split: SplitSleeperSetting;
  readonly claims: readonly Claim[];
  readonly driving: Tally;
  /** What counts in the duty window, without the long rests in the berth. */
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
 * (FMCSA guidance of 2020-11-19: a driver may pair rests in the way that serves him best), with the rests in pairs.
 */
export function pairRests(
  period: DutyPeriod,
  halves: readonly Half[],
  search: Search,
): { shifts: readonly Shift[]; paired: readonly Half[] } {
  const { claims } = search;
  const unpaired = advance(firstPath(period, claims.length, search), period, search);
  const isLegal = period.endingRest && unpaired.violationMs === 0;
  const best = halves.length < 2 || isLegal ? unpaired : bestPath(period, halves, search);
  const shifts: Shift[] = [];
  const paired: Half[] = [];
  let endMs = period.endMs;
  for (let leg: Leg | undefined = best.leg; leg; leg = leg.former) {
    if (leg.startMs <= endMs) shifts.unshift({ baseMs: leg.baseMs, startMs: leg.startMs, endMs, claims: leg.claims });
    paired.push(...leg.pair);
    endMs = Math.min(endMs, leg.startMs);
  }
  return { shifts, paired };
}

/**
 * Follows all pairings at once, from rest to rest, and drops those that can't win any more. How many are left doesn't
 * grow with the period, so months without a full rest cost no more for each day than a single one.
 */
function bestPath(period: DutyPeriod, halves: readonly Half[], search: Search): Path {
  const { claims } = search;
  let paths: readonly Path[] = claimChoices(0, claims).map((claimsTaken) => firstPath(period, claimsTaken, search));
  let fromMs = period.startMs;
  for (const half of halves) {
    const { startMs, endMs } = half.rest;
    const made = claims.filter(({ atMs }) => atMs < endMs).length;
    paths = paths
      .map((path) => advance(path, { startMs: fromMs, endMs: startMs }, search))
      .filter(({ leg }) => leg.claimsTaken >= made)
      .flatMap((path) => continuations(path, half, { made, isEnd: half.rest === period.endingRest }, search));
    paths = withoutHopeless(paths, endMs, search);
    fromMs = endMs;
  }
  const finished = paths
    .filter((path) => !path.first && path.leg.claimsTaken === claims.length)
    .map((path) => advance(path, { startMs: fromMs, endMs: period.endMs }, search));
  const left = (path: Path) => timeLeft(path, period.endMs, search);
  return finished.reduce((best, path) => {
    if (path.violationMs !== best.violationMs) return path.violationMs < best.violationMs ? path : best;
    const [a, b] = [left(path), left(best)];
    const difference = Math.min(a.driveMs, a.windowMs) - Math.min(b.driveMs, b.windowMs);
    return (difference || a.driveMs + a.windowMs - b.driveMs - b.windowMs) > 0 ? path : best;
  });
}

/** What a rest can be: an ordinary one, the second of a pair, the first of the next one, or both. */
function continuations(
  path: Path,
  half: Half,
  { made, isEnd }: { made: number; isEnd: boolean },
  search: Search,
): readonly Path[] {
  const leftOutMs = search.split.ExcludeQualifyingRestBreaksFromCharge
    ? totalBetween(search.window, half.rest.startMs, half.rest.endMs)
    : 0;
  const ways: Path[] = [path];
  const { first, leg } = path;
  if (!first) {
    if (!isEnd) ways.push({ ...path, first: half, leftOutMs: path.leftOutMs + leftOutMs });
  } else if (isPair(first, half, search) && leg.claimsTaken === made) {
    for (const claimsTaken of claimChoices(made, search.claims)) {
      const next = makeLeg(
        { baseMs: first.rest.endMs, startMs: half.rest.endMs },
        { claimsTaken, former: leg },
        search,
      );
      const paired: Path = { ...path, leg: { ...next, pair: [first, half] }, leftOutMs, first: undefined };
      ways.push(paired);
      if (!isEnd) ways.push({ ...paired, first: half });
    }
  }
  return ways;
}

function isPair(first: Half, second: Half, { shift, split }: Search): boolean {
  const togetherHours = split.MinTotalRestHoursOverride || shift.MinOffHours;
  return (
    (first.isLongInBerth || second.isLongInBerth) &&
    first.restedMs + second.restedMs >= togetherHours * MILLISECONDS_IN_HOUR
  );
}

function firstPath(period: DutyPeriod, claimsTaken: number, search: Search): Path {
  const { startMs } = period;
  const leg = makeLeg({ baseMs: startMs, startMs }, { claimsTaken, former: undefined }, search);
  return { leg, violationMs: 0, leftOutMs: 0, first: undefined };
}

/**
 * A claim is for all moments with its base, also those before it. So a leg says at its beginning which claims will be
 * made in it, and a path on which that doesn't come true is given up.
 */
function claimChoices(taken: number, claims: readonly Claim[]): readonly number[] {
  return Array.from({ length: claims.length - taken + 1 }, (_, more) => taken + more);
}

function makeLeg(
  from: Pick<Leg, 'baseMs' | 'startMs'>,
  { claimsTaken, former }: Pick<Leg, 'claimsTaken' | 'former'>,
  { shift, claims: all }: Search,
): Leg {
  const claims = all.slice(former?.claimsTaken ?? 0, claimsTaken);
  return { ...from, claims, claimsTaken, limits: limitsWith(shift, claims), pair: [], former };
}

/** Adds the violations of the work between two rests. */
function advance(path: Path, { startMs, endMs }: Range, { driving, window }: Search): Path {
  const { baseMs, limits } = path.leg;
  const driveEndsMs = reachedAt(driving, baseMs, limits.driveMs);
  const windowEndsMs = reachedAt(window, baseMs, limits.windowMs + path.leftOutMs);
  const violationMs =
    totalBetween(driving, Math.max(startMs, driveEndsMs), endMs) +
    totalBetween(driving, Math.max(startMs, windowEndsMs), endMs);
  return violationMs === 0 ? path : { ...path, violationMs: path.violationMs + violationMs };
}

function timeLeft({ leg, leftOutMs }: Path, atMs: number, { driving, window }: Search) {
  return {
    driveMs: Math.max(0, leg.limits.driveMs - totalBetween(driving, leg.baseMs, atMs)),
    windowMs: Math.max(0, leg.limits.windowMs + leftOutMs - totalBetween(window, leg.baseMs, atMs)),
  };
}

/** Without the paths for which another one is at least as good in everything that still matters. */
function withoutHopeless(paths: readonly Path[], atMs: number, search: Search): readonly Path[] {
  const rated = paths.map((path) => ({ path, ...timeLeft(path, atMs, search) }));
  type Rated = (typeof rated)[number];
  const isAsGood = (a: Rated, b: Rated) =>
    a.path.violationMs <= b.path.violationMs &&
    a.driveMs >= b.driveMs &&
    a.windowMs >= b.windowMs &&
    a.path.leg.claimsTaken === b.path.leg.claimsTaken &&
    isFirstAsGood(a.path.first, b.path.first);
  const kept: Rated[] = [];
  for (const candidate of rated) {
    if (kept.some((other) => isAsGood(other, candidate))) continue;
    const others = kept.filter((other) => !isAsGood(candidate, other));
    kept.splice(0, kept.length, ...others, candidate);
  }
  return kept.map(({ path }) => path);
}

function isFirstAsGood(a: Half | undefined, b: Half | undefined): boolean {
  if (!a || !b) return a === b;
  // The clocks would run from its end: the later, the better.
  return a.rest.endMs >= b.rest.endMs && a.restedMs >= b.restedMs && (a.isLongInBerth || !b.isLongInBerth);
}
