/*
 * Derives from the store what the vehicle edit form shows and what saving it sends. Three sources
 * meet here: the fields as they now stand, the snapshot fieldsAtOpening taken when the edit began,
 * and the vehicle as the store holds it now. Comparing the first two tells what was edited; the
 * third fills in plate and tags that others have changed since.
 */
import { isEditableOdometer } from '#core/distances/odometers.ts';
import { createSelector, selectState } from '#core/store/selectors.ts';
import type { VariablesOf } from '#documents/operations.ts';
import { selectFleetVehicleShowDevice } from '#fleet/map/replay/vehicle_show_selectors.ts';
import { applyTagChange } from '#fleet/tags/tag_changes.ts';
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

/**
 * The form shows the odometer, the save demands it and the config carries it by this one verdict,
 * so the three can't disagree.
 */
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

/** In whole meters. Undefined unless the field reads otherwise than when the page opened. */
const selectChangedOdometerMeters = createSelector(
  'selectChangedOdometerMeters',
  selectFleetDevice,
  selectGlobalCurrentLocale,
  ({ deviceEditFields: { odometerMeters }, fieldsAtOpening }, locale) => {
    const metersAtOpening = fieldsAtOpening?.odometerMeters;
    // Exact meters are compared first, so a reading that nobody touched is never sent, however it
    // would round.
    if (odometerMeters === undefined || odometerMeters === metersAtOpening) return undefined;
    // The field shows whole miles or kilometers: after a digit is typed and deleted again, it holds only those.
    const shown = Number(globalDistanceGetDisplayedVal(metersAtOpening, locale.id));
    // A US reading of 1700 m shows as 1 mile. Typing that 1 again gives about 1609 m, which
    // differs from 1700 but is no correction.
    const isAsShown = odometerMeters === globalDistanceConvertToMeters(shown, globalDistanceGetTarget(locale.id));
    // Rounding waits until both comparisons are done, as they need the unrounded value: 1609.344
    // leaves here as 1609.
    return isAsShown ? undefined : Math.round(odometerMeters);
  },
);

/** A vehicle's reading can be corrected, but not taken away. */
export const selectFleetDeviceLacksOdometer = createSelector(
  'selectFleetDeviceLacksOdometer',
  selectFleetDevice,
  selectFleetDeviceCanEditOdometer,
  ({ deviceEditFields, fieldsAtOpening }, canEditOdometer) =>
    canEditOdometer && deviceEditFields.odometerMeters === undefined && Boolean(fieldsAtOpening?.odometerMeters),
);

/** What a colleague has changed meanwhile stays, unless it was changed here too. */
const selectTagIdsToSave = createSelector(
  'selectTagIdsToSave',
  selectFleetDevice,
  selectFleetDeviceEditTagIds,
  selectFleetVehicleShowDevice,
  ({ fieldsAtOpening }, tagIds, device): readonly number[] => {
    // The snapshot keeps tag ids as strings, while the picked ones and the vehicle's are numbers.
    const former = fieldsAtOpening?.tagIds?.map(Number) ?? [];
    // With former [1], picked [3] and a vehicle that now has [1, 2], the result is [2, 3]. Without
    // a loaded vehicle, former stands in for its tags, so the picks alone decide.
    return applyTagChange({ former, picked: [...tagIds], current: device?.tags?.map(({ id }) => id) ?? former });
  },
);

/**
 * The plate goes out with every save, so an untouched one must carry the vehicle's present plate,
 * or it would undo a colleague's change.
 */
const selectLicensePlateToSave = createSelector(
  'selectLicensePlateToSave',
  selectFleetDevice,
  selectFleetVehicleShowDevice,
  ({ deviceEditFields: { licensePlate }, fieldsAtOpening }, device) => {
    // Null and an empty text both mean no plate, so a field left blank doesn't count as edited.
    const isEdited = (licensePlate ?? '') !== (fieldsAtOpening?.licensePlate ?? '');
    return (isEdited || !device ? licensePlate : device.licensePlate) ?? '';
  },
);

/** What a save sends. An empty name or VIN leaves the vehicle's own; an empty plate takes it away. */
export const selectFleetDeviceEditedConfig = createSelector(
  'selectFleetDeviceEditedConfig',
  selectFleetDevice,
  selectLicensePlateToSave,
  selectTagIdsToSave,
  selectFleetDeviceCanEditOdometer,
  selectChangedOdometerMeters,
  (
    { deviceEditFields: { name, vin }, fieldsAtOpening: former },
    licensePlate,
    tagIds,
    canEditOdometer,
    manualOdometerMeters,
  ): VariablesOf<'BrixFleetUpdateDevice'>['config'] => ({
    licensePlate,
    tagIds: [...tagIds],
    ...(name && name !== former?.name && { name }),
    ...(vin && vin !== former?.vin && { vin }),
    ...(canEditOdometer && manualOdometerMeters !== undefined && { manualOdometerMeters }),
  }),
);
