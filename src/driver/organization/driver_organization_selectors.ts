import { createSelector, EMPTY_ARRAY, selectState } from '#core/store/selectors.ts';
import type { DriverOrganizationState } from '#driver/organization/driver_organization_state.ts';
import type {
  CustomTileConfig,
  DriverAppFeatureSettings,
  DriverOrganization,
} from '#driver/organization/driver_organization_types.ts';

const DEFAULT_NEARBY_VEHICLES_METERS = 100;
const DEFAULT_LOCALE_ID = 'us';
/** The countries whose law asks for electronic logs. */
const eldLocaleIds: readonly (string | undefined)[] = ['us', 'mx', 'ca'];

export const selectDriverOrganizationState = createSelector(
  'selectDriverOrganizationState',
  selectState,
  ({ driverOrganization }) => driverOrganization,
);

export const selectDriverPersistableOrganization = createSelector(
  'selectDriverPersistableOrganization',
  selectDriverOrganizationState,
  (org) => org,
);

function selectSetting<T>(name: string, read: (org: DriverOrganizationState) => T) {
  return createSelector(name, selectDriverOrganizationState, read);
}

/** Off unless the organization has switched it on. */
function selectSwitch(name: string, read: (org: DriverOrganization) => boolean | null | undefined) {
  return selectSetting(name, (org) => Boolean(org && read(org)));
}

/** Null while the organization is not known: not the same as a feature that it has switched off. */
function selectFeature(name: string, feature: Exclude<keyof DriverAppFeatureSettings, 'customTileConfig'>) {
  return selectSetting(name, (org) => org && Boolean(org.driverAppFeatureSettings?.[feature]));
}

export const selectDriverOrgHasHosFeatureEnabled = selectFeature('selectDriverOrgHasHosFeatureEnabled', 'hosEnabled');
/** Only an explicit "false" counts: an answer that lacks the setting has switched nothing off. */
export const selectDriverOrgHasSwitchedHosFeatureOff = selectSetting(
  'selectDriverOrgHasSwitchedHosFeatureOff',
  (org) => org?.driverAppFeatureSettings?.hosEnabled === false,
);
export const selectDriverOrgHasDvirFeatureEnabled = selectFeature(
  'selectDriverOrgHasDvirFeatureEnabled',
  'dvirEnabled',
);
export const selectDriverOrgHasDocumentsFeatureEnabled = selectFeature(
  'selectDriverOrgHasDocumentsFeatureEnabled',
  'documentEnabled',
);
export const selectDriverOrgHasRoutesFeatureEnabled = selectFeature(
  'selectDriverOrgHasRoutesFeatureEnabled',
  'routeEnabled',
);
export const selectDriverOrgHasTeamDrivingFeatureEnabled = selectFeature(
  'selectDriverOrgHasTeamDrivingFeatureEnabled',
  'teamDrivingEnabled',
);
export const selectDriverOrgHasMessagingFeatureEnabled = selectFeature(
  'selectDriverOrgHasMessagingFeatureEnabled',
  'messagingEnabled',
);
export const selectDriverOrgCustomTileConfig = selectSetting(
  'selectDriverOrgCustomTileConfig',
  (org): readonly CustomTileConfig[] => org?.driverAppFeatureSettings?.customTileConfig ?? EMPTY_ARRAY,
);

export const selectDriverOrgCapabilities = selectSetting(
  'selectDriverOrgCapabilities',
  (org) => org?.capabilities ?? undefined,
);

/** Null while it is not known. */
export const selectDriverOrgHasHosEnabled = createSelector(
  'selectDriverOrgHasHosEnabled',
  selectDriverOrgCapabilities,
  (capabilities) => capabilities?.unitedStatesHos ?? null,
);

export const selectDriverOrgHasDvirEnabled = createSelector(
  'selectDriverOrgHasDvirEnabled',
  selectDriverOrgCapabilities,
  (capabilities) => Boolean(capabilities?.unitedStatesDvir),
);

export const selectDriverOrgHasEuHosEnabled = selectSwitch(
  'selectDriverOrgHasEuHosEnabled',
  (org) => org.capabilities?.euServiceHours,
);
export const selectDriverOrgHasEuHosStatusChangesEnabled = selectSwitch(
  'selectDriverOrgHasEuHosStatusChangesEnabled',
  (org) => org.capabilities?.euServiceHours && org.euHosSettings?.mobileStatusChangesEnabled,
);

