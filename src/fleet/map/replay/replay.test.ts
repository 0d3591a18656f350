import { expect, test } from 'vitest';
import { ENGINE_STATE_IDLE, ENGINE_STATE_OFF, ENGINE_STATE_ON } from '#fleet/map/replay/engine_state_constants.ts';
import { getDelayedDeviceEngineState, getDelayedDeviceLocation } from '#fleet/map/replay/replay.ts';
import type { LocationSample } from '#fleet/map/replay/replay_types.ts';

const NOW_MS = Date.UTC(2024, 5, 3, 12);
const METERS_IN_DEGREE = 111_195;

/** A sample from this many seconds ago, this many meters north of a fixed place. */
function sample(secondsAgo: number, meters = 0): LocationSample {
  return { time: NOW_MS - secondsAgo * 1000, latitude: 41 + meters / METERS_IN_DEGREE, longitude: -88 };
}

test.each([
  ['the sample nearest to 30 s ago, moving from 0.2 m/s', [sample(40), sample(31), sample(10, 4.3)], [1, true]],
  ['slower is standing', [sample(40), sample(31), sample(10, 4.1)], [1, false]],
  ['a later sample where it is nearer', [sample(40), sample(28), sample(10, 100)], [1, true]],
  ['the newest of old ones, standing', [sample(90), sample(85, 100)], [1, false]],
  ['the oldest of new ones', [sample(10), sample(5, 100)], [0, true]],
  ['a single one of any age', [sample(900_000)], [0, false]],
  ['a gap of a minute is no movement', [sample(60), sample(0, 5000)], [0, false]],
  ['no position at latitude 0', [{ ...sample(30), latitude: 0 }, sample(25)], undefined],
  ['nor without samples', [], undefined],
])('the replay shows: %s', (_, samples, expected) => {
  const shown = getDelayedDeviceLocation(samples, NOW_MS);
  expect(shown && [shown.currLocationIndex, shown.isMoving]).toEqual(expected);
});

const engine = (secondsAgo: number, value: number) => ({ time: NOW_MS - secondsAgo * 1000, value });
const silent = { currEngineState: engine(0, ENGINE_STATE_OFF), engineIsOn: false };

test.each([
  [
    'idling counts as on, as of 30 s ago',
    [engine(35, ENGINE_STATE_IDLE), engine(5, ENGINE_STATE_OFF)],
    [sample(300)],
    { currEngineState: engine(35, ENGINE_STATE_IDLE), engineIsOn: true },
  ],
  ['off after five minutes of silence', [engine(35, ENGINE_STATE_ON)], [sample(301)], silent],
  ['off without any position', [engine(35, ENGINE_STATE_ON)], [], silent],
  ['not on without a sample', [], [sample(5)], { currEngineState: undefined, engineIsOn: false }],
])('the engine: %s', (_, engineState, deviceLocation, expected) => {
  expect(getDelayedDeviceEngineState({ engineState, heartbeatMs: NOW_MS, deviceLocation })).toEqual(expected);
});
