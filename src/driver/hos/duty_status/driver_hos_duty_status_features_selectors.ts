/*
 * Settles which optional duty statuses a driver has and whether Canada's rules for the device
 * apply. Personal conveyance and yard moves come from the driver's settings, while waiting time
 * also needs the organization's feature and a place in the United States. The three answers are
 * joined in one object, with which the current-status selectors map a stored status to the one
 * that is shown.
 */
import { createSelector } from '#core/store/selectors.ts';
import type { DutyStatusFeatures } from '#driver/hos/duty_status/duty_status_features.ts';
import {
  driverEldSettingHasDutyStatusPcEnabled,
  driverEldSettingHasDutyStatusYmEnabled,
} from '#driver/hos/duty_status/duty_status_features.ts';
import {
  selectDriverHosCurrentlyInCanada,
  selectDriverHosCurrentlyInUnitedStates,
} from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { selectDriverHosEldSettingsForViewingDriver } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import {
  selectDriverHasCanadaEld,
  selectDriverHosFeatureDutyStatusWaitingTimeEnabledForOrg,
} from '#frame/feature_flags/driver_features_selectors.ts';

/**
 * Settings that aren't there count as off, because only an explicit true passes.
 */
export const selectDriverHosFeatureDutyStatusWaitingTimeEnabledForDriverEldSetting = createSelector(
  'selectDriverHosFeatureDutyStatusWaitingTimeEnabledForDriverEldSetting',
  selectDriverHosEldSettingsForViewingDriver,
  (settings) => settings?.hasDutyStatusWt === true,
);

/**
 * All three must hold, so a driver with the setting loses waiting time when he leaves the United
 * States, and his logs of it then show as another status.
 */
export const selectDriverHosFeatureDutyStatusWaitingTimeEnabled = createSelector(
  'selectDriverHosFeatureDutyStatusWaitingTimeEnabled',
  selectDriverHosFeatureDutyStatusWaitingTimeEnabledForOrg,
  selectDriverHosFeatureDutyStatusWaitingTimeEnabledForDriverEldSetting,
  selectDriverHosCurrentlyInUnitedStates,
  (isEnabledForOrg, isEnabledForDriver, isInUnitedStates) => isEnabledForOrg && isEnabledForDriver && isInUnitedStates,
);

/**
 * The settings are handed over as they are, so the helper has to cope with their absence; the same
 * goes for yard moves.
 */
export const selectDriverHosFeatureDutyStatusPersonalConveyanceEnabledForDriverEldSetting = createSelector(
  'selectDriverHosFeatureDutyStatusPersonalConveyanceEnabledForDriverEldSetting',
  selectDriverHosEldSettingsForViewingDriver,
  driverEldSettingHasDutyStatusPcEnabled,
);

export const selectDriverHosFeatureDutyStatusYardMovesEnabledForDriverEldSetting = createSelector(
  'selectDriverHosFeatureDutyStatusYardMovesEnabledForDriverEldSetting',
  selectDriverHosEldSettingsForViewingDriver,
  driverEldSettingHasDutyStatusYmEnabled,
);

// Unlike waiting time, these two depend on the driver's settings alone.
export const selectDriverHosFeatureDutyStatusPersonalConveyanceEnabled =
  selectDriverHosFeatureDutyStatusPersonalConveyanceEnabledForDriverEldSetting;
/**
 * The same selector under a second name, not a copy: a condition added to the one above would
 * apply here too.
 */
export const selectDriverHosFeatureDutyStatusYardMovesEnabled =
  selectDriverHosFeatureDutyStatusYardMovesEnabledForDriverEldSetting;

/**
 * The inputs must stand in the order of the arguments below. All three are booleans, so the type
 * checker wouldn't notice if two were swapped.
 */
export const selectDriverHosDutyStatusFeatures = createSelector(
  'selectDriverHosDutyStatusFeatures',
  selectDriverHosFeatureDutyStatusPersonalConveyanceEnabled,
  selectDriverHosFeatureDutyStatusWaitingTimeEnabled,
  selectDriverHosFeatureDutyStatusYardMovesEnabled,
  (personalConveyanceEnabled, waitingTimeEnabled, yardMovesEnabled): DutyStatusFeatures => ({
    personalConveyanceEnabled,
    waitingTimeEnabled,
    yardMovesEnabled,
  }),
);

/** Canada has rules of its own for the device: the driver is there, and the feature is on. */
export const selectDriverHosFeatureCanadaEldEnabled = createSelector(
  'selectDriverHosFeatureCanadaEldEnabled',
  selectDriverHosCurrentlyInCanada,
  selectDriverHasCanadaEld,
  (isInCanada, hasCanadaEld) => isInCanada && hasCanadaEld,
);
