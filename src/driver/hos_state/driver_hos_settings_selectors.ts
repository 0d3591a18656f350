/** What the carrier has set for the hours of a driver: the viewed one, unless a selector says otherwise. */

import { selectDriverAllDriverIds, selectDriverCurrentDriver } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import {
  selectDriverHosLogsStateByDriverId,
  selectDriverHosLogsStateForViewingDriver,
} from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { EldSettings } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverAllFeatures } from '#frame/feature_flags/driver_features_selectors.ts';
import { TIMEZONES } from '#hos_rules/hos_day_constants.ts';

/**
 * Undefined until the viewed driver has an entry. The selectors for single settings build on this
 * one, and each decides for itself whether that absence stays visible or becomes a default.
 */
export const selectDriverHosEldSettingsForViewingDriver = createSelector(
  'selectDriverHosEldSettingsForViewingDriver',
  selectDriverHosLogsStateForViewingDriver,
  (driverState) => driverState?.eldSettings,
);

/** '' without settings. */
export const selectDriverHosSettingsTimezone = createSelector(
  'selectDriverHosSettingsTimezone',
  selectDriverHosEldSettingsForViewingDriver,
  (settings) => settings?.timezone ?? '',
);

/**
 * A setting that is off, one that is absent and settings that have not come all give false.
 */
export const selectDriverHosSettingsCanadaHosEnabled = createSelector(
  'selectDriverHosSettingsCanadaHosEnabled',
  selectDriverHosEldSettingsForViewingDriver,
  (settings) => Boolean(settings?.canadaHosEnabled),
);

/**
 * The type allows 0 or 12, and 0 also stands in while nothing is known, so the result cannot show
 * whether the carrier chose it.
 */
export const selectDriverHosSettingsDayStartHour = createSelector(
  'selectDriverHosSettingsDayStartHour',
  selectDriverHosEldSettingsForViewingDriver,
  (settings) => settings?.dayStartHour ?? 0,
);

/**
 * Makes a selector that passes one setting through unchanged. The generic `Field` keeps the
 * setting's own type, so "carrierUsDotNumber" gives a number or undefined and "carrierName" a
 * string or undefined. Undefined covers both missing settings and a missing field.
 */
function selectSetting<Field extends keyof EldSettings>(name: string, field: Field) {
  return createSelector(name, selectDriverHosEldSettingsForViewingDriver, (settings) => settings?.[field]);
}

/**
 * Makes a selector that always gives a boolean, so callers cannot tell "off" from "not known". It
 * accepts the name of any setting: a text would come out as true whenever it is not empty, so use
 * it for on-off settings only.
 */
function selectSwitch(name: string, field: keyof EldSettings) {
  return createSelector(name, selectDriverHosEldSettingsForViewingDriver, (settings) => Boolean(settings?.[field]));
}

/**
 * Comes from the downloaded settings. `selectDriverIsEldExempt` reads a flag of the same name from
 * the driver's account record instead, so the two are separate sources.
 */
export const selectDriverHosSettingsEldExempt = selectSetting('selectDriverHosSettingsEldExempt', 'eldExempt');
export const selectDriverHosSettingsEldExemptReason = selectSetting(
  'selectDriverHosSettingsEldExemptReason',
  'eldExemptReason',
);
export const selectDriverHosSettingsCarrierAddress = selectSetting(
  'selectDriverHosSettingsCarrierAddress',
  'carrierAddress',
);
export const selectDriverHosSettingsCarrierName = selectSetting('selectDriverHosSettingsCarrierName', 'carrierName');
/**
 * A number, unlike the other carrier fields, and undefined when it is absent; the carrier info
 * below turns that into 0.
 */
export const selectDriverHosSettingsUsDotNumber = selectSetting(
  'selectDriverHosSettingsUsDotNumber',
  'carrierUsDotNumber',
);
export const selectDriverHosSettingsHomeTerminalAddress = selectSetting(
  'selectDriverHosSettingsHomeTerminalAddress',
  'homeTerminalAddress',
);
export const selectDriverHosSettingsHomeTerminalName = selectSetting(
  'selectDriverHosSettingsHomeTerminalName',
  'homeTerminalName',
);
/**
 * Passed through as it came, so it can be undefined, while the exemption switches below give a
 * plain boolean. Test it for truth, not for equality with false.
 */
export const selectDriverHosSettingsEldUtilityExemptionEnabled = selectSetting(
  'selectDriverHosSettingsEldUtilityExemptionEnabled',
  'eldUtilityExemptionEnabled',
);

/**
 * From here on the single settings are switches: they read false until the settings have come, so
 * a feature behind one of them stays off until then.
 */
