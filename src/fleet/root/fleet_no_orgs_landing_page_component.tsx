/*
 * Tells a signed-in user without any organization to administer where to get started, and offers a
 * way to sign out. Staff also get a button to the reference customers. The store supplies the
 * staff flag, and both buttons dispatch actions, so the component keeps no state of its own.
 */
import { CLOUD_WEB_HOST } from '#connection/hosts/deployment_constants.ts';
import { fleetSignOut } from '#connection/session/connection_actions.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalEmptyStateComponent } from '#design_system/pages/global_empty_state_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { globalNavigate } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentIsAdmin } from '#organizations/current_user_selectors.ts';

interface Props {
  /**
   * Null counts as not being staff: the drawer is left out, just as for false.
   */
  readonly isStaff: boolean | null;
  readonly signOut: () => void;
  /**
   * Reached from the staff drawer only.
   */
  readonly openReferenceCustomers: () => void;
}

function FleetNoOrgsLandingPage({ isStaff, signOut, openReferenceCustomers }: Props) {
  return (
    <GlobalPageComponent testID="FleetNoOrgsLanding">
      <GlobalNavbarComponent rightButton="Sign Out" rightButtonOnPress={signOut} title="Korvane Fleet" />
      <GlobalEmptyStateComponent
        label={`You are not an administrator for any organizations. Please get started at ${CLOUD_WEB_HOST}`}
      />
      {isStaff && (
        <GlobalButtonDrawerComponent
          primary={{ label: 'Reference Customers', color: 'primary', onPress: openReferenceCustomers }}
        />
      )}
    </GlobalPageComponent>
  );
}

export const FleetNoOrgsLandingPageComponent = makeConnectedComponent({
  name: 'FleetNoOrgsLandingPage',
  component: FleetNoOrgsLandingPage,
  selectors: { isStaff: selectGlobalCurrentIsAdmin },
  mapDispatchToProps: {
    signOut: fleetSignOut,
    // Wrapped in a function without parameters, so the path is fixed here and nothing that the
    // button passes to its handler can get into the navigation.
    openReferenceCustomers: () => globalNavigate(KorvaneFleetPaths.referenceCustomers),
  },
  mocks: { isStaff: [false, true] },
});
