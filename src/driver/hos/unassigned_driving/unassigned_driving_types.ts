/*
 * Describes what a claim and an ignore carry, and the rows in which the review shows segments by
 * day.
 */
import type { HosDrivingSegmentClaimType } from '#driver/hos/unassigned_driving/unassigned_driving_constants.ts';
import type { UnassignedDrivingSegment } from '#driver/hos_state/driver_hos_eld_types.ts';

export interface SegmentsIgnored {
  readonly driverId: number;
  /**
   * An organization of 0 counts as missing: the producers then leave the state as it is.
   */
  readonly orgId: number;
  readonly segments: readonly UnassignedDrivingSegment[];
}

export interface SegmentsClaimed extends SegmentsIgnored {
  readonly groupId: number;
  /**
   * For ignored segments, the claim also takes their ranges off the claiming driver's ignored
   * ones.
   */
  readonly claimType: HosDrivingSegmentClaimType;
}

export interface SegmentDayItem {
  readonly timeRange: string;
  /** Empty below a minute. */
  readonly duration: string;
  readonly segment: UnassignedDrivingSegment;
}

/** By the day's long date, in the order of time. */
export type SegmentDayGroups = Readonly<Record<string, readonly SegmentDayItem[]>>;
