/** What the driver's answer to the carrier's edits does to his logs, and to the edits and swaps that wait. */

import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { overlayCarrierEdits } from '#driver/hos/carrier_edits/edit_overlay.ts';
import {
  cutAtLogs,
  isAnswerTo,
  mayBecome,
  typeAfterEdit,
  typeBehindEdit,
} from '#driver/hos/carrier_edits/edit_proposals.ts';
import type { SwappedStretch } from '#driver/hos/carrier_edits/handed_over_driving.ts';
import { withHandedOverDriving } from '#driver/hos/carrier_edits/handed_over_driving.ts';
import type { CarrierEditDecision, CarrierEditsAnswer } from '#driver/hos/chart_changes/chart_change_types.ts';
import {
  withCertificationRenewed,
  withDriverLogs,
  withDriverState,
} from '#driver/hos/download/driver_state_producers.ts';
import { convertCommonHosLogEntryToHosLog, convertHosLogToCommonHosLogEntry } from '#driver/hos/logs/hos_log_entry.ts';
import { isLogInForce, isUnacceptedChange } from '#driver/hos/logs/hos_log_rows.ts';
import type { CommonHosLogEntry, HosLog, HosLogContext } from '#driver/hos/logs/hos_log_types.ts';
import { readingsOfLogAt } from '#driver/hos/logs/kept_readings.ts';
import { changedRanges } from '#driver/hos/logs/log_changes.ts';
import { logInForceAt } from '#driver/hos/logs/logs_in_force.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { PendingCarrierEdit, PendingTeamDriverSwap } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';

export function produceStateAfterAcceptReject(
  state: DriverHosEldState,
  answer: Omit<CarrierEditsAnswer, 'uuid'>,
): DriverHosEldState {
  const { driverId, orgId, groupId, input } = answer;
  const decisions = [...input.pendingCarrierEdits, ...(answer.collapsedTeamDriverSwapCarrierEdits ?? [])];
  const answered = withDriverState(state, driverId, (held) => {
    const { hosLogs, hosCharts, pendingCarrierEdits, pendingTeamDriverSwaps } = held;
    const swaps = pendingTeamDriverSwaps?.flatMap((swap) => swapAfter(input, swap, 'currentDriverAcceptedAtMs'));
    const applied = decisions.filter((decision) => decision.accept && !waitsForOtherDriver(decision, swaps));
    const accepted = pendingCarrierEdits.filter((edit) => isAmong(applied, edit));
    const swapped = (swaps ?? [])
      .filter(({ uuid }) => accepted.some((edit) => edit.teamDriverSwapUuid === uuid))
      .map((swap) => stretchOf(swap, findLogsOfOther(state, driverId, swap.uuid)));
    const edited = withCarrierEdits(hosLogs, { edits: accepted, swapped }, { orgId, groupId, driverId });
    const changed = changedRanges(hosLogs, edited, Infinity);
    return {
      pendingCarrierEdits: pendingCarrierEdits.filter((edit) => !isAmong(decisions, edit)),
      pendingTeamDriverSwaps: swaps,
      hosLogs: edited,
      hosCharts: withCertificationRenewed(hosCharts, changed, input.requestedAtMs),
    };
  });
  const otherIds = Object.keys(state.stateByDriverId).map(Number);
  return otherIds
    .filter((otherId) => otherId !== driverId)
    .reduce((current, otherId) => withSwapsOfOther(current, otherId, answer, state), answered);
}

/**
 * The co-driver who has proposed a swap may be on this phone too. The answer changes his log without him, so his
 * certification of those days ends.
 */
function withSwapsOfOther(
  state: DriverHosEldState,
  driverId: number,
  { driverId: answeringId, orgId, groupId, input }: Omit<CarrierEditsAnswer, 'uuid'>,
  { stateByDriverId: before }: DriverHosEldState,
): DriverHosEldState {
  const proposed = before[driverId]?.pendingTeamDriverSwaps ?? EMPTY_ARRAY;
  const swaps = proposed.flatMap((swap) => swapAfter(input, swap, 'teamDriverAcceptedAtMs'));
  if (swaps.every((swap, i) => swap === proposed[i]) && swaps.length === proposed.length) return state;
  const agreed = swaps.filter((swap) => swap.currentDriverAcceptedAtMs && !proposed.includes(swap));
  const otherLogs = before[answeringId]?.hosLogs ?? EMPTY_ARRAY;
  const accepted = {
    edits: agreed.flatMap(({ pendingCarrierEdits }) => pendingCarrierEdits),
    swapped: agreed.map((swap) => stretchOf(swap, otherLogs)),
  };
  const changed = withDriverLogs(state, driverId, (logs) =>
    withCarrierEdits(logs, accepted, { orgId, groupId, driverId }),
  );
  return withDriverState(changed, driverId, () => ({ pendingTeamDriverSwaps: swaps }));
}

function stretchOf({ startMs, endMs }: TimeRange, otherLogs: readonly HosLog[]): SwappedStretch {
  return { startMs, endMs, otherLogs };
}

/** Empty unless both drivers of the swap are on this phone. */
function findLogsOfOther(
  { stateByDriverId }: DriverHosEldState,
  driverId: number,
  swapUuid: string,
): readonly HosLog[] {
  const other = Object.values(stateByDriverId).find(
    (held) => held.driverId !== driverId && held.pendingTeamDriverSwaps?.some(({ uuid }) => uuid === swapUuid),
  );
  return other?.hosLogs ?? EMPTY_ARRAY;
}

