import { makeActionCreator, makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { DriverFeatureFlags } from '#frame/feature_flags/driver_features_constants.ts';
import { selectDriverAllFeatures } from '#frame/feature_flags/driver_features_selectors.ts';
import type { DriverFeaturesState } from '#frame/feature_flags/driver_features_state.ts';

/** From the devtools: laid over the overrides that the device already has. */
export const driverOverrideFeatures = makeSimpleActionCreator<Partial<DriverFeatureFlags>>('DRIVER_OVERRIDE_FEATURES');

export const driverResetFeatureOverrides = makePayloadlessActionCreator('DRIVER_RESET_FEATURE_OVERRIDES');

const UPDATED = 'DRIVER_FEATURES_UPDATED';

/** The flags that count may have changed; the payload holds them all. */
export const driverFeaturesUpdated = makeActionCreator({
  type: UPDATED,
  actionCreator: ({ featureFlags, localOverrides }: DriverFeaturesState) => ({
    type: UPDATED,
    payload: selectDriverAllFeatures.resultFunc(featureFlags, localOverrides),
  }),
});
