/** Which cab a phone is in. All gateways have one address, each on its own hotspot: this tells whose the phone reaches. */

import { drivers } from '../cloud/demo/drivers.ts';
import { vehicles } from '../cloud/demo/vehicles.ts';
import { hoursOf } from '../cloud/hours/driver_hours.ts';
import { makeTable } from '../cloud/records.ts';
import { lastSessionOf } from '../cloud/sessions.ts';
import type { Phone } from '../phones.ts';
import { phoneKey } from '../phones.ts';
import { firstStartMs } from '../world_clock.ts';

/** By phone. */
const chosenCabs = makeTable<{ readonly id: string; readonly vehicleId: number }>('chosen cab');

/** Unless it was put elsewhere, a phone is where the cloud last knew its drivers: leaving the log isn't leaving the cab. */
export function cabOf(phone: Phone): number | undefined {
  const lastSessions = driverIdsOn(phone).flatMap((id) => hoursOf(id).sessions.at(-1) ?? []);
  const ofThisWorld = lastSessions.filter(({ endMs }) => !endMs || endMs > firstStartMs());
  return chosenCabOf(phone) ?? ofThisWorld.toSorted((a, b) => a.startMs - b.startMs).at(-1)?.vehicleId;
}

export function chosenCabOf(phone: Phone): number | undefined {
  return chosenCabs.find(phoneKey(phone))?.vehicleId;
}

/** Null: it goes with its driver again. */
export function putPhoneInCab(phone: Phone, vehicleId: number | null): void {
  if (vehicleId === null) chosenCabs.remove(phoneKey(phone));
  else chosenCabs.put({ id: phoneKey(phone), vehicleId: vehicles.get(vehicleId).id });
}

export function driverIdsOn(phone: Phone): readonly number[] {
  return (lastSessionOf(phone).driverIds ?? []).filter((id) => drivers.find(id));
}
