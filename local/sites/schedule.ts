/** What happens in front of a camera, as a function of the time. Its picture, its events and its activities all follow this. */

import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { containsMs } from '#core/time/time_ranges.ts';
import { seededRandom } from '../seeded_random.ts';

export const detections = { person: 0, vehicle: 1, motion: 2 } as const;

export interface Happening extends TimeRange {
  /** What crosses the picture, from the first instant to the last. */
  readonly actor: 'person' | 'forklift' | 'truck';
  readonly eventTypes: readonly number[];
  /** A person's clothes, by the backend's numbers of colours. */
  readonly upperColor: number;
  readonly lowerColor: number;
  readonly goesLeft: boolean;
}

/** Each holds one happening, so the one of an instant is found without looking at any other. */
const SLOT_MS = 5 * MILLISECONDS_IN_MINUTE;
const SHORTEST_SECONDS = 12;
const LONGEST_SECONDS = 45;
const CLOTHING_COLORS = 11;

const { person, vehicle, motion } = detections;
const casts: readonly Pick<Happening, 'actor' | 'eventTypes'>[] = [
  { actor: 'person', eventTypes: [person, motion] },
  { actor: 'forklift', eventTypes: [motion] },
  { actor: 'person', eventTypes: [person] },
  { actor: 'truck', eventTypes: [vehicle, motion] },
];

function happeningOf(cameraId: number, slot: number): Happening {
  const { integer } = seededRandom(Math.imul(slot, 7919) + cameraId);
  const startMs =
    slot * SLOT_MS + integer(0, SLOT_MS / MILLISECONDS_IN_SECOND - LONGEST_SECONDS) * MILLISECONDS_IN_SECOND;
  return {
    // In turn, so that every hour has some of each.
    ...(casts[(slot + cameraId) % casts.length] as (typeof casts)[number]),
    startMs,
    endMs: startMs + integer(SHORTEST_SECONDS, LONGEST_SECONDS) * MILLISECONDS_IN_SECOND,
    upperColor: integer(1, CLOTHING_COLORS),
    lowerColor: integer(1, CLOTHING_COLORS),
    goesLeft: integer(0, 1) === 1,
  };
}

export function happeningAt(cameraId: number, atMs: number): Happening | undefined {
  const happening = happeningOf(cameraId, Math.floor(atMs / SLOT_MS));
  return containsMs(happening, atMs) ? happening : undefined;
}

/** Those that reach into the range, the oldest first. */
export function happeningsIn(cameraId: number, range: TimeRange): Happening[] {
  const found: Happening[] = [];
  for (let slot = Math.floor(range.startMs / SLOT_MS); slot * SLOT_MS < range.endMs; slot += 1) {
    const happening = happeningOf(cameraId, slot);
    if (happening.startMs < range.endMs && happening.endMs > range.startMs) found.push(happening);
  }
  return found;
}
