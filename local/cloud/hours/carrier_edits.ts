/** Changes of a log that somebody else proposes: the carrier, or the co-driver who swaps a stretch of driving. */

import { randomUUID } from 'node:crypto';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { byStart, containsMs, partsOutside, timeRangeEquals, timeRangesOverlap } from '#core/time/time_ranges.ts';
import { cutAtLogs, isAnswerTo, makeCarrierEdits, makeEdit } from '#driver/hos/carrier_edits/edit_proposals.ts';
import type { SwappedStretch } from '#driver/hos/carrier_edits/handed_over_driving.ts';
import type { CarrierEditDecision } from '#driver/hos/chart_changes/chart_change_types.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { hasAttribute } from '#driver/hos/logs/log_type.ts';
import type { PendingCarrierEdit, PendingTeamDriverSwap } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';
import { EventRecordOrigin } from '#hos_rules/eld_event_constants.ts';
import { LOG_ATTRIBUTES } from '#hos_rules/log_type_constants.ts';
import { worldNowMs } from '../../world_clock.ts';
import { drivers } from '../demo/drivers.ts';
import { organizations } from '../demo/organizations.ts';
import { users } from '../demo/users.ts';
import { changeChart } from './charts.ts';
import { changeHours, hoursOf, hoursOfOrganization } from './driver_hours.ts';
import { drivingOfOthers, makesHimDriver } from './driving_of_others.ts';
import type { AcceptedEdits } from './edited_logs.ts';
import { makeBlankChart, mayReclassifyDriving, ownerOf } from './hours_settings.ts';
import { enterEdit } from './log_edits.ts';
import { logsFrom, statusAt, vehicleOfLog } from './log_lookups.ts';

type Logs = readonly HosLog[];

/**
 * The driver is asked at once about a day that he has certified, and about another when he has. A proposal takes the place
 * of those that it overlaps, and leaves out what the driver is about to swap, what another has driven, and what is to come.
 */
export function proposeCarrierEdit(
  driverId: number,
  { startMs, endMs }: TimeRange,
  dutyStatus: DutyStatusId,
  notes: string,
): void {
  const range = { startMs, endMs: Math.min(endMs, worldNowMs()) };
  if (range.endMs <= startMs) return;
  changeHours(driverId, (hours) => {
    const { hosCharts, pendingCarrierEdits, queuedCarrierEdits, pendingTeamDriverSwaps } = hours;
    const hosLogs = hours.hosLogs.filter(isLogInForce);
    const taken = dutyStatus === DRIVING_ID ? drivingOfOthers(driverId, range) : [];
    const edits = partsOutside(range, [...pendingTeamDriverSwaps, ...taken])
      .flatMap((part) => cutAtDays(driverId, part))
      .flatMap((part) => makeCarrierEdits(hosLogs, { ...part, pendingStatusCode: dutyStatus, notes }, vehicleOfLog))
      .filter(
        ({ pendingLogType }) =>
          !hasAttribute(pendingLogType, LOG_ATTRIBUTES.WAS_AUTO_DRIVING) || mayReclassifyDriving(driverId, dutyStatus),
      );
    const isStanding = (edit: PendingCarrierEdit) => edit.teamDriverSwapUuid || !timeRangesOverlap(edit, range);
    const isOfCertifiedDay = (edit: TimeRange) =>
      hosCharts.some((chart) => chart.submitted && containsMs(chart, edit.startMs));
    const queued = edits.filter((edit) => !isOfCertifiedDay(edit));
    return {
      pendingCarrierEdits: [...pendingCarrierEdits.filter(isStanding), ...edits.filter(isOfCertifiedDay)].sort(byStart),
      queuedCarrierEdits: [...queuedCarrierEdits.filter(isStanding), ...queued].sort(byStart),
    };
  });
}

/** One range for each of the driver's days: he reviews one day at a time, and signs what he sees of it. */
function cutAtDays(driverId: number, range: TimeRange): readonly TimeRange[] {
  const { endMs } = makeBlankChart(driverId, range.startMs);
  if (range.endMs <= endMs) return [range];
  return [{ startMs: range.startMs, endMs }, ...cutAtDays(driverId, { startMs: endMs, endMs: range.endMs })];
}

