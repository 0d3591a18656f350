import { createSelector } from '#core/store/selectors.ts';
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import {
  selectGlobalBackendAnsweredAtMs,
  selectGlobalNowMsWithMinutesPrecision,
} from '#frame/clocks/heartbeat_selectors.ts';

/** The phone asks the backend for its time once a minute. */
const LONGEST_SILENCE_MS = 3 * MILLISECONDS_IN_MINUTE;

/**
 * Tachographs are heard through the backend alone, and record on without it: so what is known of one holds for that minute.
 * Nothing while the backend answers.
 */
export const selectDriverTachographLastHeardMs = createSelector(
  'selectDriverTachographLastHeardMs',
  selectGlobalNowMsWithMinutesPrecision,
  selectGlobalBackendAnsweredAtMs,
  (nowMs, answeredAtMs = nowMs) => (nowMs - answeredAtMs > LONGEST_SILENCE_MS ? floorMinutes(answeredAtMs) : undefined),
);

/** Up to when what is known of a tachograph can be counted on. */
export const selectDriverTachographNowMs = createSelector(
  'selectDriverTachographNowMs',
  selectDriverTachographLastHeardMs,
  selectGlobalNowMsWithMinutesPrecision,
  (lastHeardMs, nowMs) => lastHeardMs ?? nowMs,
);
