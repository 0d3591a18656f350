/** One set of controls for two videos: they start together, and pause, seek and start again together. */

import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { deviceNow } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { deviceIdentity } from '#device/system/identity.ts';
import { deviceClock } from '#device/time/clock.ts';
import type { VideoSide } from '#safety_events/player/video_side.ts';
import type { VideoLoadingTimes } from '#safety_events/video/review_video_types.ts';

const ENDED_FRACTION = 0.99;
const NUDGE_PERIOD_MS = 2500;

export interface Playback {
  /** Whether the videos can play. Once true, it stays so for as long as a video is left to show. */
  readonly isReady: boolean;
  readonly isPaused: boolean;
  readonly hasEnded: boolean;
  readonly showsControls: boolean;
  /** The position in the longer video. */
  readonly positionMs: number;
  readonly durationMs: number;
  readonly progress: number;
  readonly buffered: number;
  readonly toggleControls: () => void;
  readonly pressPlayButton: () => void;
  readonly onScrubStart: () => void;
  readonly onScrub: (fraction: number) => void;
  readonly onScrubEnd: () => void;
}

export function usePlayback(driver: VideoSide, forward: VideoSide, expectsBoth: boolean): Playback {
  const [isReady, setIsReady] = useState(false);
  const [isStopped, setIsStopped] = useState(true);
  const [isScrubbing, setIsScrubbing] = useState(false);
  const [showsControls, setShowsControls] = useState(false);
  const pendingFraction = useRef<number>(undefined);

  const hasVideo = Boolean(driver.url || forward.url);
  const canStart = expectsBoth ? driver.isLoaded && forward.isLoaded : hasVideo;
  if (canStart && !isReady) {
    setIsReady(true);
    setIsStopped(false);
    setShowsControls(false);
  }

  const leading = forward.duration > driver.duration ? forward : driver;
  const progress = shareOf(leading.currentTime, leading);
  const hasEnded = progress >= ENDED_FRACTION && !isScrubbing;
  const [hadEnded, setHadEnded] = useState(hasEnded);
  if (hasEnded !== hadEnded) {
    setHadEnded(hasEnded);
    setShowsControls(hasEnded);
  }

  const seekBoth = (fraction: number) => {
    for (const side of [driver, forward]) side.seekToFraction(fraction);
  };
  const isNudging = useNudges(!isReady, () => seekBoth(0));
  const bufferedOf = (side: VideoSide) => shareOf(side.playableDuration, side);

  return {
    // When both videos fail, they do so one after the other, and in between the last one is started alone.
    isReady: isReady && hasVideo,
    isPaused: (isStopped && !isNudging) || isScrubbing,
    hasEnded,
    showsControls,
    positionMs: leading.currentTime * MILLISECONDS_IN_SECOND,
    durationMs: leading.duration * MILLISECONDS_IN_SECOND,
    progress,
    buffered: expectsBoth ? (bufferedOf(driver) + bufferedOf(forward)) / 2 : bufferedOf(leading),
    toggleControls: () => setShowsControls(!showsControls),
    pressPlayButton() {
      const plays = hasEnded || isStopped;
      if (hasEnded) seekBoth(0);
      if (plays) setShowsControls(false);
      setIsStopped(!plays);
    },
    onScrubStart: () => setIsScrubbing(true),
    onScrub(fraction) {
      // Android's player can't keep up with a finger.
      if (deviceIdentity.current.operatingSystem === 'android') pendingFraction.current = fraction;
      else seekBoth(fraction);
    },
    onScrubEnd() {
      setIsScrubbing(false);
      if (pendingFraction.current !== undefined) seekBoth(pendingFraction.current);
      pendingFraction.current = undefined;
    },
  };
}

function shareOf(seconds: number, { duration }: VideoSide): number {
  return duration > 0 ? seconds / duration : 0;
}

/**
 * Some players load no further while they are paused. Now and then they play for a moment, and are taken back to the
 * start.
 */
function useNudges(isLoading: boolean, rewind: () => void): boolean {
  const [isNudging, setIsNudging] = useState(false);
  const endNudge = useEffectEvent(() => {
    setIsNudging(false);
    rewind();
  });
  useEffect(() => {
    if (!isLoading) return undefined;
    const clock = deviceClock.current;
    let nextTurn: number | undefined;
    const cycle = clock.setInterval(() => {
      setIsNudging(true);
      nextTurn = clock.setTimeout(() => endNudge(), 0);
    }, NUDGE_PERIOD_MS);
    return () => {
      clock.clearInterval(cycle);
      clock.clearTimeout(nextTurn);
    };
  }, [isLoading]);
  return isLoading && isNudging;
}

type LoadTimes = Pick<VideoLoadingTimes, 'timeToLoadFirst' | 'timeToLoadSecond'>;

/** Tells once how long after the player's appearance the expected videos had loaded. */
export function useLoadTimes(
  driver: VideoSide,
  forward: VideoSide,
  expectsBoth: boolean,
  onLoaded: (times: LoadTimes) => void,
): void {
  const [appearedAtMs] = useState(deviceNow);
  const known = useRef<{ driverMs?: number; forwardMs?: number; isTold?: boolean }>({});
  const tell = useEffectEvent(onLoaded);
  useEffect(() => {
    const times = known.current;
    if (driver.isLoaded) times.driverMs ??= deviceNow() - appearedAtMs;
    if (forward.isLoaded) times.forwardMs ??= deviceNow() - appearedAtMs;
    const measured = [times.driverMs, times.forwardMs].filter((ms) => ms !== undefined);
    if (times.isTold || measured.length < (expectsBoth ? 2 : 1)) return;
    times.isTold = true;
    tell({ timeToLoadFirst: measured.length > 1 ? Math.min(...measured) : 0, timeToLoadSecond: Math.max(...measured) });
  }, [driver.isLoaded, forward.isLoaded, expectsBoth, appearedAtMs]);
}
