/** What a dashcam's camera does, as the backend numbers it. */
export const DashcamState = {
  CAMERA_INIT: 0,
  CAMERA_RECORDING: 1,
  CAMERA_ERROR: 2,
  CAMERA_STOPPED: 3,
  CAMERA_STARTED: 4,
  CAMERA_RECORDING_NOT_SAVING: 5,
} as const;
/**
 * The union of the numbers 0 to 5, under the same name as the object. CAMERA_INIT is 0 and
 * therefore falsy, so a missing state has to be told apart by comparing with undefined or null,
 * not by truthiness.
 */
export type DashcamState = (typeof DashcamState)[keyof typeof DashcamState];

/** The backend gives a device's health as one of these texts: they are compared whole and never shown translated. */
export const DeviceHealthStatus = {
  ActiveVehicle: 'Power Source Off - Active Vehicle',
  BatteriesRequireReplacement: 'Low Battery. Replace Device.',
  Healthy: 'Connected',
  InactiveVehicle: 'Power Source Off - Inactive Vehicle',
  LowChargingState: 'Low Charging State',
  LowGatewayBattery: 'Low Gateway Battery',
  LowPL15Battery: 'Low Gateway Battery (PL15)',
  LowPL17Battery: 'Low Gateway Battery (PL17)',
  LowPL38Battery: 'Low Gateway Battery (PL38)',
  LowPL39Battery: 'Low Gateway Battery (PL39)',
  LowPL39RBattery: 'Low Gateway Battery (PL39-R)',
  LowVehicleBattery: 'Low Vehicle Battery',
  NotInstalled: 'Not Installed',
  ProlongedOffline: 'Prolonged Offline',
  ReplacementRequired: 'Replacement Required',
  RequiresCharge: 'Requires Charge',
  RequiresFurtherInvestigation: 'Requires Investigation',
  StatusNotSet: 'Status Not Set',
  TemporarilyOffline: 'Temporarily Offline',
  TemporarilyOfflineUnpoweredAg: 'Recently Offline',
  Unplugged: 'Unplugged',
  UnsupportedProduct: 'Unsupported Product',
  VehicleOff: 'Vehicle Off',
  WeakCellSignal: 'Weak Cellular Signal',
  WeakGpsSignal: 'Weak GPS Signal',
} as const;
/**
 * The union of the texts, not of the keys: 'Connected' belongs to it and 'Healthy' does not. A key
 * may differ widely from its text, as TemporarilyOfflineUnpoweredAg does from 'Recently Offline',
 * so compare through the object.
 */
export type DeviceHealthStatus = (typeof DeviceHealthStatus)[keyof typeof DeviceHealthStatus];
