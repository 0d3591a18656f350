/*
 * Runs the local cloud as the drivers' phones would and checks what becomes of the hours. A test
 * sends real documents through `phoneOf`, or calls the carrier's side directly where no phone is
 * involved, then reads the outcome back with `hoursOf`, `statusAt` or `sessionsOfVehicle`. The
 * tests share the demo's drivers and one fixed present, from which they count their instants. They
 * look up drives in the demo's logs instead of naming their times, so a change of the demo's
 * stories can move what they touch.
 */
import { beforeAll, beforeEach, describe, expect, test } from 'vitest';
import {
  MILLISECONDS_IN_DAY as DAY,
  MILLISECONDS_IN_HOUR as HOUR,
  MILLISECONDS_IN_MINUTE as MINUTE,
} from '#core/time/time_constants.ts';
import { containsMs } from '#core/time/time_ranges.ts';
import type { OperationTypes } from '#documents/documents.generated.ts';
import { documentTexts } from '#documents/documents.generated.ts';
import { logsDetailedHistory } from '#hos_engine/hos_engine.ts';
import {
  DRIVING_ID,
  DutyStatusBackendProtoId,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  SLEEPER_ID,
} from '#hos_rules/duty_status_constants.ts';
import { sampleArguments, sampleLog } from '#test/hours/hos_scenarios.ts';
import { beginWorldAt, firstStartMs, worldNowMs } from '../../world_clock.ts';
import { demoDrivers, drivers } from '../demo/drivers.ts';
import { haulage } from '../demo/organizations.ts';
import { demoVehicles } from '../demo/vehicles.ts';
import type { ArgsOf } from '../graphql_schema.ts';
import { prepareOperations, runOperation } from '../operations.ts';
import { startSession } from '../sessions.ts';
import { answerCarrierEdits, proposeCarrierEdit, proposeSwap } from './carrier_edits.ts';
import { certifyDay } from './charts.ts';
import { changeHours, hoursOf } from './driver_hours.ts';
import { hoursSettingsOf, ownerOf } from './hours_settings.ts';
import { logInForceAt, statusAt } from './log_lookups.ts';
import { openSessionOf, sessionsOfVehicle } from './vehicle_sessions.ts';

const { maria, tom, dana, eli, claire, noah, luc, sam } = demoDrivers;
const Backend = DutyStatusBackendProtoId;
/**
 * `Date.UTC` counts months from 0, so the 2 is March. In America/Chicago, by then on daylight
 * time, it is 10 in the morning; an offset of 8 hours below therefore lands at 18:00 there.
 */
const NOW_MS = Date.UTC(2026, 2, 17, 15);

beforeAll(prepareOperations);
// Set anew before each test, since offsets such as two days and eight hours back must meet the
// same part of a driver's day. The tests of the demo then choose another beginning for themselves.
beforeEach(() => beginWorldAt(NOW_MS));

/** Sends a real document in the name of these drivers. */
function phoneOf(...driverIds: number[]) {
  // One session holds all the drivers given, as when a team shares a phone. The clock goes in as a
  // function, not as an instant read once.
  const asker = { session: startSession({ driverIds }), nowMs: worldNowMs };
  return async <Name extends keyof OperationTypes>(
    name: Name,
    variables: ArgsOf<Name>,
  ): Promise<OperationTypes[Name]['result']> =>
    JSON.parse(await runOperation({ query: documentTexts[name], variables }, asker));
}

/**
 * The part that a change of the present status and an edit of a range have in common; for a range
 * the caller adds `startMs` and `endMs`. The status is the backend's number, such as
 * `Backend.OnDuty`, whereas the logs are compared with ids such as `ON_DUTY_ID`. With
 * `createdAtMs` fixed, sending an input again repeats it exactly.
 */
function statusChange(driverID: number, dutyStatus: number) {
  return { driverID, orgID: haulage, groupID: ownerOf(driverID).groupId, dutyStatus, createdAtMs: NOW_MS };
}

/**
 * Gives undefined where no chart holds the instant, so a missing day doesn't pass for an
 * uncertified one.
 */
const isCertifiedAt = (driverId: number, atMs: number) =>
  hoursOf(driverId).hosCharts.find((chart) => containsMs(chart, atMs))?.submitted;

