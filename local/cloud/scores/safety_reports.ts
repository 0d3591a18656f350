/** Safety scores, from the events that the managers review and the time over the speed limit; and how peers compare. */

import { METERS_PER_MILE } from '#core/distances/distance_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { countLeading } from '#core/values/lists.ts';
import type { Driver } from '../demo/drivers.ts';
import { driversOf } from '../demo/drivers.ts';
import type { Tag } from '../demo/tags.ts';
import { tagIdsOfDriver, tags } from '../demo/tags.ts';
import type { CloudSafetyEvent } from '../safety/event_kinds.ts';
import { safetyEventsBetween } from '../safety/safety_events.ts';
import { drivenTripsOf } from './driven_trips.ts';
import { drivingMsOf, speedingMsOf, sumOver } from './driving_style.ts';

/**
 * A `drivingTimeMs` of 0 means that there is no score; `safetyPercent` is then 0 as well, which
 * must not be read as bad driving.
 */
export interface SafetyReport {
  readonly driverId: number;
  readonly driverName: string;
  readonly safetyPercent: number;
  readonly drivingTimeMs: number;
  readonly distanceMeters: number;
  readonly displayedTotalHarshEvents: number;
  readonly overSpeedLimitMs: number;
}

const POINTS_FOR_EVENT_IN_1000_MILES = 5;
/** One event on a short way mustn't ruin a score. */
const FEWEST_COUNTED_MILES = 500;
/**
 * Taken in proportion to the share of driving time: speeding for a tenth of it costs 15 points.
 */
const POINTS_FOR_SPEEDING_ALL_THE_TIME = 150;
const LISTED_PEERS = 10;
const uncountedStates: readonly string[] = [
  'DISMISSED',
  'AUTO_DISMISSED',
  'MANUAL_REVIEW_DISMISSED',
  'INVALID',
  'BETA',
];

/** The newest first. */
export function countedEventsOf(organizationId: number, range: TimeRange): readonly CloudSafetyEvent[] {
  return safetyEventsBetween(organizationId, range).filter(
    ({ coachingState }) => !uncountedStates.includes(coachingState),
  );
}

/**
 * `events` can be handed in so that a leaderboard reads them just once. They must be the counted
 * events of the same organization and range; those of other drivers are sorted out here.
 */
export function safetyReportOf(
  driver: Driver,
  range: TimeRange,
  events = countedEventsOf(driver.organizationId, range),
): SafetyReport {
  const trips = drivenTripsOf(driver, range);
  const drivingTimeMs = sumOver(trips, drivingMsOf);
  const distanceMeters = sumOver(trips, ({ meters }) => meters);
  const overSpeedLimitMs = sumOver(trips, speedingMsOf);
  const eventCount = events.filter(({ driverId }) => driverId === driver.id).length;
  // Two events in 200 miles are counted as if in 500 and cost 5 * 2 * 1000 / 500 = 20 points; in
  // 2,000 miles they cost 5.
  const miles = Math.max(FEWEST_COUNTED_MILES, distanceMeters / METERS_PER_MILE);
  // Without driving time the second term is 0 / 0, which is NaN. The score below therefore looks
  // at the driving time before it uses `lost`.
  const lost =
    (POINTS_FOR_EVENT_IN_1000_MILES * eventCount * 1000) / miles +
    (POINTS_FOR_SPEEDING_ALL_THE_TIME * overSpeedLimitMs) / drivingTimeMs;
  return {
    ...{ driverId: driver.id, driverName: driver.name, drivingTimeMs, distanceMeters, overSpeedLimitMs },
    safetyPercent: drivingTimeMs > 0 ? Math.max(0, Math.round(100 - lost)) : 0,
    displayedTotalHarshEvents: eventCount,
  };
}

/**
 * The tag of the driver's depot, whose drivers he is compared with. Without one, he is compared with the whole firm.
 */
export function peerTagOf(driver: Driver): Tag | undefined {
  // Only the first tag counts, even if the driver has several.
  const [tagId] = tagIdsOfDriver(driver);
  return tagId === undefined ? undefined : tags.find(tagId);
}

export function leaderboardOf(driver: Driver, range: TimeRange) {
  const tagId = peerTagOf(driver)?.id;
  // The driver himself stays in even when deactivated, since his own report is looked up among
  // these peers.
  const peers = driversOf(driver.organizationId).filter(
    (peer) => peer.id === driver.id || (!peer.isDeactivated && (tagId === undefined || peerTagOf(peer)?.id === tagId)),
  );
  const events = countedEventsOf(driver.organizationId, range);
  const reports = peers
    .map((peer) => safetyReportOf(peer, range, events))
    .sort((a, b) => b.safetyPercent - a.safetyPercent);
  // The rank is one more than the number of better scores, so equals share a rank: 90, 80, 80, 70
  // become 1, 2, 2, 4. The counting relies on the reports being sorted with the best first.
  const ranked = reports.map((report) => ({
    ...report,
    rank: String(1 + countLeading(reports, ({ safetyPercent }) => safetyPercent > report.safetyPercent)),
  }));
  const own = ranked.find(({ driverId }) => driverId === driver.id);
  // Peers who didn't drive are kept out of the list, the average and the percentiles, but
  // `peerGroupSize` still counts them.
  const drove = ranked.filter(({ drivingTimeMs }) => drivingTimeMs > 0);
  return {
    currentDriverSafetyReport: own,
    rankedSafetyReports: drove.slice(0, LISTED_PEERS),
    peerGroupSize: peers.length,
    sharedEventsCount: own?.displayedTotalHarshEvents,
    orgScoreDetail: describeScores(drove.map(({ safetyPercent }) => safetyPercent)),
  };
}

/** The leaderboard of a period that the driver has chosen. Where he didn't drive, he has no score and so no report. */
export function chosenLeaderboardOf(driver: Driver, range: TimeRange) {
  const { currentDriverSafetyReport: own, ...others } = leaderboardOf(driver, range);
  // Both a missing report and a driving time of 0 end up as undefined.
  return { ...others, currentDriverSafetyReport: own?.drivingTimeMs ? own : undefined };
}

/** `scores` has the best first. */
function describeScores(scores: readonly number[]) {
  // The sum below has no initial value and would throw on an empty list.
  if (scores.length === 0) return undefined;
  // The percentiles are picked by position: of 20 scores, 95 takes index 1 and 75 takes index 5.
  // Of three scores both take index 0, the best.
  return {
    score: { totalScore: Math.round(scores.reduce((sum, score) => sum + score) / scores.length) },
    percentiles: [95, 75].map((percentile) => ({
      percentile,
      value: scores[Math.floor((scores.length * (100 - percentile)) / 100)],
    })),
  };
}
