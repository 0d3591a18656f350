import type { TimeRange } from '#core/time/time_ranges.ts';
import { byStart, containsMs } from '#core/time/time_ranges.ts';
import { countLeading } from '#core/values/lists.ts';

interface Timed<T> {
  readonly obj: T;
  readonly timeRange: TimeRange;
}

/** Finds the object under an instant without looking at all of them: it is asked for at every step of a drag. */
export class TimeRangeCache<T> {
  readonly sortedTimedObjs: readonly Timed<T>[];

  constructor(objs: readonly T[], timeRangeOf: (obj: T) => TimeRange) {
    this.sortedTimedObjs = objs
      .map((obj) => ({ obj, timeRange: timeRangeOf(obj) }))
      .sort((a, b) => byStart(a.timeRange, b.timeRange) || a.timeRange.endMs - b.timeRange.endMs);
  }

  /** Undefined in a gap. The instant at which two ranges touch belongs to the earlier. */
  closest(ms: number): T | undefined {
    const entries = this.sortedTimedObjs;
    const startedBefore = countLeading(entries, ({ timeRange }) => timeRange.startMs < ms);
    for (let index = Math.max(0, startedBefore - 1); ; index += 1) {
      const entry = entries[index];
      if (!entry || entry.timeRange.startMs > ms) return undefined;
      if (containsMs(entry.timeRange, ms, true)) return entry.obj;
    }
  }
}
