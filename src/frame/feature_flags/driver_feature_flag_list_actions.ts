/*
 * Bundles the driver's flag keys, their current values and the two actions that change them by
 * hand into one FeatureFlagList. Values are read through a selector that copies them, and changes
 * go back through the dispatched actions.
 */
import { createSelector } from '#core/store/selectors.ts';
import { driverOverrideFeatures, driverResetFeatureOverrides } from '#frame/feature_flags/driver_features_actions.ts';
import { driverFeatureKeys } from '#frame/feature_flags/driver_features_constants.ts';
import { selectDriverAllFeatures } from '#frame/feature_flags/driver_features_selectors.ts';
import type { FeatureFlagList } from '#frame/feature_flags/feature_flag_list_types.ts';

export const driverFeatureFlagList: FeatureFlagList = {
  title: 'Driver Features',
  keys: driverFeatureKeys,
  selectFlags: createSelector('selectFlagsByName', selectDriverAllFeatures, (flags) => ({ ...flags })),
  override: driverOverrideFeatures,
  resetOverrides: driverResetFeatureOverrides,
};
