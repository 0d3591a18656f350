import type { Locale } from '#localization/locale_constants.ts';
import { defaultLocale } from '#localization/locale_constants.ts';
import { makeTable } from '../records.ts';

/** The names of the schema's enumeration. */
export type FeatureKey =
  'asset_tracking' | 'machine_manual_entry' | 'trailer' | 'unpowered_tracking' | 'vision' | 'workforce_site_visibility';

export interface Group {
  readonly id: number;
  readonly name: string;
  readonly deviceCount: number;
  readonly hasCameras: boolean;
}

export interface Organization {
  readonly id: number;
  readonly name: string;
  /** What its drivers type first when they sign in. */
  readonly loginDomain: string;
  readonly locale: Locale;
  readonly groups: readonly Group[];
  readonly features: readonly FeatureKey[];
  readonly hasTachographs: boolean;
}

export const haulage = 4001;
export const foods = 4002;
export const couriers = 4003;
export const canadians = 4004;
export const smallFirm = 4005;

export const organizations = makeTable<Organization>('organization', () => [
  {
    id: haulage,
    name: 'Lakeside Haulage',
    loginDomain: 'demo',
    locale: defaultLocale,
    groups: [{ id: 40011, name: 'All trucks', deviceCount: 14, hasCameras: true }],
    features: ['asset_tracking', 'trailer', 'unpowered_tracking', 'machine_manual_entry', 'workforce_site_visibility'],
    hasTachographs: false,
  },
  {
    id: foods,
    name: 'Northfield Foods',
    loginDomain: 'northfield',
    locale: defaultLocale,
    groups: [{ id: 40021, name: 'Both plants', deviceCount: 12, hasCameras: false }],
    features: ['machine_manual_entry', 'vision', 'workforce_site_visibility'],
    hasTachographs: false,
  },
  {
    id: couriers,
    name: 'Rhine Couriers',
    loginDomain: 'rhine',
    locale: { id: 'de', currency: 'EUR', language: 'de-de', unitSystem: 'metric' },
    groups: [{ id: 40031, name: 'Vans', deviceCount: 9, hasCameras: true }],
    features: ['asset_tracking', 'vision'],
    hasTachographs: true,
  },
  {
    id: canadians,
    name: 'Maple Line Transport',
    loginDomain: 'maple',
    locale: { id: 'ca', currency: 'CAD', language: 'en-ca', unitSystem: 'metric' },
    groups: [{ id: 40041, name: 'All units', deviceCount: 6, hasCameras: false }],
    features: ['asset_tracking', 'trailer'],
    hasTachographs: false,
  },
  {
    id: smallFirm,
    name: 'Pine & Sons',
    loginDomain: 'pine',
    locale: defaultLocale,
    groups: [{ id: 40051, name: 'Trucks', deviceCount: 2, hasCameras: false }],
    features: ['asset_tracking'],
    hasTachographs: false,
  },
]);
