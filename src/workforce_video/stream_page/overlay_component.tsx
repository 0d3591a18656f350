import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { BLACK, hexToRGB, WHITE } from '#design_system/tokens/palette_constants.ts';
import { distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { selectGlobalDeviceOrientation } from '#frame/phone/device_info_selectors.ts';
import { LANDSCAPE_ORIENTATION, PORTRAIT_ORIENTATION } from '#frame/phone/orientation_constants.ts';
import { selectWorkforceVideoCurrentCameraDevice } from '#workforce_video/routes/route_selectors.ts';
import { WorkforceVideoScrubberComponent } from '#workforce_video/scrubber/scrubber_component.tsx';
import type { ScrubberRange } from '#workforce_video/scrubber/scrubber_range_selectors.ts';
import { JumpButton, PauseButton } from '#workforce_video/stream_page/playback_buttons.tsx';
import { mockScrubberRange, mockStreamDetails } from '#workforce_video/streams/stream_mocks_constants.ts';
import type { WorkforceVideoCameraDevice } from '#workforce_video/streams/streams_types.ts';
import { WorkforceVideoLiveIndicatorComponent } from '#workforce_video/video/live_indicator_component.tsx';
import { VideoSpinner } from '#workforce_video/video/video_covers.tsx';

interface Props extends ScrubberRange {
  readonly isVideoBuffering: boolean;
  readonly onBackgroundPress: () => void;
  readonly orientation: string;
  readonly camera: WorkforceVideoCameraDevice | undefined;
}

/** Over the video: the spinner, or on a turned phone the controls that have no room beside it. */
function WorkforceVideoOverlay({ isVideoBuffering, onBackgroundPress, orientation, camera, ...range }: Props) {
  if (isVideoBuffering) return <VideoSpinner />;
  if (orientation !== LANDSCAPE_ORIENTATION) return null;
  return (
    <GlobalViewComponent style={styles.layer} testID="stream-overlay">
      <GlobalTouchableComponent
        onPress={onBackgroundPress}
        style={flexOne}
        testID="stream-overlay-background"
        withoutFeedback
      />
      <WorkforceVideoScrubberComponent {...range} landscapeMode />
      <GlobalViewComponent pointerEvents="none" style={styles.name}>
        <GlobalTextComponent fontColor={WHITE} fontWeight="bold" numberOfLines={1}>
          {camera?.name}
        </GlobalTextComponent>
      </GlobalViewComponent>
      <GlobalViewComponent style={styles.live}>
        <WorkforceVideoLiveIndicatorComponent />
      </GlobalViewComponent>
      <GlobalViewComponent pointerEvents="box-none" style={styles.buttons}>
        <JumpButton direction="back" size={iconSizes.xl} />
        <PauseButton size={iconSizes.xl} />
        <JumpButton direction="forward" size={iconSizes.xl} />
      </GlobalViewComponent>
      <GlobalViewComponent style={styles.underHomeBar} />
    </GlobalViewComponent>
  );
}

const shade = hexToRGB(BLACK, 0.5);

const styles = StyleSheet.create({
  layer: { backgroundColor: shade, inset: 0, position: 'absolute' },
  name: { left: '2%', maxWidth: '75%', position: 'absolute', top: '2%' },
  live: { position: 'absolute', right: '2%', top: '2%' },
  buttons: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    left: '35%',
    position: 'absolute',
    top: '45%',
    width: 8 * distances.xxl,
  },
  underHomeBar: { backgroundColor: shade, height: '10%', position: 'absolute', top: '100%', width: '100%' },
});

export const WorkforceVideoOverlayComponent = makeConnectedComponent({
  name: 'WorkforceVideoOverlay',
  component: WorkforceVideoOverlay,
  selectors: { orientation: selectGlobalDeviceOrientation, camera: selectWorkforceVideoCurrentCameraDevice },
  mapDispatchToProps: {},
  mocks: {
    ...mockScrubberRange,
    isVideoBuffering: [false, true],
    onBackgroundPress: [() => {}],
    orientation: [LANDSCAPE_ORIENTATION, PORTRAIT_ORIENTATION],
    camera: [mockStreamDetails.cameraDevice],
  },
});
