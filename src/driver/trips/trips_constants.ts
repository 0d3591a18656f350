import { MILLISECONDS_IN_WEEK } from '#core/time_constants.ts';

/** How far back the trip log reaches. */
export const TRIPS_DURATION_VIEW_MS = MILLISECONDS_IN_WEEK;
