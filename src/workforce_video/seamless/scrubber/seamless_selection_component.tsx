/*
 * Switches between a round button and the tools for a marked stretch, depending on a flag in the
 * store. When shown, SelectionBand edits the stretch in the store, and the new range comes back
 * here as a prop, from which the share link, the download and its length limits are worked out.
 * Sharing and downloading both need the details of the current stream and do nothing without them.
 */
import { StyleSheet } from 'react-native';
import type { WorkforceVideoDownloadAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { workforceVideoEnqueueVideoDownloadBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { MILLISECONDS_IN_MINUTE, MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { timeRangeDuration } from '#core/time/time_ranges.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { NEUTRAL_500, NEUTRAL_600, NEUTRAL_800, WHITE } from '#design_system/tokens/palette_constants.ts';
import { borderRadii, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { centerContents, flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { useStore } from '#frame/store_binding.tsx';
import { jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';
import { makeShareAlert } from '#workforce_video/deep_links/share_actions.ts';
import { copyLink } from '#workforce_video/deep_links/share_commands.ts';
import {
  QUERY_PARAM_SCRUB_TIME_MS,
  QUERY_PARAM_TIMELINE_DURATION_MS,
  QUERY_PARAM_TIMELINE_START_MS,
} from '#workforce_video/deep_links/share_query.ts';
import { makeShareStreamUrl } from '#workforce_video/deep_links/share_urls.ts';
import { selectWorkforceVideoCurrentStreamDetails } from '#workforce_video/routes/route_selectors.ts';
import { SelectionBand } from '#workforce_video/seamless/scrubber/selection_band.tsx';
import { workforceVideoSeamlessSetSelectionIsShown } from '#workforce_video/streams/seamless/seamless_actions.ts';
import {
  selectWorkforceVideoSeamlessSelectionIsShown,
  selectWorkforceVideoSeamlessSelectionTimeRange,
} from '#workforce_video/streams/seamless/seamless_selectors.ts';
import { mockStreamDetails } from '#workforce_video/streams/stream_mocks_constants.ts';
import type { StreamDetails } from '#workforce_video/streams/streams_types.ts';
import { selectWorkforceVideoCurrentHttpsUrl } from '#workforce_video/vision_server/vision_host_selectors.ts';

/**
 * The shortest length that may still be downloaded; the limit itself is allowed.
 */
const SHORTEST_DOWNLOAD_MS = 10 * MILLISECONDS_IN_SECOND;
/**
 * The first length that is too long: a stretch of exactly 30 minutes can't be downloaded.
 */
const TOO_LONG_DOWNLOAD_MS = 30 * MILLISECONDS_IN_MINUTE;
/**
 * The add button is a circle of this size, and the menu that takes its place has the same height.
 */
const BUTTON_SIZE = 68;

interface Props {
  readonly isShown: boolean;
  readonly selection: TimeRange;
  /**
   * Undefined while there is no current stream. The buttons are drawn all the same, so share and
   * download each check for it.
   */
  readonly details: StreamDetails | undefined;
  readonly hostUrl: string;
  readonly setIsShown: (isShown: boolean) => void;
  /**
   * Gets the copying as a callback, so the link reaches the clipboard only if the receiver calls
   * it.
   */
  readonly onShare: (atMs: number, onCopy: () => void) => void;
  readonly onDownload: (segment: WorkforceVideoDownloadAlertContent) => void;
}

/** Marks a stretch of the scrubber, to be shared or downloaded. While hidden it is the button that shows it. */
function WorkforceVideoSeamlessSelection({
  isShown,
  selection,
  details,
  hostUrl,
  setIsShown,
  onShare,
  onDownload,
}: Props) {
  // A hook, so it has to stay above the early return: React needs the same hooks in the same order
  // whether the selection is shown or not.
  const { dispatch } = useStore();
  // Declared further down in the module, which works because it is read only on render, after the
  // whole module has run.
  const styles = workforceVideoSeamlessSelectionStyles;
  if (!isShown) {
    return (
      <GlobalTouchableComponent onPress={() => setIsShown(true)} style={styles.add} testID="seamless-select">
        <GlobalIconComponent color={WHITE} name="add" set="MaterialIcon" size={iconSizes.xl} />
      </GlobalTouchableComponent>
    );
  }

  const durationMs = timeRangeDuration(selection);
  // Only the download is limited. A selection of any length can be shared.
  const canDownload = durationMs >= SHORTEST_DOWNLOAD_MS && durationMs < TOO_LONG_DOWNLOAD_MS;

  function share(): void {
    if (!details) return;
    // The start goes in twice, as the time to show and as the start of the timeline. The end is
    // not in the link; it follows from start and duration. For 12:00 to 12:05 that is 12:00, 12:00
    // and five minutes.
    const queryParams = {
      [QUERY_PARAM_SCRUB_TIME_MS]: selection.startMs,
      [QUERY_PARAM_TIMELINE_START_MS]: selection.startMs,
      [QUERY_PARAM_TIMELINE_DURATION_MS]: durationMs,
    };
    // Built before the alert is raised, so what gets copied is the stretch as it was when the
    // button was pressed, even if the selection changes afterwards.
    const url = makeShareStreamUrl({ orgId: details.orgId, streamId: details.stream.id, queryParams });
    onShare(selection.startMs, () => void copyLink(url, dispatch));
  }

  function download(): void {
    // The spread supplies startMs and endMs. The length isn't checked here, since the button is
    // disabled outside the limits; another caller of this function would have to look at
    // canDownload first.
    if (details) onDownload({ ...selection, stream: details.stream, cameraDevice: details.cameraDevice, hostUrl });
  }

  // The band takes all the height that the menu leaves, and so begins at the very top of the
  // layer. SelectionBand relies on that, because its points count from the top of the list's
  // viewport.
  return (
    <>
      <GlobalViewComponent style={flexOne}>
        <SelectionBand selection={selection} />
      </GlobalViewComponent>
      <GlobalViewComponent style={styles.menu}>
        <GlobalTouchableComponent onPress={share} style={centerContents} testID="seamless-share">
          <GlobalIconComponent color={WHITE} name="link" set="MaterialIcon" size={iconSizes.large} />
        </GlobalTouchableComponent>
        <GlobalTouchableComponent
          disabled={!canDownload}
          onPress={download}
          style={centerContents}
          testID="seamless-download"
        >
          <GlobalIconComponent
            color={canDownload ? WHITE : NEUTRAL_500}
            name="file-download"
            set="MaterialIcon"
            size={iconSizes.large}
          />
        </GlobalTouchableComponent>
        <GlobalViewComponent style={styles.divider} />
        <GlobalTouchableComponent onPress={() => setIsShown(false)} style={centerContents} testID="seamless-done">
          <GlobalTextComponent fontColor={WHITE} fontWeight="medium">
            Done
          </GlobalTextComponent>
        </GlobalTouchableComponent>
      </GlobalViewComponent>
    </>
  );
}

/**
 * Shared by the button and the menu, so one turns into the other without a change of height or
 * color.
 */
const darkButton = { backgroundColor: NEUTRAL_800, borderRadius: borderRadii.round, height: BUTTON_SIZE } as const;

export const workforceVideoSeamlessSelectionStyles = StyleSheet.create({
  add: {
    ...darkButton,
    alignItems: 'center',
    justifyContent: 'center',
    marginRight: distances.large,
    width: BUTTON_SIZE,
  },
  menu: { ...darkButton, alignSelf: 'center', flexDirection: 'row', width: '70%' },
  divider: { backgroundColor: NEUTRAL_600, marginVertical: distances.regular, width: 1 },
});

/**
 * The two mocked stretches fall on either side of the limit: 5 minutes leaves the download
 * enabled, 30 minutes disables it.
 */
export const WorkforceVideoSeamlessSelectionComponent = makeConnectedComponent({
  name: 'WorkforceVideoSeamlessSelection',
  component: WorkforceVideoSeamlessSelection,
  selectors: {
    isShown: selectWorkforceVideoSeamlessSelectionIsShown,
    selection: selectWorkforceVideoSeamlessSelectionTimeRange,
    details: selectWorkforceVideoCurrentStreamDetails,
    hostUrl: selectWorkforceVideoCurrentHttpsUrl,
  },
  mapDispatchToProps: {
    setIsShown: workforceVideoSeamlessSetSelectionIsShown,
    onShare: makeShareAlert,
    onDownload: workforceVideoEnqueueVideoDownloadBlockingAlert,
  },
  mocks: {
    isShown: [true, false],
    selection: [5, 30].map((minutes) => ({
      startMs: jan_2_2019_12pm_Utc,
      endMs: jan_2_2019_12pm_Utc + minutes * MILLISECONDS_IN_MINUTE,
    })),
    details: [mockStreamDetails],
    hostUrl: ['https://cloud.example'],
  },
});
