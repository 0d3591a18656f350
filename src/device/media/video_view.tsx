import type { Ref } from 'react';
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import type { StyleProp, ViewProps, ViewStyle } from 'react-native';
import { View } from 'react-native';
import { deviceClock } from '#device/time/clock.ts';
import { loadVideo } from './video_source.ts';

/** All times of a player are in seconds. */
export interface VideoLoad {
  readonly duration: number;
  readonly currentTime: number;
}

export interface VideoProgress {
  readonly currentTime: number;
  /** Up to where the video is there already. */
  readonly playableDuration: number;
  readonly seekableDuration: number;
}

export interface VideoSeek {
  readonly currentTime: number;
  readonly seekTime: number;
}

export interface VideoHandle {
  /** A tolerance lets a player settle for a picture nearby. A browser's always goes to the very place. */
  seek(seconds: number, toleranceMs?: number): void;
}

interface VideoViewProps {
  readonly ref?: Ref<VideoHandle> | undefined;
  /** Read once: another video is another view. */
  readonly url: string;
  readonly style?: StyleProp<ViewStyle>;
  readonly hasControls: boolean;
  readonly fit: 'contain' | 'cover' | 'fill';
  readonly isPaused: boolean;
  readonly isMuted: boolean;
  readonly isFullscreen: boolean;
  readonly progressPeriodMs: number;
  readonly onLayout?: ViewProps['onLayout'];
  readonly onLoadStart?: (() => void) | undefined;
  readonly onLoad?: ((load: VideoLoad) => void) | undefined;
  readonly onReadyForDisplay?: (() => void) | undefined;
  readonly onProgress?: ((progress: VideoProgress) => void) | undefined;
  readonly onBuffer?: ((buffer: { readonly isBuffering: boolean }) => void) | undefined;
  readonly onError?: ((failure: { readonly error: unknown }) => void) | undefined;
  readonly onSeek?: ((seek: VideoSeek) => void) | undefined;
  /** The user has left the fullscreen player. */
  readonly onFullscreenEnd?: (() => void) | undefined;
}

/** The phone's video player. */
export function VideoView(props: VideoViewProps) {
  const { ref, url, isPaused, isMuted, isFullscreen, progressPeriodMs, onProgress, onBuffer, onSeek } = props;
  const element = useRef<HTMLVideoElement>(null);
  const seekTime = useRef<number>(undefined);
  const [isLoaded, setIsLoaded] = useState(false);
  // A browser stops at the end for good, and starts from the beginning when told to play there. A phone's player waits
  // at the end, and goes on from wherever it is moved to.
  const [isAtEnd, setIsAtEnd] = useState(false);

  useImperativeHandle(ref, () => ({
    seek(seconds) {
      if (!element.current) return;
      seekTime.current = seconds;
      element.current.currentTime = seconds;
    },
  }));

  const reportLoadStart = useEffectEvent(() => {
    props.onLoadStart?.();
    onBuffer?.({ isBuffering: true });
  });
  const reportError = useEffectEvent((error: unknown) => props.onError?.({ error }));
  useEffect(() => {
    if (!element.current) return undefined;
    reportLoadStart();
    return loadVideo(element.current, url, reportError);
  }, [url]);

  useEffect(() => {
    const player = element.current;
    if (!player) return undefined;
    player.muted = isMuted;
    if (isLoaded && !isPaused && !isAtEnd) return play(player, isMuted);
    player.pause();
    return undefined;
  }, [isLoaded, isPaused, isAtEnd, isMuted]);

  const reportFullscreenEnd = useEffectEvent(() => props.onFullscreenEnd?.());
  useEffect(() => {
    const player = element.current;
    if (!player || !isFullscreen) return undefined;
    // Refused unless it follows a press; the video then goes on in its place.
    player.requestFullscreen?.().catch(() => {});
    const onChange = () => {
      if (document.fullscreenElement !== player) reportFullscreenEnd();
    };
    player.addEventListener('fullscreenchange', onChange);
    return () => {
      player.removeEventListener('fullscreenchange', onChange);
      if (document.fullscreenElement === player) void document.exitFullscreen();
    };
  }, [isFullscreen]);

  const reportProgress = () => {
    if (element.current && !isStalled(element.current)) onProgress?.(progressOf(element.current));
  };
  const reportWhilePlaying = useEffectEvent(() => {
    if (!element.current?.paused) reportProgress();
  });
  useEffect(() => {
    const timer = deviceClock.current.setInterval(() => reportWhilePlaying(), progressPeriodMs);
    return () => deviceClock.current.clearInterval(timer);
  }, [progressPeriodMs]);

  return (
    <View onLayout={props.onLayout} style={props.style}>
      {/* biome-ignore lint/a11y/useMediaCaption: what the cameras record has no captions */}
      <video
        ref={element}
        controls={props.hasControls || isFullscreen}
        onCanPlay={() => {
          onBuffer?.({ isBuffering: false });
          reportProgress();
        }}
        onEnded={() => {
          setIsAtEnd(true);
          reportProgress();
        }}
        onError={({ currentTarget: { error } }) => error && props.onError?.({ error })}
        onLoadedData={props.onReadyForDisplay}
        onLoadedMetadata={({ currentTarget: { duration, currentTime } }) => {
          setIsLoaded(true);
          props.onLoad?.({ duration, currentTime });
        }}
        onPlaying={() => onBuffer?.({ isBuffering: false })}
        onProgress={({ currentTarget: { paused } }) => paused && isLoaded && reportProgress()}
        onSeeked={({ currentTarget: { currentTime, ended } }) => {
          setIsAtEnd(ended);
          reportProgress();
          if (seekTime.current === undefined) return;
          onSeek?.({ currentTime, seekTime: seekTime.current });
          seekTime.current = undefined;
        }}
        onWaiting={() => onBuffer?.({ isBuffering: true })}
        playsInline
        style={{ display: 'block', width: '100%', height: '100%', objectFit: props.fit }}
      />
    </View>
  );
}

/** A page that nobody has touched yet may not make a sound: the video then plays without it until the first touch. */
function play(player: HTMLVideoElement, isMuted: boolean): () => void {
  const unmute = () => {
    player.muted = isMuted;
  };
  player.play().catch((error: unknown) => {
    // Any other failure is that of the video itself, which its own event reports.
    if (!(error instanceof DOMException && error.name === 'NotAllowedError') || player.muted) return;
    player.muted = true;
    player.play().catch(() => {});
    window.addEventListener('pointerup', unmute, { once: true });
  });
  return () => window.removeEventListener('pointerup', unmute);
}

/** It should play and can't. A report of progress would tell its owner that all is well. */
function isStalled({ error, paused, ended, readyState }: HTMLVideoElement): boolean {
  return Boolean(error) || (!paused && !ended && readyState < HTMLMediaElement.HAVE_FUTURE_DATA);
}

function progressOf({ currentTime, buffered, seekable }: HTMLVideoElement): VideoProgress {
  let playableDuration = currentTime;
  for (let i = 0; i < buffered.length; i += 1) {
    if (buffered.start(i) <= currentTime && currentTime <= buffered.end(i)) playableDuration = buffered.end(i);
  }
  return { currentTime, playableDuration, seekableDuration: seekable.length ? seekable.end(seekable.length - 1) : 0 };
}
