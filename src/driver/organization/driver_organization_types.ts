import type { DvirTemplate } from '#driver/dvirs/model/dvir_template_types.ts';

/** The backend leaves out, or sends null for, whatever an organization has not set. */
type Settings<T> = { readonly [K in keyof T]?: T[K] | null | undefined };

export type DriverOrgCapabilities = Settings<{
  unitedStatesHos: boolean;
  unitedStatesDvir: boolean;
  euServiceHours: boolean;
  tachograph: boolean;
}>;

/** A tile of the home page that opens an address of the organization's choice. */
export interface CustomTileConfig {
  readonly tileName: string;
  readonly url: string;
  readonly color: string;
}

export type DriverAppFeatureSettings = Settings<{
  hosEnabled: boolean;
  dvirEnabled: boolean;
  documentEnabled: boolean;
  routeEnabled: boolean;
  teamDrivingEnabled: boolean;
  messagingEnabled: boolean;
  customTileConfig: readonly CustomTileConfig[];
}>;

export type DriverOrgGroup = Settings<{
  id: number;
  /** The Wi-Fi that the vehicle gateways offer in the cab. */
  wifiApSsid: string;
  wifiApEnabled: boolean;
  walkaroundPhotosRequired: boolean;
}>;

export type DriverOrgSettings = Settings<{
  editCertifiedHosLogsEnabled: boolean;
  dvirPreOrPostTripRequired: boolean;
  dvirDefectCommentsRequired: boolean;
  dvirSettings: Settings<{ useMandatoryChecklistFlow: boolean; disallowDriverDefectResolution: boolean }>;
  organizationComplianceSettings: Settings<{
    forceManualLocationForDutyStatusChanges: boolean;
    autoDutyYmSpeedLimitEnabled: boolean;
    autoDutyPcDailyDistanceLimitEnabled: boolean;
  }>;
  organizationDriverAppSettings: Settings<{
    useLocationBasedVehicleSelection: boolean;
    /** Meters. */
    nearbyVehiclesDistanceLimit: number;
  }>;
}>;

/** What the driver's employer has decided about the app. */
export type DriverOrganization = Settings<{
  id: number;
  name: string;
  capabilities: DriverOrgCapabilities;
  driverAppFeatureSettings: DriverAppFeatureSettings;
  settingsProto: DriverOrgSettings;
  euHosSettings: Settings<{ mobileStatusChangesEnabled: boolean; sources: readonly number[] }>;
  groups: readonly DriverOrgGroup[];
  /** The id is a country code in lower case. */
  locale: Settings<{ id: string }>;
  trailerSelectionEnabled: boolean;
  maxNumOfTrailersSelected: number;
  driverTrailerCreationEnabled: boolean;
  dvirTemplates: readonly DvirTemplate[];
  messagePushNotificationsEnabled: boolean;
}>;
