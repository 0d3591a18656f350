/** The round buttons that float over the map. */

import { GlobalFloatingActionButtonComponent } from '#design_system/buttons/global_floating_action_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import type { MapRegion } from '#device/maps/map_surface.ts';
import type { DevicePosition } from '#device/system/geolocation.ts';
import {
  fleetMapCenterButton,
  fleetMapHelicopterModeToggle,
  fleetMapOnPressCornerBackButton,
} from '#fleet/map/map_actions.ts';
import {
  selectFleetAnimateToRegion,
  selectFleetMapHelicopterMode,
  selectFleetMapMode,
  selectFleetUserLocation,
} from '#fleet/map/map_selectors.ts';
import { mockMapStates } from '#fleet/map/map_state.ts';
import { MapCenteringMode } from '#fleet/map/map_types.ts';
import { selectFleetHasInstallSelectInstallInHistory } from '#fleet/navigation/fleet_route_selectors.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { opens } from '#navigation/navigation_actions.ts';

interface ButtonProps extends ThemedProps {
  readonly onPress: () => void;
}

function OptionsButton({ onPress, theme }: ButtonProps) {
  return (
    <GlobalFloatingActionButtonComponent
      labelColor={themedColors[theme].blue}
      materialIcon="tune"
      onPress={onPress}
      testID="fleet-map-options-button"
    />
  );
}

export const FleetMapOptionsButtonComponent = makeConnectedComponent({
  name: 'FleetMapOptionsButton',
  component: withTheme(OptionsButton),
  selectors: {},
  mapDispatchToProps: { onPress: opens(KorvaneFleetPaths.fleetMapOptions) },
  mocks: { onPress: [() => {}] },
});

interface CenteringProps extends ButtonProps {
  readonly mapMode: MapCenteringMode;
  readonly animateToRegion: MapRegion | undefined;
  readonly gpsLocation: DevicePosition | undefined;
}

/** The button's icon says where a press leads. */
function CenteringButton({ mapMode, animateToRegion, gpsLocation, onPress, theme }: CenteringProps) {
  const leadsToPhone = mapMode === MapCenteringMode.Fleet;
  return (
    <GlobalFloatingActionButtonComponent
      disabled={Boolean(animateToRegion) || (leadsToPhone && !gpsLocation)}
      labelColor={themedColors[theme].blue}
      materialIcon={leadsToPhone ? 'gps-fixed' : 'zoom-out-map'}
      onPress={onPress}
      testID="fleet-map-centering-button"
    />
  );
}

export const FleetOverviewMapCenteringButtonComponent = makeConnectedComponent({
  name: 'FleetOverviewMapCenteringButton',
  component: withTheme(CenteringButton),
  selectors: {
    mapMode: selectFleetMapMode,
    animateToRegion: selectFleetAnimateToRegion,
    gpsLocation: selectFleetUserLocation,
  },
  mapDispatchToProps: { onPress: () => fleetMapCenterButton({}) },
  mocks: {
    mapMode: [MapCenteringMode.None, MapCenteringMode.Fleet, MapCenteringMode.GPS],
    gpsLocation: [mockMapStates.currentLocation.currentUserLocation, undefined],
  },
});

function BackButton({ isInstall, onPress }: { readonly isInstall: boolean; readonly onPress: () => void }) {
  return (
    <GlobalFloatingActionButtonComponent
      materialIcon={isInstall ? 'close' : 'arrow-back'}
      onPress={onPress}
      testID="fleet-corner-back-button"
    />
  );
}

export const FleetCornerBackButtonComponent = makeConnectedComponent({
  name: 'FleetCornerBackButton',
  component: BackButton,
  selectors: { isInstall: selectFleetHasInstallSelectInstallInHistory },
  mapDispatchToProps: { onPress: () => fleetMapOnPressCornerBackButton({}) },
  mocks: { isInstall: [false, true] },
});

function HelicopterButton({ helicopterMode, onPress, theme }: ButtonProps & { readonly helicopterMode: boolean }) {
  const { green, black } = themedColors[theme];
  return (
    <GlobalFloatingActionButtonComponent
      labelColor={helicopterMode ? green : black}
      materialIcon="radio-button-checked"
      onPress={onPress}
      spokenId="fleetOverview-label-followVehicle"
      testID="fleet-map-helicopter-button"
    />
  );
}

export const FleetMapHelicopterButtonComponent = makeConnectedComponent({
  name: 'FleetMapHelicopterButton',
  component: withTheme(HelicopterButton),
  selectors: { helicopterMode: selectFleetMapHelicopterMode },
  mapDispatchToProps: { onPress: () => fleetMapHelicopterModeToggle({}) },
  mocks: { helicopterMode: [false, true] },
});
