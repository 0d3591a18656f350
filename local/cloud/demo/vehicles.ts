import { internalSyncStoreDemoDeviceId } from '#connection/live_queries/sync_store_demo_constants.ts';
import type { Timetable } from '../../fleet/timetables.ts';
import type { Table } from '../records.ts';
import { makeTable } from '../records.ts';
import { FIRST_ID_OF_LARGE_FLEET, LARGE_FLEET_SIZE, makeHaulageFleet, makeLargeFleet } from './fleet_devices.ts';
import {
  britishFirm,
  canadians,
  couriers,
  haulage,
  largeFleet,
  otherRegionFirm,
  singleSignOnFirm,
  smallFirm,
} from './organizations.ts';

/** All but a vehicle are assets. An unpowered one has a tracker with a battery, and no cable. */
export type DeviceKind = 'vehicle' | 'trailer' | 'unpowered' | 'equipment';

/** A vehicle with the gateway in its cab, or an asset with its tracker; the phones know the two as one device. */
export interface Vehicle {
  readonly id: number;
  readonly name: string;
  readonly kind: DeviceKind;
  readonly serial: string;
  readonly vin: string;
  /** The gateway has lost its cable to the engine. */
  readonly isEngineDisconnected?: boolean;
  /** Somebody drove it without signing in, on the two days before the world began. */
  readonly hasUnassignedDriving?: boolean;
  /** Stands in the lists for drivers without a gateway. */
  readonly isNoVehicleELDDevice?: boolean;
  readonly deviceSettings?: { readonly unregulatedVehicle?: boolean; readonly useGpsSpeedForAutoDuty?: boolean };
  readonly organizationId: number;
  readonly formerOwnerIds?: readonly number[];
  /** Read them with `tagIdsOfDevice`. */
  readonly tagIds?: readonly number[];
  readonly hasDashcam?: boolean;
  /** It drives by itself, until somebody pulls a lever of it. */
  readonly timetable?: Timetable;
  /** Where it stands, if not in its organization's own yard. */
  readonly parking?: Pick<Timetable, 'roadId' | 'space'>;
  /** A trailer goes wherever this one does. */
  readonly tractorId?: number;
  readonly hasNeverReported?: boolean;
  /** Of a gateway that was activated in this world: it is silent until then. */
  readonly firstReportMs?: number;
  /** Its last report came so long before the world's first start. */
  readonly silentForDays?: number;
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
  summit1: 212_014_918_400_526,
  lorry1: 212_014_918_400_527,
  lorry7: 212_014_918_400_547,
  lorry8: 212_014_918_400_548,
  truck25: 212_014_918_400_555,
  truck31: 212_014_918_400_571,
  truck32: 212_014_918_400_572,
  unit303: 212_014_918_400_573,
  van4: 212_014_918_400_574,
  pine2: 212_014_918_400_575,
  pine3: 212_014_918_400_576,
} as const;

function makeVehicle(id: number, name: string, number: string, organizationId: number, vin: string): Vehicle {
  const hasDashcam = organizationId === haulage || organizationId === couriers;
  return { id, name, kind: 'vehicle', serial: `GDEM-000-${number}`, vin, organizationId, hasDashcam };
}

