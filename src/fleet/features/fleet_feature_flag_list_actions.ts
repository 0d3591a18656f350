/*
 * Bundles the fleet features' keys, their selector and the actions that override or reset them
 * into the one shape that the developer tools' list of toggles takes.
 */
import { fleetOverrideFeatures, fleetResetFeatureOverrides } from '#fleet/features/fleet_features_actions.ts';
import { fleetFeatureKeys } from '#fleet/features/fleet_features_constants.ts';
import { selectFleetAllFeatures } from '#fleet/features/fleet_features_selectors.ts';
import type { FeatureFlagList } from '#internal/devtools/toggles/feature_flag_list_types.ts';

export const fleetFeatureFlagList: FeatureFlagList = {
  title: 'Fleet Features',
  keys: fleetFeatureKeys,
  selectFlags: selectFleetAllFeatures,
  override: fleetOverrideFeatures,
  resetOverrides: fleetResetFeatureOverrides,
};
