/**
 * Whether the full-screen dials are offered, and which. Apart from the slice's own selectors, which the theme reads.
 */

import { selectDriverLocale } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { DriverDrivingRestModePopupDisplayType } from '#driver/hos/driving_rest_mode_popup/driving_rest_mode_popup_types.ts';
import { selectDriverHosCurrentDutyStatusId } from '#driver/hos/duty_status/driver_hos_current_duty_status_selectors.ts';
import { selectDriverHosFeatureCanadaEldEnabled } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import { selectDriverHosCurrentlyInCanada } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { selectDriverHasRestModeScreen } from '#frame/feature_flags/driver_features_selectors.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { DRIVER_POPUP_STATES } from '#hos_rules/duty_status_constants.ts';

/**
 * A driver without a locale counts as unsupported, since the id has to be 'us'.
 */
export const selectDriverDrivingRestModeIsSupportedForLocale = createSelector(
  'selectDriverDrivingRestModeIsSupportedForLocale',
  selectDriverLocale,
  (locale) => locale?.id === 'us',
);

/**
 * Any place that doesn't count as Canada is supported; being in the United States isn't required.
 */
export const selectDriverDrivingRestModeIsSupportedInCurrentLocation = createSelector(
  'selectDriverDrivingRestModeIsSupportedInCurrentLocation',
  selectDriverHosCurrentlyInCanada,
  (isInCanada) => !isInCanada,
);

/**
 * Tells which dials suit the present status, or null for none. The command opens them only if this
 * agrees with what has just begun, driving or a rest.
 */
export const selectDriverDrivingRestModePopupDisplayType = createSelector(
  'selectDriverDrivingRestModePopupDisplayType',
  selectDriverHosCurrentDutyStatusId,
  selectDriverHasRestModeScreen,
  selectDriverHosFeatureCanadaEldEnabled,
  selectDriverDrivingRestModeIsSupportedForLocale,
  selectDriverDrivingRestModeIsSupportedInCurrentLocation,
  (
    status,
    hasRestMode,
    hasCanadaEld,
    isSupportedForLocale,
    isSupportedHere,
  ): DriverDrivingRestModePopupDisplayType | null => {
    // Canada's rules for the device lift both limits. A driver with the US locale who is in Canada
    // gets null without them, and with them the dials that his status calls for.
    if (!hasCanadaEld && !(isSupportedForLocale && isSupportedHere)) return null;
    // Driving needs no feature of its own, whereas a rest gives null unless the rest mode screen
    // is enabled.
    if (isDrivingForPopup(status)) return DriverDrivingRestModePopupDisplayType.driving;
    return hasRestMode && isRestingForPopup(status) ? DriverDrivingRestModePopupDisplayType.restMode : null;
  },
);

/**
 * The command uses this test and the next one too, so what counts as the start of driving or rest
 * can't drift from the kind of dials offered.
 */
export function isDrivingForPopup(status: DutyStatusId): boolean {
  return DRIVER_POPUP_STATES.DRIVING.some((id) => id === status);
}

export function isRestingForPopup(status: DutyStatusId): boolean {
  return DRIVER_POPUP_STATES.RESTING.some((id) => id === status);
}
