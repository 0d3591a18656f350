import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { selectFleetSafetySearchTabIdx } from '#fleet/navigation/fleet_safety_route_selectors.ts';
import { FleetSafetyInboxTabsComponent } from '#fleet/safety/inbox/fleet_safety_inbox_tabs_component.tsx';

function FleetSafetyInboxSearchPage({ currentTab }: { readonly currentTab: number }) {
  return (
    <GlobalPageComponent testID="FleetSafetyInboxSearchPage">
      <GlobalKeyboardAvoidingViewComponent style={flexOne}>
        <FleetSafetyInboxTabsComponent currentTab={currentTab} isSearch />
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

export const FleetSafetyInboxSearchPageComponent = makeConnectedComponent({
  name: 'FleetSafetyInboxSearchPage',
  component: FleetSafetyInboxSearchPage,
  selectors: { currentTab: selectFleetSafetySearchTabIdx },
  mapDispatchToProps: {},
  mocks: { currentTab: [0, 1] },
});
