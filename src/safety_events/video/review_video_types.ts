import type { ReactNode } from 'react';

/** Both of the dashcam's videos, one above the other; or one stream, with a strip of stills to pick another. */
export type VideoLayoutType = 'GRID' | 'FOCUS';

/** What stands between the videos and the scrubber. `progress` is the played share, and `onScrub` takes one. */
export type PlayerChildren = (
  progress: number,
  onScrubStart: () => void,
  onScrubEnd: () => void,
  onScrub: (fraction: number) => void,
) => ReactNode;

export interface SpeedSample {
  readonly time: number;
  /** In miles per hour. */
  readonly ecuOrGpsSpeed?: number | null | undefined;
  readonly speedLimitMph?: number | null | undefined;
}

export interface VideoLoadingTimes {
  /** In milliseconds; 0 where there was only one video. */
  readonly timeToLoadFirst: number;
  readonly timeToLoadSecond: number;
  readonly platform: 'android' | 'ios';
  readonly isMulticam: boolean;
}
