/*
 * Shows the review page's modal that the current route names. The menu never opens a modal
 * directly: it navigates, the selector reads the modal's name back from the route, and the
 * navigator looks that name up among the paths.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalModalNavigatorComponent } from '#design_system/navigators/global_modal_navigator_component.tsx';
import { selectFleetCurrentSafetyEventReviewModal } from '#fleet/navigation/fleet_safety_route_selectors.ts';
import { FleetSafetyActionsMenuComponent } from '#fleet/safety/download/fleet_safety_actions_menu_component.tsx';
import { FleetSafetyEventReviewDetailsComponent } from '#fleet/safety/review_page/fleet_safety_event_review_details_component.tsx';
import { FleetSafetyEventReviewEventStateOptionsComponent } from '#fleet/safety/review_state/fleet_safety_event_review_event_state_options_component.tsx';
import { EventReviewModals } from '#navigation/fleet_paths_constants.ts';

/**
 * The keys must be the same values that the menu sends as the route's modal. A modal added to the
 * menu needs an entry here too, or the navigator has no component for its name.
 */
const paths = {
  [EventReviewModals.DriverDetails]: FleetSafetyEventReviewDetailsComponent,
  [EventReviewModals.EventStateOptions]: FleetSafetyEventReviewEventStateOptionsComponent,
  [EventReviewModals.ShareOptions]: FleetSafetyActionsMenuComponent,
};

function FleetSafetyEventReviewModalNavigator({ currentPage }: { readonly currentPage: string | null }) {
  return <GlobalModalNavigatorComponent currentPage={currentPage} paths={paths} />;
}

/**
 * The mocks cover a route without a modal, which is null, and one that names the driver's details.
 */
export const FleetSafetyEventReviewModalNavigatorComponent = makeConnectedComponent({
  name: 'FleetSafetyEventReviewModalNavigator',
  component: FleetSafetyEventReviewModalNavigator,
  selectors: { currentPage: selectFleetCurrentSafetyEventReviewModal },
  mapDispatchToProps: {},
  mocks: { currentPage: [null, EventReviewModals.DriverDetails] },
});
