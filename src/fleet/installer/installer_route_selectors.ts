import { createSelector } from '#core/store/selectors.ts';
import { selectFleetInstallerTargetDevices } from '#fleet/installer/installer_selectors.ts';
import { DeviceType } from '#fleet/installer/installer_types.ts';
import { selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { selectGlobalCurrentPath } from '#navigation/navigator_selectors.ts';
import { korvaneFleetPathMatcher } from '#navigation/path_matchers.ts';

export const selectFleetCurrentRouteSubscribesToInstallStatus = createSelector(
  'selectFleetCurrentRouteSubscribesToInstallStatus',
  selectFleetCurrentPath,
  (path) => path.startsWith('/fleet/installer'),
);

/** The pattern of the page that the user has opened. Read past the gate: the offline page may cover it for a moment. */
export const selectFleetInstallerOpenPage = createSelector(
  'selectFleetInstallerOpenPage',
  selectGlobalCurrentPath,
  (path) => korvaneFleetPathMatcher(path).path,
);

/** The gateway's form comes before the camera's. */
export const selectFleetInstallerNextDeviceFormRoute = createSelector(
  'selectFleetInstallerNextDeviceFormRoute',
  selectFleetCurrentPath,
  selectFleetInstallerTargetDevices,
  (path, targets): string | false => {
    const { installerExpeditedForm, installerMainFormCM } = KorvaneFleetPaths;
    if (path === installerMainFormCM) return false;
    if (path !== installerExpeditedForm && targets.has(DeviceType.vg)) return installerExpeditedForm;
    return targets.has(DeviceType.dx5x) && installerMainFormCM;
  },
);
