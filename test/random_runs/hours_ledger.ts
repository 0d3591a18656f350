/**
 * What the drivers of a random run have done, kept apart from the program's own log algebra: a status at an instant is the
 * last word said about that instant. The phone and the cloud are both held against it.
 */
import { strict as assert } from 'node:assert';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { containsMs, timeRangesOverlap } from '#core/time/time_ranges.ts';
import { statusShort } from '#design_system/duty_status/duty_status_entries.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import { isAutoDutyDrivingLog } from '#driver/hos/logs/log_type.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVING_ID, OFF_DUTY_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { hoursOf } from '#local/cloud/hours/driver_hours.ts';
import type { DriverHours } from '#local/cloud/hours/hours_types.ts';
import { logInForceAt, logsFrom, statusAt } from '#local/cloud/hours/log_lookups.ts';

export type Fact =
  | { readonly kind: 'status'; readonly atMs: number; readonly status: DutyStatusId; readonly remark?: string }
  /** An edit up to now has no end. */
  | { readonly kind: 'edit'; readonly startMs: number; readonly endMs: number; readonly status: DutyStatusId }
  | { readonly kind: 'leave'; readonly atMs: number }
  | { readonly kind: 'session'; readonly sessionUuid: string; readonly atMs: number }
  | { readonly kind: 'remark' | 'deletion'; readonly dayStartMs: number; readonly notes: string }
  | { readonly kind: 'certification'; readonly dayStartMs: number }
  | { readonly kind: 'claim' | 'withdrawal'; readonly atMs: number };

/** `uuid` names the queued change that carries it. */
export type Entry = Fact & { readonly driverId: number; readonly uuid: string; readonly madeAtMs: number };

export class HoursLedger {
  entries: readonly Entry[] = [];
  private readonly firstLogs: ReadonlyMap<number, readonly HosLog[]>;
  private readonly sinceMs: number;

  /** Nothing before `sinceMs` is compared: the phone holds only a month. */
  constructor(driverIds: readonly number[], sinceMs: number) {
    this.sinceMs = sinceMs;
    this.firstLogs = new Map(driverIds.map((id) => [id, logsFrom(hoursOf(id).hosLogs, sinceMs)]));
  }

  add(entry: Entry): void {
    this.entries = [...this.entries, entry];
  }

  /** Compares the statuses at every instant at which the logs or the ledger change, and so in every minute. */
  checkStatuses(holder: string, driverId: number, logs: readonly HosLog[]): void {
    const times = logs.map(({ logAtMs }) => logAtMs);
    assert.deepEqual(
      times,
      times.toSorted((a, b) => a - b),
      `${holder}: the logs of ${driverId} are out of order`,
    );
    const own = this.entriesOf(driverId);
    const first = this.firstLogs.get(driverId) ?? [];
    const instants = [
      ...times,
      ...first.map(({ logAtMs }) => logAtMs),
      ...own.flatMap((entry) =>
        'startMs' in entry ? [entry.startMs, entry.endMs] : 'atMs' in entry ? [entry.atMs] : [],
      ),
    ];
    for (const atMs of new Set(instants.filter((ms) => ms >= this.sinceMs && ms < Infinity))) {
      if (own.some((entry) => 'atMs' in entry && atMs !== entry.atMs && isDated(atMs, entry.atMs))) continue;
      const [held, expected] = [statusAt(logs, atMs), expectStatus(first, own, atMs)];
      assert(
        held === expected,
        `${holder}: ${driverId} is ${statusShort(held)} at ${new Date(atMs).toISOString()}, not ${statusShort(expected)}`,
      );
    }
  }

  /** Each change is there once, under its driver and no other. */
  checkCloud(): void {
    for (const driverId of this.firstLogs.keys()) {
      const hours = hoursOf(driverId);
      this.checkStatuses('The cloud', driverId, hours.hosLogs);
      for (const [index, entry] of this.entries.entries()) {
        const later = this.entries.slice(index + 1).filter((other) => other.driverId === entry.driverId);
        const count = countIn(hours, entry);
        const expected = entry.driverId === driverId ? expectCount(entry, later) : 0;
        const isOwnBusiness = entry.driverId === driverId || entry.kind !== 'certification';
        if (count === undefined || expected === undefined || !isOwnBusiness) continue;
        assert(count === expected, `The hours of ${driverId} hold this ${count} times: ${JSON.stringify(entry)}`);
      }
      for (const [index, { endMs, sessionUuid }] of hours.sessions.entries()) {
        const nextStartMs = hours.sessions[index + 1]?.startMs ?? Infinity;
        assert((endMs || Infinity) <= nextStartMs, `${driverId} is in another vehicle during ${sessionUuid}`);
      }
    }
  }

