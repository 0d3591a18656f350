/*
 * Derives what the app shows about the drivers on this device from the list in
 * `driverCurrentDrivers` and the id of the driver being viewed. Most selectors start from
 * `selectDriverCurrentDriver`, which finds the viewed driver's record in that list, and then read
 * one field of it. When no record matches, they give undefined or a default of their own, so
 * callers need no check for a missing driver. `asSeenBy` swaps the viewed id in a copy of the
 * state, and the same selectors then answer for another driver.
 */
import { selectDriverAuthId, selectDriverAuthViewingDriverId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverLanguageOverride } from '#accounts/driver_settings_selectors.ts';
import { formatPhoneNumber } from '#accounts/phone_number.ts';
import type { RootState } from '#app/root_state.ts';
import { createSelector, EMPTY_ARRAY, selectState } from '#core/store/selectors.ts';

/**
 * The fallback is one shared constant, so a missing list gives the same reference each time
 * instead of a fresh array.
 */
export const selectDriverCurrentDrivers = createSelector(
  'selectDriverCurrentDrivers',
  selectState,
  ({ driverCurrentDrivers }) => driverCurrentDrivers.currentDrivers ?? EMPTY_ARRAY,
);

/** Every driver who is signed in on the device: more than one in a team. */
export const selectDriverAllDriverIds = createSelector(
  'selectDriverAllDriverIds',
  selectDriverCurrentDrivers,
  (drivers): readonly number[] => drivers.map(({ id }) => id),
);

/** The ids of the drivers on this phone, the signed-in one's also while his record is still on its way. */
export const selectDriverIdsOnPhone = createSelector(
  'selectDriverIdsOnPhone',
  selectDriverAllDriverIds,
  selectDriverAuthId,
  (ids, signedInId): readonly number[] => (signedInId && !ids.includes(signedInId) ? [...ids, signedInId] : ids),
);

/** The signed-in driver whose data the app shows. */
export const selectDriverCurrentDriver = createSelector(
  'selectDriverCurrentDriver',
  selectDriverCurrentDrivers,
  selectDriverAuthViewingDriverId,
  (drivers, viewingDriverId) => drivers.find((driver) => driver.id === viewingDriverId),
);

/**
 * `||` turns an id of 0 into undefined too, which leaves callers a single empty value to test for.
 */
export const selectDriverCurrentDriverId = createSelector(
  'selectDriverCurrentDriverId',
  selectDriverCurrentDriver,
  (driver) => driver?.id || undefined,
);

/** The state as it would be with this driver's data on the screen, for a command that asks the selectors about him. */
export function asSeenBy(state: RootState, driverId: number): RootState {
  // Nothing would change, so the caller gets the very same object and no new reference.
  if (state.driverAuth.viewingDriverId === driverId) return state;
  // Copies only the root and `driverAuth`; the other slices are shared and the state passed in
  // stays untouched. The list of drivers isn't extended: for an id that isn't in it, the selectors
  // find no driver.
  return { ...state, driverAuth: { ...state.driverAuth, viewingDriverId: driverId } };
}

/**
 * A null locale becomes undefined here, so later selectors meet one empty value.
 */
export const selectDriverLocale = createSelector(
  'selectDriverLocale',
  selectDriverCurrentDriver,
  (driver) => driver?.locale ?? undefined,
);

/**
 * Falls back to "en-us" without a driver, without a locale and for an empty language alike.
 */
export const selectDriverLocaleLanguage = createSelector(
  'selectDriverLocaleLanguage',
  selectDriverLocale,
  (locale) => locale?.language || 'en-us',
);

/** Follows the driver's own choice at once; the current locale follows it when the backend reports it. */
export const selectDriverLanguage = createSelector(
  'selectDriverLanguage',
  selectDriverLocaleLanguage,
  selectDriverLanguageOverride,
  (localeLanguage, override) => override || localeLanguage,
);

/**
 * Hands over the whole slice as it stands: a missing list stays missing here, where
 * `selectDriverCurrentDrivers` would put an empty array.
 */
export const selectDriverPersistableCurrentDrivers = createSelector(
  'selectDriverPersistableCurrentDrivers',
  selectState,
  ({ driverCurrentDrivers }) => driverCurrentDrivers,
);

/**
 * A missing or empty number gives undefined and never reaches the formatter. Digits before the
 * last ten become a group of their own: "15550100123" reads "1-555-010-0123".
 */
