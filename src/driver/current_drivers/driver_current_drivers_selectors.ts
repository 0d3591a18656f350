/*
 * Reads the signed-in drivers from the store and narrows them down to the viewed one, then to his
 * id, language and phone. The selectors build on each other, so a viewed id that isn't in the list
 * runs through all of them as undefined, except for the language, which falls back to `en-us`.
 */
import { createSelector, EMPTY_ARRAY, selectState } from '#core/selectors.ts';
import { selectDriverAuthViewingDriverId } from '#driver/auth/driver_auth_selectors.ts';
import { formatPhoneNumber } from '#driver/current_drivers/phone_number.ts';
import { selectDriverLanguageOverride } from '#driver/settings/driver_settings_selectors.ts';

/**
 * A shared constant instead of a new `[]`, so the result stays the same object while there is no
 * list.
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

/** The signed-in driver whose data the app shows. */
export const selectDriverCurrentDriver = createSelector(
  'selectDriverCurrentDriver',
  selectDriverCurrentDrivers,
  selectDriverAuthViewingDriverId,
  (drivers, viewingDriverId) => drivers.find((driver) => driver.id === viewingDriverId),
);

/**
 * `||` also turns an id of 0 into undefined.
 */
export const selectDriverCurrentDriverId = createSelector(
  'selectDriverCurrentDriverId',
  selectDriverCurrentDriver,
  (driver) => driver?.id || undefined,
);

export const selectDriverLocale = createSelector(
  'selectDriverLocale',
  selectDriverCurrentDriver,
  (driver) => driver?.locale ?? undefined,
);

/**
 * An empty language falls back as well, not just a missing one.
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
 * The slice as it is, so a missing list stays missing and doesn't become an empty one.
 */
export const selectDriverPersistableCurrentDrivers = createSelector(
  'selectDriverPersistableCurrentDrivers',
  selectState,
  ({ driverCurrentDrivers }) => driverCurrentDrivers,
);

export const selectDriverCurrentDriverPhone = createSelector(
  'selectDriverCurrentDriverPhone',
  selectDriverCurrentDriver,
  (driver) => (driver?.phone ? formatPhoneNumber(driver.phone) : undefined),
);
