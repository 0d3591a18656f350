/**
 * What the drivers of a random day have really done, kept apart from the program's own rules: who drove which truck from when to
 * when, and which status each of them chose. The logs are held against it, minute by minute.
 */
import { strict as assert } from 'node:assert';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { containsMs, timeRangesOverlap } from '#core/time/time_ranges.ts';
import { statusShort } from '#design_system/duty_status/duty_status_entries.ts';
import { isLogInForce } from '#driver/hos/logs/hos_log_rows.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import type { PendingCarrierEdit } from '#driver/hos_state/driver_hos_eld_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  DRIVING_ID,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import { statusAt } from '#local/cloud/hours/log_lookups.ts';
import { unassignedSegmentsOf } from '#local/cloud/hours/unassigned_driving.ts';

/** Something after which the driver has another status, reckoned from the one in which he was. */
interface Event {
  readonly atMs: number;
  readonly next: (former: DutyStatusId) => DutyStatusId;
  /** The event ends no driving: where the truck has only waited at a traffic light, the driving goes on. */
  readonly isNoStop?: boolean;
}

export interface Trip extends TimeRange {
  /** Absent for a stranger, who has no phone. */
  readonly driverId?: number;
  readonly vehicleId: number;
}

/** A stretch of the past that got another status, in the order in which that happened. */
interface Edit extends TimeRange {
  readonly driverId: number;
  readonly dutyStatus: DutyStatusId;
  /** The notes of the office's proposal that the driver has accepted with this. */
  readonly proposal?: string;
  readonly isClaim?: boolean;
}

type Proposed = Pick<PendingCarrierEdit, 'startMs' | 'endMs' | 'notes'>;

/** The law's own limit: a shorter standstill is no stop. */
const STOP_MS = 5 * MILLISECONDS_IN_MINUTE;
/** The trucks are looked at every five seconds, and two looks make a start. */
const MEASURED_WITHIN_MS = 20 * MILLISECONDS_IN_SECOND;

/** The phone floors to seconds, and the measured error of its clock to as much. */
const CLOCK_WITHIN_MS = 5 * MILLISECONDS_IN_SECOND;

const waysOfDriving: readonly DutyStatusId[] = [DRIVING_ID, YARD_MOVE_ID, PERSONAL_CONVEYANCE_ID];

export class RoadLedger {
  private readonly trips: Trip[] = [];
  private readonly events = new Map<number, Event[]>();
  private readonly lastStatuses = new Map<number, number>();
  private edits: readonly Edit[] = [];
  private readonly withdrawn: (Proposed & { readonly driverId: number })[] = [];
  private readonly sinceMs: number;

  constructor(sinceMs: number) {
    this.sinceMs = sinceMs;
  }

  addStatus(driverId: number, atMs: number, status: DutyStatusId): void {
    this.add(driverId, { atMs, next: () => status });
    this.lastStatuses.set(driverId, atMs);
  }

  /** The driver has entered, just after a standstill began, that he goes on driving. */
  addStillDriving(driverId: number, atMs: number): void {
    this.add(driverId, { atMs, next: () => ON_DUTY_ID, isNoStop: true });
    this.lastStatuses.set(driverId, atMs);
  }

  lastStatusMs(driverId: number): number {
    return this.lastStatuses.get(driverId) ?? 0;
  }

  /** Driving, a yard move and personal conveyance belong to one truck, and end with a change. */
  addChangeOfTruck(driverId: number, atMs: number): void {
    this.add(driverId, {
      atMs,
      next: (former) => (former === PERSONAL_CONVEYANCE_ID ? OFF_DUTY_ID : endOfDriving(former)),
    });
  }

  /** A restart of the engine: 49 CFR 395, appendix A, 4.3.2.2.2. */
  addRestart(driverId: number, atMs: number): void {
    const next = (former: DutyStatusId) => {
      if (former === PERSONAL_CONVEYANCE_ID) return OFF_DUTY_ID;
      return former === YARD_MOVE_ID ? ON_DUTY_ID : former;
    };
    this.add(driverId, { atMs, next, isNoStop: true });
  }

  /** Somebody else goes on with the driver's truck. He may have entered since his last stop that he still drives. */
  addLossOfTruck(driverId: number, atMs: number): void {
    this.add(driverId, { atMs, next: (former) => (former === DRIVING_ID ? ON_DUTY_ID : former) });
  }

