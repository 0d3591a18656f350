/*
 * Provides two sample rows of a trip history, a finished drive and a departure built from it, for
 * the mocks of the list and the row.
 */
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import roadAtDusk from '#design_system/images/road_at_dusk.webp';
import roadByDay from '#design_system/images/road_by_day.webp';
import { TimelineColor, TimelineIcon } from '#fleet/map/replay/timeline_constants.ts';
import type { TripHistoryLogRow } from '#fleet/trip_history/trip_history_types.ts';

const startMs = Date.UTC(2024, 5, 3, 12);

/**
 * The end lies 65 minutes after the start, at 13:05 UTC, to agree with the header.
 */
export const mockDriveRow: TripHistoryLogRow = {
  header: 'Drove for 1h 5m',
  startMs,
  endMs: startMs + 65 * MILLISECONDS_IN_MINUTE,
  timelineColor: TimelineColor.black,
  timelineIcon: TimelineIcon.vehicle,
  dashcamEvent: { triggerTime: startMs, forwardStillUrl: roadByDay, driverStillUrl: roadAtDusk },
  driver: { id: 1, name: 'Maria Alvarez' },
  codrivers: [],
  tractor: null,
  trailers: [{ name: 'Trailer 201' }],
};

/**
 * Keeps the drive's start, driver, trailer and stills. Without an end it shows no elapsed time,
 * and without a color no line below its dot.
 */
export const mockDepartureRow: TripHistoryLogRow = {
  ...mockDriveRow,
  header: 'Departed from Joliet, IL',
  endMs: null,
  timelineColor: null,
  timelineIcon: TimelineIcon.dot,
};
