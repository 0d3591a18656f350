import type { SigninMessage } from '#accounts/driver_auth_types.ts';
import type { Table } from '../records.ts';
import { makeTable } from '../records.ts';
import { makeFleetDrivers } from './fleet_drivers.ts';
import {
  britishFirm,
  canadians,
  couriers,
  haulage,
  otherRegionFirm,
  singleSignOnFirm,
  smallFirm,
} from './organizations.ts';

/** Signs in to the driver app with the organization's login domain, his username and his password. */
export interface Driver {
  readonly id: number;
  readonly name: string;
  readonly username: string;
  readonly password: string;
  readonly organizationId: number;
  readonly formerOrganizationIds?: readonly number[];
  readonly phone: string;
  /** Read them with `tagIdsOfDriver`. */
  readonly tagIds?: readonly number[];
  /** The truck that the driver drives by its timetable. His logs follow it until somebody changes them. */
  readonly regularVehicleId?: number;
  readonly licenseState: string;
  readonly licenseNumber: string;
  readonly tachographCardNumber?: string;
  /** At the driver's next sign-out, the app asks how he likes it. */
  readonly isEligibleForRatingPrompt?: boolean;
  /** The office has closed the driver's account. */
  readonly isDeactivated?: boolean;
  /** What the office wants the driver to read at his next sign-in. */
  readonly signInMessages?: readonly SigninMessage[];
}

export const demoDrivers = {
  maria: 1001,
  tom: 1002,
  jana: 1003,
  dana: 1004,
  eli: 1005,
  noah: 1006,
  claire: 1007,
  luc: 1008,
  sam: 1009,
  ava: 1010,
  ben: 1011,
  oliver: 1012,
  rosa: 1026,
  harry: 1024,
  wanda: 1025,
  ivan: 1035,
  irene: 1061,
  marc: 1062,
  uwe: 1063,
  piet: 1064,
  joel: 1065,
  nora: 1066,
} as const;

export type DemoDriver = keyof typeof demoDrivers;

function makeDriver(
  username: DemoDriver,
  name: string,
  organizationId: number,
  licenseState: string,
  more: Partial<Driver> = {},
): Driver {
  const id = demoDrivers[username];
  const phone = `312555${String(id - 900).padStart(4, '0')}`;
  const licenseNumber = `${name.split(' ').at(-1)?.[0]}${id * 7919}`;
  return { id, name, username, password: 'roadside', organizationId, phone, licenseState, licenseNumber, ...more };
}

const table = makeTable<Driver>('driver', () => [
  makeDriver('maria', 'Maria Lopez', haulage, 'IL'),
  makeDriver('tom', 'Tom Becker', haulage, 'IL'),
  makeDriver('jana', 'Jana Vogt', couriers, '', { password: 'autobahn', tachographCardNumber: 'DF00012345678901' }),
  makeDriver('dana', 'Dana Whitfield', haulage, 'IL'),
  makeDriver('eli', 'Eli Whitfield', haulage, 'IL'),
  makeDriver('noah', 'Noah Okafor', haulage, 'IL'),
  makeDriver('claire', 'Claire Tremblay', canadians, 'ON'),
  makeDriver('luc', 'Luc Gagnon', canadians, 'ON'),
  makeDriver('sam', 'Sam Pine', smallFirm, 'WI'),
  makeDriver('ava', 'Ava Brooks', singleSignOnFirm, 'CO'),
  makeDriver('ben', 'Ben Carter', singleSignOnFirm, 'CO'),
  makeDriver('oliver', 'Oliver Shaw', otherRegionFirm, ''),
  makeDriver('rosa', 'Rosa Delgado', haulage, 'IL'),
  makeDriver('harry', 'Harry Webb', britishFirm, ''),
  makeDriver('wanda', 'Wanda Price', haulage, 'IL'),
  makeDriver('ivan', 'Ivan Novak', haulage, 'IL'),
  makeDriver('irene', 'Irene Novak', haulage, 'IL'),
  makeDriver('marc', 'Marc Bouchard', canadians, 'ON'),
  makeDriver('uwe', 'Uwe Brandt', couriers, '', { password: 'autobahn', tachographCardNumber: 'DF00012345678902' }),
  makeDriver('piet', 'Piet Janssen', couriers, '', { password: 'autobahn' }),
  makeDriver('joel', 'Joel Pine', smallFirm, 'OR'),
  makeDriver('nora', 'Nora Lindqvist', smallFirm, 'OR'),
  ...makeFleetDrivers(),
]);

export const drivers: Table<Driver> = {
  ...table,
  put(driver) {
    const { organizationId = driver.organizationId, formerOrganizationIds = [] } = table.find(driver.id) ?? {};
    const hasMoved = organizationId !== driver.organizationId;
    return table.put(
      hasMoved ? { ...driver, formerOrganizationIds: [...formerOrganizationIds, organizationId] } : driver,
    );
  },
  change: (id, changes) => drivers.put({ ...table.get(id), ...changes }),
};

/** Whether the driver works for the organization, or once did: his phone may still send changes from that time. */
export function hasWorkedFor({ organizationId, formerOrganizationIds = [] }: Driver, id: number): boolean {
  return organizationId === id || formerOrganizationIds.includes(id);
}

export function driversOf(organizationId: number): readonly Driver[] {
  return drivers.all().filter((driver) => driver.organizationId === organizationId);
}

export function regularDriverOf(vehicleId: number): Driver | undefined {
  return drivers.all().find(({ regularVehicleId }) => regularVehicleId === vehicleId);
}

/** As people type it: in any letter case. */
export function findDriverByUsername(organizationId: number, typed: string): Driver | undefined {
  const username = typed.trim().toLowerCase();
  return drivers
    .all()
    .find((driver) => driver.organizationId === organizationId && driver.username.toLowerCase() === username);
}
