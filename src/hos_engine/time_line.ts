/** The driver's duty statuses over time, with running totals, so that any sum between two instants is two look-ups. */

import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { countLeading } from '#core/values/lists.ts';
import type { EngineLog } from '#hos_engine/hos_engine_types.ts';
import {
  AUTO_DUTY_ID,
  DISCONNECTED_ID,
  DRIVING_ID,
  DutyStatusId,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  SLEEPER_ID,
  WAITING_TIME_ID,
} from '#hos_rules/duty_status_constants.ts';

export interface Segment<Status = DutyStatusId> extends TimeRange {
  readonly status: Status;
}

/** An unbroken run of segments at rest. */
export interface Rest extends TimeRange {
  readonly segments: readonly Segment[];
}

export interface TimeLine {
  /** Without gaps, up to the instant of the calculation. Neighbours differ. */
  readonly segments: readonly Segment[];
  readonly rests: readonly Rest[];
  readonly endMs: number;
  /** The rest that still goes on at the end. */
  readonly runningRest: Rest | undefined;
  readonly driving: Tally;
  readonly work: Tally;
}

/**
 * Stretches of one kind of time, in order. Parallel lists of plain numbers: as thousands of small records they would
 * cost more than all the rules together.
 */
export interface Tally {
  readonly startsMs: readonly number[];
  readonly endsMs: readonly number[];
  /** The sum up to the end of each. */
  readonly totalsMs: readonly number[];
}

// Personal conveyance is off duty, a yard move on duty without being driving (49 CFR 395 subpart B, appendix A).
// Auto duty, and what is unknown here, counts as on duty: a cautious reading.
const restStatuses: ReadonlySet<number> = new Set([
  OFF_DUTY_ID,
  SLEEPER_ID,
  PERSONAL_CONVEYANCE_ID,
  DISCONNECTED_ID,
  WAITING_TIME_ID,
]);
const knownStatuses: ReadonlySet<number> = new Set(Object.values(DutyStatusId));

/** The logs up to the instant in order of time, one for each time: the last given counts. */
export function logsInOrder(logs: readonly EngineLog[], endMs: number): readonly EngineLog[] {
  // Not sorted first: the web views of old phones put logs of the same time in any order.
  const byTime = new Map<number, EngineLog>();
  for (const log of logs) {
    if (log.LogMs <= endMs) byTime.set(log.LogMs, log);
  }
  return [...byTime.values()].sort((a, b) => a.LogMs - b.LogMs);
}

/** The segments as recorded. Before the first log the driver is off duty. */
export function recordedSegments(logs: readonly EngineLog[], endMs: number): readonly Segment<number>[] {
  const segments: Segment<number>[] = [];
  const firstMs = logs[0]?.LogMs ?? endMs;
  let status: number = OFF_DUTY_ID;
  let startMs = Math.min(0, firstMs);
  for (const log of logs) {
    if (log.State === status) continue;
    if (log.LogMs > startMs) segments.push({ startMs, endMs: log.LogMs, status });
    startMs = log.LogMs;
    status = log.State;
  }
  // The last segment counts also without a length: it tells what the driver is doing at the end.
  segments.push({ startMs, endMs, status });
  return segments;
}

/** The segments as the rules see them. */
export function makeTimeLine(
  recorded: readonly Segment<number>[],
  { isWaitingRest, ignoresShortRests }: { isWaitingRest: boolean; ignoresShortRests: boolean },
): TimeLine {
  const isRest = ({ status }: Segment) => !isWork(status) && (isWaitingRest || status !== WAITING_TIME_ID);
  const known = recorded.every(isOfRules) ? recorded : recorded.map(asRulesSeeIt);
  const counted = ignoresShortRests ? withoutShortRests(known, isRest) : known;
  const segments = counted === recorded ? known : joinNeighbours(counted);
  const rests = runsOf(segments, isRest);
  const last = segments.at(-1);
  return {
    segments,
    rests,
    endMs: last?.endMs ?? 0,
    runningRest: last && isRest(last) ? rests.at(-1) : undefined,
    driving: makeTally(segments, ({ status }) => status === DRIVING_ID),
    work: makeTally(segments, ({ status }) => isWork(status)),
  };
}

export function isWork(status: number): boolean {
  return !restStatuses.has(status);
}

function isOfRules(segment: Segment<number>): segment is Segment {
  return segment.status !== AUTO_DUTY_ID && knownStatuses.has(segment.status);
}

