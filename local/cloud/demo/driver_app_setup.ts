/** How each firm has set up the driver app. Flags are the maker's to give; settings are the office's own. */

import type { DriverOrganization, DriverOrgGroup } from '#driver/organization/driver_organization_types.ts';
import type { LivestreamSettings } from '#fleet/livestream/livestream_types.ts';
import type { DriverFeatureFlags } from '#frame/feature_flags/driver_features_constants.ts';
import { defaultDriverFeatures } from '#frame/feature_flags/driver_features_constants.ts';
import { makeTable } from '../records.ts';
import type { Flags } from './driver_app_flags.ts';
import { makeDemoFlags } from './driver_app_flags.ts';
import { canadianTemplates } from './inspection_templates.ts';
import { britishFirm, canadians, couriers, haulage, organizations, otherRegionFirm } from './organizations.ts';

/** In the shape in which the phone holds them; those of a group count for every group. */
export type DriverAppSettings = Omit<DriverOrganization, 'id' | 'name' | 'locale' | 'groups'> &
  Omit<DriverOrgGroup, 'id'> & { readonly settingsProto?: FleetSettings | null };

/** What only the fleet app reads of the same record. */
interface FleetSettings {
  readonly safety?: { readonly livestreamSettings: LivestreamSettings };
}

interface DriverAppSetup {
  /** The organization's. */
  readonly id: number;
  readonly flags: Flags;
  readonly settings: DriverAppSettings;
}

const everyTile = {
  hosEnabled: true,
  dvirEnabled: true,
  documentEnabled: true,
  routeEnabled: true,
  teamDrivingEnabled: true,
  messagingEnabled: true,
  customTileConfig: [],
};

const northAmerican: DriverAppSettings = {
  capabilities: { unitedStatesHos: true, unitedStatesDvir: true, euServiceHours: false },
  driverAppFeatureSettings: everyTile,
  messagePushNotificationsEnabled: true,
  dvirTemplates: [],
};

const european: DriverAppSettings = {
  ...northAmerican,
  capabilities: { unitedStatesHos: false, unitedStatesDvir: true, euServiceHours: true },
  // Statuses come from the phone (0) and from every kind of tachograph data (3).
  euHosSettings: { mobileStatusChangesEnabled: true, sources: [0, 3] },
};

const withTrailers: DriverAppSettings = {
  trailerSelectionEnabled: true,
  maxNumOfTrailersSelected: 2,
  driverTrailerCreationEnabled: true,
};

const demoSettings: Readonly<Record<number, DriverAppSettings>> = {
  [haulage]: {
    ...northAmerican,
    ...withTrailers,
    wifiApSsid: 'Lakeside Cab',
    wifiApEnabled: true,
    driverAppFeatureSettings: {
      ...everyTile,
      customTileConfig: [{ tileName: 'Weather', url: 'https://www.weather.gov/', color: '#0f7f8c' }],
    },
    settingsProto: {
      editCertifiedHosLogsEnabled: true,
      dvirDefectCommentsRequired: true,
      organizationComplianceSettings: { autoDutyYmSpeedLimitEnabled: true },
      organizationDriverAppSettings: { useLocationBasedVehicleSelection: false, nearbyVehiclesDistanceLimit: 250 },
      safety: {
        livestreamSettings: {
          enabled: true,
          audioStreamEnabled: true,
          inwardCameraEnabled: true,
          outwardCameraEnabled: true,
        },
      },
    },
  },
  [canadians]: {
    ...northAmerican,
    ...withTrailers,
    wifiApSsid: 'Maple Line',
    wifiApEnabled: true,
    dvirTemplates: canadianTemplates,
    settingsProto: {
      dvirSettings: { useMandatoryChecklistFlow: true },
      editCertifiedHosLogsEnabled: true,
      organizationComplianceSettings: { autoDutyYmSpeedLimitEnabled: true, autoDutyPcDailyDistanceLimitEnabled: true },
    },
  },
  [couriers]: european,
  [otherRegionFirm]: european,
  [britishFirm]: { ...european, walkaroundPhotosRequired: true },
};

export const driverAppSetups = makeTable<DriverAppSetup>('set-up of the driver app', () => {
  const flags = makeDemoFlags();
  return organizations
    .all()
    .map(({ id }) => ({ id, flags: flags[id] ?? {}, settings: demoSettings[id] ?? northAmerican }));
});

/**
 * Also those that the firm has left alone, at their defaults: a phone keeps its flags over a sign-out, and would else go
 * on with those of the last firm whose driver used it.
 */
export function flagsOf(organizationId: number): DriverFeatureFlags {
  return { ...defaultDriverFeatures, ...driverAppSetups.find(organizationId)?.flags };
}

export function settingsOf(organizationId: number): DriverAppSettings {
  return driverAppSetups.find(organizationId)?.settings ?? northAmerican;
}
