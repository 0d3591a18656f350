/*
 * Runs the real map, search, trip and group documents against a simulated fleet and checks what
 * each user gets back. Every test begins its own world at one fixed instant and moves the clock by
 * hand, so ages and times can be compared exactly. `ask` opens a session and runs a document;
 * `look`, `find` and `listTrips` wrap it with defaults for the haulage fleet. Several tests
 * compare two answers with each other, such as trips with the trail or with a driver's log, so a
 * change to the simulation has to keep both in step.
 */
import { afterEach, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import {
  MILLISECONDS_IN_DAY as DAY,
  MILLISECONDS_IN_HOUR as HOUR,
  MILLISECONDS_IN_MINUTE as MINUTE,
} from '#core/time/time_constants.ts';
import type { OperationTypes } from '#documents/documents.generated.ts';
import { documentTexts } from '#documents/documents.generated.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { ENGINE_STATE_ON } from '#fleet/map/replay/engine_state_constants.ts';
import { DRIVING_ID, OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { truckLevers } from '../../levers/truck_levers.ts';
import { beginWorldOn, moveWorldClock, worldNowMs } from '../../world_clock.ts';
import { demoDrivers, regularDriverOf } from '../demo/drivers.ts';
import { fleetCases, yardOf } from '../demo/fleet_devices.ts';
import { haulage, newFirm } from '../demo/organizations.ts';
import { demoTags } from '../demo/tags.ts';
import { users } from '../demo/users.ts';
import { demoVehicles, vehicles } from '../demo/vehicles.ts';
import type { ArgsOf } from '../graphql_schema.ts';
import { hoursOf } from '../hours/driver_hours.ts';
import { statusAt } from '../hours/log_lookups.ts';
import { prepareOperations, runOperation } from '../operations.ts';
import { onRecordsChanged } from '../records.ts';
import { startSession } from '../sessions.ts';
import type { Viewport } from './clusters.ts';
import { trailOf } from './reports.ts';

/**
 * One second after a sample of the five-second grid. The ages of 1, 6 and 11 seconds and the
 * timing of the change notice below all rest on that odd second.
 */
const NOW_MS = Date.UTC(2026, 2, 17, 15, 20, 1);
const america: Viewport = { northEast: { lat: 60, lng: -60 }, southWest: { lat: 20, lng: -130 } };
const { truck17, truck18 } = demoVehicles;
let endWorld: () => void;

beforeAll(prepareOperations);
// The clock handed over stands still, so time passes in a test just when `moveWorldClock` is
// called.
beforeEach(() => {
  endWorld = beginWorldOn(() => NOW_MS);
});
afterEach(() => {
  endWorld();
  vi.useRealTimers();
});

/** Sends a real document in the name of a user, or of the driver maria. */
async function ask<Name extends keyof OperationTypes>(
  who: string,
  name: Name,
  variables: ArgsOf<Name>,
): Promise<OperationTypes[Name]['result']> {
  // A name that begins no user's address falls through to the driver's session, so a misspelt user
  // is asked for as maria and not reported.
  const user = users.all().find(({ email }) => email.startsWith(`${who}@`));
  const session = startSession(user ? { userId: user.id } : { driverIds: [demoDrivers.maria] });
  return JSON.parse(await runOperation({ query: documentTexts[name], variables }, { session, nowMs: worldNowMs }));
}

/**
 * Later spreads win, so a test names just what differs. A group that is withheld reads as an empty
 * screen with a total of 0, not as an error.
 */
async function look(changes: Partial<ArgsOf<'BrixFleetListPageDetailedClusters'>> = {}, who = 'ines') {
  const { group } = await ask(who, 'BrixFleetListPageDetailedClusters', {
    ...{ groupId: 40011, count: 2000, duration: 30_000, tagIds: [], features: ['fleetTrackable'], engineStates: [] },
    ...{ viewPort: america, zoomLevel: 3, noClusters: false, minClusterSize: 10, minNumDevicesToCluster: 75 },
    ...changes,
  });
  const { onScreen = [], allDevicesViewport } = group?.clusteredDevices ?? {};
  const clusters = onScreen.filter((entry) => 'stats' in entry);
  const devices = onScreen.filter((entry) => 'id' in entry);
  // Each member of a cluster adds one to exactly one of the five counts, moving, idle, off, cable
  // on or cable off, so their sum is the cluster's size.
  const sizes = clusters.map(({ stats }) => Object.values(stats).reduce((sum, count) => sum + count));
  return {
    clusters,
    devices,
    sizes,
    allDevicesViewport,
    total: sizes.reduce((sum, size) => sum + size, devices.length),
  };
}

/**
 * Without clusters, or the device looked for might be hidden in a count.
 */
const find = async (id: number) => (await look({ noClusters: true })).devices.find((device) => device.id === id);

describe('the overview', () => {
  // The kinds add up: 97 vehicles and 52 assets make 149. Over the meridian, the view from 170 to
  // -60 is 130 degrees wide, and a truck at -88 lies 102 degrees east of its western edge, so it
  // is inside. In the view from 0 to 20 the same truck lies 272 degrees east, and is out.
  test.each([
    ['all but the one that never reported', {}, 149],
    ['vehicles', { features: ['vehicle'] }, 97],
    ['assets', { features: ['trailer', 'unpowered_tracking', 'equipment'] }, 52],
    ['a tag', { tagIds: [demoTags.joliet] }, 8],
    ['a tag and a state', { tagIds: [demoTags.joliet], engineStates: ['on', 'idle'] }, 0],
    ['a viewport over the 180th meridian', { viewPort: { ...america, southWest: { lat: 20, lng: 170 } } }, 149],
    ['a viewport elsewhere', { viewPort: { northEast: { lat: 60, lng: 20 }, southWest: { lat: 20, lng: 0 } } }, 0],
    ['a limit', { noClusters: true, count: 5 }, 5],
  ])('counts %s', async (_, changes, total) => expect((await look(changes)).total).toBe(total));

  test('the three states share the fleet out, and a cluster counts them as the filter does', async () => {
    // A threshold of 0 lets clusters form even in a state that few vehicles share; the usual 75
    // could leave them all single.
    const parts = await Promise.all(
      ['on', 'idle', 'off'].map((state) =>
        look({ engineStates: [state], features: ['vehicle'], minNumDevicesToCluster: 0 }),
      ),
    );
    expect(parts.reduce((sum, { total }) => sum + total, 0)).toBe(97);
    expect(parts[0]?.clusters.map(({ stats }) => stats.movingVehicles)).toEqual(parts[0]?.sizes);
    // Two empty lists would be equal as well, so the comparison above proves something only if
    // there are clusters.
    expect(parts[0]?.sizes).not.toEqual([]);
  });

  test('clusters only what is many, and the whole extent is told wherever the map looks', async () => {
    const { sizes, allDevicesViewport } = await look();
    // Has to be checked first: the minimum of no sizes is Infinity, which would pass the next
    // line.
    expect(sizes.length).toBeGreaterThan(0);
    expect(Math.min(...sizes)).toBeGreaterThanOrEqual(10);
    // The 149 devices are one short of 150, so all are shown singly.
    expect((await look({ minNumDevicesToCluster: 150 })).sizes).toEqual([]);
    const nowhere = { northEast: { lat: 1, lng: 1 }, southWest: { lat: 0, lng: 0 } };
    expect((await look({ viewPort: nowhere })).allDevicesViewport).toEqual(allDevicesViewport);
    // The outermost devices lie exactly on the edges of this viewport, so the total holds only
    // while edges count as inside.
    expect((await look({ viewPort: allDevicesViewport ?? nowhere })).total).toBe(149);
  });

  test('among 5,000, tapping the biggest cluster again and again ends in single devices', async () => {
    let seen = await look({ groupId: 40501 }, 'lena');
    expect(seen.total).toBe(5000);
    // The biggest cluster is the first, as groups are sorted by size. The loop ends because each
    // round must raise the zoom level, and from level 13 on nothing is clustered.
    for (let zoomLevel = 3; seen.clusters[0]; ) {
      const { northEast, southWest } = seen.clusters[0].viewport;
      const [high, wide] = [northEast.lat - southWest.lat, northEast.lng - southWest.lng];
      const pad = Math.max(high, wide) / 2;
      const viewPort = {
        northEast: { lat: northEast.lat + pad, lng: northEast.lng + pad },
        southWest: { lat: southWest.lat - pad, lng: southWest.lng - pad },
      };
      // Level 0 is 360 degrees wide and each level halves that. A cluster 1 degree wide and half
      // as high gets a pad of 0.5, so the view is 2 degrees wide: log2(180) is about 7.5, which
      // gives level 7.
      const closer = Math.round(Math.log2(360 / (wide + 2 * pad)));
      expect(closer).toBeGreaterThan(zoomLevel);
      zoomLevel = closer;
      seen = await look({ groupId: 40501, viewPort, zoomLevel }, 'lena');
    }
    // The last view still holds the whole cluster that was tapped, and none has fewer than 10
    // members.
    expect(seen.devices.length).toBeGreaterThanOrEqual(10);
  });

  test('a moving truck has every sample of the last half minute; any other its last one, however old', async () => {
    // Ages count from `NOW_MS`, not from the moved clock, so a sample taken since then has a
    // negative one: 1 second old after ten minutes is 1 - 600.
    const ages = async (id: number) => (await find(id))?.location.map(({ time }) => (NOW_MS - time) / 1000);
    moveWorldClock(10 * MINUTE);
    // Seven samples and not six: the range begins 30 seconds back, at second 31 of a minute, and
    // is rounded down to the sample at second 30, which is 31 seconds old.
    expect(await ages(fleetCases.driving)).toEqual([31, 26, 21, 16, 11, 6, 1].map((age) => age - 600));
    expect(await ages(fleetCases.idling)).toEqual([1 - 600]);
    // With its engine off it reports on the hour. That was at 15:00:00, and at 15:30:01 there is
    // still nothing newer.
    expect(await ages(fleetCases.parked)).toEqual([20 * 60 + 1]);
    expect(await ages(fleetCases.silent)).toEqual([(3 * DAY) / 1000 + 1]);
  });

  test('tells who drives a truck, and which trailer hangs on which truck', async () => {
    expect(await find(truck18)).toMatchObject({ currentDriver: { name: 'Tom Becker' }, trailers: [{ name: 'T108' }] });
    expect((await find(fleetCases.driving))?.trailers).toEqual([{ name: 'Trailer 201' }]);
    // The same link from the trailer's end: it names the truck as its tractor, and its cable has
    // power because that truck's engine runs.
    expect(await find(fleetCases.attachedTrailer)).toMatchObject({
      isAsset: true,
      deviceCable: { powerStatusEvents: [{ isOn: true }] },
      associatedTractors: {
        tractors: [{ device: { id: fleetCases.driving, engineState: [{ value: ENGINE_STATE_ON }] } }],
      },
    });
  });

  test('a change is told with the next sample, and no more once nobody looks', async () => {
    // Must come before the first look, which sets the timer for the notice. Just these two
    // functions are faked; the rest of the runtime's clock goes on as usual.
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    await look();
    const told = vi.fn();
    const stop = onRecordsChanged(told);
    // The next sample is due 4 seconds after `NOW_MS` and the notice 1 ms later, at 4001 ms, so
    // nothing may be told yet.
    await vi.advanceTimersByTimeAsync(3900);
    expect(told).toHaveBeenCalledTimes(0);
    await vi.advanceTimersByTimeAsync(MINUTE);
    // Once in a whole minute, though a dozen samples fall into it: the notice isn't set again
    // until somebody asks.
    expect(told).toHaveBeenCalledTimes(1);
    stop();
  });
});

// The typed text is trimmed and its case ignored. "Trailer 201" finds nothing among vehicles, not
// even the truck that pulls it, as a search doesn't look at what a vehicle pulls.
test.each([
  [' truck 1', ['fleetTrackable'], ['Truck 17', 'Truck 18']],
  ['Tom Becker', ['fleetTrackable'], ['Truck 18']],
  ['RL000031', ['vehicle'], ['Truck 31']],
  ['Unit 189', ['vehicle'], ['Unit 189']],
  ['Trailer 201', ['vehicle'], []],
])('a search for "%s" among %j', async (filterText, features, names) => {
  const { group } = await ask('ines', 'BrixFleetOverviewSearch', {
    groupId: 40011,
    duration: 30_000,
    filterText,
    features,
  });
  expect(group?.devicesConnection.edges.map(({ node }) => node.name)).toEqual(names);
});

/**
 * Undefined means that the user gets no such device; an empty list means a device without trips in
 * the range. With `endMs` null the range runs up to now.
 */
async function listTrips(deviceId: number, durationMs: number, endMs: number | null = null, who = 'ines') {
  const { device } = await ask(who, 'BrixFleetVehicleTripHistory', { deviceId, durationMs, endMs });
  return device?.vehicleActivityReport.tripEntries;
}

describe('trips', () => {
  test('of a week agree with the trail, which is thinned but keeps every start and stop', async () => {
    const trips = (await listTrips(fleetCases.driving, 7 * DAY)) ?? [];
    const trail = trailOf(vehicles.get(fleetCases.driving), NOW_MS - 7 * DAY, NOW_MS);
    // Compares moving with standing from one point to the next. The first point has no former one
    // and is measured against a speed of 1, so a trail that opens in mid-trip doesn't begin with a
    // change.
    const changes = trail.filter(({ speedMph }, index) => speedMph > 0 !== (trail[index - 1]?.speedMph ?? 1) > 0);
    const times = trips.flatMap(({ start, end, ongoing }) => (ongoing ? [start.time] : [start.time, end.time]));
    expect(trips).toHaveLength(5 * 4 + 1);
    // The first trip began before the range, so its start isn't in the trail and is dropped here.
    expect(changes.map(({ atMs }) => atMs)).toEqual(times.slice(1));
    expect(trips.map(({ startsAtPrevEnd }) => startsAtPrevEnd)).toEqual(trips.map((_, index) => index > 0));
    expect(trips.at(-1)).toMatchObject({
      ongoing: true,
      trailers: [{ name: 'Trailer 201' }],
      dashcamEvents: { length: 3 },
    });
    // At a sample every five seconds, two hours of driving would already give 1440 points. Over 7
    // days the older part is thinned to one in 210 seconds.
    expect(trail.length).toBeLessThan(1000);
  });

  test('of a truck that is driven by hand: a short halt ends none, and a past range shows each whole', async () => {
    // In minutes from `NOW_MS`: driving 0 to 10, a halt to 12, driving to 22, a halt to 28, then
    // driving on. The halt of 2 minutes is bridged and that of 6 ends the trip, which leaves a
    // trip from 0 to 22 and one under way since 28.
    for (const [lever, minutes] of [
      ['driveTruck', 10],
      ['stopTruck', 2],
      ['driveTruck', 10],
      ['stopTruck', 6],
      ['driveTruck', 5],
    ] as const) {
      truckLevers[lever]({ vehicleId: truck17 });
      moveWorldClock(minutes * MINUTE);
    }
    const first = { start: { time: NOW_MS }, end: { time: NOW_MS + 22 * MINUTE }, ongoing: false };
    expect(await listTrips(truck17, HOUR)).toMatchObject([
      first,
      { start: { time: NOW_MS + 28 * MINUTE }, ongoing: true },
    ]);
    // The range covers minutes 4 to 5 alone, yet the trip comes back with its real start and its
    // end at 22.
    expect(await listTrips(truck17, MINUTE, NOW_MS + 5 * MINUTE)).toMatchObject([first]);
    expect(await listTrips(fleetCases.neverReported, DAY)).toEqual([]);
  });

  test("of a truck's first day are those in its driver's log", async () => {
    const logs = hoursOf(demoDrivers.tom).hosLogs.filter(({ logAtMs }) => logAtMs > NOW_MS - DAY);
    const placeOf = ({ logAtMs, locCity, locState }: HosLog) => ({ time: logAtMs, name: `${locCity}, ${locState}` });
    // A drive lasts until the next entry of the log, so one with no entry after it is left out.
    const driven = logs.flatMap((log, at) => {
      const next = logs[at + 1];
      return log.dutyStatus === DRIVING_ID && next ? [{ start: placeOf(log), end: placeOf(next) }] : [];
    });
    expect(driven).toHaveLength(4);
    const trips = await listTrips(truck18, DAY);
    // Lists must be of equal length to match, so there is no trip beyond the four in the log.
    // Places must agree too, as "city, state".
    expect(trips).toMatchObject(driven.map((trip) => ({ ...trip, driver: { name: 'Tom Becker' } })));
  });
});

test('a truck stops keeping its timetable when a driver with a phone takes it, and its former driver stops driving', async () => {
  const vehicleId = fleetCases.driving;
  const formerId = regularDriverOf(vehicleId)?.id ?? 0;
  expect(statusAt(hoursOf(formerId).hosLogs, NOW_MS)).toBe(DRIVING_ID);
  const who = { driverId: demoDrivers.maria, orgId: haulage, mobileAppId: 0 };
  await ask('maria', 'BrixDriverSignInToVehicle', { ...who, vehicleId, timeMs: NOW_MS, sessionUUID: 'taken' });
  expect(statusAt(hoursOf(formerId).hosLogs, NOW_MS)).toBe(OFF_DUTY_ID);
  // A whole day, so that it is again the time of day at which the timetable had the truck driving.
  moveWorldClock(DAY);
  expect(await find(vehicleId)).toMatchObject({ isMoving: false, currentDriver: { name: 'Maria Lopez' } });
});

test('a user sees only what he may: one of a depot its own devices, a stranger and a driver none', async () => {
  const ofDepot = await look({ noClusters: true }, 'milo');
  // An empty answer would fail as well, since the set must hold the one yard.
  expect(new Set(ofDepot.devices.map(({ id }) => yardOf(vehicles.get(id))))).toEqual(new Set(['milwaukee']));
  // A device of another depot is simply absent, while the driver's query for trips below is
  // refused with an error.
  expect(await listTrips(truck17, DAY, null, 'milo')).toBeUndefined();
  expect((await look({}, 'lena')).total).toBe(0);
  expect((await look({}, 'maria')).total).toBe(0);
  await expect(listTrips(truck17, DAY, null, 'maria')).rejects.toThrow('readDevices');
  // The trip itself must be there: without it the value would be undefined, which isn't equal to
  // an empty list.
  expect((await listTrips(fleetCases.driving, HOUR, null, 'igor'))?.[0]?.dashcamEvents).toEqual([]);
});

test('a group counts the devices that it has now, and has cameras from its first dashcam on', async () => {
  const readGroup = async () => (await ask('finn', 'CurrentOrg', { orgId: newFirm })).organization?.groups?.[0];
  expect(await readGroup()).toMatchObject({ deviceCount: 0, hasCameras: false });
  vehicles.change(truck17, { organizationId: newFirm });
  expect(await readGroup()).toMatchObject({ deviceCount: 1, hasCameras: true });
  // Not the 149 of the map: the device that never reported counts here, and the truck just given
  // away no longer does.
  expect((await ask('ines', 'CurrentOrg', { orgId: haulage })).organization?.groups).toMatchObject([
    { deviceCount: 149 },
  ]);
});
