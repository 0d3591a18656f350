/*
 * Shapes for a ranked list of drivers: plain row data, facts about the peer group, and the
 * driver's own report, whose type is derived from the result of the `BrixDriverLeaderboard` query.
 */
import type { ResultOf } from '#documents/operations.ts';

export interface LeaderboardRowData {
  readonly rank: string;
  readonly safetyPercent: number;
  readonly driverId: number;
  readonly driverName: string;
  /** The driver hasn't driven. */
  readonly unranked: boolean;
}

export interface PeerGroupInfo {
  readonly name: string | undefined;
  readonly size: number | undefined;
  readonly startOfWeek: number | undefined;
}

type LeaderboardDriver = NonNullable<ResultOf<'BrixDriverLeaderboard'>['currentDriver']>;
export type OwnSafetyReport = NonNullable<NonNullable<LeaderboardDriver['leaderboard']>['currentDriverSafetyReport']>;
