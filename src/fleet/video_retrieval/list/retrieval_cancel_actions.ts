import { makeSimpleActionCreator } from '#core/store/actions.ts';

/** Takes the request's `eventId`. */
export const fleetSafetyVideoRetrievalCancelRequest = makeSimpleActionCreator<number>(
  'FLEET_SAFETY_VIDEO_RETRIEVAL_CANCEL_REQUEST',
);
