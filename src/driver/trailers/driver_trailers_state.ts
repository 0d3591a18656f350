import type { DriverTrailerResult } from '#driver/trailers/driver_trailers_types.ts';

export interface DriverTrailersState {
  /** The backend has more trailers than it sent. */
  readonly isTruncated: boolean;
  /** The text for which the backend made these results. */
  readonly searchTerm: string;
  /** Search hits, the driver's own trailers and those of his route in one list, in the backend's order. */
  readonly results: readonly DriverTrailerResult[];
}

export const initialDriverTrailersState: DriverTrailersState = { isTruncated: true, searchTerm: '', results: [] };
