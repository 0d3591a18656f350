import { makeTable } from '../records.ts';
import { canadians, couriers, haulage, smallFirm } from './organizations.ts';

/** Signs in to the driver app with the organization's login domain, his username and his password. */
export interface Driver {
  readonly id: number;
  readonly name: string;
  readonly username: string;
  readonly password: string;
  readonly organizationId: number;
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
} as const;

function makeDriver(username: keyof typeof demoDrivers, name: string, organizationId: number, password = 'roadside') {
  return { id: demoDrivers[username], name, username, password, organizationId };
}

export const drivers = makeTable<Driver>('driver', () => [
  makeDriver('maria', 'Maria Lopez', haulage),
  makeDriver('tom', 'Tom Becker', haulage),
  makeDriver('jana', 'Jana Vogt', couriers, 'autobahn'),
  makeDriver('dana', 'Dana Whitfield', haulage),
  makeDriver('eli', 'Eli Whitfield', haulage),
  makeDriver('noah', 'Noah Okafor', haulage),
  makeDriver('claire', 'Claire Tremblay', canadians),
  makeDriver('luc', 'Luc Gagnon', canadians),
  makeDriver('sam', 'Sam Pine', smallFirm),
]);
