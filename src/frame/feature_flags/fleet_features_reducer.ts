/*
 * Keeps the fleet overrides, answering its two actions and returning the same state object for any
 * other.
 */
import type { Reducer } from '#core/store/commands.ts';
import { fleetOverrideFeatures, fleetResetFeatureOverrides } from '#frame/feature_flags/fleet_features_actions.ts';
import type { FleetFeaturesState } from '#frame/feature_flags/fleet_features_state.ts';
import { initialFleetFeaturesState } from '#frame/feature_flags/fleet_features_state.ts';

export const fleetFeaturesReducer: Reducer<FleetFeaturesState> = (state, action) => {
  // Merges by key: { a: true } followed by a payload of { b: false } keeps both. A repeated key
  // takes the newer value.
  if (fleetOverrideFeatures.guard(action)) return { localOverrides: { ...state.localOverrides, ...action.payload } };
  if (fleetResetFeatureOverrides.guard(action)) return initialFleetFeaturesState;
  return state;
};
