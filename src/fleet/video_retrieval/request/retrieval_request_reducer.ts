import { guardMutationFailure, guardMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { mutations } from '#documents/operations.ts';
import {
  fleetSafetyVideoRetrievalRequest,
  fleetSafetyVideoRetrievalRequestBadInfo,
  fleetSafetyVideoRetrievalRequestGoodInfo,
  fleetSafetyVideoRetrievalRequestRequested,
  fleetSafetyVideoRetrievalRequestVehicleSearchQuery,
} from '#fleet/video_retrieval/request/retrieval_request_actions.ts';
import {
  fleetSafetyVideoRetrievalBadInfoToastCommand,
  fleetSafetyVideoRetrievalFailedToastCommand,
  fleetSafetyVideoRetrievalGoodInfoToastCommand,
  fleetSafetyVideoRetrievalQueryCommand,
  fleetSafetyVideoRetrievalRequestedToastCommand,
} from '#fleet/video_retrieval/request/retrieval_request_commands.ts';
import type { VideoRetrievalRequestState } from '#fleet/video_retrieval/request/retrieval_request_state.ts';
import { globalClearForm } from '#frame/forms/forms_actions.ts';
import { globalChangeSelectedOrgId } from '#organizations/organizations_actions.ts';

const requestFootage = mutations.BrixFleetSafetyVideoRetrievalRequest;

export function fleetSafetyVideoRetrievalRequestReducer(
  state: VideoRetrievalRequestState,
  action: Action,
): ReducerResult<VideoRetrievalRequestState> {
  if (fleetSafetyVideoRetrievalRequestVehicleSearchQuery.guard(action)) return { searchQuery: action.payload };
  // Its vehicle would stay chosen, unseen, and be asked for footage from within the other organization.
  if (globalChangeSelectedOrgId.guard(action)) return withActions(state, globalClearForm('videoRetrievalRequest'));
  if (fleetSafetyVideoRetrievalRequest.guard(action))
    return withSilentSideEffect(state, fleetSafetyVideoRetrievalQueryCommand);
  if (guardMutationSuccess(requestFootage, action))
    return withActions(state, fleetSafetyVideoRetrievalRequestRequested());
  if (guardMutationFailure(requestFootage, action))
    return withSilentSideEffect(state, fleetSafetyVideoRetrievalFailedToastCommand);
  if (fleetSafetyVideoRetrievalRequestRequested.guard(action))
    return withSilentSideEffect(state, fleetSafetyVideoRetrievalRequestedToastCommand);
  if (fleetSafetyVideoRetrievalRequestGoodInfo.guard(action))
    return withSilentSideEffect(state, fleetSafetyVideoRetrievalGoodInfoToastCommand);
  if (fleetSafetyVideoRetrievalRequestBadInfo.guard(action))
    return withSilentSideEffect(state, fleetSafetyVideoRetrievalBadInfoToastCommand);
  return state;
}
