import { StyleSheet } from 'react-native';
import { searchItems } from '#core/texts/search_items.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { GlobalSpinnerComponent } from '#design_system/primitives/global_spinner_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances, heights } from '#design_system/tokens/spacing_constants.ts';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import { FleetSafetyVideoRetrievalListItemComponent } from '#fleet/video_retrieval/list/fleet_safety_video_retrieval_list_item_component.tsx';
import {
  selectFleetVideoRetrievalDevicesWithVideosCompleted,
  selectFleetVideoRetrievalDevicesWithVideosPending,
  selectFleetVideoRetrievalIsAwaited,
} from '#fleet/video_retrieval/retrieval_devices_selectors.ts';
import { makeMockRetrievedVideo } from '#fleet/video_retrieval/retrieval_mocks.ts';
import type { RetrievedVideoItem } from '#fleet/video_retrieval/video_retrieval_types.ts';

interface Props extends ThemedProps {
  readonly searchQuery?: string | undefined;
  readonly isSearch?: boolean | undefined;
  readonly retrievedDevicesWithVideosPending: readonly RetrievedVideoItem[];
  readonly retrievedDevicesWithVideosCompleted: readonly RetrievedVideoItem[];
  readonly isAwaited?: boolean;
}

function FleetSafetyVideoRetrievalTab(props: Props) {
  const { searchQuery = '', isSearch, isAwaited, theme } = props;
  const { retrievedDevicesWithVideosPending: pending, retrievedDevicesWithVideosCompleted: completed } = props;
  const styles = tabStyles[theme];
  const items =
    isSearch && !searchQuery
      ? []
      : searchItems([...pending, ...completed], searchQuery, (item) => [
          item.deviceName,
          item.requestedBy,
          item.driverName,
        ]);

  const header = (
    <GlobalViewComponent style={styles.header}>
      <GlobalTextComponent
        fontSize="small"
        id="safety-inboxRetrieved-header"
        testID="fleet-safety-video-retrieval-header"
        textAlign="center"
        variables={{ pendingCount: pending.length, retrievedCount: completed.length }}
      />
    </GlobalViewComponent>
  );
  return (
    <GlobalViewComponent style={styles.tab}>
      {items.length > 0 && (
        <GlobalFlatListComponent
          data={items}
          headerComponent={isSearch ? null : header}
          keyExtractor={keyOf}
          renderItem={renderRow}
          style={styles.rows}
          testID="fleet-safety-video-retrieval-list"
        />
      )}
      {items.length === 0 && !isSearch && isAwaited && (
        <GlobalViewComponent style={styles.empty}>
          <GlobalSpinnerComponent />
        </GlobalViewComponent>
      )}
      {items.length === 0 && !isSearch && !isAwaited && (
        <GlobalViewComponent style={styles.empty}>
          <GlobalTextComponent
            fontSize="xxl"
            id="safety-videoRetrieval-noRetrievals"
            testID="fleet-safety-video-retrieval-empty-state-title"
            textAlign="center"
          />
          <GlobalTextComponent fontSize="regular" id="safety-videoRetrieval-cta" textAlign="center" />
        </GlobalViewComponent>
      )}
    </GlobalViewComponent>
  );
}

const keyOf = ({ deviceId, video }: RetrievedVideoItem) => `${deviceId}-${video.eventId}`;
const renderRow = ({ item }: { readonly item: RetrievedVideoItem }) => (
  <FleetSafetyVideoRetrievalListItemComponent {...item} />
);

const tabStyles = createThemedObject(({ gray100 }) =>
  StyleSheet.create({
    tab: { backgroundColor: gray100, flex: 1 },
    header: { padding: distances.small },
    // The request button floats over the end of the list.
    rows: { paddingBottom: heights.xxl },
    empty: { ...centerContents, gap: distances.regular, padding: distances.xxl },
  }),
);

export const FleetSafetyVideoRetrievalTabComponent = makeConnectedComponent({
  name: 'FleetSafetyVideoRetrievalTab',
  component: withTheme(FleetSafetyVideoRetrievalTab),
  selectors: {
    retrievedDevicesWithVideosPending: selectFleetVideoRetrievalDevicesWithVideosPending,
    retrievedDevicesWithVideosCompleted: selectFleetVideoRetrievalDevicesWithVideosCompleted,
    isAwaited: selectFleetVideoRetrievalIsAwaited,
  },
  mapDispatchToProps: {},
  mocks: {
    retrievedDevicesWithVideosPending: [[makeMockRetrievedVideo(1, 'videoRequestStatePending')], []],
    retrievedDevicesWithVideosCompleted: [[makeMockRetrievedVideo(2, 'videoRequestStateCompleted')], []],
    isSearch: [false, true],
  },
});
