import { makeTable } from '../records.ts';
import { couriers, haulage } from './organizations.ts';

/** Signs in to the driver app with the organization's login domain, his username and his password. */
export interface Driver {
  readonly id: number;
  readonly name: string;
  readonly username: string;
  readonly password: string;
  readonly organizationId: number;
}

export const drivers = makeTable<Driver>('driver', () => [
  { id: 1001, name: 'Maria Lopez', username: 'maria', password: 'roadside', organizationId: haulage },
  { id: 1002, name: 'Tom Becker', username: 'tom', password: 'roadside', organizationId: haulage },
  { id: 1003, name: 'Jana Vogt', username: 'jana', password: 'autobahn', organizationId: couriers },
]);
