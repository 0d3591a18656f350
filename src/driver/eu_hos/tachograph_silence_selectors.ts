/**
 * Tachographs are heard through the backend alone, and record on without it. A live query isn't answered again while nothing
 * changes, and its last answer stays after its page was left: so these are asked again each minute while somebody reads
 * them, and what they say holds for the minute of their own last answer.
 */

import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { HeardEuHosStatus, TachographQuery } from '#driver/eu_hos/tachograph_answers_state.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';

const LONGEST_SILENCE_MS = 3 * MILLISECONDS_IN_MINUTE;

export const selectDriverTachographAnswers = createSelector(
  'selectDriverTachographAnswers',
  selectState,
  (state) => state.driverTachographAnswers,
);

export const selectDriverPersistableTachographAnswers = createSelector(
  'selectDriverPersistableTachographAnswers',
  selectDriverTachographAnswers,
  ({ statuses }) => ({ statuses }),
);

/** The driver's status as the phone last heard it, or as he has set it himself. */
export const selectDriverHeardEuHosStatus = createSelector(
  'selectDriverHeardEuHosStatus',
  selectDriverTachographAnswers,
  selectDriverCurrentDriverId,
  ({ statuses }, driverId): HeardEuHosStatus | undefined => (driverId ? statuses[driverId] : undefined),
);

/** The minute of the last answer. Undefined while that is as good as now. */
function findLastHeardMs(nowMs: number, answeredAtMs = nowMs): number | undefined {
  return nowMs - answeredAtMs > LONGEST_SILENCE_MS ? floorMinutes(answeredAtMs) : undefined;
}

/** When the phone last heard what the page about the live tachograph shows. */
export const selectDriverTachographLastHeardMs = createSelector(
  'selectDriverTachographLastHeardMs',
  selectGlobalNowMsWithMinutesPrecision,
  selectDriverTachographAnswers,
  (nowMs, answers) => findLastHeardMs(nowMs, answers.BrixDriverLiveTachograph),
);

/** Right after an update the phone may hold a status, and not yet when it was heard: at its beginning at least. */
export const selectDriverTachographStatusLastHeardMs = createSelector(
  'selectDriverTachographStatusLastHeardMs',
  selectGlobalNowMsWithMinutesPrecision,
  selectDriverHeardEuHosStatus,
  (state: RootState) => state.driverEuHosStatus?.setAtMs,
  (nowMs, heard, setAtMs) => findLastHeardMs(nowMs, heard?.heardAtMs ?? setAtMs),
);

/** The instant up to which the page about the live tachograph can be counted on. */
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
