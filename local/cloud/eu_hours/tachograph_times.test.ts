/*
 * Spells out tachograph cards as short strings, turns them into entries and checks what
 * `computeTachographTimes` leaves of the limits. In "D240 R44 D40" the rest is too short, so 280
 * minutes count against 270 until the break and 600 for the day: -10 and 320.
 */
import { expect, test } from 'vitest';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TachographActivity } from '#driver/eu_hos/eu_hos_constants.ts';
import { computeTachographTimes } from './tachograph_times.ts';

const activities: Readonly<Record<string, TachographActivity>> = { D: 'DRIVING', W: 'WORK', R: 'BREAK/REST' };

// A card is a list of activities with their minutes. The answer: minutes until the break and of daily driving, extensions, reduced rests.
test.each([
  ['44 minutes are no break', 'D240 R44 D40', [-10, 320, 0, 0]],
  ['45 minutes are a break, also while they last', 'D240 R45', [270, 360, 0, 0]],
  ['15 minutes and later 30 are a break', 'D120 R15 D100 R30 D20', [250, 360, 0, 0]],
  ['30 minutes and later 15 are no break', 'D120 R30 D100 R15 D20', [30, 360, 0, 0]],
  ['a part of a break counts for one break only', 'D60 R15 D60 R30 D60 R30', [210, 420, 0, 0]],
  ['a part of a break before any driving doesn’t count', 'W30 R15 D240 R30 D20', [10, 340, 0, 0]],
  ['other work is no break', 'D240 W60', [30, 360, 0, 0]],
  ['an extension counts when its day is over', 'D270 R45 D300', [-30, 30, 0, 0]],
  ['nine hours of rest begin a new day, as a reduced rest', 'D270 R45 D300 R540 D60', [210, 540, 1, 1]],
  ['nine hours with three before them are a regular rest', 'D120 R180 D120 R540 D60', [210, 540, 0, 0]],
  ['eleven hours are a regular rest', 'D60 R660 W10', [270, 600, 0, 0]],
])('%s', (_, card, answer) => {
  // Starts above 0, because a shift start of 0 means that no shift has begun. From 0, "D120 R180
  // D120 R540 D60" would miss its three-hour rest and count a reduced one.
  let nowMs = MILLISECONDS_IN_HOUR;
  const entries = card.split(' ').map((word) => {
    const atMs = nowMs;
    nowMs += Number(word.slice(1)) * MILLISECONDS_IN_MINUTE;
    return { atMs, vehicleId: 1, activity: activities[word.charAt(0)] ?? 'WORK' };
  });
  // `nowMs` has moved to the end of the last activity, which therefore lasts its full minutes. A
  // week start of 0 lets every daily rest count.
  const { driverState, week } = computeTachographTimes(entries, nowMs, 0);
  const minutes = [driverState.timeUntilBreak, driverState.remainingDailyDriveTime].map(
    (ms) => ms / MILLISECONDS_IN_MINUTE,
  );
  expect([...minutes, week.numExtendedDriveTimeTaken, week.numReducedDailyBreaksTaken]).toEqual(answer);
});
