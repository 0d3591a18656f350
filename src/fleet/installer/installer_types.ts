/** A vehicle gateway, or a dashcam of the DX5x series. */
export const DeviceType = { vg: 'vg', dx5x: 'dx5x' } as const;
export type DeviceType = (typeof DeviceType)[keyof typeof DeviceType];

export const VehicleType = { heavyGoods: 'heavy-goods', passenger: 'passenger' } as const;
export type VehicleType = (typeof VehicleType)[keyof typeof VehicleType];

export const VehicleYearGroup = { before2001: 'before2001', after2001: 'after2001' } as const;
export type VehicleYearGroup = (typeof VehicleYearGroup)[keyof typeof VehicleYearGroup];

export const VehicleMake = {
  mercedesGroup: 'mercedes-group',
  fiatGroup: 'fiat-group',
  VWGroup: 'VW-group',
  electricGroup: 'electric-group',
  other: 'other',
} as const;
export type VehicleMake = (typeof VehicleMake)[keyof typeof VehicleMake];

export const HasFmsPort = { yesFms: 'yes-Fms', noFms: 'no-Fms' } as const;
export type HasFmsPort = (typeof HasFmsPort)[keyof typeof HasFmsPort];

/** What picks the cable in an organization with tachographs. */
export interface EuAnswers {
  readonly vehicleType: VehicleType;
  readonly vehicleYearGroup: VehicleYearGroup;
  readonly vehicleMake: VehicleMake;
  readonly hasFmsPort: HasFmsPort;
}

/** What both the installer and the backend write into an install. */
export interface VehicleDetails {
  readonly name: string;
  readonly licensePlate: string;
  readonly vin: string;
  readonly tagIds: readonly number[];
}

export const detailFields = ['name', 'licensePlate', 'vin', 'tagIds'] as const;
export type DetailField = (typeof detailFields)[number];

/** A cable that may fit a vehicle, as the backend lists it. */
export interface CandidateCable {
  readonly cableId: number;
  readonly cableSku: string;
  readonly probability: number;
  readonly returnType: number;
}

export interface CableRecommendation extends Partial<Pick<CandidateCable, 'probability' | 'returnType'>> {
  /** A cable type, or `CableId.bySku`. */
  readonly cableId: number;
  readonly cableSku: string;
  /** The vehicle that the backend found for the VIN. */
  readonly make: string | null;
  readonly model: string | null;
  readonly year: string | number | null;
  readonly cables?: readonly CandidateCable[];
}

/** A hit of the search for the vehicle that a camera goes into. */
export interface InstallableVehicle {
  readonly id: number;
  readonly name: string;
  readonly serial: string;
  readonly vehicleMake?: string | null | undefined;
  readonly vehicleYear?: number | null | undefined;
  readonly vehicleModel?: string | null | undefined;
}

/** The report that an installer has seen a device come online. */
export interface Verification {
  readonly deviceId: number;
  readonly vgStartTimestamp: number | null;
  readonly cmStartTimestamp: number | null;
  readonly verifiedTimestamp: number;
  readonly type: DeviceType;
}
