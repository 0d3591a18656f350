/*
 * Shows the page of all cameras with a search bar that narrows them by name. The cameras come from
 * the store and the typed text is local state. The filter runs on each render, so the rows follow
 * both a new download and each typed letter. Opening a camera is left to the rows.
 */
import { useState } from 'react';
import { containsTyped } from '#core/texts/search_items.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalSearchBarComponent } from '#design_system/text_inputs/global_search_bar_component.tsx';
import { mockWorkforceVideoCamerasWithStreams } from '#mocks/sites/site_samples_constants.ts';
import { CameraRows } from '#workforce_video/cameras/camera_rows.tsx';
import { WorkforceVideoBottomNavComponent } from '#workforce_video/layout/bottom_nav_component.tsx';
import {
  WorkforceVideoContentComponent,
  WorkforceVideoFooterComponent,
  WorkforceVideoHeaderComponent,
} from '#workforce_video/layout/page_band_components.tsx';
import { WorkforceVideoSettingsButtonComponent } from '#workforce_video/layout/settings_button_component.tsx';
import { selectWorkforceVideoAllCameras } from '#workforce_video/streams/camera_streams_selectors.ts';
import type { WorkforceVideoCameraDevice } from '#workforce_video/streams/streams_types.ts';

interface Props {
  /**
   * Must be a list even when nothing has been downloaded, because the filter below calls it
   * without a guard.
   */
  readonly cameras: readonly WorkforceVideoCameraDevice[];
}

function CamerasList({ cameras }: Props) {
  // The text lives as long as the mounted page and is not shared with other pages.
  const [search, setSearch] = useState('');
  // The search bar shows the text it is handed back as `searchQuery`, so clearing it has to set
  // the state as well. Only the camera's own name is matched, not the device name that the row
  // shows beneath it. `filter` makes a new array and leaves the store's list as it was.
  return (
    <GlobalPageComponent orientationLock="portrait" testID="WorkforceVideoCamerasList">
      <WorkforceVideoHeaderComponent>
        <GlobalTextComponent fontSize="xxl" fontWeight="bold">
          Cameras
        </GlobalTextComponent>
        <WorkforceVideoSettingsButtonComponent />
      </WorkforceVideoHeaderComponent>
      <WorkforceVideoContentComponent>
        <GlobalSearchBarComponent
          onChangeSearch={setSearch}
          onClearSearch={() => setSearch('')}
          placeholder="Search"
          searchQuery={search}
          testID="CameraSearch"
        />
        <CameraRows cameras={cameras.filter(({ name }) => containsTyped(name, search))} />
      </WorkforceVideoContentComponent>
      <WorkforceVideoFooterComponent>
        <WorkforceVideoBottomNavComponent />
      </WorkforceVideoFooterComponent>
    </GlobalPageComponent>
  );
}

/**
 * The page dispatches nothing itself, hence the empty `mapDispatchToProps`. The mocks show it with
 * cameras and without.
 */
export const WorkforceVideoCamerasListComponent = makeConnectedComponent({
  name: 'WorkforceVideoCamerasList',
  component: CamerasList,
  selectors: { cameras: selectWorkforceVideoAllCameras },
  mapDispatchToProps: {},
  mocks: { cameras: [mockWorkforceVideoCamerasWithStreams, []] },
});
