/*
 * Translates a distance driven into a place and a heading on a road. Each road is laid out once as
 * a round trip, a list of straight sections out to its end and back again, and kept in a map for
 * later calls. Both the position and the one-way length are read from that list, so they agree on
 * where the road turns.
 */
import { bearingDegrees, greatCircleMeters } from '#core/distances/great_circle.ts';
import { countLeading } from '#core/values/lists.ts';
import type { RoadPoint } from './highways.ts';
import type { RoadId } from './roads.ts';
import { courseOf } from './roads.ts';

export interface RoadPosition {
  readonly latitude: number;
  readonly longitude: number;
  /** Clockwise from north. */
  readonly headingDegrees: number;
}

interface Section {
  readonly from: RoadPoint;
  readonly to: RoadPoint;
  /** From the beginning of the round trip. */
  readonly startMeters: number;
  readonly meters: number;
}

/**
 * Entries are never dropped, so a change to a road's points after its first use has no effect
 * here. The two directions of a highway are separate entries.
 */
const roundTrips = new Map<RoadId, readonly Section[]>();

/** The place that is so many meters from the road's beginning, there and back as often as it takes. */
export function positionOnRoad(roadId: RoadId, drivenMeters: number): RoadPosition {
  const sections = roundTripOf(roadId);
  // On a road of 100 km, 250 km driven leave 50 km, on the way out; 130 km stay 130 km, which is
  // on the way back, 70 km from the beginning.
  const alongMeters = drivenMeters % (2 * roadLengthMeters(roadId));
  // Sections are in order of their start, so the last one that begins at or before the distance
  // holds it. At a joint the later section counts. A negative distance finds none, and throws.
  const section = sections[countLeading(sections, ({ startMeters }) => startMeters <= alongMeters) - 1];
  if (!section) throw new Error(`The road ${roadId} has no point at ${drivenMeters} m`);
  const { from, to, startMeters, meters } = section;
  const share = (alongMeters - startMeters) / meters;
  return {
    latitude: from[0] + (to[0] - from[0]) * share,
    longitude: from[1] + (to[1] - from[1]) * share,
    headingDegrees: bearingDegrees(...from, ...to),
  };
}

/** The length of the road one way. */
export function roadLengthMeters(roadId: RoadId): number {
  // The last section ends where the round trip does, and half of that is one way.
  const last = roundTripOf(roadId).at(-1);
  return last ? (last.startMeters + last.meters) / 2 : 0;
}

function roundTripOf(roadId: RoadId): readonly Section[] {
  const known = roundTrips.get(roadId);
  if (known) return known;
  const there = courseOf(roadId);
  const sections: Section[] = [];
  let [from] = there;
  let startMeters = 0;
  // Points A, B, C give the sections AB, BC, CB, BA. Leaving out the first of the reversed points
  // avoids a section of no length at the far end.
  for (const to of [...there.slice(1), ...there.toReversed().slice(1)]) {
    const meters = greatCircleMeters(...(from ?? to), ...to);
    sections.push({ from: from ?? to, to, startMeters, meters });
    startMeters += meters;
    from = to;
  }
  roundTrips.set(roadId, sections);
  return sections;
}
