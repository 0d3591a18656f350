/** What a vehicle drove with nobody at its wheel, until a driver claims it. */

import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import {
  byStart,
  cutMultipleRangesFromTimeRanges,
  partsOutside,
  timeRangeEquals,
  truncateTimeRange,
} from '#core/time/time_ranges.ts';
import { splitClaim } from '#driver/hos/unassigned_driving/claimed_driving.ts';
import type { VehicleStretch } from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import { MOVING_FROM_MPH, STOP_MS } from '#eld_recording/auto_duty_constants.ts';
import { EventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { legsOf } from '../../fleet/simulation.ts';
import { firstStartMs, worldNowMs } from '../../world_clock.ts';
import { vehicles } from '../demo/vehicles.ts';
import { listDrivingTakenOver, partsBesideAccepted } from './accepted_edits.ts';
import { claimsInVehicle } from './claims.ts';
import { changeHours, hoursOf } from './driver_hours.ts';
import { ownerOf } from './hours_settings.ts';
import { enterEdit } from './log_edits.ts';
import { isRegulated, sessionsOfVehicle } from './vehicle_sessions.ts';

/** Oldest first. One is listed when it is over, and then never changes: the phones know it by its start and end. */
export function unassignedSegmentsOf(vehicleId: number): readonly VehicleStretch[] {
  if (!isRegulated(vehicleId)) return [];
  const nowMs = worldNowMs();
  const driven = legsOf(vehicleId).flatMap(({ startMs, speedMph }, index, legs) =>
    speedMph >= MOVING_FROM_MPH ? [{ vehicleId, startMs, endMs: legs[index + 1]?.startMs ?? nowMs }] : [],
  );
  const moves = [...makeDemoMoves(vehicleId), ...driven];
  if (moves.length === 0) return [];
  const sessions = sessionsOfVehicle(vehicleId).filter(({ isPassenger }) => !isPassenger);
  const assigned = sessions.map(({ startMs, endMs }) => ({ startMs, endMs: endMs || Infinity })).sort(byStart);
  // A traffic light doesn't end driving; a driver who signs in does.
  const goesOn = ({ endMs }: TimeRange, atMs: number) =>
    atMs - endMs < STOP_MS && !assigned.some(({ startMs }) => endMs <= startMs && startMs <= atMs);

  const segments: VehicleStretch[] = [];
  for (const move of cutMultipleRangesFromTimeRanges(moves, assigned, (range) => range).remaining) {
    const last = segments.at(-1);
    if (last && goesOn(last, move.startMs)) segments[segments.length - 1] = { ...last, endMs: move.endMs };
    else segments.push(move);
  }
  return (
    segments
      .filter((segment) => segment.startMs < segment.endMs && !goesOn(segment, nowMs))
      // After its traffic lights are bridged, as on the phone that claims a part of it.
      .flatMap((segment) => partsOutside(segment, listDrivingTakenOver(segment, 'claim')))
      .flatMap((segment) => partsBesideAccepted(segment, listDrivingTakenOver(segment, 'accepted')))
  );
}

/** Hours before the world began, and minutes of driving. */
const demoMoves = [
  [44, 12],
  [21, 35],
  [19, 8],
] as const;

function makeDemoMoves(vehicleId: number): readonly VehicleStretch[] {
  if (!vehicles.find(vehicleId)?.hasUnassignedDriving) return [];
  return demoMoves.map(([hoursAgo, minutes]) => {
    const startMs = floorMinutes(firstStartMs()) - hoursAgo * MILLISECONDS_IN_HOUR;
    return { vehicleId, startMs, endMs: startMs + minutes * MILLISECONDS_IN_MINUTE };
  });
}

/**
 * The claim may arrive late, from a phone that had no network: driving that has become somebody else's since stays so.
 * `phone` is the one that sent the claim. Edits that the driver made there since stay over the claim, which names no
 * time of its own.
 */
export function claimSegment(driverId: number, segment: VehicleStretch, phone?: string): void {
  if (isClaimedBy(driverId, segment)) return;
  const { vehicleId } = segment;
  const free = unassignedSegmentsOf(vehicleId).flatMap(
    (other) => truncateTimeRange(other, segment, (part): VehicleStretch => ({ vehicleId, ...part })) ?? [],
  );
  for (const part of free) {
    // A part that the driver has claimed stays listed while his log says that he was driving another vehicle then. It
    // becomes his if he turns out to have left that vehicle before.
    if (isClaimedBy(driverId, part)) continue;
    const { startMs, endMs } = part;
    enterEdit(
      driverId,
      { kind: 'claim', startMs, endMs, segment: part },
      { atMs: worldNowMs(), origin: EventRecordOrigin.AssumedFromUnidentifiedDriver },
      phone,
    );
  }
}

/** Whether the driver has claimed the segment, and there is nothing more of it that he could take. */
function isClaimedBy(driverId: number, segment: VehicleStretch): boolean {
  const isSame = isSameAs(segment);
  return (
    claimsInVehicle(segment.vehicleId).some((claim) => claim.driverId === driverId && isSame(claim.segment)) &&
    splitClaim(hoursOf(driverId).hosLogs, segment).claimed.length === 0
  );
}

/** The segment stays in the report, for the next driver. */
export function ignoreSegment(driverId: number, segment: VehicleStretch): void {
  if (!isUnassigned(segment) || hoursOf(driverId).ignoredHosTimeRanges.some(isSameAs(segment))) return;
  const range = { ...segment, driverId, orgId: ownerOf(driverId).orgId };
  changeHours(driverId, ({ ignoredHosTimeRanges }) => ({ ignoredHosTimeRanges: [...ignoredHosTimeRanges, range] }));
}

export function unignoreSegment(driverId: number, segment: VehicleStretch): void {
  changeHours(driverId, ({ ignoredHosTimeRanges }) => ({
    ignoredHosTimeRanges: ignoredHosTimeRanges.filter((range) => !isSameAs(segment)(range)),
  }));
}

function isUnassigned(segment: VehicleStretch): boolean {
  return unassignedSegmentsOf(segment.vehicleId).some(isSameAs(segment));
}

function isSameAs(segment: VehicleStretch): (other: VehicleStretch) => boolean {
  return (other) => other.vehicleId === segment.vehicleId && timeRangeEquals(other, segment);
}
