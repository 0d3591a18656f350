import { defaultLocale } from '#core/texts/locale_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { WrappedFleetInstallerVehicleDetailsPage } from '#fleet/edit_device/vehicle_details_form_page.tsx';
import { selectFleetInstallerShouldShowOdometerInput } from '#fleet/installer/install_status_selectors.ts';
import {
  fleetInstallerAbandonDetailsPage,
  fleetInstallerExperienceSetDeviceName,
  fleetInstallerExperienceSetLicensePlate,
  fleetInstallerExperienceSetOdometerMeters,
  fleetInstallerExperienceSetVin,
  fleetInstallerUpdateVehicleDetails,
} from '#fleet/installer/installer_actions.ts';
import {
  selectFleetInstallerDeviceName,
  selectFleetInstallerLicensePlate,
  selectFleetInstallerOdometerMeters,
  selectFleetInstallerTagIds,
  selectFleetInstallerVin,
} from '#fleet/installer/installer_selectors.ts';
import { selectGlobalCurrentLocale } from '#localization/current_locale_selectors.ts';
import { navigateToFleetInstallerTagSelect } from '#navigation/navigate_to_fleet_actions.ts';

export const FleetInstallerVehicleDetailsPageComponent = makeConnectedComponent({
  name: 'FleetInstallerVehicleDetailsPage',
  component: WrappedFleetInstallerVehicleDetailsPage,
  selectors: {
    name: selectFleetInstallerDeviceName,
    license: selectFleetInstallerLicensePlate,
    vin: selectFleetInstallerVin,
    odometerMeters: selectFleetInstallerOdometerMeters,
    shouldShowOdometer: selectFleetInstallerShouldShowOdometerInput,
    tagIds: selectFleetInstallerTagIds,
    locale: selectGlobalCurrentLocale,
  },
  mapDispatchToProps: {
    onNameChange: fleetInstallerExperienceSetDeviceName,
    onChangeLicense: fleetInstallerExperienceSetLicensePlate,
    onChangeVin: fleetInstallerExperienceSetVin,
    onChangeOdometerMeters: fleetInstallerExperienceSetOdometerMeters,
    goToTagSelect: navigateToFleetInstallerTagSelect(),
    onSubmit: fleetInstallerUpdateVehicleDetails,
    onGoBack: fleetInstallerAbandonDetailsPage,
  },
  mocks: {
    name: ['Truck 40', ''],
    license: ['KV 040', ''],
    vin: ['1KVAHHDR4RL552234', ''],
    odometerMeters: [undefined, 412_345_678],
    shouldShowOdometer: [true, false],
    tagIds: [new Set([1]), new Set<number>()],
    locale: [defaultLocale],
  },
});
