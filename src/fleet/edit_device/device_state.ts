export interface DeviceEditFields {
  readonly name: string;
  /** Null for a vehicle that has none. */
  readonly licensePlate: string | null;
  readonly vin: string;
  readonly odometerMeters?: number | undefined;
  /** The vehicle's id and tags when the edit began. The tags that are picked stand in a slice of their own. */
  readonly id?: number;
  readonly tagIds?: readonly string[];
}

export interface FleetDeviceState {
  readonly deviceEditFields: DeviceEditFields;
  /** What the form was filled with: only what differs from it is sent, since others edit the same vehicle. */
  readonly fieldsAtOpening?: DeviceEditFields;
}

export const initialFleetDeviceState: FleetDeviceState = { deviceEditFields: { name: '', licensePlate: '', vin: '' } };

export const mockFleetDeviceState = initialFleetDeviceState;
