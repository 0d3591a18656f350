import type { ResultOf } from '#documents/operations.ts';
import type { TimelineColor, TimelineIcon } from '#fleet/map/replay/timeline_constants.ts';

type TripHistoryDevice = NonNullable<ResultOf<'BrixFleetVehicleTripHistory'>['device']>;

export type TripEntry = NonNullable<TripHistoryDevice['vehicleActivityReport']>['tripEntries'][number];

/** One line of the timeline: a departure, a drive or a stop. */
export interface TripHistoryLogRow extends Pick<TripEntry, 'driver' | 'codrivers' | 'tractor' | 'trailers'> {
  readonly header: string;
  readonly dashcamEvent?: TripEntry['dashcamEvents'][number] | undefined;
  readonly startMs: number;
  /** Null for a departure, and for a drive or stop that still goes on. */
  readonly endMs: number | null;
  /** Of the line down to the next older row. */
  readonly timelineColor: TimelineColor | null;
  readonly timelineIcon: TimelineIcon;
}

export interface ListedTripHistoryRow extends TripHistoryLogRow {
  /** Of the line that comes from the row above. */
  readonly prevTimelineColor?: TimelineColor | null | undefined;
}
