/** Rosa's week at the haulier, Sam's at the small firm, and routes that wait for a driver. Times are hours from the first start. */

import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { DispatchRouteJobState } from '#driver/dispatch/dispatch_constants.ts';
import type { DispatchJob } from '#driver/dispatch/dispatch_types.ts';
import { makeWizardChain } from '#driver/wizards/mock_wizards.ts';
import { firstStartMs } from '../../world_clock.ts';
import type { RouteRecord } from '../dispatch/dispatch_types.ts';
import { demoDrivers } from './drivers.ts';
import { haulage, smallFirm } from './organizations.ts';

/**
 * Builds the demo's route records from short tuples of place, due hour and changes. makeDemoRoutes
 * lists the routes and leaves the one under way to makeLiveRoute; both hand their tuples to
 * makeRoute, which fills in a complete job for each stop. Every moment passes through at, so the
 * whole schedule moves with the first start, and negative hours lie before it.
 */
const { Unassigned, Scheduled, EnRoute, Completed, Cancelled } = DispatchRouteJobState;

/**
 * The unassigned routes of the haulier count up from firstUnassigned to 9312, so those numbers
 * must stay free.
 */
export const demoRoutes = {
  yesterday: 9100,
  live: 9101,
  evening: 9102,
  tomorrow: 9103,
  later: 9104,
  pineToday: 9201,
  pineTomorrow: 9202,
  firstUnassigned: 9301,
  pineUnassigned: 9401,
} as const;

/** Of the live route. A stop's id is a hundred times its route's, and its number. */
export const demoStops = {
  joliet: 910101,
  gary: 910102,
  southBend: 910103,
  elkhart: 910104,
  fortWayne: 910105,
  toledo: 910106,
} as const;

const [central, eastern, pacific] = ['America/Chicago', 'America/Indiana/Indianapolis', 'America/Los_Angeles'];

/** Name, address, latitude, longitude, time zone. */
const places = {
  joliet: ['Joliet terminal', '2200 Channahon Rd, Joliet, IL', 41.4921, -88.1294, central],
  aurora: ['Fox Valley Grocers', '1150 Orchard Rd, Aurora, IL', 41.7823, -88.3756, central],
  kankakee: ['Riverside Feed', '480 Lowe Rd, Kankakee, IL', 41.1102, -87.8297, central],
  rockford: ['Rock River Hardware', '3600 Kishwaukee St, Rockford, IL', 42.2271, -89.0849, central],
  gary: ['Dunes Steel Supply', '700 Chase St, Gary, IN', 41.5992, -87.3754, central],
  southBend: ['Northfield Foods', '4100 Lathrop St, South Bend, IN', 41.7081, -86.3019, eastern],
  elkhart: ['Maple Coachworks', '2900 Middlebury St, Elkhart, IN', 41.6792, -85.9283, eastern],
  fortWayne: ['Three Rivers Cold Storage', '5200 Nelson Rd, Fort Wayne, IN', 41.0731, -85.0611, eastern],
  toledo: ['Glass City Depot', '1500 Matzinger Rd, Toledo, OH', 41.7042, -83.5158, 'America/Detroit'],
  bend: ['Pine yard', '63000 Plateau Dr, Bend, OR', 44.0901, -121.2903, pacific],
  sisters: ['Sisters Lumber', '440 N Pine St, Sisters, OR', 44.2951, -121.5532, pacific],
  redmond: ['Juniper Truss', '1800 SE Lake Rd, Redmond, OR', 44.2582, -121.1637, pacific],
  prineville: ['Ochoco Mill', '900 NW Lamonta Rd, Prineville, OR', 44.3129, -120.8561, pacific],
} as const;

type Place = keyof typeof places;

/**
 * Planned and actual stays both last this long. startPlace subtracts it so that the planned
 * departure falls on the route's start: for 7 the stop is due at 6.5 and left at 7.
 */
const STAY_HOURS = 0.5;

/**
 * Rounds the first start up to a full quarter of an hour, then adds the hours as whole minutes.
 * With a first start at 10:07 the base is 10:15, so at(-1.75) is 08:30 and at(-1.8) is 08:27.
 */
function at(hours: number): number {
  const quarterMs = 15 * MILLISECONDS_IN_MINUTE;
  return Math.ceil(firstStartMs() / quarterMs) * quarterMs + Math.round(hours * 60) * MILLISECONDS_IN_MINUTE;
}

