/*
 * Shows one camera stream as a muted video tile, with the camera's name on a plate at the bottom
 * and a spinner while the player waits for data. The parent gives the stream and the width; the
 * host, the feature flags and the seek time come from the store through the connected wrapper. All
 * of these but the width go into the playlist URL at render, so a change in the store can give the
 * player another source. A press hands the stream's id to the navigation action.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { BLACK, hexToRGB, NEUTRAL_800, WHITE } from '#design_system/tokens/palette_constants.ts';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { GlobalVideoPlayerComponent } from '#design_system/video/global_video_player_component.tsx';
import { navigateToWorkforceVideoStreamPage } from '#navigation/navigate_to_workforce_video_actions.ts';
import type { WorkforceVideoFeatures } from '#workforce_video/features/features_constants.ts';
import { workforceVideoFeaturesInitial } from '#workforce_video/features/features_constants.ts';
import { selectWorkforceVideoFeatures } from '#workforce_video/features/features_selectors.ts';
import { selectWorkforceVideoOriginalOrSeamlessTimeMs } from '#workforce_video/streams/seamless/seamless_selectors.ts';
import { VIDEO_ASPECT_RATIO } from '#workforce_video/streams/streams_constants.ts';
import type { WorkforceVideoViewStream } from '#workforce_video/streams/views_types.ts';
import { constructAbsoluteHlsUrlFromStream } from '#workforce_video/streams/vision_server_urls.ts';
import { VideoSpinner } from '#workforce_video/video/video_covers.tsx';
import { mockViewWithStreams } from '#workforce_video/views/view_mocks_constants.ts';
import { selectWorkforceVideoCurrentHttpsUrl } from '#workforce_video/vision_server/vision_host_selectors.ts';

interface Props {
  readonly stream: WorkforceVideoViewStream;
  /**
   * Outer width of the tile, with its horizontal padding inside. For 320 the frame is 320 less
   * twice `distances.xs` wide, and its height follows from VIDEO_ASPECT_RATIO, so no height is
   * passed.
   */
  readonly width: number;
  readonly hostUrl: string;
  readonly features: WorkforceVideoFeatures;
  /** All tiles play from the time that was last chosen in a player. */
  readonly seekTimeMs: number | undefined;
  readonly onOpen: (stream: { readonly streamId: number }) => void;
}

function WorkforceVideoViewStreamTile({ stream, width, hostUrl, features, seekTimeMs, onOpen }: Props) {
  // Starts as true, so the spinner covers the frame until the player first reports progress or the
  // end of buffering. An error brings it back without a message or a retry here; it then stays
  // until the player reports one of those two again.
  const [isLoading, setIsLoading] = useState(true);
  const { hasLowresHistorical } = features;
  return (
    <GlobalTouchableComponent
      onPress={() => onOpen({ streamId: stream.id })}
      style={[styles.tile, { width }]}
      testID={`view-tile-${stream.id}`}
      withoutFeedback
    >
      <GlobalViewComponent style={styles.frame}>
        <GlobalVideoPlayerComponent
          customControls
          muted
          onBuffer={({ isBuffering }) => setIsLoading(isBuffering)}
          onError={() => setIsLoading(true)}
          onProgress={() => setIsLoading(false)}
          resizeMode="contain"
          source={constructAbsoluteHlsUrlFromStream({
            hostUrl,
            hlsUrl: stream.hlsUrl,
            seekTimeMs,
            hasLowresHistorical,
          })}
          style={StyleSheet.absoluteFill}
        />
        {isLoading && <VideoSpinner />}
        <GlobalViewComponent style={styles.plate}>
          <GlobalTextComponent ellipsizeMode="tail" fontColor={WHITE} fontWeight="bold" numberOfLines={1}>
            {stream.cameraDevice.name}
          </GlobalTextComponent>
        </GlobalViewComponent>
      </GlobalViewComponent>
    </GlobalTouchableComponent>
  );
}

/**
 * The player fills the frame absolutely and so ignores its padding, which only insets the name
 * plate. Without `overflow: 'hidden'` the video would cover the rounded corners. The plate's
 * `maxWidth` holds a long name within the frame, where it ends in an ellipsis.
 */
const styles = StyleSheet.create({
  tile: { paddingHorizontal: distances.xs, paddingVertical: distances.xxs },
  frame: {
    alignItems: 'flex-start',
    aspectRatio: VIDEO_ASPECT_RATIO,
    backgroundColor: NEUTRAL_800,
    borderRadius: borderRadii.large,
    justifyContent: 'flex-end',
    overflow: 'hidden',
    padding: distances.xs,
  },
  plate: {
    backgroundColor: hexToRGB(BLACK, 0.6),
    borderRadius: borderRadii.medium,
    maxWidth: '100%',
    paddingHorizontal: distances.xs,
    paddingVertical: distances.xxs,
  },
});

/**
 * `stream` and `width` have no selector, so whoever renders the tile must pass them. The undefined
 * `seekTimeMs` among the mocks stands for the case in which no time was chosen.
 */
export const WorkforceVideoViewStreamTileComponent = makeConnectedComponent({
  name: 'WorkforceVideoViewStreamTile',
  component: WorkforceVideoViewStreamTile,
  selectors: {
    hostUrl: selectWorkforceVideoCurrentHttpsUrl,
    features: selectWorkforceVideoFeatures,
    seekTimeMs: selectWorkforceVideoOriginalOrSeamlessTimeMs,
  },
  mapDispatchToProps: { onOpen: navigateToWorkforceVideoStreamPage },
  mocks: {
    stream: mockViewWithStreams.streams,
    width: [320],
    hostUrl: ['https://cloud.example'],
    features: [workforceVideoFeaturesInitial],
    seekTimeMs: [undefined],
  },
});
