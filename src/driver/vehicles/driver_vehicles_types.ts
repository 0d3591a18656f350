export interface VehiclePosition {
  /** Degrees, as is the longitude. */
  readonly latitude: number;
  readonly longitude: number;
}

/** One driver's session on a vehicle, as the backend knew it when the vehicle was downloaded. */
export interface DriverVehicleSession {
  readonly driverId: number;
  readonly startMs: number;
  /** 0 while the session is open. */
  readonly endMs: number;
  readonly isPassenger: boolean;
  readonly sessionUuid: string;
}

export interface DriverVehicle {
  /** Also the id of its gateway device. */
  readonly id: number;
  readonly name: string;
  /** A logging device that is installed in no vehicle. */
  readonly isNoVehicleELDDevice: boolean;
  readonly isPinned: boolean;
  readonly licensePlate: string;
  readonly gateway: { readonly id: number } | null;
  readonly vehicleVin: string;
  readonly vehicleInfo: { readonly make: string; readonly model: string; readonly year: number };
  /** Its logging device runs as an automatic on-board recording device, the kind before the ELD. */
  readonly aobrdMode: boolean;
  readonly vehicleAssignments: readonly DriverVehicleSession[];
  readonly currentMonthWifiApUsageBytes: number;
  readonly dvirTemplateUuid: string;
  readonly deviceSettings: { readonly useGpsSpeedForAutoDuty: boolean; readonly unregulatedVehicle: boolean };
  readonly carrierNameOverride: string | null;
  readonly carrierAddressOverride: string | null;
  readonly carrierUsDotNumberOverride: number | null;
  /** Reports through its maker's own telematics, and may have no gateway. */
  readonly isOemVehicle: boolean;
  readonly vehicleEldIdentifier: string;
  /** Only the results of a search have it. */
  readonly lastKnownLocation?: VehiclePosition | undefined;
}

export type VehicleListSectionTitle =
  | 'loadingDriverVehicles'
  /** The current vehicle; the whole list without suggestions; the suggested ones among search results. */
  | 'driverVehicle'
  | 'suggestedVehiclesHeader'
  | 'otherVehiclesHeader'
  /** Vehicles that aren't suggested, where no header tells so. */
  | 'disabledDriverVehicle'
  | 'searchResultsHeader'
  | 'searchingHeader'
  | 'trySearchingHeader';

export interface VehicleListSection {
  readonly title: VehicleListSectionTitle;
  readonly data: readonly DriverVehicle[];
}
