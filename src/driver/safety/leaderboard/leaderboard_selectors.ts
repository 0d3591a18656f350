/*
 * Turns the live results for the current driver into what the leaderboard page shows, and into his
 * safety score. The leaderboard selectors start from one result, which goes through ifViewed with
 * the current driver's id, and they give null as long as there is none. The score of the web site
 * comes from a second subscription and is handled apart from the rest.
 */
import { selectDriverCurrentDriverId, selectDriverDriverName } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { ifViewed } from '#driver/current_drivers/viewed_driver_results.ts';
import type { LeaderboardRowData, PeerGroupInfo } from '#driver/safety/leaderboard/leaderboard_types.ts';
import { selectDriverHasSafetyWebview } from '#frame/feature_flags/driver_features_selectors.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

export const selectDriverLeaderboardSubscriptionResult = createSelector(
  'selectDriverLeaderboardSubscriptionResult',
  selectGlobalSubscriptionState,
  selectDriverCurrentDriverId,
  ({ BrixDriverLeaderboard }, driverId) => ifViewed(BrixDriverLeaderboard?.value?.currentDriver, driverId),
);

/**
 * Gives an object for each result, even when its three fields are undefined; the page waits just
 * while this is null.
 */
export const selectDriverPeerGroupInfo = createSelector(
  'selectDriverPeerGroupInfo',
  selectDriverLeaderboardSubscriptionResult,
  (result): PeerGroupInfo | null =>
    result
      ? {
          name: result.peerGroupTag?.name,
          size: result.leaderboard?.peerGroupSize,
          startOfWeek: result.group?.startOfWeek,
        }
      : null,
);

export const selectDriverCurrentDriverLeaderboardInfo = createSelector(
  'selectDriverCurrentDriverLeaderboardInfo',
  selectDriverLeaderboardSubscriptionResult,
  (result) => result?.leaderboard?.currentDriverSafetyReport ?? null,
);

/** A driver who isn't among the best comes last, with his own rank. */
export const selectDriverPeerLeaderboard = createSelector(
  'selectDriverPeerLeaderboard',
  selectDriverLeaderboardSubscriptionResult,
  selectDriverCurrentDriverId,
  selectDriverDriverName,
  (result, ownId, ownName): readonly LeaderboardRowData[] | null => {
    // His id and name are needed to build his own row, so without either there is no list at all,
    // even if others are ranked.
    if (!result || !ownId || !ownName) return null;
    const ranked = result.leaderboard?.rankedSafetyReports ?? [];
    const own = result.leaderboard?.currentDriverSafetyReport;
    const isListed = ranked.some(({ driverId }) => driverId === ownId);
    // With ids 1, 2 and 3 in the list, a driver with id 9 is added as the fourth; with id 2 he is
    // there already and isn't added twice. His own report is given the id and name of the current
    // driver. A driving time of 0 marks a row as unranked, while its rank is passed on unchanged.
    return [...ranked, ...(own && !isListed ? [{ ...own, driverId: ownId, driverName: ownName }] : [])].map(
      ({ rank, safetyPercent, driverId, driverName, drivingTimeMs }) => ({
        rank,
        safetyPercent,
        driverId,
        driverName,
        unranked: drivingTimeMs === 0,
      }),
    );
  },
);

/** The score itself; the selector of the same name among the live queries asks for it. */
export const selectDriverWebViewAlignedSafetyScore = createSelector(
  'selectDriverWebViewAlignedSafetyScore',
  selectGlobalSubscriptionState,
  selectDriverCurrentDriverId,
  ({ BrixDriverSafetyScoreV3 }, driverId) =>
    ifViewed(BrixDriverSafetyScoreV3?.value?.driver, driverId)?.safetyReportv3?.score?.totalScore ?? undefined,
);

/** Where the home page leads to the web site, it shows the same score as that. */
export const selectDriverCurrentDriverSafetyScore = createSelector(
  'selectDriverCurrentDriverSafetyScore',
  selectDriverCurrentDriverLeaderboardInfo,
  selectDriverWebViewAlignedSafetyScore,
  selectDriverHasSafetyWebview,
  (report, ofWebsite, hasSafetyWebview) =>
    hasSafetyWebview && ofWebsite ? ofWebsite : (report?.safetyPercent ?? null),
);

/**
 * Zero events stay 0, because ?? replaces just null and undefined; the page tells the two cases
 * apart.
 */
export const selectDriverCurrentDriverHarshEventCount = createSelector(
  'selectDriverCurrentDriverHarshEventCount',
  selectDriverCurrentDriverLeaderboardInfo,
  (report) => report?.displayedTotalHarshEvents ?? null,
);

/**
 * Makes the same test as unranked in the list, so the title and the gauge agree with the driver's
 * own row.
 */
export const selectDriverGamificationRank = createSelector(
  'selectDriverGamificationRank',
  selectDriverCurrentDriverLeaderboardInfo,
  (report) => (report && report.drivingTimeMs !== 0 ? report.rank : null),
);
