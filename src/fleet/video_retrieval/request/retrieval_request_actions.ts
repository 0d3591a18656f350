import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { VariablesOf } from '#documents/operations.ts';
import type { RetrievalQuestion } from '#fleet/video_retrieval/request/retrieval_request_state.ts';

/** Sends what the form holds at this moment. The form is cleared once it has arrived. */
export const fleetSafetyVideoRetrievalRequest = makePayloadlessActionCreator('FLEET_SAFETY_VIDEO_RETRIEVAL_REQUEST');

export const fleetSafetyVideoRetrievalRequestVehicleSearchQuery = makeSimpleActionCreator<string>(
  'FLEET_SAFETY_VIDEO_RETRIEVAL_REQUEST_VEHICLE_SEARCH_QUERY',
);

export const fleetSafetyVideoRetrievalRequestSent = makeSimpleActionCreator<RetrievalQuestion>(
  'FLEET_SAFETY_VIDEO_RETRIEVAL_REQUEST_SENT',
);

/** The footage of that time has been asked for already. */
export const fleetSafetyVideoRetrievalRequestGoodInfo = makePayloadlessActionCreator(
  'FLEET_SAFETY_VIDEO_RETRIEVAL_REQUEST_GOOD_INFO',
);

/** There is no footage of that time. */
export const fleetSafetyVideoRetrievalRequestBadInfo = makePayloadlessActionCreator(
  'FLEET_SAFETY_VIDEO_RETRIEVAL_REQUEST_BAD_INFO',
);

/** The server has taken the request. */
export const fleetSafetyVideoRetrievalRequestRequested = makePayloadlessActionCreator(
  'FLEET_SAFETY_VIDEO_RETRIEVAL_REQUEST_REQUESTED',
);

/** For analytics. */
export const fleetSafetyVideoRequestSubmitted = makeSimpleActionCreator<
  VariablesOf<'BrixFleetSafetyVideoRetrievalRequest'>
>('FLEET_SAFETY_VIDEO_REQUEST_SUBMITTED');
