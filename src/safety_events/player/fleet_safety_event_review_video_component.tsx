/** The review's player. It is dark by day and by night, so its colors come from no theme. */

import type { ReactNode } from 'react';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import { formatDateTime } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalVideoScrubberComponent } from '#design_system/video/global_video_scrubber_component.tsx';
import clip from '#design_system/video/sample_clip.mp4';
import { deviceIdentity } from '#device/system/identity.ts';
import { orientationLock } from '#device/system/orientation_lock.ts';
import { FleetSafetyEventReviewScrubberHighlightComponent } from '#safety_events/player/fleet_safety_event_review_scrubber_highlight_component.tsx';
import { useLoadTimes, usePlayback } from '#safety_events/player/playback.ts';
import { PlaybackControls } from '#safety_events/player/playback_controls.tsx';
import { VideoOverlayRow } from '#safety_events/player/video_overlay_row.tsx';
import { VideoPicture } from '#safety_events/player/video_picture.tsx';
import { useVideoSide } from '#safety_events/player/video_side.ts';
import { fleetSafetyVideoCompleteLoading } from '#safety_events/video/review_video_actions.ts';
import type { PlayerChildren, VideoLoadingTimes } from '#safety_events/video/review_video_types.ts';

/**
 * Also the source from which the multicam player picks the props it passes on.
 */
export interface ReviewVideoProps {
  /** The only video's address where a single stream is shown. */
  readonly driverVideoUrl?: string | undefined;
  /**
   * Ignored when hideForwardVideo is set.
   */
  readonly forwardVideoUrl?: string | undefined;
  readonly driverStillUrl?: string | null | undefined;
  readonly forwardStillUrl?: string | null | undefined;
  /** When the first frame was taken; 0 hides the clock. */
  readonly initialVideoTime: number;
  /** Real seconds in one second of the video. */
  readonly videoTimeScale?: number | undefined;
  /** Of the stills. */
  readonly cameraRotationAngle?: string | null | undefined;
  /**
   * Shared by both pictures, as is the rotation.
   */
  readonly aspectRatio?: number | undefined;
  /**
   * Decides just whether the scrubber carries the red mark.
   */
  readonly isSafetyEvent: boolean;
  readonly hideForwardVideo?: boolean | undefined;
  /**
   * Has no effect on the picture; it goes into the report of loading times.
   */
  readonly isMulticamVideo?: boolean | undefined;
  /** Its items stand in one row over the top of the videos. */
  readonly overlay?: ((positionMs: number) => ReactNode) | undefined;
  /**
   * Called once after mounting, and then whenever the position changes.
   */
  readonly onProgress?: ((positionMs: number) => void) | undefined;
  readonly onDriverVideoError?: (() => void) | undefined;
  readonly onForwardVideoError?: (() => void) | undefined;
  /**
   * Called with the progress as a fraction, then the handlers for scrub start, scrub end and
   * scrub, in that order.
   */
  readonly children?: PlayerChildren | undefined;
}

/**
 * Keeps the dispatched action out of the exported props, since the connection below supplies it.
 */
interface Props extends ReviewVideoProps {
  readonly onCompleteLoading: (times: VideoLoadingTimes) => void;
}

/**
 * Each address becomes a side, and usePlayback joins the two sides into one state that the
 * pictures, the controls, the scrubber and the caller's children all share.
 */
