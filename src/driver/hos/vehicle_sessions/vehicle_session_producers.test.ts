import { beforeEach, describe, expect, test } from 'vitest';
import { vehicleSessionsBackend } from '#driver/eld_engine/vehicle_sessions_backend.ts';
import {
  produceStateAfterChangeSteeringWheelDriver,
  produceStateAfterLeaveVehicle,
  produceStateAfterPassengerSignInToVehicle,
  produceStateAfterSignInToVehicle,
  produceStateAfterSignOutOfVehicle,
} from '#driver/hos/vehicle_sessions/vehicle_session_producers.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import { initialDriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { VehicleAssignment } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { EldSessionAnswer } from '#eld_recording/vehicle_session_types.ts';
import { eldVehicleSessions } from '#eld_recording/vehicle_sessions.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { seededRandom } from '#local/seeded_random.ts';
import { atClock, firstDriver, formatClock, formatDayLogs, hoursWithDay } from '#test/hours/hours_day.ts';

const { orgId, groupId, driverId } = firstDriver;
const codriverId = driverId + 1;
const timeMs = atClock('12:00');
const here = { orgId, vehicleId: 7, timeMs };

function session(sessionUuid: string, fields?: Partial<VehicleAssignment>): VehicleAssignment {
  return {
    orgId,
    driverId,
    vehicleId: 7,
    startMs: atClock('06:00'),
    isPassenger: false,
    sessionUuid,
    codriverRecords: [],
    ...fields,
  };
}

function hoursWith(logs: string, ...sessions: readonly VehicleAssignment[]): DriverHosEldState {
  const of = (id: number) => sessions.filter((held) => held.driverId === id);
  return { ...hoursWithDay(logs), vehicleAssignments: { [driverId]: of(driverId), [codriverId]: of(codriverId) } };
}

function formatSessions({ vehicleAssignments }: DriverHosEldState): string[] {
  return Object.values(vehicleAssignments)
    .flat()
    .map((held) => {
      const who = `${held.driverId === driverId ? 'first' : 'second'} ${held.isPassenger ? 'rides' : 'drives'}`;
      return `${held.sessionUuid}: ${who} ${held.vehicleId} ${formatClock(held.startMs)}-${held.endMs ? formatClock(held.endMs) : ''}`;
    });
}

const signIn = (state: DriverHosEldState) =>
  produceStateAfterSignInToVehicle(state, { ...here, driverId, sessionUuid: 'new' });
const takeOver = (state: DriverHosEldState) =>
  produceStateAfterSignInToVehicle(state, { ...here, driverId, sessionUuid: 'new', forceSignOutSessionUuid: 'b' });
const ride = (state: DriverHosEldState) =>
  produceStateAfterPassengerSignInToVehicle(state, { ...here, driverId, sessionUUID: 'new' });
const signOutOfA = (state: DriverHosEldState) =>
  produceStateAfterSignOutOfVehicle(state, { ...here, driverId, sessionUuid: 'a' });
const leave = (state: DriverHosEldState) =>
  produceStateAfterLeaveVehicle(state, { ...here, groupId, driverId, sessionUuid: 'a' });
const swap = (oldPassengerSessionUUID: string) => (state: DriverHosEldState) =>
  produceStateAfterChangeSteeringWheelDriver(state, {
    ...here,
    oldDriverId: driverId,
    newDriverId: codriverId,
    oldDriverSessionUUID: 'a',
    newDriverSessionUUID: 'wheel',
    oldPassengerSessionUUID,
    newPassengerSessionUUID: 'seat',
  });

const second = session('b', { driverId: codriverId });

