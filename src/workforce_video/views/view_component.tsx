import { FlatList, StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { BLACK } from '#design_system/tokens/palette_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { selectGlobalAppLayout } from '#frame/phone/app_layout_listener_selectors.ts';
import { selectGlobalDeviceOrientation } from '#frame/phone/device_info_selectors.ts';
import { LANDSCAPE_ORIENTATION, PORTRAIT_ORIENTATION } from '#frame/phone/orientation_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';
import { selectWorkforceVideoCurrentView } from '#workforce_video/routes/route_selectors.ts';
import type { WorkforceVideoViewWithStreams } from '#workforce_video/streams/views_types.ts';
import { WorkforceVideoStreamNavbarComponent } from '#workforce_video/video/stream_navbar_component.tsx';
import { mockViewWithStreams } from '#workforce_video/views/view_mocks_constants.ts';
import { WorkforceVideoViewStreamTileComponent } from '#workforce_video/views/view_stream_tile_component.tsx';

interface Props {
  readonly view: WorkforceVideoViewWithStreams | undefined;
  readonly orientation: string;
  readonly appLayout: { readonly width: number };
  readonly onBack: () => void;
}

/** All streams of a view, playing at once. */
function WorkforceVideoView({ view, orientation, appLayout, onBack }: Props) {
  if (!view) {
    return (
      <GlobalPageComponent testID="WorkforceVideoViewMissing">
        <GlobalNavbarComponent leftButton="<" leftButtonOnPress={onBack} title="(View Missing)" />
      </GlobalPageComponent>
    );
  }
  const columns = orientation === LANDSCAPE_ORIENTATION ? 2 : 1;
  return (
    <GlobalPageComponent backgroundColor={BLACK} testID="WorkforceVideoViewPage">
      <WorkforceVideoStreamNavbarComponent title={view.name} />
      {view.streams.length > 0 && (
        <FlatList
          // A list can't change its number of columns.
          key={orientation}
          contentContainerStyle={styles.grid}
          data={view.streams}
          keyExtractor={({ id }) => String(id)}
          numColumns={columns}
          renderItem={({ item }) => (
            <WorkforceVideoViewStreamTileComponent stream={item} width={appLayout.width / columns} />
          )}
          showsVerticalScrollIndicator={false}
          style={flexOne}
        />
      )}
    </GlobalPageComponent>
  );
}

const styles = StyleSheet.create({ grid: { alignItems: 'center' } });

export const WorkforceVideoViewComponent = makeConnectedComponent({
  name: 'WorkforceVideoView',
  component: WorkforceVideoView,
  selectors: {
    view: selectWorkforceVideoCurrentView,
    orientation: selectGlobalDeviceOrientation,
    appLayout: selectGlobalAppLayout,
  },
  mapDispatchToProps: { onBack: popNavigationCallback },
  mocks: {
    view: [mockViewWithStreams, undefined],
    orientation: [PORTRAIT_ORIENTATION, LANDSCAPE_ORIENTATION],
    appLayout: [{ width: 320 }],
  },
});
