/** What a vehicle drove with nobody at its wheel, and a driver says that he did. */

import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { partsOutside, timeRangeDuration, truncateTimeRange } from '#core/time/time_ranges.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { splitClaim, withClaimedDriving } from '#driver/hos/unassigned_driving/claimed_driving.ts';
import type { VehicleStretch } from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import { partsBesideAccepted } from './accepted_edits.ts';
import { makesHimDriver, sessionsOfOthers } from './driving_of_others.ts';
import type { MadeEdit, MadeEditOf } from './edited_logs.ts';
import { listMadeEdits } from './edited_logs.ts';
import { withMarksOfDrive } from './hourly_marks.ts';
import { ownerOf } from './hours_settings.ts';
import { metersDriven } from './vehicle_readings.ts';

type Logs = readonly HosLog[];
export type Claim = MadeEditOf<'claim'>;

export function withClaim(logs: Logs, claim: Claim): Logs {
  const readingsOf = (driven: VehicleStretch) => ({ gpsDistanceMeters: metersDriven(driven.vehicleId, driven) ?? 0 });
  return partsOfClaim(logs, claim).taken.reduce((before, part) => {
    const claimed = withClaimedDriving(before, part, ownerOf(claim.driverId), readingsOf);
    return claimed === before ? before : withMarksOfDrive(claimed, claim.driverId, claim.segment, part);
  }, logs);
}

interface PartsOfClaim {
  /** What the claim has made driving in the driver's log. */
  readonly taken: readonly VehicleStretch[];
  /**
   * What the claim would have made driving, had not a session arrived since that says that another driver had the
   * vehicle.
   */
  readonly lost: readonly TimeRange[];
}

/** `logs` are the driver's, without the claim and without his later edits. */
export function partsOfClaim(logs: Logs, claim: Claim): PartsOfClaim {
  const { driverId, segment } = claim;
  const claimed = splitClaim(logs, segment).claimed.flatMap((part) => withoutTakenSince(part, claim));
  const lost = claimed.flatMap((part) => sessionsOfOthers(driverId, part));
  return { taken: claimed.flatMap((part) => partsOutside(part, lost)), lost };
}

/**
 * The part of a claim without what others have taken since: where the claim had left something to them, that stays
 * theirs, even if the driver's log turns out to have room for it.
 */
function withoutTakenSince(part: VehicleStretch, { driverId, arrivedAtMs }: Claim): readonly VehicleStretch[] {
  const isSince = (made: MadeEdit) => made.driverId !== driverId && made.arrivedAtMs > arrivedAtMs;
  const claimed = claimsInVehicle(part.vehicleId).filter(isSince);
  const accepted = listMadeEdits('accepted')
    .filter(isSince)
    .flatMap(({ edits }) => edits)
    .filter((edit) => makesHimDriver(edit) && edit.pendingVehicle?.id === part.vehicleId)
    // An edit goes by full minutes, and may begin just before the end of what was claimed.
    .filter((edit) => (truncateTimeRange(edit, part, timeRangeDuration) ?? 0) >= MILLISECONDS_IN_MINUTE);
  return partsOutside(part, claimed).flatMap((left) => partsBesideAccepted(left, accepted));
}

export function claimsInVehicle(vehicleId: number): readonly Claim[] {
  return listMadeEdits('claim').filter(({ segment }) => segment.vehicleId === vehicleId);
}
