/*
 * Works out a driver's safety and eco scores, leaderboards and coachable events for his own phone.
 * The score fields go through scoreFor, which checks the device, settles the time range and keeps
 * each result for the current scoring round. Live queries that run again within the same minute
 * thus share one result. The kept results are dropped when a new round begins or the records are
 * reset.
 */
import { floorHours } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { worldNowMs } from '../../world_clock.ts';
import { isOnDevice } from '../access.ts';
import type { Driver } from '../demo/drivers.ts';
import { drivers } from '../demo/drivers.ts';
import { blursLens } from '../demo/fleet_app_features.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { onRecordsReset } from '../records.ts';
import type { CloudSafetyEvent } from '../safety/event_kinds.ts';
import { drivenTripsOf } from '../scores/driven_trips.ts';
import { ecoReportOf } from '../scores/eco_reports.ts';
import {
  chosenLeaderboardOf,
  countedEventsOf,
  leaderboardOf,
  peerTagOf,
  safetyReportOf,
} from '../scores/safety_reports.ts';

interface Period {
  readonly durationMs?: number;
  readonly endMs?: number;
}

/**
 * How often scores are worked out anew. Every change of any record runs every phone's live queries again, which is far
 * more often.
 */
const SCORING_PERIOD_MS = MILLISECONDS_IN_MINUTE;
/**
 * The round counts whole scoring periods of world time, and the map holds only the results of that
 * round.
 */
const scored = { round: 0, byKey: new Map<string, unknown>() };
// The map is looked up when the reset happens, so this clears the current one even after scoreFor
// has replaced it.
onRecordsReset(() => scored.byKey.clear());

/**
 * By default the range is the week up to the last full hour: at 10:37 it ends at 10:00 and starts
 * at 10:00 seven days before. The steady end also keeps the cache key the same for the whole hour.
 */
function rangeOf({ durationMs = MILLISECONDS_IN_WEEK, endMs = floorHours(worldNowMs()) }: Period): TimeRange {
  return { startMs: endMs - durationMs, endMs };
}

/** Null for everybody but the driver himself. */
function scoreFor(
  name: string,
  driverId: number,
  period: Period,
  asker: Asker,
  score: (driver: Driver, range: TimeRange) => unknown,
) {
  if (!isOnDevice(driverId, asker)) return null;
  const round = Math.floor(worldNowMs() / SCORING_PERIOD_MS);
  if (round !== scored.round) Object.assign(scored, { round, byKey: new Map() });
  const range = rangeOf(period);
  // The name keeps different scores of one driver and range apart, so each kind of score needs a
  // name of its own.
  const key = [name, driverId, range.startMs, range.endMs].join();
  // Asking has, and not testing the value, lets a null or undefined score be kept too.
  if (!scored.byKey.has(key)) scored.byKey.set(key, score(drivers.get(driverId), range));
  return scored.byKey.get(key);
}

/** The phone takes a blurred address for the order to blur, so it gets either those or the plain ones. */
function asShownToDriver(event: CloudSafetyEvent, organizationId: number): CloudSafetyEvent {
  const blurs = blursLens(organizationId, 'forward') || blursLens(organizationId, 'driver');
  // The event's own footage is spread last, so a choice it already carries wins over the one made
  // here.
  return { ...event, footage: { only: blurs ? 'blurred' : 'plain', ...event.footage } };
}

export const resolvers = {
  Driver: {
    peerGroupTag: (driver: Driver, _: unknown, asker: Asker) =>
      isOnDevice(driver.id, asker) ? peerTagOf(driver) : null,
    // Without a duration the standard leaderboard is used, and with one the chosen leaderboard.
    // The two names stop a request for exactly the default week from getting the other's result.
    leaderboard: ({ id }: Driver, period: Period, asker: Asker) =>
      period.durationMs === undefined
        ? scoreFor('leaderboard', id, period, asker, leaderboardOf)
        : scoreFor('chosen leaderboard', id, period, asker, chosenLeaderboardOf),
    safetyReportv3: ({ id }: Driver, period: Period, asker: Asker) =>
      scoreFor('safety', id, period, asker, (driver, range) => ({
        score: { totalScore: safetyReportOf(driver, range).safetyPercent },
      })),
  },
  Group: {
    startOfWeek: () => rangeOf({}).startMs,
    ecoDriving: (_: unknown, request: Period & { driverId: number }, asker: Asker) =>
      scoreFor('eco', request.driverId, request, asker, (driver, range) =>
        [ecoReportOf(drivenTripsOf(driver, range)) ?? []].flat(),
      ),
  },
  Query: {
    coachableSafetyEventsForDriver(_: unknown, request: ArgsOf<'BrixDriverCoachingEvents'>, asker: Asker) {
      const { driverId, orgId } = request;
      // An unknown driver and one of another organization both get null. The organization is not
      // part of the cache key, so this check must come before the scoring.
      if (drivers.find(driverId)?.organizationId !== orgId) return null;
      return scoreFor('events', driverId, request, asker, (_, range) =>
        countedEventsOf(orgId, range)
          .filter((event) => event.driverId === driverId)
          .map((event) => asShownToDriver(event, orgId)),
      );
    },
  },
} satisfies Resolvers;
