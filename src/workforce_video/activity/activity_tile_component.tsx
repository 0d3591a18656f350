import { StyleSheet } from 'react-native';
import { formatDateTime } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { BLACK, hexToRGB, NEUTRAL_350, WHITE } from '#design_system/tokens/palette_constants.ts';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import { mockWorkforceVideoActivities } from '#mocks/sites/site_samples_constants.ts';
import { navigateToWorkforceVideoStreamPage } from '#navigation/navigate_to_workforce_video_actions.ts';
import type { WorkforceVideoActivity } from '#workforce_video/activity/activity_types.ts';
import { EventTypeBadge } from '#workforce_video/activity/event_type_badge.tsx';
import { shortHumanizeDuration } from '#workforce_video/streams/day_times.ts';
import { workforceVideoSetStreamTime } from '#workforce_video/streams/streams_actions.ts';
import { VIDEO_ASPECT_RATIO } from '#workforce_video/streams/streams_constants.ts';
import { WorkforceVideoStillComponent } from '#workforce_video/video/still_component.tsx';

/** Everything but the still. */
const CAPTION_HEIGHT = 84;

function measureStill(pageWidth: number) {
  const width = Math.max(0, pageWidth - 2 * distances.regular);
  return { width, height: width / VIDEO_ASPECT_RATIO };
}

/** All tiles are equally high, so the list can start anywhere without drawing those above. */
export function measureActivityTileHeight(pageWidth: number): number {
  return Math.round(measureStill(pageWidth).height) + CAPTION_HEIGHT;
}

interface Props extends ThemedProps {
  readonly activity: WorkforceVideoActivity;
  readonly appLayout: { readonly width: number };
  readonly setStreamTime: (timeMs: number) => void;
  readonly navigateToStream: (stream: { readonly streamId: number }) => void;
}

function WorkforceVideoActivityTile({ activity, appLayout, setStreamTime, navigateToStream, theme }: Props) {
  const size = measureStill(appLayout.width);
  function open(): void {
    setStreamTime(activity.startMs);
    navigateToStream({ streamId: activity.streamId });
  }
  return (
    <GlobalTouchableComponent
      onPress={open}
      style={[styles.tile, { height: measureActivityTileHeight(appLayout.width) }]}
      testID={`WorkforceVideoActivityTile-${activity.key}`}
    >
      <GlobalViewComponent style={[styles.still, size]}>
        <WorkforceVideoStillComponent
          {...size}
          fallback={<GlobalViewComponent style={[styles.fallback, size]} />}
          stillUrl={activity.stillUrl}
        />
        <GlobalViewComponent style={styles.durationCorner}>
          <GlobalViewComponent style={styles.duration}>
            <GlobalTextComponent fontColor={WHITE} fontSize="large">
              {shortHumanizeDuration(Math.max(activity.durationMs, MILLISECONDS_IN_SECOND))}
            </GlobalTextComponent>
          </GlobalViewComponent>
        </GlobalViewComponent>
      </GlobalViewComponent>
      <GlobalTextComponent fontSize="large" fontWeight="medium" numberOfLines={1}>
        {activity.cameraName}
      </GlobalTextComponent>
      <GlobalViewComponent style={styles.facts}>
        {activity.eventTypes.map((eventType) => (
          <EventTypeBadge key={eventType} eventType={eventType} iconColor={WHITE} size="medium" />
        ))}
        <GlobalTextComponent fontColor={themedColors[theme].gray500} fontSize="small">
          {formatDateTime(activity.startMs, 'lll')}
        </GlobalTextComponent>
      </GlobalViewComponent>
    </GlobalTouchableComponent>
  );
}

const styles = StyleSheet.create({
  tile: { gap: distances.xxs, paddingHorizontal: distances.regular },
  still: { borderRadius: borderRadii.large, marginBottom: distances.xxs, overflow: 'hidden' },
  fallback: { backgroundColor: NEUTRAL_350 },
  durationCorner: { alignItems: 'center', bottom: 0, left: '75%', position: 'absolute', right: 0, top: '80%' },
  duration: {
    backgroundColor: hexToRGB(BLACK, 0.7),
    borderRadius: borderRadii.medium,
    paddingHorizontal: distances.xs,
  },
  facts: { alignItems: 'center', flexDirection: 'row', gap: distances.xs },
});

export const WorkforceVideoActivityTileComponent = makeConnectedComponent({
  name: 'WorkforceVideoActivityTile',
  component: withTheme(WorkforceVideoActivityTile),
  selectors: { appLayout: selectGlobalAppLayout },
  mapDispatchToProps: {
    setStreamTime: workforceVideoSetStreamTime,
    navigateToStream: navigateToWorkforceVideoStreamPage,
  },
  mocks: { activity: [...mockWorkforceVideoActivities], appLayout: [{ width: 360 }] },
});
