/**
 * What the drivers of a random day have really done, kept apart from the program's own rules: who drove which truck from when to
 * when, and which status each of them chose. The logs are held against it, minute by minute.
 */
import { strict as assert } from 'node:assert';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { statusShort } from '#design_system/duty_status/duty_status_entries.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  DRIVING_ID,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';
import { hoursOf } from '../../local/cloud/hours/driver_hours.ts';
import { statusAt } from '../../local/cloud/hours/log_lookups.ts';

/** What becomes of the status in which he was. */
interface Event {
  readonly atMs: number;
  readonly next: (former: DutyStatusId) => DutyStatusId;
}

export interface Trip {
  readonly driverId: number;
  readonly vehicleId: number;
  readonly startMs: number;
  readonly endMs: number;
}

/** The law's own: a standstill that is shorter is no stop. */
const STOP_MS = 5 * MILLISECONDS_IN_MINUTE;
/** The trucks are looked at every five seconds, and two looks make a start. */
const MEASURED_WITHIN_MS = 20 * MILLISECONDS_IN_SECOND;

const waysOfDriving: readonly DutyStatusId[] = [DRIVING_ID, YARD_MOVE_ID, PERSONAL_CONVEYANCE_ID];

export class RoadLedger {
  private readonly trips: Trip[] = [];
  private readonly events = new Map<number, Event[]>();
  private readonly lastStatuses = new Map<number, number>();
  private readonly sinceMs: number;

  constructor(sinceMs: number) {
    this.sinceMs = sinceMs;
  }

  addStatus(driverId: number, atMs: number, status: DutyStatusId): void {
    this.add(driverId, { atMs, next: () => status });
    this.lastStatuses.set(driverId, atMs);
  }

  lastStatusMs(driverId: number): number {
    return this.lastStatuses.get(driverId) ?? 0;
  }

  /** A way of driving belongs to one truck. */
  addChangeOfTruck(driverId: number, atMs: number): void {
    this.add(driverId, {
      atMs,
      next: (former) => (former === PERSONAL_CONVEYANCE_ID ? OFF_DUTY_ID : endOfDriving(former)),
    });
  }

  addTrip(trip: Trip): void {
    this.trips.push(trip);
    this.add(trip.driverId, { atMs: trip.startMs, next: (former) => (isWayOfDriving(former) ? former : DRIVING_ID) });
    this.add(trip.driverId, { atMs: trip.endMs, next: (former) => (former === DRIVING_ID ? ON_DUTY_ID : former) });
  }

  check(driverId: number, untilMs: number): void {
    const { hosLogs } = hoursOf(driverId);
    const firstStatus = statusAt(hosLogs, this.sinceMs - 1);
    const events = (this.events.get(driverId) ?? []).toSorted((a, b) => a.atMs - b.atMs);
    for (let atMs = this.sinceMs; atMs < untilMs; atMs += MILLISECONDS_IN_MINUTE / 2) {
      const isJustMeasured = this.trips.some(
        ({ startMs, endMs }) =>
          isWithin(atMs, startMs, MEASURED_WITHIN_MS) || isWithin(atMs, endMs, MEASURED_WITHIN_MS),
      );
      if (isJustMeasured || this.isShortHalt(driverId, atMs, events)) continue;
      const expected = events.reduce(
        (status, event) => (event.atMs <= atMs ? event.next(status) : status),
        firstStatus,
      );
      const held = statusAt(hosLogs, atMs);
      assert(
        held === expected,
        `${driverId} is ${statusShort(held)} at ${new Date(atMs).toISOString().slice(11, 19)}, not ${statusShort(expected)}`,
      );
    }
  }

  /** Nothing tells it from a traffic light, so his driving goes on: until he chooses a status, or leaves. */
  private isShortHalt(driverId: number, atMs: number, events: readonly Event[]): boolean {
    const last = this.trips.findLast((trip) => trip.driverId === driverId && trip.endMs <= atMs);
    if (!last || atMs - last.endMs > STOP_MS + MEASURED_WITHIN_MS) return false;
    const next = this.trips.find(({ vehicleId, startMs }) => vehicleId === last.vehicleId && startMs >= last.endMs);
    const isShort = next !== undefined && next.startMs - last.endMs < STOP_MS + MEASURED_WITHIN_MS;
    return isShort && !events.some((event) => event.atMs > last.endMs && event.atMs <= atMs);
  }

  private add(driverId: number, event: Event): void {
    this.events.set(driverId, [...(this.events.get(driverId) ?? []), event]);
  }
}

function isWayOfDriving(status: DutyStatusId): boolean {
  return waysOfDriving.includes(status);
}

function endOfDriving(status: DutyStatusId): DutyStatusId {
  return isWayOfDriving(status) ? ON_DUTY_ID : status;
}

function isWithin(atMs: number, fromMs: number, byMs: number): boolean {
  return fromMs <= atMs && atMs <= fromMs + byMs;
}
