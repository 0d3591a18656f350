import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalModalNavigatorComponent } from '#design_system/navigators/global_modal_navigator_component.tsx';
import { selectFleetCurrentVideoRetrievalRequestModal } from '#fleet/navigation/fleet_safety_route_selectors.ts';
import { FleetSafetyVideoRetrievalRequestCamerasSelectionComponent } from '#fleet/video_retrieval/request/fleet_safety_video_retrieval_request_cameras_selection_component.tsx';
import { FleetSafetyVideoRetrievalRequestVehicleListComponent } from '#fleet/video_retrieval/request/fleet_safety_video_retrieval_request_vehicle_list_component.tsx';
import { VideoRetrievalRequestModals } from '#navigation/fleet_paths_constants.ts';

const paths = {
  [VideoRetrievalRequestModals.VehicleSelection]: FleetSafetyVideoRetrievalRequestVehicleListComponent,
  [VideoRetrievalRequestModals.CameraSelection]: FleetSafetyVideoRetrievalRequestCamerasSelectionComponent,
};

function FleetSafetyVideoRetrievalRequestModalNavigator({ currentPage }: { readonly currentPage: string | null }) {
  return <GlobalModalNavigatorComponent currentPage={currentPage} paths={paths} />;
}

export const FleetSafetyVideoRetrievalRequestModalNavigatorComponent = makeConnectedComponent({
  name: 'FleetSafetyVideoRetrievalRequestModalNavigator',
  component: FleetSafetyVideoRetrievalRequestModalNavigator,
  selectors: { currentPage: selectFleetCurrentVideoRetrievalRequestModal },
  mapDispatchToProps: {},
  mocks: { currentPage: [null, VideoRetrievalRequestModals.VehicleSelection] },
});