/** A place, when the truck is due there, and what sets the stop apart. */
type Stop = readonly [Place, number, Partial<DispatchJob>?];

/**
 * These are the actual times, which replace the zeros that makeRoute sets. The planned times stay
 * as they were.
 */
const done = (hours: number) => ({
  jobState: Completed,
  arrivalTimeMs: at(hours),
  departureTimeMs: at(hours + STAY_HOURS),
});

/** The haulier's routes have the place where they start as their first stop. */
const startPlace = (hours: number, changes?: Partial<DispatchJob>): Stop => [
  'joliet',
  hours - STAY_HOURS,
  { scheduledArrivalTime: 0, ...changes },
];

/**
 * Sets no arrival, so arrivalTimeMs stays 0 for a place where the route merely begins.
 */
const leftAt = (hours: number) => ({ jobState: Completed, departureTimeMs: at(hours) });

function makeRoute(
  id: number,
  name: string,
  owner: Pick<RouteRecord, 'organizationId' | 'driverId'>,
  startHours: number,
  stops: readonly Stop[],
  changes?: Partial<RouteRecord>,
): RouteRecord {
  // The owner decides the start: Joliet for the haulier, Bend for any other organization. The
  // start is only named here; it becomes a stop only if the caller lists it.
  const [startLocationName, , , , startLocationTimezone] = places[owner.organizationId === haulage ? 'joliet' : 'bend'];
  const jobs = stops.map(([place, hours, more], i): DispatchJob => {
    const [destinationName, destinationAddress, destinationLat, destinationLng, timezone] = places[place];
    // The id depends on the position, so stop 3 of route 9101 is 910103, and a route can hold 99
    // stops before its ids run into the next route's. The stop's own changes come last in order to
    // win over the defaults, as the zero scheduledArrivalTime of startPlace must.
    return {
      id: id * 100 + i + 1,
      destinationName,
      destinationAddress,
      destinationLat,
      destinationLng,
      timezone,
      notes: '',
      jobState: owner.driverId ? Scheduled : Unassigned,
      scheduledArrivalTime: at(hours),
      scheduledDepartureTime: at(hours + STAY_HOURS),
      arrivalTimeMs: 0,
      departureTimeMs: 0,
      eta: null,
      timeliness: true,
      wizard: null,
      sortOrderByActualTime: 0,
      arrivalDeviationMs: 0,
      ...more,
    };
  });
  // The planned end is the arrival at the last stop, not the departure from it, and 0 for a route
  // without stops. The changes are spread last, so they can replace any default above them.
  return {
    ...owner,
    id,
    name,
    notes: '',
    startLocationName,
    startLocationTimezone,
    scheduledStartMs: at(startHours),
    scheduledEndMs: jobs.at(-1)?.scheduledArrivalTime ?? 0,
    actualStartMs: null,
    actualEndMs: null,
    completeLastStopOnDeparture: false,
    trailerDevice: null,
    dispatchJobs: jobs.map((job) => ({ job, timeToArrival: null })),
    latestAuditLog: null,
    history: [],
    ...changes,
  };
}

function makeLiveRoute(rosa: Pick<RouteRecord, 'organizationId' | 'driverId'>): RouteRecord {
  // The chain is attached to the Elkhart stop further down. Its template name equals the name of
  // the haulier's form in makeFuelForm.
  const tasks = makeWizardChain([
    { name: 'enterShippingIds' },
    { name: 'selectTrailer' },
    { name: 'submitDocument', documentTemplateName: 'Fuel receipt' },
  ]);
  // The tree is stored as JSON text, so a reader has to parse it before walking the tasks.
  const wizard = {
    uuid: '5d0c7a1e-8b42-4f63-9a57-c21e6f3b8d04',
    wizardType: 'driverStopArrivalWizard',
    wizardTree: JSON.stringify(tasks),
  };
  // The trailer reports from Gary at -1.3, the very moment at which done(-1.8) has the truck leave
  // there.
  const [name, address, latitude, longitude] = places.gary;
  // The order must match demoStops, whose ids count these positions; a stop inserted in the middle
  // would shift the ids after it. At hour 0 two stops are completed and South Bend is next,
  // expected at 0.4 and so six minutes ahead of plan.
  const stops: readonly Stop[] = [
    startPlace(-3, leftAt(-3)),
    ['gary', -1.75, done(-1.8)],
    [
      'southBend',
      0.5,
      {
        jobState: EnRoute,
        eta: { etaMs: at(0.4), timeToArrival: 0 },
        notes: 'Dock 4. The receiver signs the proof of delivery.',
      },
    ],
    ['elkhart', 1.75, { wizard, notes: 'Load for Toledo here, and fill up across the road.' }],
    ['fortWayne', 3.75],
    ['toledo', 6.25],
  ];
  return makeRoute(demoRoutes.live, 'Toll Road east', rosa, -3, stops, {
    actualStartMs: at(-3),
    notes: 'Keep the reefer at 34 °F. Clocks go forward an hour after Gary.',
    trailerDevice: {
      name: 'Reefer 7',
      location: [{ latitude, longitude, time: at(-1.3), address: { name, address } }],
    },
  });
}

