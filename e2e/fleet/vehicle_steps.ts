import type { Locator } from 'playwright-core';
import { formatDateTime } from '#core/time/date_time.ts';
import type { FleetPhone } from './fleet_phone.ts';

/** The title of the sheet, once it shows this vehicle. */
export function shownVehicle(fleet: FleetPhone, name: string): Locator {
  return fleet.control('fleet-vehicle-show-header-device-name').filter({ hasText: name });
}

/** Picks a day in the phone's picker, which is open. The time of day stays. */
export async function pickDay(fleet: FleetPhone, ms: number): Promise<void> {
  const date = fleet.page.getByLabel('Date', { exact: true }).and(fleet.page.locator('input'));
  await date.fill(formatDateTime(ms, 'YYYY-MM-DD'));
  await fleet.control('global-modal-date-time-picker-confirm').tap();
}
