import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_HOUR, MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';

/** The scrubber's zoom: how much time one width of the screen spans. */
export const TimeRangeOptionValue = { oneHour: 'ONE_HOUR', oneDay: 'ONE_DAY', oneMinute: 'ONE_MINUTE' } as const;
export type TimeRangeOptionValue = (typeof TimeRangeOptionValue)[keyof typeof TimeRangeOptionValue];

export interface TimeRangeOption {
  readonly value: TimeRangeOptionValue;
  readonly ms: number;
  readonly displayName: string;
  readonly show: boolean;
  readonly disabled: boolean;
}

const offered = { show: true, disabled: false };

export const timeRangeOptionsByValue: Readonly<Record<TimeRangeOptionValue, TimeRangeOption>> = {
  ONE_DAY: { value: 'ONE_DAY', ms: MILLISECONDS_IN_DAY, displayName: 'DAY', ...offered },
  ONE_HOUR: { value: 'ONE_HOUR', ms: MILLISECONDS_IN_HOUR, displayName: 'HOUR', ...offered },
  ONE_MINUTE: { value: 'ONE_MINUTE', ms: MILLISECONDS_IN_MINUTE, displayName: 'MINUTE', ...offered },
};

export const TIME_RANGE_OPTIONS: readonly TimeRangeOption[] = Object.values(timeRangeOptionsByValue);

/** How many of its range lengths a scrubber at rest reaches to each side of its anchor. */
export const MIN_SCRUBBER_WINDOW_OFFSET = 3;

/** The stream time that stands for the present. */
export const LIVE_STREAM_TIME = 0;

export const VIDEO_ASPECT_RATIO = 16 / 9;
export const MAX_VIDEO_ZOOM = 10;
export const JUMP_SECONDS = 15;

/** A list of stills draws, and so loads, this many screens: the one that shows, and one to each side. */
export const STILL_LIST_SCREENS = 3;
