/** A gateway out of its box: silent at first, and online a while after its activation. */
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { DeviceHealthStatus } from '#fleet/installer/device_state_constants.ts';
import type { GatewayBox } from '../cloud/demo/shipments.ts';
import { shippedBoxOf, USUAL_FIRMWARE } from '../cloud/demo/shipments.ts';
import type { Vehicle } from '../cloud/demo/vehicles.ts';
import { vehicles } from '../cloud/demo/vehicles.ts';
import { lastHeardMs } from '../cloud/map/reports.ts';

const CONNECTS_AFTER_MS = 20 * MILLISECONDS_IN_SECOND;

/** What its vehicle's record begins with. */
export function switchOnGateway(box: GatewayBox, atMs: number): Pick<Vehicle, 'firstReportMs' | 'hasNeverReported'> {
  return box.neverConnects ? { hasNeverReported: true } : { firstReportMs: atMs + CONNECTS_AFTER_MS };
}

/** Connects the gateway at once, also one that never would by itself. */
export function connectGateway(vehicle: Vehicle, atMs: number): void {
  if (!isGatewayOnline(vehicle, atMs)) vehicles.change(vehicle.id, { hasNeverReported: false, firstReportMs: atMs });
}

export function isGatewayOnline(vehicle: Vehicle, atMs: number): boolean {
  return lastHeardMs(vehicle, atMs) !== undefined;
}

export function healthOfGateway(vehicle: Vehicle, atMs: number): DeviceHealthStatus {
  if (!isGatewayOnline(vehicle, atMs)) return DeviceHealthStatus.NotInstalled;
  return vehicle.silentForDays ? DeviceHealthStatus.ProlongedOffline : DeviceHealthStatus.Healthy;
}

export function firmwareOf(vehicle: Vehicle): string {
  return shippedBoxOf(vehicle)?.firmware ?? USUAL_FIRMWARE;
}
