import { formatDateTime, wallClockAt, wallClockHourMs } from '#core/time/date_time.ts';

export type CivilDateLoopOrder = 'ASC' | 'DESC';

/** A calendar day without a time zone. It becomes instants only when a zone, and the hour at which a day starts, is named. */
export class CivilDate {
  readonly year: number;
  /** 1 to 12. */
  readonly month: number;
  readonly day: number;
  readonly utcDateStartMs: number;

  constructor(year: number, month: number, day: number) {
    this.year = year;
    this.month = month;
    this.day = day;
    this.utcDateStartMs = dateStartMsInUtc(year, month, day);
  }

  format(pattern: string): string {
    return formatDateTime(this.utcDateStartMs, pattern, 'UTC');
  }

  /** "2020/9/29": the key under which records of a day are kept. */
  hashCode(): string {
    return `${this.year}/${this.month}/${this.day}`;
  }

  equals(other: CivilDate): boolean {
    return this.hashCode() === other.hashCode();
  }

  addDays(days: number): CivilDate {
    // Without the date library: the hours page walks through six months of days.
    const moved = new Date(dateStartMsInUtc(this.year, this.month, this.day + days));
    return new CivilDate(moved.getUTCFullYear(), moved.getUTCMonth() + 1, moved.getUTCDate());
  }

  dayStartMs(timezone: string | null | undefined, hour = 0): number {
    return wallClockHourMs(this, hour, timezone);
  }

  /** The start of the following day, which no longer belongs to this one: 23, 24 or 25 hours after its start. */
  dayEndMs(timezone: string | null | undefined, hour = 0): number {
    return this.addDays(1).dayStartMs(timezone, hour);
  }
}

export function dateStartMsInUtc(year: number, month: number, day: number): number {
  return Date.UTC(year, month - 1, day);
}

/** The date that a calendar in the zone shows at the instant, moved by whole days. */
export function newCivilDateFromTime(ms: number, timezone: string | null | undefined, addDays = 0): CivilDate {
  const { year, month, day } = wallClockAt(ms, timezone);
  return new CivilDate(year, month, day).addDays(addDays);
}

/** Visits every date from `first` to `last`, both included; "DESC" starts with `last`. */
export function forEachCivilDateInRange(
  first: CivilDate,
  last: CivilDate,
  order: CivilDateLoopOrder | undefined,
  visit: (date: CivilDate) => void,
): void {
  if (order === 'DESC') {
    for (let date = last; date.utcDateStartMs >= first.utcDateStartMs; date = date.addDays(-1)) visit(date);
  } else if (order === undefined || order === 'ASC') {
    for (let date = first; date.utcDateStartMs <= last.utcDateStartMs; date = date.addDays(1)) visit(date);
  }
}
