/*
 * Puts the driver's hours on a page of their own, locked to portrait, with a back button above a
 * scroll view. No driver is passed down: the details component reads him from the store.
 */
import { ScrollView } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { fleetHosExitDetailsPage } from '#fleet/driver_hours/fleet_hos_actions.ts';
import { FleetDriverHosDetailsComponent } from '#fleet/drivers/details/fleet_driver_hos_details_component.tsx';

function FleetHosDetailsPage({ onExit }: { readonly onExit: () => void }) {
  return (
    <GlobalPageComponent orientationLock="portrait" testID="FleetDriverHosDetailsPage">
      <GlobalNavbarComponent leftButton="<" leftButtonOnPress={onExit} title="" />
      <ScrollView>
        <FleetDriverHosDetailsComponent />
      </ScrollView>
    </GlobalPageComponent>
  );
}

export const FleetHosDetailsPageComponent = makeConnectedComponent({
  name: 'FleetHosDetailsPage',
  component: FleetHosDetailsPage,
  selectors: {},
  mapDispatchToProps: { onExit: fleetHosExitDetailsPage },
  mocks: { onExit: [() => {}] },
});