export const selectDriverHosSettingsForceReviewUnassignedHos = selectSwitch(
  'selectDriverHosSettingsForceReviewUnassignedHos',
  'forceReviewUnassignedHosEnabled',
);
export const selectDriverHosShippingDocsRequired = selectSwitch(
  'selectDriverHosShippingDocsRequired',
  'shippingDocsRequired',
);
export const selectDriverHosSettingsEldBigDayExemptionEnabled = selectSwitch(
  'selectDriverHosSettingsEldBigDayExemptionEnabled',
  'eldBigDayExemptionEnabled',
);
export const selectDriverHosSettingsEldAdverseWeatherExemptionEnabled = selectSwitch(
  'selectDriverHosSettingsEldAdverseWeatherExemptionEnabled',
  'eldAdverseWeatherExemptionEnabled',
);
export const selectDriverHosSettingsEldDeferOffDutyExemptionEnabled = selectSwitch(
  'selectDriverHosSettingsEldDeferOffDutyExemptionEnabled',
  'eldDeferOffDutyExemptionEnabled',
);
export const selectDriverHosSettingsEldCanadaAdverseDrivingExemptionEnabled = selectSwitch(
  'selectDriverHosSettingsEldCanadaAdverseDrivingExemptionEnabled',
  'eldCanadaAdverseDrivingExemptionEnabled',
);

/** Where this driver works under another carrier's name than the organization's. */
export const selectDriverHosDriverCarrierInfo = createSelector(
  'selectDriverHosDriverCarrierInfo',
  selectDriverHosEldSettingsForViewingDriver,
  (settings) => ({
    name: settings?.carrierNameOverride,
    address: settings?.carrierAddressOverride,
    usDotNumber: settings?.carrierUsDotNumberOverride,
  }),
);

/**
 * Fills the gaps so that each field has a value: '' for texts and 0 for the number, where 0 means
 * that none is known. The overrides for a single driver are not merged in; they come separately
 * from `selectDriverHosDriverCarrierInfo`.
 */
export const selectDriverHosSettingsCarrierInfo = createSelector(
  'selectDriverHosSettingsCarrierInfo',
  selectDriverHosSettingsCarrierAddress,
  selectDriverHosSettingsCarrierName,
  selectDriverHosSettingsUsDotNumber,
  selectDriverHosSettingsHomeTerminalAddress,
  selectDriverHosSettingsHomeTerminalName,
  (carrierAddress, carrierName, carrierUsDotNumber, homeTerminalAddress, homeTerminalName) => ({
    carrierAddress: carrierAddress ?? '',
    carrierName: carrierName ?? '',
    carrierUsDotNumber: carrierUsDotNumber ?? 0,
    homeTerminalAddress: homeTerminalAddress ?? '',
    homeTerminalName: homeTerminalName ?? '',
  }),
);

/** For every driver who is signed in; undefined for one whose hours have not come yet. */
export const selectDriverEldSettingsByDriverId = createSelector(
  'selectDriverEldSettingsByDriverId',
  selectDriverAllDriverIds,
  selectDriverHosLogsStateByDriverId,
  (driverIds, stateByDriverId) => tableOf(driverIds, (id) => stateByDriverId[id]?.eldSettings),
);

/**
 * Uses `||`, so an empty timezone falls back to the first of `TIMEZONES` just as a missing one
 * does. Each signed-in driver thus gets a usable zone, while `selectDriverHosSettingsTimezone`
 * gives '' when there is none.
 */
export const selectDriverHosTimezoneForNewMaterializedChartFragmentByDriverId = createSelector(
  'selectDriverHosTimezoneForNewMaterializedChartFragmentByDriverId',
  selectDriverAllDriverIds,
  selectDriverEldSettingsByDriverId,
  (driverIds, settings) => tableOf(driverIds, (id) => settings[id]?.timezone || TIMEZONES[0]),
);

/**
 * A driver whose settings have not come gets 0, so each signed-in driver has an hour here. With
 * drivers 7 and 9, and 12 set for 7 only, the table is 7: 12 and 9: 0.
 */
export const selectDriverHosDayStartHourForNewMaterializedChartFragmentByDriverId = createSelector(
  'selectDriverHosDayStartHourForNewMaterializedChartFragmentByDriverId',
  selectDriverAllDriverIds,
  selectDriverEldSettingsByDriverId,
  (driverIds, settings) => tableOf(driverIds, (id) => settings[id]?.dayStartHour ?? 0),
);

/** A driver may stay on duty, or in the sleeper berth, after signing out. */
export const selectDriverHasPersistentDutyStatus = createSelector(
  'selectDriverHasPersistentDutyStatus',
  selectDriverCurrentDriver,
  selectDriverAllFeatures,
  (driver, features) => Boolean(features.hasPersistentDutyStatus && driver?.group?.persistentDutyStatusEnabled),
);

/**
 * Reads the same group setting as the selector above but depends on a feature flag of its own, so
 * either can be on without the other. Without a current driver or a group the result is false.
 */
export const selectDriverHasTeamDrivingPersistentDutyStatus = createSelector(
  'selectDriverHasTeamDrivingPersistentDutyStatus',
  selectDriverCurrentDriver,
  selectDriverAllFeatures,
  (driver, features) =>
    Boolean(features.hasTeamDrivingPersistentDutyStatus && driver?.group?.persistentDutyStatusEnabled),
);

/**
 * Builds a record with one entry for each id, even where `valueFor` gives undefined, so the
 * presence of a key does not prove that there is data. A repeated id ends up as one entry, and no
 * ids give an empty record. The keys become strings, but looking them up by number still works.
 */
function tableOf<T>(driverIds: readonly number[], valueFor: (driverId: number) => T): Readonly<Record<number, T>> {
  return Object.fromEntries(driverIds.map((id) => [id, valueFor(id)]));
}
