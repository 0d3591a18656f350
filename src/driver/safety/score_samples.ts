/** For the gallery. */

import { ecoDrivingFactors, NO_FIGURE } from '#driver/safety/safety_score_constants.ts';
import type {
  DriverSafetyScore,
  EcoDrivingSummary,
  SafetySummary,
  ScoreData,
} from '#driver/safety/safety_score_types.ts';

/**
 * `Date.UTC` counts months from 0, so 4 is May and 5 is June. Both ends are at noon, exactly seven
 * days apart.
 */
export const mockScorePeriod = { startMs: Date.UTC(2024, 4, 27, 12), endMs: Date.UTC(2024, 5, 3, 12) } as const;

/**
 * A rise, a fall, missing figures and a pair of grades. Positive means better, so from B to A is
 * 1.
 */
export const mockScoreData: readonly ScoreData[] = [
  { type: 'scores', data: { latest: 90, previous: 82, change: 8 } },
  { type: 'scores', data: { latest: 82, previous: 90, change: -8 } },
  { type: 'scores', data: { latest: NO_FIGURE, previous: NO_FIGURE, change: 0 } },
  { type: 'grades', data: { latest: 'A', previous: 'B', change: 1 } },
];

/**
 * The times are 39 and 42.5 hours. The factors' scores climb in steps of 5 from 62 to 87, and the
 * seventh is a dash.
 */
export const mockEcoDrivingSummary: EcoDrivingSummary = {
  latest: 74,
  previous: 70,
  change: 4,
  drivingTimeMs: 140_400_000,
  engineOnTimeMs: 153_000_000,
  factors: ecoDrivingFactors.map(({ translationKey }, at) => ({
    translationKey,
    score: at === 6 ? NO_FIGURE : 62 + 5 * at,
  })),
};

/**
 * The percentages fall by 6 with each place: 96, 90, 84. The driver's own report agrees with the
 * second row in rank and percentage.
 */
export const mockSafetySummary: SafetySummary = {
  currentDriverSafetyReport: { rank: '2', safetyPercent: 90, drivingTimeMs: 140_400_000, distanceMeters: 3_120_000 },
  rankedSafetyReports: ['Dana Reyes', 'Maria Lopez', 'Tom Becker'].map((driverName, at) => ({
    rank: String(at + 1),
    driverId: at + 1,
    driverName,
    drivingTimeMs: 90_000_000,
    safetyPercent: 96 - 6 * at,
  })),
  peerGroupSize: 25,
  sharedEventsCount: 2,
  orgScoreDetail: {
    score: { totalScore: 84 },
    percentiles: [
      { percentile: 75, value: 84.6 },
      { percentile: 95, value: 93.2 },
    ],
  },
};

/**
 * The id is that of the second ranked row, and the former 82 makes the latest 90 a rise of 8.
 */
export const mockDriverSafetyScore: DriverSafetyScore = {
  id: 2,
  scoreLatest: mockSafetySummary,
  scorePrevious: { currentDriverSafetyReport: { safetyPercent: 82 } },
};
