import { SEPT_29_2020_12AM_EDT } from '#core/time/time_constants.ts';

/**
 * The revised federal rules hold from here on (85 FR 33396). Each table keeps beside its rows what they were before.
 */
export const REVISED_RULES_FROM_MS = SEPT_29_2020_12AM_EDT;
