/*
 * Plays out driving in a truck to which nobody is signed in, and checks who holds that time once
 * drivers claim it, accept it from the office, edit it or send a late status. Each test signs
 * drivers in and out, sets trucks moving with the levers and lets the world's clock run minute by
 * minute, so that the driving gets recorded. Afterwards it compares the logs with spans counted in
 * minutes from a fixed start. The order of the steps matters, since a lever acts at the moment
 * that the clock has reached.
 */
import { beforeEach, expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import { produceStateAfterSignInToVehicle } from '#driver/hos/vehicle_sessions/vehicle_session_producers.ts';
import { DRIVING_ID, OFF_DUTY_ID, PERSONAL_CONVEYANCE_ID, SLEEPER_ID } from '#hos_rules/duty_status_constants.ts';
import { truckLevers } from '../../levers/truck_levers.ts';
import { beginWorldOn, moveWorldClock, worldNowMs } from '../../world_clock.ts';
import { demoDrivers } from '../demo/drivers.ts';
import { demoVehicles } from '../demo/vehicles.ts';
import { recordDriving } from './auto_duty.ts';
import { answerCarrierEdits, proposeCarrierEdit } from './carrier_edits.ts';
import { certifyDay } from './charts.ts';
import { hoursOf } from './driver_hours.ts';
import { ownerOf } from './hours_settings.ts';
import { enterEdit } from './log_edits.ts';
import { addDriverLog, applyProducer, byDriverAt } from './phone_producers.ts';
import { endSessionAt } from './sign_outs.ts';
import { claimSegment, unassignedSegmentsOf } from './unassigned_driving.ts';
import { logReadingsOf, metersDriven } from './vehicle_readings.ts';

/**
 * Months count from 0, so this is 3 June 2024, 18:00 UTC.
 */
const START_MS = Date.UTC(2024, 5, 3, 18);
const { tom, eli, dana } = demoDrivers;
const { truck18, truck22, truck23 } = demoVehicles;
const atMinute = (minute: number) => START_MS + minute * MILLISECONDS_IN_MINUTE;
/**
 * Rounds to the nearest minute, so 20 minutes and 40 seconds reads as 21. A test that is about
 * seconds has to compare milliseconds.
 */
const minuteOf = (ms: number) => Math.round((ms - START_MS) / MILLISECONDS_IN_MINUTE);
const spanOf = ({ startMs, endMs }: TimeRange) => `${minuteOf(startMs)} to ${minuteOf(endMs)}`;

beforeEach(() => beginWorldOn(() => START_MS));

/**
 * Steps by whole minutes from wherever the clock stands, and records the driving after each step.
 * From 20:40 past the start, untilMinute(40) therefore ends at 40:40. A minute that has already
 * passed does nothing.
 */
function untilMinute(minute: number): void {
  while (worldNowMs() < atMinute(minute)) {
    moveWorldClock(MILLISECONDS_IN_MINUTE);
    recordDriving();
  }
}

function signIn(driverId: number, vehicleId: number): void {
  // The session's id is made of driver and vehicle, so a second sign-in of the same pair within a
  // test would reuse it.
  const change = { ...ownerOf(driverId), vehicleId, timeMs: worldNowMs(), sessionUuid: `${driverId} in ${vehicleId}` };
  applyProducer(driverId, byDriverAt(change.timeMs), (state) => produceStateAfterSignInToVehicle(state, change));
}

/**
 * Leaves out segments from before the start, which no test here has driven.
 */
const listUnassigned = () => unassignedSegmentsOf(truck22).filter(({ startMs }) => startMs >= START_MS);

function claimAll(driverId: number): void {
  // The list is taken once, before the first claim, so what a claim leaves over is not claimed
  // again in the same round.
  for (const segment of listUnassigned()) claimSegment(driverId, segment);
}

/** When the driver drove the truck to which nobody was signed in, by his log. */
function drivenBy(driverId: number): readonly string[] {
  const { hosLogs } = hoursOf(driverId);
  // A span runs to the next row of the log, whatever its status, or to the present for the last
  // row.
  return hosLogs.flatMap(({ logAtMs, dutyStatus, vehicleId }, i) =>
    logAtMs >= START_MS && dutyStatus === DRIVING_ID && vehicleId === truck22
      ? [spanOf({ startMs: logAtMs, endMs: hosLogs[i + 1]?.logAtMs ?? worldNowMs() })]
      : [],
  );
}

function acceptFromOffice(driverId: number, range: TimeRange): void {
  // Certifying has to come first: proposeCarrierEdit puts an edit to the driver at once when its
  // day is certified, and queues it otherwise, which would leave nothing to answer below. The day
  // certified is the one that holds the present, so the range should lie in it.
  certifyDay(driverId, worldNowMs(), worldNowMs());
  proposeCarrierEdit(driverId, range, DRIVING_ID, 'Office');
  // A decision names vehicles by id, with 0 for none, where the pending edit holds the vehicles
  // themselves.
  const decisions = hoursOf(driverId).pendingCarrierEdits.map((edit) => ({
    ...edit,
    currentVehicleId: edit.currentVehicle?.id ?? 0,
    pendingVehicleId: edit.pendingVehicle?.id ?? 0,
    accept: true,
  }));
  answerCarrierEdits(driverId, decisions, worldNowMs());
}

test.each<[string, () => void, Readonly<Record<string, readonly string[]>>]>([
  [
    'what another driver has claimed since, and had no room for either, is still nobody’s',
    () => claimAll(eli),
    { tom: ['10 to 20'], eli: ['20 to 30'], unassigned: ['30 to 40'] },
  ],
  [
    'what another driver has accepted from the office since stays his own',
    () => acceptFromOffice(dana, { startMs: atMinute(20), endMs: atMinute(30) }),
    { tom: ['10 to 20', '30 to 40'], dana: ['20 to 30'] },
  ],
])('a claim leaves out time driven elsewhere, until that turns out wrong: %s', (_, takeRest, expected) => {
  untilMinute(2);
  signIn(tom, truck18);
  signIn(dana, truck22);
  signIn(eli, truck23);
  untilMinute(9);
  // Dana leaves truck 22 a minute before it moves, so its driving from 10 to 40 belongs to nobody.
  endSessionAt(dana, worldNowMs());
  // The staggered starts decide how much room each driver has: Tom drives his own truck from 20
  // and Eli his from 30, so Tom can take 10 to 20 of truck 22 and Eli 20 to 30.
  for (const [minute, vehicleId] of [
    [10, truck22],
    [20, truck18],
    [30, truck23],
  ] as const) {
    untilMinute(minute);
    truckLevers.driveTruck({ vehicleId });
  }
  untilMinute(40);
  for (const vehicleId of [truck18, truck22, truck23]) truckLevers.stopTruck({ vehicleId });
  untilMinute(50);
  claimAll(tom);
  expect(listUnassigned().map(spanOf)).toEqual(['20 to 40']);
  untilMinute(55);
  takeRest();
  // Tom's session now ends before his own truck moved at 20, so that driving no longer keeps his
  // claim out of 20 to 40. This must follow takeRest, as the test asks what he gains after others
  // have acted: nothing beside Eli's claim, and 30 to 40 beside Dana's accepted edit.
  endSessionAt(tom, atMinute(5));
  untilMinute(60);
  const found = {
    tom: drivenBy(tom),
    eli: drivenBy(eli),
    dana: drivenBy(dana),
    unassigned: listUnassigned().map(spanOf),
  };
  // Whoever a case does not name must end up with nothing, and the same goes for time left
  // unassigned.
  expect(found).toEqual({ eli: [], dana: [], unassigned: [], ...expected });
});

test('an edit of the office goes by full minutes, and takes no seconds from what another driver has claimed', () => {
  signIn(dana, truck22);
  untilMinute(2);
  endSessionAt(dana, worldNowMs());
  untilMinute(10);
  truckLevers.driveTruck({ vehicleId: truck22 });
  untilMinute(20);
  // Puts the stop at 20:40, so the claimed drive ends in the middle of a minute that the office's
  // edit, from 20 to 30, also covers.
  moveWorldClock(40 * MILLISECONDS_IN_SECOND);
  truckLevers.stopTruck({ vehicleId: truck22 });
  untilMinute(40);
  claimAll(tom);
  untilMinute(41);
  acceptFromOffice(dana, { startMs: atMinute(20), endMs: atMinute(30) });
  // This late status lies under the claim, which is laid over the log anew.
  addDriverLog(tom, { logAtMs: atMinute(5), dutyStatus: SLEEPER_ID });
  // Tom's last row is the one that ends his claim. It has to stay at 20:40 and not move to a full
  // minute, even though Dana has accepted driving from 20 on.
  expect(hoursOf(tom).hosLogs.at(-1)?.logAtMs).toBe(atMinute(20) + 40 * MILLISECONDS_IN_SECOND);
});

test('a status that arrives late gives no mile of a claim twice where a part of it has become personal conveyance', () => {
  signIn(dana, truck22);
  untilMinute(2);
  endSessionAt(dana, worldNowMs());
  untilMinute(10);
  truckLevers.driveTruck({ vehicleId: truck22 });
  untilMinute(40);
  truckLevers.stopTruck({ vehicleId: truck22 });
  untilMinute(50);
  claimAll(tom);
  const range = { startMs: atMinute(20), endMs: atMinute(30) };
  const edit = {
    ...ownerOf(tom),
    ...range,
    dutyStatus: PERSONAL_CONVEYANCE_ID,
    createdAtMs: worldNowMs(),
    hasEnableEditingPreviouslyUnassignedTime: false,
  };
  // Splits the claim into driving from 10 to 20, personal conveyance from 20 to 30 and driving
  // from 30 to 40. The late status at 35 then falls into the last part.
  enterEdit(tom, { kind: 'own', ...range, edit }, byDriverAt(worldNowMs()));
  addDriverLog(tom, { logAtMs: atMinute(35), dutyStatus: SLEEPER_ID });
  // Picks rows by truck and not by status, so the miles of the personal conveyance count along
  // with those of the driving.
  const inTruck = hoursOf(tom).hosLogs.filter(({ logAtMs, vehicleId }) => logAtMs >= START_MS && vehicleId === truck22);
  const meters = inTruck.reduce((sum, { gpsDistanceMeters = 0 }) => sum + gpsDistanceMeters, 0);
  // With 0 digits the sums may differ by less than half a metre, which leaves room for rounding
  // but not for a stretch counted twice.
  expect(meters).toBeCloseTo(metersDriven(truck22, { startMs: atMinute(10), endMs: atMinute(40) }) ?? 0, 0);
});

// The last column holds the marks that remain after Tom sets 100 to 150 to off duty. The mark at
// 130 lies in that range: it goes when he had claimed the driving, and stays when he had accepted
// it from the office.
test.each<[string, () => void, readonly number[]]>([
  ['claims, but for what he gives back', () => claimAll(tom), [70, 190]],
  [
    'accepts from the office',
    () => acceptFromOffice(tom, { startMs: atMinute(10), endMs: atMinute(200) }),
    [70, 130, 190],
  ],
])('the device’s hourly marks go with driving that a driver %s', (_, take, left) => {
  const minutesOfMarks = () => marks().map(({ logAtMs }) => minuteOf(logAtMs));
  // The marks are the rows of the log that are not in force. They are read afresh at each call, so
  // the same helper serves before and after the edit.
  const marks = () => {
    const { hosLogs } = hoursOf(tom);
    return hosLogs.filter((log) => log.logAtMs >= START_MS && !isLogInForce(log));
  };
  signIn(tom, truck22);
  untilMinute(2);
  endSessionAt(tom, worldNowMs());
  untilMinute(10);
  truckLevers.driveTruck({ vehicleId: truck22 });
  // Driving from 10 to 200 gives marks an hour apart at 70, 130 and 190; the next would fall at
  // 250, after the stop.
  untilMinute(200);
  truckLevers.stopTruck({ vehicleId: truck22 });
  untilMinute(210);
  take();
  // This late status lies under the driving that Tom has taken over, which is laid over the log anew.
  addDriverLog(tom, { logAtMs: atMinute(5), dutyStatus: SLEEPER_ID });
  expect(minutesOfMarks()).toEqual([70, 130, 190]);
  // A mark has to carry the truck's readings of its own minute, not those of the time at which Tom
  // took the driving over.
  expect(marks()[0]).toMatchObject(logReadingsOf(truck22, atMinute(70)));
  const range = { startMs: atMinute(100), endMs: atMinute(150) };
  const edit = {
    ...ownerOf(tom),
    ...range,
    dutyStatus: OFF_DUTY_ID,
    createdAtMs: worldNowMs(),
    hasEnableEditingPreviouslyUnassignedTime: true,
  };
  enterEdit(tom, { kind: 'own', ...range, edit }, byDriverAt(worldNowMs()));
  expect(minutesOfMarks()).toEqual(left);
});
