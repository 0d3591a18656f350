import { StyleSheet } from 'react-native';
import { GlobalImageComponent } from '#design_system/images/global_image_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalVideoPlayerComponent } from '#design_system/video/global_video_player_component.tsx';
import type { Playback } from '#safety_events/player/playback.ts';
import type { VideoSide } from '#safety_events/player/video_side.ts';
import { AspectRatio, GetRotationDegFromDirection } from '#safety_events/video/cameras.ts';

interface Props {
  readonly side: VideoSide;
  readonly playback: Playback;
  readonly stillUrl: string | null | undefined;
  readonly aspectRatio: number | undefined;
  readonly rotation: string | null | undefined;
  readonly onError: (() => void) | undefined;
  readonly testID: string;
}

/**
 * A side's video, with its still over it until the player is ready; dark without one. On a low screen it gives up height,
 * and shows the picture whole all the same.
 */
export function VideoPicture(props: Props) {
  const { side, playback, stillUrl, aspectRatio = AspectRatio.RATIO_16_BY_9 } = props;
  return (
    <GlobalViewComponent style={[styles.box, { aspectRatio }]} testID={props.testID}>
      {side.url ? (
        <GlobalVideoPlayerComponent
          {...side.playerProps}
          customControls
          muted={!playback.isReady}
          onError={props.onError}
          paused={playback.isPaused}
          resizeMode="contain"
          source={side.url}
          style={StyleSheet.absoluteFill}
        />
      ) : null}
      {stillUrl && !playback.isReady ? <CameraStill rotation={props.rotation} uri={stillUrl} /> : null}
    </GlobalViewComponent>
  );
}

/** Fills its parent. */
export function CameraStill({ uri, rotation }: { readonly uri: string } & Pick<Props, 'rotation'>) {
  const transform = [{ rotate: `${GetRotationDegFromDirection(rotation)}deg` }];
  return (
    <GlobalViewComponent style={[StyleSheet.absoluteFill, { transform }]} testID="fleet-safety-camera-still">
      <GlobalImageComponent height="100%" resizeMode="contain" uri={uri} width="100%" />
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({ box: { flexShrink: 1, overflow: 'hidden', width: '100%' } });