function FleetSafetyEventReviewVideo(props: Props) {
  const { initialVideoTime, videoTimeScale = 1, hideForwardVideo, isMulticamVideo = false } = props;
  const driver = useVideoSide(props.driverVideoUrl);
  // A hidden forward video must not count as expected: usePlayback would otherwise hold the driver
  // video back until one that is never drawn had loaded.
  const forward = useVideoSide(hideForwardVideo ? undefined : props.forwardVideoUrl);
  // With two addresses playback starts when both have loaded; with one it is marked ready without
  // waiting.
  const expectsBoth = Boolean(driver.url && forward.url);
  const playback = usePlayback(driver, forward, expectsBoth);
  const { isReady, positionMs, progress, onScrubStart, onScrub, onScrubEnd } = playback;

  // React takes whatever lockTo returns as the effect's cleanup, so braces without a return would
  // lose it. The empty list makes the lock run on mounting, not on every render.
  useEffect(() => orientationLock.current.lockTo('portrait'), []);
  // The hook calls back at most once per mounted player; the platform and the kind of video are
  // added here because it knows just the sides.
  useLoadTimes(driver, forward, expectsBoth, (times) =>
    props.onCompleteLoading({
      ...times,
      platform: deviceIdentity.current.operatingSystem,
      isMulticam: isMulticamVideo,
    }),
  );
  // Reads the latest onProgress without making it a dependency, so a parent that passes a new
  // function on every render doesn't set off another report.
  const reportProgress = useEffectEvent((ms: number) => props.onProgress?.(ms));
  useEffect(() => reportProgress(positionMs), [positionMs]);

  const picture = { playback, aspectRatio: props.aspectRatio, rotation: props.cameraRotationAngle };
  // The controls come after the pictures and so lie over them, and the overlay gives way while
  // they show. Until playback is ready, the bar shows the buffered share and hides its handle. The
  // clock adds scaled time: 10 seconds into a video with a scale of 2, it stands 20 seconds after
  // the start.
  return (
    <GlobalViewComponent style={styles.player}>
      <GlobalViewComponent style={styles.videos}>
        <VideoPicture
          {...picture}
          onError={props.onDriverVideoError}
          side={driver}
          stillUrl={props.driverStillUrl}
          testID="fleet-safety-driver-video"
        />
        {!hideForwardVideo && (
          <VideoPicture
            {...picture}
            onError={props.onForwardVideoError}
            side={forward}
            stillUrl={props.forwardStillUrl}
            testID="fleet-safety-forward-video"
          />
        )}
        <PlaybackControls playback={playback} />
        {!playback.showsControls && <VideoOverlayRow>{props.overlay?.(positionMs)}</VideoOverlayRow>}
      </GlobalViewComponent>
      {props.children?.(progress, onScrubStart, onScrubEnd, onScrub)}
      <GlobalViewComponent style={styles.timeline}>
        <GlobalVideoScrubberComponent
          hideScrubber={!isReady}
          onScrub={onScrub}
          onScrubEnd={onScrubEnd}
          onScrubStart={onScrubStart}
          progressPercent={isReady ? progress : playback.buffered}
        >
          {props.isSafetyEvent && <FleetSafetyEventReviewScrubberHighlightComponent />}
        </GlobalVideoScrubberComponent>
        <GlobalViewComponent style={styles.times}>
          <GlobalTextComponent fontColor={colors.white} fontSize="small" testID="fleet-safety-video-elapsed">
            {`${formatPlayingTime(positionMs)} / ${formatPlayingTime(playback.durationMs)}`}
          </GlobalTextComponent>
          <GlobalTextComponent fontColor={colors.white} fontSize="small" testID="fleet-safety-video-clock">
            {initialVideoTime ? formatDateTime(initialVideoTime + positionMs * videoTimeScale, 'h:mm:ss a') : ''}
          </GlobalTextComponent>
        </GlobalViewComponent>
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

/** "m:ss" */
function formatPlayingTime(ms: number): string {
  // The remainder drops whole minutes before the division: 125400 ms leaves 5400, hence 5 seconds
  // and "2:05". Minutes don't roll over into hours, so one hour reads "60:00".
  const seconds = Math.floor((ms % MILLISECONDS_IN_MINUTE) / MILLISECONDS_IN_SECOND);
  return `${Math.floor(ms / MILLISECONDS_IN_MINUTE)}:${String(seconds).padStart(2, '0')}`;
}

/**
 * The player and its videos may shrink but the timeline may not, so in a low space the picture
 * gives way and the scrubber stays usable.
 */
const styles = StyleSheet.create({
  player: { backgroundColor: colors.neutral900, flexShrink: 1 },
  videos: { flexShrink: 1 },
  timeline: { gap: distances.small, margin: distances.small },
  times: { flexDirection: 'row', justifyContent: 'space-between' },
});

/**
 * The second start time, 0, covers the player without a clock.
 */
export const FleetSafetyEventReviewVideoComponent = makeConnectedComponent({
  name: 'FleetSafetyEventReviewVideo',
  component: FleetSafetyEventReviewVideo,
  selectors: {},
  mapDispatchToProps: { onCompleteLoading: fleetSafetyVideoCompleteLoading },
  mocks: {
    driverVideoUrl: [clip, undefined],
    forwardVideoUrl: [clip, undefined],
    initialVideoTime: [Date.UTC(2024, 5, 3, 16, 42), 0],
    isSafetyEvent: [true, false],
    hideForwardVideo: [false, true],
  },
});