describe('with the rules of sessions', () => {
  beforeEach(() => vehicleSessionsBackend.replace(eldVehicleSessions));

  test.each([
    ['a first sign-in', signIn, [], ['new: first drives 7 12:00-']],
    [
      'from another vehicle',
      signIn,
      [session('a', { vehicleId: 3 })],
      ['a: first drives 3 06:00-12:00', 'new: first drives 7 12:00-'],
    ],
    ['to the same vehicle', signIn, [session('a')], ['a: first drives 7 06:00-12:00', 'new: first drives 7 12:00-']],
    ['taking it from another', takeOver, [second], ['new: first drives 7 12:00-', 'b: second drives 7 06:00-12:00']],
    ['from one on another phone', takeOver, [], ['new: first drives 7 12:00-']],
    [
      'by a driver who has driven another one since',
      signIn,
      [session('a', { vehicleId: 3, startMs: atClock('14:00') })],
      ['new: first drives 7 12:00-14:00', 'a: first drives 3 14:00-'],
    ],
    [
      'where another has driven it since',
      signIn,
      [session('b', { driverId: codriverId, startMs: atClock('13:00') })],
      ['new: first drives 7 12:00-13:00', 'b: second drives 7 13:00-'],
    ],
    [
      'from one who never signed out',
      signIn,
      [second],
      ['new: first drives 7 12:00-', 'b: second drives 7 06:00-12:00'],
    ],
    ['as a passenger', ride, [session('a')], ['a: first drives 7 06:00-12:00', 'new: first rides 7 12:00-']],
    [
      'changing seats',
      swap('b'),
      [session('a'), { ...second, isPassenger: true }],
      [
        'a: first drives 7 06:00-12:00',
        'seat: first rides 7 12:00-',
        'b: second rides 7 06:00-12:00',
        'wheel: second drives 7 12:00-',
      ],
    ],
    [
      'with one who had no seat',
      swap(''),
      [session('a')],
      ['a: first drives 7 06:00-12:00', 'seat: first rides 7 12:00-', 'wheel: second drives 7 12:00-'],
    ],
    [
      'as a passenger, from another vehicle',
      ride,
      [session('a', { vehicleId: 3, isPassenger: true })],
      ['a: first rides 3 06:00-12:00', 'new: first rides 7 12:00-'],
    ],
    ['signing out', signOutOfA, [session('a')], ['a: first drives 7 06:00-12:00']],
    ['out of another session', signOutOfA, [session('other')], ['other: first drives 7 06:00-']],
    [
      'out of one that ended later',
      signOutOfA,
      [session('a', { endMs: atClock('13:00') })],
      ['a: first drives 7 06:00-12:00'],
    ],
    [
      'out of one that had ended',
      leave,
      [session('a', { endMs: atClock('11:00') })],
      ['a: first drives 7 06:00-11:00'],
    ],
    ['leaving', leave, [session('a', { endMs: 0 })], ['a: first drives 7 06:00-12:00']],
  ])('%s; done again it changes nothing', (_, produce, before, after) => {
    const once = produce(hoursWith('ON 06:00', ...before));
    expect(formatSessions(once)).toEqual(after);
    expect(produce(once)).toBe(once);
  });

  test.each([
    ['D 06:00', 'D 06:00, ON 12:00', 'D 06:00, OFF 12:00'],
    ['PC 06:00', 'PC 06:00, OFF 12:00', 'PC 06:00, OFF 12:00'],
    ['YM 12:00', 'YM 12:00, ON 12:00', 'YM 12:00, ON 12:00'],
    ['SB 06:00, ON 13:00', 'SB 06:00, SB 12:00, ON 13:00', 'SB 06:00, SB 12:00, ON 13:00'],
    ['', 'OFF 12:00', 'OFF 12:00'],
  ])('after "%s" a sign-in logs "%s" and leaving "%s"', (logs, signedIn, left) => {
    expect(formatDayLogs(signIn(hoursWith(logs)))).toBe(signedIn);
    expect(formatDayLogs(leave(hoursWith(logs, session('a'))))).toBe(left);
  });

  test('a driver’s driving ends where another takes the vehicle, unless it had ended before', () => {
    const endOf = (logs: string) => {
      const state = { ...hoursWith(logs, session('a')), stateByDriverId: hoursWithDay(logs).stateByDriverId };
      return formatDayLogs(
        produceStateAfterSignInToVehicle(state, { ...here, driverId: codriverId, sessionUuid: 'theirs' }),
      );
    };
    expect([endOf('D 06:00'), endOf('D 06:00, OFF 12:00'), endOf('SB 06:00')]).toEqual([
      'D 06:00, ON* 12:00',
      'D 06:00, OFF 12:00',
      'SB 06:00',
    ]);
  });

  test('in whatever order sessions come: a driver is in one vehicle, and a vehicle has one driver at the wheel', () => {
    for (let seed = 1; seed <= 200; seed += 1) {
      const random = seededRandom(seed);
      let state = hoursWith('');
      for (let i = 0; i < 8; i += 1) {
        const who = { driverId: random.pick([driverId, codriverId]), vehicleId: random.integer(1, 2) };
        const at = { orgId, timeMs: atClock('06:00') + random.integer(0, 600) * 60_000 };
        state = random.integer(0, 3)
          ? produceStateAfterSignInToVehicle(state, { ...who, ...at, sessionUuid: String(i) })
          : produceStateAfterPassengerSignInToVehicle(state, { ...who, ...at, sessionUUID: String(i) });
      }
      const all = Object.values(state.vehicleAssignments).flat();
      for (const [index, one] of all.entries()) {
        const clashing = all.slice(index + 1).filter((other) => {
          const isOneSeat = one.vehicleId === other.vehicleId && !one.isPassenger && !other.isPassenger;
          const overlap =
            Math.min(one.endMs || Infinity, other.endMs || Infinity) > Math.max(one.startMs, other.startMs);
          return overlap && (one.driverId === other.driverId || isOneSeat);
        });
        expect([seed, clashing]).toEqual([seed, []]);
      }
    }
  });

  test('the logs say how they came about, also for a driver whose hours have not come', () => {
    const common = { orgId, driverId, logAtMs: timeMs, dutyStatus: OFF_DUTY_ID };
    const left = produceStateAfterLeaveVehicle(signIn(initialDriverHosEldState), {
      ...here,
      groupId,
      driverId,
      sessionUuid: 'new',
    });
    expect(left.stateByDriverId[driverId]?.hosLogs).toEqual([
      { ...common, groupId: 0, vehicleId: 7, logType: 2097170 },
      { ...common, groupId, vehicleId: 7, createdAtMs: timeMs, logType: 4194306 },
    ]);
  });

  test('a driver who leaves a vehicle that somebody had taken from him is off duty all the same, once', () => {
    const parked = hoursWith('D 06:00', session('a', { endMs: atClock('11:58') }));
    const left = leave(parked);
    expect(formatDayLogs(left)).toBe('D 06:00, OFF 12:00');
    expect(leave(left)).toBe(left);
  });

  test('a driver who has left, of which the cloud hears late, was off duty in his next vehicle too', () => {
    const next = produceStateAfterSignInToVehicle(hoursWith('D 06:00', session('a')), {
      ...here,
      vehicleId: 3,
      timeMs: atClock('14:00'),
      driverId,
      sessionUuid: 'next',
    });
    expect([formatDayLogs(next), formatDayLogs(leave(next))]).toEqual([
      'D 06:00, ON 14:00',
      'D 06:00, OFF 12:00, OFF 14:00',
    ]);
  });

  test('an error of the engine stops everything but a sign-in', () => {
    const objecting =
      <Args extends unknown[]>(operation: (...args: Args) => EldSessionAnswer | null) =>
      (...args: Args): EldSessionAnswer => [operation(...args)?.[0] ?? [], { Description: 'No' }];
    const restore = vehicleSessionsBackend.replace({
      newELD: eldVehicleSessions.newELD,
      signInDriver: objecting(eldVehicleSessions.signInDriver),
      signInPassenger: objecting(eldVehicleSessions.signInPassenger),
      signOut: objecting(eldVehicleSessions.signOut),
      changeDriver: objecting(eldVehicleSessions.changeDriver),
    });
    const state = hoursWith('ON 06:00', session('a'));
    for (const produce of [ride, swap(''), signOutOfA, leave]) expect(produce(state)).toBe(state);
    expect(formatSessions(signIn(state))).toEqual(['a: first drives 7 06:00-12:00', 'new: first drives 7 12:00-']);
    restore();
  });
});

test('without an engine nothing changes, and nothing throws', () => {
  const state = hoursWith('ON 06:00', session('a'));
  for (const produce of [signIn, ride, swap(''), signOutOfA, leave]) expect(produce(state)).toBe(state);
});
