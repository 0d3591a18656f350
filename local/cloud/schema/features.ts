/*
 * Answers which features an organization has, with one resolver for each feature name in the lists
 * of the fleet app, the driver app and the workforce video pages. The three groups read from
 * different stores, and an organization that the fleet or sites store doesn't know has the feature
 * off.
 */
import type { DriverFeatureKey } from '#frame/feature_flags/driver_features_constants.ts';
import { driverFeatureKeys } from '#frame/feature_flags/driver_features_constants.ts';
import type { FleetFeatureKey } from '#frame/feature_flags/fleet_features_constants.ts';
import { fleetFeatureKeys } from '#frame/feature_flags/fleet_features_constants.ts';
import { workforceVideoFeaturesInitial } from '#workforce_video/features/features_constants.ts';
import { flagsOf } from '../demo/driver_app_setup.ts';
import { fleetAppSetups } from '../demo/fleet_app_features.ts';
import type { Organization } from '../demo/organizations.ts';
import { sitesFlags } from '../demo/sites.ts';
import type { Asker, Resolver, Resolvers } from '../graphql_schema.ts';
import { mayAddCameras } from '../sites/site_access.ts';

/**
 * Makes a resolver per name, which passes the organization's id and that name to `read`. The names
 * ['a', 'b'] give an object with the fields a and b.
 */
function resolveEach<Name extends string>(
  names: readonly Name[],
  read: (organizationId: number, name: Name) => unknown,
): Readonly<Record<string, Resolver>> {
  return Object.fromEntries(names.map((name) => [name, ({ id }: Organization) => read(id, name)]));
}

export const resolvers: Resolvers = {
  Organization: {
    ...resolveEach<FleetFeatureKey>(fleetFeatureKeys, (id, name) => fleetAppSetups.find(id)?.features[name] === true),
    ...resolveEach<DriverFeatureKey>(driverFeatureKeys, (id, name) => flagsOf(id)[name]),
    ...resolveEach(
      Object.keys(workforceVideoFeaturesInitial),
      (id, name) => sitesFlags.find(id)?.names.includes(name) ?? false,
    ),
    // Depends on the asker as well as on the organization. It must stay after the spreads, since a
    // later key replaces an earlier one of the same name.
    hasAddCameras: ({ id }: Organization, _: unknown, asker: Asker) =>
      (sitesFlags.find(id)?.names.includes('hasAddCameras') ?? false) && mayAddCameras(id, asker),
  },
};
