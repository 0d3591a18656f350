/*
 * Finds the yard in which a position lies and makes up its address. The named yards and the first
 * point of each road from a yard form one list, built at the first call and kept from then on. The
 * address text comes from the position asked about, not from the yard's own point.
 */
import { greatCircleMeters } from '#core/distances/great_circle.ts';
import type { RoadPoint } from '../../fleet/highways.ts';
import { yards } from '../../fleet/highways.ts';
import type { RoadPosition } from '../../fleet/road_positions.ts';
import { courseOf, roadsFromYards } from '../../fleet/roads.ts';
import { stopLengthsMeters } from '../../fleet/stops.ts';
import { formatPlace } from './place_names.ts';

interface Yard {
  readonly name: string;
  readonly latitude: number;
  readonly longitude: number;
}

let allYards: readonly Yard[] | undefined;

/** Undefined outside the yards. */
export function findYardAddress(
  position: RoadPosition,
): { readonly name: string; readonly address: string } | undefined {
  // An id such as "desMoinesToOmaha" is cut before "To" and a capital, which leaves "desMoines".
  allYards ??= [
    ...Object.entries(yards).map(([id, point]) => makeYard(id, point)),
    ...[...roadsFromYards].flatMap((id) =>
      courseOf(id)
        .slice(0, 1)
        .map((point) => makeYard(id.replace(/To[A-Z].*/, ''), point)),
    ),
  ];
  const { latitude, longitude } = position;
  // The first yard within reach wins, not the nearest, so the order of the list matters where
  // yards overlap.
  const yard = allYards.find(
    (at) => greatCircleMeters(at.latitude, at.longitude, latitude, longitude) <= stopLengthsMeters.yard,
  );
  return yard && { name: yard.name, address: `1 Terminal Road, ${formatPlace(position)}` };
}

/** "desMoines" is the "Des Moines Yard". */
function makeYard(city: string, [latitude, longitude]: RoadPoint): Yard {
  return { name: `${city.charAt(0).toUpperCase()}${city.slice(1).replace(/[A-Z]/g, ' $&')} Yard`, latitude, longitude };
}
