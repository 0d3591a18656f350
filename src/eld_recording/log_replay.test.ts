/*
 * Checks what the replay makes of a driver's entries and a vehicle's trip, both written as short
 * texts. The entries are parsed into a log, and the trip becomes one sample a minute, then places
 * and changes of motion. Both go through the engine, and the resulting log is printed in the same
 * notation, so that a case compares two strings. Further cases leave out samples to imitate a lost
 * link, or hand over the state before the replay. The last test builds random trips from fixed
 * seeds and checks rules that must hold whatever the trip.
 */
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { convertHosLogToEldStateMachineHosLog } from '#driver/hos/offline_auto_duty/log_conversions.ts';
import { makeAutoDutyOperations } from '#eld_recording/auto_duty.ts';
import type {
  EldStateMachineHosLog,
  EldStateMachineOptions,
  ReplayRequest,
  VehicleInput,
  VehicleMotionSample,
} from '#eld_recording/auto_duty_types.ts';
import { motionChangeAsInput } from '#eld_recording/vehicle_inputs.ts';
import { DRIVING_STATES } from '#hos_rules/duty_status_constants.ts';
import { isRecordedLogType, LogAttributes, LogTypes } from '#hos_rules/log_type_constants.ts';
import { seededRandom } from '#local/seeded_random.ts';

/**
 * The look-up gives one fixed town for any place, so a different town in an entry can only have
 * come from the input itself.
 */
const engine = makeAutoDutyOperations(() => ({
  NearestCity: { City: 'Springfield', State: 'IL' },
  MetersFromNearestCity: 0,
  HeadingFromNearestCity: 'N',
}));

/**
 * This table and the next are read both ways, by logFrom from key to value and by formatLog from
 * value to key. Two keys with the same value would make the printed log ambiguous.
 */
const statuses = { OFF: 0, SB: 1, D: 2, ON: 3, YM: 5, PC: 6 } as const;
/** The mark behind a status. */
const types = {
  '': LogTypes.EXPLICIT_DUTY_CHANGE,
  '*': LogTypes.IMPLICIT_DUTY_CHANGE,
  '~': LogTypes.IMPLICIT_DUTY_CHANGE_OFFLINE_AUTO_DUTY,
  '+': LogTypes.IMPLICIT_INTERMEDIATE,
  '!': LogTypes.IMPLICIT_ENGINE_RESTART,
  '[': LogTypes.EXPLICIT_RANGE_START,
  ']': LogTypes.EXPLICIT_RANGE_END,
  '(': LogTypes.EXPLICIT_RANGE_START | LogAttributes.WAS_AUTO_DRIVING,
};
/**
 * The limits on yard moves and personal conveyance need CanadaEldMandateEnabled besides their own
 * option, so switching that one off rests both.
 */
const allOn: EldStateMachineOptions = {
  CanadaEldMandateEnabled: true,
  PcDailyDistanceLimitEnabled: true,
  PersistIntermediateLogsEnabled: true,
  YmSpeedLimitEnabled: true,
};
const MINUTE = MILLISECONDS_IN_MINUTE;
/**
 * Trips run due north, so a distance depends on the latitude alone and the fixed longitude doesn't
 * matter.
 */
const KM_PER_DEGREE = 111.195;

