import type { WorkforceVideoStillUrl } from '#workforce_video/streams/streams_types.ts';

/** A group of streams that an administrator has put together on the web dashboard. */
export interface WorkforceVideoViewWithStreams {
  readonly name: string;
  readonly uuid: string;
  readonly streams: readonly WorkforceVideoViewStream[];
}

export interface WorkforceVideoViewStream {
  /** The camera's stream. */
  readonly id: number;
  /** The stream's place in this view. */
  readonly uuid: string;
  readonly streamRank: number;
  readonly hlsUrl: string;
  readonly cameraDevice: { readonly id: number; readonly name: string; readonly vmsId: number };
  readonly stillUrl: WorkforceVideoStillUrl;
}
