/*
 * Stacks the current stream's video, the preview stills and the controls, and decides when the
 * video must load afresh. The stream, the host, the features and the sought time go into one
 * source address, which is part of the video's React key. A tap on the video sets the overlay flag
 * in the store; it comes back as isOverlayShown and stops panning. The stills and the overlay get
 * no data from here but read the store themselves.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { NEUTRAL_900 } from '#design_system/tokens/palette_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { PinchZoomView } from '#device/input/pinch_zoom_view.tsx';
import type { WorkforceVideoFeatures } from '#workforce_video/features/features_constants.ts';
import { workforceVideoFeaturesInitial } from '#workforce_video/features/features_constants.ts';
import { selectWorkforceVideoFeatures } from '#workforce_video/features/features_selectors.ts';
import { selectWorkforceVideoCurrentStream } from '#workforce_video/routes/route_selectors.ts';
import { selectWorkforceVideoIsSelectedFootageAvailable } from '#workforce_video/scrubber/footage_selectors.ts';
import { WorkforceVideoSeamlessOverlayComponent } from '#workforce_video/seamless/player/seamless_overlay_component.tsx';
import { WorkforceVideoSeamlessStillsComponent } from '#workforce_video/seamless/player/seamless_stills_component.tsx';
import { SeamlessVideo } from '#workforce_video/seamless/player/seamless_video.tsx';
import { workforceVideoSeamlessSetOverlayIsShown } from '#workforce_video/streams/seamless/seamless_actions.ts';
import {
  selectWorkforceVideoSeamlessOverlayIsShown,
  selectWorkforceVideoSeamlessRestartCount,
  selectWorkforceVideoSeamlessSeekTimeMs,
} from '#workforce_video/streams/seamless/seamless_selectors.ts';
import { mockStreamDetails } from '#workforce_video/streams/stream_mocks_constants.ts';
import { MAX_VIDEO_ZOOM } from '#workforce_video/streams/streams_constants.ts';
import type { WorkforceVideoCameraStream } from '#workforce_video/streams/streams_types.ts';
import { constructAbsoluteHlsUrlFromStream } from '#workforce_video/streams/vision_server_urls.ts';
import { NoFootageNotice } from '#workforce_video/video/video_covers.tsx';
import { selectWorkforceVideoCurrentHttpsUrl } from '#workforce_video/vision_server/vision_host_selectors.ts';

interface Props {
  readonly stream: WorkforceVideoCameraStream | undefined;
  readonly hostUrl: string;
  readonly features: WorkforceVideoFeatures;
  readonly seekTimeMs: number | undefined;
  /**
   * Part of the video's key, so a new count remounts the player even when the source stays the
   * same.
   */
  readonly restartCount: number | undefined;
  /**
   * False swaps the video for the notice, which unmounts the player; a tap can still open the
   * controls.
   */
  readonly hasFootage: boolean;
  readonly isOverlayShown: boolean;
  readonly showOverlay: () => void;
}

/** The video with its two layers, the preview and the controls. It fills its parent. */
function WorkforceVideoSeamlessPlayer(props: Props) {
  const { stream, hostUrl, seekTimeMs, hasFootage } = props;
  // True above scale 1: at 1.5 a tap does nothing, at 1 it shows the controls.
  const [isZoomed, setIsZoomed] = useState(false);
  // Comes after useState, as hooks must run at every render, and before the address, which needs
  // the stream's hlsUrl.
  if (!stream) return null;
  const { hasLowresHistorical } = props.features;
  // A change to this string drops the mounted SeamlessVideo for another, which starts unloaded. So
  // an input that alters the address costs a full load.
  const source = constructAbsoluteHlsUrlFromStream({ hostUrl, hlsUrl: stream.hlsUrl, seekTimeMs, hasLowresHistorical });
  // Later siblings lie on top: stills over the video, controls over the stills. The stills are
  // keyed by the stream's id because they keep a held picture and the settled segments in state;
  // without the key, a picture of the former camera could stay over the new one.
  return (
    <GlobalViewComponent style={styles.frame}>
      <PinchZoomView
        canPan={!props.isOverlayShown}
        maxScale={MAX_VIDEO_ZOOM}
        onZoom={(scale) => setIsZoomed(scale > 1)}
        style={flexOne}
        testID="seamless-video"
      >
        <GlobalTouchableComponent
          onPress={() => !isZoomed && props.showOverlay()}
          spokenId="reusable-label-videoControls"
          style={flexOne}
          testID="seamless-video-touch"
          withoutFeedback
        >
          {hasFootage ? (
            <SeamlessVideo key={`${source} ${props.restartCount}`} source={source} streamId={stream.id} />
          ) : (
            <NoFootageNotice />
          )}
        </GlobalTouchableComponent>
      </PinchZoomView>
      <WorkforceVideoSeamlessStillsComponent key={stream.id} />
      <WorkforceVideoSeamlessOverlayComponent />
    </GlobalViewComponent>
  );
}

/**
 * Fills its parent, and is in turn the box that the absolute layers over the video fill.
 */
const styles = StyleSheet.create({ frame: { backgroundColor: NEUTRAL_900, inset: 0, position: 'absolute' } });

export const WorkforceVideoSeamlessPlayerComponent = makeConnectedComponent({
  name: 'WorkforceVideoSeamlessPlayer',
  component: WorkforceVideoSeamlessPlayer,
  selectors: {
    stream: selectWorkforceVideoCurrentStream,
    hostUrl: selectWorkforceVideoCurrentHttpsUrl,
    features: selectWorkforceVideoFeatures,
    seekTimeMs: selectWorkforceVideoSeamlessSeekTimeMs,
    restartCount: selectWorkforceVideoSeamlessRestartCount,
    hasFootage: selectWorkforceVideoIsSelectedFootageAvailable,
    isOverlayShown: selectWorkforceVideoSeamlessOverlayIsShown,
  },
  mapDispatchToProps: { showOverlay: () => workforceVideoSeamlessSetOverlayIsShown(true) },
  mocks: {
    stream: [mockStreamDetails.stream],
    hostUrl: ['https://cloud.example'],
    features: [workforceVideoFeaturesInitial],
    seekTimeMs: [undefined],
    restartCount: [undefined],
    hasFootage: [false, true],
    isOverlayShown: [false],
  },
});
