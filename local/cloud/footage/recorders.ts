/** The recorders that some trucks carry, each with cameras all around the truck. */

import { HXS62_PRODUCT_ID } from '#safety_events/video/cameras.ts';
import { fleetCases } from '../demo/fleet_devices.ts';
import type { Vehicle } from '../demo/vehicles.ts';
import { vehicles } from '../demo/vehicles.ts';

export interface RecorderCamera {
  readonly cameraId: number;
  readonly customName: string;
  /** By how much its stills must be turned to stand upright. */
  readonly cameraRotation: string;
}

export interface Recorder {
  readonly id: number;
  readonly productId: number;
  readonly cameras: readonly RecorderCamera[];
}

/** A recorder's id lies so far above its vehicle's. */
const ID_OFFSET = 77_000_000_000_000;
const equippedVehicleIds: readonly number[] = [fleetCases.driving, fleetCases.parked];

const cameras: readonly RecorderCamera[] = [
  { cameraId: 1, customName: 'Left side', cameraRotation: 'ROTATE_0' },
  { cameraId: 2, customName: 'Right side', cameraRotation: 'ROTATE_0' },
  { cameraId: 3, customName: 'Rear', cameraRotation: 'ROTATE_180' },
  { cameraId: 4, customName: '', cameraRotation: 'ROTATE_0' },
];

export function recorderOf({ id }: Vehicle): Recorder | undefined {
  return equippedVehicleIds.includes(id) ? { id: id + ID_OFFSET, productId: HXS62_PRODUCT_ID, cameras } : undefined;
}

export function findVehicleOfRecorder(recorderId: number): Vehicle | undefined {
  const vehicleId = recorderId - ID_OFFSET;
  return equippedVehicleIds.includes(vehicleId) ? vehicles.find(vehicleId) : undefined;
}
