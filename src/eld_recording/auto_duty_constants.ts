import { METERS_PER_KILOMETER } from '#core/distances/distance_constants.ts';
import { MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';

// "A" is 49 CFR part 395, subpart B, appendix A.

/** A 4.3.1.2 */
export const MOVING_FROM_MPH = 5;
/** A satellite's speed is never quite 0. */
export const STANDING_BELOW_MPH = 0.5;
/** A 4.3.1.2 */
export const STANDSTILL_MS = 3 * MILLISECONDS_IN_SECOND;
/** A 4.4.1.2: a traffic light doesn't end driving. */
export const STOP_MS = 5 * MILLISECONDS_IN_MINUTE;
/** Gateways speak every few seconds: a phone that hears nothing for this long is out of their reach. */
export const LINK_LOST_MS = MILLISECONDS_IN_MINUTE;

/** A 4.5.1.2 */
export const INTERMEDIATE_LOG_AFTER_MS = MILLISECONDS_IN_HOUR;

// The limits of Canada's technical standard for logging devices.
export const YARD_MOVE_MAX_KMH = 32;
export const PERSONAL_CONVEYANCE_MAX_METERS = 75 * METERS_PER_KILOMETER;
