/** An American haulier with every feature of the driver app. */
import type { DriverOrganization } from '#driver/organization/driver_organization_types.ts';

/**
 * The American capabilities are on and the European ones off, which is why `euHosSettings` is
 * null. The object is shared by whoever imports it, so a test that needs other settings should
 * spread it into a copy and not change it in place.
 */
export const sampleDriverOrganization: DriverOrganization = {
  id: 1,
  name: 'Lakeside Haulage',
  capabilities: { unitedStatesHos: true, unitedStatesDvir: true, euServiceHours: false, tachograph: false },
  driverAppFeatureSettings: {
    hosEnabled: true,
    dvirEnabled: true,
    documentEnabled: true,
    routeEnabled: true,
    teamDrivingEnabled: true,
    messagingEnabled: true,
    customTileConfig: [],
  },
  settingsProto: { editCertifiedHosLogsEnabled: true, dvirSettings: null },
  euHosSettings: null,
  groups: [{ id: 1, wifiApSsid: 'Lakeside Cab', wifiApEnabled: true }],
  locale: { id: 'us' },
  trailerSelectionEnabled: true,
  maxNumOfTrailersSelected: 2,
  driverTrailerCreationEnabled: true,
  dvirTemplates: [],
  messagePushNotificationsEnabled: true,
};
