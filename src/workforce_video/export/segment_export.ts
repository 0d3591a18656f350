/** The way of a stretch of a stream from the site's gateway into the phone's photo library. */
import type { WorkforceVideoDownloadAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { PHOTO_LIBRARY_APP_URL, photoLibrary } from '#device/media/photo_library.ts';
import { downloadFile } from '#device/network/file_downloader.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { makeVisionServerPath } from '#workforce_video/streams/vision_server_urls.ts';

type Segment = WorkforceVideoDownloadAlertContent;

/** Anybody who may add a camera has written its name, so nothing in it may lead to another folder. */
export function makeSegmentFileName({ cameraDevice, startMs }: Segment): string {
  return `${cameraDevice.name.replace(/[ /\\\p{Cc}]/gu, '-')}-${startMs}.mp4`;
}

export function makeSegmentDownloadUrl({ hostUrl, cameraDevice, stream, startMs, endMs }: Segment): string {
  const streamPath = `camera_devices/${cameraDevice.id}/streams/${stream.id}`;
  return `${hostUrl}${makeVisionServerPath(cameraDevice.vmsId)}rest/download/${streamPath}/${startMs}-${endMs - startMs}.mp4`;
}

/** Answers the address that shows the saved video. Fails where the gateway refuses, and where transfer or saving do. */
export async function saveSegment(segment: Segment, onPercent: (percent: number) => void): Promise<string> {
  const isIos = deviceIdentity.current.operatingSystem === 'ios';
  const { status, path } = await downloadFile(makeSegmentDownloadUrl(segment), {
    path: `${isIos ? '/cache' : '/pictures'}/${makeSegmentFileName(segment)}`,
    extension: 'mp4',
    onPercent,
  });
  if (path === undefined) throw new Error(`The download was refused with status ${status}`);
  const address = await photoLibrary.current.saveVideo(path);
  // iOS has no address for a single video.
  return isIos ? PHOTO_LIBRARY_APP_URL : address;
}