function asRulesSeeIt(segment: Segment<number>): Segment {
  return isOfRules(segment) ? segment : { ...segment, status: ON_DUTY_ID };
}

/**
 * A rest of less than a minute between two pieces of work counts as the work before it: a slip of the finger can cost
 * the driver a minute, never hide work.
 */
function withoutShortRests(segments: readonly Segment[], isRest: (segment: Segment) => boolean): readonly Segment[] {
  const short = new Map<Segment, DutyStatusId>();
  let before: Segment | undefined;
  let rest: Segment[] = [];
  for (const segment of segments) {
    if (isRest(segment)) {
      rest.push(segment);
      continue;
    }
    if (
      before &&
      isWork(before.status) &&
      isWork(segment.status) &&
      segment.startMs - before.endMs < MILLISECONDS_IN_MINUTE
    ) {
      for (const blip of rest) short.set(blip, before.status);
    }
    before = segment;
    rest = [];
  }
  if (short.size === 0) return segments;
  return segments.map((segment) => ({ ...segment, status: short.get(segment) ?? segment.status }));
}

function joinNeighbours(segments: readonly Segment[]): readonly Segment[] {
  const joined: Segment[] = [];
  for (const segment of segments) {
    const last = joined.at(-1);
    if (last?.status === segment.status) joined[joined.length - 1] = { ...last, endMs: segment.endMs };
    else joined.push(segment);
  }
  return joined;
}

/** Unbroken runs of the segments that pass. */
export function runsOf(segments: readonly Segment[], passes: (segment: Segment) => boolean): readonly Rest[] {
  const runs: Rest[] = [];
  let run: Segment[] = [];
  const close = () => {
    const [first] = run;
    const last = run.at(-1);
    if (first && last) runs.push({ startMs: first.startMs, endMs: last.endMs, segments: run });
    run = [];
  };
  for (const segment of segments) {
    if (passes(segment)) run.push(segment);
    else close();
  }
  close();
  return runs;
}

/** The time of the segments that pass. */
export function makeTally<Status>(
  segments: readonly Segment<Status>[],
  passes: (segment: Segment<Status>) => boolean,
): Tally {
  const startsMs: number[] = [];
  const endsMs: number[] = [];
  const totalsMs: number[] = [];
  let totalMs = 0;
  for (const segment of segments) {
    if (segment.startMs === segment.endMs || !passes(segment)) continue;
    totalMs += segment.endMs - segment.startMs;
    startsMs.push(segment.startMs);
    endsMs.push(segment.endMs);
    totalsMs.push(totalMs);
  }
  return { startsMs, endsMs, totalsMs };
}

export function totalBetween(tally: Tally, fromMs: number, toMs: number): number {
  return toMs <= fromMs ? 0 : totalUntil(tally, toMs) - totalUntil(tally, fromMs);
}

/** The first instant at which so much time has passed since another one; Infinity when it never has. */
export function reachedAt(tally: Tally, fromMs: number, amountMs: number): number {
  return amountMs <= 0 ? fromMs : totalReachedAt(tally, totalUntil(tally, fromMs) + amountMs);
}

export function totalUntil({ startsMs, endsMs, totalsMs }: Tally, ms: number): number {
  const begun = countLeading(startsMs, (startMs) => startMs <= ms);
  if (begun === 0) return 0;
  return (totalsMs[begun - 1] ?? 0) - Math.max(0, (endsMs[begun - 1] ?? ms) - ms);
}

export function totalReachedAt({ endsMs, totalsMs }: Tally, totalMs: number): number {
  const index = countLeading(totalsMs, (untilEndMs) => untilEndMs < totalMs);
  const endMs = endsMs[index];
  const untilEndMs = totalsMs[index];
  if (endMs === undefined || untilEndMs === undefined) return Number.POSITIVE_INFINITY;
  return endMs - (untilEndMs - totalMs);
}

/** The parts of the tally's stretches between two instants. */
export function partsBetween({ startsMs, endsMs }: Tally, fromMs: number, toMs: number): readonly TimeRange[] {
  const parts: TimeRange[] = [];
  const first = countLeading(endsMs, (endMs) => endMs <= fromMs);
  for (let index = first; index < startsMs.length; index += 1) {
    const startMs = startsMs[index] ?? toMs;
    if (startMs >= toMs) break;
    parts.push({ startMs: Math.max(startMs, fromMs), endMs: Math.min(endsMs[index] ?? toMs, toMs) });
  }
  return parts;
}