const usualDevices = makeTable<Vehicle>('vehicle', () => [
  makeVehicle(demoVehicles.truck17, 'Truck 17', '017', haulage, '1KVAHHDR3RL000017'),
  makeVehicle(demoVehicles.truck18, 'Truck 18', '018', haulage, '1KVAHHDR5RL000018'),
  makeVehicle(demoVehicles.truck21, 'Truck 21', '021', haulage, '1KVAHHDR5RL000021'),
  makeVehicle(demoVehicles.truck22, 'Truck 22', '022', haulage, '1KVAHHDR7RL000022'),
  makeVehicle(demoVehicles.truck23, 'Truck 23', '023', haulage, '1KVAHHDR9RL000023'),
  makeVehicle(demoVehicles.van3, 'Van 3', '103', couriers, '1KVAHHDR7RL000103'),
  makeVehicle(demoVehicles.unit301, 'Unit 301', '301', canadians, '1KVAHHDR0RL000301'),
  makeVehicle(demoVehicles.unit302, 'Unit 302', '302', canadians, '1KVAHHDR2RL000302'),
  makeVehicle(demoVehicles.pine1, 'Pine 1', '401', smallFirm, '1KVAHHDR4RL000401'),
  makeVehicle(demoVehicles.summit1, 'Summit 1', '501', singleSignOnFirm, '1KVAHHDR8RL000501'),
  makeVehicle(demoVehicles.lorry1, 'Lorry 1', '601', otherRegionFirm, '1KVAHHDR1RL000601'),
  // The office has no VIN on record for the first, and has mistyped the check digit of the second.
  makeVehicle(demoVehicles.lorry7, 'Lorry 7', '707', britishFirm, ''),
  makeVehicle(demoVehicles.lorry8, 'Lorry 8', '708', britishFirm, '1KVAHHDR0RL000708'),
  { ...makeVehicle(demoVehicles.truck25, 'Truck 25', '025', haulage, '1KVAHHDR2RL000025'), hasUnassignedDriving: true },
  makeVehicle(demoVehicles.truck31, 'Truck 31', '031', haulage, '1KVAHHDR8RL000031'),
  makeVehicle(demoVehicles.truck32, 'Truck 32', '032', haulage, '1KVAHHDRXRL000032'),
  makeVehicle(demoVehicles.unit303, 'Unit 303', '303', canadians, '1KVAHHDR4RL000303'),
  makeVehicle(demoVehicles.van4, 'Van 4', '104', couriers, '1KVAHHDR9RL000104'),
  makeVehicle(demoVehicles.pine2, 'Pine 2', '402', smallFirm, '1KVAHHDR6RL000402'),
  makeVehicle(demoVehicles.pine3, 'Pine 3', '403', smallFirm, '1KVAHHDR8RL000403'),
  ...makeHaulageFleet(),
]);

/** A table of their own, so that they are made only when their organization is opened. */
const devicesOfLargeFleet = makeTable<Vehicle>('vehicle of the large fleet', makeLargeFleet);

function tableOf(id: number): Table<Vehicle> {
  const isOfLargeFleet = id >= FIRST_ID_OF_LARGE_FLEET && id < FIRST_ID_OF_LARGE_FLEET + 2 * LARGE_FLEET_SIZE;
  return isOfLargeFleet ? devicesOfLargeFleet : usualDevices;
}

/** The devices of all organizations. They are listed by organization only. */
export const vehicles: Omit<Table<Vehicle>, 'all'> = {
  find: (id) => tableOf(id).find(id),
  get: (id) => tableOf(id).get(id),
  recall: (id) => tableOf(id).recall(id),
  findEver: (id) => tableOf(id).findEver(id),
  put(vehicle) {
    const { organizationId = vehicle.organizationId, formerOwnerIds = [] } = tableOf(vehicle.id).find(vehicle.id) ?? {};
    const isSold = organizationId !== vehicle.organizationId;
    return tableOf(vehicle.id).put(
      isSold ? { ...vehicle, formerOwnerIds: [...formerOwnerIds, organizationId] } : vehicle,
    );
  },
  change: (id, changes) => vehicles.put({ ...vehicles.get(id), ...changes }),
  remove: (id) => tableOf(id).remove(id),
};

/**
 * Whether the vehicle belongs to the organization, or did before it was sold or taken off the list: a phone may still
 * send what its driver did in it then.
 */
export function hasEverOwned(organizationId: number, vehicleId: number): boolean {
  const vehicle = vehicles.recall(vehicleId);
  return vehicle.organizationId === organizationId || (vehicle.formerOwnerIds?.includes(organizationId) ?? false);
}

/** Vehicles and assets. */
export function devicesOf(organizationId: number): readonly Vehicle[] {
  const own = usualDevices.all().filter((device) => device.organizationId === organizationId);
  return organizationId === largeFleet ? [...devicesOfLargeFleet.all(), ...own] : own;
}

/** The large fleet's trailers all stand in their yards, so its table needn't be searched for each of its trucks. */
export function trackedTrailersOf({ id }: Vehicle): readonly Vehicle[] {
  return usualDevices.all().filter(({ tractorId }) => tractorId === id);
}

/** The devices that have a cab. */
export function vehiclesOf(organizationId: number): readonly Vehicle[] {
  return devicesOf(organizationId).filter(({ kind }) => kind === 'vehicle');
}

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

export function renameGateway(gatewayId: number, name: string, renamedBy: string, atMs: number): Vehicle {
  gatewayRenamings.put({ id: gatewayRenamings.all().length + 1, gatewayId, name, renamedBy, atMs });
  return vehicles.change(gatewayId, { name });
}
