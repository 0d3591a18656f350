/**
 * Tachographs are heard through the backend alone, and record on without it. A live query isn't answered again while nothing
 * changes, and its last answer stays after its page was left: so these are asked again each minute while somebody reads
 * them, and what they say holds for the minute of their own last answer.
 */

import { createSelector, selectState } from '#core/store/selectors.ts';
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TachographQuery } from '#driver/eu_hos/tachograph_answers_state.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';

const LONGEST_SILENCE_MS = 3 * MILLISECONDS_IN_MINUTE;

export const selectDriverTachographAnswers = createSelector(
  'selectDriverTachographAnswers',
  selectState,
  (state) => state.driverTachographAnswers,
);

/** The minute of the query's last answer. Nothing while that is as good as now. */
function selectLastHeardMs(name: string, query: TachographQuery) {
  return createSelector(
    name,
    selectGlobalNowMsWithMinutesPrecision,
    selectDriverTachographAnswers,
    (nowMs, { [query]: answeredAtMs = nowMs }) =>
      nowMs - answeredAtMs > LONGEST_SILENCE_MS ? floorMinutes(answeredAtMs) : undefined,
  );
}

/** Of what the page about the live tachograph shows. */
export const selectDriverTachographLastHeardMs = selectLastHeardMs(
  'selectDriverTachographLastHeardMs',
  'BrixDriverLiveTachograph',
);

export const selectDriverTachographStatusLastHeardMs = selectLastHeardMs(
  'selectDriverTachographStatusLastHeardMs',
  'BrixDriverEuHosCurrentStatus',
);

/** Up to when what that page shows can be counted on. */
export const selectDriverTachographNowMs = createSelector(
  'selectDriverTachographNowMs',
  selectDriverTachographLastHeardMs,
  selectGlobalNowMsWithMinutesPrecision,
  (lastHeardMs, nowMs) => lastHeardMs ?? nowMs,
);

/** Whether the query was answered in the same minutes as the others on the page: else it tells of another stretch. */
export function selectIsAnswerOfThatTime(name: string, query: TachographQuery) {
  return createSelector(
    name,
    selectDriverTachographNowMs,
    selectDriverTachographAnswers,
    (nowMs, { [query]: answeredAtMs = nowMs }) => Math.abs(nowMs - answeredAtMs) <= LONGEST_SILENCE_MS,
  );
}
