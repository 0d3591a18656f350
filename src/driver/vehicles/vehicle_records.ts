/** Vehicles from the backend or the disk. What a record lacks gets its empty value; one without an id is dropped. */
import type { DriverVehicle, DriverVehicleSession, VehiclePosition } from '#driver/vehicles/driver_vehicles_types.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import {
  isFiniteNumber,
  isFlag,
  isRecord,
  isText,
  readBy,
  restoreFields,
  restoreList,
} from '#frame/persistence/restored_values.ts';

/**
 * Entries that aren't records go first; then flatMap turns each undefined from readVehicle into
 * nothing, so one bad record doesn't cost the others.
 */
export function readVehicles(list: unknown): readonly DriverVehicle[] {
  return restoreList(list, isRecord).flatMap((record) => readVehicle(record) ?? []);
}

export function readVehicle(record: unknown): DriverVehicle | undefined {
  // The id is the one field without a substitute, because the list, the hints and the search
  // results are matched by it.
  if (!isRecord(record) || !isFiniteNumber(record.id)) return undefined;
  // Starts from the blank vehicle and takes over a field only if its check accepts it: a name of
  // null leaves ''. A null carrier override fails isText as well and so stays null. A new field of
  // DriverVehicle needs its check here and, unless optional, its blank value below.
  return restoreFields<DriverVehicle>({ ...blankVehicle, id: record.id }, record, {
    id: isFiniteNumber,
    name: isText,
    isNoVehicleELDDevice: isFlag,
    isPinned: isFlag,
    licensePlate: isText,
    gateway: readBy((gateway) => (isRecord(gateway) && isFiniteNumber(gateway.id) ? { id: gateway.id } : null)),
    vehicleVin: isText,
    vehicleInfo: readBy((info) =>
      restoreFields(blankVehicle.vehicleInfo, info, { make: isText, model: isText, year: isFiniteNumber }),
    ),
    aobrdMode: isFlag,
    vehicleAssignments: readBy((sessions) => restoreList(sessions, isRecord).map(readSession)),
    currentMonthWifiApUsageBytes: isFiniteNumber,
    dvirTemplateUuid: isText,
    deviceSettings: readBy((settings) =>
      restoreFields(blankVehicle.deviceSettings, settings, {
        useGpsSpeedForAutoDuty: isFlag,
        unregulatedVehicle: isFlag,
      }),
    ),
    carrierNameOverride: isText,
    carrierAddressOverride: isText,
    carrierUsDotNumberOverride: isFiniteNumber,
    isOemVehicle: isFlag,
    vehicleEldIdentifier: isText,
    lastKnownLocation: isPosition,
  });
}

/**
 * Its nested objects and empty list may be shared by many vehicles, so they must not be changed in
 * place. With its null gateway, a vehicle is listed only as an OEM vehicle.
 */
export const blankVehicle: DriverVehicle = {
  id: 0,
  name: '',
  isNoVehicleELDDevice: false,
  isPinned: false,
  licensePlate: '',
  gateway: null,
  vehicleVin: '',
  vehicleInfo: { make: '', model: '', year: 0 },
  aobrdMode: false,
  vehicleAssignments: [],
  currentMonthWifiApUsageBytes: 0,
  dvirTemplateUuid: '',
  deviceSettings: { useGpsSpeedForAutoDuty: false, unregulatedVehicle: false },
  carrierNameOverride: null,
  carrierAddressOverride: null,
  carrierUsDotNumberOverride: null,
  isOemVehicle: false,
  vehicleEldIdentifier: '',
};

/**
 * An unreadable endMs becomes 0, the mark of an open session.
 */
function readSession(record: StoredRecord): DriverVehicleSession {
  return restoreFields<DriverVehicleSession>(
    { driverId: 0, startMs: 0, endMs: 0, isPassenger: false, sessionUuid: '' },
    record,
    {
      driverId: isFiniteNumber,
      startMs: isFiniteNumber,
      endMs: isFiniteNumber,
      isPassenger: isFlag,
      sessionUuid: isText,
    },
  );
}

/**
 * Both coordinates must be finite numbers; with only one, the vehicle has no lastKnownLocation at
 * all and its distance is unknown.
 */
function isPosition(value: unknown): value is VehiclePosition {
  return isRecord(value) && isFiniteNumber(value.latitude) && isFiniteNumber(value.longitude);
}
