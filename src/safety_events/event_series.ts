/** What the gateway measured around an event, as the lines of a graph. */

import { MPH_PER_MILLIKNOT } from '#core/distances/distance_constants.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { countLeading } from '#core/values/lists.ts';

/** There is one point for each second. */
export interface HarshEventPoint {
  readonly timeMs: number;
  /** In thousandths of a knot. */
  readonly speed: number;
  readonly brakeOn?: boolean | null;
  /** In tenths of a percent. */
  readonly accelPedalPosition?: number | null;
}

/** `x` is the second of the clip. */
export type EventSeries = readonly { readonly x: number; readonly y: number; readonly label: string }[];

export function pointsDuringClip(
  points: readonly HarshEventPoint[] | undefined,
  clip: { readonly startTime?: number | null; readonly endTime?: number | null } | null | undefined,
): readonly HarshEventPoint[] {
  const startMs = clip?.startTime;
  if (!startMs || !points) return EMPTY_ARRAY;
  const first = countLeading(points, ({ timeMs }) => timeMs < startMs);
  const seconds = Math.ceil(((clip.endTime ?? 0) - startMs) / MILLISECONDS_IN_SECOND);
  return points.slice(first, first + Math.max(0, seconds));
}

export function makeSpeedSeries(points: readonly HarshEventPoint[]): EventSeries | null {
  if (points.length === 0) return null;
  return points.map(({ speed }, x) => ({ x, y: speed * MPH_PER_MILLIKNOT, label: ' mph' }));
}

/** A band below the other lines while the brake is on, and out of sight while it is off. */
export function makeBrakeSeries(points: readonly HarshEventPoint[]): EventSeries | null {
  if (points.length === 0) return null;
  return points.map(({ brakeOn }, x) => (brakeOn ? { x, y: -20, label: 'Brake' } : { x, y: -100, label: '' }));
}

/** An engine that doesn't report its pedal sends zeros. */
export function makeAccelerationSeries(points: readonly HarshEventPoint[]): EventSeries | null {
  if (points.every(({ accelPedalPosition }) => accelPedalPosition === 0)) return null;
  return points.map(({ accelPedalPosition }, x) => ({ x, y: (accelPedalPosition ?? 0) / 10, label: '% accel' }));
}
