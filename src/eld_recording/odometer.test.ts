/*
 * Simulates two days of driving, hands the way to the odometer minute by minute, then checks the
 * distances read back and how few readings are kept.
 */
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { Odometer } from '#eld_recording/odometer.ts';
import { metersBetween, withWay } from '#eld_recording/odometer.ts';

const KM_PER_DEGREE = 111.195;

/** The odometer of a vehicle that drives north at 60 km/h in every second hour, read once a minute. */
function readFor(hours: number): Odometer {
  let odometer: Odometer = [];
  let km = 0;
  for (let minute = 0; minute < hours * 60; minute += 1) {
    const place = (atMinute: number) => ({
      atMs: atMinute * MILLISECONDS_IN_MINUTE,
      latitude: 40 + km / KM_PER_DEGREE,
      longitude: 7,
    });
    // place reads km at the moment of the call, so the start must be taken before km grows.
    const from = place(minute);
    km += Math.floor(minute / 60) % 2;
    odometer = withWay(odometer, [from, place(minute + 1)]);
  }
  return odometer;
}

test('an odometer tells how far a vehicle went between two instants of the last day, and needs little for a standstill', () => {
  const odometer = readFor(48);
  const kmBetween = (from: number, to: number) =>
    Math.round(metersBetween(odometer, from * MILLISECONDS_IN_HOUR, to * MILLISECONDS_IN_HOUR) / 1000);
  // Odd hours are driven: 45.5 to 47.5 holds two halves of 30 km, and 40 to 48 four full hours.
  expect([kmBetween(45, 46), kmBetween(45.5, 47.5), kmBetween(44, 45), kmBetween(40, 48)]).toEqual([60, 60, 0, 240]);
  expect(odometer.length).toBeLessThan(14 * 62);
  // Readings older than 1.1 days are dropped: 48 less 26.4 hours is 21.6.
  expect(odometer[0]?.[0]).toBeGreaterThan(21 * MILLISECONDS_IN_HOUR);
});
