import { internalSyncStoreDemoDeviceId } from '#internal/sync_store_demo/sync_store_demo_constants.ts';
import { makeTable } from '../records.ts';
import { canadians, couriers, haulage, smallFirm } from './organizations.ts';

/** A vehicle with the gateway in its cab; the phones know the two as one device. */
export interface Vehicle {
  readonly id: number;
  readonly name: string;
  readonly serial: string;
  readonly vin: string;
  readonly organizationId: number;
}

export const demoVehicles = {
  truck17: internalSyncStoreDemoDeviceId,
  truck18: 212_014_918_400_518,
  truck21: 212_014_918_400_519,
  van3: 212_014_918_400_520,
  truck22: 212_014_918_400_521,
  truck23: 212_014_918_400_522,
  unit301: 212_014_918_400_523,
  unit302: 212_014_918_400_524,
  pine1: 212_014_918_400_525,
} as const;

function makeVehicle(id: number, name: string, number: string, organizationId: number, vin: string): Vehicle {
  return { id, name, serial: `GDEM-000-${number}`, vin, organizationId };
}

export const vehicles = makeTable<Vehicle>('vehicle', () => [
  makeVehicle(demoVehicles.truck17, 'Truck 17', '017', haulage, '1KVAHHDR3RL000017'),
  makeVehicle(demoVehicles.truck18, 'Truck 18', '018', haulage, '1KVAHHDR5RL000018'),
  makeVehicle(demoVehicles.truck21, 'Truck 21', '021', haulage, '1KVAHHDR5RL000021'),
  makeVehicle(demoVehicles.truck22, 'Truck 22', '022', haulage, '1KVAHHDR7RL000022'),
  makeVehicle(demoVehicles.truck23, 'Truck 23', '023', haulage, '1KVAHHDR9RL000023'),
  makeVehicle(demoVehicles.van3, 'Van 3', '103', couriers, '1KVAHHDR7RL000103'),
  makeVehicle(demoVehicles.unit301, 'Unit 301', '301', canadians, '1KVAHHDR0RL000301'),
  makeVehicle(demoVehicles.unit302, 'Unit 302', '302', canadians, '1KVAHHDR2RL000302'),
  makeVehicle(demoVehicles.pine1, 'Pine 1', '401', smallFirm, '1KVAHHDR4RL000401'),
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