  /**
   * A driver who leaves his truck as soon as he has parked it is off duty, and so is one who has said that he still
   * drives. Any other keeps his status.
   */
  addLeaving(driverId: number, atMs: number): void {
    const parkedMs = this.tripsOf(driverId).at(-1)?.endMs ?? 0;
    const hasJustParked =
      atMs - parkedMs < STOP_MS + CLOCK_WITHIN_MS && !this.events.get(driverId)?.some((event) => event.atMs > parkedMs);
    const ended: readonly DutyStatusId[] = hasJustParked ? [ON_DUTY_ID, DRIVING_ID] : [DRIVING_ID];
    this.add(driverId, { atMs, next: (former) => (ended.includes(former) ? OFF_DUTY_ID : former) });
    this.addChangeOfTruck(driverId, atMs);
  }

  addTrip(trip: Trip): void {
    const { driverId, startMs, endMs } = trip;
    this.trips.push(trip);
    if (driverId === undefined) return;
    this.add(driverId, { atMs: startMs, next: (former) => (isWayOfDriving(former) ? former : DRIVING_ID) });
    this.add(driverId, { atMs: endMs, next: (former) => (former === DRIVING_ID ? ON_DUTY_ID : former) });
  }

  isStrangers(segment: TimeRange & { readonly vehicleId: number }): boolean {
    const trips = this.trips.filter((trip) => trip.vehicleId === segment.vehicleId && timeRangesOverlap(trip, segment));
    return trips.length > 0 && trips.every(({ driverId }) => driverId === undefined);
  }

  tripsOf(driverId: number): readonly Trip[] {
    return this.trips.filter((trip) => trip.driverId === driverId);
  }

  hasDriven(driverId: number, range: TimeRange): boolean {
    return this.tripsOf(driverId).some((trip) => timeRangesOverlap(trip, range));
  }

  addEdit(driverId: number, { startMs, endMs, dutyStatus }: Omit<Edit, 'driverId'>): void {
    this.edits = [...this.edits, { driverId, startMs, endMs, dutyStatus }];
  }

  addClaim(driverId: number, { startMs, endMs }: TimeRange): void {
    this.edits = [...this.edits, { driverId, startMs, endMs, dutyStatus: DRIVING_ID, isClaim: true }];
  }

  /** Two drivers may claim the same driving, one of them offline. It goes to one. */
  settleClaims(): void {
    const isHeld = ({ driverId, startMs, endMs }: Edit) =>
      isWayOfDriving(statusAt(logsInForceOf(driverId), (startMs + endMs) / 2));
    for (const claim of this.edits.filter(({ isClaim }) => isClaim)) {
      const rivals = this.edits.filter((edit) => edit.isClaim && timeRangesOverlap(edit, claim));
      if (new Set(rivals.map(({ driverId }) => driverId)).size < 2) continue;
      const losers = rivals.filter((rival) => !isHeld(rival));
      assert(losers.length === rivals.length - 1, `${rivals.length} have claimed the same, ${losers.length} in vain`);
      this.edits = this.edits.filter((edit) => !losers.includes(edit));
    }
  }

  /** Where a driver is asked about the same proposal again, his former answer has not counted. */
  addAnswer(driverId: number, edit: PendingCarrierEdit, accept: boolean): void {
    this.forgetAnswer(driverId, edit);
    const isWithdrawn = this.withdrawn.some((other) => other.driverId === driverId && isSameProposal(other, edit));
    if (!accept || isWithdrawn) return;
    const { startMs, endMs, pendingStatusCode: dutyStatus, notes: proposal } = edit;
    this.edits = [...this.edits, { driverId, startMs, endMs, dutyStatus, proposal }];
  }

  /** The office has withdrawn a proposal before the driver's answer arrived, if he has given one. */
  withdraw(driverId: number, edit: Proposed): void {
    this.forgetAnswer(driverId, edit);
    this.withdrawn.push({ ...edit, driverId });
  }

  private forgetAnswer(driverId: number, edit: Proposed): void {
    this.edits = this.edits.filter(
      (held) => held.driverId !== driverId || !isSameProposal({ ...held, notes: held.proposal ?? '' }, edit),
    );
  }