interface AcceptedEdits {
  readonly edits: readonly PendingCarrierEdit[];
  /** The stretches that change hands, where the edits are of a swap. */
  readonly swapped: readonly SwappedStretch[];
}

/**
 * A driver's logs with the edits that have been accepted. Of a swap, either of the two drivers gets his logs from here.
 */
export function withCarrierEdits(
  logs: readonly HosLog[],
  { edits, swapped }: AcceptedEdits,
  owner: HosLogContext,
): readonly HosLog[] {
  return swapped.reduce(
    (edited, stretch) => withHandedOverDriving(logs, edited, stretch, owner),
    withEditsLaidOver(logs, edits, owner),
  );
}

/** The driver's logs once he has accepted the edits. Those that no edit changes stay whole, with all their readings. */
function withEditsLaidOver(
  logs: readonly HosLog[],
  accepted: readonly PendingCarrierEdit[],
  owner: HosLogContext,
): readonly HosLog[] {
  // A new log is made like the one before it. Made like an hourly mark or a refused change, it would count as little as
  // they do.
  const inForce = logs.filter(isLogInForce);
  const edits = accepted.flatMap((edit) => {
    // A swap is agreed on as a whole, whatever has been entered in its time since.
    if (edit.teamDriverSwapUuid) return cutAtLogs(edit, inForce).map((part) => ({ ...edit, ...part }));
    return mayBecome(edit.pendingStatusCode, logInForceAt(inForce, edit.startMs)) ? edit : [];
  });
  if (edits.length === 0) return logs;
  const entries = inForce.map((row) => ({ ...convertHosLogToCommonHosLogEntry(row), row }));
  const edited = pendingLogsFromPendingCarrierEdits(entries, edits).map(({ row, ...entry }) => {
    const edit = entry.pending && edits.find(({ startMs }) => startMs === entry.log_ms);
    const isAdded = entry.log_ms !== row.logAtMs;
    const cut = logInForceAt(inForce, entry.log_ms);
    // A log that is added isn't what the one before it was, a new choice of the driver's or the device's: the recording
    // would take it back, or have nothing end it.
    const logType = edit ? typeAfterEdit(edit, cut) : isAdded ? typeBehindEdit(entry.logType, cut) : entry.logType;
    const log = convertCommonHosLogEntryToHosLog({ ...entry, logType }, owner);
    // The distance stays with the log that was cut, or the day would count it again for each piece.
    if (isAdded) return { ...log, ...readingsOfLogAt(inForce, entry.log_ms), gpsDistanceMeters: 0 };
    return edit ? { ...row, ...log, originator: undefined } : row;
  });
  const edges = new Set(edits.flatMap(({ startMs, endMs }) => [startMs, endMs]));
  const others = logs.filter((log) => isUnacceptedChange(log) || (!isLogInForce(log) && !edges.has(log.logAtMs)));
  return [...others, ...edited].sort((a, b) => a.logAtMs - b.logAtMs);
}

function isAmong(decisions: readonly CarrierEditDecision[], edit: PendingCarrierEdit): boolean {
  return decisions.some((decision) => isAnswerTo(decision, edit));
}

/**
 * The swap with the driver's consent. Empty for one that he has turned down, and the same swap where he wasn't asked or
 * has answered before.
 */
function swapAfter(
  input: CarrierEditsAnswer['input'],
  swap: PendingTeamDriverSwap,
  consent: 'currentDriverAcceptedAtMs' | 'teamDriverAcceptedAtMs',
): PendingTeamDriverSwap[] {
  const decisions = input.pendingCarrierEdits.filter(({ teamDriverSwapUuid }) => teamDriverSwapUuid === swap.uuid);
  if (decisions.some(({ accept }) => !accept)) return [];
  return [decisions.length > 0 && !swap[consent] ? { ...swap, [consent]: input.requestedAtMs } : swap];
}

/** A swap changes the logs only when both drivers have accepted it. */
function waitsForOtherDriver(decision: CarrierEditDecision, swaps: readonly PendingTeamDriverSwap[] = []): boolean {
  return swaps.some(
    (swap) =>
      swap.uuid === decision.teamDriverSwapUuid && !(swap.currentDriverAcceptedAtMs && swap.teamDriverAcceptedAtMs),
  );
}

export interface PendingLogEntry extends CommonHosLogEntry {
  /** An edit begins here. */
  readonly pending: boolean;
  readonly prevState?: DutyStatusId;
}

type Overlay = Pick<PendingLogEntry, 'log_ms' | 'pending'> & Partial<PendingLogEntry>;

/** The entries as they would be with the edits, which must be in the order of time and must not overlap. */
export function pendingLogsFromPendingCarrierEdits<Entry extends CommonHosLogEntry>(
  entries: readonly Entry[],
  edits: readonly PendingCarrierEdit[],
): (Entry & PendingLogEntry)[] {
  return overlayCarrierEdits<Entry, Overlay>(entries, edits, {
    timeOf: ({ log_ms }) => log_ms,
    startOf: (edit) => ({
      log_ms: edit.startMs,
      state: edit.pendingStatusCode,
      prevState: edit.currentStatusCode,
      vehicleName: edit.pendingVehicle?.name,
      notes: edit.notes,
      pending: true,
    }),
    endOf: ({ endMs }) => ({ log_ms: endMs, pending: false }),
    endBeforeLogsOf: ({ endMs, currentStatusCode }) => ({
      log_ms: endMs,
      state: currentStatusCode,
      notes: '',
      pending: false,
    }),
  });
}
