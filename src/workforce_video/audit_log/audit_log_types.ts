import type { TimeRange } from '#core/time/time_ranges.ts';

interface Named {
  readonly name: string;
}

/** Either a camera, or a view with its cameras. */
export interface WatchedCameras {
  readonly camera?: Named | undefined;
  readonly view?: (Named & { readonly streams: readonly { readonly cameraDevice: Named }[] }) | undefined;
}

/** A wait, by the device's clock. */
export interface RenderTrace extends TimeRange {
  readonly orgId: number | null;
}

export interface VideoLoadTrace extends RenderTrace {
  readonly streamId: number;
  /** The whole address that was loaded. */
  readonly hlsUrl: string;
}
