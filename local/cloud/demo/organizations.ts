/*
 * Sets up the demo's organizations as one table, each with its groups, locale, features and ways
 * of signing in. The ids are exported as constants so that other demo data, such as inspections
 * and manual entry plans, can point to an organization without looking it up. The rows use the
 * same constants, and only the last takes its id from elsewhere. The rows differ on
 * purpose-relevant points: tachographs, single sign-on, region, units and carrier details, and
 * optional fields are left out where they do not apply.
 */
import type { Locale } from '#core/texts/locale_constants.ts';
import { defaultLocale } from '#core/texts/locale_constants.ts';
import { KORVANE_INTERNAL_ORG_ID } from '#organizations/organizations_constants.ts';
import { makeTable } from '../records.ts';

/** The names of the schema's enumeration. */
export type FeatureKey =
  'asset_tracking' | 'machine_manual_entry' | 'trailer' | 'unpowered_tracking' | 'vision' | 'workforce_site_visibility';

export interface Group {
  /**
   * For the organizations numbered in this file, it is the organization's id with a 1 added at the
   * end: 4001 has group 40011. A second group would need another last digit.
   */
  readonly id: number;
  readonly name: string;
  /** What the logs of its drivers name as their carrier, beside the organization's name. */
  readonly carrierAddress?: string;
  /**
   * May be missing even where there is an address, so code that reads it has to cope with
   * undefined.
   */
  readonly carrierUsDotNumber?: number;
  /** Its drivers may stay on duty, or in the sleeper berth, when they sign out. */
  readonly persistentDutyStatusEnabled?: boolean;
}

export interface Organization {
  readonly id: number;
  readonly name: string;
  /** What its drivers type first when they sign in. */
  readonly loginDomain: string;
  /**
   * Decides currency, language and units together. It does not tell the region: both British firms
   * have the same locale, but only one has its records in the other region.
   */
  readonly locale: Locale;
  readonly groups: readonly Group[];
  /**
   * May be empty, as for the staff's own organization.
   */
  readonly features: readonly FeatureKey[];
  /**
   * Required, unlike the optional flags below, so each row has to state it.
   */
  readonly hasTachographs: boolean;
  /** Its drivers have no passwords here: they sign in at its identity provider. */
  readonly hasSingleSignOn?: boolean;
  /** Its records are kept in that region's cloud, and not in the first one. */
  readonly region?: 'eu';
}

/**
 * Also compared directly elsewhere: an inspection's address depends on whether the vehicle belongs
 * to this organization. The numbers have gaps, so do not derive one from another.
 */
export const haulage = 4001;
export const foods = 4002;
export const couriers = 4003;
export const canadians = 4004;
export const smallFirm = 4005;
/**
 * The one row with `hasSingleSignOn`; in the others the flag is undefined, which counts as false.
 */
export const singleSignOnFirm = 4006;
/**
 * The one row with a `region`. An organization without it belongs to the first cloud.
 */
export const otherRegionFirm = 4007;
export const britishFirm = 4013;
export const largeFleet = 4050;
export const newFirm = 4060;

/**
 * Each row needs its own `id` and its own `loginDomain`, since drivers type the latter to say
 * where they belong. A new organization needs a constant above and a row here.
 */
export const organizations = makeTable<Organization>('organization', () => [
  {
    id: haulage,
    name: 'Lakeside Haulage',
    loginDomain: 'demo',
    locale: defaultLocale,
    groups: [
      {
        id: 40011,
        name: 'All trucks',
        carrierAddress: '410 Canal Road, Joliet, IL 60436',
        carrierUsDotNumber: 9_104_001,
        persistentDutyStatusEnabled: true,
      },
    ],
    features: ['asset_tracking', 'trailer', 'unpowered_tracking', 'machine_manual_entry', 'workforce_site_visibility'],
    hasTachographs: false,
  },
  {
    id: foods,
    name: 'Northfield Foods',
    loginDomain: 'northfield',
    locale: defaultLocale,
    groups: [{ id: 40021, name: 'Both plants' }],
    features: ['machine_manual_entry', 'vision', 'workforce_site_visibility'],
    hasTachographs: false,
  },
  {
    id: couriers,
    name: 'Rhine Couriers',
    loginDomain: 'rhine',
    locale: { id: 'de', currency: 'EUR', language: 'de-de', unitSystem: 'metric' },
    groups: [{ id: 40031, name: 'Vans', carrierAddress: 'Hafenweg 8, 50735 Köln' }],
    features: ['asset_tracking', 'vision'],
    hasTachographs: true,
  },
  {
    id: canadians,
    name: 'Maple Line Transport',
    loginDomain: 'maple',
    locale: { id: 'ca', currency: 'CAD', language: 'en-ca', unitSystem: 'metric' },
    groups: [
      {
        id: 40041,
        name: 'All units',
        carrierAddress: '75 Freight Way, Mississauga, ON L5T 1A1',
        carrierUsDotNumber: 9_104_004,
      },
    ],
    features: ['asset_tracking', 'trailer'],
    hasTachographs: false,
  },
  {
    id: smallFirm,
    name: 'Pine & Sons',
    loginDomain: 'pine',
    locale: defaultLocale,
    // It has no number with the regulator yet, which a transfer of logs complains of.
    groups: [{ id: 40051, name: 'Trucks', carrierAddress: '12 Mill Lane, Bend, OR 97701' }],
    features: ['asset_tracking'],
    hasTachographs: false,
  },
  {
    id: singleSignOnFirm,
    name: 'Summit Freight',
    loginDomain: 'summit',
    locale: defaultLocale,
    groups: [{ id: 40061, name: 'Trucks' }],
    features: ['asset_tracking'],
    hasTachographs: false,
    hasSingleSignOn: true,
  },
  {
    id: otherRegionFirm,
    name: 'Thames Carriers',
    loginDomain: 'thames',
    locale: { id: 'gb', currency: 'GBP', language: 'en-gb', unitSystem: 'imperial' },
    groups: [{ id: 40071, name: 'Lorries' }],
    features: ['asset_tracking'],
    hasTachographs: false,
    region: 'eu',
  },
  {
    id: britishFirm,
    name: 'Kennet Haulage',
    loginDomain: 'kennet',
    locale: { id: 'gb', currency: 'GBP', language: 'en-gb', unitSystem: 'imperial' },
    groups: [{ id: 40131, name: 'Lorries' }],
    features: ['asset_tracking'],
    hasTachographs: false,
  },
  {
    id: largeFleet,
    name: 'Transcontinental Freight',
    loginDomain: 'transcontinental',
    locale: defaultLocale,
    groups: [{ id: 40501, name: 'All rigs' }],
    features: ['asset_tracking', 'trailer'],
    hasTachographs: false,
  },
  {
    id: newFirm,
    name: 'Firstlight Cartage',
    loginDomain: 'firstlight',
    locale: defaultLocale,
    groups: [{ id: 40601, name: 'Trucks' }],
    features: ['asset_tracking'],
    hasTachographs: false,
  },
  {
    id: KORVANE_INTERNAL_ORG_ID,
    name: 'Korvane',
    loginDomain: 'korvane',
    locale: defaultLocale,
    groups: [{ id: 14401, name: 'Staff' }],
    features: [],
    hasTachographs: false,
  },
]);
