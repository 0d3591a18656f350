/*
 * Checks how reports become trends and factors: the rounding of changes, the reversed direction of
 * grades, and the dash for figures that are absent, unknown or switched off.
 */
import { expect, test } from 'vitest';
import {
  getEcoDrivingGradesFromSubscription,
  getEcoDrivingScoresFromSubscription,
} from '#driver/safety/score_figures.ts';

/**
 * Makes a list of one, as the functions under test read only the first report.
 */
const reportsOf = (data: object, disabledParameters = {}) => [{ data, disabledParameters }];

test.each([
  ['a worse score', { overallScore: 80 }, { overallScore: 90 }, { latest: 80, previous: 90, change: -10 }],
  [
    'a change is rounded',
    { overallScore: 80.3 },
    { overallScore: 80.1 },
    { latest: 80.3, previous: 80.1, change: 0.2 },
  ],
  ['zero is a score', { overallScore: 0 }, { overallScore: 5 }, { latest: 0, previous: 5, change: -5 }],
  ['no former period', { overallScore: 74 }, {}, { latest: 74, previous: '-', change: 0 }],
])('scores: %s', (_, latest, previous, trend) => {
  expect(getEcoDrivingScoresFromSubscription(reportsOf(latest), reportsOf(previous))).toMatchObject(trend);
});

// A lower grade number is better, so 2 after 5 gives 1, and only the sign counts, not the distance
// of 3. Grade 8 has no letter, so its change is 0 although both inputs are numbers.
test.each([
  [2, 5, { latest: 'B', previous: 'E', change: 1 }],
  [3, 2, { latest: 'C', previous: 'B', change: -1 }],
  [7, 7, { latest: 'G', previous: 'G', change: 0 }],
  [8, 1, { latest: '-', previous: 'A', change: 0 }],
])('grade %i after %i', (latest, previous, trend) => {
  expect(
    getEcoDrivingGradesFromSubscription(reportsOf({ overallGrade: latest }), reportsOf({ overallGrade: previous })),
  ).toMatchObject(trend);
});

test('a factor that is switched off or absent is a dash, and so is everything without a report', () => {
  // The idle score of 50 is present, so its dash comes from the `idling` flag alone. The torque
  // score of 0 must stay a figure.
  const latest = reportsOf({ highEngineTorqueScore: 0, idleScore: 50, coastingScore: 61 }, { idling: true });
  expect(getEcoDrivingScoresFromSubscription(latest, []).factors.map(({ score }) => score)).toEqual([
    0,
    '-',
    '-',
    '-',
    '-',
    '-',
    61,
  ]);
  expect(getEcoDrivingGradesFromSubscription([], null)).toMatchObject({
    latest: '-',
    change: 0,
    drivingTimeMs: undefined,
  });
});
