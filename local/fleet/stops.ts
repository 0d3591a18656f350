/** Where vehicles stand: stretches of their road, with a space every few metres. */
import type { HighwayId } from './highway_courses.ts';
import { roadLengthMeters } from './road_positions.ts';

export const stopLengthsMeters = { yard: 800, truckStop: 300, customer: 300 } as const;

export type StopKind = keyof typeof stopLengthsMeters;

/** The farthest place that a driver can reach within his hours, and still come back. */
const FARTHEST_CUSTOMER_METERS = 300_000;

/** How far the stops are from the road's beginning. `space` runs from 0, the near end of each stop, up to 1. */
export function stopsOf(roadId: HighwayId, space: number): Readonly<Record<StopKind, number>> {
  const customer = Math.min(FARTHEST_CUSTOMER_METERS, 0.9 * roadLengthMeters(roadId));
  return {
    yard: space * stopLengthsMeters.yard,
    truckStop: customer / 2 + space * stopLengthsMeters.truckStop,
    customer: customer + space * stopLengthsMeters.customer,
  };
}
