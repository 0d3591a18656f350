/** What is on each driver's tachograph card. */

import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { TachographActivity } from '#driver/eu_hos/eu_hos_constants.ts';
import { firstStartMs, worldNowMs } from '../../world_clock.ts';
import { demoDrivers } from '../demo/drivers.ts';
import { demoVehicles } from '../demo/vehicles.ts';
import { makeTable } from '../records.ts';

/** An activity that holds until the next entry. */
export interface TachographEntry {
  readonly atMs: number;
  /** 0 while the card is in no tachograph, which counts as rest. */
  readonly vehicleId: number;
  readonly activity: TachographActivity;
}

const cards = makeTable<{ readonly id: number; readonly entries: readonly TachographEntry[] }>(
  'tachograph card',
  () => {
    const entry = (minutesAgo: number, activity: TachographActivity) => ({
      atMs: floorMinutes(firstStartMs()) - minutesAgo * MILLISECONDS_IN_MINUTE,
      vehicleId: demoVehicles.van4,
      activity,
    });
    // Uwe has driven for twenty minutes longer than he may without a break.
    return [{ id: demoDrivers.uwe, entries: [entry(320, 'WORK'), entry(300, 'DRIVING'), entry(10, 'WORK')] }];
  },
);

export function tachographEntriesOf(driverId: number): readonly TachographEntry[] {
  return cards.find(driverId)?.entries ?? [];
}

export function writeToCard(driverId: number, vehicleId: number, activity: TachographActivity): void {
  const entries = tachographEntriesOf(driverId);
  const last = entries.at(-1);
  if (last?.vehicleId === vehicleId && last.activity === activity) return;
  cards.put({ id: driverId, entries: [...entries, { atMs: worldNowMs(), vehicleId, activity }] });
}

/** The driver whose card is in the vehicle's tachograph. */
export function cardHolderIn(vehicleId: number): number | undefined {
  return cards.all().find(({ entries }) => entries.at(-1)?.vehicleId === vehicleId)?.id;
}