export const selectDriverOrgWifiApSsid = selectSetting(
  'selectDriverOrgWifiApSsid',
  (org) => org?.groups?.[0]?.wifiApSsid ?? '',
);
export const selectDriverOrgWifiApEnabled = selectSwitch(
  'selectDriverOrgWifiApEnabled',
  (org) => org.groups?.[0]?.wifiApEnabled,
);

export const selectDriverOrgHasTrailerSelectionEnabled = selectSwitch(
  'selectDriverOrgHasTrailerSelectionEnabled',
  (org) => org.trailerSelectionEnabled,
);
/** Null: no limit. */
export const selectDriverOrgMaxNumSelectableTrailers = selectSetting(
  'selectDriverOrgMaxNumSelectableTrailers',
  (org) => org?.maxNumOfTrailersSelected || null,
);
export const selectDriverOrgDriverTrailerCreationEnabled = selectSetting(
  'selectDriverOrgDriverTrailerCreationEnabled',
  (org) => org?.driverTrailerCreationEnabled,
);
export const selectDriverOrgHasLocationBasedVehicleSelection = selectSwitch(
  'selectDriverOrgHasLocationBasedVehicleSelection',
  (org) => org.settingsProto?.organizationDriverAppSettings?.useLocationBasedVehicleSelection,
);
export const selectDriverOrgNearbyVehiclesDistanceLimitInMeters = selectSetting(
  'selectDriverOrgNearbyVehiclesDistanceLimitInMeters',
  (org) =>
    org?.settingsProto?.organizationDriverAppSettings?.nearbyVehiclesDistanceLimit || DEFAULT_NEARBY_VEHICLES_METERS,
);

export const selectDriverOrgDvirTemplates = selectSetting(
  'selectDriverOrgDvirTemplates',
  (org) => org?.dvirTemplates ?? undefined,
);
export const selectDriverOrgMessageNotificationsEnabled = selectSetting(
  'selectDriverOrgMessageNotificationsEnabled',
  (org) => org?.messagePushNotificationsEnabled,
);

export const selectDriverOrgEditCertifiedHosLogsEnabled = selectSwitch(
  'selectDriverOrgEditCertifiedHosLogsEnabled',
  (org) => org.settingsProto?.editCertifiedHosLogsEnabled,
);
export const selectDriverOrgForceManualLocationForDutyStatusChanges = selectSwitch(
  'selectDriverOrgForceManualLocationForDutyStatusChanges',
  (org) => org.settingsProto?.organizationComplianceSettings?.forceManualLocationForDutyStatusChanges,
);
export const selectDriverOrgAutoDutyYmSpeedLimitEnabled = selectSwitch(
  'selectDriverOrgAutoDutyYmSpeedLimitEnabled',
  (org) => org.settingsProto?.organizationComplianceSettings?.autoDutyYmSpeedLimitEnabled,
);
export const selectDriverOrgAutoDutyPcDailyDistanceLimitEnabled = selectSwitch(
  'selectDriverOrgAutoDutyPcDailyDistanceLimitEnabled',
  (org) => org.settingsProto?.organizationComplianceSettings?.autoDutyPcDailyDistanceLimitEnabled,
);

export const selectDriverOrgLocaleId = selectSetting('selectDriverOrgLocaleId', (org) => org?.locale?.id ?? undefined);

export const selectDriverOrgLocaleIdOrDefault = createSelector(
  'selectDriverOrgLocaleIdOrDefault',
  selectDriverOrgLocaleId,
  (id) => id || DEFAULT_LOCALE_ID,
);

export const selectDriverOrgInEldLocale = createSelector('selectDriverOrgInEldLocale', selectDriverOrgLocaleId, (id) =>
  eldLocaleIds.includes(id),
);

export const selectDriverOrgLocaleIsGerman = createSelector(
  'selectDriverOrgLocaleIsGerman',
  selectDriverOrgLocaleId,
  (id) => id === 'de',
);

export const selectDriverOrgLocaleIsGB = createSelector(
  'selectDriverOrgLocaleIsGB',
  selectDriverOrgLocaleId,
  (id) => id === 'gb',
);

export const selectDriverOrgLocaleIsCA = createSelector(
  'selectDriverOrgLocaleIsCA',
  selectDriverOrgLocaleId,
  (id) => id === 'ca',
);
