/*
 * Builds the fleet app's full record by adding components to the component-free record from
 * fleet_app_logic.ts. The additions are the root page, the listeners, the alert views and the
 * loaders listed as offline needs, while slices, subscriptions and sign-out pages come from the
 * logic.
 */
import { makeStatuspageListener } from '#alerts/system_messages/global_statuspage_listener_component.tsx';
import { GlobalCellSwitcherListenerComponent } from '#connection/session/global_cell_switcher_listener_component.tsx';
import { MobileAppAppId } from '#core/build/app_identity.ts';
import { mapSurfaces } from '#device/maps/map_surface.ts';
import { FleetDeepLinkListenerComponent } from '#fleet/deep_links/fleet_deep_link_listener_component.tsx';
import { fleetAppLogic } from '#fleet/fleet_app_logic.ts';
import { FleetCurrentLocationComponent } from '#fleet/map/camera/fleet_current_location_component.tsx';
import { FleetMockServerListenerComponent } from '#fleet/map/mock_server/fleet_mock_server_listener_component.tsx';
import { FleetOrgSwitcherAlertComponent } from '#fleet/more/fleet_org_switcher_alert_component.tsx';
import { FleetComponent } from '#fleet/root/fleet_component.tsx';
import { fleetPageLoaders } from '#fleet/root/fleet_pages.tsx';
import { FleetSafetyActionsMenuDownloadComponent } from '#fleet/safety/download/fleet_safety_actions_menu_download_component.tsx';
import type { AppRecord } from '#frame/app_record_types.ts';

/**
 * The spread stands first, so a key written here would replace the same key of the logic; the two
 * share none now. The map loader is wrapped in a function so that mapSurfaces.current is read when
 * the loader is called, not when this module is evaluated.
 */
export const fleetApp: AppRecord = {
  ...fleetAppLogic,
  rootPages: { '/fleet': FleetComponent },
  listeners: [
    FleetDeepLinkListenerComponent,
    FleetCurrentLocationComponent,
    FleetMockServerListenerComponent,
    GlobalCellSwitcherListenerComponent,
    makeStatuspageListener(MobileAppAppId.admin),
  ],
  alertViews: { orgswitcher: FleetOrgSwitcherAlertComponent, videoDownload: FleetSafetyActionsMenuDownloadComponent },
  offlineNeeds: [() => mapSurfaces.current.load(), ...fleetPageLoaders],
};
