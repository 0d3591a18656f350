/*
 * Sets the world's clock to one fixed time before each test and then reads the simulated fleet
 * back through its legs, shifts and readings. The first two tests scan whole weeks of the haulage
 * vehicles for breaks in movement, counters and working time. The others use named fleet cases:
 * what their engines do just after the start, and what a pulled lever changes. Expected states are
 * tied to that start, so moving a reading to another time can change its outcome.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { greatCircleMeters } from '#core/distances/great_circle.ts';
import {
  MILLISECONDS_IN_DAY as DAY,
  MILLISECONDS_IN_HOUR as HOUR,
  MILLISECONDS_IN_MINUTE as MINUTE,
} from '#core/time/time_constants.ts';
import { fleetCases } from '../cloud/demo/fleet_devices.ts';
import { haulage } from '../cloud/demo/organizations.ts';
import { vehiclesOf } from '../cloud/demo/vehicles.ts';
import { engineActivityOf } from '../cloud/map/reports.ts';
import { truckLevers } from '../levers/truck_levers.ts';
import { beginWorldAt, worldNowMs } from '../world_clock.ts';
import type { VehicleReading } from './legs.ts';
import { legsBetween, vehicleReadingAt } from './simulation.ts';
import { shiftsBetween } from './timetables.ts';

const NOW_MS = Date.UTC(2026, 2, 17, 15);

beforeEach(() => beginWorldAt(NOW_MS));

const metersBetween = (a: VehicleReading, b: VehicleReading) =>
  greatCircleMeters(a.latitude, a.longitude, b.latitude, b.longitude);

describe('a vehicle with a timetable', () => {
  test('never jumps, and its counters never run back: not at a turn, between two days, nor over its free days', () => {
    const faults = vehiclesOf(haulage).flatMap(({ id, name }) =>
      legsBetween(id, NOW_MS - 9 * DAY, NOW_MS + 9 * DAY).flatMap(({ startMs }) => {
        // Reads one second either side of where a leg begins. In a timetable each drive lies
        // between two standing steps, so about one second of driving fits in: some 27 m at 60 mph,
        // under the limit of 40.
        const [before, after] = [vehicleReadingAt(id, startMs - 1000), vehicleReadingAt(id, startMs + 1000)];
        const driven = after.odometerMeters - before.odometerMeters;
        const ran = after.engineSeconds - before.engineSeconds;
        const isSmooth = Math.abs(metersBetween(before, after) - driven) < 2 && driven < 40 && ran >= 0 && ran <= 3;
        return isSmooth ? [] : [`${name} at ${new Date(startMs).toISOString()}`];
      }),
    );
    expect(faults).toEqual([]);
  });

  test('works five days in seven, within the hours that the law allows', () => {
    for (const { timetable } of vehiclesOf(haulage)) {
      if (!timetable) continue;
      // Day 0 began less than a day before the start, so day -7 lies well within ten days. Day 0
      // itself is left out, as it may be unfinished or held up.
      const shifts = shiftsBetween(timetable, NOW_MS - 10 * DAY, NOW_MS).filter(({ day }) => day >= -7 && day < 0);
      expect(shifts).toHaveLength(5);
      expect(Math.max(...shifts.map(({ startMs, endMs }) => endMs - startMs))).toBeLessThan(11 * HOUR);
    }
  });

  test.each([
    ['driving', 'on'],
    ['idling', 'idle'],
    ['parked', 'off'],
    ['nearLimit', 'on'],
    ['overLimit', 'on'],
    ['attachedTrailer', 'on'],
    ['looseTrailer', 'off'],
  ] as const)('the case "%s" is %s for the first half hour', (name, activity) => {
    // A single entry also proves that no new leg begins within the half hour.
    expect(legsBetween(fleetCases[name], NOW_MS, NOW_MS + 30 * MINUTE).map(engineActivityOf)).toEqual([activity]);
  });

  test('stops where it is when a lever is pulled, with its trailer, and its past stays', () => {
    const past = vehicleReadingAt(fleetCases.driving, NOW_MS - DAY - HOUR);
    truckLevers.stopTruck({ vehicleId: fleetCases.driving });
    const stopped = vehicleReadingAt(fleetCases.driving, worldNowMs());
    expect(metersBetween(stopped, vehicleReadingAt(fleetCases.driving, NOW_MS))).toBeLessThan(100);
    expect(metersBetween(stopped, vehicleReadingAt(fleetCases.attachedTrailer, NOW_MS + DAY))).toBe(0);
    expect(vehicleReadingAt(fleetCases.driving, NOW_MS - DAY - HOUR)).toEqual(past);
  });
});
