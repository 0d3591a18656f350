import type { Locale } from '#core/texts/locale_constants.ts';
import { defaultLocale } from '#core/texts/locale_constants.ts';
import { getDriverId1, getGroupId1, getOrgId1 } from '#mocks/mock_identities_constants.ts';

/** A driver who is signed in on this device, as the backend describes him. */
export interface DriverCurrentDriver {
  readonly id: number;
  readonly name: string;
  readonly username: string;
  readonly phone?: string | null;
  readonly carrierName?: string | null;
  /** Whether the app asks the driver at his sign-out how he likes it. The backend decides that. */
  readonly isEligibleForRatingPrompt?: boolean | null;
  readonly licenseState?: string | null;
  readonly licenseNumber?: string | null;
  readonly locale?: Locale | null;
  readonly organization?: {
    readonly id: number;
    readonly name: string;
    readonly trailerSelectionEnabled?: boolean | null;
  } | null;
  readonly group?: {
    readonly id: number;
    readonly name: string;
    readonly carrierName?: string | null;
    readonly carrierAddress?: string | null;
    readonly carrierUsDotNumber?: number | null;
    readonly persistentDutyStatusEnabled?: boolean | null;
    readonly wifiHotspotThresholdBytes?: number | null;
  } | null;
  readonly eldExempt?: boolean | null;
  /** The vehicle that is the driver's for good. Null or 0 for none. */
  readonly pinnedVehicleId?: number | null;
  readonly tachographCardNumber?: string | null;
}

export interface DriverCurrentDriversState {
  readonly currentDrivers: readonly DriverCurrentDriver[];
}

export const initialDriverCurrentDriversState: DriverCurrentDriversState = { currentDrivers: [] };

export const mockDriverCurrentDriver: DriverCurrentDriver = {
  id: getDriverId1(),
  name: 'Maria Lopez',
  username: 'maria',
  phone: '3125550101',
  carrierName: 'Lakeside Haulage',
  isEligibleForRatingPrompt: false,
  licenseState: 'IL',
  licenseNumber: 'L7926919',
  locale: defaultLocale,
  organization: { id: getOrgId1(), name: 'Lakeside Haulage', trailerSelectionEnabled: true },
  group: {
    id: getGroupId1(),
    name: 'All trucks',
    carrierName: 'Lakeside Haulage',
    carrierAddress: '1200 Harbor Road, Chicago, IL 60617',
    carrierUsDotNumber: 3_456_789,
    persistentDutyStatusEnabled: false,
    wifiHotspotThresholdBytes: null,
  },
  eldExempt: false,
  pinnedVehicleId: null,
  tachographCardNumber: '',
};

export const mockDriverCurrentDriversState: DriverCurrentDriversState = { currentDrivers: [mockDriverCurrentDriver] };
