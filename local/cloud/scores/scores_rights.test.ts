/** A driver's trips tell where he has been, and his scores how he drives: both are his own. */

import { beforeAll, beforeEach, expect, test } from 'vitest';
import { MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import type { OperationTypes } from '#documents/documents.generated.ts';
import { documentTexts } from '#documents/documents.generated.ts';
import type { ResultOf } from '#documents/operations.ts';
import { TripPurpose } from '#driver/trips/trips_constants.ts';
import { worldNowMs } from '../../world_clock.ts';
import { demoDrivers, drivers } from '../demo/drivers.ts';
import { couriers } from '../demo/organizations.ts';
import { demoVehicles } from '../demo/vehicles.ts';
import { hoursOf } from '../hours/driver_hours.ts';
import { claimSegment, unassignedSegmentsOf } from '../hours/unassigned_driving.ts';
import { prepareOperations, runOperation } from '../operations.ts';
import { resetRecords } from '../records.ts';
import { nobody } from '../sessions.ts';
import type { DrivenTrip } from './driven_trips.ts';
import { drivenTripsOf } from './driven_trips.ts';
import { mileageOutbox, purposeOf } from './trip_log.ts';

const { jana, uwe, sam, joel, nora, wanda } = demoDrivers;

beforeAll(prepareOperations);
// The tests store purposes, claims and reports, and one expects the exact contents of the outbox,
// so none may inherit records from another.
beforeEach(() => resetRecords());

/**
 * Runs an operation as a session with the given drivers, or as nobody when none is given. An
 * operation that rejects makes this reject too, which some tests wait for.
 */
async function ask(name: keyof OperationTypes, variables: object, ...driverIds: number[]) {
  const asker = { session: driverIds.length > 0 ? { ...nobody, id: 'session', driverIds } : nobody, nowMs: worldNowMs };
  return JSON.parse(await runOperation({ query: documentTexts[name], variables: { ...variables } }, asker));
}

/**
 * Trips come oldest first, so the last is the newest. Without one it throws, lest a test go on
 * with nothing to check.
 */
function newestTripOf(driverId: number): DrivenTrip {
  const trip = drivenTripsOf(drivers.get(driverId), {
    startMs: worldNowMs() - MILLISECONDS_IN_WEEK,
    endMs: worldNowMs(),
  }).at(-1);
  if (!trip) throw new Error(`Driver ${driverId} has not driven this week`);
  return trip;
}

// Each operation is paired with a text that its answer holds only when the driver's data is in it.
// The colleague and the stranger must still get an answer, just without that text: a rejection
// would fail the test.
test.each<[keyof OperationTypes, string]>([
  ['BrixDriverTrips', 'Köln'],
  ['BrixDriverTripDetails', 'latitude'],
  ['BrixDriverSafetyScoreV3', 'totalScore'],
  ['BrixDriverEcoDrivingScore', 'overallScore'],
  ['BrixDriverCoachingEvents', 'harshEventMs'],
])('%s answers the driver, and neither his colleague nor a stranger', async (name, telltale) => {
  const { endMs } = newestTripOf(jana);
  const durationMs = 4 * MILLISECONDS_IN_WEEK;
  // One set of variables serves all five operations, which is why the duration and the end appear
  // under several names.
  const variables = {
    driverId: jana,
    orgId: couriers,
    duration: durationMs,
    durationMs,
    endMs,
    endMsLatest: endMs,
    endMsPrevious: endMs - durationMs,
    sparkBackend: true,
  };
  const isToldTo = async (...driverIds: number[]) =>
    JSON.stringify(await ask(name, variables, ...driverIds)).includes(telltale);
  // Jana asks first. If her score were kept for the next who asks, the others would get it.
  expect([await isToldTo(jana), await isToldTo(uwe), await isToldTo(sam), await isToldTo()]).toEqual([
    true,
    false,
    false,
    false,
  ]);
});

test('only the driver himself says what his trip was for', async () => {
  const trip = newestTripOf(jana);
  const texts = { businessPartner: '', company: '', reason: '', comment: '' };
  const variables = {
    ...texts,
    assignmentStartMs: trip.startMs,
    endMs: trip.endMs,
    deviceId: trip.vehicleId,
    orgId: couriers,
    tripPurpose: TripPurpose.personal,
  };
  const assignAs = (driverId: number) => ask('BrixDriverUpdateTripPurposeAssignment', variables, driverId);
  // Sam belongs to another firm and is refused outright. Uwe is of Jana's firm, so his call goes
  // through, but it must not touch her trip.
  await expect(assignAs(sam)).rejects.toThrow('No driver of this organization');
  await assignAs(uwe);
  // This has to be checked before Jana assigns a purpose herself. It also needs a recent trip, as
  // `purposeOf` gives old ones a usual purpose instead of unset.
  expect(purposeOf(trip).tripPurpose).toBe(TripPurpose.unset);
  await assignAs(jana);
  expect(purposeOf(trip).tripPurpose).toBe(TripPurpose.personal);
});

test("a report holds none of a colleague's trips, and none is made of another firm's vehicle", async () => {
  const variables = {
    deviceId: demoVehicles.van3,
    durationMs: MILLISECONDS_IN_WEEK,
    endMs: worldNowMs(),
    email: 'a@b.example',
  };
  const sendAs = (driverId: number) => ask('BrixDriverSendMileageReport', variables, driverId);
  await expect(sendAs(sam)).rejects.toThrow('no vehicle');
  // The van belongs to Uwe's firm, so his report is sent, but it holds no trips: those made with
  // this van are Jana's.
  await sendAs(uwe);
  await sendAs(jana);
  expect(mileageOutbox.all().map(({ driverId, trips }) => [driverId, trips.length > 0])).toEqual([
    [uwe, false],
    [jana, true],
  ]);
});

test('driving from before the world began, which a driver has claimed, is no trip: nobody knows where it went', () => {
  const [segment] = unassignedSegmentsOf(demoVehicles.truck25);
  if (!segment) throw new Error('Nobody has driven the truck');
  const trips = () => drivenTripsOf(drivers.get(wanda), { startMs: segment.startMs, endMs: worldNowMs() });
  claimSegment(wanda, segment);
  // Shows that the claim did reach the log. Otherwise the empty list of trips below would prove
  // nothing.
  expect(hoursOf(wanda).hosLogs).toContainEqual(expect.objectContaining({ logAtMs: segment.startMs }));
  expect(trips()).toEqual([]);
});

test('a driver who has not driven in the period that he chose has no score there', async () => {
  const { endMs } = newestTripOf(sam);
  // The latest period begins where Sam's newest trip ends, and a trip that ends at the very start
  // of a range isn't counted. The previous period ends at that same moment and does include it.
  const variables = { duration: 1000, endMsLatest: endMs + 1000, endMsPrevious: endMs };
  const { currentDriver }: ResultOf<'BrixDriverSafetyScore'> = await ask('BrixDriverSafetyScore', variables, sam);
  expect(currentDriver).toMatchObject({
    scoreLatest: { currentDriverSafetyReport: null, peerGroupSize: 3 },
    scorePrevious: { currentDriverSafetyReport: { safetyPercent: expect.any(Number) } },
  });
});

test("the leaderboard lists the driver's own firm, the best first", async () => {
  const { currentDriver }: ResultOf<'BrixDriverLeaderboard'> = await ask('BrixDriverLeaderboard', {}, sam);
  const listed = currentDriver?.leaderboard?.rankedSafetyReports ?? [];
  // `map` makes a new array, so sorting the ids leaves `listed` in its order for the next check.
  expect(listed.map(({ driverId }) => driverId).sort()).toEqual([sam, joel, nora]);
  // Sorting is stable, so drivers with equal scores keep their places and can't fail the
  // comparison.
  expect(listed).toEqual(listed.toSorted((a, b) => b.safetyPercent - a.safetyPercent));
});
