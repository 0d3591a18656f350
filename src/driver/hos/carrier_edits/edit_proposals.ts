/**
 * The edits that the carrier, or a co-driver who swaps a stretch of driving, proposes for a driver's log. The cloud
 * makes them too.
 */

import type { TimeRange } from '#core/time/time_ranges.ts';
import { containsMs, timeRangeEquals, timeRangesOverlap } from '#core/time/time_ranges.ts';
import type { CarrierEditDecision } from '#driver/hos/chart_changes/chart_change_types.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { asRangeEnd, isProtectedDriving, isYmPc } from '#driver/hos/logs/log_type.ts';
import { logInForceAt, statusAt } from '#driver/hos/logs/logs_in_force.ts';
import { EmptyTeamDriverSwapUuid } from '#driver/hos/team_driving/team_driving_constants.ts';
import type { PendingCarrierEdit } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_ATTRIBUTES, LOG_TYPE } from '#hos_rules/log_type_constants.ts';

const WAS_DRIVING = LOG_ATTRIBUTES.WAS_AUTO_DRIVING;
const EDITED = LOG_TYPE.EXPLICIT_RANGE_START | LOG_ATTRIBUTES.CARRIER_EDIT;

interface Proposal extends TimeRange {
  readonly pendingStatusCode: DutyStatusId;
  readonly notes: string;
}

type NameVehicle = (log: HosLog) => PendingCarrierEdit['currentVehicle'];
const nameDownloadedVehicle: NameVehicle = ({ vehicleId, vehicle }) =>
  vehicleId ? { id: vehicleId, name: vehicle?.name ?? '' } : undefined;

/** One edit for each stretch of the range in which another status is in force, and may be changed. */
export function makeCarrierEdits(
  logs: readonly HosLog[],
  proposal: Proposal,
  nameVehicle = nameDownloadedVehicle,
): readonly PendingCarrierEdit[] {
  return cutAtLogs(proposal, logs)
    .map((stretch) => makeEdit(logs, { ...proposal, ...stretch }, nameVehicle))
    .filter(({ startMs, currentStatusCode, pendingStatusCode }) => {
      return currentStatusCode !== pendingStatusCode && mayBecome(pendingStatusCode, logInForceAt(logs, startMs));
    });
}

export function makeEdit(
  logs: readonly HosLog[],
  { startMs, endMs, pendingStatusCode, notes }: Proposal,
  nameVehicle = nameDownloadedVehicle,
): PendingCarrierEdit {
  const current = logInForceAt(logs, startMs);
  const vehicle = current && nameVehicle(current);
  return {
    startMs,
    endMs,
    currentStatusCode: statusAt(logs, startMs),
    pendingStatusCode,
    currentVehicle: vehicle,
    pendingVehicle: vehicle,
    notes,
    currentLogType: current?.logType ?? 0,
    // Driving that changes hands is still recorded driving, which nobody may shorten.
    pendingLogType: pendingStatusCode === DRIVING_ID || isProtectedDriving(current) ? EDITED | WAS_DRIVING : EDITED,
  };
}

/**
 * The type of the log at the edit's start. What was recorded as driving stays known for it, except in a swap, which
 * gives that driving away.
 */
export function typeAfterEdit(
  { pendingLogType, teamDriverSwapUuid }: Pick<PendingCarrierEdit, 'pendingLogType' | 'teamDriverSwapUuid'>,
  current: HosLog | undefined,
): number {
  return !teamDriverSwapUuid && isProtectedDriving(current) ? pendingLogType | WAS_DRIVING : pendingLogType;
}

/**
 * The type of the log at the edit's end, which goes on with what the edit has cut, as after an edit of the driver's
 * own.
 */
export function typeBehindEdit(logType: number, cut: HosLog | undefined): number {
  return isProtectedDriving(cut) ? asRangeEnd(logType) | WAS_DRIVING : asRangeEnd(logType);
}

export function cutAtLogs(range: TimeRange, logs: readonly HosLog[]): readonly TimeRange[] {
  const inside = logs
    .filter((log) => isLogInForce(log) && containsMs(range, log.logAtMs))
    .map(({ logAtMs }) => logAtMs);
  const starts = [...new Set([range.startMs, ...inside])].sort((a, b) => a - b);
  return starts.map((startMs, i) => ({ startMs, endMs: starts[i + 1] ?? range.endMs }));
}

/** The parts of the range in which the log in force is a wanted one. */
export function findStretches(
  range: TimeRange,
  logs: readonly HosLog[],
  isWanted: (log: HosLog | undefined) => boolean,
): readonly TimeRange[] {
  return cutAtLogs(range, logs).filter(({ startMs }) => isWanted(logInForceAt(logs, startMs)));
}

/**
 * The same edits for logs that have changed since: so the driver is asked about what he sees, and no part of the
 * proposal gets lost.
 */
export function proposeAnew(
  edits: readonly PendingCarrierEdit[],
  logs: readonly HosLog[],
  changed: readonly TimeRange[],
  nameVehicle = nameDownloadedVehicle,
): readonly PendingCarrierEdit[] {
  // Within an edit a log may begin that changes nothing: the review would show its time as it is. A swap is answered as
  // a whole.
  const isOutdated = (edit: PendingCarrierEdit) =>
    !edit.teamDriverSwapUuid &&
    (changed.some((range) => timeRangesOverlap(range, edit)) || cutAtLogs(edit, logs).length > 1);
  if (!edits.some(isOutdated)) return edits;
  return edits.flatMap((edit) => {
    const { currentVehicle } = edit;
    // A log that the driver has just made doesn't name its vehicle.
    const nameAsBefore: NameVehicle = (log) =>
      log.vehicleId === currentVehicle?.id ? currentVehicle : nameVehicle(log);
    return isOutdated(edit) ? makeCarrierEdits(logs, edit, nameAsBefore) : edit;
  });
}

/** 49 CFR 395.30(c)(2). Only a swap may take driving from a log, since it gives that driving to the co-driver's. */
export function mayBecome(status: DutyStatusId, current: HosLog | undefined): boolean {
  return status === DRIVING_ID || isYmPc(status) || !isProtectedDriving(current);
}

/** The answer counts for the very edit that was shown: another one may have taken its place. */
export function isAnswerTo(decision: Omit<CarrierEditDecision, 'accept'>, edit: PendingCarrierEdit): boolean {
  return (
    timeRangeEquals(decision, edit) &&
    decision.pendingStatusCode === edit.pendingStatusCode &&
    decision.pendingVehicleId === (edit.pendingVehicle?.id ?? 0) &&
    swapOf(decision) === swapOf(edit)
  );
}

function swapOf({ teamDriverSwapUuid }: { readonly teamDriverSwapUuid?: string | null | undefined }): string {
  return teamDriverSwapUuid || EmptyTeamDriverSwapUuid;
}
