/*
 * Declares what callers may pass to the video player, the scrubber and the thumbnail. Every prop
 * is optional and also accepts an explicit undefined, so callers can hand on values they may not
 * have.
 */
import type { ReactNode, Ref } from 'react';
import type { StyleProp, ViewProps, ViewStyle } from 'react-native';
import type { VideoHandle, VideoLoad, VideoProgress, VideoSeek } from '#device/media/video_view.tsx';

export interface GlobalVideoPlayerProps {
  /**
   * Points to a new handle after the source changes, because the player is mounted anew.
   */
  readonly ref?: Ref<VideoHandle> | undefined;
  /** The video's address; another one makes a new player. */
  readonly source?: string | undefined;
  readonly style?: StyleProp<ViewStyle>;
  /** The caller draws its own controls. */
  readonly customControls?: boolean | undefined;
  /**
   * Left out, it counts as "none", which the player shows like "contain".
   */
  readonly resizeMode?: 'none' | 'contain' | 'cover' | 'stretch' | undefined;
  readonly paused?: boolean | undefined;
  readonly muted?: boolean | undefined;
  readonly fullscreen?: boolean | undefined;
  /** In milliseconds. */
  readonly progressUpdateInterval?: number | undefined;
  readonly onLoadStart?: (() => void) | undefined;
  readonly onLoad?: ((load: VideoLoad) => void) | undefined;
  readonly onReadyForDisplay?: (() => void) | undefined;
  readonly onLayout?: ViewProps['onLayout'];
  readonly onProgress?: ((progress: VideoProgress) => void) | undefined;
  readonly onBuffer?: ((buffer: { readonly isBuffering: boolean }) => void) | undefined;
  readonly onError?: ((failure: { readonly error: unknown }) => void) | undefined;
  readonly onSeek?: ((seek: VideoSeek) => void) | undefined;
  readonly onFullscreenPlayerWillDismiss?: (() => void) | undefined;
}

export interface GlobalVideoScrubberProps {
  /** 0 to 1, shown while no finger scrubs. */
  readonly progressPercent?: number | undefined;
  /** Only false shows the knob; only true takes the buffering color. */
  readonly hideScrubber?: boolean | undefined;
  /**
   * Called when the knob is touched, before any movement.
   */
  readonly onScrubStart?: (() => void) | undefined;
  /**
   * Receives 0 to 1, never beyond, and isn't called until the track has a width.
   */
  readonly onScrub?: ((position: number) => void) | undefined;
  /**
   * Also called when the gesture is taken away, and after a touch without movement.
   */
  readonly onScrubEnd?: (() => void) | undefined;
  readonly children?: ReactNode;
}

export interface GlobalVideoRetrievalThumbnailProps {
  readonly uri?: string | undefined;
  /** In milliseconds. */
  readonly videoLength?: number | undefined;
  /**
   * Has an effect only together with a uri.
   */
  readonly showVideoLength?: boolean | undefined;
  readonly testID?: string | undefined;
}
