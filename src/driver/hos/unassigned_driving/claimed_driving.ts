import { cutMultipleRangesFromTimeRanges } from '#core/time/time_ranges.ts';
import { findStretches } from '#driver/hos/carrier_edits/edit_proposals.ts';
import { isLogInForce, isUnacceptedChange } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog, HosLogContext } from '#driver/hos/logs/hos_log_types.ts';
import { hasAttribute, isProtectedDriving } from '#driver/hos/logs/log_type.ts';
import { logInForceAt } from '#driver/hos/logs/logs_in_force.ts';
import type { VehicleStretch } from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import { DRIVING_ID, DRIVING_STATES, OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_ATTRIBUTES, LOG_TYPE } from '#hos_rules/log_type_constants.ts';

const CLAIMED = LOG_TYPE.EXPLICIT_RANGE_START | LOG_ATTRIBUTES.UNASSIGNED_SEGMENT;

/**
 * Nobody drives two vehicles at once: what the device has recorded for the driver in another vehicle stays his, and
 * that part of the segment stays nobody's.
 */
export function splitClaim<Segment extends VehicleStretch>(
  logs: readonly HosLog[],
  segment: Segment,
): { readonly claimed: readonly Segment[]; readonly rest: readonly Segment[] } {
  const isElsewhere = (log: HosLog | undefined) =>
    log !== undefined && log.vehicleId !== segment.vehicleId && hasDriven(log);
  const drivenElsewhere = findStretches(segment, logs, isElsewhere);
  const { remaining, removed } = cutMultipleRangesFromTimeRanges([segment], drivenElsewhere, (part) => part);
  return { claimed: remaining, rest: removed };
}

/**
 * The office may have proposed the driving without knowing in which vehicle: then the one that the log names stood
 * still.
 */
function hasDriven(log: HosLog): boolean {
  const isProposed = hasAttribute(log.logType ?? 0, LOG_ATTRIBUTES.CARRIER_EDIT);
  return isProtectedDriving(log) && (!isProposed || Boolean(log.gpsDistanceMeters));
}

/**
 * What a vehicle drove with nobody at its wheel becomes driving in the log of the driver who claims it. After it he is
 * again in the status that he had at that time. The cloud writes the claim too: the same logs come back where they hold
 * it already.
 */
export function withClaimedDriving(
  logs: readonly HosLog[],
  segment: VehicleStretch,
  owner: HosLogContext,
  readingsOf: (part: VehicleStretch) => Partial<HosLog> = () => ({}),
): readonly HosLog[] {
  return splitClaim(logs, segment).claimed.reduce(
    (changed, part) => withPartClaimed(changed, part, owner, readingsOf(part)),
    logs,
  );
}

function withPartClaimed(
  logs: readonly HosLog[],
  { vehicleId, startMs, endMs }: VehicleStretch,
  owner: HosLogContext,
  readings: Partial<HosLog>,
): readonly HosLog[] {
  // The driver may have made the claimed driving off duty since, where his carrier allows that, and claim it once more.
  const isClaim = ({ logAtMs, logType = 0, dutyStatus = OFF_DUTY_ID }: HosLog) =>
    logAtMs === startMs &&
    hasAttribute(logType, LOG_ATTRIBUTES.UNASSIGNED_SEGMENT) &&
    DRIVING_STATES.includes(dutyStatus);
  if (logs.some((log) => isClaim(log) && log.vehicleId === vehicleId)) return logs;

  const driving = { ...owner, ...readings, vehicleId, logAtMs: startMs, dutyStatus: DRIVING_ID, logType: CLAIMED };
  const former = logInForceAt(logs.filter(isLogInForce), endMs);
  const resumed = former?.logAtMs === endMs ? former : { ...owner, ...resumedAt(endMs, former, vehicleId) };
  const isOutside = (log: HosLog) => log.logAtMs < startMs || log.logAtMs > endMs || isUnacceptedChange(log);
  return [...logs.filter(isOutside), driving, resumed].sort((a, b) => a.logAtMs - b.logAtMs);
}

/**
 * The entry at a claim's end. There the driver got out of the claimed vehicle, wherever the status was begun that he is
 * in again, unless he drove on in another vehicle.
 */
function resumedAt(logAtMs: number, former: HosLog | undefined, claimedVehicleId: number): HosLog {
  const { dutyStatus = OFF_DUTY_ID, vehicleId, annotation, manualLocation } = former ?? {};
  return {
    logAtMs,
    dutyStatus,
    annotation,
    ...(DRIVING_STATES.includes(dutyStatus) ? { vehicleId, manualLocation } : { vehicleId: claimedVehicleId }),
    // Without the mark, an edit could shorten recorded driving.
    logType: LOG_TYPE.EXPLICIT_RANGE_END | (isProtectedDriving(former) ? LOG_ATTRIBUTES.WAS_AUTO_DRIVING : 0),
  };
}
