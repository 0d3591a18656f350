/** What can be downloaded of the footage on the current page: an event's, or a retrieved video's. */

import type { VideoDownloadAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import type { DashcamFootageFragment, RecorderFootageFragment } from '#documents/documents.generated.ts';
import { selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import { selectFleetVideoPriorityOptions } from '#fleet/safety/review_page/video_settings_selectors.ts';
import {
  selectFleetSafetyEventReviewActiveEvent,
  selectFleetSafetyEventReviewHasCanDownloadVideo,
} from '#fleet/safety/review_state/active_event_selectors.ts';
import {
  selectFleetSafetyVideoRetrievalViewHasCanDownloadVideo,
  selectFleetVideoRetrievalViewDeviceAndVideo,
} from '#fleet/video_retrieval/view/retrieved_video_selectors.ts';
import {
  selectFleetHasUnblurredVideoDownloadOption,
  selectFleetViewerCanUnblurredVideoDownloadRead,
} from '#frame/feature_flags/fleet_features_selectors.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';

/**
 * The common shape into which both pages' data is brought, so that the selectors built on it need
 * not know which page is open. Each part can be absent on its own.
 */
interface ShownFootage {
  readonly dashcam: DashcamFootageFragment | null | undefined;
  readonly recorder: RecorderFootageFragment | null | undefined;
  /**
   * Read for names only. Which recorder streams are offered depends on `recorder`, so a camera
   * listed here without a stream yields no download.
   */
  readonly cameras: readonly { readonly cameraId: number; readonly customName: string | null }[] | null | undefined;
}

/**
 * On the two footage pages this gives an object even while the video or event is missing; its
 * fields are then undefined. Selectors built on it therefore have to check the fields as well as
 * the object.
 */
const selectShownFootage = createSelector(
  'selectShownFootage',
  selectFleetCurrentPath,
  selectFleetVideoRetrievalViewDeviceAndVideo,
  selectFleetSafetyEventReviewActiveEvent,
  (path, video, event): ShownFootage | undefined => {
    // The path decides, not the data that happens to be present: an active event still in the
    // store has no influence on the retrieval page, nor a retrieved video on the review page.
    if (path === KorvaneFleetPaths.safetyVideoRetrievalView) {
      return { dashcam: video?.dashcamEvent, recorder: video?.cameraAsset, cameras: video?.multicamStreamInfo };
    }
    if (path !== KorvaneFleetPaths.safetyEventReview) return undefined;
    return { dashcam: event?.dashcamEvent, recorder: event?.multicamAsset, cameras: event?.device?.multicamStreamInfo };
  },
);

/**
 * Each page has its own right to download, and the right of the page that is not shown has no say.
 * On any other path the result is false.
 */
export const selectFleetSafetyCanDownloadVideo = createSelector(
  'selectFleetSafetyCanDownloadVideo',
  selectFleetCurrentPath,
  selectFleetSafetyEventReviewHasCanDownloadVideo,
  selectFleetSafetyVideoRetrievalViewHasCanDownloadVideo,
  (path, ofEvent, ofRetrieval) =>
    path === KorvaneFleetPaths.safetyVideoRetrievalView
      ? ofRetrieval
      : path === KorvaneFleetPaths.safetyEventReview && ofEvent,
);

/**
 * Off the two pages the result is undefined. On them both keys are present, and a missing still
 * becomes an empty string, which the download alert treats as no picture.
 */
export const selectFleetSafetyDashcamStillUrls = createSelector(
  'selectFleetSafetyDashcamStillUrls',
  selectShownFootage,
  (footage) =>
    footage && {
      driverStillUrl: footage.dashcam?.driverStillUrl ?? '',
      forwardStillUrl: footage.dashcam?.forwardStillUrl ?? '',
    },
);

export const selectFleetSafetyDashcamDownloadUrls = createSelector(
  'selectFleetSafetyDashcamDownloadUrls',
  selectShownFootage,
  (footage): Readonly<Record<string, string>> | undefined => {
    // The parsed URLs are the precondition for the whole record: without them the blurred URLs are
    // not looked at either.
    if (!footage?.dashcam?.parsedUrls) return undefined;
    const { parsedUrls, driverBlurredVideoUrl, forwardBlurredVideoUrl } = footage.dashcam;
    // The blurred URLs are spread last, so they win over parsed entries of the same name. Missing
    // ones stay in the record as empty strings: a null `driverBlurredVideoUrl` comes out as '' and
    // not as an absent key.
    const urls = Object.entries({ ...parsedUrls, driverBlurredVideoUrl, forwardBlurredVideoUrl });
    return Object.fromEntries(urls.map(([key, url]) => [key, url ?? '']));
  },
);

/**
 * A camera without a custom name keeps its null here, and the fallback name is left to the reader
 * of the map. If a camera ID occurs twice, the later entry wins.
 */
export const selectFleetSafetyMulticamCameraIdToNameMap = createSelector(
  'selectFleetSafetyMulticamCameraIdToNameMap',
  selectShownFootage,
  (footage): Readonly<Record<number, string | null>> =>
    Object.fromEntries(footage?.cameras?.map(({ cameraId, customName }) => [cameraId, customName]) ?? []),
);

/**
 * The streams come from the recorder and the names from the device's camera list, joined by ID.
 * Stream 3 with the custom name 'Left side' keeps it; with a null or empty name, or none at all,
 * it becomes 'Multicam 3'. Without streams the shared empty array is returned, so the reference
 * stays the same between calls.
 */
export const selectFleetSafetyMulticamDownloadStreams = createSelector(
  'selectFleetSafetyMulticamDownloadStreams',
  selectShownFootage,
  selectFleetSafetyMulticamCameraIdToNameMap,
  (footage, names) =>
    footage?.recorder?.multicamParsedUrls?.streamUrls?.map(({ id, stillUrl, videoUrl }) => ({
      cameraId: id,
      cameraName: names[id] || `Multicam ${id}`,
      stillUrl: stillUrl ?? '',
      videoUrl: videoUrl ?? '',
    })) ?? EMPTY_ARRAY,
);

/** Undefined for a viewer who may not download, and as long as it is unknown whether the organization blurs. */
export const selectFleetSafetyDownloadRequest = createSelector(
  'selectFleetSafetyDownloadRequest',
  selectFleetSafetyCanDownloadVideo,
  selectFleetVideoPriorityOptions,
  selectFleetSafetyDashcamDownloadUrls,
  selectFleetSafetyDashcamStillUrls,
  selectFleetSafetyMulticamDownloadStreams,
  selectFleetHasUnblurredVideoDownloadOption,
  selectFleetViewerCanUnblurredVideoDownloadRead,
  (
    mayDownload,
    options,
    videos,
    stills,
    multicamStreams,
    offersUnblurred,
    mayUnblur,
  ): VideoDownloadAlertContent | undefined =>
    mayDownload && options
      ? {
          ...options,
          dashcamVideoUrls: videos ?? {},
          dashcamStillUrls: stills ?? {},
          multicamStreams,
          hasUnblurredVideoDownloadOption: offersUnblurred,
          viewerCanUnblurredVideoDownloadRead: mayUnblur,
        }
      : undefined,
);
