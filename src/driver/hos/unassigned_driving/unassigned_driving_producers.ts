/*
 * Works out the hours state that follows at once from a claim or an ignore. A claim writes the
 * driving into the claiming driver's logs, then replaces each claimed segment by what is left of
 * it, for every driver held in the state. An ignore leaves the segments listed and only adds
 * ranges to that driver's ignored ones, which the selectors later cut out. Segments and ranges
 * meet by a key of vehicle, start and end, so a stretch with other bounds does not match.
 */
import { withDaysToCertify, withDriverLogs, withDriverState } from '#driver/hos/download/driver_state_producers.ts';
import { splitClaim, withClaimedDriving } from '#driver/hos/unassigned_driving/claimed_driving.ts';
import { HosDrivingSegmentClaimType } from '#driver/hos/unassigned_driving/unassigned_driving_constants.ts';
import type { SegmentsClaimed, SegmentsIgnored } from '#driver/hos/unassigned_driving/unassigned_driving_types.ts';
import type { VehicleStretch } from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import {
  mapGqlHosIgnoredDrivingSegments,
  unassignedDrivingSegmentsKey,
} from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { DriverHosDriverState } from '#driver/hos_state/driver_hos_eld_types.ts';

export function syncBulkAssignUnassignedSegments(state: DriverHosEldState, claim: SegmentsClaimed): DriverHosEldState {
  if (!claim.orgId || !claim.groupId) return state;
  // The rests come from the logs as they were before the claim. Once the claimed driving is in
  // those logs, the split could come out differently.
  const hosLogs = state.stateByDriverId[claim.driverId]?.hosLogs ?? [];
  const restByKey = new Map(
    claim.segments.map((segment) => [unassignedDrivingSegmentsKey(segment), splitClaim(hosLogs, segment).rest]),
  );
  // Only one driver of a team has driven the segments: the review of his co-driver, on the same phone, must not offer
  // them again.
  return Object.keys(state.stateByDriverId).reduce(
    (next, id) =>
      withDriverState(next, Number(id), ({ unassignedDrivingSegments, ignoredHosTimeRanges }) => ({
        unassignedDrivingSegments: withRests(unassignedDrivingSegments, restByKey),
        ...(Number(id) === claim.driverId &&
          claim.claimType === HosDrivingSegmentClaimType.IgnoredSegments && {
            ignoredHosTimeRanges: without(ignoredHosTimeRanges, restByKey),
          }),
      })),
    withClaimsLogged(state, claim),
  );
}

/**
 * Gives the starting value of the reduction above, so the logs are written before any segment
 * leaves a list. A segment of a vehicle other than `unassignedVehicleId` counts as open without
 * being looked up.
 */
function withClaimsLogged(state: DriverHosEldState, { driverId, orgId, groupId, segments }: SegmentsClaimed) {
  const listed = state.stateByDriverId[driverId]?.unassignedDrivingSegments;
  if (!listed) return state;
  const owner = { orgId, groupId, driverId };
  // A segment that a download no longer lists has been settled: it is in the driver's log, or in that of the one who
  // really drove.
  const isOpen = (segment: VehicleStretch) =>
    segment.vehicleId !== state.unassignedVehicleId || Object.hasOwn(listed, unassignedDrivingSegmentsKey(segment));
  return segments.reduce((next, segment) => {
    const claimed = isOpen(segment)
      ? withDriverLogs(next, driverId, (logs) => withClaimedDriving(logs, segment, owner))
      : next;
    // Runs also for a segment that was already settled, whose driving is not written a second
    // time.
    return withDaysToCertify(claimed, driverId, segment);
  }, state);
}

export function syncBulkIgnoreUnassignedSegments(
  state: DriverHosEldState,
  { orgId, driverId, segments }: SegmentsIgnored,
): DriverHosEldState {
  if (!orgId) return state;
  return withDriverState(state, driverId, ({ unassignedDrivingSegments: stored, ignoredHosTimeRanges }) => {
    // Bounds are part of the key: a segment sent as 7:1000:2000 is passed over if the list now has
    // 7:1000:2500.
    const ranges = segments
      .filter((segment) => Object.hasOwn(stored, unassignedDrivingSegmentsKey(segment)))
      .map(({ vehicleId, startMs, endMs }) => ({ orgId, driverId, vehicleId, startMs, endMs }));
    if (ranges.length === 0) return {};
    return { ignoredHosTimeRanges: { ...ignoredHosTimeRanges, ...mapGqlHosIgnoredDrivingSegments(ranges) } };
  });
}

/** What the claims leave is listed as the cloud will list it. */
function withRests(
  listed: DriverHosDriverState['unassignedDrivingSegments'],
  restByKey: ReadonlyMap<string, readonly VehicleStretch[]>,
): DriverHosDriverState['unassignedDrivingSegments'] {
  // If 7:1000:5000 is listed and 3000 to 5000 is left, the new entry is 7:3000:5000, with the
  // listed status and name but unselected. A driver who does not list the segment gets no rest of
  // it.
  const rests = Object.entries(listed).flatMap(([key, segment]) =>
    (restByKey.get(key) ?? []).map(({ startMs, endMs }) => ({ ...segment, startMs, endMs, isSelected: false })),
  );
  // The claimed keys go first and the rests are added after. A rest with unchanged bounds has the
  // same key as its segment and would otherwise be lost.
  const kept = without(listed, restByKey);
  if (rests.length === 0) return kept;
  return { ...kept, ...Object.fromEntries(rests.map((rest) => [unassignedDrivingSegmentsKey(rest), rest])) };
}

/**
 * Asks only for `has`, so the map of rests can serve as the set of keys.
 */
function without<T>(
  byKey: Readonly<Record<string, T>>,
  keys: Pick<ReadonlySet<string>, 'has'>,
): Readonly<Record<string, T>> {
  const kept = Object.entries(byKey).filter(([key]) => !keys.has(key));
  // Returns the same object when nothing was taken out, so a comparison by identity sees no
  // change.
  return kept.length === Object.keys(byKey).length ? byKey : Object.fromEntries(kept);
}