  private entriesOf(driverId: number): readonly Entry[] {
    return this.entries.filter((entry) => entry.driverId === driverId);
  }
}

function expectStatus(firstLogs: readonly HosLog[], entries: readonly Entry[], atMs: number): DutyStatusId {
  const first = logInForceAt(firstLogs, atMs);
  const isRecordedDriving =
    first?.dutyStatus === DRIVING_ID && isAutoDutyDrivingLog({ state: DRIVING_ID, logType: first.logType });
  return entries.reduce<DutyStatusId>((status, entry) => {
    if (entry.kind === 'status' && entry.atMs <= atMs) return entry.status;
    if (entry.kind === 'leave' && entry.atMs <= atMs) return status === DRIVING_ID ? OFF_DUTY_ID : status;
    // Nobody drives on in a truck that he has left for another.
    if (entry.kind === 'session' && entry.atMs <= atMs) return status === DRIVING_ID ? ON_DUTY_ID : status;
    return entry.kind === 'edit' && containsMs(entry, atMs) && !isRecordedDriving ? entry.status : status;
  }, first?.dutyStatus ?? OFF_DUTY_ID);
}

/** The phone measures its clock over the network, and may be a little ahead. The cloud lets nothing begin in the future. */
function isDated(heldMs: number, madeMs: number): boolean {
  return madeMs - MILLISECONDS_IN_SECOND < heldMs && heldMs <= madeMs;
}

/** How often the cloud's hours hold this entry. Undefined for one that leaves no mark of its own. */
function countIn(hours: DriverHours, entry: Entry): number | undefined {
  switch (entry.kind) {
    case 'status':
      return entry.remark
        ? hours.hosLogs.filter((log) => isDated(log.logAtMs, entry.atMs) && log.annotation === entry.remark).length
        : undefined;
    case 'session':
      return hours.sessions.filter(
        ({ sessionUuid, startMs }) => sessionUuid === entry.sessionUuid && isDated(startMs, entry.atMs),
      ).length;
    case 'remark':
      return hours.hosCharts.flatMap(({ remarks }) => remarks).filter(({ notes }) => notes === entry.notes).length;
    case 'certification':
      return hours.hosCharts.filter(({ startMs, submitted }) => startMs === entry.dayStartMs && submitted).length;
    case 'claim':
      return hours.exemptionClaimEvents.filter((claim) => claim.appliesAtMs === entry.atMs && !claim.clientDeletedAtMs)
        .length;
    default:
      return undefined;
  }
}

/** How often the hours should hold this entry. Undefined where a later change may have left it there or not. */
function expectCount(entry: Entry, later: readonly Entry[]): number | undefined {
  switch (entry.kind) {
    case 'status': {
      const covers = (other: Entry) =>
        other.kind === 'edit'
          ? containsMs(other, entry.atMs, true)
          : other.kind === 'status' && other.atMs === entry.atMs;
      return later.some(covers) ? undefined : 1;
    }
    case 'remark':
      return later.some((other) => other.kind === 'deletion' && other.notes === entry.notes) ? 0 : 1;
    case 'claim':
      return later.some((other) => other.kind === 'withdrawal' && other.atMs === entry.atMs) ? 0 : 1;
    case 'certification': {
      const day = { startMs: entry.dayStartMs, endMs: entry.dayStartMs + MILLISECONDS_IN_DAY };
      const last = later.findLast((other) =>
        other.kind === 'edit'
          ? timeRangesOverlap(other, day)
          : 'dayStartMs' in other && other.dayStartMs === day.startMs,
      );
      if (!last) return 1;
      return last.kind === 'remark' ? 0 : undefined;
    }
    default:
      return 1;
  }
}
