/*
 * Derives from the store what the vehicle picker and its confirm page show: which lists are
 * offered, why a vehicle is suggested and what to warn of. The link icon feeds the suggestion
 * label, and the pending vehicle feeds the hotspot warning. Selectors that ask about a given
 * vehicle are plain functions with its id as an argument; the others are made with createSelector.
 * Where there is no icon, label or hotspot warning to show, the result is undefined.
 */
import { selectDriverWifiHotspotThresholdBytes } from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { createSelector } from '#core/store/selectors.ts';
import { selectDriverVgDirectConnectionMaterialIconName } from '#driver/gateway_link/driver_vg_direct_connection_icon_selectors.ts';
import { selectDriverVgDirectConnectionDeviceId } from '#driver/gateway_link/driver_vg_direct_connection_selectors.ts';
import type { VgIconName } from '#driver/gateway_link/driver_vg_direct_connection_types.ts';
import {
  selectDriverOrgHasLocationBasedVehicleSelection,
  selectDriverOrgHasTrailerSelectionEnabled,
} from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverAppOrDriverPinnedVehicleId } from '#driver/pinned_vehicle/driver_app_pinned_vehicle_selectors.ts';
import { selectDriverCurrentVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { selectDriverVehicleSuggestionHints } from '#driver/vehicles/vehicle_list_selectors.ts';
import {
  selectDriverPendingSelectedVehicle,
  selectDriverPendingSelectedVehicleIsSuggested,
} from '#driver/vehicles/vehicle_selection_selectors.ts';
import { selectDriverCurrentWizardIsActive } from '#driver/wizards/driver_wizards_selectors.ts';
import {
  selectDriverHasAssignmentsPage,
  selectDriverHasHotspotHalfGigThreshold,
  selectDriverhasSuggestedVehiclesListPhase1,
} from '#frame/feature_flags/driver_features_selectors.ts';
import type { TranslationVariables } from '#localization/translate.ts';
import type { TranslationKey } from '#localization/translations/english.ts';

export type VehiclePickerContent = 'tabs' | 'vehicles' | 'trailers' | 'nothing';

/** A driver who is in the pinned vehicle can't choose another; trailers are picked here only without an assignments page. */
export const selectDriverVehiclePickerContent = createSelector(
  'selectDriverVehiclePickerContent',
  selectDriverCurrentVehicle,
  selectDriverAppOrDriverPinnedVehicleId,
  selectDriverCurrentWizardIsActive,
  selectDriverHasAssignmentsPage,
  selectDriverOrgHasTrailerSelectionEnabled,
  (vehicle, pinnedId, isInWizard, hasAssignmentsPage, hasTrailerSelection): VehiclePickerContent => {
    // All three must hold: a wizard or an assignments page takes the trailers out of the picker
    // even where the organization has trailer selection on.
    const offersTrailers = !isInWizard && !hasAssignmentsPage && hasTrailerSelection;
    if (vehicle?.id === pinnedId) return offersTrailers ? 'trailers' : 'nothing';
    return offersTrailers ? 'tabs' : 'vehicles';
  },
);

/** "wifi" or "usb" for the vehicle whose gateway the phone is linked to. */
export function selectLinkIconOfVehicle(state: RootState, vehicleId: number): VgIconName | undefined {
  const isLinked = selectDriverVgDirectConnectionDeviceId(state) === vehicleId;
  // The icon name is read only for the linked vehicle; for any other, the false is turned into
  // undefined.
  return (isLinked && selectDriverVgDirectConnectionMaterialIconName(state)) || undefined;
}

/**
 * The satisfies check makes the compiler ask for a label as soon as VgIconName gains a name.
 */
const linkLabels = {
  wifi: 'vehiclePicker-label-wifi-connected',
  usb: 'vehiclePicker-label-usb-connected',
} as const satisfies Record<VgIconName, TranslationKey>;

/** The text that tells why a vehicle is suggested. */
export function selectSuggestionLabelOfVehicle(state: RootState, vehicleId: number): TranslationKey | undefined {
  const hints = selectDriverVehicleSuggestionHints(state);
  // Without hints not even a linked vehicle gets a label.
  if (!hints) return undefined;
  // The order decides when several reasons hold: a linked vehicle that is also nearby gets the
  // label of the link, and a nearby one that was also the last selected gets the nearby label.
  const linkIcon = selectLinkIconOfVehicle(state, vehicleId);
  if (linkIcon) return linkLabels[linkIcon];
  if (hints.nearbyIds.includes(vehicleId)) return 'reusable-adj-nearby';
  return hints.lastVehicleId === vehicleId ? 'vehiclePicker-label-last-selected' : undefined;
}

const BYTES_PER_MEBIBYTE = 1024 * 1024;
/**
 * This is 100 × 1,048,576 = 104,857,600 bytes, and a remainder of exactly this size already warns.
 */
const LOW_HOTSPOT_DATA_BYTES = 100 * BYTES_PER_MEBIBYTE;

/** What the confirm page says of the month's data of the vehicle's hotspot. Undefined while plenty is left. */
export const selectDriverPendingVehicleHotspotWarning = createSelector(
  'selectDriverPendingVehicleHotspotWarning',
  selectDriverHasHotspotHalfGigThreshold,
  selectDriverWifiHotspotThresholdBytes,
  selectDriverPendingSelectedVehicle,
  (
    isLimited,
    thresholdBytes,
    vehicle,
  ): { readonly id: TranslationKey; readonly variables?: TranslationVariables } | undefined => {
    if (!isLimited || !vehicle) return undefined;
    // With a threshold of 500 MiB and 450 MiB used, 50 MiB are left and the warning names 50. With
    // 400 MiB used the remainder is exactly 100 MiB and still warns; with 399 MiB used nothing is
    // shown. At 500 MiB or more used the remainder is zero or negative, and the data counts as
    // used up.
    const remainingBytes = thresholdBytes - vehicle.currentMonthWifiApUsageBytes;
    if (remainingBytes <= 0) return { id: 'vehiclePicker-warning-outOfHotspotData' };
    if (remainingBytes > LOW_HOTSPOT_DATA_BYTES) return undefined;
    // Rounded down, so the text doesn't promise more than is left; a remainder under one mebibyte
    // gives 0.
    const remainingData = Math.floor(remainingBytes / BYTES_PER_MEBIBYTE);
    return { id: 'vehiclePicker-warning-almostOutOfHotspotData', variables: { remainingData } };
  },
);

/** Where only near vehicles may be picked, the driver has explained himself on the feedback page already. */
export const selectDriverPendingVehicleIsDoubtful = createSelector(
  'selectDriverPendingVehicleIsDoubtful',
  selectDriverhasSuggestedVehiclesListPhase1,
  selectDriverOrgHasLocationBasedVehicleSelection,
  selectDriverPendingSelectedVehicleIsSuggested,
  (hasSuggestions, isLocationBased, isSuggested) => hasSuggestions && !isLocationBased && !isSuggested,
);
