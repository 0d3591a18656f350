import { useState } from 'react';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { containsTyped } from '#core/texts/search_items.ts';
import { withToggled } from '#core/values/lists.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalFlatListComponent } from '#design_system/lists/global_flat_list_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { BLACK, NEUTRAL_100 } from '#design_system/tokens/palette_constants.ts';
import { mockWorkforceVideoCamerasWithStreams } from '#mocks/sites/site_samples_constants.ts';
import {
  closeActivityFilterCard,
  workforceVideoSetActivitySelectedCameraStreamIds,
} from '#workforce_video/activity/activity_actions.ts';
import { selectWorkforceVideoActivitySelectedCameraStreamIds } from '#workforce_video/activity/activity_selectors.ts';
import {
  WorkforceVideoActivityFilterCardContentComponent,
  WorkforceVideoActivityFilterCardFooterComponent,
  WorkforceVideoActivityFilterCardHeaderComponent,
} from '#workforce_video/activity/cards/filter_card_components.tsx';
import {
  CARD_ICON_DIAMETER,
  workforceVideoFilterCardStyles,
} from '#workforce_video/activity/cards/filter_card_styles_constants.ts';
import { IconDisc } from '#workforce_video/activity/event_type_badge.tsx';
import { SvgWorkforceVideoMulticam } from '#workforce_video/layout/sites_glyphs.tsx';
import { selectWorkforceVideoAllCameras } from '#workforce_video/streams/camera_streams_selectors.ts';
import type { WorkforceVideoCameraDevice } from '#workforce_video/streams/streams_types.ts';

interface Props extends ThemedProps {
  readonly cameras: readonly WorkforceVideoCameraDevice[];
  readonly storedIds: readonly number[] | undefined;
  readonly storeIds: (streamIds: readonly number[]) => void;
  readonly close: () => void;
}

/** A camera is chosen by its first stream. A chosen camera that the list doesn't show stays chosen. */
function CamerasCard({ cameras, storedIds, storeIds, close, theme }: Props) {
  const [streamIds, setStreamIds] = useState<readonly number[]>(storedIds ?? EMPTY_ARRAY);
  const [search, setSearch] = useState('');
  const rows = cameras.flatMap(({ name, isVmsConnected, cameraStreams: [stream] }) =>
    stream && isVmsConnected && containsTyped(name, search) ? { name, streamId: stream.id } : [],
  );
  return (
    <>
      <WorkforceVideoActivityFilterCardHeaderComponent
        icon={
          <IconDisc color={BLACK} diameter={CARD_ICON_DIAMETER}>
            <SvgWorkforceVideoMulticam fill={NEUTRAL_100} />
          </IconDisc>
        }
        onPressClearButton={() => setStreamIds(EMPTY_ARRAY)}
        title="Cameras"
      />
      <WorkforceVideoActivityFilterCardContentComponent>
        <GlobalSearchBarComponent
          onChangeSearch={setSearch}
          onClearSearch={() => setSearch('')}
          placeholder="Search"
          searchQuery={search}
          testID="activity-camera-search"
        />
        <GlobalViewComponent style={workforceVideoFilterCardStyles[theme].cameraList}>
          <GlobalFlatListComponent
            data={rows}
            keyExtractor={({ streamId }) => String(streamId)}
            renderItem={({ item: { name, streamId } }) => (
              <GlobalSelectableRowComponent
                header={name}
                headerFontWeight="normal"
                onPress={() => setStreamIds(withToggled(streamIds, streamId))}
                selectState={streamIds.includes(streamId) ? 'selected' : 'unselected'}
                style="check"
                testID={`activity-camera-${streamId}`}
              />
            )}
          />
        </GlobalViewComponent>
      </WorkforceVideoActivityFilterCardContentComponent>
      <WorkforceVideoActivityFilterCardFooterComponent
        onPressShowEventsButton={() => {
          storeIds(streamIds);
          close();
        }}
      />
    </>
  );
}

export const WorkforceVideoActivityFilterCardCamerasComponent = makeConnectedComponent({
  name: 'WorkforceVideoActivityFilterCardCameras',
  component: withTheme(CamerasCard),
  selectors: {
    cameras: selectWorkforceVideoAllCameras,
    storedIds: selectWorkforceVideoActivitySelectedCameraStreamIds,
  },
  mapDispatchToProps: { storeIds: workforceVideoSetActivitySelectedCameraStreamIds, close: closeActivityFilterCard },
  mocks: { cameras: [mockWorkforceVideoCamerasWithStreams], storedIds: [undefined] },
});