  check(driverId: number, untilMs: number): void {
    const hosLogs = logsInForceOf(driverId);
    const firstStatus = statusAt(hosLogs, this.sinceMs - 1);
    const events = (this.events.get(driverId) ?? []).toSorted((a, b) => a.atMs - b.atMs);
    const edits = this.edits.filter((edit) => edit.driverId === driverId);
    const edges = [...events.map(({ atMs }) => atMs), ...edits.flatMap(({ startMs, endMs }) => [startMs, endMs])];
    for (let atMs = this.sinceMs; atMs < untilMs; atMs += MILLISECONDS_IN_MINUTE / 2) {
      const isJustMeasured = this.trips.some(
        ({ startMs, endMs }) =>
          isWithin(atMs, startMs, MEASURED_WITHIN_MS) || isWithin(atMs, endMs, MEASURED_WITHIN_MS),
      );
      const isEdge = edges.some((edgeMs) => Math.abs(atMs - edgeMs) <= CLOCK_WITHIN_MS);
      if (isJustMeasured || isEdge || this.isShortHalt(driverId, atMs, events)) continue;
      const reckoned = events.reduce(
        (status, event) => (event.atMs <= atMs ? event.next(status) : status),
        firstStatus,
      );
      const expected = statusAfterEdits(
        reckoned,
        edits.filter((edit) => containsMs(edit, atMs)),
        reckoned === DRIVING_ID && this.tripsOf(driverId).some((trip) => containsMs(trip, atMs)),
      );
      const held = statusAt(hosLogs, atMs);
      assert(
        held === expected,
        `${driverId} is ${statusShort(held)} at ${new Date(atMs).toISOString().slice(11, 19)}, not ${statusShort(expected)}`,
      );
    }
  }

  /** Driving by a stranger is unassigned until somebody claims it. Driving by a driver is his own. */
  checkUnassigned(): void {
    for (const { driverId, vehicleId, startMs, endMs } of this.trips) {
      const middleMs = (startMs + endMs) / 2;
      if (endMs - startMs < MILLISECONDS_IN_MINUTE) continue;
      const isClaimed = this.edits.some((edit) => edit.isClaim && containsMs(edit, middleMs));
      const isUnassigned = unassignedSegmentsOf(vehicleId).some((segment) => containsMs(segment, middleMs));
      assert(
        isUnassigned === (driverId === undefined && !isClaimed),
        `What ${driverId ?? 'a stranger'} drove at ${new Date(middleMs).toISOString().slice(11, 19)} is ${isUnassigned ? 'unassigned' : 'assigned'}`,
      );
    }
  }

  /**
   * Whether the truck stands only for a moment. Nothing tells this from a traffic light, so the driving goes on until
   * the driver chooses a status, or leaves.
   */
  private isShortHalt(driverId: number, atMs: number, events: readonly Event[]): boolean {
    const last = this.trips.findLast((trip) => trip.driverId === driverId && trip.endMs <= atMs);
    if (!last || atMs - last.endMs > STOP_MS + MEASURED_WITHIN_MS) return false;
    const next = this.trips.find(({ vehicleId, startMs }) => vehicleId === last.vehicleId && startMs >= last.endMs);
    const isShort = next !== undefined && next.startMs - last.endMs < STOP_MS + MEASURED_WITHIN_MS;
    return isShort && !events.some((event) => !event.isNoStop && event.atMs > last.endMs && event.atMs <= atMs);
  }

  private add(driverId: number, event: Event): void {
    this.events.set(driverId, [...(this.events.get(driverId) ?? []), event]);
  }
}

/** An hourly mark of the device changes no status, and keeps that of its time when the log is edited. */
function logsInForceOf(driverId: number): readonly HosLog[] {
  return hoursOf(driverId).hosLogs.filter(isLogInForce);
}

/** Driving that the device has recorded may become another way of driving, and nothing else: 49 CFR 395.30(c)(2). */
function statusAfterEdits(reckoned: DutyStatusId, edits: readonly Edit[], wasDriven: boolean): DutyStatusId {
  let status = reckoned;
  let isRecorded = wasDriven;
  for (const { dutyStatus, isClaim = false } of edits) {
    if (!isRecorded || isWayOfDriving(dutyStatus)) status = dutyStatus;
    isRecorded ||= isClaim;
  }
  return status;
}

function isSameProposal(a: Proposed, b: Proposed): boolean {
  return a.notes === b.notes && timeRangesOverlap(a, b);
}

export function isWayOfDriving(status: DutyStatusId): boolean {
  return waysOfDriving.includes(status);
}

function endOfDriving(status: DutyStatusId): DutyStatusId {
  return isWayOfDriving(status) ? ON_DUTY_ID : status;
}

function isWithin(atMs: number, fromMs: number, byMs: number): boolean {
  return fromMs <= atMs && atMs <= fromMs + byMs;
}
