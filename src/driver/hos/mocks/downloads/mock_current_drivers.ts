/** Answers of `BrixDriverCurrentDrivers`, each with one driver. */

import type { Locale } from '#core/texts/locale_constants.ts';
import { defaultLocale } from '#core/texts/locale_constants.ts';
import {
  getDriverCarrierAddress1,
  getDriverCarrierName1,
  getDriverCarrierUsDotNumber1,
  getDriverId1,
  getDriverName1,
  getDriverUsername1,
  getGroupId1,
  getOrgId1,
  testDriverCanada1DriverId,
} from '#mocks/mock_identities_constants.ts';

/**
 * Makes the driver afresh on each call, with new group and organization records. The default
 * locale is a shared constant, so it is spread into an object of the answer's own.
 */
function usDriver() {
  return {
    carrierName: getDriverCarrierName1(),
    username: getDriverUsername1(),
    phone: '9165550142',
    pinnedVehicleId: null,
    eldExempt: false,
    group: {
      id: getGroupId1(),
      name: 'Bluebird Freight',
      persistentDutyStatusEnabled: true,
      wifiHotspotThresholdBytes: 524_288_000,
      carrierName: getDriverCarrierName1(),
      carrierAddress: getDriverCarrierAddress1(),
      carrierUsDotNumber: getDriverCarrierUsDotNumber1(),
    },
    id: getDriverId1(),
    isEligibleForRatingPrompt: false,
    licenseNumber: 'CA-407318',
    licenseState: 'CA',
    locale: { ...defaultLocale },
    name: getDriverName1(),
    organization: { id: getOrgId1(), name: 'Bluebird Freight', trailerSelectionEnabled: false },
    tachographCardNumber: '',
  };
}

export function testDriverUnitedStates1CurrentDriverSubscriptionResult() {
  return { currentDrivers: [usDriver()] };
}

/**
 * The exemption stands after the spread because the later key wins; placed before it, the false of
 * usDriver would overwrite it.
 */
export function testDriverUnitedStates1CurrentDriverEldExemptSubscriptionResult() {
  return { currentDrivers: [{ ...usDriver(), eldExempt: true }] };
}

/**
 * Starts from the US driver, so the name, username, phone, carrier and group are the same in both
 * answers. A test that has to tell the two drivers apart must use the id, licence, locale or
 * trailer selection.
 */
export function testDriverCanada1CurrentDriverSubscriptionResult() {
  const driver = usDriver();
  // The spread is shallow. The organization is therefore spread once more, as replacing it
  // outright with the one changed flag would drop its id and name.
  const canadian = {
    ...driver,
    id: testDriverCanada1DriverId,
    licenseNumber: 'AB-518264',
    licenseState: 'AB',
    locale: { id: 'ca', language: 'en-ca', currency: 'CAD', unitSystem: 'metric' } satisfies Locale,
    organization: { ...driver.organization, trailerSelectionEnabled: true },
  };
  return { currentDrivers: [canadian] };
}
