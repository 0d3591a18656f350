/** The backend's footage as the streams of the layout "FOCUS". */

import type { RecorderFootageFragment } from '#documents/documents.generated.ts';
import type { CameraStream } from '#safety_events/video/cameras.ts';
import { DASHCAM_DRIVER_CAMERA_ID, DASHCAM_FORWARD_CAMERA_ID } from '#safety_events/video/cameras.ts';

type Address = string | null | undefined;

interface DashcamAddresses {
  readonly forwardStillUrl?: Address;
  readonly forwardVideoUrl?: Address;
  readonly driverStillUrl?: Address;
  readonly driverVideoUrl?: Address;
}

interface StreamAddresses {
  readonly id: number;
  readonly stillUrl: Address;
  readonly videoUrl: Address;
}

/** The road, then the cab; each only where it has a video. */
export function dashcamStreamsOf(
  urls: DashcamAddresses | null | undefined,
  productId: number | null | undefined,
): readonly CameraStream[] {
  return [
    { id: DASHCAM_FORWARD_CAMERA_ID, stillUrl: urls?.forwardStillUrl, videoUrl: urls?.forwardVideoUrl },
    { id: DASHCAM_DRIVER_CAMERA_ID, stillUrl: urls?.driverStillUrl, videoUrl: urls?.driverVideoUrl },
  ]
    .filter(({ videoUrl }) => videoUrl)
    .map((stream) => makeStream(stream, productId));
}

export function recorderStreamsOf(footage: RecorderFootageFragment | null | undefined): readonly CameraStream[] {
  const streams = footage?.multicamParsedUrls?.streamUrls ?? [];
  return streams.map((stream) => makeStream(stream, footage?.device?.productId));
}

function makeStream({ id, stillUrl, videoUrl }: StreamAddresses, productId: number | null | undefined): CameraStream {
  return { id, stillUrl: stillUrl ?? '', videoUrl: videoUrl ?? '', cameraProductId: productId ?? 0 };
}
