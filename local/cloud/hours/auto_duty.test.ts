/*
 * Checks what the cloud writes into a driver's log from the movements of his truck, and that this
 * stays right when entries, edits, swaps, claims and sign-outs reach it late. A test moves the
 * truck with the levers, lets time pass with `pass`, and compares the log as pairs of a minute and
 * a status. Minutes count from `START_MS`, at which the world begins anew before each test. The
 * order of calls matters: an event is often given to the cloud long after the minute that it
 * names, and the recording that follows must then correct what it had written. Several tests also
 * record once more and expect the very same object, since a recording without news must change
 * nothing.
 */
import { beforeEach, expect, test } from 'vitest';
import { METERS_PER_MILE } from '#core/distances/distance_constants.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { normalizeJurisdictionForCanada } from '#driver/hos/geo/current_place.ts';
import { produceStateAfterSignInToVehicle } from '#driver/hos/vehicle_sessions/vehicle_session_producers.ts';
import { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { LogTypes } from '#hos_rules/log_type_constants.ts';
import { truckLevers } from '../../levers/truck_levers.ts';
import { beginWorldOn, moveWorldClock, worldNowMs } from '../../world_clock.ts';
import { engineEventsOfDriver, engineEventsOfVehicles } from '../canada_report/driver_events.ts';
import { driverAppSetups } from '../demo/driver_app_setup.ts';
import { demoDrivers, drivers } from '../demo/drivers.ts';
import { canadians, haulage, smallFirm } from '../demo/organizations.ts';
import { demoVehicles } from '../demo/vehicles.ts';
import { recordDriving } from './auto_duty.ts';
import { answerCarrierEdits, proposeCarrierEdit, proposeSwap } from './carrier_edits.ts';
import { certifyDay } from './charts.ts';
import { changeHours, hoursOf } from './driver_hours.ts';
import { ownerOf } from './hours_settings.ts';
import { enterEdit } from './log_edits.ts';
import { statusAt } from './log_lookups.ts';
import { authorOf, changeLogs } from './logs.ts';
import { addDriverLog, applyProducer, byDriverAt } from './phone_producers.ts';
import { endSessionAt } from './sign_outs.ts';
import { claimSegment, unassignedSegmentsOf } from './unassigned_driving.ts';
import { logReadingsOf } from './vehicle_readings.ts';

const driverId = demoDrivers.tom;
const vehicleId = demoVehicles.truck18;
const START_MS = Date.UTC(2024, 5, 3, 18);
const { Driving, OffDuty, OnDuty, PersonalConveyance, SleeperBerth, YardMove } = DutyStatusId;

// Logs, sessions and trucks are shared state that the tests change, so the world has to start over
// before each one.
beforeEach(() => beginWorldOn(() => START_MS));

/** Lets time pass in steps of a minute, as the cloud would see it. */
function pass(minutes: number): void {
  // The clock moves first, so after `pass(1)` the recording has seen everything up to minute 1. A
  // lever pulled next acts at that minute.
  for (let minute = 0; minute < minutes; minute += 1) {
    moveWorldClock(MILLISECONDS_IN_MINUTE);
    recordDriving();
  }
}

/**
 * Negative minutes lie before the start of the test, where `newLogs` doesn't look.
 */
const atMinute = (minute: number) => START_MS + minute * MILLISECONDS_IN_MINUTE;
/**
 * Leaves out the history that the driver brings along. A test that needs an earlier status without
 * seeing it in the result enters it a millisecond before the start.
 */
const newLogs = () => hoursOf(driverId).hosLogs.filter(({ logAtMs }) => logAtMs >= START_MS);
/**
 * Rounds to the nearest minute, so a log entered one millisecond before minute 1 is listed as
 * minute 1.
 */
const statuses = () =>
  newLogs().map(({ logAtMs, dutyStatus }) => [Math.round((logAtMs - START_MS) / MILLISECONDS_IN_MINUTE), dutyStatus]);

// The same trip must give the same log whether the recording ran each minute or has to catch up on
// long stretches at once.
test.each([
  ['minute by minute', pass],
  ['in one leap', (minutes: number) => moveWorldClock(minutes * MILLISECONDS_IN_MINUTE)],
])('a trip is recorded with its places and its distance, %s', (_, letPass) => {
  letPass(1);
  // Drives from minute 1 to 73, which is 72 miles at 60 mph. The hourly mark falls on minute 61,
  // before the line is crossed at minute 71, so it is still in IL while the stop is in ON.
  truckLevers.driveTruck({ vehicleId, speedMph: 60 });
  letPass(70);
  truckLevers.crossInto({ vehicleId, region: 'canada' });
  letPass(2);
  truckLevers.stopTruck({ vehicleId });
  letPass(30);
  recordDriving();
  // Read after the stop, so the log of the stop must carry exactly this odometer.
  const { odometerMeters } = truckLevers.readTruck({ vehicleId });
  expect(newLogs()).toMatchObject([
    {
      logAtMs: atMinute(1),
      dutyStatus: Driving,
      locCity: 'Joliet',
      gpsDistanceMeters: expect.closeTo(72 * METERS_PER_MILE, -3),
    },
    { logAtMs: atMinute(61), logType: LogTypes.IMPLICIT_INTERMEDIATE, locState: 'IL' },
    { logAtMs: atMinute(73), dutyStatus: OnDuty, locState: 'ON', odometerMeters },
  ]);
  // `toBe` compares the object itself: a recording that wrote equal logs anew would fail here.
  const recorded = hoursOf(driverId);
  recordDriving();
  expect(hoursOf(driverId)).toBe(recorded);
});

test('a drive under way changes nothing until the next entry, which brings its distance', () => {
  pass(1);
  truckLevers.driveTruck({ vehicleId, speedMph: 60 });
  pass(5);
  // The object is held to show that 25 more minutes of driving write nothing.
  const held = hoursOf(driverId);
  expect(statuses()).toEqual([[1, Driving]]);
  pass(25);
  expect(hoursOf(driverId)).toBe(held);
  truckLevers.stopTruck({ vehicleId });
  pass(10);
  // The distance stands in the log that begins the drive: 30 minutes at 60 mph, from minute 1 to
  // 31. A precision of -3 allows a deviation of up to 500 metres.
  expect(newLogs()[0]?.gpsDistanceMeters).toBeCloseTo(30 * METERS_PER_MILE, -3);
});

// The yard move turns into driving in the minute in which it begins. The personal conveyance does
// so at minute 52, some 51 minutes after the truck set off, which for 75 km means about 88 km/h.
test.each([
  ['a yard move at speed', YardMove, 1, 1],
  ['personal conveyance beyond 75 km', PersonalConveyance, 55, 52],
])('%s becomes driving', (_, dutyStatus, minutes, fromMinute) => {
  // Lends one carrier the settings of the other, so that the limits under test hold for this
  // driver.
  const { settings } = driverAppSetups.get(canadians);
  driverAppSetups.change(haulage, { settings });
  pass(1);
  addDriverLog(driverId, { logAtMs: worldNowMs(), dutyStatus });
  truckLevers.driveTruck({ vehicleId });
  pass(minutes);
  expect(statuses()).toEqual([
    [1, dutyStatus],
    [fromMinute, Driving],
  ]);
});

test('a past trip that was edited is not recorded again', () => {
  pass(1);
  truckLevers.driveTruck({ vehicleId });
  pass(10);
  truckLevers.stopTruck({ vehicleId });
  pass(15);
  // The replacement has neither vehicle nor distance, so nothing in the log itself tells any
  // longer that the truck drove from minute 1 to 11.
  const editedLog = { logAtMs: atMinute(1), dutyStatus: OnDuty, logType: LogTypes.EXPLICIT_RANGE_START };
  const edited = hoursOf(driverId).hosLogs.map((log) => (log.logAtMs === editedLog.logAtMs ? editedLog : log));
  changeLogs(driverId, edited, byDriverAt(worldNowMs()));
  // The new drive gives the recording a reason to go through the log again. It must add minute 26
  // and leave minute 1 on duty.
  truckLevers.driveTruck({ vehicleId });
  pass(1);
  expect(statuses()).toEqual([
    [1, OnDuty],
    [11, OnDuty],
    [26, Driving],
  ]);
});

/** The driver edits his log, as on the page of the day. */
function edit(
  fromMinute: number,
  toMinute: number,
  dutyStatus: DutyStatusId,
  hasEnableEditingPreviouslyUnassignedTime = false,
): void {
  // The edit is made at the present time of the world, whatever range it covers. Tests rely on
  // this to place an edit before or after other news.
  const change = {
    ...ownerOf(driverId),
    startMs: atMinute(fromMinute),
    endMs: atMinute(toMinute),
    dutyStatus,
    createdAtMs: worldNowMs(),
    hasEnableEditingPreviouslyUnassignedTime,
  };
  // Both the entry and the edit inside it carry the range; taking one from the other keeps them
  // equal.
  const { startMs, endMs } = change;
  enterEdit(driverId, { kind: 'own', startMs, endMs, edit: change }, byDriverAt(worldNowMs()));
}

/**
 * Takes 20 minutes: 5 of driving, 1 with the engine running, 14 with it off. Begun at minute 1 it
 * ends at minute 21, where the next drive has to start the engine again. The low speed keeps a
 * yard move from becoming driving by itself.
 */
function driveAndPark(): void {
  truckLevers.driveTruck({ vehicleId, speedMph: 15 });
  pass(5);
  truckLevers.stopTruck({ vehicleId });
  pass(1);
  truckLevers.switchEngine({ vehicleId, isOn: false });
  pass(14);
}

test.each<[string, () => void, readonly (readonly [number, DutyStatusId])[]]>([
  [
    'reaches the cloud when the engine has long been started again',
    () => {
      // The engine starts again at minute 21, but the yard move of minute 1 arrives at minute 26.
      // It must still end at 21, with on duty and Driving both listed there.
      driveAndPark();
      truckLevers.driveTruck({ vehicleId, speedMph: 15 });
      pass(5);
      addDriverLog(driverId, { logAtMs: atMinute(1) - 1, dutyStatus: YardMove });
      pass(1);
    },
    [
      [1, YardMove],
      [21, OnDuty],
      [21, Driving],
    ],
  ],
  [
    'reaches the cloud then, before the yard move for the next drive does',
    () => {
      // The second yard move was chosen at minute 15, while the engine was off, so the start at
      // minute 21 belongs to it and doesn't end it. The driving already recorded from 21 has to
      // disappear again.
      driveAndPark();
      truckLevers.driveTruck({ vehicleId, speedMph: 15 });
      pass(5);
      addDriverLog(driverId, { logAtMs: atMinute(1) - 1, dutyStatus: YardMove });
      pass(1);
      addDriverLog(driverId, { logAtMs: atMinute(15), dutyStatus: YardMove });
      pass(1);
    },
    [
      [1, YardMove],
      [15, YardMove],
    ],
  ],
  [
    'goes on after an edited stretch',
    () => {
      // The piece from minute 15 on is the old yard move continued and not a new choice, so the
      // start at minute 21 ends it, unlike a yard move entered at 15.
      addDriverLog(driverId, { logAtMs: worldNowMs(), dutyStatus: YardMove });
      driveAndPark();
      edit(10, 15, OffDuty);
      truckLevers.driveTruck({ vehicleId, speedMph: 15 });
      pass(1);
    },
    [
      [1, YardMove],
      [10, OffDuty],
      [15, YardMove],
      [21, OnDuty],
      [21, Driving],
    ],
  ],
])('a yard move ends with the engine’s next start alone, also one that %s', (_, play, expected) => {
  // The shared first minute comes before `play`, so the minutes in the cases count from there: the
  // first drive begins at 1.
  pass(1);
  play();
  expect(statuses()).toEqual(expected);
});

// The truck drives from minute 1 to 72 and the edit is made at 75. Off duty can't cover recorded
// driving, so an edit of 65 to 73 takes effect only from 72 to 73, while personal conveyance and a
// yard move replace the driving from 65 on.
test.each<[string, [from: number, to: number], DutyStatusId, readonly (readonly [number, DutyStatusId])[]]>([
  [
    'that leaves the driving as it was',
    [65, 73],
    OffDuty,
    [
      [65, Driving],
      [72, OffDuty],
      [73, OnDuty],
    ],
  ],
  [
    'behind the halt',
    [73, 74],
    OffDuty,
    [
      [72, OnDuty],
      [73, OffDuty],
      [74, OnDuty],
    ],
  ],
  [
    'that makes the driving personal conveyance',
    [65, 73],
    PersonalConveyance,
    [
      [65, PersonalConveyance],
      [72, PersonalConveyance],
      [73, OnDuty],
    ],
  ],
  [
    'up to now, to a yard move that was too fast',
    [65, 75],
    YardMove,
    [
      [65, YardMove],
      [72, YardMove],
      [75, YardMove],
    ],
  ],
])('a driver parks, and edits his log before the stop is known: an edit %s', (_, [from, to], dutyStatus, expected) => {
  pass(1);
  truckLevers.driveTruck({ vehicleId });
  pass(71);
  truckLevers.stopTruck({ vehicleId });
  pass(3);
  edit(from, to, dutyStatus);
  // Minute 75 is the present, and an edit up to now also sets the status that goes on. Without
  // this entry nothing would say that the yard move lasts.
  if (to === 75) addDriverLog(driverId, { logAtMs: worldNowMs(), dutyStatus });
  pass(60);
  // The second is the hourly mark.
  expect(statuses()).toEqual([[1, Driving], [61, Driving], ...expected]);
});

test('a driver’s driving stays his when he changes firm: nobody else is asked to claim it', () => {
  truckLevers.driveTruck({ vehicleId });
  pass(10);
  truckLevers.stopTruck({ vehicleId });
  pass(20);
  // The trip of minutes 0 to 10 was recorded under the former firm and must still count as
  // somebody's.
  drivers.change(driverId, { organizationId: smallFirm });
  expect(unassignedSegmentsOf(vehicleId)).toEqual([]);
});

test('time that a driver has edited is not recorded again when he next chooses personal conveyance', () => {
  pass(1);
  addDriverLog(driverId, { logAtMs: worldNowMs(), dutyStatus: PersonalConveyance });
  driveAndPark();
  // Covers minutes 3 to 6, in which the truck still drove. Those must stay on duty when the next
  // choice at minute 22 makes the recording look at the log again.
  edit(3, 15, OnDuty);
  pass(1);
  addDriverLog(driverId, { logAtMs: worldNowMs(), dutyStatus: PersonalConveyance });
  truckLevers.driveTruck({ vehicleId, speedMph: 15 });
  pass(5);
  expect(statuses()).toEqual([
    [1, PersonalConveyance],
    [3, OnDuty],
    [15, PersonalConveyance],
    [22, PersonalConveyance],
  ]);
});

/** Certifies the driver's days: only then is an edit put to him. */
function certifyAll(id: number): void {
  // Goes through all charts that the driver holds, since a proposed range may lie on any of these
  // days.
  for (const { startMs } of hoursOf(id).hosCharts) certifyDay(id, startMs, worldNowMs());
}

function answerAll(id: number): void {
  // A proposal holds its vehicles as objects while a decision names them by id, with 0 for none.
  const decisions = hoursOf(id).pendingCarrierEdits.map((proposed) => ({
    ...proposed,
    accept: true,
    currentVehicleId: proposed.currentVehicle?.id ?? 0,
    pendingVehicleId: proposed.pendingVehicle?.id ?? 0,
  }));
  answerCarrierEdits(id, decisions, worldNowMs());
}

test('an entry that comes late undoes no accepted edit of the office, and takes no later drive from the driver', () => {
  pass(1);
  // Gives one drive from minute 1 to 11 and a second from 31 to 36, each followed by a halt of 20
  // minutes.
  for (const minutes of [10, 5]) {
    truckLevers.driveTruck({ vehicleId });
    pass(minutes);
    truckLevers.stopTruck({ vehicleId });
    pass(20);
  }
  // The first two logs, at minutes 1 and 11, bound the first drive. The second drive gets no edit
  // and must come through untouched.
  const [drive, stop] = newLogs();
  certifyAll(driverId);
  const range = { startMs: drive?.logAtMs ?? 0, endMs: stop?.logAtMs ?? 0 };
  proposeCarrierEdit(driverId, range, PersonalConveyance, 'Went home');
  // The truck stood still from minute 15 to 20, so only the accepted edit can account for this
  // driving. A recording that went by the truck alone would lose it.
  proposeCarrierEdit(driverId, { startMs: atMinute(15), endMs: atMinute(20) }, Driving, 'In the old truck');
  answerAll(driverId);
  // Arrives at minute 56 for minute 0. It may last only until minute 1, where the accepted edit
  // begins.
  addDriverLog(driverId, { logAtMs: atMinute(0), dutyStatus: OffDuty });
  pass(1);
  expect(statuses()).toEqual([
    [0, OffDuty],
    [1, PersonalConveyance],
    [11, OnDuty],
    [15, Driving],
    [20, OnDuty],
    [31, Driving],
    [36, OnDuty],
  ]);
});

test('driving that a driver has swapped away is not recorded again after an edit of the office, and no distance gets lost', () => {
  const codriverId = demoDrivers.eli;
  // A swap may move distance from one driver to the other, but the sum must stay the same.
  const metersOfBoth = () =>
    [driverId, codriverId]
      .flatMap((id) => hoursOf(id).hosLogs.filter(({ logAtMs }) => logAtMs >= START_MS))
      .reduce((sum, { gpsDistanceMeters = 0 }) => sum + gpsDistanceMeters, 0);
  pass(10);
  truckLevers.driveTruck({ vehicleId });
  pass(40);
  truckLevers.stopTruck({ vehicleId });
  pass(15);
  // Cuts the drive of minutes 10 to 50 into pieces, so that the distance is spread over several
  // logs before anything is swapped.
  edit(40, 45, PersonalConveyance);
  const mark = { logAtMs: atMinute(25), dutyStatus: Driving, logType: LogTypes.IMPLICIT_INTERMEDIATE, vehicleId };
  // The mark is written straight into the hours, so the logs have to be put back into the order of
  // time by hand.
  changeHours(driverId, ({ hosLogs }) => ({ hosLogs: [...hosLogs, mark].sort((a, b) => a.logAtMs - b.logAtMs) }));
  const meters = metersOfBoth();
  certifyAll(codriverId);
  const drive = hoursOf(driverId).hosLogs.find((log) => log.logAtMs >= START_MS && log.gpsDistanceMeters);
  // The first log with a distance is the one that begins the drive, at minute 10. This swap ends
  // just there and contains no driving, so the drive's distance must not be touched at the shared
  // edge.
  proposeSwap(driverId, codriverId, { startMs: atMinute(5), endMs: drive?.logAtMs ?? 0 }, worldNowMs());
  answerAll(codriverId);
  expect(Math.abs(metersOfBoth() - meters)).toBeLessThan(5);

  // Certified again before the second proposal, because the first accepted swap has changed these
  // days.
  certifyAll(codriverId);
  // Now a stretch from the middle of the drive is swapped, with the mark of minute 25 inside it.
  expect(proposeSwap(driverId, codriverId, { startMs: atMinute(20), endMs: atMinute(30) }, worldNowMs())).toBe(true);
  // The device's hourly mark is no edge of it.
  expect(hoursOf(codriverId).pendingCarrierEdits).toHaveLength(1);
  answerAll(codriverId);
  // Driving that the co-driver has taken over counts from the start of the engine, whoever turned the key.
  const [powerUp] = engineEventsOfDriver(driverId).filter(({ timeMs }) => timeMs >= START_MS);
  expect(engineEventsOfVehicles(codriverId)).toContainEqual(powerUp);
  const swapped = statuses();
  // After the swapped stretch the first driver drives on, so a log of his own must begin at minute
  // 30.
  expect(swapped).toContainEqual([30, Driving]);
  expect(Math.abs(metersOfBoth() - meters)).toBeLessThan(5);

  certifyAll(driverId);
  // Lies before the start of the test, outside `statuses`. Accepting it changes the log of a
  // driver who has swapped driving away, and the recording after it must not give that driving
  // back to him.
  proposeCarrierEdit(driverId, { startMs: atMinute(-8), endMs: atMinute(-3) }, OffDuty, 'Lunch');
  answerAll(driverId);
  pass(1);
  expect(statuses()).toEqual(swapped);
});

test('after driving that a driver has taken over he goes on with the odometer with which it ended', () => {
  const codriverId = demoDrivers.eli;
  pass(1);
  // He is off duty in the same truck, so this is the status that must go on once the driving he
  // takes over ends.
  addDriverLog(codriverId, { logAtMs: atMinute(1), dutyStatus: OffDuty, vehicleId });
  truckLevers.driveTruck({ vehicleId });
  pass(40);
  truckLevers.stopTruck({ vehicleId });
  pass(15);
  certifyAll(codriverId);
  // The logs of this type are those written for the start and the stop of the drive, at minutes 1
  // and 41.
  const [drive, stop] = newLogs().filter(({ logType }) => logType === LogTypes.IMPLICIT_DUTY_CHANGE);
  proposeSwap(driverId, codriverId, { startMs: drive?.logAtMs ?? 0, endMs: stop?.logAtMs ?? 0 }, worldNowMs());
  answerAll(codriverId);
  const { odometerMeters, locCity } = stop ?? {};
  // The last log is his off duty resumed at minute 41. It must carry the place and the odometer of
  // the stop and not those of minute 1.
  expect(hoursOf(codriverId).hosLogs.at(-1)).toMatchObject({ dutyStatus: OffDuty, odometerMeters, locCity });
});

test('the recording ends, whatever sessions it is given', () => {
  // The last session is the one under way. The copies made from it below cover the same time in
  // another truck.
  const [session] = hoursOf(driverId).sessions.slice(-1);
  if (!session) return expect.unreachable();
  const other = { ...session, vehicleId: demoVehicles.truck22, sessionUuid: 'late' };
  // Leaves the driver with three sessions at once, two of them in the same truck. A recording that
  // let them correct each other in turns would never come to rest.
  changeHours(driverId, ({ sessions }) => ({ sessions: [...sessions, other, { ...other, sessionUuid: 'later' }] }));
  // Another driver shares the second truck until minute 3, so both logs depend on the same drive.
  const ofAnother = { ...other, driverId: demoDrivers.maria, endMs: atMinute(3) };
  changeHours(demoDrivers.maria, ({ sessions }) => ({ sessions: [...sessions, ofAnother] }));
  pass(1);
  // Both trucks drive from minute 1, but only the first one is stopped: the recording must settle
  // with a drive still under way.
  for (const id of [vehicleId, other.vehicleId]) truckLevers.driveTruck({ vehicleId: id });
  pass(5);
  truckLevers.stopTruck({ vehicleId });
  pass(10);
  const recorded = [driverId, demoDrivers.maria].map(hoursOf);
  recordDriving();
  for (const hours of recorded) expect(hoursOf(hours.id)).toBe(hours);
});

test('the recording ends also where a driver left while the truck drove, and the cloud hears of that long after', () => {
  pass(5);
  truckLevers.driveTruck({ vehicleId });
  pass(10);
  truckLevers.stopTruck({ vehicleId });
  pass(20);
  // Given at minute 35 for minute 10, in the middle of the drive from 5 to 15. The driving up to
  // minute 10 stays his, and the stop moves from 15 to 10.
  endSessionAt(driverId, atMinute(10));
  pass(1);
  expect(statuses()).toEqual([
    [5, Driving],
    [10, OnDuty],
  ]);
  // Taken after the correction. A second recording that found the full drive again would write it
  // back.
  const recorded = hoursOf(driverId);
  recordDriving();
  expect(hoursOf(driverId)).toBe(recorded);
});

test('driving after a driver left is not his, also when the cloud hears late that he left', () => {
  pass(5);
  truckLevers.driveTruck({ vehicleId });
  pass(5);
  expect(statuses()).toEqual([[5, Driving]]);
  // He left at minute 2, before the drive began at 5, so the driving already in his log must go.
  // The truck drives on for 70 more minutes, long enough for an hourly mark, and none of it may
  // reach him.
  endSessionAt(driverId, atMinute(2));
  pass(70);
  expect(statuses()).toEqual([]);
});

test('a driver doesn’t drive on after a later session once the cloud hears when an earlier one ended', () => {
  const held = hoursOf(driverId).sessions;
  const [session] = held.slice(-1);
  if (!session) return expect.unreachable();
  const later = { ...session, sessionUuid: 'later', startMs: atMinute(5), endMs: atMinute(10) };
  // Builds the list from the sessions held at the start, so a second call replaces the end given
  // by the first instead of adding a session.
  const endFirstAt = (minute: number) =>
    changeHours(driverId, () => ({ sessions: [...held.slice(0, -1), { ...session, endMs: atMinute(minute) }, later] }));
  pass(6);
  truckLevers.driveTruck({ vehicleId });
  // The sessions now adjoin at minute 5. The truck sets off at 6 and drives on, but the later
  // session ends at 10, and with it his driving.
  endFirstAt(5);
  pass(20);
  const recorded = [
    [6, Driving],
    [10, OnDuty],
  ];
  expect(statuses()).toEqual(recorded);
  // Moves only the end of the earlier session, which leaves a gap from 3 to 5. The end at minute
  // 10 must hold as before.
  endFirstAt(3);
  pass(20);
  expect(statuses()).toEqual(recorded);
});

test.each([OffDuty, PersonalConveyance])('driving after a driver left is not his, edited to %d', (dutyStatus) => {
  addDriverLog(driverId, { logAtMs: atMinute(0), dutyStatus: OnDuty });
  pass(5);
  truckLevers.driveTruck({ vehicleId });
  pass(10);
  edit(3, 8, dutyStatus);
  // Before the sign-out is known, the drive goes on behind the edit.
  expect(statuses().at(-1)).toEqual([8, Driving]);
  // With the driving gone, the edit of 3 to 8 stays, and behind it the on duty of minute 0 takes
  // the place of Driving.
  endSessionAt(driverId, atMinute(2));
  pass(10);
  expect(statuses()).toEqual([
    [0, OnDuty],
    [3, dutyStatus],
    [8, OnDuty],
  ]);
});

test('a driver who chooses Driving before he drives can edit that time away, but not the drive', () => {
  pass(1);
  addDriverLog(driverId, { logAtMs: worldNowMs(), dutyStatus: Driving });
  pass(9);
  truckLevers.driveTruck({ vehicleId });
  pass(30);
  truckLevers.stopTruck({ vehicleId });
  pass(30);
  edit(5, 45, OffDuty);
  // He chose Driving at minute 1, but the truck moved only from 10 to 40. The edit of 5 to 45
  // therefore takes hold at minutes 7 and 42, while 25 stays Driving; 4 lies before the edit and
  // 50 after it.
  expect([4, 7, 25, 42, 50].map((minute) => statusAt(newLogs(), atMinute(minute)))).toEqual([
    Driving,
    OffDuty,
    Driving,
    OffDuty,
    OnDuty,
  ]);
});

test.each<[string, () => void, readonly (readonly [number, DutyStatusId])[]]>([
  [
    'the status that the driver has without that driving goes on after an edit',
    () => edit(20, 25, OnDuty),
    [
      [20, OnDuty],
      [25, OffDuty],
    ],
  ],
  [
    'a status that the edit has covered goes on after it',
    () => {
      // Entered for minute 7 and then covered by the edit of 3 to 9, so it appears in the log only
      // from minute 9 on.
      addDriverLog(driverId, { logAtMs: atMinute(7), dutyStatus: SleeperBerth });
      pass(1);
      edit(3, 9, OnDuty);
    },
    [
      [3, OnDuty],
      [9, SleeperBerth],
    ],
  ],
])('the cloud hears late that somebody else drove: %s', (_, change, expected) => {
  // One millisecond before the start, so it is in force but missing from the expected list.
  addDriverLog(driverId, { logAtMs: atMinute(0) - 1, dutyStatus: OffDuty });
  pass(5);
  truckLevers.driveTruck({ vehicleId });
  pass(10);
  truckLevers.stopTruck({ vehicleId });
  pass(20);
  change();
  // Given long after the drive of minutes 5 to 15, which therefore was somebody else's.
  endSessionAt(driverId, atMinute(4));
  pass(10);
  expect(statuses()).toEqual(expected);
});

test('an engine that somebody else has started doesn’t end a driver’s personal conveyance', () => {
  pass(1);
  addDriverLog(driverId, { logAtMs: atMinute(1), dutyStatus: PersonalConveyance });
  driveAndPark();
  truckLevers.driveTruck({ vehicleId });
  pass(1);
  // So far the engine's start at minute 21 counts as his and has ended the personal conveyance.
  expect(statuses().at(-1)).toEqual([21, Driving]);
  endSessionAt(driverId, atMinute(15));
  pass(1);
  expect(statuses()).toEqual([[1, PersonalConveyance]]);
  // The event noted for that change has to go along with the log, or the personal conveyance would
  // stay ended by a start that wasn't his.
  expect(hoursOf(driverId).autoDutyEvents).toEqual([]);
});

test('driving by the next driver doesn’t count as a driver’s personal conveyance of the day', () => {
  driverAppSetups.change(haulage, { settings: driverAppSetups.get(canadians).settings });
  // Signs a driver in to the truck at the present time. The time is part of the session's id,
  // since one driver signs in twice on the way here.
  const take = (id: number) => {
    const timeMs = worldNowMs();
    const signIn = { ...ownerOf(id), driverId: id, vehicleId, timeMs, sessionUuid: `${id} ${timeMs}` };
    applyProducer(id, byDriverAt(timeMs), (state) => produceStateAfterSignInToVehicle(state, signIn));
  };
  const driveFor = (minutes: number) => {
    truckLevers.driveTruck({ vehicleId });
    pass(minutes);
    truckLevers.stopTruck({ vehicleId });
    pass(10);
  };
  // His own two drives last 40 minutes together, below the 51 or so after which 75 km are reached.
  // With the next driver's 40 minutes added the limit would be passed and Driving would appear.
  addDriverLog(driverId, { logAtMs: worldNowMs(), dutyStatus: PersonalConveyance });
  driveFor(20);
  take(demoDrivers.maria);
  driveFor(40);
  take(driverId);
  // Chosen anew after the second sign-in, so that the last drive begins under it.
  addDriverLog(driverId, { logAtMs: worldNowMs(), dutyStatus: PersonalConveyance });
  driveFor(20);
  expect(new Set(statuses().map(([, status]) => status))).toEqual(new Set([PersonalConveyance]));
});

test('a driver who turns his personal conveyance into Driving before his stop is known has driven up to the stop', () => {
  truckLevers.driveTruck({ vehicleId });
  pass(2);
  addDriverLog(driverId, { logAtMs: atMinute(2), dutyStatus: PersonalConveyance });
  pass(8);
  truckLevers.stopTruck({ vehicleId });
  pass(2);
  edit(2, 12, Driving);
  // The edit reaches up to the present, minute 12, so Driving is also entered as the status that
  // goes on. The truck had stopped at 10, so both the end of the edit and this entry must give way
  // to on duty.
  addDriverLog(driverId, { logAtMs: atMinute(12), dutyStatus: Driving });
  pass(10);
  truckLevers.driveTruck({ vehicleId });
  pass(1);
  expect(statuses()).toEqual([
    [0, Driving],
    [2, Driving],
    [10, OnDuty],
    [12, OnDuty],
    [22, Driving],
  ]);
});

test('a status that comes late passes the edits that were made since, and is there once they end', () => {
  addDriverLog(driverId, { logAtMs: atMinute(0), dutyStatus: OffDuty });
  pass(30);
  edit(15, 20, OnDuty);
  // Comes at minute 30 for minute 10. It holds until the edit begins at 15, and again from 20 on
  // in place of off duty.
  addDriverLog(driverId, { logAtMs: atMinute(10), dutyStatus: SleeperBerth });
  expect(statuses()).toEqual([
    [0, OffDuty],
    [10, SleeperBerth],
    [15, OnDuty],
    [20, SleeperBerth],
  ]);
  // A status that an edit covers is a record all the same.
  addDriverLog(driverId, { logAtMs: atMinute(17), dutyStatus: OffDuty });
  addDriverLog(driverId, { logAtMs: atMinute(12), dutyStatus: OnDuty });
  // Minute 17 is the last status before the edit ends, so it goes on at 20, although the one of
  // minute 12 arrived after it.
  expect(statuses().at(-1)).toEqual([20, OffDuty]);
});

test('a status that comes late leaves two edits of the same time in their order', () => {
  addDriverLog(driverId, { logAtMs: atMinute(0), dutyStatus: OnDuty });
  pass(45);
  edit(10, 40, OffDuty);
  // Both edits are made at minute 45, so their time of creation can't order them. Were they
  // applied the other way round, off duty would cover the sleeper berth of 12 to 18.
  edit(12, 18, SleeperBerth);
  // Covered by the first edit until minute 40, from where it goes on.
  addDriverLog(driverId, { logAtMs: atMinute(33), dutyStatus: SleeperBerth });
  expect(statuses()).toEqual([
    [0, OnDuty],
    [10, OffDuty],
    [12, SleeperBerth],
    [18, OffDuty],
    [40, SleeperBerth],
  ]);
});

test('a status that comes late ends no driving that the driver has taken over', () => {
  const codriverId = demoDrivers.eli;
  truckLevers.driveTruck({ vehicleId });
  pass(20);
  truckLevers.stopTruck({ vehicleId });
  pass(20);
  certifyAll(codriverId);
  // The swap reaches 10 minutes beyond the stop at minute 20, so the drive lies wholly inside it.
  proposeSwap(driverId, codriverId, { startMs: atMinute(0), endMs: atMinute(30) }, worldNowMs());
  answerAll(codriverId);
  addDriverLog(codriverId, { logAtMs: atMinute(10), dutyStatus: OffDuty });
  // One minute on either side of the late entry at 10, both within the drive. A status that cut
  // the driving would show at 15.
  for (const minute of [5, 15]) expect(statusAt(hoursOf(codriverId).hosLogs, atMinute(minute))).toBe(Driving);
});

test('a status that comes late takes no miles from driving that the driver has edited', () => {
  const { odometerMeters: before } = truckLevers.readTruck({ vehicleId });
  for (const minutes of [20, 5]) {
    truckLevers.driveTruck({ vehicleId });
    pass(minutes);
    truckLevers.stopTruck({ vehicleId });
    pass(20);
    // Only after the first drive, of minutes 0 to 20: the second half of it becomes a yard move,
    // which reaches on into the halt.
    if (minutes === 20) edit(10, 35, YardMove);
  }
  // Falls into the edited stretch, but after the truck had stopped.
  addDriverLog(driverId, { logAtMs: atMinute(30), dutyStatus: OffDuty });
  const meters = newLogs().reduce((sum, { gpsDistanceMeters = 0 }) => sum + gpsDistanceMeters, 0);
  // The odometer is the measure: the logs together must hold the way of both drives, to within 500
  // metres.
  expect(meters).toBeCloseTo(truckLevers.readTruck({ vehicleId }).odometerMeters - before, -3);
});

test('a remark that comes late, and goes on after an edit of the office, keeps its author and its time', () => {
  addDriverLog(driverId, { logAtMs: atMinute(0), dutyStatus: OnDuty });
  pass(30);
  certifyAll(driverId);
  proposeCarrierEdit(driverId, { startMs: atMinute(15), endMs: atMinute(20) }, SleeperBerth, 'Office');
  answerAll(driverId);
  addDriverLog(driverId, { logAtMs: atMinute(10), dutyStatus: OffDuty, annotation: 'Lunch' });
  // The remark of minute 10 appears twice, since its status goes on at 20 behind the edit. The
  // second copy must keep the driver as its author and minute 10 as its time, and take neither
  // from the office's edit.
  const remarks = newLogs().map((log) => [log.annotation, authorOf(log), log.notesUpdatedAtMs]);
  expect(remarks.slice(1)).toEqual([
    ['Lunch', { username: 'tom' }, atMinute(10)],
    ['Office', { username: expect.stringContaining('@') }, atMinute(30)],
    ['Lunch', { username: 'tom' }, atMinute(10)],
  ]);
  // The same words in a status of their own are another remark.
  addDriverLog(driverId, { logAtMs: atMinute(25), dutyStatus: SleeperBerth, annotation: 'Lunch' });
  // It has its own time, though the words are those of the remark before it.
  expect(newLogs().at(-1)?.notesUpdatedAtMs).toBe(atMinute(25));
});

/** The driver claims what a stranger has driven in the other truck. */
function claimOther(): void {
  // Takes only the first open stretch, and does nothing where there is none. Tests that depend on
  // the claim therefore check the list afterwards.
  const [segment] = drivenByNobody();
  if (segment) claimSegment(driverId, segment);
}

/**
 * Leaves out what was already open in the truck's history before the test.
 */
const drivenByNobody = () => unassignedSegmentsOf(demoVehicles.truck22).filter(({ startMs }) => startMs >= START_MS);

test('claimed driving that a driver turns into off duty, where his carrier allows that, is nobody’s again, with its miles', () => {
  const { truck22 } = demoVehicles;
  truckLevers.driveTruck({ vehicleId: truck22 });
  pass(30);
  truckLevers.stopTruck({ vehicleId: truck22 });
  pass(10);
  claimOther();
  const metersOfLog = () => newLogs().reduce((sum, { gpsDistanceMeters = 0 }) => sum + gpsDistanceMeters, 0);
  const meters = metersOfLog();
  expect([drivenByNobody(), meters > 0]).toEqual([[], true]);
  // The last argument allows a driver to edit driving that was unassigned before. Without it the
  // edit is made under the default, false.
  edit(10, 20, OffDuty, true);
  expect(drivenByNobody()).toEqual([{ vehicleId: truck22, startMs: atMinute(10), endMs: atMinute(20) }]);
  // He has given up 10 of the 30 minutes, so two thirds of the miles stay with him.
  expect(metersOfLog()).toBeCloseTo((meters * 2) / 3, -3);
  claimOther();
  expect([drivenByNobody(), statusAt(newLogs(), atMinute(15))]).toEqual([[], Driving]);
  // The driver gives all of it up, and claims it again.
  edit(0, 30, OffDuty, true);
  claimOther();
  expect([drivenByNobody(), statusAt(newLogs(), atMinute(15))]).toEqual([[], Driving]);
  // Giving up and claiming again must neither lose miles nor count them twice.
  expect(metersOfLog()).toBeCloseTo(meters, -3);
});

test.each<[string, () => void, readonly (readonly [number, DutyStatusId])[]]>([
  [
    'an edit that also covers his own driving is there one of a time without any',
    () => {
      // The first edit makes the driving personal conveyance, the second one off duty. His own
      // driving lasts from 5 to 10 and stays as it was, while from 10 on there is none of his, so
      // off duty fills the rest up to 25.
      edit(2, 25, PersonalConveyance);
      edit(2, 25, OffDuty);
    },
    [
      [2, OffDuty],
      [5, PersonalConveyance],
      [10, OffDuty],
      [25, OnDuty],
    ],
  ],
  [
    'it doesn’t go on after driving that he has claimed in another truck',
    claimOther,
    [
      [5, Driving],
      [10, OnDuty],
      [15, Driving],
      [20, OnDuty],
    ],
  ],
  [
    'an earlier edit takes nothing from driving that he has claimed since',
    () => {
      // The edit is older than the claim, so it gives way from 15 to 20, where the claimed driving
      // lies, and goes on behind it until 25.
      edit(2, 25, PersonalConveyance);
      claimOther();
    },
    [
      [2, PersonalConveyance],
      [5, PersonalConveyance],
      [10, PersonalConveyance],
      [15, Driving],
      [20, PersonalConveyance],
      [25, OnDuty],
    ],
  ],
])('driving after a driver left is not his: %s', (_, change, expected) => {
  // His truck drives from minute 5 on and isn't stopped, and he turns out to have left it at 10.
  // The other truck is driven by nobody from 15 to 20. The case acts at minute 35, before the
  // cloud hears that he left.
  pass(5);
  truckLevers.driveTruck({ vehicleId });
  pass(10);
  truckLevers.driveTruck({ vehicleId: demoVehicles.truck22 });
  pass(5);
  truckLevers.stopTruck({ vehicleId: demoVehicles.truck22 });
  pass(15);
  change();
  endSessionAt(driverId, atMinute(10));
  pass(1);
  expect(statuses()).toEqual(expected);
});

test('a change of trucks that the cloud hears of late takes nothing from the driver’s driving since', () => {
  const nextId = demoVehicles.truck22;
  pass(13);
  for (const id of [nextId, vehicleId]) truckLevers.driveTruck({ vehicleId: id });
  pass(10);
  truckLevers.stopTruck({ vehicleId: nextId });
  pass(1);
  // The trucks stop a minute apart, at 23 and 24, which shows in the log whose movements were
  // used.
  truckLevers.stopTruck({ vehicleId });
  pass(20);
  // The sign-in of minute 12 arrives at minute 44. It moves him to the other truck before either
  // drove, so his driving must now end at 23, with that truck, and must not vanish.
  const signIn = { ...ownerOf(driverId), driverId, vehicleId: nextId, timeMs: atMinute(12), sessionUuid: 'late' };
  applyProducer(driverId, byDriverAt(signIn.timeMs), (state) => produceStateAfterSignInToVehicle(state, signIn));
  pass(10);
  expect(statuses()).toEqual([
    [12, OnDuty],
    [13, Driving],
    [23, OnDuty],
  ]);
});

test.each([
  ['canada', 'CS'],
  ['unitedStates', 'MI'],
  ['northOf60', 'CN'],
  ['southOf60', 'CS'],
] as const)('behind the line to %s the rules of %s hold, from the first metre on', (region, jurisdiction) => {
  // The clock doesn't move after the crossing, so the reading must give the new side at once.
  truckLevers.crossInto({ vehicleId, region });
  const { locState = '', locLat } = logReadingsOf(vehicleId, worldNowMs());
  // The latitude is passed along with the state, since the cases north and south of 60 expect
  // different results.
  expect(normalizeJurisdictionForCanada(locState, locLat)).toBe(jurisdiction);
});