describe('the demo', () => {
  // Lets the rules engine judge a driver's log from the instants and statuses alone; an entry
  // without a status goes in as 0. The judgement is made as of the world's beginning, in the
  // driver's own zone and with his own hour for the start of a day.
  function judge(driverId: number) {
    const logs = hoursOf(driverId).hosLogs.map((log) => sampleLog(log.logAtMs, log.dutyStatus ?? 0));
    const { timezone, eldDayStartHour } = hoursSettingsOf(driverId);
    const metadata = { DayStartHour: eldDayStartHour, StartMs: firstStartMs() - 180 * DAY };
    return logsDetailedHistory(...sampleArguments(logs, firstStartMs(), { zone: timezone, metadata }));
  }
  // Without any `Detail` this is undefined, which fails the comparison with 0 instead of looking
  // like a driver without violations.
  const daysWithViolations = (driverId: number) =>
    judge(driverId).Detail?.filter((day) => day.DrivingInViolationMs > 0).length;

  // Two days after the clocks have changed.
  test.each([5, 6, 11, 17, 23])('tells the same stories when the world begins at %i o’clock', (hour) => {
    // Replaces the beginning set before each test. One minute past the hour keeps the start off
    // the full hour.
    beginWorldAt(Date.UTC(2026, 2, 10, hour, 1));
    for (const driverId of [maria, dana, eli, noah, luc, sam, claire, tom]) {
      const instants = hoursOf(driverId).hosLogs.map(({ logAtMs }) => logAtMs);
      // The set drops repeated instants and the sort orders the rest, so the two lists agree only
      // if the log ascends with no two entries at one instant.
      expect(instants).toEqual([...new Set(instants)].sort((a, b) => a - b));
      expect(instants.at(-1)).toBeLessThan(firstStartMs());
      // Tom's story has exactly one day with a violation, the others' have none. The name is the
      // message of a failure, since the loop would otherwise not tell whose log it was.
      expect(daysWithViolations(driverId), drivers.get(driverId).name).toBe(driverId === tom ? 1 : 0);
    }
    expect(judge(maria).Summary?.DriveRemainingMs).toBe(11 * HOUR);
    expect(judge(tom).Summary?.DriveRemainingMs).toBe(68 * MINUTE);
    expect(hoursOf(tom).pendingCarrierEdits).toHaveLength(3);
    // One list checks two things: that Noah has a single pending edit, and that it lies more than
    // 100 days back.
    expect(hoursOf(noah).pendingCarrierEdits.map(({ startMs }) => firstStartMs() - startMs > 100 * DAY)).toEqual([
      true,
    ]);
  });
});

test('a download of an old month holds the entries of its time alone, and still reaches today', async () => {
  // The window runs from 120 to 90 days back, far from the recent month that is asked for in the
  // same call.
  const startMs = NOW_MS - 120 * DAY;
  const { currentDrivers } = await phoneOf(tom, dana)('BrixDriverHosEld', {
    visibleWindowStartMs: startMs,
    visibleWindowEndMs: startMs + 30 * DAY,
    sixMonthWindowStartMs: startMs,
    sixMonthWindowDurationMs: 30 * DAY,
    sixMonthWindowEndMs: startMs + 30 * DAY,
    recentMonthWindowStartMs: NOW_MS - 31 * DAY,
    recentMonthWindowEndMs: NOW_MS + 15 * DAY,
    version: '',
    build: 0,
    orgId: haulage,
    groupId: 0,
    vehicleId: 0,
    drivingSegmentDurationMs: 30 * DAY,
    excludePendingAssignments: true,
    autoDutyEventTypes: [],
    includeIntermediateLogs: true,
    logFilterConditions: [{ eventRecordStatus: 0 }],
    includeAllDutyStatusSegments: false,
  });
  // Taken in the order in which the drivers were given to `phoneOf`.
  const [ofTom, ofDana] = currentDrivers ?? [];
  expect(ofTom?.hosLogs.filter(({ logMs }) => logMs < startMs)).toEqual([]);
  // The end of the window doesn't cut the log: the last entry sent is the newest one Tom has,
  // about three months after that end.
  expect(ofTom?.hosLogs.at(-1)?.logMs).toBe(hoursOf(tom).hosLogs.at(-1)?.logAtMs);
  // An `endMs` of 0 stands for a session that is still open.
  expect(ofTom?.vehicleAssignments.at(-1)).toMatchObject({ endMs: 0, vehicle: { name: 'Truck 18' } });
  expect(ofDana?.vehicleAssignments.at(-1)?.codriverRecords).toMatchObject([{ codriverId: eli }]);
});

