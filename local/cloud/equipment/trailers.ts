import type { Driver } from '../demo/drivers.ts';
import { canadians, haulage } from '../demo/organizations.ts';
import { makeTable } from '../records.ts';

export interface Trailer {
  readonly id: number;
  readonly organizationId: number;
  readonly name: string;
  readonly licensePlate: string;
  /** The drivers who have asked for its creation: their lists hold it without a search. */
  readonly createdByDriverIds: readonly number[];
}

const FIRST_TRAILER_ID = 7_300_001;

function makeFleet(organizationId: number, prefix: string, first: number, count: number): Omit<Trailer, 'id'>[] {
  return Array.from({ length: count }, (_, i) => ({
    organizationId,
    name: `${prefix}${first + i}`,
    licensePlate: `${prefix.charAt(0)}L ${4000 + 37 * (first + i)}`,
    createdByDriverIds: [],
  }));
}

/** The demo's logs name those from "T100" on. The haulier has more than a phone's list holds. */
export const trailers = makeTable<Trailer>('trailer', () =>
  [
    ...makeFleet(haulage, 'T', 100, 10),
    ...makeFleet(haulage, 'Reefer ', 1, 9),
    ...makeFleet(haulage, 'Flatbed ', 1, 9),
    ...makeFleet(canadians, 'T', 100, 10),
  ].map((trailer, i) => ({ ...trailer, id: FIRST_TRAILER_ID + i })),
);

export function trailersOf(organizationId: number): readonly Trailer[] {
  return trailers.all().filter((trailer) => trailer.organizationId === organizationId);
}

/** A name stands for one trailer: asking for it again gives the one that bears it. */
export function createTrailer({ id: driverId, organizationId }: Driver, name: string, licensePlate: string): Trailer {
  const known = trailersOf(organizationId).find((trailer) => trailer.name === name);
  if (known?.createdByDriverIds.includes(driverId)) return known;
  if (known) return trailers.change(known.id, { createdByDriverIds: [...known.createdByDriverIds, driverId] });
  const id = FIRST_TRAILER_ID + trailers.all().length;
  return trailers.put({ id, organizationId, name, licensePlate, createdByDriverIds: [driverId] });
}
