import { internalSyncStoreDemoDeviceId } from '#internal/sync_store_demo/sync_store_demo_constants.ts';
import { makeTable } from '../records.ts';
import { couriers, haulage } from './organizations.ts';

/** A vehicle gateway; the phones know it as a device. */
export interface Gateway {
  readonly id: number;
  readonly name: string;
  readonly serial: string;
  readonly organizationId: number;
}

export const gateways = makeTable<Gateway>('gateway', () => [
  { id: internalSyncStoreDemoDeviceId, name: 'Truck 17', serial: 'GDEM-000-017', organizationId: haulage },
  { id: 212_014_918_400_518, name: 'Truck 18', serial: 'GDEM-000-018', organizationId: haulage },
  { id: 212_014_918_400_519, name: 'Truck 21', serial: 'GDEM-000-021', organizationId: haulage },
  { id: 212_014_918_400_520, name: 'Van 3', serial: 'GDEM-000-103', organizationId: couriers },
]);

/** Each renaming as it was done, the latest last: what a gateway is called now doesn't tell whether it was done twice. */
export interface GatewayRenaming {
  readonly id: number;
  readonly gatewayId: number;
  readonly name: string;
  /** "driver:1001", "user:7001" */
  readonly renamedBy: string;
  readonly atMs: number;
}

export const gatewayRenamings = makeTable<GatewayRenaming>('renaming');
