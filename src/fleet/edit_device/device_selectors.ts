import { isEditableOdometer } from '#core/distances/odometers.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import type { VariablesOf } from '#documents/operations.ts';
import { selectFleetVehicleShowDevice } from '#fleet/map/replay/vehicle_show_selectors.ts';
import { selectFleetTagsFeaturesTagSets } from '#fleet/tags/tag_sets_selectors.ts';
import { selectGlobalCurrentLocale } from '#localization/current_locale_selectors.ts';
import {
  globalDistanceConvertToMeters,
  globalDistanceGetDisplayedVal,
  globalDistanceGetTarget,
} from '#localization/distances.ts';

export const selectFleetDevice = createSelector('selectFleetDevice', selectState, ({ fleetDevice }) => fleetDevice);

export const selectFleetDeviceEditFields = createSelector(
  'selectFleetDeviceEditFields',
  selectFleetDevice,
  ({ deviceEditFields }) => deviceEditFields,
);

export const selectFleetDeviceCanEditOdometer = createSelector(
  'selectFleetDeviceCanEditOdometer',
  selectFleetVehicleShowDevice,
  (device) => isEditableOdometer(device?.korvaneOdometer),
);

export const selectFleetDeviceEditTagIds = createSelector(
  'selectFleetDeviceEditTagIds',
  selectFleetTagsFeaturesTagSets,
  (tagSets) => tagSets.EditDeviceDetails.tagIds,
);

/** Whole metres; nothing unless the field reads otherwise than when the page opened. */
const selectChangedOdometerMeters = createSelector(
  'selectChangedOdometerMeters',
  selectFleetDevice,
  selectGlobalCurrentLocale,
  ({ deviceEditFields: { odometerMeters }, odometerMetersAtOpening }, locale) => {
    if (odometerMeters === undefined || odometerMeters === odometerMetersAtOpening) return undefined;
    // The field shows whole miles or kilometres: a digit that is typed and deleted again leaves those.
    const shown = Number(globalDistanceGetDisplayedVal(odometerMetersAtOpening, locale.id));
    const isAsShown = odometerMeters === globalDistanceConvertToMeters(shown, globalDistanceGetTarget(locale.id));
    return isAsShown ? undefined : Math.round(odometerMeters);
  },
);

/** What a save sends. An empty name or VIN leaves the vehicle's own; an empty plate takes it away. */
export const selectFleetDeviceEditedConfig = createSelector(
  'selectFleetDeviceEditedConfig',
  selectFleetDeviceEditFields,
  selectFleetDeviceEditTagIds,
  selectFleetDeviceCanEditOdometer,
  selectChangedOdometerMeters,
  (
    { name, licensePlate, vin },
    tagIds,
    canEditOdometer,
    manualOdometerMeters,
  ): VariablesOf<'BrixFleetUpdateDevice'>['config'] => ({
    licensePlate: licensePlate ?? '',
    tagIds: [...tagIds],
    ...(name && { name }),
    ...(vin && { vin }),
    ...(canEditOdometer && manualOdometerMeters !== undefined && { manualOdometerMeters }),
  }),
);
