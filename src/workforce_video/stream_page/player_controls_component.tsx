import { StyleSheet } from 'react-native';
import type { WorkforceVideoDownloadAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { workforceVideoEnqueueVideoDownloadBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { NEUTRAL_900, WHITE } from '#design_system/tokens/palette_constants.ts';
import { baseHeight, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { selectGlobalDeviceOrientation } from '#frame/phone/device_info_selectors.ts';
import { LANDSCAPE_ORIENTATION, PORTRAIT_ORIENTATION } from '#frame/phone/orientation_constants.ts';
import { SvgVideoSelection } from '#workforce_video/layout/sites_glyphs.tsx';
import { selectWorkforceVideoCurrentStreamDetails } from '#workforce_video/routes/route_selectors.ts';
import { JumpButton, PauseButton } from '#workforce_video/stream_page/playback_buttons.tsx';
import { WorkforceVideoShareLinkButtonComponent } from '#workforce_video/stream_page/share_link_button_component.tsx';
import { mockStreamDetails } from '#workforce_video/streams/stream_mocks_constants.ts';
import { workforceVideoSetShowScrubberSelector } from '#workforce_video/streams/streams_actions.ts';
import {
  selectWorkforceVideoScrubberSelectorTimeRange,
  selectWorkforceVideoShowScrubberSelector,
} from '#workforce_video/streams/streams_selectors.ts';
import type { StreamDetails } from '#workforce_video/streams/streams_types.ts';
import { selectWorkforceVideoCurrentHttpsUrl } from '#workforce_video/vision_server/vision_host_selectors.ts';

interface Props {
  readonly orientation: string;
  readonly isSelecting: boolean;
  readonly selection: TimeRange | undefined;
  readonly details: StreamDetails | undefined;
  readonly hostUrl: string;
  readonly setIsSelecting: (isSelecting: boolean) => void;
  readonly onDownload: (segment: WorkforceVideoDownloadAlertContent) => void;
}

const size = iconSizes.large;

/** The bar that floats at the bottom of an upright stream page. */
function WorkforceVideoPlayerControls(props: Props) {
  const { isSelecting, selection, details, hostUrl, setIsSelecting } = props;
  if (props.orientation === LANDSCAPE_ORIENTATION) return null;

  function download() {
    if (!selection || !details) return;
    props.onDownload({ ...selection, stream: details.stream, cameraDevice: details.cameraDevice, hostUrl });
  }

  return isSelecting ? (
    <GlobalViewComponent key="selecting" style={styles.bar}>
      <GlobalTouchableComponent onPress={download} style={centerContents} testID="stream-download">
        <GlobalIconComponent color={WHITE} name="file-download" set="MaterialIcon" size={size} />
      </GlobalTouchableComponent>
      <PauseButton size={size} style={centerContents} />
      <GlobalTouchableComponent
        onPress={() => setIsSelecting(false)}
        style={centerContents}
        testID="stream-cancel-selection"
      >
        <GlobalTextComponent fontColor={WHITE} fontWeight="medium">
          Cancel
        </GlobalTextComponent>
      </GlobalTouchableComponent>
    </GlobalViewComponent>
  ) : (
    <GlobalViewComponent key="watching" style={styles.bar}>
      <GlobalTouchableComponent
        onPress={() => setIsSelecting(true)}
        spokenId="reusable-verb-download"
        style={centerContents}
        testID="stream-select"
      >
        <SvgVideoSelection fill={WHITE} size="large" />
      </GlobalTouchableComponent>
      <WorkforceVideoShareLinkButtonComponent />
      <JumpButton direction="back" size={size} style={centerContents} />
      <JumpButton direction="forward" size={size} style={centerContents} />
      <PauseButton size={size} style={centerContents} />
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  bar: {
    alignSelf: 'center',
    backgroundColor: NEUTRAL_900,
    borderRadius: 18,
    bottom: 10,
    boxShadow: '0 4px 18px rgba(0, 0, 0, 0.15)',
    flexDirection: 'row',
    height: 5.5 * baseHeight,
    maxWidth: 400,
    position: 'absolute',
    width: '90%',
  },
});

export const WorkforceVideoPlayerControlsComponent = makeConnectedComponent({
  name: 'WorkforceVideoPlayerControls',
  component: WorkforceVideoPlayerControls,
  selectors: {
    orientation: selectGlobalDeviceOrientation,
    isSelecting: selectWorkforceVideoShowScrubberSelector,
    selection: selectWorkforceVideoScrubberSelectorTimeRange,
    details: selectWorkforceVideoCurrentStreamDetails,
    hostUrl: selectWorkforceVideoCurrentHttpsUrl,
  },
  mapDispatchToProps: {
    setIsSelecting: workforceVideoSetShowScrubberSelector,
    onDownload: workforceVideoEnqueueVideoDownloadBlockingAlert,
  },
  mocks: {
    orientation: [PORTRAIT_ORIENTATION],
    isSelecting: [false, true],
    selection: [undefined],
    details: [mockStreamDetails],
    hostUrl: ['https://cloud.example'],
  },
});
