/*
 * Translates the program's video props into those of the device's video view and keeps no state of
 * its own. Flags that are left out become false, a missing resize mode or progress period gets its
 * default, and the callbacks pass through unchanged.
 */
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import clip from '#design_system/video/sample_clip.mp4';
import type { GlobalVideoPlayerProps } from '#design_system/video/video_types.ts';
import { VideoView } from '#device/media/video_view.tsx';

/**
 * Both "none" and "contain" show the whole picture inside the box; "stretch" has another name on
 * the device's side.
 */
const fits = { none: 'contain', contain: 'contain', cover: 'cover', stretch: 'fill' } as const;
const defaultProgressPeriodMs = 250;

/**
 * The program's one video element. The component that shows it holds everything about the playback but the video
 * itself.
 */
function GlobalVideoPlayer(props: GlobalVideoPlayerProps) {
  // The default gives the key and the url the same string when there is no source, so going from a
  // clip to none also replaces the player.
  const { source = '' } = props;
  // Controls are the one flag turned around: they show unless the caller draws its own, so leaving
  // customControls out keeps them.
  return (
    <VideoView
      // The source is the player's identity: another one starts from the beginning.
      key={source}
      ref={props.ref}
      fit={fits[props.resizeMode ?? 'none']}
      hasControls={!props.customControls}
      isFullscreen={Boolean(props.fullscreen)}
      isMuted={Boolean(props.muted)}
      isPaused={Boolean(props.paused)}
      onBuffer={props.onBuffer}
      onError={props.onError}
      onFullscreenEnd={props.onFullscreenPlayerWillDismiss}
      onLayout={props.onLayout}
      onLoad={props.onLoad}
      onLoadStart={props.onLoadStart}
      onProgress={props.onProgress}
      onReadyForDisplay={props.onReadyForDisplay}
      onSeek={props.onSeek}
      progressPeriodMs={props.progressUpdateInterval ?? defaultProgressPeriodMs}
      style={props.style}
      url={source}
    />
  );
}

const noop = () => {};

export const GlobalVideoPlayerComponent = makeDumbComponent<GlobalVideoPlayerProps>({
  name: 'GlobalVideoPlayer',
  component: GlobalVideoPlayer,
  mocks: {
    source: [clip, undefined],
    style: [{ width: '100%', aspectRatio: 16 / 9 }],
    customControls: [false, true],
    resizeMode: ['none', 'stretch'],
    paused: [false, true],
    muted: [true, false],
    fullscreen: [false, true],
    progressUpdateInterval: [250],
    onLoadStart: [noop],
    onLoad: [noop],
    onReadyForDisplay: [noop],
    onLayout: [noop],
    onProgress: [noop],
    onBuffer: [noop],
    onError: [noop],
    onSeek: [noop],
    onFullscreenPlayerWillDismiss: [noop],
  },
});