/** "OFF 0, D* 10": statuses with their minutes. */
function logFrom(text: string): EldStateMachineHosLog[] {
  // Text that doesn't fit the pattern is skipped without an error, so a typing mistake in a case
  // silently loses an entry. The closing bracket is missing from the marks here: "ON] 43" can be
  // expected of a replay but not given to it.
  return [...text.matchAll(/([A-Z]+)([*~+![(]?) ([\d.]+)/g)].map(([, status, mark, minute]) =>
    convertHosLogToEldStateMachineHosLog({
      logAtMs: Number(minute) * MINUTE,
      dutyStatus: statuses[status as keyof typeof statuses],
      logType: types[mark as keyof typeof types],
      vehicleId: 2,
    }),
  );
}

function formatLog(log: readonly EldStateMachineHosLog[]): string {
  // A value that the table lacks is printed as "undefined", which makes the comparison fail
  // visibly instead of hiding an unexpected type.
  const keyOf = (table: object, value: number) => Object.entries(table).find((row) => row[1] === value)?.[0];
  return log
    .map(({ StatusCode, LogType, LogMs }) => `${keyOf(statuses, StatusCode)}${keyOf(types, LogType)} ${LogMs / MINUTE}`)
    .join(', ');
}

/** "0:0 10:90 40:0 50": from which minute on how many km an hour, and the last minute. One sample a minute. */
function samplesFrom(trip: string): VehicleMotionSample[] {
  const legs = trip.split(' ').map((leg) => leg.split(':').map(Number));
  const samples: VehicleMotionSample[] = [];
  let latitude = 10;
  for (let minute = legs[0]?.[0] ?? 0; minute <= (legs.at(-1)?.[0] ?? 0); minute += 1) {
    // The last number of a trip has no speed and is passed over, so the leg before it goes on to
    // the end: in "10:90 40:0 45", minute 45 still has 0 km/h.
    const kmh = legs.findLast(([from = 0, speed]) => from <= minute && speed !== undefined)?.[1] ?? 0;
    samples.push({
      happenedAtMs: minute * MINUTE,
      gpsSpeedMph: kmh / 1.609,
      ecuSpeedMph: 0,
      hasEcu: false,
      latitude,
      longitude: 5,
    });
    // The step comes after the sample, so a new speed shows in the places one minute later than in
    // the speed itself. With "10:90" the sample of minute 10 already has 90 km/h but still lies at
    // the start; the one of minute 11 lies 1.5 km on.
    latitude += kmh / 60 / KM_PER_DEGREE;
  }
  return samples;
}

/** As the link hands them over: the places, then the changes. */
function inputsOf(samples: readonly VehicleMotionSample[]): VehicleInput[] {
  const options = { ecuPreferred: false, matchBackendAutoDutyStopThreshold: true };
  // The list as a whole is not in the order of time. The replay has to sort it, and at one instant
  // it must hear the change before the place: otherwise the place at a stop would still count as
  // driving.
  return [
    ...samples.map(({ happenedAtMs: timeMs, latitude, longitude }) =>
      engine.NewLocationEventInput({ timeMs, latitude, longitude, city: '', state: '' }),
    ),
    ...engine
      .getVehicleMotionStatusChanges(false, samples, options, 0)
      .map(motionChangeAsInput)
      .map(engine.NewMotionStatusInput),
  ];
}

/**
 * Without `more`, the replay starts with no history and all options on. What `more` names replaces
 * the default as a whole, so a caller who changes one option must spread `allOn` himself.
 */
function replay(
  log: readonly EldStateMachineHosLog[],
  inputs: readonly VehicleInput[],
  more: Partial<ReplayRequest> = {},
) {
  const [answer, error] = engine.ReplayLogsAndInputs({
    orgID: 1,
    vehicleID: 2,
    driverID: 3,
    prevHosLog: null,
    prevVehicleMotionStatusInput: null,
    prevVehicleLocationEventInput: null,
    logsToReplay: log,
    vehicleInputsToReplay: inputs,
    eldStateMachineOptions: allOn,
    ...more,
  });
  expect(error).toBeNull();
  return answer;
}

const record = (log: string, trip: string, options: Partial<EldStateMachineOptions> = {}) =>
  formatLog(replay(logFrom(log), inputsOf(samplesFrom(trip)), { eldStateMachineOptions: { ...allOn, ...options } }));

// A row holds its title, the log, the trip and the log expected. Changes that only places can show
// come late: after "OFF 20" the way from 20 to 21 doesn't begin later than the entry, the way from
// 21 to 22 does, hence "D* 22". For the same reason a yard move that speeds up at 20 ends at 21.
// Intermediate entries count from the last entry, marks included, so "D* 10" leads to 70 and 130;
// standing from 68 to 72 puts the first off to 73.
test.each([
  ['a start is driving, a stop on duty', 'SB 0', '0:0 10:90 40:0 45', 'SB 0, D* 10, ON* 40'],
  ['a stop is not known before five minutes', 'OFF 0', '0:0 10:90 40:0 44', 'OFF 0, D* 10'],
  [
    'what a driver drives is recorded also where he has chosen driving',
    'D 5',
    '0:0 10:90 40:0 45',
    'D 5, D* 10, ON* 40',
  ],
  [
    'also where the driver chooses it on the way',
    'ON 0, D 20',
    '0:0 10:90 40:0 45',
    'ON 0, D* 10, D 20, D* 22, ON* 40',
  ],
  ['a yard move stays', 'YM 0', '0:0 10:31 40:0 45', 'YM 0'],
  ['so does personal conveyance', 'PC 0', '0:0 10:90 40:0 45', 'PC 0'],
  ['also behind an hourly mark from before it was edited', 'PC 0, D+ 2', '10:0 20:30 30:0 40', 'PC 0, D+ 2'],
  ['an edit to it ends where it ended', 'PC[ 10, ON* 40, D* 60', '0:0 10:90 40:0 60:90 65', 'PC[ 10, ON* 40, D* 60'],
  ['also where a drive began', 'PC[ 0, D* 10', '0:0 10:90 40:0 45', 'PC[ 0, D* 10, ON* 40'],
  [
    'a driver who parks and goes off duty at once stays off duty',
    'ON 0, OFF 39.5',
    '0:0 10:90 40:0 44',
    'ON 0, D* 10, OFF 39.5',
  ],
  ['also once the stop is known', 'ON 0, OFF 41', '0:0 10:90 40:0 50', 'ON 0, D* 10, ON* 40, OFF 41'],
  ['also where the place of the stop shows movement', 'ON 0, OFF 38.5', '0:0 10:90 40:0 50', 'ON 0, D* 10, OFF 38.5'],
  ['but not if the driver drives on', 'ON 0, OFF 41', '0:0 10:90 40:0 43:90 50', 'ON 0, D* 10, OFF 41, D* 44'],
  [
    'off duty at full speed lasts until two places lie behind it',
    'ON 0, OFF 20',
    '0:0 10:90 30',
    'ON 0, D* 10, OFF 20, D* 22',
  ],
  [
    'the driver’s entry at the instant of the stop replaces it',
    'ON 0, ON* 40, D 40',
    '0:0 10:90 40:0 50',
    'ON 0, D* 10, D 40',
  ],
  [
    'an edit to driving up to now ends with a stop not known by then',
    'ON 0, D[ 42, D 43',
    '0:0 10:90 40:0 50',
    'ON 0, D* 10, ON* 40, ON[ 42, ON] 43',
  ],
  ['one made later stands', 'ON 0, D[ 42, D 46', '0:0 10:90 40:0 50', 'ON 0, D* 10, ON* 40, D[ 42, D 46'],
  [
    'and so does a status that the driver chooses',
    'ON 0, OFF 41, D 43',
    '0:0 10:90 40:0 50',
    'ON 0, D* 10, ON* 40, OFF 41, D 43',
  ],
  ['a start follows an engine restart of its instant', 'PC 0, ON! 10', '0:0 10:90 20', 'PC 0, ON! 10, D* 10'],
  ['an hour after the last entry comes an intermediate one', 'ON 0', '0:0 10:90 135', 'ON 0, D* 10, D+ 70, D+ 130'],
  ['not at a traffic light', 'ON 0', '0:0 10:90 68:0 72:90 75', 'ON 0, D* 10, D+ 73'],
  ['a yard move ends above 32 km/h', 'YM 0', '0:0 10:31 20:33 30', 'YM 0, D* 21'],
  ['and is no driving where the vehicle stands by then', 'YM 0', '0:0 10:31 20:33 21:0 30', 'YM 0, ON* 21'],
  ['the way into the yard does not count', 'ON 0, YM 20.5', '0:0 10:90 21:10 30', 'ON 0, D* 10, YM 20.5'],
  ['personal conveyance ends after 75 km', 'PC 0', '0:0 10:100 58', 'PC 0, D* 56'],
  ['however it is cut up', 'PC 0, OFF 40, PC 50', '0:0 10:100 40:0 50:100 70', 'PC 0, OFF 40, PC 50, D* 66'],
  [
    'what was recorded is made anew when an earlier entry arrives',
    'ON 0, PC 5, D* 10, ON* 20',
    '0:0 10:90 20:0 30',
    'ON 0, PC 5',
  ],
  ['also what was recorded without the backend', 'ON 0, PC 5, D~ 10, ON~ 20', '0:0 10:90 20:0 30', 'ON 0, PC 5'],
  ['of two recorded at one instant the right one stays', 'ON 0, ON* 10, D* 10', '0:0 10:90 30', 'ON 0, D* 10'],
  ['and an intermediate one is no change', 'ON 0, D* 10, D* 70, D+ 70', '0:0 10:90 75', 'ON 0, D* 10, D+ 70'],
  [
    'driving from before the link is kept',
    'ON 0, D* 10, ON* 20, D* 30',
    '35:90 40:0 50',
    'ON 0, D* 10, ON* 20, D* 30, ON* 40',
  ],
  ['and driving that was recorded at its first instant', 'YM 0, D* 12', '12:90 20', 'YM 0, D* 12'],
  [
    'so is a stop that the inputs end too soon to show',
    'D* 10, ON* 20, D* 60',
    '10:90 20:0 23',
    'D* 10, ON* 20, D* 60',
  ],
  ['so is the end of personal conveyance that began before the link', 'PC 0, D* 56', '52:100 70', 'PC 0, D* 56'],
  ['but not a start in it, which was recorded without knowing of it', 'PC 0, D* 56', '52:0 56:100 70', 'PC 0, PC+ 60'],
])('%s', (_, log, trip, recorded) => expect(record(log, trip)).toBe(recorded));

// At 100 km/h from minute 10, the 35 km left after 40 km are used up at 31, and 32 is the first
// place beyond them. In the second row a new day starts at 15 and the count begins again from
// zero: 75 km are reached at 60 and exceeded at 61. Without the new day the limit would break at
// 20.
test.each([
  ['over all trucks of the day', [0], 40_000, 'PC 0, D* 32'],
  ['but not over those of the day before', [-1440, 15], 60_000, 'PC 0, D* 61'],
])('the limit on personal conveyance counts %s', (_, dayStarts, metersBefore, recorded) => {
  const personalConveyance = { dayStartsMs: dayStarts.map((minute) => minute * MINUTE), metersBefore };
  // Left on, the intermediate entries would add a mark at minute 60 to the second row, just before
  // its limit breaks.
  const log = replay(logFrom('PC 0'), inputsOf(samplesFrom('0:0 10:100 65')), {
    personalConveyance,
    eldStateMachineOptions: { ...allOn, PersistIntermediateLogsEnabled: false },
  });
  expect(formatLog(log)).toBe(recorded);
});

test.each([
  ['PersistIntermediateLogsEnabled', 'D* 0', '0:90 70'],
  ['YmSpeedLimitEnabled', 'YM 0', '0:90 10'],
  ['PcDailyDistanceLimitEnabled', 'PC 0', '0:100 55'],
  ['CanadaEldMandateEnabled', 'YM 0, PC 5', '0:100 55'],
])('without %s its rule rests', (option, log, trip) => {
  // The rule must first be seen to change the log; otherwise the next expectation would also pass
  // for a trip that never touches the rule.
  expect(record(log, trip)).not.toBe(log);
  expect(record(log, trip, { [option]: false })).toBe(log);
});

// In the first row 24 minutes lie between the samples of 14 and 38, enough to hide a stop, so the
// entries in between are taken as they are. The other gaps last four minutes and are no holes:
// there an entry stays only if it fits the status in force. "D* 40" fits after on duty, while "D*
// 10" doesn't fit personal conveyance, in which the vehicle may move.
test.each([
  ['also a start that the phone took for no start', 'ON 0, D* 10, ON* 20, D* 40', 15, 37, 'ON 0, D* 10, ON* 20, D* 40'],
  ['also in a hole that hides no stop', 'ON 0, D* 10, ON* 20, D* 40', 39, 41, 'ON 0, D* 10, ON* 20, D* 40'],
  ['but not against what the driver had chosen', 'ON 0, PC 5, D* 10, ON* 20, D* 40', 9, 11, 'ON 0, PC 5'],
])('what was recorded while the link was lost stays, %s', (_, log, lostMinute, linkedMinute, replayed) => {
  const samples = samplesFrom('0:0 10:90 20:0 40:90 50').filter(
    ({ happenedAtMs }) => happenedAtMs < lostMinute * MINUTE || happenedAtMs > linkedMinute * MINUTE,
  );
  expect(formatLog(replay(logFrom(log), inputsOf(samples)))).toBe(replayed);
});

// The samples from 22 to 42 are missing, so the inputs don't cover the edit at 25. In the first
// row it follows the driving of 10, which the stop at 20 has ended, and so it becomes on duty. In
// the second row it follows the recorded "ON* 20": it didn't go on with that driving, and stays.
test.each([
  ['ends with a stop found behind it', 'ON 0, D* 10, D( 25, SB 30', 'ON 0, D* 10, ON* 20, ON[ 25, SB 30'],
  ['stays where it was recorded there', 'ON 0, D* 10, ON* 20, D( 25, ON* 30', 'ON 0, D* 10, ON* 20, D( 25, ON* 30'],
])('driving that the driver tried to edit in a lost link %s', (_, log, replayed) => {
  const samples = samplesFrom('0:0 10:90 20:0 50').filter(
    ({ happenedAtMs }) => Math.abs(happenedAtMs / MINUTE - 32) > 10,
  );
  expect(formatLog(replay(logFrom(log), inputsOf(samples)))).toBe(replayed);
});

// The samples from 60 to 85 are missing. Where the vehicle stops at 70, the way from 59 to 86 is
// 16.5 km in 27 minutes, about 37 km/h, yet it proves no driving at 86. Only the next way, from 86
// to 87, can, hence "D* 87" in the last row.
test.each([
  ['has set no hourly mark', 'D* 0', '0:90 70:0 87', 'D* 0'],
  ['ends no other status', 'D* 0, ON 58', '0:90 70:0 87', 'D* 0, ON 58'],
  ['does so where it drives on', 'D* 0, ON 58', '0:90 95', 'D* 0, ON 58, D* 87'],
])('what a vehicle that stands again drove in a lost link %s', (_, log, trip, replayed) => {
  const samples = samplesFrom(trip).filter(({ happenedAtMs }) => Math.abs(happenedAtMs / MINUTE - 72.5) > 12.5);
  expect(formatLog(replay(logFrom(log), inputsOf(samples)))).toBe(replayed);
});

test('a new entry names its owner and its place, and one that comes out the same keeps its remark', () => {
  const driving = logFrom('D* 10').map((entry) => ({ ...entry, Notes: 'Detour' }));
  const [kept, made] = replay(driving, inputsOf(samplesFrom('0:0 10:90 20:0 30')));
  // The very same object must come back, not an equal one made anew, which would have lost the
  // remark.
  expect(kept).toBe(driving[0]);
  expect(made).toMatchObject({ OrgID: 1, VehicleID: 2, DriverID: 3, City: 'Springfield', State: 'IL', Longitude: 5 });
});

test('the vehicle knows its town better than a look-up does', () => {
  const inputs = inputsOf(samplesFrom('0:90 65')).map((input) =>
    input.kind === 'location' ? { ...input, city: 'Bend', state: 'OR' } : input,
  );
  // The last entry is the intermediate one of minute 60. Such entries come from places, so
  // changing the town of the places is enough.
  expect(replay(logFrom('D* 0'), inputs).at(-1)).toMatchObject({ LogMs: 60 * MINUTE, City: 'Bend', State: 'OR' });
});

// The place of minute 20 makes the way to 21 measurable, and that way begins after the entry of
// 19, hence "D* 21". Without it the first way would begin at 21, and without the earlier change
// the vehicle wouldn't count as moving. The entry before the replay isn't part of the answer.
test('a replay goes on from the entry and the inputs before it', () => {
  const inputs = inputsOf(samplesFrom('0:90 30'));
  const log = replay(
    [],
    inputs.filter(({ timeMs }) => timeMs > 20 * MINUTE),
    {
      prevHosLog: logFrom('ON 19')[0] ?? null,
      prevVehicleMotionStatusInput: inputs.find((input) => input.kind === 'motion') ?? null,
      prevVehicleLocationEventInput: inputs.filter((input) => input.kind === 'location')[20] ?? null,
    },
  );
  expect(formatLog(log)).toBe('D* 21');
});

test('for any trip: in order, the same again, no start unrecorded, and the same message by message', () => {
  for (let seed = 1; seed <= 300; seed += 1) {
    const random = seededRandom(seed);
    let end = 0;
    const legs = Array.from({ length: 14 }, () => {
      // The lengths lie around the five minutes that a stop takes to be known, and 65 is long
      // enough for an intermediate entry.
      end += random.pick([1, 2, 4, 5, 6, 12, 65]);
      return `${end}:${random.pick([0, 0, 0, 4, 20, 100])}`;
    });
    const samples = samplesFrom(`0:0 ${legs.join(' ')} ${end + 10}`);
    // Half minutes put entries between the samples as well as on them. The set drops duplicates,
    // since two choices at one instant would both be kept and break the strict order expected
    // below.
    const minutes = new Set(Array.from({ length: random.integer(0, 12) }, () => random.integer(0, 2 * end) / 2));
    const chosen = logFrom(
      [...minutes]
        .sort((a, b) => a - b)
        .map((minute) => `${random.pick(Object.keys(statuses))} ${minute}`)
        .join(),
    );
    const inputs = inputsOf(samples);
    const log = replay(chosen, inputs);

    const times = log.map(({ LogMs }) => LogMs);
    // The set makes this strict: the times must rise, and no two entries may share one.
    expect(times, `seed ${seed}`).toEqual([...new Set(times)].sort((a, b) => a - b));
    expect(
      log.filter(({ LogType }) => !isRecordedLogType(LogType)),
      `seed ${seed}`,
    ).toEqual(chosen);
    // A replay of its own result must change nothing, or the log would drift each time it is
    // replayed.
    expect(replay(log, inputs), `seed ${seed}`).toEqual(log);
    for (const input of inputs) {
      // An entry of the driver at the instant of a start replaces what the start would make, so
      // those minutes prove nothing here.
      if (input.kind !== 'motion' || !input.moving || minutes.has(input.timeMs / MINUTE)) continue;
      expect(DRIVING_STATES, `seed ${seed}`).toContain(log.findLast(({ LogMs }) => LogMs <= input.timeMs)?.StatusCode);
    }

    let grown: readonly EldStateMachineHosLog[] = chosen;
    // Each round replays the last result with more samples from the beginning, as when messages
    // come in one after another. Early rounds don't know a stop yet and may record what later ones
    // must take back, so the end has to equal a single replay of everything.
    for (let count = 1; count < samples.length; count += random.integer(1, 15)) {
      grown = replay(grown, inputsOf(samples.slice(0, count)));
    }
    expect(replay(grown, inputs), `seed ${seed}`).toEqual(log);
  }
});
