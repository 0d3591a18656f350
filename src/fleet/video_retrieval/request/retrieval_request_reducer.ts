/*
 * Holds what is typed into the vehicle search and the question of a request that is on its way,
 * and answers the steps of a request with commands. Asking for footage leaves the state alone and
 * starts the query command; a separate action records the question in sentQuestion. While that is
 * set, the verdict selector reports 'checking'. It is cleared when the mutation fails, when the
 * request is reported as requested, and on a change of organization or a sign-out. An action that
 * no guard matches gets the same state object back.
 */
import { guardMutationFailure, guardMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { mutations } from '#documents/operations.ts';
import {
  fleetSafetyVideoRetrievalRequest,
  fleetSafetyVideoRetrievalRequestBadInfo,
  fleetSafetyVideoRetrievalRequestGoodInfo,
  fleetSafetyVideoRetrievalRequestRequested,
  fleetSafetyVideoRetrievalRequestSent,
  fleetSafetyVideoRetrievalRequestVehicleSearchQuery,
} from '#fleet/video_retrieval/request/retrieval_request_actions.ts';
import {
  fleetSafetyVideoRetrievalArrivedCommand,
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
  if (fleetSafetyVideoRetrievalRequestVehicleSearchQuery.guard(action))
    return { ...state, searchQuery: action.payload };
  // The form's vehicle would stay chosen, unseen, and be asked for footage from within the other organization.
  if (globalChangeSelectedOrgId.guard(action))
    return withActions(withoutSent(state), globalClearForm('videoRetrievalRequest'));
  if (globalResetStateOnSignout.guard(action)) return withoutSent(state);
  if (fleetSafetyVideoRetrievalRequest.guard(action))
    return withSilentSideEffect(state, fleetSafetyVideoRetrievalQueryCommand);
  if (fleetSafetyVideoRetrievalRequestSent.guard(action)) return { ...state, sentQuestion: action.payload };
  // Success leaves sentQuestion in place, so the verdict stays at 'checking' until the requested
  // action clears it.
  if (guardMutationSuccess(requestFootage, action))
    return withSilentSideEffect(state, fleetSafetyVideoRetrievalArrivedCommand);
  // Only sentQuestion goes; the form isn't cleared here, so the same request can be tried again
  // from its entries.
  if (guardMutationFailure(requestFootage, action))
    return withSilentSideEffect(withoutSent(state), fleetSafetyVideoRetrievalFailedToastCommand);
  if (fleetSafetyVideoRetrievalRequestRequested.guard(action))
    return withSilentSideEffect(withoutSent(state), fleetSafetyVideoRetrievalRequestedToastCommand);
  if (fleetSafetyVideoRetrievalRequestGoodInfo.guard(action))
    return withSilentSideEffect(state, fleetSafetyVideoRetrievalGoodInfoToastCommand);
  if (fleetSafetyVideoRetrievalRequestBadInfo.guard(action))
    return withSilentSideEffect(state, fleetSafetyVideoRetrievalBadInfoToastCommand);
  return state;
}

function withoutSent(state: VideoRetrievalRequestState): VideoRetrievalRequestState {
  // With nothing to clear, the same object is returned, so the state doesn't count as changed. The
  // search text is kept in both cases.
  return state.sentQuestion ? { ...state, sentQuestion: undefined } : state;
}
