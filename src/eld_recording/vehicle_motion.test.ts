/*
 * Checks when a vehicle counts as started or stopped, from samples written as short texts. Two
 * helpers turn a text into samples, one for a vehicle that hardly changes its place and one with
 * kilometres travelled. findChanges runs them through the operation and writes the changes as text
 * again, with times in seconds, so that a case fits on one row.
 */
import { expect, test } from 'vitest';
import { makeAutoDutyOperations } from '#eld_recording/auto_duty.ts';
import type { PlaceLookup, VehicleMotionSample } from '#eld_recording/auto_duty_types.ts';

/**
 * The same town for every point: where a change happened shows in its latitude and longitude
 * alone.
 */
const springfield: PlaceLookup = () => ({
  NearestCity: { City: 'Springfield', State: 'IL' },
  MetersFromNearestCity: 0,
  HeadingFromNearestCity: 'N',
});
const { getVehicleMotionStatusChanges } = makeAutoDutyOperations(springfield);
const KM_PER_DEGREE = 111.195;
/**
 * The usual options here: speed from the satellites, and five minutes of standing for a stop.
 */
const patient = { ecuPreferred: false, matchBackendAutoDutyStopThreshold: true };

/** "0:0 10:5": seconds and miles an hour. Each sample lies a millionth of a degree north of the one a second before. */
function samplesFrom(text: string, more: Partial<VehicleMotionSample> = {}): VehicleMotionSample[] {
  // 400 seconds make 44 m, well within the 200 m that count as one place, so speed decides these
  // cases. The latitude also tells which sample a result was taken from.
  return text.split(' ').map((pair) => {
    // The defaults stand in for a missing part alone. An x becomes NaN and is passed on, which the
    // case of a sample without a number needs.
    const [second = 0, gpsSpeedMph = 0] = pair.split(':').map(Number);
    return {
      happenedAtMs: second * 1000,
      gpsSpeedMph,
      ecuSpeedMph: 0,
      hasEcu: false,
      latitude: second / 1e6,
      longitude: 7,
      ...more,
    };
  });
}

/** "0:0:5": also how many kilometres north. */
function waySamplesFrom(text: string): VehicleMotionSample[] {
  return text.split(' ').map((triple) => {
    const [second = 0, gpsSpeedMph = 0, km = 0] = triple.split(':').map(Number);
    // -1 km is a mark for a receiver without a position, which reports 0, 0.
    const latitude = km === -1 ? 0 : 40 + km / KM_PER_DEGREE;
    const longitude = km === -1 ? 0 : 7;
    return { happenedAtMs: second * 1000, gpsSpeedMph, ecuSpeedMph: 0, hasEcu: false, latitude, longitude };
  });
}

/**
 * The last argument is the present, 9,000 seconds, later than the last sample of each table.
 */
function findChanges(wasInMotion: boolean, samples: VehicleMotionSample[], options = patient): string {
  return getVehicleMotionStatusChanges(wasInMotion, samples, options, 9_000_000)
    .map(({ InMotion, ChangedAtMs }) => `${InMotion ? 'start' : 'stop'} ${ChangedAtMs / 1000}`)
    .join(', ');
}

// Five minutes count from the first standing sample and include the last instant: 10 to 310 is a
// stop, 10 to 309 is not.
test.each([
  ['5 miles an hour are a start, 4.9 are not', false, '0:4.9 10:5 20:50', 'start 10'],
  ['five minutes are a stop, dated at their beginning', true, '0:30 10:0.4 200:0 310:0', 'stop 10'],
  ['less is a traffic light, however late it is now', true, '0:30 10:0 309:0', ''],
  ['creeping begins the five minutes anew', true, '0:0 100:0.5 101:0.5 110:0 400:0 410:0', 'stop 110'],
  ['a single slow sample is an error of the satellites', true, '0:0 100:0.5 200:4 210:0 300:0', ''],
  ['one message can hold several changes', false, '0:9 10:0 310:0 320:9', 'start 0, stop 10, start 320'],
  ['a standing vehicle does not stop again', false, '0:0 400:0', ''],
  ['a sample without a number is passed over', true, '0:0 x:50 100:x 200:Infinity 300:0', 'stop 0'],
  ['samples out of order count by their time', true, '300:0 0:0 400:9', 'stop 0, start 400'],
])('%s', (_, wasInMotion, samples, changes) => expect(findChanges(wasInMotion, samplesFrom(samples))).toBe(changes));

