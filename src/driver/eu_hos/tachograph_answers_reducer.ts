import type { Reducer } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { queries } from '#documents/operations.ts';
import type { TachographAnswersState } from '#driver/eu_hos/tachograph_answers_state.ts';
import { initialTachographAnswersState } from '#driver/eu_hos/tachograph_answers_state.ts';
import { guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import { isFiniteNumber, isRecord } from '#frame/persistence/restored_values.ts';

const tachographQueries = [
  queries.BrixDriverEuHosCurrentStatus,
  queries.BrixDriverLiveTachograph,
  queries.BrixDriverLiveTachographTimestamps,
  queries.BrixDriverLiveTachographDurations,
];

export const tachographAnswersReducer: Reducer<TachographAnswersState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialTachographAnswersState;
  if (globalLoaded.guard(action)) return restoreAnswers(action.payload.driverBackendTime);
  const answered = tachographQueries.find((query) => guardSubscribedUpdateAction(query, action));
  return answered ? { ...state, [answered.name]: action.meta.happenedAtMs } : state;
};

/** Of what they brought only the status is stored. It is as old as the backend's last answer to anything, or older. */
function restoreAnswers(storedTime: unknown): TachographAnswersState {
  const answeredAtMs = isRecord(storedTime) ? storedTime.answeredAtMs : undefined;
  return isFiniteNumber(answeredAtMs) ? { BrixDriverEuHosCurrentStatus: answeredAtMs } : initialTachographAnswersState;
}
