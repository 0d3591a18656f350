/*
 * Shows the modal that the current route names over the retrieved video page. The menu writes a
 * modal's name into the route, a selector reads it back, and the shared navigator looks up its
 * component in the table of paths.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalModalNavigatorComponent } from '#design_system/navigators/global_modal_navigator_component.tsx';
import { selectFleetCurrentVideoRetrievalViewModal } from '#fleet/navigation/fleet_safety_route_selectors.ts';
import { FleetSafetyActionsMenuComponent } from '#fleet/safety/download/fleet_safety_actions_menu_component.tsx';
import { FleetSafetyVideoRetrievalDetailsComponent } from '#fleet/video_retrieval/view/fleet_safety_video_retrieval_details_component.tsx';
import { VideoRetrievalViewModals } from '#navigation/fleet_paths_constants.ts';

/**
 * The keys are the same constants that the menu passes to openModal. A new modal needs an entry
 * here as well as an item there, or the navigator has no component for its name.
 */
const paths = {
  [VideoRetrievalViewModals.ShareOptions]: FleetSafetyActionsMenuComponent,
  [VideoRetrievalViewModals.VideoDetails]: FleetSafetyVideoRetrievalDetailsComponent,
};

/**
 * Null stands for a route without a modal.
 */
function FleetSafetyVideoRetrievalModalNavigator({ currentPage }: { readonly currentPage: string | null }) {
  return <GlobalModalNavigatorComponent currentPage={currentPage} paths={paths} />;
}

export const FleetSafetyVideoRetrievalModalNavigatorComponent = makeConnectedComponent({
  name: 'FleetSafetyVideoRetrievalModalNavigator',
  component: FleetSafetyVideoRetrievalModalNavigator,
  selectors: { currentPage: selectFleetCurrentVideoRetrievalViewModal },
  mapDispatchToProps: {},
  mocks: { currentPage: [null, VideoRetrievalViewModals.VideoDetails] },
});
