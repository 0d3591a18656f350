/** What the backend holds of the current install's vehicle, and of those that could become it. */

import type { RootState } from '#app/root_state.ts';
import { createSelector } from '#core/store/selectors.ts';
import type { ResultOf, VariablesOf } from '#documents/operations.ts';
import { TR90_PRODUCT_ID } from '#fleet/installer/cables/cable_constants.ts';
import { recommendCables } from '#fleet/installer/cables/cable_recommendations.ts';
import {
  selectFleetInstallerCurrentInstall,
  selectFleetInstallerSerial,
} from '#fleet/installer/installer_selectors.ts';
import type { InstallableVehicle, VehicleDetails } from '#fleet/installer/installer_types.ts';
import { isSameSerial } from '#fleet/installer/serials.ts';
import { applyTagChange } from '#fleet/tags/tag_changes.ts';
import { selectGlobalSubscriptionState } from '#frame/live_results/subscriptions_selectors.ts';

export type InstalledDevice = NonNullable<ResultOf<'BrixFleetInstallerDeviceDetails'>['device']>;

/** The store keeps the result of the install before, until this one's arrives. */
export const selectFleetInstallerDeviceDetailsResult = createSelector(
  'selectFleetInstallerDeviceDetailsResult',
  selectGlobalSubscriptionState,
  selectFleetInstallerSerial,
  ({ BrixFleetInstallerDeviceDetails: result }, serial) =>
    isSameSerial(result?.value.device?.serial, serial) ? result : undefined,
);

/**
 * Undefined covers two cases: the backend has no such device, or the stored result belongs to
 * another serial. Callers can't tell them apart.
 */
export const selectFleetInstallerDevice = createSelector(
  'selectFleetInstallerDevice',
  selectFleetInstallerDeviceDetailsResult,
  (result) => result?.value.device ?? undefined,
);

/**
 * The read function also runs while there is no device, so it must give a sensible answer for
 * undefined.
 */
function selectOfDevice<V>(name: string, read: (device: InstalledDevice | undefined) => V) {
  return createSelector(name, selectFleetInstallerDevice, read);
}

/**
 * False as long as the device is unknown, which makes the cable recommendations use the older
 * series until then.
 */
export const selectFleetInstallerDeviceIsTr90 = selectOfDevice(
  'selectFleetInstallerDeviceIsTr90',
  (device) => device?.productId === TR90_PRODUCT_ID,
);
/**
 * The || also turns an empty or zero id into undefined, so callers need only one test before they
 * send a request.
 */
export const selectFleetInstallerDeviceId = selectOfDevice(
  'selectFleetInstallerDeviceId',
  (device) => device?.id || undefined,
);
export const selectFleetInstallerDeviceOrgId = selectOfDevice(
  'selectFleetInstallerDeviceOrgId',
  (device) => device?.orgId || undefined,
);
export const selectFleetInstallerDeviceSubscriptionName = selectOfDevice(
  'selectFleetInstallerDeviceSubscriptionName',
  (device) => device?.name ?? '',
);
/**
 * Undefined means that no tags are known, for instance before the device has loaded, while an
 * empty list means that it has none.
 */
export const selectFleetInstallerSubscriptionTagIds = selectOfDevice(
  'selectFleetInstallerSubscriptionTagIds',
  (device) => device?.tags?.map(({ id }) => id),
);
/**
 * Assumes the right to write until the device says otherwise; the hub right below is instead
 * denied until it is confirmed.
 */
export const selectFleetInstallerCanWriteDevice = selectOfDevice(
  'selectFleetInstallerCanWriteDevice',
  (device) => device?.viewerCanWrite ?? true,
);
export const selectFleetInstallerCanDeviceHubWrite = selectOfDevice('selectFleetInstallerCanDeviceHubWrite', (device) =>
  Boolean(device?.viewerCanDeviceHubWrite),
);
export const selectFleetInstallerSavedDetails = selectOfDevice('selectFleetInstallerSavedDetails', detailsOfDevice);

/** A detail that the device lacks is empty. */
export function detailsOfDevice(device: InstalledDevice | undefined): VehicleDetails {
  // Complete even without a device, so it can be compared field by field with what the installer
  // typed. Empty texts equal empty fields and don't count as a change.
  return {
    name: device?.name ?? '',
    licensePlate: device?.licensePlate ?? '',
    vin: device?.vehicleVin ?? '',
    tagIds: device?.tags?.map(({ id }) => id) ?? [],
  };
}

/** What saving the details sends. Undefined if nothing was changed. */
export const selectFleetInstallerChangedConfig = createSelector(
  'selectFleetInstallerChangedConfig',
  selectFleetInstallerCurrentInstall,
  selectFleetInstallerSavedDetails,
  (
    { name, licensePlate, vin, tagIds: picked, tagIdsBeforeChange, odometerMeters },
    saved,
  ): VariablesOf<'BrixFleetUpdateDevice'>['config'] | undefined => {
    // As long as the installer hasn't touched the tags, tagIdsBeforeChange is undefined and the
    // saved tags stand in as the former ones.
    const tagIds = applyTagChange({ former: tagIdsBeforeChange ?? saved.tagIds, picked, current: saved.tagIds });
    // Compares without regard to order: with 1, 2 saved, 2, 1 is no change, 1, 3 differs by its 3,
    // and 1 alone differs by its length. Equal length proves equality only if no id occurs twice.
    const hasOtherTags = tagIds.length !== saved.tagIds.length || tagIds.some((id) => !saved.tagIds.includes(id));
    const hasOtherTexts = name !== saved.name || licensePlate !== saved.licensePlate || vin !== saved.vin;
    // Compared with undefined because an odometer of 0 is a real entry and must be sent.
    if (!hasOtherTags && !hasOtherTexts && odometerMeters === undefined) return undefined;
    // Once anything has changed, the plate and the VIN are both sent, changed or not. The other
    // keys appear only when needed, as spreading false or an empty text adds nothing: 1234.6
    // metres is sent as 1235, and an emptied name is left out.
    return {
      licensePlate,
      vin,
      ...(odometerMeters !== undefined && { manualOdometerMeters: Math.round(odometerMeters) }),
      ...(hasOtherTags && { tagIds: [...tagIds] }),
      ...(name && name !== saved.name && { name }),
    };
  },
);

/**
 * False until the organization has arrived, so up to then the cables are those recommended for the
 * VIN.
 */
export const selectFleetInstallerTachographCapabilities = createSelector(
  'selectFleetInstallerTachographCapabilities',
  selectGlobalSubscriptionState,
  (subscriptions) => Boolean(subscriptions.CurrentOrg?.value.organization?.capabilities?.tachograph),
);

/**
 * The inputs must stay in the order of recommendCables' parameters. The last two are both
 * booleans, so the types would not reveal a swap.
 */
export const selectFleetInstallerCableRecommendations = createSelector(
  'selectFleetInstallerCableRecommendations',
  selectFleetInstallerCurrentInstall,
  selectFleetInstallerTachographCapabilities,
  selectFleetInstallerDeviceIsTr90,
  recommendCables,
);

/** Undefined until the search has answered. */
export const selectFleetInstallerVehicleSearchResults = createSelector(
  'selectFleetInstallerVehicleSearchResults',
  (state: RootState) => selectGlobalSubscriptionState(state).BrixFleetInstallerVehicleSearch?.value,
  (result): readonly InstallableVehicle[] | undefined =>
    result?.organization?.devicesConnection.edges.map(({ node }) => node),
);
