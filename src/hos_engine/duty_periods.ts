/** The time between two rests that end a shift. */
import type { TimeRange } from '#core/time/time_ranges.ts';
import type { Rest, TimeLine } from '#hos_engine/time_line.ts';

export interface DutyPeriod extends TimeRange {
  /** In order; the last one may be the rest that ends the period. */
  readonly rests: readonly Rest[];
  /** Undefined while the period goes on. */
  readonly endingRest: Rest | undefined;
}

/** A new period begins when the rest before it ends; a running rest that is long enough counts as ended now. */
export function dutyPeriods(line: TimeLine, minOffMs: number): readonly DutyPeriod[] {
  const periods: DutyPeriod[] = [];
  let startMs = line.segments[0]?.startMs ?? line.endMs;
  let rests: Rest[] = [];
  for (const rest of line.rests) {
    rests.push(rest);
    if (rest.endMs - rest.startMs < minOffMs) continue;
    if (rest.startMs > startMs) periods.push({ startMs, endMs: rest.startMs, rests, endingRest: rest });
    startMs = rest.endMs;
    rests = [];
  }
  periods.push({ startMs, endMs: line.endMs, rests, endingRest: undefined });
  return periods;
}