// 8.0467245 km are five miles, which take 3600 seconds at 5 miles an hour. So a vehicle seen there
// at 7200 has its stop dated 3600, unless it was still moving at 7200. In the case out of reach,
// 10 seconds allow about 692 m, not 400 km.
test.each([
  ['it stopped when it was last seen to move, where it still stands', '0:30:0 7200:0:0.1', 'stop 0'],
  ['or since when it was seen to stand', '0:30:0 5:0:0.05 125:0:0.05 7200:0:0.1', 'stop 5'],
  ['elsewhere it has gone on, and only what is seen proves a stop', '0:30:0 5:0:0 3600:0:9 3700:0:9', ''],
  ['which then is dated there', '0:30:0 5:0:0 3600:0:9 3900:0:9', 'stop 3600'],
  ['or where it must have arrived long before', '0:30:0 7200:0:8.0467245 7500:0:8.0467245', 'stop 3600'],
  ['but not before it was seen to move there', '0:30:0 7200:30:8.0467245 7500:0:8.0467245', 'stop 7200'],
  ['and a traffic light there proves nothing', '0:30:0 7200:0:8.0467245 7260:30:8.0467245', ''],
  ['nothing happens at 0, 0', '0:30:0 10:0:-1 320:0:-1 330:30:5', ''],
  ['a place out of reach is none', '0:30:0 10:0:400 330:30:5', ''],
  ['what is out of reach for five minutes was the right place', '0:30:900 10:30:0 20:0:0 330:0:0', 'stop 20'],
])('after whatever pause: %s', (_, samples, changes) => {
  expect(findChanges(true, waySamplesFrom(samples))).toBe(changes);
});

/** "0:5:-1": at 0, 0; the engine tells the same speed. */
test.each([
  ['the engine tells that it drives on, and parks', '0:30:0 10:30:-1 20:0:-1 330:0:-1', 'stop 20'],
  ['behind a lost link it may be anywhere', '0:30:0 7200:0:-1 7500:0:-1', 'stop 7200'],
])('without satellites %s', (_, samples, changes) => {
  const told = waySamplesFrom(samples).map((sample) => ({ ...sample, ecuSpeedMph: sample.gpsSpeedMph, hasEcu: true }));
  // With no position nothing shows an earlier arrival, so after the long pause the stop is dated
  // at the first standing sample, 7200.
  expect(findChanges(true, told)).toBe(changes);
});

test('what lies in the future has not happened', () => {
  // The second sample is 3,590 seconds ahead of the present and must not give a start.
  expect(getVehicleMotionStatusChanges(false, samplesFrom('0:0 3600:50'), patient, 10_000)).toEqual([]);
});

test('without the backend’s threshold three seconds are a stop', () => {
  const prompt = { ...patient, matchBackendAutoDutyStopThreshold: false };
  // The stand from 0 to 2 is too short, while 4 to 7 is just three seconds.
  expect(findChanges(true, samplesFrom('0:0 2:0 3:9 4:0 7:0'), prompt)).toBe('stop 4');
});

test.each([
  [true, true, 'start 0'],
  [true, false, ''],
  [false, true, ''],
])('the engine’s speed, preferred: %s, there: %s', (ecuPreferred, hasEcu, changes) => {
  // The satellites say 0 and the engine 20, so a start shows that the engine's speed was used.
  // That takes both the preference and an engine that reports.
  expect(findChanges(false, samplesFrom('0:0', { ecuSpeedMph: 20, hasEcu }), { ...patient, ecuPreferred })).toBe(
    changes,
  );
});

test('a stop has the place at which the standstill began', () => {
  // Latitude 10 / 1e6 belongs to the sample at 10 seconds, not to the one at 310 that completes
  // the five minutes. The present is 0 here, so samples 310 seconds ahead are still expected to
  // count.
  expect(getVehicleMotionStatusChanges(true, samplesFrom('10:0 310:0'), patient, 0)).toEqual([
    { InMotion: false, ChangedAtMs: 10_000, Location: { City: 'Springfield', State: 'IL', Lat: 10 / 1e6, Lng: 7 } },
  ]);
});
