import { createSelector } from '#core/store/selectors.ts';
import { driverOverrideFeatures, driverResetFeatureOverrides } from '#driver/features/driver_features_actions.ts';
import { driverFeatureKeys } from '#driver/features/driver_features_constants.ts';
import { selectDriverAllFeatures } from '#driver/features/driver_features_selectors.ts';
import type { FeatureFlagList } from '#internal/devtools/toggles/feature_flag_list_types.ts';

export const driverFeatureFlagList: FeatureFlagList = {
  title: 'Driver Features',
  keys: driverFeatureKeys,
  selectFlags: createSelector('selectFlagsByName', selectDriverAllFeatures, (flags) => ({ ...flags })),
  override: driverOverrideFeatures,
  resetOverrides: driverResetFeatureOverrides,
};
