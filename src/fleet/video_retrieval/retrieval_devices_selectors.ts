/** The vehicles whose cameras can be asked, and what they were asked in the past week. */

import { createSelector } from '#core/store/selectors.ts';
import type {
  RetrievalDevice,
  RetrievalEntry,
  RetrievedVideoItem,
} from '#fleet/video_retrieval/video_retrieval_types.ts';
import {
  isAnswerAwaited,
  isAnswerFor,
  selectGlobalSubscriptionState,
} from '#frame/live_results/subscriptions_selectors.ts';
import { selectGlobalWantedGroupId } from '#organizations/current_org_selectors.ts';

/**
 * The stored result as it is, whichever group it belongs to. Selectors that show vehicles build on
 * the group selector below, which checks that.
 */
export const selectFleetVideoRetrieval = createSelector(
  'selectFleetVideoRetrieval',
  selectGlobalSubscriptionState,
  (subscriptions) => subscriptions.BrixFleetSafetyVideoRetrieval?.value,
);

/** After a link into another organization, the store still holds the former one's result. */
export const selectFleetVideoRetrievalGroup = createSelector(
  'selectFleetVideoRetrievalGroup',
  selectFleetVideoRetrieval,
  selectGlobalWantedGroupId,
  (result, groupId) => (isAnswerFor(groupId, result?.group?.id) ? (result?.group ?? undefined) : undefined),
);

/**
 * Whether an answer is there is judged by the checked group, not by the raw value, so a result
 * left over from the former organization is passed on as no answer.
 */
export const selectFleetVideoRetrievalIsAwaited = createSelector(
  'selectFleetVideoRetrievalIsAwaited',
  selectGlobalSubscriptionState,
  selectFleetVideoRetrievalGroup,
  ({ BrixFleetSafetyVideoRetrieval }, group) => isAnswerAwaited(BrixFleetSafetyVideoRetrieval, group !== undefined),
);

export const selectFleetVideoRetrievalDevices = createSelector(
  'selectFleetVideoRetrievalDevices',
  selectFleetVideoRetrievalGroup,
  (group) => group?.devices,
);

/**
 * A vehicle must be writable for the viewer, have a gateway and be the primary one. The request
 * form finds its vehicle in this list, so a device dropped here can't be resolved there.
 */
export const selectFleetVideoRetrievalDevicesWithWritePermissions = createSelector(
  'selectFleetVideoRetrievalDevicesWithWritePermissions',
  selectFleetVideoRetrievalDevices,
  (devices) => devices?.filter((device) => device.viewerCanVideoRetrievalWrite && device.gateway && device.isPrimaryVG),
);

/**
 * Takes the place of a start time that is missing or zero. Being larger than real times, it puts
 * such entries at the top of the list; two of them compare as 0 and keep their order.
 */
const UNDATED = Number.MAX_SAFE_INTEGER;

/** The newest first. */
export const selectFleetVideoRetrievalDevicesWithVideos = createSelector(
  'selectFleetVideoRetrievalDevicesWithVideos',
  selectFleetVideoRetrievalDevices,
  (devices = []): readonly RetrievedVideoItem[] =>
    devices
      .flatMap((device) => device.historicalVideoRequests?.map((entry) => makeItem(device, entry)) ?? [])
      .sort((a, b) => (b.video.request?.startMs || UNDATED) - (a.video.request?.startMs || UNDATED)),
);

/**
 * Flattens a request and its vehicle into one list item, replacing absent names, images and times
 * with empty strings and zeros.
 */
function makeItem(device: RetrievalDevice, entry: RetrievalEntry): RetrievedVideoItem {
  const { request } = entry;
  // A dashcam event decides alone, even if its own URLs are missing. Only without one is the
  // recorder consulted, and then just its first stream; with neither, both URLs are undefined.
  const { stillUrl, videoUrl } = request?.dashcamEvent
    ? { stillUrl: request.dashcamEvent.forwardStillUrl, videoUrl: request.dashcamEvent.parsedUrls?.forwardVideoUrl }
    : (request?.cameraAsset?.multicamParsedUrls?.streamUrls?.[0] ?? {});
  // The server can call a request completed before its video has a URL. Such an item is given the
  // pending state below, on a copy, so the stored entry isn't changed.
  const isStillUploading = request?.state === 'videoRequestStateCompleted' && !videoUrl;
  // The span of recorded time. For a hyperlapse the playing time is shorter: 300,000 ms at a
  // timeScale of 30 gives 10,000 ms, rounded up where it doesn't divide evenly. A missing or zero
  // timeScale counts as 1.
  const spanMs = (request?.endMs ?? 0) - (request?.startMs ?? 0);
  return {
    video: isStillUploading ? { ...entry, request: { ...request, state: 'videoRequestStatePending' } } : entry,
    deviceId: device.id,
    deviceName: device.name,
    requestedBy: request?.requestedByUser?.displayName ?? '',
    driverName: request?.trip?.driver?.name ?? '',
    lastConnected: device.lastConnectedAtMs ?? 0,
    stillUrl: stillUrl ?? '',
    videoLength: request?.isHyperlapse ? Math.ceil(spanMs / (request.timeScale || 1)) : spanMs,
  };
}

/**
 * Must be given items from makeItem, since the state it reads has been corrected there for videos
 * without a URL.
 */
const isPending = ({ video }: RetrievedVideoItem) => video.request?.state === 'videoRequestStatePending';

/**
 * This list and the completed one split the same items by the same test, so each item is in
 * exactly one of them, newest first in both.
 */
export const selectFleetVideoRetrievalDevicesWithVideosPending = createSelector(
  'selectFleetVideoRetrievalDevicesWithVideosPending',
  selectFleetVideoRetrievalDevicesWithVideos,
  (items) => items.filter(isPending),
);

/** Also videos whose request has failed or was canceled. */
export const selectFleetVideoRetrievalDevicesWithVideosCompleted = createSelector(
  'selectFleetVideoRetrievalDevicesWithVideosCompleted',
  selectFleetVideoRetrievalDevicesWithVideos,
  (items) => items.filter((item) => !isPending(item)),
);
