import { ownEntry } from '#core/values/own_keys.ts';
import type { DriverFeatureFlags, DriverFeatureKey } from '#frame/feature_flags/driver_features_constants.ts';
import type { DriverAppSettings } from '../demo/driver_app_setup.ts';
import { flagsOf, settingsOf } from '../demo/driver_app_setup.ts';
import type { Organization } from '../demo/organizations.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';
import { may } from '../rights.ts';

type Setting = keyof DriverAppSettings;

const ofOrganization =
  (setting: Setting) =>
  ({ id }: Organization) =>
    settingsOf(id)[setting];
const ofGroup =
  (setting: Setting) =>
  ({ organization }: { organization: Organization }) =>
    settingsOf(organization.id)[setting];

function readFlag({ id }: Organization, name: string) {
  return ownEntry<DriverFeatureFlags[DriverFeatureKey]>({ ...flagsOf(id) }, name);
}

export const resolvers = {
  Organization: {
    driverFlag: (organization: Organization, { name }: { name: string }) => readFlag(organization, name) === true,
    driverFlagRecord(organization: Organization, { name }: { name: string }) {
      const flag = readFlag(organization, name);
      return typeof flag === 'object' ? flag : { enabled: flag === true, float64: 0 };
    },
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
