import { globalMutate } from '#connection/mutations/mutation_actions.ts';
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withActions } from '#core/store/commands.ts';
import { deviceRandom } from '#device/system/random.ts';
import { mutations } from '#documents/operations.ts';
import { fleetSafetyVideoRetrievalCancelRequest } from '#fleet/video_retrieval/list/retrieval_cancel_actions.ts';
import type { VideoRetrievalRequestCancelState } from '#fleet/video_retrieval/list/retrieval_cancel_state.ts';

export function fleetSafetyVideoRetrievalRequestCancelReducer(
  state: VideoRetrievalRequestCancelState,
  action: Action,
): ReducerResult<VideoRetrievalRequestCancelState> {
  if (!fleetSafetyVideoRetrievalCancelRequest.guard(action)) return state;
  const { name } = mutations.BrixFleetCancelVideoRetrieval;
  return withActions(state, globalMutate(name, { id: action.payload }, deviceRandom.current.uuid()));
}
