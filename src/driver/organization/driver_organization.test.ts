import { expect, test } from 'vitest';
import { defaultReduxState } from '#app/default_state.ts';
import type { RootState } from '#app/root_state.ts';
import { driverOrganizationReducer } from '#driver/organization/driver_organization_reducer.ts';
import {
  selectDriverOrgHasEuHosStatusChangesEnabled,
  selectDriverOrgHasHosEnabled,
  selectDriverOrgHasRoutesFeatureEnabled,
  selectDriverOrgInEldLocale,
  selectDriverOrgMaxNumSelectableTrailers,
  selectDriverOrgNearbyVehiclesDistanceLimitInMeters,
  selectDriverOrgWifiApSsid,
} from '#driver/organization/driver_organization_selectors.ts';
import type { DriverOrganizationState } from '#driver/organization/driver_organization_state.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';

const withOrg = (driverOrganization: DriverOrganizationState): RootState => ({
  ...defaultReduxState,
  driverOrganization,
});
const nearby = (nearbyVehiclesDistanceLimit: number) => ({
  settingsProto: { organizationDriverAppSettings: { nearbyVehiclesDistanceLimit } },
});
const euChanges = { euHosSettings: { mobileStatusChangesEnabled: true } };

test.each<[string, DriverOrganizationState, (state: RootState) => unknown, unknown]>([
  ['a feature is not known before the organization is', null, selectDriverOrgHasRoutesFeatureEnabled, null],
  ['and off where it says nothing', {}, selectDriverOrgHasRoutesFeatureEnabled, false],
  ['US hours that are missing are not known', { capabilities: {} }, selectDriverOrgHasHosEnabled, null],
  ['those switched off are', { capabilities: { unitedStatesHos: false } }, selectDriverOrgHasHosEnabled, false],
  ['a distance of 0 is the default', nearby(0), selectDriverOrgNearbyVehiclesDistanceLimitInMeters, 100],
  ['any other counts', nearby(250), selectDriverOrgNearbyVehiclesDistanceLimitInMeters, 250],
  ['at most 0 trailers is no limit', { maxNumOfTrailersSelected: 0 }, selectDriverOrgMaxNumSelectableTrailers, null],
  ['Mexico has electronic logs', { locale: { id: 'mx' } }, selectDriverOrgInEldLocale, true],
  ['Britain has none', { locale: { id: 'gb' } }, selectDriverOrgInEldLocale, false],
  ['EU status changes need EU hours', euChanges, selectDriverOrgHasEuHosStatusChangesEnabled, false],
  [
    'and have them',
    { ...euChanges, capabilities: { euServiceHours: true } },
    selectDriverOrgHasEuHosStatusChangesEnabled,
    true,
  ],
  ['no group, no hotspot', { groups: [] }, selectDriverOrgWifiApSsid, ''],
])('%s', (_, org, select, expected) => expect(select(withOrg(org))).toBe(expected));

const filledIn = {
  capabilities: { tachograph: false },
  settingsProto: null,
  euHosSettings: null,
  driverAppFeatureSettings: null,
};
const tile = { tileName: 'Fuel', url: 'https://fuel.example', color: 'teal' };

test.each([
  [{ name: 'Pine', capabilities: null }, { name: 'Pine' }],
  [{ settingsProto: {} }, { settingsProto: { dvirSettings: null } }],
  [
    { settingsProto: { dvirSettings: {} } },
    { settingsProto: { dvirSettings: { disallowDriverDefectResolution: false } } },
  ],
  [
    { euHosSettings: {}, capabilities: { tachograph: true } },
    { euHosSettings: { sources: [] }, capabilities: { tachograph: true } },
  ],
  [
    { driverAppFeatureSettings: { customTileConfig: [null, tile] } },
    { driverAppFeatureSettings: { customTileConfig: [tile] } },
  ],
])('a stored %j gets what it lacks', (driverOrganization, expected) => {
  expect(driverOrganizationReducer(null, globalLoaded({ driverOrganization }))).toEqual({ ...filledIn, ...expected });
});