/**
 * Drivers and organizations are paired here by hand, and unassigned routes keep the organization
 * but set driverId to null, which makes makeRoute mark their jobs Unassigned.
 */
export function makeDemoRoutes(): readonly RouteRecord[] {
  const rosa = { organizationId: haulage, driverId: demoDrivers.rosa };
  const sam = { organizationId: smallFirm, driverId: demoDrivers.sam };
  // This day ran late: it left at -30 instead of -30.25 and reached Kankakee 45 minutes after
  // plan. The last departure is set equal to the arrival, and to the route's actualEndMs below.
  const yesterday: readonly Stop[] = [
    startPlace(-30.25, leftAt(-30)),
    ['aurora', -29, done(-28.7)],
    ['rockford', -27, { jobState: Cancelled }],
    ['kankakee', -24.25, { ...done(-23.5), departureTimeMs: at(-23.5) }],
  ];
  // Four towns times three kinds give twelve routes, each going out from Joliet and back.
  const unassigned = (['aurora', 'gary', 'kankakee', 'rockford'] as const).flatMap((place, i) =>
    ['express', 'grocery run', 'returns'].map((kind, j) => {
      // Towns lie 3 hours apart and kinds 14. 'Gary returns' has i = 1 and j = 2, so it starts at
      // 2 + 3 + 28 = 33 and gets the id 9301 + 3 + 2 = 9306. The factor 3 in the id is the number
      // of kinds; with a fourth kind ids would collide.
      const hours = 2 + 3 * i + 14 * j;
      const town = `${place.charAt(0).toUpperCase()}${place.slice(1)}`;
      const stops: readonly Stop[] = [startPlace(hours), [place, hours + 1.5], ['joliet', hours + 3.5]];
      return makeRoute(
        demoRoutes.firstUnassigned + 3 * i + j,
        `${town} ${kind}`,
        { ...rosa, driverId: null },
        hours,
        stops,
      );
    }),
  );
  return [
    makeRoute(demoRoutes.yesterday, 'Northern Illinois loop', rosa, -30.25, yesterday, {
      actualStartMs: at(-30),
      actualEndMs: at(-23.5),
    }),
    makeLiveRoute(rosa),
    makeRoute(demoRoutes.evening, 'Aurora shuttle', rosa, 7, [startPlace(7), ['aurora', 8], ['joliet', 9.5]]),
    makeRoute(demoRoutes.tomorrow, 'Rockford and back', rosa, 24, [
      startPlace(24),
      ['rockford', 26],
      ['aurora', 28],
      ['joliet', 29.5],
    ]),
    makeRoute(demoRoutes.later, 'Kankakee feed run', rosa, 47, [startPlace(47), ['kankakee', 48.5]], {
      completeLastStopOnDeparture: true,
    }),
    makeRoute(
      demoRoutes.pineToday,
      'High desert round',
      sam,
      -0.25,
      [
        ['sisters', 0.5],
        ['redmond', 1.75],
        ['prineville', 3],
      ],
      { completeLastStopOnDeparture: true },
    ),
    makeRoute(demoRoutes.pineTomorrow, 'Mill pickup', sam, 24, [
      ['prineville', 25],
      ['bend', 26.5],
    ]),
    makeRoute(demoRoutes.pineUnassigned, 'Trusses to Sisters', { ...sam, driverId: null }, 28, [
      ['redmond', 28.5],
      ['sisters', 29.75],
    ]),
    ...unassigned,
  ];
}
