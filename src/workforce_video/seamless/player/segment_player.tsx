import { memo, useEffect, useRef, useState } from 'react';
import type { ViewStyle } from 'react-native';
import { StyleSheet } from 'react-native';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalVideoPlayerComponent } from '#design_system/video/global_video_player_component.tsx';
import type { VideoHandle } from '#device/media/video_view.tsx';
import { getSegmentSeekMs, makeSegmentUrl } from '#workforce_video/seamless/segments.ts';
import type { SeamlessSegment } from '#workforce_video/streams/seamless/seamless_types.ts';
import { isFullyBuffered } from '#workforce_video/streams/stream_times.ts';

export const SEEK_TOLERANCE_MS = 30;

/** A view with this style is unseen, but stays mounted and keeps what it has loaded. */
export const unseenLayerStyle: ViewStyle = { height: 1, opacity: 0, position: 'absolute', width: 1 };

interface Props {
  readonly hostUrl: string;
  readonly segment: SeamlessSegment;
  readonly isVisible: boolean;
  /** The instant to show. Without one the picture stays as it is. */
  readonly timeMs: number | undefined;
  /**
   * Called when the segment's video has loaded or failed. The function that it returns is called when the player goes.
   */
  readonly holdSettled: (urlPathname: string) => () => void;
}

/** Plays a segment until all of its video is there, and from then on only shows single pictures of it. */
export const SegmentPlayer = memo(function SegmentPlayer({ hostUrl, segment, isVisible, timeMs, holdSettled }: Props) {
  const video = useRef<VideoHandle>(null);
  const sentMs = useRef(0);
  const [step, setStep] = useState<'loading' | 'failed' | 'resting' | 'seeking'>('loading');

  const isSettled = step !== 'loading';
  const { urlPathname } = segment;
  useEffect(() => (isSettled ? holdSettled(urlPathname) : undefined), [isSettled, holdSettled, urlPathname]);

  // One seek at a time: the moves of the scrubber during it become one seek to the latest.
  const positionMs = getSegmentSeekMs(segment, timeMs);
  useEffect(() => {
    if (step !== 'resting' || positionMs === undefined || positionMs === sentMs.current) return;
    sentMs.current = positionMs;
    video.current?.seek(positionMs / MILLISECONDS_IN_SECOND, SEEK_TOLERANCE_MS);
    setStep('seeking');
  }, [step, positionMs]);

  return (
    <GlobalViewComponent
      style={isVisible ? StyleSheet.absoluteFill : unseenLayerStyle}
      testID={isVisible ? 'seamless-preview' : 'seamless-segment'}
    >
      <GlobalVideoPlayerComponent
        ref={video}
        customControls
        muted
        onError={() => setStep('failed')}
        onProgress={(progress) => step === 'loading' && isFullyBuffered(progress) && setStep('resting')}
        onSeek={() => setStep('resting')}
        paused={isSettled}
        resizeMode="contain"
        source={makeSegmentUrl(hostUrl, segment)}
        style={StyleSheet.absoluteFill}
      />
    </GlobalViewComponent>
  );
});
