import type { DriverFeatureFlags } from '#frame/feature_flags/driver_features_constants.ts';
import { defaultDriverFeatures } from '#frame/feature_flags/driver_features_constants.ts';

export interface DriverFeaturesState {
  /** Set on this device, in the devtools. */
  readonly localOverrides: Partial<DriverFeatureFlags>;
  /** What the backend sent for the driver's group, over the defaults. */
  readonly featureFlags: DriverFeatureFlags;
}

export const initialDriverFeaturesState: DriverFeaturesState = {
  localOverrides: {},
  featureFlags: defaultDriverFeatures,
};

export const mockDriverFeaturesState: DriverFeaturesState = {
  ...initialDriverFeaturesState,
  localOverrides: { testDevelopmentFlag: true },
};
