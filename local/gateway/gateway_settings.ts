import { vehicles } from '../cloud/demo/vehicles.ts';
import { makeTable } from '../cloud/records.ts';

export interface GatewaySettings {
  /** Its hotspot: without it no phone reaches it. It reports to the cloud all the same. */
  readonly isLinkOn: boolean;
  /** It takes a phone's socket, and says nothing. */
  readonly isSilent: boolean;
  readonly sendsRubbish: boolean;
  /** Added to every time that it tells a phone: positive is ahead. */
  readonly clockOffsetMs: number;
}

export interface VehicleGateway extends GatewaySettings {
  /** The vehicle's. */
  readonly id: number;
  /** What a phone has last told it. */
  readonly isDriverSignedIn: boolean;
}

const soundGateway: GatewaySettings = { isLinkOn: true, isSilent: false, sendsRubbish: false, clockOffsetMs: 0 };

const changedGateways = makeTable<VehicleGateway>('vehicle gateway');

export function gatewayOf(vehicleId: number): VehicleGateway {
  return changedGateways.find(vehicleId) ?? { id: vehicleId, ...soundGateway, isDriverSignedIn: false };
}

export function changeGateway(vehicleId: number, changes: Partial<Omit<VehicleGateway, 'id'>>): void {
  changedGateways.put({ ...gatewayOf(vehicles.get(vehicleId).id), ...changes });
}

/** Checks outside data: a misspelt fault would otherwise count as switched on. */
export function assertGatewaySettings(settings: Partial<GatewaySettings>): void {
  for (const [name, value] of Object.entries(settings)) {
    if (!Object.hasOwn(soundGateway, name)) throw new Error(`A gateway has no "${name}"`);
    if (typeof value !== typeof soundGateway[name as keyof GatewaySettings])
      throw new Error(`"${name}" has the wrong type`);
  }
}
