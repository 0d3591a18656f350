/*
 * Binds the shared vehicle details form to the edit of an existing vehicle. Values come from the
 * edit's fields in the store, and each keystroke goes back there as a partial update, so the form
 * itself holds nothing. Picked tags come from their own selector, since they are chosen on
 * separate pages. Submitting passes no values: the save reads them from the store.
 */
import { defaultLocale } from '#core/texts/locale_constants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { fleetEditDeviceDetailsSetField, fleetEditDeviceSubmitForm } from '#fleet/edit_device/device_actions.ts';
import {
  selectFleetDeviceCanEditOdometer,
  selectFleetDeviceEditFields,
  selectFleetDeviceEditTagIds,
} from '#fleet/edit_device/device_selectors.ts';
import type { DeviceEditFields } from '#fleet/edit_device/device_state.ts';
import { initialFleetDeviceState } from '#fleet/edit_device/device_state.ts';
import type { VehicleDetailsFormProps } from '#fleet/edit_device/vehicle_details_form_page.tsx';
import { WrappedFleetInstallerVehicleDetailsPage } from '#fleet/edit_device/vehicle_details_form_page.tsx';
import { selectGlobalCurrentLocale } from '#localization/current_locale_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToFleetEditDeviceTagSelect } from '#navigation/navigate_to_fleet_actions.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

/**
 * The picked props have the same names in the form and pass straight through. Only the fields and
 * their changes need translating, which the two props below are for.
 */
interface Props
  extends Pick<
      VehicleDetailsFormProps,
      'tagIds' | 'shouldShowOdometer' | 'locale' | 'goToTagSelect' | 'onSubmit' | 'onGoBack'
    >,
    Pick<TranslateProps, 'translate'> {
  readonly deviceFields: DeviceEditFields;
  /**
   * Takes just the keys that changed; the other fields keep their values.
   */
  readonly onChange: (fields: Partial<DeviceEditFields>) => void;
}

/**
 * A missing plate is null in the store but must be a text for the input. Showing it as empty
 * doesn't make it an edit, as the save treats both alike.
 */
function FleetEditDeviceDetails({ deviceFields, onChange, translate, ...props }: Props) {
  return (
    <WrappedFleetInstallerVehicleDetailsPage
      {...props}
      license={deviceFields.licensePlate ?? ''}
      name={deviceFields.name}
      odometerMeters={deviceFields.odometerMeters}
      onChangeLicense={(licensePlate) => onChange({ licensePlate })}
      onChangeOdometerMeters={(odometerMeters) => onChange({ odometerMeters })}
      onChangeVin={(vin) => onChange({ vin })}
      onNameChange={(name) => onChange({ name })}
      titleOverride={translate('fleet-edit-device-label-2')}
      vin={deviceFields.vin}
    />
  );
}

/**
 * Calling navigateToFleetEditDeviceTagSelect without a tag id yields the action creator for the
 * top of the tag tree; the pages below it pass an id.
 */
export const FleetEditDeviceDetailsComponent = makeConnectedComponent({
  name: 'FleetEditDeviceDetails',
  component: withTranslate(FleetEditDeviceDetails),
  selectors: {
    tagIds: selectFleetDeviceEditTagIds,
    deviceFields: selectFleetDeviceEditFields,
    shouldShowOdometer: selectFleetDeviceCanEditOdometer,
    locale: selectGlobalCurrentLocale,
  },
  mapDispatchToProps: {
    onChange: fleetEditDeviceDetailsSetField,
    onGoBack: popNavigationCallback,
    goToTagSelect: navigateToFleetEditDeviceTagSelect(),
    onSubmit: fleetEditDeviceSubmitForm,
  },
  mocks: {
    tagIds: [new Set([1, 2]), new Set([1]), new Set<number>()],
    deviceFields: [
      { name: 'Truck 17', licensePlate: 'KV 017', vin: '1KVAHHDR3RL000017', odometerMeters: 412_345_678 },
      initialFleetDeviceState.deviceEditFields,
    ],
    shouldShowOdometer: [true, false],
    locale: [defaultLocale],
  },
});
