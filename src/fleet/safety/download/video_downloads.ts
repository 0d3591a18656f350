/** The videos that a download offers, and the way of one into the photo library. */

import type { VideoDownloadAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { photoLibrary } from '#device/media/photo_library.ts';
import { downloadFile } from '#device/network/file_downloader.ts';
import { deviceFiles } from '#device/storage/files.ts';
import {
  DASHCAM_DRIVER_CAMERA_ID,
  DASHCAM_FORWARD_CAMERA_ID,
  DASHCAM_UNBLURRED_DRIVER_CAMERA_ID,
  DASHCAM_UNBLURRED_FORWARD_CAMERA_ID,
} from '#safety_events/video/cameras.ts';
import { listVideoUrlsByPriority } from '#safety_events/video/video_priority.ts';

export interface DownloadEntry {
  /**
   * Has to be unique within a list, because the alert uses it as the key of the row. That is why
   * unblurred copies have camera IDs of their own.
   */
  readonly cameraId: number;
  readonly cameraName: string;
  /** The best rendition first. */
  readonly videoUrls: readonly string[];
  /**
   * Undefined or empty means that the alert draws only the gray box.
   */
  readonly stillUrl: string | undefined;
  readonly testID?: string;
}

/**
 * The order here is the order in the list, road before driver. `blurring` names the request's flag
 * for that side, and `as const` keeps the names as literals, so they can index the request and its
 * URL records with type checks.
 */
const dashcamSides = [
  {
    side: 'forward',
    still: 'forwardStillUrl',
    blurring: 'hasPiiForwardBlurring',
    shown: { cameraId: DASHCAM_FORWARD_CAMERA_ID, nameKey: 'reusable-noun-road' },
    unblurred: { cameraId: DASHCAM_UNBLURRED_FORWARD_CAMERA_ID, nameKey: 'blurring-unblurredDownload-road' },
  },
  {
    side: 'driver',
    still: 'driverStillUrl',
    blurring: 'hasPiiInwardBlurring',
    shown: { cameraId: DASHCAM_DRIVER_CAMERA_ID, nameKey: 'reusable-noun-driver' },
    unblurred: { cameraId: DASHCAM_UNBLURRED_DRIVER_CAMERA_ID, nameKey: 'blurring-unblurredDownload-driver' },
  },
] as const;

/**
 * Spread over a request, it makes the ranking treat the footage as if the organization blurred
 * nothing.
 */
const withoutBlurring = { hasPiiForwardBlurring: false, hasPiiInwardBlurring: false, hasShowUnblurredAssets: false };

/**
 * Builds the list in three parts: the dashcam sides as they are normally shown, their unblurred
 * copies, and the recorder's cameras. A dashcam side without URLs is left out, while a recorder
 * camera without one stays in the list with no renditions.
 */
export function listDownloadEntries(
  request: VideoDownloadAlertContent,
  translate: (key: string) => string,
): readonly DownloadEntry[] {
  const { dashcamVideoUrls, dashcamStillUrls } = request;
  // The same URLs are ranked twice, once under the request's own flags and once with blurring
  // switched off. With both sides blurred, the first gives 'forwardBlurred' and the second
  // 'forward' in the test's data.
  const shownUrls = listVideoUrlsByPriority(dashcamVideoUrls, request);
  const plainUrls = listVideoUrlsByPriority(dashcamVideoUrls, { ...request, ...withoutBlurring });
  // The organization has to offer unblurred downloads and the viewer has to hold the right. A side
  // must also be blurred at all, or its copy would repeat the normal entry.
  const mayUnblur = request.hasUnblurredVideoDownloadOption && request.viewerCanUnblurredVideoDownloadRead;
  const offersUnblurred = { forward: shownUrls.forward.length > 0, driver: plainUrls.driver.length > 0 };
  return [
    ...dashcamSides
      .filter(({ side }) => shownUrls[side].length > 0)
      .map(({ side, still, shown }) => ({
        cameraId: shown.cameraId,
        cameraName: translate(shown.nameKey),
        videoUrls: shownUrls[side],
        stillUrl: dashcamStillUrls[still],
        testID: `dashcam-${side}`,
      })),
    ...dashcamSides
      .filter(({ side, blurring }) => mayUnblur && request[blurring] && offersUnblurred[side])
      .map(({ side, still, unblurred }) => ({
        cameraId: unblurred.cameraId,
        cameraName: translate(unblurred.nameKey),
        videoUrls: plainUrls[side],
        stillUrl: dashcamVideoUrls[still],
        testID: `dashcam-unblurred-${side}`,
      })),
    ...request.multicamStreams.map(({ cameraId, cameraName, videoUrl, stillUrl }) => ({
      cameraId,
      cameraName,
      videoUrls: videoUrl ? [videoUrl] : [],
      stillUrl,
    })),
  ];
}

/** Saves the first rendition that the server gives out. Fails where it gives none, and where transfer or saving do. */
export async function saveFirstVideo(
  videoUrls: readonly string[],
  onPercent: (percent: number) => void,
): Promise<void> {
  // One URL at a time, best first, so nothing is fetched beyond the first rendition that arrives.
  for (const url of videoUrls) {
    const { path } = await downloadFile(url, { extension: 'mp4', onPercent });
    // No path means that the server refused this URL, and the next one gets its turn. A lost or
    // stalled connection rejects instead and ends the loop, because trying other renditions is
    // meant for refusals only.
    if (path === undefined) continue;
    try {
      // The cached copy must exist until this is done. The `finally` removes it after success and
      // after a failed save alike, and a failed save is passed on without trying further URLs.
      await photoLibrary.current.saveVideo(path);
      return;
    } finally {
      // A copy that stays in the cache is no failure of the download.
      await deviceFiles.current.remove(path).catch(() => undefined);
    }
  }
  // Also reached with an empty list, since the loop then has no turn.
  throw new Error('The server has refused every rendition');
}
