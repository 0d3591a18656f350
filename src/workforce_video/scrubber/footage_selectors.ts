/** What is known of the current stream's recording around the time that is watched, and what is asked for to know it. */

import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { containsMs } from '#core/time/time_ranges.ts';
import { deepEquals } from '#core/values/deep_equality.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';
import { isAnswerFor, selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';
import { selectWorkforceVideoCurrentOrgId } from '#organizations/organizations_selectors.ts';
import { selectWorkforceVideoFeatures } from '#workforce_video/features/features_selectors.ts';
import { selectWorkforceVideoCurrentStream } from '#workforce_video/routes/route_selectors.ts';
import { isEventType, SCRUBBER_EVENT_TYPES } from '#workforce_video/streams/detection_constants.ts';
import { selectWorkforceVideoOriginalOrSeamlessTimeMs } from '#workforce_video/streams/seamless/seamless_selectors.ts';
import { isHistorical } from '#workforce_video/streams/stream_times.ts';
import {
  selectWorkforceVideoActiveTimeRangeOption,
  selectWorkforceVideoScrubberStreamId,
  selectWorkforceVideoScrubberTime,
} from '#workforce_video/streams/streams_selectors.ts';
import type { FootagePeriod, ScrubberEvent, WorkforceVideoStillUrl } from '#workforce_video/streams/streams_types.ts';
import type { TimedStill } from '#workforce_video/streams/vision_server_urls.ts';
import { chooseStillUrl, makeStreamStillUrl } from '#workforce_video/streams/vision_server_urls.ts';

/** The gateway reports its newest footage late, so a gap that has only just begun may be none. */
const FRESH_GAP_MS = 90 * MILLISECONDS_IN_SECOND;

/**
 * While live, the anchor moves once a minute and not with each tick of the clock, so the query
 * variables built on it stay equal for a minute.
 */
const selectWindowAnchorMs = createSelector(
  'selectWindowAnchorMs',
  selectWorkforceVideoOriginalOrSeamlessTimeMs,
  selectGlobalNowMsWithMinutesPrecision,
  (watchedMs, minuteMs) => (isHistorical(watchedMs) ? watchedMs : minuteMs),
);

/**
 * The window spans three lengths of the active option, two before the anchor and one after it.
 * With an option of one hour and an anchor of 12:00 it starts at 10:00 and lasts three hours, to
 * 13:00. Null means that the organization or the stream is not known yet. The object is new at
 * each computation, hence the comparison by content.
 */
export const selectWorkforceVideoUnavailableFootagePeriodsQueryVariables = createSelector(
  'selectWorkforceVideoUnavailableFootagePeriodsQueryVariables',
  selectWorkforceVideoCurrentOrgId,
  selectWorkforceVideoCurrentStream,
  selectWindowAnchorMs,
  selectWorkforceVideoActiveTimeRangeOption,
  (orgId, stream, anchorMs, { ms }) =>
    orgId === null || !stream ? null : { orgId, streamId: stream.id, startMs: anchorMs - 2 * ms, durationMs: 3 * ms },
  { outputsAreEqual: deepEquals },
);

/**
 * Built on the variables of the gaps, so that events and gaps are asked for over the same period
 * and change together.
 */
export const selectWorkforceVideoScrubberEventsQueryVariables = createSelector(
  'selectWorkforceVideoScrubberEventsQueryVariables',
  selectWorkforceVideoUnavailableFootagePeriodsQueryVariables,
  (variables) => {
    if (!variables) return null;
    // Takes the single id out of the rest, since this query expects a list of ids in its place.
    const { streamId, ...period } = variables;
    return { ...period, streamIds: [streamId], eventTypes: SCRUBBER_EVENT_TYPES };
  },
);

/**
 * Picks out one answer, so that a change to another subscription does not make the selector below
 * filter the events again.
 */
const selectStreamsWithEvents = createSelector(
  'selectStreamsWithEvents',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixWorkforceVideoScrubberEvents?.value.organization?.cameraStreams,
);

/**
 * Keeps the events that answer for the current stream, then those whose type isEventType accepts,
 * which is what justifies the narrower result type. Before an answer has come, the shared empty
 * array gives readers the same reference each time.
 */
export const selectWorkforceVideoScrubberEvents = createSelector(
  'selectWorkforceVideoScrubberEvents',
  selectStreamsWithEvents,
  selectWorkforceVideoCurrentStream,
  (streams, current): readonly ScrubberEvent[] =>
    streams
      ?.filter(({ id }) => isAnswerFor(current?.id, id))
      .flatMap(({ events }) => events.filter((event): event is ScrubberEvent => isEventType(event.eventType))) ??
    EMPTY_ARRAY,
);

/**
 * Undefined means that no answer for the current stream is there. The selector below turns that
 * into an empty list, so footage counts as available until a gap is known.
 */
const selectDownloadedGaps = createSelector(
  'selectDownloadedGaps',
  selectGlobalSubscriptionState,
  selectWorkforceVideoCurrentStream,
  ({ BrixWorkforceVideoUnavailableFootagePeriods: download }, current) => {
    const stream = download?.value.organization?.cameraStream;
    // The gaps of the camera that was open before would deny footage that there is.
    return stream && isAnswerFor(current?.id, stream.id) ? stream.unavailableFootagePeriods : undefined;
  },
);

/**
 * With a minute of 12:00:00, a gap that began at 11:58:30 or later is left out, and one that began
 * at 11:50 and is reported as an hour long is cut to ten minutes. The filter comes first and so
 * keeps the cut duration above 90 seconds. The list is rebuilt each minute, and the comparison by
 * content hides that from readers while the gaps stay the same.
 */
export const selectWorkforceVideoUnavailableFootagePeriods = createSelector(
  'selectWorkforceVideoUnavailableFootagePeriods',
  selectDownloadedGaps,
  selectGlobalNowMsWithMinutesPrecision,
  (gaps, minuteMs): readonly FootagePeriod[] =>
    gaps
      ?.filter(({ startMs }) => startMs < minuteMs - FRESH_GAP_MS)
      .map(({ startMs, durationMs }) => ({ startMs, durationMs: Math.min(durationMs, minuteMs - startMs) })) ??
    EMPTY_ARRAY,
  { outputsAreEqual: deepEquals },
);

/** Whether there is footage at the time where the player in use starts. */
export const selectWorkforceVideoIsSelectedFootageAvailable = createSelector(
  'selectWorkforceVideoIsSelectedFootageAvailable',
  selectWorkforceVideoUnavailableFootagePeriods,
  selectWorkforceVideoOriginalOrSeamlessTimeMs,
  (gaps, watchedMs) =>
    !isHistorical(watchedMs) ||
    !gaps.some(({ startMs, durationMs }) => containsMs({ startMs, endMs: startMs + durationMs }, watchedMs)),
);

const selectStreamWithStill = createSelector(
  'selectStreamWithStill',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixWorkforceVideoScrubberStill?.value.organization?.cameraStream,
);

/**
 * The time in the result is that of the closest still, which can differ from the time under the
 * finger. The selector below therefore passes the scrubber's own time along separately.
 */
export const selectWorkforceVideoScrubberStill = createSelector(
  'selectWorkforceVideoScrubberStill',
  selectStreamWithStill,
  selectWorkforceVideoScrubberStreamId,
  (stream, streamId): TimedStill | null => {
    // The answer may still be that of a stream scrubbed before, so its id must match. A camera
    // without a vmsId, or a stream without a close still, gives no preview either.
    if (!stream || stream.id !== streamId || !stream.cameraDevice?.vmsId || !stream.closestStill) return null;
    const { timestampMs, resolution } = stream.closestStill;
    const { id: cameraDeviceId, vmsId } = stream.cameraDevice;
    return { vmsId, cameraDeviceId, streamId, timestampMs, resolution };
  },
);

/** The preview while the scrubber is dragged. */
export const selectWorkforceVideoScrubberStillUrl = createSelector(
  'selectWorkforceVideoScrubberStillUrl',
  selectWorkforceVideoScrubberTime,
  selectWorkforceVideoScrubberStill,
  selectWorkforceVideoCurrentOrgId,
  selectWorkforceVideoFeatures,
  (timestampMs, still, orgId, features): WorkforceVideoStillUrl | null =>
    timestampMs && still && orgId !== null
      ? chooseStillUrl(features, { orgId, streamId: still.streamId, timestampMs }, makeStreamStillUrl(still))
      : null,
);
