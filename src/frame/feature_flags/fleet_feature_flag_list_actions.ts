/*
 * Describes the fleet flags to the devtools: the keys to list, the selector for their merged
 * values, and the action creators that set or clear overrides.
 */
import type { FeatureFlagList } from '#frame/feature_flags/feature_flag_list_types.ts';
import { fleetOverrideFeatures, fleetResetFeatureOverrides } from '#frame/feature_flags/fleet_features_actions.ts';
import { fleetFeatureKeys } from '#frame/feature_flags/fleet_features_constants.ts';
import { selectFleetAllFeatures } from '#frame/feature_flags/fleet_features_selectors.ts';

export const fleetFeatureFlagList: FeatureFlagList = {
  title: 'Fleet Features',
  keys: fleetFeatureKeys,
  selectFlags: selectFleetAllFeatures,
  override: fleetOverrideFeatures,
  resetOverrides: fleetResetFeatureOverrides,
};