test('an edit takes the certification of its own day alone, leaves other entries whole, and a repeat changes nothing', async () => {
  const send = phoneOf(maria);
  // Kept for its very objects: the check below uses `includes`, so an entry that was merely
  // copied, with equal contents, would count as changed.
  const before = hoursOf(maria).hosLogs;
  // Maria's evening two days ago: the entry that ends the edit holds until the next morning.
  const startMs = NOW_MS - 2 * DAY + 8 * HOUR;
  const input = { ...statusChange(maria, Backend.OnDuty), startMs, endMs: startMs + HOUR, annotation: 'Washing' };
  await send('BrixDriverHosSetDutyStatusForTimeRange', { input });
  const once = hoursOf(maria);
  // The day before, the day of the edit and the day after: only the middle one loses its
  // certification.
  expect([-DAY, 0, DAY].map((offsetMs) => isCertifiedAt(maria, startMs + offsetMs))).toEqual([true, false, true]);
  // Two entries are new: the hour on duty, and the one at its end that takes up the off-duty time
  // again.
  expect(once.hosLogs.filter((log) => !before.includes(log)).map(({ dutyStatus }) => dutyStatus)).toEqual([
    ON_DUTY_ID,
    OFF_DUTY_ID,
  ]);
  await send('BrixDriverHosSetDutyStatusForTimeRange', { input });
  expect(hoursOf(maria)).toEqual(once);
});

/** The answers to all edits that the driver's phone shows. */
function decisionsOf(driverId: number, accept: boolean) {
  // Repeats the times, statuses and vehicles of an edit along with the answer, with 0 for a
  // vehicle that is missing. It reads the hours when called, so it has to be called after the
  // proposal that it is to answer.
  return hoursOf(driverId).pendingCarrierEdits.map((edit) => ({
    startMs: edit.startMs,
    endMs: edit.endMs,
    currentStatusCode: edit.currentStatusCode,
    pendingStatusCode: edit.pendingStatusCode,
    currentVehicleId: edit.currentVehicle?.id ?? 0,
    pendingVehicleId: edit.pendingVehicle?.id ?? 0,
    teamDriverSwapUuid: edit.teamDriverSwapUuid,
    accept,
  }));
}

test('neither the driver’s edit nor the carrier’s changes how far he has driven', async () => {
  const send = phoneOf(maria);
  // An entry without a distance counts as 0. The sum runs over the whole log, so meters that
  // merely pass from one entry to another leave it alone.
  const drivenMeters = () => hoursOf(maria).hosLogs.reduce((sum, log) => sum + (log.gpsDistanceMeters ?? 0), 0);
  const before = drivenMeters();
  const drive = hoursOf(maria).hosLogs.findLast(
    ({ dutyStatus, logAtMs }) => dutyStatus === DRIVING_ID && logAtMs < NOW_MS - 3 * DAY,
  );
  const driveMs = drive?.logAtMs ?? 0;

  // Ten minutes within the drive, which leave driving on both sides of the edit.
  const range = { startMs: driveMs + 10 * MINUTE, endMs: driveMs + 20 * MINUTE };
  proposeCarrierEdit(maria, range, PERSONAL_CONVEYANCE_ID, 'To the motel');
  answerCarrierEdits(maria, decisionsOf(maria, true), NOW_MS);
  expect(statusAt(hoursOf(maria).hosLogs, range.startMs)).toBe(PERSONAL_CONVEYANCE_ID);
  expect(drivenMeters()).toBe(before);

  // The entry that ends this edit takes the place of the drive's.
  const input = { ...statusChange(maria, Backend.OffDuty), startMs: driveMs - 5 * MINUTE, endMs: driveMs };
  await send('BrixDriverHosSetDutyStatusForTimeRange', { input });
  expect(drivenMeters()).toBe(before);
  // The entry at the drive's start still carries the reading that the drive had there.
  expect(logInForceAt(hoursOf(maria).hosLogs, driveMs)?.odometerMeters).toBe(drive?.odometerMeters);

  // The pieces into which the driver's edits cut the drive are measured, and become one again.
  const edits = [
    [Backend.OffDuty, -5, 5],
    [Backend.Driving, 5, 25],
    [Backend.OffDuty, -30, 180],
  ] as const;
  // Minutes from the drive's start. The first edit covers its first 5 minutes, the second makes
  // minutes 5 to 25 driving again, across the carrier's 10 to 20, and the third lays off-duty time
  // from half an hour before to three hours after.
  for (const [status, from, to] of edits) {
    const [startMs, endMs] = [driveMs + from * MINUTE, driveMs + to * MINUTE];
    await send('BrixDriverHosSetDutyStatusForTimeRange', {
      input: { ...statusChange(maria, status), startMs, endMs },
    });
    expect(drivenMeters()).toBe(before);
    // Shifts 1000 meters from the entry at the drive's start to the one at the edit's end, so that
    // the next edit meets distances other than those the last one left. With both entries there,
    // the sum stays as it was.
    changeHours(maria, ({ hosLogs }) => ({
      hosLogs: hosLogs.map((log) => {
        if (log.logAtMs === driveMs) return { ...log, gpsDistanceMeters: (log.gpsDistanceMeters ?? 0) - 1000 };
        return log.logAtMs === endMs ? { ...log, gpsDistanceMeters: (log.gpsDistanceMeters ?? 0) + 1000 } : log;
      }),
    }));
  }
});

