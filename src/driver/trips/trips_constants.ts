import { MILLISECONDS_IN_DAY } from '#core/time/time_constants.ts';

/** A trip is pending while its purpose is unset, and reviewed with any other. */
export const TripPurpose = { unset: 0, personal: 1, work: 2, commute: 3 } as const;
export type TripPurpose = (typeof TripPurpose)[keyof typeof TripPurpose];

/** How far back the trip log reaches. */
export const TRIPS_DURATION_VIEW_DAYS = 7;
export const TRIPS_DURATION_VIEW_MS = TRIPS_DURATION_VIEW_DAYS * MILLISECONDS_IN_DAY;
/** Of a mileage report for which no dates are picked. */
export const TRIPS_DURATION_EXPORT = 30 * MILLISECONDS_IN_DAY;

export const TripMapSize = { sm: 0, lg: 1 } as const;
export type TripMapSize = (typeof TripMapSize)[keyof typeof TripMapSize];