export const selectDriverCurrentDriverPhone = createSelector(
  'selectDriverCurrentDriverPhone',
  selectDriverCurrentDriver,
  (driver) => (driver?.phone ? formatPhoneNumber(driver.phone) : undefined),
);

export const selectDriverAllDriverUsernames = createSelector(
  'selectDriverAllDriverUsernames',
  selectDriverCurrentDrivers,
  (drivers): readonly string[] => drivers.map(({ username }) => username),
);

/**
 * Counts the whole list, whoever is being viewed: two drivers give true, one or none gives false.
 */
export const selectDriverCurrentDriverIsTeamDriving = createSelector(
  'selectDriverCurrentDriverIsTeamDriving',
  selectDriverCurrentDrivers,
  (drivers) => drivers.length > 1,
);

export const selectDriverCurrentDriverUsername = createSelector(
  'selectDriverCurrentDriverUsername',
  selectDriverCurrentDriver,
  (driver) => driver?.username,
);

export const selectDriverDriverName = createSelector(
  'selectDriverDriverName',
  selectDriverCurrentDriver,
  (driver) => driver?.name,
);

/** 0 for a driver without a pinned vehicle. */
export const selectDriverCurrentDriverPinnedVehicleId = createSelector(
  'selectDriverCurrentDriverPinnedVehicleId',
  selectDriverCurrentDriver,
  (driver) => driver?.pinnedVehicleId ?? 0,
);

/**
 * Comparing with 0 is enough, since the selector above has already turned a missing driver and a
 * null or absent vehicle into 0.
 */
export const selectDriverCurrentDriverHasPermanentVehicleAssignment = createSelector(
  'selectDriverCurrentDriverHasPermanentVehicleAssignment',
  selectDriverCurrentDriverPinnedVehicleId,
  (vehicleId) => vehicleId !== 0,
);

export const selectDriverOrg = createSelector(
  'selectDriverOrg',
  selectDriverCurrentDriver,
  (driver) => driver?.organization ?? undefined,
);

export const selectDriverOrgName = createSelector(
  'selectDriverOrgName',
  selectDriverOrg,
  (organization) => organization?.name,
);

/**
 * `??` keeps false apart from undefined: false is an answer, undefined means there is none.
 */
export const selectDriverIsEligibleForRatingPrompt = createSelector(
  'selectDriverIsEligibleForRatingPrompt',
  selectDriverCurrentDriver,
  (driver) => driver?.isEligibleForRatingPrompt ?? undefined,
);

/**
 * An empty text counts as no licence state, hence `||` and not `??`; the licence number below
 * follows the same rule.
 */
export const selectDriverDriverLicenseState = createSelector(
  'selectDriverDriverLicenseState',
  selectDriverCurrentDriver,
  (driver) => driver?.licenseState || undefined,
);

export const selectDriverDriverLicenseNumber = createSelector(
  'selectDriverDriverLicenseNumber',
  selectDriverCurrentDriver,
  (driver) => driver?.licenseNumber || undefined,
);

/**
 * Looks at the locale's id, not its language, so it is false without a locale even though the
 * language then has a default.
 */
export const selectDriverHasGBLocale = createSelector(
  'selectDriverHasGBLocale',
  selectDriverLocale,
  (locale) => locale?.id === 'gb',
);

/**
 * The result is an object even without a driver or group, so test its fields, not the object. It
 * is built anew each time the function runs.
 */
export const selectDriverHosDriverGroupCarrierInfo = createSelector(
  'selectDriverHosDriverGroupCarrierInfo',
  selectDriverCurrentDriver,
  (driver) => ({
    name: driver?.group?.carrierName ?? undefined,
    address: driver?.group?.carrierAddress ?? undefined,
    usDotNumber: driver?.group?.carrierUsDotNumber ?? undefined,
  }),
);

/**
 * 524,288,000 bytes.
 */
const DEFAULT_HOTSPOT_THRESHOLD_BYTES = 500 * 1024 * 1024;

/**
 * With `||`, a group's threshold of 0 counts as unset and gives the default; it can't stand for
 * "no allowance".
 */
export const selectDriverWifiHotspotThresholdBytes = createSelector(
  'selectDriverWifiHotspotThresholdBytes',
  selectDriverCurrentDriver,
  (driver) => driver?.group?.wifiHotspotThresholdBytes || DEFAULT_HOTSPOT_THRESHOLD_BYTES,
);
