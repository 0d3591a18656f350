import { StyleSheet } from 'react-native';
import { datePattern, formatDateTime } from '#core/time/date_time.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalVideoRetrievalThumbnailComponent } from '#design_system/video/global_video_retrieval_thumbnail_component.tsx';
import { FleetSafetyVideoRetrievalStatusLabelComponent } from '#fleet/video_retrieval/list/fleet_safety_video_retrieval_status_label_component.tsx';
import { fleetSafetyVideoRetrievalCancelRequest } from '#fleet/video_retrieval/list/retrieval_cancel_actions.ts';
import { makeMockRetrievedVideo } from '#fleet/video_retrieval/retrieval_mocks.ts';
import type { RetrievedVideoItem } from '#fleet/video_retrieval/video_retrieval_types.ts';
import { navigateToSafetyVideoRetrievalViewPage } from '#navigation/navigate_to_fleet_actions.ts';

interface Props extends RetrievedVideoItem, ThemedProps {
  readonly goToSafetyVideoRetrievalPage: (route: { deviceId: number; eventId: number; startMs: number }) => void;
  readonly cancelVideoRequest: (eventId: number) => void;
}

function FleetSafetyVideoRetrievalListItem(props: Props) {
  const { deviceId, theme } = props;
  const { eventId, request } = props.video;
  const tripStartMs = request?.trip?.start?.time;
  if (!deviceId || !tripStartMs || !request.startMs) return null;

  const styles = videoRetrievalListItemStyles[theme];
  const { black, gray800 } = themedColors[theme];
  const driverName = request.trip?.driver?.name;
  const status = request.state ?? 'videoRequestStateFailed';
  const isCompleted = status === 'videoRequestStateCompleted';
  const open = () => props.goToSafetyVideoRetrievalPage({ deviceId, eventId, startMs: tripStartMs });
  const columns = (
    <GlobalViewComponent style={styles.columns}>
      <GlobalViewComponent style={styles.left}>
        <GlobalTextComponent
          ellipsizeMode="middle"
          fontColor={driverName ? black : gray800}
          fontSize="regular"
          fontWeight="medium"
          numberOfLines={1}
        >
          {driverName || 'Unassigned'}
        </GlobalTextComponent>
        <FleetSafetyVideoRetrievalStatusLabelComponent status={status} />
        <GlobalTextComponent fontColor={gray800} fontSize="small" numberOfLines={1}>
          {props.deviceName}
        </GlobalTextComponent>
      </GlobalViewComponent>
      <GlobalViewComponent style={styles.right}>
        <GlobalTextComponent fontColor={gray800} fontSize="xs">
          {formatDateTime(request.startMs, datePattern('moment'))}
        </GlobalTextComponent>
        {isCompleted && (
          <GlobalVideoRetrievalThumbnailComponent
            showVideoLength
            uri={props.stillUrl}
            videoLength={props.videoLength}
          />
        )}
        {status === 'videoRequestStatePending' && (
          <GlobalViewComponent style={styles.cancel}>
            <GlobalButtonComponent
              label="Cancel"
              onPress={() => props.cancelVideoRequest(eventId)}
              style="small"
              testID={`fleet-safety-video-retrieval-cancel-${eventId}`}
            />
          </GlobalViewComponent>
        )}
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
  return (
    <GlobalViewComponent style={styles.row}>
      <GlobalRowComponent
        onPress={isCompleted ? open : undefined}
        subheaders={[columns]}
        testID={`fleet-safety-video-retrieval-row-${eventId}`}
      />
      <GlobalHorizontalDividerComponent inset />
    </GlobalViewComponent>
  );
}

export const videoRetrievalListItemStyles = createThemedObject(({ white }) =>
  StyleSheet.create({
    row: { backgroundColor: white },
    columns: { flexDirection: 'row', gap: distances.regular, justifyContent: 'space-between' },
    left: { flexShrink: 1, gap: distances.xxs },
    right: { alignItems: 'flex-end' },
    cancel: { marginTop: distances.xs },
  }),
);

const mockItem = makeMockRetrievedVideo(1, 'videoRequestStateCompleted');

export const FleetSafetyVideoRetrievalListItemComponent = makeConnectedComponent({
  name: 'FleetSafetyVideoRetrievalListItem',
  component: withTheme(FleetSafetyVideoRetrievalListItem),
  selectors: {},
  mapDispatchToProps: {
    goToSafetyVideoRetrievalPage: navigateToSafetyVideoRetrievalViewPage,
    cancelVideoRequest: fleetSafetyVideoRetrievalCancelRequest,
  },
  mocks: {
    video: [mockItem.video, makeMockRetrievedVideo(2, 'videoRequestStatePending').video],
    deviceId: [mockItem.deviceId],
    deviceName: [mockItem.deviceName],
    stillUrl: [mockItem.stillUrl, ''],
    videoLength: [mockItem.videoLength],
  },
});
