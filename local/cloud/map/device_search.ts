/*
 * Narrows a list of devices by the features that a query names, and by typed text. Both steps work
 * on the devices handed in, so which of them a user may see has to be settled before.
 */
import type { DeviceKind, Vehicle } from '../demo/vehicles.ts';
import { papersOf } from '../equipment/vehicle_papers.ts';
import { driverOf } from './crews.ts';

const featureOfKind = {
  vehicle: 'vehicle',
  trailer: 'trailer',
  unpowered: 'unpowered_tracking',
  equipment: 'equipment',
} as const satisfies Record<DeviceKind, string>;

const MAX_HITS = 50;

export function hasAnyFeature({ kind }: Vehicle, features: readonly string[]): boolean {
  return features.length === 0 || features.includes('fleetTrackable') || features.includes(featureOfKind[kind]);
}

/** Hits in the name first, and of them the shortest: "Truck 1" must be found, however many names begin with it. */
export function searchDevices(devices: readonly Vehicle[], typed: string, nowMs: number): readonly Vehicle[] {
  const wanted = typed.trim().toLowerCase();
  const matches = (text: string | undefined) => text?.toLowerCase().includes(wanted);
  const byName = devices.filter(({ name }) => matches(name)).sort((a, b) => a.name.length - b.name.length);
  if (byName.length >= MAX_HITS) return byName.slice(0, MAX_HITS);
  // Reached with fewer than 50 hits by name, so drivers are looked up just while there is room for
  // more. Devices already hit by name are left out, or they'd be listed twice.
  const others = devices.filter(
    (device) =>
      !matches(device.name) &&
      [papersOf(device).licensePlate, device.vin, device.serial, driverOf(device, nowMs)?.name].some(matches),
  );
  return [...byName, ...others].slice(0, MAX_HITS);
}
