/** The dashcams in the vehicles' cabs, and who may watch them live. */
import type { LivestreamSettings } from '#fleet/livestream/livestream_types.ts';
import { Refusal } from '../records.ts';
import type { Vehicle } from './vehicles.ts';
import { demoVehicles, vehicles } from './vehicles.ts';

export interface Dashcam {
  readonly id: number;
  readonly vehicle: Vehicle;
  /** In place of its organization's. */
  readonly livestreamSettings?: LivestreamSettings;
  readonly isUnreachable?: boolean;
}

const DASHCAM_PRODUCT_ID = 43;

/** A dashcam's id lies so far above its vehicle's. */
const ID_OFFSET = 66_000_000_000_000;

const peculiarities: Readonly<Record<number, Partial<Dashcam>>> = {
  [demoVehicles.truck18]: { livestreamSettings: { enabled: true, outwardCameraEnabled: true } },
  [demoVehicles.truck21]: { livestreamSettings: { enabled: false } },
  [demoVehicles.truck22]: { isUnreachable: true },
};

export function dashcamIdOf(vehicleId: number): number {
  return vehicleId + ID_OFFSET;
}

/** 0 where no dashcam is installed. */
export function dashcamProductIdOf({ hasDashcam }: Vehicle): number {
  return hasDashcam ? DASHCAM_PRODUCT_ID : 0;
}

export function dashcamOf(vehicle: Vehicle): Dashcam | undefined {
  return vehicle.hasDashcam ? { id: dashcamIdOf(vehicle.id), vehicle, ...peculiarities[vehicle.id] } : undefined;
}

export function getDashcam(id: number): Dashcam {
  const vehicle = vehicles.find(id - ID_OFFSET);
  const dashcam = vehicle && dashcamOf(vehicle);
  if (!dashcam) throw new Refusal(`There is no dashcam ${id}`, 'not found');
  return dashcam;
}
