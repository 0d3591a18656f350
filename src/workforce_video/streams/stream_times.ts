/** Instants as the players and scrubbers read and write them, in the phone's own zone. */
import { formatDateTime, startOfDayMs, utcOffsetMinutes } from '#core/time/date_time.ts';
import { floorHours } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import type { VideoProgress } from '#device/media/video_view.tsx';

/** Without an instant, or with 0, a stream is live. */
export function isHistorical(ms: number | null | undefined): ms is number {
  return Boolean(ms);
}

export const msAsDateTime = (ms: number): string => formatDateTime(ms, 'MMM D, hh:mm:ss A');
export const msAsTime = (ms: number): string => formatDateTime(ms, 'h:mm:ss A');
export const formatPlayhead = (ms: number): string => formatDateTime(ms, 'hh:mm:ss A');
/** "3P" for three in the afternoon. */
export const formatHourGuide = (ms: number): string => formatDateTime(ms, 'hA').replace('M', '');

export function formatSegment({ startMs, endMs }: TimeRange): string {
  return `${msAsDateTime(startMs)} - ${msAsDateTime(endMs)}`;
}

export function dateGuideParts(ms: number): readonly [weekday: string, lineBreak: string, day: string] {
  return [formatDateTime(ms, 'ddd'), '\n', formatDateTime(ms, 'D')];
}

export function startOfHourMs(ms: number): number {
  const offsetMs = utcOffsetMinutes(ms) * MILLISECONDS_IN_MINUTE;
  return floorHours(ms + offsetMs) - offsetMs;
}

export const isStartOfHour = (ms: number): boolean => startOfHourMs(ms) === ms;
export const isStartOfDay = (ms: number): boolean => startOfDayMs(ms) === ms;
export const isEndOfDay = (ms: number): boolean => isStartOfDay(ms + 1);

const FULLY_BUFFERED_SHARE = 0.99;

export function isFullyBuffered(progress: Pick<VideoProgress, 'playableDuration' | 'seekableDuration'>): boolean {
  const { playableDuration, seekableDuration } = progress;
  return seekableDuration > 0 && playableDuration >= FULLY_BUFFERED_SHARE * seekableDuration;
}