test('nobody changes, or reads, the hours of a colleague, nor signs into a stranger’s truck', async () => {
  const send = phoneOf(maria);
  const session = { orgId: haulage, driverId: maria, timeMs: NOW_MS, sessionUUID: 'a', mobileAppId: 0 };
  // The phone is Maria's but the input names Tom. The sign-in is checked against the driver in the
  // variables, for a change here and for a read below.
  await expect(
    send('BrixDriverHosSetCurrentDutyStatus', { input: statusChange(tom, Backend.OffDuty) }),
  ).rejects.toThrow('not signed in');
  await expect(send('BrixDriverHosTransferLogsVetErrors', { driverId: tom, endMs: NOW_MS })).rejects.toThrow(
    'not signed in',
  );
  await expect(send('BrixDriverSignInToVehicle', { ...session, vehicleId: demoVehicles.unit301 })).rejects.toThrow(
    'Not a vehicle',
  );
});

test('taking a truck ends the session of the driver who had it, once however often it is sent', async () => {
  // Tom's open session is looked up before anything is sent. The second sending therefore names a
  // session that the first has already ended.
  const variables = {
    orgId: haulage,
    driverId: maria,
    vehicleId: demoVehicles.truck18,
    timeMs: NOW_MS,
    sessionUUID: 'taken',
    mobileAppId: 0,
    forceSignOutSessionUUID: openSessionOf(tom)?.sessionUuid ?? null,
  };
  const send = phoneOf(maria);
  await send('BrixDriverSignInToVehicle', variables);
  await send('BrixDriverSignInToVehicle', variables);
  // The last two sessions show the repeat as well: a second one for Maria would push Tom's out of
  // this pair.
  expect(sessionsOfVehicle(demoVehicles.truck18).slice(-2)).toMatchObject([
    { driverId: tom, endMs: NOW_MS },
    { driverId: maria, startMs: NOW_MS },
  ]);
});

