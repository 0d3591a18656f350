import { withDaysToCertify, withDriverLogs, withDriverState } from '#driver/hos/download/driver_state_producers.ts';
import { withClaimedDriving } from '#driver/hos/unassigned_driving/claimed_driving.ts';
import { HosDrivingSegmentClaimType } from '#driver/hos/unassigned_driving/unassigned_driving_constants.ts';
import type { SegmentsClaimed, SegmentsIgnored } from '#driver/hos/unassigned_driving/unassigned_driving_types.ts';
import type { VehicleStretch } from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import {
  mapGqlHosIgnoredDrivingSegments,
  unassignedDrivingSegmentsKey,
} from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';

export function syncBulkAssignUnassignedSegments(state: DriverHosEldState, claim: SegmentsClaimed): DriverHosEldState {
  if (!claim.orgId || !claim.groupId) return state;
  const keys = new Set(claim.segments.map(unassignedDrivingSegmentsKey));
  // Only one of a team has driven them: the review of his co-driver, on the same phone, must not offer them again.
  return Object.keys(state.stateByDriverId).reduce(
    (next, id) =>
      withDriverState(next, Number(id), ({ unassignedDrivingSegments, ignoredHosTimeRanges }) => ({
        unassignedDrivingSegments: without(unassignedDrivingSegments, keys),
        ...(Number(id) === claim.driverId &&
          claim.claimType === HosDrivingSegmentClaimType.IgnoredSegments && {
            ignoredHosTimeRanges: without(ignoredHosTimeRanges, keys),
          }),
      })),
    withClaimsLogged(state, claim),
  );
}

function withClaimsLogged(state: DriverHosEldState, { driverId, orgId, groupId, segments }: SegmentsClaimed) {
  const listed = state.stateByDriverId[driverId]?.unassignedDrivingSegments;
  if (!listed) return state;
  const owner = { orgId, groupId, driverId };
  // One that a download lists no longer has been settled: it is in his log, or in that of the one who really drove.
  const isOpen = (segment: VehicleStretch) =>
    segment.vehicleId !== state.unassignedVehicleId || Object.hasOwn(listed, unassignedDrivingSegmentsKey(segment));
  return segments.reduce((next, segment) => {
    const claimed = isOpen(segment)
      ? withDriverLogs(next, driverId, (logs) => withClaimedDriving(logs, segment, owner))
      : next;
    return withDaysToCertify(claimed, driverId, segment);
  }, state);
}

export function syncBulkIgnoreUnassignedSegments(
  state: DriverHosEldState,
  { orgId, driverId, segments }: SegmentsIgnored,
): DriverHosEldState {
  if (!orgId) return state;
  return withDriverState(state, driverId, ({ unassignedDrivingSegments: stored, ignoredHosTimeRanges }) => {
    const ranges = segments
      .filter((segment) => Object.hasOwn(stored, unassignedDrivingSegmentsKey(segment)))
      .map(({ vehicleId, startMs, endMs }) => ({ orgId, driverId, vehicleId, startMs, endMs }));
    if (ranges.length === 0) return {};
    return { ignoredHosTimeRanges: { ...ignoredHosTimeRanges, ...mapGqlHosIgnoredDrivingSegments(ranges) } };
  });
}

function without<T>(byKey: Readonly<Record<string, T>>, keys: ReadonlySet<string>): Readonly<Record<string, T>> {
  const kept = Object.entries(byKey).filter(([key]) => !keys.has(key));
  return kept.length === Object.keys(byKey).length ? byKey : Object.fromEntries(kept);
}
