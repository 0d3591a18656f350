/** What a gateway holds of one camera at some moment, and what follows from that. */

import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { containsMs, partsOutside } from '#core/time/time_ranges.ts';
import type { Happening } from './schedule.ts';
import { happeningsIn } from './schedule.ts';

export interface Recording {
  readonly cameraId: number;
  /** The times with footage, the oldest first. They begin at whole seconds. */
  readonly stretches: readonly TimeRange[];
  /** Where the last stretch ends, while the camera is still being recorded. */
  readonly nowMs: number;
}

/** The gateway keeps a still of every second, and those of the whole minutes as videos. */
const STILL_PERIOD_MS = MILLISECONDS_IN_SECOND;
export const SEGMENT_STILL_PERIOD_MS = MILLISECONDS_IN_MINUTE;

export function stretchAt({ stretches, nowMs }: Recording, atMs: number): TimeRange | undefined {
  return stretches.find((stretch) => containsMs(stretch, atMs, stretch.endMs === nowMs));
}

export function footageIn({ stretches }: Recording, range: TimeRange): TimeRange[] {
  return stretches
    .map(({ startMs, endMs }) => ({ startMs: Math.max(startMs, range.startMs), endMs: Math.min(endMs, range.endMs) }))
    .filter(({ startMs, endMs }) => startMs < endMs);
}

/** The future is no gap. */
export function gapsIn({ stretches, nowMs }: Recording, { startMs, endMs }: TimeRange): readonly TimeRange[] {
  const past = { startMs, endMs: Math.min(endMs, nowMs) };
  return startMs < past.endMs ? partsOutside(past, stretches) : [];
}

/** A happening is reported when it is over, as far as it was recorded. */
export function detectedIn(recording: Recording, range: TimeRange): Happening[] {
  return footageIn(recording, range).flatMap((footage) => {
    const { startMs, endMs } = stretchAt(recording, footage.startMs) ?? footage;
    return happeningsIn(recording.cameraId, footage)
      .filter((happening) => happening.endMs <= recording.nowMs)
      .map((happening) => ({
        ...happening,
        startMs: Math.max(happening.startMs, startMs),
        endMs: Math.min(happening.endMs, endMs),
      }));
  });
}

export function closestStillMs({ stretches }: Recording, targetMs: number): number | undefined {
  const candidates = stretches.map(({ startMs, endMs }) => {
    const insideMs = Math.max(startMs, Math.min(targetMs, endMs - 1));
    return insideMs - (insideMs % STILL_PERIOD_MS);
  });
  return candidates.sort((a, b) => Math.abs(a - targetMs) - Math.abs(b - targetMs))[0];
}

/** The whole minutes with footage, hour by hour. */
export function stillsSegmentsIn(recording: Recording, range: TimeRange): TimeRange[] {
  return footageIn(recording, { ...range, endMs: range.endMs + 1 }).flatMap((footage) => {
    const endMs = Math.floor(footage.endMs / SEGMENT_STILL_PERIOD_MS) * SEGMENT_STILL_PERIOD_MS;
    const segments: TimeRange[] = [];
    let startMs = Math.ceil(footage.startMs / SEGMENT_STILL_PERIOD_MS) * SEGMENT_STILL_PERIOD_MS;
    while (startMs < endMs) {
      const nextHourMs = (Math.floor(startMs / MILLISECONDS_IN_HOUR) + 1) * MILLISECONDS_IN_HOUR;
      segments.push({ startMs, endMs: Math.min(endMs, nextHourMs) });
      startMs = nextHourMs;
    }
    return segments;
  });
}