/** An edit that is no longer pending was answered before, or has given way to another: the answer is passed over. */
export function answerCarrierEdits(
  driverId: number,
  decisions: readonly CarrierEditDecision[],
  atMs: number,
  phone?: string,
): void {
  const { pendingCarrierEdits, hosLogs: ownLogs } = hoursOf(driverId);
  const { orgId } = ownerOf(driverId);
  const decisionOn = (edit: PendingCarrierEdit) => {
    // The phone sends one answer for all edits of a swap.
    const edits = edit.teamDriverSwapUuid
      ? pendingCarrierEdits.filter((other) => other.teamDriverSwapUuid === edit.teamDriverSwapUuid)
      : [edit];
    return decisions.find((decision) => edits.some((own) => isAnswerTo(decision, own)));
  };
  const answered = pendingCarrierEdits.filter(decisionOn);
  const accepted = answered.filter((edit) => decisionOn(edit)?.accept);
  const isOf = (edits: readonly PendingCarrierEdit[]) => (swap: PendingTeamDriverSwap) =>
    edits.some(({ teamDriverSwapUuid }) => teamDriverSwapUuid === swap.uuid);
  const [proposer] = hoursOfOrganization(orgId).filter(
    (hours) => hours.id !== driverId && hours.pendingTeamDriverSwaps.some(isOf(accepted)),
  );
  const agreed = proposer?.pendingTeamDriverSwaps.filter(isOf(accepted)) ?? [];

  changeHours(driverId, () => ({
    pendingCarrierEdits: pendingCarrierEdits.filter((edit) => !answered.includes(edit)),
  }));
  for (const { id, pendingTeamDriverSwaps } of hoursOfOrganization(orgId)) {
    const left = pendingTeamDriverSwaps.filter((swap) => !isOf(answered)(swap));
    if (left.length < pendingTeamDriverSwaps.length) changeHours(id, () => ({ pendingTeamDriverSwaps: left }));
  }

  const otherLogs = proposer?.hosLogs ?? [];
  const ofOffice = { originator: { username: officeUsername(orgId) } };
  const ofProposer = { originator: { username: drivers.find(proposer?.id ?? 0)?.username ?? '' } };
  applyEdits(driverId, {
    // Driving by another driver may have arrived since the edit was proposed.
    edits: accepted
      .flatMap((edit) => (makesHimDriver(edit) ? partsOutside(edit, drivingOfOthers(driverId, edit)) : edit))
      .map((edit) => ({ ...edit, ...(edit.teamDriverSwapUuid ? ofProposer : ofOffice) })),
    swapped: agreed.map((swap) => stretchOf(swap, otherLogs)),
    atMs,
    // The co-driver answers with "Certify and Submit".
    isSigned: true,
    phone,
  });
  if (!proposer) return;
  applyEdits(proposer.id, {
    edits: agreed.flatMap((swap) => swap.pendingCarrierEdits.map((edit) => ({ ...edit, ...ofProposer }))),
    swapped: agreed.map((swap) => stretchOf(swap, ownLogs)),
    atMs,
    // The driver who has proposed the swap isn't there: his signature is from before.
    isSigned: false,
    phone,
  });
}

function stretchOf({ startMs, endMs }: TimeRange, otherLogs: readonly HosLog[]): SwappedStretch {
  return { startMs, endMs, otherLogs: logsFrom(otherLogs, startMs) };
}

/** The name under which the carrier's edits are recorded. */
function officeUsername(orgId: number): string {
  const user = users
    .all()
    .find(({ memberships }) => memberships.some(({ organizationId }) => organizationId === orgId));
  return user?.email ?? organizations.get(orgId).name;
}

/**
 * Two drivers exchange their statuses in the range once the co-driver agrees. False where he must tidy his logs first.
 */
export function proposeSwap(driverId: number, codriverId: number, range: TimeRange, atMs: number): boolean {
  const [own, other] = [hoursOf(driverId), hoursOf(codriverId)];
  if (own.pendingTeamDriverSwaps.some((swap) => timeRangeEquals(swap, range))) return true;
  const hasUncertifiedDay = other.hosCharts.some(({ submitted, endMs }) => !submitted && endMs <= atMs);
  if (hasUncertifiedDay || other.pendingCarrierEdits.length > 0) return false;

  const uuid = randomUUID();
  const ownLogs = own.hosLogs.filter(isLogInForce);
  const otherLogs = other.hosLogs.filter(isLogInForce);
  const stretches = cutAtLogs(range, [...ownLogs, ...otherLogs]);
  const takeOver = (logs: Logs, from: Logs) =>
    stretches.map((stretch) => ({
      ...takenOver(logs, from, stretch),
      teamDriverSwapUuid: uuid,
    }));
  const ownEdits = takeOver(ownLogs, otherLogs);
  const otherEdits = takeOver(otherLogs, ownLogs);
  changeHours(driverId, ({ pendingTeamDriverSwaps }) => ({
    pendingTeamDriverSwaps: [
      ...pendingTeamDriverSwaps,
      { uuid, ...range, currentDriverAcceptedAtMs: atMs, teamDriverAcceptedAtMs: 0, pendingCarrierEdits: ownEdits },
    ],
  }));
  // The co-driver's phone offers only days that have a chart for review.
  changeChart(codriverId, range.startMs, (chart) => chart);
  changeHours(codriverId, ({ pendingTeamDriverSwaps }) => ({
    pendingCarrierEdits: otherEdits,
    pendingTeamDriverSwaps: [
      ...pendingTeamDriverSwaps,
      { uuid, ...range, currentDriverAcceptedAtMs: 0, teamDriverAcceptedAtMs: atMs, pendingCarrierEdits: otherEdits },
    ],
  }));
  return true;
}

function takenOver(logs: readonly HosLog[], from: readonly HosLog[], stretch: TimeRange): PendingCarrierEdit {
  const proposal = { ...stretch, pendingStatusCode: statusAt(from, stretch.startMs), notes: 'Team driver swap' };
  // Recorded driving stays recorded for the driver who gets it, and for him alone.
  return { ...makeEdit(logs, proposal, vehicleOfLog), pendingLogType: makeEdit(from, proposal).pendingLogType };
}

interface Answer extends AcceptedEdits {
  readonly atMs: number;
  readonly isSigned: boolean;
  readonly phone: string | undefined;
}

function applyEdits(driverId: number, { edits, swapped, phone, ...change }: Answer): void {
  if (edits.length === 0) return;
  const startMs = Math.min(...edits.map((edit) => edit.startMs));
  const endMs = Math.max(...edits.map((edit) => edit.endMs));
  const accepted = { kind: 'accepted', startMs, endMs, edits, swapped } as const;
  enterEdit(driverId, accepted, { ...change, origin: EventRecordOrigin.Carrier }, phone);
}
