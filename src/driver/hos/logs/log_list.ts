/**
 * A driver's history is a list of entries in ascending time, each holding until the next. These operations look at a
 * window of such a list, and leave out what a reader of it doesn't need. They make new lists and change no entry.
 *
 * A virtual entry only marks an edge of a window or the start of a day.
 */

import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { countLeading } from '#core/values/lists.ts';
import { getDutyStatus } from '#design_system/duty_status/duty_status_entries.ts';
import { makeCommonHosLogEntry } from '#driver/hos/logs/hos_log_entry.ts';
import type { CommonHosLogEntry, HosLogEntryLocation } from '#driver/hos/logs/hos_log_types.ts';
import { asVirtual, isExplicit, isOfflineAutoDuty, isVirtual } from '#driver/hos/logs/log_type.ts';
import { getLocationString } from '#driver/hos/texts/log_location_texts.ts';
import { OFF_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { LOG_TYPE } from '#hos_rules/log_type_constants.ts';

type Entries = readonly CommonHosLogEntry[];

/**
 * The part of the list from the start to the end, or to now where that comes first, with an entry exactly at each edge.
 * Before a driver's first entry he was off duty. The window must not end before it starts.
 */
export function getRawLogsForTimeRange(
  entries: Entries,
  startMs: number,
  endMs: number,
  nowMs: number,
): CommonHosLogEntry[] {
  const windowEndMs = Math.min(endMs, nowMs);
  const inForceAtStart = countLeading(entries, ({ log_ms }) => log_ms <= startMs) - 1;
  const countUntilEnd = countLeading(entries, ({ log_ms }) => log_ms <= windowEndMs);
  const window = entries.slice(Math.max(0, inForceAtStart), countUntilEnd);
  const [first] = window;
  if (!first) return [offDutyEdge(startMs), offDutyEdge(windowEndMs)];

  if (first.log_ms < startMs) window[0] = edgeCopy(first, startMs);
  if (first.log_ms > startMs) window.unshift(offDutyEdge(startMs));
  const last = window.at(-1) ?? first;
  if (last.log_ms < windowEndMs) {
    window.push({ ...edgeCopy(last, windowEndMs), gpsDistanceMeters: 0, gpsDistanceIsComplete: true });
  }
  return window;
}

/** The window as the daily log shows it. */
export function getLogsForTimeRange(
  entries: Entries,
  startMs: number,
  endMs: number,
  nowMs: number,
): CommonHosLogEntry[] {
  return getFilteredLogs(getDedupedLogs(getRawLogsForTimeRange(entries, startMs, endMs, nowMs), true));
}

/** The same, but entries that differ only in how they came about are joined. */
export function getCollapsedLogsForTimeRange(
  entries: Entries,
  startMs: number,
  endMs: number,
  nowMs: number,
): CommonHosLogEntry[] {
  return getFilteredLogs(getCollapsedLogs(getRawLogsForTimeRange(entries, startMs, endMs, nowMs), true));
}

/** Without entries that repeat the status and the type of the one before. `keepLast` spares the last entry. */
export function getDedupedLogs(entries: Entries, keepLast: boolean): CommonHosLogEntry[] {
  return withoutRepetitions(
    entries,
    keepLast,
    (entry, kept) => entry.state === kept.state && entry.logType === kept.logType && !isVirtual(kept),
  );
}

/** Without entries that repeat the status and the remark of the one before. */
export function getCollapsedLogs(entries: Entries, keepLast: boolean): CommonHosLogEntry[] {
  return withoutRepetitions(
    entries,
    keepLast,
    (entry, kept) =>
      entry.state === kept.state &&
      entry.notes === kept.notes &&
      !isOfflineAutoDuty(kept) &&
      !isOfflineAutoDuty(entry) &&
      !isVirtual(kept),
  );
}

export function getFilteredLogs(entries: Entries): CommonHosLogEntry[] {
  return filterByState(filterByMinimumDuration(entries));
}

/** Without the inner entries that last less than a second. */
export function filterByMinimumDuration(entries: Entries): CommonHosLogEntry[] {
  return entries.filter((entry, i) => {
    const next = entries[i + 1];
    if (i === 0 || !next || isVirtual(next)) return true;
    return next.log_ms - entry.log_ms >= MILLISECONDS_IN_SECOND;
  });
}

/** Without the inner entries that go on with the same status and that the driver did not make. */
export function filterByState(entries: Entries): CommonHosLogEntry[] {
  return withoutRepetitions(entries, true, (entry, kept) => entry.state === kept.state && !isExplicit(entry));
}

export function withoutVirtualLogs(entries: Entries): CommonHosLogEntry[] {
  return entries.filter((entry) => !isVirtual(entry));
}

/** Milliseconds in each row of the log chart: off duty, sleeper berth, driving, on duty. */
export function getTimeInStates(entries: Entries, endMs: number, nowMs: number): [number, number, number, number] {
  const totals: [number, number, number, number] = [0, 0, 0, 0];
  entries.forEach((entry, i) => {
    const status = getDutyStatus(entry.state);
    const untilMs = entries[i + 1]?.log_ms ?? Math.min(endMs, nowMs);
    if (status) totals[status.chartRepresentationId] += untilMs - entry.log_ms;
  });
  return totals;
}

export function getStartFinishLocations(entries: Entries): {
  startLocation: HosLogEntryLocation | null;
  endLocation: HosLogEntryLocation | null;
} {
  const hasCity = ({ location }: CommonHosLogEntry) => Boolean(location.geolocation.city);
  return {
    startLocation: entries.find(hasCity)?.location ?? null,
    endLocation: entries.findLast(hasCity)?.location ?? null,
  };
}

export function getStartEndLocationStrings(entries: Entries): {
  startLocationString: string;
  endLocationString: string;
} {
  const { startLocation, endLocation } = getStartFinishLocations(entries);
  return {
    startLocationString: (startLocation && getLocationString(startLocation)) || '-',
    endLocationString: (endLocation && getLocationString(endLocation)) || '-',
  };
}

/**
 * Looks back from an entry for a run of the given states that lasted at least for the threshold, in whole minutes, and
 * gives the index of the run's last entry.
 */
export function findLastConsecutiveEnd(
  entries: Entries,
  states: readonly number[],
  thresholdMs: number,
  index: number,
): number | null {
  let runEnd: number | null = null;
  let runMs = 0;
  let untilMs = floorMinutes(entries[index]?.log_ms ?? 0);
  for (let i = index - 1; i >= 0; i -= 1) {
    const entry = entries[i] as CommonHosLogEntry;
    const startMs = floorMinutes(entry.log_ms);
    if (states.includes(entry.state)) {
      runEnd ??= i;
      runMs += untilMs - startMs;
      if (runMs >= thresholdMs) return runEnd;
    } else {
      runEnd = null;
      runMs = 0;
    }
    untilMs = startMs;
  }
  return null;
}

/** Always keeps the first entry; each later one is compared with the last that was kept. */
export function withoutRepetitions<Entry>(
  entries: readonly Entry[],
  keepLast: boolean,
  repeats: (entry: Entry, kept: Entry) => boolean,
): Entry[] {
  const kept: Entry[] = [];
  entries.forEach((entry, i) => {
    const lastKept = kept.at(-1);
    const isSpared = keepLast && i === entries.length - 1;
    if (!lastKept || isSpared || !repeats(entry, lastKept)) kept.push(entry);
  });
  return kept;
}

function offDutyEdge(log_ms: number): CommonHosLogEntry {
  return makeCommonHosLogEntry({ log_ms, state: OFF_DUTY_ID, logType: LOG_TYPE.VIRTUAL_DUTY_CHANGE });
}

/** What holds at the edge, without being the stored log itself. */
function edgeCopy(entry: CommonHosLogEntry, log_ms: number): CommonHosLogEntry {
  return {
    ...entry,
    log_ms,
    logType: asVirtual(entry),
    id: undefined,
    eventRecordOrigin: undefined,
    eventRecordStatus: undefined,
  };
}
