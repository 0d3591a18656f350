import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalModalNavigatorComponent } from '#design_system/navigators/global_modal_navigator_component.tsx';
import { FleetMapOverviewSortModalComponent } from '#fleet/map/options/fleet_map_overview_sort_modal_component.tsx';
import { selectFleetMapOverviewModal } from '#fleet/navigation/fleet_route_selectors.ts';
import { FleetMapOverviewModals } from '#navigation/fleet_paths_constants.ts';

const modals = { [FleetMapOverviewModals.Sort]: FleetMapOverviewSortModalComponent };

function FleetMapOverviewModalNavigator({ currentPage }: { readonly currentPage: string | null }) {
  return <GlobalModalNavigatorComponent currentPage={currentPage} paths={modals} />;
}

export const FleetMapOverviewModalNavigatorComponent = makeConnectedComponent({
  name: 'FleetMapOverviewModalNavigator',
  component: FleetMapOverviewModalNavigator,
  selectors: { currentPage: selectFleetMapOverviewModal },
  mapDispatchToProps: {},
  mocks: { currentPage: [null, FleetMapOverviewModals.Sort] },
});
