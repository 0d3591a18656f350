/*
 * Turns the sparse points of a highway into a drivable course from yard to yard, and tells which
 * highways begin at a yard. A course is built in a fixed order: gates and listed points first,
 * then small random bends, then rounding, and last the yards at both ends. An id that is listed
 * the other way round takes the finished course of its opposite, reversed.
 */
import { greatCircleMeters } from '#core/distances/great_circle.ts';
import { seededRandom } from '../seeded_random.ts';
import type { RoadPoint, YardId } from './highways.ts';
import { highways, yards } from './highways.ts';

/** From the first yard to the second. */
export type HighwayId = `${YardId}-${YardId}`;

/** A lane runs west, for some 900 m. */
const LANE_DEGREES = 0.011;
const BEND_EVERY_METERS = 5000;
const BEND_MICRODEGREES = 5000;

const viaPoints: Partial<Record<HighwayId, readonly number[]>> = highways;

export function highwaysFrom(yardId: YardId): readonly HighwayId[] {
  return (Object.keys(highways) as HighwayId[]).flatMap((id) => {
    const [from, to] = endsOf(id);
    if (from === yardId) return [id];
    // A highway that ends here is offered under its reversed id, which is no key of `highways`;
    // `courseOfHighway` resolves it.
    return to === yardId ? [`${to}-${from}` as const] : [];
  });
}

/**
 * Yard names must hold no hyphen, since the id is split at it.
 */
export function endsOf(id: HighwayId): readonly [from: YardId, to: YardId] {
  return id.split('-') as [YardId, YardId];
}

/** Through the lane of one yard, over land, and down the lane of the other. Both ways take the same points. */
export function courseOfHighway(id: HighwayId): readonly RoadPoint[] {
  const [from, to] = endsOf(id);
  const numbers = viaPoints[id];
  // The finished course is reversed, not its listed points: bends made anew from the other end
  // would fall elsewhere. One of the two directions must be listed.
  if (!numbers) return courseOfHighway(`${to}-${from}`).toReversed();
  // Even indexes begin a pair and odd ones add nothing: 41.78, -88.25, 41.9, -88.75 become two
  // points.
  const via = numbers.flatMap((latitude, at): RoadPoint[] => (at % 2 ? [] : [[latitude, numbers[at + 1] ?? 0]]));
  const overLand = withBends([gateOf(from), ...via, gateOf(to)], numbers.length);
  return [yards[from], ...rounded(rounded(rounded(overLand))), yards[to]];
}

function gateOf(yardId: YardId): RoadPoint {
  const [latitude, longitude] = yards[yardId];
  return [latitude, longitude - LANE_DEGREES];
}

function withBends(points: readonly RoadPoint[], seed: number): readonly RoadPoint[] {
  const random = seededRandom(seed);
  const aside = () => random.integer(-BEND_MICRODEGREES, BEND_MICRODEGREES) / 1e6;
  return points.flatMap((from, at) => {
    const to = points[at + 1];
    if (!to) return [from];
    // A stretch of 12 km gets three steps: its own start, then displaced points at one and two
    // thirds. Its end comes as the start of the next stretch.
    const count = Math.ceil(greatCircleMeters(...from, ...to) / BEND_EVERY_METERS);
    return Array.from({ length: count }, (_, step): RoadPoint => {
      const [latitude, longitude] = pointBetween(from, to, step / count);
      return step === 0 ? from : [latitude + aside(), longitude + aside()];
    });
  });
}

/** Cuts each corner (Chaikin's way); the ends stay. */
function rounded(points: readonly RoadPoint[]): readonly RoadPoint[] {
  return points.flatMap((point, at) => {
    const [before, after] = [points[at - 1], points[at + 1]];
    // The point nearer to `before` comes first, to keep the direction of travel. Between (0, 0)
    // and (4, 4), the corner (4, 0) becomes (3, 0) and (4, 1).
    return before && after ? [pointBetween(point, before, 0.25), pointBetween(point, after, 0.25)] : [point];
  });
}

export function pointBetween(from: RoadPoint, to: RoadPoint, share: number): RoadPoint {
  return [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share];
}
