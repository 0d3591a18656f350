/*
 * Defines the two actions that change the fleet overrides: one carries some flags to set, the
 * other has no payload and clears them.
 */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { FleetFeatures } from '#frame/feature_flags/fleet_features_constants.ts';

export const fleetOverrideFeatures = makeSimpleActionCreator<Partial<FleetFeatures>>('FLEET_OVERRIDE_FEATURES', {
  testFlag: { testDevelopmentFlag: true },
});

export const fleetResetFeatureOverrides = makePayloadlessActionCreator('FLEET_RESET_FEATURE_OVERRIDES');
