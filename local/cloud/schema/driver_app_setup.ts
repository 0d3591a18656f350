/*
 * Exposes the driver app's settings as fields of organizations and groups. Two small factories
 * turn a setting's name into a resolver, and both end in settingsOf for an organization id. The
 * settings are looked up at each query, not when the module loads.
 */
import type { DriverAppSettings } from '../demo/driver_app_setup.ts';
import { settingsOf } from '../demo/driver_app_setup.ts';
import type { Organization } from '../demo/organizations.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';
import { may } from '../rights.ts';

type Setting = keyof DriverAppSettings;

/**
 * The name is typed as a key of the settings, so a misspelt setting fails the type check.
 */
const ofOrganization =
  (setting: Setting) =>
  ({ id }: Organization) =>
    settingsOf(id)[setting];
/**
 * Groups have no settings of their own here: each one answers with those of its organization.
 */
const ofGroup =
  (setting: Setting) =>
  ({ organization }: { organization: Organization }) =>
    settingsOf(organization.id)[setting];

export const resolvers = {
  Organization: {
    // The stored capabilities are spread last, so an entry named alerts or tachograph there would
    // override the value worked out above it.
    capabilities: ({ id, hasTachographs }: Organization, _: unknown, asker: Asker) => ({
      alerts: may('readAlerts', id, asker),
      tachograph: hasTachographs,
      ...settingsOf(id).capabilities,
    }),
    trailerSelectionEnabled: ofOrganization('trailerSelectionEnabled'),
    maxNumOfTrailersSelected: ofOrganization('maxNumOfTrailersSelected'),
    driverTrailerCreationEnabled: ofOrganization('driverTrailerCreationEnabled'),
    messagePushNotificationsEnabled: ofOrganization('messagePushNotificationsEnabled'),
    driverAppFeatureSettings: ofOrganization('driverAppFeatureSettings'),
    settingsProto: ofOrganization('settingsProto'),
    euHosSettings: ofOrganization('euHosSettings'),
    dvirTemplates: ofOrganization('dvirTemplates'),
  },
  Group: {
    wifiApSsid: ofGroup('wifiApSsid'),
    wifiApEnabled: ofGroup('wifiApEnabled'),
    walkaroundPhotosRequired: ofGroup('walkaroundPhotosRequired'),
  },
} satisfies Resolvers;
