/** The roads of the local world: straight from town to town. A vehicle that reaches the end of one drives it back. */
import {
  britishFirm,
  canadians,
  couriers,
  otherRegionFirm,
  singleSignOnFirm,
  smallFirm,
} from '../cloud/demo/organizations.ts';
import type { HighwayId } from './highway_courses.ts';
import { courseOfHighway } from './highway_courses.ts';
import type { RoadPoint } from './highways.ts';

/**
 * The first point of each road is its meter 0, and the others follow in the order of travel.
 * Parked vehicles stand along the first 800 m of their home road, so moving its first point moves
 * the yard. Two of the roads behind lines end exactly at the first point of a yard's road, in
 * Mississauga and Joliet; change such points together to keep them joined.
 */
export const roads = {
  // These begin in a yard, and stay in its country.
  jolietToOmaha: [
    [41.496, -88.082],
    [41.389, -88.425],
    [41.378, -88.838],
    [41.368, -89.128],
    [41.394, -89.466],
    [41.432, -90.152],
    [41.598, -90.574],
    [41.686, -91.531],
    [41.696, -92.726],
    [41.651, -93.601],
    [41.497, -95.338],
    [41.231, -95.861],
  ],
  mississaugaToMontreal: [
    [43.55, -79.658],
    [43.744, -79.435],
    [43.881, -78.858],
    [43.981, -78.171],
    [44.194, -77.389],
    [44.283, -76.511],
    [44.601, -75.691],
    [45.053, -74.751],
    [45.472, -73.701],
  ],
  bendToPortland: [
    [44.029, -121.315],
    [44.272, -121.174],
    [44.633, -121.129],
    [45.303, -121.754],
    [45.397, -122.261],
    [45.523, -122.601],
  ],
  denverToCheyenne: [
    [39.779, -104.989],
    [40.16, -104.98],
    [40.58, -105.001],
    [41.11, -104.85],
  ],
  cologneToDuisburg: [
    [50.985, 6.965],
    [51.044, 6.993],
    [51.201, 6.849],
    [51.428, 6.798],
  ],
  readingToLondon: [
    [51.421, -0.972],
    [51.499, -0.591],
    [51.491, -0.279],
  ],

  // These begin just behind a line at which the rules change.
  sarniaToMississauga: [
    [42.985, -82.37],
    [42.992, -81.621],
    [42.931, -81.231],
    [43.111, -80.741],
    [43.412, -80.331],
    [43.55, -79.658],
  ],
  portHuronToJoliet: [
    [42.975, -82.46],
    [43.031, -83.311],
    [43.011, -83.681],
    [42.681, -84.601],
    [42.261, -85.181],
    [42.239, -85.591],
    [42.081, -86.431],
    [41.66, -86.8],
    [41.571, -87.331],
    [41.496, -88.082],
  ],
  sixtiethParallelToWhitehorse: [
    [60.01, -134.66],
    [60.168, -134.707],
    [60.598, -134.868],
    [60.716, -135.054],
  ],
  sixtiethParallelSouthward: [
    [59.99, -134.67],
    [59.94, -134.74],
    [59.89, -134.81],
  ],
} as const satisfies Record<string, readonly RoadPoint[]>;

/**
 * Any two yards make a valid type here, whether or not a highway joins them, so take highway ids
 * from `highwaysFrom` or from the list itself.
 */
export type RoadId = keyof typeof roads | HighwayId;

/**
 * A highway's course is computed anew at each call, while a road from the table is returned as it
 * stands. `roundTripOf` keeps what it makes of either.
 */
export function courseOf(roadId: RoadId): readonly RoadPoint[] {
  return isHighway(roadId) ? courseOfHighway(roadId) : roads[roadId];
}

/**
 * Whatever is not in the table counts as a highway, so a road added to `roads` is recognized
 * without a change here.
 */
function isHighway(roadId: RoadId): roadId is HighwayId {
  return !Object.hasOwn(roads, roadId);
}

/**
 * Each key names the side on which the road begins: `northOf60` starts at latitude 60.01, and
 * `southOf60` at 59.99.
 */
export const roadsBehindLines = {
  canada: 'sarniaToMississauga',
  unitedStates: 'portHuronToJoliet',
  northOf60: 'sixtiethParallelToWhitehorse',
  southOf60: 'sixtiethParallelSouthward',
} as const satisfies Record<string, RoadId>;

export type Region = keyof typeof roadsBehindLines;

/**
 * Keyed by organization id. Organizations may share a road, as the two on the road to London do.
 */
const homeRoads: Readonly<Record<number, RoadId>> = {
  [canadians]: 'mississaugaToMontreal',
  [smallFirm]: 'bendToPortland',
  [singleSignOnFirm]: 'denverToCheyenne',
  [couriers]: 'cologneToDuisburg',
  [otherRegionFirm]: 'readingToLondon',
  [britishFirm]: 'readingToLondon',
};

const USUAL_HOME_ROAD = 'jolietToOmaha';

/**
 * The set holds a shared road once. Neither the roads behind lines nor the highways are in it,
 * though highways run between yards too.
 */
export const roadsFromYards: ReadonlySet<RoadId> = new Set([USUAL_HOME_ROAD, ...Object.values(homeRoads)]);

/** The road that begins in the organization's yard. */
export function homeRoadOf(organizationId: number): RoadId {
  // An organization without an entry gets the usual road, so a new one needs no change here. A
  // vehicle with a parking place of its own does not ask for this road.
  return homeRoads[organizationId] ?? USUAL_HOME_ROAD;
}
