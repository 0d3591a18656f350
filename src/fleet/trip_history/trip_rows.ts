/** From trips to the timeline. */

import { startOfDayMs } from '#core/time/date_time.ts';
import { formatDuration } from '#core/time/time_arithmetic.ts';
import { TimelineColor, TimelineIcon } from '#fleet/map/replay/timeline_constants.ts';
import type { ListedTripHistoryRow, TripEntry, TripHistoryLogRow } from '#fleet/trip_history/trip_history_types.ts';
import { translate } from '#localization/translate.ts';

/** The trips come oldest first, the rows newest first. */
export function makeTripHistoryRows(trips: readonly TripEntry[], language: string): readonly TripHistoryLogRow[] {
  // Each trip gives its rows oldest first, as departure, drive and stop, and the reversal at the
  // end turns trips and rows around together. The oldest trip gets a departure whatever its
  // startsAtPrevEnd says, as no stop comes before it.
  return trips
    .flatMap((trip, index) => [
      ...(index === 0 || !trip.startsAtPrevEnd ? [makeDepartureRow(trip, index === 0, language)] : []),
      ...(trip.ongoing
        ? [makeOngoingDriveRow(trip, language)]
        : [makeDriveRow(trip, language), makeStopRow(trip, trips[index + 1], language)]),
    ])
    .reverse();
}

/**
 * The line leads down to the next older row. The first trip has none below it, hence null; a later
 * departure follows a gap, hence the neutral color.
 */
function makeDepartureRow(trip: TripEntry, isFirst: boolean, language: string): TripHistoryLogRow {
  return {
    ...crewOf(trip),
    header: translate(language, 'fleet-trip-history-departed-from', { location: trip.start.name }),
    dashcamEvent: trip.dashcamEvents[0],
    startMs: trip.start.time,
    endMs: null,
    timelineColor: isFirst ? null : TimelineColor.neutral,
    timelineIcon: TimelineIcon.dot,
  };
}

/**
 * Takes the latest still, where a finished drive takes the middle one.
 */
function makeOngoingDriveRow(trip: TripEntry, language: string): TripHistoryLogRow {
  return {
    ...crewOf(trip),
    header: translate(language, 'reusable-verb-driving'),
    dashcamEvent: trip.dashcamEvents.at(-1),
    startMs: trip.start.time,
    endMs: null,
    timelineColor: TimelineColor.black,
    timelineIcon: TimelineIcon.arrow,
  };
}

/**
 * The still is the middle one, the later of two middles when their number is even: of four it is
 * index 2, of one index 0. Without stills the index finds nothing and the field is undefined.
 */
function makeDriveRow(trip: TripEntry, language: string): TripHistoryLogRow {
  const { start, end, dashcamEvents } = trip;
  return {
    ...crewOf(trip),
    header: translate(language, 'fleet-trip-history-drove-for', {
      timeDuration: formatDuration(end.time - start.time, '1m'),
    }),
    dashcamEvent: dashcamEvents[Math.floor(dashcamEvents.length / 2)],
    startMs: start.time,
    endMs: end.time,
    timelineColor: TimelineColor.black,
    timelineIcon: TimelineIcon.vehicle,
  };
}

/**
 * A stop lasts until the next trip starts, also when that trip begins elsewhere after a gap. After
 * the newest trip there is no next one, so the end is null.
 */
function makeStopRow(trip: TripEntry, nextTrip: TripEntry | undefined, language: string): TripHistoryLogRow {
  return {
    ...crewOf(trip),
    header: translate(language, 'fleet-trip-history-stopped-at', { location: trip.end.name }),
    dashcamEvent: trip.dashcamEvents.at(-1),
    startMs: trip.end.time,
    endMs: nextTrip?.start.time ?? null,
    timelineColor: TimelineColor.black,
    timelineIcon: TimelineIcon.dot,
  };
}

/**
 * Copies just these four fields, so that the rest of the trip stays out of the row.
 */
function crewOf({ driver, codrivers, tractor, trailers }: TripEntry) {
  return { driver, codrivers, tractor, trailers };
}

export interface TripHistoryDay {
  /** Of its newest row. */
  readonly startMs: number;
  readonly data: readonly ListedTripHistoryRow[];
}

/** By the day on which a row begins, in the phone's zone. The line runs on from one day to the next. */
export function groupRowsByDay(rows: readonly TripHistoryLogRow[]): readonly TripHistoryDay[] {
  const days: { readonly startMs: number; readonly data: ListedTripHistoryRow[] }[] = [];
  for (const [index, row] of rows.entries()) {
    // Looks up the row above in the whole list, not in the day, so the first row of an older day
    // still gets its color. Only the newest row has undefined here.
    const listed = { ...row, prevTimelineColor: rows[index - 1]?.timelineColor };
    const day = days.at(-1);
    // Compares with the latest day alone, so the rows must come sorted by start; otherwise one
    // date could appear as two days. A drive from 23:00 to 0:05 goes by its 23:00.
    if (day && startOfDayMs(day.startMs) === startOfDayMs(row.startMs)) day.data.push(listed);
    else days.push({ startMs: row.startMs, data: [listed] });
  }
  return days;
}
