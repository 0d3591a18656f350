import type { EventType } from '#workforce_video/streams/detection_constants.ts';

export interface WorkforceVideoStillUrl {
  readonly url: string;
  /** Tried when the first doesn't load. */
  readonly fallbackUrl?: string | undefined;
}

export interface WorkforceVideoCameraStream {
  readonly id: number;
  readonly name: string;
  readonly cameraDeviceId: number;
  /** The path of the stream's playlist, without a host. */
  readonly hlsUrl: string;
  readonly stillUrl: WorkforceVideoStillUrl;
}

export interface WorkforceVideoCameraDevice {
  readonly id: number;
  readonly ipAddress: string;
  readonly isVmsConnected: boolean;
  readonly model?: string | undefined;
  readonly name: string;
  /** The gateway whose vision server has the camera's video. */
  readonly vmsId: number;
  /** The site's gateway. */
  readonly device: { readonly id: number; readonly name: string };
  readonly cameraStreams: readonly WorkforceVideoCameraStream[];
}

export interface FootagePeriod {
  readonly startMs: number;
  readonly durationMs: number;
}

export interface ScrubberEvent extends FootagePeriod {
  readonly streamId: number;
  readonly cameraDeviceId: number;
  readonly eventType: EventType;
}

/** In lengths of the active range. */
export interface ScrubberWindowOffsets {
  readonly startOffset: number;
  readonly endOffset: number;
}

export interface StreamDetails {
  readonly orgId: number;
  readonly stream: WorkforceVideoCameraStream;
  readonly cameraDevice: WorkforceVideoCameraDevice;
}
