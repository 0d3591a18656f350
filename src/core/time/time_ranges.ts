/** Ranges of instants. The start belongs to a range and the end doesn't, so ranges that only touch do not overlap. */
export interface TimeRange {
  readonly startMs: number;
  readonly endMs: number;
}

export function timeRangeDuration({ startMs, endMs }: TimeRange): number {
  return endMs - startMs;
}

export function timeRangeEquals(a: TimeRange, b: TimeRange): boolean {
  return a.startMs === b.startMs && a.endMs === b.endMs;
}

export function containsMs({ startMs, endMs }: TimeRange, ms: number, isEndInclusive = false): boolean {
  return startMs <= ms && (isEndInclusive ? ms <= endMs : ms < endMs);
}

export function timeRangesOverlap(a: TimeRange, b: TimeRange): boolean {
  return a.startMs < b.endMs && b.startMs < a.endMs;
}

export function timeRangesAreAdjacent(a: TimeRange, b: TimeRange): boolean {
  return a.endMs === b.startMs || b.endMs === a.startMs;
}

/** What `transform` makes of the part of the range inside the bounds; undefined when they do not overlap. */
export function truncateTimeRange<R>(
  range: TimeRange,
  bounds: TimeRange,
  transform: (part: TimeRange) => R,
): R | undefined {
  if (!timeRangesOverlap(range, bounds)) return undefined;
  return transform({
    startMs: Math.max(range.startMs, bounds.startMs),
    endMs: Math.min(range.endMs, bounds.endMs),
  });
}

/**
 * Splits ranges at the edges of others: `removed` holds the parts inside the cuts, `remaining` those outside, each a
 * copy and in the order of their starts. Both lists come in sorted by start. Cuts that overlap or touch take one part
 * out, not several, so that a range which they cover together keeps its start and end.
 */
export function cutMultipleRangesFromTimeRanges<T extends TimeRange>(
  ranges: readonly T[],
  cuts: readonly TimeRange[],
  copy: (range: T) => T,
): { remaining: T[]; removed: T[] } {
  const remaining: T[] = [];
  const removed: T[] = [];
  const joinedCuts = joinTimeRanges(cuts);
  for (const range of ranges) {
    const part = (startMs: number, endMs: number): T => ({ ...copy(range), startMs, endMs });
    // Without a length it can't be split, and would fall through the loop below.
    if (range.startMs === range.endMs) {
      const isInside = cuts.some((cut) => timeRangeEquals(cut, range) || timeRangesOverlap(cut, range));
      (isInside ? removed : remaining).push(copy(range));
      continue;
    }
    let doneMs = range.startMs;
    for (const cut of joinedCuts) {
      if (cut.startMs >= range.endMs) break;
      if (!timeRangesOverlap(cut, range) || cut.startMs === cut.endMs) continue;
      const startMs = Math.max(cut.startMs, range.startMs);
      const endMs = Math.min(cut.endMs, range.endMs);
      if (startMs > doneMs) remaining.push(part(doneMs, startMs));
      removed.push(part(startMs, endMs));
      doneMs = endMs;
    }
    if (doneMs < range.endMs) remaining.push(part(doneMs, range.endMs));
  }
  return { remaining: remaining.sort(byStart), removed: removed.sort(byStart) };
}

/** What of the range lies outside others, which come in any order. */
export function partsOutside<T extends TimeRange>(range: T, others: readonly TimeRange[]): T[] {
  return cutMultipleRangesFromTimeRanges([range], [...others].sort(byStart), (part) => part).remaining;
}

/** One list of two sorted by start; of equal starts, the first list's come first. */
export function mergeSortedTimeRangeArrays<A extends TimeRange, B extends TimeRange>(
  a: readonly A[],
  b: readonly B[],
): (A | B)[] {
  return [...a, ...b].sort(byStart);
}

/** Of ranges sorted by start, those that overlap or touch as one. */
export function joinTimeRanges(sorted: readonly TimeRange[]): TimeRange[] {
  const joined: TimeRange[] = [];
  for (const range of sorted) {
    const last = joined.at(-1);
    if (last && range.startMs <= last.endMs) {
      joined[joined.length - 1] = { startMs: last.startMs, endMs: Math.max(last.endMs, range.endMs) };
    } else {
      joined.push(range);
    }
  }
  return joined;
}

/** For `sort`. Sessions that have no end yet can be sorted by it, too. */
export function byStart(a: Pick<TimeRange, 'startMs'>, b: Pick<TimeRange, 'startMs'>): number {
  return a.startMs - b.startMs;
}
