import type { FleetFeatures } from '#frame/feature_flags/fleet_features_constants.ts';

export interface FleetFeaturesState {
  /** Set in the devtools. They win over the server's values until the app ends, whoever is signed in. */
  readonly localOverrides: Partial<FleetFeatures>;
}

export const initialFleetFeaturesState: FleetFeaturesState = { localOverrides: {} };

export const mockFleetFeaturesState: FleetFeaturesState = { localOverrides: { testDevelopmentFlag: true } };