// The statuses are those within the swapped time, Dana's first and then Eli's.
test.each([
  ['accepted, a swap changes both logs', true, [SLEEPER_ID, DRIVING_ID]],
  ['rejected, a swap changes neither log', false, [DRIVING_ID, SLEEPER_ID]],
])('%s', async (_, accept, statuses) => {
  const driving = hoursOf(dana).hosLogs.findLast(({ dutyStatus }) => dutyStatus === DRIVING_ID)?.logAtMs ?? 0;
  const [startAtMs, endAtMs] = [driving + 10 * MINUTE, driving + 40 * MINUTE];
  const statusesAt = (atMs: number) => [dana, eli].map((id) => statusAt(hoursOf(id).hosLogs, atMs));
  const swap = { orgId: haulage, steeringDriverId: dana, codriverId: eli, startAtMs, endAtMs, initiatedAtMs: NOW_MS };
  expect(await phoneOf(dana)('BrixDriverCreateTeamDriverSwap', swap)).toEqual({ createTeamDriverSwapFromDriver: true });
  // Dana's request alone changes nothing; the logs wait for Eli's answer.
  expect(statusesAt(startAtMs)).toEqual([DRIVING_ID, SLEEPER_ID]);

  await phoneOf(eli)('BrixDriverBulkAcceptRejectCarrierEdits', {
    input: { ...ownerOf(eli), requestedAtMs: NOW_MS, pendingCarrierEdits: decisionsOf(eli, accept) },
  });
  expect(statusesAt(startAtMs)).toEqual(statuses);
  // The end is not part of the swap: at minute 40 both are back to what they did before.
  expect(statusesAt(endAtMs)).toEqual([DRIVING_ID, SLEEPER_ID]);
  expect([dana, eli].flatMap((id) => hoursOf(id).pendingTeamDriverSwaps)).toEqual([]);
});

test.each([
  ['from the start of a drive', 0],
  ['in the middle of a drive', 20],
])('in a swap %s the distance goes with the driving, and the absent driver’s day is unsigned', (_, minute) => {
  const drive = hoursOf(dana).hosLogs.findLast(({ dutyStatus }) => dutyStatus === DRIVING_ID);
  const driveMs = drive?.logAtMs ?? 0;
  // Twelve hours to either side of the drive's start, so the sums leave out the rest of the six
  // months.
  const day = { startMs: driveMs - 12 * HOUR, endMs: driveMs + 12 * HOUR };
  const driven = () =>
    [dana, eli].map((id) =>
      hoursOf(id)
        .hosLogs.filter(({ logAtMs }) => containsMs(day, logAtMs))
        .reduce((sum, log) => sum + (log.gpsDistanceMeters ?? 0), 0),
    );
  // Both days are signed an hour before the answer, so that a lost signature and a new one can be
  // told from the old.
  for (const id of [dana, eli]) certifyDay(id, driveMs, NOW_MS - HOUR);
  const before = driven();
  const range = { startMs: driveMs + minute * MINUTE, endMs: driveMs + (minute + 30) * MINUTE };
  proposeSwap(dana, eli, range, NOW_MS - MINUTE);
  answerCarrierEdits(eli, decisionsOf(eli, true), NOW_MS);
  const after = driven();
  const [ofDana = 0, ofEli = 0] = after.map((meters, i) => meters - (before[i] ?? 0));
  // What Dana loses Eli gains, to within a meter for rounding. More than 20 km for his half hour
  // shows that a real share has moved.
  expect([Math.abs(ofDana + ofEli) <= 1, ofEli > 20_000]).toEqual([true, true]);
  // In the middle of a drive nobody has read the odometer.
  const odometerMeters = minute === 0 ? drive?.odometerMeters : undefined;
  expect(logInForceAt(hoursOf(eli).hosLogs, range.startMs)?.odometerMeters).toBe(odometerMeters);
  const signatures = [dana, eli].map(
    (id) => hoursOf(id).hosCharts.find((chart) => containsMs(chart, driveMs))?.submittedMs,
  );
  // Dana's signature is gone, while Eli's day bears the instant of his acceptance in place of the
  // earlier one.
  expect(signatures).toEqual([null, NOW_MS]);
});

test('the carrier’s edit of an uncertified day waits for the certification', async () => {
  const startMs = NOW_MS - 2 * DAY + 10 * HOUR;
  proposeCarrierEdit(tom, { startMs, endMs: startMs + HOUR }, ON_DUTY_ID, 'Yard work');
  // Looks for the edit by its start, since Tom may have other edits pending. The hours are read at
  // each call, so it can be asked before and after the certification.
  const isPending = () => hoursOf(tom).pendingCarrierEdits.some((edit) => edit.startMs === startMs);
  expect(isPending()).toBe(false);
  // The day is named by the edit's start, an instant in the evening, and not by the day's own
  // beginning.
  await phoneOf(tom)('BrixDriverBatchCertifyHosCharts', {
    orgId: haulage,
    driverId: tom,
    charts: [{ dayStartMs: startMs, timezone: 'America/Chicago' }],
  });
  expect(isPending()).toBe(true);
});
