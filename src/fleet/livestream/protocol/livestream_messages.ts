/** What travels beside a livestream's pictures: on the channel "CONTROL" both ways, on "METADATA" from the dashcam. */

import { DashcamTrack } from '#fleet/livestream/protocol/hub_enumeration_constants.ts';
import { VideoInfo } from '#fleet/livestream/protocol/hub_messages.ts';
import { makeMessageType } from '#fleet/livestream/protocol/message_type.ts';

export const PauseStream = makeMessageType({ track: [1, DashcamTrack] });
export const ResumeStream = makeMessageType({ track: [1, DashcamTrack] });
export const UpdateTrackOptions = makeMessageType({ track: [1, DashcamTrack], videoInfo: [2, VideoInfo] });
/**
 * Has no content, but its presence counts: inside a request it is written as key 34 and length 0.
 */
export const Goodbye = makeMessageType({});

/**
 * The four kinds of request share the oneof `req`: verification refuses a request that sets two of
 * them, and reading `req` gives the name of the one that is set.
 */
export const ControlRequest = makeMessageType({
  requestId: [1, 'sint64'],
  pauseStream: [2, PauseStream, { oneof: 'req' }],
  resumeStream: [3, ResumeStream, { oneof: 'req' }],
  goodbye: [4, Goodbye, { oneof: 'req' }],
  updateTrackOptions: [5, UpdateTrackOptions, { oneof: 'req' }],
});

/**
 * An `ok` that was not sent reads as false, so the client takes such a response for a failure.
 */
export const ControlResponse = makeMessageType({ requestId: [1, 'sint64'], ok: [2, 'bool'] });

/**
 * One type serves both directions: the client fills `requests` and reads `responses`.
 */
export const ControlMessage = makeMessageType({
  requests: [1, ControlRequest, 'repeated'],
  responses: [2, ControlResponse, 'repeated'],
});

export const QuotaUsage = makeMessageType({
  secondsLivestreamedThisMonth: [1, 'uint64'],
  currentViewers: [2, 'uint32'],
});
export const Gps = makeMessageType({ speedMilliKnot: [1, 'uint32'], utcMs: [2, 'uint64'] });
export const MetadataMessage = makeMessageType({ quotaUsage: [1, QuotaUsage], gps: [2, Gps] });
